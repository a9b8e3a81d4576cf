// Positions of the lanterns in the calendar: a rope for each week, which hangs lower in the middle. The painter and the
// panel share them.
#pragma once
#include "engine/tree/Base.h"

struct Ropes {
    int weeks = 5;

    static constexpr int days = 7;
    static float slack(float x) { return 8 * (1 - x * x / 102400); }
    static float column(int day) { return -272 + 90.7f * float(day); } // day of the week, from 0
    float step() const { return weeks > 5 ? 112 : 134; }
    float scale() const { return step() / 134; } // size of a lantern
    Vec2 hook(int cell) const {                  // cell: from 0, beginning with the first week
        const float x = column(cell % days);
        return {x, 390 - step() * float(cell / days) - slack(x)};
    }
};
