#include "things.h"

namespace {
using namespace ink;

void bag(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-14, 22}, {-12, 40}, {12, 40}, {14, 22}, {9, 22}, {7, 33}, {-7, 33}, {-9, 22}}), wood);
    p.fill(curve({{-34, -30}, {-38, 0}, {-28, 22}, {0, 29}, {28, 22}, {38, 0}, {34, -30}, {0, -38}}), {0xb9763fu, 1, .8f, 20});
    p.fill(curve({{-32, 20}, {-36, 4}, {-20, -6}, {0, -9}, {20, -6}, {36, 4}, {32, 20}, {0, 31}}), {0xd2915au, 1, .7f, 14});
    p.fill(curve({{-9, 2}, {-9, 2}, {9, 2}, {9, 2}, {8, -16}, {0, -20}, {-8, -16}}), {gold, 1, .7f});
    p.fill(oval({0, -7}, 3, 4), {dark, 0, 0});
}

void swords(const Thing& t) {
    for (float side : {1.f, -1.f}) {
        Pen p = t.pen.moved({0, -3}, side * 42);
        p.fill(curve({{-6, -12}, {-6, -12}, {-6, 36}, {-6, 36}, {0, 50}, {0, 50}, {6, 36}, {6, 36}, {6, -12}, {6, -12}}), {steel, 1, .8f, 7});
        p.stroke({{0, -8}, {0, 40}}, 2, white.with(.8f));
        p.fill(limb({0, -40}, {0, -14}, 4, 4), wood);
        p.fill(curve({{-17, -10}, {0, -15}, {17, -10}, {17, -17}, {0, -21}, {-17, -17}}), gold);
        p.fill(oval({0, -42}, 5.5f, 5.5f), gold);
    }
}

void armour(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-24, 26}, {-24, 26}, {-12, 32}, {0, 24}, {12, 32}, {24, 26}, {24, 26}, {27, 2}, {22, -26}, {22, -26}, {0, -36}, {-22, -26},
               {-22, -26}, {-27, 2}}),
        {t.main, 1, .8f, 18});
    p.fill(curve({{-6, 26}, {-6, 26}, {0, 20}, {6, 26}, {6, 26}, {5, -33}, {0, -36}, {-5, -33}}), {gold, .8f, .6f});
    for (float s : {-1.f, 1.f})
        p.fill(curve({{20 * s, 31}, {36 * s, 24}, {43 * s, 8}, {35 * s, 2}, {21 * s, 8}}), {steel, 1, .8f}),
            p.stroke({{24 * s, 2}, {12 * s, -8}, {7 * s, -20}}, 2, dark.with(.35f));
    p.fill(oval({0, 4}, 7, 7), {0x7fd4ffu, 1, .8f});
}

void helmet(const Thing& t) { // heroes
    const Pen& p = t.pen;
    p.fill(curve({{-7, 26}, {-14, 44}, {4, 50}, {26, 44}, {40, 26}, {41, 8}, {41, 8}, {28, 18}, {12, 22}}), {t.main, 1, .8f});
    p.fill(curve({{-30, -22}, {-32, 8}, {-18, 29}, {0, 35}, {18, 29}, {32, 8}, {30, -22}, {30, -22}, {12, -40}, {0, -43}, {-12, -40}, {-30, -22}}),
        {steel, 1, .9f, 22});
    p.fill(curve({{-26, 7}, {-12, 2}, {0, 4}, {12, 2}, {26, 7}, {24, -5}, {8, -8}, {6, -14}, {6, -34}, {6, -34}, {-6, -34}, {-6, -34}, {-6, -14},
               {-8, -8}, {-24, -5}}),
        {dark, 1, 0});
    p.fill(curve({{-31, 13}, {0, 9}, {31, 13}, {30, 5}, {0, 1}, {-30, 5}}), {gold, 1, .7f}),
        p.fill(plank({0, 8}, {0, 34}, 4, 2.5f), {gold, .8f, .7f});
    for (float x : {-15.f, 15.f})
        for (float y : {-16.f, -24.f}) p.fill(oval({x, y}, 2, 2), {dark, 0, 0});
}

