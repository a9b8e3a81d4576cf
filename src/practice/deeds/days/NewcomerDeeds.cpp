// Gifts for levels, and offers for newcomers, early friends and late starters.
#include "core/tools/GameDay.h"
#include "data/records/Events.h"
#include "data/records/Heroes.h"
#include "data/records/Settings.h"
#include "practice/Deed.h"
#include "welfare/WelfareTables.h"

namespace {
constexpr const char* gifts = "levelgifts";

void tellGifts(Deed& d) {
    boost::json::array taken;
    for (int64_t id = 1; id <= d.record(gifts).number("taken"); ++id)
        taken.push_back(id);
    d.data["list"] = std::move(taken);
}

void claimGift(Deed& d) {
    Thing& own = d.record(gifts);
    auto* next = d.design.ActLevelGiftList[int(own.number("taken")) + 1];
    if (!next || next->level != d.request["level"].number()) d.refuse("already_got");
    if (d.role.number("level") < next->level) d.refuse("等级不足");
    own.add("taken", 1);
    d.bring(next->reward);
}

// --- offers of the first days ---

void tellOffer(Deed& d) { // the first card is cheap
    Thing &own = d.record("firstdays"), &cards = d.record("cards");
    d.data = {{"card", cards["1"] ? 1 : 0}, {"done", own.number("bonus")},
        {"gift", cards.number("gift 1") == 2 ? 1 : 0}, {"firstpay", d.role.number("firstaward") == 1 ? 2 : 0}};
}

bool bonusWaits(Deed& d) { return d.record("cards")["1"] && !d.record("firstdays").number("bonus"); }

void claimBonus(Deed& d) {
    if (!bonusWaits(d)) d.refuse("already_got");
    d.record("firstdays").set("bonus", 1);
    d.role.set("act_timelimit", 0);
    d.give(d.design.of<WelfareTables>().ActWeekCardBonusList[1]->reward);
}

void claimHero(Deed& d) { // she joins after half an hour
    const int64_t since = d.role.number("reg_time") + d.design.number("act_countdown_time") * 60;
    if (d.role.number("act_countdown") == 2) d.refuse("already_got");
    if (d.now() < double(since)) d.refuse("她还在路上");
    d.role.set("act_countdown", 2);
    d.give("3:hero_" + d.design.setting("act_countdown_hero") + ":1;" + d.design.setting("act_countdown_awake"));
}

void tellRise(Deed& d) { // there is no offer for whoever has come as far without it
    const Thing& offer = d.record("catchup");
    const int64_t level = offer.number("level");
    d.data = {{"level_hi", offer.number("level_hi")}, {"level", level > d.role.number("level") ? level : 0}};
}

void rise(Deed& d) { // the last step is one like any other, with all that a new level brings
    const int level = d.record("catchup")["level"].number();
    if (level <= d.role.number("level")) d.refuse("item_not_exist");
    d.pay(d.design.setting("level_catch_up_req"));
    d.role.set({{"level", level - 1}, {"exp", 0}});
    d.add("exp", d.design.RoleLevelupExpList[level]->exp());
    d.record("catchup").set("level", 0);
}

// --- the first week ---

void claimSeventh(Deed& d) {
    Thing& own = d.record("7day");
    auto* row = d.design.of<WelfareTables>().ActSevenDayList[d.request["day"].number()];
    const std::string day = d.request["day"].text();
    if (!row || row->day > own.number("days") || own["list"].has(day)) d.refuse("already_got");
    own.part("list")[day] = 1;
    d.data["day"] = row->day;
    d.give(row->res);
}

void newDay(Deed& d) { // while the week runs, each day with a login counts
    Thing& week = d.record("7day");
    const int64_t days = week.number("days");
    if (!days) return;
    week.set("days", std::min<int64_t>(7, days + 1));
    d.after(0, "Act7Day.getinfo");
}

void claimNext(Deed& d) {
    Thing& own = d.record("nextday");
    if (own.number("days") < 2 || own.number("state") == 2) d.refuse("明天再来领取");
    own.set("state", 2);
    d.give(d.design.setting("act_next_day_res"));
}

// --- the lights of the doors ---

void lightWeek(Deed& d) {
    Thing& week = d.record("7day");
    bool waits = false;
    for (int64_t day = 1; day <= week.number("days"); ++day)
        waits |= !week["list"].has(std::to_string(day));
    d.light("act7", waits);
}

void light(Deed& d) {
    lightWeek(d);
    d.light("act_timelimit", bonusWaits(d));
    constexpr int fresh = 1, seen = 2;
    if (d.role.number("act_update")) d.light("act_update", d.record("update").number("state") == 1 ? fresh : seen);
    // The client asks for this offer only after a longer absence.
    if (d.record("catchup").number("level")) d.after(0, "ActCatchup.info");
}

// --- how roles begin ---

void begin(Deed& d) {
    constexpr int inThirdDay = 8, newest = 10;
    if (d.role.number("server_id") == newest) d.record("7day").set({{"days", 0}, {"list", JsonObject()}});
    if (d.role.number("server_id") == inThirdDay) d.role.add("reg_time", -2 * GameDay::length);
}

void tell(Deed& d, const char* record) { d.data = d.record(record).all; }

} // namespace

Deeds NewcomerDeeds() {
    return {
        {"begin", begin},
        {"day", newDay},
        {"doors", light},
        {"ActLevelGift.getinfo", tellGifts},
        {"ActLevelGift.reward", claimGift},
        {"ActTimeLimit.getinfo", tellOffer},
        {"ActTimeLimit.reward", claimBonus},
        {"ActCountdown.reward", claimHero},
        {"ActCatchup.info", tellRise},
        {"ActCatchup.do", rise},
        {"ActUpdate.getinfo", [](Deed& d) { tell(d, "update"); }},
        {"ActUpdate.reward", [](Deed& d) { d.claim(d.record("update").all); }},
        {"Act7Day.getinfo",
            [](Deed& d) {
                lightWeek(d);
                tell(d, "7day");
            }},
        {"Act7Day.reward", claimSeventh},
        {"Act2Day.getinfo", [](Deed& d) { tell(d, "nextday"); }},
        {"Act2Day.reward", claimNext},
    };
}
