// What only the armies of the world war look up.
#pragma once
#include "data/Table.h"

struct wow_fortress_level {
    int level = 0;              // 1 to 4
    std::string cost;           // of the step that leads to it
    int value1 = 0, value2 = 0; // troops that find room; so much harder to take
    int cd = 0;                 // seconds that it takes
};
BOOST_DESCRIBE_STRUCT(wow_fortress_level, (), (level, cost, value1, value2, cd))

struct WorldArmyTables {
    TableStore& in;
    Table<wow_fortress_level> WowFortressLevelList{in, "wow_fortress_level", "level"};
};
