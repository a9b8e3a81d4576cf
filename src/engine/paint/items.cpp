// What heroes wear, use, eat, collect and pay with. Long things point to the upper right.
#include "engine/paint/things.h"
#include <tuple>

namespace {
using namespace ink;

Paint lighter(Paint c, float by = .35f) { return mix(c, white, by); }
Paint darker(Paint c, float by = .35f) { return mix(c, dark, by); }
Pen slanted(const Thing& t, float turn = -45) { return t.pen.moved({0, 0}, turn); }

// A cut stone, lit from the upper left.
void cut(const Pen& p, Vec2 at, float r, int sides, Paint c, float turn = 90) {
    Path out, table;
    for (int i = 0; i < sides; ++i) {
        float a = (turn + float(i) * 360 / float(sides)) / 57.29578f;
        out.push_back(at + Vec2{std::cos(a), std::sin(a)} * r);
        table.push_back(at + Vec2{std::cos(a), std::sin(a)} * (r * .56f));
    }
    p.fill(out, {c, 1, 0});
    for (size_t i = 0; i < out.size(); ++i) {
        size_t n = (i + 1) % out.size();
        Vec2 m = (out[i] + out[n]) * .5f - at;
        float light = (m.y - m.x * .6f) / r; // light comes from the upper left
        p.fill({out[i], out[n], table[n], table[i]},
            {light > 0 ? lighter(c, light * .5f) : darker(c, -light * .42f), 0, 0});
    }
    p.fill(table, {lighter(c, .3f), 0, .8f, r});
}

// --- weapons ---

void sword(const Thing& t) {
    Pen p = slanted(t).moved({0, -4}, 0, {1.12f, 1.12f});
    float w = 6.5f + float(t.seed % 3) * 1.4f;
    p.fill({{-w, -16}, {-w, 32}, {0, 51}, {w, 32}, {w, -16}}, {steel, 1, .9f, 7});
    p.fill({{0, -14}, {0, 48}, {w - .5f, 31}, {w - .5f, -14}}, {darker(steel, .22f), 0, 0});
    p.stroke({{-w * .5f, -8}, {-w * .5f, 30}}, 1.6f, white);
    p.fill(limb({0, -37}, {0, -18}, 4, 4), leather);
    for (float y : {-34.f, -29.f, -24.f})
        p.stroke({{-4, y}, {4, y + 2}}, 1.5f, gold);
    if (t.seed >> 4 & 1)
        p.fill(
            curve({{-20, -8}, {-12, -13}, {12, -13}, {20, -8}, {20, -8}, {16, -20}, {0, -22}, {-16, -20}, {-20, -8}}),
            {gold, 1, .8f});
    else
        p.fill(limb({-17, -16}, {17, -16}, 4.5f, 4.5f), {gold, 1, .8f});
    p.fill(oval({0, -16}, 5, 5), {t.main, .8f, .9f});
    p.fill(oval({0, -41}, 6, 6), {gold, 1, .8f});
}

void bow(const Thing& t) {
    Pen p = slanted(t);
    Paint c = t.own(0xb87840u);
    p.stroke({{-40, -16}, {40, -16}}, 1.6f, Paint(0xf4f0e0u));
    p.fill(limb({0, -38}, {0, 34}, 2.4f, 2.4f), wood);
    p.fill({{-8, 30}, {0, 50}, {8, 30}, {0, 34}}, {steel, 1, .8f});
    p.fill({{-9, -44}, {0, -36}, {9, -44}, {9, -32}, {0, -24}, {-9, -32}}, {t.main, 1, .6f});
    p.fill(curve({{-43, -22}, {-43, -22}, {-34, 0}, {-14, 17}, {0, 15}, {14, 17}, {34, 0}, {43, -22}, {43, -22},
               {42, -8}, {30, 12}, {14, 26}, {0, 24}, {-14, 26}, {-30, 12}, {-42, -8}}),
        {c, 1, .8f, 6});
    p.fill(limb({-6, 20}, {6, 20}, 6, 6), {leather, 1, .6f});
    for (float s : {-1.f, 1.f})
        p.fill(oval({41 * s, -17}, 4, 5), {gold, .9f, .7f});
}

void staff(const Thing& t) {
    Pen p = slanted(t);
    p.fill(limb({0, -52}, {0, 20}, 4, 4.6f), {wood, 1, .7f});
    for (float y : {-30.f, 0.f})
        p.fill(box({-5.5f, y - 3}, {5.5f, y + 3}), {gold, .8f, .7f});
    p.glow({0, 34}, 34, lighter(t.main).with(.7f));
    p.fill(curve({{0, 10}, {-18, 18}, {-23, 36}, {-13, 53}, {-13, 53}, {-14, 36}, {-8, 25}, {0, 22}, {8, 25}, {14, 36},
               {13, 53}, {13, 53}, {23, 36}, {18, 18}}),
        {gold, 1, .8f});
    p.fill(oval({0, 36}, 11, 11), {t.main, 1, .9f, 10});
    p.fill(oval({-3, 40}, 3.5f, 3), {white.with(.9f), 0, 0});
}

void lance(const Thing& t) {
    Pen p = slanted(t);
    p.fill(limb({0, -62}, {0, -20}, 3.8f, 3.8f), {wood, 1, .7f});
    p.fill(oval({0, -60}, 5.5f, 5.5f), {gold, 1, .7f});
    p.fill(curve({{4, -8}, {16, -3}, {30, -10}, {30, -10}, {26, -19}, {32, -28}, {32, -28}, {16, -24}, {4, -26}}),
        {t.main, 1, .7f});
    p.fill({{-9, -12}, {-3.5f, 54}, {0, 64}, {3.5f, 54}, {9, -12}}, {steel, 1, .9f, 7});
    p.stroke({{-4, -4}, {-1, 48}}, 1.8f, white);
    for (float y : {4.f, 22.f})
        p.stroke({{-7 + y * .1f, y - 2}, {7 - y * .1f, y + 3}}, 2.4f, t.main);
    p.fill(curve({{-18, -22}, {-18, -22}, {18, -22}, {18, -22}, {10, -4}, {-10, -4}}), {gold, 1, .8f});
}

void lantern(const Thing& t) {
    const Pen& p = t.pen;
    Paint metal = t.own(0xd89a3au);
    p.glow({0, -6}, 52, Paint(0xffd870u, .75f));
    p.band({{-13, 24}, {-14, 38}, {0, 46}, {14, 38}, {13, 24}}, 4.5f, {metal, 1, .5f});
    p.fill({{-20, 14}, {20, 14}, {24, -26}, {-24, -26}}, {0xfff0b0u, 1, .2f});
    p.fill(curve({{-9, -24}, {-11, -10}, {0, 12}, {0, 12}, {11, -10}, {9, -24}}), {0xffa83cu, 0, 0});
    p.fill(oval({0, -15}, 5, 8), {white, 0, 0});
    for (float x : {-1.f, 1.f})
        p.fill(plank({19 * x, 14}, {23 * x, -26}, 2.6f, 2.6f), {metal, .8f, .6f});
    p.fill(curve({{-28, 14}, {-28, 14}, {-12, 28}, {12, 28}, {28, 14}, {28, 14}}), {metal, 1, .9f});
    p.fill(limb({-24, -30}, {24, -30}, 6, 6), {metal, 1, .8f});
}

void axe(const Thing& t) {
    Pen p = slanted(t, -40).moved({4, -8}, 0, {.94f, .94f});
    p.fill(limb({0, -54}, {0, 44}, 4.2f, 4.2f), {wood, 1, .7f});
    p.fill(curve({{-4, 34}, {-4, 34}, {-20, 38}, {-32, 46}, {-32, 46}, {-40, 22}, {-32, -4}, {-32, -4}, {-20, 8},
               {-4, 12}, {-4, 12}}),
        {steel, 1, .9f, 9});
    p.stroke({{-30, 40}, {-36, 22}, {-30, 2}}, 2.4f, white.with(.8f));
    p.fill({{4, 32}, {20, 24}, {4, 14}}, {steel, 1, .8f});
    p.fill(box({-7, 10}, {7, 36}), {t.own(0xf0c45cu), 1, .7f});
}

// --- clothes and jewellery ---

void gloves(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = t.own(0x9a6238u);
    for (float x : {-13.f, -1.f, 11.f})
        p.fill(limb({x, 8}, {x - 2, 36 - std::abs(x + 1) * .4f}, 7.4f, 6.4f), {c, 1, .7f});
    p.fill(limb({14, -8}, {32, 12}, 8, 6.4f), {c, 1, .7f});
    p.fill(curve({{-21, 14}, {-22, -8}, {-16, -20}, {16, -20}, {22, -4}, {18, 14}, {0, 18}}), {c, 1, .7f, 16});
    for (float x : {-13.f, -1.f, 11.f})
        p.fill(oval({x - .5f, 13}, 5, 4), {steel, .8f, .8f});
    p.fill(
        curve({{-20, -14}, {-20, -14}, {20, -14}, {20, -14}, {28, -42}, {28, -42}, {0, -46}, {-28, -42}, {-28, -42}}),
        {steel, 1, .8f, 12});
    p.fill(curve({{-27, -34}, {0, -38}, {27, -34}, {28, -42}, {28, -42}, {0, -46}, {-28, -42}, {-28, -42}}),
        {gold, .8f, .7f});
}

void boots(const Thing& t) {
    Paint c = t.own(0x8a5630u);
    for (float i : {0.f, 1.f}) {
        Pen p = t.pen.moved({i > 0 ? -9.f : 13.f, i > 0 ? -4.f : 6.f});
        Paint leg = i > 0 ? c : darker(c, .2f);
        p.fill(curve({{-9, 34}, {-9, 34}, {18, 34}, {18, 34}, {17, 4}, {19, -18}, {18, -32}, {-4, -32}, {-30, -32},
                   {-34, -22}, {-26, -13}, {-12, -8}, {-8, 6}}),
            {leg, 1, .8f, 14});
        p.fill(curve({{-34, -28}, {-34, -28}, {19, -28}, {19, -28}, {19, -36}, {19, -36}, {-34, -36}, {-34, -36}}),
            {darker(c, .6f), .9f, .4f});
        p.fill(curve({{-13, 38}, {-13, 38}, {21, 38}, {21, 38}, {20, 24}, {20, 24}, {-12, 24}, {-12, 24}}),
            {gold, 1, .7f});
        p.fill(plank({-9, 2}, {18, 4}, 3, 3), {darker(c, .45f), .8f, .4f});
        p.fill(oval({2, 3}, 4, 4), {gold, .8f, .7f});
    }
}

void ring(const Thing& t) {
    const Pen& p = t.pen;
    Path band = oval({0, -12}, 30, 28), hole = oval({0, -12}, 20, 18);
    p.fill(band, {gold, 1, .9f, 5}, hole);
    p.fill({{-16, 14}, {-10, 24}, {10, 24}, {16, 14}, {8, 6}, {-8, 6}}, {gold, 1, .7f});
    p.glow({0, 28}, 30, lighter(t.main).with(.6f));
    cut(p, {0, 27}, 18, 6, t.main, 90);
}

void necklace(const Thing& t) {
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f}) {
        for (int i = 0; i < 8; ++i) {
            float a = float(i) / 7, x = 34 * std::sin(a * 1.9f + .25f), y = -14 + 56 * a;
            p.fill(oval({x * s, y}, 4.4f, 4.4f), {gold, .9f, .9f});
        }
    }
    p.glow({0, -26}, 32, lighter(t.main).with(.5f));
    p.fill(oval({0, -14}, 6, 5), {gold, 1, .7f});
    p.fill(oval({0, -29}, 18, 18), {gold, 1, .8f, 8});
    cut(p, {0, -29}, 12, 8, t.main);
}

