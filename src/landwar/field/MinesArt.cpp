// The field of the land war: a terraced mountain at sunrise, its mines, and the signs of their holders.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "landwar/field/MinePlaces.h"

namespace {
using namespace ink;
const Paint lantern(0xffb050u), night(0x17142eu);

// --- the mountain ---

struct Mountain {
    Pen p;
    int star;
    std::vector<MinePlaces::Row> rows = MinePlaces{star}.rows();
    float top = rows.front().y;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};

    // Light comes from behind the summit, so the upper part is warm and the lower part dark.
    float dawn(float y) const { return std::clamp((y + 132) / 460, 0.f, 1.f); }

    void sky() const {
        const float horizon = top - 226;
        p.area(box({low.x, horizon - 100}, high),
            along({0, horizon + 380}, {0, horizon}, {0x151a4cu, 0x6a4880u, 0xf08a70u}));
        const Vec2 sun{0, top + 12};
        p.glow(sun, 330, Paint(0xffb060u, .75f));
        p.beams(sun, 430, 30, Paint(0xffe0a0u, .24f));
        p.glow(sun, 150, Paint(0xfff2c0u, .95f));
        kit::stars(p, top + 10, 40, 31, .9f);
        if (top < 150) greatMountain();
        range(top - 152, 60, 0x9a5c86u);
        range(top - 186, 50, 0x6a4880u);
    }
    void greatMountain() const { // the mountain with six stars, in the distance
        const float foot = top - 190, peak = top + .62f * (340 - top);
        kit::sun(p, {196, peak + 20}, 30, kit::moonlight);
        kit::cloud(p, {-70, peak + 50}, 150, Paint(0xb090c8u, .4f));
        kit::cloud(p, {236, peak - 70}, 180, Paint(0xd090a8u, .4f));
        const Pen far = p.moved({-176, foot}, 0, {1, (peak - foot) / 100});
        for (int i = 0; i < 7; ++i) { // terraces
            const float y = 13.f * float(i), half = 176 - 23.f * float(i);
            far.area({{-half - 12, y}, {-half, y + 13}, {half, y + 13}, {half + 12, y}},
                mix(Paint(0x8c5890u), Paint(0x544488u), float(i) / 6), Paint(0xa8648cu, .9f), y - 6, y + 13);
        }
        p.light().glow({-176, peak + 6}, 90, Paint(0x60a8ffu, .5f));
        for (auto [x, size] : {std::pair{-200.f, 44.f}, {-152.f, 40.f}, {-176.f, 74.f}})
            kit::crystal(p, {x, peak - 12}, size, 0x70b4f0u);
        Luck next{9};
        for (int i = 0; i < 26; ++i) { // lamps of the miners
            const float k = next(.05f, .85f);
            p.light().glow({-176 + next(-150, 150) * (1 - k), foot + k * (peak - foot)}, 7, Paint(0xffc060u, .9f));
        }
    }
    void range(float y, float tall, Paint c) const { // distant mountains
        Path out{{low.x, y - 180}};
        for (float x = low.x; x <= high.x + 17; x += 17)
            out.push_back({x, y + tall * std::abs(std::sin(x * .021f + tall)) * (.6f + .4f * std::sin(x * .07f))});
        out.push_back({high.x + 17, y - 180});
        p.area(out, c, mix(c, Paint(0x3a2c60u), .6f), y - 124, y + tall);
    }

