// Buildings at night: lit from inside, their roofs in the moonlight.
#include "engine/paint/kit.h"
#include "engine/paint/places.h"

using namespace ink;

void window(const Pen& pen, Vec2 at, float w, float h) {
    Pen p = pen.moved(at);
    p.glow({0, 0}, w * 3.2f, Paint(0xffb850u, .5f));
    p.fill(curve({{-w, -h}, {-w, -h}, {-w, h * .4f}, {0, h}, {w, h * .4f}, {w, -h}, {w, -h}}), {warm, .9f, 0});
    p.stroke({{0, -h}, {0, h}}, .9f, leather);
    p.stroke({{-w, -h * .1f}, {w, -h * .1f}}, .9f, leather);
}

void door(const Pen& pen, Vec2 at, float w, float h, bool open) {
    Pen p = pen.moved(at);
    auto arch = [](float w, float h) {
        return curve({{-w, 0}, {-w, 0}, {-w, h * .67f}, {0, h}, {w, h * .67f}, {w, 0}, {w, 0}});
    };
    p.fill(arch(w + 2, h + 3), {mix(stone, white, .25f), .8f, .5f});
    if (open) p.glow({0, h * .4f}, h * 1.5f, Paint(0xffb850u, .6f));
    p.fill(arch(w, h), {open ? warm : wood, .8f, open ? 0 : .5f});
    if (!open) p.fill(oval({w * .5f, h * .4f}, 1.1f, 1.1f), {gold, 0, 0});
}

// A tiled roof. at: the middle of its lower edge.
void roof(const Pen& pen, Vec2 at, float w, float h, Paint c, float top) {
    Pen p = pen.moved(at);
    p.fill(curve({{-w, 0}, {-w, 0}, {-w * .55f, h * .5f}, {-w * top, h}, {-w * top, h}, {w * top, h}, {w * top, h},
               {w * .55f, h * .5f}, {w, 0}, {w, 0}}),
        {c, 1, .9f, 14});
    for (int row = 1; row < 4; ++row) {
        float y = h * float(row) / 4, half = w * (1 - (1 - top) * float(row) / 4) * .86f;
        for (float x = -half + 2; x < half - 2; x += 7)
            p.stroke({{x, y}, {x + 2.2f, y - 1.6f}, {x + 4.4f, y}}, .8f, dark.with(.3f));
    }
}

void pennant(const Pen& pen, Vec2 at, float h, Paint c) {
    Pen p = pen.moved(at);
    p.stroke({{0, 0}, {0, h}}, 1.3f, wood);
    p.fill(curve({{0, h}, {0, h}, {7, h - 1}, {15, h - 4}, {15, h - 4}, {8, h - 7}, {0, h - 8}, {0, h - 8}}),
        {c, .8f, .5f});
}

void tower(const Pen& p, float x, float w, float h, Paint roofed, float cone) {
    p.fill(box({x - w, 0}, {x + w, h}), {stone, 1, .8f, 9});
    for (int i = 0; i < int(h / 9); ++i)
        p.stroke({{x - w * .6f + float(i * 5 % 9), 6 + float(i) * 9},
                     {x - w * .6f + float(i * 5 % 9) + 4, 6 + float(i) * 9}},
            .9f, dark.with(.25f));
    p.fill(box({x - w - 2, h - 3}, {x + w + 2, h + 2}), {mix(stone, white, .2f), .9f, .6f});
    if (cone > 0)
        roof(p, {x, h + 1}, w + 4, cone, roofed, .02f);
    else
        for (float at = x - w - 1; at < x + w; at += (2 * w + 2) / 3 + .01f)
            p.fill(box({at, h + 2}, {at + w * .44f, h + 7}), {stone, .9f, .5f});
}