void cloak(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-16, 32}, {-16, 32}, {16, 32}, {16, 32}, {34, 6}, {42, -38}, {42, -38}, {24, -34}, {10, -42},
               {-6, -36}, {-24, -43}, {-42, -36}, {-42, -36}, {-34, 6}}),
        {t.main, 1, .8f, 18});
    for (Vec2 to : {Vec2{-24, -36}, Vec2{-4, -32}, Vec2{18, -34}})
        p.stroke({{to.x * .35f, 24}, {to.x * .8f, -6}, to}, 2.6f, darker(t.main, .5f).with(.6f));
    p.fill(curve({{-24, 30}, {-15, 44}, {15, 44}, {24, 30}, {14, 20}, {0, 26}, {-14, 20}}),
        {lighter(t.main, .3f), 1, .8f});
    p.fill(oval({0, 25}, 8, 8), {gold, 1, .9f});
    p.fill(oval({0, 25}, 4, 4), {0x7fd4ffu, .6f, .8f});
}

void belt(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, 8);
    Paint c = t.own(0x8a5630u);
    p.fill(curve({{-46, 12}, {-20, 5}, {20, 5}, {46, 12}, {46, 12}, {46, -10}, {46, -10}, {20, -17}, {-20, -17},
               {-46, -10}, {-46, -10}, {-46, 12}}),
        {c, 1, .8f, 9});
    for (float x : {-36.f, -26.f, 26.f, 36.f})
        p.fill(oval({x, -2}, 2.4f, 2.4f), {gold, .7f, .5f});
    p.fill(box({-18, -24}, {18, 12}), {gold, 1, .9f, 8});
    p.fill(box({-9, -15}, {9, 3}), {darker(c, .4f), .8f, 0});
    p.fill(limb({-2, -6}, {16, -6}, 2.6f, 2.6f), {gold, .8f, .8f});
}

