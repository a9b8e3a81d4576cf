// The menu, the tutorial, the idle adventure and quests.
#pragma once
#include "data/Record.h"

// A feature of the game: its name, and the level that opens it.
struct menus {
    std::string id; // "ArenaPanel"; other tables name features by it
    std::string name;
    int level = 0;
    std::string msg, icon_id;
    int type = 0;
    std::string spawn, parent;
    int is_active = 0, from = 0;
    int order = 0; // of its button in the list of activities
};
BOOST_DESCRIBE_STRUCT(menus, (), (id, name, level, msg, icon_id, type, spawn, parent, is_active, from, order))

// A step of the tutorial.
struct guide {
    int id = 0, next_id = 0; // 0: the last one
    int type = 0;            // 3: the screen stays bright
    int style = 0;           // place of the message, percent from above
    int click = 0;           // 1: waits for the button that it points at
    std::string model;       // of the speaker
    std::string desc;
    std::string movie; // "movie1", "movie2" or empty
    std::string voice; // a sound
};
BOOST_DESCRIBE_STRUCT(guide, (), (id, next_id, type, style, click, model, desc, movie, voice))

// An entry of the adventure guide: where to go for what, or something for sale. Numbered from 1 without gaps.
struct act_guide {
    int id = 0;
    int key = 0;  // section 1001 to 1006
    int type = 0; // 1 advice, 2 offer
    std::string name;
    int star_num = 0; // 0 to 5
    std::string icon, desc;
    std::string guide_menu; // the feature that it leads to
    int open_level = 0;     // of the player, from which it does
    std::string res;        // reward text: what is for sale
    int req_show_num = 0;   // the price before
    std::string req;        // reward text: the price
    int limit = 0;          // may be bought so often
};
BOOST_DESCRIBE_STRUCT(act_guide, (),
    (id, key, type, name, star_num, icon, desc, guide_menu, open_level, res, req_show_num, req, limit))

struct act_guide_key {
    int id = 0, position = 0;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(act_guide_key, (), (id, position, name))

// A site of the idle adventure.
struct main {
    int id = 0;
    std::string site; // its name
    int site_id = 0;  // its number in the area
    std::string area;
    int area_id = 0;
    int level_limit = 0, cpi_limit = 0; // level and power needed
    int hero_limit = 0;
    std::string event_1, event_2, event_3; // "12:600": a row of main_event and seconds
    int hero_exp_sec = 0, team_exp_sec = 0, coin_sec = 0;
    int box_time = 0;
    std::string box_item; // reward text
    int hunger_sec = 0;
    std::string level_fit;  // "10,15": levels of the player that it suits
    std::string box_des;    // list "," of what the box holds: hero, equip, exp
    int map = 0;            // background of fights
    std::string scene;      // list "," of its layers
    std::string scene_show; // list "," of models that walk there
    std::string small_icon;
    std::string chat_show;            // list ";" of what is said on arrival
    std::string hero_show, hero_desc; // a hero seen there, and what is told of them
};
BOOST_DESCRIBE_STRUCT(::main, (),
    (id, site, site_id, area, area_id, level_limit, cpi_limit, hero_limit, event_1, event_2, event_3, hero_exp_sec,
        team_exp_sec, coin_sec, box_time, box_item, hunger_sec, level_fit, box_des, map, scene, scene_show, small_icon,
        chat_show, hero_show, hero_desc))

// What is met at a site.
struct main_event {
    int id = 0;
    std::string name;
    int type = 0; // 1 fight, 2 talk, 3 gift asked for, 4 chest
    int monster_team = 0;
    std::string model;        // who is met
    std::string event_des;    // "speaker#model#text"; of a fight: list "|" of them, each with a caption for the button
    std::string item;         // reward text: what is asked for
    std::string complete_des; // told at the end
    std::string award;        // reward text
    std::string model_left;   // on the player's side; empty: the lead hero
    int hunger = 0;
    int cpi = 0; // power of the enemy
};
BOOST_DESCRIBE_STRUCT(main_event, (),
    (id, name, type, monster_team, model, event_des, item, complete_des, award, model_left, hunger, cpi))

struct quest_info {
    int id = 0, prev_quest_id = 0, achievement_key = 0;
    int show_id = 0; // order in the list
    int level_min = 0;
    int type = 0;
    std::string title, desc;
    std::string res; // reward text
    int achievement_id = 0;
    std::string guide_menu; // the feature that it leads to
};
BOOST_DESCRIBE_STRUCT(quest_info, (),
    (id, prev_quest_id, achievement_key, show_id, level_min, type, title, desc, res, achievement_id, guide_menu))
