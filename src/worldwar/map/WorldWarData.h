// The map of the world war, as far as the server has told it: the areas around the view, the marches, the player's
// bookmarks and licences. Each pushed message changes a record here; the map draws tiles from their records.
//
//   auto& world = Data->of<WorldWarData>();
//   world.initInfo(msg.data(), WorldWarData::Anew);          // for "getinfo"; "load" takes WorldWarData::More
//   if (auto* tile = world.getPosInfo({412, 87})) …          // null: only the terrain is known
//   if (world.occupied(msg.data())) …                        // true: the player has won it
//
// Armies and reports are in WorldWarArmyData, income and research in WorldWarEconomyData, alliances, news and targets
// in WorldWarSocietyData. When the player leaves the war or chooses a country, clearWorldWar() renews all four.
#pragma once
#include "core/models/BaseData.h"
#include "worldwar/map/WonPlaces.h"
#include <optional>
#include <set>

struct wow_alliance_building_info;

// Kinds of tiles.
enum WorldTile {
    TILE_CITY = 1,        // main city of a player
    TILE_LAND,            // yields resources
    TILE_SIDE,            // one of the eight tiles around a main city
    TILE_BUILDING_SMALL,  // a pass; it belongs to an alliance, like the two cities
    TILE_BUILDING_MIDDLE, // small city
    TILE_BUILDING_LARGE,  // large city
    TILE_FORTRESS,        // fortress of a player
    TILE_BUILDING_WALL,   // wall around a city of an alliance
};
inline bool isBuilding(int type) { return type >= TILE_BUILDING_SMALL && type <= TILE_BUILDING_LARGE; }

// The name of a fortress, as it is shown. Players choose it: it may be empty, and as long as they like.
std::string fortressName(const std::string& given);

// The holder, from the player's view.
enum WorldSide { SIDE_NONE, SIDE_SELF, SIDE_ALLY, SIDE_ENEMY };

class WorldWarData : public BaseData {
public:
    WorldWarData();
    ~WorldWarData() override;

    using Pos = WorldPos;
    // The tile in the middle of the view; in the answer to "getinfo" the player's city, 0: none.
    Property<int> x{this, "x"}, y{this, "y"};
    Property<int> city{this, "city"}; // the player's country
    Property<std::string> alliance_id{this, "alliance_id"};
    Property<int> license_num{this, "license_num"}, license_expire{this, "license_expire"},
        license_buy{this, "license_buy"};
    Property<int> exchange{this, "exchange"};       // 1: resources can be exchanged
    Property<int> target_open{this, "target_open"}; // 1: there are targets of type 4
    Property<int> select{this, "select"};           // number of selected contacts
    Property<int> position1{this, "position1"}, position2{this, "position2"}, position3{this, "position3"};

    struct CityInfo {
        std::string uname, league_short; // uname: the owner or the fortress; league_short: the owner's alliance
    };
    struct Countdown {
        enum Kind { None, GiveUp, Build, Farm, Fight };
        int kind = None;
        int64_t end = 0;
        bool operator==(const Countdown&) const = default;
    };
    struct Garrison {
        WorldSide side = SIDE_NONE;
        int num = 0; // troops on the tile; 0: they are on a tile beside it
        bool operator==(const Garrison&) const = default;
        static Garrison read(std::string_view text); // format: "1|4" or "-1"
    };
    struct PosInfo { // a tile
        int type = 0;
        WorldSide side = SIDE_NONE;
        Pos pos;
        std::string uid; // the owner; often unknown
        const wow_alliance_building_info* buildInfo = nullptr;
        CityInfo city;
        Countdown showCD;
        Garrison def;
        int armyNum = 0;     // troops in a fortress
        int64_t protect = 0; // end of the protection from attacks
    };
    struct MarkInfo { // a bookmark
        int x = 0, y = 0, id = 0;
        std::string name;
        int type = 0, durable = 0;
        Pos pos() const { return {x, y}; }
    };
    struct LineInfo { // a march
        int id = 0;
        int fx = 0, fy = 0, tx = 0, ty = 0; // start and goal
        int start_time = 0, run_time = 0;
        std::string uid, model, alliance_id;
        static std::optional<LineInfo> getLineInfo(std::string_view text); // empty: damaged text
        int64_t arrival() const { return int64_t(start_time) + run_time; }
        int64_t left(int64_t now) const { return std::max<int64_t>(0, arrival() - now); }
        float part(double now) const; // covered part of the way, from 0 to 1
        Pos from() const { return {fx, fy}; }
        Pos to() const { return {tx, ty}; }
    };
    struct moveInfo { // a main city was moved
        int fx = 0, fy = 0, tx = 0, ty = 0;
        std::string uid, role_name, uname;
        int level = 0, quality = 0;
    };
    struct TileInfo { // the answer to "WorldWar.tile"
        int type = 0, x = 0, y = 0;
        std::string uid, role_name, alliance, alliance_id;
        int build = 0, giveup = 0, grow = 0; // giveup, grow: not 0 while it runs
        int fortress_id = 0, city = 0, id = 0;
        std::string name;        // name of the fortress
        int step = 0, total = 0; // garrison of a building: present and full number of troops
        int durable = 0, durable_max = 0;
        JsonValue hurt_rank, power_rank;
        std::string first_name, first_owner; // first player to take the building
        int revive_expire = 0, protect = 0;
        JsonValue guard_list; // the player's own troops there
        Pos pos() const { return {x, y}; }
    };

