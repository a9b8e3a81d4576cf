// Pictures of the dice board: the die, the stones of the track, and events.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- the die ---

void cube(const Thing& t, bool lies) { // t.number: the upper face
    const Pen& p = t.pen;
    const bool golden = t.asked;
    const Paint c = golden ? Paint(0xffd060u) : Paint(0xfff4e0u), spot = golden ? Paint(0x9a4a18u) : Paint(0xc8324cu);
    const int n = std::clamp(t.number, 1, 6);
    if (lies) p.moved({4, -36}, 0, {1, .3f}).glow({0, 0}, 52, Paint(0x1c0418u, .95f));
    const Paint side = mix(c, golden ? Paint(0xc06820u) : Paint(0x8a5a70u), .42f);
    p.fill(rounded({{-31, 36}, {31, 36}, {42, -12}, {38, -42}, {-38, -42}, {-42, -12}}, 10), {side, 1.3f, .5f, 12});
    p.fill(rounded({{-30, 35}, {30, 35}, {40.5f, -13}, {-40.5f, -13}}, 9), {c, 0, .5f, 9});
    p.fill(rounded({{-27, 33}, {0, 33}, {-8, -10}, {-37, -10}}, 7), {white.with(.35f), 0, 0});
    static constexpr Vec2 spots[][6] = {{{0, 0}}, {{-1, 1}, {1, -1}}, {{-1, 1}, {0, 0}, {1, -1}},
        {{-1, 1}, {1, 1}, {-1, -1}, {1, -1}}, {{-1, 1}, {1, 1}, {-1, -1}, {1, -1}, {0, 0}},
        {{-1, 1}, {1, 1}, {-1, 0}, {1, 0}, {-1, -1}, {1, -1}}};
    auto pip = [&](Vec2 at, float r, float flat) {
        p.fill(oval(at, r, r * flat), {mix(spot, dark, .45f), 0, 0});
        p.fill(oval(at + Vec2{0, -r * .14f}, r * .9f, r * flat * .84f), {spot, 0, .5f, 3});
    };
    for (int i = 0; i < n; ++i) {
        Vec2 k = spots[n - 1][i];
        pip({k.x * (19.5f - k.y * 2.6f), 11 + k.y * 13.5f}, n == 1 ? 10.f : 7.3f - k.y * .4f, .74f);
    }
    static constexpr int before[] = {3, 3, 2, 2, 3, 2}; // the front face for each upper one
    const int m = before[n - 1];
    for (int i = 0; i < m; ++i)
        pip({(float(i) - float(m - 1) / 2) * 22, -28}, 5, .6f);
}
void flyingDie(const Thing& t) { cube(t, false); }
void lyingDie(const Thing& t) { cube(t, true); }

void landing(const Thing& t) { // light around the die when it has landed
    t.pen.light().glow({0, 0}, 46, Paint(0xffd890u, .5f));
    t.pen.fill(oval({0, 0}, 47, 40), {Paint(0xffe9b0u, .9f), 0, 0}, oval({0, 0}, 43, 36));
}

void dusk(const Thing& t) { // darkens everything except the bowl
    const Paint night(0x0a0a2cu);
    const Vec2 bowl{0, -436};
    t.pen.area(kit::whole(t.pen),
        outwards(bowl, 420, {night.with(0), night.with(.1f), night.with(.42f), night.with(.58f), night.with(.62f)}));
}

// --- the track ---

Path worn(unsigned seed, float y, float rx, float ry) {
    Luck next{seed | 1};
    Path out;
    for (int i = 0; i < 11; ++i) {
        float a = float(i) * .5712f, far = next(.94f, 1.06f);
        out.push_back({std::cos(a) * rx * far, y + std::sin(a) * ry * far});
    }
    return curve(out);
}

void step(const Thing& t) { // a flat stepping stone in the water
    const Pen& p = t.pen;
    for (float r : {49.f, 45.f})
        p.fill(oval({0, -27}, r, r * .44f), {Paint(0xd8f4ffu, .35f), 0, 0},
            oval({0, -27}, r - 2.2f, (r - 2.2f) * .44f));
    const Paint c(0xbcb0b8u);
    p.fill(worn(t.seed, -28, 41, 18), {mix(c, Paint(0x1c2c60u), .55f), 1.2f, .4f});
    p.fill(worn(t.seed, -18, 41, 18), {c, 1.2f, .8f, 10});
}