namespace {
void tavern(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({20, 40}, {29, 78}), {stone, 1, .7f});
    p.glow({25, 84}, 12, white.with(.18f));
    p.glow({30, 91}, 9, white.with(.12f));
    p.fill(box({-36, 0}, {36, 42}), {plaster, 1, .6f, 12});
    for (float x : {-35.f, -12.f, 13.f, 35.f})
        p.fill(plank({x, 0}, {x, 42}, 1.6f, 1.6f), {wood, .6f, .4f});
    p.fill(plank({-37, 22}, {37, 22}, 1.8f, 1.8f), {wood, .6f, .4f});
    p.stroke({{-33, 24}, {-15, 40}}, 2, wood);
    p.stroke({{33, 24}, {15, 40}}, 2, wood);
    window(p, {-23, 11}, 5.5f, 6);
    window(p, {24, 11}, 5.5f, 6);
    window(p, {0, 32}, 6.5f, 6);
    door(p, {0, 0}, 7, 18, true);
    roof(p, {0, 40}, 46, 32, mix(t.main, Paint(0xb0485au), .8f), .55f);
    p.stroke({{37, 33}, {51, 33}}, 1.8f, wood);
    p.fill(box({41, 16}, {53, 30}), {0xf2d9a0u, 1, .5f});
    p.fill(box({43.5f, 19}, {49.5f, 27}), {0xd98a2bu, .5f, .4f});
    p.stroke({{49.5f, 25}, {52, 23}, {49.5f, 20.5f}}, 1.2f, Paint(0xd98a2bu));
    kit::bush(p, {-43, 0}, 14);
}

void forge(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-34, 30}, {-18, 82}), {stone, 1, .8f});
    p.fill(box({-37, 80}, {-15, 86}), {stone, 1, .5f});
    p.glow({-26, 92}, 16, Paint(0xff8a40u, .5f));
    p.glow({-20, 102}, 12, white.with(.14f));
    p.fill(box({-38, 0}, {34, 36}), {mix(stone, dark, .12f), 1, .7f, 12});
    for (Vec2 at : {Vec2{-33, 8}, Vec2{-30, 27}, Vec2{24, 29}, Vec2{28, 10}, Vec2{-10, 31}})
        p.fill(curve({at, at + Vec2{0, 4}, at + Vec2{7, 4}, at + Vec2{7, 0}}), {mix(stone, white, .18f), 0, .3f});
    p.glow({-2, 10}, 40, Paint(0xff7a30u, .7f));
    p.fill(curve({{-20, 0}, {-20, 0}, {-20, 16}, {-2, 27}, {16, 16}, {16, 0}, {16, 0}}), {0xff9a40u, 1, 0});
    p.fill(curve({{-14, 0}, {-14, 0}, {-12, 10}, {-6, 8}, {-2, 20}, {4, 8}, {10, 12}, {11, 0}, {11, 0}}),
        {0xffe08au, 0, 0});
    roof(p, {-2, 34}, 44, 26, mix(t.main, Paint(0x46508au), .8f), .5f);
    p.fill(curve({{26, 12}, {26, 12}, {50, 12}, {50, 12}, {57, 15}, {57, 15}, {50, 8}, {43, 6}, {45, 0}, {45, 0},
               {30, 0}, {30, 0}, {33, 6}}),
        {0x5a6284u, 1, .9f}); // the anvil
    p.stroke({{36, 14}, {45, 25}}, 2, wood);
    p.fill(limb({41, 27}, {49, 22}, 3, 3), steel);
}

