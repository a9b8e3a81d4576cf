// The icons of menus and buttons.
#include "engine/paint/things.h"

namespace {
using namespace ink;

void bag(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-14, 22}, {-12, 40}, {12, 40}, {14, 22}, {9, 22}, {7, 33}, {-7, 33}, {-9, 22}}), wood);
    p.fill(curve({{-34, -30}, {-38, 0}, {-28, 22}, {0, 29}, {28, 22}, {38, 0}, {34, -30}, {0, -38}}),
        {0xb9763fu, 1, .8f, 20});
    p.fill(curve({{-32, 20}, {-36, 4}, {-20, -6}, {0, -9}, {20, -6}, {36, 4}, {32, 20}, {0, 31}}),
        {0xd2915au, 1, .7f, 14});
    p.fill(curve({{-9, 2}, {-9, 2}, {9, 2}, {9, 2}, {8, -16}, {0, -20}, {-8, -16}}), {gold, 1, .7f});
    p.fill(oval({0, -7}, 3, 4), {dark, 0, 0});
}

void swords(const Thing& t) {
    for (float side : {1.f, -1.f}) {
        Pen p = t.pen.moved({0, -3}, side * 42);
        p.fill(
            curve({{-6, -12}, {-6, -12}, {-6, 36}, {-6, 36}, {0, 50}, {0, 50}, {6, 36}, {6, 36}, {6, -12}, {6, -12}}),
            {steel, 1, .8f, 7});
        p.stroke({{0, -8}, {0, 40}}, 2, white.with(.8f));
        p.fill(limb({0, -40}, {0, -14}, 4, 4), wood);
        p.fill(curve({{-17, -10}, {0, -15}, {17, -10}, {17, -17}, {0, -21}, {-17, -17}}), gold);
        p.fill(oval({0, -42}, 5.5f, 5.5f), gold);
    }
}

void armour(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-24, 26}, {-24, 26}, {-12, 32}, {0, 24}, {12, 32}, {24, 26}, {24, 26}, {27, 2}, {22, -26}, {22, -26},
               {0, -36}, {-22, -26}, {-22, -26}, {-27, 2}}),
        {t.main, 1, .8f, 18});
    p.fill(curve({{-6, 26}, {-6, 26}, {0, 20}, {6, 26}, {6, 26}, {5, -33}, {0, -36}, {-5, -33}}), {gold, .8f, .6f});
    for (float s : {-1.f, 1.f}) {
        p.fill(curve({{20 * s, 31}, {36 * s, 24}, {43 * s, 8}, {35 * s, 2}, {21 * s, 8}}), {steel, 1, .8f});
        p.stroke({{24 * s, 2}, {12 * s, -8}, {7 * s, -20}}, 2, dark.with(.35f));
    }
    p.fill(oval({0, 4}, 7, 7), {0x7fd4ffu, 1, .8f});
}

void helmet(const Thing& t) {
    const Pen p = t.pen.moved({0, -4});
    p.fill(curve({{-7, 26}, {-14, 44}, {4, 50}, {26, 44}, {40, 26}, {41, 8}, {41, 8}, {28, 18}, {12, 22}}),
        {t.main, 1, .8f});
    p.fill(curve({{-30, -22}, {-32, 8}, {-18, 29}, {0, 35}, {18, 29}, {32, 8}, {30, -22}, {30, -22}, {12, -40},
               {0, -43}, {-12, -40}, {-30, -22}}),
        {steel, 1, .9f, 22});
    p.fill(curve({{-26, 7}, {-12, 2}, {0, 4}, {12, 2}, {26, 7}, {24, -5}, {8, -8}, {6, -14}, {6, -34}, {6, -34},
               {-6, -34}, {-6, -34}, {-6, -14}, {-8, -8}, {-24, -5}}),
        {dark, 1, 0});
    p.fill(curve({{-31, 13}, {0, 9}, {31, 13}, {30, 5}, {0, 1}, {-30, 5}}), {gold, 1, .7f});
    p.fill(plank({0, 8}, {0, 34}, 4, 2.5f), {gold, .8f, .7f});
    for (float x : {-15.f, 15.f})
        for (float y : {-16.f, -24.f})
            p.fill(oval({x, y}, 2, 2), {dark, 0, 0});
}

void bubble(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-38, 8}, {-28, 30}, {0, 37}, {28, 30}, {38, 8}, {28, -14}, {4, -21}, {-8, -20}, {-22, -37},
               {-22, -37}, {-21, -17}, {-32, -10}}),
        {t.main, 1, .8f, 20});
    for (float x : {-17.f, 0.f, 17.f})
        p.fill(oval({x, 8}, 5, 5), {white, 0, 0});
}

