// Buildings, landscapes and the tiles of the map.
#include "things.h"
#include <tuple>

namespace {
using namespace ink;
const Paint stone(0x8f93b8u), plaster(0xe9d3b4u), warm(0xffdc8au), leaf(0x4f9a6au);

// --- buildings: lit from inside, their roofs by the moon ---

void window(const Pen& pen, Vec2 at, float w, float h) {
    Pen p = pen.moved(at);
    p.glow({0, 0}, w * 3.2f, Paint(0xffb850u, .5f));
    p.fill(curve({{-w, -h}, {-w, -h}, {-w, h * .4f}, {0, h}, {w, h * .4f}, {w, -h}, {w, -h}}), {warm, .9f, 0});
    p.stroke({{0, -h}, {0, h}}, .9f, leather), p.stroke({{-w, -h * .1f}, {w, -h * .1f}}, .9f, leather);
}

void door(const Pen& pen, Vec2 at, float w, float h, bool open = false) {
    Pen p = pen.moved(at);
    auto arch = [](float w, float h) { return curve({{-w, 0}, {-w, 0}, {-w, h * .67f}, {0, h}, {w, h * .67f}, {w, 0}, {w, 0}}); };
    p.fill(arch(w + 2, h + 3), {mix(stone, white, .25f), .8f, .5f});
    if (open) p.glow({0, h * .4f}, h * 1.5f, Paint(0xffb850u, .6f));
    p.fill(arch(w, h), {open ? warm : wood, .8f, open ? 0 : .5f});
    if (!open) p.fill(oval({w * .5f, h * .4f}, 1.1f, 1.1f), {gold, 0, 0});
}

void roof(const Pen& pen, Vec2 at, float w, float h, Paint c, float top = .18f) { // at: the middle of its lower edge; rows of tiles
    Pen p = pen.moved(at);
    p.fill(curve({{-w, 0}, {-w, 0}, {-w * .55f, h * .5f}, {-w * top, h}, {-w * top, h}, {w * top, h}, {w * top, h}, {w * .55f, h * .5f}, {w, 0},
               {w, 0}}),
        {c, 1, .9f, 14});
    for (int row = 1; row < 4; ++row) {
        float y = h * float(row) / 4, half = w * (1 - (1 - top) * float(row) / 4) * .86f;
        for (float x = -half + 2; x < half - 2; x += 7) p.stroke({{x, y}, {x + 2.2f, y - 1.6f}, {x + 4.4f, y}}, .8f, dark.with(.3f));
    }
}

void flag(const Pen& pen, Vec2 at, float h, Paint c) {
    Pen p = pen.moved(at);
    p.stroke({{0, 0}, {0, h}}, 1.3f, wood);
    p.fill(curve({{0, h}, {0, h}, {7, h - 1}, {15, h - 4}, {15, h - 4}, {8, h - 7}, {0, h - 8}, {0, h - 8}}), {c, .8f, .5f});
}

void tower(const Pen& p, float x, float w, float h, Paint roofed, float cone) {
    p.fill(box({x - w, 0}, {x + w, h}), {stone, 1, .8f, 9});
    for (int i = 0; i < int(h / 9); ++i)
        p.stroke({{x - w * .6f + float(i * 5 % 9), 6 + float(i) * 9}, {x - w * .6f + float(i * 5 % 9) + 4, 6 + float(i) * 9}}, .9f, dark.with(.25f));
    p.fill(box({x - w - 2, h - 3}, {x + w + 2, h + 2}), {mix(stone, white, .2f), .9f, .6f});
    if (cone > 0)
        roof(p, {x, h + 1}, w + 4, cone, roofed, .02f);
    else
        for (float at = x - w - 1; at < x + w; at += (2 * w + 2) / 3 + .01f) p.fill(box({at, h + 2}, {at + w * .44f, h + 7}), {stone, .9f, .5f});
}

void bush(const Pen& pen, Vec2 at, float r) {
    pen.moved(at, 0, {r, r}).fill(curve({{-1, 0}, {-.9f, .7f}, {-.2f, 1.1f}, {.7f, .8f}, {1, 0}}), {leaf, 1, .8f, 1});
}
void lamp(const Pen& pen, Vec2 at) {
    Pen p = pen.moved(at);
    p.stroke({{0, 0}, {0, 17}}, 1.3f, dark), p.glow({0, 19}, 13, Paint(0xffc860u, .8f)), p.fill(oval({0, 19}, 2.6f, 3.2f), {0xfff2c0u, .8f, 0});
}

void tavern(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({20, 40}, {29, 78}), {stone, 1, .7f}), p.glow({25, 84}, 12, white.with(.18f)), p.glow({30, 91}, 9, white.with(.12f));
    p.fill(box({-36, 0}, {36, 42}), {plaster, 1, .6f, 12});
    for (float x : {-35.f, -12.f, 13.f, 35.f}) p.fill(plank({x, 0}, {x, 42}, 1.6f, 1.6f), {wood, .6f, .4f});
    p.fill(plank({-37, 22}, {37, 22}, 1.8f, 1.8f), {wood, .6f, .4f});
    p.stroke({{-33, 24}, {-15, 40}}, 2, wood), p.stroke({{33, 24}, {15, 40}}, 2, wood);
    window(p, {-23, 11}, 5.5f, 6), window(p, {24, 11}, 5.5f, 6), window(p, {0, 32}, 6.5f, 6);
    door(p, {0, 0}, 7, 18, true);
    roof(p, {0, 40}, 46, 32, mix(t.main, Paint(0xb0485au), .8f), .55f);
    p.stroke({{37, 33}, {51, 33}}, 1.8f, wood), p.fill(box({41, 16}, {53, 30}), {0xf2d9a0u, 1, .5f}),
        p.fill(box({43.5f, 19}, {49.5f, 27}), {0xd98a2bu, .5f, .4f}), p.stroke({{49.5f, 25}, {52, 23}, {49.5f, 20.5f}}, 1.2f, Paint(0xd98a2bu));
    bush(p, {-43, 0}, 7);
}