void trousers(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = t.own(0x6a78a8u);
    p.fill({{-27, 34}, {27, 34}, {33, -40}, {8, -42}, {0, 6}, {-8, -42}, {-33, -40}}, {c, 1, .8f, 14});
    for (float s : {-1.f, 1.f}) {
        p.fill(curve({{12 * s, -8}, {20 * s, 2}, {29 * s, -8}, {27 * s, -20}, {19 * s, -25}, {12 * s, -19}}),
            {steel, 1, .8f});
        p.fill(plank({8 * s, -39}, {33 * s, -37}, 3.4f, 3.4f), {gold, .8f, .6f});
    }
    p.fill(box({-29, 28}, {29, 39}), {leather, 1, .6f});
    p.fill(box({-7, 26}, {7, 41}), {gold, 1, .8f});
}

// --- food and potions ---

void potion(const Thing& t) {
    const Pen& p = t.pen;
    bool slim = t.seed >> 3 & 1;
    p.fill(box({-8, 34}, {8, 46}), {0xb8804cu, 1, .7f});
    if (slim) {
        p.fill(curve({{-8, 36}, {-8, 36}, {8, 36}, {8, 36}, {8, 24}, {22, 10}, {23, -34}, {16, -43}, {-16, -43},
                   {-23, -34}, {-22, 10}, {-8, 24}}),
            {0xd8e8f8u, 1, .5f, 10});
        p.fill(curve({{-18, 4}, {-18, 4}, {18, 4}, {18, 4}, {18.5f, -32}, {13, -39}, {-13, -39}, {-18.5f, -32}}),
            {t.main, 0, .9f, 14});
    } else {
        p.fill(curve({{-8, 36}, {-8, 36}, {8, 36}, {8, 36}, {8, 18}, {28, 4}, {33, -16}, {22, -38}, {0, -44},
                   {-22, -38}, {-33, -16}, {-28, 4}, {-8, 18}}),
            {0xd8e8f8u, 1, .5f, 10});
        p.fill(curve({{-28, -8}, {-28, -8}, {0, -5}, {28, -8}, {28, -8}, {27, -22}, {17, -35}, {0, -39}, {-17, -35},
                   {-27, -22}}),
            {t.main, 0, .9f, 16});
    }
    p.fill(limb({-9, 31}, {9, 31}, 3.6f, 3.6f), {gold, .9f, .7f});
    for (Vec2 at : {Vec2{8, -20}, Vec2{2, -28}, Vec2{12, -30}})
        p.fill(oval(at, 2.6f, 2.6f), {white.with(.5f), 0, 0});
    p.stroke({{slim ? -14.f : -22.f, 2}, {slim ? -15.f : -25.f, -12}, {slim ? -14.f : -20.f, -26}}, 4, white.with(.7f));
}

void meat(const Thing& t) {
    Pen p = slanted(t, 40);
    for (float s : {-1.f, 1.f})
        p.fill(oval({5 * s, -42}, 6.5f, 6.5f), {0xfff2dcu, 1, .6f});
    p.fill(limb({0, -40}, {0, -10}, 5, 6), {0xfff2dcu, 1, .6f});
    p.fill(curve({{-10, -16}, {-27, 2}, {-27, 28}, {-8, 44}, {14, 42}, {28, 24}, {25, 0}, {10, -16}, {0, -19}}),
        {t.own(0xb8602eu), 1, .9f, 20});
    p.stroke({{-17, 24}, {-10, 34}, {2, 36}}, 5, Paint(0xffd8a0u, .7f));
    p.stroke({{-6, 4}, {4, 10}, {14, 8}}, 2.4f, darker(Paint(0xb8602eu)).with(.6f));
}

void bread(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, 20);
    p.fill(curve({{-42, -8}, {-36, 14}, {-12, 24}, {14, 24}, {37, 14}, {42, -8}, {30, -22}, {0, -26}, {-30, -22}}),
        {t.own(0xd9954au), 1, .9f, 20});
    for (float x : {-22.f, 0.f, 22.f})
        p.band({{x - 7, -6}, {x, 8}, {x + 9, 17}}, 6.5f, {0xffe4b0u, .6f, .4f});
}

