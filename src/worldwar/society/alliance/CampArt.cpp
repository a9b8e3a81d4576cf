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

// --- the sand table in a tent ---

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
    constexpr float step = 244; // to the next stretch
    const float ridge = t.half.y - 20;
    auto top = [=](float x) { return ridge + 6 * std::sin(x * .0147f) + 3 * std::sin(x * .043f + 2); };
    Path dune{{high.x, low.y}, {low.x, low.y}};
    for (float x = low.x; x <= high.x + 8; x += 8)
        dune.push_back({x, top(x)});
    p.area(dune, along({0, ridge + 6}, {0, low.y}, {0xf4dca0u, 0xe4c484u, 0xd8b474u, 0xc89c60u}));
    const Pen in = p.inside(dune);
    Luck next{17};
    for (int i = 0; i < kit::many(p, 34); ++i) { // the traces of a rake
        const Vec2 at{next(low.x, high.x), next(low.y, ridge)};
        in.stroke({at, at + Vec2{22, 3}, at + Vec2{46, 0}}, 1.6f, Paint(0xb88850u, next(.2f, .45f)));
    }
    kit::sideBySide(p, 640, [=](const Pen& piece, int) {
        auto river = [=](float y) { return Vec2{106 + 9 * std::sin((ridge - y) * 6.283f / step), y}; };
        auto road = [=](float x) { return Vec2{x, ridge - 84 + 12 * std::sin(x * .0196f)}; };
        for (auto [wide, color] :
            {std::pair{24.f, Paint(0x9c7850u)}, {19.f, Paint(0x58a8d8u)}, {7.f, Paint(0x98d4f0u)}})
            for (float y = ridge + 8; y > -t.half.y - 8; y -= 8)
                piece.stroke({river(y), river(y - 10)}, wide, color);
        for (float x = -320; x < 320; x += 20) // the way of the next campaign
            piece.stroke({road(x), road(x + 11)}, 4.4f, Paint(0xc8503cu));
        firs(piece, {-106, ridge - 150});
        pawn(piece, {-112, ridge - 74});
        hillock(piece, {-314, ridge - 60});
        firs(piece, {314, ridge - 60});
    });
}

void compass(const Thing& t) { // with dice and a cup, which lie where no city stands
    const Pen& p = t.pen;
    kit::pool(p, {-14, -14}, 150, Paint(0x6c4428u, .5f));
    p.fill(oval({-20, 8}, 46, 38), {gold, 1.8f, .9f, 9});
    p.fill(oval({-20, 10}, 37, 30), {0xfff6e0u, 1.2f, .4f, 6});
    for (auto [x, y] : {Vec2{0, 25}, {0, -25}, {32, 0}, {-32, 0}})
        p.fill(oval(Vec2{-20 + x, 10 + y}, 2.4f, 2.4f), {0x6a4426u, 0, 0});
    const Pen needle = p.moved({-20, 10}, -32);
    needle.fill({{-5, 0}, {0, 25}, {5, 0}}, {0xd8483cu, 1.1f, .6f, 4});
    needle.fill({{-5, 0}, {0, -25}, {5, 0}}, {0x4c6cb8u, 1.1f, .6f, 4});
    bowl(p, {54, 20}, 38, 0x9c5c38u);
    for (auto [x, y, turn] : {std::tuple{44.f, -26.f, 12.f}, {70.f, -12.f, -18.f}}) {
        const Pen die = p.moved({x, y}, turn);
        die.fill(slab({-10, -10}, {10, 10}, 3), {0xfff8ecu, 1.3f, .7f, 5});
        for (float d : {-4.5f, 0.f, 4.5f})
            die.fill(oval({d, d}, 1.9f, 1.9f), {0xb83c38u, 0, 0});
    }
}

constexpr Kind things[] = {
    {"campTable", table, Kind::Endless},
    {"sandTent", tent, Kind::Layer},
    {"sandLine", sand, Kind::Layer},
    {"sandCompass", compass, Kind::Layer},
};
} // namespace

FeatureArt CampArt() { return {.things = things}; }
