// Tables that only the growth pages of heroes read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"
#include "engine/system/Numbers.h"

struct hero_cap_level {
    int level = 0;
    std::string cap_rate; // attack and health in percent of the first level's
    float rate() const {
        float percent = 0;
        return readNumber(cap_rate, percent) ? percent / 100 : 1;
    }
};
BOOST_DESCRIBE_STRUCT(hero_cap_level, (), (level, cap_rate))

// When enough heroes reach a level, all heroes get a bonus. The steps are numbered from 1 without gaps.
struct hero_level_bonus {
    int id = 0;
    int level_req = 0, num_req = 0;
    int bonus_rate = 0; // percent
};
BOOST_DESCRIBE_STRUCT(hero_level_bonus, (), (id, level_req, num_req, bonus_rate))

// A stage: the treasures that must be collected for the lead hero's next quality.
struct treasure_formation {
    int id = 0; // from 1 without gaps
    std::string name;
    std::string source_list; // treasure ids, separated by ","
    int hero_appraise = 0;   // the quality that the lead hero gets
    int req_wake_level = 0;
    int hero_id = 0;
    std::string effect; // "atk:4;hp:4", in percent
    int equip_unlock = 0;
    std::string color; // a word for the treasures of this stage
};
BOOST_DESCRIBE_STRUCT(treasure_formation, (),
    (id, name, source_list, hero_appraise, req_wake_level, hero_id, effect, equip_unlock, color))

struct treasure_info {
    std::string id; // item id
    std::string name;
    int icon = 0;
    std::string drop_stage, next_drop_stage; // next_drop_stage: where the treasure is found
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(treasure_info, (), (id, name, icon, drop_stage, next_drop_stage, desc))

struct GrowthTables {
    TableStore& in;
    Table<hero_cap_level> HeroCapLevelList{in, "hero_cap_level", "level"};
    Table<hero_level_bonus> HeroLevelBonusList{in, "hero_level_bonus", "id"};
    Table<treasure_formation> TreasureFormationList{in, "treasure_formation", "id"};
    Table<treasure_info, std::string> TreasureInfoList{in, "treasure_info", "id"};
};
