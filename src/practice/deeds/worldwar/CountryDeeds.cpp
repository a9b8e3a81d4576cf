// The countries of the world war: where there is room, who holds the cities, and moving from one to another.
#include "data/records/WorldWar.h"
#include "practice/wars/Alliances.h"
#include "practice/wars/Campaign.h"
#include "worldwar/map/land/Countries.h"

namespace {
using boost::json::array;
using practice::in, practice::People, practice::WorldMap;

enum { Free = 1, Full }; // marks in the choice; a country without one is not told
constexpr std::pair<int, int> rooms[] = {{1, Free}, {2, Full}, {3, Free}, {4, Free}, {5, Free}};

void tellRoom(Deed& d) {
    array list;
    for (auto [id, state] : rooms)
        list.push_back(JsonObject{{"id", id}, {"state", state}});
    d.data = {{"list", std::move(list)}};
}

void enter(Deed& d) {
    WorldMap world(d);
    const int country = d.request["cityid"].number();
    if (world.home() != WorldPos{}) d.refuse("你已经有主城了");
    const auto* row = d.design.WowCityMapList[country];
    if (row && !row->born) d.refuse("这里不收新人，先在海边安家吧");
    if (std::ranges::count(rooms, std::pair{country, int(Full)})) d.refuse("这个公国已经满员了");
    if (!row) d.refuse("没有这个公国");
    const auto home = world.placeIn(country);
    if (!home) d.refuse("这里已经没有空地了");
    world.state()["home"] = p2str(*home);
    world.change(*home, {{"type", TILE_CITY}, {"uid", d.role.text("uid")}});
    practice::Troops(d, world).muster();
}

void tellBuildings(Deed& d) {
    WorldMap world(d);
    const int country = d.request["country"].number();
    enum { Allied = 1, Hostile };
    array list;
    auto tell = [&](const wow_alliance_building_info& one) {
        const int side = world.people.sideOf(world.at(toPoint(one.position)).uid);
        const int state = side == SIDE_NONE ? 0 : side == SIDE_ENEMY ? Hostile : Allied;
        list.push_back(JsonObject{{"id", one.id}, {"state", state}});
    };
    for (auto& one : d.design.WowAllianceBuildingInfoList)
        if (constexpr int capital = 2; country ? countryAt(toPoint(one.position)) == country : one.type == capital)
            tell(one);
    d.data = {{"country", country}, {"list", std::move(list)}};
    array places;
    auto place = [](WorldPos pos) { return std::to_string(pos.x) + "-" + std::to_string(pos.y); };
    if (!country) {
        for (auto& field : world.lands())
            places.push_back(JsonValue(place(field.pos) + "-" + std::to_string(countryAt(field.pos))));
        return void(d.data["field"] = std::move(places));
    }
    const auto* row = d.design.WowCityMapList[country];
    const auto* city = row ? d.design.WowAllianceBuildingInfoList[row->capital_id] : nullptr;
    constexpr int around = 4; // areas
    if (city)
        for (WorldPos pos : world.citiesNear(toPoint(city->position), around))
            if (countryAt(pos) == country && world.people.sideOf(world.at(pos).uid) == SIDE_ALLY)
                places.push_back(JsonValue(place(pos)));
    d.data["ally"] = std::move(places);
}

// --- leaving ---

void tellMigration(Deed& d) {
    WorldMap world(d);
    d.data = {{"field_num", world.lands().size()}};
    const std::string alliance = People::allianceName(world.people.allianceOf(d.role.text("uid")));
    if (!alliance.empty()) d.data["alliance"] = alliance;
}

void migrate(Deed& d) { // land, fortresses and alliance stay behind; troops are at home in the new city
    practice::Campaign war(d);
    WorldMap& world = war.world;
    if (world.home() == WorldPos{}) d.refuse("你还没有主城");
    const int64_t rest = d.design.number("wow_immigrant_cd"), before = Json(world.state()["migrated"]).big();
    if (before && before + rest > int64_t(d.now())) d.refuse("刚刚迁居不久，过几天再说吧");
    for (auto& [id, troop] : d.list("WorldWar.warlist")) {
        if (!troop.gone) war.leave(troop); // nobody guards the land of those who stay
        troop.gone = true;
    }
    practice::Alliances alliances(d, world);
    if (!alliances.ownId().empty()) alliances.remove(d.role.text("uid")); // it keeps the cities that they have taken
    auto& tiles = world.state()["tiles"].as_object();
    std::vector<std::string> left;
    for (auto& [key, tile] : tiles)
        if (Json(tile)["uid"].text() == d.role.text("uid")) left.emplace_back(key);
    for (auto& key : left)
        tiles.erase(key);
    alliances.state()["applicants"] = boost::json::array(); // the player can no longer accept them
    alliances.state()["waiting"] = 0;
    world.state()["home"] = "";
    world.state()["migrated"] = int64_t(d.now());
}

// --- the door of the town ---

void open(Deed& d) {
    constexpr int level = 45;
    if (d.role.number("level") < level || d.role.number("wow_open")) return;
    d.role.set("wow_open", 1);
    constexpr int64_t store = 20000;
    for (auto* resource : {"wood", "food", "iron", "rock"})
        d.role.set(resource, std::max(store, d.role.number(resource)));
    constexpr int64_t rune = 40; // enough for the first rune, as long as no field yields orbs
    for (auto* orb : {"mizunotama", "hinotama", "kinotama"})
        d.role.set(orb, std::max(rune, d.role.number(orb)));
}

} // namespace

Deeds CountryDeeds() {
    return {
        {"begin", open},
        {"level", open},
        {"WorldWar.state", tellRoom},
        {"WorldWar.enter", enter},
        {"WorldWar.building", tellBuildings},
        {"WorldWar.migrateInfo", tellMigration},
        {"WorldWar.migrate", migrate},
    };
}