void fruit(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = t.own(t.seed % 3 ? 0xe8443cu : 0x8acc4au);
    p.fill(curve({{0, 20}, {-16, 29}, {-36, 18}, {-38, -8}, {-24, -36}, {-8, -42}, {0, -38}, {8, -42}, {24, -36},
               {38, -8}, {36, 18}, {16, 29}}),
        {c, 1, .9f, 22});
    p.band({{0, 18}, {1, 30}, {7, 42}}, 5, {wood, 1, .4f});
    p.fill(curve({{5, 31}, {5, 31}, {14, 44}, {32, 44}, {32, 44}, {26, 30}, {14, 26}}), {0x6cc050u, 1, .7f});
    p.fill(oval({-20, 8}, 6, 10, -25), {white.with(.6f), 0, 0});
}

void fish(const Thing& t) {
    Pen p = t.pen.moved({-2, 0}, 18);
    Paint c = t.own(0x5aa4d8u);
    p.fill(curve({{24, 0}, {34, 10}, {46, 21}, {46, 21}, {41, 0}, {46, -21}, {46, -21}, {34, -10}}),
        {darker(c, .2f), 1, .7f});
    p.fill(curve({{-4, 18}, {4, 33}, {20, 30}, {18, 14}}), {darker(c, .2f), 1, .7f});
    p.fill(curve({{-45, -2}, {-32, 14}, {-8, 22}, {14, 15}, {30, 0}, {14, -15}, {-8, -21}, {-32, -15}}),
        {c, 1, .9f, 16});
    p.fill(curve({{-42, -5}, {-16, -6}, {8, -5}, {24, -3}, {12, -14}, {-8, -19}, {-31, -13}}),
        {lighter(c, .65f), 0, .3f});
    p.fill(oval({-28, 4}, 5, 5), {white, .6f, 0});
    p.fill(oval({-29, 4}, 2.6f, 2.8f), {dark, 0, 0});
    p.stroke({{-17, 12}, {-13, 1}, {-17, -9}}, 2, darker(c, .5f));
}

// --- materials ---

void rock(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = t.own(0x9298b0u);
    p.fill({{8, -34}, {4, -8}, {18, 6}, {36, 2}, {44, -16}, {40, -34}}, {darker(c, .15f), 1, .8f, 12});
    p.fill({{-42, -36}, {-44, -12}, {-32, 18}, {-8, 34}, {14, 24}, {24, 0}, {18, -36}}, {c, 1, .8f, 14});
    p.fill({{-32, 18}, {-8, 34}, {14, 24}, {-6, 10}}, {lighter(c), 0, .2f});
    p.fill({{-6, 10}, {14, 24}, {23, 0}, {17, -35}, {2, -35}}, {darker(c, .22f), 0, 0});
    p.stroke({{-34, -8}, {-24, -14}, {-20, -26}}, 1.8f, darker(c, .5f));
}

void nugget(const Thing& t) { // rock that contains metal
    const Pen& p = t.pen;
    Paint stone(0x6c6a86u), metal = t.own(0xf0c050u);
    p.fill({{-42, -28}, {-36, 6}, {-16, 32}, {14, 34}, {38, 14}, {44, -18}, {28, -38}, {-26, -40}},
        {stone, 1, .9f, 16});
    for (auto [x, y, r, n] :
        {std::tuple{-16.f, 10.f, 14.f, 5}, {14.f, 14.f, 11.f, 6}, {20.f, -14.f, 13.f, 5}, {-12.f, -20.f, 12.f, 6}})
        cut(p, {x, y}, r, n, metal, x * 3);
    p.fill(star({0, 0}, 9, 2, 4), {white, 0, 0});
}

void logs(const Thing& t) {
    const Pen& p = t.pen;
    Paint bark = t.own(0x9a6238u), core(0xf2cf98u);
    for (Vec2 at : {Vec2{-19, 8}, Vec2{-5, -16}, Vec2{-33, -16}}) {
        p.fill(limb(at + Vec2{40, 8}, at, 12.5f, 12.5f), {bark, 1, .8f, 9});
        p.stroke({at + Vec2{12, 10}, at + Vec2{34, 14}}, 1.8f, darker(bark, .5f));
        p.stroke({at + Vec2{15, -1}, at + Vec2{30, 2}}, 1.8f, darker(bark, .5f));
        p.fill(oval(at, 12.5f, 12.5f), {core, 1, .4f});
        p.fill(oval(at, 8, 8), {darker(core, .22f), 0, 0});
        p.fill(oval(at, 6, 6), {core, 0, 0});
        p.fill(oval(at, 2.4f, 2.4f), {darker(core, .3f), 0, 0});
    }
}

void ingot(const Thing& t) {
    Paint c = t.own(0xb8c4dcu);
    for (Vec2 at : {Vec2{-20, -24}, Vec2{20, -24}, Vec2{0, 4}}) {
        Pen p = t.pen.moved(at);
        p.fill({{-22, -10}, {-14, 12}, {-6, 20}, {22, 20}, {26, -2}, {18, -10}}, {c, 1, .4f});
        p.fill({{-14, 12}, {-6, 20}, {22, 20}, {14, 12}}, {lighter(c, .6f), .6f, 0});
        p.fill({{14, 12}, {22, 20}, {26, -2}, {18, -10}}, {darker(c, .3f), .6f, 0});
        p.stroke({{-12, 4}, {6, 4}}, 2.6f, lighter(c, .7f));
    }
}

