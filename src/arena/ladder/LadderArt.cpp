// The ladder: wide steps in moonlight between stands with lanterns; and the cards on the table in front.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint lantern(0xffb050u), noble(0x7c73aau), plain(0x384076u), crimson(0x8c2f52u);

// Converts a distance from the upper edge of the usual canvas to y.
constexpr float at(float fromTop) { return 568 - fromTop; }

struct Night : kit::Scene {
    void sky() const {
        p.area(box({left, at(470)}, {right, top}),
            along({0, 620}, {0, at(330)}, {0x0e1238u, 0x1c1f52u, 0x3c3a7au, 0x7a66b4u}));
        kit::stars(p, at(250), 90);
        kit::sun(p, {0, at(172)}, 98, {0xb4aadcu, Paint(0x8878d8u, .16f), true});
    }
    static float rim(float x) { return at(262) + 74 * std::pow(std::min(std::abs(x), 380.f) / 320, 1.5f); }
    void stands() const { // two rows of arches, higher at the sides, full of people with lanterns
        Luck next{9};
        for (int row = 0; row < 4; ++row) {
            for (float x = left; x < right; x += 9) {
                if (std::abs(x) < 96) continue;
                Vec2 head{x + next(-3, 3), rim(x) + 4 + float(3 - row) * 7};
                p.fill(oval(head, 4.4f, 5), {mix(Paint(0x2e2c5eu), hue(next(0, 360), .35f, .6f), .35f), 0, 0});
                if (next(0, 1) > .08f) continue;
                p.light().glow(head + Vec2{0, 3}, 16, lantern.with(.8f));
                p.fill(oval(head + Vec2{0, 3}, 1.8f, 1.8f), {0xffe8b0u, 0, 0});
            }
        }
        Path wall{{left, at(420)}}, ledge;
        for (float x = left; x < right + 20; x += 20) {
            wall.push_back({x, rim(x)});
            ledge.push_back({x, rim(x) + 3});
        }
        wall.push_back({right, at(420)});
        for (float x = right; x >= left; x -= 20)
            ledge.push_back({x, rim(x) - 4});
        p.area(wall, along({0, at(200)}, {0, at(360)}, {0x6b66a0u, 0x34366au}));
        p.fill(ledge, {0x8f8ac2u, 0, 0});
        for (int tier = 0; tier < 2; ++tier) {
            const float end = 316 + 31 * std::floor(std::max(0.f, right - 330) / 31);
            for (float x = -end; x <= end; x += 31) {
                if (std::abs(x) < 110) continue;
                Vec2 sill{x, rim(x) - 40 - 44 * float(tier)};
                constexpr float w = 9.5f, h = 27;
                Path arch = curve({sill + Vec2{-w, 0}, sill + Vec2{-w, 0}, sill + Vec2{-w, h * .6f}, sill + Vec2{0, h},
                    sill + Vec2{w, h * .6f}, sill + Vec2{w, 0}, sill + Vec2{w, 0}});
                p.fill(arch, {0x1d1e48u, 0, 0});
                p.inside(arch).light().glow(sill + Vec2{0, 4}, 20, lantern.with(tier ? .45f : .7f));
            }
        }
    }
    void stairs(float from, float to, float narrow, float wide, Paint c) const { // the stairs in the middle
        const float all = to - from;
        float y = from;
        for (float high = 9; y < to; high *= 1.045f) {
            float next = std::min(y + high, to), tread = y + (next - y) * .62f;
            float a = narrow + (wide - narrow) * (y - from) / all, b = narrow + (wide - narrow) * (next - from) / all;
            p.area({{-a, at(y)}, {a, at(y)}, {b, at(tread)}, {-b, at(tread)}}, mix(c, white, .16f), mix(c, white, .26f),
                at(tread), at(y));
            p.area({{-b, at(tread)}, {b, at(tread)}, {b, at(next)}, {-b, at(next)}}, mix(c, dark, .28f),
                mix(c, dark, .42f), at(next), at(tread));
            for (float s : {-1.f, 1.f})
                p.area({{s * a * .9f, at(y)}, {s * a * .8f, at(y)}, {s * b * .8f, at(next)}, {s * b * .9f, at(next)}},
                    gold.with(.62f), gold.with(.4f), at(next), at(y));
            y = next;
        }
        for (float s : {-1.f, 1.f})
            p.area({{s * narrow, at(from)}, {s * (narrow + 5), at(from)}, {s * (wide + 9), at(to)}, {s * wide, at(to)}},
                mix(c, white, .2f), mix(c, dark, .35f), at(to), at(from));
    }
    void climb() const {
        p.area(box({left, foot}, {right, at(420)}), mix(plain, dark, .2f), mix(plain, dark, .6f), foot, at(420));
        kit::steps(p, {246, at(246)}, {290, at(340)}, 24, noble, Paint(0x8c2f52u, .01f));
        stairs(262, 340, 34, 46, crimson);
        kit::steps(p, {330, at(338)}, {352, at(542)}, 40, noble, Paint(0x8c2f52u, .01f));
        stairs(340, 546, 46, 64, crimson);
        kit::steps(p, {352, at(540)}, {356, at(734)}, 18, plain);
        kit::steps(p, {356, at(732)}, {360, at(960)}, 14, mix(plain, dark, .12f));
        kit::steps(p, {360, at(958)}, {366, at(1290)}, 14, mix(plain, dark, .24f)); // visible only in long windows
        stairs(546, 1290, 64, 136, 0x3d4a8cu);
    }
    void lights() const {
        for (float s : {-1.f, 1.f}) {
            kit::pool(p, {s * 78, at(608)}, 120, lantern.with(.4f));
            kit::flame(p, {s * 78, at(608)}, 54, kit::Lamp);
            kit::pool(p, {s * 298, at(548)}, 170, lantern.with(.35f));
            kit::flame(p, {s * 298, at(548)}, 66, kit::Torch);
            kit::banner(p, {s * 290, at(186)}, 42, 80, crimson, kit::Star, kit::Split);
            p.moved({s * std::max(330.f, right), at(740)}, 0, {.5f, 1})
                .glow({0, 0}, 260, Paint(0x0c0e28u, .5f)); // darkens the corners
        }
    }
};

