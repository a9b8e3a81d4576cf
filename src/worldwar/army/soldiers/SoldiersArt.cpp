// A long table for each hero, and one kettle for all of them. Everybody who sits down and eats becomes a soldier.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include "worldwar/army/soldiers/Muster.h"
#include <tuple>

namespace {
using namespace ink;

struct Guest {
    Vec2 at;
    float size;
    float looks; // -1: to the left
    bool fresh;  // a newcomer with a straw hat; all others have helmets
    unsigned seed;
    bool sits = true;
};
void guest(const Pen& pen, const Guest& g);

// --- the harvested field ---

void mill(const Pen& pen, Vec2 at, float s) {
    const Pen p = pen.moved(at, 0, {s, s});
    p.fill({{-19, 0}, {-12, 56}, {12, 56}, {19, 0}}, {0xfff2dcu, 1.4f, .9f, 10});
    roof(p, {0, 54}, 19, 24, Paint(0xd05a48u), .05f);
    door(p, {0, 0}, 6, 16, true);
    for (int i = 0; i < 4; ++i) {
        const Pen w = p.moved({0, 56}, 20 + 90 * float(i));
        w.fill(plank({0, 0}, {0, 46}, 1.6f, 1.4f), {wood, .6f, .3f});
        w.fill(box({1, 12}, {11, 45}), {0xfffaf0u, .9f, .4f, 4});
    }
}

void sheaf(const Pen& pen, Vec2 at, float s) {
    const Pen p = pen.moved(at, 0, {s, s});
    kit::pool(p, {2, 0}, 40, Paint(0x8a4a20u, .4f));
    p.fill(curve({{-13, 0}, {-13, 0}, {-6, 16}, {-17, 36}, {-8, 42}, {0, 45}, {8, 42}, {17, 36}, {6, 16}, {13, 0},
               {13, 0}}),
        {0xf6c048u, 1.4f, .9f, 10});
    p.stroke({{-7, 16}, {0, 14}, {7, 16}}, 4, Paint(0xc0483cu));
    for (float x : {-9.f, -3.f, 3.f, 9.f})
        p.stroke({{x * .5f, 20}, {x, 36}}, 1.2f, Paint(0xb87828u, .7f));
}

void tent(const Pen& pen, Vec2 at, float s, Paint c) {
    const Pen p = pen.moved(at, 0, {s, s});
    kit::pool(p, {0, 0}, 150, Paint(0x8a4a20u, .4f));
    p.fill({{-62, 0}, {-48, 44}, {48, 44}, {62, 0}}, {0xfff4e0u, 1.8f, .8f, 12});
    for (int i = 0; i < 6; i += 2) {
        const float a = -62 + 20.6f * float(i), b = -48 + 16 * float(i);
        p.fill({{a, 0}, {b, 44}, {b + 16, 44}, {a + 20.6f, 0}}, {c, 0, .4f, 10});
    }
    p.fill(curve({{-18, 0}, {-18, 0}, {-4, 40}, {0, 44}, {4, 40}, {18, 0}, {18, 0}}), {0x4a2a38u, 1, 0});
    p.fill(curve({{-56, 42}, {-56, 42}, {-20, 62}, {0, 92}, {0, 92}, {20, 62}, {56, 42}, {56, 42}, {0, 36}}),
        {c, 1.8f, .9f, 16});
    pennant(p, {0, 90}, 22, Paint(0xf4b83cu));
}

void field(const Thing& t) { // number 1: nobody waits behind the tables
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, 200}, {right, top}), along({0, top}, {0, 250}, {0x2f86dcu, 0x5fb4f0u, 0xb0e4f8u, 0xfff2ccu}));
    p.light().beams({0, 430}, 700, 22, Paint(0xfff0c0u, .34f));
    kit::sun(p, {0, 430}, 92, {0xfffbe0u, Paint(0xffe9a0u, .95f)});
    for (auto [x, y, w] : {std::tuple{-250.f, 424.f, 170.f}, {236.f, 428.f, 190.f}, {150.f, 520.f, 130.f}})
        kit::cloud(p, {x, y}, w, Paint(0xffffffu, .95f));
    kit::hills(p, 318, 26, 5, 0x8fc8c0u, 0x6ab08cu);
    kit::hills(p, 288, 14, 12, 0xa4cc6cu, 0x80b058u);
    mill(p, {-262, 292}, .9f);
    p.area(box({left, foot}, {right, 286}), along({0, 286}, {0, -300}, {0xffe08cu, 0xf8c864u, 0xeab052u, 0xd89240u}));
    for (int i = -16; i <= 16; ++i) // stubble in rows that run to the same point as the tables
        for (float z = 1; z < 2.5f; z += .06f) {
            const float s = 1 / z, y = 534 - 747 * s, x = float(i) * 42 * s + 21 * s;
            if (y < 280)
                p.stroke({{x, y}, {x + 1.5f * s, y + 9 * s}}, 2.4f * s,
                    Paint((i + int(z * 17)) % 3 ? 0xc88030u : 0xfff0a8u, .5f));
        }
    for (float x = left; x < right; x += 13) // corn that is still standing
        p.fill(limb({x, 270}, {x + 2, 300 + std::sin(x) * 4}, 5, 6), {0xf2b840u, 1, .8f, 4});
    for (auto [x, y, s] : {std::tuple{-296.f, 232.f, 1.1f}, {-214.f, 262.f, .8f}, {-306.f, 150.f, 1.35f},
             {304.f, 120.f, 1.4f}, {306.f, 20.f, 1.6f}})
        sheaf(p, {x, y}, s);
    for (int i = t.number == 1 ? -1 : 5; i >= 0; --i) // people who wait for a seat
        guest(p, {{118 + 17 * float(i % 3) + 8 * float(i / 3), 238 + 12 * float(i / 3)}, .62f, -1, true,
                     unsigned(i) * 7 + 1, false});
}

