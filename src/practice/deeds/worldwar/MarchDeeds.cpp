// The player's troops on the map of the world war: they march, fight, farm, stand guard and come back.
#include "data/records/WorldWar.h"
#include "practice/wars/Alliances.h"
#include "practice/wars/Campaign.h"
#include "practice/wars/Reports.h"
#include "worldwar/map/land/Route.h"

namespace {
using boost::json::array;
using practice::in, practice::Reports, practice::Troops, practice::WorldMap;
using Tile = WorldMap::Tile;

struct Marches : practice::Campaign {
    using Campaign::Campaign;

    // --- orders ---

    void attack() {
        enum { Shift = 5 };
        const WorldPos pos = asked();
        const int type = d.request["type"].number(), id = d.request["troop"].number();
        const bool farms = type == Farm, movesIn = type == MoveIn;
        const bool fights = !farms && !movesIn && type != Hold && type != Shift;
        if (!world.passable(pos)) d.refuse("那里过不去");
        if (fights && world.at(pos)["protect"].big() > now()) d.refuse("免战期间不能进攻");
        if (farms && world.at(pos).uid != me) d.refuse("只能在自己的土地上屯田");
        if (movesIn && !ownFortress(pos)) d.refuse("这里没有你的要塞");
        const int left = troops.licences(), price = farms ? d.design.number("wow_grow_cost") : 0;
        if (left < price) d.refuse("开拓令不足");
        if (!troops.known(id) || !troops.soldiers(id)) d.refuse("这支部队还没有士兵");
        const bool out = troops.away(id);
        if (out && farms && troops.out(id).number("state") == Holding && posOf(troops.out(id)) == pos) {
            Thing& troop = troops.out(id); // the troop is already there
            troops.tire(id, d.design.number("wow_stamina_cost"));
            troops.licences(left - price);
            leave(troop);
            farm(troop, int(troop.number("taskid")));
            return d.tell(finish, {{"troop", id}, {"state", Busy}});
        }
        if (out && troops.out(id).number("state") != Stationed) d.refuse("这支部队还没有回来");
        const WorldPos from = troops.standOf(id);
        if (from == pos) d.refuse("部队已经在那里了");
        if (movesIn && isFull(pos)) d.refuse("要塞里没有空位了");
        for (auto& [place, pid] : troops.heroes(id))
            if (in(troops.hero(pid), "conscript").number()) d.refuse("这支部队还在征兵");
        troops.tire(id, d.design.number("wow_stamina_cost"));
        Thing& troop = troops.out(id);
        if (out) leave(troop);
        if (price) troops.licences(left - price);
        const int task = march({.from = from,
            .to = pos,
            .uid = me,
            .goal = fights          ? Attack
                    : type == Shift ? Hold
                                    : type,
            .troop = id,
            .seconds = double(troops.seconds(id, from, pos, movesIn))});
        const int64_t end = now() + in(*marchOf(task), "run_time").number();
        set(troop, Marching, end);
        troop.set({{"taskid", task}, {"x", pos.x}, {"y", pos.y}, {"leader", troops.leader(id)},
            {"far", troops.distance(from, pos)}, {"place", 0}});
        d.after(double(end) - d.now(), finish, {{"march", task}});
        d.tell(finish, {{"troop", id}, {"state", SetsOut}});
    }

    bool ownFortress(WorldPos pos) { return world.at(pos).type == TILE_FORTRESS && world.at(pos).uid == me; }

    bool isFull(WorldPos pos) { // each floor of a fortress has room for one troop, be it there or on its way
        const Tile fort = world.at(pos);
        int guests = fort["troops"].number();
        for (auto& [id, line] : in(world.state(), "marches").members())
            guests += Json(line)["goal"].number() == MoveIn &&
                      WorldPos{Json(line)["tx"].number(), Json(line)["ty"].number()} == pos;
        return guests >= std::max(1, fort["level"].number());
    }

    // The place of an army by now.
    WorldPos onItsWay(const JsonObject& line) {
        const double run = std::max(1., in(line, "run_time").real());
        const double part = std::clamp((d.now() - in(line, "start_time").real()) / run, 0., 1.);
        auto place = [&](const char* x, const char* y) { return WorldPos{in(line, x).number(), in(line, y).number()}; };
        auto open = [this](WorldPos pos) { return world.passable(pos); };
        return tileAt(pointOn(Route(place("fx", "fy"), place("tx", "ty"), open).corners, float(part)).at);
    }

