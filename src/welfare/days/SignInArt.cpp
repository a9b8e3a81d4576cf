// The sign-in calendar: the seals, and the desk with the ink.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint red(0xdc3a2eu), brass(0xf0bc5cu);

Path halfDisc(Vec2 at, float r) { // the upper half of a disc
    Path out;
    constexpr int steps = 40;
    for (int i = 0; i <= steps; ++i) {
        const float a = float(i) * 3.14159f / steps;
        out.push_back(at + Vec2{-std::cos(a) * r, std::sin(a) * r});
    }
    return out;
}

void seal(const Thing& t) { // a rising sun in red ink; number: chooses the spots without ink
    Luck next{unsigned(t.number) * 977 + 5};
    const Pen& p = t.pen;
    const Paint wet = red.with(.95f);
    p.fill(oval({0, 0}, 47, 47), {wet, 0, 0}, oval({0, 0}, 41, 41));
    for (int i = 0; i < 7; ++i)
        p.moved({0, -7}, float(i) * 30 - 90).fill({{-4.2f, 25}, {0, 39}, {4.2f, 25}}, {wet, 0, 0});
    p.fill(halfDisc({0, -7}, 20), {wet, 0, 0});
    p.fill(limb({-31, -15}, {31, -15}, 2.6f, 2.6f), {wet, 0, 0});
    p.fill(limb({-17, -25}, {17, -25}, 2.6f, 2.6f), {wet, 0, 0});
    for (int i = 0; i < 16; ++i) { // spots without ink
        const float a = next(0, 6.28f), r = next(4, 47), size = next(.5f, 1.7f);
        p.fill(oval({std::cos(a) * r, std::sin(a) * r}, size * 1.5f, size, next(0, 180)),
            {Paint(0xfff4dcu, .8f), 0, 0});
    }
}

void flag(const Thing& t) { // on a day with a better reward
    const float w = t.half.x - 2, h = t.half.y - 2;
    t.pen.fill({{-w, h}, {w, h}, {w - 9, 0}, {w, -h}, {-w, -h}}, {0xe84a4au, 1.2f, .7f, 7});
}

void today(const Thing& t) {
    t.pen.fill(star({0, 0}, 49, 38, 12), {gold, 1.3f, .8f, 5});
    t.pen.fill(oval({0, 0}, 34, 34), {red, 1, .8f, 12});
}

struct Desk {
    const Thing& t;
    Pen p = t.pen;
    // top, edge: the back and front edges of the desk top
    float w = t.half.x, h = t.half.y, top = h - 80, edge = h - 124;
    Vec2 sun{56, top + 2};

    void morning() const { // outside the window behind the desk
        const Path view = slab({-w, top - 20}, {w, h}, 14);
        p.area(view, along({0, h}, {0, top}, {0xe87a74u, 0xffcf88u}));
        const Pen in = p.inside(view);
        in.light().beams(sun, 420, 20, Paint(0xfff2c0u, .5f));
        in.light().glow(sun, 130, Paint(0xfff4c8u, .9f));
        in.fill(halfDisc(sun, 60), {0xfffae0u, 0, 0});
        kit::hills(in, top + 16, 12, 3, 0xd8848au, 0xe8a088u);
        kit::hills(in, top + 6, 8, 9, 0xa86480u, 0xb87884u);
    }
    void surface() const {
        Luck next{8};
        for (int i = 0; i < 4; ++i) {
            const float y = top - 11 * float(i);
            const Paint wooden = mix(Paint(0xd89058u), Paint(0xb86e48u), float(i) / 4 + next(-.08f, .08f));
            p.fill(box({-w, y - 11}, {w, y}), {wooden, 0, .5f, 5});
        }
        p.light().moved({sun.x, top - 20}, 0, {3, .4f}).glow({0, 0}, 70, Paint(0xfff0c0u, .5f));
    }
    void front() const {
        p.fill(slab({-w, -h}, {w, edge}, 10), {0x7a3c3cu, 0, .4f, 12});
        p.fill(slab({-w, edge - 9}, {w, edge + 3}, 5), {0xf0b468u, 1, .8f, 4});
        for (float side : {-1.f, 1.f}) { // drawers
            const float x = side * (w - 69);
            p.fill(slab({x - 57, -h + 16}, {x + 57, edge - 22}, 8), {0x94504au, 1.2f, .7f, 8});
            p.fill(slab({x - 47, -h + 26}, {x + 47, edge - 32}, 6), {0x843f40u, 1, .5f, 6});
            p.fill(oval({x, (edge - h) / 2 - 3}, 9, 9), {gold, 1.2f, .9f, 4});
        }
    }
};

void desk(const Thing& t) {
    const Desk all{t};
    all.morning();
    all.surface();
    all.front();
}

void stamp(const Thing& t) { // with a wooden handle
    const Pen& p = t.pen;
    kit::pool(p, {0, -40}, 80, Paint(0x3a1020u, .7f));
    p.fill(curve({{-9, -14}, {-9, -14}, {-7, 6}, {-17, 20}, {-14, 40}, {0, 47}, {14, 40}, {17, 20}, {7, 6}, {9, -14},
               {9, -14}}),
        {0xb8683cu, 1.6f, .9f, 9});
    p.fill(slab({-14, -20}, {14, -11}, 3), {gold, 1.3f, .8f, 4});
    p.fill(slab({-30, -36}, {30, -18}, 6), {0x9a5232u, 1.6f, .8f, 7});
    p.fill(slab({-28, -42}, {28, -34}, 3), {0xe03c30u, 1.3f, .5f, 4});
}

void pad(const Thing& t) { // red ink in an open tin
    const Pen& p = t.pen;
    kit::pool(p, {0, -22}, 98, Paint(0x3a1020u, .7f));
    const Pen lid = p.moved({2, 14}, 0, {1, .8f});
    lid.fill(oval({0, 8}, 41, 22), {0xd8a048u, 1.6f, .9f, 6});
    lid.fill(oval({0, 7}, 33, 16), {0xa86c34u, 1, .3f, 5});
    for (int i = 0; i < 5; ++i)
        lid.moved({0, 2}, float(i) * 36 - 72).fill({{-1.4f, 7}, {0, 14}, {1.4f, 7}}, {0xf4cc78u, 0, 0});
    p.fill(oval({0, -9}, 47, 17), {0x9a5a2cu, 1.6f, .6f, 5});
    p.fill(oval({0, -3}, 47, 17), {brass, 1.4f, .9f, 5});
    p.fill(oval({0, -2}, 40, 13), {0x8a1c24u, 1, 0});
    p.fill(oval({0, -3.5f}, 39, 11.5f), {0xe03c30u, 0, .7f, 7});
    p.fill(oval({-14, 0}, 13, 2.6f), {Paint(0xffb0a0u, .8f), 0, 0});
}

void splash(const Thing& t) { // a splash of ink
    Luck next{21};
    for (int i = 0; i < 15; ++i) {
        const float a = next(.1f, 3.04f), far = next(16, 46), size = next(2, 6);
        t.pen.fill(oval({std::cos(a) * far, std::sin(a) * far * .8f - 18}, size, size * .8f, a * 57.3f),
            {0xe03c30u, .9f, .7f, 3});
    }
}

constexpr Kind things[] = {
    {"signSeal", seal},
    {"signFlag", flag, Kind::Layer},
    {"signToday", today},
    {"signDesk", desk, Kind::Layer},
    {"signStamp", stamp},
    {"signPad", pad},
    {"signSplash", splash},
};
} // namespace

FeatureArt SignInArt() { return {.things = things}; }