// --- the tent of the reserve ---

void prepared(
    const Thing& t) { // 150 wide around its middle; number 1: its people are called, 2: with a board, twice as large
    const Pen& p = t.pen;
    const bool called = t.number == 1, large = t.number == 2;
    if (called) p.light().glow({0, 10}, 84, Paint(0xffe070u, .8f));
    const Pen all = large ? p.moved({0, -20}, 0, {2.1f, 2.1f}) : p;
    if (large) p.light().glow({0, 60}, 170, Paint(0xfff0b0u, .5f));
    tent(all, {2, -30}, 1, called ? 0xf0a42cu : 0x3f78d8u);
    for (int i = 0; i < 4; ++i)
        if (!large || i % 3 == 0)
            guest(all, {{(large ? -62.f : -48.f) + (large ? 41.f : 32.f) * float(i), -42 - 5 * float(i % 2)}, .6f,
                           i < 2 ? 1.f : -1.f, false, unsigned(i) * 5 + 2, false});
    if (large) p.fill(slab({-84, -66}, {84, 12}, 14), {0xfff0d4u, 2.4f, .7f, 8});
}

// --- the kettle ---

void kettle(const Thing& t) { // 300 wide around its middle
    const Pen& p = t.pen;
    kit::pool(p, {0, -92}, 300, Paint(0x8a4020u, .55f));
    p.light().glow({0, -70}, 130, Paint(0xff9030u, .7f));
    for (float s : {-1.f, 1.f}) { // a frame of three poles
        p.fill(plank({s * 122, -98}, {s * 8, 132}, 6, 5), {0x9a5c38u, 2, .9f, 6});
        p.fill(oval({s * 40, -88}, 22, 10), {0x8a7c90u, 1.4f, .9f, 6});
        p.fill(oval({s * 84, -84}, 20, 11), {0x9c8ea4u, 1.4f, .9f, 6});
    }
    for (float x : {-44.f, -8.f, 30.f})
        kit::flame(p, {x, -104}, 62, kit::Torch);
    p.stroke({{0, 126}, {0, 74}}, 5, Paint(0x5a4658u));
    p.band({{-92, 40}, {0, 92}, {92, 40}}, 6, {0x6a5668u, 1.6f, .8f, 4});
    p.fill(curve({{-96, 42}, {-96, 42}, {-112, -6}, {-76, -66}, {0, -82}, {76, -66}, {112, -6}, {96, 42}, {96, 42}}),
        {0xc8402cu, 2.6f, .95f, 34});
    p.fill(oval({0, 42}, 100, 22), {0xf0d8c0u, 2.4f, .8f, 6});
    p.fill(oval({0, 41}, 88, 16), {0x8a3020u, 1, 0});
    p.fill(oval({0, 38}, 84, 13), {0xf4a83cu, 1, .4f, 8});
    for (auto [x, y, c] : {std::tuple{-46.f, 38.f, 0xd84c30u}, {-12.f, 42.f, 0x6ab048u}, {24.f, 34.f, 0xfff0c8u},
             {52.f, 40.f, 0xd84c30u}, {6.f, 33.f, 0xd84c30u}})
        p.fill(oval({x, y}, 8, 4.4f), {c, .8f, .8f, 3});
    for (float s : {-1.f, 1.f})
        p.band({{s * 103, 20}, {s * 126, 14}, {s * 110, -14}}, 8, {0x6a5668u, 1.6f, .8f, 4});
    p.fill(slab({-66, -48}, {66, 10}, 14), {0xfff0d4u, 2, .7f, 8}); // background of the number of servings
}

