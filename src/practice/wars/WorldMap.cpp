#include "practice/wars/WorldMap.h"
#include "data/records/WorldWar.h"
#include "worldwar/army/WorldArmyTables.h"
#include "worldwar/map/land/Terrain.h"
#include <algorithm>

namespace practice {
using boost::json::array;

WorldMap::WorldMap(Deed& d) : people(d), d_(d) {
    for (auto& building : d.design.WowAllianceBuildingInfoList)
        buildings_[toPoint(building.position)] = building.id;
}

// --- cities of players ---

int WorldMap::countryOf(const std::string& uid) {
    if (const WorldPos city = knownHome(uid); city != WorldPos{}) return spotAt(city).country;
    if (uid == d_.role.text("uid")) return 0;
    constexpr int atSea = 5; // the countries where one settles
    return 1 + toNumber(uid) / 7 % atSea;
}

// The castles of the seed stand here and there. Their owners live where the record says.
WorldPos WorldMap::knownHome(const std::string& uid) {
    if (uid == d_.role.text("uid")) return home();
    for (auto& [key, tile] : state()["tiles"].as_object())
        if (Json(tile)["type"].number() == TILE_CITY && Json(tile)["uid"].text() == uid) return toPoint(key);
    return {};
}

WorldPos WorldMap::homeOf(const std::string& uid) {
    if (const WorldPos city = knownHome(uid); city != WorldPos{} || uid == d_.role.text("uid")) return city;
    const auto place = placeIn(countryOf(uid));
    if (!place) return {};
    change(*place, {{"type", TILE_CITY}, {"uid", uid}});
    return *place;
}

// Near the capital, but with some room around it.
std::optional<WorldPos> WorldMap::placeIn(int country) {
    const auto* row = d_.design.WowCityMapList[country];
    const auto* city = row ? d_.design.WowAllianceBuildingInfoList[row->capital_id] : nullptr;
    if (!city) return {};
    auto free = [&](WorldPos pos) {
        const Tile tile = at(pos);
        return tile.type == TILE_LAND && tile.uid.empty() && !terrain::blocked(tile.terrain) &&
               countryAt(pos) == country;
    };
    auto fits = [&](WorldPos pos) {
        return free(pos) && std::ranges::all_of(around8, [&](WorldPos step) { return free(pos + step); });
    };
    constexpr int nearest = 12, tries = 4000;
    for (int i = 0; i < tries; ++i) {
        const int far = nearest + i / 60;
        const WorldPos pos =
            toPoint(city->position) + WorldPos{d_.chance(2 * far + 1) - far, d_.chance(2 * far + 1) - far};
        if (fits(pos)) return pos;
    }
    return {};
}

// --- the land ---

std::optional<WorldMap::City> WorldMap::cityOf(WorldPos area) { // most areas have one
    constexpr int rim = 4, nearHome = 13;
    const unsigned luck = terrain::luck(area, 31);
    if (luck % 10 > 6) return {};
    const int room = areaSize - 2 * rim;
    const WorldPos pos{(area.x - 1) * areaSize + rim + int(luck / 10 % unsigned(room)),
        (area.y - 1) * areaSize + rim + int(luck / 1000 % unsigned(room))};
    if (const WorldPos away = pos - home(); std::max(std::abs(away.x), std::abs(away.y)) < nearHome) return {};
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y)
            if (const WorldPos at = pos + WorldPos{x, y}; terrain::blocked(terrainAt(at)) || buildings_.contains(at))
                return {};
    return City{pos, practice::inTurn(in(state(), "people"), luck / 7).text()};
}

// Around each city lie some tiles of its owner.
std::string WorldMap::holderBySeed(WorldPos pos) {
    auto city = cityOf(areaOf(pos));
    if (!city || buildings_.contains(pos)) return "";
    const WorldPos away = pos - city->pos;
    const int far = std::max(std::abs(away.x), std::abs(away.y));
    constexpr int reach = 3;
    if (far > reach || terrain::blocked(terrainAt(pos))) return "";
    return far <= 1 || terrain::luck(pos, 5) % 10 < 5 ? city->uid : "";
}

