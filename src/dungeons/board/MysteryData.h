// The dungeon that is played with dice: a floor is a straight track of cells, and the die says how far the party walks.
// The server rolls and decides; here stands what it said last, and what follows from that.
#pragma once
#include "core/models/BaseData.h"
#include "dungeons/board/BoardTables.h"
#include <set>

class MysteryData : public BaseData {
public:
    Property<int> id{this, "id"};                                               // the floor, from 1
    Property<int> maxid{this, "maxid"};                                         // the floor after this one is open, too
    Property<int> num{this, "num"};                                             // free dice
    Property<int> total{this, "total"};                                         // cells
    Property<int> position{this, "position"}, oldposition{this, "oldposition"}; // cells, from 0
    Property<int> step{this, "step"};
    Property<int> auto_{this, "auto"};  // 0: the rules of the automatic run were never shown
    Property<int> point{this, "point"}; // the face rolled last
    Property<int> done{this, "done"};   // 0: what is on the cell still waits
    Property<int> finish{this, "finish"};
    Property<int> first{this, "first"};           // 1: the first time on this floor
    Property<int> expireTime{this, "expireTime"}; // when all free dice are back
    Property<int> state{this, "state"};           // how the last automatic run has ended: RunEnd
    Property<std::string> give{this, "give"};     // all that it brought
    Property<std::vector<JsonValue>> list{this, "list"}, block{this, "block"}, run{this, "run"};
    Property<JsonValue> effect{this, "effect"}; // on the party: "hp_per" above 0 helps, below 0 harms
    Property<int> payUsed{this, "payUsed"};     // dice with a chosen face so far

    enum RunEnd { FloorDone, DiceGone, Beaten };
    struct AutoList { // a step of an automatic run
        int point = 0;
        std::string res;
    };
    const dungeon* now = nullptr; // null: the floor is unknown
    std::vector<dungeon_event> eventList;
    std::vector<AutoList> autoList;
    std::set<std::string> blockList;
    bool isGuide = false; // the tutorial is on the board
    int nowGuide = 0;     // and has come to this step

    void init(); // after a whole board has come
    void initAutoInfo();
    bool checkBlock(int pos) const { return blockList.contains(std::to_string(pos)); }
    const dungeon_event& cell(int pos) const;          // an empty one beyond the ends
    std::string yieldOf(std::string_view stone) const; // "1" to "3": a reward text with a range

    struct Pool {
        int dice = 0;  // free ones by now
        int full = 0;  // so many at most
        int left = -1; // seconds until the next one; -1: all are there
    };
    Pool pool() const;
    const dungeon_play* nextDie() const; // null: no more can be bought today
    int bagDice() const;                 // dice in the bag
    bool finished() const { return done == 1 && position + 1 >= total; }
    float progress(int pos) const; // 0 to 1

private:
    const dungeon_event nothing_{};
    dungeon_event decode(const JsonValue& cell) const;
};
BOOST_DESCRIBE_STRUCT(MysteryData::AutoList, (), (point, res))