void steps(const Thing& t) {
    Night all{t.pen};
    all.sky();
    all.stands();
    all.climb();
    all.lights();
}

void beam(const Thing& t) { // light on a place, from above
    kit::cone(t.pen, {t.half.x * .3f, t.half.y}, {0, -t.half.y + 24}, t.half.x * 1.7f, 0xffcf70u, 0);
}

void climb(const Thing& t) { // 184 by 48: chevrons on both sides of a text
    for (float side : {-1.f, 1.f}) {
        for (int i = 0; i < 3; ++i) {
            const float y = -13 + float(i) * 12, w = 11 + 2.f * float(i);
            const Pen p = t.pen.moved({side * 74, y});
            p.light().glow({0, 0}, 20, Paint(0x60d070u, .12f * float(i + 1)));
            p.fill({{-w, -4}, {0, 7}, {w, -4}, {w, -11}, {0, 0}, {-w, -11}},
                {Paint(0xa8f58cu, .55f + .2f * float(i)), .8f, .6f, 4});
        }
    }
}

void marker(const Thing& t) { // hangs above the player's own head, with a text on it
    const Pen& p = t.pen;
    p.light().glow({0, 4}, 50, Paint(0xffc040u, .5f));
    p.fill(curve({{0, -46}, {0, -46}, {-16, -24}, {-35, -8}, {-36, 18}, {-21, 40}, {21, 40}, {36, 18}, {35, -8},
               {16, -24}}),
        {0xffc93cu, 2, .9f, 14});
    p.fill(oval({0, 10}, 26, 25), {0xa83a22u, .8f, .5f, 16});
}

// --- cards ---

