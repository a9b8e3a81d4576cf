// The six goddesses, the pillar that measures their growth, and the altar with the gifts.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "factions/goddess/Emblems.h"
#include <algorithm>

const GoddessDress& dressOf(Goddess who) {
    static constexpr GoddessDress all[] = {
        {0xffcf66, 0xfff2d2, 0xf0a24a, 0xf0c45c, 0xc07a2a, 0xffd870},
        {0xd2dcff, 0xeaf0ff, 0x6f86e0, 0xc8d4f4, 0x5a78e0, 0xbcd0ff},
        {0xf79cbc, 0xfffaf4, 0x6cc48a, 0xf0c45c, 0x3aa06a, 0xffb4d0},
        {0xd9473a, 0xffe6d0, 0xc03a44, 0xf0b048, 0xc2404a, 0xff9a4c},
        {0x4cc0c4, 0xe4fbff, 0x3f92d8, 0xd8f0f4, 0x2c8fc4, 0x8ce4ff},
        {0x5d469c, 0xd8d0ff, 0x39357e, 0xd8c0ff, 0x8a5ad0, 0xc8a8ff},
    };
    return all[int(who) - 1];
}

void blossom(const Pen& pen, Vec2 at, float r, Paint color, float turn) {
    const Pen p = pen.moved(at, turn);
    const Path petal =
        curve({{0, 0}, {-r * .5f, r * .55f}, {-r * .18f, r}, {0, r * .84f}, {r * .18f, r}, {r * .5f, r * .55f}});
    for (int i = 0; i < 5; ++i)
        p.moved({0, 0}, float(i) * 72).fill(petal, {color, .5f, .6f, r * .4f});
    p.fill(oval({0, 0}, r * .24f, r * .24f), {0xffe070u, .3f, .5f, 2});
}

static Path crescent(float r) {
    Path out;
    for (int i = 0; i <= 20; ++i) {
        const float a = .9f + float(i) * .2242f;
        out.push_back({std::cos(a) * r, std::sin(a) * r});
    }
    for (int i = 20; i >= 0; --i) {
        const float a = 1.15f + float(i) * .2f;
        out.push_back({r * .4f + std::cos(a) * r * .74f, r * .1f + std::sin(a) * r * .74f});
    }
    return out;
}

void emblem(const Pen& pen, Goddess of, Vec2 at, float r, Paint color) {
    const Pen p = pen.moved(at);
    switch (of) {
    case Goddess::Dawn:
        p.fill(star({0, 0}, r, r * .62f, 10), {color, .6f, .8f, 3});
        return p.fill(oval({0, 0}, r * .5f, r * .5f), {0xfff4c0u, .3f, .8f, 3});
    case Goddess::Moon: return p.fill(crescent(r), {0xf6f8ffu, .6f, .6f, 3});
    case Goddess::Blossom: return blossom(p, {0, 0}, r, Paint(0xff9cc0u));
    case Goddess::Hearth:
        p.fill(curve({{0, r * 1.3f}, {0, r * 1.3f}, {-r * .7f, 0}, {-r * .5f, -r * .7f}, {r * .5f, -r * .7f},
                   {r * .7f, 0}, {r * .25f, r * .4f}}),
            {0xff8a30u, .6f, .7f, 3});
        return p.fill(oval({0, -r * .25f}, r * .3f, r * .42f), {0xffe690u, 0, 0});
    case Goddess::Tide:
        p.fill(curve({{0, r * 1.2f}, {0, r * 1.2f}, {-r * .75f, -r * .1f}, {0, -r * .8f}, {r * .75f, -r * .1f}}),
            {0x68d0ffu, .6f, .9f, 3});
        return p.fill(oval({-r * .25f, 0}, r * .16f, r * .26f), {ink::white, 0, 0});
    case Goddess::Night: return p.fill(star({0, 0}, r * 1.15f, r * .46f, 5), {0xfff0b0u, .6f, .7f, 3});
    }
}

