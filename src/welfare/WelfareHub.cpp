#include "welfare/WelfareHub.h"
#include "adventure/AdventureHub.h"
#include "adventure/road/AdventrueMovie.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "welfare/LevelGiftData.h"
#include "welfare/SignInData.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareTables.h"
#include "welfare/days/ActivePanel.h"
#include "welfare/days/ColorDiamonWelfarePanel.h"
#include "welfare/days/DailyPanel.h"
#include "welfare/days/SevenDayPanel.h"
#include "welfare/days/SevenDaysPanel.h"
#include "welfare/days/SignInPanel.h"
#include "welfare/gifts/FirstWelfarePanel.h"
#include "welfare/gifts/GiftAward1Panel.h"
#include "welfare/gifts/LimitWelfarePanel.h"
#include "welfare/gifts/QuickRisePanel.h"
#include "welfare/gifts/UpdateWelfarePanel.h"
#include "welfare/older/NextDayPanel.h"
#include "welfare/shop/MallPanel.h"
#include "welfare/shop/RechargePanel.h"
#include "welfare/shop/RechargeReturnPanel.h"
#include "welfare/shop/VipWarningPanel.h"

void WelfareHub::join(HubRows& hub) {
    joinShop(hub);
    joinGifts(hub);
}

void WelfareHub::onStart() {
    if (!Socket) return;
    Socket->Send(CMD.Resource_fetch); // purchases that had not arrived when the game was closed
    if (Data->role->signin == 0 && main->town->indexPanel->checkLevelOpen("SignInPanel"))
        Socket->Send(CMD.Sign_getinfo);
    Socket->Send(CMD.ActLevelGift_getinfo);
}

int WelfareHub::cardFor(int vip::* feature) {
    for (auto& card : Cache->VipList) // sorted from the highest card down
        if (card.*feature == 1) return card.level;
    return 0;
}

bool WelfareHub::allows(int vip::* feature) {
    int card = cardFor(feature);
    bool has = Data->role->vip >= card;
    if (!has) showVipWarningPanel(card);
    return has;
}

void WelfareHub::showVipWarningPanel(int card) {
    vipWarningPanel.load().show(card);
    vipWarningPanel.showOver();
}

void WelfareHub::joinShop(HubRows& hub) {
    Handler<> shop{this, &WelfareHub::showRechargePanel};
    hub.menu({
        .name = "MallPanel",
        .button = "shopBtn",
        .open = {this,
            [this] {
                Data->role->vip_tips = 0;
                showRechargePanel();
            }},
        .waits = {Data->role->vip_tips},
    });
    hub.menu({.name = "RechargePanel", .link = shop});
    hub.menu({.button = "addGoldBtn", .open = shop});
}

void WelfareHub::joinGifts(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> daily{this, &WelfareHub::showDailyPanel}, beta{this, &WelfareHub::showRechargeReturnPanel},
        stones{this, &WelfareHub::showColorDiamondPanel};
    Handler<> limited{this, &WelfareHub::showLimitwelfarePanel}, first{this, &WelfareHub::showFirstwelfarePanel};
    auto since = [&role](const char* setting, int unit) {
        return role.reg_time + int64_t(Cache->number(setting)) * unit;
    };
    auto cheapUntil = [since] { return since("act_week_card_bonus_time", 3600); };
    auto tasksOfTheDay = [this] {
        showDailyPanel();
        dailyPanel->showTasks();
    };
    hub.menu({
        .name = "FirstWelfarePanel",
        .button = "giftBtn7",
        .lantern = "offerDoor1",
        .open = first,
        .link = first,
        .waits = {role.act_countdown},
        .runs = [&role] { return role.act_countdown != 2; },
        .until = [since] { return since("act_countdown_time", 60); },
        .over = {this,
            [&role] {
                if (role.act_countdown == 0) role.act_countdown.update(1);
            }},
    });
    hub.menu({
        .name = "LimitWelfarePanel",
        .button = "giftBtn6",
        .lantern = "offerDoor2",
        .open = limited,
        .link = limited,
        .waits = {role.act_timelimit},
        .runs = [&role, cheapUntil] { return role.act_timelimit != 0 || role.now() < cheapUntil(); },
        .until = cheapUntil,
    });
    hub.menu({
        .name = "SevenDaysPanel",
        .button = "giftBtn3",
        .lantern = "cup",
        .open = {this, &WelfareHub::showSevenDaysPanel},
        .waits = {role.act_crazy7},
        .runs = [this] { return inFirstWeek(); },
    });
    hub.menu({
        .name = "SignInPanel",
        .button = "signBtn",
        .open = {this, [] { Socket->Ask(CMD.Sign_getinfo); }}, // onSignInfo() opens the panel
        .waits = {role.signin},
        .count = [&role] { return int(role.signin == 0); },
    });
    hub.menu({
        .name = "DailyPanel",
        .button = "giftBtn8",
        .lantern = "scroll",
        .open = daily,
        .link = daily,
        .waits = {role.act_active},
    });
    hub.menu({.name = "DailyActivePanel", .link = {this, tasksOfTheDay}});
    hub.page<ActivePanel>({
        .name = "ActivePanel",
        .home = {24, "calendar", "townBard"},
        .waits = {role.act_active},
        .untilVisited = true,
    });
    hub.page<SevenDayPanel>({
        .name = "SevenDayPanel",
        .home = {60, "package3", "saixili"},
        .waits = {role.act7},
        .untilVisited = true,
        .runs = [&role] { return role.act7 > 0 || Data->of<WelfareData>().day7Info.runs(); },
    });
    hub.menu({
        .name = "ColorDiamonWelfarePanel",
        .button = "giftBtn1",
        .lantern = "town_crystal",
        .open = stones,
        .link = stones,
        .waits = {role.act_manygold},
    });
    hub.menu({
        .name = "RechargeReturnPanel",
        .button = "giftBtn4",
        .lantern = "town_purse",
        .open = beta,
        .link = beta,
        .event = {.state = &role.beta},
        .runs = [&role] { return role.beta == 1; },
    });
    hub.menu({
        .button = "giftBtn10",
        .lantern = "town_wing",
        .open = {this, &WelfareHub::showQuickRisePanel},
        .runs = [] { return Data->of<WelfareData>().actCatchupInfo.level != 0; },
    });
    hub.menu({
        .name = "UpdateWelfarePanel",
        .button = "giftBtn23",
        .lantern = "town_update",
        .open = {this, &WelfareHub::showUpdateWelfarePanel},
        .event = {.state = &role.act_update, .fresh = 1, .seen = 2},
    });
}

