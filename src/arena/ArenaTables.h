// Tables that only the arena reads. Its tiers are in arena_info.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct arena_num_pay { // the price of a fight after the free ones
    int num = 0;       // number of the paid fight on that day, from 1
    std::string req;   // reward text
};
BOOST_DESCRIBE_STRUCT(arena_num_pay, (), (num, req))

struct arena_box_pay { // the price of the arena's chest
    int num = 0;       // number of the opening, from 1
    std::string req;   // reward text
};
BOOST_DESCRIBE_STRUCT(arena_box_pay, (), (num, req))

struct arena_rank_reward { // the reward at the evening settlement
    int id = 0;
    int arena_rank = 0;               // the tier
    int start_rank = 0, end_rank = 0; // first and last place
    std::string res;                  // reward text
};
BOOST_DESCRIBE_STRUCT(arena_rank_reward, (), (id, arena_rank, start_rank, end_rank, res))

struct ArenaTables {
    TableStore& in;
    Table<arena_num_pay> ArenaNumPayList{in, "arena_num_pay", "num"};
    Table<arena_box_pay> ArenaBoxPayList{in, "arena_box_pay", "num"};
    Table<arena_rank_reward> ArenaRankRewardList{in, "arena_rank_reward", "id"};
};
