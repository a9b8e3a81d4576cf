// The player's land in the world war: what it yields, what farming costs, and giving it up. Also the words beneath
// their name there.
#include "data/records/WorldWar.h"
#include "practice/wars/Alliances.h"
#include "practice/wars/Campaign.h"
#include "practice/wars/Harvest.h"
#include "practice/wars/Reports.h"
#include "practice/wars/Research.h"
#include "worldwar/map/land/Countries.h"

namespace {
using boost::json::array;
using practice::Harvest, practice::in, practice::People, practice::Reports, practice::Research, practice::Troops,
    practice::WorldMap;

struct Land : practice::Campaign {
    using Campaign::Campaign;

    // --- what is there ---

    void fields() {                 // the player's, and the walls of their alliance around here
        constexpr float near = 140; // tiles
        array all;
        for (auto& [key, member] : world.state()["tiles"].as_object()) {
            const WorldMap::Tile tile = world.at(toPoint(key));
            const bool own = tile.uid == me && tile.type == TILE_LAND;
            const WorldPos away = tile.pos - world.home();
            const bool ours = tile.building && world.people.sideOf(tile.uid) == SIDE_ALLY &&
                              std::hypot(float(away.x), float(away.y)) < near;
            if (!own && !ours) continue;
            all.push_back(JsonObject{{"id", own ? tile.terrain : tile.building}, {"x", tile.pos.x}, {"y", tile.pos.y},
                {"durable", world.wallsOf(tile).left}, {"type", int(own ? TILE_LAND : TILE_BUILDING_WALL)}});
        }
        d.data = {{"list", std::move(all)}};
    }

    void fortresses() {
        array all;
        for (auto& one : troops.fortresses()) {
            const Json fort = one;
            const WorldMap::Tile tile = world.at({fort["x"].number(), fort["y"].number()});
            const auto walls = world.wallsOf(tile);
            JsonObject row = fort.value().as_object();
            row["durable_max"] = walls.whole;
            row["durable"] = walls.left;
            row["num"] = tile["troops"].number();
            all.push_back(std::move(row));
        }
        d.data = {{"max", Troops::fortressMost}, {"list", std::move(all)}};
    }

    void home() {
        const auto known = troops.all();
        const auto out = std::ranges::count_if(known, [&](int troop) { return troops.soldiers(troop) > 0; });
        const auto fields = world.lands();
        const auto orbs = std::ranges::count_if(fields, [&](auto& field) { return world.yieldsOrbs(field); });
        const auto& state = world.state();
        const WorldPos city = world.home();
        d.data = {{"city", spotAt(city).country}, {"troop_num", out}, {"troop_max", known.size()},
            {"total", int64_t(d.record("reports").list("list").size()) + in(state, "forgotten").big()},
            {"field_num", fields.size()}, {"field_max", WorldMap::fieldMost},
            {"fortress_num", troops.fortresses().size()}, {"fortress_max", Troops::fortressMost},
            {"power", d.role.number("cpi")}, {"exploit", Reports::exploit(d)},
            {"alliance", People::allianceName(in(state, "alliance").text())}, {"income", harvest().text()},
            {"text", in(state, "says").text()}, {"rune_field_num", orbs}, {"rune_field_max", WorldMap::orbFieldMost}};
    }

    void save() { world.state()["says"] = d.request["text"].text(); }

    // --- what it yields ---

    Harvest harvest() {
        Harvest all{{{"wood", 400}, {"food", 400}, {"iron", 200}, {"rock", 200}}}; // the city's
        for (auto& field : world.lands())
            if (auto* land = d.design.WowPersonalBuildingInfoList[field.terrain]) all.add(land->output_h);
        const Research research(d);
        for (const char* key : {"wood", "food", "iron", "rock"})
            all.each[key] += research.sum(ScienceType::Gain, key);
        for (const char* key : {"mizunotama", "hinotama", "kinotama"})
            all.each[key] += research.sum(ScienceType::OrbGain, key);
        practice::Alliances alliances(d, world); // the lands of an alliance feed each of its members
        if (const std::string alliance = alliances.ownId(); !alliance.empty()) {
            for (auto* city : alliances.cities(alliance))
                all.add(city->center_output);
            for (auto& [key, num] : all.each)
                num += num * alliances.plus(alliance) / 100;
        }
        return all;
    }

