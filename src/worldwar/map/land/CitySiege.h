// A city that is stormed, as all around it see it: its garrison stands before the gate and falls from the outside to
// the middle, as the server tells it. Those at the gate are the last.
//
//   siege->show(tile, {.step = 3, .total = 9, .revive = end});
//   army->fightAt(placeOf(tile.pos) + siege->stand(0, tile), …); // the first army, on the left
//   siege->fight(true, false);                                   // the guards there strike back
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "worldwar/map/WorldWarData.h"

class CitySiege : public BaseBehaviour {
public:
    static constexpr int most = 9; // figures; of a larger garrison each stands for more than one troop
    static int figures(int troops, int total);
    Field<Node> men{this, "men"}; // as large as the city
    Fields<Animation> guards{this, "men/guard#", most, Hidden};
    Fields<Sprite> fray{this, "men/fray#", 2, Hidden}; // where they fight just now
    Field<Node> board{this, "board"};                  // what the sheet of the tile tells while that is open
    Field<Sprite> shield{this, "board/shield"};
    Field<Label> nameTxt{this, "board/nameTxt"}, leftTxt{this, "board/leftTxt"};
    Field<CountdownLabel> backTxt{this, "board/backTxt"}; // until the others are back

    Handler<> onRevived; // all guards are back
    void show(const WorldWarData::PosInfo& city, const WorldWarData::Siege& siege);
    void fight(bool left, bool right);
    WorldPos tile() const { return tile_; }

    // Where an army fights, from the middle of any city, left and right in turn: the first ones beside the outermost
    // guards.
    Vec2 stand(int number, const WorldWarData::PosInfo& city) const;
    static std::string guardOf(int side); // the model of a guard, by who holds the city
    static float lift(int type);          // all that lies below a smaller city is so much higher up

private:
    void place(int number, bool stands);
    void fall(int from, int to);
    Field<Moves> moves{this, "men"};
    WorldPos tile_{-1, -1};
    int stands_ = 0, side_ = SIDE_NONE, fights_ = -1;
};
