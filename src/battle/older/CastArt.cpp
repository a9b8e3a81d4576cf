// Pictures of an older walking figure.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// Rows of three steps: from behind, unused, from the left, from the front.
void walker(const Thing& t) {
    const int row = std::max(t.number, 0) / 3, step = std::max(t.number, 0) % 3 - 1;
    const Paint coat = t.own(0x3f66d8u), skin(0xf4c8a0u), hair(0x7a4a2au);
    const Pen& p = t.pen;
    for (float side : {-1.f, 1.f}) {
        float lift = float(step) * side * 5;
        p.fill(limb({side * 8, -22}, {side * 9, -38 + std::max(0.f, lift)}, 6, 6), Paint(0x5a3a2au));
        p.fill(limb({side * 17, -6}, {side * 20, -20 + lift}, 5, 4), coat);
    }
    p.fill(curve({{-15, 2}, {0, 6}, {15, 2}, {18, -26}, {0, -30}, {-18, -26}}), coat);
    p.fill(oval({0, 20}, 24, 22), row == 0 ? hair : skin);
    if (row == 0) return;
    p.fill(curve({{-25, 18}, {-22, 40}, {0, 46}, {22, 40}, {25, 18}, {14, 30}, {-14, 30}}), hair);
    for (float x : {-9.f, 9.f})
        if (row == 3 || x < 0) p.fill(oval({x, 17}, 3, 5), {dark, 0, 0});
}

constexpr Kind things[] = {{"walker", walker}};
} // namespace

FeatureArt CastArt() { return {.things = things}; }
