// The board before the mines, on which the points of the players are chalked up.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint chalk(0xf4f4e4u), yellow(0xffe07cu);

void chalked(const Pen& p, Vec2 from, Vec2 to, float thick, Paint color, unsigned seed) { // breaks off here and there
    Luck next{seed};
    const float length = std::hypot(to.x - from.x, to.y - from.y);
    for (float at = 0; at < length; at += 2.4f) {
        const Vec2 dab = from + (to - from) * (at / length) + Vec2{0, next(-.5f, .5f) + 1.2f * std::sin(at * .03f)};
        p.fill(oval(dab, next(1.4f, 2.8f), thick * next(.34f, .56f)), {color.with(next(.25f, .95f)), 0, 0});
    }
}

void mine(const Pen& p) { // its mouth, 230 wide
    p.fill(curve({{-116, 0}, {-116, 0}, {-106, 104}, {0, 160}, {106, 104}, {116, 0}, {116, 0}}),
        {0x7c6c94u, 1.8f, .7f, 16});
    p.area(curve({{-80, 0}, {-80, 0}, {-74, 82}, {0, 124}, {74, 82}, {80, 0}, {80, 0}}),
        outwards({0, 30}, 110, {0xffc070u, 0x7c4460u, 0x281c40u}));
    for (auto [x, size, c] : {std::tuple{-46.f, 50.f, 0x58b8f0u}, {44.f, 62.f, 0xc070e8u}})
        kit::crystal(p, {x, 8}, size, c);
    for (float x : {-82.f, 82.f})
        p.fill(plank({x, -4}, {x * .96f, 100}, 15, 13), {0x9c6c48u, 1.5f, .7f, 5});
    p.fill(plank({-96, 104}, {96, 104}, 17, 17), {0xb07c50u, 1.5f, .7f, 5});
    kit::lantern(p, {0, 100}, 44);
}

void tub(const Pen& p) { // on its rails, full of crystals
    p.fill(plank({-90, -4}, {90, -4}, 6, 6), {0x8c8ca8u, 1.2f, .7f, 3});
    p.light().glow({0, 70}, 90, Paint(0x70b0ffu, .5f));
    for (auto [x, high, c] : {std::tuple{-34.f, 52.f, 0x58b8f0u}, {34.f, 48.f, 0xc070e8u}, {0.f, 70.f, 0x68d8f0u}})
        kit::crystal(p, {x, 48}, high, c);
    p.fill({{-62, 60}, {-48, 14}, {48, 14}, {62, 60}}, {0x6c749cu, 1.8f, .9f, 10});
    p.fill(slab({-67, 54}, {67, 65}, 4), {0x949cc0u, 1.5f, .9f, 4});
    for (float x : {-30.f, 30.f}) {
        p.fill(oval({x, 12}, 13, 13), {0x4c4c6cu, 1.5f, .7f, 4});
        p.fill(oval({x, 12}, 4, 4), {steel, .8f, .8f, 2});
    }
}

struct Entrance {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    Vec2 corner{-308, p.low().y + 164}, opposite{308, p.high().y - 102}; // the board, with its frame
    float ground = corner.y + 16;

