// The place of the emperor in front of a golden sun, and the electors' banners.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint rimGold(0xe8bd66u);
constexpr Vec2 sun{0, 336};

Vec2 around(float angle, float r) { return sun + Vec2{std::sin(angle) * r, std::cos(angle) * r}; }

void goldenSun(const Pen& p) {
    p.glow(sun, 380, Paint(0xffa040u, .75f));
    for (int i = 0; i < 32; ++i) { // golden rays
        const float a = float(i) * .19635f, l = i % 2 ? 222.f : i % 4 ? 262.f : 300.f, w = i % 2 ? .05f : .075f;
        p.fill({around(a - w, 150), around(a - w * .7f, l * .8f), around(a, l), around(a + w * .7f, l * .8f),
                   around(a + w, 150)},
            {i % 2 ? Paint(0xe09a3cu) : Paint(0xf6c45au), .5f, .8f, 5});
    }
    p.fill(oval(sun, 172, 172), {0xc98434u, 1, .8f, 7});
    p.fill(oval(sun, 164, 164), {0xffd878u, .7f, .8f, 7});
    p.fill(oval(sun, 152, 152), {0xf6b850u, .6f, .5f, 16});
    for (int i = 0; i < 48; ++i)
        p.fill(oval(around(float(i) * .1309f, 158), 2.4f, 2.4f), {0xfff4c0u, .5f, .5f});
    for (int i = 0; i < 24; ++i) { // fainter rays inside
        const float a = float(i) * .2618f;
        p.fill({sun, around(a - .07f, 148), around(a + .07f, 148)}, {Paint(0xfff0b0u, .4f), 0, 0});
    }
    p.glow(sun, 200, Paint(0xfff4b8u, .95f));
    p.glow(sun, 170, Paint(0xfffbe0u, .9f));
    Luck next{12};
    for (int i = 0; i < 26; ++i) {
        const float a = next(0, 6.28f), far = next(110, 215), r = next(3, 9);
        p.fill(star(around(a, far), r, r * .24f, 4), {white.with(next(.5f, 1)), 0, 0});
    }
}

// A broad marble step with a curved front.
void step(const Pen& p, float from, float to, float rise, float wide, float bulge, Paint far, Paint near) {
    const float out = wide + 24;
    auto front = [&](float x) { return to - bulge * (1 - x * x / 102400); };
    Path top{{-wide, from}, {wide, from}}, face, lip;
    for (float x = out; x >= -out - .1f; x -= out / 16)
        top.push_back({x, front(x)});
    for (float x = -out; x <= out + .1f; x += out / 16) {
        face.push_back({x, front(x)});
        lip.push_back({x, front(x) + 3});
    }
    for (float x = out; x >= -out - .1f; x -= out / 16) {
        face.push_back({x, front(x) - rise});
        lip.push_back({x, front(x) - 4});
    }
    p.area(top, near, far, to - bulge, from);
    p.area(face, Paint(0x4a1c34u), Paint(0xa8707au), to - bulge - rise, to);
    p.fill(lip, {rimGold, 0, 0});
}

void throne(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), Paint(0x8c1f38u), Paint(0x3a0e24u), 98, 568);
    int row = 0;
    for (float y = 116; y < high.y; y += 44, ++row) // pattern of the wall
        for (float x = -330 + (row % 2 ? 29.f : 0.f); x < 340; x += 58) {
            const Vec2 at{x, y};
            p.fill(curve({at + Vec2{0, 19}, at + Vec2{0, 19}, at + Vec2{-12, 4}, at + Vec2{0, -17}, at + Vec2{0, -17},
                       at + Vec2{12, 4}}),
                {Paint(0xc8404eu, .22f), 0, 0});
            p.fill(oval(at + Vec2{0, 24}, 2.4f, 2.4f), {Paint(0xe8806au, .3f), 0, 0});
        }
    goldenSun(p);
    for (float s : {-1.f, 1.f})
        kit::curtain(p, {s * 330, high.y}, s * -176, high.y - 104, 0x8a1834u);
    step(p, 148, 116, 24, 210, 10, 0xffe6c0u, 0xf0cfb4u);
    step(p, 94, 44, 24, 300, 12, 0xe8c0acu, 0xe0b4a4u);
    step(p, 22, -72, 20, 340, 16, 0xc89a98u, 0xb88890u);
    step(p, -92, -220, 20, 380, 16, 0xa87c84u, 0x986c78u); // only visible in tall windows
    p.moved({0, 98}, 0, {1, .3f}).glow({0, 0}, 300, Paint(0xffe8b0u, .7f));
    for (float s : {-1.f, 1.f})
        p.moved({335 * s, 8}, 0, {.5f, 1}).glow({0, 0}, 200, Paint(0x3a0c24u, .5f));
}