    struct Step { // back, edge: half the width of its floor, behind and in front
        float y, back, edge, foot;
        unsigned seed;
        bool whole; // reaches from side to side
    };
    void terrace(const Step& s) const {
        const Paint floorFar = mix(Paint(0x54507eu), Paint(0xb87480u), dawn(s.y));
        const Paint floorNear = mix(Paint(0x8480a8u), Paint(0xeeb49cu), dawn(s.y));
        const Paint brink = mix(Paint(0xaeb0d8u), Paint(0xffe0b0u), dawn(s.y)).with(.85f);
        const float back = s.y + 30, front = s.y - 34;
        Luck next{s.seed};
        const int facets = int(s.edge / 13);
        std::vector<Vec2> edge; // uneven, and curved towards the viewer
        for (int i = 0; i <= facets; ++i) {
            const float k = 2 * float(i) / float(facets) - 1, bulge = s.whole ? 10 : 5;
            const float off = i && i < facets ? next(-5, 5) : 0;
            edge.push_back({k * s.edge + off, front - next(-3, 4) - bulge * (1 - k * k)});
        }
        for (int i = 0; i < facets; ++i)
            face(s, edge[size_t(i)], edge[size_t(i) + 1], next);
        Path top{{-s.back, back}};
        top.insert(top.end(), edge.begin(), edge.end());
        top.push_back({s.back, back});
        p.area(top, floorFar, floorNear, front, back);
        for (size_t i = 0; i + 1 < edge.size(); ++i) {
            const Vec2 a = edge[i], b = edge[i + 1], up{0, 1.4f}, down{0, -2.2f};
            p.area({a + up, b + up, b + down, a + down}, brink, brink, 0, 1);
        }
        for (int i = 0; i < int(s.back / 5); ++i) {
            const Vec2 at{next(-s.back, s.back), next(front + 6, back - 6)};
            const Paint shade = mix(Paint(0x43365eu), Paint(0xe2c8c0u), next(0, 1)).with(.24f);
            if (i % 5)
                p.fill(oval(at, next(4, 13), 2), {shade, 0, 0});
            else
                p.fill(curve({at - Vec2{6, 0}, at + Vec2{-3, 5}, at + Vec2{3, 4}, at + Vec2{6, 0}}),
                    {0x80739au, .6f, .7f, 4});
        }
        p.moved({0, back}, 0, {1, .06f}).glow({0, 0}, s.back * 1.1f, Paint(0x120f2cu, .75f));
    }
    void face(const Step& s, Vec2 a, Vec2 b, Luck& next) const { // a strip of rock below the edge
        const float grow = s.whole ? 1.f : 1.1f, lit = dawn(s.y), warm = std::max(0.f, 1 - std::abs(a.x) / 300);
        const Paint rock = mix(Paint(0x40386cu), Paint(0x8a5470u), lit * .7f);
        const Paint grain = next(0, 1) < .5f ? Paint(0x2c2650u) : Paint(0x8a7498u);
        const Paint c = mix(mix(rock, Paint(0xa86a6eu), warm * lit * .6f), grain, next(.05f, .34f));
        p.area({a, b, {b.x * grow, s.foot}, {a.x * grow, s.foot}}, c, mix(c, night, .62f), s.foot, a.y);
        if (next(0, 1) < .5f) {
            const float m = a.y - next(10, 34), n = m + next(-9, 9);
            p.area({{a.x, m}, {b.x, n}, {b.x * grow, s.foot}, {a.x * grow, s.foot}}, Paint(0x1c183au, .28f),
                Paint(0x1c183au, .1f), s.foot, m);
        }
        if (next(0, 1) > .1f) return;
        const Vec2 at{a.x, a.y - next(14, 32)}; // a small crystal
        const Paint gem = hue(next(170, 290), .45f, 1);
        p.light().glow(at, 12, gem.with(.5f));
        p.fill({at + Vec2{-3, -3}, at + Vec2{0, 7}, at + Vec2{3.4f, -2}}, {mix(gem, white, .4f), 0, 0});
    }
    void terraces() const {
        for (size_t i = 0; i < rows.size(); ++i) {
            const auto [y, reach] = rows[i];
            const float foot = i + 1 < rows.size() ? rows[i + 1].y + 12 : low.y;
            const float back = reach + 72, edge = back + 35;
            const bool whole = edge > 296;
            const float side = std::max(340.f, high.x);
            terrace({y, whole ? side : back, whole ? side + 10 : edge, foot, unsigned(y + 700), whole});
        }
    }

