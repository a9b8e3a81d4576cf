#include "welfare/WelfareHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "welfare/LevelGiftData.h"
#include "welfare/SignInData.h"
#include "welfare/WelfareData.h"

static constexpr int day = 86400;

void WelfareHub::join(HubRows& hub) {
    joinShop(hub);
    joinGifts(hub);
}

void WelfareHub::onStart() {
    if (!Socket) return;
    auto& role = *Data->role;
    if (role.level > 1 && role.signin == 0) Socket->Send(CMD.Sign_getinfo);
    Socket->Send(CMD.ActLevelGift_getinfo);
}

int WelfareHub::cardFor(int vip::*feature) {
    for (auto& card : Cache->VipList) // from the highest one down
        if (card.*feature == 1) return card.level;
    return 0;
}

bool WelfareHub::allows(int vip::*feature) {
    int card = cardFor(feature);
    bool has = Data->role->vip >= card;
    if (!has) showVipWarningPanel(card);
    return has;
}

void WelfareHub::showVipWarningPanel(int card) { Tip->show(tr("WelfareHub.vip", card)); } // until its window stands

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
    hub.menu({
        .name = "FirstWelfarePanel",
        .button = "giftBtn7",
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
        .open = limited,
        .link = limited,
        .waits = {role.act_timelimit},
        .runs = [&role,
                    since] { return role.act_timelimit != 0 || role.now() < since("act_week_card_bonus_time", 3600); },
        .until = [since] { return since("act_week_card_bonus_time", 3600); },
    });
    hub.menu({
        .name = "SevenDaysPanel",
        .button = "giftBtn3",
        .open = {this, &WelfareHub::showSevenDaysPanel},
        .waits = {role.act_crazy7},
        .runs = [this] { return inFirstWeek(); },
    });
    hub.menu({.button = "signBtn", .open = {this, [] { Socket->Ask(CMD.Sign_getinfo); }}}); // the answer opens it
    hub.menu({.name = "DailyPanel", .button = "giftBtn8", .open = daily, .link = daily, .waits = {role.act_active}});
    hub.menu({.name = "DailyActivePanel", .link = daily});
    hub.menu({
        .name = "ColorDiamonWelfarePanel",
        .button = "giftBtn1",
        .open = stones,
        .link = stones,
        .waits = {role.act_manygold},
    });
    hub.menu({
        .name = "RechargeReturnPanel",
        .button = "giftBtn4",
        .open = beta,
        .link = beta,
        .runs = [&role] { return role.beta == 1; },
    });
    hub.menu({
        .button = "giftBtn10",
        .open = {this, &WelfareHub::showQuickRisePanel},
        .runs = [] { return Data->welfare->actCatchupInfo.level != 0; },
    });
    hub.menu({
        .name = "UpdateWelfarePanel",
        .button = "giftBtn23",
        .open = {this, &WelfareHub::showUpdateWelfarePanel},
        .event = {.state = &role.act_update, .fresh = 1, .seen = 2},
    });
}

// Who enters on the last day finds the week over since midnight; who is playing then keeps it until the hour at which
// they registered, or until the server tells of a new award.
bool WelfareHub::inFirstWeek() {
    auto& role = *Data->role;
    int days = Cache->number("act_seven_real_deadline"), now = role.now(), zone = 8 * 3600;
    int midnight = ((role.reg_time + zone) / day + days) * day - zone;
    if (std::exchange(lastWeekAward, role.act_crazy7) != role.act_crazy7) weekOver |= now >= midnight;
    weekOver |= now >= role.reg_time + days * day;
    return !weekOver;
}

void WelfareHub::onCountdown(const Message&) { Data->role->act_countdown.update(2); }

void WelfareHub::checkCatchup() {
    if (Data->role->level >= Cache->number("level_catch_up_min")) return void(Socket->Send(CMD.ActCatchup_info));
    Data->welfare->actCatchupInfo = {};
    main->town->indexPanel->refresh();
}

void WelfareHub::onCatchup(const Message& msg) {
    Data->welfare->initActCatchupInfo(msg.data());
    main->town->indexPanel->refresh();
}

void WelfareHub::onSignInfo(const Message& msg) {
    Data->signIn->initData(msg.data());
    showSignInPanel();
}

void WelfareHub::onGiftInfo(const Message& msg) { Data->levelGift->initData(msg.data()); }
void WelfareHub::onGiftReward(const Message&) { Socket->Send(CMD.ActLevelGift_getinfo); }

void WelfareHub::offerLevelGift() {
    auto* next = Cache->ActLevelGiftList[int(Data->levelGift->list->size()) + 1];
    if (next && Data->role->level >= next->level) showGiftAward1Panel(*next, true, false);
}

void WelfareHub::onNew(const Message& msg) {
    enum { WeekCard = 1, MonthCard, LifeCard };
    auto& role = *Data->role;
    int id = msg.data()["id"].number(), pay = msg.data()["pay"].number();
    if (pay == 1) {
        Manager->payArrived();
        Socket->Send(CMD.Vip_getinfo);
    }
    if (id == WeekCard) role.act_timelimit.update(1);
    if (id == MonthCard) role.act_manygold.update(1);
    if (id >= WeekCard && id <= LifeCard && role.vip < id) main->role->checkBalance("vip", id, true);
    if (id == LifeCard && pay == 1) role.act_forever.update(2);
    Socket->Send(CMD.Resource_fetch); // its answer brings what was bought
}