WorldMap::Tile WorldMap::at(WorldPos pos) {
    Tile tile{.pos = pos, .terrain = inWorld(pos) ? terrainAt(pos) : terrain::water};
    if (auto building = buildings_.find(pos); building != buildings_.end()) {
        tile.building = building->second;
        constexpr int capital = 2, pass = 3;
        const int kind = d_.design.WowAllianceBuildingInfoList[tile.building]->type;
        tile.type = kind == pass ? TILE_BUILDING_SMALL : kind == capital ? TILE_BUILDING_LARGE : TILE_BUILDING_MIDDLE;
    } else {
        tile.uid = holderBySeed(pos);
        if (auto city = cityOf(areaOf(pos)); city && city->pos == pos) tile.type = TILE_CITY;
    }
    if (auto* differs = state()["tiles"].as_object().if_contains(p2str(pos))) {
        tile.more = differs->as_object();
        if (tile["type"]) tile.type = tile["type"].number();
        if (tile["uid"]) tile.uid = tile["uid"].text();
    }
    if (tile.type != TILE_LAND) return tile;
    for (WorldPos step : around8) { // a tile beside a city belongs to it
        const auto* near = state()["tiles"].as_object().if_contains(p2str(pos + step));
        const auto city = cityOf(areaOf(pos + step));
        const bool bySeed = city && city->pos == pos + step && !(near && Json(*near)["type"]);
        if (!bySeed && !(near && Json(*near)["type"].number() == TILE_CITY)) continue;
        tile.type = TILE_SIDE;
        tile.uid = at(pos + step).uid;
    }
    return tile;
}

void WorldMap::change(WorldPos pos, const JsonObject& members) {
    JsonObject& tile = part(part(state(), "tiles"), p2str(pos));
    for (auto& [name, value] : members) {
        if (value.is_null())
            tile.erase(name);
        else
            tile[name] = value;
    }
}

WorldMap::Tile WorldMap::cityBeside(const Tile& tile) {
    for (WorldPos step : around8)
        if (Tile city = at(tile.pos + step); tile.type == TILE_SIDE && city.type == TILE_CITY) return city;
    return tile;
}

WorldMap::Walls WorldMap::wallsOf(const Tile& tile) {
    int whole = 0;
    if (tile.building) {
        whole = 2000 * d_.design.WowAllianceBuildingInfoList[tile.building]->level;
    } else if (tile.type == TILE_CITY) {
        whole = walls;
    } else if (tile.type == TILE_FORTRESS) {
        auto* row = d_.design.of<WorldArmyTables>().WowFortressLevelList[std::max(1, tile["level"].number())];
        whole = 1000 + (row ? row->value2 : 0);
    } else if (auto* land = d_.design.WowPersonalBuildingInfoList[tile.terrain]) {
        whole = land->durable;
    }
    return {whole, whole - std::min(whole, tile["damage"].number())};
}

int WorldMap::teamsOf(const Tile& tile) {
    const auto* building = tile.building ? d_.design.WowAllianceBuildingInfoList[tile.building] : nullptr;
    if (!building) return 0;
    return tile["revive"].big() > int64_t(d_.now()) ? tile["step"].number() : std::max(1, building->center_team_num);
}

int WorldMap::wornOf(const Tile& tile) { return tile["revive"].big() > int64_t(d_.now()) ? tile["worn"].number() : 0; }

bool WorldMap::passable(WorldPos pos) const {
    return buildings_.contains(pos) || (inWorld(pos) && !terrain::blocked(terrainAt(pos)));
}

void WorldMap::credit(const Tile& tile, const std::string& uid, int beaten) {
    JsonObject all = at(tile.pos)["siege"].members();
    add(all, uid, beaten);
    change(tile.pos, {{"siege", std::move(all)}});
}

std::vector<Json> WorldMap::heroesOf(const Tile& tile) {
    std::vector<Json> all;
    for (Json one : tile["heroes"])
        all.push_back(one);
    std::ranges::stable_sort(all, std::greater<>(), [](Json one) { return one["beaten"].number(); });
    constexpr size_t known = 3;
    all.resize(std::min(all.size(), known));
    return all;
}

