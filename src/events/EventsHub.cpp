#include "events/EventsHub.h"
#include "arena/ArenaHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/tools/GameDay.h"
#include "core/tools/GlobalTools.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "events/ActivityData.h"
#include "events/ActivityPanel.h"
#include "events/EventTables.h"
#include "events/FirstDayPanel.h"
#include "events/MealPanel.h"
#include "events/TargetPanel.h"
#include "events/VipPanel.h"
#include "events/WonderfulPanel.h"
#include "events/WonderfulRankPanel.h"
#include "events/cat/FortuneCatPanel.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

void EventsHub::join(HubRows& hub) {
    joinSession(hub);
    joinPages(hub);
    hub.menu({
        .name = "ActivityPanel",
        .button = "activityBtn",
        .open = {this,
            [this] { GlobalTools::current().isReviewBuild ? main->arena->showArena2Panel() : showActivityPanel(); }},
        .link = {this, [this] { showActivityPanel(); }},
        .guide = {14001},
        .count = [this] { return waiting(); },
    });
    hub.menu({
        .name = "MealPanel",
        .link = {this, [this] { showActivityPanel("MealPanel"); }},
        .runs = [this] { return servesMeal(); },
    });
    hub.menu({.name = "FortuneCatPanel", .link = {this, [this] { showActivityPanel("FortuneCatPanel"); }}});
}

// --- the street ---

// A tab for each splendid event.
static PageRow splendidEvents() {
    auto& events = Services::Data->of<ActivityData>();
    auto tabs = [&events] {
        std::vector<PageTab> all;
        for (auto& event : events.wonderInfo.wonderList)
            all.push_back({event.id, event.short_, event.order, events.wonderTipList[event.id]});
        return all;
    };
    return {
        .name = "WonderfulPanel",
        .home = {208, "boothBalloon1", "ailin"},
        .scene = "airSky",
        .waits = {events.wonderTip},
        .asks = Services::CMD.ActSplendid_getinfo,
        .tabs = tabs,
        .visit = [&events](const std::string& event) { events.wonderTipList[event] = 0; },
    };
}

// A tab for each ranking.
static PageRow rankings() {
    auto tabs = [&events = Services::Data->of<ActivityData>()] {
        std::vector<PageTab> all;
        for (auto& [id, ranking] : events.actRank.ranks)
            if (ranking.enable) all.push_back({id, ranking.title_short, ranking.order, ranking.state == 1});
        return all;
    };
    return {
        .name = "WonderfulRankPanel",
        .home = {226, "boothBalloon2", "ailin"},
        .scene = "airHigh",
        .waits = {Services::Data->role->act_rank},
        .asks = Services::CMD.ActRank_getinfo,
        .tabs = tabs,
    };
}

void EventsHub::joinPages(HubRows& hub) {
    auto& role = *Data->role;
    auto& events = Data->of<ActivityData>();
    auto firstDays = [&role] {
        return role.now() - role.reg_time < Services::Cache->number("act_target_gift_expire") * GameDay::length;
    };
    hub.page<MealPanel>({
        .name = "MealPanel",
        .home = {8, "boothMeal", "maerta"},
        .scene = "mealRoom12",
        .waits = {events.mealTip, role.act_meal},
        .untilVisited = true,
        .asks = CMD.ActMeal_getinfo,
    });
    hub.page<TargetPanel>({
        .name = "TargetPanel",
        .home = {135, "flag", "tobi"},
        .waits = {role.act_target},
        .untilVisited = true,
        .runs = firstDays,
    });
    hub.page<FirstDayPanel>({
        .name = "FirstDayPanel",
        .home = {322, "gift", "saixili"},
        .scene = "giftStage",
        .waits = {events.firstTip},
        .untilVisited = true,
        .runs = [&role] { return role.firstaward != 1; },
    });
    hub.page<VipPanel>({
        .name = "VipPanel",
        .home = {275, "town_crown", "nvwangyishabeier"},
        .scene = "vipHall",
        .waits = {role.vip_gift},
    });
    hub.page<FortuneCatPanel>({
        .name = "FortuneCatPanel",
        .home = {355, "boothCat", "keke"},
        .scene = "catBooth",
        .waits = {role.act_neko},
    });
    hub.page<WonderfulPanel>(splendidEvents());
    hub.page<WonderfulRankPanel>(rankings());
}

void EventsHub::panels(PanelList& all) {
    all.add("ActivityPanel", [this] { showActivityPanel(); });
    for (auto& page : main->rows().pages()) // of all features
        all.add(std::string(page.name), [this, name = page.name] { showActivityPanel(name); }).after(1.2f);
    all.add("WonderfulPanel.over", [this] { showActivityPanel("WonderfulPanel/forge"); }).after(1.2f);
    all.made<CatLevelUpPanel>("CatLevelUpPanel", [](auto& panel) { panel.show(8, 200000); });
}

