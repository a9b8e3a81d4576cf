// Tables that only the ladder reads.
#pragma once
#include "data/Table.h"
#include "pieces/PlayedCard.h"

struct ladder { // a division
    int ladder_rank = 0;
    std::string name;
    int total_num = 0, player_num = 0, team_num = 0;
    int up_num = 0, down_num = 0; // number of players of a group who move up or down each evening
    int next_id = 0, prev_id = 0;
    std::string desc;
    int combat_type_monster = 0, combat_type_player = 0;
};
BOOST_DESCRIBE_STRUCT(ladder, (),
    (ladder_rank, name, total_num, player_num, team_num, up_num, down_num, next_id, prev_id, desc, combat_type_monster,
        combat_type_player))

struct ladder_card : played_card {
    std::string icon;
};
BOOST_DESCRIBE_STRUCT(ladder_card, (played_card), (icon))

struct ladder_rank_reward { // reward for a range of places in a division
    int id = 0, ladder_rank = 0;
    int start_rank = 0, end_rank = 0;
    std::string res;                // reward text
    int start_day = 0, end_day = 0; // days since the server was opened
};
BOOST_DESCRIBE_STRUCT(ladder_rank_reward, (), (id, ladder_rank, start_rank, end_rank, res, start_day, end_day))

struct LadderTables {
    TableStore& in;
    Table<ladder> LadderList{in, "ladder", "ladder_rank"};
    Table<ladder_card> ladderCardList{in, "ladder_card", "id"};
    Table<ladder_rank_reward> LadderRankRewardList{in, "ladder_rank_reward", "id"};
};
