// Design tables that only the armies of the world war use.
#pragma once
#include "data/Table.h"

struct wow_fortress_level {
    int level = 0;              // 1 to 4
    std::string cost;           // price of this level
    int value1 = 0, value2 = 0; // value1: places for troops; value2: added defence
    int cd = 0;                 // seconds to build it
};
BOOST_DESCRIBE_STRUCT(wow_fortress_level, (), (level, cost, value1, value2, cd))

struct WorldArmyTables {
    TableStore& in;
    Table<wow_fortress_level> WowFortressLevelList{in, "wow_fortress_level", "level"};
};
