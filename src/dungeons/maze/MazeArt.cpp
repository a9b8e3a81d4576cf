// Three mazes on floating islands at night: an overgrown garden, a land of fire, and crystals in the deep. The first
// digit of a picture's number is the maze; the last one selects a variant.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

struct Look {
    unsigned skyTop, skyLow, glow;             // glow: the light above and below the island
    unsigned groundTop, groundLow, rock, brim; // the island, and the plants that hang over its edge
    unsigned stone, wallLow, wallHigh, spark;
    unsigned fogDeep, fogMid, fogLit;
};
constexpr Look looks[] = {
    {0x1b2458, 0x0e1234, 0x5a78e0, 0x3d7a70, 0x2d5c60, 0x4f4c7c, 0x3f8070, 0xd8c8bc, 0x1d4a54, 0x6cc088, 0xffb0c8,
        0x424c9c, 0x7c88d4, 0xd4dcff},
    {0x3c1430, 0x180816, 0xff6030, 0x5c3038, 0x3c2030, 0x54384c, 0x7c3c34, 0xc4a49c, 0x38202c, 0x8c5450, 0xffb040,
        0x4c2c48, 0x94607c, 0xf4c4b4},
    {0x241248, 0x0c0820, 0xa050f0, 0x40407c, 0x2c2858, 0x483c70, 0x5448a0, 0xb8b4d8, 0x2c2460, 0x9c80f0, 0x70e8ff,
        0x382c78, 0x7c68c4, 0xdcccff},
};
int mazeOf(const Thing& t) { return std::clamp(t.number > 9 ? t.number / 10 : t.number, 1, 3) - 1; }
const Look& lookOf(const Thing& t) { return looks[mazeOf(t)]; }
unsigned seedOf(const Thing& t) { return unsigned(std::max(t.number, 0) % 10) * 7919u + 11; }

// --- the island ---

struct Island {
    const Thing& t;
    const Pen& p = t.pen;
    const Look& look = lookOf(t);
    int maze = mazeOf(t);
    float top = p.high().y + 9, low = p.low().y - 9;
    Luck next{9};

    float left = p.low().x - 9, right = p.high().x + 9;
    static constexpr float wide = 736; // in a wider window the island goes on in pieces of this width