void bubble(const Thing& t) { // chat
    const Pen& p = t.pen;
    p.fill(curve({{-38, 8}, {-28, 30}, {0, 37}, {28, 30}, {38, 8}, {28, -14}, {4, -21}, {-8, -20}, {-22, -37}, {-22, -37}, {-21, -17}, {-32, -10}}),
        {t.main, 1, .8f, 20});
    for (float x : {-17.f, 0.f, 17.f}) p.fill(oval({x, 8}, 5, 5), {white, 0, 0});
}

void letter(const Thing& t) {
    const Pen& p = t.pen;
    p.fill({{-38, -26}, {-38, 26}, {38, 26}, {38, -26}}, {0xf6ead0u, 1, .6f, 16});
    p.stroke({{-38, -26}, {-38, -26}, {-8, 4}}, 2, Paint(0xb09a78u)), p.stroke({{38, -26}, {38, -26}, {8, 4}}, 2, Paint(0xb09a78u));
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
    p.fill({{-38, 10}, {-14, 10}, {0, -38}}, {mix(t.main, white, .35f), 0, 0}),
        p.fill({{-14, 10}, {14, 10}, {0, 32}}, {mix(t.main, white, .55f), 0, 0}),
        p.fill({{14, 10}, {38, 10}, {0, -38}}, {mix(t.main, dark, .22f), 0, 0});
    p.fill({{-24, 24}, {-16, 29}, {-20, 16}}, {white.with(.8f), 0, 0});
}

void coin(const Thing& t) {
    t.pen.fill(oval({0, 0}, 37, 37), {gold, 1, .9f, 10});
    t.pen.fill(oval({0, 0}, 27, 27), {0xe09a35u, 0, 0}), t.pen.fill(oval({0, -1}, 26, 26), {0xf6cf6au, 0, .5f});
    t.pen.fill({{0, 17}, {6, 5}, {17, 0}, {6, -5}, {0, -17}, {-6, -5}, {-17, 0}, {-6, 5}}, {0xc97c26u, 0, 0});
}

void ticket(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, 18);
    p.fill(curve({{-40, 22}, {-40, 22}, {40, 22}, {40, 22}, {40, 8}, {40, 8}, {33, 0}, {40, -8}, {40, -8}, {40, -22}, {40, -22}, {-40, -22},
               {-40, -22}, {-40, -8}, {-40, -8}, {-33, 0}, {-40, 8}, {-40, 8}}),
        {t.main, 1, .7f, 14});
    p.fill({{0, 15}, {4, 4}, {15, 4}, {6, -3}, {9, -14}, {0, -7}, {-9, -14}, {-6, -3}, {-15, 4}, {-4, 4}}, {white, 0, 0});
}

void scroll(const Thing& t) { // quests
    const Pen& p = t.pen;
    p.fill(
        curve({{-26, 30}, {-26, 30}, {26, 30}, {26, 30}, {24, 0}, {27, -30}, {27, -30}, {-25, -30}, {-25, -30}, {-28, 0}}), {0xf6e6c4u, 1, .6f, 14});
    for (float y : {14.f, 3.f, -8.f}) p.stroke({{-15, y}, {y < 0 ? 4.f : 15.f, y}}, 3, Paint(0xa9875cu));
    for (float y : {32.f, -32.f})
        p.fill(limb({-30, y}, {30, y}, 6, 6), {0xe6c89au}), p.fill(oval({-33, y}, 4, 6), wood), p.fill(oval({33, y}, 4, 6), wood);
    p.fill(oval({14, -15}, 8, 8), {0xd8484au, 1, .8f});
}

void calendar(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-32, -34}, {32, 28}), {0xfaf2e2u, 1, .5f, 14}), p.fill(box({-32, 12}, {32, 30}), {t.main, 1, .7f});
    for (float x : {-15.f, 15.f}) p.fill(limb({x, 22}, {x, 38}, 3.5f, 3.5f), steel);
    p.stroke({{-15, -10}, {-15, -10}, {-4, -21}, {-4, -21}, {17, 4}}, 7, Paint(0x4fae62u));
}

