// The land of a player, sewn into the mantle of its lord: each field is a patch, and its trees and houses stand up from
// the cloth.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include "worldwar/army/territory/Mantle.h"
#include <tuple>

namespace {
using namespace ink;
const Paint silk(0x2b48b8u), deep(0x1a2a78u), thread(0xfff0c8u);

// --- the morning around ---

void morning(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}),
        along({0, top}, {0, 60}, {0x51449cu, 0xb45aa4u, 0xf57f8cu, 0xffb27cu, 0xffe2a0u}));
    kit::sun(p, {0, 176}, 176, {0xfff2c0u, Paint(0xffc078u, .85f)});
    for (auto [x, y, w] : {std::tuple{-250.f, 330.f, 190.f}, {262.f, 262.f, 170.f}, {-284.f, 214.f, 130.f},
             {238.f, 470.f, 150.f}, {-214.f, 478.f, 120.f}})
        kit::cloud(p, {x, y}, w, Paint(0xffe8dcu, .92f));
    kit::hills(p, 150, 46, 11, 0xd87a9au, 0xa85a92u);
    kit::hills(p, 92, 40, 23, 0xa8609cu, 0x70488cu);
    for (auto [x, y, s] : {std::tuple{-262.f, 120.f, .5f}, {268.f, 108.f, .56f}}) // castles of other players
        kit::thing(t, p, "worldSmall", {x, y}, s, 0xb85a8cu, 5);
    kit::hills(p, 30, 26, 5, 0x6c4c92u, 0x3a2c66u);
    for (auto [x, y, s] :
        {std::tuple{-296.f, 44.f, 62.f}, {-262.f, 30.f, 50.f}, {300.f, 40.f, 66.f}, {266.f, 28.f, 46.f}})
        kit::tree(p, {x, y}, s, kit::Fir, 0x5a4488u, 0xd88ab0u);
}

// --- the cloth ---

// The mantle from the shoulders to the hem. wide: extra width beside the patches; more: extra height at neck and hem.
Path outline(float wide, float more) {
    const Vec2 neck = Mantle::feet + Vec2{28 + more, Mantle::neck + more * .4f}, edge = Mantle::at(wide, 0);
    Path right, out;
    for (float k = 0; k < 1; k += .05f) { // it falls from the shoulder, then lies on the hill
        const float a = 1 - k;
        right.push_back(neck * (a * a * a) + (neck + Vec2{44, -44}) * (3 * a * a * k) +
                        (edge + Vec2{-74, 66}) * (3 * a * k * k) + edge * (k * k * k));
    }
    for (float v = 0; v <= 5.1f; v += .1f)
        right.push_back(Mantle::at(wide, v));
    for (float u = wide; u > 0; u -= .04f)
        right.push_back(Mantle::at(u, 5.08f) + Vec2{0, -more});
    out = right;
    for (float u = 0; u > -wide; u -= .04f)
        out.push_back(Mantle::at(u, 5.08f) + Vec2{0, -more});
    for (float v = 5.1f; v >= 0; v -= .1f)
        out.push_back(Mantle::at(-wide, v));
    for (size_t i = 20; i-- > 0;)
        out.push_back({-right[i].x, right[i].y});
    return out;
}

Vec2 fold(float u, float v) { // a fold; above the patches all folds meet at the neck
    if (v >= 0) return Mantle::at(u, v);
    const Vec2 neck = Mantle::feet + Vec2{u * 30, Mantle::neck}, low = Mantle::at(u, 0);
    const float k = -v;
    return low * (1 - k) + neck * k - Vec2{u * 62, 12} * (4 * k * (1 - k) * .5f);
}

void folds(const Pen& in, float from, float strong, Paint lit) {
    for (int i = 0; i < 13; ++i) {
        const float u = -.96f + .16f * float(i);
        for (int soft = 0; soft < 4; ++soft) {
            const float w = float(5 + soft * 7);
            in.band({fold(u, from), fold(u, from * .5f), fold(u, 0), fold(u, 1.6f), fold(u, 3.4f), fold(u, 5.2f)}, w,
                {Paint(0x140c48u, strong), 0, 0});
            in.band({fold(u + .08f, from), fold(u + .08f, from * .5f), fold(u + .08f, 0), fold(u + .08f, 1.6f),
                        fold(u + .08f, 3.4f), fold(u + .08f, 5.2f)},
                w * .8f, {lit.with(strong * .8f), 0, 0});
        }
    }
}

