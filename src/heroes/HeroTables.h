// Tables that only the screens of heroes read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct hero_num {
    int num = 0;   // a place of the formation, 1 to 15
    int level = 0; // of the player, that opens it
};
BOOST_DESCRIBE_STRUCT(hero_num, (), (num, level))

struct HeroTables {
    TableStore& in;
    Table<hero_num> HeroNumList{in, "hero_num", "num"};
};