void forge(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-34, 30}, {-18, 82}), {stone, 1, .8f}), p.fill(box({-37, 80}, {-15, 86}), {stone, 1, .5f}),
        p.glow({-26, 92}, 16, Paint(0xff8a40u, .5f)), p.glow({-20, 102}, 12, white.with(.14f));
    p.fill(box({-38, 0}, {34, 36}), {mix(stone, dark, .12f), 1, .7f, 12});
    for (Vec2 at : {Vec2{-33, 8}, Vec2{-30, 27}, Vec2{24, 29}, Vec2{28, 10}, Vec2{-10, 31}})
        p.fill(curve({at, at + Vec2{0, 4}, at + Vec2{7, 4}, at + Vec2{7, 0}}), {mix(stone, white, .18f), 0, .3f});
    p.glow({-2, 10}, 40, Paint(0xff7a30u, .7f));
    p.fill(curve({{-20, 0}, {-20, 0}, {-20, 16}, {-2, 27}, {16, 16}, {16, 0}, {16, 0}}), {0xff9a40u, 1, 0}),
        p.fill(curve({{-14, 0}, {-14, 0}, {-12, 10}, {-6, 8}, {-2, 20}, {4, 8}, {10, 12}, {11, 0}, {11, 0}}), {0xffe08au, 0, 0});
    roof(p, {-2, 34}, 44, 26, mix(t.main, Paint(0x46508au), .8f), .5f);
    p.fill(curve({{26, 12}, {26, 12}, {50, 12}, {50, 12}, {57, 15}, {57, 15}, {50, 8}, {43, 6}, {45, 0}, {45, 0}, {30, 0}, {30, 0}, {33, 6}}),
        {0x5a6284u, 1, .9f}); // the anvil
    p.stroke({{36, 14}, {45, 25}}, 2, wood), p.fill(limb({41, 27}, {49, 22}, 3, 3), steel);
}

void hall(const Thing& t) { // of a faction
    const Pen& p = t.pen;
    p.fill(box({-42, 0}, {42, 7}), {mix(stone, white, .3f), 1, .6f}), p.fill(box({-38, 7}, {38, 12}), {mix(stone, white, .4f), 1, .6f});
    p.fill(box({-33, 12}, {33, 47}), {mix(stone, dark, .25f), 1, .5f}), door(p, {0, 12}, 8, 24, true);
    for (float x : {-30.f, -17.f, 17.f, 30.f})
        p.fill(box({x - 3.6f, 12}, {x + 3.6f, 46}), {mix(stone, white, .5f), 1, .8f, 5}),
            p.fill(box({x - 5.4f, 44}, {x + 5.4f, 48}), {mix(stone, white, .5f), .8f, .5f});
    p.fill(box({-40, 47}, {40, 53}), {mix(stone, white, .4f), 1, .6f});
    p.fill({{-42, 53}, {0, 76}, {42, 53}}, {t.main, 1, .8f, 12}), p.fill({{-26, 56}, {0, 70}, {26, 56}}, {mix(stone, white, .45f), .8f, .5f}),
        p.fill(oval({0, 61}, 5, 5), {gold, .8f, .7f});
    for (float x : {-23.5f, 23.5f})
        p.fill(curve({{x - 4, 44}, {x - 4, 44}, {x + 4, 44}, {x + 4, 44}, {x + 4, 22}, {x + 4, 22}, {x, 17}, {x, 17}, {x - 4, 22}, {x - 4, 22}}),
            {t.main, .8f, .5f});
    flag(p, {0, 76}, 18, t.main);
}

void castle(const Thing& t) { // of the knights
    const Pen& p = t.pen;
    tower(p, 0, 12, 61, t.main, 27), window(p, {0, 50}, 3, 5), flag(p, {0, 88}, 14, t.main);
    tower(p, -36, 9, 52, t.main, 25), tower(p, 36, 9, 52, t.main, 25), window(p, {-36, 40}, 2.4f, 4), window(p, {36, 40}, 2.4f, 4);
    p.fill(box({-30, 0}, {30, 34}), {mix(stone, white, .08f), 1, .7f, 10});
    for (float x = -30; x < 29; x += 11.5f) p.fill(box({x, 34}, {x + 6, 40}), {mix(stone, white, .08f), 1, .5f});
    door(p, {0, 0}, 10, 25, true), p.stroke({{-4, 0}, {-4, 22}}, 1, wood), p.stroke({{4, 0}, {4, 22}}, 1, wood),
        p.stroke({{-10, 9}, {10, 9}}, 1, wood);
    for (float x : {-20.f, 20.f})
        p.fill(curve({{x - 4, 30}, {x - 4, 30}, {x + 4, 30}, {x + 4, 30}, {x + 4, 12}, {x + 4, 12}, {x, 8}, {x, 8}, {x - 4, 12}, {x - 4, 12}}),
            {t.main, .8f, .5f});
}

void library(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-25, 0}, {25, 40}), {plaster, 1, .7f, 12}), p.fill(box({-29, 38}, {29, 44}), {mix(stone, white, .3f), 1, .6f});
    p.fill(curve({{-25, 44}, {-25, 44}, {-22, 62}, {0, 74}, {22, 62}, {25, 44}, {25, 44}}), {mix(t.main, Paint(0x3f8f9eu), .7f), 1, .9f, 14});
    for (float x : {-9.f, 9.f}) p.stroke({{x * 1.3f, 45}, {x * 1.1f, 60}, {0, 73}}, 1.1f, dark.with(.3f));
    p.stroke({{0, 73}, {0, 82}}, 1.5f, gold), p.fill(oval({0, 83}, 3.4f, 3.4f), {gold, .8f, .7f});
    door(p, {0, 0}, 7, 18), window(p, {-16, 14}, 3.6f, 7), window(p, {16, 14}, 3.6f, 7);
    p.fill(curve({{0, 27}, {0, 27}, {-10, 30}, {-15, 28}, {-15, 28}, {-15, 37}, {-15, 37}, {-9, 38}, {0, 35}, {9, 38}, {15, 37}, {15, 37}, {15, 28},
               {15, 28}, {10, 30}}),
        {0xfff6e2u, .9f, .5f}),
        p.stroke({{0, 28}, {0, 35}}, 1, wood);
    bush(p, {-32, 0}, 7), bush(p, {33, 0}, 8);
}

