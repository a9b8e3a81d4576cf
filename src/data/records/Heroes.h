// Heroes: their skills, their growth, the collection book, and players' opinions about them.
#pragma once
#include "data/Record.h"
#include <array>

struct hero_info {
    int uid = 0;
    std::string name;
    // Texts on the hero's card: character, weapon, special skill, birthplace, race.
    std::string emotion, weapon, sp_skill, born, race;
    int weapon_type = 0; // Weapon::Sword …
    std::string model;   // figure and head
    int appraise = 0;    // Quality::Green …
    int job = 0;         // for a lead hero: its row in weapon_type_change
    int sex = 0;         // Sex::Woman …
    std::string occupation;
    int hp = 0, atk = 0;   // initial values
    int comprehensive = 0; // rating
    std::string sp_item;
    int hero_skill_1 = 0, hero_skill_2 = 0, hero_skill_3 = 0, hero_skill_4 = 0; // rows of skill_info; 0: none
    int hero_skill_5 = 0, hero_skill_6 = 0, hero_skill_7 = 0, hero_skill_8 = 0;
    int co_skill_1 = 0, co_skill_2 = 0; // rows of combine_skill_info; if the first is 0, the hero has no combinations
    std::string sign_res;               // reward text: the price for hiring the hero, and an additional item
    std::string hero_card;              // the item needed for evolution
    std::string quote, hero_desc;
    std::string reward; // reward text for reading the hero's story
    int king_limit = 0; // 1: marked as a king
    int server_day = 0; // server day on which the hero is new and from which the catalogue shows it; 0: never new
    int exchange_start = 0, exchange_day = 0;   // first day and number of days for exchanges; 0: never
    int exchange_limit = 0;                     // exchanges allowed; -1: any number
    std::string special_exchange_req;           // the price: 14 letters with type and key, then the amount
    int discount = 0;                           // percent of the price to pay
    mutable int is_new = 0, can_exchange = 0;   // set by the client for the current day
    int kind = 0;                               // for the catalogue's filter
    int is_better = 0;                          // 1: one of the better heroes of this quality
    int hero_compose_index = 0;                 // rank among heroes; higher is better
    int sp_weapon_type = 0, sp_weapon_icon = 0; // the hero's own weapon; 0: none
    int wow_speed = 0, wow_power = 0;
};
BOOST_DESCRIBE_STRUCT(hero_info, (),
    (uid, name, emotion, weapon, sp_skill, born, race, weapon_type, model, appraise, job, sex, occupation, hp, atk,
        comprehensive, sp_item, hero_skill_1, hero_skill_2, hero_skill_3, hero_skill_4, hero_skill_5, hero_skill_6,
        hero_skill_7, hero_skill_8, co_skill_1, co_skill_2, sign_res, hero_card, quote, hero_desc, reward, king_limit,
        server_day, exchange_start, exchange_day, exchange_limit, special_exchange_req, discount, is_new, can_exchange,
        kind, is_better, hero_compose_index, sp_weapon_type, sp_weapon_icon, wow_speed, wow_power))

struct Skill_info {
    int id = 0;
    std::string name;
    int appraise = 0;                                  // quality
    std::string icon, effect_icon;                     // sprites
    std::string effect_value, effect_value_ex;         // "key:formula;key:formula" for the numbers in desc
    std::string hero_req;                              // ids of heroes, separated by commas
    std::string desc;                                  // with {1} to {5}
    std::string movie, start_movie, effect_icon_small; // animations in a fight
    std::string skillDesc(int level, int atk) const;   // desc with its numbers, for a hero with this attack
    mutable std::string _skillDesc;                    // the last result
};
BOOST_DESCRIBE_STRUCT(Skill_info, (),
    (id, name, appraise, icon, effect_icon, effect_value, effect_value_ex, hero_req, desc, movie, start_movie,
        effect_icon_small))

struct hero_exp {
    int level = 0;
    std::string exp; // experience from the last level to this one
    int64_t getExp() const { return toNumber<int64_t>(exp); }
};
BOOST_DESCRIBE_STRUCT(hero_exp, (), (level, exp))

// A level of evolution.
struct hero_upgrade {
    int id = 0;
    int hero_appraise = 0;                  // quality of the heroes for which it is
    int level = 0;                          // the level reached, from 1
    int skill_level = 0;                    // the skill level reached
    std::string effect;                     // bonuses like "atk:120", separated by semicolons
    std::string wow_speed_sp, wow_power_sp; // whole numbers: bonuses in the world war
    int card_num = 0, card_num_special = 0; // cards needed: by other heroes, by the lead hero
    int level_cap = 0;                      // raises the highest level by this number
    std::string extra_req;                  // reward text: the price in gold coins
    int effect_rate = 0;                    // percent added to the bonus of levels
};
BOOST_DESCRIBE_STRUCT(hero_upgrade, (),
    (id, hero_appraise, level, skill_level, effect, wow_speed_sp, wow_power_sp, card_num, card_num_special, level_cap,
        extra_req, effect_rate))

