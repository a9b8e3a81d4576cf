// How the lord's mantle, whose cloth is the player's land, lies over the hill. The painter and the screen both use it.
#pragma once
#include "engine/tree/Base.h"
#include <cmath>

struct Mantle {
    static constexpr int across = 4, rows = 5;
    static constexpr Vec2 feet{0, 166}; // place of the lord's feet
    static constexpr float neck = 118;  // height of the neck above the feet
    static Vec2 at(float u, float v) {  // u: -1 at the left edge, 1 at the right one; v: rows from the upper edge
        const float folds = v * (1.5f * std::sin(u * 13) + .7f * std::sin(u * 29));
        return {u * (172 + 50 * v - 4.8f * v * v), 142 - 61 * v - 6.6f * v * v - (20 + 3.4f * v) * u * u + folds};
    }
    static Vec2 inCell(int cell, float x, float y) { // x, y: 0 to 1 from the upper left corner of the cell
        return at(-1 + (float(cell % across) + x) * 2 / across, float(cell / across) + y);
    }
    static Vec2 middle(int cell) { return inCell(cell, .5f, .5f); }
};