void WorldMap::occupy(WorldPos pos, const std::string& uid) {
    const Tile before = at(pos);
    const int64_t end = int64_t(d_.now()) + d_.design.number("wow_land_change_cd");
    array heroes;
    for (auto& [one, beaten] : before["siege"].members())
        if (people.friends(uid, std::string(one))) heroes.push_back(JsonObject{{"uid", one}, {"beaten", beaten}});
    change(pos, {{"uid", uid}, {"protect", end}, {"fight", nullptr}, {"giveup", nullptr}, {"farm", nullptr},
                    {"build", nullptr}, {"guards", nullptr}, {"name", nullptr}, {"troops", nullptr}, {"step", nullptr},
                    {"worn", nullptr}, {"revive", nullptr}, {"siege", nullptr},
                    {"heroes", heroes.empty() ? JsonValue() : JsonValue(std::move(heroes))}});
    if (before.building && !before["first"]) {
        const std::string first = before.uid.empty() ? uid : before.uid;
        change(pos, {{"first", first}, {"first_alliance", people.allianceOf(first)}}); // whatever becomes of them
    }
    if (before.type == TILE_FORTRESS) change(pos, {{"type", TILE_LAND}});
    d_.tell("WorldWar.occupied", {{"uid", uid}, {"x", pos.x}, {"y", pos.y}, {"alliance", people.allianceOf(uid)},
                                     {"type", std::to_string(before.type)}});
}

void WorldMap::abandon(WorldPos pos) {
    change(pos, {{"uid", ""}, {"type", TILE_LAND}, {"protect", nullptr}, {"giveup", nullptr}, {"build", nullptr},
                    {"guards", nullptr}, {"name", nullptr}, {"troops", nullptr}});
}

std::vector<WorldMap::Tile> WorldMap::lands(int type) {
    std::vector<Tile> all;
    for (auto& [key, member] : state()["tiles"].as_object()) {
        if (Json(member)["uid"].text() != d_.role.text("uid")) continue;
        if (Tile tile = at(toPoint(key)); tile.type == type) all.push_back(std::move(tile));
    }
    return all;
}

bool WorldMap::yieldsOrbs(const Tile& field) const {
    auto* land = d_.design.WowPersonalBuildingInfoList[field.terrain];
    return land && land->type.ends_with("tama");
}

bool WorldMap::hasRoomFor(const Tile& tile) {
    if (tile.building) return true;
    const auto held = lands();
    const auto orbs = std::ranges::count_if(held, [this](auto& field) { return yieldsOrbs(field); });
    return int(held.size()) < fieldMost && (orbs < orbFieldMost || !yieldsOrbs(tile));
}

std::set<WorldPos> WorldMap::settled(WorldPos area) {
    std::set<WorldPos> some;
    const WorldPos low{(area.x - 1) * areaSize, (area.y - 1) * areaSize};
    auto add = [&](WorldPos pos) {
        if (areaOf(pos) == area) some.insert(pos);
    };
    constexpr int reach = 3;
    if (auto city = cityOf(area))
        for (int x = -reach; x <= reach; ++x)
            for (int y = -reach; y <= reach; ++y)
                if (const WorldPos pos = city->pos + WorldPos{x, y}; !holderBySeed(pos).empty()) add(pos);
    for (auto building = buildings_.lower_bound(low);
        building != buildings_.end() && building->first.x < low.x + areaSize; ++building)
        add(building->first);
    for (auto& [key, tile] : state()["tiles"].as_object()) {
        const WorldPos pos = toPoint(key);
        add(pos);
        if (Json(tile)["type"].number() != TILE_CITY) continue;
        for (WorldPos step : around8)
            add(pos + step);
    }
    return some;
}

std::vector<WorldPos> WorldMap::citiesNear(WorldPos pos, int areas) {
    std::vector<WorldPos> all;
    const WorldPos middle = areaOf(pos);
    for (int x = middle.x - areas; x <= middle.x + areas; ++x)
        for (int y = middle.y - areas; y <= middle.y + areas; ++y)
            if (auto city = cityOf({x, y}); city && at(city->pos).type == TILE_CITY) all.push_back(city->pos);
    for (auto& [key, tile] : state()["tiles"].as_object()) {
        const WorldPos city = toPoint(key), away = city - pos;
        const bool near = std::max(std::abs(away.x), std::abs(away.y)) <= (areas + 1) * areaSize; // as those above
        if (near && Json(tile)["type"].number() == TILE_CITY && city != home()) all.push_back(city);
    }
    return all;
}

void WorldMap::announce(const std::string& text) {
    constexpr size_t most = 20;
    array& lines = d_.record("worldtalk").rows("list1");
    lines.push_back(JsonObject{{"uid", "sys"}, {"text", text}});
    if (lines.size() > most) lines.erase(lines.begin());
    d_.tell("WorldWar.chatmsg", {{"uid", "sys"}, {"type", 1}, {"text", text}});
}

} // namespace practice
