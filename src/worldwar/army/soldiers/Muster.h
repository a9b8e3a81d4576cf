// The long tables at which the soldiers of a troop sit. The painter and the screen both use these places.
#pragma once
#include "engine/tree/Base.h"
#include <cmath>

struct Muster {
    static constexpr float horizon = 700, deep = 820; // the tables run towards one point at the horizon
    static constexpr float pictured = 60;             // height of the table's middle in its picture
    static constexpr int rows = 8;                    // two seats each
    static constexpr float size(float y) { return (horizon - y) / deep; }
    static constexpr float row(float n) { return horizon - deep / (1.05f + .0915f * n); } // row 0 is the nearest
    static constexpr float middle(int table) { return 126 * float(table - 2); }           // at full size
    static constexpr Vec2 at(int table, float n) { return {middle(table) * size(row(n)), row(n)}; }
};
