// Places of the floors in a fortress that is cut open. The painter and the screen both use them.
#pragma once
#include "engine/tree/Base.h"

struct Fortress {
    static constexpr int highest = 4;
    static constexpr float high = 178;                                                   // height of a floor
    static constexpr float floorOf(int level) { return -360 + high * float(level - 1); } // where its troop stands
    static constexpr float half(int level) { return 238 - 9 * float(level - 1); }        // half the width of the room
    static constexpr float middle = 72; // middle of the floor's picture, above floorOf()
    static constexpr Vec2 room{640, 250};
};