namespace {
using namespace ink;

// --- a goddess, 146 high, with her feet at 0, 0 ---

struct Lady {
    Lady(const Pen& p, Goddess who) : p(p), who(who), d(dressOf(who)) {}
    const Pen& p;
    const Goddess who;
    const GoddessDress& d;
    const Paint hair{d.hair}, gown{d.gown}, over{d.over}, trim{d.trim}, light{d.light};
    const Paint shade = mix(hair, Paint(0x3a1c50u), .24f), skin{0xffe2ceu};
    const bool near = p.unit() > 1.6f;

    void ring() const { // a ring of light behind her head
        p.glow({1, 122}, 52, light.with(.75f));
        p.fill(oval({1, 122}, 36, 36), {mix(trim, white, .35f), .5f, .8f, 2}, oval({1, 122}, 33.4f, 33.4f));
        if (who != Goddess::Dawn && who != Goddess::Night) return;
        const int rays = who == Goddess::Dawn ? 16 : 9;
        for (int i = 0; i < rays; ++i) {
            const float a = float(i) * 6.2832f / float(rays) + 1.5708f;
            const Vec2 way{std::cos(a), std::sin(a)};
            const Vec2 end = Vec2{1, 122} + way * 42;
            if (who == Goddess::Night)
                p.fill(star(end - way * 7, 3.6f, 1.5f, 5), {0xfff0b0u, .4f, .7f, 2});
            else
                p.fill(plank(end - way * 5, end + way * (i % 2 ? 1.f : 5.f), 1.9f, .3f),
                    {mix(trim, white, .3f), .4f, .7f, 2});
        }
    }
    void scarf(const std::vector<Vec2>& through, float width) const { // thinner towards both ends
        Path one, other;
        const size_t many = through.size();
        for (size_t i = 0; i < many; ++i) {
            const Vec2 way = through[std::min(i + 1, many - 1)] - through[i > 0 ? i - 1 : 0];
            const float length = std::max(.01f, std::hypot(way.x, way.y));
            const float wide = width * std::sin(3.1416f * (float(i) + .3f) / (float(many) - .4f));
            one.push_back(through[i] + Vec2{-way.y, way.x} * (wide / length));
            other.push_back(through[i] + Vec2{way.y, -way.x} * (wide / length));
        }
        one.insert(one.end(), other.rbegin(), other.rend());
        p.fill(curve(one), {mix(over, white, .35f).with(.82f), .6f, .7f, 3});
    }
    void hairBehind() const {
        p.fill(curve({{-20, 124}, {-24, 106}, {-27, 88}, {-35, 66}, {-41, 56}, {-41, 56}, {-26, 56}, {-12, 66}, {4, 62},
                   {14, 46}, {26, 32}, {40, 22}, {56, 20}, {56, 20}, {47, 28}, {43, 40}, {43, 54}, {39, 74}, {35, 96},
                   {26, 122}, {4, 142}}),
            {shade, 1, .6f, 10});
        const Paint lit = mix(hair, white, .18f).with(.8f);
        p.stroke({{20, 112}, {29, 86}, {31, 60}, {44, 34}}, 1.9f, lit);
        p.stroke({{14, 104}, {22, 80}, {22, 58}, {32, 38}}, 1.9f, lit);
        p.stroke({{-20, 108}, {-23, 92}, {-28, 76}, {-35, 61}}, 1.9f, lit);
        if (!near) return;
        for (Vec2 at : {Vec2{33, 92}, {37, 68}, {32, 48}, {44, 30}, {-27, 82}, {-32, 64}})
            emblem(p, who, at, 2.6f, trim);
    }
    void skirt() const {
        p.fill(curve({{-7, 76}, {-11, 58}, {-18, 34}, {-29, 10}, {-36, -1}, {-36, -1}, {-24, -4}, {-12, -1}, {0, -5},
                   {13, -1}, {27, -5}, {42, -2}, {52, 1}, {52, 1}, {38, 10}, {25, 28}, {14, 52}, {7.5f, 76}}),
            {gown, 1, .6f, 12});
        struct Fold {
            float top, foot, dark;
        };
        for (auto f : {Fold{-4, -24, .35f}, {-1, -11, .26f}, {2, 5, .32f}, {4, 20, .26f}, {6, 36, .32f}})
            p.stroke({{f.top, 62}, {f.top + (f.foot - f.top) * .38f, 36}, {f.foot, 3}}, 1.5f,
                mix(over, dark, .3f).with(f.dark));
        p.stroke({{-33, 3.4f}, {-23, .6f}, {-12, 3.2f}, {0, -.4f}, {13, 3.4f}, {27, -.4f}, {40, 2.2f}, {48, 2.6f}},
            1.8f, trim);
        struct Leaf {
            float x, turn, length;
        };
        for (auto l : {Leaf{-5, -34, 34}, {6, 38, 36}, {-2, -12, 40}, {3, 14, 42}}) // leaves over the hips
            p.moved({l.x, 76}, l.turn)
                .fill(curve({{0, 2}, {-6.5f, -l.length * .35f}, {-4.5f, -l.length * .75f}, {0, -l.length},
                          {0, -l.length}, {4.5f, -l.length * .75f}, {6.5f, -l.length * .35f}}),
                    {over, .8f, .7f, 6});
        if (!near) return;
        struct Stitch {
            float x, y, r;
        };
        for (auto s : {Stitch{-22, 13, 3.6f}, {-9, 9, 2.8f}, {8, 10, 3.4f}, {24, 8, 3}, {36, 5, 2.6f}})
            emblem(p, who, {s.x, s.y}, s.r, mix(trim, white, .2f));
    }
    void fartherArm() const { // the hand lies on the sash
        p.fill(limb({9, 92}, {17, 80}, 3.6f, 3), {skin, .9f, .4f, 3});
        p.fill(curve({{6, 97}, {13, 95}, {23, 80}, {27, 62}, {27, 62}, {17, 68}, {10, 80}}),
            {mix(gown, over, .14f), .9f, .6f, 5});
        p.fill(limb({17, 79}, {6, 76.5f}, 2.9f, 2.5f), {skin, .9f, .4f, 3});
    }
    void body() const {
        p.fill(limb({0, 94}, {-.5f, 103}, 3.8f, 3.5f), {mix(skin, Paint(0xd88a78u), .25f), .8f, .2f, 3});
        p.fill(curve({{-8.5f, 95}, {-10, 87}, {-7, 77}, {-7.6f, 72}, {7.8f, 72}, {7, 78}, {10, 87}, {9, 95}, {4, 95.5f},
                   {0, 91}, {-4, 95.5f}}),
            {gown, 1, .6f, 6});
        p.fill(curve({{-8.5f, 95}, {-4, 98.5f}, {4, 98.5f}, {9, 95}, {4, 95.5f}, {0, 91}, {-4, 95.5f}}),
            {skin, .6f, .3f, 3});
        p.fill(curve({{-8.2f, 78}, {0, 76}, {8, 78}, {8.2f, 72.5f}, {0, 70.5f}, {-8.2f, 72.5f}}), {trim, .8f, .8f, 3});
        emblem(p, who, {-1, 74.4f}, 3.2f, trim);
        p.stroke({{-6.5f, 94.6f}, {0, 90.4f}, {6.5f, 94.6f}}, 1.3f, trim);
    }
    void crown(const Pen& head) const {
        if (who != Goddess::Blossom) {
            head.stroke({{-21, 7}, {-12, 15}, {0, 18}, {12, 15}, {21, 6}}, 2.6f, trim);
            emblem(head, who, {-13, 15}, 4, trim);
            emblem(head, who, {13, 16}, 4, trim);
            return emblem(head, who, {-1, 21}, 7, trim);
        }
        struct Leaf {
            float x, y, turn;
        };
        for (auto l : {Leaf{-20, 7, 70}, {-12, 16, 40}, {13, 18, -50}, {20, 8, -80}, {4, 22, -10}})
            head.moved({l.x, l.y}, l.turn)
                .fill(curve({{0, 0}, {0, 0}, {4, 5}, {0, 12}, {0, 12}, {-4, 5}}), {0x58b070u, .7f, .7f, 3});
        struct Flower {
            float x, y, r;
            unsigned color;
        };
        for (auto f : {Flower{-18, 10, 5.2f, 0xffffff}, {-9, 17.5f, 6.6f, 0xff8cb4}, {2, 20.5f, 6, 0xfff0f4},
                 {12, 17, 6.8f, 0xffa4c4}, {19.5f, 9, 5.2f, 0xffffff}})
            blossom(head, {f.x, f.y}, f.r, Paint(f.color), f.x * 3);
    }
    void head() const {
        static constexpr const char* natures[] = {"kind", "calm", "merry", "brave", "proud", "shy"};
        const Figure figure{.nature = natures[int(who) - 1]};
        const Pose pose;
        const Body a{p, figure, pose, {over, gown, trim}, skin, hair, Paint(d.iris), true};
        const Pen head = p.moved({-1, 119}, -1.5f, {1.08f, 1.08f});
        head.fill(curve({{-17, 6}, {-18, -4}, {-14, -13}, {-6, -18}, {4, -16}, {14, -9}, {17, 2}, {12, 14}, {0, 19},
                      {-12, 15}}),
            {skin, 1, .4f});
        face(head.moved({2.2f, 0}, 0, {.94f, 1}), a);
        head.fill(curve({{-17, 6}, {-20, -4}, {-19, -18}, {-22, -30}, {-22, -30}, {-14, -22}, {-14.5f, -10}, {-15, 0}}),
            {hair, 1, .6f, 4});
        head.fill(curve({{12, 8}, {18, 2}, {19, -14}, {14, -28}, {17, -42}, {17, -42}, {8, -34}, {8, -20}, {12, -8}}),
            {hair, 1, .6f, 5});
        head.fill(curve({{-22, 2}, {-20, 14}, {-8, 23.5f}, {8, 23}, {20, 14}, {22, 0}, {18, -12}, {18, -12},
                      {13.5f, -4}, {12, 3}, {8, 7.5f}, {8, 7.5f}, {4, 12}, {1.5f, 14.5f}, {1.5f, 14.5f}, {-.5f, 9},
                      {-5, 4.6f}, {-5, 4.6f}, {-6.5f, 9.5f}, {-10, 8}, {-14.5f, 2}, {-18, -7}, {-18, -7}}),
            {hair, 1, .6f, 8});
        head.stroke({{-15, 13}, {-8, 17.4f}, {2, 19}, {10, 17}}, 2.2f, white.with(.42f));
        if (near) {
            head.stroke({{2, 22}, {-6, 17}, {-13, 10}}, .9f, shade.with(.6f));
            head.stroke({{4, 22}, {10, 15}, {13, 6}}, .9f, shade.with(.6f));
        }
        crown(head);
    }
    void offeringArm() const { // her sign floats above this hand
        p.fill(limb({-8, 92}, {-20, 84}, 3.7f, 3.1f), {skin, .9f, .4f, 3});
        p.fill(curve({{-5, 97}, {-12, 96}, {-23, 88}, {-30, 74}, {-33, 60}, {-33, 60}, {-22, 66}, {-13, 78}, {-8, 86}}),
            {mix(gown, over, .08f), .9f, .6f, 5});
        if (near) p.stroke({{-31.4f, 62.5f}, {-22, 68}, {-14, 79}}, 1.3f, trim);
        p.fill(limb({-20, 84}, {-34, 92}, 3, 2.4f), {skin, .9f, .4f, 3});
        p.fill(oval({-37, 93.6f}, 3.6f, 2.5f, 14), {skin, .8f, .4f, 3});
        p.glow({-38, 104}, 24, light);
        p.glow({-38, 104}, 14, white.with(.9f));
        emblem(p, who, {-38, 103}, 7, trim);
    }
};

void goddess(const Thing& t) {
    const Lady her(t.pen, goddessOf(t.number));
    her.ring();
    her.scarf({{12, 92}, {30, 88}, {44, 96}, {50, 112}, {44, 128}, {48, 142}}, 4.4f);
    her.hairBehind();
    her.skirt();
    her.fartherArm();
    her.body();
    her.head();
    her.offeringArm();
    her.scarf({{-30, 88}, {-38, 82}, {-46, 72}, {-47, 58}, {-41, 46}, {-46, 32}}, 4.2f);
}

void gift(const Thing& t) { // her sign alone, in light
    const Goddess who = goddessOf(t.number);
    t.pen.light().glow({0, 0}, 48, Paint(dressOf(who).light, .8f));
    emblem(t.pen, who, {0, 0}, 26, Paint(dressOf(who).trim));
}

// --- the ground below a goddess ---

void plinth(const Thing& t) { // a round stone of two steps
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 75, t.half.y / 25});
    struct Disc {
        float y, half, high;
        unsigned color;
        float light;
    };
    for (auto d : {Disc{-7, 73, 16, 0x5a5688, .4f}, {-1, 73, 16, 0xb8b0d0, .8f}, {2, 58, 12.4f, 0x6c6698, .4f},
             {7, 58, 12.4f, 0xe4dcec, .8f}})
        p.fill(oval({0, d.y}, d.half, d.high), {d.color, .8f, d.light, 5});
    p.fill(oval({0, 7}, 52, 10.8f), {gold, 0, .6f, 3}, oval({0, 7}, 50.4f, 10.3f));
    p.moved({0, 7}, 0, {1, .22f}).glow({0, 0}, 56, Paint(dressOf(goddessOf(t.number)).light, .95f));
}

