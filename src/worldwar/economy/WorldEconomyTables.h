// Design tables of the sciences in the world war.
#pragma once
#include "data/Table.h"

struct wow_city_science {
    int id = 0; // from 1, without gaps
    std::string name;
    std::string open_condition; // "3:5;8:1": required sciences and their levels; empty: open from the start
    std::string des;
    std::string max_des;                // effect of the highest level; empty: none of its own
    int start_level = 0, level_max = 0; // level when it opens, and highest level
};
BOOST_DESCRIBE_STRUCT(wow_city_science, (), (id, name, open_condition, des, max_des, start_level, level_max))

struct wow_city_science_level {
    int id = 0; // 10000 + science * 100 + level
    int science_id = 0, level = 0;
    int type_id_1 = 0; // rows of wow_science_type; 0: none
    std::string type_value_1;
    int type_id_2 = 0;
    std::string type_value_2;
    int type_id_3 = 0;
    std::string type_value_3;
    std::string cost; // reward text
    int cd = 0;       // seconds of research
};
BOOST_DESCRIBE_STRUCT(wow_city_science_level, (),
    (id, science_id, level, type_id_1, type_value_1, type_id_2, type_value_2, type_id_3, type_value_3, cost, cd))

struct wow_science_type { // an effect
    int id = 0;
    std::string des;
};
BOOST_DESCRIBE_STRUCT(wow_science_type, (), (id, des))

struct WorldEconomyTables {
    TableStore& in;
    Table<wow_city_science> WowCityScienceList{in, "wow_city_science", "id"};
    Table<wow_city_science_level> WowCityScienceLevelList{in, "wow_city_science_level", "id"};
    Table<wow_science_type> WowScienceTypeList{in, "wow_science_type", "id"};
};
