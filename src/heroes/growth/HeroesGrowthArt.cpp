// What only the screens show on which heroes grow.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void growthArrow(const Thing& t) { // from what is to what will be
    const Pen& p = t.pen;
    for (float x : {-26.f, 4.f})
        p.fill({{x - 10, 30}, {x + 4, 30}, {x + 30, 0}, {x + 4, -30}, {x - 10, -30}, {x + 14, 0}},
            {t.own(0x8fe07cu), .9f, .9f, 6});
}

constexpr Kind things[] = {{"growthArrow", growthArrow}};
} // namespace

FeatureArt HeroesGrowthArt() { return {.things = things}; }
