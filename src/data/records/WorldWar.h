// The world war: cities, buildings, missions and runes.
#pragma once
#include "data/Record.h"

struct wow_city_map {
    int id = 0;          // country id
    std::string name;    // country name
    std::string area;    // list "," of the ids of the country's areas
    int capital_id = 0;  // wow_alliance_building_info id of the country's capital
    std::string des;     // description shown when a country is chosen
    int born = 0;        // not read by the client
    std::string barrier; // list "," of the wow_alliance_building_info ids of the country's passes
};
BOOST_DESCRIBE_STRUCT(wow_city_map, (), (id, name, area, capital_id, des, born, barrier))

struct wow_alliance_building_info {
    int id = 0;                          // building id, also the id that map tiles of kind 8 carry
    std::string name;                    // building name
    int type = 0;                        // 1 city
    int level = 0;                       // building level
    std::string effect;                  // not read by the client
    std::string center_output;           // reward string of the city centre's output
    std::string center_durable;          // not read by the client
    std::string center_team_id_area;     // not read by the client
    int center_team_num = 0;             // not read by the client
    int center_team_level = 0;           // not read by the client
    int center_hero_per_num = 0;         // not read by the client
    std::string wall_durable;            // the wall's full durability
    std::string wall_reward;             // reward string of the wall's output
    std::string wall_team_id_area;       // not read by the client
    int wall_team_num = 0;               // not read by the client
    int wall_team_level = 0;             // level of the wall's garrison
    int wall_hero_per_num = 0;           // not read by the client
    std::string first_corps_reward;      // reward string for the first capture by an alliance
    std::string first_rank_reward;       // reward string for the first capture's ranking
    std::string first_break_rank_reward; // not read by the client
    std::string first_skill_rank_reward; // not read by the client
    std::string position;                // tile of the building
    int common_team_id = 0;              // not read by the client
    int common_hero_per_num = 0;         // not read by the client
    int common_team_level = 0;           // not read by the client
    std::string icon;                    // not read by the client
    int horizontal = 0;                  // 1 draws the building's sprite mirrored left to right
};
BOOST_DESCRIBE_STRUCT(wow_alliance_building_info, (),
    (id, name, type, level, effect, center_output, center_durable, center_team_id_area, center_team_num, center_team_level, center_hero_per_num,
        wall_durable, wall_reward, wall_team_id_area, wall_team_num, wall_team_level, wall_hero_per_num, first_corps_reward, first_rank_reward,
        first_break_rank_reward, first_skill_rank_reward, position, common_team_id, common_hero_per_num, common_team_level, icon, horizontal))

struct wow_personal_building_info {
    int id = 0;            // land-building id
    std::string name;      // name
    int level = 0;         // level
    int win_condition = 0; // not read by the client
    std::string effect;    // not read by the client
    int grow_ratio = 0;    // not read by the client
    std::string output_h;  // reward string of the hourly output
    int durable = 0;       // full durability
    int team_level = 0;    // not read by the client
    std::string reward;    // not read by the client
    std::string type;      // resource kind
};
BOOST_DESCRIBE_STRUCT(
    wow_personal_building_info, (), (id, name, level, win_condition, effect, grow_ratio, output_h, durable, team_level, reward, type))

struct wow_mission_info {
    int id = 0;              // mission id
    int prev_quest_id = 0;   // not read by the client
    int achievement_key = 0; // not read by the client
    int show_id = 0;         // not read by the client
    int type = 0;            // mission type
    std::string desc;        // not read by the client
    std::string res;         // not read by the client
    int achievement_id = 0;  // not read by the client
    std::string guide_menu;  // not read by the client
    std::string title;       // mission title, filled into the hub's "IndexPanel.targetTxt"
    int sciencepanel = 0;    // science id passed when the go button opens the science screen
    std::string panelname;   // menu key of the world-war screen that the go button opens
};
BOOST_DESCRIBE_STRUCT(
    wow_mission_info, (), (id, prev_quest_id, achievement_key, show_id, type, desc, res, achievement_id, guide_menu, title, sciencepanel, panelname))

struct wow_rune_info {
    int id = 0;                        // rune design id
    std::string name;                  // rune name
    int shape = 0;                     // rune slot
    int suit_id = 0;                   // rune set id
    int quality = 0;                   // quality
    std::string des;                   // rune description
    std::string suit_des;              // description of the rune's set
    std::string main_property;         // main property
    std::string affiliated_property_1; // secondary properties, in the form and display of main_property
    std::string affiliated_property_2;
    std::string affiliated_property_3;
    std::string affiliated_property_4;
    std::string affiliated_property_5;
    std::string affiliated_property_6; // not read by the client
    int cpi = 0;                       // combat power of the rune
    int value_1 = 0;                   // not read by the client
    int value_2 = 0;
    int icon_1 = 0; // number of the rune's icon sprite
    int icon_2 = 0; // number of the rune's background sprite
};
BOOST_DESCRIBE_STRUCT(wow_rune_info, (),
    (id, name, shape, suit_id, quality, des, suit_des, main_property, affiliated_property_1, affiliated_property_2, affiliated_property_3,
        affiliated_property_4, affiliated_property_5, affiliated_property_6, cpi, value_1, value_2, icon_1, icon_2))

// Kept, read by no screen.
struct wow_buy_resource {
    int id = 0;
    int type = 0;
    std::string res;
    std::string req;
};
BOOST_DESCRIBE_STRUCT(wow_buy_resource, (), (id, type, res, req))

// Kept, read by no screen.
struct wow_mine_info {
    int id = 0;
    std::string name;
    int level = 0;
    int start_day = 0;
    int end_day = 0;
    int weight = 0;
    std::string type;
    int res_min = 0;
    int res_max = 0;
    std::string drop_1;
    std::string drop_2;
    int res_speed = 0;
    int npc_team_id = 0;
    int troop_level = 0;
    std::string troop_multi;
};
BOOST_DESCRIBE_STRUCT(wow_mine_info, (),
    (id, name, level, start_day, end_day, weight, type, res_min, res_max, drop_1, drop_2, res_speed, npc_team_id, troop_level, troop_multi))

// Kept, read by no screen.
struct wow_rob_multi {
    int id = 0;
    int min = 0;
    int max = 0;
    float multi = 0;
};
BOOST_DESCRIBE_STRUCT(wow_rob_multi, (), (id, min, max, multi))

// Kept, read by no screen.
struct wow_rob_rate {
    int rob_num = 0;
    int rob_rate = 0;
};
BOOST_DESCRIBE_STRUCT(wow_rob_rate, (), (rob_num, rob_rate))