void steam(const Thing& t) {
    const Pen& p = t.pen;
    for (int i = 0; i < 9; ++i) {
        const float y = -80 + 20 * float(i);
        for (float x : {-44.f, 0.f, 42.f})
            p.glow({x + 16 * std::sin(float(i) * .9f + x), y}, 15 + 3.4f * float(i),
                white.with(.62f - .06f * float(i)));
    }
}

// --- a table ---

void guest(const Pen& pen, const Guest& g) {                       // sits, 60 high
    const Pen p = pen.moved(g.at, 0, {-g.looks * g.size, g.size}); // turned to the left by default
    constexpr unsigned skins[] = {0xffdcbcu, 0xf4c49cu, 0xd89a70u, 0x9c6448u},
                       hairs[] = {0x7a4a2cu, 0x33284cu, 0xe0b050u, 0xb8502cu};
    constexpr unsigned shirts[] = {0xf0e4d0u, 0xe88c58u, 0x86b45cu, 0xe8c04cu};
    const Paint skin(skins[g.seed % 4]), shirt = g.fresh ? Paint(shirts[g.seed / 3 % 4]) : Paint(0x3f66d0u);
    if (g.sits)
        p.fill(slab({-13, -14}, {15, -4}, 4), {0xa4683cu, 1.3f, .8f, 4});
    else
        for (float x : {-6.f, 7.f})
            p.fill(limb({x, -2}, {x - 1, -12}, 5, 5.4f), {0x6a4434u, 1.3f, .7f, 4});
    p.fill(curve({{-13, -6}, {-13, -6}, {-14, 10}, {-7, 22}, {7, 22}, {15, 9}, {15, -6}, {15, -6}}),
        {shirt, 1.7f, .9f, 9});
    if (!g.fresh) p.fill(box({-14, 0}, {15, 5}), {0xf0c45cu, .8f, .6f, 3});
    p.fill(limb({4, 15}, {-15, 8}, 5.4f, 4.6f), {mix(shirt, dark, .06f), 1.3f, .8f, 5}); // holds the spoon
    p.fill(oval({-17, 8}, 4.6f, 4.6f), {skin, 1.2f, .7f, 3});
    p.fill(oval({3, 35}, 18, 17), {Paint(hairs[g.seed / 5 % 4]), 1.7f, .7f, 8});
    p.fill(curve({{-15, 37}, {-14, 26}, {-5, 19}, {6, 21}, {11, 30}, {10, 42}, {-2, 45}}), {skin, 1.2f, .6f, 8});
    for (float x : {-9.f, 2.f}) {
        p.fill(oval({x, 32}, 2.5f, 4.2f), {0x2c2444u, 0, 0});
        p.fill(oval({x - .6f, 34}, 1, 1.3f), {white, 0, 0});
    }
    p.fill(oval({-3.4f, 24.4f}, 2.6f, 1.6f), {0xb04840u, 0, 0});
    if (g.fresh) {
        p.fill(oval({1, 43}, 25, 6.4f), {0xf8d060u, 1.6f, .9f, 5});
        p.fill(curve({{-13, 44}, {-13, 44}, {-10, 56}, {1, 60}, {13, 55}, {15, 44}, {15, 44}, {1, 41}}),
            {0xffdc74u, 1.6f, .9f, 8});
        p.stroke({{-13, 46}, {1, 43}, {15, 46}}, 3.4f, Paint(0xd8503cu));
    } else {
        p.fill(curve({{-17, 38}, {-17, 38}, {-14, 52}, {1, 59}, {17, 52}, {22, 34}, {20, 24}, {20, 24}, {12, 26},
                   {12, 38}, {12, 38}}),
            {0xd4dcecu, 1.7f, .95f, 9});
        p.stroke({{-16, 40}, {0, 43}, {12, 40}}, 3, Paint(0x8a94b4u));
        p.fill(curve({{0, 58}, {0, 58}, {6, 70}, {18, 68}, {24, 56}, {12, 60}}), {0x4c84f0u, 1.3f, .9f, 6});
    }
}

