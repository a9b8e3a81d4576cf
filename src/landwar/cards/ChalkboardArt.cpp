// The board at the entrance of a mine, on which the points of the players are chalked up.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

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

constexpr Kind things[] = {{"mineBoard", board, Kind::Endless}};
} // namespace

FeatureArt ChalkboardArt() { return {.things = things}; }