    void night() const {
        p.area(kit::whole(p), along({0, 620}, {0, -100}, {0x1c2058u, 0x484c94u, 0x8c6ca4u, 0xd88c94u}));
        kit::stars(p, 300, 70, 6);
        kit::hills(p, 420, 60, 11, 0x544c84u, 0x4c4880u);
        kit::hills(p, 90, 70, 4, 0x6c5c90u, 0x544c80u);
        kit::hills(p, ground + 70, 30, 9, 0x5c5488u, 0x443c68u);
        kit::sideBySide(p, 640, [this](const Pen& in, int piece) { // beside the board, in a wide window
            if (!piece) return;
            mine(in.moved({piece % 2 ? 40.f : -60.f, ground + 10}, 0, {1.7f, 1.7f}));
            for (float x : {-280.f, 250.f})
                kit::tree(in, {x, ground + 24}, 170, kit::Fir, 0x4c5c8cu);
        });
    }
    void earth() const {
        p.area(box(low, {high.x, ground}), along({0, ground}, {0, low.y}, {0xa8849cu, 0x5c4870u}));
        kit::pool(p.light(), {0, ground - 60}, 620, Paint(0xffb060u, .45f));
        Luck next{12};
        for (int i = 0; i < kit::many(p, 60); ++i) {
            const Vec2 at{next(low.x, high.x), next(low.y, ground - 10)};
            const float r = next(3, 9);
            p.fill(oval(at, r, r * .5f), {mix(Paint(0xa8849cu), dark, next(.1f, .4f)), .6f, .6f, 3});
        }
        tub(p.moved({236, ground - 164}));
        const Pen small = p.moved({0, ground - 144}); // says how to get points
        const Path leaning{{-150, -24}, {-144, 24}, {148, 24}, {142, -24}};
        small.moved({4, -5}).fill(leaning, {dark.with(.4f), 0, 0});
        small.fill(leaning, {0xa8744cu, 1.6f, .8f, 6});
        small.fill({{-142, -18}, {-137, 18}, {141, 18}, {136, -18}}, {0x30484cu, 1, 0, 6});
    }
    void slate() const {
        for (float x : {-262.f, 262.f})
            p.fill(plank({x, ground - 44}, {x, opposite.y + 18}, 26, 24), {wood, 1.8f, .7f, 8});
        p.moved({6, -10}).fill(slab(corner, opposite, 10), {dark.with(.4f), 0, 0});
        p.fill(slab(corner, opposite, 10), {0xa8744cu, 2.2f, .8f, 12});
        const Path face = slab(corner + Vec2{17, 17}, opposite - Vec2{17, 17}, 5);
        p.fill(face, {0x30484cu, 1.6f, 0, 10});
        const Pen in = p.inside(face);
        in.light().moved({0, opposite.y - 46}, 0, {1, .9f}).glow({0, 0}, 460, Paint(0xffc880u, .2f)); // of the lanterns
        Luck next{31};
        for (int i = 0; i < 16; ++i) { // what was wiped off
            const Vec2 at{next(-250, 250), next(corner.y + 24, opposite.y - 36)};
            in.moved(at, next(-14, 14), {1, .3f}).glow({0, 0}, next(60, 130), chalk.with(next(.05f, .12f)));
        }
        for (Vec2 at : {corner, opposite, Vec2{corner.x, opposite.y}, Vec2{opposite.x, corner.y}}) {
            const Vec2 inside = at + Vec2{at.x < 0 ? 12.f : -12.f, at.y < 0 ? 12.f : -12.f};
            p.fill(slab(inside - Vec2{17, 17}, inside + Vec2{17, 17}, 5), {gold, 1.4f, .9f, 5});
            p.fill(oval(inside, 5, 5), {0xc08838u, 1, .8f, 2});
        }
        p.stroke({{0, opposite.y - 4}, {0, opposite.y + 62}, {20, opposite.y + 72}, {36, opposite.y + 64}}, 7, wood);
        kit::lantern(p, {36, opposite.y + 64}, 52);
    }
};

void board(const Thing& t) {
    const Entrance all{t.pen};
    all.night();
    all.earth();
    all.slate();
}

void line(const Thing& t) { // below a name; number 1: below the player's own
    const Pen& p = t.pen;
    const float w = t.half.x - 8;
    if (t.number != 1) return chalked(p, {-w, 0}, {w, 0}, 2.2f, chalk.with(.5f), 3);
    p.light().moved({0, 0}, 0, {1, .036f}).glow({0, 0}, w, yellow.with(.5f));
    chalked(p, {-w, 3}, {w, 4}, 5, yellow, 5);
    chalked(p, {-w + 30, -5}, {w - 12, -3}, 4, yellow, 8);
}

void ledge(const Thing& t) { // before the lowest line, with chalk and a sponge
    const Pen& p = t.pen;
    p.fill(slab({-136, -22}, {136, -9}, 4), {0xc8986cu, 1.5f, .8f, 4});
    for (auto [x, color] : {std::pair{-106.f, chalk}, {-72.f, yellow}, {-40.f, Paint(0x8cd0f0u)}})
        p.moved({x, -6}, x * .1f).fill(slab({-13, -4}, {13, 4}, 3), {color, 1.1f, .7f, 3});
    p.fill(slab({60, -11}, {110, 13}, 8), {0xf0b048u, 1.5f, .8f, 7});
}

void shine(const Thing& t) { // around the best
    constexpr int rays = 18;
    for (int i = 0; i < rays; ++i) {
        const float far = i % 2 ? 51.f : 56.f;
        chalked(t.pen.moved({0, 0}, 360.f * float(i) / rays), {45, 0}, {far, 0}, 3.2f, yellow, unsigned(i));
    }
}

void pin(const Thing& t) {
    t.pen.moved({5, -7}).fill(oval({0, 0}, 26, 24), {dark.with(.4f), 0, 0});
    t.pen.fill(oval({0, 0}, 28, 28), {0xe0504cu, 4, 1, 14});
    t.pen.fill(oval({-8, 9}, 8, 6), {white.with(.8f), 0, 0});
}

constexpr Kind things[] = {{"mineBoard", board, Kind::Endless}, {"chalkLine", line, Kind::Layer},
    {"chalkShine", shine, Kind::Layer}, {"boardLedge", ledge, Kind::Layer}, {"boardPin", pin, Kind::Icon}};
} // namespace

FeatureArt ChalkboardArt() { return {.things = things}; }
