#include "events/WonderfulRankPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

using Band = ActivityData::ActBoxInfo;

static bool holds(const Band& band, int rank) { return rank >= band.start && rank <= std::max(band.start, band.end); }

void WonderRankScrollItem::show(const Band& band, int rank) {
    static constexpr const char* colors[] = {"Gold", "Green", "Blue", "Pink", "Violet"};
    const bool own = holds(band, rank);
    cloud->set(own ? "airCloud1" : "airCloud0");
    balloon->set(std::string("air") + colors[size_t(std::clamp(band.start, 1, 5) - 1)] + "10");
    titleTxt->set(std::to_string(band.start));
    countTxt->set(band.first);
    showItems(item, band.res);
}

ActivityData::RankInfo* WonderfulRankPanel::info() const {
    auto& all = Data->of<ActivityData>().actRank.ranks;
    auto ranking = all.find(ranking_);
    return ranking == all.end() ? nullptr : &ranking->second;
}

const Band* WonderfulRankPanel::band() const {
    auto* shown = info();
    auto& all = Data->of<ActivityData>().actRank.act.box;
    auto bands = all.find(ranking_);
    if (!shown || !shown->rank || bands == all.end()) return nullptr;
    auto own = std::ranges::find_if(bands->second, [&](auto& band) { return holds(band, shown->rank); });
    return own == bands->second.end() ? nullptr : &*own;
}

void WonderfulRankPanel::onCreate() {
    getBtn->button->onClick = {this, &WonderfulRankPanel::claim};
    crew->pose(Data->role->mod, {.feet = {-176, -338}, .high = 240, .does = "wave", .shadow = false});
}

void WonderfulRankPanel::show(const std::string& ranking) {
    ranking_ = ranking;
    auto* shown = info();
    if (!shown) return;
    auto& act = Data->of<ActivityData>().actRank.act;
    auto date = GameDay::full;
    titleTxt->set(shown->title);
    descTxt->set(shown->desc);
    timeTxt->set(tr("WonderfulRankPanel.timeTxt", date(act.start_time), date(act.end_time)));
    cdTxt->show(act.end_time);
    rankTxt->set(shown->rank ? tr("WonderfulRankPanel.rankStr1", shown->rank) : tr("WonderfulRankPanel.rankStr"));
    auto bands = act.box.find(ranking);
    list->fill(bands == act.box.end() ? std::vector<Band>() : bands->second, shown->rank);
    placeClouds();
    showClaim();
}

void WonderfulRankPanel::placeClouds() { // a column of clouds without a background
    constexpr float high = 122;
    auto rows = list->rows();
    list->length = high * float(rows.size());
    list->node().clip = true;
    float y = list->node().size.y / 2 - high / 2;
    for (auto* row : rows) {
        row->node().moveTo({0, y});
        process()
            .tween(row->balloon->node(), Motion::Shift, Vec2{0, -3}, Vec2{0, 4},
                2 + float(row->node().record % 5) * .3f)
            .with(Ease::InOut)
            .looping(Play::PingPong);
        y -= high;
    }
}

void WonderfulRankPanel::showClaim() {
    auto* own = band();
    const int state = own ? std::clamp(info()->state, 0, 2) : 0;
    const bool runs = Data->of<ActivityData>().actRank.act.end_time > Data->role->now();
    if (own && !state && runs) return getBtn->say(tr("ClaimButton.1"), tr("WonderfulRankPanel.later"), false);
    getBtn->show(ClaimButton::State(state), own ? own->first : tr("WonderfulRankPanel.noBand"));
}

void WonderfulRankPanel::claim() {
    auto claimed = [this, ranking = ranking_](const Message&) {
        constexpr int taken = 2;
        auto& all = Data->of<ActivityData>().actRank.ranks;
        if (auto one = all.find(ranking); one != all.end()) one->second.state = taken;
        if (!isActive() || ranking != ranking_) return;
        if (auto* own = band()) main->role->flyHome(own->res, getBtn->node());
        showClaim();
    };
    Socket->Ask(CMD.ActRank_reward, {{"type", ranking_}}, {this, claimed});
}