struct hero_awake_merge {
    std::string id;                     // the awakening stone that is produced
    std::string gold_req, material_req; // reward texts: the price in gold coins, and the materials
};
BOOST_DESCRIBE_STRUCT(hero_awake_merge, (), (id, gold_req, material_req))

// An awakening level for heroes of one quality and weapon type.
struct hero_awake {
    int id = 0;
    int appraise = 0, weapon_type = 0;
    int star_level = 0;  // the level reached
    int star_step = 0;   // number of its stars
    int open_skill = 0;  // which of the hero's skills it opens, 1 to 8; 0: none
    int is_level_up = 0; // 1: its stones can also raise skills
    int is_level_num = 0;
    std::string stone_1, stone_2, stone_3, stone_4, stone_5; // reward texts: the stone for each socket
    int next_skill = 0;                                      // the skill shown next, 1 to 8
    std::array<const std::string*, 5> stones() const { return {&stone_1, &stone_2, &stone_3, &stone_4, &stone_5}; }
};
BOOST_DESCRIBE_STRUCT(hero_awake, (),
    (id, appraise, weapon_type, star_level, star_step, open_skill, is_level_up, is_level_num, stone_1, stone_2, stone_3,
        stone_4, stone_5, next_skill))

// The highest skill level that awakening allows, by quality and weapon type.
struct hero_awake_level {
    int id = 0;
    int appraise = 0, weapon_type = 0;
    int level_up_num = 0; // the highest level
    std::string stone_1, stone_2, stone_3, stone_4, stone_5;
};
BOOST_DESCRIBE_STRUCT(hero_awake_level, (),
    (id, appraise, weapon_type, level_up_num, stone_1, stone_2, stone_3, stone_4, stone_5))

// A level of a hero's own weapon. Its price depends on the hero's quality.
struct hero_sp_weapon_level {
    int level = 0;
    int effect_rate = 0; // percent
    int awake_level = 0; // awakening level of the weapon that is needed first
    int num_5 = 0, num_6 = 0, num_7 = 0, num_8 = 0;
    int coin_num_5 = 0, coin_num_6 = 0, coin_num_7 = 0, coin_num_8 = 0;
};
BOOST_DESCRIBE_STRUCT(hero_sp_weapon_level, (),
    (level, effect_rate, awake_level, num_5, num_6, num_7, num_8, coin_num_5, coin_num_6, coin_num_7, coin_num_8))

// An entry of the collection book: a group of cards.
struct hero_collect_info {
    int id = 0;
    std::string name;
    int icon = 0;             // name of its sprite
    int chapter = 0;          // 1 to 4
    int appraise = 0;         // quality
    int req_num = 0;          // number of cards that complete it
    std::string req_item;     // ids of cards, separated by commas
    std::string effect_value; // bonuses like "atk:120", separated by semicolons
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(hero_collect_info, (), (id, name, icon, chapter, appraise, req_num, req_item, effect_value, desc))

// Opinions about a hero that exist from the start, with their authors.
struct hero_comment {
    int id = 0; // the hero
    std::string name;
    std::string comment_1, comment_2, comment_3; // empty: none
    std::string modle_1, modle_2, modle_3, name_1, name_2, name_3;
    int quality_1 = 0, quality_2 = 0, quality_3 = 0;
    int count = 0; // added to the number of comments shown
};
BOOST_DESCRIBE_STRUCT(hero_comment, (),
    (id, name, comment_1, comment_2, comment_3, modle_1, modle_2, modle_3, name_1, name_2, name_3, quality_1, quality_2,
        quality_3, count))

// Bonuses for heroes who fight together.
struct combine_skill_info {
    int id = 0;
    std::string name;
    int appraise = 0;                      // quality
    std::string effect_rate, effect_value; // bonuses like "atk:12", separated by semicolons: in percent, and as numbers
    std::string hero_list;                 // ids of heroes, separated by commas
    int req_num = 0;                       // number of these heroes that are needed
};
BOOST_DESCRIBE_STRUCT(combine_skill_info, (), (id, name, appraise, effect_rate, effect_value, hero_list, req_num))

// Describes the strength of an enemy, by its combat power in percent of the player's.
struct enemy_evaluate {
    int id = 0;
    std::string desc;
    int cpi_rate_min = 0, cpi_rate_max = 0; // the maximum itself is not included
};
BOOST_DESCRIBE_STRUCT(enemy_evaluate, (), (id, desc, cpi_rate_min, cpi_rate_max))

struct hero_fuse_info {
    int id = 0;
    std::string name;
    int chapter = 0;
    std::string icon, fuse_hero, material_hero;
};
BOOST_DESCRIBE_STRUCT(hero_fuse_info, (), (id, name, chapter, icon, fuse_hero, material_hero))

struct buff_type {
    int id = 0;
    std::string name;
    int target = 0;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(buff_type, (), (id, name, target, desc))

struct monster_team { // not in any table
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