void flower(const Pen& p) {
    p.stroke({{0, -6}, {-3, -22}, {2, -40}}, 4, Paint(0x2f7a44u));
    p.fill(curve({{0, -26}, {0, -26}, {12, -16}, {24, -20}, {24, -20}, {14, -32}}), {0x58b868u, 1, .8f, 5});
    for (int i = 0; i < 6; ++i)
        p.moved({0, 10}, float(i) * 60).fill(oval({0, 17}, 9.5f, 14), {0xff8ab8u, 1.2f, .9f, 8});
    p.fill(oval({0, 10}, 9, 9), {0xffd860u, 1.2f, .9f, 6});
}

void banana(const Pen& pen) {
    const Pen p = pen.moved({2, 0}, -8);
    p.fill(curve({{26, 40}, {26, 40}, {36, 38}, {36, 38}, {38, 10}, {22, -20}, {-8, -34}, {-36, -30}, {-40, -24},
               {-38, -18}, {-14, -12}, {8, 2}, {22, 22}}),
        {0xffd83cu, 1.4f, .9f, 14});
    p.stroke({{30, 30}, {27, 8}, {10, -12}, {-12, -21}, {-32, -24}}, 2.4f, Paint(0xd89a20u, .8f));
    p.fill(slab({25, 36}, {37, 47}, 3), {0x7a5a2au, 1, .5f});
    p.fill(oval({-39, -24}, 4.5f, 6), {0x6a4a24u, 1, .3f});
}

void tea(const Pen& p) {
    for (float x : {-12.f, 2.f, 16.f})
        p.stroke({{x, 14}, {x + 5, 22}, {x - 3, 31}, {x + 3, 41}}, 3.4f, white.with(.6f));
    p.fill(oval({-2, -30}, 36, 9), {0xf4e6d0u, 1.4f, .7f, 5});
    p.fill(oval({30, -10}, 12, 11), {0xfff2dcu, 1.4f, .7f, 5}, oval({30, -10}, 6, 5.5f));
    p.fill(curve({{-30, 8}, {-30, 8}, {-26, -18}, {-12, -30}, {8, -30}, {22, -18}, {26, 8}, {26, 8}}),
        {0xfff2dcu, 1.4f, .9f, 12});
    p.fill(oval({-2, 8}, 28, 7), {0xfff8ecu, 1.2f, .4f, 4});
    p.fill(oval({-2, 7}, 22, 4.6f), {0xb8642cu, 0, .4f, 4});
    kit::sign(p, {-2, -12}, 9, kit::Sun, 0xe89a48u);
}

void lullaby(const Pen& p) {
    p.light().glow({-6, 2}, 44, Paint(0x8870e0u, .5f));
    kit::sign(p, {-8, 4}, 32, kit::Moon, 0xffe08au);
    struct Sigh {
        float x, y, s;
    };
    for (auto [x, y, s] : {Sigh{14, -16, 8}, {24, 2, 10}, {30, 26, 13}}) // the letters Z Z Z
        p.band({{x - s * .6f, y + s * .6f}, {x - s * .6f, y + s * .6f}, {x + s * .6f, y + s * .6f},
                   {x + s * .6f, y + s * .6f}, {x - s * .6f, y - s * .6f}, {x - s * .6f, y - s * .6f},
                   {x + s * .6f, y - s * .6f}, {x + s * .6f, y - s * .6f}},
            s * .34f, {white, .8f, 0});
}

void parcel(const Pen& p) {
    p.fill(slab({-32, -34}, {32, 14}, 4), {0xd89a5cu, 1.4f, .9f, 12});
    p.fill(slab({-36, 8}, {36, 24}, 4), {0xe8ae70u, 1.4f, .9f, 8});
    p.fill(box({-7, -34}, {7, 24}), {0xd8503cu, .9f, .7f, 5});
    for (float s : {-1.f, 1.f})
        p.fill(curve({{0, 24}, {0, 24}, {s * 12, 42}, {s * 27, 40}, {s * 24, 27}}), {0xe8604cu, 1.2f, .9f, 7});
    p.fill(oval({0, 26}, 7, 6), {0xf07a60u, 1.2f, .8f, 4});
}

