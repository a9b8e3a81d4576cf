// Two places in an alliance's camp: the long dining table of its members, and the sand table with its cities.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void bowl(const Pen& pen, Vec2 at, float size, Paint food) {
    const Pen p = pen.moved(at, 0, {size / 30, size / 30});
    p.fill(curve({{-15, 10}, {-15, 10}, {-10, -2}, {0, -5}, {10, -2}, {15, 10}, {15, 10}}), {0xe8ecf8u, 1.1f, .7f, 4});
    p.fill(oval({0, 10}, 15, 4.5f), {food, 1, .4f, 3});
}

void mug(const Pen& pen, Vec2 at) {
    const Pen p = pen.moved(at);
    p.fill(oval({11, 10}, 7, 7), {0xb07848u, 1.1f, .6f, 2}, oval({11, 10}, 3.5f, 3.5f));
    p.fill(slab({-9, 0}, {9, 20}, 2), {0xb8804cu, 1.2f, .7f, 4});
    p.fill(kit::leafy({0, 21}, 11, 5, 3, 8), {0xfff8e8u, 1, .4f, 3});
}

void table(const Thing& t) {
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 568}, {0, 350}, {0x1c2860u, 0x44508cu, 0xa0789cu}));
    kit::stars(p, 430, 60, 15);
    kit::hills(p, 376, 20, 3, 0x4c5488u, 0x3c4c78u);
    for (auto [x, c] : {std::pair{-270.f, 0x4878d0u}, {-176.f, 0x5c88d8u}, {196.f, 0x5c88d8u}, {284.f, 0x4878d0u}})
        kit::thing(t, p, "tent", {x, 330}, .92f, c, unsigned(x + 400));
    kit::hills(p, 336, 6, 8, 0x3c6c70u, 0x2c5464u);
    p.stroke({{-330, 480}, {-120, 446}, {100, 446}, {330, 486}}, 2.5f, dark.with(.7f));
    for (auto [x, y] : {std::pair{-236.f, 464.f}, {-120.f, 446.f}, {0.f, 444.f}, {110.f, 447.f}, {226.f, 466.f}})
        kit::lantern(p, {x, y}, 40);
    kit::pool(p.light(), {0, 280}, 640, Paint(0xffb060u, .45f));
    kit::crowd(p, {-236, 290}, {236, 290}, 76, 9, 12);
    for (float x : {-236.f, 236.f})
        p.fill(plank({x, 200}, {x * .95f, 284}, 16, 14), {0x7c5038u, 1.4f, .7f, 5});
    p.fill({{-256, 306}, {-286, 262}, {286, 262}, {256, 306}}, {0xc08c5cu, 1.7f, .6f, 9});
    p.fill(box({-286, 250}, {286, 263}), {0x9c6c48u, 1.5f, .7f, 4});
    p.area({{-250, 296}, {-262, 274}, {262, 274}, {250, 296}}, Paint(0x4870c8u), Paint(0x3c58acu), 274, 296);
    const Paint soups[] = {0xe8904cu, 0xd8584cu, 0x90b858u};
    for (int i = 0; i < 6; ++i)
        bowl(p, {-208 + 83.f * float(i), 282}, 34, soups[i % 3]);
    for (float x : {-166.f, -2.f, 166.f})
        mug(p, {x, 276});
    const Pen bread = p.moved({84, 288});
    bread.fill(curve({{-24, 0}, {-20, 12}, {0, 17}, {20, 12}, {24, 0}, {0, -5}}), {0xe0a058u, 1.3f, .8f, 7});
}

void sand(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, 568}, {0, 260}, {0x2c4c88u, 0x4c74b0u, 0x88a0c8u}));
    const int strips = 2 * int(std::ceil(high.x / 30)); // the inside of a tent, as wide as the picture
    for (int i = -strips; i < strips; ++i) {
        const float a = 50 * float(i), b = a + 50;
        p.area({{a * .3f, 620}, {b * .3f, 620}, {b * 1.2f, 250}, {a * 1.2f, 250}},
            i % 2 ? Paint(0xdce4f4u) : Paint(0x5c88ccu), i % 2 ? Paint(0x9cacd0u) : Paint(0x3c5c9cu), 250, 560);
    }
    p.area(box({low.x, 250}, high), [](Vec2 at) { // the lantern doesn't reach far
        return Paint(0x2c4478u, .85f * kit::smooth(260, 800, std::abs(at.x)));
    });
    p.area(box(low, {high.x, 286}), along({0, 286}, {0, 220}, {0x9c8468u, 0x6c5848u}));
    kit::lantern(p, {0, 560}, 74);
    kit::cone(p.light(), {0, 500}, {0, 300}, 480, Paint(0xffd890u, .4f));
    for (float x : {-216.f, 216.f})
        p.fill(plank({x, 214}, {x, 280}, 17, 15), {0x7c5038u, 1.4f, .7f, 5});
    const Path top = {{-196, 366}, {-252, 268}, {252, 268}, {196, 366}};
    p.fill({{-212, 374}, {-272, 260}, {272, 260}, {212, 374}}, {0xa87450u, 1.8f, .8f, 8});
    p.fill(box({-272, 246}, {272, 262}), {0x8a5a3au, 1.5f, .7f, 4});
    p.fill(top, {0xf0d498u, 1.3f, .5f, 12});
    const Pen in = p.inside(top);
    in.fill(curve({{-60, 380}, {-20, 338}, {-64, 306}, {-10, 260}, {30, 260}, {-20, 306}, {24, 338}, {-24, 380}}),
        {0x68b4e0u, 1.2f, .5f, 5});
    for (auto [x, y, w] : {std::tuple{-148.f, 330.f, 62.f}, {104.f, 348.f, 54.f}, {176.f, 296.f, 70.f}})
        in.fill(curve({{x - w, y - 14}, {x - w * .4f, y + 10}, {x, y + 20}, {x + w * .5f, y + 6}, {x + w, y - 14},
                    {x, y - 20}}),
            {0xa8c078u, 1.1f, .7f, 9});
    struct City {
        Vec2 at;
        float size;
        unsigned flag;
    };
    for (auto [at, size, flag] :
        {City{{-112, 340}, 42, 0x4878e0u}, {{72, 346}, 40, 0x4878e0u}, {{146, 316}, 50, 0x4878e0u},
            {{-162, 296}, 54, 0x4878e0u}, {{68, 286}, 58, 0xd84c44u}, {{-76, 284}, 48, 0x4878e0u}}) {
        kit::castle(p, at, size, 0xb8a890u, unsigned(size));
        p.fill(plank(at, at + Vec2{0, size + 14}, 3, 3), {wood, .9f, .5f, 2});
        const Vec2 tip = at + Vec2{1, size + 14};
        p.fill({tip, tip + Vec2{24, -7}, tip + Vec2{0, -15}}, {flag, 1.2f, .7f, 4});
    }
}

constexpr Kind things[] = {{"campTable", table, Kind::Endless}, {"sandTable", sand, Kind::Endless}};
} // namespace

FeatureArt CampArt() { return {.things = things}; }
