// The land of the world war: who holds each tile, what stands there, and where players live. The terrain is the
// client's (worldwar/map/land/Terrain.h), a seed gives it people, and the record holds only what differs from that. The
// deeds of map, army, territory, economy and society share it:
//
//   WorldMap world(d);                                     // all as it stands by now
//   auto tile = world.at({412, 87});                       // who holds it, what stands there
//   world.change(tile.pos, {{"uid", uid}});                // from now on; null takes a member back
//
// How it begins: replies/Record.worldwar.json. A tile has "type", "uid" (empty: nobody), "name" of a fortress, "troops"
// in it, "guards" (uids), and the ends of what goes on there: "giveup", "build", "farm", "fight", "protect", "revive".
#pragma once
#include "practice/wars/People.h"
#include "worldwar/map/WorldWarData.h"
#include <set>

namespace practice {

class WorldMap {
public:
    struct Tile {
        WorldPos pos;
        int type = TILE_LAND;
        int terrain = 0;
        int building = 0; // row of wow_alliance_building_info; 0: none
        std::string uid;  // empty: nobody holds it
        JsonObject more;  // all else that the record tells
        Json operator[](std::string_view name) const { return in(more, name); }
    };

    explicit WorldMap(Deed& d);
    People people;
    JsonObject& state() { return d_.record("worldwar").all; }

    Tile at(WorldPos pos);
    void change(WorldPos pos, const JsonObject& members);
    void occupy(WorldPos pos, const std::string& uid); // tells it, too
    void abandon(WorldPos pos);                        // nobody holds it any more, nor is it protected
    bool passable(WorldPos pos) const;
    // The tiles of an area that somebody holds, or where something stands or goes on. Areas are counted from 1.
    std::set<WorldPos> settled(WorldPos area);

    // What defends a place.
    static constexpr int walls = 5000; // a city's
    struct Walls {
        int whole, left;
    };
    Walls wallsOf(const Tile& tile);   // how much the place bears, and still does
    Tile cityBeside(const Tile& tile); // the city whose walls one meets there; else the tile itself
    int teamsOf(const Tile& tile);     // teams that still guard a building; after a while all are back
    int wornOf(const Tile& tile);      // percent of the first one's soldiers that have fallen
    // Remembers how many guards of a building somebody has beaten. When it falls, the tile keeps their names.
    void credit(const Tile& tile, const std::string& uid, int beaten);
    std::vector<Json> heroesOf(const Tile& tile); // each has "uid" and "beaten"; the best comes first

    // The player's fields, or what else of theirs is of this type.
    std::vector<Tile> lands(int type = TILE_LAND);
    static constexpr int fieldMost = 30, orbFieldMost = 6; // of the player's; the second: fields that yield orbs
    bool yieldsOrbs(const Tile& field) const;
    bool hasRoomFor(const Tile& tile); // the player can hold one more like this; buildings belong to alliances

    // Cities of players.
    WorldPos home() { return toPoint(Json(state()["home"]).text()); } // the player's; none: {}
    int countryOf(const std::string& uid);                         // where theirs lies or will; 0: the player has none
    WorldPos homeOf(const std::string& uid);                       // settles them there if they have no city yet
    std::optional<WorldPos> placeIn(int country);                  // there is room for a city; none: it is full
    std::vector<WorldPos> citiesNear(WorldPos pos, int areas = 1); // of others, so many areas away in each direction

    void announce(const std::string& text); // says a line in the world's channel that nobody has spoken

private:
    struct City {
        WorldPos pos;
        std::string uid;
    };
    std::optional<City> cityOf(WorldPos area);  // the seed puts it there
    WorldPos knownHome(const std::string& uid); // none: {}
    std::string holderBySeed(WorldPos pos);
    Deed& d_;
    std::map<WorldPos, int> buildings_;
};

} // namespace practice
