// Tables that only the workshop and the exchange shop read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// A recipe of the forge: one for each step, a band of the player's level, and each type.
struct new_equip_compose {
    int id = 0; // from 1 on those that stand for their step
    std::string desc;
    int step = 0; // 1 to 4
    int type = 0; // 1 weapon, 2 armour, 3 ornament
    int start_level = 0, end_level = 0;
    std::string req_1, req_2, req_3; // reward texts: what one piece takes
    std::string req_extra;           // the same with luck
    std::string special_show;
    std::string luck_desc; // what a full bar of this step brings
};
BOOST_DESCRIBE_STRUCT(new_equip_compose, (),
    (id, desc, step, type, start_level, end_level, req_1, req_2, req_3, req_extra, special_show, luck_desc))

struct new_equip_guide { // where the materials of a recipe come from: lists "," of act_guide
    int id = 0, step = 0, type = 0;
    std::string guide_1, guide_2, guide_3, guide_extra;
};
BOOST_DESCRIBE_STRUCT(new_equip_guide, (), (id, step, type, guide_1, guide_2, guide_3, guide_extra))

struct new_equip_exchange { // materials for materials
    int id = 0;
    std::string res, desc, req; // res, req: reward texts of one entry
    int visible_level = 0;      // of the player
};
BOOST_DESCRIBE_STRUCT(new_equip_exchange, (), (id, res, desc, req, visible_level))

struct merge_gem { // three stones of a kind become one of the next
    std::string source, target;
    int rate = 0;                         // percent
    std::string ensure_item, ensure_gold; // reward texts: what makes it certain
};
BOOST_DESCRIBE_STRUCT(merge_gem, (), (source, target, rate, ensure_item, ensure_gold))

struct equip_exchange_refresh { // new offers, beyond the free ones
    int num = 0;
    std::string gold; // a reward text
};
BOOST_DESCRIBE_STRUCT(equip_exchange_refresh, (), (num, gold))

struct ItemTables {
    TableStore& in;
    Table<new_equip_compose> NewEquipComposeList{in, "new_equip_compose", "id"};
    Table<new_equip_guide> NewEquipGuideList{in, "new_equip_guide", "id"};
    Table<new_equip_exchange> NewEquipExchangeList{in, "new_equip_exchange", "id"};
    Table<merge_gem, std::string> MergeGemList{in, "merge_gem", "source"};
    Table<equip_exchange_refresh> EquipRefreshPayList{in, "equip_exchange_refresh", "num"};
};
