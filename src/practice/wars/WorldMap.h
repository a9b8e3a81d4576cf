// The world war of the practice side. The land is that of the client (worldwar/map/land/Terrain.h), a seed gives it
// people, and the record holds only what differs from that. The deeds of map, army, territory, economy and society
// share it:
//
//   WorldMap world(d);                                     // as it stands by now
//   auto tile = world.at({412, 87});                       // who holds it, what stands there
//   world.change(tile.pos, {{"uid", uid}});                // from now on; null takes a member back
//   world.troop(2).set("state", WorldMap::Fighting);       // one of the player's
//   world.march({.from = a, .to = b, .uid = uid, .goal = WorldMap::Attack});   // is told, and arrives by itself
//   d.data = world.tellTile(tile.pos);                     // as the client knows a tile
//
// How it begins: replies/Record.worldwar.json. Of a tile it tells "type", "uid" (empty: nobody), "name" of a fortress,
// "troops" in it, "guards" (uids), and when something ends: "giveup", "build", "farm", "fight", "protect", "revive".
#pragma once
#include "practice/Deed.h"
#include "worldwar/map/WorldWarData.h"
#include <set>

namespace practice {

// What comes back by itself: one every so many seconds, until there are as many as there can be. Tells how many there
// are by now; the record keeps them under this name.
int refill(JsonObject& record, const std::string& name, int most, double each, double now);

class WorldMap {
public:
    enum Goal { Attack = 1, Farm = 6, MoveIn = 10, Hold = 16, Home = 0 };      // of a march
    enum State { Stationed, Marching, Fighting, Returning, Farming, Holding }; // of a troop of the player's

    struct Tile {
        WorldPos pos;
        int type = TILE_LAND;
        int terrain = 0;
        int building = 0; // row of wow_alliance_building_info; 0: none
        std::string uid;  // empty: nobody holds it
        JsonObject more;  // the rest, as above
        Json operator[](std::string_view name) const { return in(more, name); }
    };
    struct March {
        WorldPos from, to;
        std::string uid;
        int goal = Attack, troop = 0; // troop: of the player's; 0: somebody else's
        double seconds = 0;           // 0: by the distance
    };

    static constexpr int walls = 5000; // of a player's city
    int fortWalls(int level);          // of a fortress
    explicit WorldMap(Deed& d);
    JsonObject& state() { return d_.record("worldwar").all; }
    WorldPos home() { return toPoint(Json(state()["home"]).text()); }

    Tile at(WorldPos pos);
    void change(WorldPos pos, const JsonObject& members);
    void occupy(WorldPos pos, const std::string& uid); // and tells it
    static bool passable(const Tile& tile);
    Tile cityBeside(const Tile& tile); // whose walls one meets there; another tile is its own
    // Whoever storms a building, and how many of its guards they have beaten. When it falls, the tile remembers them.
    void credit(const Tile& tile, const std::string& uid, int beaten);
    std::vector<Json> heroesOf(const Tile& tile);                   // with "uid" and "beaten", the best first
    bool friends(const std::string& uid, const std::string& other); // the same person, or of one alliance
    int teamsOf(const Tile& tile); // that still guard a building; after a while all are back
    int licences();                // that the player holds by now
    void licences(int num);        // from now on
    struct Gains {
        std::map<std::string, int64_t> each; // in an hour, by resource
        int fields = 0;                      // that bring it, beside the city
    };
    Gains gains(); // of the player

    // People. Each belongs to an alliance (practice/wars/Alliances.h); so does the player, unless a file says that they
    // are alone.
    JsonObject person(const std::string& uid); // "role_name", "mod", "quality"
    std::string allianceOf(const std::string& uid);
    static std::string allianceName(const std::string& id);
    int sideOf(const std::string& uid);           // WorldSide
    int countryOf(const std::string& uid);        // in which their city lies; 0: they have none
    WorldPos homeOf(const std::string& uid);      // settles them there if they have no city yet
    std::optional<WorldPos> placeIn(int country); // with room for a city; none: it is full
    std::vector<WorldPos> citiesNear(WorldPos pos, int areas = 1);

    void announce(const std::string& text); // a line of the world's channel that nobody has spoken

    Thing& troop(int id);        // one of the player's that is out, or goes out now; "gone" is back home
    WorldPos standOf(int troop); // from where it would march

    int march(const March& march); // its id
    JsonObject* marchOf(int id);   // null: it has ended
    void endMarch(int id);
    boost::json::array tellMarches();

    // What the client is told. Areas are counted from 1; the four around a place are known to it at a time.
    JsonObject tellTile(WorldPos pos);
    JsonObject tellAreas(WorldPos middle, std::string_view skip);

private:
    struct City {
        WorldPos pos;
        std::string uid;
    };
    std::optional<City> cityOf(WorldPos area);  // by the seed
    WorldPos knownHome(const std::string& uid); // none: {}
    std::string holderBySeed(WorldPos pos);
    std::string record(const Tile& tile);
    boost::json::array tellArea(WorldPos area);
    Deed& d_;
    std::map<WorldPos, int> buildings_;
    std::map<std::string, JsonObject> people_;
};

} // namespace practice
