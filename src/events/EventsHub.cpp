#include "events/EventsHub.h"
#include "arena/ArenaHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/StringUtil.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "events/ActivityData.h"
#include "events/ActivityPanel.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

void EventsHub::join(HubRows& hub) {
    joinSession(hub);
    auto& role = *Data->role;
    auto& events = *Data->activity;
    std::vector<MenuRow::Wait> waits{events.firstTip, events.mealTip, events.wonderTip, role.act_rank, role.act_meal,
        role.act_target, role.act_version};
    if (GlobalTools::now().HasShare) waits.emplace_back(role.act_share);
    hub.menu({
        .name = "ActivityPanel",
        .button = "activityBtn",
        .open = {this,
            [this] { GlobalTools::now().isReviewBuild ? main->arena->showArena2Panel() : showActivityPanel(); }},
        .link = {this, [this] { showActivityPanel(); }},
        .waits = waits,
        .guide = {14001},
    });
    for (std::string_view page : {"MealPanel", "FortuneCatPanel"})
        hub.menu({.name = page, .link = {this, [this, page] { showActivityPanel(page); }}});
}

// --- the street ---

void EventsHub::showActivityPanel(std::string_view page) {
    auto& pages = main->rows().pages();
    bool built = page.empty() ? !pages.empty() : std::ranges::find(pages, page, &PageRow::name) != pages.end();
    if (!built) return activityPanel.notOpen();
    auto& street = activityPanel.load();
    if (!page.empty()) street.choose(page);
    activityPanel.show();
}

PageRow EventsHub::splendidEvents() const {
    auto& events = *Data->activity;
    auto tabs = [&events] {
        std::vector<PageTab> all;
        for (auto& event : events.wonderInfo.wonderList)
            all.push_back({event.id, event.short_, event.order, events.wonderTipList[event.id]});
        return all;
    };
    return {
        .name = "WonderfulPanel",
        .waits = {events.wonderTip},
        .asks = CMD.ActSplendid_getinfo,
        .tabs = tabs,
        .visit = [&events](const std::string& event) { events.wonderTipList[event] = 0; },
    };
}

PageRow EventsHub::rankings() const {
    auto tabs = [&events = *Data->activity] {
        std::vector<PageTab> all;
        for (auto& [id, ranking] : events.actRank.ranks)
            if (ranking.enable) all.push_back({id, ranking.title_short, ranking.order, ranking.state == 1});
        return all;
    };
    return {.name = "WonderfulRankPanel", .asks = CMD.ActRank_getinfo, .tabs = tabs};
}

// --- what the session brings ---

void EventsHub::joinSession(HubRows& hub) {
    hub.section(70, "act_splendid", {this, [](Json events) { Data->activity->initWonder(events); }});
    hub.changes(20, "act_splendid", {this, &EventsHub::updateBox});
    hub.changes(30, "act_splendidx", {this, &EventsHub::updateBoxes});
    int rank = 40;
    for (std::string_view name : {"act_target", "act_active", "act_crazy7"})
        hub.changes(rank++, name,
            {this, [this, name](std::string_view, Json now) { updateGoal(name, now); }}); // the last one decides
}

void EventsHub::onStart() {
    checkMeal();
    invoke(1, &EventsHub::checkMeal, 1);
}

// --- goals ---

void EventsHub::onWonderInfo(const Message& msg) { Data->activity->initWonder(msg.data()); }
void EventsHub::onRankInfo(const Message& msg) { Data->activity->initRankInfo(msg.data()); }

void EventsHub::updateBox(std::string_view event, Json box) {
    Data->activity->updateWonder(event, box["id"].text(), box["num"].number(), box["max"].number(1));
}

void EventsHub::updateBoxes(std::string_view event, Json boxes) {
    for (Json box : boxes)
        updateBox(event, box);
}

void EventsHub::updateGoal(std::string_view name, Json now) {
    Data->role->update(name, JsonValue(int(now["num"].big() >= now["max"].big(1))));
}

// --- the dot of the door ---

void EventsHub::follow(Bindings& bind) {
    auto& role = *Data->role;
    for (auto* gift : {&role.act2, &role.act7, &role.vip_gift})
        bind(*gift, {this, &EventsHub::onGift});
}

void EventsHub::onGift(const int& value) { // lights the dot until the town is shown anew
    auto& town = *main->town->indexPanel.get();
    if (value > 0) town.activityTipSign->show(value, town.activityBtn->enabled);
}

void EventsHub::onFirstPay(const Message&) { Data->activity->firstTip.update(1); }

void EventsHub::onShare(const Message&) {
    if (GlobalTools::now().HasShare) Data->role->act_share.update(1);
}

// --- meals ---

// Three hours, which come round every day; 0 and 24 are midnight.
static double mealAfter(double now) {
    auto& clock = Process::now().clock;
    auto hours = StringUtil::Split(Services::Cache->setting("goblin_shop_reset_time"), ',');
    double next = 0;
    for (size_t i = 0; i < std::min<size_t>(hours.size(), 3); ++i) {
        for (int day : {0, 24}) {
            std::tm time = clock.local(now);
            time.tm_hour = ToolKit::str2Int(hours[i]) % 24 + day;
            time.tm_min = time.tm_sec = 0;
            if (double at = clock.fromLocal(time); at > now && (next == 0 || at < next)) next = at;
        }
    }
    return next;
}

void EventsHub::checkMeal() {
    double now = process().clock.unix();
    if (nextMeal_ != 0 && now < nextMeal_) return;
    if (nextMeal_ != 0) Data->activity->mealTip.update(1);
    nextMeal_ = mealAfter(now);
}

void EventsHub::onMealInfo(const Message& msg) { Data->activity->mealTip.update(msg.data()["tips"].number()); }
void EventsHub::onMeal(const Message&) { Data->role->act_meal.update(1); }
