// The knock-out of sixteen players or orders. Lines lead from each place to a match and from there to the next one.
// They show who went on; the player's own way shines, and each match can be watched again.
//
//   Field<Bracket> bracket{this, "bracket"};
//   bracket->place(plan);     // once: positions, and the pictures of lines and matches
//   bracket->show(rounds, 3); // the player's place, from 0
//   bracket->winner(2, 0)     // the winner of the first half; -1: not decided
#pragma once
#include "core/panels/BaseBehaviour.h"
#include <array>
#include <optional>

// Shows a recorded fight again.
class ReplayButton : public Button {
public:
    ReplayButton() { sound = ""; }
    void show(const std::string& combatid); // empty: there is no recording
};

class Bracket : public BaseBehaviour {
public:
    static constexpr int places = 16, rounds = 3; // without the final, which the panel around the bracket shows

    struct Match {
        bool decided = false;
        int winner = 0;       // 0: the first of the two
        std::string combatid; // empty: there is no recording
    };
    using Rounds = std::array<std::vector<Match>, rounds>; // at most 8, 4 and 2 matches

    enum Way { Open, Lost, Won, Rival, Own }; // Open: not used yet; Own: the player's way
    struct Line {
        int round = 0, from = 0; // from: the place where it begins, among 16, 8 or 4
        bool up = false;         // it leads upwards
        Way way = Open;
        int who = -1; // place of whoever came this way; -1: nobody yet
    };
    struct Plan {
        std::array<Vec2, places> from;
        std::array<std::vector<Vec2>, rounds> matches;
        Vec2 margin;                                  // space around the line in its picture
        std::function<std::string(const Line&)> line; // returns the picture of a line, which leads to the right
        // Returns the picture of a match, from the winner's line. watched: there is a recording.
        std::function<std::string(const Line&, bool watched)> match;
        float size = 30, ownSize = 36; // size of the matches' pictures
        bool rivals = false; // the next rival's way shines, too; who only watches sees those of both finalists
    };

    Fields<Sprite> line1List{this, "line1#", 16}, line2List{this, "line2#", 8}, line3List{this, "line3#", 4};
    Fields<ReplayButton> bo1List{this, "bo1#", 8}, bo2List{this, "bo2#", 4}, bo3List{this, "bo3#", 2};

    void place(Plan plan);
    void show(const Rounds& rounds, int own); // own: -1: the player only watches
    int own() const { return own_; }          // the place whose way shines; -1: none
    std::optional<Vec2> next() const;         // where that one's next match is; empty: in the final, or nowhere
    int winner(int round, int match) const;   // returns the winner's place
    bool out(int place) const;                // has lost before the final
    Line lineOf(int round, int from) const;
    const Fields<Sprite>& lines(int round) const;
    Vec2 at(int round, int match) const { return plan_.matches[size_t(round)][size_t(match)]; }

private:
    const Match* match(int round, int number) const;
    int who(int round, int from) const;           // the place of whoever came this way; -1: nobody yet
    std::pair<int, int> reached(int place) const; // the last round of somebody, and where its line begins
    const Fields<ReplayButton>& buttons(int round) const;
    Plan plan_;
    Rounds rounds_;
    int own_ = -1, rival_ = -1; // places; -1: none
};
