// Tables that only fights read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct buff_info {
    int id = 0;
    std::string name;
    int type = 0;       // 1 paralysed, 2 frightened, 3 dizzy, 4 and 5 burning; others have no word of their own
    std::string effect; // only the server uses it
    int value = 0, last_round = 0, level = 0;
    std::string desc;
    int overlay = 0;
    std::string movie; // sign that is shown on the fighter while the buff lasts
    int buff = 0;      // 1: harmful
};
BOOST_DESCRIBE_STRUCT(buff_info, (), (id, name, type, effect, value, last_round, level, desc, overlay, movie, buff))

struct monster_info {
    int id = 0;
    std::string name;
    int appraise = 0; // Quality::Green …
    std::string model;
    int race = 0, weapon_type = 0, sex = 0; // Weapon::Sword …, Sex::Woman …
    int atk = 0, hp = 0, def = 0, crit = 0, tenacity = 0, hit = 0, dodge = 0, speed = 0;
    int skill_1 = 0, skill_2 = 0; // ids of skill_info; 0: none
    std::string sound_attack, sound_hurt;
};
BOOST_DESCRIBE_STRUCT(monster_info, (),
    (id, name, appraise, model, race, weapon_type, sex, atk, hp, def, crit, tenacity, hit, dodge, speed, skill_1,
        skill_2, sound_attack, sound_hurt))

struct BattleTables {
    TableStore& in;
    Table<buff_info> BuffInfo{in, "buff_info", "id"};
    Table<monster_info> MonsterInfoList{in, "monster_info", "id"};
};
