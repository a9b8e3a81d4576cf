// A land while its mines are fought for: what the player does there, and what they are told of the others
// (practice/wars/LandTurns.cpp).
#include "data/Prices.h"
#include "practice/wars/LandWar.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::in, practice::LandWar;

JsonObject& here(Deed& d, LandWar& war) {
    const int land = int(war.number("here"));
    if (!land) d.refuse("你不在任何一片领地上");
    return war.land(land);
}

JsonObject& mineOf(Deed& d, LandWar& war) {
    auto* mine = war.mine(here(d, war), d.request["pos"].number());
    if (!mine || !in(*mine, "gem").number()) d.refuse("这座矿已经采空了");
    return *mine;
}

void occupy(Deed& d) {
    LandWar war(d);
    JsonObject& mine = mineOf(d, war);
    if (!in(mine, "owner").text().empty()) d.refuse("晚了一步，这里已经有人了");
    d.data = war.take(here(d, war), mine, d.role.text("uid"));
}

void fire(Deed& d) {
    LandWar war(d);
    JsonObject& mine = mineOf(d, war);
    const std::string uid = d.role.text("uid"), holder = in(mine, "owner").text();
    if (holder.empty()) d.refuse("这座矿现在没有人，可以直接开采");
    if (holder == uid) d.refuse("这是你自己的矿");
    if (war.orders.idOf(holder) == war.orders.idOf(uid)) d.refuse("这是你们骑士团的矿");
    if (war.friends(holder, uid)) d.refuse("这是战友的矿");
    if (war.number("fire_cd") > int64_t(d.now())) d.refuse("先喘口气，冷却结束再出手");
    const bool stronger = d.role.number("cpi") > d.player(holder).power;
    const int hurt = std::min(war.blow(uid, (stronger ? 520 : 260) + d.chance(160)), in(mine, "hp").number());
    JsonObject& land = here(d, war);
    const bool held = war.strike(land, mine, uid, hurt);
    const int score = held ? 60 : 20;
    war.gain(land, uid, score / 2);
    constexpr int rest = 45;
    war.state()["fire_cd"] = int64_t(d.now()) + rest;
    d.data = {{"held", int(held)}, {"score", score}, {"hurt", hurt}, {"win", int(held || stronger)},
        {"fire_cd", war.number("fire_cd")}};
}

void clear(Deed& d) {
    LandWar war(d);
    if (war.number("fire_cd") > int64_t(d.now())) d.pay(d.design.setting("union_war_cd_req"));
    war.state()["fire_cd"] = 0;
}

void speed(Deed& d) {
    const int on = d.request["type"].number();
    if (on && !d.role.number("union_war_double")) d.refuse("双倍采集用完了，先补充一些吧");
    LandWar(d).state()["speed"] = on;
}

void ahead(Deed& d) {
    LandWar war(d);
    const JsonObject all = war.tellLand(war.landNow(d.request["id"].number()));
    for (auto* name : {"first", "first_gem", "first_score", "my", "my_rank", "my_gem", "my_score"})
        d.data[name] = in(all, name).value();
}

// What each mine has brought since the last time. Goes on while the player is on a land.
void sync(Deed& d) {
    LandWar war(d);
    if (!war.number("here") || !war.running()) return;
    JsonObject& land = war.landNow(int(war.number("here")));
    array gems;
    for (auto& one : land["mines"].as_array()) {
        JsonObject& mine = one.as_object();
        if (!in(mine, "score").number()) continue;
        gems.push_back(JsonObject{{"pos", mine["pos"]}, {"gem", mine["gem"]}, {"score", mine["score"]}});
        mine["score"] = 0;
    }
    d.data["gems"] = std::move(gems);
    if (!in(land, "held").number()) d.goOn(LandWar::beat, "UnionWar.sync");
}

void leave(Deed& d) { LandWar(d).state()["here"] = 0; }

} // namespace

Deeds MineDeeds() {
    return {
        {"UnionWar.occupy", occupy},
        {"UnionWar.fire", fire},
        {"UnionWar.clearcd", clear},
        {"UnionWar.speed", speed},
        {"UnionWar.ahead", ahead},
        {"UnionWar.sync", sync},
        {"UnionWar.leaveland", leave},
    };
}
