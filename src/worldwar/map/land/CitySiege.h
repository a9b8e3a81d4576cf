// A city that is stormed, as all around it see it: its garrison stands before the gate, one figure for each troop, and
// they fall one by one as the server tells it. Those at the gate are the last.
//
//   siege->show(tile, {.step = 3, .total = 9, .revive = end}, SIDE_NONE);
//   army.node().moveTo(placeOf(tile) + CitySiege::stand(0));   // who has arrived fights there
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "engine/draw/Ahead.h"
#include "worldwar/map/WorldWarData.h"

class CitySiege : public BaseBehaviour {
public:
    static constexpr int most = 9;
    Fields<Animation> guards{this, "guard#", most, Hidden};
    Fields<Sprite> fray{this, "fray#", 2, Hidden}; // where they fight just now
    Field<Sprite> plate{this, "plate"}, shield{this, "shield"};
    Field<Label> nameTxt{this, "nameTxt"}, leftTxt{this, "leftTxt"};
    Field<CountdownLabel> backTxt{this, "backTxt"}; // until the others are back

    Handler<> onRevived; // all guards are back
    void show(const WorldWarData::PosInfo& tile, const WorldWarData::Siege& siege);
    void fight(int armies);                     // so many strike now
    static void paint(std::vector<Ahead>& all); // what it needs
    static Vec2 stand(int number);              // of an army that fights, from the middle of the city
    static constexpr float below = 236;         // so far down from there it reaches

private:
    void fall(int from, int to);
    void place(int number, bool stands);
    Field<Moves> moves{this, ""};
    WorldPos tile_{-1, -1};
    int stands_ = 0;
};
