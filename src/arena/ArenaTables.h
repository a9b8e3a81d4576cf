// Tables that only the arena reads. Its tiers: arena_info.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct arena_num_pay { // a fight beyond the free ones
    int num = 0;       // the so-manieth of the day
    std::string req;   // a reward text
};
BOOST_DESCRIBE_STRUCT(arena_num_pay, (), (num, req))

struct arena_box_pay { // the chest that arena points open
    int num = 0;       // for the so-manieth time
    std::string req;   // a reward text
};
BOOST_DESCRIBE_STRUCT(arena_box_pay, (), (num, req))

struct arena_rank_reward { // what the settlement brings
    int id = 0;
    int arena_rank = 0;               // the tier
    int start_rank = 0, end_rank = 0; // places, both included
    std::string res;                  // a reward text
};
BOOST_DESCRIBE_STRUCT(arena_rank_reward, (), (id, arena_rank, start_rank, end_rank, res))

struct ArenaTables {
    TableStore& in;
    Table<arena_num_pay> ArenaNumPayList{in, "arena_num_pay", "num"};
    Table<arena_box_pay> ArenaBoxPayList{in, "arena_box_pay", "num"};
    Table<arena_rank_reward> ArenaRankRewardList{in, "arena_rank_reward", "id"};
};