void table(const Thing& t) { // number: table, reach of the stock, present and former guests, in rows
    const Pen p = t.pen.moved({0, -Muster::pictured});
    const int n = t.number / 1000 % 10, taken = t.number / 10 % 10, held = t.number % 10;
    const bool bare = t.number / 100 % 10 == 9; // without a hero it has neither cloth nor seats
    const int cloth = bare ? 0 : t.number / 100 % 10;
    constexpr unsigned cloths[] = {0x4f8fe0u, 0x48a868u, 0xe0503cu, 0x9a62d0u, 0x28a8a0u};
    auto edge = [n](float row, float side, float lift = 0) {
        const float y = Muster::row(row), s = Muster::size(y);
        return Vec2{(Muster::middle(n) + side) * s, y + lift * s};
    };
    auto top = [&](float from, float to, float half, float lift) {
        return Path{edge(from, -half, lift), edge(to, -half, lift), edge(to, half, lift), edge(from, half, lift)};
    };
    const float back = float(Muster::rows) - .35f;
    p.fill(top(-.6f, back, 36, -18), {Paint(0x8a4a20u, .3f), 0, 0}); // shadow
    for (int i = Muster::rows - 1; i >= 0; --i)                      // empty seats
        for (float side : {-1.f, 1.f})
            if (i >= taken && !bare) {
                const float s = Muster::size(Muster::row(float(i)));
                const Pen q = p.moved(edge(float(i), side * 42), 0, {s, s});
                q.fill(slab({-13, -12}, {13, 4}, 7), {0x94603cu, 1.5f, .8f, 4});
                q.fill(oval({0, 4}, 14, 6.4f), {i < cloth ? 0xe8b478u : 0xc09468u, 1.5f, .7f, 5});
            }
    const Path front{edge(-.45f, -25, -16), edge(-.45f, -25, 8), edge(-.45f, 25, 8), edge(-.45f, 25, -16)};
    p.fill(front, {0x8a5030u, 1.8f, .7f, 5});
    p.fill(top(-.45f, back, 25, 8), {0xd09460u, 1.8f, .8f, 6});
    if (cloth) {
        const Paint c(cloths[n]);
        p.fill(top(-.45f, float(cloth) - .4f, 19, 8), {c, 1, .6f, 6});
        p.fill(
            {edge(-.45f, -19, 8), edge(-.45f, -19, -10), edge(-.45f, 0, -20), edge(-.45f, 19, -10), edge(-.45f, 19, 8)},
            {mix(c, dark, .12f), 1.4f, .7f, 6});
        for (float s : {-1.f, 1.f})
            p.stroke({edge(-.45f, s * 15, 8), edge(float(cloth) - .4f, s * 15, 8)}, 1.8f, Paint(0xfff0c0u, .85f));
    }
    for (int i = Muster::rows - 1; i >= 0; --i) {
        const float s = Muster::size(Muster::row(float(i)));
        for (float side : {-1.f, 1.f}) {
            if (i < taken)
                guest(p, {edge(float(i), side * 42), s * .96f, -side, i >= held,
                             unsigned(n * 31 + i * 7 + (side > 0 ? 13 : 2))});
            if (i >= cloth) continue;
            const Pen q = p.moved(edge(float(i), side * 12, 10), 0, {s, s}); // a bowl
            q.fill(curve({{-8, 3}, {-8, 3}, {-5, -4}, {5, -4}, {8, 3}, {8, 3}}), {0xfff4e4u, 1, .8f, 4});
            q.fill(oval({0, 3}, 8, 3.4f), {i < taken ? 0xf4982cu : 0xe4d0b8u, 1, .3f, 3});
            if (i < taken) q.glow({0, 12}, 9, white.with(.5f));
        }
    }
}

void hat(const Thing& t) { // flies up when a guest becomes a soldier
    const Pen& p = t.pen;
    p.fill(oval({0, -8}, 44, 13), {0xf8d060u, 2, .9f, 7});
    p.fill(curve({{-23, -7}, {-23, -7}, {-18, 18}, {0, 25}, {18, 18}, {23, -7}, {23, -7}, {0, -13}}),
        {0xffdc74u, 2, .9f, 10});
    p.stroke({{-23, -4}, {0, -10}, {23, -4}}, 6, Paint(0xd8503cu));
}

void runner(const Thing& t) { // runs from the tent to a seat; number: which person
    guest(t.pen, {{0, -26}, 1, t.number % 2 ? 1.f : -1.f, false, unsigned(t.number) * 5 + 2, false});
}