    void sky() {
        p.area(box({left, low}, {right, top}), along({0, 500}, {0, -568}, {look.skyTop, look.skyLow}));
        kit::sideBySide(p, wide, [&](const Pen& in, int) {
            for (int i = 0; i < 110; ++i) {
                float r = next(.7f, 1.8f);
                in.fill(oval({next(-360, 360), i % 3 ? next(340, top) : next(low, -230)}, r, r),
                    {(maze ? Paint(look.spark) : white).with(next(.3f, .9f)), 0, 0});
            }
        });
        p.glow({-262, -290}, 190, Paint(0xff5040u, .28f));
        p.glow({120, -300}, 260, Paint(look.glow, .4f));
        p.glow({60, 420}, 240, Paint(look.glow, .3f));
    }
    void rock() { // two rows of spikes, the front one lighter
        for (int row = 0; row < 2; ++row) {
            Path under{{left, -180}};
            for (float x = left; x < right; x += next(13, 25)) {
                float deep = row ? 236.f : 262.f, hang = next(0, 1);
                under.push_back({x, -deep - (hang > .72f ? next(34, 58) : next(0, 20)) + 14 * std::cos(x / 90)});
            }
            under.push_back({right, -230});
            under.push_back({right, -180});
            p.fill(under, {mix(Paint(look.rock), dark, row ? 0.f : .4f), 1.3f, .9f, row ? 20.f : 12.f});
        }
        kit::sideBySide(p, wide, [&](const Pen& in, int) {
            for (int i = 0; i < 30; ++i) {
                Vec2 at{next(-360, 360), next(-252, -214)};
                Paint c =
                    maze == 1 && i % 3 == 0 ? Paint(0xff8040u) : mix(Paint(look.rock), i % 2 ? white : dark, .25f);
                in.stroke({at, at + Vec2{next(8, 20), next(-5, 3)}}, 2, c.with(.6f));
            }
        });
    }
    void ground() {
        p.area(box({left, -204}, {right, 344}), along({0, 344}, {0, -204}, {look.groundTop, look.groundLow}));
        kit::sideBySide(p, wide, [&](const Pen& in, int) {
            for (int i = 0; i < 32; ++i)
                in.fill(kit::leafy({-356.5f + 23 * float(i), -204}, next(15, 21), next(8, 13), unsigned(i), 7),
                    {look.brim, .8f, .7f, 8});
        });
        kit::sideBySide(p, wide, [&](const Pen& in, int) { behind(in); });
        kit::sideBySide(p, wide, [&](const Pen& in, int) {
            for (int i = 0; i < 23; ++i)
                in.fill(kit::leafy({-352 + 32 * float(i), 336}, next(19, 26), next(11, 15), unsigned(i) + 50, 8),
                    {mix(Paint(look.brim), Paint(look.wallLow), next(0, .8f)), .9f, .8f, 9});
            for (int i = 0; i < 230; ++i) {
                Vec2 at{next(-368, 368), next(-196, 340)};
                in.stroke({at, at + Vec2{next(-2, 2), 6}}, 1.4f, Paint(i % 2 ? look.wallHigh : look.skyLow).with(.4f));
            }
        });
    }
    void behind(const Pen& in) { // plants or rocks along the far edge
        for (int i = 0; i < 16; ++i) {
            Vec2 at{-345 + 46 * float(i) + next(-9, 9), 336 + next(-3, 9)};
            float size = next(30, 52);
            if (maze == 0)
                kit::tree(in, at, size, i % 3 == 1 ? kit::Fir : kit::Leaves, 0x2f6a64u, 0x6ab090u);
            else if (maze == 2)
                kit::crystal(in, at, size * 1.1f, i % 3 == 1 ? 0x50c0e8u : 0x8c60e0u);
            else
                volcano(in, at, size * .9f, i % 3 == 1);
        }
    }
    static void volcano(const Pen& pen, Vec2 at, float size, bool burns) {
        Pen q = pen.moved(at, 0, {size / 40, size / 40});
        q.fill({{-30, 0}, {-16, 26}, {-9, 46}, {8, 44}, {17, 22}, {30, 0}}, {0x4c2c38u, 1, .9f, 12});
        if (!burns) return;
        q.glow({0, 50}, 34, Paint(0xff7030u, .8f));
        q.stroke({{0, 44}, {3, 30}, {-3, 16}}, 4, Paint(0xffa040u));
    }
};

void island(const Thing& t) {
    Island all{t};
    all.sky();
    all.rock();
    all.ground();
}