void crystal(const Thing& t) {
    const Pen& p = t.pen;
    p.glow({0, 0}, 52, lighter(t.main).with(.55f));
    for (auto [x, turn, h, w] :
        {std::tuple{13.f, -30.f, 58.f, 10.f}, {-13.f, 30.f, 54.f, 10.f}, {0.f, -3.f, 82.f, 14.f}}) {
        Pen c = p.moved({x, -40}, turn);
        c.fill({{-w * .7f, 0}, {-w, h * .7f}, {-w * .1f, h}, {w, h * .72f}, {w * .7f, 0}}, {t.main, 1, .4f, 10});
        c.fill({{-w * .7f, 1}, {-w, h * .7f}, {-w * .15f, h * .8f}, {-w * .1f, 1}}, {lighter(t.main, .45f), 0, 0});
        c.fill({{-w, h * .7f}, {-w * .1f, h}, {-w * .15f, h * .8f}}, {lighter(t.main, .75f), 0, 0});
        c.fill({{w * .4f, 1}, {w * .45f, h * .78f}, {w, h * .72f}, {w * .7f, 1}}, {darker(t.main, .25f), 0, 0});
    }
    p.fill({{-34, -42}, {-26, -28}, {-8, -33}, {8, -27}, {28, -31}, {36, -42}}, {0x70708cu, 1, .8f});
}

// The sign of an element, chosen by its hue: flame, bolt, leaf, drop, moon.
void element(const Pen& p, float tone, Paint c) {
    if (tone < 38 || tone >= 330) {
        p.fill(
            curve({{0, 22}, {0, 22}, {-6, 6}, {-14, -4}, {-10, -18}, {0, -22}, {11, -17}, {13, -2}, {7, 6}, {6, 12}}),
            {c, 0, 0});
    } else if (tone < 70) {
        p.fill({{4, 24}, {-13, -2}, {-2, -2}, {-6, -24}, {13, 5}, {2, 5}}, {c, 0, 0});
    } else if (tone < 165) {
        p.fill(curve({{-16, -18}, {-16, -18}, {-15, 6}, {0, 18}, {18, 20}, {18, 20}, {18, 2}, {6, -13}}), {c, 0, 0});
        p.stroke({{-20, -22}, {12, 13}}, 2.2f, dark.with(.45f));
    } else if (tone < 240) {
        p.fill(curve({{0, 24}, {0, 24}, {-14, -2}, {-12, -16}, {0, -22}, {12, -16}, {14, -2}}), {c, 0, 0});
    } else {
        p.fill(curve({{8, 22}, {8, 22}, {-14, 16}, {-18, -4}, {-8, -20}, {12, -20}, {12, -20}, {-2, -8}, {-2, 10}}),
            {c, 0, 0});
    }
}

void orb(const Thing& t) {
    const Pen& p = t.pen;
    p.glow({0, 0}, 54, lighter(t.main).with(.8f));
    p.fill(oval({0, 0}, 36, 36), {t.main, 1, .9f, 26});
    p.fill(oval({0, -5}, 27, 26), {darker(t.main, .3f).with(.5f), 0, 0});
    element(p.moved({0, -1}, 0, {.95f, .95f}), t.tone, lighter(t.main, .8f));
    p.fill(oval({-15, 19}, 11, 6, 35), {white.with(.75f), 0, 0});
}

void rune(const Thing& t) {
    const Pen& p = t.pen;
    p.fill({{-26, 40}, {18, 42}, {32, 24}, {30, -34}, {16, -43}, {-24, -41}, {-34, -22}, {-32, 26}},
        {0x7a8098u, 1, .9f, 14});
    p.glow({0, 0}, 36, t.main.with(.7f));
    static constexpr Vec2 knots[] = {{-12, 22}, {12, 22}, {-12, 0}, {12, 0}, {0, 10}, {-12, -22}, {12, -22}, {0, -10}};
    auto sign = [&](float width, Paint c) { // a stem and three strokes
        p.stroke({{0, 26}, {0, -26}}, width, c);
        for (int i = 0; i < 3; ++i) {
            Vec2 a = knots[t.seed >> (i * 3) & 7], b = knots[(t.seed >> (i * 3 + 9)) % 4 * 2 % 8];
            p.stroke({a, a == b ? Vec2{0, 0} : b}, width, c);
        }
    };
    Paint light = hue(t.tone, .45f, 1);
    sign(11, light.with(.4f));
    sign(6.5f, darker(t.main, .7f));
    sign(4, light);
}

void feather(const Thing& t) {
    Pen p = slanted(t, -35);
    Paint c = t.own(0xf0f4ffu);
    p.fill(curve({{0, -34}, {-15, -14}, {-16, 14}, {-2, 46}, {-2, 46}, {14, 28}, {17, 2}, {10, -20}}), {c, 1, .8f, 12});
    for (float y : {-14.f, 4.f})
        p.fill({{18, y}, {3, y - 6}, {17, y + 5}}, {darker(c, .65f), 0, 0});
    for (float y : {-10.f, 2.f, 14.f, 26.f}) {
        p.stroke({{0, y - 6}, {-11, y + 4}}, 1.3f, darker(c, .4f).with(.6f));
        p.stroke({{0, y - 6}, {10, y + 3}}, 1.3f, darker(c, .4f).with(.6f));
    }
    p.band({{1, -50}, {0, -20}, {-1, 38}}, 3, {0xd8b070u, .7f, 0});
}

void fang(const Thing& t) {
    Pen p = t.pen.moved({2, 0}, 12);
    Paint c = t.own(0xfff2d8u);
    p.fill(curve({{-18, 30}, {-18, 30}, {20, 32}, {20, 32}, {20, 0}, {2, -30}, {-20, -42}, {-20, -42}, {-10, -16},
               {-13, 8}}),
        {c, 1, .9f, 14});
    p.fill(curve({{-21, 38}, {0, 43}, {23, 40}, {23, 40}, {23, 24}, {23, 24}, {0, 21}, {-20, 22}, {-20, 22}}),
        {t.own(0xb06a3cu), 1, .7f});
    for (float x : {-12.f, 1.f, 13.f})
        p.stroke({{x, 24}, {x + 3, 39}}, 2.4f, gold);
}

