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

// --- the sand table: a tent, the far edge of the table, its sand, and the near edge ---

void tent(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    const int strips = 2 * int(std::ceil(high.x / 30)); // as wide as the picture
    for (int i = -strips; i < strips; ++i) {
        const float a = 50 * float(i), b = a + 50;
        p.area({{a * .3f, high.y}, {b * .3f, high.y}, {b * 1.2f, low.y}, {a * 1.2f, low.y}},
            i % 2 ? Paint(0xdce4f4u) : Paint(0x5c88ccu), i % 2 ? Paint(0x9cacd0u) : Paint(0x3c5c9cu), low.y, high.y);
    }
    p.area(box(low, high), [](Vec2 at) { // the lantern doesn't reach far
        return Paint(0x2c4478u, .85f * kit::smooth(200, 800, std::abs(at.x)));
    });
    kit::lantern(p, {0, high.y - 6}, 70);
    kit::cone(p.light(), {0, high.y - 60}, {0, low.y}, 520, Paint(0xffd890u, .5f));
}

void rim(const Thing& t) { // a board along the table
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 0}, high = p.high() + Vec2{9, 0};
    p.area(box(low, {high.x, low.y + 14}), Paint(0x3c2030u, .4f), Paint(0x3c2030u, 0), low.y, low.y + 14);
    kit::boards(p, {low.x, low.y + 12}, {high.x, high.y - 4}, 900, 0xa87450u, 4);
    p.fill(slab({low.x, high.y - 12}, {high.x, high.y - 3}, 3), {0xd09c68u, 1.4f, .8f, 4});
    p.fill(slab({low.x, low.y + 9}, {high.x, low.y + 17}, 3), {0x8a5a3au, 1.4f, .8f, 4});
}

void firs(const Pen& p, Vec2 at) {
    for (auto [x, y] : {Vec2{-10, 4}, {9, 3}, {0, -3}})
        kit::tree(p, at + Vec2{x, y}, 24, kit::Fir, 0x5c9c78u);
}

void pawn(const Pen& pen, Vec2 at) { // a troop of the alliance
    const Pen p = pen.moved(at);
    kit::pool(p, {3, 0}, 26, Paint(0x6c4428u, .5f));
    p.fill(curve({{-8, 0}, {-8, 0}, {-4, 12}, {4, 12}, {8, 0}, {8, 0}}), {0x4878d0u, 1.2f, .8f, 5});
    p.fill(oval({0, 16}, 6, 6), {0x5c8ce0u, 1.2f, .8f, 5});
}

void hillock(const Pen& p, Vec2 at) {
    p.fill(curve({at + Vec2{-26, -4}, at + Vec2{-12, 10}, at + Vec2{4, 15}, at + Vec2{18, 7}, at + Vec2{28, -4},
               at + Vec2{0, -8}}),
        {0xa8c078u, 1.1f, .7f, 8});
}

void sand(const Thing& t) { // one stretch of it; the next one covers its lower end
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    const float ridge = t.half.y - 20;
    auto top = [=](float x) { return ridge + 6 * std::sin(x * .0147f) + 3 * std::sin(x * .043f + 2); };
    Path dune{{high.x, low.y}, {low.x, low.y}};
    for (float x = low.x; x <= high.x + 8; x += 8)
        dune.push_back({x, top(x)});
    p.area(dune, along({0, ridge + 6}, {0, low.y}, {0xfff0c0u, 0xf2d898u, 0xe8c484u, 0xd8ac70u}));
    const Pen in = p.inside(dune);
    Luck next{17};
    for (int i = 0; i < kit::many(p, 34); ++i) { // the traces of a rake
        const Vec2 at{next(low.x, high.x), next(low.y, ridge)};
        in.stroke({at, at + Vec2{22, 3}, at + Vec2{46, 0}}, 1.6f, Paint(0xb88850u, next(.2f, .45f)));
    }
    kit::sideBySide(p, 640, [=](const Pen& piece, int) {
        const float road = ridge - 168;
        for (float x = -320; x < 320; x += 20) // the way of the next campaign
            piece.stroke({{x, road + 10 * std::sin(x * .0196f)}, {x + 11, road + 10 * std::sin((x + 11) * .0196f)}}, 4,
                Paint(0xc8503cu, .8f));
        constexpr void (*things[])(const Pen&, Vec2) = {firs, hillock, pawn, hillock, firs, pawn};
        constexpr Vec2 places[] = {{-206, -58}, {-300, -34}, {-104, -44}, {104, -50}, {300, -50}, {206, -38}};
        for (size_t i = 0; i < std::size(places); ++i)
            things[i](piece, places[i] + Vec2{0, ridge});
    });
}

constexpr Kind things[] = {
    {"campTable", table, Kind::Endless},
    {"sandTent", tent, Kind::Layer},
    {"sandRim", rim, Kind::Layer},
    {"sandLine", sand, Kind::Layer},
};
} // namespace

FeatureArt CampArt() { return {.things = things}; }
