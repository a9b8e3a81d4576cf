// The stairs of levels: the player's step, the last one, and the next one, still dark.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void stairs(const Thing& t) { // in units of the canvas; 0, 0 is the middle of the new step's upper edge
    const Pen& p = t.pen;
    struct Stone {
        float x, top, half;
        Paint color;
    };
    const Stone stones[] = {{196, 74, 92, 0x4a4c86u}, {-196, -74, 92, 0x7a7cb4u}, {0, 0, 112, 0xb4b6e0u}};
    for (auto [x, top, half, color] : stones) {
        const bool here = x == 0;
        const float deep = -240, back = 26;
        p.area({{x - half, top - back}, {x + half, top - back}, {x + half, deep}, {x - half, deep}},
            along({0, top - back}, {0, deep}, {color, mix(color, dark, .5f).with(.9f), mix(color, dark, .8f).with(0)}));
        for (float side : {-1.f, 1.f}) // the gap to its neighbours
            p.area({{x + side * half, top - back}, {x + side * (half - 5), top - back}, {x + side * (half - 5), deep},
                       {x + side * half, deep}},
                along({0, top}, {0, deep}, {dark.with(.4f), dark.with(0)}));
        p.fill({{x - half + 22, top}, {x + half - 22, top}, {x + half + 5, top - back}, {x - half - 5, top - back}},
            {mix(color, white, here ? .45f : .2f), 1.4f, .7f, 8});
        p.fill(slab({x - half - 5, top - back - 12}, {x + half + 5, top - back}, 4),
            {here ? gold : mix(color, white, .12f), 1.4f, .8f, 5});
        Luck next{unsigned(x + 400)};
        for (int i = 0; i < 7; ++i)
            kit::tuft(p, {x + next(-half, half), top - back}, next(7, 13),
                mix(Paint(0x5c9c6cu), color, here ? .1f : .5f));
    }
    kit::pool(p.light(), {0, -8}, 230, Paint(0xffe0a0u, .8f));
}

constexpr Kind things[] = {{"levelStairs", stairs, Kind::Layer}};
} // namespace

FeatureArt LevelArt() { return {.things = things}; }