void pot(const Thing& t) { // moves along a table; odd numbers: under the finger; 2 and 3: a drum
    const Pen& p = t.pen;
    if (t.number % 2 == 1) {
        p.light().glow({0, 0}, 50, Paint(0xffd860u));
        p.fill(oval({0, -2}, 46, 46), {white, 2, 0}, oval({0, -2}, 39, 39));
    }
    for (float s : {-1.f, 1.f}) // arrows in both directions
        p.fill({{-11, s * 37 - 2}, {0, s * 48 - 2}, {11, s * 37 - 2}, {0, s * 40 - 2}}, {0xfff6d0u, 1.4f, .5f});
    if (t.number >= 2) {
        p.fill(curve({{-28, 12}, {-28, 12}, {-26, -18}, {0, -26}, {26, -18}, {28, 12}, {28, 12}}),
            {0x3f66d0u, 2.4f, .95f, 14});
        for (float x : {-24.f, -8.f, 8.f, 24.f})
            p.stroke({{x, 8}, {x * .8f + (x > 0 ? -6.f : 6.f), -18 - 6 * (1 - std::abs(x) / 26)}}, 2.6f, gold);
        p.fill(oval({0, 12}, 29, 10), {0xfff4dcu, 2, .8f, 5});
        for (float s : {-1.f, 1.f}) {
            p.fill(limb({s * 8, 16}, {s * 26, 36}, 2.4f, 2.4f), {wood, 1.2f, .8f, 3});
            p.fill(oval({s * 8, 16}, 4.5f, 4), {0xd8503cu, 1.2f, .8f, 3});
        }
        return;
    }
    for (float s : {-1.f, 1.f})
        p.band({{s * 28, 6}, {s * 39, 4}, {s * 30, -8}}, 5, {0x6a5668u, 1.4f, .8f, 3});
    p.fill(curve({{-29, 10}, {-29, 10}, {-31, -10}, {-20, -25}, {20, -25}, {31, -10}, {29, 10}, {29, 10}}),
        {0xf4b83cu, 2.4f, .95f, 14});
    p.fill(oval({0, 11}, 30, 10), {0xffe9b0u, 2, .8f, 5});
    p.fill(oval({0, 10}, 24, 6.6f), {0xf0842cu, 1, .3f, 4});
    p.fill(limb({6, 10}, {24, 36}, 3, 3), {wood, 1.3f, .8f, 3});
    p.fill(star({0, -8}, 9, 4, 5), {0xfff4d0u, .8f, .5f});
}

void store(const Thing& t) { // the store of one resource; number: the part that the choice uses, in hundredths
    const Pen& p = t.pen;
    constexpr float scarce = .85f;
    const float w = t.half.x - 2, h = t.half.y - 2, share = float(std::clamp(t.number, 0, 100)) / 100;
    p.fill(slab({-w, -h}, {w, h}, 12), {0x3a2418u, 1.6f, 0});
    const Pen in = p.inside(slab({-w + 3, -h + 3}, {w - 3, h - 3}, 9));
    in.area(box({-w, -h}, {w, h}), Paint(0x8a5a34u), Paint(0x6c4428u), -h, h);
    in.area(box({-w, -h}, {-w + 2 * w * share, h}), Paint(share > scarce ? 0xf0684cu : 0xffc850u),
        Paint(share > scarce ? 0xc03c30u : 0xe09030u), -h, h);
}

void vacant(const Thing& t) { // a place without a hero
    const Pen& p = t.pen;
    for (int i = 0; i < 12; ++i) {
        const float a = float(i) * .5236f;
        p.band({{44 * std::cos(a), 18 * std::sin(a)}, {46 * std::cos(a + .15f), 18.6f * std::sin(a + .15f)},
                   {44 * std::cos(a + .3f), 18 * std::sin(a + .3f)}},
            4, {0xfff6dcu, 0, 0});
    }
    p.fill({{-5, 36}, {5, 36}, {5, 25}, {16, 25}, {16, 15}, {5, 15}, {5, 4}, {-5, 4}, {-5, 15}, {-16, 15}, {-16, 25},
               {-5, 25}},
        {0xfff6dcu, 2, .4f, 5});
}

constexpr Kind things[] = {
    {"musterVacant", vacant},
    {"musterField", field, Kind::Endless},
    {"musterKettle", kettle, Kind::Layer},
    {"musterSteam", steam, Kind::Layer, true},
    {"musterTable", table, Kind::Layer},
    {"musterPot", pot},
    {"musterTent", prepared, Kind::Layer},
    {"musterStore", store, Kind::Layer},
    {"musterHat", hat},
    {"musterRunner", runner},
};
} // namespace

FeatureArt SoldiersArt() { return {.things = things}; }