// The exit with the boss: the island seen from the ground.
void exitOfMaze(const Thing& t) {
    const Look& look = lookOf(t);
    Island all{t};
    const Pen& p = all.p;
    const float left = all.left, right = all.right;
    p.area(box({left, all.low}, {right, all.top}), along({0, 520}, {0, -60}, {look.skyTop, look.skyTop, look.glow}));
    kit::stars(p, 60, 110, 9);
    const Vec2 gate{168, 96};
    p.light().beams(gate, 560, 18, Paint(0xff7040u, .22f));
    p.glow(gate, 300, Paint(0xff5030u, .5f));
    kit::hills(p, 66, 30, 14, mix(Paint(look.glow), Paint(look.rock), .5f), look.rock);
    p.area(box({left, all.low}, {right, 6}), look.groundLow, look.groundLow, 0, 1);
    constexpr int plants = 10;
    constexpr float apart = 64;
    kit::sideBySide(p, plants * apart, [&](const Pen& in, int piece) { // plants or crystals
        Luck next{9u + unsigned(piece)};
        for (int i = 0; i < plants; ++i) {
            const Vec2 at{-330 + apart * float(i) + next(-9, 9), -6 + next(-4, 8)};
            if (piece == 0 && at.x > 70 && at.x < 270) continue;
            if (t.number == 3)
                kit::crystal(in, at, next(90, 170), i % 2 ? 0x8c60e0u : 0x50a8e0u);
            else if (t.number == 2)
                all.volcano(in, at, next(60, 110), i % 2);
            else
                kit::tree(in, at, next(80, 130), i % 3 ? kit::Leaves : kit::Fir, 0x2f6a64u, 0x6ab090u);
        }
    });
    const Paint stone = mix(Paint(look.stone), Paint(look.skyTop), .35f);
    for (float side : {-1.f, 1.f}) { // the door with its two pillars
        const float x = gate.x + side * 84;
        p.fill(box({x - 20, -20}, {x + 20, 176}), {stone, 1.4f, .9f, 14});
        p.fill(slab({x - 28, 170}, {x + 28, 192}, 5), {mix(stone, white, .15f), 1.3f, .9f, 6});
        kit::flame(p, {x, 192}, 26, kit::Torch);
    }
    Path arch{{gate.x - 66, -10}};
    for (int i = 0; i <= 16; ++i) {
        const float a = 3.14159265f * (1 - float(i) / 16);
        arch.push_back({gate.x + std::cos(a) * 66, 96 + std::sin(a) * 74});
    }
    arch.push_back({gate.x + 66, -10});
    p.area(arch, along({0, 170}, {0, -10}, {0x2a0c1cu, 0x8c2830u, 0xff8048u}));
    constexpr int lumps = 24;
    constexpr float lump = 27;
    kit::sideBySide(p, lumps * lump, [&](const Pen& in, int) {
        for (int i = 0; i < lumps; ++i)
            in.fill(kit::leafy({-324 + lump * float(i), -12}, all.next(18, 26), all.next(9, 14), unsigned(i) + 7, 7),
                {mix(Paint(look.brim), Paint(look.wallLow), .3f), .9f, .8f, 8});
    });
    p.area(box({left, -420}, {right, -14}),
        along({0, -14}, {0, -300}, {mix(Paint(look.groundTop), Paint(look.stone), .3f), look.skyLow}));
    kit::sideBySide(p, 640, [&](const Pen& in, int) {
        for (int i = 0; i < 60; ++i) {
            const float y = all.next(-150, -24), s = .6f - y / 200;
            in.fill(oval({all.next(-320, 320), y}, 17 * s, 5 * s), {Paint(look.stone).with(.3f), 0, .4f, 4});
        }
    });
    p.moved({gate.x, -64}, 0, {1, .25f}).glow({0, 0}, 230, Paint(0xff8050u, .6f));
    p.moved({-150, -70}, 0, {1, .22f}).glow({0, 0}, 210, Paint(0xffd080u, .45f));
}

// --- the board ---

void slabstone(const Thing& t) { // worn; each variant has another shape
    const Pen& p = t.pen;
    const Look& look = lookOf(t);
    const unsigned seed = seedOf(t);
    Luck next{seed};
    next(0, 1);
    const float a = next(-2, 2), b = next(-2, 2);
    const Paint c = mix(Paint(look.stone), seed % 2 ? white : Paint(0x8a90b8u), next(0, .16f));
    auto form = [&](float y) { return slab({-46, -40 + y}, {46, 44 + y}, 13); };
    p.fill(form(-7), {mix(c, Paint(look.skyLow), .62f), 1.4f, .3f});
    p.fill(form(2), {c, 1.2f, .6f, 9});
    const int look3 = std::max(t.number, 0) % 3;
    const bool burns = mazeOf(t) == 1;
    const Paint crack = burns ? Paint(0xff7038u) : dark;
    if (look3 == 0) p.stroke({{-20 + a, 46}, {-8, 24 + b}, {-14, 8}, {4, -6}}, 2, crack.with(burns ? .7f : .3f));
    if (look3 == 1) {
        p.stroke({{46, 8 + a}, {26, 2}, {16, -14 + b}}, 2, crack.with(burns ? .7f : .28f));
        p.fill(kit::leafy({-32, -28}, 13, 9, seed, 7), {mix(Paint(look.brim), white, .12f), .6f, .6f});
    }
    if (t.number % 10 == 2)
        p.fill(kit::leafy({30, 32}, 14, 9, seed, 7), {mix(Paint(look.brim), white, .12f), .6f, .6f});
}

