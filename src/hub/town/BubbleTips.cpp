#include "hub/town/BubbleTips.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

// --- one bubble; it rests beyond the edge of the screen ---

static constexpr Vec2 out{}, in{-231, 0}, overshoot{-251, 0};

void IndexTipPanel::show(const act_bubble_up& row) { tipDescTxt->set(unescaped(row.des)); }

void IndexTipPanel::slide(Vec2 from, Vec2 over, Vec2 to, float first, Handler<> end) {
    setActive(true);
    process()
        .tween(node(), Motion::Place, from, over, first)
        .only({this, [=, this] { process().tween(node(), Motion::Place, over, to, .2f).only(end); }});
}

void IndexTipPanel::showMovie() {
    if (resting()) slide(out, overshoot, in, .3f, {});
}
void IndexTipPanel::hideMovie(Handler<> end) { slide(in, overshoot, out, .2f, std::move(end)); }

// --- all of them ---

void BubbleTips::onCreate() {
    clipTipTime();
    invoke(1, &BubbleTips::checkTipPanel, 1);
}

static int secondOf(std::string_view time) { // "09:30"; -1: it is none
    int hour = 0, minute = 0;
    char colon = 0, more = 0;
    return std::sscanf(std::string(time).c_str(), "%2d%c%2d%c", &hour, &colon, &minute, &more) == 3 && colon == ':'
               ? hour * 3600 + minute * 60
               : -1;
}

void BubbleTips::clipTipTime() {
    for (auto& row : Cache->ActBubbleUpList) {
        auto& tip = tipTimeList[row.id];
        tip.row = &row;
        for (auto& window : StringUtil::Split(row.time, ',')) {
            int start = secondOf(window.substr(0, 5)), end = window.size() == 11 ? secondOf(window.substr(6)) : -1;
            if (start >= 0 && end >= 0) tip.windows.emplace_back(start, end);
        }
        auto& bubble = tipPanel.make(node());
        bubble.setActive(false);
        bubble.node().moveTo(out);
        bubble.show(row);
        bubble.tipGotoBtn->onClick = SoundUtils::clicked({this, [this, id = row.id] { onTipClick(id, true); }});
        bubble.tipCloseBtn->onClick = SoundUtils::clicked({this, [this, id = row.id] { onTipClick(id, false); }});
        tip.indexTipPanel = &bubble;
    }
}

bool BubbleTips::tipInfo::runs(int day, int second) const {
    return row->week.find(char('0' + day)) == std::string::npos &&
           std::ranges::any_of(windows, [&](auto& w) { return w.first <= second && second < w.second; });
}

void BubbleTips::checkTipPanel() {
    constexpr int day = 86400, zone = 8 * 3600; // where the game is played
    int now = Data->role->now() + zone;
    tipInfo* first = nullptr;
    for (auto& [id, tip] : tipTimeList) {
        bool runs = Data->role->level >= tip.row->level && tip.runs((now / day + 4) % 7, now % day);
        if (!runs) tip.isClickClose = false;
        if (runs && !tip.isClickClose && !first)
            first = &tip;
        else
            hide(tip);
    }
    if (first && !inHideMovie) first->indexTipPanel->showMovie();
}

void BubbleTips::hide(tipInfo& tip) {
    if (tip.indexTipPanel->resting()) return;
    inHideMovie = true;
    auto gone = [this, bubble = tip.indexTipPanel] {
        inHideMovie = false;
        bubble->setActive(false);
    };
    tip.indexTipPanel->hideMovie({this, gone});
}

void BubbleTips::onTipClick(int id, bool go) {
    auto& tip = tipTimeList.at(id);
    if (go) main->town->indexPanel->showPanelByMenu(tip.row->guide_menu);
    tip.isClickClose = true;
    hide(tip);
}
