// Heroes, their growth, their collection book and what players say of them.
#pragma once
#include "data/Record.h"

struct hero_info {
    int uid = 0;            // hero design id
    std::string name;       // hero name
    std::string emotion;    // profile text
    std::string weapon;     // name of the hero's exclusive weapon
    std::string sp_skill;   // profile text
    std::string born;       // profile text
    std::string race;       // profile text
    int weapon_type = 0;    // weapon type 1 and up
    std::string model;      // model name of the hero's animated sprite and icon
    int appraise = 0;       // quality
    int job = 0;            // for the lead hero
    int sex = 0;            // 0, 1 or 2
    std::string occupation; // not read by the client
    int hp = 0;             // base hit points
    int atk = 0;            // base attack, used like hp
    int comprehensive = 0;  // overall rating shown on the hero card
    std::string sp_item;    // not read by the client
    int hero_skill_1 = 0;   // skill ids
    int hero_skill_2 = 0;
    int hero_skill_3 = 0;
    int hero_skill_4 = 0;
    int hero_skill_5 = 0;
    int hero_skill_6 = 0;
    int hero_skill_7 = 0;
    int hero_skill_8 = 0;
    int co_skill_1 = 0; // combination-skill ids
    int co_skill_2 = 0;
    std::string sign_res;  // reward string of the recruitment confirmation
    std::string hero_card; // item id of the hero's card
    std::string quote;     // the hero's quote
    std::string hero_desc; // the hero's description
    std::string reward;    // reward string of the hero story
    int king_limit = 0;    // 1 shows the king mark on the hero card and the list head
    int server_day = 0;
    int exchange_start = 0;
    int exchange_day = 0;             // number of days the exchange window lasts
    int exchange_limit = 0;           // exchanges allowed
    std::string special_exchange_req; // exchange cost, one reward-string entry whose type
    int discount = 0;                 // percent of the base price paid
    int is_new = 0;
    int can_exchange = 0;
    int kind = 0;               // catalogue filter value
    int is_better = 0;          // 1 marks the better variant
    int hero_compose_index = 0; // rank order
    int sp_weapon_type = 0;     // exclusive-weapon type id
    int sp_weapon_icon = 0;     // number of the exclusive weapon's icon texture
    int wow_speed = 0;          // not read by the client
    int wow_power = 0;
};
BOOST_DESCRIBE_STRUCT(hero_info, (),
    (uid, name, emotion, weapon, sp_skill, born, race, weapon_type, model, appraise, job, sex, occupation, hp, atk, comprehensive, sp_item,
        hero_skill_1, hero_skill_2, hero_skill_3, hero_skill_4, hero_skill_5, hero_skill_6, hero_skill_7, hero_skill_8, co_skill_1, co_skill_2,
        sign_res, hero_card, quote, hero_desc, reward, king_limit, server_day, exchange_start, exchange_day, exchange_limit, special_exchange_req,
        discount, is_new, can_exchange, kind, is_better, hero_compose_index, sp_weapon_type, sp_weapon_icon, wow_speed, wow_power))

struct hero_exp {
    int level = 0;   // hero level
    std::string exp; // experience needed to reach this level from the one below
    int64_t getExp() const { return std::stoll(exp); }
};
BOOST_DESCRIBE_STRUCT(hero_exp, (), (level, exp))

struct hero_upgrade {
    int id = 0;            // row id
    int hero_appraise = 0; // quality that the evolution step belongs to
    int level = 0;         // evolution level reached by this step
    int skill_level = 0;   // skill level after the step
    std::string effect;
    std::string wow_speed_sp; // world-war speed bonus held at this step
    std::string wow_power_sp; // world-war power bonus
    int card_num = 0;         // hero cards
    int card_num_special = 0; // hero cards needed for the step by the lead hero
    int level_cap = 0;
    std::string extra_req; // reward string, one entry
    int effect_rate = 0;   // percent bonus of the step applied to the level-up previews
};
BOOST_DESCRIBE_STRUCT(hero_upgrade, (),
    (id, hero_appraise, level, skill_level, effect, wow_speed_sp, wow_power_sp, card_num, card_num_special, level_cap, extra_req, effect_rate))

struct hero_awake_merge {
    std::string id;           // item id of the awakening stone that the merge produces
    std::string gold_req;     // reward string, one entry
    std::string material_req; // reward string
};
BOOST_DESCRIBE_STRUCT(hero_awake_merge, (), (id, gold_req, material_req))

struct hero_collect_info {
    int id = 0;           // collection entry id
    std::string name;     // entry name
    int icon = 0;         // icon number, used as the sprite name
    int chapter = 0;      // chapter 1 to 4
    int appraise = 0;     // quality
    int req_num = 0;      // cards needed to complete the entry
    std::string req_item; // list "," of the item ids of the entry's cards
    std::string effect_value;
    std::string desc; // description
};
BOOST_DESCRIBE_STRUCT(hero_collect_info, (), (id, name, icon, chapter, appraise, req_num, req_item, effect_value, desc))

struct hero_comment {
    int id = 0;       // hero design id
    std::string name; // not read by the client
    std::string comment_1;
    std::string comment_2;
    std::string comment_3;
    std::string modle_1; // model name of each preset comment's author picture
    std::string modle_2;
    std::string modle_3;
    std::string name_1; // author name of each preset comment
    std::string name_2;
    std::string name_3;
    int quality_1 = 0; // quality of each preset comment's author frame
    int quality_2 = 0;
    int quality_3 = 0;
    int count = 0; // added to the server's comment count shown on the hero card
};
BOOST_DESCRIBE_STRUCT(hero_comment, (),
    (id, name, comment_1, comment_2, comment_3, modle_1, modle_2, modle_3, name_1, name_2, name_3, quality_1, quality_2, quality_3, count))

struct combine_skill_info {
    int id = 0;       // combination skill id
    std::string name; // name
    int appraise = 0; // quality
    std::string effect_rate;
    std::string effect_value;
    std::string hero_list; // list "," of the hero design ids of the combination
    int req_num = 0;       // number of listed heroes required
};
BOOST_DESCRIBE_STRUCT(combine_skill_info, (), (id, name, appraise, effect_rate, effect_value, hero_list, req_num))

struct enemy_evaluate {
    int id = 0;       // row id
    std::string desc; // strength text for the band
    int cpi_rate_min = 0;
    int cpi_rate_max = 0; // upper bound, exclusive
};
BOOST_DESCRIBE_STRUCT(enemy_evaluate, (), (id, desc, cpi_rate_min, cpi_rate_max))

// Kept, read by no screen.
struct hero_fuse_info {
    int id = 0;
    std::string name;
    int chapter = 0;
    std::string icon;
    std::string fuse_hero;
    std::string material_hero;
};
BOOST_DESCRIBE_STRUCT(hero_fuse_info, (), (id, name, chapter, icon, fuse_hero, material_hero))

// Kept, read by no screen.
struct buff_type {
    int id = 0;
    std::string name;
    int target = 0;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(buff_type, (), (id, name, target, desc))

// In no table.
struct monster_team {
    int id = 0;
    std::string name;
    int level = 0;
    std::string model;
    int appraise = 0;
    std::string monster;
    int cpi = 0;
    std::string multi;
};
BOOST_DESCRIBE_STRUCT(monster_team, (), (id, name, level, model, appraise, monster, cpi, multi))