void board(const Thing& t) { // quests
    const Pen& p = t.pen;
    for (float x : {-28.f, 28.f}) p.fill(box({x - 2.6f, 0}, {x + 2.6f, 56}), {wood, 1, .6f});
    p.fill(box({-34, 12}, {34, 48}), {0x9a6a42u, 1, .6f, 10});
    p.fill({{-29, 17}, {-28, 43}, {-10, 42}, {-11, 18}}, {0xfaf0dcu, .7f, .3f}),
        p.fill({{-6, 25}, {-5, 44}, {10, 44}, {9, 26}}, {0xffe9b0u, .7f, .3f}),
        p.fill({{13, 16}, {14, 40}, {29, 41}, {28, 17}}, {0xfaf0dcu, .7f, .3f});
    for (Vec2 at : {Vec2{-19, 40}, Vec2{3, 42}, Vec2{21, 38}}) p.fill(oval(at, 1.7f, 1.7f), {0xd8484au, 0, 0});
    for (float y : {34.f, 29.f, 24.f}) p.stroke({{-25, y}, {-15, y}}, 1.2f, Paint(0xa9875cu)), p.stroke({{17, y}, {25, y}}, 1.2f, Paint(0xa9875cu));
    p.stroke({{2, 39}, {2, 33}}, 2.4f, Paint(0xd8484au)), p.fill(oval({2, 29}, 1.4f, 1.4f), {0xd8484au, 0, 0});
    roof(p, {0, 52}, 42, 15, t.main, .7f), lamp(p, {42, 0}), bush(p, {-38, 0}, 6);
}

void tent(const Thing& t) { // festivals
    const Pen& p = t.pen;
    p.glow({0, 22}, 52, Paint(0xffb850u, .4f));
    for (int i = 0; i < 6; ++i) {
        float a = -40 + float(i) * 80 / 6, b = a + 80 / 6.f;
        p.fill({{a, 0}, {a * .92f, 34}, {b * .92f, 34}, {b, 0}}, {i % 2 ? Paint(0xfff0dcu) : t.main, .6f, .5f});
    }
    p.fill(curve({{-11, 0}, {-11, 0}, {-6, 18}, {0, 31}, {0, 31}, {6, 18}, {11, 0}, {11, 0}}), {warm, 1, 0});
    for (int i = 0; i < 6; ++i) {
        float a = -45 + float(i) * 15, b = a + 15;
        p.fill(curve({{a, 33}, {a, 33}, {(a + b) / 2, 27}, {b, 33}, {b, 33}, {b * .42f, 52}, {0, 73}, {0, 73}, {a * .42f, 52}}),
            {i % 2 ? Paint(0xfff0dcu) : t.main, .7f, .6f});
    }
    flag(p, {0, 72}, 16, gold);
    for (int i = -3; i < 4; ++i)
        p.glow({float(i) * 14, 29 - std::abs(float(i))}, 6, Paint(0xffe08au)),
            p.fill(oval({float(i) * 14, 29 - std::abs(float(i))}, 1.8f, 2.2f), {0xfff2c0u, .5f, 0});
}

void cave(const Thing& t) { // the maze
    const Pen& p = t.pen;
    Paint rock = mix(stone, Paint(0x4a4478u), .35f);
    p.fill({{-46, 0}, {-44, 26}, {-30, 44}, {-21, 63}, {-4, 58}, {8, 72}, {26, 52}, {40, 38}, {47, 0}}, {rock, 1, .9f, 14});
    p.fill({{-30, 44}, {-21, 63}, {-4, 58}, {-14, 44}}, {mix(rock, white, .18f), 0, .5f}),
        p.fill({{8, 72}, {26, 52}, {12, 48}}, {mix(rock, white, .14f), 0, .5f});
    p.fill(curve({{-20, 0}, {-20, 0}, {-21, 22}, {-8, 36}, {8, 37}, {21, 23}, {20, 0}, {20, 0}}), {0x120e26u, 1, 0}),
        p.glow({0, 12}, 26, hue(190, .7f, 1).with(.55f));
    for (Vec2 at : {Vec2{-5, 14}, Vec2{6, 19}}) p.fill({at + Vec2{-3, -9}, at + Vec2{-1, 5}, at + Vec2{3, -9}}, {0x8ff0ffu, .6f, .5f});
    for (float x : {-28.f, 28.f})
        p.stroke({{x, 12}, {x, 24}}, 2.2f, wood), p.glow({x, 29}, 15, Paint(0xff9a40u, .8f)),
            p.fill(curve({{x - 3.5f, 25}, {x, 36}, {x, 36}, {x + 3.5f, 25}, {x, 22}}), {0xffd060u, .6f, 0});
}

void portal(const Thing& t) { // dungeons that change
    const Pen& p = t.pen;
    Paint light = hue(282, .5f, 1);
    p.fill(curve({{-38, 0}, {-36, 8}, {36, 8}, {38, 0}}), {stone, 1, .7f}),
        p.fill(curve({{-28, 8}, {-26, 14}, {26, 14}, {28, 8}}), {mix(stone, white, .15f), 1, .7f});
    p.glow({0, 43}, 50, light.with(.6f));
    p.fill(oval({0, 43}, 29, 31), {mix(stone, white, .1f), 1, .9f, 7}), p.fill(oval({0, 43}, 21, 23), {0x3a1c6au, 1, 0});
    for (int i = 0; i < 3; ++i) {
        Pen q = p.moved({0, 43}, float(i) * 120);
        q.fill(curve({{0, 0}, {10, 3}, {17, 14}, {17, 14}, {4, 15}, {-6, 8}}), {light, 0, .3f});
    }
    p.fill(oval({0, 43}, 5, 5), {white, 0, 0});
    for (int i = 0; i < 8; ++i) p.fill(oval({25 * std::cos(float(i) * .785f), 43 + 27 * std::sin(float(i) * .785f)}, 2.2f, 2.2f), {gold, .6f, .6f});
    (void)t;
}

