// The three factions.
#pragma once
#include "data/Record.h"

struct league_info {
    int id = 0; // 1 to 3
    std::string name, short_name;
    std::string res;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(league_info, (), (id, name, short_name, res, desc))

// A post at the court of a faction, from "1" (its head) to "7".
struct league_position {
    std::string position;
    std::string name;
    int max = 0; // number of players who can have it
    int can_modify = 0;
    std::string reward; // reward text
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(league_position, (), (position, name, max, can_modify, reward, desc))

struct league_level {
    int level = 0, exp = 0;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(league_level, (), (level, exp, name))

struct league_war_list {
    int id = 0;
    std::string open_period, route;
};
BOOST_DESCRIBE_STRUCT(league_war_list, (), (id, open_period, route))

struct league_war_rank_reward {
    int id = 0;                       // number of the row, from 0
    int start_rank = 0, end_rank = 0; // both inclusive
    std::string res;                  // reward text
};
BOOST_DESCRIBE_STRUCT(league_war_rank_reward, (), (id, start_rank, end_rank, res))
