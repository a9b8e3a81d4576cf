// The land of the world war: the ground, which repeats every four tiles, areas with one holder, water, trees and mines.
// Areas are drawn by their outline: the number in a picture's name says which of the eight tiles around belong to the
// same area, one bit for each in the order of around8 (WorldPos.h).
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"

namespace {
using namespace ink;

constexpr float wide = 150, high = 103;
Vec2 on(float u, float v) { return {wide / 2 * (u - v), -high / 2 * (u + v)}; } // a place on a tile; u, v: -.5 to .5

Path whole(const Pen& p) { return box(p.low(), p.high()); }

struct Grain { // smooth noise that repeats after n * m grains
    unsigned seed;
    float at(int x, int y, int n, int m) const {
        unsigned r = unsigned((x % n + n) % n) * 374761393u + unsigned((y % m + m) % m) * 668265263u;
        r += seed * 2246822519u;
        r = (r ^ r >> 13) * 1274126177u;
        return float((r ^ r >> 16) & 0xffff) / 65535;
    }
    float operator()(float u, float v, int n, int m) const { // u, v: 0 to 1
        u *= float(n);
        v *= float(m);
        const float x = std::floor(u), y = std::floor(v), a = kit::smooth(0, 1, u - x), b = kit::smooth(0, 1, v - y);
        const int i = int(x), k = int(y);
        return std::lerp(std::lerp(at(i, k, n, m), at(i + 1, k, n, m), a),
            std::lerp(at(i, k + 1, n, m), at(i + 1, k + 1, n, m), a), b);
    }
};

// --- the ground ---

constexpr float patternWide = 4 * wide, patternHigh = 4 * high;

void wild(const Thing& t) { // free land, in blue morning shade
    const Pen& p = t.pen;
    const Grain grain{3};
    p.area(whole(p), [&](Vec2 q) {
        const float u = q.x / patternWide + .5f, v = q.y / patternHigh + .5f;
        float n = grain(u, v, 5, 5) * .6f + grain(u, v, 11, 12) * .28f + grain(u, v, 27, 30) * .12f;
        n = std::clamp((n - .5f) * 2.2f + .5f, 0.f, 1.f);
        constexpr float steps = 5; // patches with soft edges
        n = std::floor(n * steps) / steps + std::clamp(n * steps - std::floor(n * steps) - .8f, 0.f, .2f);
        const Paint c = mix(Paint(0x5b8b98u), Paint(0x7aaca0u), n);
        const float a = q.x / wide + q.y / high + .5f, b = q.x / wide - q.y / high + .5f; // along the tiles' edges
        const float line = std::min(std::abs(a - std::round(a)), std::abs(b - std::round(b))) * 85;
        return line < 1.4f ? mix(c, Paint(0x2c5468u), .22f * (1.4f - line)) : c;
    });
    Luck next{9};
    for (int i = 0; i < 230; ++i) {
        const float x = next(-patternWide / 2 + 5, patternWide / 2 - 5),
                    y = next(-patternHigh / 2 + 4, patternHigh / 2 - 7);
        if (i % 9 == 0) {
            p.fill(oval({x, y}, next(2.5f, 5), next(1.5f, 3)), {Paint(0x9fb4c4u, .55f), 0, .5f, 3});
        } else if (i % 9 == 1) {
            p.fill(oval({x, y + 3}, 1.7f, 1.5f), {i % 2 ? Paint(0xf2e6c0u, .8f) : Paint(0xd8c0f0u, .8f), 0, 0});
        } else {
            p.stroke({{x - 3, y + 4}, {x - 1, y}}, 1.3f, Paint(0x9ccab8u, .4f));
            p.stroke({{x, y + 6}, {x, y}}, 1.3f, Paint(0x9ccab8u, .45f));
            p.stroke({{x + 3, y + 4}, {x + 1, y}}, 1.3f, Paint(0x2f5a68u, .4f));
        }
    }
}

// --- areas ---

constexpr float pixels = 85; // pixels between two opposite edges of a tile

// Distance from a place to the outline of its area; corners are round.
float deepAt(float u, float v, int around, float round) {
    const bool a = around & (u > 0 ? 1 : 2), b = around & (v > 0 ? 4 : 8);
    const bool corner = around & (u > 0 ? (v > 0 ? 16 : 32) : (v > 0 ? 64 : 128));
    const float x = (.5f - std::abs(u)) * pixels, y = (.5f - std::abs(v)) * pixels;
    constexpr float far = 999;
    if (a && b) return corner ? far : std::hypot(x, y);
    if (a) return y;
    if (b) return x;
    return x < round && y < round ? round - std::hypot(round - x, round - y) : std::min(x, y);
}

template <class F> void area(const Thing& t, float round, F color) {
    const int around = std::max(t.number, 0);
    t.pen.area(whole(t.pen), [=](Vec2 q) {
        const float u = q.x / wide - q.y / high, v = -q.x / wide - q.y / high;
        const float edge = (.5f - std::max(std::abs(u), std::abs(v))) * pixels + .7f;
        return edge <= 0 ? kit::none : Paint(color(q, deepAt(u, v, around, round))).with(std::min(edge, 1.f));
    });
}

struct Holder {
    Paint line, rim, ground;
    float cover; // opacity over the ground
};
void held(const Thing& t, const Holder& by) {
    area(t, 26, [=](Vec2, float deep) {
        constexpr float lineWide = 3, glow = 26;
        const float d = deep - 2.5f;
        if (d <= 0) return by.rim.with(std::max(0.f, 1 + d) * .9f);
        if (d < lineWide) return mix(by.rim, by.line, std::clamp(d - 2, 0.f, 1.f));
        const float in = std::clamp((d - lineWide) / glow, 0.f, 1.f);
        return mix(mix(by.line, by.ground, .3f).with(.86f), by.ground.with(by.cover), 1 - (1 - in) * (1 - in));
    });
}
void own(const Thing& t) { held(t, {0x74d84au, 0xf6ffb0u, 0x93cc5cu, .74f}); }
void allied(const Thing& t) { held(t, {0x4a9cffu, mix(Paint(0x4a9cffu), white, .55f), 0x5f9ce0u, .58f}); }
void hostile(const Thing& t) { held(t, {0xf0504au, mix(Paint(0xf0504au), white, .55f), 0xc24a5cu, .58f}); }

void lake(const Thing& t) {
    const Grain grain{5};
    area(t, 36, [=](Vec2 q, float deep) {
        const float d = std::min(deep, 90.f) - 8 - 5 * grain(q.x / wide + .5f, q.y / high + .5f, 3, 3);
        auto from = [=](float start, float length) { return std::clamp((d - start) / length, 0.f, 1.f); };
        const Paint water = mix(Paint(0x86dce4u), Paint(0x4188c8u), std::clamp(d / 34, 0.f, 1.f));
        const float wave = std::sin(q.y * .244f + 1.6f * std::sin(q.x * .04189f)); // repeats with the tiles
        Paint c = mix(Paint(0x6fa890u), Paint(0xe0d8b8u), from(-5, 4));            // sand
        c = mix(c, Paint(0xf2ffffu), from(-.7f, 1.4f));                            // foam
        c = mix(c, mix(water, white, std::clamp((wave - .9f) * 8, 0.f, .32f)), from(2, 1.6f));
        return c.with(from(-6, 2));
    });
}

// --- things on tiles; number: how rich the tile is, or which variant ---

void soil(const Pen& p, float r) { p.moved({4, -3}, 0, {1, .62f}).glow({0, 0}, r, Paint(0x123048u, .55f)); }

void fir(const Pen& pen, Vec2 at, float s, Paint c, Paint lit) {
    const Pen p = pen.moved(at, 0, {s, s});
    p.fill(box({-2.5f, -6}, {2.5f, 10}), {mix(c, dark, .4f), 0, 0});
    for (float y : {0.f, 20.f, 40.f, 58.f}) {
        const float w = 30 - y * .36f;
        p.fill(curve({{-w, y + 2}, {-w, y + 2}, {-w * .35f, y + 20}, {0, y + 38}, {0, y + 38}, {w * .35f, y + 20},
                   {w, y + 2}, {w, y + 2}, {w * .5f, y - 3}, {0, y + 1}, {-w * .5f, y - 3}}),
            {mix(c, lit, y / 100), .35f, .7f, 12});
    }
}

void crown(const Pen& pen, Vec2 at, float s, Paint c) { // a round treetop
    const Pen p = pen.moved(at, 0, {s, s});
    p.fill(plank({0, -30}, {1, 10}, 4.4f, 3), {mix(c, dark, .45f), 0, 0});
    struct Lump {
        float x, y, r, dim;
    };
    constexpr Lump lumps[] = {{-22, 8, 17, .12f}, {20, 8, 18, .16f}, {0, 4, 16, .2f}, {-15, 24, 17, 0},
        {15, 25, 17, .05f}, {0, 38, 16, -.12f}, {-1, 20, 14, -.05f}};
    for (auto [x, y, r, dim] : lumps) {
        const Paint shade = dim > 0 ? mix(c, Paint(0x12304cu), dim * 1.6f) : mix(c, Paint(0xe8ffd8u), -dim);
        p.fill(oval({x, y}, r, r * .86f), {shade, .3f, .75f, 12});
    }
}

void woods(const Thing& t) { // denser on richer tiles
    const Pen& p = t.pen;
    Luck next{unsigned(t.number) * 77 + 5};
    const int many = 5 + t.number % 8;
    soil(p, 74);
    std::vector<Vec2> places;
    for (int i = 0; i < many; ++i) { // trees at the back come first
        const float y = 30 - 64 * float(i) / float(many - 1), w = 58 * (1 - std::abs(y) / 56);
        const float x = (i % 2 ? 1.f : -1.f) * next(.25f, 1) * w - (i % 3 == 0 ? w * .2f : 0);
        places.push_back({std::clamp(x, -54.f, 54.f), y});
    }
    for (int i = 0; i < many; ++i) {
        const Vec2 at = places[size_t(i)];
        if ((i + t.number) % 5 < 3)
            fir(p, at, next(.42f, .56f), mix(Paint(0x2f6e70u), Paint(0x3f8468u), next(0, 1)), 0xb8dca0u);
        else
            crown(p, at + Vec2{0, 14}, next(.4f, .5f), mix(Paint(0x4c9a68u), Paint(0x82b45cu), next(0, 1)));
    }
}

void peaks(const Thing& t) { // two broad faces, one warm, one violet
    const Pen& p = t.pen;
    soil(p, 82);
    Luck next{unsigned(t.number) * 31 + 7};
    const bool turned = t.number % 2;
    struct Peak {
        float x, y, w, h;
    };
    const Peak behind{turned ? 30.f : -30.f, 8, next(44, 50), next(50, 64)};
    const Peak before{turned ? -14.f : 12.f, -6, next(60, 66), next(82, 98)};
    for (const Peak& m : {behind, before}) {
        const Pen q = p.moved({m.x, m.y});
        const float h = m.h, w = m.w, r = next(-5, 7);
        q.fill(curve({{-w, -10}, {-w, -10}, {-w * .7f, h * .2f}, {-w * .42f, h * .5f}, {r - 9, h * .9f}, {r, h},
                   {r + 9, h * .88f}, {w * .42f, h * .48f}, {w * .7f, h * .2f}, {w, -10}, {w, -10}, {w * .3f, -20},
                   {-w * .4f, -20}}),
            {0xc7a9b6u, 1.1f, .5f, 16});
        q.fill(
            curve({{r + 1, h * .97f}, {r + 1, h * .97f}, {r + 9, h * .86f}, {w * .42f, h * .47f}, {w * .7f, h * .19f},
                {w * .97f, -9}, {w * .97f, -9}, {w * .3f, -18}, {r - 6, -19}, {r - 6, -19}, {r + 8, h * .2f},
                {r + 8, h * .2f}, {r - 4, h * .44f}, {r - 4, h * .44f}, {r + 7, h * .66f}, {r + 7, h * .66f}}),
            {0x66669cu, 0, .25f, 12});
        q.fill({{-w * .42f, h * .5f}, {r - 9, h * .9f}, {r, h * .985f}, {r + 2, h * .8f}, {r - 5, h * .68f},
                   {r - 10, h * .74f}, {r - 15, h * .56f}, {r - 21, h * .62f}},
            {0xfff4e8u, 0, .15f});
        q.fill({{r, h * .985f}, {r + 9, h * .87f}, {w * .34f, h * .58f}, {r + 14, h * .66f}, {r + 9, h * .58f},
                   {r + 3, h * .74f}},
            {0xaeb6e4u, 0, 0});
    }
    for (Vec2 v : {Vec2{-52, -12}, Vec2{-40, -22}, Vec2{50, -10}})
        fir(p, v, next(.24f, .32f), 0x2f6e70u, 0xa8d0a0u);
}

void field(const Thing& t) { // wheat, sown along the edges of the tile
    const Pen& p = t.pen;
    constexpr int strips = 6;
    const int sown = 4 + t.number % 8 / 3; // richer tiles have more rows
    const bool mill = t.number % 2;
    for (int i = strips - sown; i < strips; ++i) {
        const float u = -.4f + .135f * float(i), to = u + .12f;
        const bool green = i % 3 == 1;
        p.fill({on(u, -.41f), on(to, -.41f), on(to, .41f), on(u, .41f)},
            {green ? Paint(0x9fbe58u) : Paint(0xd9a64au), .5f, .4f, 5});
        for (float v = -.38f; v < .4f; v += .062f) {
            if (i <= 1 && v <= -.02f && mill) continue; // place of the mill
            const Vec2 q = on(u + .06f, v);
            p.stroke({q, q + Vec2{0, 8}}, 3, green ? Paint(0xc2dc70u) : Paint(0xffd76eu));
            p.stroke({q + Vec2{2, 0}, q + Vec2{2.6f, 6}}, 1.4f, Paint(0xb07a34u, .7f));
        }
    }
    if (!mill) { // sheaves at the edge
        for (Vec2 at : {Vec2{-22, 22}, Vec2{-34, 14}, Vec2{-46, 6}}) {
            const Pen sheaf = p.moved(at);
            sheaf.fill({{-5, 0}, {-2.5f, 8}, {2.5f, 8}, {5, 0}}, {0xc8923cu, .8f, .6f, 3});
            for (float lean : {-6.f, 6.f, -3.f, 3.f, 0.f}) {
                sheaf.stroke({{lean * .3f, 7}, {lean, 15}}, 2, Paint(0xe0ae4cu));
                sheaf.fill(oval({lean * 1.1f, 18 - std::abs(lean) * .35f}, 2.4f, 4.4f), {0xffd76eu, .6f, .6f, 2});
            }
            sheaf.stroke({{-3, 8}, {3, 8}}, 2.2f, Paint(0xa8643au));
        }
        return;
    }
    const Pen house = p.moved({-2, 22}, 0, {.62f, .62f});
    house.fill({{-15, 0}, {-10, 40}, {10, 40}, {15, 0}}, {plaster, 1, .8f, 8});
    door(house, {0, 0}, 5, 14, true);
    roof(house, {0, 38}, 15, 18, 0xc0584au, .05f);
    for (int i = 0; i < 4; ++i) {
        const Pen wing = house.moved({0, 40}, 24 + 90 * float(i));
        wing.fill(plank({0, 0}, {0, 34}, 1.4f, 1.2f), {wood, .5f, .3f});
        wing.fill(box({1, 9}, {9, 33}), {0xfff4dcu, .8f, .4f, 4});
    }
}

void quarry(const Thing& t) {
    const Pen& p = t.pen;
    soil(p, 70);
    const Paint c(0xb4b0bcu);
    auto block = [&](float x, float y, float s) {
        const Pen q = p.moved({x, y}, 0, {s, s});
        q.fill({{-17, 8}, {0, 18}, {17, 8}, {0, -2}}, {mix(c, Paint(0xfff0dcu), .6f), .8f, .3f});
        q.fill({{-17, 8}, {0, -2}, {0, -18}, {-17, -8}}, {c, .8f, .3f});
        q.fill({{17, 8}, {0, -2}, {0, -18}, {17, -8}}, {mix(c, Paint(0x4a4478u), .42f), .8f, .3f});
    };
    struct Block {
        float x, y, s;
    };
    for (auto [x, y, s] : {Block{2, 22, 1.25f}, Block{-26, 10, 1.1f}, Block{28, 8, 1.2f}, Block{-2, 0, 1.05f},
             Block{-30, -9, .7f}, Block{30, -14, .62f}, Block{4, -22, .8f}})
        block(x, y, s);
    if (t.number > 3) block(2, 46, 1);
    p.stroke({{-14, -28}, {-20, 2}}, 2.6f, Paint(0xb57a48u)); // a pick
    p.stroke({{-30, -4}, {-20, 4}, {-10, 0}}, 3.2f, Paint(0xe8f0ffu));
}

void mine(const Thing& t) { // a hill with shining iron
    const Pen& p = t.pen;
    soil(p, 68);
    p.fill(curve({{-50, -14}, {-50, -14}, {-42, 12}, {-18, 32}, {12, 31}, {36, 14}, {49, -12}, {49, -12}, {24, -25},
               {-26, -25}}),
        {0x9691b2u, 1, .9f, 16});
    p.fill(curve({{8, 31}, {8, 31}, {36, 14}, {49, -12}, {49, -12}, {24, -25}, {6, -25}, {6, -25}, {16, 2}}),
        {Paint(0x4a4680u, .42f), 0, 0});
    p.fill(curve({{-40, 14}, {-40, 14}, {-18, 34}, {12, 33}, {35, 16}, {35, 16}, {24, 15}, {15, 20}, {4, 14}, {-8, 21},
               {-20, 13}, {-29, 18}}), // overgrown with grass
        {0x6fae7cu, .8f, .8f, 7});
    Luck next{unsigned(t.number) * 19 + 9};
    for (int i = 0; i < 3 + t.number % 8; ++i) {
        const float s = next(.7f, 1.1f);
        const Pen q = p.moved({i % 2 ? next(15, 36) : next(-38, -15), next(-14, 6)}, next(-25, 25), {s, s});
        q.fill({{-7, 0}, {-4, 13}, {2, 18}, {8, 3}, {0, -4}}, {0xb4d0f4u, .9f, .9f, 5});
        q.stroke({{-2, 4}, {1, 13}}, 1.3f, white.with(.8f));
    }
    p.fill(curve({{-12, -25}, {-12, -25}, {-11, -7}, {0, 0}, {11, -7}, {12, -25}, {12, -25}}), {0x1a1630u, 1, 0});
    p.stroke({{-13, -26}, {-12, -6}, {0, 2}, {12, -6}, {13, -26}}, 3.4f, wood);
    p.light().glow({0, -14}, 14, Paint(0xffb050u, .8f));
    const Pen cart = p.moved({25, -27}); // a cart full of ore
    cart.fill(curve({{-9, 5}, {-5, 12}, {5, 12}, {9, 5}}), {0x8fb0dcu, .8f, .8f, 4});
    cart.fill({{-11, 6}, {11, 6}, {8, -4}, {-8, -4}}, {wood, .9f, .6f, 4});
    for (float x : {-5.f, 5.f})
        cart.fill(oval({x, -5}, 3.2f, 3.2f), {0x54506cu, .8f, .6f});
}

void spring(const Thing& t, Paint c, Paint core) { // an orb above its spring
    const Pen& p = t.pen;
    soil(p, 66);
    auto stones = [&](bool front, Paint color) {
        for (int i = 0; i < 10; ++i)
            if (const float a = float(i) * .628f; (std::sin(a) <= -.2f) == front)
                p.fill(oval({42 * std::cos(a), 26 * std::sin(a)}, 10, 7.5f), {color, .9f, .9f, 6});
    };
    stones(false, 0x9c96b4u);
    p.fill(oval({0, 0}, 38, 23), {mix(c, dark, .3f), .8f, 0});
    p.moved({0, 0}, 0, {1, .6f}).glow({0, 0}, 44, core);
    p.glow({0, 16}, 52, c.with(.75f));
    const float tall = 1 + .06f * float(std::max(t.number, 0));
    for (auto [x, least] : {std::pair{-17.f, 32.f}, {16.f, 36.f}, {0.f, 50.f}}) {
        const float h = least * tall;
        p.fill(curve({{x - 9, 0}, {x - 10, h * .34f}, {x - 1, h}, {x - 1, h}, {x + 10, h * .36f}, {x + 9, 0}, {x, -4}}),
            {c, .8f, .6f});
        p.fill(curve({{x - 4, 1}, {x - 5, h * .26f}, {x, h * .66f}, {x, h * .66f}, {x + 5, h * .26f}, {x + 4, 1}}),
            {core, 0, 0});
    }
    stones(true, 0xb4aec6u);
}
void fire(const Thing& t) { spring(t, 0xff7a30u, 0xfff4b0u); }
void water(const Thing& t) { spring(t, 0x48b8ffu, 0xe0fbffu); }
void sap(const Thing& t) { spring(t, 0x5ed06au, 0xf2ffc0u); }

void heath(const Thing& t) {
    Luck next{unsigned(t.number) * 13 + 3};
    for (int i = 0; i < 3; ++i) {
        const float x = -38 + 38 * float(i) + next(-9, 9), y = next(-1, 1) * (30 - std::abs(x) * .5f);
        if (i == t.number % 4) continue;
        const int what = (t.number + i) % 3;
        if (what == 0) crown(t.pen, {x, y + 10}, next(.22f, .34f), 0x5aa070u);
        if (what == 1)
            t.pen.fill(curve({{x - 8, y}, {x - 5, y + 9}, {x + 3, y + 10}, {x + 9, y}}), {0x9ea2bcu, .8f, .9f, 7});
        for (int k = 0; k < 5 && what == 2; ++k) {
            const float a = x + next(-12, 12), b = y + next(-5, 5);
            t.pen.stroke({{a, b}, {a, b + 6}}, 1.2f, Paint(0x4f9a6au));
            t.pen.fill(oval({a, b + 7}, 2.6f, 2.3f), {k % 2 ? Paint(0xffe08au) : Paint(0xf6b8d8u), .4f, 0});
        }
    }
}

void ruins(const Thing& t) { // overgrown ruins of an older kingdom
    const Pen& p = t.pen;
    soil(p, 68);
    p.fill(oval({0, -4}, 50, 26), {0xa49cc0u, .8f, .5f, 8});
    struct Column {
        float x, y, h;
    };
    for (auto [x, y, h] :
        {Column{-30, 8, 34}, Column{4, 14, 48}, Column{32, 6, 26}, Column{-14, -12, 20}, Column{20, -14, 40}}) {
        p.fill(box({x - 5.5f, y}, {x + 5.5f, y + h}), {0xe0d6f0u, .9f, .9f, 5});
        p.fill(slab({x - 8.5f, y + h - 2}, {x + 8.5f, y + h + 4}, 1.5f), {0xf2ecfcu, .9f, .6f, 3});
        p.fill(slab({x - 8, y - 3}, {x + 8, y + 2}, 1.5f), {0xc8bce0u, .9f, .5f, 3});
    }
    p.light().glow({4, 6}, 34 + 4 * float(t.number), Paint(0xffd878u, .6f));
    crown(p, {-40, 2}, .26f, 0x5aa070u);
    crown(p, {44, -8}, .22f, 0x6ab070u);
}

constexpr Kind things[] = {
    {"worldGround", wild, Kind::Layer},
    {"worldOwn", own, Kind::Tile},
    {"worldAllied", allied, Kind::Tile},
    {"worldHostile", hostile, Kind::Tile},
    {"worldLake", lake, Kind::Tile},
    {"worldHeath", heath, Kind::Tile},
    {"worldWoods", woods, Kind::Tile},
    {"worldField", field, Kind::Tile},
    {"worldMine", mine, Kind::Tile},
    {"worldQuarry", quarry, Kind::Tile},
    {"worldFire", fire, Kind::Tile},
    {"worldWater", water, Kind::Tile},
    {"worldSap", sap, Kind::Tile},
    {"worldPeaks", peaks, Kind::Tile},
    {"worldRuins", ruins, Kind::Tile},
};
} // namespace

FeatureArt WorldLandArt() { return {.things = things}; }