struct Hedge { // leaves, glowing rock, or crystals
    const Pen& p;
    const Look& look;
    int maze;
    Luck next;
    explicit Hedge(const Thing& t) : p(t.pen), look(lookOf(t)), maze(mazeOf(t)), next{seedOf(t)} { next(0, 1); }

    void ground(Path form) { p.fill(std::move(form), {look.wallLow, 1.2f, .5f, 16}); }
    void lump(Vec2 at, float r, float bright) {
        const Paint c = mix(Paint(look.wallLow), Paint(look.wallHigh), bright);
        const unsigned seed = unsigned(next(1, 999));
        if (maze == 2) {
            kit::crystal(p, at - Vec2{0, r * .9f}, r * 2.1f, bright > .5f ? c : mix(c, Paint(0x50b8e8u), .4f));
        } else if (maze == 1) {
            p.fill(kit::leafy(at, r, r * .86f, seed, 5), {c, 1, .9f, r * .5f});
            p.stroke({at + Vec2{-r * .4f, r * .2f}, at + Vec2{0, -r * .1f}, at + Vec2{r * .2f, -r * .5f}}, r * .13f,
                Paint(0xff8a40u, .9f));
        } else {
            p.fill(kit::leafy(at, r, r * .82f, seed, 8), {c, .9f, .8f, r * .7f});
        }
    }
    void flower(Vec2 at, float r) {
        if (maze) return p.glow(at, r * 2.4f, Paint(look.spark, .7f));
        p.fill(star(at, r, r * .56f, 5), {next(0, 1) > .5f ? Paint(0xfff2f6u) : Paint(look.spark), .6f, .4f});
        p.fill(oval(at, r * .29f, r * .29f), {gold, 0, 0});
    }
};

void hedgeX(const Thing& t) { // a wall between two rows
    Hedge h(t);
    const float w = t.half.x - 9;
    h.ground(slab({-w + 2, -46}, {w - 2, 10}, 14));
    for (float x = -w + 16; x <= w - 10; x += 32)
        h.lump({x, -20 + h.next(-3, 3)}, 23, .3f);
    for (float x = -w + 17; x <= w - 11; x += 27)
        h.lump({x, 14 + h.next(-3, 3)}, 27, h.next(.7f, .95f));
    for (int i = 0; i < 2; ++i)
        h.flower({h.next(-w + 20, w - 20), h.next(0, 24)}, 9);
}

void hedgeY(const Thing& t) { // a wall between two stones of a row
    Hedge h(t);
    const float high = t.half.y - 12;
    h.ground(slab({-32, -high}, {32, high - 30}, 16));
    for (float y = high - 30; y >= -high + 50; y -= 42)
        h.lump({h.next(-3, 3), y}, 44, h.next(.7f, .95f));
    h.lump({0, -high + 24}, 36, .3f);
    h.flower({h.next(-14, 14), h.next(-high + 60, high - 40)}, 14);
}

