#include "events/EventsHub.h"
#include "arena/ArenaHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/TipsManager.h"
#include "core/publisher/PemrixSDK.h"
#include "core/publisher/Publisher.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "events/ActivityData.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include <bit>

static constexpr int day = 86400;

void EventsHub::join(HubRows& hub) {
    joinSession(hub);
    joinTown(hub);
    joinWelfare(hub);
    joinEvents(hub);
}

// --- the tent, the shop, the calendar ---

void EventsHub::joinTown(HubRows& hub) {
    auto& role = *Data->role;
    auto& events = *Data->activity;
    std::vector<MenuRow::Wait> waits{events.firstTip, events.mealTip, events.wonderTip, role.act_rank, role.act_meal,
        role.act_target, role.act_version};
    if (GlobalTools::now().HasShare) waits.emplace_back(role.act_share);
    hub.menu({
        .name = "ActivityPanel",
        .button = "activityBtn",
        .open = {this,
            [this] { GlobalTools::now().isReviewBuild ? main->arena->showArena2Panel() : showActivityPanel(0); }},
        .link = {this, [this] { showActivityPanel(0); }},
        .waits = waits,
        .guide = {14001},
    });
    hub.menu({.name = "MerchantPanel", .link = {this, [this] { showActivityPanel(1); }}});
    hub.menu({
        .name = "MealPanel",
        .link = {this,
            [this] {
                showActivityPanel(0);
                Data->activity->mealTip = 0;
            }},
    });
    hub.menu({.name = "FortuneCatPanel", .link = {this, [this] { showActivityPanel(0); }}});
    hub.menu({.button = "signBtn", .open = {this, [] { Socket->Send(CMD.Sign_getinfo); }}}); // the answer opens it
    Handler<> shop{this, &EventsHub::showRechargePanel};
    hub.menu({
        .name = "MallPanel",
        .button = "shopBtn",
        .open = {this,
            [this] {
                Data->role->vip_tips = 0;
                showRechargePanel();
            }},
        .waits = {role.vip_tips},
    });
    hub.menu({.name = "RechargePanel", .link = shop});
    hub.menu({.button = "addGoldBtn", .open = shop});
}

// --- for newcomers and every day ---

void EventsHub::joinWelfare(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> daily{this, &EventsHub::showDailyPanel}, beta{this, &EventsHub::showRechargeReturnPanel},
        stones{this, &EventsHub::showColorDiamondPanel};
    Handler<> limited{this, &EventsHub::showLimitwelfarePanel}, first{this, &EventsHub::showFirstwelfarePanel};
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
        .open = {this, &EventsHub::showSevenDaysPanel},
        .waits = {role.act_crazy7},
        .runs = [this] { return inFirstWeek(); },
    });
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
        .open = {this, &EventsHub::showQuickRisePanel},
        .runs = [] { return Data->activity->actCatchupInfo.level != 0; },
    });
}

// Who enters on the last day finds the week over since midnight; who is playing then keeps it until the hour at which
// they registered, or until the server tells of a new award.
bool EventsHub::inFirstWeek() {
    auto& role = *Data->role;
    int days = Cache->number("act_seven_real_deadline"), now = role.now(), zone = 8 * 3600;
    int midnight = ((role.reg_time + zone) / day + days) * day - zone;
    if (std::exchange(lastWeekAward, role.act_crazy7) != role.act_crazy7) weekOver |= now >= midnight;
    weekOver |= now >= role.reg_time + days * day;
    return !weekOver;
}

// --- what runs for a while ---

void EventsHub::showMemberPage() {
    if (std::string page = Publisher::memberPage(); page.empty())
        Tip->show(tr("HubPart.notOpen"));
    else
        ToolKit::browse(page);
}

