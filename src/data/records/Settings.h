// Settings by name, and texts of tips and errors.
#pragma once
#include "data/Record.h"

struct setting_info {
    std::string name, value;
};
BOOST_DESCRIBE_STRUCT(setting_info, (), (name, value))

struct error_code {
    std::string id; // name of the error on the game server
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(error_code, (), (id, desc))

// A tip shown while a scene is loading.
struct loading_tips {
    int id = 0;
    std::string msg;
};
BOOST_DESCRIBE_STRUCT(loading_tips, (), (id, msg))

// The levels of players.
struct role_levelup_exp {
    int level = 0;
    std::string desc;  // what the level unlocks
    std::string value; // experience needed to reach it
    int64_t exp() const { return toNumber<int64_t>(value); }
};
BOOST_DESCRIBE_STRUCT(role_levelup_exp, (), (level, desc, value))

// A chat message that no player wrote. It makes the chat of a new server livelier.
struct chat_robot {
    std::string id; // server number modulo 2, server day, second of the day and kind: "1_3_36000_1"
    int kind = 0;   // 1 general chat, 2 chat of the faction
    int server = 0;
    int server_day = 0;
    int time = 0;
    std::string name, model; // the speaker
    int appraise = 0;        // quality of the speaker
    int position = 0;        // post in the faction
    int country_id = 0;
    std::string message;
};
BOOST_DESCRIBE_STRUCT(chat_robot, (),
    (id, kind, server, server_day, time, name, model, appraise, position, country_id, message))