void inlay(const Thing& t) { // its colour shows the kind of event
    const Pen& p = t.pen;
    p.fill(worn(5, -18, 34, 14), {t.main, .5f, .3f});
    p.fill(worn(5, -18, 29, 11.5f), {mix(t.main, Paint(0x241c44u), .5f), 0, 0});
    p.moved({0, -18}, 0, {1, .45f}).glow({0, 0}, 34, mix(t.main, white, .35f).with(.8f));
}

void pillar(const Thing& t) { // a column of light on the stone that the die has chosen
    const Pen& p = t.pen;
    p.moved({0, 6}, 0, {.86f, 1.15f}).glow({0, 0}, 54, Paint(0xffeaa0u, 1));
    p.moved({0, -6}, 0, {.5f, 1}).glow({0, 0}, 50, Paint(0xfffbe0u, .9f));
    p.moved({0, -32}, 0, {1, .42f}).glow({0, 0}, 44, Paint(0xfff2b0u, .95f));
    struct Spark {
        float x, y, r;
    };
    for (auto [x, y, r] : {Spark{-18, 6, 5}, {16, 22, 6}, {4, -8, 4}, {-8, 36, 4}, {22, -4, 3.6f}})
        p.fill(star({x, y}, r, r * .3f, 4), {white.with(.95f), 0, 0});
}

void barricade(const Thing& t) {
    const Pen& p = t.pen;
    for (float x : {-26.f, 26.f})
        p.fill(plank({x, -40}, {x * .9f, 34}, 6, 5), {wood, 1.2f, .7f});
    p.fill(plank({-44, 20}, {42, 4}, 7.5f, 7.5f), {0xb87a48u, 1.2f, .8f});
    p.fill(plank({-42, -14}, {44, -6}, 7.5f, 7.5f), {0xa86c40u, 1.2f, .8f});
    for (Vec2 at : {Vec2{-24, 16}, {24, 7}, {-24, -12}, {25, -8}})
        p.fill(oval(at, 2.6f, 2.6f), {steel, .6f, .5f});
    p.fill({{-8, 36}, {0, 50}, {8, 36}, {0, 30}}, {0xe8504au, 1, .6f});
}

void skull(const Thing& t) { // the boss of the floor
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f})
        p.fill(curve({{20 * s, 14}, {34 * s, 20}, {40 * s, 44}, {40 * s, 44}, {48 * s, 22}, {40 * s, 4}, {24 * s, -2}}),
            {0xf0c060u, 1.3f, .8f, 8});
    p.fill(curve({{-28, 10}, {-20, 28}, {0, 34}, {20, 28}, {28, 10}, {24, -10}, {14, -16}, {13, -34}, {-13, -34},
               {-14, -16}, {-24, -10}}),
        {0xf6ecdcu, 1.3f, .8f, 14});
    for (float s : {-1.f, 1.f}) {
        p.fill(curve({{4 * s, 2}, {8 * s, 10}, {20 * s, 12}, {18 * s, -4}, {8 * s, -6}}), {0x3a1430u, .8f, 0});
        p.fill(oval({12 * s, 3}, 4, 4), {0xff5040u, 0, 0});
        p.glow({12 * s, 3}, 14, Paint(0xff5040u, .9f));
    }
    p.fill({{-3, -10}, {0, -3}, {3, -10}}, {0x3a1430u, 0, 0});
    for (float x : {-6.f, 0.f, 6.f})
        p.stroke({{x, -22}, {x, -33}}, 1.8f, Paint(0x5a3a50u));
}

// --- things to dig ---

