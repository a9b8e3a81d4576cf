// Items, equipment and the five weapon types.
#pragma once
#include "data/Record.h"

struct item_info {
    std::string id;             // item id
    int type = 0;               // item type
    std::string name;           // item name
    std::string icon;           // icon sprite name
    int effect_base = 0;        // equipment grade
    std::string effect_object;  // not read by the client
    std::string loot_id;        // for hero cards and pieces
    std::string dungeon_id;     // list "," of the dungeon stages where the item is found
    std::string desc;           // description
    std::string menu;           // for materials
    std::string desc_extra;     // not read by the client
    int appraise = 0;           // quality
    int hero_compose_index = 0; // merge group of hero items
    int can_use = 0;            // 1 shows the use button
    int can_compose = 0;        // 1 shows the merge button
    int can_sell = 0;           // 1 shows the sell button
    int sell_price = 0;         // price received per item sold
    int overlap = 0;            // not read by the client
    int use_level = 0;          // role level required to use the item
    int use_vip_level = 0;      // not read by the client
    std::string use_req;        // not read by the client
    int can_equip = 0;          // not read by the client
    std::string equip_type;     // equipment slot
    std::string equip_effect_base;
    std::string equip_sp_effect; // not read by the client
    std::string equip_sp_req;    // not read by the client
    int kind = 0;                // sub-kind
    std::string compose;         // for pieces
    int wow_item_page = 0;       // not read by the client
};
BOOST_DESCRIBE_STRUCT(item_info, (),
    (id, type, name, icon, effect_base, effect_object, loot_id, dungeon_id, desc, menu, desc_extra, appraise, hero_compose_index, can_use,
        can_compose, can_sell, sell_price, overlap, use_level, use_vip_level, use_req, can_equip, equip_type, equip_effect_base, equip_sp_effect,
        equip_sp_req, kind, compose, wow_item_page))

struct new_equip_bonus {
    int id = 0;          // tier number, consecutive from 1
    int effect_base = 0; // equipment grade required
    int enhance = 0;     // enhancement level required
    int bonus_rate = 0;  // percent bonus of the tier
    std::string color;   // grade name shown in the tier description, coloured like effect_base
};
BOOST_DESCRIBE_STRUCT(new_equip_bonus, (), (id, effect_base, enhance, bonus_rate, color))

struct weapon_type_info {
    int id = 0;                 // weapon type
    std::string representative; // design id of the hero that represents the type
    std::string position;       // the type's battle position
    std::string specialty;      // text on what the type is good at
    std::string des;            // description of the type's mastery
    std::string chat;           // line spoken by the representative hero
    std::string intro;          // introduction shown at role creation
};
BOOST_DESCRIBE_STRUCT(weapon_type_info, (), (id, representative, position, specialty, des, chat, intro))

struct weapon_type_level {
    int level = 0;         // mastery level
    int req_num = 0;       // number of the type's mastery items
    int multi_percent = 0; // percent of the type's bonus values granted at this level
};
BOOST_DESCRIBE_STRUCT(weapon_type_level, (), (level, req_num, multi_percent))

struct weapon_type_bonus {
    int id = 0;          // weapon type
    int weapon_type = 0; // not read by the client
    std::string req_id;  // item id of the mastery item of the type
    std::string effect_base;
};
BOOST_DESCRIBE_STRUCT(weapon_type_bonus, (), (id, weapon_type, req_id, effect_base))

struct weapon_type_change {
    int id = 0;          // job id, hero_info.job of the lead hero
    int type = 0;        // weapon type 1 to 5 that the job belongs to
    std::string name;    // job name
    int position = 0;    // not read by the client
    int condition = 0;   // role level that unlocks the job
    std::string hero_id; // not read by the client
    std::string icon;    // sprite name of the job's emblem
    std::string desc_1;  // job description
    std::string desc_2;  // the two values filled into the language text "ChangeMajorPanel.goodTxt"
    std::string desc_3;
    std::string model; // model name of the job's figure
};
BOOST_DESCRIBE_STRUCT(weapon_type_change, (), (id, type, name, position, condition, hero_id, icon, desc_1, desc_2, desc_3, model))

// Kept, read by no screen.
struct new_equip_decompose {
    int id = 0;
    std::string desc;
    int enhance_level = 0;
    int type = 0;
    int effect_base = 0;
    std::string res_1;
    std::string res_2;
    std::string res_3;
};
BOOST_DESCRIBE_STRUCT(new_equip_decompose, (), (id, desc, enhance_level, type, effect_base, res_1, res_2, res_3))

// In no table.
struct equip_premise {
    int equip_level = 0;
    std::string name;
    std::string main_id;
    std::string des;
};
BOOST_DESCRIBE_STRUCT(equip_premise, (), (equip_level, name, main_id, des))