// The first booth that has lit the door of the street. The last one is better if it has, too, or if none has.
static std::string boothThatCalls(const std::string& last) {
    std::string first;
    for (auto& booth : eventTabs(Services::main->rows().pages())) {
        if (booth.tab.waits <= 0) continue;
        if (booth.id == last) return last;
        if (first.empty()) first = booth.id;
    }
    return first.empty() ? last : first;
}

void EventsHub::showActivityPanel(std::string_view page) {
    std::vector<Ahead> scenes;
    for (auto& row : main->rows().pages())
        if (!row.scene.empty()) scenes.push_back({std::string(row.scene), {640, 0}});
    process().picture().prepare(scenes);
    auto& street = activityPanel.load();
    street.choose(page.empty() ? boothThatCalls(street.chosen()) : std::string(page));
    activityPanel.show();
}

// --- data of the session ---

void EventsHub::joinSession(HubRows& hub) {
    hub.section(70, "act_splendid", {this, [](Json events) { Data->of<ActivityData>().initWonder(events); }});
    hub.changes(20, "act_splendid", {this, &EventsHub::updateBox});
    hub.changes(30, "act_splendidx", {this, &EventsHub::updateBoxes});
    int rank = 40;
    for (std::string_view name : {"act_target", "act_active", "act_crazy7"})
        hub.changes(rank++, name,
            // If several are sent, the last one in this list counts.
            {this, [this, name](std::string_view, Json now) { updateGoal(name, now); }});
}

// --- goals ---

void EventsHub::onWonderInfo(const Message& msg) { Data->of<ActivityData>().initWonder(msg.data()); }
void EventsHub::onRankInfo(const Message& msg) { Data->of<ActivityData>().initRankInfo(msg.data()); }

void EventsHub::updateBox(std::string_view event, Json box) {
    Data->of<ActivityData>().updateWonder(event, box["id"].text(), box["num"].number(), box["max"].number(1));
}

void EventsHub::updateBoxes(std::string_view event, Json boxes) {
    for (Json box : boxes)
        updateBox(event, box);
}

void EventsHub::updateGoal(std::string_view name, Json now) {
    Data->role->update(name, JsonValue(int(now["num"].big() >= now["max"].big(1))));
}

// --- the dot on the town's door ---

// The number of booths that have a dot. The events of a list may be unknown until the player enters the street; then
// only the page's own values tell that something waits.
int EventsHub::waiting() const {
    int all = 0;
    for (auto& tab : eventTabs(main->rows().pages()))
        all += tab.tab.waits > 0;
    for (auto& page : main->rows().pages())
        if (page.tabs) all += page.waiting();
    return all;
}

void EventsHub::follow(Bindings& bind) {
    auto show = [this](const int&) {
        auto& town = *main->town->indexPanel.get();
        town.activityTipSign->show(waiting(), town.activityBtn->enabled);
    };
    for (auto& page : main->rows().pages())
        for (Property<int>& count : page.waits)
            bind(count, {this, show});
}

void EventsHub::onFirstPay(const Message&) { Data->of<ActivityData>().firstTip.update(1); }

void EventsHub::onShare(const Message&) {
    if (GlobalTools::current().HasShare) Data->role->act_share.update(1);
}

// --- meals ---

void EventsHub::onStart() { // lights the dot when a meal is served
    std::string hours;
    for (auto& meal : Cache->of<EventTables>().ActMealList) {
        if (meal.type != act_meal::AtHours || meal.allDay()) continue;
        if (meal.span().empty())
            process().log.error("act_meal[" + std::to_string(meal.id) + "] is served at \"" + meal.time + '"');
        hours += meal.span() + ',';
    }
    auto change = [this] {
        const auto* menu = Cache->MenusList["MealPanel"];
        if (!meals->running() || (menu && Data->role->level < menu->level)) return;
        Data->of<ActivityData>().mealTip.update(1);
        if (Socket) Socket->Send(CMD.ActMeal_getinfo); // tells whether it is eaten already
    };
    meals->watch(DayHours(hours), {this, change});
    change();
    auto rise = [change](int) { // a new level may open the menu while a meal is served
        if (Data->of<ActivityData>().mealInfo.told <= 0) change();
    };
    Data->role->level.bind({this, rise});
}

bool EventsHub::servesMeal() const {
    auto& events = Data->of<ActivityData>();
    if (events.mealInfo.told <= 0) return false;
    for (auto& meal : Cache->of<EventTables>().ActMealList) {
        const bool atHours = meal.type == act_meal::AtHours && !meal.allDay();
        if (atHours && meal.hours().running(Data->role->now()) && !events.checkMealGet(meal.id)) return true;
    }
    return false;
}

void EventsHub::onMealInfo(const Message& msg) {
    auto& events = Data->of<ActivityData>();
    events.initMeal(msg.data());
    Data->role->act_meal = 0; // from now on the answer tells what waits
    events.mealTip.update(msg.data()["tips"].number());
}
void EventsHub::onMeal(const Message&) { Data->role->act_meal.update(1); }