void gift(const Thing& t) {
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f}) p.fill(curve({{0, 20}, {0, 20}, {10 * s, 42}, {28 * s, 38}, {24 * s, 24}}), {gold, 1, .7f});
    p.fill(box({-30, -36}, {30, 12}), {t.main, 1, .8f, 16}), p.fill(box({-7, -36}, {7, 12}), {gold, 0, .5f});
    p.fill(box({-35, 6}, {35, 22}), {mix(t.main, white, .2f), 1, .8f}), p.fill(box({-8, 6}, {8, 22}), {gold, 0, .5f});
}

void chest(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(box({-36, -32}, {36, 6}), {wood, 1, .7f, 14});
    p.fill(curve({{-38, 4}, {-38, 4}, {-36, 24}, {-20, 33}, {20, 33}, {36, 24}, {38, 4}, {38, 4}}), {0xa8703fu, 1, .8f, 14});
    for (float x : {-26.f, 26.f}) p.fill(box({x - 4.5f, -32}, {x + 4.5f, 29}), {gold, .8f, .6f});
    p.fill(curve({{-9, 12}, {9, 12}, {9, -8}, {0, -12}, {-9, -8}}), {gold, 1, .8f}), p.fill(oval({0, 1}, 3, 4.5f), {dark, 0, 0});
}

void cup(const Thing& t) { // victories
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f}) p.stroke({{20 * s, 24}, {36 * s, 26}, {36 * s, 8}, {16 * s, -2}}, 5.5f, Paint(0xd59a3au));
    p.fill(curve({{-25, 34}, {-25, 34}, {25, 34}, {25, 34}, {22, 6}, {6, -10}, {6, -22}, {20, -30}, {20, -30}, {-20, -30}, {-20, -30}, {-6, -22},
               {-6, -10}, {-22, 6}}),
        {gold, 1, .9f, 14});
    p.fill(box({-24, -40}, {24, -29}), wood);
    p.fill({{0, 25}, {4, 16}, {13, 15}, {6, 9}, {8, 0}, {0, 5}, {-8, 0}, {-6, 9}, {-13, 15}, {-4, 16}}, {white, 0, 0});
}

void friends(const Thing& t) {
    for (float s : {1.f, -1.f}) {
        Pen p = t.pen.moved({14 * s, s > 0 ? 4.f : -3.f});
        Paint c = s > 0 ? mix(t.main, dark, .25f) : t.main;
        p.fill(curve({{-24, -32}, {-24, -32}, {-20, -8}, {0, -3}, {20, -8}, {24, -32}, {24, -32}}), {c, 1, .7f, 12});
        p.fill(oval({0, 13}, 15, 16), {0xffdcc0u, 1, .5f}),
            p.fill(curve({{-16, 12}, {-14, 28}, {2, 33}, {16, 25}, {16, 9}, {16, 9}, {6, 20}, {-6, 18}}), {s > 0 ? 0x6e4430u : 0xf0be55u, 1, .6f});
    }
}

void flag(const Thing& t) {
    t.pen.fill(limb({-26, -42}, {-26, 40}, 3.5f, 3.5f), wood), t.pen.fill(oval({-26, 43}, 5.5f, 5.5f), gold);
    t.pen.fill(
        curve({{-23, 36}, {-23, 36}, {0, 40}, {18, 32}, {40, 36}, {40, 36}, {31, 17}, {40, -3}, {40, -3}, {18, -7}, {0, 0}, {-23, -4}, {-23, -4}}),
        {t.main, 1, .8f, 12});
}

void hammer(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, -38);
    p.fill(limb({0, -42}, {0, 22}, 5, 5), wood), p.fill(box({-26, 14}, {26, 40}), {steel, 1, .9f, 10}),
        p.fill(box({-7, 12}, {7, 42}), {gold, .8f, .6f});
}

