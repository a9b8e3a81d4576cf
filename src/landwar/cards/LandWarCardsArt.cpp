// The cards of the land war: their faces, their pictures, and the light around a card that is played.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// Number: 1 for good cards, 2 for bad ones.
const Paint fieldOf(int number) { return number == 2 ? Paint(0x7a2450u) : Paint(0x1f7a64u); }
const Paint rimOf(int number) { return number == 2 ? Paint(0xff9a8au) : Paint(0xffe9a8u); }

void face(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    const Paint field = fieldOf(t.number), rim = rimOf(t.number);
    p.fill(slab({-w, -h}, {w, h}, 8), {rim, 1, .7f, 5});
    p.fill(slab({5 - w, 5 - h}, {w - 5, h - 5}, 5), {field, .7f, .5f, 30});
    const Pen in = p.inside(slab({5 - w, 5 - h}, {w - 5, h - 5}, 5)).light();
    in.beams({0, h * .28f}, w * 1.5f, 14, white.with(.12f));
    in.glow({0, h * .28f}, w * 1.05f, white.with(.36f));
    for (float x : {-1.f, 1.f})
        for (float y : {-1.f, 1.f})
            p.fill(star({x * (w - 11), y * (h - 11)}, 5, 2, 4), {rim, 0, 0});
}

void back(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    p.fill(slab({-w, -h}, {w, h}, 8), {0xf0cf85u, 1, .7f, 5});
    p.fill(slab({5 - w, 5 - h}, {w - 5, h - 5}, 5), {0x2c3670u, .7f, .5f, 30});
    p.fill(slab({13 - w, 13 - h}, {w - 13, h - 13}, 4), {0x3f4c94u, .7f, .4f, 20});
    kit::sign(p, {0, 0}, w * .5f, kit::Sun, 0xf0cf85u);
}

// --- pictures: 100 by 100 ---

void harvest(const Pen& p) {
    p.light().glow({0, 6}, 48, Paint(0xffe08au, .35f));
    for (float turn : {-38.f, 38.f, -19.f, 19.f, 0.f}) {
        const Pen ear = p.moved({0, -36}, -turn);
        const float high = 78 - std::abs(turn) * .35f;
        ear.stroke({{0, 0}, {0, high * .5f}, {0, high * .6f}}, 4, Paint(0xc88a2cu));
        for (int i = 0; i < 4; ++i)
            for (float side : {-1.f, 1.f})
                ear.moved({side * 4.6f, high * .46f + 9.5f * float(i)}, -side * 26)
                    .fill(oval({0, 0}, 4.8f, 8), {i % 2 ? Paint(0xffd45cu) : Paint(0xf6bd3cu), 1.1f, .8f, 5});
        ear.fill(oval({0, high}, 4.6f, 8.4f), {0xffe07au, 1.1f, .8f, 5});
    }
    p.fill(slab({-13, -24}, {13, -13}, 4), {0xd8503cu, 1.2f, .8f, 5});
}

void song(const Pen& p) { // a horn
    for (float r : {13.f, 23.f, 33.f})
        p.moved({30, 22}, -38)
            .stroke({{r * .2f, -r * .62f}, {r * .62f, 0}, {r * .2f, r * .62f}}, 3.4f, white.with(.85f - r * .015f));
    p.fill(curve({{36, 34}, {36, 34}, {44, 8}, {44, 8}, {16, -6}, {0, -24}, {-22, -30}, {-42, -18}, {-42, -18},
               {-38, -8}, {-38, -8}, {-20, -14}, {-8, -2}, {6, 20}}),
        {0xf4e2c0u, 1.6f, .9f, 12});
    p.fill(oval({40, 21}, 7.5f, 15, 16), {0xf0c45cu, 1.4f, .8f, 5}, oval({40, 21}, 4, 11, 16));
    for (Vec2 at : {Vec2{10, 7}, {-16, -20}})
        p.moved(at, at.x > 0 ? 40 : 10).fill(slab({-4, -12}, {4, 12}, 3), {0xf0c45cu, 1.2f, .8f, 5});
}

void thunderstorm(const Pen& p) {
    p.fill(rounded({{4, 6}, {-20, -18}, {-4, -16}, {-12, -44}, {20, -8}, {4, -9}, {16, 6}}, 2),
        {0xffd83cu, 1.8f, .8f, 9});
    const Paint c(0x8a80c8u);
    p.fill(curve({{-40, 2}, {-46, 14}, {-36, 26}, {-26, 27}, {-14, 42}, {8, 43}, {20, 30}, {36, 29}, {45, 15}, {38, 2},
               {38, 2}, {-40, 2}}),
        {c, 1.8f, .9f, 16});
    p.fill(curve({{-24, 24}, {-12, 35}, {4, 36}, {-6, 28}}), {mix(c, white, .4f), 0, 0});
}

void rockfall(const Pen& p) {
    struct Rock {
        Vec2 at;
        float size;
    };
    for (auto [at, size] : {Rock{{16, 22}, 15}, {{-18, 4}, 19}, {{17, -17}, 23}}) {
        for (float x : {-.5f, .3f})
            p.stroke({at + Vec2{size * (x - .2f), size * .9f}, at + Vec2{size * (x - .35f), size * 2}}, 3,
                white.with(.5f));
        p.fill(kit::leafy(at, size, size * .86f, unsigned(size), 7), {0x9a92b0u, 1.6f, .9f, 9});
        p.fill(oval(at + Vec2{-size * .25f, size * .35f}, size * .3f, size * .18f), {Paint(0xd8d2e8u, .7f), 0, 0});
    }
    for (Vec2 at : {Vec2{-30, -34}, {-12, -38}, {38, -40}})
        p.fill(kit::leafy(at, 5, 4, unsigned(at.x + 60), 6), {0x857c9cu, 1.1f, .6f, 4});
}

void picture(const Thing& t) {
    constexpr void (*all[])(const Pen&) = {harvest, song, thunderstorm, rockfall};
    all[size_t(std::clamp(t.number, 1, int(std::size(all)))) - 1](t.pen);
}

// --- light ---

const Paint glowOf(int number) { return number == 2 ? Paint(0xff5a60u) : Paint(0x60ff90u); }

void light(const Thing& t) { // around the card
    const Pen& p = t.pen;
    p.glow({0, 0}, 50, glowOf(t.number).with(.7f));
    p.beams({0, 0}, 50, 22, mix(glowOf(t.number), white, .3f).with(.6f));
}

void spark(const Thing& t) {
    const Paint c = glowOf(t.number);
    t.pen.glow({0, 0}, 50, c.with(.7f));
    t.pen.fill(star({0, 0}, 46, 13, 4), {mix(c, white, .8f), 0, 0});
}

constexpr Kind things[] = {
    {"warCard", face, Kind::Layer},
    {"warCardBack", back, Kind::Layer},
    {"warCardPicture", picture},
    {"warCardLight", light, Kind::Icon, true},
    {"warCardSpark", spark, Kind::Icon, true},
};
} // namespace

FeatureArt LandWarCardsArt() { return {.things = things}; }
