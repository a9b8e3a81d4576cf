// Tables that only the idle adventure reads.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// An area with several sites, visited in order.
struct main_area {
    int id = 0; // main.area_id
    std::string area, des;
};
BOOST_DESCRIBE_STRUCT(main_area, (), (id, area, des))

struct AdventureTables {
    TableStore& in;
    Table<main_area> MainAreaList{in, "main_area", "id"};
};
