// The anniversary: its tasks grow by what the player does elsewhere.
#include "festivals/FestivalTables.h"
#include "practice/Deed.h"

namespace {

FestivalTables& tables(Deed& d) { return d.design.of<FestivalTables>(); }

int today(Deed& d) { return d.dayOf("act_anniversary"); } // on its sixth and last day only the shop is open

void tellDay(Deed& d) {
    Thing& record = d.record("anniversary");
    const int last = today(d), asked = d.request["day"].number(), day = asked ? asked : last;
    if (day > last) d.refuse("这一天还没有到");
    const Json tasks = record["days"][day - 1];
    d.data = {{"lastDay", last}, {"day", day}, {"actId", "1"},
        {"list", tasks ? tasks.value() : JsonValue(boost::json::array())}};
}

bool waits(Deed& d, int day) {
    for (Json task : d.record("anniversary")["days"][day - 1])
        if (task["num"].number() >= task["max"].number() && !task["state"].number()) return true;
    return false;
}

void tellDots(Deed& d) {
    boost::json::array dots;
    for (int day = 1; day <= today(d); ++day)
        dots.push_back({{"day", day}, {"state", int(waits(d, day))}});
    d.data = {{"list", std::move(dots)}};
}

void light(Deed& d) {
    constexpr int fresh = 2;
    for (int day = 1; day <= today(d); ++day)
        if (d.role.number("act_anniversary") && waits(d, day)) d.light("act_anniversary", fresh);
}

void claim(Deed& d) {
    for (auto& day : d.record("anniversary").rows("days")) {
        for (auto& task : day.as_array()) {
            auto& one = task.as_object();
            if (one["id"] != d.request["id"].value()) continue;
            if (Json(one["num"]).number() < Json(one["max"]).number() || Json(one["state"]).number())
                d.refuse("现在不能领取");
            one["state"] = 1;
            if (auto* row = tables(d).ActAnniversarydayList[d.request["id"].number()]) d.bring(row->res);
        }
    }
}

void exchange(Deed& d) {
    auto* row = tables(d).ActAnniversaryexchangeList[d.request["id"].number()];
    JsonObject* offer = row ? d.record("anniversary").row("shop", row->id) : nullptr;
    if (!offer) return;
    const int num = practice::in(*offer, "num").number() + 1;
    if (num > row->limit) d.refuse("已经兑换完了");
    d.pay(row->cost);
    d.give(row->reward);
    (*offer)["num"] = num;
    d.data = {{"id", row->id}, {"num", num}};
}

void count(Deed& d) {
    Thing& record = d.record("anniversary");
    auto& days = record.rows("days");
    for (size_t day = 0; day < days.size() && int(day) < today(d); ++day) {
        for (auto& task : days[day].as_array()) {
            auto& one = task.as_object();
            auto* row = tables(d).ActAnniversarydayList[Json(one["id"]).number()];
            if (row)
                one["num"] = std::min(Json(one["max"]).big(), d.counted(row->achievement_id, Json(one["num"]).big()));
        }
    }
}

} // namespace

Deeds AnniversaryDeeds() {
    return {
        {"doors", light},
        {"ActAnniversary.getDayInfo", tellDay},
        {"ActAnniversary.redTip", tellDots},
        {"ActAnniversary.reward", claim},
        {"ActAnniversary.getExchangeInfo", [](Deed& d) { d.data = {{"list", d.record("anniversary").list("shop")}}; }},
        {"ActAnniversary.exchange", exchange},
        {"quest", count},
    };
}
