// The lake where the faction prays. Lanterns rise from it to the stars.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void lantern(const Pen& pen, Vec2 at, float size, float light = 1) { // a paper lantern, open below
    const Pen p = pen.moved(at, 0, {size / 100, size / 100});
    p.light().glow({0, 0}, 110, Paint(0xff9030u, .42f * light));
    p.area(curve({{-30, 40}, {-30, 40}, {0, 49}, {30, 40}, {30, 40}, {34, 6}, {23, -42}, {23, -42}, {0, -47},
               {-23, -42}, {-23, -42}, {-34, 6}}),
        outwards({0, -22}, 82, {0xfffadcu, 0xffe08cu, 0xffb04cu, 0xf0783cu, 0xd0563cu}));
    if (size > 40) {
        for (float x : {-14.f, 0.f, 14.f})
            p.stroke({{x * 1.3f, 43}, {x * 1.6f, 4}, {x, -43}}, 1.4f, Paint(0xb04428u, .5f));
        kit::sign(p, {0, 6}, 13, kit::Sun, Paint(0xc8482cu, .75f));
    }
    p.fill(oval({0, -43}, 24, 5.4f), {0xa8502cu, size > 40 ? 1.f : 0.f, .6f, 3});
    p.fill(oval({0, -43}, 18, 3.4f), {0xfff6c8u, 0, 0});
}

void lake(const Thing& t) {
    const Pen& p = t.pen;
    const float right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9, shore = 16;
    p.area(box({-right, shore - 6}, {right, top}),
        along({0, 560}, {0, shore}, {0x0b1036u, 0x1c2260u, 0x463a8cu, 0x8c5aa4u, 0xe08a90u, 0xffc088u}));
    kit::stars(p, 130, 190);
    Luck next{7};
    for (int i = 0; i < 34; ++i) { // lanterns of others; the higher, the smaller
        const float k = next(0, 1), size = 34 - 26 * k;
        const Vec2 at{next(-310, 310) * (.55f + .45f * k), 130 + 420 * k + next(-20, 20)};
        lantern(p, at, size, .9f);
    }
    kit::hills(p, 84, 34, 5, 0x5c4a94u, 0x8c5a90u);
    kit::hills(p, 48, 22, 9, 0x3a3478u, 0x5c4484u);
    for (int i = 0; i < kit::many(p, 30); ++i) { // villages on the other shore
        const Vec2 at{next(-300, 300) * p.screens(), shore + next(2, 16)};
        p.light().glow(at, 9, Paint(0xff9a40u, .8f));
        p.fill(oval(at, 1.6f, 2), {0xfff0b8u, 0, 0});
    }
    p.area(box({-right, foot}, {right, shore}),
        along({0, shore}, {0, -330}, {0xe8948cu, 0x9a5c98u, 0x4a4084u, 0x221f58u, 0x14143cu}));
    for (int i = 0; i < kit::many(p, 110); ++i) { // reflections of the sky
        const float down = next(0, 1), y = shore - 4 - 300 * down * down, half = next(8, 34) * (.4f + down);
        const Paint c = i % 4 ? Paint(0xffc48cu) : Paint(0xfff0c0u);
        p.fill(oval({next(-320, 320) * p.screens(), y}, half, 1 + 1.4f * down),
            {c.with(next(.14f, .5f) * (1 - .5f * down)), 0, 0});
    }
    for (Vec2 at : {Vec2{-252, -26}, {214, -8}, {262, -62}, {-190, 2}, {120, 4}}) { // lanterns on the water
        const float size = 20 - at.y * .22f;
        p.light().glow(at - Vec2{0, size}, size * 1.6f, Paint(0xff9040u, .4f));
        lantern(p, at, size, .8f);
    }
    const Paint boards(0x8a5a54u); // the pier, narrower towards the far end
    auto half = [&](float y) { return 44 + (shore - 40 - y) * .62f; };
    for (float y = shore - 44, high = 9; y > foot; y -= high, high *= 1.13f) {
        const float a = half(y), b = half(y - high);
        p.fill({{-a, y}, {a, y}, {b, y - high + 1.6f}, {-b, y - high + 1.6f}},
            {mix(boards, Paint(0x2a1c44u), std::min(.7f, (shore - y) / 560)), .9f, .6f, 5});
    }
    for (float y : {-40.f, -110.f, -216.f}) {
        for (float side : {-1.f, 1.f}) {
            const float size = 60 - y * .24f, x = side * (half(y) + 4);
            p.fill(limb({x, y - size * .3f}, {x, y + size * .5f}, size * .07f, size * .06f), {0x6a4450u, 1, .8f, 4});
            p.fill(oval({x, y + size * .5f}, size * .09f, size * .06f), {gold, .8f, .8f, 3});
            if (y > -60) kit::flame(p, {x, y + size * .5f}, 40, kit::Candle);
        }
    }
    kit::pool(p.light(), {0, -70}, 330, Paint(0xff9a50u, .4f));
    for (float side : {-1.f, 1.f}) { // reeds
        for (int i = 0; i < 16; ++i) {
            const float x = side * next(238, 326), y = next(-250, -120), high = next(60, 120);
            p.stroke({{x, y}, {x - side * 4, y + high * .6f}, {x - side * next(4, 18), y + high}}, 2.4f,
                mix(Paint(0x24285cu), Paint(0x6a5490u), next(0, .7f)));
        }
    }
}

void oneLantern(const Thing& t) { lantern(t.pen, {0, 0}, 74); }

constexpr Kind things[] = {{"lanternLake", lake, Kind::Endless}, {"skyLantern", oneLantern}};
} // namespace

FeatureArt PrayerArt() { return {.things = things}; }
