// Fortresses of the world war: a field becomes one, it grows, and troops live there. Building takes time; a push tells
// when it is over.
#include "data/records/WorldWar.h"
#include "practice/wars/Troops.h"
#include "worldwar/army/WorldArmyTables.h"

namespace {
using boost::json::array;
using practice::in, practice::Troops, practice::WorldMap;
using Tile = WorldMap::Tile;

constexpr const char* done = "WorldWar.fieldnotify"; // a field of the player's has changed

int64_t now(Deed& d) { return int64_t(d.now()); }
WorldPos target(Deed& d) { return {d.request["x"].number(), d.request["y"].number()}; }
int levelOf(const Tile& tile) { return std::max(1, tile["level"].number()); }

Tile ownFortress(Deed& d, WorldMap& world) {
    Tile tile = world.at(target(d));
    if (tile.uid != d.role.text("uid") || tile.type != TILE_FORTRESS) d.refuse("这里没有你的要塞");
    return tile;
}

void begin(Deed& d, WorldMap& world, WorldPos pos, int seconds) {
    const int64_t end = now(d) + seconds;
    world.change(pos, {{"build", end}});
    d.after(seconds, done, {{"x", pos.x}, {"y", pos.y}});
    d.data = {{"x", pos.x}, {"y", pos.y}, {"expire", end}};
}

void complete(Deed& d, WorldMap& world, const Tile& tile) {
    const bool grows = tile.type == TILE_FORTRESS;
    int id = tile["fortress"].number();
    if (!grows)
        for (auto& [key, other] : world.state()["tiles"].as_object())
            id = std::max(id, Json(other)["fortress"].number() + 1);
    world.change(tile.pos,
        {{"build", nullptr}, {"type", TILE_FORTRESS}, {"fortress", id}, {"level", grows ? levelOf(tile) + 1 : 1}});
    d.tell("WorldWar.notify", {{"type", grows ? WorldWarData::Grows : WorldWarData::Founds}, {"done", 1},
                                  {"x", tile.pos.x}, {"y", tile.pos.y}, {"name", tile["name"].text()}});
}

void built(Deed& d) { // unless it was hurried, or the land is lost
    WorldMap world(d);
    const Tile tile = world.at(target(d));
    const int64_t end = tile["build"].big();
    if (end && end <= now(d) && tile.uid == d.role.text("uid")) complete(d, world, tile);
}

void found(Deed& d) {
    WorldMap world(d);
    const Tile tile = world.at(target(d));
    if (tile.uid != d.role.text("uid") || tile.type != TILE_LAND) d.refuse("只能在自己的土地上筑要塞");
    if (tile["build"].big() > now(d)) d.refuse("这里已经在施工");
    Troops troops(d, world);
    const int licences = troops.licences() - d.design.number("wow_fortress_create_license");
    if (licences < 0) d.refuse("开拓令不足");
    const auto begun = std::ranges::count_if(world.lands(), [&](auto& one) { return one["build"].big() > now(d); });
    if (int(troops.fortresses().size()) + int(begun) >= Troops::fortressMost) d.refuse("要塞已经够多了");
    d.pay(d.design.setting("wow_fortress_create_cost"));
    troops.licences(licences);
    std::string name = d.request["name"].text();
    auto* land = d.design.WowPersonalBuildingInfoList[tile.terrain];
    if (name.find_first_not_of(' ') == name.npos && land) name = land->name + "堡";
    for (size_t comma; (comma = name.find(',')) != name.npos;) // it stands in a record with commas
        name.replace(comma, 1, "，");
    world.change(tile.pos, {{"uid", tile.uid}, {"name", name}, {"farm", nullptr}});
    begin(d, world, tile.pos, d.design.number("wow_fortress_create_cd"));
}

void raise(Deed& d) {
    WorldMap world(d);
    const Tile tile = ownFortress(d, world);
    if (tile["build"].big() > now(d)) d.refuse("要塞还在施工");
    auto* row = d.design.of<WorldArmyTables>().WowFortressLevelList[levelOf(tile) + 1];
    if (!row) d.refuse("要塞已经最高了");
    d.pay(row->cost);
    begin(d, world, tile.pos, row->cd);
}

void hurry(Deed& d) {
    WorldMap world(d);
    const Tile tile = ownFortress(d, world);
    if (tile["build"].big() <= now(d)) d.refuse("要塞已经完工了");
    d.pay("2:gold:" + d.design.setting("wow_fortress_immediately_cost"));
    complete(d, world, tile);
}

void look(Deed& d) {
    WorldMap world(d);
    Troops troops(d, world);
    const int id = d.request["id"].number();
    const array forts = troops.fortresses();
    auto fort = std::ranges::find(forts, id, [](auto& one) { return Json(one)["id"].number(); });
    if (fort == forts.end()) d.refuse("这座要塞已经不在了");
    d.data = fort->as_object();
    std::multimap<int64_t, JsonObject> guests; // the first to arrive lives below the others
    for (int number : troops.all()) {
        JsonObject troop = troops.tellTroop(number);
        if (in(troop, "place").number() != id) continue;
        troop["heros"] = troops.tellHeroes(number);
        guests.emplace(troops.out(number).number("since"), std::move(troop));
    }
    array all;
    for (auto& [since, troop] : guests)
        all.push_back(std::move(troop));
    d.data["troop"] = std::move(all);
}

} // namespace

Deeds FortressDeeds() {
    return {
        {"WorldWar.fortressInfo", look},
        {"WorldWar.fortress", found},
        {"WorldWar.upfortress", raise},
        {"WorldWar.speedFortress", hurry},
        {done, built},
    };
}
