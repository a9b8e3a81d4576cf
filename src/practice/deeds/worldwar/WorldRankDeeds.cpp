// The land of players and alliances in the world war, as rankings.
#include "practice/wars/Alliances.h"
#include "worldwar/map/land/Terrain.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::in, practice::WorldMap;

void players(Deed& d) {
    WorldMap world(d);
    const std::string own = d.role.text("uid");
    d.data = {{"rank", 0}, {"city", 0}, {"fortress_num", 0}, {"field_num", 0}, {"power", 0}};
    array list;
    for (auto& uid : world.people.strongest()) {
        const unsigned luck = terrain::luck({toNumber(uid), 7}, 3);
        JsonObject row = d.person(uid, {"role_name", "mod", "level"});
        row["rank"] = int(list.size()) + 1;
        row["power"] = d.card(uid).number("cpi");
        row["city"] = world.countryOf(uid);
        row["field_num"] = uid == own ? int(world.lands().size()) : 6 + int(luck % 61);
        row["fortress_num"] = uid == own ? int(world.lands(TILE_FORTRESS).size()) : int(luck / 61 % 6);
        if (uid == own)
            for (auto* name : {"rank", "city", "fortress_num", "field_num", "power"})
                d.data[name] = row[name];
        list.push_back(std::move(row));
    }
    d.data["list"] = std::move(list);
}

void alliances(Deed& d) {
    WorldMap world(d);
    practice::Alliances alliances(d, world);
    std::vector<JsonObject> cards;
    for (auto& id : alliances.ids())
        cards.push_back(alliances.card(id));
    std::ranges::stable_sort(cards, std::greater(), [](auto& card) { return in(card, "power").big(); });
    d.data = {{"rank", 0}, {"name", ""}, {"num", 0}, {"level", 0}, {"city", 0}, {"power", 0}, {"id", ""}};
    array list;
    for (auto& card : cards) {
        JsonObject told{{"rank", int(list.size()) + 1}};
        for (auto* name : {"id", "name", "city", "num", "power"})
            told[name] = card[name];
        told["level"] = alliances.level(in(card, "id").text());
        if (in(card, "id").text() == alliances.ownId())
            for (auto& [name, value] : told)
                d.data[name] = value;
        list.push_back(std::move(told));
    }
    d.data["list"] = std::move(list);
}

} // namespace

Deeds WorldRankDeeds() {
    return {
        {"WorldWar.playerRank", players},
        {"WorldWar.allianceRank", alliances},
    };
}
