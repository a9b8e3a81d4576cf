// The land of the war, seen from above at dawn: its roads, cities and fires, and the realms in the factions' colours.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include "factionwar/WarLand.h"

namespace {
using namespace ink;

// One for each faction: 晨光, 赤炎, 银月.
struct Cloth {
    unsigned line, ground, roof, flag;
    kit::Sign sign;
};
constexpr Cloth cloths[] = {{0x74d84a, 0x8ccc58, 0x3fae62, 0x2f9a50, kit::Sun},
    {0xff5a48, 0xcc4a52, 0xd24a42, 0xc83a3a, kit::Flame}, {0x4a9cff, 0x5a94e4, 0x4480e0, 0x3468cc, kit::Moon}};
const Cloth& clothOf(int faction) { return cloths[size_t(std::clamp(faction, 1, 3)) - 1]; }

// Smooth noise from 0 to 1.
struct Grain {
    unsigned seed;
    float at(int x, int y) const {
        unsigned r = unsigned(x) * 374761393u + unsigned(y) * 668265263u + seed * 2246822519u;
        r = (r ^ r >> 13) * 1274126177u;
        return float((r ^ r >> 16) & 0xffff) / 65535;
    }
    float operator()(Vec2 q, float step) const {
        const float x = std::floor(q.x / step), y = std::floor(q.y / step);
        const float a = kit::smooth(0, 1, q.x / step - x), b = kit::smooth(0, 1, q.y / step - y);
        const int i = int(x), k = int(y);
        return std::lerp(std::lerp(at(i, k), at(i + 1, k), a), std::lerp(at(i, k + 1), at(i + 1, k + 1), a), b);
    }
};

float far(Vec2 a, Vec2 b) { return std::hypot(a.x - b.x, a.y - b.y); }

// --- the land ---

constexpr float horizon = 398;

void ground(const Pen& p) { // green at the bottom towards the sunrise, cool woods on the left, red earth on the right
    const Grain grain{3};
    p.area(box(p.low() + Vec2{-2, -2}, {p.high().x + 2, horizon + 8}), [grain](Vec2 q) {
        float n = grain(q, 110) * .6f + grain(q, 46) * .28f + grain(q, 17) * .12f;
        n = std::clamp((n - .5f) * 2.2f + .5f, 0.f, 1.f);
        n = std::floor(n * 5) / 5 + std::clamp(n * 5 - std::floor(n * 5) - .8f, 0.f, .2f); // patches with soft edges
        const float high = kit::smooth(-20, 170, q.y), right = kit::smooth(-90, 90, q.x + (n - .5f) * 60);
        const Paint low = mix(Paint(0x5f9c78u), Paint(0x8cbc80u), n), left = mix(Paint(0x4f8290u), Paint(0x74a8a4u), n),
                    red = mix(Paint(0x8c6470u), Paint(0xb48a78u), n);
        return mix(mix(low, mix(left, red, right), high), Paint(0xe8d0c8u), .3f * kit::smooth(250, horizon, q.y));
    });
}

void sky(const Pen& p) {
    p.area(box({p.low().x - 2, horizon - 8}, p.high() + Vec2{2, 2}),
        along({0, 720}, {0, horizon}, {0x2a3470u, 0x5a5c9cu, 0xc08cb0u, 0xffcfa8u}));
    p.light().glow({0, horizon + 20}, 260, Paint(0xffd890u, .5f));
    kit::hills(p, horizon + 34, 26, 5, 0x8a7cb4u, 0xb8a0b8u);
    kit::hills(p, horizon + 6, 20, 8, 0x9a8cb0u, 0xa4a4a8u);
}

void roads(const Pen& p) { // connect neighbouring cities with slight bends
    const Grain bend{11};
    for (int i = 0; i < WarLand::cities; ++i) {
        for (int k = 0; k < i; ++k) {
            const Vec2 a = WarLand::places[i], b = WarLand::places[k];
            if (far(a, b) > 142) continue;
            const Vec2 off{(b.y - a.y) * .16f, (a.x - b.x) * .16f};
            const Vec2 over = (a + b) * .5f + off * (bend.at(i, k) * 2 - 1) + Vec2{0, -12};
            p.stroke({a + Vec2{0, -14}, over, b + Vec2{0, -14}}, 8, Paint(0x3a4a5cu, .3f));
            p.stroke({a + Vec2{0, -12}, over + Vec2{0, 2}, b + Vec2{0, -12}}, 5, Paint(0xf0dcb4u, .75f));
        }
    }
}

void mountain(const Pen& pen, Vec2 at, float w, float h, bool snow) {
    const Pen p = pen.moved(at);
    p.moved({6, -3}, 0, {1, .4f}).glow({0, 0}, w * 1.3f, Paint(0x1c2a48u, .5f));
    p.fill(curve({{-w, 0}, {-w, 0}, {-w * .42f, h * .52f}, {-3, h}, {4, h * .97f}, {w * .45f, h * .46f}, {w, 0}, {w, 0},
               {w * .2f, -7}, {-w * .5f, -6}}),
        {0xc7a9b6u, 1, .5f, 12});
    p.fill(curve({{2, h * .97f}, {2, h * .97f}, {w * .45f, h * .45f}, {w * .96f, 0}, {w * .96f, 0}, {w * .2f, -6},
               {-2, -6}, {-2, -6}, {7, h * .3f}, {-3, h * .55f}}),
        {0x6c669cu, 0, .25f, 10});
    if (!snow) return;
    p.fill({{-w * .3f, h * .64f}, {-3, h * .98f}, {2, h * .95f}, {-2, h * .74f}, {-9, h * .8f}, {-w * .2f, h * .6f}},
        {0xfff4e8u, 0, .15f});
    p.fill({{2, h * .95f}, {w * .26f, h * .66f}, {w * .12f, h * .72f}, {2, h * .78f}}, {0xb4bce8u, 0, 0});
}

void lake(const Pen& p, Vec2 at, float rx, float ry) {
    const Path shore = kit::leafy(at, rx, ry, 21, 11);
    p.fill(kit::leafy(at, rx + 5, ry + 4, 21, 11), {0xe4d8b4u, 0, .3f, 5});
    p.area(shore, along(at + Vec2{0, ry}, at - Vec2{0, ry}, {0x9ce4e8u, 0x5aa8dcu, 0x4188c8u}));
    for (float y : {-.4f, 0.f, .4f})
        p.inside(shore).stroke({at + Vec2{-rx * .4f + y * 20, y * ry}, at + Vec2{y * 14, y * ry + 2},
                                   at + Vec2{rx * .36f + y * 12, y * ry}},
            1.8f, white.with(.5f));
}

void crops(const Pen& pen, Vec2 at, float s) {
    const Pen p = pen.moved(at, -8, {s, s * .62f});
    for (int i = 0; i < 4; ++i) {
        const float x = float(i) * 15 - 30;
        p.fill(slab({x, -20}, {x + 13, 20}, 3), {i % 2 ? 0xe4b450u : 0xf2d070u, .7f, .5f, 5});
        for (float y = -15; y < 18; y += 7)
            p.stroke({{x + 3, y}, {x + 10, y}}, 1.4f, Paint(0xb07a34u, .5f));
    }
}

void land(const Thing& t) {
    const Pen& p = t.pen;
    sky(p);
    ground(p);
    lake(p, {-166, 258}, 30, 15);
    lake(p, {-10, -190}, 60, 16);
    roads(p);
    // Trees and rocks between the cities. Those further back are painted first.
    struct Spot {
        Vec2 at;
        enum What { Peak, Snow, Firs, Trees, Crops } what;
        float size;
    };
    static constexpr Spot spots[] = {{{-290, 372}, Spot::Snow, 30}, {{-160, 384}, Spot::Firs, 10},
        {{2, 374}, Spot::Snow, 28}, {{142, 372}, Spot::Peak, 30}, {{296, 376}, Spot::Peak, 34},
        {{-296, 232}, Spot::Firs, 12}, {{-40, 286}, Spot::Snow, 34}, {{296, 226}, Spot::Peak, 26},
        {{-196, 214}, Spot::Firs, 12}, {{78, 274}, Spot::Peak, 22}, {{196, 236}, Spot::Peak, 20},
        {{-48, 186}, Spot::Firs, 11}, {{-214, 124}, Spot::Firs, 12}, {{160, 140}, Spot::Peak, 26},
        {{16, 168}, Spot::Peak, 20}, {{-306, 98}, Spot::Firs, 12}, {{304, 86}, Spot::Peak, 24},
        {{-104, 44}, Spot::Trees, 12}, {{144, 46}, Spot::Trees, 12}, {{-182, -2}, Spot::Crops, 1},
        {{60, -30}, Spot::Crops, 1.1f}, {{-300, -32}, Spot::Trees, 13}, {{296, -52}, Spot::Trees, 14},
        {{236, -70}, Spot::Crops, 1.1f}, {{-68, -104}, Spot::Trees, 12}, {{84, -140}, Spot::Crops, 1},
        {{-150, -160}, Spot::Crops, 1.2f}, {{-290, -170}, Spot::Trees, 14}, {{230, -170}, Spot::Trees, 14}};
    for (auto& [at, what, size] : spots) {
        if (what == Spot::Crops) {
            crops(p, at, size);
            continue;
        }
        if (what == Spot::Peak || what == Spot::Snow) {
            mountain(p, at + Vec2{size * .7f, 2}, size * .62f, size * .8f, what == Spot::Snow);
            mountain(p, at, size, size * 1.4f, what == Spot::Snow);
            continue;
        }
        Luck next{unsigned(size * 7 + at.x + 900)};
        for (int i = 0; i < 6; ++i) {
            const Vec2 foot = at + Vec2{next(-26, 26), 13 - 5 * float(i)};
            const bool fir = what == Spot::Firs;
            kit::tree(p, foot, size * next(1.7f, 2.3f), fir ? kit::Fir : kit::Leaves, fir ? 0x3a7478u : 0x4c9a62u);
        }
    }
}

// --- realms: one outline around all cities of a faction ---

void realm(const Thing& t) { // number: the cities as bits, times 4, plus the faction
    const Cloth& cloth = clothOf(t.number & 3);
    const unsigned held = unsigned(t.number) >> 2;
    const Paint line(cloth.line), inner(cloth.ground), rim = mix(line, white, .62f);
    const Grain grain{17};
    const Vec2 middle = WarLand::middle;
    constexpr float reach = 112; // from a city to the edge of the realm
    t.pen.area(box(t.half * -1, t.half), [=](Vec2 q) {
        q = q + middle;
        q = q + Vec2{(grain(q, 34) - .5f) * 26, (grain(q + Vec2{500, 0}, 34) - .5f) * 26};
        float own = 999, other = 999;
        for (int i = 0; i < WarLand::cities; ++i) {
            float& near = held >> i & 1 ? own : other;
            near = std::min(near, far(q, WarLand::places[i]));
        }
        const float border = std::min(reach - own, horizon - 14 - q.y); // the hills begin there
        const float deep = std::min((other - own) / 2, border) - 1.5f;
        if (deep <= -1) return kit::none;
        if (deep < 2.4f) return rim.with(std::clamp(deep + 1, 0.f, 1.f) * .95f);
        const float in = kit::smooth(0, 30, deep - 2.4f);
        return mix(line.with(.78f), inner.with(.42f), in);
    });
}

// --- cities ---

void soil(const Pen& p, float r) { p.moved({3, -30}, 0, {1, .42f}).glow({0, 0}, r, Paint(0x10283cu, .8f)); }

void house(const Pen& pen, Vec2 at, float s, Paint roofed) {
    const Pen p = pen.moved(at, 0, {s, s});
    p.fill({{-15, 0}, {-15, 18}, {3, 18}, {3, 0}}, {plaster, 1, .4f});
    p.fill({{3, 0}, {3, 18}, {15, 22}, {15, 4}}, {mix(plaster, Paint(0x6a5a90u), .45f), 1, .3f});
    p.fill({{-19, 16}, {-8, 36}, {10, 39}, {3, 14}}, {roofed, 1, .7f, 10});
    p.fill({{3, 14}, {10, 39}, {19, 21}}, {mix(roofed, dark, .3f), 1, .3f});
    window(p, {-7, 6}, 3.4f, 5);
}

void keep(const Pen& p, Vec2 at, float w, float h, float cone, Paint roofed) {
    const Paint lit(0xe0d2ccu);
    p.fill(box({at.x - w, at.y}, {at.x + w, at.y + h}), {lit, 1.2f, .9f, w});
    p.fill(box({at.x + w * .3f, at.y}, {at.x + w, at.y + h}), {Paint(0x4a4480u, .3f), 0, 0});
    p.fill(box({at.x - w - 3, at.y + h - 4}, {at.x + w + 3, at.y + h + 3}), {mix(lit, white, .4f), 1, .5f, 4});
    const Vec2 top = at + Vec2{0, h + 2};
    p.fill(curve({top + Vec2{-w - 5, 0}, top + Vec2{-w - 5, 0}, top + Vec2{-w * .45f, cone * .4f}, top + Vec2{0, cone},
               top + Vec2{0, cone}, top + Vec2{w * .45f, cone * .4f}, top + Vec2{w + 5, 0}, top + Vec2{w + 5, 0},
               top + Vec2{0, -4}}),
        {roofed, 1.2f, .95f, w});
    window(p, at + Vec2{0, h * .62f}, w * .24f + .8f, w * .4f + 1.6f);
}

void flag(const Pen& pen, Vec2 at, float s, const Cloth& cloth) {
    const Pen p = pen.moved(at, 0, {s, s});
    p.stroke({{0, 0}, {0, 34}}, 2.4f, wood);
    p.fill(curve({{1, 33}, {1, 33}, {12, 36}, {22, 31}, {34, 33}, {34, 33}, {28, 23}, {34, 13}, {34, 13}, {20, 12},
               {10, 16}, {1, 13}, {1, 13}}),
        {cloth.flag, 1.4f, .8f, 8});
    kit::sign(p, {13, 24}, 6, cloth.sign, 0xffe68au);
}

void wall(const Pen& p, float rx, float ry, float high, bool front) { // half of a ring
    const Paint lit(0xe0d2ccu), dim(0x77749eu);
    constexpr int pieces = 9;
    for (int i = 0; i < pieces; ++i) {
        const float from = 3.14159f / pieces;
        const float a = from * float(i) + (front ? 3.14159f : 0), b = a + from;
        const Vec2 l{rx * std::cos(a), ry * std::sin(a) - 16}, r{rx * std::cos(b), ry * std::sin(b) - 16};
        const Paint c = mix(dim, lit, front ? std::clamp(.55f - std::cos((a + b) / 2) * .5f, 0.f, 1.f) : .3f);
        p.fill({l, l + Vec2{0, high}, r + Vec2{0, high}, r}, {c, .6f, .25f, 6});
        const Vec2 m = (l + r) * .5f + Vec2{0, high};
        const float w = std::abs(r.x - l.x) * .28f + 1;
        p.fill(box(m + Vec2{-w, -1}, m + Vec2{w, 4}), {mix(c, white, .2f), .6f, .3f, 3});
    }
}

void gate(const Pen& p, float y, float s, Paint roofed) {
    const Pen g = p.moved({0, y}, 0, {s, s});
    g.light().glow({0, 6}, 26, Paint(0xffb850u, .6f));
    for (float x : {-13.f, 13.f})
        keep(g, {x, 0}, 6, 20, 15, roofed);
    g.fill(box({-8, 0}, {8, 18}), {0xe0d2ccu, 1, .5f});
    door(g, {0, 0}, 5.5f, 14, true);
}

void town(const Pen& p, const Cloth& cloth) {
    const Paint roofed(cloth.roof), other(0xd8785au);
    soil(p, 60);
    wall(p, 42, 20, 10, false);
    keep(p, {0, -8}, 9, 34, 22, roofed);
    flag(p, {0, 44}, .52f, cloth);
    house(p, {-22, -10}, .82f, roofed);
    house(p, {22, -10}, .82f, other);
    house(p, {-8, -22}, .74f, other);
    house(p, {12, -24}, .74f, roofed);
    wall(p, 42, 20, 10, true);
    gate(p, -38, .66f, roofed);
}
void city(const Thing& t) { town(t.pen.moved({0, -6}, 0, {.78f, .78f}), clothOf(t.number)); }

void village(const Thing& t) { // a city in the list; number: the faction to which it originally belongs
    const Cloth& cloth = clothOf(t.number);
    const Pen& p = t.pen;
    soil(p, 54);
    house(p, {-20, 0}, .95f, cloth.roof);
    house(p, {18, 2}, .95f, 0xd8785au);
    house(p, {-2, -22}, 1.05f, cloth.roof);
    kit::bush(p, {-34, -26}, 18);
    kit::bush(p, {32, -24}, 20);
    flag(p, {2, 12}, .8f, cloth);
}

void fortress(const Thing& t) {
    const Cloth& cloth = clothOf(t.number);
    const Pen p = t.pen.moved({0, -6}, 0, {.76f, .76f});
    soil(p, 60);
    for (float x : {-28.f, 28.f})
        keep(p, {x, -26}, 10, 40, 20, cloth.roof);
    keep(p, {0, -16}, 13, 44, 24, cloth.roof);
    flag(p, {0, 48}, .6f, cloth);
    p.fill(box({-28, -34}, {28, -6}), {0xd4c8ccu, 1.2f, .7f, 10});
    for (float x = -26; x < 24; x += 11)
        p.fill(box({x, -6}, {x + 6, -1}), {0xe4dadcu, 1, .4f});
    door(p, {0, -34}, 8, 20, true);
}

void capital(const Thing& t) {
    const Cloth& cloth = clothOf(t.number);
    const Paint roofed(cloth.roof), other(0xd8785au);
    const Pen p = t.pen.moved({0, -10}, 0, {.68f, .68f});
    soil(p, 66);
    wall(p, 47, 25, 10, false);
    for (float x : {-34.f, 34.f})
        keep(p, {x, -8}, 6, 22, 16, roofed);
    keep(p, {-15, -2}, 7, 34, 18, roofed);
    keep(p, {16, -2}, 7, 30, 18, roofed);
    keep(p, {0, -6}, 10, 46, 24, roofed);
    flag(p, {0, 62}, .62f, cloth);
    for (auto [x, y] : {Vec2{-28, -16}, {28, -17}, {-14, -25}, {15, -26}})
        house(p, {x, y}, .6f, x * y > 0 ? roofed : other);
    wall(p, 47, 25, 10, true);
    gate(p, -44, .78f, roofed);
}

// --- fire ---

void tongue(const Pen& p, Vec2 at, float w, float h, float lean, Paint c) {
    p.fill(curve({at + Vec2{-w, 0}, at + Vec2{-w * .8f, h * .36f}, at + Vec2{lean * .4f, h * .7f}, at + Vec2{lean, h},
               at + Vec2{lean, h}, at + Vec2{w * .5f + lean * .3f, h * .56f}, at + Vec2{w, h * .1f}, at + Vec2{0, -3}}),
        {c, 0, .3f, 4});
}

void burning(const Thing& t) { // number: one of eight pictures that are shown in turn
    const float turn = float(std::max(t.number, 1) - 1) / 8 * 6.28318f;
    const Pen& p = t.pen;
    for (int i = 0; i < 3; ++i) { // smoke
        const float way = std::fmod(float(t.number) / 8 + float(i) / 3, 1.f), r = 5 + 12 * way;
        const Vec2 at{std::sin(way * 5 + float(i)) * 7 + way * 10, 2 + 46 * way};
        p.fill(oval(at, r, r * .84f), {Paint(0x4a3c58u, .6f * (1 - way) * std::min(1.f, way * 4)), 0, .3f, 8});
    }
    p.light().glow({0, -18}, 46, Paint(0xff7a28u, .62f + .1f * std::sin(turn)));
    struct Flame {
        float x, y, size, phase;
    };
    for (auto [x, y, size, phase] : {Flame{-20, -18, .8f, 0}, {21, -16, .9f, 2}, {1, -24, 1.1f, 4}}) {
        const float h = (25 + 5 * std::sin(turn + phase)) * size, lean = 5 * std::sin(turn + phase * 2) * size;
        tongue(p, {x, y}, 10 * size, h, lean, 0xf0502cu);
        tongue(p, {x, y + 1}, 7 * size, h * .72f, lean * .8f, 0xffa030u);
        tongue(p, {x, y + 1}, 4 * size, h * .44f, lean * .5f, 0xfff0a0u);
    }
}

void glow(const Thing& t) { t.pen.moved({0, 0}, 0, {1, .8f}).glow({0, 0}, 50, Paint(0xff5a1cu, .8f)); }

// --- the rampart in front of the land ---

void rampart(const Thing& t) { // as wide as the canvas; figures stand on its upper edge
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    const Paint lit(0xa69cc4u), dim(0x4a4678u);
    p.area(box({-w, h - 34}, {w, h - 12}), {0xd0c2d4u, 1}, {0x8c82b0u, 1}, h - 34, h - 12);
    p.area(box({-w, -h}, {w, h - 34}), lit, dim, -h, h - 34);
    for (float y = h - 56, odd = 0; y > -h; y -= 22, odd = 1 - odd) {
        p.stroke({{-w, y}, {w, y}}, 1.4f, Paint(0x2c2858u, .35f));
        for (float x = -w + odd * 26; x < w; x += 52)
            p.stroke({{x, y}, {x, y + 22}}, 1.4f, Paint(0x2c2858u, .3f));
    }
    p.stroke({{-w, h - 34}, {w, h - 34}}, 3, Paint(0x2c2858u, .5f));
}

void badge(const Thing& t) { // marks a city that another faction holds
    const Cloth& cloth = clothOf(t.number);
    kit::shield(t.pen, {0, 0}, 92, cloth.flag, cloth.sign);
}

void join(const Thing& t) { // the button of a side
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    const Paint c(clothOf(t.number).flag);
    p.fill(slab({-w, -h}, {w, h}, 12), {0xf0cf85u, 1.4f, .8f, 5});
    p.fill(slab({4 - w, 4 - h}, {w - 4, h - 4}, 9), {c, .8f, .7f, 18});
}

constexpr Kind things[] = {
    {"warLand", land, Kind::Endless},
    {"warRealm", realm, Kind::Layer},
    {"warTown", city},
    {"warVillage", village},
    {"warFortress", fortress},
    {"warCapital", capital},
    {"warFire", burning},
    {"warGlow", glow, Kind::Icon, true},
    {"warRampart", rampart, Kind::Layer},
    {"warBadge", badge},
    {"warJoin", join, Kind::Layer},
};
} // namespace

FeatureArt WarMapArt() { return {.things = things}; }
