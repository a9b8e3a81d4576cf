#include "festivals/FestivalsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include <bit>

static void picture(Node& button, const std::string& name) { button.at("~face").need<Sprite>().set(name); }

void FestivalsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    hub.menu({
        .name = "AnniversaryPanel",
        .button = "giftBtn30",
        .open = {this, &FestivalsHub::showAnniversaryPanel},
        .event = {.state = &role.act_anniversary, .fresh = 2},
    });
    // The switches of these are sums of marks, or name one of several events.
    hub.menu({
        .name = "ActFestivalPanel",
        .button = "giftBtn29",
        .open = {this, &FestivalsHub::showActFestivalPanel},
        .event = {.state = &role.act_festival},
        .count = [&role] { return role.act_festival & 3; },
    });
    hub.menu({
        .name = "ActGoldPanel",
        .button = "giftBtn27",
        .open = {this, &FestivalsHub::showActGoldPanel},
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

void FestivalsHub::onGoldSign(const Message& msg) {
    int marks = Data->role->act_goldsign;
    for (auto& [member, mark] : {std::pair("pro", 8), std::pair("recharge", 32), std::pair("active", 16)})
        if (msg.data()[member].number() == 1) marks |= mark;
    Data->role->act_goldsign.update(marks);
}
