// Tables for the land war: the lands, the rewards and the cards.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct union_war_land { // ids run from 1 without gaps
    int id = 0;
    std::string name;
    int star = 0; // 1 to 6; more stars mean more mines
    int appraise = 0;
    std::string gem_construct;
};
BOOST_DESCRIBE_STRUCT(union_war_land, (), (id, name, star, appraise, gem_construct))

struct union_war_land_reward { // reward for a land, depending on the server's age in days
    int id = 0, land_id = 0;
    int start_day = 0, end_day = 0;
    std::string res, res_cross; // reward texts; res_cross: in a war against orders of other servers
};
BOOST_DESCRIBE_STRUCT(union_war_land_reward, (), (id, land_id, start_day, end_day, res, res_cross))

struct union_war_rank_reward { // reward for a range of players' ranks; ids run from 1 without gaps
    int id = 0;
    int start_day = 0, end_day = 0;
    int start_rank = 0, end_rank = 0;
    std::string res, res_cross;
};
BOOST_DESCRIBE_STRUCT(union_war_rank_reward, (), (id, start_day, end_day, start_rank, end_rank, res, res_cross))

struct union_war_card { // a card that an order plays on another one
    int id = 0;
    std::string name;
    int weight = 0;
    int category = 0; // 1: good, 2: bad
    int type = 0;
    int add_self = 0, add_target = 0;
    int effect_value = 0; // of a single card
    std::string desc_1;   // for the card panel
    std::string desc_2;
    std::string desc_3; // for the animation
    std::string desc_4; // for the order that has played it
    bool good() const { return category == 1; }
};
BOOST_DESCRIBE_STRUCT(union_war_card, (),
    (id, name, weight, category, type, add_self, add_target, effect_value, desc_1, desc_2, desc_3, desc_4))

struct LandWarTables {
    TableStore& in;
    Table<union_war_land> UnionWarLandList{in, "union_war_land", "id"};
    Table<union_war_land_reward> UnionWarLandRewardList{in, "union_war_land_reward", "id"};
    Table<union_war_rank_reward> UnionWarRankRewardList{in, "union_war_rank_reward", "id"};
    Table<union_war_card> UnionWarCardList{in, "union_war_card", "id"};
};