void hall(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-42, 0}, {42, 7}), {mix(stone, white, .3f), 1, .6f});
    p.fill(box({-38, 7}, {38, 12}), {mix(stone, white, .4f), 1, .6f});
    p.fill(box({-33, 12}, {33, 47}), {mix(stone, dark, .25f), 1, .5f});
    door(p, {0, 12}, 8, 24, true);
    for (float x : {-30.f, -17.f, 17.f, 30.f}) {
        p.fill(box({x - 3.6f, 12}, {x + 3.6f, 46}), {mix(stone, white, .5f), 1, .8f, 5});
        p.fill(box({x - 5.4f, 44}, {x + 5.4f, 48}), {mix(stone, white, .5f), .8f, .5f});
    }
    p.fill(box({-40, 47}, {40, 53}), {mix(stone, white, .4f), 1, .6f});
    p.fill({{-42, 53}, {0, 76}, {42, 53}}, {t.main, 1, .8f, 12});
    p.fill({{-26, 56}, {0, 70}, {26, 56}}, {mix(stone, white, .45f), .8f, .5f});
    p.fill(oval({0, 61}, 5, 5), {gold, .8f, .7f});
    for (float x : {-23.5f, 23.5f})
        p.fill(curve({{x - 4, 44}, {x - 4, 44}, {x + 4, 44}, {x + 4, 44}, {x + 4, 22}, {x + 4, 22}, {x, 17}, {x, 17},
                   {x - 4, 22}, {x - 4, 22}}),
            {t.main, .8f, .5f});
    pennant(p, {0, 76}, 18, t.main);
}

void castle(const Thing& t) {
    const Pen& p = t.pen;
    tower(p, 0, 12, 61, t.main, 27);
    window(p, {0, 50}, 3, 5);
    pennant(p, {0, 88}, 14, t.main);
    tower(p, -36, 9, 52, t.main, 25);
    tower(p, 36, 9, 52, t.main, 25);
    window(p, {-36, 40}, 2.4f, 4);
    window(p, {36, 40}, 2.4f, 4);
    p.fill(box({-30, 0}, {30, 34}), {mix(stone, white, .08f), 1, .7f, 10});
    for (float x = -30; x < 29; x += 11.5f)
        p.fill(box({x, 34}, {x + 6, 40}), {mix(stone, white, .08f), 1, .5f});
    door(p, {0, 0}, 10, 25, true);
    p.stroke({{-4, 0}, {-4, 22}}, 1, wood);
    p.stroke({{4, 0}, {4, 22}}, 1, wood);
    p.stroke({{-10, 9}, {10, 9}}, 1, wood);
    for (float x : {-20.f, 20.f})
        p.fill(curve({{x - 4, 30}, {x - 4, 30}, {x + 4, 30}, {x + 4, 30}, {x + 4, 12}, {x + 4, 12}, {x, 8}, {x, 8},
                   {x - 4, 12}, {x - 4, 12}}),
            {t.main, .8f, .5f});
}

void library(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-25, 0}, {25, 40}), {plaster, 1, .7f, 12});
    p.fill(box({-29, 38}, {29, 44}), {mix(stone, white, .3f), 1, .6f});
    p.fill(curve({{-25, 44}, {-25, 44}, {-22, 62}, {0, 74}, {22, 62}, {25, 44}, {25, 44}}),
        {mix(t.main, Paint(0x3f8f9eu), .7f), 1, .9f, 14});
    for (float x : {-9.f, 9.f})
        p.stroke({{x * 1.3f, 45}, {x * 1.1f, 60}, {0, 73}}, 1.1f, dark.with(.3f));
    p.stroke({{0, 73}, {0, 82}}, 1.5f, gold);
    p.fill(oval({0, 83}, 3.4f, 3.4f), {gold, .8f, .7f});
    door(p, {0, 0}, 7, 18);
    window(p, {-16, 14}, 3.6f, 7);
    window(p, {16, 14}, 3.6f, 7);
    p.fill(curve({{0, 27}, {0, 27}, {-10, 30}, {-15, 28}, {-15, 28}, {-15, 37}, {-15, 37}, {-9, 38}, {0, 35}, {9, 38},
               {15, 37}, {15, 37}, {15, 28}, {15, 28}, {10, 30}}),
        {0xfff6e2u, .9f, .5f});
    p.stroke({{0, 28}, {0, 35}}, 1, wood);
    kit::bush(p, {-32, 0}, 14);
    kit::bush(p, {33, 0}, 16);
}

