// The menu, the tutorial, the idle adventure and quests.
#pragma once
#include "data/Record.h"

// A feature of the game, with its name and the level that opens it.
struct menus {
    std::string id; // like "ArenaPanel"; other tables refer to it
    std::string name;
    int level = 0;
    std::string msg, icon_id;
    int type = 0;
    std::string spawn, parent;
    int is_active = 0, from = 0;
    int order = 0; // place of its booth in the street of events; 0: it has none
};
BOOST_DESCRIBE_STRUCT(menus, (), (id, name, level, msg, icon_id, type, spawn, parent, is_active, from, order))

// A step of the tutorial.
struct guide {
    int id = 0, next_id = 0; // next_id: 0 for the last step
    int resume_id = 0;       // for what can't be done twice: where an interrupted chain goes on after it; -1: nowhere
    int type = 0;            // 3: the screen stays bright
    int style = 0;           // place of the message in percent, from the top
    int click = 0;           // 1: waits for its button
    std::string model;       // model of the speaker
    std::string desc;
    std::string movie; // an animation: "movie1", "movie2" or empty
    std::string voice; // name of a sound
};
BOOST_DESCRIBE_STRUCT(guide, (), (id, next_id, resume_id, type, style, click, model, desc, movie, voice))

// An entry of the adventure guide: advice where to go, or an offer. Numbered from 1 without gaps.
struct act_guide {
    int id = 0;
    int key = 0;  // group, 1001 to 1006
    int type = 0; // 1 advice, 2 offer
    std::string name;
    int star_num = 0; // 0 to 5
    std::string icon, desc;
    std::string guide_menu; // menu entry to which it leads
    int open_level = 0;     // the player's level from which it leads there
    std::string res;        // reward text: the goods of an offer
    int req_show_num = 0;   // the old price
    std::string req;        // reward text: the price
    int limit = 0;          // how often it can be bought
};
BOOST_DESCRIBE_STRUCT(act_guide, (),
    (id, key, type, name, star_num, icon, desc, guide_menu, open_level, res, req_show_num, req, limit))

struct act_guide_key {
    int id = 0, position = 0;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(act_guide_key, (), (id, position, name))

// A place of the idle adventure.
struct main {
    int id = 0;
    std::string site; // its name
    int site_id = 0;  // its number within the area
    std::string area;
    int area_id = 0;
    int level_limit = 0, cpi_limit = 0; // level and combat power needed
    int hero_limit = 0;
    std::string event_1, event_2, event_3; // "12:600": a row of main_event, and a time in seconds
    int hero_exp_sec = 0, team_exp_sec = 0, coin_sec = 0;
    int box_time = 0;
    std::string box_item; // reward text
    int hunger_sec = 0;
    std::string level_fit;  // "10,15": suitable levels of the player
    std::string box_des;    // contents of the chest, separated by commas: hero, equip, exp
    int map = 0;            // background for fights
    std::string scene;      // layers of the scene, separated by commas
    std::string scene_show; // models of the people who walk there, separated by commas
    std::string small_icon;
    std::string chat_show;            // texts spoken on arrival, separated by semicolons
    std::string hero_show, hero_desc; // a hero who is seen there, with a description
};
BOOST_DESCRIBE_STRUCT(::main, (),
    (id, site, site_id, area, area_id, level_limit, cpi_limit, hero_limit, event_1, event_2, event_3, hero_exp_sec,
        team_exp_sec, coin_sec, box_time, box_item, hunger_sec, level_fit, box_des, map, scene, scene_show, small_icon,
        chat_show, hero_show, hero_desc))

// An encounter at a place of the adventure.
struct main_event {
    int id = 0;
    std::string name;
    int type = 0; // 1 fight, 2 conversation, 3 request for a gift, 4 chest
    int monster_team = 0;
    std::string model;        // model of the person
    std::string event_des;    // "speaker#model#text"; for a fight several, separated by "|", with captions of buttons
    std::string item;         // reward text: the gift requested
    std::string complete_des; // shown at the end
    std::string award;        // reward text
    std::string model_left;   // model on the player's side; empty: the lead hero
    int hunger = 0;
    int cpi = 0;     // combat power of the enemy
    int cpi_min = 0; // how weak a guard is for somebody weaker (data/Rival.h); 0: it stays at its power
    int cpi_max = 0; // a guard grows up to this
    int joined = 0;  // the row that is met instead when the hero who is seen at this place has joined already
};
BOOST_DESCRIBE_STRUCT(main_event, (),
    (id, name, type, monster_team, model, event_des, item, complete_des, award, model_left, hunger, cpi, cpi_min,
        cpi_max, joined))

struct quest_info {
    int id = 0, prev_quest_id = 0, achievement_key = 0;
    int show_id = 0; // place in the list
    int level_min = 0;
    int type = 0;
    std::string title, desc;
    std::string res; // reward text
    int achievement_id = 0;
    std::string guide_menu; // menu entry to which it leads
};
BOOST_DESCRIBE_STRUCT(quest_info, (),
    (id, prev_quest_id, achievement_key, show_id, level_min, type, title, desc, res, achievement_id, guide_menu))
