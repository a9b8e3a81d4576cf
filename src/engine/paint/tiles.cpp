// The tiles of the map, 150 wide and 103 high, seen from above, and the things on them.
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include <tuple>

namespace {
using namespace ink;

Path rhomb(float s) { return {{-75 * s, 0}, {0, 51.5f * s}, {75 * s, 0}, {0, -51.5f * s}}; }

void ground(const Thing& t) {
    const Pen& p = t.pen;
    Paint c = mix(t.main, Paint(0x3c5878u), .74f);
    p.fill(rhomb(1.012f), {mix(c, dark, .12f), 0, 0});
    p.fill(rhomb(.975f), {c, 0, 0});
    Luck next{t.seed};
    for (int i = 0; i < 12; ++i) {
        float x = next(-45, 45), y = next(-1, 1) * (42 - std::abs(x) * .68f);
        p.stroke({{x, y}, {x + 2, y + 5}}, 1.3f, Paint(0xb8ecd0u, .28f));
        p.stroke({{x + 3, y}, {x + 6, y + 4}}, 1.3f, Paint(0x1f3a50u, .28f));
    }
}

void owned(const Thing& t) { // shows the owner's colour
    t.pen.fill(rhomb(.95f), {t.main.with(.30f), 0, 0});
    for (auto [out, in, a] : {std::tuple{.97f, .90f, .95f}, {.90f, .80f, .28f}}) {
        for (size_t i = 0; i < 4; ++i) {
            Path o = rhomb(out), n = rhomb(in);
            t.pen.fill({o[i], o[(i + 1) % 4], n[(i + 1) % 4], n[i]}, {mix(t.main, white, .15f).with(a), 0, 0});
        }
    }
}

void chosen(const Thing& t) {
    Path o = rhomb(1.02f), n = rhomb(.9f);
    for (size_t i = 0; i < 4; ++i)
        for (size_t to : {(i + 1) % 4, (i + 3) % 4})
            t.pen.fill({o[i], o[i] + (o[to] - o[i]) * .36f, n[i] + (n[to] - n[i]) * .36f, n[i]}, {gold, .8f, .4f});
}

unsigned level(const Thing& t) { return t.seed % 8; } // how rich the land is

void meadow(const Thing& t) {
    Luck next{t.seed + 5};
    for (int i = 0; i < 3 + int(t.seed % 3); ++i) {
        float x = next(-44, 44), y = next(-1, 1) * (34 - std::abs(x) * .68f);
        if (t.seed % 4 == 1) {
            kit::bush(t.pen, {x, y}, next(10, 18));
        } else if (t.seed % 4 == 2) {
            t.pen.fill({{x - 6, y}, {x - 3, y + 7}, {x + 4, y + 6}, {x + 7, y}}, {stone, .8f, .7f});
        } else {
            t.pen.stroke({{x, y}, {x, y + 6}}, 1.2f, leaf);
            t.pen.fill(oval({x, y + 7}, 2.6f, 2.2f), {i % 2 ? 0xffe08au : 0xf6b8d8u, .5f, 0});
        }
    }
}

void woods(const Thing& t) {
    Luck next{t.seed + 3};
    int n = 6 + int(level(t)) / 2;
    for (int i = 0; i < n; ++i) {
        float y = 26 - 56 * float(i) / float(n), x = (i % 2 ? 1.f : -1.f) * next(.1f, 1) * (50 - std::abs(y) * 1.2f);
        float size = next(33, 48);
        bool pine = i % 3 != 1;
        kit::tree(t.pen, {x, y}, size, pine ? kit::Fir : kit::Leaves, pine ? Paint(0x3f7a78u) : leaf);
    }
}

void peak(const Thing& t) { // impassable mountains
    const Pen& p = t.pen;
    Paint rock = mix(stone, Paint(0x46568cu), .5f);
    Luck next{t.seed};
    for (Vec2 at : {Vec2{24, 6}, Vec2{-26, 0}, Vec2{next(-8, 10), -16}}) {
        float h = next(34, 74), w = next(34, 46), top = next(-9, 7);
        p.fill({at + Vec2{-w, -14}, at + Vec2{-w * .5f, h * .45f}, at + Vec2{top - 5, h * .9f}, at + Vec2{top, h},
                   at + Vec2{w * .4f, h * .55f}, at + Vec2{w, -14}, at + Vec2{0, -22}},
            {rock, 1, .9f, 16});
        p.fill({at + Vec2{top, h}, at + Vec2{w * .4f, h * .55f}, at + Vec2{w, -14}, at + Vec2{4, -20},
                   at + Vec2{top + 9, h * .4f}},
            {mix(rock, dark, .26f), 0, .3f});
        if (h > 52)
            p.fill({at + Vec2{top - 11, h * .74f}, at + Vec2{top - 5, h * .9f}, at + Vec2{top, h},
                       at + Vec2{top + 10, h * .78f}, at + Vec2{top + 4, h * .68f}, at + Vec2{top - 1, h * .76f},
                       at + Vec2{top - 5, h * .66f}},
                {0xeaf0ffu, .6f, .5f});
    }
}

void quarry(const Thing& t) {
    Pen p = t.pen.moved({-4, -4}, 0, {1.2f, 1.2f});
    Paint c = mix(stone, Paint(0xc8b8a8u), .45f);
    auto block = [&](float x, float y) {
        p.fill({{x - 15, y + 8}, {x, y + 17}, {x + 15, y + 8}, {x, y - 1}}, {mix(c, white, .25f), .9f, .4f});
        p.fill({{x - 15, y + 8}, {x, y - 1}, {x, y - 15}, {x - 15, y - 6}}, {c, .9f, .4f});
        p.fill({{x + 15, y + 8}, {x, y - 1}, {x, y - 15}, {x + 15, y - 6}}, {mix(c, dark, .24f), .9f, .4f});
    };
    for (Vec2 at : {Vec2{0, 17}, Vec2{-17, 7}, Vec2{17, 7}, Vec2{0, -4}, Vec2{-1, 20}})
        block(at.x, at.y);
    if (level(t) > 2) block(-16, 22);
    // a pick
    p.stroke({{26, -12}, {34, 12}}, 2.6f, wood);
    p.stroke({{26, 9}, {35, 13}, {43, 6}}, 3.2f, steel);
}

void mine(const Thing& t) { // iron or gold, depending on the colour
    Pen p = t.pen.moved({0, 0}, 0, {.86f, .86f});
    p.fill({{-52, -10}, {-40, 20}, {-14, 40}, {16, 36}, {40, 18}, {52, -8}, {22, -28}, {-24, -28}},
        {mix(stone, Paint(0x5a5478u), .4f), 1, .9f, 16});
    Luck next{t.seed + 9};
    for (int i = 0; i < 4 + int(level(t)); ++i) {
        Vec2 at{next(-36, 36), next(-14, 24)};
        float s = next(.7f, 1.3f);
        p.fill({at + Vec2{-7 * s, 0}, at + Vec2{-4 * s, 14 * s}, at + Vec2{2 * s, 18 * s}, at + Vec2{8 * s, 2 * s},
                   at + Vec2{0, -4 * s}},
            {t.main, .9f, .9f, 5});
        p.stroke({at + Vec2{-2 * s, 4 * s}, at + Vec2{1 * s, 13 * s}}, 1.3f, white.with(.7f));
    }
    p.fill(curve({{-12, -27}, {-12, -27}, {-11, -8}, {0, -2}, {11, -8}, {12, -28}, {12, -28}}), {0x1a1630u, 1, 0});
    p.stroke({{-13, -28}, {-12, -8}, {0, -1}, {12, -8}, {13, -28}}, 3, wood);
}

void farm(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(rhomb(.84f), {0x8a6a4au, .8f, .4f, 12});
    for (int row = -3; row < 4; ++row) {
        for (int i = -4; i < 5; ++i) {
            if (Vec2 at{float(row) * 9 + float(i) * 6.6f, float(row) * -6.2f + float(i) * 4.5f};
                at.x < 16 || at.y < 4) {
                p.stroke({at, at + Vec2{0, 8}}, 2.6f, Paint(0xe8b84au));
                p.fill(oval(at + Vec2{0, 9}, 2.4f, 3.4f), {0xffd870u, .4f, .3f});
            }
        }
    }
    Pen h = p.moved({26, 8}, 0, {.62f, .62f});
    h.fill(box({-16, 0}, {16, 24}), {plaster, 1, .6f});
    door(h, {0, 0}, 5, 13);
    roof(h, {0, 22}, 23, 20, hue(350, .5f, .7f), .4f);
}

void spirit(const Thing& t) { // springs of fire and water
    Pen p = t.pen.moved({0, 0}, 0, {.86f, .86f});
    bool hot = t.main.r > t.main.b;
    Paint c = hot ? Paint(0xff7a30u) : t.main, core = hot ? Paint(0xffe88au) : mix(c, white, .65f);
    for (int i = 0; i < 9; ++i)
        p.fill(oval({46 * std::cos(float(i) * .698f), 28 * std::sin(float(i) * .698f)}, 10, 7), {stone, 1, .9f});
    p.fill(oval({0, 0}, 40, 23), {mix(c, dark, .35f), .8f, 0});
    p.moved({0, 0}, 0, {1, .6f}).glow({0, 0}, 44, core);
    p.glow({0, 14}, 46, c.with(.6f));
    for (float x : {-16.f, 15.f, 0.f}) {
        float h = x == 0 ? 46 : 30;
        p.fill(curve({{x - 8, 0}, {x - 9, h * .34f}, {x - 1, h}, {x - 1, h}, {x + 9, h * .36f}, {x + 8, 0}, {x, -4}}),
            {c, .9f, .6f});
        p.fill(curve({{x - 4, 1}, {x - 4, h * .26f}, {x, h * .62f}, {x, h * .62f}, {x + 4, h * .26f}, {x + 4, 1}}),
            {core, 0, 0});
    }
}

void ruin(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(rhomb(.7f), {mix(stone, white, .1f), 1, .5f});
    for (auto [x, y, h] : {std::tuple{-28.f, 6.f, 40.f}, {24.f, 10.f, 56.f}, {-2.f, -14.f, 26.f}}) {
        p.fill(box({x - 6, y}, {x + 6, y + h}), {mix(stone, white, .4f), 1, .9f, 6});
        p.fill(box({x - 9, y + h - 2}, {x + 9, y + h + 4}), {mix(stone, white, .4f), .9f, .6f});
    }
    p.fill(box({12, -20}, {32, -8}), {wood, 1, .6f});
    p.fill(curve({{11, -9}, {11, -9}, {14, -1}, {30, -1}, {33, -9}, {33, -9}}), {gold, 1, .8f});
    p.glow({22, -6}, 18, Paint(0xffe08au, .7f));
}

// A walled town on its tile, larger with a higher rank. a: half its width.
void walled(const Thing& t, float a, int houses, float keep) {
    const Pen& p = t.pen;
    float b = a * .6f, wall = 15 + a * .09f;
    Paint lit = mix(stone, white, .16f), shade = mix(stone, dark, .22f);
    auto turret = [&](Vec2 at, float s) { tower(p.moved(at, 0, {s, s}), 0, 9, 30, t.main, 20); };
    p.moved({0, -4}, 0, {1, .62f}).glow({0, 0}, a * 1.5f, Paint(0x0c1430u, .6f));
    p.fill({{-a, 0}, {0, b}, {a, 0}, {0, -b}}, {mix(stone, Paint(0xc8b090u), .5f), .8f, .3f});
    for (float s : {-1.f, 1.f})
        p.fill({{a * s, 0}, {a * s, wall}, {0, b + wall}, {0, b}}, {shade, .9f, .4f});
    turret({0, b}, a / 95);
    Luck next{t.seed + 11};
    for (int i = 0; i < houses; ++i) {
        float y = b * (.62f - 1.2f * float(i) / float(houses)),
              x = (i % 2 ? 1.f : -1.f) * next(.3f, .95f) * (a - std::abs(y) * 1.6f) * .8f, s = next(.5f, .68f);
        if (keep > 0 && i == houses / 2) {
            tower(p.moved({0, y - 4}), 0, a * .13f, keep, t.main, keep * .45f);
            tower(p.moved({-a * .17f, y - 7}), 0, a * .07f, keep * .66f, t.main, keep * .3f);
            tower(p.moved({a * .17f, y - 7}), 0, a * .07f, keep * .66f, t.main, keep * .3f);
            window(p, {0, y + keep * .74f}, 3, 5);
            pennant(p, {0, y + keep * 1.42f}, 16, t.main);
        }
        Pen h = p.moved({x, y - 6}, 0, {s, s});
        h.fill(box({-16, 0}, {16, 22}), {plaster, 1, .6f});
        window(h, {0, 10}, 4, 5);
        roof(h, {0, 20}, 22, 20, i % 3 ? mix(t.main, Paint(0xb0485au), .6f) : t.main, .4f);
    }
    turret({-a, 0}, a / 88);
    turret({a, 0}, a / 88);
    for (float s : {-1.f, 1.f}) {
        p.fill({{a * s, 0}, {a * s, wall}, {0, -b + wall}, {0, -b}}, {s < 0 ? lit : mix(stone, dark, .1f), 1, .5f, 8});
        for (float k = .1f; k < .95f; k += 13 / a)
            p.fill(box({a * s * (1 - k) - 3, -b * k + wall - 1}, {a * s * (1 - k) + 3, -b * k + wall + 6}),
                {s < 0 ? lit : mix(stone, dark, .1f), .8f, .4f});
    }
    turret({0, -b - 2}, a / 80);
    door(p.moved({0, -b - 2}, 0, {a / 80, a / 80}), {0, 0}, 5, 14, true);
}

void around(const Thing& t) { // a ring behind the buttons of a tile, which stays visible in the middle
    const Pen& p = t.pen;
    auto ring = [](float r, float in) {
        Path out;
        for (int i = 0; i <= 60; ++i)
            out.push_back({r * std::cos(float(i) * .10472f), r * std::sin(float(i) * .10472f)});
        for (int i = 60; i >= 0 && in > 0; --i)
            out.push_back({in * std::cos(float(i) * .10472f), in * std::sin(float(i) * .10472f)});
        return out;
    };
    Path dim = ring(74, 0);
    for (Vec2 v : {Vec2{31, 0}, Vec2{0, -21.5f}, Vec2{-31, 0}, Vec2{0, 21.5f}, Vec2{31, 0}})
        dim.push_back(v);
    p.area(dim, Paint(0x1a2250u, .66f), Paint(0x0e1230u, .72f), -74, 74);
    p.area(ring(74, 72.6f), Paint(0xffe7a8u), Paint(0xc08a3au), -74, 74);
    p.area(ring(69.6f, 69), gold.with(.5f), gold.with(.5f), -74, 74);
}

void smallCity(const Thing& t) { walled(t, 62, 5, 0); }
void mainCity(const Thing& t) { walled(t, 62, 6, 44); }
void bigCity(const Thing& t) { walled(t, 63, 10, 56); }

void fortress(const Thing& t) {
    const Pen& p = t.pen;
    p.moved({0, -4}, 0, {1, .6f}).glow({0, 0}, 74, Paint(0x0c1430u, .6f));
    p.fill({{-46, -4}, {0, 24}, {46, -4}, {0, -34}}, {mix(stone, Paint(0xc8b090u), .4f), .9f, .4f});
    for (float x : {-34.f, 34.f})
        tower(p.moved({x, -8}), 0, 9, 34, t.main, 0);
    tower(p.moved({0, -12}), 0, 19, 52, t.main, 0);
    door(p, {0, -12}, 7, 18, true);
    window(p, {0, 24}, 3.4f, 5);
    pennant(p, {0, 44}, 26, t.main);
}

void barrier(const Thing& t) { // a mountain pass
    const Pen& p = t.pen;
    p.fill(box({-66, -22}, {66, 16}), {mix(stone, dark, .08f), 1, .8f, 10});
    for (float x = -66; x < 62; x += 12)
        p.fill(box({x, 16}, {x + 7, 23}), {mix(stone, dark, .08f), .9f, .5f});
    for (float x : {-50.f, 50.f})
        tower(p.moved({x, -26}), 0, 14, 56, t.main, 24);
    tower(p.moved({0, -26}), 0, 24, 54, t.main, 30);
    door(p, {0, -26}, 11, 30, true);
}

constexpr Kind all[] = {{"ground", ground, Kind::Tile}, {"owned", owned, Kind::Tile}, {"chosen", chosen, Kind::Tile},
    {"around", around, Kind::Round}, {"meadow", meadow, Kind::Tile}, {"woods", woods, Kind::Tile},
    {"peak", peak, Kind::Tile}, {"quarry", quarry, Kind::Tile}, {"mine", mine, Kind::Tile}, {"farm", farm, Kind::Tile},
    {"spirit", spirit, Kind::Tile}, {"ruin", ruin, Kind::Tile}, {"smallCity", smallCity, Kind::Tile},
    {"mainCity", mainCity, Kind::Tile}, {"bigCity", bigCity, Kind::Tile}, {"fortress", fortress, Kind::Tile},
    {"barrier", barrier, Kind::Tile}};
} // namespace

std::span<const Kind> tiles() { return all; }
