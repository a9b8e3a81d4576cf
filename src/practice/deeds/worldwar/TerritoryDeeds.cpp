// The player's land in the world war, and the words beneath their name there.
#include "data/records/WorldWar.h"
#include "practice/wars/Reports.h"
#include "worldwar/map/land/Countries.h"

namespace {
using boost::json::array;
using practice::in, practice::Troops, practice::WorldMap;

struct Land {
    Deed& d;
    WorldMap world{d};

    array fields() {                // the player's, and the walls of their alliance around here
        constexpr float near = 140; // tiles
        array all;
        for (auto& [key, member] : world.state()["tiles"].as_object()) {
            const WorldMap::Tile tile = world.at(toPoint(key));
            const bool own = tile.uid == d.role.text("uid") && tile.type == TILE_LAND;
            const WorldPos away = tile.pos - world.home();
            const bool ours =
                tile.building && world.sideOf(tile.uid) == SIDE_ALLY && std::hypot(float(away.x), float(away.y)) < near;
            if (!own && !ours) continue;
            all.push_back(JsonObject{{"id", own ? tile.terrain : tile.building}, {"x", tile.pos.x}, {"y", tile.pos.y},
                {"durable", world.wallsOf(tile).left}, {"type", int(own ? TILE_LAND : TILE_BUILDING_WALL)}});
        }
        return all;
    }
    array fortresses() {
        array all;
        for (auto& one : Troops(d, world).fortresses()) {
            const Json fort = one;
            const WorldMap::Tile tile = world.at({fort["x"].number(), fort["y"].number()});
            JsonObject row = fort.value().as_object();
            const auto walls = world.wallsOf(tile);
            row["durable_max"] = walls.whole;
            row["durable"] = walls.left;
            row["num"] = tile["troops"].number();
            all.push_back(std::move(row));
        }
        return all;
    }
};

void home(Deed& d) {
    Land land{d};
    Troops troops(d, land.world);
    const auto known = troops.all();
    const auto out = std::ranges::count_if(known, [&](int troop) { return troops.soldiers(troop) > 0; });
    const auto fields = land.world.lands();
    const auto orbs = std::ranges::count_if(fields, [&](auto& field) { return land.world.yieldsOrbs(field); });
    const auto& state = land.world.state();
    const WorldPos city = land.world.home();
    d.data = {{"city", spotAt({float(city.x), float(city.y)}).country}, {"troop_num", out}, {"troop_max", known.size()},
        {"total", int64_t(d.record("reports").list("list").size()) + in(state, "forgotten").big()},
        {"field_num", fields.size()}, {"field_max", WorldMap::fieldMost}, {"fortress_num", land.fortresses().size()},
        {"fortress_max", Troops::fortressMost}, {"power", d.role.number("cpi")},
        {"exploit", practice::Reports::exploit(d)}, {"alliance", WorldMap::allianceName(in(state, "alliance").text())},
        {"income", WorldMap::rewardOf(land.world.gains().each)}, {"text", in(state, "says").text()},
        {"rune_field_num", orbs}, {"rune_field_max", WorldMap::orbFieldMost}};
}

void fields(Deed& d) { d.data = {{"list", Land{d}.fields()}}; }
void fortresses(Deed& d) { d.data = {{"max", Troops::fortressMost}, {"list", Land{d}.fortresses()}}; }

void save(Deed& d) { WorldMap(d).state()["says"] = d.request["text"].text(); }

} // namespace

Deeds TerritoryDeeds() {
    return {
        {"WorldWar.home", home},
        {"WorldWar.field", fields},
        {"WorldWar.getFortressList", fortresses},
        {"WorldWar.save", save},
    };
}
