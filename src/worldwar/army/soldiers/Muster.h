// The long tables at which a troop is filled. Painter and screen both keep to it.
#pragma once
#include "engine/tree/Base.h"
#include <cmath>

struct Muster {
    static constexpr float horizon = 700, deep = 820; // the tables run to one point
    static constexpr float pictured = 60;             // the middle of a table's picture
    static constexpr int rows = 8;                    // of two seats each
    static constexpr float size(float y) { return (horizon - y) / deep; }
    static constexpr float row(float n) { return horizon - deep / (1.05f + .0915f * n); } // 0 is the nearest
    static constexpr float middle(int table) { return 126 * float(table - 2); }           // at size 1
    static constexpr Vec2 at(int table, float n) { return {middle(table) * size(row(n)), row(n)}; }
};
