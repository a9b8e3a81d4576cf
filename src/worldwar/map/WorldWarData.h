// The map of the world war as the server has told it: the areas around the player's view, the marches, the places that
// the player has marked, and the licences. Each push changes the record here; the map draws a tile from its record.
//
//   auto& world = Data->of<WorldWarData>();
//   world.initInfo(msg.data(), WorldWarData::Anew);          // "getinfo"; "load" adds: WorldWarData::More
//   if (auto* tile = world.getPosInfo({412, 87})) …          // null: nothing is known but its terrain
//   if (world.occupied(msg.data())) …                        // the player has won it; so for each push
//
// Armies and reports are in WorldWarArmyData, income and research in WorldWarEconomyData, alliances, news and targets
// in WorldWarSocietyData. Who leaves the war, or chooses a country, calls clearWorldWar(): all four begin anew.
#pragma once
#include "core/models/BaseData.h"
#include "worldwar/map/WonPlaces.h"
#include <optional>
#include <set>

struct wow_alliance_building_info;

// What a tile is.
enum WorldTile {
    TILE_CITY = 1,        // a player's main city
    TILE_LAND,            // brings resources
    TILE_SIDE,            // one of the eight around a main city
    TILE_BUILDING_SMALL,  // of an alliance: a pass
    TILE_BUILDING_MIDDLE, // a small city
    TILE_BUILDING_LARGE,  // a big one
    TILE_FORTRESS,        // a player's
    TILE_BUILDING_WALL,   // of a city of an alliance
};
inline bool isBuilding(int type) { return type >= TILE_BUILDING_SMALL && type <= TILE_BUILDING_LARGE; }

// Whose it is.
enum WorldSide { SIDE_NONE, SIDE_SELF, SIDE_ALLY, SIDE_ENEMY };

class WorldWarData : public BaseData {
public:
    WorldWarData();
    ~WorldWarData() override;

    using Pos = WorldPos;
    Property<int> x{this, "x"}, y{this, "y"}; // of the player's city as "getinfo" tells it; 0: they have none
    Property<int> city{this, "city"};         // the player's country
    Property<std::string> alliance_id{this, "alliance_id"};
    Property<int> license_num{this, "license_num"}, license_expire{this, "license_expire"},
        license_buy{this, "license_buy"};
    Property<int> exchange{this, "exchange"};       // 1: resources can be exchanged
    Property<int> target_open{this, "target_open"}; // 1: there are targets of type 4
    Property<int> select{this, "select"};           // contacts that are ticked
    Property<int> position1{this, "position1"}, position2{this, "position2"}, position3{this, "position3"};

    struct CityInfo {
        std::string uname, league_short; // of the owner, or of the fortress; of their alliance
    };
    struct Countdown {
        enum Kind { None, GiveUp, Build, Farm, Fight };
        int kind = None;
        int64_t end = 0;
        bool operator==(const Countdown&) const = default;
    };
    struct Garrison {
        int side = SIDE_NONE;
        int num = 0; // troops on the tile; 0: they stand on one beside it
        bool operator==(const Garrison&) const = default;
        static Garrison read(std::string_view text); // "1|4", "-1"
    };
    struct PosInfo { // a tile
        int type = 0, side = SIDE_NONE;
        Pos pos;
        std::string uid; // owner; often not told
        const wow_alliance_building_info* buildInfo = nullptr;
        CityInfo city;
        Countdown showCD;
        Garrison def;
        int armyNum = 0;     // troops in a fortress
        int64_t protect = 0; // until then nobody can attack it
    };
    struct MarkInfo { // a bookmark
        int x = 0, y = 0, id = 0;
        std::string name;
        int type = 0, durable = 0;
    };
    struct LineInfo { // a march
        int id = 0;
        int fx = 0, fy = 0, tx = 0, ty = 0; // from, to
        int start_time = 0, run_time = 0;
        std::string uid, model, alliance_id;
        static std::optional<LineInfo> getLineInfo(std::string_view text); // none: it is damaged
        int64_t arrival() const { return int64_t(start_time) + run_time; }
        int64_t left(int64_t now) const { return std::max<int64_t>(0, arrival() - now); }
        float part(double now) const; // of the way, from 0 to 1
        Pos from() const { return {fx, fy}; }
        Pos to() const { return {tx, ty}; }
    };
    struct moveInfo { // a main city has moved
        int fx = 0, fy = 0, tx = 0, ty = 0;
        std::string uid, role_name, uname;
        int level = 0, quality = 0;
    };
    struct TileInfo { // the answer to "WorldWar.tile"
        int type = 0, x = 0, y = 0;
        std::string uid, role_name, alliance, alliance_id;
        int build = 0, giveup = 0, grow = 0; // giveup, grow: not 0 while it runs
        int fortress_id = 0, city = 0, id = 0;
        std::string name;        // of the fortress
        int step = 0, total = 0; // the garrison of a building: now, whole
        int durable = 0, durable_max = 0;
        JsonValue hurt_rank, power_rank;
        std::string first_name, first_owner; // who was the first to take the building
        int revive_expire = 0, protect = 0;
        JsonValue guard_list; // the player's own troops there
        Pos pos() const { return {x, y}; }
    };

