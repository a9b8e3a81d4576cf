// Tables that only the shop and the gifts of each day read. Cards and packs of diamonds: pay_info; what a card allows:
// vip; gifts for levels: act_level_gift.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// --- the shop ---

struct mall { // a good
    int id = 0;
    int rank = 0;     // its place
    std::string type; // tuijian: recommended, cailiao: materials
    std::string name, des;
    std::string buy_value, buy_money; // reward texts of one entry: what it is, what one costs
    int buy_max = 0;                  // so many can be bought; 0: as many as one likes
    std::string sp_icon;              // its badge
};
BOOST_DESCRIBE_STRUCT(mall, (), (id, rank, type, name, des, buy_value, buy_money, buy_max, sp_icon))

struct deposit { // diamonds in the shop: the row of pay_info with the same id is what is paid
    int id = 0, type = 0;
    std::string gold, gold_ex;
    int rmb = 0, buy_max = 0;
    int icon = 0; // number of its picture
    int rank = 0;
    std::string des, name;
};
BOOST_DESCRIBE_STRUCT(deposit, (), (id, type, gold, gold_ex, rmb, buy_max, icon, rank, des, name))

struct act_week_card_bonus { // comes with the cheap first card
    int id = 0, type = 0;
    std::string reward, name, guide_menu;
};
BOOST_DESCRIBE_STRUCT(act_week_card_bonus, (), (id, type, reward, name, guide_menu))

struct close_beta_reward { // a step of what is given back; 1 to 3
    int id = 0;
    int price_max = 0;    // yuan from which it counts
    int back_percent = 0; // of the diamonds that were bought
    int reward_max = 0;   // more than that isn't given
};
BOOST_DESCRIBE_STRUCT(close_beta_reward, (), (id, price_max, back_percent, reward_max))

struct so_many_gold { // a day on which one comes
    int id = 0, day = 0;
    std::string normal_reward, super_reward; // super: for the owners of a card
};
BOOST_DESCRIBE_STRUCT(so_many_gold, (), (id, day, normal_reward, super_reward))

// --- the calendar ---

struct gift_sign_in { // a day of a round
    int id = 0;
    int count = 0, round = 0; // the day, 1 to 25
    std::string base_res, extra_res;
};
BOOST_DESCRIBE_STRUCT(gift_sign_in, (), (id, count, round, base_res, extra_res))

struct gift_sign_add { // a day that was missed
    int num = 0;       // for the so-manieth time
    std::string req;   // costs this
};
BOOST_DESCRIBE_STRUCT(gift_sign_add, (), (num, req))

// --- newcomers ---

struct act_seven_day {
    int day = 0;
    std::string res;
};
BOOST_DESCRIBE_STRUCT(act_seven_day, (), (day, res))

// A task of the newcomer week. The last one of each day is its bargain instead.
struct act_seven_new {
    int id = 0, open_day = 0, type = 0;
    int achievement_id = 0; // the quest that counts for it
    std::string reward;
    std::string goods; // of a bargain: a reward text of one entry
    int sale_price = 0, original_price = 0;
    std::string title;
    std::string menu; // leads there
};
BOOST_DESCRIBE_STRUCT(act_seven_new, (),
    (id, open_day, type, achievement_id, reward, goods, sale_price, original_price, title, menu))

// --- every day ---

struct act_active { // a task
    int id = 0, show_id = 0;
    std::string title, menu;
    int level_limit = 0;
    int achievement_id = 0; // the quest that counts for it
    int pre_quest_id = 0;
    std::string res;
    int active_point = 0;
    std::string icon;
};
BOOST_DESCRIBE_STRUCT(act_active, (),
    (id, show_id, title, menu, level_limit, achievement_id, pre_quest_id, res, active_point, icon))

struct act_active_box { // a chest on the way to 100 points
    int id = 0, active_point = 0;
    std::string reward;
};
BOOST_DESCRIBE_STRUCT(act_active_box, (), (id, active_point, reward))

struct act_active_day { // something that can be done each day; 1 to 6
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