void snowball(const Pen& p) {
    for (float y : {-14.f, 0.f, 14.f}) // speed lines
        p.stroke({{-44 + std::abs(y) * .5f, y - 10}, {-26, y - 4}}, 3.6f, white.with(.55f));
    p.fill(kit::leafy({10, 4}, 29, 28, 3, 11), {0xf2f8ffu, 1.6f, .9f, 16});
    p.fill(oval({16, 0}, 9, 7), {Paint(0xb4d0f0u, .5f), 0, 0});
    p.fill(oval({2, 16}, 5, 4), {Paint(0xb4d0f0u, .5f), 0, 0});
    for (Vec2 flake : {Vec2{-20, 30}, {34, -30}, {-8, -34}})
        p.fill(oval(flake, 4.5f, 4.5f), {white, 1, .5f, 3});
}

struct Face {
    void (*draw)(const Pen&);
    bool bad;
};
constexpr Face faces[] = {{flower, false}, {banana, true}, {tea, false}, {lullaby, true}, {parcel, false},
    {snowball, true}};

void card(const Thing& t) { // t.number: the card; kind ones are green, mean ones dark red
    const Pen& p = t.pen;
    const Face& face = faces[size_t(std::clamp(t.number, 1, int(std::size(faces)))) - 1];
    const float w = t.half.x - 3, h = t.half.y - 3;
    const Paint field = face.bad ? Paint(0x8a2c5au) : Paint(0x2c8a72u), rim = face.bad ? 0xffa88au : 0xffe9a8u;
    p.fill(slab({-w, -h}, {w, h}, 8), {rim, 1.4f, .7f, 5});
    p.fill(slab({5 - w, 5 - h}, {w - 5, h - 5}, 5), {field, .8f, .5f, 30});
    p.light().glow({0, 6}, w * 1.2f, mix(field, white, .3f).with(.5f));
    for (float x : {-1.f, 1.f})
        for (float y : {-1.f, 1.f})
            p.fill(star({x * (w - 12), y * (h - 12)}, 5, 2, 4), {rim, 0, 0});
    face.draw(p.moved({0, 6}, 0, {.76f, .76f}));
}

// t.number: 1 kind cards and good news, 2 mean cards and bad news, 3 undecided
void ribbon(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    const Paint c = t.number == 2 ? Paint(0x9a3058u) : t.number == 3 ? Paint(0x5450b8u) : Paint(0x2f9472u);
    for (float s : {-1.f, 1.f})
        p.fill({{s * (w - 46), h - 14}, {s * w, h - 14}, {s * (w - 14), -4}, {s * w, -h}, {s * (w - 46), -h}},
            {mix(c, dark, .34f), 1, .5f, 10});
    p.fill(slab({30 - w, 4 - h}, {w - 30, h - 4}, 6), {0xf0cf85u, 1.2f, .6f, 5});
    p.fill(slab({34 - w, 8 - h}, {w - 34, h - 8}, 4), {c, .6f, .7f, 20});
}

void peel(const Thing& t) { banana(t.pen); }

void skull(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-34, 8}, {-26, 36}, {0, 44}, {26, 36}, {34, 8}, {22, -12}, {20, -34}, {20, -34}, {-20, -34},
               {-20, -34}, {-22, -12}}),
        {0xe4e6f4u, 2, .6f, 16});
    for (float x : {-14.f, 14.f})
        p.fill(oval({x, 6}, 10, 11), {0x2c2450u, 0, 0});
    for (float x : {-8.f, 0.f, 8.f})
        p.stroke({{x, -22}, {x, -34}}, 4, Paint(0x2c2450u));
}

constexpr Kind things[] = {
    {"ladderSteps", steps, Kind::Endless},
    {"ladderBeam", beam, Kind::Layer},
    {"ladderClimb", climb, Kind::Layer},
    {"ladderMarker", marker},
    {"playedCard", card},
    {"bananaPeel", peel},
    {"cardRibbon", ribbon, Kind::Layer},
    {"smallSkull", skull},
};
} // namespace

FeatureArt LadderArt() { return {.things = things}; }
