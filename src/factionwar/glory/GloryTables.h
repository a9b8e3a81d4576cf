// The grades of glory that one rises to in the faction war.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_war_glory {
    int id = 0;
    std::string name;         // ends in one digit, which the war map shows apart
    int glory_num = 0;        // that one needs for it
    std::string effect_value; // list ";" of "atk:5"
    std::string icon;
};
BOOST_DESCRIBE_STRUCT(league_war_glory, (), (id, name, glory_num, effect_value, icon))

struct GloryTables {
    TableStore& in;
    Table<league_war_glory> LeagueWarGloryList{in, "league_war_glory", "id"};
};
