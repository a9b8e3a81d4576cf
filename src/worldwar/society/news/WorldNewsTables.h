// Design tables of rewards in the world war: login days, ranks in the sieges and in the season; and the season's texts.
#pragma once
#include "data/Table.h"

struct wow_daily_reward {
    int id = 0; // required days
    std::string res;
};
BOOST_DESCRIBE_STRUCT(wow_daily_reward, (), (id, res))

struct wow_siege_rank_reward {
    int id = 0;      // rank, 1 to 10
    std::string res; // one entry of a reward text
};
BOOST_DESCRIBE_STRUCT(wow_siege_rank_reward, (), (id, res))

struct wow_season_rank_reward {
    int id = 0; // rank, 1 to 5
    std::string reward;
};
BOOST_DESCRIBE_STRUCT(wow_season_rank_reward, (), (id, reward))

struct wow_season_desc {
    enum { Title = 1, RewardTime, Rules, Tip, NoTime, Times }; // Times: has places for the end and the day of rewards
    int id = 0;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(wow_season_desc, (), (id, desc))

struct WorldNewsTables {
    TableStore& in;
    Table<wow_daily_reward> WowDailyRewardList{in, "wow_daily_reward", "id"};
    Table<wow_siege_rank_reward> WowSiegeRankReward{in, "wow_siege_rank_reward", "id"};
    Table<wow_season_rank_reward> wowseasonrankrewardList{in, "wow_season_rank_reward", "id"};
    Table<wow_season_desc> wowseasondescList{in, "wow_season_desc", "id"};
};
