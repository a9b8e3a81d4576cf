// What the blows, events and rounds of the factions' war leave behind.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void splinters(const Thing& t) { // thrown off a crystal by a blow from the left
    Luck next{13};
    for (int i = 0; i < 19; ++i) {
        const float angle = next(-.9f, 2.3f), far = next(20, 46), size = next(1.3f, 3.4f);
        const Pen p = t.pen.moved({std::cos(angle) * far, std::sin(angle) * far}, next(0, 360));
        p.fill({{-size, 0}, {0, size * 2}, {size, 0}, {0, -size}}, {mix(t.main, white, next(.2f, .7f)), .7f, .4f});
    }
}

constexpr Kind things[] = {{"stoneSplinters", splinters}};
} // namespace

FeatureArt WarResultsArt() { return {.things = things}; }
