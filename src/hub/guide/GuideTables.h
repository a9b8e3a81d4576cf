// Design tables of the tutorial.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// The triggers that start a chain of steps: "level:12", "quest:101", "fight:3", "main:3:1", "secret:1",
// "worldwar:city".
struct guide_trigger {
    std::string key;
    int guide_id = 0; // the first step
};
BOOST_DESCRIBE_STRUCT(guide_trigger, (), (key, guide_id))

struct GuideTables {
    TableStore& in;
    Table<guide_trigger, std::string> GuideTriggerList{in, "guide_trigger", "key"};
};
