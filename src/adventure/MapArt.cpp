// The hand-drawn world map on its table, the areas on it, and the milestones along a road.
#include "adventure/AreaPlaces.h"
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <span>

namespace {
using namespace ink;
const Paint pencil(0x5a3a2cu), sheet(0xf2dfb4u), sea(0x8fc0c4u);

constexpr auto lands = std::span(areaPlaces).first<5>(); // the others are still empty

void hillocks(const Pen& p, Vec2 at, float size) { // the map's sign for mountains
    for (float x : {-1.f, 0.f, 1.f}) {
        const Vec2 top = at + Vec2{x * size * .8f, size * (x == 0 ? 1 : .7f)};
        p.fill({at + Vec2{x * size * .8f - size * .62f, 0}, top, at + Vec2{x * size * .8f + size * .62f, 0}},
            {mix(sheet, Paint(0xb08a68u), .4f), 1.3f, .4f, 8});
        p.stroke({top + Vec2{2, -5}, top + Vec2{size * .2f, -size * .5f}}, 1.6f, pencil.with(.4f));
    }
}

void wood(const Pen& p, Vec2 at, int many, unsigned seed, Paint c) {
    Luck next{seed};
    for (int i = 0; i < many; ++i)
        kit::tree(p, at + Vec2{next(-46, 46), next(-14, 14)}, next(22, 32), i % 2 ? kit::Fir : kit::Leaves, c);
}

void mapTable(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, 560}, {0, -560}, {0x6a4638u, 0x4a2c2cu, 0x2c1a22u})); // the table
    for (float x = low.x; x < high.x; x += 92) {
        p.area(box({x, low.y}, {x + 3, high.y}), dark.with(.45f), dark.with(.45f), 0, 1);
        p.area(box({x + 3, low.y}, {x + 5, high.y}), white.with(.08f), white.with(.08f), 0, 1);
    }
    const Path paper = curve({{-304, 452}, {-304, 452}, {-150, 460}, {20, 450}, {180, 462}, {304, 450}, {304, 450},
        {298, 250}, {306, 40}, {297, -200}, {305, -470}, {305, -470}, {150, -462}, {-20, -474}, {-190, -464},
        {-300, -472}, {-300, -472}, {-306, -240}, {-296, -20}, {-307, 240}});
    p.moved({6, -12}).area(paper, dark.with(.45f), dark.with(.45f), 0, 1);
    p.fill(paper, {sheet, 1.8f, .5f, 26});
    const Pen in = p.inside(paper);
    in.glow({-60, 120}, 420, Paint(0xfff4d4u, .7f));
    in.band({{-320, 110}, {-210, 70}, {-60, 76}, {10, 30}, {6, -70}, {60, -130}, {250, -140}}, 9,
        {mix(sea, sheet, .15f), .9f, .2f}); // a river, whose end the sea covers
    in.area(curve({{330, 470}, {206, 430}, {244, 330}, {212, 250}, {268, 150}, {276, -60}, {238, -150}, {266, -300},
                {120, -392}, {-10, -404}, {-80, -480}, {340, -520}}),
        along({150, 0}, {310, 0}, {mix(sheet, sea, .55f), sea}));
    Luck next{17};
    for (int i = 0; i < 26; ++i) { // waves
        const Vec2 at{next(200, 300), next(-460, 440)};
        if (at.x > 262 || at.y < -420)
            in.stroke({at, at + Vec2{6, 4}, at + Vec2{12, 0}, at + Vec2{18, 4}, at + Vec2{24, 0}}, 1.5f,
                white.with(.7f));
    }
    for (int i = 0; i < 14; ++i) // stains on the paper
        in.glow({next(-300, 300), next(-460, 450)}, next(20, 70), Paint(0xb88850u, .12f));
    hillocks(in, {-236, 20}, 36);
    hillocks(in, {40, 330}, 30);
    hillocks(in, {-236, 262}, 40);
    hillocks(in, {176, 306}, 34);
    wood(in, {20, -180}, 7, 5, 0x86a068u);
    wood(in, {-30, -392}, 7, 9, 0x9aa860u);
    wood(in, {-216, 150}, 8, 3, 0x7c9c74u);
    wood(in, {200, 168}, 6, 8, 0x8aa8a0u);
    for (size_t i = 0; i + 1 < std::size(lands); ++i) {              // a dotted road from area to area
        const float side = lands[i + 1].x > lands[i].x ? 1.f : -1.f; // beside the names
        const Vec2 from = lands[i] + Vec2{side * 66, 22}, to = lands[i + 1] - Vec2{side * 70, -4}, way = to - from;
        const Vec2 aside = Vec2{-way.y, way.x} * (i % 2 ? .16f : -.16f);
        const float steps = way.length() / 17;
        for (float k = 0; k < steps; ++k) {
            const float s = k / steps;
            in.fill(oval(from + way * s + aside * (4 * s * (1 - s)), 4.6f, 3.6f), {0xb8483cu, .8f, .3f, 2});
        }
    }
    const Pen rose = in.moved({-232, 392}); // a compass rose
    rose.fill(star({0, 0}, 40, 9, 4), {0xd0a050u, 1.3f, .5f, 5});
    rose.fill(star({0, 0}, 24, 7, 4, 45), {pencil, 1, .3f, 4});
    rose.fill(oval({0, 0}, 6, 6), {sheet, 1, 0});
    kit::flame(p, {262, -512}, 92, kit::Candle);
    kit::pool(p.light(), {250, -470}, 420, Paint(0xffb860u, .35f));
}

