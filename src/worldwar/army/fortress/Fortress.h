// The floors of a fortress that is cut open, on the canvas of its screen. Painter and screen both keep to it.
#pragma once
#include "engine/tree/Base.h"

struct Fortress {
    static constexpr int highest = 4;
    static constexpr float high = 178;                                                   // of a floor
    static constexpr float floorOf(int level) { return -360 + high * float(level - 1); } // where a troop stands
    static constexpr float half(int level) { return 238 - 9 * float(level - 1); }        // of its room
    static constexpr float middle = 72; // of the picture of a floor, above that
    static constexpr Vec2 room{640, 250};
};
