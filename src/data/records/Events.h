// Events, payment, VIP levels and the arena.
#pragma once
#include "data/Record.h"

// A bubble of the town menu that reminds of a feature. Numbered from 1 without gaps.
struct act_bubble_up {
    int id = 0;
    std::string guide_menu; // the feature
    std::string time;       // list "," of hours: "12:00-13:30"
    std::string des;        // with \n for line breaks
    int level = 0;          // of the player, from which it shows
    std::string week;       // list "," of days on which it does not: 0 Sunday
    std::string needs;      // list ";" of members of the role and their range: "gold:1000-;league_id:0-0"
};
BOOST_DESCRIBE_STRUCT(act_bubble_up, (), (id, guide_menu, time, des, level, week, needs))

// A gift for reaching a level. Numbered in the order of taking, from 1 without gaps.
struct act_level_gift {
    int id = 0, level = 0;
    std::string reward; // reward text
    int gold_num = 0;
    std::string name; // of each but the first
};
BOOST_DESCRIBE_STRUCT(act_level_gift, (), (id, level, reward, gold_num, name))

struct pay_info {
    int id = 0;   // 1 the card for a week, 2 for a month, 3 for life
    int type = 0; // 2: diamonds, 3: a lucky card
    std::string name;
    int position = 0;
    int days = 0; // that a card lasts; 0: for ever
    int gold_now = 0, gold_day = 0;
    int price = 0;      // yuan
    int gold_extra = 0; // diamonds on top
    std::string icon;
};
BOOST_DESCRIBE_STRUCT(pay_info, (), (id, type, name, position, days, gold_now, gold_day, price, gold_extra, icon))

struct vip {
    int level = 0;             // 1 to 3: the same as the cards of pay_info
    std::string special_offer; // reward text
    int dungeon_auto = 0;      // 1: the dice dungeon can run by itself
    int dungeon_fast = 0, scout_refresh_max = 0, equip_exchange_max = 0, equip_exchange_auto = 0;
    int friendship_expire = 0; // 1: so can the friendship fight
    int league_war_auto = 0;   // 1: and the faction war
    int league_war_life = 0;   // lives for sale there
    int bag_item_auto = 0;     // 1: all pieces can be composed at once
    int goblin_shop_refresh_max = 0, fighting_speed_4 = 0, fb_searching_refresh_max = 0;
    int vip_num = 0;  // the number told on the card
    std::string desc; // with \n for line breaks
};
BOOST_DESCRIBE_STRUCT(vip, (),
    (level, special_offer, dungeon_auto, dungeon_fast, scout_refresh_max, equip_exchange_max, equip_exchange_auto,
        friendship_expire, league_war_auto, league_war_life, bag_item_auto, goblin_shop_refresh_max, fighting_speed_4,
        fb_searching_refresh_max, vip_num, desc))

struct red_packet {
    int id = 0;
    std::string name;
    std::string res; // reward text
};
BOOST_DESCRIBE_STRUCT(red_packet, (), (id, name, res))

// What seeing other heroes costs, for the first time and each further one.
struct scout_refresh_pay {
    int num = 0;
    std::string req; // reward text
};
BOOST_DESCRIBE_STRUCT(scout_refresh_pay, (), (num, req))

// A tier of the arena.
struct arena_info {
    int id = 0;
    std::string name;
    int cpi_limit = 0, num_limit = 0; // power needed, and players it takes
    std::string box_reward;           // reward text
    std::string win_reward, lose_reward;
};
BOOST_DESCRIBE_STRUCT(arena_info, (), (id, name, cpi_limit, num_limit, box_reward, win_reward, lose_reward))

// How a card of the collection looks on one sales channel.
struct card_collect_channel {
    int id = 0;
    std::string channel, channel_desc, icon, model, image, desc_2;
};
BOOST_DESCRIBE_STRUCT(card_collect_channel, (), (id, channel, channel_desc, icon, model, image, desc_2))

struct act_active_new {
    int id = 0;
    std::string achievement_id;
    int active_point = 0;
    std::string reward, icon, menu;
};
BOOST_DESCRIBE_STRUCT(act_active_new, (), (id, achievement_id, active_point, reward, icon, menu))

struct act_month_card { // in no table
    int id = 0, price = 0;
    std::string res_now, res_everyday;
    int day = 0;
};
BOOST_DESCRIBE_STRUCT(act_month_card, (), (id, price, res_now, res_everyday, day))

struct arena_refresh { // in no table
    int start_rank = 0, end_rank = 0, pace = 0;
};
BOOST_DESCRIBE_STRUCT(arena_refresh, (), (start_rank, end_rank, pace))
