// The player's current maze, as told by the server: a board of stones with walls between them, mostly under fog. A
// place is named by row and column, "12_0"; stones have even numbers for both.
#pragma once
#include "core/models/BaseData.h"
#include <set>

struct fb_chapter;

// An event on a stone. The client shows its sign and what the boss says.
struct fb_event {
    enum { Boss = 2 };
    int id = 0, monster_id = 0, type = 0, chapter = 0;
    std::string give_res, effect_value;
    std::string icon;              // figure of the boss
    std::string model_left, model; // figures of the speakers; model_left empty: the player's heroes
    std::string event_des;         // the conversation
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

    Property<int> type{this, "type"}; // the maze, 1 to 3
    Property<int> id{this, "id"};     // the floor
    Property<int> row{this, "row"}, col{this, "col"};
    Property<int> done{this, "done"}; // 0: the boss is still there; 1: the door leads on
    Property<int> show{this, "show"}; // 1: the player has paid to remove all fog
    Property<int> expire{this, "expire"};
    Property<int> npc_max{this, "npc_max"}, npc_num{this, "npc_num"};
    Property<int> box_max{this, "box_max"}, box_num{this, "box_num"};
    Property<int> search_num_1{this, "search_num_1"}, search_num_2{this, "search_num_2"},
        search_num_3{this, "search_num_3"};
    struct GridEvent {
        int row = 0, col = 0, id = 0;
        MazePlace place() const { return {row, col}; }
    };
    Property<std::string> list{this, "list"}; // visited stones, separated by ","
    Property<std::vector<GridEvent>> events{this, "events"};
    Property<std::vector<fb_event>> event_cfgs{this, "event_cfgs"};          // one for each of events
    Property<std::map<std::string, std::string>> donelist{this, "donelist"}; // what is left, by place
    Property<int> kind{this, "kind"}; // the rune that affects the player; 0: none
    Property<int> crit{this, "crit"}; // factor by which the last search was multiplied

    const fb_chapter* nowInfo = nullptr; // null: the design data don't have this floor

    void init(); // call this after a reply has filled the fields
    std::set<std::string> walls() const;
    bool allFound() const { return box_num == box_max && npc_num == npc_max; }
    int searches(int maze) const; // searches since the free ones were last renewed
};
BOOST_DESCRIBE_STRUCT(MazeData::GridEvent, (), (row, col, id))