void shield(const Thing& t) {
    t.pen.fill(curve({{-35, 30}, {0, 40}, {35, 30}, {35, 30}, {33, -8}, {0, -43}, {0, -43}, {-33, -8}, {-35, 30}}), gold);
    t.pen.fill(curve({{-27, 24}, {0, 31}, {27, 24}, {27, 24}, {25, -6}, {0, -32}, {0, -32}, {-25, -6}, {-27, 24}}), {t.main, .8f, .9f, 14}),
        t.pen.fill({{0, 21}, {11, 2}, {0, -17}, {-11, 2}}, {white, .6f, .5f});
}

void wheat(const Thing& t) {
    for (float turn : {28.f, -28.f, 0.f}) {
        Pen p = t.pen.moved({0, -40}, turn);
        p.stroke({{0, 0}, {0, 62}}, 3.5f, Paint(0xc9903au)), p.fill(oval({0, 76}, 5, 9), gold);
        for (float y : {36.f, 50.f, 64.f})
            for (float s : {-1.f, 1.f}) p.fill(oval({7 * s, y}, 4.5f, 9, -28 * s), gold);
    }
    t.pen.fill(limb({-11, -20}, {11, -20}, 4, 4), {0xd8484au, 1, .5f});
}

void cross(const Thing& t) {
    for (float a : {45.f, -45.f}) t.pen.moved({0, 0}, a).fill(limb({-34, 0}, {34, 0}, 9, 9), {0xe8604au, 1, .8f});
}
void star(const Thing& t) {
    t.pen.fill({{0, 42}, {12, 14}, {42, 12}, {18, -7}, {26, -38}, {0, -20}, {-26, -38}, {-18, -7}, {-42, 12}, {-12, 14}}, {gold, 1, .9f, 16});
}
void march(const Thing& t) { t.pen.fill({{-30, -30}, {0, 4}, {30, -30}, {30, 0}, {0, 36}, {-30, 0}}, {t.main, 1, .5f}); }

void lock(const Thing& t) {
    t.pen.stroke({{-15, 2}, {-15, 20}, {0, 35}, {15, 20}, {15, 2}}, 8, steel);
    t.pen.fill(curve({{-26, 8}, {-26, 8}, {26, 8}, {26, 8}, {24, -32}, {0, -36}, {-24, -32}}), {gold, 1, .8f, 12}),
        t.pen.fill(oval({0, -10}, 5, 7), {dark, 0, 0});
}

// --- feelings, in a balloon over a head ---

Pen balloon(const Thing& t) {
    t.pen.fill(curve({{-41, 10}, {-30, 36}, {0, 44}, {30, 36}, {41, 10}, {30, -16}, {10, -24}, {10, -24}, {0, -42}, {0, -42}, {-10, -24}, {-10, -24},
                   {-30, -16}}),
        {0xfffdf4u, 1, .5f, 14});
    return t.pen.moved({0, 10}, 0, {.62f, .62f});
}

