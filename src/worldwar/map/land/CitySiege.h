// A city under attack, as every player around sees it. The garrison stands before the gate and falls from the outside
// to the middle; the server tells the numbers.
//
//   siege->show(tile, {.step = 3, .total = 9, .revive = end});
//   army->fightAt(placeOf(tile.pos) + siege->stand(0, tile), …); // place of the first army, on the left
//   siege->fight(true, false);                                   // the guards on the left strike back
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "worldwar/map/WorldWarData.h"

class CitySiege : public BaseBehaviour {
public:
    static constexpr int most = 9; // limit of figures; in a larger garrison each figure stands for several troops
    static int figures(int troops, int total);
    Field<Node> men{this, "men"}; // as large as the city
    Fields<Animation> guards{this, "men/guard#", most, Hidden};
    Fields<Sprite> fray{this, "men/fray#", 2, Hidden}; // dust of the fights
    Field<Node> board{this, "board"};                  // hidden while a tile's sheet is open, which can lie over it
    Field<Sprite> shield{this, "board/shield"};
    Field<Label> nameTxt{this, "board/nameTxt"}, leftTxt{this, "board/leftTxt"};
    Field<CountdownLabel> backTxt{this, "board/backTxt"}; // until the garrison is complete again

    Handler<> onRevived; // the garrison is complete again
    void show(const WorldWarData::PosInfo& city, const WorldWarData::Siege& siege);
    void fight(bool left, bool right);
    WorldPos tile() const { return tile_; }

    // Where an army fights, measured from the middle of the city. Armies stand left and right in turn, the first ones
    // beside the outermost guards.
    Vec2 stand(int number, const WorldWarData::PosInfo& city) const;
    static std::string guardOf(WorldSide holder); // the model of a guard
    static float lift(int type);                  // smaller cities have everything below them moved up by this distance

private:
    void place(int number, bool stands);
    void fall(int from, int to);
    Field<Moves> moves{this, "men"};
    WorldPos tile_{-1, -1};
    WorldSide side_ = SIDE_NONE;
    int stands_ = 0, fights_ = -1;
};
