// The road of a newcomer's first week: where its seven days lie on the scene. Painter and panel both keep to it.
#pragma once
#include "engine/tree/Base.h"
#include <cmath>

struct WeekRoad {
    static constexpr int days = 7;
    static constexpr Vec2 places[days] = {{-246, -44}, {-112, 2}, {56, -22}, {232, 34}, {138, 142}, {-112, 148},
        {48, 262}};
    // Between two days, smoothly; day 1.5 lies halfway to the second.
    static Vec2 at(float day) {
        const float t = std::fmin(std::fmax(day - 1, 0), days - 1.001f);
        const int i = int(t);
        const float k = t - float(i);
        const Vec2 a = places[i ? i - 1 : 0], b = places[i], c = places[i + 1],
                   d = places[i + 2 < days ? i + 2 : days - 1];
        return (b * 2 + (c - a) * k + (a * 2 - b * 5 + c * 4 - d) * (k * k) + (b * 3 - a - c * 3 + d) * (k * k * k)) *
               .5f;
    }
    static float size(float y) { return 1 - .0017f * (y + 44); } // of what stands there: the land runs away from us
};