void lode(const Thing& t) { // t.number: 1 ore, 2 abandoned tools, 3 awakening stones
    const Pen& p = t.pen;
    const int n = std::clamp(t.number, 1, 3);
    const Paint rocks[] = {0x7c88a8u, 0xa88c74u, 0x7a6aa0u};
    const Paint c = rocks[n - 1];
    p.fill(curve({{-42, -38}, {-46, -16}, {-34, 8}, {-16, 22}, {8, 26}, {30, 14}, {44, -10}, {44, -38}, {0, -44}}),
        {mix(c, dark, .12f), 1.4f, .9f, 16});
    p.fill({{-34, 6}, {-16, 20}, {-6, -4}, {-26, -14}}, {mix(c, white, .22f), 0, .4f, 6});
    p.fill({{-4, -6}, {8, 24}, {28, 12}, {18, -12}}, {mix(c, white, .1f), 0, .4f, 6});
    p.stroke({{-26, -14}, {-14, -30}, {-20, -40}}, 1.8f, dark.with(.4f));
    p.stroke({{18, -12}, {26, -28}}, 1.8f, dark.with(.4f));
    if (n == 1) { // veins of ore
        for (Vec2 at : {Vec2{-22, -22}, {6, -20}, {30, -22}, {-4, 8}, {20, 2}})
            p.fill({at + Vec2{-8, 0}, at + Vec2{-2, 9}, at + Vec2{8, 4}, at + Vec2{5, -6}, at + Vec2{-4, -7}},
                {0x8ad4ffu, 1, .9f, 4});
        p.light().glow({4, -10}, 40, Paint(0x60b8ffu, .35f));
    }
    if (n == 2) { // a hammer in the rock
        p.fill(plank({4, 4}, {22, 42}, 4.5f, 4), {wood, 1.2f, .8f});
        Pen head = p.moved({23, 42}, -25);
        head.fill(slab({-17, -8}, {17, 9}, 4), {steel, 1.3f, .9f, 6});
        head.fill(box({-5, -9}, {5, 10}), {gold, .8f, .8f, 4});
        for (Vec2 at : {Vec2{-24, -18}, {-6, -28}, {24, -24}})
            p.fill(oval(at, 6, 4.6f), {gold, .9f, .9f, 3});
    }
    if (n == 3) {
        kit::crystal(p, {-16, 14}, 62, 0xb070f0u);
        kit::crystal(p, {18, 8}, 46, 0xd48cffu);
        kit::crystal(p, {2, -14}, 34, 0x8c60e0u);
    }
}

void pick(const Thing& t) { // the hand holds its lower end
    const Pen& p = t.pen;
    p.fill(plank({-18, -44}, {14, 26}, 5, 4.4f), {wood, 1.3f, .8f});
    Pen head = p.moved({16, 30}, -25);
    head.fill(
        curve({{-40, -14}, {-40, -14}, {-20, 4}, {0, 9}, {20, 4}, {40, -14}, {40, -14}, {18, -3}, {0, -2}, {-18, -3}}),
        {steel, 1.4f, .9f, 7});
    head.fill(slab({-8, -6}, {8, 12}, 3), {mix(steel, dark, .3f), 1, .8f, 4});
}

// --- other events ---

void coffer(const Thing& t) { // t.number 2: open
    const Pen& p = t.pen;
    const bool open = t.number == 2;
    const Paint body(0x9a5a38u), edge = gold;
    if (open) {
        p.glow({0, 12}, 48, Paint(0xffe090u, .9f));
        p.fill(curve({{-40, 6}, {-44, 34}, {-30, 46}, {30, 46}, {44, 34}, {40, 6}}),
            {mix(body, dark, .3f), 1.4f, .7f, 9});
        p.fill(curve({{-33, 10}, {-36, 32}, {-26, 40}, {26, 40}, {36, 32}, {33, 10}}), {0x4c2030u, .8f, 0});
        for (Vec2 at : {Vec2{-24, 6}, {-10, 12}, {6, 9}, {20, 6}, {-2, 2}})
            p.fill(oval(at, 10, 8), {edge, 1, .9f, 4});
        kit::crystal(p, {12, 16}, 22, 0x60b0ffu);
    }
    p.fill(rounded({{-42, 4}, {42, 4}, {38, -36}, {-38, -36}}, 6), {body, 1.4f, .9f, 10});
    for (float x : {-28.f, 28.f})
        p.fill(box({x - 4, -36}, {x + 4, 4}), {edge, .8f, .9f, 4});
    p.fill(box({-42, -2}, {42, 6}), {edge, .9f, .9f, 4});
    if (!open) {
        p.fill(curve({{-43, 4}, {-42, 22}, {-28, 36}, {0, 40}, {28, 36}, {42, 22}, {43, 4}, {43, 4}, {-43, 4}}),
            {mix(body, white, .08f), 1.4f, .9f, 12});
        for (float x : {-26.f, 26.f})
            p.stroke({{x, 6}, {x * .95f, 24}, {x * .82f, 36}}, 7, edge);
        p.fill(box({-43, 1}, {43, 8}), {edge, .9f, .9f, 4});
    }
    p.fill(slab({-9, -14}, {9, 8}, 4), {edge, 1.1f, .9f, 5});
    p.fill(oval({0, -1}, 2.6f, 2.6f), {dark, 0, 0});
    p.fill(box({-1.2f, -9}, {1.2f, -2}), {dark, 0, 0});
}