void heart(const Thing& t) {
    balloon(t).fill(
        curve({{0, -36}, {0, -36}, {-32, -8}, {-36, 16}, {-20, 32}, {0, 18}, {0, 18}, {20, 32}, {36, 16}, {32, -8}}), {0xf0506au, 1, .9f});
}
void angry(const Thing& t) {
    Pen p = balloon(t);
    for (int i = 0; i < 4; ++i) p.moved({0, 0}, float(i) * 90).stroke({{10, 36}, {12, 18}, {18, 12}, {36, 10}}, 10, Paint(0xe0383cu));
}
void question(const Thing& t) {
    Pen p = balloon(t);
    p.stroke({{-20, 16}, {-8, 34}, {14, 30}, {16, 12}, {0, -2}, {0, -12}}, 12, Paint(0x4a78e0u)),
        p.fill(oval({0, -30}, 7.5f, 7.5f), {0x4a78e0u, 0, 0});
}
void shout(const Thing& t) {
    Pen p = balloon(t);
    p.fill(curve({{-9, 36}, {-9, 36}, {9, 36}, {9, 36}, {4, -10}, {-4, -10}}), {0xf08020u, 1, .6f}),
        p.fill(oval({0, -28}, 8, 8), {0xf08020u, 1, .6f});
}
void idea(const Thing& t) {
    Pen p = balloon(t);
    p.glow({0, 8}, 50, Paint(0xffd840u, .7f)),
        p.fill(curve({{-24, 14}, {-16, 34}, {16, 34}, {24, 14}, {10, -10}, {10, -16}, {-10, -16}, {-10, -10}}), {0xffe060u, 1, .8f}),
        p.fill(box({-10, -32}, {10, -18}), {steel, 1, .6f});
}
void music(const Thing& t) {
    Pen p = balloon(t);
    p.stroke({{-12, -22}, {-12, -22}, {-12, 30}, {-12, 30}, {24, 36}, {24, 36}, {24, -14}}, 6, Paint(0x8a4fd0u)),
        p.fill(oval({-20, -24}, 12, 9, 20), {0x8a4fd0u, 0, 0}), p.fill(oval({16, -17}, 12, 9, 20), {0x8a4fd0u, 0, 0});
}
void sleepy(const Thing& t) {
    Pen p = balloon(t);
    for (float i : {0.f, 1.f, 2.f}) {
        Pen z = p.moved({-24 + 23 * i, -14 + 15 * i}, 0, {.95f - .2f * i, .95f - .2f * i});
        for (float y : {14.f, -14.f}) z.stroke({{-15, y}, {15, y}}, 7, Paint(0x5a6ab0u));
        z.stroke({{13, 14}, {-13, -14}}, 7, Paint(0x5a6ab0u));
    }
}
void dots(const Thing& t) {
    Pen p = balloon(t);
    for (float x : {-26.f, 0.f, 26.f}) p.fill(oval({x, 0}, 8, 8), {0x5a6080u, 0, 0});
}
void sweat(const Thing& t) { balloon(t).fill(curve({{0, 38}, {0, 38}, {-20, 2}, {-18, -18}, {0, -28}, {18, -18}, {20, 2}}), {0x58b4f0u, 1, .9f}); }
void chaos(const Thing& t) {
    balloon(t).stroke(
        {{0, 0}, {10, 6}, {2, 16}, {-14, 8}, {-10, -14}, {14, -18}, {28, 4}, {14, 30}, {-16, 30}, {-34, 4}, {-26, -22}}, 7, Paint(0x6a5a9au));
}

// --- what flies and flashes in a fight; it flies to the right ---

void arrow(const Thing& t) {
    t.pen.stroke({{-48, 0}, {20, 0}}, 5, white.with(.4f)), t.pen.fill(limb({-24, 0}, {30, 0}, 2.4f, 2.4f), wood);
    t.pen.fill({{28, 10}, {49, 0}, {28, -10}}, {steel, 1, .7f}), t.pen.fill({{-34, 11}, {-14, 2}, {-14, -2}, {-34, -11}, {-26, 0}}, {t.main, 1, .5f});
}
void ball(const Thing& t) {
    t.pen.fill(curve({{-50, 0}, {-50, 0}, {0, 20}, {22, 17}, {33, 0}, {22, -17}, {0, -20}}), {t.main.with(.45f), 0, 0});
    t.pen.glow({14, 0}, 36, mix(t.main, white, .3f)), t.pen.fill(oval({14, 0}, 17, 17), {t.main, 0, .8f}),
        t.pen.fill(oval({17, 2}, 9, 9), {white, 0, 0});
}
void burst(const Thing& t) {
    Path out, in;
    for (int i = 0; i < 20; ++i) {
        float a = float(i) * .31416f + .2f, r = i % 2 ? 17.f : i % 4 ? 36.f : 49.f;
        out.push_back({std::cos(a) * r, std::sin(a) * r}), in.push_back(out.back() * .6f);
    }
    t.pen.glow({0, 0}, 50, t.main), t.pen.fill(out, {mix(t.main, white, .35f), 0, 0}), t.pen.fill(in, {white, 0, 0});
}
void storm(const Thing& t) { // a state that lasts
    for (int i = 0; i < 3; ++i)
        t.pen.moved({0, -24 + 17.f * float(i)}, 0, {1, .32f})
            .stroke({{-40.f + 8 * i, -10}, {-10, -34}, {36.f - 8 * i, -10}, {20, 24}, {-24, 20}}, 7, mix(t.main, white, .35f).with(.75f));
}
void shadow(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, 0, {1, .32f});
    for (float r : {50.f, 46.f, 42.f}) p.glow({0, 0}, r, Paint(0x0a0c20u, .55f));
}
void skill(const Thing& t) { // behind the name of a skill
    t.pen.area(box({-300, -60}, {300, 60}), mix(t.main, dark, .3f), mix(t.main, dark, .75f), -50, 50);
    for (int i = 0; i < 26; ++i) {
        float a = float(i) * .2417f, r = .035f + .03f * float(i * 7 % 5);
        t.pen.fill({{0, 0}, {std::cos(a - r) * 300, std::sin(a - r) * 300}, {std::cos(a + r) * 300, std::sin(a + r) * 300}},
            {mix(t.main, white, .5f).with(.5f), 0, 0});
    }
    t.pen.glow({0, 0}, 60, white.with(.8f));
}
} // namespace