void letter(const Thing& t) {
    const Pen& p = t.pen;
    p.fill({{-38, -26}, {-38, 26}, {38, 26}, {38, -26}}, {0xf6ead0u, 1, .6f, 16});
    p.stroke({{-38, -26}, {-38, -26}, {-8, 4}}, 2, Paint(0xb09a78u));
    p.stroke({{38, -26}, {38, -26}, {8, 4}}, 2, Paint(0xb09a78u));
    p.fill({{-38, 26}, {38, 26}, {0, -4}}, {0xfff6e2u, 1, .5f});
    p.fill(oval({0, 0}, 10, 10), {0xd8484au, 1, .8f});
}

void gear(const Thing& t) {
    Path out;
    for (int i = 0; i < 32; ++i) {
        float a = float(i) / 32 * 6.2831853f, r = i / 2 % 2 ? 38.f : 28.f;
        out.push_back({std::cos(a) * r, std::sin(a) * r});
    }
    t.pen.fill(out, {steel, 1, .8f, 12});
    t.pen.fill(oval({0, 0}, 12, 12), {0x3a4270u, 1, 0});
}

void gem(const Thing& t) {
    const Pen& p = t.pen;
    p.fill({{-38, 10}, {-22, 32}, {22, 32}, {38, 10}, {0, -38}}, {t.main, 1, .6f, 20});
    p.fill({{-38, 10}, {-14, 10}, {0, -38}}, {mix(t.main, white, .35f), 0, 0});
    p.fill({{-14, 10}, {14, 10}, {0, 32}}, {mix(t.main, white, .55f), 0, 0});
    p.fill({{14, 10}, {38, 10}, {0, -38}}, {mix(t.main, dark, .22f), 0, 0});
    p.fill({{-24, 24}, {-16, 29}, {-20, 16}}, {white.with(.8f), 0, 0});
}

void bow(const Pen& p, float y) { // y: where its loops begin
    for (float s : {-1.f, 1.f})
        p.fill(curve({{0, y}, {0, y}, {10 * s, y + 22}, {28 * s, y + 18}, {24 * s, y + 4}}), {gold, 1, .7f});
}

void giftgem(const Thing& t) { // a diamond with a ribbon, as it was a gift
    gem(t);
    t.pen.fill({{-7, 32}, {7, 32}, {4, -32}, {0, -38}, {-4, -32}}, {gold, 0, .5f});
    bow(t.pen, 20);
}

void coin(const Thing& t) {
    t.pen.fill(oval({0, 0}, 37, 37), {gold, 1, .9f, 10});
    t.pen.fill(oval({0, 0}, 27, 27), {0xe09a35u, 0, 0});
    t.pen.fill(oval({0, -1}, 26, 26), {0xf6cf6au, 0, .5f});
    t.pen.fill({{0, 17}, {6, 5}, {17, 0}, {6, -5}, {0, -17}, {-6, -5}, {-17, 0}, {-6, 5}}, {0xc97c26u, 0, 0});
}

void ticket(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, 18);
    p.fill(curve({{-40, 22}, {-40, 22}, {40, 22}, {40, 22}, {40, 8}, {40, 8}, {33, 0}, {40, -8}, {40, -8}, {40, -22},
               {40, -22}, {-40, -22}, {-40, -22}, {-40, -8}, {-40, -8}, {-33, 0}, {-40, 8}, {-40, 8}}),
        {t.main, 1, .7f, 14});
    p.fill({{0, 15}, {4, 4}, {15, 4}, {6, -3}, {9, -14}, {0, -7}, {-9, -14}, {-6, -3}, {-15, 4}, {-4, 4}},
        {white, 0, 0});
}

void scroll(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-26, 30}, {-26, 30}, {26, 30}, {26, 30}, {24, 0}, {27, -30}, {27, -30}, {-25, -30}, {-25, -30},
               {-28, 0}}),
        {0xf6e6c4u, 1, .6f, 14});
    for (float y : {14.f, 3.f, -8.f})
        p.stroke({{-15, y}, {y < 0 ? 4.f : 15.f, y}}, 3, Paint(0xa9875cu));
    for (float y : {32.f, -32.f}) {
        p.fill(limb({-30, y}, {30, y}, 6, 6), {0xe6c89au});
        p.fill(oval({-33, y}, 4, 6), wood);
        p.fill(oval({33, y}, 4, 6), wood);
    }
    p.fill(oval({14, -15}, 8, 8), {0xd8484au, 1, .8f});
}