    void ladder(float x, float from, float to) const {
        for (float s : {-7.f, 7.f})
            p.fill(plank({x + s, to}, {x + s * .86f, from}, 1.9f, 1.7f), {0x9a6a48u, .8f, .6f, 2});
        for (float y = from - 7; y > to + 3; y -= 9)
            p.fill(plank({x - 7, y}, {x + 7, y}, 1.5f, 1.5f), {0xb58258u, .7f, .6f, 2});
    }
    void lamp(Vec2 at) const {
        p.light().glow(at + Vec2{0, 22}, 46, lantern.with(.4f));
        p.stroke({at, at + Vec2{0, 26}}, 2.6f, Paint(0x4a3644u));
        p.fill(slab(at + Vec2{-4.5f, 17}, at + Vec2{4.5f, 28}, 2), {0xffdc84u, 1, .3f});
    }
    void life() const {
        auto between = [](const MinePlaces::Row& row) { return row.reach > 150 ? 104.f : 50.f; };
        for (size_t i = 0; i + 1 < rows.size(); ++i)
            ladder((i % 2 ? -1.f : 1.f) * between(rows[i + 1]), rows[i].y - 36, rows[i + 1].y + 22);
        for (size_t i = 0; i < rows.size(); ++i) {
            const auto [y, reach] = rows[i];
            const bool wide = reach > 150;
            lamp({(i % 2 ? 1.f : -1.f) * (wide ? 104 : reach + 88), y - 12});
            if (wide && i % 2 == 0) lamp({std::min(reach + 92, 306.f), y - 20});
        }
        for (float s : {-1.f, 1.f}) // dark corners
            p.moved({std::max(330.f, high.x) * s, -152}, 0, {.32f, 1}).glow({0, 0}, 300, Paint(0x100d2cu, .55f));
    }
};

void mountain(const Thing& t) { // number: stars of the land
    Mountain all{t.pen, std::clamp(t.number, 1, 6)};
    all.sky();
    all.terraces();
    all.life();
}

// --- a mine ---

void mine(const Thing& t) { // number: from 1, the best grade, to 7; 0: exhausted
    static constexpr unsigned tones[] = {0xffc84au, 0xff8ac0u, 0xa873f0u, 0x5f9cf8u, 0x4fc8c0u, 0x7fcf8au, 0xc8d0e4u};
    const Pen& p = t.pen;
    if (t.number > 0) {
        const int grade = std::min(t.number, 7);
        return kit::crystal(p, {0, -38}, 90 - 2.6f * float(grade - 1), tones[grade - 1]);
    }
    kit::pool(p, {0, -38}, 96, Paint(0x0c0a22u, .7f));
    Luck next{5};
    for (Vec2 at : {Vec2{-20, -30}, {18, -28}, {-2, -22}, {-32, -36}, {33, -36}, {8, -37}, {-13, -38}})
        p.fill(kit::leafy(at, next(11, 17), next(9, 14), unsigned(at.x + 50), 7),
            {mix(Paint(0x77758cu), Paint(0x56546eu), next(0, 1)), 1, .8f, 7});
}

// Colour of the holder: 1 the player's order, 2 another order, 3 the player, 4 nobody.
Paint sideOf(int number) {
    constexpr unsigned colors[] = {0x5aa0ffu, 0xff5a50u, 0xffd860u, 0x8cf08cu};
    return colors[std::clamp(number, 1, 4) - 1];
}

void pad(const Thing& t) { // under the holder's figure
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    const Paint c = sideOf(t.number);
    p.light().glow({0, 0}, 50, c.with(.6f));
    p.fill(oval({0, 0}, 44, 44), {mix(c, white, .35f), 0, 0}, oval({0, 0}, 38, 38));
    p.fill(oval({0, 0}, 38, 38), {c.with(.42f), 0, 0});
}

void plate(const Thing& t) { // behind a name
    constexpr unsigned cloth[] = {0x122554u, 0x400f1cu, 0x38200au, 0x123c24u};
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    const Paint c = cloth[std::clamp(t.number, 1, 4) - 1], rim = t.number == 3 ? Paint(0xffe9a0u) : sideOf(t.number);
    p.fill(slab({-w, -h}, {w, h}, h), {rim, 1, 0});
    p.fill(slab({2 - w, 2 - h}, {w - 2, h - 2}, h - 2), {c, 0, .4f, 14});
}

void pole(const Thing& t) { // carries the badge of an order
    const float h = t.half.y;
    t.pen.fill(limb({0, 3 - h}, {0, h - 3}, 2, 2), {0xb08050u, 1.2f, .7f, 3});
}

