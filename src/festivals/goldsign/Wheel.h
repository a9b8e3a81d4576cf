// Positions of the ten niches of the wheel, from the middle of the canvas. The painter and the panel share them.
#pragma once
#include "engine/tree/Base.h"

struct Wheel {
    static constexpr int niches = 10;
    static constexpr Vec2 hub{0, 116};
    static constexpr float lane = 212; // radius of the circle on which the light moves
    static Vec2 on(float degrees, float r) {
        const float a = degrees * .01745329f;
        return hub + Vec2{std::cos(a) * r, std::sin(a) * r};
    }
    static Vec2 niche(int i) { return on(90 - 36 * float(i), lane); } // 0 is at the top, then clockwise
    static Vec2 lamp(int i, bool right) {                             // 0 is the uppermost of six
        const float a = 106 + 13.4f * float(i);
        return on(right ? 180 - a : a, 281);
    }
};