    // A troop that is called back on its way goes home from there, one that farms from its field.
    void turnRound(Thing& troop) {
        JsonObject& recalled = practice::part(troops.state(), "recalled"); // when, by troop
        const std::string id = std::to_string(troop.number("id"));
        if (in(recalled, id).big() + d.design.number("wow_back_cd") > now())
            d.refuse("这支部队刚刚召回过，过一会儿再说吧");
        recalled[id] = now();
        if (auto* line = marchOf(int(troop.number("taskid")))) {
            const WorldPos here = onItsWay(*line);
            troop.set({{"x", here.x}, {"y", here.y}});
        }
    }

    void back() {
        Thing& troop = troops.out(d.request["troop"].number());
        if (!troop.number("leader")) d.refuse("这支部队已经在主城了");
        if (d.request["urgent"].number()) {
            d.pay("2:gold:" + d.design.setting("wow_back_immediately_cost"));
            leave(troop);
            troop.gone = true;
        } else {
            const int64_t does = troop.number("state");
            if (does == Returning) d.refuse("这支部队已经在回来的路上了");
            if (does == Marching || does == Farming) turnRound(troop);
            leave(troop);
            goHome(troop);
        }
        d.tell(finish, {{"troop", d.request["troop"].number()}, {"state", troop.gone ? AtHome : SetsOut}});
    }

    // --- what becomes of them ---

    void finished() {
        d.data = {{"troop", 0}, {"state", 0}};
        if (auto* line = marchOf(d.request["march"].number())) return arrive(*line);
        auto& all = d.list("WorldWar.warlist");
        // The troop that is through with it now. One that was called back before may fight or farm elsewhere.
        auto through = [&](const char* member, Troops::State with) -> Thing* {
            auto troop = all.find(d.request[member].text());
            if (troop == all.end() || troop->second.gone || troop->second.number("state") != with) return nullptr;
            return troop->second.number("expire") <= now() + 1 ? &troop->second : nullptr;
        };
        if (auto* troop = through("fought", Fighting)) return fought(*troop);
        if (auto* troop = through("farmed", Farming)) {
            const std::string yield = troops.yield(world.at(posOf(*troop)));
            if (!yield.empty()) d.bring(yield);
            leave(*troop);
            goHome(*troop);
            d.data = {{"troop", troop->number("id")}, {"state", SetsOut}};
        }
    }

    void arrive(JsonObject line) {
        const WorldPos pos{in(line, "tx").number(), in(line, "ty").number()};
        Thing& troop = troops.out(in(line, "troop").number());
        const int id = in(line, "id").number();
        endMarch(id);
        d.data = {{"troop", troop.number("id")}, {"state", Busy}};
        const int goal = in(line, "goal").number();
        const bool visits = goal == Hold || goal == MoveIn || goal == Farm;
        const bool welcome = goal == MoveIn ? ownFortress(pos) : world.people.friends(world.at(pos).uid, me);
        if (visits && !welcome) { // the place was lost meanwhile
            d.data["state"] = SetsOut;
            return goHome(troop);
        }
        switch (goal) {
        case Home:
            d.data["state"] = AtHome;
            troop.gone = true;
            return;
        case Hold: set(troop, Holding, 0); return hold(pos, true);
        case MoveIn:
            d.data["state"] = Idle;
            set(troop, Stationed, 0);
            troop.set("place", std::max(1, world.at(pos)["fortress"].number()));
            troop.set("since", now());
            world.change(pos, {{"troops", world.at(pos)["troops"].number() + 1}});
            return notify(MovesIn, pos);
        case Farm: return farm(troop, id);
        default: break;
        }
        const Tile tile = world.at(pos);
        if (world.people.friends(tile.uid, me)) { // an ally was faster, and can use a guard
            set(troop, Holding, 0);
            return hold(pos, true);
        }
        if (tile["protect"].big() > now()) {
            d.data["state"] = SetsOut;
            return goHome(troop);
        }
        world.change(pos, {{"fight", now() + int(fight)}});
        if (auto* building = d.design.WowAllianceBuildingInfoList[tile.building])
            d.tell("WorldWar.attackCity", {{"type", building->type}});
        set(troop, Fighting, now() + int(fight));
        notify(Fights, pos, {{"expire", now() + int(fight)}, {"taskid", id}, {"uid", me}});
        d.after(fight, finish, {{"fought", troop.number("id")}});
    }

