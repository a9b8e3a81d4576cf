// The negotiation market: heroes with their prices, and rooms at the inn where some wait.
#include "data/Prices.h"
#include "data/records/Events.h"
#include "data/records/Heroes.h"
#include "practice/Deed.h"
#include "practice/Goods.h"
#include "recruit/RecruitTables.h"

namespace {

constexpr double stays = 6 * 3600; // seconds in a room

int usualPrice(const hero_info& hero) {
    static constexpr int byQuality[] = {0, 50, 100, 300, 900, 1500, 3000, 6000, 12000};
    return byQuality[std::clamp(hero.appraise, 0, 8)];
}

JsonObject& offers(Deed& d) { return d.record("market").part("players"); }  // by hero
JsonObject& rooms(Deed& d) { return d.record("market").part("negotiate"); } // by number

JsonObject& one(const Deed& d, JsonObject& of, const std::string& key) {
    if (!of.contains(key)) d.refuse("这位英雄已经离开了");
    return of[key].as_object();
}

enum Status { ForSale, Sold, InRoom };

void freeRoom(Deed& d, const std::string& room,
    Status then) { // then: the new state of the hero's stall, if it is still there
    auto& kept = one(d, rooms(d), room);
    const std::string hero = Json(kept["id"]).text();
    if (auto* stall = offers(d).if_contains(hero); stall && Json(*stall)["status"].number() == InRoom)
        stall->as_object()["status"] = int(then);
    rooms(d).erase(room);
}

void leave(Deed& d) { // guests who have waited long enough
    std::vector<std::string> gone;
    for (auto& [room, one] : rooms(d))
        if (double(Json(one)["expire"].big()) <= d.now()) gone.emplace_back(room);
    for (auto& room : gone)
        freeRoom(d, room, ForSale);
}

void tell(Deed& d) { // every answer contains the whole market
    leave(d);
    d.data = d.record("market").all;
}

void flush(Deed& d) {
    auto& record = d.record("market");
    int free = d.design.number("scout_refresh_free_num") - int(record.number("flush_hero_num"));
    if (free <= 0) d.take("gold", priceOf(d.design.ScoutRefreshPayList, 1 - free, &scout_refresh_pay::req));
    record.add("flush_hero_num", 1);
    JsonObject& now = offers(d);
    now.clear();
    std::vector<const hero_info*> all;
    for (auto& hero : d.design.heroList)
        if (hero.appraise >= 3 && practice::canBeMet(d.design, d.role, hero)) all.push_back(&hero);
    while (now.size() < 4) {
        auto& hero = *all[size_t(d.chance(int(all.size())))];
        int per = 80 + 10 * d.chance(3);
        now[std::to_string(hero.uid)] = {{"price", usualPrice(hero) * per / 100}, {"status", 0}, {"per", per}};
    }
}

void have(Deed& d, const std::string& hero, int64_t price) {
    d.take("hero_soul", price);
    d.add("hero_" + hero, 1);
}

void exchange(Deed& d) {
    std::string id = d.request["uid"].text();
    auto& offer = one(d, offers(d), id);
    if (Json(offer["status"]).number()) d.refuse("这位英雄已经离开了");
    have(d, id, Json(offer["price"]).big());
    offer["status"] = int(Sold);
}

void negotiate(Deed& d) {
    leave(d);
    std::string id = d.request["uid"].text();
    auto& offer = one(d, offers(d), id);
    int room = 0;
    while (rooms(d).contains(std::to_string(room)))
        ++room;
    if (room >= d.record("market").number("room_max")) d.refuse("客房已经住满了");
    rooms(d)[std::to_string(room)] = {{"id", toNumber(id)}, {"price", offer["price"]},
        {"expire", int64_t(d.now() + stays)}};
    offer["status"] = int(InRoom);
}

void agree(Deed& d) {
    leave(d);
    std::string room = d.request["id"].text();
    auto& kept = one(d, rooms(d), room);
    have(d, Json(kept["id"]).text(), Json(kept["price"]).big());
    freeRoom(d, room, Sold);
}

void sendAway(Deed& d) { freeRoom(d, d.request["id"].text(), ForSale); }

void rent(Deed& d) {
    auto& record = d.record("market");
    if (record.number("room_max") >= 5) d.refuse("客房已经全部开放");
    d.take("gold",
        priceOf(d.design.of<RecruitTables>().ScoutBuyPlace, int(record.number("buy_num")) + 1, &scout_buy_place::req));
    record.add("buy_num", 1);
    record.add("room_max", 1);
}

template <void (*work)(Deed&)> void then(Deed& d) {
    work(d);
    tell(d);
}

} // namespace

Deeds MarketDeeds() {
    return {
        {"day", [](Deed& d) { d.record("market").set("flush_hero_num", 0); }},
        {"RoleMerge.heroInfo", tell},
        {"RoleMerge.heroFlush", then<flush>},
        {"RoleMerge.exchangeHero", then<exchange>},
        {"RoleMerge.addNegotiate", then<negotiate>},
        {"RoleMerge.exchangeNegotiate", then<agree>},
        {"RoleMerge.delNegotiate", then<sendAway>},
        {"RoleMerge.buyRoom", then<rent>},
    };
}
