#include "festivals/FestivalsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "festivals/anniversary/AnniversaryPanel.h"
#include "festivals/girls/MagicGirlPanel.h"
#include "festivals/goldsign/ActGoldPanel.h"
#include "festivals/lights/ActFestivalPanel.h"
#include "hub/HubRows.h"
#include <bit>

static void picture(Node& button, const std::string& name) { button.at("~face").need<Sprite>().set(name); }

void FestivalsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    hub.menu({
        .name = "AnniversaryPanel",
        .button = "giftBtn30",
        .lantern = "town_cake",
        .open = {this, &FestivalsHub::showAnniversaryPanel},
        .link = {this, &FestivalsHub::showAnniversaryPanel},
        .event = {.state = &role.act_anniversary, .fresh = 2, .seen = 1},
    });
    // For the next events the role's property is a sum of bits, or the type of the current event.
    hub.menu({
        .name = "ActFestivalPanel",
        .button = "giftBtn29",
        .lantern = "town_horn",
        .open = {this, &FestivalsHub::showActFestivalPanel},
        .link = {this, &FestivalsHub::showActFestivalPanel},
        .event = {.state = &role.act_festival},
        .count = [&role] { return role.act_festival & 3; },
    });
    hub.menu({
        .name = "ActGoldPanel",
        .button = "giftBtn27",
        .lantern = "activitytype30",
        .open = {this, &FestivalsHub::showActGoldPanel},
        .link = {this, &FestivalsHub::showActGoldPanel},
        .event = {.state = &role.act_goldsign},
        .counts = true,
        .count = [&role] { return std::popcount(unsigned(role.act_goldsign & 124)); },
        .dress = {this, [&role](Node& n) { picture(n, role.act_goldsign & 2 ? "activitytype31" : "activitytype30"); }},
    });
    hub.menu({
        .name = "MagicGirlPanel",
        .button = "giftBtn11",
        .lantern = "activitytype10",
        .open = {this,
            [this] {
                Data->role->mgirl_tips = 0;
                showMagicGirlPanel();
            }},
        .link = {this, &FestivalsHub::showMagicGirlPanel},
        .event = {.state = &role.mgirl_type},
        .waits = {role.mgirl_tips},
        .dress = {this, [&role](Node& n) { picture(n, "activitytype1" + std::to_string(role.mgirl_type - 1)); }},
    });
}

void FestivalsHub::onGoldSign(const Message& msg) {
    int marks = Data->role->act_goldsign;
    for (auto& [member, mark] : {std::pair("pro", 8), std::pair("recharge", 32), std::pair("active", 16)})
        if (msg.data()[member].number() == 1) marks |= mark;
    Data->role->act_goldsign.update(marks);
}

void FestivalsHub::showActFestivalPanel() { actFestivalPanel.show(); }
void FestivalsHub::showAnniversaryPanel() { anniversaryPanel.show(); }
void FestivalsHub::showActGoldPanel() { actGoldPanel.show(); }
void FestivalsHub::showMagicGirlPanel() { magicGirlPanel.show(); }

void FestivalsHub::panels(PanelList& all) {
    auto festival = [this](auto way) {
        return [this, way] {
            showActFestivalPanel();
            way(*actFestivalPanel.get());
        };
    };
    all.add("ActFestivalPanel", [this] { showActFestivalPanel(); });
    all.add("ActFestivalCalendarPanel", festival([](auto& panel) { panel.calendarBtn->tap(); }));
    all.made<FestivalAwardPanel>("FestivalAwardPanel", [](auto& panel) {
        panel.show(tr("ActFestivalCalendarPanel.awTitleTxt2"), "3:call_ticket:3;3:clover:60",
            tr("ActFestivalCalendarPanel.more", 7), tr("ActFestivalCalendarPanel.awDailyBtn"));
    });
    all.add("ActFestivalPrayinfoPanel", festival([](auto& panel) { panel.prayBtn->tap(); }));
    all.add("ActFestivalPrayinfoPanel.ten", festival([](auto& panel) { panel.prayBtn->tap(); }))
        .press("buttonBtn2")
        .after(7.5f);
    all.add("ActFestivalGiftPanel", festival([](auto& panel) { panel.gifBtn->tap(); }));
    all.add("ActFestivalShopPanel", festival([](auto& panel) { panel.exchangeBtn->tap(); }));

    all.add("AnniversaryPanel", [this] { showAnniversaryPanel(); });
    all.add("AnniversaryPanel.shop", [this] { showAnniversaryPanel(); }).press("mallBtn");

    auto gold = [this](int page) {
        return [this, page] {
            showActGoldPanel();
            actGoldPanel->tabBtn[size_t(page)].tap();
        };
    };
    all.add("ActGoldPanel", [this] { showActGoldPanel(); });
    all.add("ActGoldLuxPanel", gold(1));
    all.add("ActGoldAimPanel", gold(2));
    all.add("ActGoldAimPanel.recharge", gold(3));
    all.add("ActGoldWishPanel", gold(4));
    all.add("ActGoldWishPanel.brakes", gold(4)).press("wishBtn").after(3.9f);
    all.add("ActGoldExchangePanel", [this] {
        showActGoldPanel();
        actGoldPanel->exchangeBtn->tap();
    });

    all.add("MagicGirlPanel", [this] { showMagicGirlPanel(); });
    all.add("MagicGirlBuyPanel", [this] {
        showMagicGirlPanel();
        magicGirlPanel->buyPanel->show(2);
    });
    all.add("MagicGirlAwardPanel", [this] {
        showMagicGirlPanel();
        magicGirlPanel->awardPanel->show({.girl = 1,
            .ten = true,
            .res = {"2:coin:2000", "3:food_2:2", "3:iron_ore:3", "3:food_2:2", "2:coin:2000", "3:iron_ore:3"},
            .item = {{"1", 2}, {"2", 1}}});
    });
}