void drum(const Thing& t) { // 1: the chosen goddess stands on it
    const bool chosen = t.number == 1;
    const Pen& p = t.pen;
    p.moved({0, -46}, 0, {1, .2f}).glow({0, 0}, 84, Paint(0x0a0820u, .8f));
    p.fill(curve({{-68, 26}, {-68, 26}, {-65, -40}, {-65, -40}, {0, -50}, {65, -40}, {65, -40}, {68, 26}, {68, 26}}),
        {chosen ? 0xe2a23cu : 0x6a628eu, 1, .6f, 14});
    p.fill(slab({-60, -44}, {60, 6}, 8), {chosen ? Paint(0x6a2a3cu, .88f) : Paint(0x201c44u, .8f), 0, 0});
    p.fill(oval({0, 27}, 71, 16), {chosen ? 0xffe08au : 0x9a90bcu, 1, .7f, 5});
    p.fill(oval({0, 29}, 64, 12.5f), {chosen ? 0xfff3c4u : 0xbab2d4u, 0, .3f, 9});
}

// --- the pillar ---

void pillar(const Thing& t) {
    const Pen& p = t.pen;
    const float high = t.half.y, half = t.half.x * .34f;
    p.fill(box({-half, -high + 8}, {half, high - 14}), {0xc8c0dcu, 1.4f, .9f, 14});
    for (float groove : {-.5f, .5f})
        p.stroke({{groove * half, -high + 14}, {groove * half, high - 20}}, 2.6f, Paint(0x6a6498u, .4f));
    p.fill(slab({-half - 12, high - 22}, {half + 12, high - 4}, 5), {0xe8e0f0u, 1.3f, .8f, 6});
    p.fill(slab({-half - 12, -high + 2}, {half + 12, -high + 20}, 5), {0xb0a8ccu, 1.3f, .8f, 6});
}

