// The open flap of the bag, seen behind the window, with its shoulder strap.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void flap(const Thing& t) { // 640 wide; the window covers its lower part, and less of it while the bag is nearly empty
    const Pen p = t.pen.moved({0, 100});
    constexpr float low = -310;
    const Paint hide(0xb06c40u);
    const Path outer = curve({{-286, low}, {-286, low}, {-286, -120}, {-282, 4}, {-226, 66}, {-120, 84}, {0, 88},
        {120, 84}, {226, 66}, {282, 4}, {286, -120}, {286, low}, {286, low}});
    for (float side : {-1.f, 1.f}) // the shoulder strap
        p.band({{side * 150, 60}, {side * 176, 98}, {side * 182, 140}}, 30, {mix(hide, dark, .3f), 1.6f, .8f, 8});
    p.fill(outer, {hide, 2, .9f, 26});
    p.fill(curve({{-262, low}, {-262, low}, {-262, -120}, {-258, -2}, {-208, 46}, {-112, 62}, {0, 66}, {112, 62},
               {208, 46}, {258, -2}, {262, -120}, {262, low}, {262, low}}),
        {mix(hide, dark, .35f), 1.2f, .5f, 30});
    for (float a = .1f; a < 3.06f; a += .07f) { // the seam
        const Vec2 at{-272 * std::cos(a), -30 + 106 * std::pow(std::sin(a), .62f)};
        p.moved(at, 90 - std::cos(a) * 60).fill(slab({-1.6f, -5}, {1.6f, 5}, 1.5f), {0xf4d8a0u, .7f, .4f, 1});
    }
    for (float side : {-1.f, 1.f}) {
        const Pen buckle = p.moved({side * 160, 66});
        buckle.fill(slab({-21, -14}, {21, 14}, 4), {gold, 1.4f, .9f, 5}, slab({-13, -7}, {13, 7}, 2));
        buckle.fill(slab({-2, -15}, {2, 9}, 1.5f), {0xffe8a8u, 1, .8f, 2});
    }
}

constexpr Kind things[] = {{"bagFlap", flap, Kind::Layer}};
} // namespace

FeatureArt SatchelArt() { return {.things = things}; }
