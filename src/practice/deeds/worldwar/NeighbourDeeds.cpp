// Others in the world war: every few seconds somebody does something near the player's city, as long as the map asks
// for its income.
#include "data/records/WorldWar.h"
#include "practice/wars/Campaign.h"
#include "practice/wars/Reports.h"
#include "worldwar/map/land/Terrain.h"

namespace {
using boost::json::array;
using practice::in, practice::Reports, practice::Troops, practice::WorldMap;
using Tile = WorldMap::Tile;

struct Neighbours : practice::Campaign {
    using Campaign::Campaign;

    void live() {
        if (auto* known = marchOf(d.request["march"].number())) { // an army has arrived
            const JsonObject line = *known;
            const WorldPos to{in(line, "tx").number(), in(line, "ty").number()};
            endMarch(in(line, "id").number());
            const Tile tile = world.at(to); // others may have been faster
            if (tile["protect"].big() > now() || world.people.friends(tile.uid, in(line, "uid").text())) return;
            world.change(to, {{"fight", now() + int(fight)}});
            notify(Fights, to, {{"expire", now() + int(fight)}, {"taskid", in(line, "id").number()}});
            return d.after(fight, update,
                {{"x", to.x}, {"y", to.y}, {"uid", in(line, "uid").text()}, {"taskid", in(line, "id").number()}});
        }
        if (d.request["uid"]) {
            const WorldPos pos = asked();
            notify(Fights, pos, {{"done", 1}, {"taskid", d.request["taskid"].number()}});
            world.change(pos, {{"fight", nullptr}});
            const Tile tile = world.at(pos);
            const std::string uid = d.request["uid"].text();
            if (world.people.friends(tile.uid, uid)) return; // an ally was faster
            if (tile.uid == me) return defend(tile, uid);
            const int64_t army = troops.ofOthers(300000); // the power of one
            if (tile.building && !storm(tile, uid, army)) return;
            const bool ours = tile.building && (world.people.friends(me, uid) || world.people.friends(me, tile.uid));
            world.occupy(pos, uid);
            if (ours) d.tell("WorldWar.fieldnotify", {}); // the player's harvest has changed
            return;
        }
        constexpr int patience = 700; // the map asks for its income every ten minutes
        if (!d.request["again"]) return;
        if (Json(world.state()["looked"]).big() + patience < now()) return void(world.state()["beats"] = 0);
        const int beats = Json(world.state()["beats"]).number() + 1;
        world.state()["beats"] = beats;
        d.goOn(beat, update);
        if (const int before = Json(world.state()["license_num"]).number(); troops.licences() != before)
            d.change["license_num"] = troops.licences();
        withdraw(); // an ally may have lost land that the player guards
        setOut();
        if (beats % 25 == 0) moveSomebody();
        if (beats % 14 == 0) d.after(.1, "WorldWar.msg");       // somebody writes
        if (beats % 5 == 0) d.tell("WorldWar.fieldnotify", {}); // the map asks what the land has brought meanwhile
        // between two raids: a field or two an hour is in danger
        constexpr int rest = 200, first = 10;
        if (beats % rest == first) raid();
        constexpr int conquest = 8;
        if (beats == conquest) conquer();
    }

    enum Who { Anybody, Enemies };
    // Cities of others around the player's; where these are fewer than "least", those farther away, too.
    std::vector<WorldPos> nearest(size_t least, Who who = Anybody) {
        constexpr int farthest = 8; // areas
        std::vector<WorldPos> cities;
        for (int areas = 1; areas <= farthest && cities.size() < least; ++areas) {
            cities = world.citiesNear(world.home(), areas);
            if (who == Anybody) continue;
            std::erase_if(cities, [this](WorldPos at) { return world.people.sideOf(world.at(at).uid) != SIDE_ENEMY; });
        }
        return cities;
    }

    // Somebody near the player's city sets out for a tile beside their own ones, or gives one up that others may want.
    void setOut() {
        constexpr size_t most = 14; // marches at a time
        const auto cities = nearest(1);
        if (cities.empty() || world.state()["marches"].as_object().size() >= most) return;
        const WorldPos from = cities[size_t(d.chance(int(cities.size())))];
        const std::string uid = world.at(from).uid;
        const WorldPos to = from + WorldPos{d.chance(9) - 4, d.chance(9) - 4};
        const Tile tile = world.at(to);
        if (tile.type == TILE_LAND && tile.uid == uid && d.chance(4) == 0) {
            world.abandon(to);
            return notify(Lost, to);
        }
        const bool free =
            tile.type == TILE_LAND && tile.uid != uid && tile.uid != me && !terrain::blocked(tile.terrain);
        if (!free || world.people.friends(tile.uid, uid) || tile["protect"].big() > now()) return;
        const double seconds = 14 + d.chance(16);
        const int id = march({.from = from, .to = to, .uid = uid, .seconds = seconds});
        d.after(seconds, update, {{"march", id}});
    }

