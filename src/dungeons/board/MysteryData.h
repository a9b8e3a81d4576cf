// The dice board. A floor is a straight track of cells, and the die says how far the party walks. The server rolls and
// decides; this holds its last answer and values derived from that.
#pragma once
#include "core/models/BaseData.h"
#include "dungeons/board/BoardTables.h"
#include <algorithm>

class MysteryData : public BaseData {
public:
    Property<int> id{this, "id"};                                               // the current floor, from 1
    Property<int> maxid{this, "maxid"};                                         // floors up to maxid + 1 are open
    Property<int> num{this, "num"};                                             // number of free dice
    Property<int> total{this, "total"};                                         // number of cells
    Property<int> position{this, "position"}, oldposition{this, "oldposition"}; // cell numbers, from 0
    Property<int> step{this, "step"};
    Property<int> auto_{this, "auto"};  // 0: the rules of the automatic run were not shown yet
    Property<int> point{this, "point"}; // the face rolled last
    Property<int> done{this, "done"};   // 0: the event on the cell is not settled yet
    Property<int> finish{this, "finish"};
    Property<int> first{this, "first"};           // 1: the player is on this floor for the first time
    Property<int> expireTime{this, "expireTime"}; // when all free dice will be back
    Property<int> state{this, "state"};           // how the last automatic run ended: RunEnd
    Property<std::string> give{this, "give"};     // reward text: all gains of that run
    Property<std::vector<std::string>> list{this, "list"}, block{this, "block"}; // cells; numbers of barred ones
    Property<JsonValue> effect{this, "effect"};                                  // of a spring or a trap: see bonus()
    Property<int> payUsed{this, "payUsed"}; // number of dice with a chosen face bought today

    enum RunEnd { FloorDone, DiceGone, Beaten };
    struct AutoList { // a step of an automatic run
        int point = 0;
        std::string res;
    };
    dungeon now; // the floor; empty if the design data don't have it
    std::vector<dungeon_event> eventList;

    void init(); // call this after an answer with a whole board
    bool checkBlock(int pos) const { return std::ranges::count(block.get(), std::to_string(pos)) > 0; }
    const dungeon_event& cell(int pos) const;          // an empty cell if pos is outside the track
    std::string yieldOf(std::string_view stone) const; // "1" to "3": a reward text with a range

    struct Pool {
        int dice = 0;  // free dice now
        int left = -1; // seconds until the next free die; -1: none is missing
    };
    Pool pool() const;
    int bonus() const;                   // what the party has more in its next fight, in percent; below 0: less
    const dungeon_play* nextDie() const; // the next die with a chosen face; null: no more today
    int bagDice() const;                 // dice items in the bag
    int dice() const { return pool().dice + bagDice(); }
    int diceAtHand() const { return num + bagDice(); } // the same, as the server has counted them last
    bool finished() const { return done == 1 && position + 1 >= total; }
    float progress(int pos) const; // 0 to 1

private:
    const dungeon_event nothing_{};
    dungeon_event decode(const std::string& text) const;
};
BOOST_DESCRIBE_STRUCT(MysteryData::AutoList, (), (point, res))
