#include "adventure/road/RoadGoal.h"
#include "adventure/AdventureHub.h"
#include "adventure/road/AdventrueMovie.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/guide/GuidePanel.h"

void RoadGoal::onCreate() {
    eventBtn->onClick = {this, &RoadGoal::go};
    arrow->node().turn = 90;
    const Vec2 beside = arrow->node().rest();
    process()
        .tween(arrow->node(), Motion::Place, beside, beside - Vec2{14, 0}, .4f)
        .with(Ease::InOut)
        .looping(Play::PingPong);
    draw();
}

// The lesson of the first meal ends with the way to the second site.
static constexpr int onwards = 22006;

void RoadGoal::onEnable() { main->guide->bind(eventBtn, {10001, 20001, 30001, 40001, 16004}); }

RoadGoal::Goal RoadGoal::goalOf(const AdventureData::Way& way) {
    auto& story = Data->of<AdventureData>();
    if (way.next > 3) {
        const int site = story.id + 1;
        auto* row = Cache->mainList[site];
        return {Goal::NextSite, site, row && row->level_limit > Data->role->level ? row->level_limit : 0};
    }
    if (!way.open()) return {};
    const int id = way.events[size_t(way.next - 1)].id;
    auto* event = Cache->MainEventList[id];
    return {Goal::Event, event && event->joined && story.hasJoined() ? event->joined : id};
}

const main_event* RoadGoal::event() const {
    return goal_.kind == Goal::Event ? Cache->MainEventList[goal_.id] : nullptr;
}

std::string RoadGoal::who() const { return event() ? event()->model : ""; }

// --- what is seen of it ---

void RoadGoal::show(const AdventureData::Way& way) {
    if (Data->of<AdventureData>().id > 1) main->guide->leave(onwards); // whoever was faster has passed that
    const Goal goal = goalOf(way);
    if (std::exchange(goal_, goal) != goal) draw();
    const bool counts = way.left > 0 && goal.kind != Goal::NextSite;
    eventCDTxt->set(counts ? StringUtil::timeFormat(double(way.left)) : "");
}

void RoadGoal::draw() {
    const bool site = goal_.kind == Goal::NextSite, fight = event() && event()->type == Fight;
    constexpr Color shade{150, 156, 200};
    eventSp->set(!goal_.kind ? "Eventqusetion" : site ? "Eventnextworld" : fight ? "Eventfight" : "Eventall");
    eventSp->node().tint = enterNew->tint = goal_.level ? shade : Color{};
    eventSign->setActive(goal_.kind);
    const std::string word = site ? "nextworldword" : fight ? "fightword" : "Eventword";
    eventSign->set(goal_.level ? tr("AdventrueMovie.nextLevel", goal_.level) : tr("AdventrueMovie." + word));
    process().layouts().arrange(*this, "open", open());
    if (site) main->guide->bind(eventBtn, {onwards}); // not before the last event
    auto& hop = process().tween(eventSp->node(), Motion::Scale, Vec2{1, 1}, Vec2{1.06f, 1.06f}, .5f);
    hop.with(Ease::InOut).looping(Play::PingPong);
    if (!open()) {
        hop.stop();
        eventSp->node().scale = {1, 1};
    }

    constexpr Vec2 feet{226, -101}; // of whoever stands before the heroes
    constexpr float high = 244;
    next->pose(who(), {.feet = feet, .high = high});
    nextThing->setActive(open() && who().empty());
    const float side = event() ? 130 : 190;
    nextThing->set(event() ? "caseicons" : "filmSignpost");
    nextThing->node().size = {side, side};
    nextThing->node().moveTo({feet.x, feet.y + side * .42f});
}

void RoadGoal::shine(bool on) {
    const bool young = Data->of<AdventureData>().id >= Cache->number("guide_mark_main_id") &&
                       Data->role->level <= Cache->number("guide_mark_role_level");
    nextRays->setActive(on && open());
    arrow->setActive(on && open() && young && !main->guide->overlay->isActive());
}

// --- the way there ---

void RoadGoal::go() {
    constexpr int toast = 20; // font size
    if (goal_.kind == Goal::NextSite) return main->adventure->adventrue->enter(goal_.id);
    if (goal_.kind == Goal::Event)
        return event() ? meet(*event()) : Tip->show(tr("AdventrueMovie.showMainEvent.tip3", goal_.id), toast);
    auto& story = Data->of<AdventureData>();
    if (!story.nowMain) return;
    const auto way = story.way();
    const int64_t all = way.until(way.next);
    Tip->show(way.gone >= all ? tr("AdventrueMovie.showMainEvent.tip1")
                              : tr("AdventrueMovie.showMainEvent.tip2", all, way.gone),
        toast);
}

void RoadGoal::meet(const main_event& event) {
    auto& hub = *main->adventure;
    Handler<> heard{this,
        [] { Socket->Ask(CMD.RoleExplore_event, {{"index", Data->of<AdventureData>().getCrossCount()}}); }};
    switch (event.type) {
    case Fight: return hub.showMonsterPanel(event);
    case Talk: return hub.showTalkPanel(event.event_des, event.model_left, event.model, heard);
    case Gift: return hub.showGivePanel(event);
    case Chest: return hub.showChestPanel(event);
    }
}
