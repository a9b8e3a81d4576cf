// A picture to be painted before it is needed:
//   Canvas::prepare({{"town"}, {"rays", {720, 720}}, {"saber", {0, 350}, "attack"}}, …)
// The scene of a Stage has the size that the layout gives it: {"terrace", {640, 662}}; {"court", {640, 0}} fills the
// window. A scene higher than the canvas can be moved, and has that height in every window.
#pragma once
#include "engine/tree/Base.h"
#include <string>

struct Ahead {
    std::string name;
    Vec2 size{640, 1136};
    std::string action = {}; // for a model: all frames of this action are painted; size.y is the height of a person
    bool mirrored = false;   // it looks to the right
};