void cloth(const Thing& t) { // a roll of cloth
    Pen p = t.pen.moved({0, 0}, 12);
    p.fill(curve({{-20, -6}, {-20, -6}, {34, -6}, {34, -6}, {30, -38}, {30, -38}, {10, -34}, {-12, -40}, {-24, -36},
               {-24, -36}}),
        {t.main, 1, .7f, 14});
    p.fill(limb({-24, 8}, {30, 8}, 18, 18), {lighter(t.main, .12f), 1, .8f, 14});
    p.fill(oval({-26, 8}, 15, 17), {lighter(t.main, .35f), 1, .4f});
    p.stroke({{-26, 8}, {-20, 14}, {-32, 17}, {-36, 4}, {-25, -4}}, 2.6f, darker(t.main, .4f));
    p.fill(box({8, -10}, {17, 26}), {gold, .8f, .6f});
}

void flower(const Thing& t) {
    const Pen& p = t.pen;
    p.band({{2, -46}, {-3, -20}, {0, 6}}, 4.5f, {0x4f9a4au, 1, .3f});
    for (float s : {-1.f, 1.f})
        p.fill(curve({{0, -34}, {0, -34}, {12 * s, -18}, {28 * s, -17}, {28 * s, -17}, {20 * s, -33}}),
            {0x6cc050u, 1, .7f});
    for (int i = 0; i < 5; ++i)
        p.moved({0, 12}, float(i) * 72)
            .fill(curve({{0, 4}, {-13, 15}, {-11, 30}, {0, 34}, {11, 30}, {13, 15}}), {t.main, 1, .8f, 14});
    p.fill(oval({0, 12}, 9.5f, 9.5f), {0xffd850u, 1, .9f});
}

// --- things to collect, open and pay with ---

void jewel(const Thing& t) { // a better quality has a richer cut
    int n = t.number > 0 && t.number < 9 ? t.number : 0;
    Paint c = n && !t.asked ? qualityOf(n) : t.main;
    t.pen.glow({0, 0}, 52, lighter(c).with(.15f + .08f * float(n)));
    cut(t.pen, {0, 0}, 38, n ? 3 + n : 8, c, n == 2 ? 0 : 90);
    static constexpr Vec2 sparks[] = {{-24, 25}, {22, -20}, {26, 24}, {-22, -26}, {2, 38}};
    for (int i = 0; i < n - 3; ++i)
        t.pen.fill(star(sparks[i], 9, 2, 4), {white, 0, 0});
}

void shard(const Thing& t) { // a piece of a hero
    const Pen p = t.pen.moved({7, -7});
    Paint c = t.number > 0 && t.number < 9 && !t.asked ? qualityOf(t.number) : t.main;
    p.fill(curve({{-34, 34}, {-34, 34}, {-9, 34}, {-9, 34}, {-12, 46}, {0, 50}, {12, 46}, {9, 34}, {9, 34}, {34, 34},
               {34, 34}, {34, 9}, {34, 9}, {22, 12}, {19, 0}, {22, -12}, {34, -9}, {34, -9}, {34, -36}, {34, -36},
               {-34, -36}, {-34, -36}, {-34, -9}, {-34, -9}, {-46, -12}, {-50, 0}, {-46, 12}, {-34, 9}, {-34, 9}}),
        {c, 1, .9f, 12});
    Paint pale = lighter(c, .75f);
    p.fill(curve({{-22, -33}, {-22, -33}, {-18, -14}, {-6, -8}, {8, -8}, {17, -15}, {20, -33}, {20, -33}}),
        {pale, .7f, .3f});
    p.fill(oval({0, 8}, 14.5f, 15), {pale, .7f, .3f});
    p.fill(curve({{-16, 10}, {-12, 25}, {2, 29}, {16, 22}, {16, 6}, {16, 6}, {6, 15}, {-6, 13}}),
        {lighter(c, .35f), .6f, .3f});
}

void key(const Thing& t) {
    Pen p = slanted(t, -40);
    Paint c = t.own(0xf0c45cu);
    p.fill(limb({0, -40}, {0, 12}, 4.6f, 4.6f), {c, 1, .8f});
    p.fill({{3, -42}, {20, -42}, {20, -33}, {12, -33}, {12, -28}, {18, -28}, {18, -20}, {3, -20}}, {c, 1, .7f});
    Path head = oval({0, 28}, 20, 19), hole = oval({0, 29}, 10, 9);
    p.fill(head, {c, 1, .9f, 6}, hole);
    p.fill(oval({0, 49}, 4.5f, 4.5f), {t.main, .8f, .8f});
    p.fill(box({-8, 4}, {8, 11}), {c, .9f, .8f});
}

void heart(const Thing& t) {
    Paint c = t.own(0xf0485au);
    t.pen.fill(
        curve({{0, -42}, {0, -42}, {-34, -10}, {-41, 14}, {-24, 35}, {0, 20}, {0, 20}, {24, 35}, {41, 14}, {34, -10}}),
        {c, 1, .9f, 22});
    t.pen.fill(oval({-23, 17}, 7, 10, -35), {white.with(.75f), 0, 0});
}

void card(const Thing& t) {
    Pen back = t.pen.moved({9, 2}, -14), p = t.pen.moved({-5, -2}, 6);
    back.fill(box({-26, -36}, {26, 36}), {darker(t.main, .35f), 1, .5f});
    p.fill(box({-27, -38}, {27, 38}), {0xfff6e0u, 1, .5f, 8});
    p.fill(box({-21, -32}, {21, 32}), {t.main, .6f, .6f, 20});
    p.fill(star({0, 0}, 17, 7, 5), {gold, .8f, .8f});
    for (float s : {-1.f, 1.f})
        p.fill(star({14 * s, 25 * s}, 6, 2, 4), {white.with(.85f), 0, 0});
}

