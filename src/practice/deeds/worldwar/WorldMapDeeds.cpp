// The map of the world war as the client sees it, and the player's bookmarks there.
#include "core/tools/StringUtil.h"
#include "data/records/WorldWar.h"
#include "engine/system/Utf.h"
#include "practice/wars/Campaign.h"
#include "practice/wars/Research.h"
#include "worldwar/map/land/Countries.h"

namespace {
using boost::json::array;
using practice::Campaign, practice::in, practice::People, practice::Troops, practice::WorldMap;
using Tile = WorldMap::Tile;

int64_t now(Deed& d) { return int64_t(d.now()); }
WorldPos posOf(Json from) { return {from["x"].number(), from["y"].number()}; }

// --- what is seen ---

std::string countdown(const Tile& tile, int64_t now) { // how an area tells when something ends
    int kind = 0;
    for (auto* name : {"giveup", "build", "farm", "fight"}) {
        ++kind;
        if (const int64_t end = tile[name].big(); end > now) return std::to_string(kind) + "-" + std::to_string(end);
    }
    return "";
}

// Troops on the tile, "1|4", or beside it, "-1", where enemies don't let them in.
std::string guardsOf(WorldMap& world, const Tile& tile) {
    int whose = SIDE_NONE; // the player's count before those of allies
    auto look = [&](Json guards) {
        for (Json uid : guards) {
            const int side = world.people.sideOf(uid.text());
            whose = whose ? std::min(whose, side) : side;
        }
    };
    look(tile["guards"]);
    if (whose) return std::to_string(whose) + "|" + std::to_string(tile["guards"].size());
    for (WorldPos step : around8)
        look(Json(world.state()["tiles"])[p2str(tile.pos + step)]["guards"]);
    return whose && world.people.sideOf(tile.uid) != SIDE_ENEMY ? "-" + std::to_string(whose) : "";
}

std::string record(Deed& d, WorldMap& world, const Tile& tile) {
    const std::string place = std::to_string(tile.pos.x) + "," + std::to_string(tile.pos.y) + ",";
    const std::string side = std::to_string(world.people.sideOf(tile.uid)),
                      protect = std::to_string(tile["protect"].big());
    const std::string type = std::to_string(tile.type) + ",", guards = guardsOf(world, tile),
                      cd = countdown(tile, now(d));
    const std::string tail = guards + "," + std::to_string(tile["troops"].number()) + "," + protect;
    switch (tile.type) {
    case TILE_CITY: {
        const std::string alliance = world.people.allianceOf(tile.uid);
        const std::string name = d.card(tile.uid).text("role_name");
        constexpr size_t shortest = 2;
        const std::string shortName = cutTo(People::allianceName(alliance), shortest);
        return type + place + name + "," + shortName + "," + side + "," + guards;
    }
    case TILE_BUILDING_SMALL:
    case TILE_BUILDING_MIDDLE:
    case TILE_BUILDING_LARGE:
    case TILE_BUILDING_WALL:
        return type + place + std::to_string(tile.building) + "," + side + "," + guards + "," + protect;
    case TILE_FORTRESS: return type + place + side + "," + cd + "," + tile["name"].text() + "," + tail;
    default: return type + place + side + "," + cd + ",," + tail;
    }
}

JsonObject tellAreas(Deed& d, WorldMap& world, WorldPos middle, std::string_view skip) {
    const auto known = StringUtil::Split(skip, ',');
    JsonObject list;
    for (WorldPos area : areasAround(middle)) {
        const std::string key = p2str(area);
        if (std::ranges::count(known, key)) continue;
        array records;
        for (WorldPos pos : world.settled(area))
            records.push_back(JsonValue(record(d, world, world.at(pos))));
        list[key] = std::move(records);
    }
    return list;
}

array tellMarches(WorldMap& world) {
    array out;
    for (auto& [id, line] : world.state()["marches"].as_object()) {
        std::string text;
        for (auto* name : {"id", "fx", "fy", "tx", "ty", "start_time", "run_time", "model", "alliance_id"})
            text += (text.empty() ? "" : ",") + Json(line)[name].text();
        out.push_back(JsonValue(text));
    }
    return out;
}

void info(Deed& d) {
    Campaign war(d);
    WorldMap& world = war.world;
    const WorldPos home = world.home();
    if (home == WorldPos{}) return void(d.data = {{"x", 0}, {"y", 0}, {"login", JsonObject()}});
    if (!Json(world.state()["begun"]).number()) { // from the first look on, the armies of the file arrive
        world.state()["begun"] = 1;
        JsonObject& marches = world.state()["marches"].as_object();
        for (auto& [id, troop] : d.list("WorldWar.warlist")) {
            troop.set("begun", 1); // a changed row keeps its time; times in the file count from each answer
            const int64_t end = troop.number("expire");
            const bool fights = troop.number("state") == Troops::Fighting;
            if (fights || troop.number("state") == Troops::Farming) {
                const WorldPos pos{int(troop.number("x")), int(troop.number("y"))};
                world.change(pos, {{fights ? "fight" : "farm", end}}); // the map may have been read long before
                d.after(double(end) - d.now(), Campaign::finish, {{fights ? "fought" : "farmed", troop.number("id")}});
            } else if (auto* line = marches.if_contains(std::to_string(troop.number("taskid")))) {
                line->as_object()["start_time"] = end - Json(*line)["run_time"].big();
            }
        }
        for (auto& [id, line] : marches) {
            const double end = Json(line)["start_time"].real() + Json(line)["run_time"].real();
            const bool mine = Json(line)["troop"].number();
            d.after(std::max(1., end - d.now()), mine ? Campaign::finish : Campaign::update,
                {{"march", Json(line)["id"].number()}});
        }
        for (auto& [key, tile] : world.state()["tiles"].as_object()) // and its buildings get finished
            if (const int64_t end = Json(tile)["build"].big())
                d.after(std::max(1., double(end) - d.now()), "WorldWar.fieldnotify",
                    {{"x", toPoint(key).x}, {"y", toPoint(key).y}});
    }
    war.watch();
    const std::string alliance = world.people.allianceOf(war.me);
    d.data = {{"x", home.x}, {"y", home.y}, {"city", spotAt(home).country}, {"alliance_id", alliance},
        {"license_num", war.troops.licences()}, {"license_buy", world.state()["license_buy"]}, {"license_expire", 0},
        {"exchange", int(practice::Research(d).level(29) > 0)}, {"list", tellAreas(d, world, home, "")},
        {"path", tellMarches(world)}};
}

void load(Deed& d) {
    WorldMap world(d);
    d.data = {{"list", tellAreas(d, world, posOf(d.request), d.request["skip"].text())}};
}

void tile(Deed& d) {
    WorldMap world(d);
    const WorldPos pos = posOf(d.request);
    const Tile tile = world.at(pos);
    d.data = {{"type", tile.type}, {"x", pos.x}, {"y", pos.y}, {"uid", tile.uid}, {"city", countryAt(pos)},
        {"id", tile.building}, {"name", tile["name"].text()}, {"fortress_id", tile["fortress"].number()},
        {"protect", tile["protect"].big() > now(d) ? tile["protect"].big() : 0},
        {"giveup", int(tile["giveup"].big() > now(d))}, {"grow", int(tile["farm"].big() > now(d))}};
    if (!tile.uid.empty()) {
        const std::string alliance = world.people.allianceOf(tile.uid);
        d.data["role_name"] = d.card(tile.uid).text("role_name");
        d.data["alliance"] = People::allianceName(alliance);
        d.data["alliance_id"] = alliance;
    }
    const auto walls = world.wallsOf(tile);
    d.data["durable_max"] = walls.whole;
    d.data["durable"] = walls.left;
    if (auto* building = tile.building ? d.design.WowAllianceBuildingInfoList[tile.building] : nullptr) {
        const bool revives = tile["revive"].big() > now(d) && world.teamsOf(tile) < building->center_team_num;
        d.data["total"] = building->center_team_num;
        d.data["step"] = world.teamsOf(tile);
        d.data["revive_expire"] = revives ? tile["revive"].big() : 0;
        if (!tile.uid.empty()) {
            const std::string first = tile["first"].text(tile.uid);
            d.data["first_name"] = People::allianceName(tile["first_alliance"].text(world.people.allianceOf(first)));
            d.data["first_owner"] = d.card(first).text("role_name");
            array hurt, power;
            for (Json hero : world.heroesOf(tile)) {
                const int beaten = hero["beaten"].number();
                JsonObject row{{"uid", hero["uid"].value()}, {"value", beaten},
                    {"role_name", d.card(hero["uid"].text()).text("role_name")}};
                hurt.push_back(row);
                row["value"] = beaten / 4; // parts of its walls
                power.push_back(std::move(row));
            }
            d.data["hurt_rank"] = std::move(hurt);
            d.data["power_rank"] = std::move(power);
        }
    }
    array guards;
    for (auto& [id, troop] : d.list("WorldWar.warlist")) {
        const bool here = troop.number("x") == pos.x && troop.number("y") == pos.y;
        if (troop.gone || !here || troop.number("state") != Troops::Holding) continue;
        guards.push_back(JsonObject{{"troop", troop.number("id")}, {"side", int(SIDE_SELF)},
            {"leader", troop.number("leader")}, {"num", troop.number("num")}, {"x", pos.x}, {"y", pos.y}});
    }
    for (Json guard : tile["guards"]) {
        const std::string uid = guard.text();
        if (uid == d.role.text("uid")) continue; // their troops are above
        JsonObject row = d.person(uid, {"role_name", "mod", "quality"});
        row["side"] = world.people.sideOf(uid);
        row["num"] = 2400;
        row["x"] = pos.x;
        row["y"] = pos.y;
        guards.push_back(std::move(row));
    }
    if (!guards.empty()) d.data["guard_list"] = std::move(guards);
}

void pathInfo(Deed& d) {
    auto* line = Campaign(d).marchOf(d.request["id"].number());
    if (!line) d.refuse("这支军队已经到了");
    d.data = d.person(in(*line, "uid").text(), {"role_name", "quality"});
}

// --- bookmarks ---

void marks(Deed& d) {
    array list;
    for (auto& [key, mark] : WorldMap(d).state()["marks"].as_object())
        list.push_back(mark);
    d.data = {{"list", std::move(list)}};
}

void mark(Deed& d) {
    WorldMap world(d);
    const WorldPos pos = posOf(d.request);
    const Tile tile = world.at(pos);
    auto* land = d.design.WowPersonalBuildingInfoList[tile.terrain];
    auto* building = tile.building ? d.design.WowAllianceBuildingInfoList[tile.building] : nullptr;
    std::string name = building ? building->name : land ? land->name + "Lv." + std::to_string(land->level) : "";
    if (tile.type == TILE_FORTRESS) name = tile["name"].text();
    if (tile.type == TILE_CITY) name = d.card(tile.uid).text("role_name");
    const int op = d.request["op"].number();
    d.data = {{"x", pos.x}, {"y", pos.y}, {"type", tile.type}, {"name", name}, {"op", op}};
    auto& all = world.state()["marks"].as_object();
    if (op == 1)
        all[p2str(pos)] = d.data;
    else
        all.erase(p2str(pos));
}

} // namespace

Deeds WorldMapDeeds() {
    return {
        {"WorldWar.getinfo", info},
        {"WorldWar.load", load},
        {"WorldWar.tile", tile},
        {"WorldWar.pathInfo", pathInfo},
        {"WorldWar.getMarkList", marks},
        {"WorldWar.mark", mark},
    };
}
