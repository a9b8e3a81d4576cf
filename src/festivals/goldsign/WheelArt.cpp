// The golden wheel of wishes, with a sun in its middle whose eyes follow the light.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "festivals/goldsign/Wheel.h"

namespace {
using namespace ink;

constexpr Vec2 hub = Wheel::hub;
constexpr float lane = Wheel::lane;

Vec2 around(Vec2 m, float degrees, float r) { return m + Wheel::on(degrees, r) - hub; }
Path ring(Vec2 m, float r) {
    Path out;
    for (int i = 0; i < 96; ++i)
        out.push_back(around(m, 3.75f * float(i), r));
    return out;
}
Path sector(float from, float to, float in, float out) { // a part of the wheel; angles in degrees
    Path all;
    const int n = std::max(2, int((to - from) / 4));
    for (int i = 0; i <= n; ++i)
        all.push_back(Wheel::on(from + (to - from) * float(i) / float(n), out));
    for (int i = n; i >= 0; --i)
        all.push_back(Wheel::on(from + (to - from) * float(i) / float(n), in));
    return all;
}

// --- the wheel ---

void stand(const Pen& p) {
    for (float s : {-1.f, 1.f}) {
        p.fill({{s * 96, -92}, {s * 126, -72}, {s * 168, -238}, {s * 104, -238}}, {0xd8963cu, 2, .9f, 14});
        p.fill({{s * 110, -96}, {s * 121, -90}, {s * 150, -232}, {s * 124, -232}}, {0x2a3c88u, 1.2f, .5f, 10});
    }
    p.fill(slab({-190, -238}, {190, -214}, 8), {0xe8b04cu, 2, .9f, 8});
    p.fill(slab({-164, -218}, {164, -196}, 8), {0x31489cu, 2, .8f, 10});
    p.fill(slab({-150, -202}, {150, -188}, 6), {0xffcf64u, 1.6f, .9f, 6});
    p.moved({0, -262}, 0, {1, .22f}).glow({0, 0}, 300, Paint(0xffd890u, .55f));
}

void crest(const Pen& p) { // holders for the lamps, with a star above
    for (float from : {0.f, 98.f}) {
        p.fill(sector(from + 2, from + 80, 268, 292), {0x8a2f4cu, 2, .8f, 10});
        p.fill(sector(from + 3, from + 79, 286, 292), {gold, 1, .8f, 4});
    }
    p.glow(Wheel::on(90, 306), 70, Paint(0xffe08au, .8f));
    for (float s : {-1.f, 1.f})
        p.moved(Wheel::on(90 - s * 3, 280), -s * 62)
            .fill(curve({{-9, 0}, {-12, 26}, {0, 62}, {0, 62}, {9, 30}, {9, 0}}), {0xf0a038u, 1.8f, .9f, 7});
    p.fill(star(Wheel::on(90, 304), 36, 17, 5), {0xffd85cu, 2, .95f, 12});
}

void enamel(const Pen& p) { // ten fields with golden edges
    p.fill(ring(hub, 278), {0xffca58u, 2.4f, .95f, 8});
    p.fill(ring(hub, 266), {0x7a4a1cu, 1, .6f, 5});
    p.fill(ring(hub, 263), {0x1d2f74u, 0, .35f, 26});
    for (int i = 0; i < Wheel::niches; ++i) {
        const float a = 90 - 36 * float(i);
        if (i % 2) p.fill(sector(a - 18, a + 18, 150, 262), {Paint(0x31489cu, .75f), 0, .2f, 20});
        p.stroke({Wheel::on(a + 18, 156), Wheel::on(a + 18, 260)}, 2.4f, Paint(0xe8b458u, .85f));
        for (float r : {168.f, 250.f})
            p.fill(star(Wheel::on(a + 18, r), 6, 2.2f, 4, a + 18), {0xffe9a8u, .6f, 0});
        for (float off : {-11.f, 11.f})
            p.fill(oval(Wheel::on(a + off, 248), 1.8f, 1.8f), {Paint(0xc8dcffu, .8f), 0, 0});
    }
}

void laneAndHub(const Pen& p) {
    p.fill(ring(hub, lane + 11), {0xf0b048u, 1.4f, .9f, 4}, ring(hub, lane - 11));
    p.fill(ring(hub, lane + 6), {0x2a1430u, 0, 0}, ring(hub, lane - 6));
    for (int i = 0; i < 120; ++i)
        p.fill(oval(Wheel::on(float(i) * 3, lane), 1.5f, 1.5f), {Paint(0xc88a4cu, .75f), 0, 0});
    p.fill(ring(hub, 153), {0xffca58u, 2, .95f, 6});
    p.fill(ring(hub, 143), {0x5c2440u, 1, .4f, 8});
    p.fill(ring(hub, 140), {0x7a2c48u, 0, .4f, 30});
    p.glow(hub, 140, Paint(0xff9a4cu, .75f));
    for (int i = 0; i < 40; ++i)
        p.fill(oval(Wheel::on(float(i) * 9, 148), 1.9f, 1.9f), {0xfff0c0u, .4f, 0});
}

void wheel(const Thing& t) {
    stand(t.pen);
    crest(t.pen);
    enamel(t.pen);
    laneAndHub(t.pen);
}

void bulb(const Thing& t) { // number 1: lit
    const Pen& p = t.pen;
    const bool lit = t.number > 0;
    if (lit) p.glow({0, 0}, 50, Paint(0xffd070u, .95f));
    p.fill(oval({0, 0}, 21, 21), {0xd8963cu, .8f, .8f, 4});
    p.fill(oval({0, 0}, 16, 16), {lit ? 0xfff2b8u : 0x7a3a4cu, .5f, lit ? .2f : .8f, 8});
    p.fill(oval({-5, 6}, 5, 4), {white.with(lit ? 1.f : .35f), 0, 0});
}

// --- a niche ---

void niche(const Thing& t) { // number: quality of the reward; 0: it was won
    const Pen& p = t.pen;
    p.glow({0, -4}, 50, Paint(0x060818u, .9f));
    if (t.number <= 0) {
        p.fill(oval({0, 0}, 45, 45), {0x9a7a5cu, .9f, .8f, 4});
        p.fill(oval({0, 0}, 38, 38), {0x141a3cu, .6f, .3f, 14});
        return;
    }
    const Paint c = t.number == 7 ? Paint(0xb04af0u) : qualityOf(t.number);
    p.fill(oval({0, 0}, 45, 45), {0xffcf64u, .9f, .95f, 4});
    p.fill(oval({0, 0}, 38.5f, 38.5f), {0x7a4a1cu, .5f, .2f});
    p.fill(oval({0, 0}, 37, 37), {mix(c, Paint(0x141a44u), .36f), 0, .5f, 16});
    p.glow({0, -4}, 36, mix(c, white, .4f).with(.95f));
    for (int i = 0; i < 12; ++i)
        p.fill(oval(around({0, 0}, float(i) * 30 + 15, 41.7f), 1.3f, 1.3f), {0xfff4d0u, 0, 0});
}

void lit(const Thing& t) { // the light in a niche
    const Pen& p = t.pen;
    p.glow({0, 0}, 50, 0xffe9a0u);
    p.glow({0, 0}, 44, 0xfff8e0u);
    p.fill(oval({0, 0}, 34, 34), {0xffffffu, .7f, .9f, 3});
    p.fill(oval({0, 0}, 29.5f, 29.5f), {0xffb838u, .4f, .3f});
    p.fill(oval({0, 0}, 28.5f, 28.5f), {0xffefb0u, 0, .3f, 14});
    p.glow({0, 2}, 28, white);
}

void trail(const Thing& t) { // a trail behind the light
    t.pen.glow({0, 0}, 50, Paint(0xffb840u, .7f));
    t.pen.fill(oval({0, 0}, 45, 45), {Paint(0xffd878u, .3f), 0, 0}, oval({0, 0}, 37, 37));
}

void shine(const Thing& t) {
    t.pen.beams({0, 0}, 49, 14, Paint(0xfff0b8u, .8f));
    t.pen.glow({0, 0}, 48, Paint(0xffd878u, .7f));
}

void won(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(oval({0, 0}, 40, 40), {0x58bf62u, 1.1f, .8f, 8});
    p.fill(oval({0, 0}, 40, 40), {white, 0, 0}, oval({0, 0}, 35, 35));
    p.band({{-19, 0}, {-19, 0}, {-6, -13}, {-6, -13}, {20, 15}}, 11, {white, .8f, 0});
}

void dusk(const Thing& t) { // darkness around the light; larger than the canvas, as it moves along
    const float half = t.half.x;
    t.pen.area(box({-half, -half}, {half, half}), [](Vec2 at) {
        constexpr float near = 130, far = 520;
        return Paint(0x070a30u, .5f * kit::smooth(near, far, std::hypot(at.x, at.y)));
    });
}

// --- the sun ---

enum Mood { Calm = 1, Breathless, Glad, Sighing };

void rays(const Pen& p) {
    p.glow({0, 0}, 74, Paint(0xffc050u, .6f));
    for (int i = 0; i < 12; ++i)
        p.moved({0, 0}, float(i) * 30 + 15).fill({{-9, 40}, {0, 64}, {9, 40}}, {0xf08428u, 1, .7f, 6});
    for (int i = 0; i < 12; ++i)
        p.moved({0, 0}, float(i) * 30)
            .fill(curve({{-11, 38}, {-10, 48}, {-4, 57}, {-5, 70}, {-5, 70}, {5, 63}, {7, 54}, {11, 46}, {11, 38}}),
                {0xffc03cu, 1, .8f, 7});
}

Path faceWith(float cheek) { // one outline for the disc and both cheeks
    Path face;
    for (int i = 0; i < 120; ++i) {
        const Vec2 way = around({0, 0}, float(i) * 3, 1);
        float far = 44;
        for (float side : {-1.f, 1.f}) {
            const Vec2 c{side * 34, -15};
            const float along = way.x * c.x + way.y * c.y, off = c.x * c.x + c.y * c.y - along * along;
            if (along > 0 && off < cheek * cheek) far = std::max(far, along + std::sqrt(cheek * cheek - off));
        }
        face.push_back(way * far);
    }
    return face;
}

void eye(const Pen& p, float side, Mood mood) {
    if (mood == Glad)
        return p.band({{side * 25, 6}, {side * 22, 14}, {side * 16, 17}, {side * 10, 14}, {side * 7, 6}}, 4.4f,
            {0x5a2c24u, 0, 0});
    const Pen e = p.moved({side * 16, 10}, 0, {side < 0 ? 1.08f : .98f, side < 0 ? 1.08f : .98f});
    e.fill(oval({0, 0}, 10.6f, 13.4f), {white, 1, .1f, 5}); // without irises: see gaze()
}

void mouth(const Pen& p, Mood mood) {
    if (mood == Glad) {
        p.fill(curve({{-20, -10}, {-20, -10}, {0, -15}, {20, -10}, {20, -10}, {13, -27}, {0, -33}, {-13, -27}}),
            {0x9a2438u, 1.2f, .2f});
        return p.fill(curve({{-10, -25}, {0, -21}, {10, -25}, {0, -31}}), {0xff8c8cu, 0, .5f, 4});
    }
    if (mood == Calm) return p.band({{-13, -16}, {-6, -21}, {0, -22.5f}, {6, -21}, {13, -16}}, 3.6f, {0x9a3a24u, 0, 0});
    const float open = mood == Sighing ? 1.3f : 1;
    const Pen m = p.moved({-.5f, -19}, 0, {open, open});
    m.fill(curve({{-4.5f, 4}, {-.5f, 6}, {3.5f, 4}, {5.5f, 0}, {2.5f, -4}, {-1.5f, -4.4f}, {-5.5f, -1}}),
        {0xd8483cu, 1, .6f, 3});
    m.stroke({{-3.5f, .4f}, {.5f, 1}, {4.5f, .2f}}, 1.3f, Paint(0x6a1c24u));
}

void sun(const Thing& t) { // number: a Mood
    const Pen& p = t.pen;
    const Mood mood = Mood(std::clamp(t.number, int(Calm), int(Sighing)));
    const bool full = mood == Breathless;
    rays(p);
    p.fill(faceWith(full ? 19 : 13), {0xffce38u, 1.3f, .75f, 24});
    p.glow({-16, 26}, 38, 0xfff8c8u);
    p.glow({0, 2}, 46, Paint(0xffe070u, .6f));
    for (float side : {-1.f, 1.f}) {
        p.glow({side * 33, -15}, full ? 19.f : 14.f, Paint(0xff5a3cu, full ? .85f : .6f));
        if (full) {
            p.stroke({{side * 21, -1}, {side * 14.5f, -8}, {side * 13.5f, -17}, {side * 18, -27}}, 2,
                Paint(0xb0581cu, .9f));
            p.fill(oval({side * 33 - 3, -5}, 5, 3, side * -20), {white.with(.75f), 0, 0});
        }
        eye(p, side, mood);
        const float up = full ? 2.f : mood == Glad ? 3.f : 0.f;
        p.band({{side * 8, 27 + up}, {side * 17, 31 + up}, {side * 27, 27 + up}}, 4.2f, {0xb05a1cu, .6f, .2f});
    }
    mouth(p, mood);
    if (full) // sweat
        p.fill(curve({{44, 34}, {44, 34}, {48, 26}, {44, 21}, {40, 26}}), {0x8cd8ffu, .9f, .8f, 3});
}

void gaze(const Thing& t) { // both irises, which follow the light
    for (float side : {-1.f, 1.f}) {
        const float s = side < 0 ? 1.08f : .98f;
        const Pen e = t.pen.moved({side * 16, 10}, 0, {s, s});
        e.fill(oval({0, 0}, 6.2f, 7.6f), {0x3a1c34u, 0, 0});
        e.fill(oval({.2f, -2.2f}, 4.2f, 4.2f), {0xb8682cu, 0, 0});
        e.fill(oval({-2.2f, 3.4f}, 2.5f, 3), {white, 0, 0});
        e.fill(oval({2.4f, -3.2f}, 1.1f, 1.1f), {white, 0, 0});
    }
}

// --- around the wheel ---

void cresset(const Thing& t) { // a stone lamp in the foreground
    const Pen& p = t.pen;
    const Paint stone(0x3a4a8cu);
    p.glow({0, 62}, 50, Paint(0xffb850u, .7f));
    p.fill({{-22, 0}, {-16, 12}, {-9, 16}, {-9, 40}, {-20, 46}, {20, 46}, {9, 40}, {9, 16}, {16, 12}, {22, 0}},
        {stone, 1, .8f, 8});
    p.fill(slab({-18, 46}, {18, 76}, 3), {stone, 1, .7f, 6});
    p.fill(slab({-12, 49}, {12, 73}, 3), {0xffd070u, .8f, .2f});
    p.glow({0, 60}, 16, 0xfffbe0u);
    p.stroke({{0, 49}, {0, 73}}, 2, stone);
    p.fill(curve({{-32, 76}, {-32, 76}, {-18, 84}, {-6, 94}, {0, 100}, {6, 94}, {18, 84}, {32, 76}, {32, 76}, {0, 73}}),
        {stone, 1, .9f, 7});
}

void shelf(const Thing& t) { // for the buttons of the pages
    const Pen& p = t.pen;
    const float w = t.half.x + 9, h = t.half.y, edge = h - 32;
    p.area(box({-w, edge}, {w, h}), Paint(0x050822u, 0), Paint(0x050822u, .6f), edge, h);
    p.area(box({-w, -h - 9}, {w, edge}), along({0, edge}, {0, -h}, {0x121a48u, 0x2b3c86u}));
    p.area(box({-w, edge - 6}, {w, edge + 2}), Paint(0xb9782cu), Paint(0xffe9a8u), edge - 6, edge + 2);
}

void perch(const Thing& t) { // marks the chosen page
    const Pen& p = t.pen;
    const float h = t.half.y, w = t.half.x;
    auto arch = [&](float in) {
        const float x = w - in;
        return curve({{-x, -h}, {-x, -h}, {-x, h * .35f}, {-x * .62f, h * .86f - in}, {0, h - in},
            {x * .62f, h * .86f - in}, {x, h * .35f}, {x, -h}, {x, -h}});
    };
    p.fill(arch(3), {0xffd268u, 1.6f, .9f, 5});
    p.fill(arch(9), {0x8a2f5cu, 1, .5f, 18});
    p.glow({0, 0}, w * .86f, Paint(0xffc060u, .9f));
}

void emblem(const Thing& t) { // a rising sun; number 2: dark gold
    const Pen& p = t.pen;
    const bool night = t.number == 2;
    auto tablet = [](float w, float h) {
        return curve({{-w, h - 8}, {-w, h - 8}, {0, h}, {w, h - 8}, {w, h - 8}, {w * 1.2f, 0}, {w, 12 - h}, {w, 12 - h},
            {0, 1 - h}, {-w, 12 - h}, {-w, 12 - h}, {-w * 1.2f, 0}});
    };
    p.fill(tablet(30, 48), {night ? 0xb48a3cu : 0xffc84cu, 1, .95f, 8});
    p.fill(tablet(23, 38), {night ? 0x3c1c5cu : 0x243a8cu, .7f, .5f, 12});
    const Paint light = night ? Paint(0xe0b4ffu) : Paint(0xffe08au);
    for (int i = 0; i < 7; ++i)
        p.moved({0, -8}, 90 - 30 * float(i))
            .fill({{-2.6f, 19}, {0, i % 2 ? 27.f : 33.f}, {2.6f, 19}}, {light, .4f, .3f});
    Path half{{-16, -8}};
    for (int i = 0; i <= 12; ++i)
        half.push_back(around({0, -8}, 180 - 15 * float(i), 16));
    p.fill(half, {night ? 0xc88cffu : 0xffd04cu, .7f, .8f, 6});
    for (auto [y, w] : {std::pair{-9.f, 22.f}, {-17.f, 15.f}, {-24.5f, 8.f}})
        p.band({{-w, y}, {w, y}}, 3, {light, .5f, .3f});
}

void coin(const Thing& t) { // the coin of the event
    const Pen& p = t.pen;
    p.fill(oval({0, -3}, 43, 43), {0x8a4a1cu, 1, .3f});
    p.fill(oval({0, 1}, 43, 43), {0xffca48u, 1.2f, .95f, 6});
    p.fill(oval({0, 1}, 34, 34), {0x2a3c88u, .8f, .5f, 12});
    kit::sign(p, {0, 1}, 24, kit::Sun, 0xffe08au);
}

constexpr Kind things[] = {
    {"goldWheel", wheel, Kind::Endless},
    {"goldBulb", bulb},
    {"goldNiche", niche},
    {"goldLit", lit},
    {"goldTrail", trail, Kind::Icon, true},
    {"goldShine", shine, Kind::Icon, true},
    {"goldWon", won},
    {"goldDusk", dusk, Kind::Layer, true},
    {"goldSun", sun, Kind::Round},
    {"goldGaze", gaze, Kind::Round},
    {"goldCresset", cresset, Kind::Standing},
    {"goldShelf", shelf, Kind::Layer},
    {"goldPerch", perch, Kind::Layer},
    {"goldEmblem", emblem},
    {"goldCoin", coin},
};
} // namespace

FeatureArt WheelArt() { return {.things = things}; }
