// Design tables for the anniversary and the magical girls.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct act_anniversary {
    int id = 0, open_time = 0, over_time = 0, close_time = 0; // times in Unix seconds
    std::string desc, display_open_time, display_over_time, display_close_time;
};
BOOST_DESCRIBE_STRUCT(act_anniversary, (),
    (id, open_time, over_time, close_time, desc, display_open_time, display_over_time, display_close_time))

struct act_anniversary_day { // a task
    int id = 0, show_day = 0, level_limit = 0;
    std::string menu, title; // menu: entry that leads to the task; empty: none
    int achievement_id = 0;  // the quest that measures the progress
    std::string res, icon;   // res: reward text
};
BOOST_DESCRIBE_STRUCT(act_anniversary_day, (), (id, show_day, level_limit, menu, title, achievement_id, res, icon))

struct act_anniversary_exchange {
    int id = 0;
    std::string cost, reward; // reward texts
    int limit = 0;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(act_anniversary_exchange, (), (id, cost, reward, limit, desc))

struct act_magical_girl_buy { // price of the girls' books, which rises with each purchase
    int num = 0;              // number of the purchase
    std::string req_1, req_2, req_3;
};
BOOST_DESCRIBE_STRUCT(act_magical_girl_buy, (), (num, req_1, req_2, req_3))

struct FestivalTables {
    TableStore& in;
    Table<act_anniversary> ActAnniversaryList{in, "act_anniversary", "id"};
    Table<act_anniversary_day> ActAnniversarydayList{in, "act_anniversary_day", "id"};
    Table<act_anniversary_exchange> ActAnniversaryexchangeList{in, "act_anniversary_exchange", "id"};
    Table<act_magical_girl_buy> ActMagicalGirlBuyList{in, "act_magical_girl_buy", "num"};
};