void ship(const Thing& t) { // it sails to the world's wars
    const Pen& p = t.pen;
    p.fill(curve({{-36, 62}, {-26, 83}, {0, 92}, {27, 83}, {38, 62}, {25, 47}, {0, 41}, {-25, 47}}), {t.main, 1, .9f, 18});
    for (float x : {-15.f, 0.f, 15.f}) p.stroke({{x * .5f, 91}, {x * 1.35f, 66}, {x * .6f, 42}}, 1.6f, gold);
    p.stroke({{-28, 50}, {-20, 28}}, 1.2f, wood), p.stroke({{28, 50}, {20, 28}}, 1.2f, wood), p.stroke({{0, 42}, {0, 26}}, 1.2f, wood);
    p.fill(curve({{-38, 30}, {-38, 30}, {-24, 25}, {20, 25}, {38, 33}, {38, 33}, {30, 14}, {10, 6}, {-16, 7}, {-30, 15}}), {0x9a6a42u, 1, .8f, 10});
    p.fill(curve({{-38, 30}, {-38, 30}, {-24, 25}, {20, 25}, {38, 33}, {38, 33}, {36, 27}, {18, 20}, {-22, 20}, {-36, 25}}), {gold, .8f, .6f});
    for (float x : {-14.f, 0.f, 14.f}) p.glow({x, 14}, 7, Paint(0xffb850u, .7f)), p.fill(oval({x, 14}, 2.7f, 2.7f), {warm, .8f, 0});
    p.fill(curve({{-36, 20}, {-52, 28}, {-52, 28}, {-50, 14}, {-50, 14}, {-34, 14}}), {0xfff0dcu, .9f, .5f});
}

// --- landscapes ---

float wave(float x, unsigned h) { return std::sin(x * .011f + float(h % 7)) * .6f + std::sin(x * .027f + float(h % 11)) * .4f; }

// A hill that fills everything below its ridge, which runs along y.
void hill(const Pen& p, float y, float high, unsigned h, Paint top, Paint bottom) {
    Path out{{-340, -600}};
    for (float x = -340; x <= 340; x += 20) out.push_back({x, y + high * wave(x, h)});
    out.push_back({340, -600});
    p.area(out, top, bottom, y + high - 260, y + high);
}

void sky(const Pen& p, Paint high, Paint low, float from, float to) { p.area(box({-400, -700}, {400, 700}), high, low, to, from); }

struct Chance { // the same again for the same seed
    unsigned r;
    float operator()(float from, float to) { return r = r * 1664525u + 1013904223u, from + (to - from) * float(r >> 8) / (1 << 24); }
};

void stars(const Pen& p, float low, float high, unsigned seed) {
    Chance next{seed};
    for (int i = 0; i < 70; ++i) {
        float x = next(-320, 320), size = next(.7f, 1.9f);
        Vec2 at{x, next(low, high)};
        p.fill(oval(at, size, size), {white.with(next(.25f, .9f)), 0, 0});
    }
}

void tree(const Pen& pen, Vec2 at, float s, bool pine) {
    Pen p = pen.moved(at, 0, {s, s});
    Paint dim = mix(leaf, Paint(0x223a70u), .35f);
    p.fill(plank({0, 0}, {0, 9}, 1.6f, 1.3f), wood);
    if (!pine)
        return p.fill(curve({{-14, 14}, {-12, 27}, {0, 35}, {12, 28}, {14, 14}, {4, 7}, {-8, 8}}), {mix(dim, Paint(0x8ad08au), .2f), .9f, .9f, 10});
    for (float y : {6.f, 15.f, 24.f})
        p.fill(curve({{y * .3f - 15, y}, {y * .3f - 15, y}, {0, y + 17}, {0, y + 17}, {15 - y * .3f, y}, {15 - y * .3f, y}, {0, y - 2}}),
            {dim, .9f, .7f, 6});
}

