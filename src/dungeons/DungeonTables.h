// Tables that only mazes and the collection book read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// A floor of one of the three mazes.
struct fb_chapter {
    int id = 0, type = 0; // type: the maze, 1 to 3
    std::string name;
    int boss = 0;
    std::string events; // what waits where, for the game server
    int level = 0;      // of the player, from which the door to the next floor opens
    int floor = 0;
    std::string search_reward;
    std::string map; // rows "|" of cells ",": -1 is a wall
};
BOOST_DESCRIBE_STRUCT(fb_chapter, (), (id, type, name, boss, events, level, floor, search_reward, map))

// What a search costs, by how many were paid for since the free ones came.
struct fb_search {
    int id = 0;
    std::string gold; // reward text
};
BOOST_DESCRIBE_STRUCT(fb_search, (), (id, gold))

struct DungeonTables {
    TableStore& in;
    Table<fb_chapter> FbChapterList{in, "fb_chapter", "id"};
    Table<fb_search> FbSearchList{in, "fb_search", "id"};
};
