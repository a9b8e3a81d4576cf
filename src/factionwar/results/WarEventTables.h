// The events that may follow a fight for a city.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct league_war_event {
    enum Outcome { Morale = 1, Damage, Reward, Nothing };
    int id = 0;       // from 1 to 9, because the names of their pictures may add a digit for the outcome
    std::string desc; // the story
    int type_success = 0;
    std::string desc_success;
    std::string value_success; // morale like "5" or "-5", damage like "+5%", or a reward text with one entry
    int type_fail = 0;
    std::string desc_fail, value_fail;
    int rate_success = 0; // in percent
};
BOOST_DESCRIBE_STRUCT(league_war_event, (),
    (id, desc, type_success, desc_success, value_success, type_fail, desc_fail, value_fail, rate_success))

struct WarEventTables {
    TableStore& in;
    Table<league_war_event> LeagueWarEventList{in, "league_war_event", "id"};
};