static constexpr Kind icons[] = {{"bag", bag, Kind::Icon}, {"swords", swords, Kind::Icon}, {"armour", armour, Kind::Icon},
    {"helmet", helmet, Kind::Icon}, {"bubble", bubble, Kind::Icon}, {"letter", letter, Kind::Icon}, {"gear", gear, Kind::Icon},
    {"gem", gem, Kind::Icon}, {"coin", coin, Kind::Icon}, {"ticket", ticket, Kind::Icon}, {"scroll", scroll, Kind::Icon},
    {"calendar", calendar, Kind::Icon}, {"gift", gift, Kind::Icon}, {"chest", chest, Kind::Icon}, {"cup", cup, Kind::Icon},
    {"friends", friends, Kind::Icon}, {"lock", lock, Kind::Icon}, {"flag", flag, Kind::Icon}, {"hammer", hammer, Kind::Icon},
    {"shield", shield, Kind::Icon}, {"wheat", wheat, Kind::Icon}, {"cross", cross, Kind::Icon}, {"star", star, Kind::Icon},
    {"march", march, Kind::Icon}, {"Love", heart, Kind::Icon}, {"Angry", angry, Kind::Icon}, {"Questionmark", question, Kind::Icon},
    {"Exclamationmark", shout, Kind::Icon}, {"Bulb", idea, Kind::Icon}, {"Music", music, Kind::Icon}, {"zzz", sleepy, Kind::Icon},
    {"dian", dots, Kind::Icon}, {"Sweat", sweat, Kind::Icon}, {"Chaos", chaos, Kind::Icon}, {"arrow", arrow, Kind::Icon}, {"ball", ball, Kind::Icon},
    {"burst", burst, Kind::Icon}, {"storm", storm, Kind::Icon}, {"shadow", shadow, Kind::Icon}, {"skill", skill, Kind::Icon}};

bool paintThing(Picture& p, const std::string& kind, unsigned seed, int tone) {
    for (std::span<const Kind> list : {std::span<const Kind>(icons), places()})
        for (auto& k : list)
            if (k.name == kind) {
                float w = float(p.w), h = float(p.h),
                      u = k.shape == Kind::Icon       ? std::min(w, h) / 100
                          : k.shape == Kind::Standing ? std::min(w, h) / 112
                          : k.shape == Kind::Whole    ? w / 640
                                                      : w / 150;
                Vec2 at{w / 2, k.shape == Kind::Standing ? h * .95f : k.shape == Kind::Tile ? h - 56 * u : h / 2};
                k.draw({Pen(p, at, u, std::max(.8f, (k.shape == Kind::Icon ? 2.4f : 1.1f) * (k.shape == Kind::Tile ? 1 : u))), seed,
                    hue(tone >= 0 ? float(tone) : float(seed % 360), .58f, .85f)});
                return true;
            }
    return false;
}