void cloth(const Thing& t) {
    const Pen& p = t.pen;
    p.moved({0, -16}).fill(outline(1.07f, 7), {dark.with(.4f), 0, 0});
    p.fill(outline(1.07f, 7), {gold, 2.6f, .9f, 9});
    const Path inner = outline(1.03f, 0);
    p.fill(inner, {silk, 1.6f, .6f, 20});
    folds(p.inside(inner), -1, .1f, 0x7aa4ffu);
    for (int i = 0; i <= 56; ++i) { // fringe
        const Vec2 a = Mantle::at(-1.05f + 2.1f * float(i) / 56, 5.08f) + Vec2{0, -7};
        p.fill(limb(a, a + Vec2{0, -13}, 3.6f, 2.6f), {0xf6cc62u, 1, .9f, 3});
    }
}

void sheen(const Thing& t) { // light and folds over the patches; the sun stands behind them
    const Pen in = t.pen.inside(outline(1.03f, 0));
    folds(in, 0, .022f, 0xffffffu);
    in.light().area(box({-330, -60}, {330, 146}),
        along({0, 146}, {0, -60},
            {Paint(0xffb060u, 0), Paint(0xffb060u, .2f), Paint(0xffb060u, .1f), Paint(0xffb060u, 0)}));
    in.area(box({-330, -420}, {330, -200}), along({0, -200}, {0, -400}, {Paint(0x2a1468u, 0), Paint(0x2a1468u, .2f)}));
}

// --- a patch ---

enum Land { Vacant, Wood, Food, Iron, Rock, Fire, Water, Grove, Ally, Fort };