    struct PosList { // an area
        std::map<Pos, PosInfo> posList;
    };
    std::map<Pos, PosList> mapEventList;             // by area
    std::map<int, LineInfo> lineList;                // marches by id
    std::optional<std::map<Pos, MarkInfo>> markList; // empty until the server has told it
    Pos selfPos;                                     // where the player's city is by now
    std::optional<Pos> mainCityPos;                  // the same; empty: there is none

    // A building whose garrison falls troop by troop, as its tile tells it.
    struct Siege {
        int step = 0, total = 0; // so many still stand, of so many
        int64_t revive = 0;      // then all are back
    };
    struct Fighter { // an army that has reached a building
        LineInfo line;
        int place = 0; // among those at the same building
        bool fights = false;
        int64_t until = 0; // what one knows of it holds so long
    };
    std::map<Pos, Siege> sieges;
    std::map<int, Fighter> fighters;      // by march
    const Siege* siegeAt(Pos tile) const; // null: all its guards stand, as far as one knows
    bool stormed(Pos tile) const;         // somebody fights there
    WonPlaces won;

    enum Answer { Anew, More }; // Anew forgets the areas that are known
    void initInfo(Json answer, Answer how);
    const PosInfo* getPosInfo(Pos pos) const; // null: its area isn't known, or there is nothing to tell
    int typeOf(Pos pos) const;                // 0: nobody knows
    void savePosInfo(Pos pos, PosInfo info);  // does nothing while its area isn't known
    bool checkMapData(Pos area) const { return !mapEventList.contains(area); } // true: it is missing
    void keepAreas(const std::set<Pos>& near);                                 // forgets all others
    void initMarkList(Json answer);
    bool checkMark(Pos pos) const { return markList && markList->contains(pos); }
    void mark(const MarkInfo& info, bool on);

    // What pushes tell. The tile is drawn anew by whoever calls, with the eight around it.
    bool occupied(Json push);                                   // true: the player has won it, or a city their alliance
    void lost(Pos pos);                                         // nobody holds it any more
    void countdown(Pos pos, Countdown::Kind kind, int64_t end); // end 0: it is over
    void fortress(Pos pos, const std::string& name, int more);  // stands there now; so many troops more in it
    void moved(const moveInfo& move, WorldSide side);
    void arrived(int march);
    void fight(int march, int64_t end);               // of an army that has arrived; end 0: it is over
    void guarded(const TileInfo& tile);               // so many guards stand there now
    void garrison(Pos pos, WorldSide side, int more); // troops come or leave

private:
    PosInfo* find(Pos pos);
    PosInfo* findOrMake(Pos pos); // null: its area isn't known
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
