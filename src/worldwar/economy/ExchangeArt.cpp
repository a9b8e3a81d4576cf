// The exchange of resources: a market by night, and the scales on which all is weighed.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint brass(0xf0c45cu);

void hall(const Thing& t) {
    const Pen& p = t.pen;
    p.area(box(p.low(), p.high()), along({0, 568}, {0, -568}, {0x141a4cu, 0x3a3a80u, 0x8a5a80u, 0x4a3050u, 0x241c3cu}));
    kit::stars(p, 120, 90);
    kit::hills(p, 200, 40, 4, 0x3c3a78u, 0x54406cu);
    kit::castle(p, {0, 232}, 120, 0x54508cu, 3);
    const float left = p.low().x - 10, right = p.high().x + 10;
    kit::floor(p, 110, p.low().y - 10, 0x7a6a94u);
    for (float side : {-1.f, 1.f}) {
        kit::stall(p, {side * 262, 96}, 150, side < 0 ? 0xc8503cu : 0x3a78c8u);
        kit::lantern(p, {side * 150, 396}, 40);
    }
    kit::garland(p, {left, 430}, {0, 418}, 40, 0xe0a040u);
    kit::garland(p, {0, 418}, {right, 430}, 40, 0x50a0d0u);
    kit::pool(p, {0, -60}, 320, Paint(0xffd090u, .4f));
}

void column(const Thing& t) { // of the scales, on its foot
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

void pan(const Thing& t) { // hangs from its middle
    const Pen& p = t.pen;
    const float w = t.half.x - 4, foot = -t.half.y + 16;
    for (float x : {-w, 0.f, w})
        p.stroke({{0, 0}, {x, foot}}, 1.6f, Paint(0xffe8a8u, .8f));
    p.fill(curve({{-w, foot}, {-w, foot}, {w, foot}, {w, foot}, {w * .6f, foot - 11}, {-w * .6f, foot - 11}}),
        {brass, 1.2f, .9f, 5});
}

constexpr Kind things[] = {
    {"exchangeHall", hall, Kind::Whole},
    {"exchangeColumn", column, Kind::Layer},
    {"exchangeArm", arm, Kind::Layer},
    {"exchangePan", pan, Kind::Layer},
};
} // namespace

FeatureArt ExchangeArt() { return {.things = things}; }
