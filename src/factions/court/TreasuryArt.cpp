// The treasury of the court, from which the holders of posts get their daily gifts.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void coins(const Pen& pen, Vec2 at, int many) { // a pile
    const Pen p = pen.moved(at);
    for (int i = 0; i < many; ++i)
        p.fill(slab({-15 + float(i % 3 - 1), 7.f * float(i)}, {15 + float(i % 3 - 1), 7.f * float(i) + 8}, 3),
            {0xf8cc50u, 1.1f, .8f, 3});
    p.fill(oval({0, 7.f * float(many) + 2}, 15, 4.5f), {0xffe48cu, 1.1f, .5f, 3});
}

void treasury(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    const float end = std::max(340.f, high.x);
    p.area(kit::whole(p), 0x5c6c78u, 0x3c4858u, 230, 568);
    kit::bricks(p, {-end, 280}, {end, high.y}, 0x647884u, {{0, 440}, 300, Paint(0xffc070u, .7f)});
    for (float side : {-1.f, 1.f}) {
        kit::shelf(p, {side < 0 ? -304.f : 128.f, 404}, 176, side < 0 ? 4 : 9);
        kit::lantern(p, {side * 92, 500}, 56);
        kit::chest(p, {side * 244, 282}, 96, side < 0 ? 0x4c9c6cu : 0xa86c48u, kit::Full);
        kit::chest(p, {side * 166, 276}, 66, 0xc8984cu, side < 0 ? kit::Shut : kit::Full);
    }
    kit::sign(p, {0, 450}, 34, kit::Crown);
    kit::rays(p.light(), {0, 450}, 120, 14, Paint(0xffd070u, .3f));
    kit::floor(p, 284, low.y, 0x7c8488u);
    kit::pool(p.light(), {0, 260}, 480, Paint(0xffc070u, .4f));
    for (float x : {-96.f, 96.f})
        p.fill(plank({x, 212}, {x, 286}, 13, 12), {0x7c5038u, 1.4f, .7f, 4});
    p.fill({{-106, 306}, {-126, 280}, {126, 280}, {106, 306}}, {0xa87450u, 1.7f, .7f, 7});
    p.fill(box({-126, 268}, {126, 281}), {0x8a5a3au, 1.5f, .7f, 4});
    coins(p, {-82, 290}, 5);
    coins(p, {-48, 286}, 8);
    coins(p, {86, 290}, 3);
    const Pen scales = p.moved({28, 290});
    scales.fill(slab({-18, 0}, {18, 6}, 2), {gold, 1.2f, .8f, 3});
    scales.fill(plank({0, 4}, {0, 72}, 5, 4), {gold, 1.2f, .8f, 3});
    scales.fill(plank({-36, 62}, {36, 72}, 4, 4), {gold, 1.1f, .8f, 2});
    for (auto [x, y] : {std::pair{-35.f, 62.f}, {35.f, 72.f}}) {
        scales.stroke({{x, y}, {x - 13, y - 30}}, 1.4f, dark);
        scales.stroke({{x, y}, {x + 13, y - 30}}, 1.4f, dark);
        scales.fill(curve({{x - 17, y - 30}, {x - 17, y - 30}, {x, y - 42}, {x + 17, y - 30}, {x + 17, y - 30}}),
            {gold, 1.2f, .8f, 3});
    }
}

constexpr Kind things[] = {{"treasury", treasury, Kind::Endless}};
} // namespace

FeatureArt TreasuryArt() { return {.things = things}; }
