#include "festivals/lights/Lights.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include <algorithm>

// A random number from 0 to 1 that is always the same for the same arguments.
static float chanceOf(int i, int what) {
    unsigned r = unsigned(i) * 2654435761u + unsigned(what) * 40503u;
    r = (r ^ r >> 15) * 2246822519u;
    return float((r ^ r >> 13) & 0xffff) / 65536;
}

static float seenAt(float way) { return std::clamp(std::min(way * 14, (1 - way) * 8), 0.f, 1.f); }

Lights::Light Lights::fromTown(int i, float way) const { // winds upwards and comes nearer
    const float side = 2 * chanceOf(i, 1) - 1;
    return {{190 * std::sin(way * 4.6f + .5f) * (.2f + way) + side * (20 + 200 * way),
                horizon + 22 + way * (.4f + .6f * way) * (560 - horizon)},
        8 + 26 * way * (.3f + .7f * chanceOf(i, 2)), .6f + .4f * way};
}

Lights::Light Lights::fromJetty(int i, float way) const { // flies away from the viewer
    const float side = i % 2 ? 1.f : -1.f, sway = 14 * std::sin(way * 9 + 6 * chanceOf(i, 1));
    return {{side * (150 + 160 * chanceOf(i, 2)) * (1 - .35f * way) + sway, -150 + 700 * way}, 62 - 42 * way, 1};
}

void Lights::draw(Canvas& c) {
    constexpr float sizes[] = {8, 11, 15, 20, 27, 36, 48, 62}; // only a few sizes, as each one must be painted
    const double now = process().scaled() + 100;
    for (int i = 0; i < far + near; ++i) {
        const bool close = i >= far;
        const double lasts = (close ? 22 : 34) + 16 * chanceOf(i, 3);
        const float way = float(std::fmod(now / lasts + chanceOf(i, 4), 1.));
        const Light light = close ? fromJetty(i, way) : fromTown(i, way);
        const float size = *std::ranges::lower_bound(sizes, std::min(light.size, 62.f));
        const auto alpha = uint8_t(255 * light.bright * seenAt(way));
        c.sprite(size > 24 ? "festSail" : "festSpark", {size, size}, {255, 255, 255, alpha}, {light.at.x, -light.at.y});
    }
}

Visual* Lights::copy() const {
    auto* made = new Lights;
    made->horizon = horizon;
    made->far = far;
    made->near = near;
    return made;
}
