// Design tables: levels of an alliance, and rights of its posts. AlliancePost.h has the names of the posts.
#pragma once
#include "data/Table.h"

struct wow_alliance_level {
    int level = 0;
    int next_exp = 0;   // experience from the level below to this one
    int member_max = 0; // limit of members
    int plus = 0;       // bonus for its members, in percent
};
BOOST_DESCRIBE_STRUCT(wow_alliance_level, (), (level, next_exp, member_max, plus))

struct wow_alliance_power { // a post
    int id = 0;
    int application = 0, eliminate = 0, announcement = 0, alliance_email = 0; // 1: the post has this right
    std::string name;
};
BOOST_DESCRIBE_STRUCT(wow_alliance_power, (), (id, application, eliminate, announcement, alliance_email, name))

struct AllianceTables {
    TableStore& in;
    Table<wow_alliance_level> WowalliancelevelList{in, "wow_alliance_level", "level"};
    Table<wow_alliance_power> WowAlliancePowerList{in, "wow_alliance_power", "id"};
};
