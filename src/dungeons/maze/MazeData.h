// What the server has told of the maze in which the player is: a board of stones with walls between them, most of it
// under fog. A place is called by its row and column, "12_0"; stones lie where both are even.
#pragma once
#include "core/models/BaseData.h"
#include <set>

struct fb_chapter;

// What happens on a stone. The client shows its sign and lets the boss speak.
struct fb_event {
    enum { Boss = 2 };
    int id = 0, monster_id = 0, type = 0, chapter = 0;
    std::string give_res, effect_value;
    std::string icon;              // model of the boss
    std::string model_left, model; // who talks; left empty: the player's heroes
    std::string event_des;         // the talk
    int64_t cpi = 0;
};
BOOST_DESCRIBE_STRUCT(fb_event, (),
    (id, monster_id, type, chapter, give_res, effect_value, icon, model_left, model, event_des, cpi))

struct MazePlace {
    int row = 0, col = 0;
    std::string name() const { return std::to_string(row) + "_" + std::to_string(col); }
    static MazePlace of(std::string_view name);
    bool operator==(const MazePlace&) const = default;
};

class MazeData : public BaseData {
public:
    static constexpr int rows = 13, columns = 15;

    Property<int> type{this, "type"}; // of the three mazes
    Property<int> id{this, "id"};     // the floor
    Property<int> row{this, "row"}, col{this, "col"};
    Property<int> done{this, "done"}; // 0: the boss is still there; 1: the door leads on
    Property<int> show{this, "show"}; // 1: all fog was bought away
    Property<int> expire{this, "expire"};
    Property<int> npc_max{this, "npc_max"}, npc_num{this, "npc_num"};
    Property<int> box_max{this, "box_max"}, box_num{this, "box_num"};
    Property<int> search_num_1{this, "search_num_1"}, search_num_2{this, "search_num_2"},
        search_num_3{this, "search_num_3"};
    Property<std::vector<JsonValue>> event_cfgs{this, "event_cfgs"}; // one for each of the events
    Property<std::string> list{this, "list"};                        // visited stones, ","
    Property<std::vector<JsonValue>> events{this, "events"};
    Property<JsonValue> donelist{this, "donelist"};
    Property<int> kind{this, "kind"}; // of the rune that works on the player; 0: none
    Property<int> crit{this, "crit"}; // of the last search

    struct GridEvent {
        int row = 0, col = 0, id = 0;
        MazePlace place() const { return {row, col}; }
    };
    const fb_chapter* nowInfo = nullptr; // null: no such floor
    std::vector<GridEvent> eventsList;
    std::vector<fb_event> eventCfgList;
    std::map<std::string, std::string> doneList; // place, what is left there

    void init(); // after a reply has filled it
    std::set<std::string> walls() const;
    bool allFound() const { return box_num == box_max && npc_num == npc_max; }
    int searches(int maze) const; // made since the free ones came
};
BOOST_DESCRIBE_STRUCT(MazeData::GridEvent, (), (row, col, id))