void town(const Thing& t) { // the player's home, seen every day
    const Pen& p = t.pen;
    sky(p, Paint(0x141b46u), Paint(0x8474bcu), 560, 190);
    stars(p, 250, 560, 7);
    p.glow({96, 352}, 170, Paint(0xfff0c8u, .45f)), p.fill(oval({96, 352}, 33, 33), {0xfff4d8u, 0, .25f, 20});
    hill(p, 262, 55, 3, Paint(0x6868b0u), Paint(0x525c9eu)), hill(p, 222, 40, 12, Paint(0x4f5c9au), Paint(0x3f5890u));
    hill(p, 176, 14, 5, Paint(0x4f8496u), Paint(0x33607cu));
    for (Vec2 at : {Vec2{-306, 172}, Vec2{-160, 180}, Vec2{36, 186}, Vec2{60, 176}, Vec2{196, 180}, Vec2{304, 170}}) tree(p, at, .9f, true);
    hill(p, -12, 12, 9, Paint(0x599788u), Paint(0x366a74u));
    hill(p, -192, 10, 2, Paint(0x66a280u), Paint(0x3f7474u));
    Paint path(0xa9a0b8u), edge(0x7c7898u);
    for (float rim : {10.f, 0.f}) { // ways from house to house
        Paint c = rim > 0 ? edge : path;
        p.stroke({{-360, -26}, {-120, -36}, {60, -24}, {250, -31}, {360, -28}}, 16 + rim, c);
        p.stroke({{-12, 192}, {8, 120}, {-24, 50}, {6, -30}}, 36 + rim, c), p.stroke({{0, -24}, {40, -95}, {6, -170}, {22, -250}}, 48 + rim, c);
    }
    for (int i = 0; i < 150; ++i) { // grass and flowers
        Vec2 at{float(i * 197 % 640) - 320, 150 - float(i * 89 % 380)};
        if (std::abs(at.x - 10) < 70) continue;
        if (i % 5)
            p.stroke({at, at + Vec2{1.5f, 5}}, 1.3f, Paint(0xa8e0b0u, .30f)),
                p.stroke({at + Vec2{3, 0}, at + Vec2{5, 4}}, 1.2f, Paint(0xa8e0b0u, .25f));
        else
            p.fill(oval(at, 1.9f, 1.6f), {(i % 2 ? Paint(0xffe7a0u) : Paint(0xf6b8d8u)).with(.8f), 0, 0});
    }
    for (Vec2 at : {Vec2{-62, 160}, Vec2{-230, -30}, Vec2{-44, -30}, Vec2{-236, -215}, Vec2{-84, -215}, Vec2{66, -215}, Vec2{216, -215}})
        p.glow(at, 100, Paint(0xffc468u, .30f));
    for (float rim : {7.f, 0.f}) // the road
        p.area({{-400, -246 + rim}, {-120, -238 + rim}, {120, -244 + rim}, {400, -238 + rim}, {400, -460}, {-400, -460}}, rim > 0 ? edge : path,
            rim > 0 ? edge : mix(path, Paint(0x3a3a68u), .45f), -430, -240);
    for (int i = 0; i < 70; ++i)
        p.fill(oval({float(i * 97 % 640) - 320, -254 - float(i * 53 % 170)}, 9 + float(i % 4) * 2, 3.6f),
            {mix(path, i % 3 ? edge : white, .3f).with(.45f), 0, 0});
    for (Vec2 at : {Vec2{-312, -30}, Vec2{-150, -206}, Vec2{290, -200}, Vec2{150, -206}, Vec2{238, -10}, Vec2{-312, -216}}) tree(p, at, .95f, false);
    for (float x : {-262.f, -70.f, 122.f, 290.f}) p.glow({x, -262}, 80, Paint(0xffc468u, .28f)), lamp(p.moved({x, -242}, 0, {2, 2}), {0, 0});
    for (int i = 0; i < 14; ++i) bush(p.moved({float(i * 131 % 640) - 320, -236}, 0, {1.2f, 1.2f}), {0, 0}, 5 + float(i % 3) * 2);
    p.area(box({-400, -700}, {400, -416}), Paint(0x262d58u), Paint(0x141830u), -568, -416);
}

void field(const Thing& t) { // where armies meet; land and hour follow from the name
    const Pen& p = t.pen;
    Paint ground = mix(t.main, Paint(0x3c5a78u), .72f), dim = mix(ground, Paint(0x101430u), .55f), far = mix(ground, Paint(0x8078c0u), .55f);
    sky(p, Paint(0x161c48u), mix(far, white, .25f), 560, 220), stars(p, 300, 560, t.seed);
    float moon = t.seed & 1 ? 190.f : -190.f;
    p.glow({moon, 380}, 150, Paint(0xfff0c8u, .4f)), p.fill(oval({moon, 380}, 28, 28), {0xfff4d8u, 0, .25f, 20});
    hill(p, 292, 60, t.seed, mix(far, white, .1f), far), hill(p, 250, 34, t.seed / 7, far, mix(far, ground, .6f));
    for (int i = 0; i < 22; ++i)
        tree(p, {float(i * 149 % 660) - 330, 208 + float(i * 37 % 22)}, .8f + .1f * float(i % 4), (t.seed >> 3 & 1) ^ (i % 5 == 0));
    p.area(curve({{-400, 206}, {-160, 218}, {60, 210}, {400, 220}, {400, 220}, {400, -700}, {400, -700}, {-400, -700}, {-400, -700}}),
        mix(ground, white, .06f), dim, -568, 210);
    Chance next{t.seed};
    Path clearing; // trodden ground in the middle, in soft light
    for (int i = 0; i < 30; ++i) {
        float r = next(.9f, 1.06f), a = float(i) * .20944f;
        clearing.push_back({std::cos(a) * 292 * r, -80 + std::sin(a) * 250 * r});
    }
    Paint dust = mix(mix(ground, Paint(0xc0a284u), .55f), Paint(0x3a3a6cu), .26f);
    p.area(curve(clearing), mix(dust, ground, .5f), mix(dust, ground, .5f), 0, 1);
    for (Vec2& c : clearing) c = Vec2{c.x * .93f, (c.y + 80) * .92f - 80};
    p.area(curve(clearing), dust, dust, 0, 1);
    p.moved({0, -60}, 0, {1, .8f}).glow({0, 0}, 380, Paint(0xffe6b8u, .38f));
    for (int i = 0; i < 330; ++i) {
        float x = next(-330, 330), y = next(-560, 196), s = 1 + (200 - y) / 700;
        Vec2 at{x, y};
        bool open = std::hypot(x / 285, (y + 80) / 240) < 1;
        if (i % 13 == 0 && !open)
            p.fill(curve({at + Vec2{-7 * s, 0}, at + Vec2{-4 * s, 5 * s}, at + Vec2{3 * s, 4 * s}, at + Vec2{7 * s, 0}}),
                {mix(stone, dim, .5f), .5f, .6f});
        else if (open)
            p.fill(oval(at, next(3, 9) * s, 1.8f * s), {mix(dust, i % 2 ? white : dim, .25f).with(.35f), 0, 0});
        else
            for (float k : {-3.f, 0.f, 3.f})
                p.stroke(
                    {at + Vec2{k * s, 0}, at + Vec2{k * 1.7f * s, 7 * s}}, 1.5f * s, mix(ground, i % 2 ? white : Paint(0x101430u), .22f).with(.5f));
    }
    for (float side : {-1.f, 1.f}) // dark leaves frame the lower edge
        for (int i = 0; i < 9; ++i) {
            float h = next(95, 150);
            p.moved({320 * side, -568}, side * float(i) * 12)
                .fill(
                    curve({{-13, 0}, {-15, h * .5f}, {0, h}, {0, h}, {15, h * .5f}, {13, 0}}), {mix(dim, Paint(0x0c1028u), next(.4f, .6f)), 1, .4f});
        }
}

