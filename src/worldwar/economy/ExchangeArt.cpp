// The exchange of resources: two stalls at night, and the scales.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint brass(0xf0c45cu);

void stall(const Thing& t) { // number: 0 for resources, 1 for orbs
    const Pen& p = t.pen;
    const float w = t.half.x - 6, h = t.half.y - 4, roof = 56;
    p.moved({0, -4}).fill(slab({-w, -h}, {w, h - 14}, 14), {Paint(0x04061au, .6f), 0, 0});
    p.fill(slab({-w, -h}, {w, h - 14}, 14), {0x8a5a3au, 1.4f, .7f, 6});
    const Path inside = slab({-w + 7, -h + 7}, {w - 7, h - 20}, 10);
    p.area(inside, t.number ? Paint(0x2a2c6cu) : Paint(0x4a3040u), t.number ? Paint(0x141a44u) : Paint(0x241a38u), -h,
        h);
    const Pen in = p.inside(inside);
    in.glow({0, 40}, 300, Paint(0xffc870u, .34f));
    in.area(box({-w, -h}, {w, -h * .62f}), Paint(0xa86c40u), Paint(0x6a4030u), -h, -h * .62f); // the counter
    in.fill(box({-w, -h * .62f - 2}, {w, -h * .62f + 5}), {0xe0a860u, .8f, .7f, 3});
    kit::awning(p, {-w - 4, h - roof}, {w + 4, h}, 15, t.number ? 0x3a78c8u : 0xc8503cu);
}

void column(const Thing& t) { // the column of the scales, with its foot
    const Pen& p = t.pen;
    const float h = t.half.y;
    kit::pool(p, {0, -h + 6}, 70, dark.with(.7f));
    p.fill(slab({-44, -h + 4}, {44, -h + 14}, 4), {brass, 1.2f, .9f, 5});
    p.fill(slab({-28, -h + 13}, {28, -h + 22}, 4), {brass, 1.2f, .9f, 5});
    p.fill(plank({0, -h + 20}, {0, h - 16}, 6, 4), {0xd89a3cu, 1.3f, .9f, 4});
    p.fill(oval({0, h - 12}, 9, 9), {0xff6a50u, 1.2f, .9f, 5});
}

void arm(const Thing& t) {
    const float w = t.half.x - 6;
    t.pen.fill(curve({{-w, -2}, {-w * .5f, 2}, {0, 7}, {w * .5f, 2}, {w, -2}, {w, 4}, {w * .5f, 8}, {0, 14},
                   {-w * .5f, 8}, {-w, 4}}),
        {brass, 1.2f, .9f, 4});
    for (float side : {-1.f, 1.f})
        t.pen.fill(oval({side * w, 0}, 5, 5), {0xffe8a8u, 1, .9f, 3});
}

void pan(const Thing& t) { // hangs from 0, 0
    const Pen& p = t.pen;
    const float w = t.half.x - 4, foot = -t.half.y + 16;
    for (float x : {-w, 0.f, w})
        p.stroke({{0, 0}, {x, foot}}, 1.6f, Paint(0xffe8a8u, .8f));
    p.fill(curve({{-w, foot}, {-w, foot}, {w, foot}, {w, foot}, {w * .6f, foot - 11}, {-w * .6f, foot - 11}}),
        {brass, 1.2f, .9f, 5});
}

void ground(const Thing& t) { // the street on which the stalls stand, from its upper edge down
    kit::floor(t.pen, t.half.y, -t.half.y, 0x4a3468u);
}

constexpr Kind things[] = {
    {"exchangeGround", ground, Kind::Layer},
    {"exchangeStall", stall, Kind::Layer},
    {"exchangeColumn", column, Kind::Layer},
    {"exchangeArm", arm, Kind::Layer},
    {"exchangePan", pan, Kind::Layer},
};
} // namespace

FeatureArt ExchangeArt() { return {.things = things}; }
