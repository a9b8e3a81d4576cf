// The mantle of a lord, whose cloth is his land: how it lies over the hill. Painter and screen both keep to it.
#pragma once
#include "engine/tree/Base.h"
#include <cmath>

struct Mantle {
    static constexpr int across = 4, rows = 5;
    static constexpr Vec2 feet{0, 166}; // where the lord stands
    static constexpr float neck = 118;  // above them
    static Vec2 at(float u, float v) {  // u: -1 to 1 from the left edge to the right one; v: rows, from the upper edge
        const float folds = v * (1.5f * std::sin(u * 13) + .7f * std::sin(u * 29));
        return {u * (172 + 50 * v - 4.8f * v * v), 142 - 61 * v - 6.6f * v * v - (20 + 3.4f * v) * u * u + folds};
    }
    static Vec2 inCell(int cell, float x, float y) { // from 0 to 1, from its upper left corner
        return at(-1 + (float(cell % across) + x) * 2 / across, float(cell / across) + y);
    }
    static Vec2 middle(int cell) { return inCell(cell, .5f, .5f); }
};