void drape(const Thing& t) { // half of the curtain in front of the throne
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    p.area(box({-w, -h + 8}, {w, h}), Paint(0x6a1230u), Paint(0xa82244u), -h, h);
    for (float x = -w; x < w; x += 35) { // folds
        p.area(box({x, -h + 8}, {x + 13, h}), white.with(.16f), white.with(.05f), -h, h);
        p.area(box({x + 21, -h + 8}, {x + 35, h}), Paint(0x24061cu, .42f), Paint(0x24061cu, .3f), -h, h);
    }
    for (float x = -w; x < w; x += 35)
        p.fill({{x, -h + 26}, {x + 35, -h + 26}, {x + 30, -h + 2}, {x + 5, -h + 2}}, {0xe0a84cu, .8f, .8f, 4});
    p.fill(box({-w, -h + 24}, {w, -h + 34}), {gold, 1, .9f, 4});
}

void mantle(const Thing& t) { // falls from the shoulders down the steps and becomes the carpet; the feet are at 0, 0
    const Pen& p = t.pen;
    auto form = [](float in) {
        return curve({{-40 + in, 156}, {-40 + in, 156}, {-74 + in, 92}, {-92 + in, 22}, {-98 + in, -38},
            {-124 + in, -118}, {-150 + in, -218}, {-150 + in, -218}, {150 - in, -218}, {150 - in, -218},
            {124 - in, -118}, {98 - in, -38}, {92 - in, 22}, {74 - in, 92}, {40 - in, 156}, {40 - in, 156}});
    };
    p.moved({0, -6}).fill(form(-6), {Paint(0x3a0818u, .35f), 0, 0});
    p.fill(form(0), {0xfff8ecu, .9f, .7f, 8});
    for (float y = 132; y > -214; y -= 17) // black tails on white fur
        for (float s : {-1.f, 1.f}) {
            const float k = (156 - y) / 374, w = 42 + 108 * std::pow(k, .62f) - (y > -38 ? 0.f : 4.f);
            const Vec2 at{s * (w - 9), y};
            p.fill(curve({at + Vec2{1, 0}, at + Vec2{-2, -7}, at + Vec2{3, -7}}), {0x3a2438u, 0, 0});
        }
    p.fill(form(17), {0xc02844u, .8f, .7f, 20});
    for (float x : {-.6f, -.2f, .2f, .6f})
        p.stroke({{x * 34, 132}, {x * 84, 2}, {x * 104, -98}, {x * 138, -214}}, 3, Paint(0x6a0c28u, .4f));
    for (Vec2 at : {Vec2{-52, -24}, Vec2{52, -24}, Vec2{0, -58}, Vec2{-44, -90}, Vec2{44, -90}, Vec2{0, -122},
             Vec2{-56, -152}, Vec2{56, -152}})
        p.fill(star(at, 10, 4.2f, 8), {0xf6c860u, .5f, .7f, 3});
}

void collar(const Thing& t) { // white fur over the shoulders
    const Pen& p = t.pen;
    p.fill(curve({{-45, -2}, {-36, 10}, {-18, 16}, {0, 11}, {18, 16}, {36, 10}, {45, -2}, {42, -13}, {22, -9}, {0, -15},
               {-22, -9}, {-42, -13}}),
        {0xfff8ecu, .8f, .8f, 7});
    for (Vec2 at : {Vec2{-37, 0}, Vec2{-25, 5}, Vec2{-13, -1}, Vec2{13, -1}, Vec2{25, 5}, Vec2{37, 0}})
        p.fill(curve({at + Vec2{0, 3}, at + Vec2{-1.7f, -4}, at + Vec2{1.7f, -4}}), {0x3a2438u, 0, 0});
    p.fill(oval({0, -3}, 7.5f, 7.5f), {gold, .9f, .9f, 4});
    p.fill(oval({0, -3}, 4.8f, 4.8f), {0xe8405au, .6f, .9f, 3});
}

