// Where the lanterns of a month hang: a rope for each week, slack in the middle. Who paints the ropes and who hangs the
// lanterns both ask here.
#pragma once
#include "engine/tree/Base.h"

struct Ropes {
    int weeks = 5;

    static constexpr int days = 7;
    static float slack(float x) { return 8 * (1 - x * x / 102400); }
    static float column(int day) { return -272 + 90.7f * float(day); } // from 0
    float step() const { return weeks > 5 ? 112 : 134; }
    float scale() const { return step() / 134; } // of a lantern
    Vec2 hook(int cell) const {                  // from 0, the first week first
        const float x = column(cell % days);
        return {x, 390 - step() * float(cell / days) - slack(x)};
    }
};