// The digits 1 to 3, drawn by hand, as there are no letters here.
void place(const Pen& p, int n, Paint c) {
    if (n == 1) return p.stroke({{-5, 6}, {-5, 6}, {1, 11}, {1, 11}, {1, -11}}, 5, c);
    if (n == 2) return p.stroke({{-7, 5}, {-3, 11}, {5, 10}, {6, 3}, {-7, -10}, {-7, -10}, {8, -10}}, 4.4f, c);
    if (n == 3) return p.stroke({{-6, 10}, {4, 11}, {6, 5}, {-1, 1}, {-1, 1}, {7, -4}, {4, -11}, {-7, -10}}, 4.2f, c);
    p.fill(star({0, 0}, 12, 5, 5), {c, 0, 0});
}

void medal(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = t.number == 2   ? Paint(0xc8d4ecu)
              : t.number == 3 ? Paint(0xd8925cu)
                              : Paint(0xf6c64cu),
          band = t.own(t.number == 2   ? 0x4a78d8u
                       : t.number == 3 ? 0x4a9a5au
                                       : 0xd8484au);
    for (float s : {-1.f, 1.f})
        p.fill({{22 * s, 46}, {3 * s, 46}, {-9 * s, 8}, {10 * s, 8}}, {s < 0 ? band : darker(band, .2f), 1, .6f});
    p.fill(curve(star({0, -14}, 32, 28, 12, 0)), {c, 1, .9f, 8});
    p.fill(oval({0, -14}, 22, 22), {darker(c, .28f), 0, 0});
    p.fill(oval({0, -15}, 21, 21), {lighter(c, .15f), 0, .7f, 14});
    place(p.moved({0, -14}, 0, {1.15f, 1.15f}), t.number, darker(c, .62f));
}

void pile(const Pen& p, Paint c) {
    for (auto [x, n] : {std::pair{-19.f, 4}, {20.f, 3}, {2.f, 6}}) {
        for (int i = 0; i < n; ++i) {
            Vec2 at{x + float(i * 7 % 3) - 1, (x == 2 ? -36.f : -30.f) + float(i) * 9.5f};
            p.fill(limb(at + Vec2{-14, -2}, at + Vec2{14, -2}, 7, 7), {darker(c, .12f), .8f, .5f});
            p.fill(oval(at + Vec2{0, 2.5f}, 20, 7.5f), {lighter(c, .15f), .5f, .7f});
            if (i == n - 1) {
                p.fill(oval(at + Vec2{0, 3}, 12, 4), {darker(c, .18f), 0, 0});
                p.fill(oval(at + Vec2{0, 2.4f}, 11, 3.4f), {lighter(c, .3f), 0, 0});
            }
        }
    }
    p.fill(star({-8, 28}, 10, 2.4f, 4), {white, 0, 0});
}

void coins(const Thing& t) { pile(t.pen, 0xf4c650u); }
void silver(const Thing& t) { pile(t.pen, 0xc4d0e8u); }

void pouch(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = t.own(0xb07a48u);
    p.fill(curve({{-17, 26}, {-24, 44}, {-24, 44}, {-8, 38}, {0, 46}, {8, 38}, {24, 44}, {24, 44}, {17, 26}}),
        {c, 1, .7f});
    p.fill(curve({{-15, 26}, {-34, 2}, {-38, -22}, {-24, -41}, {0, -44}, {24, -41}, {38, -22}, {34, 2}, {15, 26}}),
        {c, 1, .9f, 22});
    p.fill(limb({-16, 25}, {16, 25}, 4.5f, 4.5f), {gold, 1, .7f});
    p.fill(oval({0, -12}, 16, 16), {0xf6cf6au, 1, .8f, 8});
    p.fill(star({0, -12}, 10, 4, 4), {0xc97c26u, 0, 0});
}

void dice(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = t.own(0xfff8ecu), spot = t.asked ? white : Paint(0xd8404au);
    int n = t.number >= 1 && t.number <= 6 ? t.number : 1 + int(t.seed % 6);
    p.fill({{0, 44}, {38, 24}, {38, -22}, {0, -44}, {-38, -22}, {-38, 24}}, {darker(c, .25f), 1, 0});
    p.fill({{-38, 24}, {0, 44}, {38, 24}, {0, 4}}, {lighter(c, .5f), .5f, 0});
    p.fill({{-38, 24}, {0, 4}, {0, -44}, {-38, -22}}, {c, .5f, 0});
    static constexpr Vec2 spots[][6] = {{{0, 0}}, {{-1, 1}, {1, -1}}, {{-1, 1}, {0, 0}, {1, -1}},
        {{-1, 1}, {1, 1}, {-1, -1}, {1, -1}}, {{-1, 1}, {1, 1}, {-1, -1}, {1, -1}, {0, 0}},
        {{-1, 1}, {1, 1}, {-1, 0}, {1, 0}, {-1, -1}, {1, -1}}};
    auto face = [&](Vec2 middle, Vec2 x, Vec2 y, int count) {
        for (int i = 0; i < count; ++i) {
            Vec2 at = middle + x * spots[count - 1][i].x + y * spots[count - 1][i].y;
            p.fill(oval(at, 4.4f, 4), {spot, 0, 0});
        }
    };
    face({0, 24}, {17, 0}, {0, 9}, n);
    face({-19, -9}, {10, -5}, {0, 14}, n % 6 + 1);
    face({19, -9}, {10, 5}, {0, 14}, 7 - n);
}

void chart(const Thing& t) { // a map
    Pen p = t.pen.moved({0, 0}, -6);
    for (int i = 0; i < 3; ++i) {
        float x = -42 + 28 * float(i), up = i % 2 ? -7.f : 0.f, down = i % 2 ? 0.f : -7.f;
        p.fill({{x, -32 + up}, {x, 32 + up}, {x + 28, 32 + down}, {x + 28, -32 + down}},
            {i % 2 ? Paint(0xe2c890u) : Paint(0xf6e4b8u), 1, .3f});
    }
    p.fill(curve({{-34, 6}, {-26, 20}, {-12, 18}, {-14, 4}, {-26, -2}}), {0x7cb468u, 0, 0});
    p.fill(curve({{8, -8}, {18, -2}, {32, -10}, {28, -24}, {12, -22}}), {0x6aa8d0u, 0, 0});
    for (Vec2 at : {Vec2{-30, -22}, Vec2{-20, -16}, Vec2{-9, -12}, Vec2{2, -3}, Vec2{11, 5}})
        p.fill(oval(at, 2.8f, 2.2f), {0xa8603cu, 0, 0});
    for (float s : {-1.f, 1.f})
        p.stroke({{15, 16 - 7 * s}, {29, 16 + 7 * s}}, 4.6f, t.own(0xe0383cu));
}

