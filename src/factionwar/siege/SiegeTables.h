// What lives on the battlefield cost.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_war_life {
    int num = 0;         // the first, second … purchase
    std::string req;     // its price: a reward text
    std::string buy_num; // what it brings: likewise
};
BOOST_DESCRIBE_STRUCT(league_war_life, (), (num, req, buy_num))

struct SiegeTables {
    TableStore& in;
    Table<league_war_life> LeagueWarLifeList{in, "league_war_life", "num"};
};
