// Towns of the world war behind their round walls. The number is the holder (WorldSide): roofs and flags have the
// colour of the holder's land.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"

namespace {
using namespace ink;

constexpr unsigned roofsOf[] = {0x8f86b8u, 0x3fae62u, 0x4684e0u, 0xd24a48u}; // by WorldSide
// The number names the holder. From 4 on the same pictures are mirrored.
unsigned sideOf(const Thing& t) { return unsigned(std::clamp(t.number, 0, 7) % 4); }
float turnOf(const Thing& t) { return t.number < 4 ? 1.f : -1.f; }
constexpr float radians = .0174533f;

// All lengths are for a town 300 wide.
struct Town {
    const Thing& t;
    Pen p = t.pen.moved({0, 0}, 0, {.5f * turnOf(t), .5f});
    Paint roofs = Paint(roofsOf[sideOf(t)]), warmRoof{0xd8785au};
    Paint wallLit{0xe0d2ccu}, wallDim{0x77749eu};
    static constexpr float rx = 118, ry = 74, wallHigh = 27;

    void yard() const {
        p.moved({10, -16}, 0, {1, .66f}).glow({0, 0}, 138, Paint(0x10283cu, .9f));
        p.fill(oval({0, 0}, rx, ry), {0xcfae8au, 1, .4f, 20});
    }
    void wall(float from, float to, bool front) const { // from, to: in degrees
        constexpr float piece = 9;
        const int many = int((to - from) / piece);
        for (int i = 0; i < many; ++i) {
            const float a = (from + piece * float(i)) * radians, b = a + piece * radians;
            const Vec2 l{rx * std::cos(a), ry * std::sin(a)}, r{rx * std::cos(b), ry * std::sin(b)};
            const float light = std::clamp(.5f - std::cos((a + b) / 2) * .55f, 0.f, 1.f);
            const Paint c = front ? mix(wallDim, wallLit, light) : mix(wallDim, Paint(0x4a4874u), .4f);
            p.fill({l, l + Vec2{0, wallHigh}, r + Vec2{0, wallHigh}, r}, {c, 0, .25f, 10});
            const Vec2 m = (l + r) * .5f;
            const float w = std::abs(r.x - l.x) * .3f + 1.2f;
            p.fill(box({m.x - w, m.y + wallHigh - 1}, {m.x + w, m.y + wallHigh + 7}),
                {mix(c, white, front ? .16f : 0.f), .6f, .3f, 4});
            if (!front || i % 2 == 0) continue;
            p.stroke({m + Vec2{-4, 9}, m + Vec2{4, 9}}, 1.4f, wallDim.with(.5f));
            p.stroke({m + Vec2{3, 17}, m + Vec2{9, 17}}, 1.4f, wallDim.with(.4f));
        }
    }
    void turret(float angle, float s) const {
        const float a = angle * radians;
        const Pen q = p.moved({rx * std::cos(a), ry * std::sin(a) - 4}, 0, {s, s});
        q.fill(box({-13, 0}, {13, 44}), {mix(wallLit, wallDim, .25f + .3f * std::cos(a)), 1, .8f, 10});
        q.fill(box({-16, 41}, {16, 49}), {mix(wallLit, white, .3f), .9f, .5f});
        q.fill(curve({{-20, 48}, {-20, 48}, {-9, 64}, {0, 86}, {0, 86}, {9, 64}, {20, 48}, {20, 48}, {0, 44}}),
            {roofs, 1, .9f, 12});
        window(q, {0, 24}, 3.2f, 5.5f);
    }
    void house(Vec2 at, float s, Paint c) const {
        const Pen q = p.moved(at, 0, {s, s});
        q.fill({{-17, 0}, {-17, 22}, {2, 22}, {2, 0}}, {plaster, .9f, .4f});
        q.fill({{2, 0}, {2, 22}, {17, 27}, {17, 5}}, {mix(plaster, Paint(0x6a5a90u), .45f), .9f, .3f});
        q.fill({{-21, 20}, {-9, 44}, {10, 47}, {2, 18}}, {c, .9f, .7f, 10});
        q.fill({{2, 18}, {10, 47}, {21, 25}}, {mix(c, dark, .3f), .9f, .3f});
        window(q, {-8, 9}, 3.6f, 4.6f);
    }
    void keep(float x, float y, float w, float h, float cone) const {
        p.fill(box({x - w, y}, {x + w, y + h}), {mix(wallLit, wallDim, .12f), 1.1f, .9f, w * .8f});
        p.fill(box({x + w * .3f, y}, {x + w, y + h}), {Paint(0x4a4480u, .3f), 0, 0});
        p.fill(box({x - w - 4, y + h - 5}, {x + w + 4, y + h + 4}), {mix(wallLit, white, .35f), 1, .5f, 5});
        const float foot = y + h + 3;
        p.fill(curve({{x - w - 7, foot}, {x - w - 7, foot}, {x - w * .45f, y + h + cone * .4f}, {x, y + h + cone},
                   {x, y + h + cone}, {x + w * .45f, y + h + cone * .4f}, {x + w + 7, foot}, {x + w + 7, foot},
                   {x, y + h - 2}}),
            {roofs, 1.1f, .95f, w});
        window(p, {x, y + h * .7f}, w * .2f + 1, w * .3f + 2);
    }
    void flag(float y) const { // the player's own flag shows the rising sun
        const bool own = sideOf(t) == 1;
        p.stroke({{0, y}, {0, y + 42}}, 2.6f, wood);
        const Pen q = p.moved({0, y - 150});
        q.fill(curve({{-1, 191}, {-1, 191}, {-18, 194}, {-34, 187}, {-52, 190}, {-52, 190}, {-43, 178}, {-52, 165},
                   {-52, 165}, {-32, 163}, {-18, 169}, {-1, 166}, {-1, 166}}),
            {own ? Paint(0x2f74e8u) : roofs, 1, .8f, 9});
        if (own) kit::sign(q, {-22, 177}, 12, kit::Sun, 0xffe070u);
    }
    void gate() const {
        const Pen g = p.moved({0, -ry - 3});
        g.glow({0, 8}, 60, Paint(0xffb850u, .5f));
        for (float x : {-24.f, 24.f}) {
            const Pen q = g.moved({x, 0});
            q.fill(box({-11, 0}, {11, 46}), {mix(wallLit, wallDim, x < 0 ? .05f : .3f), 1, .8f, 9});
            q.fill(box({-14, 43}, {14, 50}), {mix(wallLit, white, .3f), .9f, .5f});
            q.fill(curve({{-17, 49}, {-17, 49}, {0, 78}, {0, 78}, {17, 49}, {17, 49}, {0, 46}}), {roofs, 1, .9f, 10});
            window(q, {0, 26}, 2.8f, 5);
        }
        g.fill(box({-14, 0}, {14, 36}), {wallLit, .9f, .5f});
        door(g, {0, 0}, 10, 26, true);
    }

