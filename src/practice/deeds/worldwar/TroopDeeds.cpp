// The army of the world war: the heroes of each troop, and how a march would end.
#include "practice/wars/Troops.h"

namespace {
using boost::json::array;
using practice::in, practice::Troops, practice::WorldMap;

WorldPos target(Deed& d) { return {d.request["x"].number(), d.request["y"].number()}; }

void army(Deed& d) {
    WorldMap world(d);
    d.data = Troops(d, world).tell();
}

void places(Deed& d) {
    WorldMap world(d);
    Troops troops(d, world);
    const int id = d.request["troopid"].number();
    if (!troops.known(id)) d.refuse("没有这支部队");
    JsonObject heroes;
    for (auto& [pos, pid] : troops.heroes(id))
        heroes[std::to_string(pos)] = pid;
    d.data = {{"troopid", id}, {"rnum", troops.reserve()}, {"rmax", troops.reserveMost()}, {"rexpire", 0},
        {"heros", std::move(heroes)}};
}

// The hero in this place goes where the new one came from. One who leaves the army keeps 200 soldiers.
void setHero(Deed& d) {
    WorldMap world(d);
    Troops troops(d, world);
    const int id = d.request["troopid"].number(), pos = d.request["pos"].number(), pid = d.request["heroid"].number();
    if (pos < 1 || pos > troops.open(id)) d.refuse("这个位置还没有开放");
    if (pid && !troops.leads(pid)) d.refuse("这位英雄不能带兵");
    auto here = troops.heroes(id);
    const int old = here.contains(pos) ? here[pos] : 0;
    if (old == pid) d.refuse("没有变化");
    auto check = [&](int hero) {
        if (!hero) return;
        if (in(troops.hero(hero), "conscript").number()) d.refuse("征兵中的英雄不能调动");
        const int troop = in(troops.hero(hero), "troop").number();
        if (troop && troops.away(troop)) d.refuse("部队不在主城");
    };
    if (troops.away(id)) d.refuse("部队不在主城");
    check(pid);
    check(old);
    const int fromTroop = pid ? in(troops.hero(pid), "troop").number() : 0,
              fromPos = pid ? in(troops.hero(pid), "pos").number() : 0;
    if (old) {
        JsonObject& hero = troops.hero(old);
        hero["troop"] = fromTroop;
        hero["pos"] = fromPos;
        if (const int more = in(hero, "num").number() - Troops::kept; !fromTroop && more > 0) {
            d.bring(troops.refund(old, more));
            hero["num"] = Troops::kept;
        }
    }
    if (pid) {
        JsonObject& hero = troops.hero(pid);
        hero["troop"] = id;
        hero["pos"] = pos;
        // The least number of soldiers that a hero has.
        hero["num"] = std::max(d.design.number("wow_troop_per_base"), in(hero, "num").number());
    }
    d.data = {{"troopid", id}, {"pos", pos}, {"heroid", pid}, {"num", pid ? in(troops.hero(pid), "num").number() : 0},
        {"oldid", old}, {"oldnum", old ? in(troops.hero(old), "num").number() : 0}};
}

void evaluate(Deed& d) {
    WorldMap world(d);
    Troops troops(d, world);
    const int id = d.request["troopid"].number();
    const WorldMap::Tile tile = world.at(target(d));
    if (world.people.friends(tile.uid, d.role.text("uid"))) return void(d.data = JsonObject()); // no opponent is there
    const auto guard = troops.guard(tile, troops.distance(troops.standOf(id), tile.pos));
    const int64_t own = std::max<int64_t>(1, troops.power(id));
    d.data = {{"val", (guard.power * 100 + own - 1) / own}, {"total", guard.soldiers}, {"team_num", guard.teams}};
}

void yield(Deed& d) {
    WorldMap world(d);
    d.data = {{"res", Troops(d, world).yield(world.at(target(d)))}};
}

} // namespace

Deeds TroopDeeds() {
    return {
        {"WorldWar.troop", army},
        {"WorldWar.conscriptinfo", places},
        {"WorldWar.sethero", setHero},
        {"WorldWar.evaluate", evaluate},
        {"WorldWar.getGrowRes", yield},
    };
}
