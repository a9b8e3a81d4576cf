// The golden sign: its days, wishes, aims and shop.
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "practice/Letters.h"

namespace {

enum State { NotYet, Open, Claimed };          // a gift or an aim
enum Day { Missed = 1, Free, Coming, Signed }; // a day
constexpr int mostWishes = 10, ofTheDay = 1;   // ofTheDay: the type of the luxury gift that is there each day

void turn(Thing& own, int64_t today) { // a new day, or the first look
    own.set("day", today);
    for (auto& row : own.rows("sign")) {
        auto& day = row.as_object();
        const int64_t number = Json(day["day"]).big();
        if (Json(day["state"]).number() != Signed)
            day["state"] = number < today ? Missed : number == today ? Free : Coming;
    }
    if (auto& gifts = own.rows("pro_gift"); !gifts.empty()) gifts[0].as_object()["state"] = Open;
}

Thing& sign(Deed& d) {
    Thing& own = d.record("goldsign");
    if (const int today = d.dayOf("act_goldsign"); own.number("day") != today) turn(own, today);
    return own;
}

JsonObject& rowOf(Deed& d, std::string_view list, int64_t id, const char* key = "id") {
    JsonObject* row = sign(d).row(list, id, key);
    if (!row) d.refuse("没有这一项");
    return *row;
}

// The door shows a mark for each page where something waits.
void light(Deed& d) {
    constexpr int runs = 1, dark = 2, wishes = 64;
    const std::tuple<const char*, int, int> pages[] = {{"sign", Free, 4}, {"pro_gift", Open, 8}, {"active", Open, 16},
        {"recharge", Open, 32}};
    if (!d.role.number("act_goldsign")) return;
    int64_t marks = d.role.number("act_goldsign") & (runs | dark);
    for (auto& [list, state, mark] : pages)
        for (auto& row : sign(d).rows(list))
            if (Json(row)["state"].number() == state) marks |= mark;
    if (sign(d).text("wish_req").empty() && sign(d).number("wish_num") < mostWishes) marks |= wishes;
    d.light("act_goldsign", marks);
}

void tell(Deed& d) {
    light(d);
    d.data = sign(d).all;
    d.data["start_time"] = d.hours("act_goldsign").start;
    d.data["end_time"] = d.hours("act_goldsign").end;
    for (const char* own : {"shop", "paid"})
        d.data.erase(own);
}

void signIn(Deed& d) {
    JsonObject& day = rowOf(d, "sign", d.request["day"].big(), "day");
    const int state = Json(day["state"]).number();
    if (state != Missed && state != Free) d.refuse("这一天现在不能签到");
    if (state == Missed) d.pay(Json(day["req"]).text());
    day["state"] = Signed;
    d.give(Json(day["res"]).text());
}

void signWithLuxury(Deed& d) {
    const int64_t day = d.request["day"].big(), today = sign(d).number("day");
    auto& done = sign(d).rows("pro_sign");
    if (day < 1 || day > today || std::ranges::any_of(done, [&](auto& one) { return Json(one).big() == day; }))
        d.refuse("这一天现在不能签到");
    if (day < today) d.pay(sign(d)["pro_gift"][0]["req"].text());
    done.emplace_back(day);
    const auto num = int64_t(done.size());
    d.give(sign(d)["pro_gift"][0]["res"].text());
    for (auto& row : sign(d).rows("pro_gift")) {
        auto& gift = row.as_object();
        if (Json(gift["type"]).number() == ofTheDay) {
            if (day == today) gift["state"] = Claimed;
            continue;
        }
        gift["num"] = num;
        if (Json(gift["state"]).number() == NotYet && num >= Json(gift["max"]).big()) gift["state"] = Open;
    }
    d.data = {{"day", day}, {"num", num}};
}

void claim(Deed& d, std::string_view list, const char* key) { d.claim(rowOf(d, list, d.request[key].big())); }

void wish(Deed& d) { // all that are left are equally likely; the next wish is dearer
    std::vector<JsonObject*> left;
    for (auto& row : sign(d).rows("wish_list"))
        if (!Json(row)["done"].number()) left.push_back(&row.as_object());
    if (left.empty()) d.refuse("心愿都已经实现了");
    if (const std::string req = sign(d).text("wish_req"); !req.empty()) d.pay(req);
    JsonObject& won = *left[size_t(d.chance(int(left.size())))];
    won["done"] = 1;
    d.bring(Json(won["res"]).text());
    const int id = Json(won["id"]).number();
    const int64_t num = sign(d).number("wish_num") + 1;
    const std::string req = num < mostWishes ? "2:gold:" + std::to_string(20 * std::max<int64_t>(1, num - 2)) : "";
    sign(d).set({{"wish_num", num}, {"wish_req", req}});
    d.data = {{"id", id}, {"num", num}, {"req", req}};
}

void exchange(Deed& d) {
    JsonObject& goods = rowOf(d, "shop", d.request["id"].big());
    d.trade(goods);
    d.data = {{"id", d.request["id"].number()}, {"num", goods["num"]}};
}

void count(Deed& d) {
    bool reached = false;
    for (auto& row : sign(d).rows("active")) {
        auto& aim = row.as_object();
        const int64_t max = Json(aim["max"]).big();
        const int64_t num = std::min(max, d.counted(Json(aim["achievement_id"]).number(), Json(aim["num"]).big()));
        aim["num"] = num;
        if (num < max || Json(aim["state"]).number() != NotYet) continue;
        aim["state"] = Open;
        reached = true;
    }
    if (reached && d.role.number("act_goldsign")) d.tell("ActGoldSign.notify", {{"active", 1}});
}

void pay(Deed& d) {
    auto* offer = d.design.PayInfo[d.request["id"].number()];
    if (!offer) return;
    sign(d).add("paid", offer->price);
    bool reached = false;
    for (auto& row : sign(d).rows("recharge")) {
        if (Json(row)["state"].number() != NotYet || sign(d).number("paid") < Json(row)["amount"].big()) continue;
        row.as_object()["state"] = Open;
        reached = true;
    }
    if (reached && d.role.number("act_goldsign")) d.tell("ActGoldSign.notify", {{"recharge", 1}});
}

void sendLeft(Deed& d) {
    if (!practice::closedAt(d, "act_goldsign")) return;
    std::string left;
    for (auto* list : {"pro_gift", "active", "recharge"}) {
        for (auto& row : d.record("goldsign").rows(list)) {
            if (Json(row)["state"].number() != Open || Json(row)["type"].number() == ofTheDay) continue;
            row.as_object()["state"] = Claimed;
            left += ";" + Json(row)["res"].text();
        }
    }
    practice::sendLeft(d, "act_goldsign", left);
}

} // namespace

Deeds GoldSignDeeds() {
    return {
        {"ActGoldSign.getinfo", tell},
        {"ActGoldSign.sign", signIn},
        {"ActGoldSign.prosign", signWithLuxury},
        {"ActGoldSign.progift", [](Deed& d) { claim(d, "pro_gift", "id"); }},
        {"ActGoldSign.gift", [](Deed& d) { claim(d, "active", "int"); }},
        {"ActGoldSign.recharge", [](Deed& d) { claim(d, "recharge", "int"); }},
        {"ActGoldSign.wish", wish},
        {"ActGoldSign.shop", [](Deed& d) { d.data = {{"list", sign(d).list("shop")}}; }},
        {"ActGoldSign.exchange", exchange},
        {"over", sendLeft},
        {"quest", count},
        {"paid", pay},
        {"doors", light},
    };
}