struct Patch {
    const Thing& t;
    Pen p; // in places of the canvas
    int cell;
    float scale; // size of trees and houses
    Vec2 on(float x, float y) const { return Mantle::inCell(cell, x, y); }
    Path shape(float gap) const {
        Path out;
        const float g = gap, h = gap * 1.1f;
        for (float k = g; k < 1 - g; k += .1f)
            out.push_back(on(k, h));
        for (float k = h; k < 1 - h; k += .1f)
            out.push_back(on(1 - g, k));
        for (float k = 1 - g; k > g; k -= .1f)
            out.push_back(on(k, 1 - h));
        for (float k = 1 - h; k > h; k -= .1f)
            out.push_back(on(g, k));
        return rounded(out, 3);
    }
    void stitches(float gap, Paint c, float thick) const {
        const Vec2 corners[] = {on(gap, gap), on(1 - gap, gap), on(1 - gap, 1 - gap), on(gap, 1 - gap)};
        for (int i = 0; i < 4; ++i) {
            const Vec2 a = corners[i], way = corners[(i + 1) % 4] - a;
            const float far = std::hypot(way.x, way.y);
            const int n = std::max(3, int(far / 13));
            for (int k = 0; k < n; ++k)
                p.stroke({a + way * ((float(k) + .2f) / float(n)), a + way * ((float(k) + .75f) / float(n))}, thick, c);
        }
    }
    void thing(std::string_view kind, float x, float y, float size, Paint c, unsigned seed = 7) const {
        kit::thing(t, p, kind, on(x, y), size * scale, c, seed);
    }
    void tree(float x, float y, float size, kit::Growth growth, Paint c) const {
        const Vec2 at = on(x, y);
        kit::pool(p, at, size * scale * .9f, dark.with(.35f));
        kit::tree(p, at, size * scale, growth, c);
    }
    void grow(int kind) const {
        Luck next{unsigned(cell) * 77 + 5};
        switch (kind) {
        case Wood:
            for (auto [x, y, s] : {std::tuple{.24f, .42f, 62.f}, {.52f, .36f, 74.f}, {.8f, .44f, 60.f},
                     {.36f, .66f, 66.f}, {.68f, .7f, 70.f}})
                tree(x + next(-.05f, .05f), y, s, int(x * 100) % 3 ? kit::Fir : kit::Leaves,
                    int(x * 100) % 3 ? 0x2f8a6cu : 0x58b454u);
            break;
        case Food:
            for (int row = 0; row < 5; ++row)
                for (float x = .12f; x < .9f; x += .065f) {
                    const Vec2 a = on(x + next(-.01f, .01f), .28f + .14f * float(row));
                    const float h = 15 * scale;
                    p.stroke({a, a + Vec2{0, h}}, 2.6f, Paint(0xc88a2cu));
                    p.fill(oval(a + Vec2{0, h}, 3.2f * scale, 5.4f * scale), {0xffdc6cu, .9f, .7f, 3});
                }
            if (cell % 2) { // a barn
                const Pen h = p.moved(on(.7f, .5f), 0, {scale, scale});
                h.fill(box({-17, 0}, {17, 24}), {plaster, 1.4f, .6f});
                door(h, {0, 0}, 6, 14);
                roof(h, {0, 22}, 24, 22, 0xd8483cu, .4f);
            }
            break;
        case Iron: thing("worldMine", .5f, .52f, 1.02f, 0x8ac8ffu, 12 + unsigned(cell)); break;
        case Rock: thing("worldQuarry", .5f, .58f, 1.05f, 0xd8c8b8u, 4); break;
        case Fire: thing("worldFire", .5f, .55f, .98f, 0xff7a30u); break;
        case Water: thing("worldWater", .5f, .55f, .98f, 0x48c8ffu); break;
        case Grove:
            tree(.5f, .62f, 104, kit::Blossoms, 0xf49ac8u);
            p.light().glow(on(.5f, .3f), 50 * scale, Paint(0x8affa0u, .5f));
            for (auto [x, y] : {std::pair{.2f, .7f}, {.8f, .72f}, {.3f, .36f}, {.76f, .4f}})
                kit::crystal(p, on(x, y), 17 * scale, 0x5cf09cu);
            break;
        case Ally: thing("worldPass", .5f, .62f, .8f, 0x3a6ce8u); break;
        case Fort: thing("worldFort", .5f, .62f, 1.3f, 0xf0a42cu); break;
        }
    }
    void draw(int kind, bool torn) const {
        constexpr unsigned grounds[] = {0x3a5ac8u, 0x4ea860u, 0xe8ac40u, 0x8a88b0u, 0xc8b49cu, 0xb8503cu, 0x3c9cc0u,
            0x74c878u, 0x98b8e0u, 0xecc88cu};
        if (kind == Vacant) {
            stitches(.09f, white.with(.75f), 3);
            const Vec2 m = on(.6f, .42f), eye = on(.98f, .2f), tip = on(.66f, .93f);
            for (Vec2 way : {Vec2{17, 0}, Vec2{0, 17}})
                p.fill(plank(m - way * scale, m + way * scale, 5 * scale, 5 * scale), {thread, 1.8f, .8f, 4});
            for (float k = .1f; k < .6f; k += .1f) // the first stitches
                p.stroke({on(k, .91f), on(k + .06f, .91f)}, 5, gold);
            p.band({on(.6f, .91f), on(.84f, 1.12f), on(1.12f, .7f), on(1.1f, .12f), eye}, 3.4f, {gold, 1.2f, .8f, 2});
            p.fill(limb(eye, tip, 6, 1.4f), {steel, 1.8f, .95f, 4});
            p.fill(limb(eye + (tip - eye) * .04f, eye + (tip - eye) * .16f, 2, 2), {deep, 0, 0});
            return;
        }
        const Path all = shape(.035f);
        p.moved({2, -5}).fill(all, {dark.with(.45f), 0, 0});
        p.fill(all, {grounds[kind], 1.8f, 1, 13}); // it is padded
        const Pen in = p.inside(all);
        Luck next{unsigned(cell) * 31 + 3};
        for (int i = 0; i < 16; ++i) {
            const Vec2 a = on(next(.1f, .9f), next(.15f, .9f));
            in.stroke({a, a + Vec2{3, 5}}, 1.6f, (i % 2 ? white : dark).with(.22f));
        }
        stitches(.085f, thread, 2.4f);
        grow(kind);
        if (torn) { // damaged walls
            const Vec2 a = on(.8f, 1.f);
            const Path rip{a + Vec2{-32, -4}, a + Vec2{-19, 16}, a + Vec2{-23, 30}, a + Vec2{-5, 42}, a + Vec2{-8, 60},
                a + Vec2{9, 41}, a + Vec2{4, 29}, a + Vec2{21, 17}, a + Vec2{30, -4}};
            p.fill(rip, {0x2a1438u, 2.4f, 0});
            p.band({a + Vec2{-32, -2}, a + Vec2{-19, 17}, a + Vec2{-23, 31}, a + Vec2{-5, 43}, a + Vec2{-8, 60}}, 4,
                {thread, 1, .6f, 2});
            for (float y : {6.f, 19.f, 32.f})
                p.band({a + Vec2{-30 + y * .5f, y}, a + Vec2{26 - y * .4f, y + 6}}, 4, {0xff5c4cu, 1, .6f, 2});
        }
    }
};

