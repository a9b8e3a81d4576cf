// The armies of the world war, the bases from which they march, and the reports of their fights. Each troop and each
// hero stands here once. WorldArmyHub hands every answer about them to this model before any panel hears it, so a panel
// only shows what is here:
//
//   auto& army = Data->of<WorldWarArmyData>();
//   for (auto& troop : army.troops) …
//   for (int pid : army.places(troop.id)) …
#pragma once
#include "core/models/BaseData.h"
#include <optional>

struct ItemInfo;
struct wow_alliance_building_info;
struct wow_city_area;
struct wow_city_map;

using TroopPlaces = std::array<int, 5>; // hero ids, the first place first; 0: empty

class WorldWarArmyData : public BaseData {
public:
    // --- troops of heroes with soldiers ---

    struct Soldiers { // a hero in the army
        int heroid = 0;
        int num = 0, max = 0; // soldiers
        int power = 0, speed = 0;
        int conscript = 0, expire = 0; // conscript: soldiers under way; expire: when they arrive
        int troopid = 0, stamina = 0, level = 0;
        int pos = 0; // place in the troop, from 1; 0: in no troop, or not told yet
    };
    struct Troop {
        enum State { Idle, Conscripts, Away, Busy }; // Conscripts: takes in soldiers; Busy: away, but not on the march
        int id = 0;                                  // from 1
        int power = 0, speed = 0, leader = 0;
        int num = 0, max = 0; // soldiers
        int state = Idle;
        int place = 0;  // fortress where it lives; 0: the main city
        int posmax = 0; // places for heroes
    };
    struct Base {   // a troop lives here, and marches from here
        int id = 0; // 0: the main city
        int x = 0, y = 0, level = 0;
        std::string name;
        int bonus = 0; // conscription is shorter by so many hundredths
        // Only for a fortress that the player has looked at:
        int buildup = 0;         // when its construction ends; 0: there is none
        std::vector<int> troops; // on its floors, from the lowest
    };
    std::map<int, Soldiers> heroes; // by hero id
    std::vector<Troop> troops;
    std::map<int, Base> bases; // by id
    int reserve = 0;           // soldiers who can join a troop at once
    bool known = false;        // all troops have been told, not only those of a fortress

    Soldiers* hero(int pid); // null: unknown
    Troop* troop(int id);    // null: unknown
    Base& base(int id);      // an empty one if it is unknown
    std::vector<const Soldiers*> members(int troop) const;
    TroopPlaces places(int troop) const;

    enum News { Idle, SetsOut, Busy = 3, AtHome }; // states of a troop in the message "finish"

    // What the server tells
    void onTroop(Json answer);         // all troops, heroes and bases
    void onConscriptInfo(Json answer); // who stands where in one of them
    void onFortressInfo(Json answer);  // a fortress with its troops
    void onSetHero(Json answer);       // a hero has changed places, perhaps with another one
    void onConscript(Json answer);     // soldiers are under way, or have come from the reserve
    void onSpeed(Json answer);         // some of them have come from the reserve after all
    void onCancel(Json answer);        // they are sent home
    void onConscriptDone(Json answer); // they have arrived
    void onFinish(Json answer);        // a troop has set out or is back

    // --- fortresses and fields ---

    struct FortressBasicInfo {
        int id = 0, x = 0, y = 0, level = 0;
        std::string name;
        int durable = 0, durable_max = 0, num = 0; // num: troops inside
    };
    struct FieldInfo {
        int id = 0; // row of wow_personal_building_info; for a wall, of wow_alliance_building_info
        int x = 0, y = 0, durable = 0, type = 0;
    };
    struct FortressList {
        std::vector<FortressBasicInfo> list;
        int max = 0; // as many as the player can have
    };
    struct FieldList {
        std::vector<FieldInfo> list;
    };
    struct BuildingInfo {
        int id = 0, state = 0;
    };
    struct BuildingField {
        int x = 0, y = 0, country = 0; // 0: unknown
    };
    struct BuildingCountry {
        int country = 0;
        std::vector<BuildingField> fieldList;
    };
    struct CityAreaInfo {
        const wow_city_area* ca_info = nullptr;
        const wow_alliance_building_info* duke = nullptr;
        std::vector<const wow_alliance_building_info*> abList;
    };
    struct CityMapInfo {
        const wow_city_map* cm_info = nullptr;
        std::vector<CityAreaInfo> caList;
        std::vector<const wow_alliance_building_info*> barrList;
    };

    // --- troops that are out ---

    struct WarListInfo { // also troops of others on the same tile
        enum State { Stationed, Marching, Fighting, Returning, Farming, Holding }; // texts: Wow3WarList.State.0 to 5
        int id = 0;
        int state = Stationed;
        int num = 0;        // soldiers
        int leader = 0;     // hero id; 0: a troop of another player
        int place = 0;      // fortress where it lives; 0: the main city
        int taskid = 0;     // id of its march
        int x = 0, y = 0;   // where it is or marches to
        int64_t expire = 0; // when its present task ends
        std::string uid, role_name, mod;
        int side = 0, quality = 0; // side 0: the player's own troop
        bool own() const { return side <= 1; }
    };