// After the last day the week ends at midnight for players who log in later. Players who are online keep it until the
// hour of their registration, or until the server announces another reward.
bool WelfareHub::inFirstWeek() {
    auto& role = *Data->role;
    const int64_t length = Cache->number("act_seven_real_deadline") * GameDay::length, now = role.now();
    if (std::exchange(lastWeekAward, role.act_crazy7) != role.act_crazy7)
        weekOver |= now >= GameDay::begin(role.reg_time) + length;
    weekOver |= now >= role.reg_time + length;
    return !weekOver;
}

void WelfareHub::onCountdown(const Message&) { Data->role->act_countdown.update(2); }

void WelfareHub::onCatchup(const Message& msg) {
    if (caughtUp_) return;
    auto& welfare = Data->of<WelfareData>();
    welfare.actCatchupInfo = msg.as<WelfareData::ActCatchupInfo>();
    caughtUp_ = welfare.actCatchupInfo.level == 0; // then there is no other offer until the next login
    main->town->indexPanel->refresh();
}

void WelfareHub::onCaughtUp(const Message&) {
    caughtUp_ = true;
    Data->of<WelfareData>().actCatchupInfo = {};
    main->town->indexPanel->refresh();
    quickRisePanel.close();
}

void WelfareHub::onSevenDays(const Message& msg) {
    Data->of<WelfareData>().day7Info = msg.as<WelfareData::Act7dayInfo>();
}

void WelfareHub::onSignInfo(const Message& msg) {
    Data->of<SignInData>().init(msg.data());
    const bool wanted = signInPanel.visible() || process().touches().tapping(); // otherwise it comes by itself
    wanted ? showSignInPanel() : main->addShowList({this, &WelfareHub::showSignInPanel});
}

void WelfareHub::showSignInPanel() {
    signInPanel.showOver();
    signInPanel->show();
}

void WelfareHub::onSign(const Message& msg) {
    auto& calendar = Data->of<SignInData>();
    if (msg.data()["pos"].number() == calendar.count) Data->role->signin.update(1);
    calendar.sign(msg.data());
}

// --- gifts for levels ---

const act_level_gift* WelfareHub::nextGift() const {
    return Cache->ActLevelGiftList[int(Data->of<LevelGiftData>().list->size()) + 1];
}

bool WelfareHub::giftReached() const {
    auto* next = nextGift();
    return next && Data->role->level >= next->level;
}

void WelfareHub::lightLevelGift(bool soon) {
    if (std::exchange(levelSoon_, soon) != soon) showLevelGift();
}

void WelfareHub::showLevelGift() {
    auto road = main->adventure->adventrue;
    if (!road) return;
    if (!levelGift) levelGift = &road->node().at("levelGift").need<LevelGift1>();
    auto* next = nextGift();
    levelGift->setActive(next);
    if (next) levelGift->show(*next, Data->role->level + levelSoon_ >= next->level);
}

void WelfareHub::onGiftInfo(const Message& msg) {
    Data->of<LevelGiftData>().initData(msg.data());
    showLevelGift();
    if (!claiming_) return;
    const bool seen = giftAward1Panel.visible();
    if (!giftReached()) {
        claiming_ = false;
        if (seen) hideGiftAward1();
    } else if (seen) {
        offerLevelGift();
    } else {
        main->addShowList({this, &WelfareHub::offerLevelGift});
    }
}

void WelfareHub::onGiftReward(const Message&) { Socket->Send(CMD.ActLevelGift_getinfo); }

