// Design tables for the shop and the daily gifts. Other tables of the same features: pay_info has the cards and packs
// of diamonds, vip the features that a card unlocks, act_level_gift the gifts for levels.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// --- the shop ---

struct mall { // an item of the shop
    int id = 0;
    int rank = 0;     // its position
    std::string type; // tuijian: recommended, cailiao: materials
    std::string name, des;
    std::string buy_value, buy_money; // reward texts with one entry: the item, and the price of one
    int buy_max = 0;                  // how many can be bought; 0: no limit
    std::string sp_icon;              // name of its badge; empty: none
};
BOOST_DESCRIBE_STRUCT(mall, (), (id, rank, type, name, des, buy_value, buy_money, buy_max, sp_icon))

struct deposit { // a pack of diamonds in the shop; the row of pay_info with the same id has the price
    int id = 0, type = 0;
    std::string gold, gold_ex;
    int rmb = 0, buy_max = 0;
    int icon = 0; // number of the picture
    int rank = 0;
    std::string des, name;
};
BOOST_DESCRIBE_STRUCT(deposit, (), (id, type, gold, gold_ex, rmb, buy_max, icon, rank, des, name))

struct act_week_card_bonus { // an extra reward for buying the first card
    int id = 0, type = 0;
    std::string reward, name, guide_menu;
};
BOOST_DESCRIBE_STRUCT(act_week_card_bonus, (), (id, type, reward, name, guide_menu))

struct close_beta_reward { // a step of the refund for payments during the beta test; id from 1 to 3
    int id = 0;
    int price_max = 0;    // lowest payment for this step, in yuan
    int back_percent = 0; // refund, in percent of the diamonds bought
    int reward_max = 0;   // upper limit of the refund
};
BOOST_DESCRIBE_STRUCT(close_beta_reward, (), (id, price_max, back_percent, reward_max))

struct so_many_gold { // a day with a login reward
    int id = 0, day = 0;
    std::string normal_reward, super_reward; // super_reward: for owners of a card
};
BOOST_DESCRIBE_STRUCT(so_many_gold, (), (id, day, normal_reward, super_reward))

// --- the sign-in calendar ---

struct gift_sign_in { // a day of a round
    int id = 0;
    int count = 0, round = 0; // count: the day, 1 to 25
    std::string base_res, extra_res;
};
BOOST_DESCRIBE_STRUCT(gift_sign_in, (), (id, count, round, base_res, extra_res))

struct gift_sign_add { // the price of claiming a missed day
    int num = 0;       // 1 for the first one, 2 for the second …
    std::string req;   // reward text
};
BOOST_DESCRIBE_STRUCT(gift_sign_add, (), (num, req))

// --- new players ---

struct act_seven_day {
    int day = 0;
    std::string res;
};
BOOST_DESCRIBE_STRUCT(act_seven_day, (), (day, res))

// A task of the first week. The last row of each day is its special offer instead.
struct act_seven_new {
    int id = 0, open_day = 0, type = 0;
    int achievement_id = 0; // the quest that measures the progress
    std::string reward;
    std::string goods; // only for special offers: a reward text with one entry
    int sale_price = 0, original_price = 0;
    std::string title;
    std::string menu; // menu entry that leads to the task
};
BOOST_DESCRIBE_STRUCT(act_seven_new, (),
    (id, open_day, type, achievement_id, reward, goods, sale_price, original_price, title, menu))

// --- every day ---

struct act_active { // a task of the day
    int id = 0, show_id = 0;
    std::string title, menu;
    int level_limit = 0;
    int achievement_id = 0; // the quest that measures the progress
    int pre_quest_id = 0;
    std::string res;
    int active_point = 0;
    std::string icon;
};
BOOST_DESCRIBE_STRUCT(act_active, (),
    (id, show_id, title, menu, level_limit, achievement_id, pre_quest_id, res, active_point, icon))

struct act_active_box { // a chest for reaching a number of points (up to 100)
    int id = 0, active_point = 0;
    std::string reward;
};
BOOST_DESCRIBE_STRUCT(act_active_box, (), (id, active_point, reward))

struct act_active_day { // a game mode that can be played each day; id from 1 to 6
    int id = 0, type = 0;
    std::string name, desc, reward_icon;
    int open_level = 0;
    std::string time_desc, icon, menu;
};
BOOST_DESCRIBE_STRUCT(act_active_day, (), (id, type, name, desc, reward_icon, open_level, time_desc, icon, menu))

struct WelfareTables {
    TableStore& in;
    Table<mall> MallList{in, "mall", "rank"};
    Table<deposit> DepositList{in, "deposit", "id"};
    Table<act_week_card_bonus> ActWeekCardBonusList{in, "act_week_card_bonus", "id"};
    Table<close_beta_reward> CloseBetaRewardList{in, "close_beta_reward", "id"};
    Table<so_many_gold> SoManyGoldList{in, "so_many_gold", "id"};
    Table<gift_sign_in> SignInList{in, "gift_sign_in", "id"};
    Table<gift_sign_add> SignAddList{in, "gift_sign_add", "num"};
    Table<act_seven_day> ActSevenDayList{in, "act_seven_day", "day"};
    Table<act_seven_new> ActSevenNewList{in, "act_seven_new", "id"};
    Table<act_active> ActActiveList{in, "act_active", "id"};
    Table<act_active_box> ActActiveBoxList{in, "act_active_box", "id"};
    Table<act_active_day> ActActiveDayList{in, "act_active_day", "id"};
};