void vine(const Thing& t) { // winds around the foot of the pillar and bears her sign
    const Pen& p = t.pen;
    const Goddess who = goddessOf(t.number);
    const Paint leaf = mix(Paint(0x58a868u), Paint(dressOf(who).over), who == Goddess::Blossom ? 0 : .45f);
    const float high = t.half.y;
    auto at = [](float y) { return Vec2{24 * std::sin(y * .035f), y}; };
    int knot = 0;
    for (float y = -high + 14; y < high - 10; y += 15, ++knot) {
        p.stroke({at(y), at(y + 8), at(y + 16)}, 4, mix(leaf, dark, .35f));
        for (float side : {-1.f, 1.f})
            p.moved(at(y), side * 58)
                .fill(curve({{0, 0}, {0, 0}, {6, 9}, {0, 20}, {0, 20}, {-6, 9}}),
                    {side > 0 ? leaf : mix(leaf, white, .15f), 1, .7f, 4});
        if (knot % 3 == 0) emblem(p, who, at(y) + Vec2{10, 6}, 10, Paint(dressOf(who).trim));
    }
}

void mark(const Thing& t) { // 1: her present height, 2: the next one
    const Pen& p = t.pen;
    const float half = t.half.x - 3, high = 44;
    const bool now = t.number == 1;
    const Path outer{{-half, 0}, {-half + 36, high}, {half, high}, {half, -high}, {-half + 36, -high}};
    const Path inner{{-half + 10, 0}, {-half + 39, high - 7}, {half - 7, high - 7}, {half - 7, -high + 7},
        {-half + 39, -high + 7}};
    p.moved({0, -4}).fill(outer, {Paint(0x0a0820u, .45f), 0, 0});
    p.fill(outer, {now ? 0xfff0b8u : 0xd8b870u, 2, .7f, 4});
    p.fill(inner, {now ? 0xf5b53cu : 0x5a4a98u, 1, .8f, 12});
}

