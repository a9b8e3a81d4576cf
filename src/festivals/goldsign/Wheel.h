// Where the ten niches of the wheel stand, seen from the middle of the canvas. Its painter and its panel both ask.
#pragma once
#include "engine/tree/Base.h"

struct Wheel {
    static constexpr int niches = 10;
    static constexpr Vec2 hub{0, 116};
    static constexpr float lane = 212; // on which the light runs
    static Vec2 on(float degrees, float r) {
        const float a = degrees * .01745329f;
        return hub + Vec2{std::cos(a) * r, std::sin(a) * r};
    }
    static Vec2 niche(int i) { return on(90 - 36 * float(i), lane); } // from 0, the uppermost, with the clock
    static Vec2 lamp(int i, bool right) {                             // from 0, the uppermost of six
        const float a = 106 + 13.4f * float(i);
        return on(right ? 180 - a : a, 281);
    }
};