    // --- soldiers as plain counts, for older screens ---

    struct TroopInfo {
        int id = 0, num = 0; // id: level of the soldiers
    };
    struct RecruitInfo {
        int id = 0, num = 0, expire = 0;
    };
    struct CureInfo {
        int expire = 0;
        std::vector<TroopInfo> cureList;
    };
    struct VacationInfo {
        int type = 0, expire = 0;
        std::vector<TroopInfo> vacationList;
    };
    struct TroopAllInfo {
        std::vector<TroopInfo> availableList, woundList, fightList;
        std::optional<RecruitInfo> recruitInfo;
        std::optional<CureInfo> cureInfo;
        std::optional<VacationInfo> vacationInfo;
        std::optional<int> shield; // when the protection ends
    };
    static std::vector<TroopInfo> soldiers(Json countsByLevel);
    static CureInfo cure(Json answer);
    static VacationInfo vacation(Json answer);

    // --- reports ---

    struct ReportBase {
        std::string id, name, mod, leader, alliance;
        int total = 0, quality = 0;
    };
    struct ReportInfo {
        int id = 0, type = 0, tileid = 0, grab = 0;
        int win = 0; // 0 the attacker won, 1 the defender, 2 nobody
        int x = 0, y = 0, time = 0, count = 0;
        ReportBase attacker, defender;
    };
    struct ReportHero {
        int num = 0, alive = 0, wounded = 0;
        std::string mod;
        int level = 0;
    };
    struct ReportTroop {
        std::string id, name, mod, leader, alliance;
        int total = 0, alive = 0, quality = 0, weapon_type = 0;
        std::vector<ReportHero> list;
    };
    struct ReportExp {
        int sysid = 0, level = 0, exp = 0, levelup = 0;
    };
    struct ReportDetailList {  // one fight of the report
        std::string combat_id; // empty: there is no replay
        int win = 0, exp = 0;
        std::string res;
        int alliance_exp = 0, exploit = 0;
        std::vector<ReportExp> explist;
        ReportTroop attacker, defender;
    };
    struct ReportDetail {
        int id = 0, type = 0, tileid = 0, x = 0, y = 0, win = 0, time = 0, count = 0;
        int hold = 0, durable = 0, limited = 0, grab = 0;
        std::vector<ReportDetailList> list;
    };

    FortressList fortresses;
    FieldList fields;
    std::vector<WarListInfo> warList;
    std::optional<TroopAllInfo> troopAllInfo;
    std::vector<ItemInfo> itemList; // always empty at present

    const WarListInfo* getWarListInfo(int taskid) const; // null: none of the player's troops is on this march
    void initTroopList(Json answer);

    static CityMapInfo initCityMap(const wow_city_map& row);
    static std::map<int, BuildingInfo> initBuildingInfo(Json answer);
    static std::vector<BuildingField> initBuildingList(Json fields); // "12-30", "12-30-2"

    WorldWarArmyData();
    ~WorldWarArmyData() override;

private:
    void enlist(Json answer, bool atOnce);
    void count();
};
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::Soldiers, (),
    (heroid, num, max, power, speed, conscript, expire, troopid, stamina, level, pos))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::Troop, (), (id, power, speed, leader, num, max, state, place, posmax))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::Base, (), (id, x, y, level, name, bonus, buildup))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::FortressBasicInfo, (), (id, x, y, level, name, durable, durable_max, num))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::FieldInfo, (), (id, x, y, durable, type))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::FortressList, (), (list, max))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::FieldList, (), (list))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::BuildingInfo, (), (id, state))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::WarListInfo, (),
    (id, state, num, leader, place, taskid, x, y, expire, uid, role_name, mod, side, quality))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::RecruitInfo, (), (id, num, expire))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::CureInfo, (), (expire))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::VacationInfo, (), (type, expire))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::ReportBase, (), (id, name, mod, leader, alliance, total, quality))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::ReportInfo, (),
    (id, type, tileid, grab, win, x, y, time, count, attacker, defender))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::ReportHero, (), (num, alive, wounded, mod, level))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::ReportTroop, (),
    (id, name, mod, leader, alliance, total, alive, quality, weapon_type, list))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::ReportExp, (), (sysid, level, exp, levelup))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::ReportDetailList, (),
    (combat_id, win, exp, res, alliance_exp, exploit, explist, attacker, defender))
BOOST_DESCRIBE_STRUCT(WorldWarArmyData::ReportDetail, (),
    (id, type, tileid, x, y, win, time, count, hold, durable, limited, grab, list))
