// A picture that is wanted soon: Canvas::prepare({{"town"}, {"rays", {720, 720}}, {"saber", {0, 350}, "attack"}}, …)
// The ground of a Stage has the size that its layout says: {"terrace", {640, 662}}; {"court", {640, 0}} fills the
// window. One that is taller than the canvas slides, and has that height in every window.
#pragma once
#include "engine/tree/Base.h"
#include <string>

struct Ahead {
    std::string name;
    Vec2 size{640, 1136};
    std::string action = {}; // of a model, in all its frames: a person is size.y high
    bool mirrored = false;   // it looks to the right
};