void fog(const Thing& t) { // covers one stone; neighbouring clouds merge
    const Pen& p = t.pen;
    const Look& look = lookOf(t);
    Luck next{seedOf(t)};
    next(0, 1);
    const Paint deep = look.fogDeep, mid = look.fogMid, lit = look.fogLit;
    for (float r : {50.f, 48.f, 46.f, 44.f, 42.f, 40.f})
        p.fill(oval({0, -5}, r, r * .86f), {deep.with(.2f), 0, 0});
    auto billow = [&](float x, float y, float r, float bright) { // dark below, moonlit above
        p.fill(oval({x, y - r * .1f}, r * 1.1f, r * .9f), {deep.with(.14f), 0, 0});
        p.fill(oval({x, y - r * .04f}, r * 1.05f, r * .84f), {deep.with(.16f), 0, 0});
        p.fill(oval({x, y}, r, r * .78f), {mix(mid, lit, bright * .8f).with(.9f), 0, .46f, r * .95f});
    };
    const float side = t.number % 2 ? 1.f : -1.f;
    for (float x : {-27.f, -9.f, 9.f, 27.f})
        billow(x + next(-4, 4), 22 - std::abs(x) * .3f + next(-4, 5), next(11, 17), next(.42f, .62f));
    billow(-17 * side + next(-4, 4), 9 + next(-3, 3), next(17, 21), .5f);
    billow(16 * side + next(-4, 4), 6 + next(-3, 3), next(19, 24), .44f);
    for (float x : {-29.f, -4.f, 26.f})
        billow(x * side + next(-4, 4), -11 + next(-4, 4), next(13, 19), next(.26f, .4f));
    billow(10 * side + next(-4, 4), -24, next(11, 15), .2f);
    billow(-14 * side + next(-4, 4), -23, next(10, 14), .2f);
}

// Darkness around the lantern, which is in the middle.
void night(const Thing& t) {
    const Paint blue(0x14206au);
    t.pen.area(kit::whole(t.pen),
        outwards({0, 2}, 34,
            {blue.with(0), blue.with(0), blue.with(.1f), blue.with(.26f), blue.with(.4f), blue.with(.5f)}));
}
void lanternLight(const Thing& t) { t.pen.moved({0, 0}, 0, {1, .8f}).glow({0, 0}, 50, Paint(0xffc060u, .34f)); }

void arrow(const Thing& t) { // marks a stone to which the player can go
    const Pen& p = t.pen;
    for (float k : {1.f, .74f})
        p.moved({0, -26}, 0, {k, .46f * k})
            .fill(oval({0, 0}, 42, 42), {Paint(0xffe27au, k > .9f ? .9f : .5f), 0, 0}, oval({0, 0}, 35, 35));
    p.glow({0, 10}, 44, Paint(0xffd860u, .6f));
    p.fill(rounded({{-11, 44}, {11, 44}, {11, 16}, {27, 16}, {0, -14}, {-27, 16}, {-11, 16}}, 3),
        {0xffd050u, 1.4f, .9f, 8});
}

// --- events, and what remains of them ---

void openChest(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-33, 10}, {-33, 10}, {-37, 34}, {-28, 46}, {28, 46}, {37, 34}, {33, 10}, {33, 10}}),
        {0x6a4234u, 1.4f, .7f, 10}); // the inside of the lid
    p.fill(curve({{-27, 12}, {-27, 12}, {-29, 30}, {-22, 38}, {22, 38}, {29, 30}, {27, 12}, {27, 12}}),
        {0x42263au, .6f, 0});
    p.fill({{-34, 12}, {34, 12}, {38, -8}, {-38, -8}}, {0x1e1230u, 1.4f, 0});
    p.fill(box({-38, -40}, {38, -7}), {0xa06a40u, 1.4f, .8f, 12});
    for (float x : {-27.f, 27.f})
        p.fill(box({x - 5, -40}, {x + 5, -7}), {gold, .8f, .6f});
    p.fill(box({-40, -12}, {40, -4}), {gold, 1, .7f});
    p.fill(curve({{-8, -5}, {8, -5}, {8, -20}, {0, -24}, {-8, -20}}), {gold, 1, .8f});
}

void helped(const Thing& t) { // marks a person whom the player has helped
    const Pen& p = t.pen;
    p.fill(oval({0, -3}, 34, 34), {0x1c4a38u, 0, 0});
    p.fill(oval({0, 0}, 34, 34), {0x58b870u, 1.2f, .9f, 9});
    p.stroke({{-16, 0}, {-16, 0}, {-5, -12}, {-5, -12}, {17, 14}}, 9, white);
}

