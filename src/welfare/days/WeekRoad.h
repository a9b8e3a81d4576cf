// Positions of the seven days on the road of the first week. The painter and the panel share them.
#pragma once
#include "engine/tree/Base.h"
#include <algorithm>

struct WeekRoad {
    static constexpr int days = 7;
    static constexpr Vec2 places[days] = {{-246, -44}, {-112, 2}, {56, -22}, {232, 34}, {138, 142}, {-112, 148},
        {48, 262}};
    // Also for places between two days: 1.5 is halfway from the first to the second.
    static Vec2 at(float day) {
        const float t = std::clamp(day - 1, 0.f, days - 1.001f);
        const int i = int(t);
        const float k = t - float(i);
        const Vec2 a = places[i ? i - 1 : 0], b = places[i], c = places[i + 1],
                   d = places[i + 2 < days ? i + 2 : days - 1];
        return (b * 2 + (c - a) * k + (a * 2 - b * 5 + c * 4 - d) * (k * k) + (b * 3 - a - c * 3 + d) * (k * k * k)) *
               .5f;
    }
    // Scale of figures at this height, as higher means farther away.
    static float size(float y) { return 1 - .0017f * (y + 44); }
};
