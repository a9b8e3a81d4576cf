// The price of plundering again without waiting.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_war_cd_pay {
    int num = 0;     // 1 for the first time
    std::string req; // a reward text
};
BOOST_DESCRIBE_STRUCT(league_war_cd_pay, (), (num, req))

struct LootTables {
    TableStore& in;
    Table<league_war_cd_pay> LeagueWarCdPayList{in, "league_war_cd_pay", "num"};
};