void notch(const Thing& t) { // the mark of an earlier level
    const float half = t.half.x * .6f;
    t.pen.fill(slab({-half, -5}, {half, 5}, 4), {0x8078a8u, 1, .5f, 3});
}

void tube(const Thing& t) { // the light climbs in it
    const float half = t.half.x - 3, high = t.half.y - 3;
    t.pen.fill(slab({-half, -high}, {half, high}, half), {0xf0cf85u, 2, .8f, 6});
    t.pen.fill(slab({-half + 6, -high + 6}, {half - 6, high - 6}, half - 6), {0x241a48u, 1.4f, 0});
}

void sightLine(const Thing& t) { // from the mark to the top of her head
    const float step = 2 * t.half.x / 14;
    for (int i = 0; i < 14; ++i) {
        const float x = -t.half.x + 4 + float(i) * step;
        t.pen.fill(slab({x, -14}, {x + step * .55f, 14}, 10), {Paint(0xfff0b0u, .35f + .045f * float(i)), 0, 0});
    }
}

// --- the altar ---

void ledge(const Thing& t) { // dark ground below the six goddesses, with a golden edge
    const Pen& p = t.pen;
    const float high = t.half.y, side = t.half.x + 20;
    auto edge = [&](float down) {
        Path out;
        for (int i = -20; i <= 20; ++i) {
            const float x = float(i) / 20;
            out.push_back({x * side, high - 26 - down + 18 * (1 - 1.13f * x * x)});
        }
        return out;
    };
    Path ground = edge(0), lip = edge(0);
    ground.insert(ground.begin(), {-side, -high - 9});
    ground.push_back({side, -high - 9});
    p.area(ground, Paint(0x100e2cu), Paint(0x2c2458u), -high, high);
    const Path below = edge(4);
    lip.insert(lip.end(), below.rbegin(), below.rend());
    p.fill(lip, {0xe8bd66u, 0, 0});
}

