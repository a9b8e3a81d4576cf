// The world war: countries, buildings, missions and runes.
#pragma once
#include "data/Record.h"

struct wow_city_map { // a country
    int id = 0;
    std::string name;
    std::string area;   // ids of its areas, separated by commas
    int capital_id = 0; // a row of wow_alliance_building_info
    std::string des;
    int born = 0;
    std::string barrier; // its passes, separated by commas: rows of wow_alliance_building_info
};
BOOST_DESCRIBE_STRUCT(wow_city_map, (), (id, name, area, capital_id, des, born, barrier))

// A building that alliances can conquer.
struct wow_alliance_building_info {
    int id = 0;
    std::string name;
    int type = 0;  // 1 city, 2 capital, 3 pass
    int level = 0; // also the level of its garrison, and the number of members that it adds to an alliance
    std::string effect;
    std::string center_output; // reward text
    std::string center_durable, center_team_id_area;
    int center_team_num = 0, center_team_level = 0, center_hero_per_num = 0;
    std::string wall_durable; // strength of the whole wall
    std::string wall_reward;  // reward text; its keys are also names of sprites
    std::string wall_team_id_area;
    int wall_team_num = 0;
    int wall_team_level = 0; // level of the garrison on the wall
    int wall_hero_per_num = 0;
    std::string first_corps_reward, first_rank_reward; // reward texts: for the first conquerors and their best
    std::string first_break_rank_reward, first_skill_rank_reward;
    std::string position; // place on the map, like "120,85"
    int common_team_id = 0, common_hero_per_num = 0, common_team_level = 0;
    std::string icon;
    int horizontal = 0; // 1: mirrored
};
BOOST_DESCRIBE_STRUCT(wow_alliance_building_info, (),
    (id, name, type, level, effect, center_output, center_durable, center_team_id_area, center_team_num,
        center_team_level, center_hero_per_num, wall_durable, wall_reward, wall_team_id_area, wall_team_num,
        wall_team_level, wall_hero_per_num, first_corps_reward, first_rank_reward, first_break_rank_reward,
        first_skill_rank_reward, position, common_team_id, common_hero_per_num, common_team_level, icon, horizontal))

// A building on a player's own land.
struct wow_personal_building_info {
    int id = 0; // used in the tiles of the map
    std::string name;
    int level = 0, win_condition = 0;
    std::string effect;
    int grow_ratio = 0;
    std::string output_h; // reward text: produced per hour
    int durable = 0;
    int team_level = 0;
    std::string reward;
    std::string type; // the resource it produces, also the name of its sprite
};
BOOST_DESCRIBE_STRUCT(wow_personal_building_info, (),
    (id, name, level, win_condition, effect, grow_ratio, output_h, durable, team_level, reward, type))

struct wow_mission_info {
    int id = 0, prev_quest_id = 0, achievement_key = 0, show_id = 0;
    int type = 0;
    std::string desc, res;
    int achievement_id = 0;
    std::string guide_menu;
    std::string title;
    int sciencepanel = 0;  // number of the science shown by the button
    std::string panelname; // the panel to which it leads
};
BOOST_DESCRIBE_STRUCT(wow_mission_info, (),
    (id, prev_quest_id, achievement_key, show_id, type, desc, res, achievement_id, guide_menu, title, sciencepanel,
        panelname))

struct wow_rune_info {
    int id = 0;
    std::string name;
    int shape = 0; // the slot into which it fits
    int suit_id = 0, quality = 0;
    std::string des, suit_des; // descriptions of the rune and of its set, with \n for line breaks
    std::string main_property; // "atk_1_12": a property with a value in percent
    std::string affiliated_property_1, affiliated_property_2, affiliated_property_3; // the same format
    std::string affiliated_property_4, affiliated_property_5, affiliated_property_6;
    int cpi = 0;
    int value_1 = 0, value_2 = 0;
    int icon_1 = 0, icon_2 = 0; // sprites: the rune, and the shape behind it
};
BOOST_DESCRIBE_STRUCT(wow_rune_info, (),
    (id, name, shape, suit_id, quality, des, suit_des, main_property, affiliated_property_1, affiliated_property_2,
        affiliated_property_3, affiliated_property_4, affiliated_property_5, affiliated_property_6, cpi, value_1,
        value_2, icon_1, icon_2))

struct wow_buy_resource {
    int id = 0, type = 0;
    std::string res, req;
};
BOOST_DESCRIBE_STRUCT(wow_buy_resource, (), (id, type, res, req))

struct wow_mine_info {
    int id = 0;
    std::string name;
    int level = 0, start_day = 0, end_day = 0, weight = 0;
    std::string type;
    int res_min = 0, res_max = 0;
    std::string drop_1, drop_2;
    int res_speed = 0, npc_team_id = 0, troop_level = 0;
    std::string troop_multi;
};
BOOST_DESCRIBE_STRUCT(wow_mine_info, (),
    (id, name, level, start_day, end_day, weight, type, res_min, res_max, drop_1, drop_2, res_speed, npc_team_id,
        troop_level, troop_multi))

struct wow_rob_multi {
    int id = 0, min = 0, max = 0;
    float multi = 0;
};
BOOST_DESCRIBE_STRUCT(wow_rob_multi, (), (id, min, max, multi))

struct wow_rob_rate {
    int rob_num = 0, rob_rate = 0;
};
BOOST_DESCRIBE_STRUCT(wow_rob_rate, (), (rob_num, rob_rate))
