// Design tables for summoning, scouting, the market and the lucky cards.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// A pool of heroes: 1 is paid with tickets, 2 with diamonds. The client reads the prices; the rest tells the game
// server how to draw.
struct summon_info {
    int id = 0, type = 0;
    std::string req_1, req_10;          // reward texts: prices of one draw and of ten
    std::string luck_1, luck_2, luck_3; // luck_1: list ";" of "quality:weight"
    int ensure_appraise = 0;            // 1: ten draws include a hero of the best quality available
    int free_num = 0, free_hour = 0;    // free draws, and the hours until the next ones
    std::string res;                    // reward text: a bonus for each draw
};
BOOST_DESCRIBE_STRUCT(summon_info, (),
    (id, type, req_1, req_10, luck_1, luck_2, luck_3, ensure_appraise, free_num, free_hour, res))

// A level of scouting, numbered from 1.
struct scout_info {
    int scout_level = 0;
    std::string name;
    int unlock_level = 0; // number of the adventure site that opens this level
    std::string appraise_all, appraise_normal, appraise_pro;
    int appraise_floor_normal = 0, add_luck_normal = 0, appraise_floor_pro = 0, add_luck_pro = 0;
    std::string desc_normal, desc_pro;
};
BOOST_DESCRIBE_STRUCT(scout_info, (),
    (scout_level, name, unlock_level, appraise_all, appraise_normal, appraise_pro, appraise_floor_normal,
        add_luck_normal, appraise_floor_pro, add_luck_pro, desc_normal, desc_pro))

struct scout_buy_place {
    int num = 0;     // rooms bought so far
    std::string req; // reward text
};
BOOST_DESCRIBE_STRUCT(scout_buy_place, (), (num, req))

// A gift for drawing lucky cards.
struct act_luck_card_bonus {
    int id = 0, num = 0; // num: the progress that it needs
    std::string res;     // reward text
};
BOOST_DESCRIBE_STRUCT(act_luck_card_bonus, (), (id, num, res))

struct RecruitTables {
    TableStore& in;
    Table<summon_info> SummonInfoList{in, "summon_info", "id"};
    Table<scout_info> ScoutInfo{in, "scout_info", "scout_level"};
    Table<scout_buy_place> ScoutBuyPlace{in, "scout_buy_place", "num"};
    Table<act_luck_card_bonus> ActLuckCardBonusList{in, "act_luck_card_bonus", "id"};
};
