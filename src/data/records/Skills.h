// What heroes can do in a fight.
#pragma once
#include "data/Record.h"

struct Skill_info {
    int id = 0;              // skill id
    std::string name;        // skill name
    int appraise = 0;        // quality
    std::string icon;        // icon sprite name
    std::string effect_icon; // effect icon sprite name
    std::string effect_value;
    std::string effect_value_ex;   // further ones
    std::string hero_req;          // list "," of hero design ids
    std::string desc;              // "{1}" to "{5}" stand for the values of effect_value and effect_value_ex
    std::string movie;             // name of the skill's effect animation
    std::string start_movie;       // name of the skill's start animation
    std::string effect_icon_small; // small effect shown in the battle skill frame

    std::string skillDesc(int level, int atk) const; // the description with its numbers, for a hero of this attack
    mutable std::string _skillDesc;                  // the last one made
};
BOOST_DESCRIBE_STRUCT(
    Skill_info, (), (id, name, appraise, icon, effect_icon, effect_value, effect_value_ex, hero_req, desc, movie, start_movie, effect_icon_small))
