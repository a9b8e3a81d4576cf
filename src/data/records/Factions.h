// The factions.
#pragma once
#include "data/Record.h"

struct league_info {
    int id = 0;             // faction id, 1 to 3
    std::string name;       // faction name
    std::string short_name; // short faction name
    std::string res;        // not read by the client
    std::string desc;       // faction description
};
BOOST_DESCRIBE_STRUCT(league_info, (), (id, name, short_name, res, desc))

struct league_position {
    std::string position; // post number as text, "1" to "7"
    std::string name;     // post name
    int max = 0;          // number of holders the post has
    int can_modify = 0;   // not read by the client
    std::string reward;   // reward string of the post's honour rewards
    std::string desc;     // tooltip text of the post's sign
};
BOOST_DESCRIBE_STRUCT(league_position, (), (position, name, max, can_modify, reward, desc))

// Kept, read by no screen.
struct league_level {
    int level = 0;
    int exp = 0;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(league_level, (), (level, exp, name))

// Kept, read by no screen.
struct league_war_list {
    int id = 0;
    std::string open_period;
    std::string route;
};
BOOST_DESCRIBE_STRUCT(league_war_list, (), (id, open_period, route))