    struct PosList { // an area
        std::map<Pos, PosInfo> posList;
    };
    std::map<Pos, PosList> mapEventList;           // by area
    std::map<int, LineInfo> lineList;              // marches by id
    std::optional<std::vector<MarkInfo>> markList; // in the order in which they were made; empty until it is told
    std::optional<Pos> mainCityPos;                // the player's city; empty: there is none
    Pos selfPos() const { return mainCityPos.value_or(Pos()); }

    // A building under attack; its garrison falls troop by troop.
    struct Siege {
        int step = 0, total = 0; // remaining troops, full number
        int64_t revive = 0;      // when the whole garrison is back
    };
    struct Fighter { // an army that fights at a building
        LineInfo line;
        int place = 0; // number among the armies at this building
        bool fights = false;
        int64_t until = 0; // the fight is assumed to last until then
    };
    std::map<Pos, Siege> sieges;
    std::map<int, Fighter> fighters;      // by id of the march
    const Siege* siegeAt(Pos tile) const; // null: the garrison is complete, as far as known
    bool stormed(Pos tile) const;         // true: an army fights there
    WonPlaces won;

    enum Answer { Anew, More }; // Anew forgets the known areas
    void initInfo(Json answer, Answer how);
    const PosInfo* getPosInfo(Pos pos) const;                 // null: the area is unknown, or the tile has no record
    int typeOf(Pos pos) const;                                // 0: unknown
    WorldSide sideAt(Pos pos) const;                          // its holder
    void savePosInfo(Pos pos, PosInfo info);                  // ignored if the area is unknown
    static const wow_alliance_building_info* cityAt(Pos pos); // a city or pass of the design rows; null: there is none
    bool knows(Pos area) const { return mapEventList.contains(area); }
    void keepAreas(const std::set<Pos>& near); // forgets all other areas
    void initMarkList(Json answer);
    bool checkMark(Pos pos) const;
    void mark(const MarkInfo& info, bool on);

    // What "notify" tells of a tile. Founds: a fortress is built there. MovesIn, Guards: a troop comes or leaves.
    enum Notice { Fights = 1, Farms = 6, Lost = 7, Founds = 8, Grows = 9, MovesIn = 10, Guards = 16 };

    // Pushed messages. The caller then redraws the tile and the eight around it.
    bool occupied(Json push);                                   // true: won by the player, or a city by their alliance
    void lost(Pos pos);                                         // nobody holds the tile any more
    void countdown(Pos pos, Countdown::Kind kind, int64_t end); // end 0: the countdown is over
    void fortress(Pos pos, const std::string& name, int more);  // a fortress stands there; more: change of its troops
    void moved(const moveInfo& move, WorldSide side);
    void arrived(int march);
    void fight(int march, int64_t end);               // the fight of an arrived army; end 0: it is over
    void guarded(const TileInfo& tile);               // the number of guards on the tile
    void garrison(Pos pos, WorldSide side, int more); // more: number of troops that came; negative: that left

private:
    PosInfo* find(Pos pos);
    PosInfo* findOrMake(Pos pos); // null: the area is unknown
    void addSides(const PosInfo& city);
    void dropSides(Pos city);
    void markAround(Pos pos);
};
BOOST_DESCRIBE_STRUCT(WorldWarData::MarkInfo, (), (x, y, id, name, type, durable))
BOOST_DESCRIBE_STRUCT(WorldWarData::LineInfo, (), (id, fx, fy, tx, ty, start_time, run_time, uid, model, alliance_id))
BOOST_DESCRIBE_STRUCT(WorldWarData::moveInfo, (), (fx, fy, tx, ty, uid, role_name, uname, level, quality))
BOOST_DESCRIBE_STRUCT(WorldWarData::TileInfo, (),
    (type, x, y, uid, role_name, alliance, alliance_id, build, giveup, grow, fortress_id, city, id, name, step, total,
        durable, durable_max, hurt_rank, power_rank, first_name, first_owner, revive_expire, protect, guard_list))