// --- the map: tiles are 150 wide and 103 high, seen from above left ---

Path rhomb(float s) { return {{-75 * s, 0}, {0, 51.5f * s}, {75 * s, 0}, {0, -51.5f * s}}; }

void ground(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = mix(t.main, Paint(0x3c5878u), .74f);
    p.fill(rhomb(1.012f), {mix(c, dark, .12f), 0, 0}), p.fill(rhomb(.975f), {c, 0, 0});
    Chance next{t.seed};
    for (int i = 0; i < 12; ++i) {
        float x = next(-45, 45), y = next(-1, 1) * (42 - std::abs(x) * .68f);
        p.stroke({{x, y}, {x + 2, y + 5}}, 1.3f, Paint(0xb8ecd0u, .28f)), p.stroke({{x + 3, y}, {x + 6, y + 4}}, 1.3f, Paint(0x1f3a50u, .28f));
    }
}

void owned(const Thing& t) { // whose land it is
    t.pen.fill(rhomb(.95f), {t.main.with(.30f), 0, 0});
    for (auto [out, in, a] : {std::tuple{.97f, .90f, .95f}, {.90f, .80f, .28f}})
        for (int i = 0; i < 4; ++i) {
            Path o = rhomb(out), n = rhomb(in);
            t.pen.fill({o[i], o[(i + 1) % 4], n[(i + 1) % 4], n[i]}, {mix(t.main, white, .15f).with(a), 0, 0});
        }
}

void chosen(const Thing& t) {
    Path o = rhomb(1.02f), n = rhomb(.9f);
    for (int i = 0; i < 4; ++i)
        for (int to : {(i + 1) % 4, (i + 3) % 4})
            t.pen.fill({o[i], o[i] + (o[to] - o[i]) * .36f, n[i] + (n[to] - n[i]) * .36f, n[i]}, {gold, .8f, .4f});
}

unsigned level(const Thing& t) { return t.seed % 8; } // how rich a land is

void meadow(const Thing& t) {
    Chance next{t.seed + 5};
    for (int i = 0; i < 3 + int(t.seed % 3); ++i) {
        float x = next(-44, 44), y = next(-1, 1) * (34 - std::abs(x) * .68f);
        if (t.seed % 4 == 1)
            bush(t.pen, {x, y}, next(5, 9));
        else if (t.seed % 4 == 2)
            t.pen.fill({{x - 6, y}, {x - 3, y + 7}, {x + 4, y + 6}, {x + 7, y}}, {stone, .8f, .7f});
        else
            t.pen.stroke({{x, y}, {x, y + 6}}, 1.2f, leaf), t.pen.fill(oval({x, y + 7}, 2.6f, 2.2f), {i % 2 ? 0xffe08au : 0xf6b8d8u, .5f, 0});
    }
}

void woods(const Thing& t) {
    Chance next{t.seed + 3};
    int n = 6 + int(level(t)) / 2;
    for (int i = 0; i < n; ++i) {
        float y = 26 - 56 * float(i) / float(n), x = (i % 2 ? 1.f : -1.f) * next(.1f, 1) * (50 - std::abs(y) * 1.2f);
        tree(t.pen, {x, y}, next(.75f, 1.1f), i % 3 != 1);
    }
}

void peak(const Thing& t) { // no way through
    const Pen& p = t.pen;
    Paint rock = mix(stone, Paint(0x46568cu), .5f);
    Chance next{t.seed};
    for (Vec2 at : {Vec2{24, 6}, Vec2{-26, 0}, Vec2{next(-8, 10), -16}}) {
        float h = next(34, 74), w = next(34, 46), top = next(-9, 7);
        p.fill({at + Vec2{-w, -14}, at + Vec2{-w * .5f, h * .45f}, at + Vec2{top - 5, h * .9f}, at + Vec2{top, h}, at + Vec2{w * .4f, h * .55f},
                   at + Vec2{w, -14}, at + Vec2{0, -22}},
            {rock, 1, .9f, 16});
        p.fill({at + Vec2{top, h}, at + Vec2{w * .4f, h * .55f}, at + Vec2{w, -14}, at + Vec2{4, -20}, at + Vec2{top + 9, h * .4f}},
            {mix(rock, dark, .26f), 0, .3f});
        if (h > 52)
            p.fill({at + Vec2{top - 11, h * .74f}, at + Vec2{top - 5, h * .9f}, at + Vec2{top, h}, at + Vec2{top + 10, h * .78f},
                       at + Vec2{top + 4, h * .68f}, at + Vec2{top - 1, h * .76f}, at + Vec2{top - 5, h * .66f}},
                {0xeaf0ffu, .6f, .5f});
    }
}

void quarry(const Thing& t) {
    Pen p = t.pen.moved({-4, -4}, 0, {1.2f, 1.2f});
    Paint c = mix(stone, Paint(0xc8b8a8u), .45f);
    auto block = [&](float x, float y) {
        p.fill({{x - 15, y + 8}, {x, y + 17}, {x + 15, y + 8}, {x, y - 1}}, {mix(c, white, .25f), .9f, .4f});
        p.fill({{x - 15, y + 8}, {x, y - 1}, {x, y - 15}, {x - 15, y - 6}}, {c, .9f, .4f}),
            p.fill({{x + 15, y + 8}, {x, y - 1}, {x, y - 15}, {x + 15, y - 6}}, {mix(c, dark, .24f), .9f, .4f});
    };
    for (Vec2 at : {Vec2{0, 17}, Vec2{-17, 7}, Vec2{17, 7}, Vec2{0, -4}, Vec2{-1, 20}}) block(at.x, at.y);
    if (level(t) > 2) block(-16, 22);
    p.stroke({{26, -12}, {34, 12}}, 2.6f, wood), p.stroke({{26, 9}, {35, 13}, {43, 6}}, 3.2f, steel); // a pick
}