void lost(const Thing& t) { // a person who is lost
    const Pen& p = t.pen;
    p.glow({0, 0}, 48, Paint(0xffe090u, .6f));
    p.fill(curve({{-30, -38}, {-30, -38}, {-26, -8}, {-12, 4}, {12, 4}, {26, -8}, {30, -38}, {30, -38}}),
        {0x4a78c8u, 1.4f, .9f, 10});
    p.fill(oval({0, 16}, 21, 21), {0xffdcbcu, 1.3f, .8f, 9});
    p.fill(curve({{-24, 12}, {-26, 30}, {-8, 42}, {14, 40}, {26, 26}, {24, 10}, {12, 24}, {-8, 24}}),
        {0x8a5a3au, 1.2f, .8f, 7});
    for (float x : {-7.f, 8.f})
        p.fill(oval({x, 13}, 2.6f, 3.6f), {dark, 0, 0});
    p.fill(oval({34, 34}, 13, 13), {white, 1.2f, .3f});
    p.stroke({{30, 38}, {34, 42}, {38, 37}, {34, 33}, {34, 30}}, 3, Paint(0xc84860u));
    p.fill(oval({34, 26}, 1.9f, 1.9f), {0xc84860u, 0, 0});
}

void runeStone(const Thing& t) { // t.number: 0 without light; 1 to 5: its effect
    static constexpr unsigned colors[] = {0x7c7c94u, 0xffe68cu, 0x8cf0ffu, 0xff9c50u, 0x9c90b8u, 0xe080f0u};
    const Pen& p = t.pen;
    const int n = std::clamp(t.number, 0, 5);
    const Paint c = colors[n];
    if (n) p.glow({0, 0}, 48, c.with(.7f));
    p.fill(rounded({{-22, -42}, {24, -42}, {28, 14}, {8, 42}, {-20, 34}, {-28, 4}}, 6), {0x6c7090u, 1.4f, .9f, 9});
    const Path signs[] = {{{0, 24}, {0, -26}}, {{0, 26}, {0, -26}}, {{-10, 20}, {10, 0}, {-10, -20}},
        {{-12, -22}, {0, 22}, {12, -22}}, {{-12, 16}, {12, 16}, {0, -22}, {-12, 16}},
        {{0, 22}, {-10, 2}, {10, 2}, {0, -22}}};
    for (float wide : {9.f, 4.f})
        for (size_t i = 1; i < signs[n].size(); ++i)
            p.stroke({signs[n][i - 1], signs[n][i]}, wide, wide > 5 ? c.with(.5f) : mix(c, white, n ? .5f : 0));
    if (n == 1)
        for (float x : {-10.f, 10.f})
            p.stroke({{0, 4}, {x, 14}}, 4, mix(c, white, .5f));
}

void glowingRune(const Thing& t) { // light around a player with a rune
    static constexpr unsigned colors[] = {0xffe68cu, 0x8cf0ffu, 0xff9c50u, 0x9c90b8u, 0xe080f0u};
    const Paint c = colors[std::clamp(t.number, 1, 5) - 1];
    const Pen& p = t.pen;
    p.light().glow({0, 0}, 50, c.with(.6f));
    for (float r : {46.f, 33.f})
        p.fill(oval({0, 0}, r, r), {c.with(.9f), 0, 0}, oval({0, 0}, r - 2.4f, r - 2.4f));
    for (int i = 0; i < 8; ++i) {
        float a = float(i) * .7854f;
        p.fill(star({std::cos(a) * 39.5f, std::sin(a) * 39.5f}, 5, 1.8f, 4), {mix(c, white, .5f), 0, 0});
    }
}

