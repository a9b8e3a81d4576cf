// Events, payment, VIP levels and the arena.
#pragma once
#include "data/Record.h"

struct act_bubble_up {
    int id = 0;             // bubble id
    std::string guide_menu; // menu key
    std::string time;       // list "," of daily windows, each of eleven characters
    std::string des;        // the bubble's text
    int level = 0;          // role level from which the bubble shows
    std::string week;
};
BOOST_DESCRIBE_STRUCT(act_bubble_up, (), (id, guide_menu, time, des, level, week))

struct act_level_gift {
    int id = 0;         // gift id, consecutive from 1 in claiming order
    int level = 0;      // role level at which the gift can be claimed
    std::string reward; // reward string of the gift
    int gold_num = 0;   // not read by the client
    std::string name;   // the gift's caption, for every gift but the first
};
BOOST_DESCRIBE_STRUCT(act_level_gift, (), (id, level, reward, gold_num, name))

struct pay_info {
    int id = 0;         // product id
    int type = 0;       // 2 marks the recharge packs listed on the recharge screen
    std::string name;   // product name
    int position = 0;   // not read by the client
    int days = 0;       // days a card lasts
    int gold_now = 0;   // diamonds granted at once
    int gold_day = 0;   // diamonds a card grants each day
    int price = 0;      // price in yuan
    int gold_extra = 0; // bonus diamonds of a recharge pack
    std::string icon;   // not read by the client
};
BOOST_DESCRIBE_STRUCT(pay_info, (), (id, type, name, position, days, gold_now, gold_day, price, gold_extra, icon))

struct vip {
    int level = 0;                    // VIP level
    std::string special_offer;        // reward string of the level's gift
    int dungeon_auto = 0;             // 1
    int dungeon_fast = 0;             // not read by the client
    int scout_refresh_max = 0;        // not read by the client
    int equip_exchange_max = 0;       // not read by the client
    int equip_exchange_auto = 0;      // not read by the client
    int friendship_expire = 0;        // 1
    int league_war_auto = 0;          // 1
    int league_war_life = 0;          // most faction-war lives that can be bought at the level
    int bag_item_auto = 0;            // 1
    int goblin_shop_refresh_max = 0;  // not read by the client
    int fighting_speed_4 = 0;         // not read by the client
    int fb_searching_refresh_max = 0; // not read by the client
    int vip_num = 0;
    std::string desc; // description of the level
};
BOOST_DESCRIBE_STRUCT(vip, (),
    (level, special_offer, dungeon_auto, dungeon_fast, scout_refresh_max, equip_exchange_max, equip_exchange_auto, friendship_expire, league_war_auto,
        league_war_life, bag_item_auto, goblin_shop_refresh_max, fighting_speed_4, fb_searching_refresh_max, vip_num, desc))

struct red_packet {
    int id = 0; // red-packet kind
    std::string name;
    std::string res; // reward string, one entry
};
BOOST_DESCRIBE_STRUCT(red_packet, (), (id, name, res))

struct scout_refresh_pay {
    int num = 0;     // ordinal of a paid refresh
    std::string req; // reward string, one entry
};
BOOST_DESCRIBE_STRUCT(scout_refresh_pay, (), (num, req))

struct arena_info {
    int id = 0;              // arena tier
    std::string name;        // tier name
    int cpi_limit = 0;       // combat-power figure of the tier
    int num_limit = 0;       // second figure of the tier
    std::string box_reward;  // reward string of the tier's box
    std::string win_reward;  // not read by the client
    std::string lose_reward; // not read by the client
};
BOOST_DESCRIBE_STRUCT(arena_info, (), (id, name, cpi_limit, num_limit, box_reward, win_reward, lose_reward))

// Kept, read by no screen.
struct act_active_new {
    int id = 0;
    std::string achievement_id;
    int active_point = 0;
    std::string reward;
    std::string icon;
    std::string menu;
};
BOOST_DESCRIBE_STRUCT(act_active_new, (), (id, achievement_id, active_point, reward, icon, menu))

// In no table.
struct act_month_card {
    int id = 0;
    int price = 0;
    std::string res_now;
    std::string res_everyday;
    int day = 0;
};
BOOST_DESCRIBE_STRUCT(act_month_card, (), (id, price, res_now, res_everyday, day))

// In no table.
struct arena_refresh {
    int start_rank = 0;
    int end_rank = 0;
    int pace = 0;
};
BOOST_DESCRIBE_STRUCT(arena_refresh, (), (start_rank, end_rank, pace))