// The landmark of an area; 100 by 100 units.
void land(const Thing& t) {
    const Pen& p = t.pen;
    const Paint meadow[] = {0xa8b85cu, 0x7cb08cu, 0xa89880u, 0xdce8f4u, 0xa890a0u};
    const int which = std::clamp(t.number, 1, int(std::size(meadow)));
    p.moved({0, -24}, 0, {1, .36f}).fill(kit::leafy({0, 0}, 46, 46, 7, 11), {meadow[which - 1], 1.4f, .5f, 12});
    if (which == 1) { // a mill in a wheat field
        for (float x = -40; x < 42; x += 6)
            if (std::abs(x) > 11)
                p.fill(limb({x, -34 + std::abs(x) * .16f}, {x + 1, -20 + std::abs(x) * .16f}, 1.2f, 2.8f),
                    {0xf0c850u, .8f, .4f, 2});
        p.fill({{-13, -30}, {-8, 18}, {8, 18}, {13, -30}}, {0xf4e4ccu, 1.6f, .7f, 8});
        p.fill(curve({{-10, 17}, {-10, 17}, {-6, 27}, {0, 31}, {6, 27}, {10, 17}, {10, 17}}),
            {0xb8483cu, 1.6f, .7f, 5});
        p.fill(slab({-4, -31}, {4, -18}, 3), {pencil, 0, 0});
        for (int i = 0; i < 4; ++i) {
            const Pen arm = p.moved({0, 20}, 24 + 90 * float(i));
            arm.fill({{-1, 2}, {-1, 27}, {8, 27}, {7, 9}, {1, 8}}, {0xfff6e4u, 1.1f, .3f, 3});
        }
    }
    if (which == 2) { // a lake with fallen stars
        p.moved({0, -20}, 0, {1, .4f}).fill(kit::leafy({0, 0}, 36, 36, 3, 9), {0x3f7cc0u, 1.4f, .6f, 10});
        p.light().glow({0, -14}, 34, Paint(0x9ad8ffu, .7f));
        p.fill(star({2, 14}, 22, 9, 5), {0xffe28cu, 1.5f, .7f, 6});
        p.area({{-8, 30}, {-26, 48}, {-2, 34}}, Paint(0xfff4c8u, .9f), Paint(0xfff4c8u, 0), 48, 30);
        for (Vec2 at : {Vec2{-18, -18}, {16, -24}, {24, -14}})
            p.fill(star(at, 5, 1.6f, 4), {white, 0, 0});
    }
    if (which == 3) { // a gate between mountains, with a fire
        for (float side : {-1.f, 1.f})
            p.fill({{side * 8, -28}, {side * 12, 16}, {side * 27, 42}, {side * 45, -22}}, {0x8c8498u, 1.6f, .8f, 12});
        p.fill(box({-19, -30}, {19, 10}), {0xb0a4a8u, 1.5f, .6f, 8});
        for (float x : {-16.f, -3.f, 10.f})
            p.fill(box({x, 9}, {x + 7, 16}), {0xb0a4a8u, 1.2f, .6f, 3});
        p.fill(curve({{-9, -30}, {-9, -30}, {-9, -12}, {0, -3}, {9, -12}, {9, -30}, {9, -30}}), {0x4a2420u, 1.2f, 0});
        p.light().glow({0, -22}, 18, Paint(0xff9440u, .95f));
    }
    if (which == 4) // firs with snow
        for (Vec2 at : {Vec2{-26, -22}, {25, -24}, {-8, -30}, {12, -14}}) {
            kit::tree(p, at, at.y < -28 ? 62 : 46, kit::Fir, 0x4c8098u, 0xf4fcffu);
            p.fill(oval(at, 9, 2.6f), {white, .8f, .2f, 3});
        }
    if (which == 5) { // the old royal town with lit lamps
        kit::castle(p, {0, -26}, 64, 0x6c5c98u, 4);
        for (Vec2 at : {Vec2{-26, -30}, {-9, -34}, {9, -34}, {26, -30}}) {
            p.light().glow(at, 9, Paint(0xffb850u, .9f));
            p.fill(oval(at, 2, 2.6f), {0xfff0b8u, .5f, 0});
        }
    }
}

void milestone(const Thing& t) { // a board on a post beside the road
    const Pen& p = t.pen;
    kit::pool(p, {0, -46}, 84, dark.with(.5f));
    p.fill(plank({0, -48}, {0, 30}, 4.4f, 4), {ink::wood, 1.3f, .8f, 4});
    p.fill(slab({-47, -24}, {47, 46}, 5), {0xa06c40u, 1.5f, .8f, 7});
    p.fill(slab({-42, -19}, {42, 41}, 3), {0xf4e4c0u, 1, .35f, 9});
    for (float x : {-44.f, 44.f})
        p.fill(oval({x, 43}, 1.6f, 1.6f), {gold, .6f, .6f, 1});
    for (float x : {-10.f, -4.f, 5.f, 11.f})
        kit::tuft(p, {x, -49}, 9, 0x5c8c5cu);
}

constexpr Kind things[] = {{"mapTable", mapTable, Kind::Endless}, {"mapLand", land}, {"milestone", milestone}};
} // namespace

FeatureArt MapArt() { return {.things = things}; }