void patch(const Thing& t) { // number: place * 10 + kind of land; 1000 more: torn
    const int number = std::max(t.number, 0) % 1000, cell = number / 10;
    const Vec2 m = Mantle::middle(cell);
    const float wide = Mantle::inCell(cell, 1, .5f).x - Mantle::inCell(cell, 0, .5f).x;
    Patch{t, t.pen.moved({-m.x, -m.y}), cell, wide / 140}.draw(number % 10, t.number >= 1000);
}

void collar(const Thing& t) { // fur on both shoulders, a chain between them
    const Pen& p = t.pen;
    for (int i = 4; i >= 0; --i)
        for (float s : {-1.f, 1.f}) {
            const float k = float(i) / 4;
            p.fill(oval({s * (25 + 40 * k), -1 - 22 * k * k}, 14, 11), {0xfffaf0u, 1.8f, .9f, 8});
            p.fill(oval({s * (25 + 40 * k), -5 - 22 * k * k}, 2, 3.6f), {dark, 0, 0});
        }
    p.band({{-24, -8}, {0, -20}, {24, -8}}, 4.6f, {gold, 1.4f, .9f, 3});
    kit::sign(p, {0, -21}, 13, kit::Sun);
}

void tassel(const Thing& t) { // number: 1 to 7, the resource
    const Pen& p = t.pen;
    constexpr std::string_view kinds[] = {"logs", "wheat", "ingot", "rock"};
    constexpr unsigned cloths[] = {0x3a9a58u, 0xe09a2cu, 0x6878c0u, 0x98887cu, 0xd84a34u, 0x2c8cd0u, 0x44b068u},
                       colors[] = {0xb87444u, 0xffd060u, 0xb8d0ffu, 0xd0c8c0u, 0xff6a3cu, 0x4cb8ffu, 0x5ce088u};
    const int i = std::clamp(t.number, 1, 7) - 1;
    p.band({{0, 50}, {0, 34}}, 5, {gold, 1.4f, .9f, 3});
    p.fill(oval({0, 0}, 39, 39), {gold, 2.2f, .9f, 8});
    p.fill(oval({0, 0}, 32, 32), {cloths[i], 1.6f, .9f, 14});
    if (i < 4) kit::thing(t, p, kinds[i], {0, 0}, .58f, colors[i]);
    if (i >= 4) p.fill(oval({0, 0}, 24, 24), {colors[i], 1.6f, 1, 12});
    if (i == 4) kit::sign(p, {0, 0}, 15, kit::Flame, 0xfff0b0u);
    if (i == 5)
        p.fill(curve({{0, 17}, {0, 17}, {-10, -2}, {-7, -12}, {0, -15}, {7, -12}, {10, -2}}),
            {0xe8fbffu, 1.2f, .7f, 4});
    if (i == 6) {
        p.fill(curve({{-13, -13}, {-13, -13}, {-14, 5}, {0, 13}, {15, 14}, {15, 14}, {12, -4}, {2, -13}}),
            {0xeaffd8u, 1.2f, .7f, 4});
        p.stroke({{-13, -13}, {0, 0}, {10, 9}}, 2, Paint(0x2a8a50u));
    }
    p.fill(oval({0, 39}, 7, 7), {0xffe8a0u, 1.4f, .9f, 4});
}

void needle(const Thing& t) { // points upwards and pulls its thread
    const Pen& p = t.pen;
    p.light().glow({0, 30}, 22, Paint(0xfff0b0u, .8f));
    p.band({{-14, -46}, {10, -34}, {-6, -16}, {0, -4}}, 3.4f, {gold, 1.2f, .8f, 2});
    p.fill(limb({0, -6}, {0, 44}, 5, 1.2f), {steel, 1.8f, .95f, 4});
    p.fill(limb({0, -4}, {0, 4}, 1.6f, 1.6f), {deep, 0, 0});
}

constexpr Kind things[] = {
    {"mantleNeedle", needle},
    {"mantleMorning", morning, Kind::Endless},
    {"mantleCloth", cloth, Kind::Layer},
    {"mantlePatch", patch, Kind::Layer},
    {"mantleCollar", collar, Kind::Layer},
    {"mantleSheen", sheen, Kind::Layer},
    {"mantleTassel", tassel},
};
} // namespace

FeatureArt TerritoryArt() { return {.things = things}; }
