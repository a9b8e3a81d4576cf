// Tables that only the screens of heroes read. Those of awakening and of the heroes' own weapons that the game data
// look up themselves stand in data/records/Heroes.h.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct hero_num {
    int num = 0;   // a place of the formation, 1 to 15
    int level = 0; // of the player, that opens it
};
BOOST_DESCRIBE_STRUCT(hero_num, (), (num, level))

// The kinds of weapons that only one hero can bear. Each waking has a text of what it adds and one of what it needs.
struct hero_sp_weapon_type_effects {
    std::string effect_1, effect_2, effect_3, effect_4, effect_5, effect_6, effect_7, effect_8; // "atk:120;hp:80"
    std::string effect_9, effect_10, effect_11, effect_12, effect_13, effect_14, effect_15;
};
BOOST_DESCRIBE_STRUCT(hero_sp_weapon_type_effects, (),
    (effect_1, effect_2, effect_3, effect_4, effect_5, effect_6, effect_7, effect_8, effect_9, effect_10, effect_11,
        effect_12, effect_13, effect_14, effect_15))

struct hero_sp_weapon_type : hero_sp_weapon_type_effects {
    int type = 0;
    std::string name, desc;
    std::string req_1, req_2, req_3, req_4, req_5, req_6, req_7, req_8; // reward texts of two materials
    std::string req_9, req_10, req_11, req_12, req_13, req_14, req_15;
    static constexpr int Steps = 15;
    const std::string& effect(int step) const; // of the waking with this number, from 1; empty beyond the last
    const std::string& req(int step) const;
};
BOOST_DESCRIBE_STRUCT(hero_sp_weapon_type, (hero_sp_weapon_type_effects),
    (type, name, desc, req_1, req_2, req_3, req_4, req_5, req_6, req_7, req_8, req_9, req_10, req_11, req_12, req_13,
        req_14, req_15))

struct hero_awake_skill_level {
    int id = 0;    // the level that a hero's skills have
    int multi = 0; // so many times the stones are needed for the next one
};
BOOST_DESCRIBE_STRUCT(hero_awake_skill_level, (), (id, multi))

struct hero_awake_appraise {
    int appraise = 0; // quality
    std::string req;  // reward text: what awakening costs
};
BOOST_DESCRIBE_STRUCT(hero_awake_appraise, (), (appraise, req))

// A topic of the strategy guide, and the questions that it answers.
struct hero_strategy {
    int id = 0; // from 1, without gaps
    std::string title;
    std::string question_id; // list "," of hero_strategy_des
};
BOOST_DESCRIBE_STRUCT(hero_strategy, (), (id, title, question_id))

struct hero_strategy_des {
    int id = 0;
    std::string question, answer;
};
BOOST_DESCRIBE_STRUCT(hero_strategy_des, (), (id, question, answer))

struct HeroTables {
    TableStore& in;
    Table<hero_num> HeroNumList{in, "hero_num", "num"};
    Table<hero_sp_weapon_type> HeroSpWeaponTypeList{in, "hero_sp_weapon_type", "type"};
    Table<hero_awake_skill_level> HeroAwakeSkillLevelList{in, "hero_awake_skill_level", "id"};
    Table<hero_awake_appraise> HeroAwakeAppraiseList{in, "hero_awake_appraise", "appraise"};
    Table<hero_strategy> HeroStrategyList{in, "hero_strategy", "id"};
    Table<hero_strategy_des> HeroStrategyDesList{in, "hero_strategy_des", "id"};
};
