// Tables that only the events of the street read.
#pragma once
#include "core/tools/DayHours.h"
#include "data/Record.h"
#include "data/Table.h"

// Something warm at certain hours, or a bite for who stays a while.
struct act_meal {
    int id = 0;
    int start_day = 0, end_day = 0; // of the server, on which it is served
    std::string res;                // reward text
    int type = 0;                   // AtHours, Online
    std::string time;               // "12-14": from twelve until the end of the fourteenth hour; or minutes online
    enum { AtHours = 1, Online = 2 };
    std::string span() const; // of the first kind: "12:00-15:00"; empty: it never comes
    DayHours hours() const { return DayHours(span()); }
    bool allDay() const { return type == AtHours && time == "0-23"; }
    int begins() const { return toNumber(time.substr(0, time.find('-'))); } // an hour
    int minutes() const { return toNumber(time); }
};
BOOST_DESCRIBE_STRUCT(act_meal, (), (id, start_day, end_day, res, type, time))

// A target of the first days. Who reaches it is given the one that follows it.
struct act_target_gift {
    int id = 0, show_id = 0;
    std::string title;
    int achievement_id = 0; // the quest with which it counts
    int pre_quest_id = 0;   // the target before it
    std::string res;        // reward text
    std::string guide_menu; // where it is worked on
};
BOOST_DESCRIBE_STRUCT(act_target_gift, (), (id, show_id, title, achievement_id, pre_quest_id, res, guide_menu))

// What the owner of a card is given each day.
struct act_vip_reward {
    int vip_level = 0; // 1 to 3, as in the table "vip"
    std::string res;
};
BOOST_DESCRIBE_STRUCT(act_vip_reward, (), (vip_level, res))

// A level of the lucky cat.
struct act_neko {
    int level = 0;
    int exp = 0;                 // that leads to the next one
    std::string coin;            // reward text: what a knock brings
    std::string level_up_reward; // at its end
};
BOOST_DESCRIBE_STRUCT(act_neko, (), (level, exp, coin, level_up_reward))

struct act_neko_price {
    int id = 0; // of the knocks that are paid, from 1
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
