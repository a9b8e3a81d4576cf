// Tables for the orders: what each level allows, and the rights of each post.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

struct union_level {
    int level = 0, next_exp = 0;
    int land_max = 0; // number of lands that the order can hold
    int member_max = 0;
};
BOOST_DESCRIBE_STRUCT(union_level, (), (level, next_exp, land_max, member_max))

struct union_position { // 1 is the leader, 4 an ordinary member
    int position_id = 0;
    std::string name;
    int if_can_pass = 0, if_can_invite = 0, if_can_expel = 0, if_can_promote = 0, if_can_change_info = 0;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(union_position, (),
    (position_id, name, if_can_pass, if_can_invite, if_can_expel, if_can_promote, if_can_change_info, desc))

struct KnightTables {
    TableStore& in;
    Table<union_level> UnionLevelList{in, "union_level", "level"};
    Table<union_position> UnionPositionList{in, "union_position", "position_id"};
};