void board(const Thing& t) { // a notice board
    const Pen& p = t.pen;
    for (float x : {-28.f, 28.f})
        p.fill(box({x - 2.6f, 0}, {x + 2.6f, 56}), {wood, 1, .6f});
    p.fill(box({-34, 12}, {34, 48}), {0x9a6a42u, 1, .6f, 10});
    p.fill({{-29, 17}, {-28, 43}, {-10, 42}, {-11, 18}}, {0xfaf0dcu, .7f, .3f});
    p.fill({{-6, 25}, {-5, 44}, {10, 44}, {9, 26}}, {0xffe9b0u, .7f, .3f});
    p.fill({{13, 16}, {14, 40}, {29, 41}, {28, 17}}, {0xfaf0dcu, .7f, .3f});
    for (Vec2 at : {Vec2{-19, 40}, Vec2{3, 42}, Vec2{21, 38}})
        p.fill(oval(at, 1.7f, 1.7f), {0xd8484au, 0, 0});
    for (float y : {34.f, 29.f, 24.f}) {
        p.stroke({{-25, y}, {-15, y}}, 1.2f, Paint(0xa9875cu));
        p.stroke({{17, y}, {25, y}}, 1.2f, Paint(0xa9875cu));
    }
    p.stroke({{2, 39}, {2, 33}}, 2.4f, Paint(0xd8484au));
    p.fill(oval({2, 29}, 1.4f, 1.4f), {0xd8484au, 0, 0});
    roof(p, {0, 52}, 42, 15, t.main, .7f);
    kit::flame(p, {42, 0}, 25, kit::Lamp);
    kit::bush(p, {-38, 0}, 12);
}

void tent(const Thing& t) { // a fair tent
    const Pen& p = t.pen;
    p.glow({0, 22}, 52, Paint(0xffb850u, .4f));
    for (int i = 0; i < 6; ++i) {
        float a = -40 + float(i) * 80 / 6, b = a + 80 / 6.f;
        p.fill({{a, 0}, {a * .92f, 34}, {b * .92f, 34}, {b, 0}}, {i % 2 ? Paint(0xfff0dcu) : t.main, .6f, .5f});
    }
    p.fill(curve({{-11, 0}, {-11, 0}, {-6, 18}, {0, 31}, {0, 31}, {6, 18}, {11, 0}, {11, 0}}), {warm, 1, 0});
    for (int i = 0; i < 6; ++i) {
        float a = -45 + float(i) * 15, b = a + 15;
        p.fill(curve({{a, 33}, {a, 33}, {(a + b) / 2, 27}, {b, 33}, {b, 33}, {b * .42f, 52}, {0, 73}, {0, 73},
                   {a * .42f, 52}}),
            {i % 2 ? Paint(0xfff0dcu) : t.main, .7f, .6f});
    }
    pennant(p, {0, 72}, 16, gold);
    for (int i = -3; i < 4; ++i) {
        p.glow({float(i) * 14, 29 - std::abs(float(i))}, 6, Paint(0xffe08au));
        p.fill(oval({float(i) * 14, 29 - std::abs(float(i))}, 1.8f, 2.2f), {0xfff2c0u, .5f, 0});
    }
}

void cave(const Thing& t) {
    const Pen& p = t.pen;
    Paint rock = mix(stone, Paint(0x4a4478u), .35f);
    p.fill({{-46, 0}, {-44, 26}, {-30, 44}, {-21, 63}, {-4, 58}, {8, 72}, {26, 52}, {40, 38}, {47, 0}},
        {rock, 1, .9f, 14});
    p.fill({{-30, 44}, {-21, 63}, {-4, 58}, {-14, 44}}, {mix(rock, white, .18f), 0, .5f});
    p.fill({{8, 72}, {26, 52}, {12, 48}}, {mix(rock, white, .14f), 0, .5f});
    p.fill(curve({{-20, 0}, {-20, 0}, {-21, 22}, {-8, 36}, {8, 37}, {21, 23}, {20, 0}, {20, 0}}), {0x120e26u, 1, 0});
    p.glow({0, 12}, 26, hue(190, .7f, 1).with(.55f));
    for (Vec2 at : {Vec2{-5, 14}, Vec2{6, 19}})
        p.fill({at + Vec2{-3, -9}, at + Vec2{-1, 5}, at + Vec2{3, -9}}, {0x8ff0ffu, .6f, .5f});
    for (float x : {-28.f, 28.f}) {
        p.stroke({{x, 12}, {x, 24}}, 2.2f, wood);
        p.glow({x, 29}, 15, Paint(0xff9a40u, .8f));
        p.fill(curve({{x - 3.5f, 25}, {x, 36}, {x, 36}, {x + 3.5f, 25}, {x, 22}}), {0xffd060u, .6f, 0});
    }
}

