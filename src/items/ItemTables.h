// Tables that only the workshop and the exchange shop read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// A recipe of the forge, for one step, one type, and a range of the player's level.
struct new_equip_compose {
    int id = 0; // the lowest ids, from 1, stand for the steps themselves
    std::string desc;
    int step = 0; // 1 to 4
    int type = 0; // 1 weapon, 2 armour, 3 ornament
    int start_level = 0, end_level = 0;
    std::string req_1, req_2, req_3; // reward texts: the materials for one piece
    std::string req_extra;           // reward text: the additional material with luck stones
    std::string special_show;
    std::string luck_desc; // text: the effect of a full luck bar of this step
};
BOOST_DESCRIBE_STRUCT(new_equip_compose, (),
    (id, desc, step, type, start_level, end_level, req_1, req_2, req_3, req_extra, special_show, luck_desc))

struct new_equip_guide { // where to find the materials of a recipe: ids of act_guide, separated by ","
    int id = 0, step = 0, type = 0;
    std::string guide_1, guide_2, guide_3, guide_extra;
};
BOOST_DESCRIBE_STRUCT(new_equip_guide, (), (id, step, type, guide_1, guide_2, guide_3, guide_extra))

struct new_equip_exchange { // exchanges materials for others
    int id = 0;
    std::string res, desc, req; // res, req: reward texts with one entry each
    int visible_level = 0;      // the player's level
};
BOOST_DESCRIBE_STRUCT(new_equip_exchange, (), (id, res, desc, req, visible_level))

struct merge_gem { // three stones of a kind become one of the next kind
    std::string source, target;
    int rate = 0;                         // percent
    std::string ensure_item, ensure_gold; // reward texts: the price of a guaranteed success
};
BOOST_DESCRIBE_STRUCT(merge_gem, (), (source, target, rate, ensure_item, ensure_gold))

struct equip_exchange_refresh { // the price of new offers after the free ones are used up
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
