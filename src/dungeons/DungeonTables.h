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

struct hero_collect_chapter {
    int chapter_id = 0;
    std::string chapter_name, collection_id;
};
BOOST_DESCRIBE_STRUCT(hero_collect_chapter, (), (chapter_id, chapter_name, collection_id))

// How much of its bonus a collection gives that asks for so many cards, in percent, by how many were placed.
struct hero_collect_count {
    int req_num = 0;
    int rate_1 = 0, rate_2 = 0, rate_3 = 0, rate_4 = 0, rate_5 = 0, rate_6 = 0, rate_7 = 0, rate_8 = 0;
    int rate(int placed) const {
        const int all[] = {0, rate_1, rate_2, rate_3, rate_4, rate_5, rate_6, rate_7, rate_8};
        return placed > 0 && placed <= 8 ? all[placed] : 0;
    }
};
BOOST_DESCRIBE_STRUCT(hero_collect_count, (), (req_num, rate_1, rate_2, rate_3, rate_4, rate_5, rate_6, rate_7, rate_8))

// What a chapter pays when so many cards were placed in it.
struct hero_collect_reward {
    int id = 0, chapter = 0, num = 0;
    std::string res; // reward text
};
BOOST_DESCRIBE_STRUCT(hero_collect_reward, (), (id, chapter, num, res))

struct DungeonTables {
    TableStore& in;
    Table<fb_chapter> FbChapterList{in, "fb_chapter", "id"};
    Table<fb_search> FbSearchList{in, "fb_search", "id"};
    Table<hero_collect_chapter> HeroCollectChapterList{in, "hero_collect_chapter", "chapter_id"};
    Table<hero_collect_count> HeroCollectCountList{in, "hero_collect_count", "req_num"};
    Table<hero_collect_reward> HeroCollectRewardList{in, "hero_collect_reward", "id"};
};