void pickaxe(const Thing& t) {
    const Pen& p = t.pen;
    p.light().glow({0, 0}, 50, Paint(0x9cff9cu, .4f));
    const Pen q = p.moved({2, -4}, -34);
    q.fill(limb({0, -38}, {0, 30}, 4, 4), {0xb57a48u, 2, .7f, 5});
    q.fill(
        curve({{-36, 12}, {-36, 12}, {-18, 30}, {0, 35}, {18, 30}, {36, 12}, {36, 12}, {14, 22}, {0, 24}, {-14, 22}}),
        {0xe8f0ffu, 2, .9f, 7});
}

void ownLight(const Thing& t) { t.pen.glow({0, 0}, 50, Paint(0xffd470u, .95f)); } // around the player's own figure

void spark(const Thing& t) { // twinkles over a mine
    t.pen.light().glow({0, 0}, 50, Paint(0xfff0c0u, .5f));
    t.pen.fill(star({0, 0}, 46, 9, 4), {white, 0, 0});
}

void blow(const Thing& t) { // marks a hit
    const Pen& p = t.pen;
    kit::hit(p, {4, 0}, 80);
    for (float turn : {38.f, -32.f}) {
        const Pen q = p.moved({0, 0}, turn);
        q.fill(curve({{-48, 0}, {-48, 0}, {0, 7}, {48, 0}, {48, 0}, {0, -4}}), {Paint(0xff9a40u, .7f), 0, 0});
        q.fill(curve({{-44, 0}, {-44, 0}, {0, 4}, {44, 0}, {44, 0}, {0, -1.5f}}), {0xfff0d0u, 0, 0});
    }
}

void way(const Thing& t) { // trail of a leap. 1: arriving from the right; 2: thrown out to the upper left
    const Vec2 h = t.half;
    if (t.number == 2)
        kit::way(t.pen, {h.x * .9f, -h.y * .8f}, {h.x * .1f, h.y * .9f}, {-h.x * .9f, h.y * .5f}, 14, 0xff8a60u);
    else
        kit::way(t.pen, {h.x - 4, -h.y * .3f}, {h.x * .3f, h.y * 1.2f}, {-h.x * .7f, -h.y * .5f}, 13, 0x6ab0ffu);
}

// --- above ---

void heading(const Thing& t) { // the leading order on red, the player's on blue, the land between them
    const Pen& p = t.pen;
    const float h = t.half.y, w = t.half.x + 10;
    for (float s : {-1.f, 1.f}) {
        const Paint c = s > 0 ? Paint(0x3f6be0u) : Paint(0xc83a42u);
        p.fill({{s * w, h + 9}, {s * 52, h + 9}, {s * 74, 12 - h}, {s * w, 12 - h}}, {0xf0cf85u, 0, 0});
        p.area({{s * w, h + 9}, {s * 56, h + 9}, {s * 77, 16 - h}, {s * w, 16 - h}}, mix(c, white, .1f),
            mix(c, Paint(0x10102cu), .5f), 16 - h, h);
        for (float x = 100; x < 300; x += 46)
            p.area({{s * x, h}, {s * (x + 18), h}, {s * (x + 34), 16 - h}, {s * (x + 16), 16 - h}}, white.with(.05f),
                white.with(.02f), -h, h);
    }
    p.fill({{-64, h + 9}, {64, h + 9}, {86, 18 - h}, {0, 1 - h}, {-86, 18 - h}}, {0xf0cf85u, 1, .5f, 6});
    p.area({{-60, h + 9}, {60, h + 9}, {81, 21 - h}, {0, 6 - h}, {-81, 21 - h}}, Paint(0x3a4484u), Paint(0x171c3cu), -h,
        h);
}

constexpr Kind things[] = {
    {"mineMountain", mountain, Kind::Endless},
    {"crystalMine", mine},
    {"minePad", pad, Kind::Layer},
    {"minePlate", plate, Kind::Layer},
    {"minePole", pole, Kind::Layer},
    {"pickaxe", pickaxe},
    {"mineLight", ownLight, Kind::Icon, true},
    {"mineSpark", spark},
    {"mineBlow", blow},
    {"mineWay", way, Kind::Layer},
    {"mineHeading", heading, Kind::Layer},
};
} // namespace

FeatureArt MinesArt() { return {.things = things}; }