void ore(const Thing& t) { // iron and gold, by its colour
    Pen p = t.pen.moved({0, 0}, 0, {.86f, .86f});
    p.fill({{-52, -10}, {-40, 20}, {-14, 40}, {16, 36}, {40, 18}, {52, -8}, {22, -28}, {-24, -28}}, {mix(stone, Paint(0x5a5478u), .4f), 1, .9f, 16});
    Chance next{t.seed + 9};
    for (int i = 0; i < 4 + int(level(t)); ++i) {
        Vec2 at{next(-36, 36), next(-14, 24)};
        float s = next(.7f, 1.3f);
        p.fill({at + Vec2{-7 * s, 0}, at + Vec2{-4 * s, 14 * s}, at + Vec2{2 * s, 18 * s}, at + Vec2{8 * s, 2 * s}, at + Vec2{0, -4 * s}},
            {t.main, .9f, .9f, 5}),
            p.stroke({at + Vec2{-2 * s, 4 * s}, at + Vec2{1 * s, 13 * s}}, 1.3f, white.with(.7f));
    }
    p.fill(curve({{-12, -27}, {-12, -27}, {-11, -8}, {0, -2}, {11, -8}, {12, -28}, {12, -28}}), {0x1a1630u, 1, 0}),
        p.stroke({{-13, -28}, {-12, -8}, {0, -1}, {12, -8}, {13, -28}}, 3, wood);
}

void farm(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(rhomb(.84f), {0x8a6a4au, .8f, .4f, 12});
    for (int row = -3; row < 4; ++row)
        for (int i = -4; i < 5; ++i)
            if (Vec2 at{float(row) * 9 + float(i) * 6.6f, float(row) * -6.2f + float(i) * 4.5f}; at.x < 16 || at.y < 4)
                p.stroke({at, at + Vec2{0, 8}}, 2.6f, Paint(0xe8b84au)), p.fill(oval(at + Vec2{0, 9}, 2.4f, 3.4f), {0xffd870u, .4f, .3f});
    Pen h = p.moved({26, 8}, 0, {.62f, .62f});
    h.fill(box({-16, 0}, {16, 24}), {plaster, 1, .6f}), door(h, {0, 0}, 5, 13), roof(h, {0, 22}, 23, 20, hue(350, .5f, .7f), .4f);
}

void spirit(const Thing& t) { // springs of fire and water
    Pen p = t.pen.moved({0, 0}, 0, {.86f, .86f});
    bool hot = t.main.r > t.main.b;
    Paint c = hot ? Paint(0xff7a30u) : t.main, core = hot ? Paint(0xffe88au) : mix(c, white, .65f);
    for (int i = 0; i < 9; ++i) p.fill(oval({46 * std::cos(float(i) * .698f), 28 * std::sin(float(i) * .698f)}, 10, 7), {stone, 1, .9f});
    p.fill(oval({0, 0}, 40, 23), {mix(c, dark, .35f), .8f, 0}), p.moved({0, 0}, 0, {1, .6f}).glow({0, 0}, 44, core), p.glow({0, 14}, 46, c.with(.6f));
    for (float x : {-16.f, 15.f, 0.f}) {
        float h = x == 0 ? 46 : 30;
        p.fill(curve({{x - 8, 0}, {x - 9, h * .34f}, {x - 1, h}, {x - 1, h}, {x + 9, h * .36f}, {x + 8, 0}, {x, -4}}), {c, .9f, .6f}),
            p.fill(curve({{x - 4, 1}, {x - 4, h * .26f}, {x, h * .62f}, {x, h * .62f}, {x + 4, h * .26f}, {x + 4, 1}}), {core, 0, 0});
    }
}

void ruin(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(rhomb(.7f), {mix(stone, white, .1f), 1, .5f});
    for (auto [x, y, h] : {std::tuple{-28.f, 6.f, 40.f}, {24.f, 10.f, 56.f}, {-2.f, -14.f, 26.f}})
        p.fill(box({x - 6, y}, {x + 6, y + h}), {mix(stone, white, .4f), 1, .9f, 6}),
            p.fill(box({x - 9, y + h - 2}, {x + 9, y + h + 4}), {mix(stone, white, .4f), .9f, .6f});
    p.fill(box({12, -20}, {32, -8}), {wood, 1, .6f}), p.fill(curve({{11, -9}, {11, -9}, {14, -1}, {30, -1}, {33, -9}, {33, -9}}), {gold, 1, .8f}),
        p.glow({22, -6}, 18, Paint(0xffe08au, .7f));
}

