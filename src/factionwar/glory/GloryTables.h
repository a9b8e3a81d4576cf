// The grades of glory in the faction war.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_war_glory {
    int id = 0;
    std::string name;         // ends in one digit, which the war map shows separately
    int glory_num = 0;        // glory needed for this grade
    std::string effect_value; // separated by ";", like "atk:5"
    std::string icon;
};
BOOST_DESCRIBE_STRUCT(league_war_glory, (), (id, name, glory_num, effect_value, icon))

struct GloryTables {
    TableStore& in;
    Table<league_war_glory> LeagueWarGloryList{in, "league_war_glory", "id"};
};
