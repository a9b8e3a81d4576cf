// Tables that only the mazes and the collection book read.
#pragma once
#include "data/Record.h"
#include "data/Table.h"

// A floor of one of the three mazes.
struct fb_chapter {
    int id = 0, type = 0; // type: the maze, 1 to 3
    std::string name;
    int boss = 0;
    std::string events; // read by the game server only: the events and their places
    int level = 0;      // the player's level needed for the next floor
    int floor = 0;
    std::string search_reward;
    std::string map; // rows separated by "|", cells by ","; -1 is a wall
};
BOOST_DESCRIBE_STRUCT(fb_chapter, (), (id, type, name, boss, events, level, floor, search_reward, map))

// The price of a search. id: number of the paid search since the free ones were last renewed, from 1.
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

// The percentage of its bonus that a collection gives, by the number of cards that it needs and the number placed.
struct hero_collect_count {
    int req_num = 0;
    int rate_1 = 0, rate_2 = 0, rate_3 = 0, rate_4 = 0, rate_5 = 0, rate_6 = 0, rate_7 = 0, rate_8 = 0;
    int rate(int placed) const {
        const int all[] = {0, rate_1, rate_2, rate_3, rate_4, rate_5, rate_6, rate_7, rate_8};
        return placed > 0 && placed <= 8 ? all[placed] : 0;
    }
};
BOOST_DESCRIBE_STRUCT(hero_collect_count, (), (req_num, rate_1, rate_2, rate_3, rate_4, rate_5, rate_6, rate_7, rate_8))

// The reward of a chapter when this many cards are placed in it.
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