// A walled town on its tile, as large as its rank; a is half its width.
void walled(const Thing& t, float a, int houses, float keep) {
    const Pen& p = t.pen;
    float b = a * .6f, wall = 15 + a * .09f;
    Paint lit = mix(stone, white, .16f), shade = mix(stone, dark, .22f);
    auto turret = [&](Vec2 at, float s) { tower(p.moved(at, 0, {s, s}), 0, 9, 30, t.main, 20); };
    p.moved({0, -4}, 0, {1, .62f}).glow({0, 0}, a * 1.5f, Paint(0x0c1430u, .6f));
    p.fill({{-a, 0}, {0, b}, {a, 0}, {0, -b}}, {mix(stone, Paint(0xc8b090u), .5f), .8f, .3f});
    for (float s : {-1.f, 1.f}) p.fill({{a * s, 0}, {a * s, wall}, {0, b + wall}, {0, b}}, {shade, .9f, .4f});
    turret({0, b}, a / 95);
    Chance next{t.seed + 11};
    for (int i = 0; i < houses; ++i) {
        float y = b * (.62f - 1.2f * float(i) / float(houses)), x = (i % 2 ? 1.f : -1.f) * next(.3f, .95f) * (a - std::abs(y) * 1.6f) * .8f,
              s = next(.5f, .68f);
        if (keep > 0 && i == houses / 2)
            tower(p.moved({0, y - 4}), 0, a * .13f, keep, t.main, keep * .45f),
                tower(p.moved({-a * .17f, y - 7}), 0, a * .07f, keep * .66f, t.main, keep * .3f),
                tower(p.moved({a * .17f, y - 7}), 0, a * .07f, keep * .66f, t.main, keep * .3f), window(p, {0, y + keep * .74f}, 3, 5),
                flag(p, {0, y + keep * 1.42f}, 16, t.main);
        Pen h = p.moved({x, y - 6}, 0, {s, s});
        h.fill(box({-16, 0}, {16, 22}), {plaster, 1, .6f}), window(h, {0, 10}, 4, 5),
            roof(h, {0, 20}, 22, 20, i % 3 ? mix(t.main, Paint(0xb0485au), .6f) : t.main, .4f);
    }
    turret({-a, 0}, a / 88), turret({a, 0}, a / 88);
    for (float s : {-1.f, 1.f}) {
        p.fill({{a * s, 0}, {a * s, wall}, {0, -b + wall}, {0, -b}}, {s < 0 ? lit : mix(stone, dark, .1f), 1, .5f, 8});
        for (float k = .1f; k < .95f; k += 13 / a)
            p.fill(box({a * s * (1 - k) - 3, -b * k + wall - 1}, {a * s * (1 - k) + 3, -b * k + wall + 6}),
                {s < 0 ? lit : mix(stone, dark, .1f), .8f, .4f});
    }
    turret({0, -b - 2}, a / 80), door(p.moved({0, -b - 2}, 0, {a / 80, a / 80}), {0, 0}, 5, 14, true);
}

void around(const Thing& t) { // behind the buttons of a tile, which stays in sight
    const Pen& p = t.pen;
    auto ring = [](float r, float in) {
        Path out;
        for (int i = 0; i <= 60; ++i) out.push_back({r * std::cos(float(i) * .10472f), r * std::sin(float(i) * .10472f)});
        for (int i = 60; i >= 0 && in > 0; --i) out.push_back({in * std::cos(float(i) * .10472f), in * std::sin(float(i) * .10472f)});
        return out;
    };
    Path dim = ring(74, 0);
    for (Vec2 v : {Vec2{31, 0}, Vec2{0, -21.5f}, Vec2{-31, 0}, Vec2{0, 21.5f}, Vec2{31, 0}}) dim.push_back(v);
    p.area(dim, Paint(0x1a2250u, .66f), Paint(0x0e1230u, .72f), -74, 74);
    p.area(ring(74, 72.6f), Paint(0xffe7a8u), Paint(0xc08a3au), -74, 74), p.area(ring(69.6f, 69), gold.with(.5f), gold.with(.5f), -74, 74);
}

void smallCity(const Thing& t) { walled(t, 62, 5, 0); }
void mainCity(const Thing& t) { walled(t, 62, 6, 44); }
void bigCity(const Thing& t) { walled(t, 63, 10, 56); }

void fortress(const Thing& t) {
    const Pen& p = t.pen;
    p.moved({0, -4}, 0, {1, .6f}).glow({0, 0}, 74, Paint(0x0c1430u, .6f));
    p.fill({{-46, -4}, {0, 24}, {46, -4}, {0, -34}}, {mix(stone, Paint(0xc8b090u), .4f), .9f, .4f});
    for (float x : {-34.f, 34.f}) tower(p.moved({x, -8}), 0, 9, 34, t.main, 0);
    tower(p.moved({0, -12}), 0, 19, 52, t.main, 0), door(p, {0, -12}, 7, 18, true), window(p, {0, 24}, 3.4f, 5), flag(p, {0, 44}, 26, t.main);
}

void barrier(const Thing& t) { // a pass
    const Pen& p = t.pen;
    p.fill(box({-66, -22}, {66, 16}), {mix(stone, dark, .08f), 1, .8f, 10});
    for (float x = -66; x < 62; x += 12) p.fill(box({x, 16}, {x + 7, 23}), {mix(stone, dark, .08f), .9f, .5f});
    for (float x : {-50.f, 50.f}) tower(p.moved({x, -26}), 0, 14, 56, t.main, 24);
    tower(p.moved({0, -26}), 0, 24, 54, t.main, 30), door(p, {0, -26}, 11, 30, true);
}

constexpr Kind all[] = {{"tavern", tavern, Kind::Standing}, {"forge", forge, Kind::Standing}, {"hall", hall, Kind::Standing},
    {"castle", castle, Kind::Standing}, {"library", library, Kind::Standing}, {"board", board, Kind::Standing}, {"tent", tent, Kind::Standing},
    {"cave", cave, Kind::Standing}, {"portal", portal, Kind::Standing}, {"ship", ship, Kind::Standing}, {"town", town, Kind::Whole},
    {"field", field, Kind::Whole}, {"ground", ground, Kind::Tile}, {"owned", owned, Kind::Tile}, {"chosen", chosen, Kind::Tile},
    {"around", around, Kind::Round}, {"meadow", meadow, Kind::Tile}, {"woods", woods, Kind::Tile}, {"peak", peak, Kind::Tile},
    {"quarry", quarry, Kind::Tile}, {"ore", ore, Kind::Tile}, {"farm", farm, Kind::Tile}, {"spirit", spirit, Kind::Tile}, {"ruin", ruin, Kind::Tile},
    {"smallCity", smallCity, Kind::Tile}, {"mainCity", mainCity, Kind::Tile}, {"bigCity", bigCity, Kind::Tile}, {"fortress", fortress, Kind::Tile},
    {"barrier", barrier, Kind::Tile}};
} // namespace

std::span<const Kind> places() { return all; }
