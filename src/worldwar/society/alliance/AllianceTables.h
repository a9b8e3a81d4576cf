// What the levels of an alliance bring, and what its posts may do. Their names: AlliancePost.h
#pragma once
#include "data/Table.h"

struct wow_alliance_level {
    int level = 0;
    int next_exp = 0;   // that it takes to get here from the level below
    int member_max = 0; // so many can belong to it
    int plus = 0;       // percent: so much more its members get
};
BOOST_DESCRIBE_STRUCT(wow_alliance_level, (), (level, next_exp, member_max, plus))

struct wow_alliance_power { // a post
    int id = 0;
    int application = 0, eliminate = 0, announcement = 0, alliance_email = 0; // 1: has this right
    std::string name;
};
BOOST_DESCRIBE_STRUCT(wow_alliance_power, (), (id, application, eliminate, announcement, alliance_email, name))

struct AllianceTables {
    TableStore& in;
    Table<wow_alliance_level> WowalliancelevelList{in, "wow_alliance_level", "level"};
    Table<wow_alliance_power> WowAlliancePowerList{in, "wow_alliance_power", "id"};
};