void altar(const Thing& t) { // a long table with a cloth in her colour
    const Pen& p = t.pen;
    const float top = t.half.y, foot = -top, side = t.half.x + 20;
    const Paint cloth = mix(Paint(dressOf(goddessOf(t.number)).light), Paint(0xd8608cu), .42f);
    p.area(box({-side, foot - 9}, {side, top - 52}), mix(cloth, Paint(0x200c34u), .86f),
        mix(cloth, Paint(0x401048u), .6f), foot, top - 52);
    p.area({{-side, top - 50}, {40 - side, top - 2}, {side - 40, top - 2}, {side, top - 50}}, mix(cloth, white, .02f),
        mix(cloth, white, .4f), top - 50, top);
    for (float x = 10 - side; x < side; x += 44) { // folds
        p.area({{x, top - 60}, {x + 12, top - 60}, {x + 8, foot}, {x - 6, foot}}, Paint(0x180820u, .42f),
            Paint(0x180820u, .1f), foot, top - 60);
    }
    kit::sideBySide(p, 80, [&](const Pen& in, int) { // a border of scallops
        in.fill(curve({{-41, top - 48}, {-41, top - 48}, {-28, top - 62}, {0, top - 70}, {28, top - 62}, {41, top - 48},
                    {41, top - 48}}),
            {mix(cloth, white, .55f), .8f, .7f, 6});
        in.stroke({{-36, top - 52}, {-24, top - 61}, {0, top - 66.5f}, {24, top - 61}, {36, top - 52}}, 1.8f, gold);
    });
    p.fill(slab({-side - 5, top - 52}, {side + 5, top - 46}, 2), {gold, .7f, .7f, 3});
}