void portal(const Thing& t) {
    const Pen& p = t.pen;
    Paint light = hue(t.asked ? t.tone : 282, .5f, 1);
    p.fill(curve({{-38, 0}, {-36, 8}, {36, 8}, {38, 0}}), {stone, 1, .7f});
    p.fill(curve({{-28, 8}, {-26, 14}, {26, 14}, {28, 8}}), {mix(stone, white, .15f), 1, .7f});
    p.glow({0, 43}, 50, light.with(.6f));
    p.fill(oval({0, 43}, 29, 31), {mix(stone, white, .1f), 1, .9f, 7});
    p.fill(oval({0, 43}, 21, 23), {0x3a1c6au, 1, 0});
    for (int i = 0; i < 3; ++i) {
        Pen q = p.moved({0, 43}, float(i) * 120);
        q.fill(curve({{0, 0}, {10, 3}, {17, 14}, {17, 14}, {4, 15}, {-6, 8}}), {light, 0, .3f});
    }
    p.fill(oval({0, 43}, 5, 5), {white, 0, 0});
    for (int i = 0; i < 8; ++i)
        p.fill(oval({25 * std::cos(float(i) * .785f), 43 + 27 * std::sin(float(i) * .785f)}, 2.2f, 2.2f),
            {gold, .6f, .6f});
}

void ship(const Thing& t) { // a flying ship
    const Pen& p = t.pen;
    p.fill(curve({{-36, 62}, {-26, 83}, {0, 92}, {27, 83}, {38, 62}, {25, 47}, {0, 41}, {-25, 47}}),
        {t.main, 1, .9f, 18});
    for (float x : {-15.f, 0.f, 15.f})
        p.stroke({{x * .5f, 91}, {x * 1.35f, 66}, {x * .6f, 42}}, 1.6f, gold);
    p.stroke({{-28, 50}, {-20, 28}}, 1.2f, wood);
    p.stroke({{28, 50}, {20, 28}}, 1.2f, wood);
    p.stroke({{0, 42}, {0, 26}}, 1.2f, wood);
    p.fill(
        curve({{-38, 30}, {-38, 30}, {-24, 25}, {20, 25}, {38, 33}, {38, 33}, {30, 14}, {10, 6}, {-16, 7}, {-30, 15}}),
        {0x9a6a42u, 1, .8f, 10});
    p.fill(curve({{-38, 30}, {-38, 30}, {-24, 25}, {20, 25}, {38, 33}, {38, 33}, {36, 27}, {18, 20}, {-22, 20},
               {-36, 25}}),
        {gold, .8f, .6f});
    for (float x : {-14.f, 0.f, 14.f}) {
        p.glow({x, 14}, 7, Paint(0xffb850u, .7f));
        p.fill(oval({x, 14}, 2.7f, 2.7f), {warm, .8f, 0});
    }
    p.fill(curve({{-36, 20}, {-52, 28}, {-52, 28}, {-50, 14}, {-50, 14}, {-34, 14}}), {0xfff0dcu, .9f, .5f});
}

constexpr Kind all[] = {{"tavern", tavern, Kind::Standing}, {"forge", forge, Kind::Standing},
    {"hall", hall, Kind::Standing}, {"castle", castle, Kind::Standing}, {"library", library, Kind::Standing},
    {"board", board, Kind::Standing}, {"tent", tent, Kind::Standing}, {"cave", cave, Kind::Standing},
    {"portal", portal, Kind::Standing}, {"ship", ship, Kind::Standing}};
} // namespace

std::span<const Kind> buildings() { return all; }
