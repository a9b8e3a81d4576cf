// How a door of the town looks: a house, or a button at the edge. Light tells where something waits for the player:
// such a door has its full colours, a warm glow and a golden light at its name. All others rest in the shade, and one
// that is still shut only tells the level that opens it.
//
//   door->begin(TownDoor::House);
//   door->show(""); door->show("12级");   // open, or shut until then
//
// The light follows the door's signs (TipSign), whoever shows them.
#pragma once
#include "core/panels/BaseBehaviour.h"

class TownDoor : public BaseBehaviour {
public:
    enum Kind { House, Edge, Dock };
    std::string more; // shown after its name
    void begin(Kind kind);
    void show(const std::string& shut);
    bool lit() const; // something waits behind it

private:
    struct Shape;
    static const Shape shapes[];
    void light();
    Kind kind_ = House;
    bool shut_ = false;
};
