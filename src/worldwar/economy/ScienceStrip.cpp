#include "worldwar/economy/ScienceStrip.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "worldwar/economy/Wow3SciencePanel.h"

static constexpr Vec2 expanded{-243, -129}, beyond{-258, -129}, collapsed{296, -129};

void Wow3ScienceMissionPanel::onCreate() {
    showhideBtn->onClick = {this, [this] { open_ ? hideMovie() : showMovie(); }};
    for (size_t i = 0; i < accBtn.size(); ++i)
        accBtn[i].onClick = {this, [this, i] {
                                 if (i < infoList_.size()) panel_->hurry(infoList_[i].id);
                             }};
    rest(open_);
}

void Wow3ScienceMissionPanel::show() {
    infoList_.clear();
    for (auto& [id, science] : panel_->sciences().known)
        if (science.expire) infoList_.push_back(science);
    noneTxt->setActive(infoList_.empty());
    for (size_t i = 0; i < item.size(); ++i) {
        const bool runs = i < infoList_.size();
        showIf(runs, &item[i], &icon[i], &cdTxt[i], &accBtn[i]);
        if (runs) icon[i].set("science" + std::to_string(infoList_[i].id));
    }
    const bool stays = open_ && std::exchange(isTechDone, false);
    if (!stays) {
        moves->stop();
        rest(false);
    } else if (infoList_.empty()) {
        hideMovie();
    }
    tipNum->show(infoList_.empty() ? 0 : 1);
    cancelInvoke(&Wow3ScienceMissionPanel::tick);
    if (infoList_.empty()) return;
    invoke(1, &Wow3ScienceMissionPanel::tick, 1);
    showTimes();
}

void Wow3ScienceMissionPanel::tick() {
    constexpr int patience = 3, again = 10; // seconds until the server is asked about an ended research, then again
    const int64_t now = Data->role->now();
    auto forgotten = [now](auto& one) {
        return now >= one.expire + patience && (now - one.expire) % again == patience;
    };
    if (std::ranges::any_of(infoList_, forgotten)) panel_->renew();
    showTimes();
}

void Wow3ScienceMissionPanel::showTimes() {
    const int64_t now = Data->role->now();
    for (size_t i = 0; i < std::min(infoList_.size(), cdTxt.size()); ++i) {
        auto& science = infoList_[i];
        auto* row = panel_->sciences().tables.WowCityScienceList[science.id];
        const auto left = std::max<int64_t>(0, science.expire - now);
        cdTxt[i].set(tr("Wow3ScienceMissionPanel.cdTxt", row ? row->name : "", science.level + 1,
            GameDay::clock(science.expire), StringUtil::timeFormat(double(left), true)));
    }
}

void Wow3ScienceMissionPanel::showMovie() { slide(true); }
void Wow3ScienceMissionPanel::hideMovie() { slide(false); }

void Wow3ScienceMissionPanel::slide(bool open) {
    constexpr float step = .1f;
    showhideBtn->enable(false); // until the slide is over
    board->setActive(true);
    moves->play({{strip, Motion::Place, {}, beyond, step, 0, Ease::Linear}})
        .then({{strip, Motion::Place, beyond, open ? expanded : collapsed, step, 0, Ease::Linear}})
        .then({this, [this, open] { rest(open); }});
}

void Wow3ScienceMissionPanel::rest(bool open) {
    open_ = open;
    strip->moveTo(open ? expanded : collapsed);
    board->setActive(open);
    arrow->node().scale = {open ? 1.f : -1.f, 1};
    showhideBtn->enable(true);
}
