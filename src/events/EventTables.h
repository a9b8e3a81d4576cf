// Design tables for the street of events.
#pragma once
#include "core/tools/DayHours.h"
#include "data/Record.h"
#include "data/Table.h"

// A meal served at certain hours, or a snack for staying online.
struct act_meal {
    int id = 0;
    int start_day = 0, end_day = 0; // days since the opening of the server
    std::string res;                // reward text
    int type = 0;                   // AtHours or Online
    std::string time;               // AtHours: "12-14" means from 12:00 to 14:59. Online: minutes
    enum { AtHours = 1, Online = 2 };
    std::string span() const; // for AtHours, like "12:00-15:00"; empty: the hours are invalid
    DayHours hours() const { return DayHours(span()); }
    bool allDay() const { return type == AtHours && time == "0-23"; }
    int begins() const { return toNumber(time.substr(0, time.find('-'))); } // first hour, for AtHours
    int minutes() const { return toNumber(time); }
};
BOOST_DESCRIBE_STRUCT(act_meal, (), (id, start_day, end_day, res, type, time))

// A target of a player's first days. Claiming its reward opens the next one.
struct act_target_gift {
    int id = 0, show_id = 0;
    std::string title;
    int achievement_id = 0; // the quest that measures the progress
    int pre_quest_id = 0;   // the previous target
    std::string res;        // reward text
    std::string guide_menu; // menu entry that leads to where the progress is made
};
BOOST_DESCRIBE_STRUCT(act_target_gift, (), (id, show_id, title, achievement_id, pre_quest_id, res, guide_menu))

// The daily gift for owners of a card.
struct act_vip_reward {
    int vip_level = 0; // card: 1 to 3, as in the table "vip"
    std::string res;
};
BOOST_DESCRIBE_STRUCT(act_vip_reward, (), (vip_level, res))

// A level of the lucky cat.
struct act_neko {
    int level = 0;
    int exp = 0;                 // needed for the next level
    std::string coin;            // reward text: the coins for one knock
    std::string level_up_reward; // reward text for reaching the next level
};
BOOST_DESCRIBE_STRUCT(act_neko, (), (level, exp, coin, level_up_reward))

struct act_neko_price {
    int id = 0; // number of the paid knock, from 1
    std::string price;
};
BOOST_DESCRIBE_STRUCT(act_neko_price, (), (id, price))

struct EventTables {
    TableStore& in;
    Table<act_meal> ActMealList{in, "act_meal", "id"};
    Table<act_target_gift> ActTargetGiftList{in, "act_target_gift", "id"};
    Table<act_vip_reward> ActVipRewardList{in, "act_vip_reward", "vip_level"};
    Table<act_neko> ActNekoList{in, "act_neko", "level"};
    Table<act_neko_price> ActNekoPriceList{in, "act_neko_price", "id"};
};
