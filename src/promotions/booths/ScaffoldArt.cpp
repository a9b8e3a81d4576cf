// A tower under construction that grows with every version of the game, as a page and as a small picture.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void tower(const Pen& p) { // 260 high, standing on 0, 0
    const Paint floors[] = {0xb8bcd8u, 0xa8c8d8u, 0xd0bce0u, 0xe0c8a8u};
    for (int i = 0; i < 4; ++i) {
        const float y = 50 * float(i), half = 62 - 4 * float(i);
        p.fill(box({-half, y}, {half, y + 50}), {floors[i], 1.5f, .6f, 12});
        kit::bricks(p, {-half + 4, y + 4}, {half - 4, y + 44}, floors[i]);
        p.fill(slab({-half - 6, y + 43}, {half + 6, y + 52}, 2), {mix(floors[i], white, .4f), 1.2f, .6f, 4});
        if (i < 3)
            for (float x : {-28.f, 28.f})
                p.fill(curve({{x - 9, y + 10}, {x - 9, y + 10}, {x - 9, y + 26}, {x, y + 35}, {x + 9, y + 26},
                           {x + 9, y + 10}, {x + 9, y + 10}}),
                    {0xffdc84u, 1.2f, .3f, 3});
    }
    for (float x : {-44.f, -14.f, 24.f}) // the first stones of the next floor
        p.fill(slab({x, 202}, {x + 22, 214}, 2), {0xe8b088u, 1.1f, .6f, 4});
}

void scaffold(const Pen& p) {
    for (float side : {-1.f, 1.f}) {
        for (float x : {70.f, 112.f})
            p.fill(plank({side * x, -4}, {side * x, 238}, 6, 6), {0xb07c4cu, 1.1f, .7f, 3});
        for (float y : {48.f, 104.f, 160.f, 214.f}) {
            p.stroke({{side * 70, y - 50}, {side * 112, y}}, 3, Paint(0x8a5a3au, .8f));
            p.fill(slab({side > 0 ? 62.f : -120.f, y}, {side > 0 ? 120.f : -62.f, y + 7}, 2),
                {0xd0a068u, 1.1f, .7f, 3});
        }
    }
    p.fill(plank({96, 214}, {96, 282}, 7, 6), {0xb07c4cu, 1.2f, .7f, 3}); // a crane with the next stone
    p.fill(plank({106, 274}, {8, 274}, 7, 5), {0xb07c4cu, 1.2f, .7f, 3});
    p.stroke({{14, 272}, {14, 244}}, 2, dark);
    p.fill(slab({0, 226}, {28, 244}, 3), {0xe8b088u, 1.2f, .6f, 5});
}

void ground(const Thing& t, float y, Paint sky, Paint deep) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, y + 250}, {0, y}, {deep, sky, 0xfff4d0u}));
    kit::cloud(p, {-214, y + 150}, 140, white.with(.9f));
    kit::cloud(p, {226, y + 110}, 120, white.with(.85f));
    kit::hills(p, y + 46, 18, 5, 0x98c8c0u, 0x9cc898u);
    for (auto [x, scale] : {std::pair{-276.f, .9f}, {-186.f, .78f}, {206.f, .8f}, {290.f, .94f}})
        kit::thing(t, p, "tavern", {x, y + 12}, scale, hue(x + 330, .42f, .8f), unsigned(x + 400));
    p.area(box(low, {high.x, y + 16}), along({0, y + 16}, {0, y - 40}, {0xd8c8a0u, 0xb49c7cu}));
}

void works(const Thing& t) { // the awning of the booth covers everything above y 328
    ground(t, 110, 0xa8e0f0u, 0x58b0d8u);
    const Pen p = t.pen.moved({40, 104}, 0, {.74f, .74f});
    kit::pool(p, {0, 0}, 260, dark.with(.3f));
    tower(p);
    scaffold(p);
    for (int i = 0; i < 7; ++i)
        t.pen.fill(slab({156.f + 20 * float(i % 4), 92.f + 11 * float(i / 4)},
                       {174.f + 20 * float(i % 4), 102.f + 11 * float(i / 4)}, 2),
            {0xe8a078u, 1, .6f, 3});
}

void view(const Thing& t) {
    ground(t, -110, 0x9090d8u, 0x343c88u);
    const Pen p = t.pen.moved({0, -116}, 0, {.84f, .84f});
    kit::pool(p, {0, 0}, 260, dark.with(.3f));
    tower(p);
    scaffold(p);
}

constexpr Kind things[] = {{"towerWorks", works, Kind::Endless}, {"towerView", view, Kind::Endless}};
} // namespace

FeatureArt ScaffoldArt() { return {.things = things}; }