    enum Middle { Houses, Castle, Palace };
    void build(Middle middle) const {
        yard();
        wall(0, 180, false);
        for (auto [angle, s] : {std::pair{22.f, .8f}, {158.f, .8f}, {66.f, .74f}, {114.f, .74f}})
            turret(angle, s);
        house({-62, 22}, .86f, roofs);
        house({62, 22}, .86f, warmRoof);
        house({-30, 38}, .8f, warmRoof);
        house({36, 36}, .8f, roofs);
        if (middle == Palace) {
            keep(-54, 6, 12, 58, 36);
            keep(56, 6, 12, 54, 36);
        }
        if (middle != Houses) {
            const float more = middle == Palace ? 26.f : 0.f;
            keep(-30, 8, 13, 72 + more, 40);
            keep(32, 8, 13, 64 + more, 38);
            keep(0, 0, 20, 98 + more, 54);
            flag(150 + more);
            door(p, {0, 0}, 8, 22, true);
        }
        house({-78, -12}, 1, warmRoof);
        house({78, -10}, .98f, roofs);
        house({-44, -14}, 1.02f, roofs);
        house({46, -16}, 1, warmRoof);
        house({-22, -34}, .98f, warmRoof);
        house({24, -36}, 1, roofs);
        for (Vec2 v : {Vec2{-2, -22}, Vec2{-66, -32}, Vec2{68, -32}})
            kit::tree(p, v + Vec2{0, -8}, 26, kit::Leaves, 0x5aa858u);
        wall(180, 360, true);
        for (auto [angle, s] : {std::pair{180.f, .9f}, {0.f, .9f}, {214.f, .98f}, {326.f, .98f}})
            turret(angle, s);
        gate();
    }
};

void city(const Thing& t) { Town{t}.build(Town::Castle); }
void small(const Thing& t) { Town{t}.build(Town::Houses); }
void large(const Thing& t) {
    t.pen.light().glow({0, 40}, 76, Paint(0xffd070u, .5f));
    Town{t}.build(Town::Palace);
}

void pass(const Thing& t) { // a gate in the wall between two rocks
    const Pen p = t.pen.moved({0, 0}, 0, {turnOf(t), 1});
    const Paint roofs(roofsOf[sideOf(t)]), stoneLit(0xd8cccau), stoneDim(0x8480a8u);
    p.moved({4, -4}, 0, {1, .6f}).glow({0, 0}, 84, Paint(0x123048u, .6f));
    for (float side : {-1.f, 1.f}) {
        p.fill(curve({{side * 70, -16}, {side * 70, -16}, {side * 64, 26}, {side * 50, 46}, {side * 36, 30},
                   {side * 34, -20}, {side * 34, -20}}),
            {side < 0 ? Paint(0xb8a2b8u) : Paint(0x7c78a8u), 1, .7f, 14});
    }
    p.fill(box({-44, -16}, {44, 22}), {mix(stoneLit, stoneDim, .25f), 1, .6f, 10});
    for (float x = -42; x < 38; x += 13)
        p.fill(box({x, 21}, {x + 8, 28}), {stoneLit, .8f, .4f, 4});
    for (float x : {-26.f, 26.f}) {
        p.fill(box({x - 11, -20}, {x + 11, 40}), {mix(stoneLit, stoneDim, x < 0 ? .05f : .3f), 1, .8f, 9});
        p.fill(box({x - 14, 37}, {x + 14, 44}), {stoneLit, .9f, .5f});
        p.fill(curve({{x - 17, 43}, {x - 17, 43}, {x, 76}, {x, 76}, {x + 17, 43}, {x + 17, 43}, {x, 40}}),
            {roofs, 1, .9f, 10});
        window(p, {x, 20}, 2.8f, 5);
    }
    p.light().glow({0, -8}, 30, Paint(0xffb850u, .7f));
    door(p, {0, -20}, 12, 30, true);
}

void fortress(const Thing& t) { // a square tower on a mound, with a palisade
    const Pen& p = t.pen;
    const Paint roofs(roofsOf[sideOf(t)]), lit(0xe0d2ccu), dim(0x7a76a4u);
    p.moved({4, -4}, 0, {1, .62f}).glow({0, 0}, 78, Paint(0x123048u, .6f));
    p.fill(oval({0, -6}, 58, 30), {0xb89a78u, 1, .5f, 12});
    auto fence = [&](float from, float to) {
        for (float a = from; a <= to; a += 14) {
            const Vec2 q{52 * std::cos(a * radians), -6 + 26 * std::sin(a * radians)};
            p.fill({q + Vec2{-4, 0}, q + Vec2{-4, 14}, q + Vec2{0, 20}, q + Vec2{4, 14}, q + Vec2{4, 0}},
                {0xa8744cu, .8f, .6f, 4});
        }
    };
    fence(14, 170);
    for (auto [x, w, h] : {std::tuple{-24.f, 11.f, 36.f}, {24.f, 11.f, 32.f}, {0.f, 18.f, 58.f}}) {
        p.fill(box({x - w, -8}, {x + w, h}), {mix(lit, dim, .15f), 1, .9f, 12});
        p.fill(box({x + w * .3f, -8}, {x + w, h}), {Paint(0x4a4480u, .28f), 0, 0});
        for (float k = x - w - 3; k < x + w; k += 8)
            p.fill(box({k, h - 2}, {k + 5, h + 6}), {lit, .8f, .4f, 3});
        window(p, {x, h * .62f}, w * .2f + 1, w * .3f + 2);
    }
    p.stroke({{0, 62}, {0, 92}}, 2, wood);
    p.fill(curve({{1, 91}, {1, 91}, {14, 93}, {30, 89}, {30, 89}, {24, 81}, {30, 74}, {30, 74}, {14, 72}, {1, 76},
               {1, 76}}),
        {sideOf(t) == 1 ? Paint(0x2f74e8u) : roofs, 1, .8f, 8});
    door(p, {0, -8}, 8, 20, true);
    fence(190, 246);
    fence(294, 350);
}

constexpr Kind things[] = {
    {"worldCity", city, Kind::Tile},
    {"worldSmall", small, Kind::Tile},
    {"worldLarge", large, Kind::Tile},
    {"worldPass", pass, Kind::Tile},
    {"worldFort", fortress, Kind::Tile},
};
} // namespace

FeatureArt WorldTownArt() { return {.things = things}; }