void calendar(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-32, -34}, {32, 28}), {0xfaf2e2u, 1, .5f, 14});
    p.fill(box({-32, 12}, {32, 30}), {t.main, 1, .7f});
    for (float x : {-15.f, 15.f})
        p.fill(limb({x, 22}, {x, 38}, 3.5f, 3.5f), steel);
    p.stroke({{-15, -10}, {-15, -10}, {-4, -21}, {-4, -21}, {17, 4}}, 7, Paint(0x4fae62u));
}

void gift(const Thing& t) {
    const Pen& p = t.pen;
    bow(p, 20);
    p.fill(box({-30, -36}, {30, 12}), {t.main, 1, .8f, 16});
    p.fill(box({-7, -36}, {7, 12}), {gold, 0, .5f});
    p.fill(box({-35, 6}, {35, 22}), {mix(t.main, white, .2f), 1, .8f});
    p.fill(box({-8, 6}, {8, 22}), {gold, 0, .5f});
}

void chest(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-36, -32}, {36, 6}), {wood, 1, .7f, 14});
    p.fill(curve({{-38, 4}, {-38, 4}, {-36, 24}, {-20, 33}, {20, 33}, {36, 24}, {38, 4}, {38, 4}}),
        {0xa8703fu, 1, .8f, 14});
    for (float x : {-26.f, 26.f})
        p.fill(box({x - 4.5f, -32}, {x + 4.5f, 29}), {gold, .8f, .6f});
    p.fill(curve({{-9, 12}, {9, 12}, {9, -8}, {0, -12}, {-9, -8}}), {gold, 1, .8f});
    p.fill(oval({0, 1}, 3, 4.5f), {dark, 0, 0});
}

void cup(const Thing& t) {
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f})
        p.stroke({{20 * s, 24}, {36 * s, 26}, {36 * s, 8}, {16 * s, -2}}, 5.5f, Paint(0xd59a3au));
    p.fill(curve({{-25, 34}, {-25, 34}, {25, 34}, {25, 34}, {22, 6}, {6, -10}, {6, -22}, {20, -30}, {20, -30},
               {-20, -30}, {-20, -30}, {-6, -22}, {-6, -10}, {-22, 6}}),
        {gold, 1, .9f, 14});
    p.fill(box({-24, -40}, {24, -29}), wood);
    p.fill({{0, 25}, {4, 16}, {13, 15}, {6, 9}, {8, 0}, {0, 5}, {-8, 0}, {-6, 9}, {-13, 15}, {-4, 16}}, {white, 0, 0});
}

void friends(const Thing& t) {
    for (float s : {1.f, -1.f}) {
        Pen p = t.pen.moved({14 * s, s > 0 ? 4.f : -3.f});
        Paint c = s > 0 ? mix(t.main, dark, .25f) : t.main;
        p.fill(curve({{-24, -32}, {-24, -32}, {-20, -8}, {0, -3}, {20, -8}, {24, -32}, {24, -32}}), {c, 1, .7f, 12});
        p.fill(oval({0, 13}, 15, 16), {0xffdcc0u, 1, .5f});
        p.fill(curve({{-16, 12}, {-14, 28}, {2, 33}, {16, 25}, {16, 9}, {16, 9}, {6, 20}, {-6, 18}}),
            {s > 0 ? 0x6e4430u : 0xf0be55u, 1, .6f});
    }
}

void flag(const Thing& t) {
    t.pen.fill(limb({-26, -42}, {-26, 38}, 3.5f, 3.5f), wood);
    t.pen.fill(oval({-26, 41}, 5.5f, 5.5f), gold);
    t.pen.fill(curve({{-23, 36}, {-23, 36}, {0, 40}, {18, 32}, {40, 36}, {40, 36}, {31, 17}, {40, -3}, {40, -3},
                   {18, -7}, {0, 0}, {-23, -4}, {-23, -4}}),
        {t.main, 1, .8f, 12});
}

void hammer(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, -38);
    p.fill(limb({0, -42}, {0, 22}, 5, 5), wood);
    p.fill(box({-26, 14}, {26, 40}), {steel, 1, .9f, 10});
    p.fill(box({-7, 12}, {7, 42}), {gold, .8f, .6f});
}

void shield(const Thing& t) {
    t.pen.fill(curve({{-35, 30}, {0, 40}, {35, 30}, {35, 30}, {33, -8}, {0, -43}, {0, -43}, {-33, -8}, {-35, 30}}),
        gold);
    t.pen.fill(curve({{-27, 24}, {0, 31}, {27, 24}, {27, 24}, {25, -6}, {0, -32}, {0, -32}, {-25, -6}, {-27, 24}}),
        {t.main, .8f, .9f, 14});
    t.pen.fill({{0, 21}, {11, 2}, {0, -17}, {-11, 2}}, {white, .6f, .5f});
}