void coin(const Pen& p, Vec2 at, float r) {
    p.fill(oval(at - Vec2{0, 3}, r, r * .5f), {0xd8943au, .6f, .5f, 3});
    p.fill(oval(at, r, r * .5f), {0xffdc70u, .5f, .6f, 3});
    p.fill(oval(at, r * .62f, r * .29f), {0xf4b448u, 0, 0});
}

void gem(const Pen& pen, Vec2 at, float r, Paint c) {
    const Pen p = pen.moved(at);
    p.fill({{-r, r * .25f}, {-r * .55f, r * .85f}, {r * .55f, r * .85f}, {r, r * .25f}, {0, -r}}, {c, 1.1f, .7f, 6});
    p.fill({{-r, r * .25f}, {-r * .35f, r * .25f}, {0, -r}}, {white.with(.3f), 0, 0});
    p.fill({{-r * .35f, r * .25f}, {r * .35f, r * .25f}, {0, r * .85f}}, {white.with(.65f), 0, 0});
}

void coins(const Pen& p, bool many) {
    Luck next{many ? 26u : 13u};
    const int rows = many ? 5 : 2, widest = many ? 5 : 3;
    const float step = many ? 17 : 22, r = many ? 13 : 15;
    for (int row = 0; row < rows; ++row) {
        const int count = widest - row;
        for (int i = 0; i < count; ++i) {
            const float x = (float(i) - float(count - 1) / 2) * step;
            coin(p, {x + next(-2, 2), -26 + float(row) * 12 + next(-1, 1)}, r);
        }
    }
    if (!many) return;
    p.light().glow({0, 6}, 40, Paint(0xffd060u, .4f));
    p.fill(star({16, 22}, 11, 2, 4), {white, 0, 0});
}

void gems(const Pen& p, bool many) {
    if (!many) {
        gem(p, {-10, -12}, 18, Paint(0x6ac8ffu));
        return gem(p, {14, -18}, 13, Paint(0x58b0f0u));
    }
    p.light().glow({0, 0}, 48, Paint(0x60b0ffu, .5f));
    struct Stone {
        float x, y, r;
        unsigned color;
    };
    for (auto s : {Stone{-26, -16, 15, 0x58b8ff}, {26, -16, 15, 0xb08aff}, {-11, 4, 17, 0x7ad4ff},
             {14, 6, 16, 0x58b8ff}, {0, -20, 17, 0x6ac8ff}, {2, 26, 15, 0xff9ad0}})
        gem(p, {s.x, s.y}, s.r, Paint(s.color));
    p.fill(star({20, 32}, 12, 2, 4), {white, 0, 0});
}

void offering(const Thing& t) { // a gift on its dish. 1 and 2: few and many coins; 3 and 4: gems
    const Pen& p = t.pen;
    p.fill(oval({0, -36}, 24, 7), {0xb8863cu, 1, .6f, 5});
    p.fill(oval({0, -30}, 49, 13), {0xf0c45cu, 1, .9f, 6});
    p.fill(oval({0, -28}, 42, 9.5f), {0xfff0c4u, .5f, .4f, 8});
    const Pen heap = p.moved({0, -8}, 0, {.82f, .82f});
    t.number > 2 ? gems(heap, t.number == 4) : coins(heap, t.number == 2);
}

void glance(const Thing& t) { // the flash when a gift reaches her
    t.pen.light().glow({0, 0}, 46, Paint(0xffc860u, .8f));
    t.pen.fill(star({0, 0}, 40, 11, 4), {0xfff4c8u, 0, 0});
}

constexpr Kind things[] = {
    {"goddess", goddess, Kind::Standing},
    {"goddessGift", gift},
    {"goddessPlinth", plinth, Kind::Round},
    {"goddessDrum", drum},
    {"growthPillar", pillar},
    {"growthVine", vine},
    {"growthMark", mark},
    {"growthNotch", notch},
    {"growthTube", tube},
    {"growthSight", sightLine},
    {"goddessLedge", ledge, Kind::Layer},
    {"goddessAltar", altar, Kind::Layer},
    {"offering", offering},
    {"offeringStar", glance},
};
} // namespace

FeatureArt GoddessArt() { return {.things = things}; }