void EventsHub::joinEvents(HubRows& hub) {
    hub.menu({.button = "giftBtnZarboAd", .open = {this, &EventsHub::showZarboAdPanel}, .runs = [] { return false; }});
    auto& role = *Data->role;
    auto four = [this](int type) { return Handler<>(this, [this, type] { showActFourPanel(type); }); };
    hub.menu({
        .name = "ActForeverPanel",
        .button = "giftBtn12",
        .open = {this, &EventsHub::showActForeverPanel},
        .event = {.state = &role.act_forever, .fresh = 2, .seen = 1},
    });
    hub.menu({
        .name = "ActSpecialPanel",
        .button = "giftBtn13",
        .open = {this, &EventsHub::showActSpecialPanel},
        .event = {.state = &role.act_special, .fresh = 1, .seen = 2},
    });
    hub.menu({
        .name = "ActGoldheroPanel",
        .button = "giftBtn14",
        .open = {this, &EventsHub::showActGoldheroPanel},
        .event = {.state = &role.act_goldenhero, .fresh = 2, .seen = 1},
    });
    hub.menu({
        .name = "ActRedpacketPanel",
        .button = "giftBtn15",
        .open = {this, &EventsHub::showActRedpacketPanel},
        .event = {.state = &role.act_redpacket, .fresh = 2, .seen = 1},
    });
    hub.menu({.name = "ActPayMorePanel",
        .button = "giftBtn16",
        .open = four(1),
        .event = {.state = &role.paymore, .fresh = 2, .seen = 1}});
    hub.menu({.name = "ActPayOncePanel",
        .button = "giftBtn17",
        .open = four(2),
        .event = {.state = &role.payonce, .fresh = 2, .seen = 1}});
    hub.menu({.name = "ActMallPanel",
        .button = "giftBtn18",
        .open = four(3),
        .event = {.state = &role.act_mall, .fresh = 2, .seen = 1}});
    hub.menu({.name = "ActHeroBankPanel",
        .button = "giftBtn19",
        .open = four(4),
        .event = {.state = &role.herobank, .fresh = 2, .seen = 1}});
    hub.menu({
        .name = "CardCollectPanel",
        .button = "giftBtn21",
        .open = {this, &EventsHub::showCardCollectPanel},
        .event = {.state = &role.collect_card, .fresh = 2, .seen = 1},
    });
    hub.menu({
        .name = "ToloVip",
        .button = "giftBtn22",
        .open = {this, &EventsHub::showMemberPage},
        .event = {.state = &role.tolovip, .fresh = 2, .seen = 1},
    });
    hub.menu({
        .name = "UpdateWelfarePanel",
        .button = "giftBtn23",
        .open = {this, &EventsHub::showUpdateWelfarePanel},
        .event = {.state = &role.act_update, .fresh = 1, .seen = 2},
    });
    hub.menu({
        .name = "ToloVPlus",
        .button = "giftBtn24",
        .open = {this, [] { PemrixSDK::Instance()->invokeSpecialFunction(1); }},
        .event = {.state = &role.tolovplus, .fresh = 2},
    });
    hub.menu({
        .name = "QuestionnairePanel",
        .button = "giftBtn25",
        .open = {this, &EventsHub::showQuestionnairePanel},
        .event = {.state = &role.vote, .fresh = 2, .seen = 1},
    });
    hub.menu({.name = "ActMallSpecialPanel",
        .button = "giftBtn26",
        .open = four(5),
        .event = {.state = &role.act_mallsp, .fresh = 2, .seen = 1}});
    hub.menu({
        .name = "ActHeroLimitPanel",
        .button = "giftBtn28",
        .open = {this, &EventsHub::showActHeroLimitPanel},
        .event = {.state = &role.act_herolimit, .fresh = 1},
    });
    hub.menu({
        .name = "AnniversaryPanel",
        .button = "giftBtn30",
        .open = {this, &EventsHub::showAnniversaryPanel},
        .event = {.state = &role.act_anniversary, .fresh = 2},
    });
    // The switches of these are sums of marks, or name one of several events.
    hub.menu({
        .name = "ActFestivalPanel",
        .button = "giftBtn29",
        .open = {this, &EventsHub::showActFestivalPanel},
        .event = {.state = &role.act_festival},
        .count = [&role] { return role.act_festival & 3; },
    });
    hub.menu({
        .name = "ActGoldPanel",
        .button = "giftBtn27",
        .open = {this, &EventsHub::showActGoldPanel},
        .event = {.state = &role.act_goldsign},
        .count = [&role] { return std::popcount(unsigned(role.act_goldsign & 124)); },
        .dress = {this, [&role](Node& n) { picture(n, role.act_goldsign & 2 ? "activitytype31" : "activitytype30"); }},
    });
    hub.menu({
        .name = "MagicGirlPanel",
        .button = "giftBtn11",
        .open = {this,
            [this] {
                Data->role->mgirl_tips = 0;
                showMagicGirlPanel();
            }},
        .event = {.state = &role.mgirl_type},
        .waits = {role.mgirl_tips},
        .dress = {this, [&role](Node& n) { picture(n, "activitytype1" + std::to_string(role.mgirl_type - 1)); }},
    });
}

void EventsHub::picture(Node& button, const std::string& name) { button.at("~face").need<Sprite>().set(name); }

// --- what the server tells of them ---

void EventsHub::follow(Bindings& bind) {
    auto& role = *Data->role;
    for (auto* gift : {&role.act2, &role.act7, &role.vip_gift})
        bind(*gift, {this, &EventsHub::onGift});
}

void EventsHub::onGift(const int& value) { // lights the dot until the town is shown anew
    auto& town = *main->town->indexPanel.get();
    if (value > 0) town.activityTipSign->show(value, town.activityBtn->enabled);
}

void EventsHub::onNews(const Message& msg) {
    auto& role = *Data->role;
    const std::tuple<std::string_view, Property<int>&, int> news[] = {{CMD.ActFirstPay_update, Data->activity->firstTip,
                                                                          1},
        {CMD.ActMeal_new, role.act_meal, 1}, {CMD.ActCountdown_reward, role.act_countdown, 2},
        {CMD.ActPayMore_notify, role.paymore, 2}, {CMD.ActPayOnce_notify, role.payonce, 2},
        {CMD.ActHeroBank_notify, role.herobank, 2}};
    for (auto& [command, state, value] : news)
        if (msg.command == command) state.update(value);
}

void EventsHub::onGoldSign(const Message& msg) {
    int marks = Data->role->act_goldsign;
    for (auto& [member, mark] : {std::pair("pro", 8), std::pair("recharge", 32), std::pair("active", 16)})
        if (msg.data()[member].number() == 1) marks |= mark;
    Data->role->act_goldsign.update(marks);
}

void EventsHub::onCatchup(const Message& msg) {
    Data->activity->initActCatchupInfo(msg.data());
    main->town->indexPanel->refresh();
}

void EventsHub::onGoldHero(const Message& msg) { Data->activity->initActGoldHero(msg.data()); }
