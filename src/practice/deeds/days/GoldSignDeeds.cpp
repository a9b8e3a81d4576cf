// The golden sign: its days, wishes, aims and shop.
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "practice/Deed.h"

namespace {

enum State { NotYet, Open, Claimed };          // of gifts and aims
enum Day { Missed = 1, Free, Coming, Signed }; // of days

Thing& sign(Deed& d) { return d.record("goldsign"); }

// Changes the row with this id, or day, of one of its lists.
template <class Change> void change(Deed& d, std::string_view list, const char* key, int64_t value, Change what) {
    auto rows = sign(d).list(list);
    for (auto& row : rows)
        if (Json(row)[key].big() == value) {
            what(row.as_object());
            sign(d).set(list, std::move(rows));
            return;
        }
    d.refuse("没有这一项");
}

void tell(Deed& d) {
    d.data = sign(d).all;
    for (const char* own : {"shop", "paid"})
        d.data.erase(own);
}

void signIn(Deed& d) {
    change(d, "sign", "day", d.request["day"].big(), [&](JsonObject& day) {
        const int state = Json(day["state"]).number();
        if (state != Missed && state != Free) d.refuse("这一天现在不能签到");
        if (state == Missed) d.pay(Json(day["req"]).text());
        day["state"] = Signed;
        d.give(Json(day["res"]).text());
    });
}

void signWithLuxury(Deed& d) {
    const int64_t day = d.request["day"].big(), today = sign(d).number("day");
    auto done = sign(d).list("pro_sign");
    if (day < 1 || day > today || std::ranges::any_of(done, [&](auto& one) { return Json(one).big() == day; }))
        d.refuse("这一天现在不能签到");
    if (day < today) d.pay(sign(d)["pro_gift"][0]["req"].text());
    done.emplace_back(day);
    const auto num = int64_t(done.size());
    sign(d).set("pro_sign", std::move(done));
    d.give(sign(d)["pro_gift"][0]["res"].text());
    auto gifts = sign(d).list("pro_gift");
    for (auto& row : gifts) {
        auto& gift = row.as_object();
        if (Json(gift["type"]).number() == 1) {
            if (day == today) gift["state"] = Claimed;
            continue;
        }
        gift["num"] = num;
        if (Json(gift["state"]).number() == NotYet && num >= Json(gift["max"]).big()) gift["state"] = Open;
    }
    sign(d).set("pro_gift", std::move(gifts));
    d.data = {{"day", day}, {"num", num}};
}

void claim(Deed& d, std::string_view list, const char* key) {
    change(d, list, "id", d.request[key].big(), [&](JsonObject& row) {
        if (Json(row["state"]).number() != Open) d.refuse("现在不能领取");
        row["state"] = Claimed;
        d.give(Json(row["res"]).text());
    });
}

void wish(Deed& d) { // each one that is left is as likely as the others; the next wish is dearer
    constexpr int most = 10;
    auto wishes = sign(d).list("wish_list");
    std::vector<JsonObject*> left;
    for (auto& row : wishes)
        if (!Json(row)["done"].number()) left.push_back(&row.as_object());
    if (left.empty()) d.refuse("心愿都已经实现了");
    if (const std::string req = sign(d).text("wish_req"); !req.empty()) d.pay(req);
    JsonObject& won = *left[size_t(d.chance(int(left.size())))];
    won["done"] = 1;
    d.bring(Json(won["res"]).text());
    const int id = Json(won["id"]).number();
    const int64_t num = sign(d).number("wish_num") + 1;
    const std::string req = num < most ? "2:gold:" + std::to_string(20 * (num - 2)) : "";
    sign(d).set("wish_list", std::move(wishes));
    sign(d).set({{"wish_num", num}, {"wish_req", req}});
    d.data = {{"id", id}, {"num", num}, {"req", req}};
}

void exchange(Deed& d) {
    change(d, "shop", "id", d.request["id"].big(), [&](JsonObject& offer) {
        const int num = Json(offer["num"]).number() + 1;
        if (num > Json(offer["max"]).number()) d.refuse("已经兑换完了");
        d.pay(Json(offer["req"]).text());
        d.give(Json(offer["res"]).text());
        offer["num"] = num;
        offer["total"] = Json(offer["total"]).number() + 1;
        d.data = {{"id", d.request["id"].number()}, {"num", num}};
    });
}

void count(Deed& d) {
    auto aims = sign(d).list("active");
    bool reached = false;
    for (auto& row : aims) {
        auto& aim = row.as_object();
        const int64_t max = Json(aim["max"]).big();
        const int64_t num = std::min(max, d.counted(Json(aim["achievement_id"]).number(), Json(aim["num"]).big()));
        aim["num"] = num;
        if (num < max || Json(aim["state"]).number() != NotYet) continue;
        aim["state"] = Open;
        reached = true;
    }
    sign(d).set("active", std::move(aims));
    if (reached && d.role.number("act_goldsign")) d.tell("ActGoldSign.notify", {{"active", 1}});
}

void pay(Deed& d) {
    auto* offer = d.design.PayInfo[d.request["id"].number()];
    if (!offer) return;
    sign(d).add("paid", offer->price);
    auto aims = sign(d).list("recharge");
    for (auto& row : aims)
        if (Json(row)["state"].number() == NotYet && sign(d).number("paid") >= Json(row)["amount"].big())
            row.as_object()["state"] = Open;
    sign(d).set("recharge", std::move(aims));
    if (d.role.number("act_goldsign")) d.tell("ActGoldSign.notify", {{"recharge", 1}});
}

void begin(Deed& d) { // a new day
    const int64_t today = sign(d).number("day") + d.request["days"].big(1);
    sign(d).set("day", today);
    auto days = sign(d).list("sign");
    for (auto& row : days) {
        auto& day = row.as_object();
        if (Json(day["state"]).number() == Signed) continue;
        const int64_t number = Json(day["day"]).big();
        day["state"] = number < today ? Missed : number == today ? Free : Coming;
    }
    sign(d).set("sign", std::move(days));
    auto gifts = sign(d).list("pro_gift");
    if (!gifts.empty()) gifts[0].as_object()["state"] = Open;
    sign(d).set("pro_gift", std::move(gifts));
}

} // namespace

Deeds GoldSignDeeds() {
    return {
        {"week", nullptr, {"goldsign"}},
        {"ActGoldSign.getinfo", tell},
        {"ActGoldSign.sign", signIn},
        {"ActGoldSign.prosign", signWithLuxury},
        {"ActGoldSign.progift", [](Deed& d) { claim(d, "pro_gift", "id"); }},
        {"ActGoldSign.gift", [](Deed& d) { claim(d, "active", "int"); }},
        {"ActGoldSign.recharge", [](Deed& d) { claim(d, "recharge", "int"); }},
        {"ActGoldSign.wish", wish},
        {"ActGoldSign.shop",
            [](Deed& d) {
                d.data = {{"list", sign(d).list("shop")}};
            }},
        {"ActGoldSign.exchange", exchange},
        {"quest", count},
        {"paid", pay},
        {"day", begin},
    };
}
