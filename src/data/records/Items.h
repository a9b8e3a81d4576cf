// Items, equipment and the five weapon types.
#pragma once
#include "data/Record.h"

struct item_info {
    std::string id;
    int type = 0; // ItemInfo::TypeEquip …; 5: materials, 7: currencies that are members of the role
    std::string name, icon;
    // For equipment its grade: the name has the colour of the next higher quality. For food the experience of one
    // piece.
    int effect_base = 0;
    std::string effect_object;
    std::string loot_id;    // for hero cards and pieces: "hero:1012"
    std::string dungeon_id; // dungeon stages where it can be found, separated by commas
    std::string desc;
    std::string menu; // for materials: menu entry of the feature that uses them
    std::string desc_extra;
    int appraise = 0;                               // quality
    int hero_compose_index = 0;                     // for hero cards: only cards of the same group can be merged
    int can_use = 0, can_compose = 0, can_sell = 0; // 1: it has a button for this
    int sell_price = 0;                             // for one
    int overlap = 0;
    int use_level = 0; // the player's level needed to use it
    int use_vip_level = 0;
    std::string use_req;
    int can_equip = 0;
    std::string equip_type;        // the place where it is worn: ItemInfo::EquipMainhand …
    std::string equip_effect_base; // for awakening stones: bonuses like "atk:120", separated by semicolons
    std::string equip_sp_effect, equip_sp_req;
    int kind = 0;        // ItemInfo::KindStone …; 11 to 14: items for marches in the world war
    std::string compose; // for pieces: the first number, before a colon, is how many make a whole thing
    int wow_item_page = 0;
};
BOOST_DESCRIBE_STRUCT(item_info, (),
    (id, type, name, icon, effect_base, effect_object, loot_id, dungeon_id, desc, menu, desc_extra, appraise,
        hero_compose_index, can_use, can_compose, can_sell, sell_price, overlap, use_level, use_vip_level, use_req,
        can_equip, equip_type, equip_effect_base, equip_sp_effect, equip_sp_req, kind, compose, wow_item_page))

// A place for equipment in the team of a weapon type.
struct equip_index {
    int id = 0, weapon_type = 0;
    std::string equip_type;
};
BOOST_DESCRIBE_STRUCT(equip_index, (), (id, weapon_type, equip_type))

// The bonus for a team whose equipment is all good enough. Numbered from 1 without gaps.
struct new_equip_bonus {
    int id = 0;
    int effect_base = 0, enhance = 0; // lowest grade and enhancement of all pieces
    int bonus_rate = 0;               // percent
    std::string color;                // name of the grade
};
BOOST_DESCRIBE_STRUCT(new_equip_bonus, (), (id, effect_base, enhance, bonus_rate, color))

struct weapon_type_info {
    int id = 0;
    std::string representative; // a hero who represents the type
    std::string position;       // place in a fight
    std::string specialty;
    std::string des;   // the bonus of mastery
    std::string chat;  // text of the representative
    std::string intro; // shown when a role is created
};
BOOST_DESCRIBE_STRUCT(weapon_type_info, (), (id, representative, position, specialty, des, chat, intro))

// A level of weapon mastery.
struct weapon_type_level {
    int level = 0;
    int req_num = 0;       // number of mastery items needed
    int multi_percent = 0; // percent of the weapon type's bonus
};
BOOST_DESCRIBE_STRUCT(weapon_type_level, (), (level, req_num, multi_percent))

struct weapon_type_bonus {
    int id = 0; // the weapon type
    int weapon_type = 0;
    std::string req_id;      // the mastery item
    std::string effect_base; // bonuses like "atk:120", separated by semicolons
};
BOOST_DESCRIBE_STRUCT(weapon_type_bonus, (), (id, weapon_type, req_id, effect_base))

// A job of the lead hero.
struct weapon_type_change {
    int id = 0;
    int type = 0; // weapon type
    std::string name;
    int position = 0;
    int condition = 0; // the player's level that unlocks it
    std::string hero_id, icon;
    std::string desc_1;         // description of the job
    std::string desc_2, desc_3; // two strengths
    std::string model;
};
BOOST_DESCRIBE_STRUCT(weapon_type_change, (),
    (id, type, name, position, condition, hero_id, icon, desc_1, desc_2, desc_3, model))

struct new_equip_decompose {
    int id = 0;
    std::string desc;
    int enhance_level = 0, type = 0, effect_base = 0;
    std::string res_1, res_2, res_3;
};
BOOST_DESCRIBE_STRUCT(new_equip_decompose, (), (id, desc, enhance_level, type, effect_base, res_1, res_2, res_3))

struct equip_premise { // not in any table
    int equip_level = 0;
    std::string name, main_id, des;
};
BOOST_DESCRIBE_STRUCT(equip_premise, (), (equip_level, name, main_id, des))
