// The prices of lives on the battlefield.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_war_life {
    int num = 0;         // 1 for the first purchase
    std::string req;     // price: a reward text
    std::string buy_num; // a reward text, too
};
BOOST_DESCRIBE_STRUCT(league_war_life, (), (num, req, buy_num))

struct SiegeTables {
    TableStore& in;
    Table<league_war_life> LeagueWarLifeList{in, "league_war_life", "num"};
};
