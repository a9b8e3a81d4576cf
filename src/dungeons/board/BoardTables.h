// Tables that only the dice board reads.
#pragma once
#include "data/Table.h"
#include "engine/system/Json.h"

struct dungeon { // a floor
    int id = 0;  // the next floor is id + 1
    std::string name;
    // How many cells a floor has of each kind: empty ones, its three stones, others. The game server lays them out.
    int site_null = 0, stone_num_1 = 0, stone_num_2 = 0, stone_num_3 = 0, site_event = 0;
    std::string stone_res_1, stone_res_2,
        stone_res_3;                     // what its stones yield: reward texts with a range, "3:ore:1-4:100"
    int boss = 0;                        // row of dungeon_event
    std::string roadblock, events, dice; // barricades; list ","; faces of the first rolls
    std::string battle_bg;               // landscape of its fights
    int background = 0;                  // its scenery
};
BOOST_DESCRIBE_STRUCT(dungeon, (),
    (id, name, site_null, stone_num_1, stone_num_2, stone_num_3, site_event, stone_res_1, stone_res_2, stone_res_3,
        boss, roadblock, events, dice, battle_bg, background))

// What waits on a cell. As a cell its id says what it is: 0 nothing, 1 a stone, 2 the boss, else its type does.
struct dungeon_event {
    enum Cell { Empty, Stone, Boss };
    enum Type { Monster = 1, Goblin, Asks, Chest, Water, Talk, Caravan = 8 };
    int id = 0;
    std::string name;
    int type = 0;
    int buff = 0;      // of water: 0 a spring, 1 a trap
    std::string level; // of a caravan: its grade
    int monster_team = 0;
    std::string model; // who waits there
    int trigger = 0;   // of a caravan: its price counts so many times
    int choose = 0;    // 1: the player can pay or leave
    std::string event_des;
    std::string item; // a reward text: what is asked for; of a stone: its code
    std::string done_des, done_award, undone_des, undone_award, click_loot;
    std::string effect;     // "hp_per:20"
    std::string icon;       // on the track
    std::string model_left; // who speaks for the player; empty: the heroes
    int cpi = 0;
};
BOOST_DESCRIBE_STRUCT(dungeon_event, (),
    (id, name, type, buff, level, monster_team, model, trigger, choose, event_des, item, done_des, done_award,
        undone_des, undone_award, click_loot, effect, icon, model_left, cpi))

struct dungeon_play {
    int id = 0;       // of the dice with a chosen face, from 1
    std::string cost; // reward text
};
BOOST_DESCRIBE_STRUCT(dungeon_play, (), (id, cost))

struct BoardTables {
    TableStore& in;
    Table<dungeon> DungeonList{in, "dungeon", "id"};
    Table<dungeon_event> DungeonEventList{in, "dungeon_event", "id"};
    Table<dungeon_play> DungeonPlayList{in, "dungeon_play", "id"};
};