void book(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, -10);
    p.fill({{-28, -38}, {30, -38}, {34, -30}, {34, 38}, {-24, 38}}, {darker(t.main, .3f), 1, .5f});
    p.fill({{-24, -34}, {31, -34}, {31, -28}, {-24, -28}}, {0xfff2dcu, .6f, 0});
    p.fill({{-30, -30}, {28, -30}, {28, 42}, {-30, 42}}, {t.main, 1, .8f, 14});
    p.fill(box({-30, -30}, {-20, 42}), {darker(t.main, .25f), .5f, .5f});
    for (Vec2 at : {Vec2{23, 37}, Vec2{23, -25}})
        p.fill(box(at - Vec2{5, 5}, at + Vec2{5, 5}), {gold, .7f, .7f});
    p.fill(oval({4, 7}, 15, 15), {gold, .9f, .8f});
    element(p.moved({4, 7}, 0, {.5f, .5f}), t.tone, darker(t.main, .4f));
}

void hourglass(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-20, 36}, {-20, 36}, {20, 36}, {20, 36}, {18, 16}, {4, 0}, {18, -16}, {20, -36}, {20, -36},
               {-20, -36}, {-20, -36}, {-18, -16}, {-4, 0}, {-18, 16}}),
        {0xd4ecfcu, 1, .6f, 10});
    Paint sand = t.own(0xf4c050u);
    p.fill(curve({{-14, 18}, {-14, 18}, {14, 18}, {14, 18}, {3, 2}, {-3, 2}}), {sand, 0, .4f});
    p.stroke({{0, 4}, {0, -24}}, 2.4f, sand);
    p.fill(curve({{-17, -33}, {-17, -33}, {-8, -21}, {0, -16}, {8, -21}, {17, -33}, {17, -33}}), {sand, 0, .4f});
    for (float y : {39.f, -39.f})
        p.fill(limb({-24, y}, {24, y}, 5, 5), {0xb87840u, 1, .8f});
    p.stroke({{-13, 30}, {-12, 22}}, 3, white.with(.8f));
}

void crown(const Thing& t) {
    const Pen& p = t.pen;
    p.fill({{-36, -26}, {-43, 22}, {-22, 0}, {0, 36}, {22, 0}, {43, 22}, {36, -26}}, {t.own(0xf6c64cu), 1, .9f, 14});
    for (Vec2 at : {Vec2{-43, 25}, Vec2{0, 39}, Vec2{43, 25}})
        p.fill(oval(at, 6, 6), {t.own(0xf6c64cu), 1, .9f});
    p.fill(limb({-34, -28}, {34, -28}, 7, 7), {darker(t.own(0xf6c64cu), .15f), 1, .8f});
    for (float x : {-22.f, 0.f, 22.f})
        cut(p, {x, -28}, x == 0 ? 7.f : 5.f, 6, x == 0 ? Paint(0xe8404cu) : Paint(0x4aa0e8u));
}

void egg(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-32, -12}, {-24, 20}, {0, 43}, {24, 20}, {32, -12}, {20, -37}, {0, -43}, {-20, -37}}),
        {lighter(t.main, .55f), 1, .9f, 26});
    for (auto [x, y, r] : {std::tuple{-14.f, 8.f, 8.f}, {12.f, 18.f, 6.f}, {14.f, -12.f, 9.f}, {-12.f, -22.f, 6.f}})
        p.fill(oval({x, y}, r, r * .9f), {t.main, 0, .4f});
    p.fill(oval({-12, 23}, 5, 9, -30), {white.with(.7f), 0, 0});
}

void horn(const Thing& t) {
    Pen p = t.pen.moved({0, 2}, 8);
    Paint c = t.own(0xf0dcb8u);
    p.fill(curve({{-44, 12}, {-30, -12}, {-4, -28}, {22, -20}, {26, 6}, {18, 30}, {18, 30}, {44, 32}, {44, 32},
               {46, -6}, {30, -38}, {-4, -44}, {-34, -26}, {-48, 6}, {-48, 6}}),
        {c, 1, .9f, 12});
    p.fill(oval({31, 31}, 14, 6), {darker(c, .6f), 1, 0});
    p.band({{25, -2}, {36, -4}, {45, -2}}, 7, {gold, .9f, .7f});
    p.band({{-22, -17}, {-24, -25}, {-28, -31}}, 7, {gold, .9f, .7f});
}

constexpr Kind all[] = {{"sword", sword}, {"bow", bow}, {"staff", staff}, {"lance", lance}, {"lantern", lantern},
    {"axe", axe}, {"gloves", gloves}, {"boots", boots}, {"ring", ring}, {"necklace", necklace}, {"cloak", cloak},
    {"belt", belt}, {"trousers", trousers}, {"potion", potion}, {"meat", meat}, {"bread", bread}, {"fruit", fruit},
    {"fish", fish}, {"rock", rock}, {"nugget", nugget}, {"logs", logs}, {"ingot", ingot}, {"crystal", crystal},
    {"orb", orb}, {"rune", rune}, {"feather", feather}, {"fang", fang}, {"cloth", cloth}, {"flower", flower},
    {"jewel", jewel}, {"shard", shard}, {"key", key}, {"heart", heart}, {"card", card}, {"medal", medal},
    {"coins", coins}, {"silver", silver}, {"pouch", pouch}, {"dice", dice}, {"map", chart}, {"book", book},
    {"hourglass", hourglass}, {"crown", crown}, {"egg", egg}, {"horn", horn}};
} // namespace

std::span<const Kind> items() { return all; }
