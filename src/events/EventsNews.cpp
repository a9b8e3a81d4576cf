// What the session brings for events: their goals, meals, gifts and what was bought.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/StringUtil.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "events/ActivityData.h"
#include "events/EventsHub.h"
#include "events/LevelGiftData.h"
#include "events/SignInData.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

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
    if (!Socket) return;
    auto& role = *Data->role;
    if (role.level > 1 && role.signin == 0) Socket->Send(CMD.Sign_getinfo);
    Socket->Send(CMD.ActLevelGift_getinfo);
    if (role.act_goldenhero != 0 && main->town->indexPanel->checkLevelOpen("ActGoldheroPanel"))
        Socket->Send(CMD.ActGoldenHero_getinfo);
}

// --- goals ---

void EventsHub::onWonderInfo(const Message& msg) { Data->activity->initWonder(msg.data()); }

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

void EventsHub::onHeroCard(int hero) {
    auto& role = *Data->role;
    if (role.act_goldenhero == 0 || !main->town->indexPanel->checkLevelOpen("ActGoldheroPanel")) return;
    for (auto& award : Data->activity->actGoldHero.actGoldHeroInfoList) {
        if (award.heroid == hero && award.state == 0) {
            award.state = 1;
            role.act_goldenhero.update(2);
        }
    }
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

// --- gifts and purchases ---

void EventsHub::onSignInfo(const Message& msg) {
    Data->signIn->initData(msg.data());
    showSignInPanel();
}

void EventsHub::onShare(const Message&) {
    if (GlobalTools::now().HasShare) Data->role->act_share.update(1);
}

void EventsHub::onGiftInfo(const Message& msg) { Data->levelGift->initData(msg.data()); }
void EventsHub::onGiftReward(const Message&) { Socket->Send(CMD.ActLevelGift_getinfo); }

void EventsHub::offerLevelGift() {
    auto* next = Cache->ActLevelGiftList[int(Data->levelGift->list->size()) + 1];
    if (next && Data->role->level >= next->level) showGiftAward1Panel(*next, true, false);
}

void EventsHub::onNew(const Message& msg) {
    enum { WeekCard = 1, MonthCard, LifeCard };
    auto& role = *Data->role;
    int id = msg.data()["id"].number(), pay = msg.data()["pay"].number();
    if (pay == 1) Socket->Send(CMD.Vip_getinfo);
    if (id == WeekCard) role.act_timelimit.update(1);
    if (id == MonthCard) role.act_manygold.update(1);
    if (id >= WeekCard && id <= LifeCard && role.vip < id) main->role->checkBalance("vip", id, true);
    if (id == LifeCard && pay == 1) role.act_forever.update(2);
    Socket->Send(CMD.Resource_fetch); // its answer brings what was bought
}