void treasure(const Thing& t) { // the chest between heaps of coins in the lower part of the screen
    const Pen& p = t.pen;
    p.moved({0, -6}, 0, {1, .84f}).light().beams({0, 0}, 50, 14, Paint(0xffb070u, .5f));
    p.glow({0, 0}, 44, Paint(0xffd890u, .5f));
    for (float side : {-1.f, 1.f})
        for (int row = 0; row < 4; ++row)
            for (int i = 0; i < 4 - row; ++i) {
                Vec2 at{side * (30 + (float(i) - float(3 - row) / 2) * 8), -30 + 5.5f * float(row)};
                p.fill(oval(at, 6.4f, 3.8f), {gold, .7f, .9f, 3});
                p.fill(oval(at + Vec2{0, .8f}, 4, 2), {0xffe9a0u, 0, 0});
            }
    const Paint body = t.own(0xa8643cu);
    p.fill(rounded({{-25, 4}, {25, 4}, {23, -28}, {-23, -28}}, 4), {body, 1, .9f, 8});
    p.fill(curve({{-26, 4}, {-25, 18}, {-16, 27}, {0, 29}, {16, 27}, {25, 18}, {26, 4}, {26, 4}, {-26, 4}}),
        {mix(body, white, .1f), 1, .9f, 9});
    for (float x : {-16.f, 16.f}) {
        p.fill(box({x - 3, -28}, {x + 3, 4}), {gold, .6f, .9f, 3});
        p.stroke({{x * 1.05f, 4}, {x, 16}, {x * .86f, 26}}, 5, gold);
    }
    p.fill(box({-26, 1}, {26, 7}), {gold, .7f, .9f, 3});
    p.fill(slab({-6, -9}, {6, 8}, 3), {gold, .8f, .9f, 4});
    p.fill(oval({0, 0}, 1.9f, 1.9f), {dark, 0, 0});
    p.fill(box({-.8f, -6}, {.8f, -1}), {dark, 0, 0});
    for (Vec2 at : {Vec2{-34, 10}, {33, 16}, {-4, 38}, {20, -36}})
        p.fill(star(at, 4.6f, 1.3f, 4), {white.with(.95f), 0, 0});
}

// --- the way to the next floor ---

void floatingSteps(const Thing& t) { // t.number 1: the boss is there
    const Pen& p = t.pen;
    const Paint c = t.number == 1 ? Paint(0xff6048u) : Paint(0xffd870u);
    struct Step {
        Vec2 at;
        float size;
    };
    for (auto [at, size] : {Step{{-58, 36}, 1}, {{-6, -6}, .92f}, {{58, -36}, .84f}}) {
        Pen q = p.moved(at * .5f, 0, {size * .5f, size * .5f});
        q.moved({0, 2}, 0, {1, .5f}).glow({0, 0}, 62, c.with(.5f));
        q.fill({{-34, 0}, {-24, -16}, {-6, -26}, {10, -20}, {26, -15}, {34, 0}}, {0x4f4c7cu, 1.2f, .8f, 10});
        q.fill(slab({-37, -6}, {37, 11}, 7), {0xb0a4b4u, 1.2f, .8f, 7});
        q.fill({{0, 7}, {9, 2.5f}, {0, -2}, {-9, 2.5f}}, {c, .6f, 0});
    }
}

void mazeDoor(const Thing& t) { // t.number: 1 open, 2 shut
    const Pen& p = t.pen;
    const bool open = t.number == 1;
    auto arch = [](float in) {
        Path out{{in - 36, -46}};
        for (int i = 0; i <= 14; ++i) {
            float a = 3.14159265f * (1 - float(i) / 14);
            out.push_back({std::cos(a) * (36 - in), 8 + std::sin(a) * (38 - in)});
        }
        out.push_back({36 - in, -46});
        return out;
    };
    if (open) p.glow({0, 0}, 50, Paint(0xffe890u, .8f));
    p.fill(arch(0), {open ? 0xc8b890u : 0x70748cu, 1.4f, .9f, 7});
    p.area(arch(9), open ? along({0, 40}, {0, -46}, {0xfffbe0u, 0xffd870u, 0xff9c60u})
                         : along({0, 40}, {0, -46}, {0x3a3c58u, 0x24263cu}));
    if (!open)
        for (float x : {-16.f, 0.f, 16.f})
            p.stroke({{x, -46}, {x, 30 - std::abs(x) * .4f}}, 4, Paint(0x9ca0b8u));
}

