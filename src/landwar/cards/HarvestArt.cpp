// Backgrounds for rewards and rankings of the land war: carts with the harvest of the lands, and a board at the
// entrance of a mine.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void wheel(const Pen& pen, Vec2 at, float r) {
    const Pen p = pen.moved(at, 12, {r / 20, r / 20});
    p.fill(oval({0, 0}, 20, 20), {0x7c5038u, 1.4f, .7f, 4}, oval({0, 0}, 14, 14));
    for (float turn : {0.f, 45.f, 90.f, 135.f})
        p.moved({0, 0}, turn).fill(plank({-15, 0}, {15, 0}, 3, 3), {0x9c6848u, .8f, .5f, 2});
    p.fill(oval({0, 0}, 5, 5), {gold, 1, .8f, 2});
}

enum Load { Apples, Hay, Crystals };
void cart(const Pen& pen, Vec2 at, float size, Load load) { // size: its length
    const Pen p = pen.moved(at, 0, {size / 150, size / 150});
    kit::pool(p, {0, 0}, 170, dark.with(.35f));
    if (load == Hay) p.fill(kit::leafy({0, 70}, 76, 40, 4, 15), {0xf0c858u, 1.5f, .8f, 14});
    if (load == Crystals)
        for (auto [x, high, c] : {std::tuple{-40.f, 60.f, 0x58b8f0u}, {36.f, 66.f, 0xc070e8u}, {-4.f, 84.f, 0x68d8f0u}})
            kit::crystal(p, {x, 48}, high, c);
    if (load == Apples)
        for (int i = 0; i < 17; ++i)
            p.fill(oval({-56 + 14.f * float(i % 9), i < 9 ? 62.f : 75.f}, 9.5f, 9.5f),
                {i % 3 ? 0xe8584cu : 0x8cc850u, 1.1f, .9f, 4});
    p.fill({{-78, 62}, {-64, 24}, {64, 24}, {78, 62}}, {0xb07848u, 1.6f, .8f, 8});
    for (float y : {37.f, 50.f})
        p.stroke({{-70, y}, {70, y}}, 2, Paint(0x6c4030u, .6f));
    p.fill(plank({70, 34}, {112, 22}, 6, 5), {0x8a5a3au, 1.1f, .6f, 3});
    wheel(p, {-40, 20}, 21);
    wheel(p, {40, 20}, 21);
}

void harvest(const Thing& t) {
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 568}, {0, 350}, {0xe87c5cu, 0xffb870u, 0xfff0b8u}));
    kit::sun(p, {-40, 396}, 40, kit::daylight);
    kit::cloud(p, {-220, 492}, 150, Paint(0xfff0dcu, .7f));
    kit::cloud(p, {180, 470}, 130, Paint(0xfff0dcu, .7f));
    kit::hills(p, 376, 24, 3, 0xc88c80u, 0xb88868u);
    kit::castle(p, {232, 372}, 84, 0xa87488u, 6);
    kit::hills(p, 346, 14, 8, 0xb0a858u, 0x7c8c48u);
    const Pen fields = p.moved({0, 316});
    for (int i = 0; i < 7; ++i)
        fields.area({{-330 + 44.f * float(i), -30}, {-300 + 34.f * float(i), 16}, {-280 + 34.f * float(i), 16},
                        {-304 + 44.f * float(i), -30}},
            Paint(0xf0c850u, .7f), Paint(0xd8a040u, .7f), -30, 16);
    p.area(curve({{-340, 222}, {-340, 276}, {-100, 284}, {140, 304}, {222, 348}, {240, 348}, {220, 286}, {60, 250},
               {-60, 222}}),
        along({-300, 0}, {240, 0}, {0xd8a878u, 0xf4d8a0u}));
    cart(p, {176, 300}, 70, Crystals);
    cart(p, {66, 272}, 110, Hay);
    cart(p, {-110, 244}, 164, Apples);
    kit::tree(p, {300, 256}, 150, kit::Leaves, 0xd08840u);
    kit::tree(p, {-306, 288}, 120, kit::Leaves, 0xc8a048u);
}

void board(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, 568}, {0, 300}, {0x28306cu, 0x5c5ca0u, 0xd88c94u}));
    kit::stars(p, 440, 50, 6);
    kit::hills(p, 400, 50, 11, 0x544c84u, 0x3c3868u);
    kit::hills(p, 330, 30, 4, 0x6c5c88u, 0x4c4468u);
    const Pen mouth = p.moved({156, 250});
    mouth.fill(curve({{-116, 0}, {-116, 0}, {-106, 104}, {0, 160}, {106, 104}, {116, 0}, {116, 0}}),
        {0x7c6c94u, 1.8f, .7f, 16});
    const Path hole = curve({{-80, 0}, {-80, 0}, {-74, 82}, {0, 124}, {74, 82}, {80, 0}, {80, 0}});
    mouth.area(hole, outwards({0, 30}, 110, {0xffc070u, 0x7c4460u, 0x281c40u}));
    for (auto [x, size, c] : {std::tuple{-46.f, 50.f, 0x58b8f0u}, {44.f, 62.f, 0xc070e8u}})
        kit::crystal(mouth, {x, 8}, size, c);
    for (float x : {-82.f, 82.f})
        mouth.fill(plank({x, -4}, {x * .96f, 100}, 15, 13), {0x9c6c48u, 1.5f, .7f, 5});
    mouth.fill(plank({-96, 104}, {96, 104}, 17, 17), {0xb07c50u, 1.5f, .7f, 5});
    kit::lantern(mouth, {0, 100}, 44);
    p.area(box(low, {high.x, 258}), along({0, 258}, {0, 220}, {0xa88490u, 0x6c5470u}));
    kit::pool(p.light(), {150, 246}, 260, Paint(0xffb060u, .4f));
    const Pen b = p.moved({-150, 244});
    for (float x : {-96.f, 96.f})
        b.fill(plank({x, -6}, {x, 176}, 11, 10), {wood, 1.5f, .7f, 5});
    b.fill(slab({-116, 54}, {116, 172}, 5), {0xa8744cu, 1.7f, .8f, 7});
    b.fill(slab({-106, 63}, {106, 163}, 3), {0x344c50u, 1, .3f, 10});
    Luck next{5};
    for (int line = 0; line < 4; ++line) { // chalk marks in groups of five
        const float y = 142 - 23.f * float(line);
        b.fill(oval({-88, y}, 7, 7), {line == 0 ? gold : line == 1 ? steel : Paint(0xd8986cu), 1, .6f, 3});
        for (int five = 0; five < 4 - line; ++five) {
            const float x = -66 + 42.f * float(five);
            for (int i = 0; i < 4; ++i)
                b.stroke({{x + 7.f * float(i), y - 8 + next(-1, 1)}, {x + 7.f * float(i) + 2, y + 8}}, 2.6f,
                    Paint(0xf0f4e8u, .85f));
            b.stroke({{x - 5, y - 5}, {x + 28, y + 6}}, 2.6f, Paint(0xf0f4e8u, .85f));
        }
    }
}

constexpr Kind things[] = {{"harvestCarts", harvest, Kind::Endless}, {"mineBoard", board, Kind::Endless}};
} // namespace

FeatureArt HarvestArt() { return {.things = things}; }
