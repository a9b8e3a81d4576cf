// The knock-out of sixteen: from each place a line leads to the match where two meet, and on from there. Who went
// through is told by the lines, the player's own way shines, and each match can be watched again.
//
//   Field<Bracket> bracket{this, "bracket"};
//   bracket->place(plan);                          // once: where everything stands, and how its lines look
//   bracket->show(rounds, {.own = 3, .rival = 8}); // places from 0
//   bracket->winner(2, 0)                          // who comes out of the first half; -1: nobody yet
#pragma once
#include "core/panels/BaseBehaviour.h"
#include <array>

// Shows a recorded fight again.
class ReplayButton : public Button {
public:
    ReplayButton() { sound = ""; }
    void show(const std::string& combatid); // empty: there is none
};

class Bracket : public BaseBehaviour {
public:
    static constexpr int places = 16, rounds = 3; // the final belongs to the panel around it

    struct Match {
        bool decided = false;
        int winner = 0;       // 0: the first of the two
        std::string combatid; // empty: it can't be watched
    };
    using Rounds = std::array<std::vector<Match>, rounds>; // up to 8, 4 and 2

    enum Way { Open, Lost, Won, Rival, Own }; // of a line: nobody came this way, or they lost, or went on
    struct Line {
        int round = 0, from = 0; // of the place where it begins: of 16, 8 and 4
        bool up = false;         // it leads upwards
        Way way = Open;
        int who = -1; // who came this way, by their place; -1: nobody yet
    };
    struct Plan {
        std::array<Vec2, places> from;
        std::array<std::vector<Vec2>, rounds> matches;
        Vec2 margin;                                  // that the picture of a line has around it
        std::function<std::string(const Line&)> line; // that picture, which leads to the right
        // Of a match, by the line of who has won it; watched: there is something to see.
        std::function<std::string(const Line&, bool watched)> match;
        float size = 30, ownSize = 36; // of matches
    };
    struct Marks {
        int own = -1, rival = -1; // places; -1: none
    };

    Fields<Sprite> line1List{this, "line1#", 16}, line2List{this, "line2#", 8}, line3List{this, "line3#", 4};
    Fields<ReplayButton> bo1List{this, "bo1#", 8}, bo2List{this, "bo2#", 4}, bo3List{this, "bo3#", 2};

    void place(Plan plan);
    void show(const Rounds& rounds, Marks marks);
    void clear() { show({}, {}); }
    int winner(int round, int match) const; // by their place
    Line lineOf(int round, int from) const;
    Vec2 at(int round, int match) const { return plan_.matches[size_t(round)][size_t(match)]; }

private:
    const Match* match(int round, int number) const;
    const Fields<Sprite>& lines(int round) const;
    const Fields<ReplayButton>& buttons(int round) const;
    Plan plan_;
    Rounds rounds_;
    Marks marks_;
};