void spring(const Thing& t) {
    const Pen& p = t.pen;
    const Paint rim(0xc8bccau);
    p.glow({0, 6}, 46, Paint(0x9cf0ffu, .7f));
    p.fill(curve({{-44, -8}, {-30, -34}, {0, -40}, {30, -34}, {44, -8}, {0, 4}}),
        {mix(rim, dark, .16f), 1.4f, .9f, 12});
    p.fill(oval({0, -6}, 44, 15), {rim, 1.3f, .9f, 6});
    p.fill(oval({0, -6}, 36, 10.5f), {0x4cc0e8u, .8f, .3f, 6});
    for (float x : {-12.f, 0.f, 12.f})
        p.stroke({{x, -6}, {x * 1.4f, 18 - std::abs(x) * .5f}, {x * 2.2f, 2}}, 4, Paint(0xd8fbffu, .9f));
    for (Vec2 at : {Vec2{-20, 24}, {16, 32}, {2, 40}})
        p.fill(star(at, 6, 1.8f, 4), {white.with(.95f), 0, 0});
}

void snare(const Thing& t) { // iron teeth in the grass
    const Pen& p = t.pen;
    const Paint iron(0x8088a0u);
    p.moved({0, -26}, 0, {1, .34f}).glow({0, 0}, 50, Paint(0x1c0c28u, .8f));
    p.fill(oval({0, -20}, 42, 15), {mix(iron, dark, .3f), 1.4f, .8f, 6}, oval({0, -20}, 32, 9));
    for (int i = 0; i < 11; ++i) {
        float a = 3.1416f * float(i) / 10, x = std::cos(a) * 37, y = -20 + std::sin(a) * 12;
        p.fill({{x - 4.5f, y}, {x * .86f, y + 22}, {x + 4.5f, y}}, {i % 2 ? iron : mix(iron, white, .2f), 1, .9f, 3});
    }
    for (int i = 0; i < 9; ++i) {
        float a = 3.1416f * (1 + (float(i) + .5f) / 9), x = std::cos(a) * 38, y = -20 + std::sin(a) * 12;
        p.fill({{x - 5, y}, {x * .9f, y + 20}, {x + 5, y}}, {iron, 1.2f, .9f, 3});
    }
    p.fill(oval({0, -20}, 10, 4), {0xc84040u, 1, .8f, 3});
}

void caravan(const Thing& t) { // an overloaded wagon
    const Pen& p = t.pen;
    p.fill(slab({-36, -20}, {38, 0}, 4), {wood, 1.4f, .9f, 6});
    p.fill(curve({{-36, -2}, {-38, 26}, {-20, 40}, {4, 42}, {28, 38}, {40, 24}, {38, -2}, {38, -2}, {-36, -2}}),
        {0xf4e4c8u, 1.4f, .9f, 14});
    for (float x : {-18.f, 2.f, 22.f})
        p.stroke({{x, -1}, {x - 2, 22}, {x + 1, 40}}, 2.4f, Paint(0xc85848u, .8f));
    p.fill(oval({2, 14}, 10, 12), {0x5a3040u, 1, 0});
    p.glow({-42, 14}, 22, Paint(0xffc860u, 1));
    p.stroke({{-34, 26}, {-42, 24}, {-42, 18}}, 1.8f, dark);
    p.fill(slab({-47, 4}, {-37, 18}, 3), {0xffe69au, 1, .4f});
    for (float x : {-20.f, 22.f}) {
        p.fill(oval({x, -26}, 14, 14), {mix(wood, dark, .25f), 1.4f, .8f, 4}, oval({x, -26}, 9, 9));
        for (float a : {0.f, 60.f, 120.f})
            p.moved({x, -26}, a).fill(box({-10, -1.6f}, {10, 1.6f}), {wood, .6f, .6f, 2});
        p.fill(oval({x, -26}, 3.6f, 3.6f), {gold, .9f, .8f, 2});
    }
}