void WelfareHub::onSignIn(const Message& msg) { // after a reconnection: messages may have been lost
    Socket->Send(CMD.Resource_fetch);
    onGiftReward(msg);
}

void WelfareHub::offerLevelGift() {
    showLevelGift();
    if (!giftReached()) return;
    claiming_ = true;
    showGiftAward1Panel(*nextGift(), true);
}

void WelfareHub::openLevelGift() {
    if (giftReached()) return offerLevelGift();
    if (auto* next = nextGift()) showGiftAward1Panel(*next, false);
}

void WelfareHub::showGiftAward1Panel(const act_level_gift& row, bool claim) {
    giftAward1Panel.load().show(row, claim ? GiftAward1Panel::Claim : GiftAward1Panel::Preview);
}

void WelfareHub::onNew(const Message& msg) {
    enum { WeekCard = 1, MonthCard, LifeCard };
    auto& role = *Data->role;
    int id = msg.data()["id"].number(), pay = msg.data()["pay"].number();
    // Another payment may arrive before these requests are answered. If an answer is lost, the client asks again after
    // the next login.
    Handler<const Message&> heard{this, [](const Message&) {}};
    if (pay == 1) {
        Manager->payArrived();
        Socket->AskNewest(CMD.Vip_getinfo, {}, heard);
    }
    if (id == WeekCard) role.act_timelimit.update(1);
    if (id == MonthCard) role.act_manygold.update(1);
    if (id >= WeekCard && id <= LifeCard && role.vip < id) main->role->checkBalance("vip", id, true);
    if (id == LifeCard && pay == 1) role.act_forever.update(2);
    Socket->AskNewest(CMD.Resource_fetch, {}, heard); // fetches the purchase
}

void WelfareHub::showRechargePanel() { rechargePanel.show(); }
void WelfareHub::showDailyPanel() { dailyPanel.show(); }
void WelfareHub::showSevenDaysPanel() { sevenDaysPanel.show(); }
void WelfareHub::showFirstwelfarePanel() { firstwelfarePanel.showOver(); }
void WelfareHub::showLimitwelfarePanel() { limitwelfarePanel.showOver(); }
void WelfareHub::showColorDiamondPanel() { colordiamondPanel.show(); }
void WelfareHub::showRechargeReturnPanel() { rechargeReturnPanel.show(); }
void WelfareHub::showQuickRisePanel() { quickRisePanel.showOver(); }
void WelfareHub::showUpdateWelfarePanel() { updateWelfarePanel.showOver(); }

void WelfareHub::showMallPanel() { mallPanel.show(); }

void WelfareHub::gather(std::string_view reward, const Node& from) {
    main->role->flyHome(reward, from);
    std::string names;
    for (auto& res : ResInfo::str2list(reward))
        if (auto* row = Cache->ItemList[res.key])
            names += (names.empty() ? "" : "、") + row->name + " x" + StringUtil::formatCount(res.num);
    if (!names.empty()) Tip->show(tr("WelfareHub.got", names));
}

void WelfareHub::panels(PanelList& all) {
    all.add("MallPanel", [this] { showMallPanel(); });
    all.add("MallPanel.diamonds", [this] { showMallPanel(); }).press("btn1");
    all.add("MallPanel.detail", [this] { showMallPanel(); }).press("btn2").press("list/#2/useBtn");
    all.add("SevenDaysPanel", [this] { showSevenDaysPanel(); }).after(2.6f);
    all.add("SevenDaysPanel.first", [this] { showSevenDaysPanel(); }).after(2.6f).press("day1");
    all.add("GiftAward1Panel", [this] { showGiftAward1Panel(*Cache->ActLevelGiftList[11], false); });
    all.add("GiftAward1Panel.claim", [this] { showGiftAward1Panel(*Cache->ActLevelGiftList[10], true); }).after(2);
    all.add("VipWarningPanel", [this] { showVipWarningPanel(2); });
    all.add("RechargeReturnPanel", [this] { showRechargeReturnPanel(); });
    all.add("ColorDiamonWelfarePanel", [this] { showColorDiamondPanel(); });
    all.add("FirstWelfarePanel", [this] { showFirstwelfarePanel(); });
    all.add("LimitWelfarePanel", [this] { showLimitwelfarePanel(); });
    all.add("QuickRisePanel", [this] {
        Data->of<WelfareData>().actCatchupInfo = {80, 65};
        showQuickRisePanel();
    });
    all.add("UpdateWelfarePanel", [this] { showUpdateWelfarePanel(); });
    all.made<NextDayPanel>("NextDayPanel");
    all.add("DailyPanel", [this] { showDailyPanel(); }).after(2);
    all.add("DailyPanel.tasks", [this] { showDailyPanel(); }).press("btn2");
    all.add("SignInDetailPanel", [this] {
        showSignInPanel();
        signInPanel->panel->show(*Cache->of<WelfareTables>().SignInList[27]);
    });
    all.add("RechargePanel", [this] { showRechargePanel(); }).after(1.5f);
    all.add("RechargePanel.gifts", [this] { showRechargePanel(); }).press("welfareBtn");
    all.add("SignInPanel").after(1.2f);
}
