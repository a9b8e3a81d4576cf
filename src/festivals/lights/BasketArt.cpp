// The festival's shop: on the meadow, paper lights lift trays with lucky things.
#include "engine/paint/feature.h"
#include "festivals/lights/River.h"

namespace {
using namespace ink;

void launch(const Thing& t) { // the meadow from which the lights rise
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    River river{p, high.y + 200, high.y - 30, {21}};
    river.meadow();
    const Paint night(0x0a1a3cu);
    p.area(box(low, {high.x, river.bank - 12}),
        along({0, river.bank - 12}, {0, low.y}, {night.with(0), night.with(.62f), night.with(.78f)}));
    for (int i = 0; i < kit::many(p, 90); ++i) { // fireflies
        const Vec2 at{river.next(low.x, high.x), river.next(low.y, river.bank)};
        p.glow(at, 9, Paint(0xd8ff88u, .8f));
        p.fill(oval(at, 1.4f, 1.4f), {0xf8ffd0u, 0, 0});
    }
    unsigned group = 0;
    for (Vec2 at :
        {Vec2{430, 210}, {700, 130}, {930, 190}, {470, -90}, {770, -150}, {960, -40}, {420, -380}, {700, -420}})
        for (float side : {-1.f, 1.f}) { // people with lights of their own, seen in a wider window
            const Vec2 feet{side * at.x, at.y};
            kit::pool(p.light(), feet, 330, Paint(0xffb050u, .5f));
            kit::thing(t, p, "festSail", feet + Vec2{0, 150}, .9f, Paint(0xff9a48u));
            kit::crowd(p, feet - Vec2{58, 0}, feet + Vec2{58, 0}, 92, 3, ++group);
        }
}

void clovers(const Thing& t) { // at the lower edge, before everything
    const Pen& p = t.pen;
    const float w = t.half.x + 9, h = t.half.y;
    p.area(box({-w, -h - 9}, {w, h - 16}), Paint(0x1c5a4cu), Paint(0x0c2c34u), -h, h - 16);
    kit::grass(p, {-w, h - 20}, {w, h - 20}, 18, 0x2f8058u);
}

void ridge(const Thing& t) { // at the upper end of the list: goods come up from behind it
    const Pen& p = t.pen;
    const float w = t.half.x + 9, h = t.half.y;
    const Paint dusk(0x0d2c36u);
    Path hump{{-w, h - 4}, {w, h - 4}};
    for (float x = w; x >= -w; x -= 12)
        hump.push_back({x, 8 - h + 5 * std::sin(x * .021f) + 3 * std::sin(x * .07f)});
    p.area(hump, along({0, h}, {0, -h}, {dusk.with(0), dusk, 0x143c40u}));
    Luck next{7};
    for (float x = -w; x < w; x += 7)
        p.fill(oval({x, next(10 - h, 4)}, 4, 2.6f), {mix(Paint(0x57b070u), dusk, next(.2f, .8f)), 0, .3f, 2});
}

void tray(const Thing& t) { // 200 by 386: a woven tray with its label, on ropes. number: 0 the light has left it,
                            // 1 it is dark, 2 it burns
    const Pen& p = t.pen;
    constexpr float ring = 74, board = -18, top = -33, foot = -191, w = 90;
    const Paint rope(0xd8a868u);
    if (t.number == 2) p.light().glow({0, 96}, 100, Paint(0xff9838u, .5f));
    for (float side : {-1.f, 1.f}) {
        if (t.number) p.stroke({{side * 16, ring}, {side * 60, board}}, 3, rope);
        p.stroke({{side * 52, board}, {side * 62, top}}, 2.4f, rope);
    }
    p.fill(slab({-68, board - 10}, {68, board + 4}, 6), {0xb87c48u, 1.5f, .8f, 6});
    for (float x = -60; x < 62; x += 12)
        p.stroke({{x, board - 7}, {x + 7, board + 1}}, 2.4f, Paint(0xf0c080u, .8f));
    p.fill({{-w + 8, top}, {w - 8, top}, {w, top - 9}, {w, foot}, {-w, foot}, {-w, top - 9}},
        {0xfff2d4u, 1.5f, .5f, 9});
}

constexpr Kind things[] = {{"festLaunch", launch, Kind::Layer}, {"festClovers", clovers, Kind::Layer},
    {"festRidge", ridge, Kind::Layer}, {"festTray", tray, Kind::Layer}};
} // namespace

FeatureArt BasketArt() { return {.things = things}; }
