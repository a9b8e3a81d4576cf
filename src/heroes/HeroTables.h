// Tables that only the hero screens read. Those that the shared game data need, too, stand in data/records/Heroes.h.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct hero_num {
    int num = 0;   // a place in the formation, 1 to 15
    int level = 0; // the player's level that unlocks it
};
BOOST_DESCRIBE_STRUCT(hero_num, (), (num, level))

// The kinds of special weapons. Each step of waking has a text for its effects and one for its cost.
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
    std::string req_1, req_2, req_3, req_4, req_5, req_6, req_7, req_8; // reward texts with two materials each
    std::string req_9, req_10, req_11, req_12, req_13, req_14, req_15;
    static constexpr int Steps = 15;
    const std::string& effect(int step) const; // step: from 1; empty beyond the last step
    const std::string& req(int step) const;
};
BOOST_DESCRIBE_STRUCT(hero_sp_weapon_type, (hero_sp_weapon_type_effects),
    (type, name, desc, req_1, req_2, req_3, req_4, req_5, req_6, req_7, req_8, req_9, req_10, req_11, req_12, req_13,
        req_14, req_15))

struct hero_awake_skill_level {
    int id = 0;    // current skill level
    int multi = 0; // multiplies the number of stones needed for the next level
};
BOOST_DESCRIBE_STRUCT(hero_awake_skill_level, (), (id, multi))

struct hero_awake_appraise {
    int appraise = 0; // the hero's quality
    std::string req;  // reward text: the cost of awakening
};
BOOST_DESCRIBE_STRUCT(hero_awake_appraise, (), (appraise, req))

// A topic of the strategy guide, and the questions that it answers.
struct hero_strategy {
    int id = 0; // from 1, without gaps
    std::string title;
    std::string question_id; // ids of hero_strategy_des, separated by ","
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
