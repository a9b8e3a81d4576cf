// Design tables that only the world war's map and its older screens use.
#pragma once
#include "data/Table.h"

struct wow_map {
    std::string id, landform_id; // landform_id: rows separated by "|", cells by ","
};
BOOST_DESCRIBE_STRUCT(wow_map, (), (id, landform_id))

struct wow_city_area { // a region of a country
    int id = 0;
    int duke_city = 0;        // the largest city: a building of alliances
    std::string marquis_city; // all cities, separated by ","
    std::string barrier;
};
BOOST_DESCRIBE_STRUCT(wow_city_area, (), (id, duke_city, marquis_city, barrier))

struct wow_troop_info { // soldiers by level
    int level = 0, atk = 0, def = 0;
    std::string create_req, cure_req; // prices for one soldier
    int create_second_req = 0, cure_second_req = 0;
    int mine_carry = 0, food_cost_sec = 0, food_cost_attack = 0;
    std::string mine_speed_multi;
};
BOOST_DESCRIBE_STRUCT(wow_troop_info, (),
    (level, atk, def, create_req, cure_req, create_second_req, cure_second_req, mine_carry, food_cost_sec,
        food_cost_attack, mine_speed_multi))

struct wow_troop_multi { // soldiers by kind
    int weapon_type = 0;
    std::string name;
    int monster_id = 0;
    std::string atk_multi, def_multi;
};
BOOST_DESCRIBE_STRUCT(wow_troop_multi, (), (weapon_type, name, monster_id, atk_multi, def_multi))

struct WorldMapTables {
    TableStore& in;
    Table<wow_map, std::string> WowMapList{in, "wow_map", "id"};
    Table<wow_city_area> WowCityAreaList{in, "wow_city_area", "id"};
    Table<wow_troop_info> WowTroopInfoList{in, "wow_troop_info", "level"};
    Table<wow_troop_multi> WowTroopMultiList{in, "wow_troop_multi", "weapon_type"};
};
