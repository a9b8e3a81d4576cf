// The menu, the tutorial and the events of the idle adventure.
#pragma once
#include "data/Record.h"

struct menus {
    std::string id;      // menu key
    std::string name;    // display name of the feature
    int level = 0;       // role level from which the feature is open
    std::string msg;     // not read by the client
    std::string icon_id; // not read by the client
    int type = 0;        // not read by the client
    std::string spawn;   // not read by the client
    std::string parent;  // not read by the client
    int is_active = 0;   // not read by the client
    int from = 0;        // not read by the client
    int order = 0;
};
BOOST_DESCRIBE_STRUCT(menus, (), (id, name, level, msg, icon_id, type, spawn, parent, is_active, from, order))

struct guide {
    int id = 0;        // tutorial step id
    int next_id = 0;   // step shown after this one
    int type = 0;      // 3 shows the step without darkening the screen
    int style = 0;     // height of the message box
    int click = 0;     // 1
    std::string model; // model name of the speaker shown beside the message
    std::string desc;  // the step's message
    std::string movie; // empty for a message step
    std::string voice; // name of the voice sound played with the step
};
BOOST_DESCRIBE_STRUCT(guide, (), (id, next_id, type, style, click, model, desc, movie, voice))

struct act_guide {
    int id = 0;             // entry id
    int key = 0;            // category 1001 to 1006
    int type = 0;           // 1 guide entry
    std::string name;       // title of a guide entry
    int star_num = 0;       // stars shown, 0 to 5
    std::string icon;       // sprite name of a guide entry's icon
    std::string desc;       // text of a guide entry
    std::string guide_menu; // menu key opened by the go button
    int open_level = 0;     // role level from which the go button shows
    std::string res;        // reward string, one entry
    int req_show_num = 0;   // former price shown beside an offer
    std::string req;        // reward string, one entry
    int limit = 0;          // purchases allowed
};
BOOST_DESCRIBE_STRUCT(act_guide, (), (id, key, type, name, star_num, icon, desc, guide_menu, open_level, res, req_show_num, req, limit))

struct act_guide_key {
    int id = 0;       // not read by the client
    int position = 0; // not read by the client
    std::string name; // not read by the client
};
BOOST_DESCRIBE_STRUCT(act_guide_key, (), (id, position, name))

struct main_event {
    int id = 0;               // event id
    std::string name;         // not read by the client
    int type = 0;             // 1 fight, 2 talk, 3 give, 4 chest
    int monster_team = 0;     // not read by the client
    std::string model;        // model name of the event's figure
    std::string event_des;    // the event's dialogue
    std::string item;         // reward string, one entry
    std::string complete_des; // text shown when the event is done
    std::string award;        // reward string of the event's rewards
    std::string model_left;   // model name of the player's side of the dialogue
    int hunger = 0;           // not read by the client
    int cpi = 0;              // the event enemy's combat power
};
BOOST_DESCRIBE_STRUCT(main_event, (), (id, name, type, monster_team, model, event_des, item, complete_des, award, model_left, hunger, cpi))