void bossFire(const Thing& t) {
    const Pen& p = t.pen;
    p.glow({0, -6}, 50, Paint(0xff2420u, 1));
    static constexpr float tall[] = {26, 44, 34, 62, 46, 78, 52, 70, 40, 52, 28};
    for (bool near : {false, true})
        for (int i = 0; i < 11; ++i) {
            float x = -37 + 7.4f * float(i), h = tall[i] * (near ? .62f : 1), w = near ? 3.4f : 5.2f,
                  lean = i % 2 ? 5.f : -4.f, y = -34 - 6 * std::cos(x / 26);
            p.fill(curve({{x - w, y}, {x - w * 1.15f, y + h * .3f}, {x - w * .2f + lean * .4f, y + h * .66f},
                       {x + lean, y + h}, {x + lean, y + h}, {x + w * .9f + lean * .3f, y + h * .5f}, {x + w, y},
                       {x, y - 3}}),
                {near ? Paint(0xffa050u, .8f) : Paint(0xe03048u, .62f), 0, .5f, 5});
        }
}

void mist(const Thing& t) { // between the island and the lower part of the screen
    const Look& look = lookOf(t);
    constexpr int clouds = 21;
    constexpr float apart = 33;
    for (int row = 0; row < 2; ++row) {
        kit::sideBySide(t.pen, apart * clouds, [&](const Pen& p, int) {
            Luck next{77u + unsigned(row)};
            for (int i = 0; i < clouds; ++i) {
                float x = -330 + apart * float(i) + next(-10, 10), r = next(20, 32);
                float y = 14 - 26 * float(row) + next(-8, 8) + 16 * std::abs(std::sin(float(i) * .8f));
                p.fill(oval({x, y - 3}, r * 1.05f, r * .8f), {Paint(look.skyTop).with(.5f), 0, 0});
                p.fill(oval({x, y}, r, r * .74f),
                    {mix(Paint(look.fogDeep), Paint(look.fogMid), row ? .1f : .5f), 0, .6f, r});
            }
        });
    }
}

void warningStrip(const Thing& t) {
    const Pen& p = t.pen;
    const float h = t.half.y, w = p.high().x;
    p.area(box({-w, -h}, {w, h}), along({0, h}, {0, -h}, {0x8c1c30u, 0xc83040u, 0x8c1c30u}));
    for (float y : {-h + 6, h - 6}) {
        p.fill(box({-w, y - 6}, {w, y + 6}), {0x2a1420u, 0, 0});
        for (float x = -w; x < w; x += 24)
            p.fill({{x, y - 5}, {x + 12, y - 5}, {x + 20, y + 5}, {x + 8, y + 5}}, {0xffc040u, 0, 0});
    }
}

constexpr Kind things[] = {
    {"mazeIsland", island, Kind::Endless},
    {"mazeExit", exitOfMaze, Kind::Endless},
    {"mazeStone", slabstone},
    {"mazeHedgeX", hedgeX},
    {"mazeHedgeY", hedgeY},
    {"mazeFog", fog, Kind::Icon, true},
    {"mazeNight", night, Kind::Icon, true},
    {"lanternLight", lanternLight, Kind::Icon, true},
    {"mazeArrow", arrow},
    {"openChest", openChest},
    {"helpedHere", helped},
    {"lostSoul", lost},
    {"thumbTreasure", treasure},
    {"mazeRune", runeStone},
    {"glowingRune", glowingRune, Kind::Icon, true},
    {"floatingSteps", floatingSteps},
    {"mazeDoor", mazeDoor},
    {"bossFire", bossFire, Kind::Icon, true},
    {"mazeMist", mist, Kind::Layer},
    {"warningStrip", warningStrip, Kind::Layer},
};
} // namespace

FeatureArt MazeArt() { return {.things = things}; }