void boon(const Thing& t) { // t.number 1: the heroes are stronger; 2: weaker
    const Pen& p = t.pen;
    const bool good = t.number != 2;
    const Paint c = good ? Paint(0xff7a90u) : Paint(0x9a88b8u);
    p.fill(oval({0, 0}, 46, 46), {mix(c, dark, .6f), 1.4f, .7f, 6});
    p.fill(curve({{0, -30}, {-30, 0}, {-28, 22}, {-12, 26}, {0, 14}, {0, 14}, {12, 26}, {28, 22}, {30, 0}, {0, -30}}),
        {c, 1.3f, .9f, 10});
    Pen arrow = p.moved({18, -16}, good ? 0.f : 180.f);
    arrow.fill({{-7, -14}, {-7, 2}, {-16, 2}, {0, 20}, {16, 2}, {7, 2}, {7, -14}},
        {good ? 0x8cf07cu : 0xff8060u, 1.6f, .8f, 5});
}

void flag(const Thing& t) { // the party's position
    const Pen& p = t.pen;
    p.fill(plank({-16, -42}, {-16, 40}, 4, 4), {wood, 1.4f, .8f});
    p.fill(curve({{-13, 38}, {-13, 38}, {10, 42}, {34, 34}, {34, 34}, {26, 20}, {34, 6}, {34, 6}, {10, 12}, {-13, 6},
               {-13, 6}}),
        {0x4a70e0u, 1.4f, .8f, 8});
    kit::sign(p, {8, 24}, 11, kit::Sun);
}

void wayArrow(const Thing& t) { // t.number: 1 back, 2 forward, 3 down, 4 up
    static constexpr float turns[] = {180, 0, -90, 90};
    Pen p = t.pen.moved({0, 0}, turns[std::clamp(t.number, 1, 4) - 1]);
    p.fill({{-16, 30}, {2, 30}, {26, 0}, {2, -30}, {-16, -30}, {6, 0}}, {0xfff0c8u, 1.6f, .6f, 8});
}

// --- the goblin with the gold ---

