// Scouting: searches find heroes, some of them wait, and some join.
#include "data/Prices.h"
#include "data/records/Heroes.h"
#include "practice/Deed.h"
#include "practice/Goods.h"
#include "recruit/RecruitTables.h"

namespace {

constexpr double again = 30, stays = 2 * 3600; // seconds: until the next free search; in a room

void tell(Deed& d) {
    auto& record = d.record("scout");
    JsonObject& rooms = record.part("storage"); // whoever has waited long enough has left
    for (auto room = rooms.begin(); room != rooms.end();)
        room = double(Json(room->value())["expire"].big()) <= d.now() ? rooms.stable_erase(room) : room + 1;
    if (record.number("proExpire") && double(record.number("proExpire")) <= d.now())
        record.set({{"proNum", 1}, {"proExpire", 0}});
    d.data = record.all;
}

void mark(Deed& d, const std::string& hero, const char* status) { d.record("scout").part("status")[hero] = status; }

void leave(Deed& d, const std::string& hero) {
    JsonObject& rooms = d.record("scout").part("storage");
    auto room = std::ranges::find_if(rooms, [&](auto& one) { return Json(one.value())["uid"].text() == hero; });
    if (room != rooms.end()) rooms.stable_erase(room);
}

void search(Deed& d) {
    tell(d);
    auto& record = d.record("scout");
    bool pro = d.request["type"].number() == 2;
    const char* free = pro ? "proNum" : "normalNum";
    if (record.number(free))
        record.add(free, -1);
    else
        d.pay(d.design.setting(pro ? "scout_pro_gold" : "scout_normal_money"));
    if (pro && !record.number("proNum")) record.set("proExpire", int64_t(d.now() + again));
    std::vector<int> all;
    for (auto& hero : d.design.heroList)
        if (practice::canBeMet(d.design, d.role, hero) && hero.appraise >= (pro ? 3 : 2) &&
            hero.appraise <= (pro ? 5 : 4))
            all.push_back(hero.uid);
    auto* place = d.design.of<RecruitTables>().ScoutInfo[d.request["level"].number()];
    auto tooPlain = [&](int id) { return pro && place && d.design.heroList[id]->appraise < place->appraise_floor_pro; };
    std::vector<int> found;
    while (found.size() < 3) {
        if (found.size() == 2 && std::ranges::all_of(found, tooPlain)) std::erase_if(all, tooPlain);
        size_t one = size_t(d.chance(int(all.size())));
        found.push_back(all[one]);
        all.erase(all.begin() + long(one));
    }
    record.set("list", boost::json::value_from(found));
    record.set("status", JsonObject());
    tell(d);
}

void sign(Deed& d) {
    std::string id = d.request["uid"].text();
    auto* hero = d.design.heroList[d.request["uid"].number()];
    if (!hero) d.refuse("这位英雄已经离开了");
    d.pay(hero->sign_res);
    d.add("hero_" + id, 1);
    mark(d, id, "1");
    leave(d, id);
    tell(d);
}

void save(Deed& d) {
    tell(d);
    auto& record = d.record("scout");
    JsonObject& rooms = record.part("storage");
    if (int64_t(rooms.size()) >= record.number("storageMax")) d.refuse("客房已经住满了");
    std::string id = d.request["uid"].text();
    rooms[id] = {{"uid", d.request["uid"].number()}, {"expire", int64_t(d.now() + stays)}};
    mark(d, id, "2");
    tell(d);
}

void rent(Deed& d) { // these rooms are not those of the market
    auto& record = d.record("scout");
    const int bought = int(record.number("buyNum"));
    if (bought >= d.design.number("scout_place_max")) d.refuse("客房已经全部开放");
    d.take("gold", priceOf(d.design.of<RecruitTables>().ScoutBuyPlace, bought + 1, &scout_buy_place::req));
    record.add("buyNum", 1);
    record.add("storageMax", 1);
    tell(d);
}

void cancel(Deed& d) {
    leave(d, d.request["uid"].text());
    tell(d);
}

} // namespace

Deeds ScoutDeeds() {
    return {
        {"day", [](Deed& d) { d.record("scout").set("normalNum", 2); }},
        {"RoleScout.getinfo", tell},
        {"RoleScout.search", search},
        {"RoleScout.sign", sign},
        {"RoleScout.save", save},
        {"RoleScout.cancel", cancel},
        {"RoleScout.buyPlace", rent},
    };
}
