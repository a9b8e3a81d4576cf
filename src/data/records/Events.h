// Events, payment, VIP levels and the arena.
#pragma once
#include "data/Record.h"

// A bubble in the town that reminds of a feature. Numbered from 1 without gaps.
struct act_bubble_up {
    int id = 0;
    std::string guide_menu; // the menu entry of the feature
    std::string time;       // hours, separated by commas: "12:00-13:30"
    std::string des;        // with \n for line breaks
    int level = 0;          // the player's level from which it is shown
    std::string week;       // days without it, separated by commas: 0 is Sunday
    std::string needs;      // conditions for members of the role, separated by semicolons: "gold:1000-;league_id:0-0"
};
BOOST_DESCRIBE_STRUCT(act_bubble_up, (), (id, guide_menu, time, des, level, week, needs))

// A gift for reaching a level. Numbered from 1 without gaps, in the order in which they are claimed.
struct act_level_gift {
    int id = 0, level = 0;
    std::string reward; // reward text
    int gold_num = 0;
    std::string name; // empty for the first one
};
BOOST_DESCRIBE_STRUCT(act_level_gift, (), (id, level, reward, gold_num, name))

struct pay_info {
    int id = 0;   // 1 card for a week, 2 card for a month, 3 card for life
    int type = 0; // 2: diamonds, 3: lucky card
    std::string name;
    int position = 0;
    int days = 0; // days for which a card is valid; 0: forever
    int gold_now = 0, gold_day = 0;
    int price = 0;      // yuan
    int gold_extra = 0; // additional diamonds
    std::string icon;
};
BOOST_DESCRIBE_STRUCT(pay_info, (), (id, type, name, position, days, gold_now, gold_day, price, gold_extra, icon))

struct vip {
    int level = 0;             // 1 to 3, like the cards in pay_info
    std::string special_offer; // reward text
    int dungeon_auto = 0;      // 1: the dice dungeon can run by itself
    int dungeon_fast = 0, scout_refresh_max = 0, equip_exchange_max = 0, equip_exchange_auto = 0;
    int friendship_expire = 0; // 1: the friendship challenge can run by itself
    int league_war_auto = 0;   // 1: the faction war can run by itself
    int league_war_life = 0;   // lives that can be bought there
    int bag_item_auto = 0;     // 1: all pieces can be combined at once
    int goblin_shop_refresh_max = 0, fighting_speed_4 = 0, fb_searching_refresh_max = 0;
    int vip_num = 0;  // the number shown on the card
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

// The price for seeing other heroes when scouting. num: number of the time.
struct scout_refresh_pay {
    int num = 0;
    std::string req; // reward text
};
BOOST_DESCRIBE_STRUCT(scout_refresh_pay, (), (num, req))

// A tier of the arena.
struct arena_info {
    int id = 0;
    std::string name;
    int cpi_limit = 0, num_limit = 0; // combat power needed, and number of players
    std::string box_reward;           // reward text
    std::string win_reward, lose_reward;
};
BOOST_DESCRIBE_STRUCT(arena_info, (), (id, name, cpi_limit, num_limit, box_reward, win_reward, lose_reward))

// A card of the collection, as shown on one sales channel.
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

struct act_month_card { // not in any table
    int id = 0, price = 0;
    std::string res_now, res_everyday;
    int day = 0;
};
BOOST_DESCRIBE_STRUCT(act_month_card, (), (id, price, res_now, res_everyday, day))

struct arena_refresh { // not in any table
    int start_rank = 0, end_rank = 0, pace = 0;
};
BOOST_DESCRIBE_STRUCT(arena_refresh, (), (start_rank, end_rank, pace))