void goblin(const Body& a) {
    const float sway = a.p.sway;
    Pen b = a.pen.moved({-a.p.step, -a.p.drop}, a.p.lean);
    const Paint skin(0x86c456u), deep = mix(skin, dark, .28f), vest(0xb8503au), ear(0xe89a8au);
    b.glow({26, 44}, 44, Paint(0xffd860u, .55f));
    b.fill(curve({{6, 26}, {4, 48}, {18, 62}, {26, 64}, {26, 64}, {40, 58}, {52, 38}, {46, 16}, {26, 8}, {12, 12}}),
        {0xd8a468u, 1, .9f, 16}); // the sack
    b.fill(curve({{20, 62}, {14, 76 + sway * .5f}, {26, 72}, {38, 76 - sway * .5f}, {32, 61}}), {0xe6bc84u, 1, .7f});
    b.stroke({{18, 62}, {26, 60}, {34, 62}}, 4, Paint(0xc83c3cu));
    b.fill(oval({30, 36}, 9.5f, 10), {gold, 1, .9f});
    b.fill({{30, 43}, {34, 36}, {30, 29}, {26, 36}}, {0xc97c26u, 0, 0});
    for (Vec2 coin : {Vec2{22, 76}, {30, 78}})
        b.fill(oval(coin, 5, 4.4f), {gold, .9f, .8f});
    for (int i = 0; i < 2; ++i) { // legs
        Vec2 foot{(i ? 9.f : -8.f) - std::sin(a.p.legs[i] / 57.3f) * 13, 4 + a.p.lift[i] + a.p.drop};
        b.fill(limb({i ? 6.f : -6.f, 17}, foot + Vec2{0, 4}, 6.5f, 5), i ? deep : skin);
        b.fill(curve({foot + Vec2{7, 4}, foot + Vec2{-4, 6}, foot + Vec2{-18, 5}, foot + Vec2{-18, 5},
                   foot + Vec2{-12, -3}, foot + Vec2{6, -4}}),
            {0x7a4a6au, 1, .7f});
    }
    b.fill(curve({{-15, 14}, {-16, 28}, {-8, 40}, {10, 40}, {17, 28}, {15, 13}, {0, 9}}), {vest, 1, .8f, 12});
    b.fill(box({-16, 15}, {16, 21}), {leather, .9f, .5f});
    b.fill(box({-8, 14}, {0, 22}), {gold, .9f, .7f});
    Vec2 hand = Vec2{8, 34} + along(-30 + a.p.back, 12);
    b.fill(limb({8, 34}, hand, 5.5f, 5), skin);
    b.fill(limb(hand, {22, 58}, 5, 5.5f), skin);
    Vec2 front = Vec2{-11, 33} + along(a.p.front + 20, 13), tip = front + along(a.p.front + 75, 11);
    b.fill(limb({-11, 33}, front, 5.5f, 5), skin);
    b.fill(limb(front, tip, 5, 5.5f), skin);

    Pen h = b.moved({-5, 56}, a.p.head);
    h.fill(curve({{16, 2}, {30, 12 + sway}, {50, 14 + sway}, {50, 14 + sway}, {38, sway}, {18, -8}}), {skin, 1, .7f});
    h.fill(curve({{20, 1}, {32, 8 + sway}, {42, 10 + sway}, {32, 1 + sway}}), {ear, 0, 0});
    h.fill(curve({{-26, -2}, {-22, 14}, {-6, 22}, {12, 19}, {22, 6}, {19, -10}, {4, -18}, {-16, -16}}),
        {skin, 1, .8f, 15});
    h.fill(curve({{-18, 4}, {-34, 16 + sway}, {-52, 20 + sway}, {-52, 20 + sway}, {-42, 4 + sway}, {-22, -6}}),
        {skin, 1, .7f});
    h.fill(curve({{-24, 3}, {-36, 11 + sway}, {-45, 14 + sway}, {-36, 4 + sway}}), {ear, 0, 0});
    h.fill(curve({{-20, 13}, {-20, 13}, {-10, 27}, {8, 28}, {30, 38 + sway}, {30, 38 + sway}, {22, 20}, {20, 10},
               {20, 10}, {0, 16}}),
        {0xc83c3cu, 1, .8f, 10});                // a cap
    for (Vec2 eye : {Vec2{-15, 6.4f}, {3, 7}}) { // x and radius of each eye
        float x = eye.x, r = eye.y;
        h.fill(oval({x, 3}, r, r * 1.1f), {0xffe870u, .9f, .4f});
        if (a.p.eyes != Eyes::Open) {
            h.stroke({{x - r, 3}, {x + r, 3}}, 2.4f, dark);
            continue;
        }
        h.fill(oval({x - 2, 3}, 2.3f, 3.4f), {dark, 0, 0});
        h.fill(oval({x - 3, 5}, 1.1f, 1.1f), {white, 0, 0});
    }
    h.fill(curve({{-8, 3}, {-18, -1}, {-24, -7}, {-15, -9}, {-5, -5}}), {mix(skin, Paint(0xf0a080u), .25f), 1, .8f});
    h.fill(curve({{-12, -9}, {-12, -9}, {0, -10}, {12, -5}, {12, -5}, {4, -14}, {-6, -14}}), {0x5a1c34u, .8f, 0});
    h.fill({{-4, -9.6f}, {-1, -12.6f}, {1, -9.4f}}, {white, 0, 0});
}

constexpr Kind things[] = {
    {"flyingDie", flyingDie},
    {"lyingDie", lyingDie},
    {"dieLanding", landing, Kind::Icon, true},
    {"boardDusk", dusk, Kind::Endless, true},
    {"trackStep", step},
    {"trackInlay", inlay},
    {"trackLight", pillar, Kind::Icon, true},
    {"barricade", barricade},
    {"hornedSkull", skull},
    {"lode", lode},
    {"pick", pick},
    {"coffer", coffer},
    {"springBasin", spring},
    {"snare", snare},
    {"caravanWagon", caravan},
    {"boardBoon", boon},
    {"hereFlag", flag},
    {"wayArrow", wayArrow},
};
constexpr Being beings[] = {{"goblin", goblin, -4, 58, 84, 90}};
} // namespace

FeatureArt BoardArt() { return {.things = things, .beings = beings}; }
