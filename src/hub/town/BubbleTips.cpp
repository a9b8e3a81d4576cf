#include "hub/town/BubbleTips.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Record.h"
#include "data/records/Events.h"
#include "engine/Process.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

// --- a reminder; it fades where it rests ---

static constexpr Vec2 out{}, in{-231, 0}, overshoot{-251, 0};

void IndexTipPanel::show(const act_bubble_up& row) { tipDescTxt->set(row.des); }

void IndexTipPanel::onUpdate() { // it stands at the foot of a higher window
    node().shift.y = (Process::canvas.y - process().canvasSize().y) / 2;
}

void IndexTipPanel::slide(Vec2 from, Vec2 over, Vec2 to, float first, Handler<> end) {
    setActive(true);
    const bool comes = from == out;
    moves->play({{node(), Motion::Place, from, over, first}, {node(), Motion::Alpha, !comes, comes, first}})
        .then({{node(), Motion::Place, over, to, .2f}})
        .then(std::move(end));
}

void IndexTipPanel::showMovie() {
    if (resting()) slide(out, overshoot, in, .3f, {});
}
void IndexTipPanel::hideMovie(Handler<> end) { slide(in, overshoot, out, .2f, std::move(end)); }

// --- all bubbles ---

void BubbleTips::onCreate() {
    clipTipTime();
    invoke(1, &BubbleTips::checkTipPanel, 1);
}

void BubbleTips::clipTipTime() {
    for (auto& row : Cache->ActBubbleUpList) {
        auto& tip = tipTimeList[row.id];
        tip.row = &row;
        tip.hours = DayHours(row.time);
        auto& bubble = tipPanel.make(node());
        bubble.setActive(false);
        bubble.node().moveTo(out);
        bubble.show(row);
        bubble.tipGotoBtn->onClick = {this, [this, id = row.id] { onTipClick(id, true); }};
        bubble.tipCloseBtn->onClick = {this, [this, id = row.id] { onTipClick(id, false); }};
        tip.indexTipPanel = &bubble;
    }
}

static bool withinReach(std::string_view needs) { // needs: conditions like "gold:1000-;league_id:0-0"
    for (auto& [name, range] : pairsOf(needs)) {
        auto* member = Services::Data->role->property(name);
        if (!member) continue;
        const auto ends = StringUtil::Split(range, '-');
        const int64_t has = toNumber<int64_t>(member->text()), least = toNumber(ends.front());
        const bool open = ends.size() < 2 || ends[1].empty();
        if (has < least || (!open && has > toNumber(ends[1]))) return false;
    }
    return true;
}

bool BubbleTips::tipInfo::runs(int64_t now) const {
    bool rests = row->week.find(char('0' + GameDay::weekday(now))) != std::string::npos;
    return !rests && hours.running(now) && withinReach(row->needs);
}

// Not where there is nothing left to do, such as a meal that is eaten.
static bool leadsOn(std::string_view menu) {
    auto& menus = Services::main->rows().menus();
    auto row = std::ranges::find_if(menus, [&](auto& r) { return r.name == menu && r.link; });
    return row == menus.end() || !row->runs || row->runs();
}

void BubbleTips::checkTipPanel() {
    const int now = Data->role->now();
    tipInfo* first = nullptr;
    for (auto& [id, tip] : tipTimeList) {
        bool runs = Data->role->level >= tip.row->level && tip.runs(now) && leadsOn(tip.row->guide_menu);
        if (runs && now >= tip.closedUntil && !first)
            first = &tip;
        else
            hide(tip);
    }
    if (first && !inHideMovie) first->indexTipPanel->showMovie();
}

bool BubbleTips::speaks() const {
    return std::ranges::any_of(tipTimeList, [](auto& tip) { return tip.second.indexTipPanel->isActive(); });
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
    const auto hours = tip.hours.running(Data->role->now());
    tip.closedUntil = hours ? hours->to : 0;
    hide(tip);
}