void wheat(const Thing& t) {
    for (float turn : {28.f, -28.f, 0.f}) {
        Pen p = t.pen.moved({0, -40}, turn);
        p.stroke({{0, 0}, {0, 62}}, 3.5f, Paint(0xc9903au));
        p.fill(oval({0, 76}, 5, 9), gold);
        for (float y : {36.f, 50.f, 64.f})
            for (float s : {-1.f, 1.f})
                p.fill(oval({7 * s, y}, 4.5f, 9, -28 * s), gold);
    }
    t.pen.fill(limb({-11, -20}, {11, -20}, 4, 4), {0xd8484au, 1, .5f});
}

void cross(const Thing& t) {
    for (float a : {45.f, -45.f})
        t.pen.moved({0, 0}, a).fill(limb({-34, 0}, {34, 0}, 9, 9), {0xe8604au, 1, .8f});
}
void plus(const Thing& t) {
    t.pen.fill({{-12, 38}, {12, 38}, {12, 12}, {38, 12}, {38, -12}, {12, -12}, {12, -38}, {-12, -38}, {-12, -12},
                   {-38, -12}, {-38, 12}, {-12, 12}},
        {0x6fd06cu, 1.2f, .9f, 9});
}
void bin(const Thing& t) {
    const Pen& p = t.pen;
    const Paint lid(0xe8705cu);
    p.fill({{-27, 20}, {27, 20}, {21, -40}, {-21, -40}}, {steel, 1.1f, .8f, 12});
    for (float x : {-11.f, 0.f, 11.f})
        p.stroke({{x * 1.1f, 11}, {x, -30}}, 4, Paint(0x6d789cu));
    p.fill(slab({-34, 18}, {34, 31}, 5), {lid, 1.1f, .8f});
    p.fill(slab({-11, 29}, {11, 40}, 5), {lid, 1.1f, .8f});
}
void ban(const Thing& t) {
    const Paint red(0xe8604au);
    t.pen.fill(oval({0, 0}, 40, 40), {red, 1.2f, .9f, 9}, oval({0, 0}, 26, 26));
    t.pen.moved({0, 0}, 45).fill(slab({-31, -7}, {31, 7}, 3), {red, 1, .6f});
}
void star(const Thing& t) {
    t.pen.fill(
        {{0, 42}, {12, 14}, {42, 12}, {18, -7}, {26, -38}, {0, -20}, {-26, -38}, {-18, -7}, {-42, 12}, {-12, 14}},
        {gold, 1, .9f, 16});
}
void march(const Thing& t) {
    t.pen.fill({{-30, -30}, {0, 4}, {30, -30}, {30, 0}, {0, 36}, {-30, 0}}, {t.main, 1, .5f});
}

void lock(const Thing& t) {
    t.pen.stroke({{-15, 2}, {-15, 20}, {0, 35}, {15, 20}, {15, 2}}, 8, steel);
    t.pen.fill(curve({{-26, 8}, {-26, 8}, {26, 8}, {26, 8}, {24, -32}, {0, -36}, {-24, -32}}), {gold, 1, .8f, 12});
    t.pen.fill(oval({0, -10}, 5, 7), {dark, 0, 0});
}

// --- state of the network ---

void wifi(const Thing& t) {
    t.pen.fill(oval({0, -28}, 8, 8), {white, 0, 0});
    for (float r : {24.f, 44.f, 64.f})
        t.pen.stroke({{-r * .68f, -28 + r * .68f}, {0, -28 + r}, {r * .68f, -28 + r * .68f}}, 10, white);
}
void signal(const Thing& t) {
    for (int i = 0; i < 4; ++i)
        t.pen.fill(slab({-40 + 21 * float(i), -36}, {-25 + 21 * float(i), -14 + 17 * float(i)}, 3), {white, 0, 0});
}

constexpr Kind all[] = {{"bag", bag}, {"swords", swords}, {"armour", armour}, {"helmet", helmet}, {"bubble", bubble},
    {"letter", letter}, {"gear", gear}, {"gem", gem}, {"giftgem", giftgem}, {"coin", coin}, {"ticket", ticket},
    {"scroll", scroll}, {"calendar", calendar}, {"gift", gift}, {"chest", chest}, {"cup", cup}, {"friends", friends},
    {"lock", lock}, {"flag", flag}, {"hammer", hammer}, {"shield", shield}, {"wheat", wheat}, {"cross", cross},
    {"plus", plus}, {"bin", bin}, {"ban", ban}, {"star", star}, {"march", march}, {"wifi", wifi}, {"signal", signal}};
} // namespace

std::span<const Kind> icons() { return all; }
