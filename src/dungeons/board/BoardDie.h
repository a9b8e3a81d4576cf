// The die of the dice board. It lies in its bowl with the face that was rolled last, and leaps out when it is thrown.
//
//   Field<BoardDie> die{this, ""};                // bowl, diceBtn, black and diceMovie of the panel
//   die->fall(1, {this, &MysteryPanel::moveParty});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"

class BoardDie : public BaseBehaviour {
public:
    Field<Node> bowl{this, "bowl"}, button{this, "diceBtn"};
    Field<Sprite> face{this, "diceBtn/~face"};
    Field<Sprite> black{this, "black", Hidden}; // darkens the board meanwhile
    Field<Moves> diceMovie{this, "diceMovie"};
    Field<Sprite> ring{this, "diceMovie/ring", Hidden}, diceImage2{this, "diceMovie/diceImage2"},
        diceImage1{this, "diceMovie/diceImage1"};
    void fall(float slow, Handler<> then); // slow: 1 is the usual speed, .5 twice as fast
    void lie();                            // at once, also if it was in the air
    void hop();                            // asks to be thrown

private:
    void shuffle();
    void land();
    std::string lying() const; // picture of the face that was rolled last
};