    // Now and then somebody wants to live elsewhere, not at the player's gate, but in sight of it.
    void moveSomebody() {
        constexpr int gate = 8, sight = 24;
        const auto cities = nearest(3); // where many were razed, others come closer
        if (cities.empty()) return;
        const WorldPos from = cities[size_t(d.chance(int(cities.size())))],
                       to = from + WorldPos{d.chance(13) - 6, d.chance(13) - 6};
        auto far = [this](WorldPos pos) {
            const WorldPos way = pos - world.home();
            return std::max(std::abs(way.x), std::abs(way.y));
        };
        if (far(to) < gate || (far(to) > sight && far(to) >= far(from))) return;
        const std::string uid = world.at(from).uid;
        for (int x = -1; x <= 1; ++x)
            for (int y = -1; y <= 1; ++y)
                if (const Tile tile = world.at(to + WorldPos{x, y});
                    tile.type != TILE_LAND || (!tile.uid.empty() && tile.uid != uid) || terrain::blocked(tile.terrain))
                    return;
        moveCity(from, to, uid);
    }

    // Somebody takes a city: in the player's country, if one is still free there, but not at their gate. When all are
    // taken, the others take them from each other.
    void conquer() {
        constexpr int town = 1, gate = 40;
        const WorldPos home = world.home();
        const int country = spotAt(home).country;
        const wow_alliance_building_info* city = nullptr;
        std::vector<const wow_alliance_building_info*> held;
        for (auto& one : d.design.WowAllianceBuildingInfoList) {
            const WorldPos pos = toPoint(one.position), way = pos - home;
            const bool far = std::max(std::abs(way.x), std::abs(way.y)) > gate;
            const int side = world.people.sideOf(world.at(pos).uid);
            const bool free = far && one.type == town && side == SIDE_NONE;
            if (free && (!city || one.id / 100 == country)) city = &one;
            if (far && one.type == town && side == SIDE_ENEMY) held.push_back(&one);
        }
        if (!city && held.empty()) return;
        if (!city) city = held[size_t(d.chance(int(held.size())))];
        const WorldPos pos = toPoint(city->position);
        const std::string before = world.at(pos).uid;
        auto people = in(world.state(), "people").as<std::vector<std::string>>();
        std::erase_if(people, [&](auto& uid) { return world.people.friends(before, uid); });
        if (!people.empty()) world.occupy(pos, people[size_t(city->id) % people.size()]);
    }

    // An enemy nearby wants land of the player, if possible where a troop stands guard.
    void raid() {
        const auto cities = nearest(1, Enemies);
        std::vector<WorldPos> lands, held;
        for (auto& tile : world.lands()) {
            const bool busy = tile["farm"].big() > now() || tile["build"].big() > now() || tile["fight"].big() > now();
            if (busy || tile["protect"].big() > now()) continue;
            lands.push_back(tile.pos);
            for (Json guard : tile["guards"])
                if (guard.text() == me) held.push_back(tile.pos);
        }
        if (!held.empty()) lands = held;
        if (cities.empty() || lands.empty()) return;
        const WorldPos from = cities[size_t(d.chance(int(cities.size())))];
        constexpr double seconds = 20;
        const int id = march({.from = from,
            .to = lands[size_t(d.chance(int(lands.size())))],
            .uid = world.at(from).uid,
            .seconds = seconds});
        d.after(seconds, update, {{"march", id}});
    }

    // Somebody attacks the player's land. The troop there fights; without one the guards of the place do.
    void defend(const Tile& tile, const std::string& foe) {
        Thing* there = nullptr;
        for (auto& [id, troop] : d.list("WorldWar.warlist"))
            if (!troop.gone && posOf(troop) == tile.pos && troop.number("state") == Holding) there = &troop;
        const int id = there ? int(there->number("id")) : 0;
        Troops::Guard enemy = troops.guard(tile, 0);
        const int64_t power = there ? troops.power(id) : enemy.power;
        const int strength = 40 + d.chance(70); // in hundredths: most raids fail
        enemy.power = power * strength / 100;
        enemy.soldiers = std::max(600, enemy.soldiers * strength / 100);
        const bool held = enemy.power <= power;
        Reports(d, world, troops)
            .add({.tile = tile,
                .troop = id,
                .attacks = false,
                .won = held,
                .foe = foe,
                .soldiers = enemy.soldiers,
                .left = held ? 0 : enemy.soldiers * 3 / 5,
                .heroes = there ? troops.fight(id, enemy) : array(),
                .power = power,
                .against = enemy.power});
        d.tell("WorldWar.report", {});
        if (held && there) d.tell(finish, {{"troop", id}, {"state", Busy}}); // the map asks how many are left
        if (held) return;
        world.occupy(tile.pos, foe);
        withdraw();
        d.tell("WorldWar.fieldnotify", {});
        const std::string at = std::to_string(tile.pos.x) + "," + std::to_string(tile.pos.y);
        world.announce("[C8741E]" + d.card(foe).text("role_name") + "[-] 夺走了你的土地 [url=" + at + "][u](" + at +
                       ")[/u][/url]");
    }
};

} // namespace

Deeds NeighbourDeeds() {
    return {
        {"WorldWar.update", [](Deed& d) { Neighbours(d).live(); }},
    };
}