    void income() { // adds the harvest since the last time
        watch();
        const Harvest gain = harvest();
        const Research research(d);
        const int64_t room = 120000 + research.sum(ScienceType::Stores);
        constexpr int orbs = 2000, hour = 3600;
        const int64_t since = Json(world.state()["gained"]).big(now());
        const int64_t first = Json(world.state()["harvest"]).big(since);
        world.state()["gained"] = now();
        world.state()["harvest"] = first;
        for (auto& [key, num] : gain.each) {
            const int64_t most = key.ends_with("tama") ? orbs : room, held = d.count(key);
            const int64_t grown = num * (now() - first) / hour - num * (since - first) / hour; // however often one asks
            const int64_t more = std::min(grown, most - held);
            if (more > 0) d.add(key, more);
        }
        const int64_t people = 900 + research.sum(ScienceType::People), fields = int64_t(world.lands().size());
        const int64_t fame = 2000 + research.sum(ScienceType::Prestige), deeds = Reports::exploit(d) / 10;
        d.data = {{"num", std::min(people, 320 + 40 * fields)}, {"max", people}, {"res", gain.text()},
            {"res_max", room}, {"rune_max", orbs}, {"prestige", std::min(fame, deeds)}, {"prestige_max", fame}};
    }

    // --- giving up ---

    void giveUp() {
        constexpr int patience = 60;
        const WorldPos pos = asked();
        const int type = d.request["type"].number(); // 1: gives the tile up; 2: keeps it after all
        const WorldMap::Tile tile = world.at(pos);
        if (tile.uid != me) d.refuse("这块土地已经不是你的了");
        if (tile.type == TILE_CITY) d.refuse("主城不能放弃");
        const int64_t end = type == 1 ? now() + patience : 0;
        world.change(pos, {{"uid", me}, {"giveup", end ? JsonValue(end) : JsonValue()}});
        if (end) d.after(patience, "WorldWar.notify", {{"x", pos.x}, {"y", pos.y}});
        d.data = {{"x", pos.x}, {"y", pos.y}, {"type", type}, {"expire", end}};
    }

    void givenUp() { // the tile is lost now, unless the player has changed their mind
        const WorldPos pos = asked();
        const int64_t end = world.at(pos)["giveup"].big();
        if (!end || end > now()) return;
        world.abandon(pos);
        withdraw();
        d.data = {{"type", int(Lost)}, {"x", pos.x}, {"y", pos.y}};
        d.tell("WorldWar.fieldnotify", {});
    }

    // --- licences, which each farming costs ---

    void buyLicence() {
        const int bought = Json(world.state()["license_buy"]).number();
        if (bought >= d.design.number("wow_license_card_buy_max")) d.refuse("今天的次数用完了");
        d.pay("2:gold:" + d.design.setting("wow_license_card_buy"));
        const int more = d.design.number("wow_license_card_buy_num");
        troops.licences(troops.licences() + more); // also beyond the usual limit
        world.state()["license_buy"] = bought + 1;
        d.data = {{"buy", bought + 1}};
    }

    void newDay() {
        if (in(world.state(), "license_buy").number()) world.state()["license_buy"] = 0;
    }
};

template <void (Land::*what)()> void with(Deed& d) { (Land(d).*what)(); }

} // namespace

Deeds TerritoryDeeds() {
    return {
        {"WorldWar.home", with<&Land::home>},
        {"WorldWar.field", with<&Land::fields>},
        {"WorldWar.getFortressList", with<&Land::fortresses>},
        {"WorldWar.save", with<&Land::save>},
        {"WorldWar.income", with<&Land::income>},
        {"WorldWar.giveup", with<&Land::giveUp>},
        {"WorldWar.notify", with<&Land::givenUp>},
        {"WorldWar.buyLicense", with<&Land::buyLicence>},
        {"day", with<&Land::newDay>},
    };
}
