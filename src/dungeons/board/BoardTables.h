// Tables that only the dice board reads.
#pragma once
#include "data/Table.h"
#include "engine/system/Json.h"

struct dungeon { // a floor
    int id = 0;  // the next floor is id + 1
    std::string name;
    // Number of cells of each kind: empty, three kinds of stones, others. The game server arranges them.
    int site_null = 0, stone_num_1 = 0, stone_num_2 = 0, stone_num_3 = 0, site_event = 0;
    std::string stone_res_1, stone_res_2, stone_res_3; // yield of each stone, a reward text: "3:ore:1-4:100"
    int boss = 0;                                      // id of a dungeon_event
    std::string roadblock, events, dice; // barricades; event ids, separated by ","; faces of the first rolls
    std::string battle_bg;               // background of its fights
    int background = 0;                  // number of its scenery
};
BOOST_DESCRIBE_STRUCT(dungeon, (),
    (id, name, site_null, stone_num_1, stone_num_2, stone_num_3, site_event, stone_res_1, stone_res_2, stone_res_3,
        boss, roadblock, events, dice, battle_bg, background))

// The event of a cell. On the board, `id` is one of Cell: Empty, Stone or Boss; any other id is an event of this
// `type`.
struct dungeon_event {
    enum Cell { Empty, Stone, Boss };
    enum Type { Monster = 1, Goblin, Asks, Chest, Water, Talk, Caravan = 8 };
    int id = 0;
    std::string name;
    int type = 0;
    int buff = 0;      // for Water: 0 a spring, 1 a trap
    std::string level; // for a caravan: its grade
    int monster_team = 0;
    std::string model; // figure of whoever is on the cell
    int trigger = 0;   // for a caravan: multiplies its price
    int choose = 0;    // 1: the player can pay or leave
    std::string event_des;
    std::string item; // reward text of what is asked for; for a stone: "1" to "3", its kind
    std::string done_des, done_award, undone_des, undone_award, click_loot;
    std::string effect;     // "hp_per:20"
    std::string icon;       // its picture on the track
    std::string model_left; // figure that speaks for the player; empty: the heroes
    int cpi = 0;
    int cpi_max = 0; // a guard grows up to this (data/Rival.h)
};
BOOST_DESCRIBE_STRUCT(dungeon_event, (),
    (id, name, type, buff, level, monster_team, model, trigger, choose, event_des, item, done_des, done_award,
        undone_des, undone_award, click_loot, effect, icon, model_left, cpi, cpi_max))

struct dungeon_play {
    int id = 0;       // how many dice with a chosen face were bought today, this one included
    std::string cost; // reward text
};
BOOST_DESCRIBE_STRUCT(dungeon_play, (), (id, cost))

struct BoardTables {
    TableStore& in;
    Table<dungeon> DungeonList{in, "dungeon", "id"};
    Table<dungeon_event> DungeonEventList{in, "dungeon_event", "id"};
    Table<dungeon_play> DungeonPlayList{in, "dungeon_play", "id"};
};