void banner(const Thing& t) { // an elector's banner, in the colour of the stars
    const Pen& p = t.pen;
    const float h = t.half.y;
    const int stars = t.number;
    const Paint c = stars >= 10  ? 0xf2b32au
                    : stars == 9 ? 0xd8282cu
                    : stars > 6  ? 0xf08024u
                    : stars > 3  ? 0xa02cd8u
                                 : 0x1c9cd0u;
    p.fill(limb({0, -h + 2}, {0, h - 8}, 2.6f, 2.6f), {0xd8a04au, .9f, .8f, 2});
    p.fill(star({0, h - 8}, 8, 4, 4), {0xffe08au, .9f, .8f, 3});
    auto form = [&](float in) {
        return Path{{-34 + in, h - 18 - in}, {34 - in, h - 18 - in}, {34 - in, h - 82 + in * .4f},
            {0, h - 98 + in * 1.3f}, {-34 + in, h - 82 + in * .4f}};
    };
    p.fill(form(0), {0xf6d488u, 1, .7f, 4});
    p.fill(form(3.4f), {c, .5f, .8f, 14});
    p.fill(limb({-38, h - 17}, {38, h - 17}, 3, 3), {gold, .9f, .9f, 3});
}

void paper(const Thing& t) { // a line of a ranking
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    p.moved({0, -3}).fill(slab({-w, -h}, {w, h}, 15), {Paint(0x18060eu, .5f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 15), {0xdcc192u, 1.4f, .2f, 4});
    p.area(slab({-w + 2.5f, -h + 5}, {w - 2.5f, h - 2.5f}, 13), Paint(0xfffbeeu), Paint(0xf4e6c8u), -h, h);
}

void decree(const Thing& t) { // unrolls downwards
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    p.fill(slab({-w + 6, -h - 30}, {w - 6, h - 4}, 10), {Paint(0x1a0410u, .5f), 0, 0});
    p.area(box({-w + 18, -h - 10}, {w - 18, h - 14}), Paint(0xfff2d4u), Paint(0xe2c898u), -h, h - 40);
    p.area(box({-w + 18, h - 44}, {w - 18, h - 14}), Paint(0xb08a5au, .55f), Paint(0xb08a5au, 0), h - 44, h - 20);
    for (float s : {-1.f, 1.f})
        p.fill(box({s * (w - 26) - 1, -h - 10}, {s * (w - 26) + 1, h - 20}), {0xd8a04au, 0, 0});
    p.fill(limb({-w + 14, h - 21}, {w - 14, h - 21}, 19, 19), {0xffeec8u, 1, .45f, 14});
    for (float s : {-1.f, 1.f}) {
        p.fill(slab({s * (w - 20) - 9, h - 42}, {s * (w - 20) + 9, h}, 5), {gold, 1, .9f, 5});
        p.fill(oval({s * (w - 8), h - 21}, 5.5f, 8), {0xb82440u, .8f, .8f, 3});
    }
}

void seal(const Thing& t) { // a wax seal
    const Pen p = t.pen.moved({0, 0}, 0, {2.1f, 2.1f});
    Path rim;
    Luck next{5};
    for (int i = 0; i < 14; ++i) {
        const float a = float(i) * .4488f, r = next(17.5f, 20.5f);
        rim.push_back({std::sin(a) * r, std::cos(a) * r});
    }
    p.fill(curve(rim), {0xc42438u, 1, .9f, 9});
    p.fill(oval({0, 0}, 13.5f, 13.5f), {0xa01830u, .6f, .5f, 4});
    kit::sign(p, {0, 0}, 9.5f, kit::Crown, 0xe8485cu);
}

constexpr Kind things[] = {
    {"throneHall", throne, Kind::Endless},
    {"throneDrape", drape, Kind::Layer},
    {"throneMantle", mantle, Kind::Layer},
    {"throneCollar", collar},
    {"throneBanner", banner, Kind::Layer},
    {"thronePaper", paper, Kind::Layer},
    {"throneDecree", decree, Kind::Layer},
    {"throneSeal", seal},
};
} // namespace

FeatureArt ThroneArt() { return {.things = things}; }