    void fought(Thing& troop) {
        const WorldPos pos = posOf(troop);
        const Tile tile = world.at(pos);
        const int id = int(troop.number("id"));
        const auto guard = troops.guard(tile, float(troop.number("far")));
        const bool won = guard.power <= troops.power(id);
        const int beaten = beatenBy(troops.power(id), guard);
        const int met = won ? guard.teams : std::min(guard.teams, beaten + 1); // teams that had to fight
        const int worn = guard.inTeam() * guard.worn / 100;                    // soldiers who fell before this fight
        const int soldiers = guard.inTeam() * met - worn, left = won ? 0 : soldiers - fallenBy(troops.power(id), guard);
        if (tile.building && !storm(tile, me, troops.power(id), float(troop.number("far")))) callAllies(pos);
        const std::string loot = won ? troops.yield(tile) : "";
        const int64_t power = troops.power(id);
        const int walls = won && (tile.type == TILE_CITY || tile.type == TILE_SIDE) ? breach(tile) : 0;
        const bool falls = won && !walls, taken = falls && world.hasRoomFor(tile);
        Reports(d, world, troops)
            .add({.tile = tile,
                .troop = id,
                .won = won,
                .foe = tile.uid,
                .teams = met,
                .soldiers = soldiers,
                .worn = worn,
                .left = left,
                .heroes = troops.fight(id, guard),
                .loot = loot,
                .walls = walls,
                .limited = falls && !taken,
                .power = power,
                .against = guard.power});
        if (!loot.empty()) d.bring(loot);
        notify(Fights, pos, {{"done", 1}, {"taskid", troop.number("taskid")}});
        world.change(pos, {{"fight", nullptr}});
        d.tell("WorldWar.report", {});
        d.data = {{"troop", id}, {"state", SetsOut}};
        if (taken) {
            world.occupy(pos, me);
            d.tell("WorldWar.fieldnotify", {});
        }
        goHome(troop); // it doesn't stay: standing guard needs another order
    }

    // Other members of the player's alliance come to help where a building was stormed.
    void callAllies(WorldPos pos) {
        const std::string alliance = world.people.allianceOf(me);
        if (alliance.empty()) return;
        constexpr WorldPos sides[] = {{4, -4}, {1, -4}, {-2, -4}, {-4, -1}, {-4, 2}, {-1, 4}, {2, 4}, {4, 1}};
        constexpr size_t many = 3;
        std::vector<WorldPos> camps; // on dry land
        for (WorldPos side : sides)
            if (camps.size() < many && world.passable(pos + side)) camps.push_back(pos + side);
        size_t come = 0;
        for (auto& uid : practice::Alliances(d, world).members(alliance)) {
            if (uid == me || come == camps.size()) continue;
            const double seconds = 15 + 10 * double(come);
            const int id = march({.from = camps[come], .to = pos, .uid = uid, .seconds = seconds});
            d.after(seconds, update, {{"march", id}});
            ++come;
        }
    }
};

template <void (Marches::*what)()> void with(Deed& d) { (Marches(d).*what)(); }

// Follows each request of the world war: the map tells how many soldiers every troop outside has by now.
void count(Deed& d) {
    WorldMap world(d);
    practice::Troops troops(d, world);
    for (auto& [id, troop] : d.list("WorldWar.warlist"))
        if (!troop.gone) troop.set("num", troops.soldiers(toNumber(id)));
}

} // namespace

Deeds MarchDeeds() {
    return {
        {"WorldWar.attack", with<&Marches::attack>},
        {"WorldWar.back", with<&Marches::back>},
        {"WorldWar.retreat", with<&Marches::back>},
        {"WorldWar.finish", with<&Marches::finished>},
        {"war", count},
    };
}
