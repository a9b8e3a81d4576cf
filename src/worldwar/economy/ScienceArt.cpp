// The sky over the main city with its constellations, and the terrace from which scholars watch them.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

constexpr float Y(float fromAbove) { return 568 - fromAbove; } // on the usual canvas
constexpr float terrace = Y(800);

// --- the sky ---

void spire(const Pen& p, Vec2 foot, float w, float h, float cone) {
    const Paint wall(0x5a4c98u), roofs(0x8a3f70u);
    const Pen q = p.moved(foot);
    q.fill(box({-w, 0}, {w, h}), {wall, .8f, .8f, 6});
    if (cone > 0) q.fill({{-w - 4, h}, {0, h + cone}, {w + 4, h}}, {roofs, .8f, .8f, 6});
    for (float y = h - 10; y > 12; y -= 15) {
        q.glow({0, y}, 8, Paint(0xffc860u, .7f));
        q.fill(oval({0, y}, 2.2f, 3.6f), {0xffe8a0u, 0, 0});
    }
}

void city(const Pen& p, Luck& next) { // its keep carries the beacon
    for (int i = 0; i < 42; ++i) {
        const float x = -190 + 9.4f * float(i) + next(-3, 3), near = std::max(0.f, 1 - std::abs(x) / 210);
        const float h = 12 + 34 * near * next(.4f, 1.2f), w = next(5, 9), foot = Y(776);
        const Paint c = mix(Paint(0x2c2c68u), Paint(0x49408cu), next(0, 1));
        p.fill(box({x - w, foot}, {x + w, foot + h}), {c, .4f, .3f, 4});
        p.fill({{x - w - 2, foot + h}, {x, foot + h + w * 1.7f}, {x + w + 2, foot + h}},
            {mix(c, Paint(0x8a3a6au), .4f), .4f, .4f, 4});
        for (int k = 0; k < 3; ++k) {
            const Vec2 at{x + next(-w, w) * .6f, foot + next(4, h)};
            if (next(0, 1) > .3f) p.fill(oval(at, 1.3f, 1.8f), {0xffd880u, 0, 0});
        }
    }
    const Pen q = p.moved({0, Y(772)});
    q.glow({0, 82}, 90, Paint(0xffd890u, .6f));
    for (float side : {-1.f, 1.f}) {
        spire(q, {side * 50, 0}, 9, 34, 22);
        spire(q, {side * 28, 0}, 10, 50, 28);
    }
    q.fill(slab({-58, -4}, {58, 24}, 2), {mix(Paint(0x5a4c98u), dark, .15f), .8f, .6f, 6});
    spire(q, {0, 0}, 13, 68, 0);
    q.fill(slab({-17, 66}, {17, 73}, 1), {0x8a7cc0u, .8f, .7f, 3});
    q.glow({0, 86}, 40, Paint(0xffd060u));
    q.fill(curve({{0, 104}, {0, 104}, {-8, 86}, {-6, 76}, {6, 76}, {8, 86}}), {0xffb040u, .6f, .3f});
    q.fill(curve({{0, 94}, {0, 94}, {-4, 82}, {0, 77}, {4, 82}}), {0xfffbe0u, 0, 0});
}

void balustrade(const Pen& p) {
    const float left = p.low().x - 10, right = p.high().x + 10;
    p.area(box({left, p.low().y - 10}, {right, terrace}), Paint(0x6a6a9cu), Paint(0x2a2c5cu), Y(910), terrace);
    for (float y : {812.f, 832.f, 862.f, 900.f, 950.f, 1016.f, 1100.f, 1205.f})
        p.fill(box({left, Y(y + 1.2f)}, {right, Y(y)}), {Paint(0x1a1c48u, .35f), 0, 0});
    for (int i = -9; i <= 9; ++i)
        p.stroke({{float(i) * 52, terrace}, {float(i) * 180, Y(1280)}}, 1.4f, Paint(0x1a1c48u, .32f));
    kit::pool(p, {0, Y(850)}, 330, Paint(0xffd090u, .35f));
    const Paint marble(0x9a96c4u);
    kit::sideBySide(p, 41, [&](const Pen& in, int) {
        in.fill(curve({{-5, terrace}, {-9, Y(788)}, {-4, Y(774)}, {-6, Y(766)}, {6, Y(766)}, {4, Y(774)}, {9, Y(788)},
                    {5, terrace}}),
            {marble, .9f, .9f, 6});
    });
    p.fill(slab({left, Y(768)}, {right, Y(756)}, 3), {mix(marble, white, .3f), 1, .8f, 6});
    p.fill(slab({left, Y(808)}, {right, Y(797)}, 3), {mix(marble, white, .1f), 1, .7f, 5});
}

void sky(const Thing& t) {
    const Pen& p = t.pen;
    Luck next{41};
    p.area(box(p.low(), p.high()),
        along({0, Y(0)}, {0, Y(760)}, {0x0a1038u, 0x10194au, 0x17295fu, 0x1f3a78u, 0x3a4f90u, 0xa890b4u, 0xffc08au}));
    for (int i = 0; i < 46; ++i) { // a river of stars, from the lower left to the upper right
        const float k = next(0, 1);
        const Vec2 at{-280 + 600 * k + next(-60, 60), Y(720 - 560 * k + next(-70, 70))};
        const Paint c = mix(Paint(0x6a7ae0u), Paint(0xd08ad8u), next(0, 1));
        p.moved(at, 43, {1, .5f}).glow({0, 0}, next(40, 110), c.with(.21f));
    }
    for (int i = 0; i < 420; ++i) {
        const float k = next(0, 1);
        const bool river = i % 2 == 0;
        const Vec2 at = river ? Vec2{-280 + 600 * k + next(-70, 70), Y(720 - 560 * k + next(-80, 80))}
                              : Vec2{next(-320, 320), Y(next(-40, 700))};
        const float r = next(.5f, i % 9 ? 1.4f : 2.3f), low = at.y < Y(600) ? .4f : 1;
        p.fill(oval(at, r, r), {mix(white, Paint(0xa0c0ffu), next(0, 1)).with(next(.25f, .95f) * low), 0, 0});
    }
    kit::hills(p, Y(726), 16, 2, 0x8a6aa8u, 0x6a5698u);
    kit::hills(p, Y(744), 10, 5, 0x4c4488u, 0x3a3678u);
    city(p, next);
    balustrade(p);
}

// --- constellations ---

void outline(const Pen& p, const Path& corners, bool filled = true) {
    const auto [low, high] = std::ranges::minmax(corners, {}, &Vec2::y);
    if (filled) p.area(corners, Paint(0x9ab8ffu, .34f), Paint(0x9ab8ffu, .14f), low.y, high.y);
    for (size_t i = 0; i < corners.size(); ++i) {
        p.stroke({corners[i], corners[(i + 1) % corners.size()]}, 1.8f, Paint(0xc4d6ffu, .55f));
        p.fill(oval(corners[i], 2.4f, 2.4f), {white, 0, 0});
        p.glow(corners[i], 9, Paint(0xc8dcffu, .8f));
    }
}

void swordAndShield(const Pen& p) {
    const Pen a = p.moved({-154, 568}), b = p.moved({150, 568});
    outline(a, {{0, -156}, {-34, -214}, {-32, -440}, {32, -440}, {34, -214}});
    outline(a,
        {{-142, -424}, {-134, -486}, {-44, -500}, {44, -500}, {134, -486}, {142, -424}, {56, -440}, {-56, -440}});
    outline(a, {{-19, -500}, {-16, -640}, {16, -640}, {19, -500}});
    const Path shield{{0, -176}, {56, -220}, {134, -238}, {138, -420}, {112, -560}, {0, -690}, {-112, -560},
        {-138, -420}, {-134, -238}, {-56, -220}};
    outline(b, shield);
    Path inner;
    for (Vec2 v : shield)
        inner.push_back({v.x * .88f, -430 + (v.y + 430) * .9f});
    outline(b, inner, false);
}

void sheafAndCrown(const Pen& p) {
    outline(p, {{-104, -112}, {104, -112}, {52, -6}, {-52, -6}});
    outline(p, {{-52, -6}, {52, -6}, {196, 62}, {206, 128}, {118, 168}, {66, 146}, {0, 184}, {-66, 146}, {-118, 168},
                   {-206, 128}, {-196, 62}});
    for (float x : {-120.f, -60.f, 0.f, 60.f, 120.f})
        p.stroke({{x * .4f, 0}, {x, 140}}, 1.2f, Paint(0xb8ccffu, .3f));
    outline(p, {{-214, 206}, {214, 206}, {236, 316}, {110, 272}, {0, 406}, {-110, 272}, {-236, 316}});
}

void castle(const Pen& p) {
    for (float side : {-1.f, 1.f})
        outline(p.moved({side * 180, 0}),
            {{-58, -20}, {58, -20}, {58, 282}, {76, 282}, {0, 372}, {-76, 282}, {-58, 282}});
    outline(p, {{-122, -106}, {122, -106}, {122, 74}, {92, 74}, {92, 104}, {62, 104}, {62, 74}, {62, 330}, {84, 330},
                   {0, 428}, {-84, 330}, {-62, 330}, {-62, 74}, {-62, 104}, {-92, 104}, {-92, 74}, {-122, 74}});
}

void figure(const Thing& t) { // number: 1 troops, 2 harvest, 3 city
    (t.number == 1 ? swordAndShield : t.number == 2 ? sheafAndCrown : castle)(t.pen);
}

// --- stars ---

void ring(const Pen& p, float inner, float outer, float part, Paint c) { // part: how much is drawn, from the top
    constexpr int steps = 60;
    Path v;
    auto at = [&](int i, float r) {
        const float a = 1.5708f - 6.2832f * part * float(i) / steps;
        v.push_back({std::cos(a) * r, std::sin(a) * r});
    };
    for (int i = 0; i <= steps; ++i)
        at(i, outer);
    for (int i = steps; i >= 0; --i)
        at(i, inner);
    p.fill(v, {c, 0, 0});
}

void star(const Thing& t) { // number: 100 * Wow3ScienceDetailItem::State + progress towards the highest level
    enum { Known = 1, Top, Runs, Open, Closed };
    const Pen& p = t.pen;
    const int state = t.number / 100;
    const float full = float(t.number % 100) / 99;
    if (state == Closed) {
        p.fill(oval({0, 0}, 27, 27), {0x55659cu, 1.4f, .3f, 4});
        p.fill(oval({0, 0}, 23, 23), {0x1a2452u, 1, .3f, 8});
        return;
    }
    const Paint light = state == Runs ? Paint(0x8cecffu) : state == Open ? Paint(0xd8e4ffu) : Paint(0xffc850u);
    p.glow({0, 0}, 50, light.with(state == Open ? .5f : .95f));
    for (int i = 0; state == Top && i < 16; ++i)
        p.moved({0, 0}, 22.5f * float(i))
            .fill({{-3.4f, 33}, {0, i % 2 ? 43.f : 49.f}, {3.4f, 33}}, {0xffe088u, .8f, .5f, 2});
    p.fill(oval({0, 0}, 36, 36), {state == Open ? 0xc4cff0u : 0x6a4a3cu, 1.5f, .5f, 4});
    if (state != Open)
        ring(p, 29.5f, 34.5f, state == Top ? 1 : std::max(.02f, full),
            state == Runs ? Paint(0x9cf2ffu) : Paint(0xffd75cu));
    const unsigned bed = state == Runs ? 0x1c6a9cu : state == Open ? 0x33478cu : state == Top ? 0xb8742cu : 0x31408cu;
    p.fill(oval({0, 0}, 29, 29), {bed, 1.2f, .6f, 12});
    const Paint within = state == Top ? Paint(0xfff0b0u) : state == Runs ? Paint(0xc8ffffu) : Paint(0x9ab4ffu);
    p.glow({0, 4}, 27, within.with(.75f));
}

void four(const Thing& t) { // one star in the colours of the four troops
    constexpr unsigned colors[] = {0xff8a5cu, 0x7cd47cu, 0x7cb4ffu, 0xffd45cu};
    for (int i = 0; i < 4; ++i) {
        const Pen q = t.pen.moved({i % 2 ? 21.f : -21.f, i < 2 ? 21.f : -21.f});
        q.fill(curve({{-15, 14}, {-15, 14}, {0, 18}, {15, 14}, {15, 14}, {14, -3}, {0, -18}, {0, -18}, {-14, -3}}),
            {0xfff2c8u, 2.4f, .6f, 4});
        q.fill(curve({{-11, 10.5f}, {-11, 10.5f}, {0, 13.5f}, {11, 10.5f}, {11, 10.5f}, {10, -2.5f}, {0, -13.5f},
                   {0, -13.5f}, {-10, -2.5f}}),
            {colors[i], 1, .7f, 7});
    }
}

void flash(const Thing& t) {
    t.pen.glow({0, 0}, 50, Paint(0x9ceeffu, .9f));
    t.pen.beams({0, 0}, 49, 14, Paint(0xd8ffffu, .5f));
}

void spark(const Thing& t) { // moves along a line
    t.pen.glow({0, 0}, 48, Paint(0xffc040u, .8f));
    t.pen.glow({0, 0}, 22, Paint(0xfff4c0u));
    t.pen.fill(::star({0, 0}, 30, 5, 4), {0xfffbe0u, 0, 0});
}

void line(const Thing& t) { // number: 1 between known sciences, 2 to one that can begin, 3 to a closed one
    const Pen& p = t.pen;
    const float h = t.half.y;
    if (t.number == 1) {
        for (auto [w, c] :
            {std::pair{8.f, Paint(0xffa838u, .22f)}, {4.f, Paint(0xffb848u, .6f)}, {1.5f, Paint(0xfffbe0u)}})
            p.fill(box({-w, -h}, {w, h}), {c, 0, 0});
        return;
    }
    const Paint c = t.number == 2 ? Paint(0xffe8b0u, .95f) : Paint(0x90a4e0u, .6f);
    for (float y = -h + 4; y < h - 4; y += 11)
        p.fill(box({-1.6f, y}, {1.6f, y + 5.5f}), {c, 0, 0});
}

// --- the terrace ---

void beam(const Thing& t) { // from a telescope to its star
    const Pen& p = t.pen;
    const float h = t.half.y;
    constexpr int layers = 7;
    for (int i = 0; i < layers; ++i) {
        const float low = 5 - .5f * float(i), high = 40 - 5 * float(i);
        p.area({{-low, -h}, {-high, h}, {high, h}, {low, -h}}, Paint(0xb8f4ffu, .14f), Paint(0xffe8a8u, .13f), -h, h);
    }
    Luck next{5};
    for (int i = 0; i < 22; ++i) {
        const float k = next(.06f, .94f), r = next(1.6f, 4);
        const Vec2 at{next(-1, 1) * (4 + 26 * k), -h + 2 * h * k};
        p.fill(::star(at, r, r * .3f, 4), {Paint(0xf4ffffu, next(.5f, 1)), 0, 0});
    }
}

void tube(const Thing& t) { // points up
    const Pen& p = t.pen;
    p.fill(plank({0, -34}, {0, 6}, 6.6f, 7.6f), {0xc98a3cu, 1.5f, .9f, 5});
    p.fill(plank({0, 4}, {0, 30}, 9.4f, 10.6f), {0xe8b050u, 1.5f, .9f, 6});
    p.fill(plank({0, 28}, {0, 46}, 12.6f, 14), {0xf4cc70u, 1.5f, .9f, 6});
    for (auto [y, w] : {std::pair{-34.f, 8.f}, {4.f, 11.f}, {28.f, 13.f}, {45.f, 15.f}})
        p.fill(slab({-w, y - 2.6f}, {w, y + 2.6f}, 2), {0xffe8a8u, 1.2f, .8f, 2});
    p.fill(plank({0, -44}, {0, -36}, 4.6f, 5), {0x4a3a58u, 1.4f, .8f, 3});
    p.glow({0, 48}, 14, Paint(0xd8ffffu));
}

void tripod(const Thing& t) {
    const Pen& p = t.pen;
    kit::pool(p, {0, -44}, 50, dark.with(.7f));
    for (float x : {-24.f, 24.f, 2.f})
        p.fill(plank({0, 38}, {x, -44}, 3.2f, 3.6f), {0x8a5a3au, 1.5f, .8f, 3});
    p.fill(oval({0, 38}, 9, 9), {0xf0c45cu, 1.4f, .9f, 4});
}

void globe(const Thing& t) { // a blue globe with brass rings, on a table with books
    const Pen& p = t.pen;
    const Paint brass(0xf0c45cu);
    kit::pool(p, {0, -46}, 50, dark.with(.8f));
    p.fill(slab({-44, -26}, {44, -18}, 2), {0xa8683cu, 1.2f, .8f, 4});
    for (float x : {-36.f, 36.f})
        p.fill(plank({x, -26}, {x, -47}, 3, 3), {0x7a4a34u, 1.1f, .7f, 3});
    p.fill(slab({-38, -18}, {-16, -12}, 1), {0xb03a4cu, 1, .7f, 3});
    p.fill(slab({-36, -12}, {-18, -7}, 1), {0x3f6fd0u, 1, .7f, 3});
    p.fill(slab({20, -18}, {40, -13}, 1), {0xfff0d0u, 1, .6f, 3});
    p.fill({{-6, -18}, {6, -18}, {2, -8}, {-2, -8}}, {gold, 1, .8f, 3});
    p.glow({0, 14}, 36, Paint(0x8cd8ffu, .6f));
    p.fill(oval({0, 14}, 13, 13), {0x4a8ee0u, 1.1f, .9f, 9});
    p.fill(curve({{-8, 18}, {-2, 22}, {4, 17}, {1, 12}, {-5, 12}}), {0x7cc880u, 0, 0});
    for (float turn : {24.f, -38.f, 88.f})
        p.moved({0, 14}, turn).fill(oval({0, 0}, 24, 8), {brass, .9f, .8f, 2}, oval({0, 0}, 21.4f, 6));
    p.fill(oval({0, 14}, 26, 26), {brass, 1, .8f, 2}, oval({0, 14}, 23.4f, 23.4f));
}

// --- plates ---

void plaque(const Thing& t) { // number: 1 for the remaining time of a research
    const float w = t.half.x - 1, h = t.half.y - 1;
    t.pen.fill(slab({-w, -h}, {w, h}, 6), {0xf0cc78u, 1, .7f, 4});
    t.pen.fill(slab({-w + 2, -h + 2}, {w - 2, h - 2}, 5), {t.number == 1 ? 0x16506eu : 0x27306au, .6f, .4f, 8});
}

void tab(const Thing& t) { // number 1: the open tab
    const float w = t.half.x - 2, h = t.half.y - 2;
    const bool on = t.number == 1;
    t.pen.fill(slab({-w, -h}, {w, h}, 8), {on ? 0xffdc88u : 0x7480b8u, 1, .7f, 5});
    t.pen.area(slab({-w + 2, -h + 2}, {w - 2, h - 2}, 7), on ? Paint(0x5a78d8u) : Paint(0x2a3468u),
        on ? Paint(0x3248a0u) : Paint(0x1a2250u), -h, h);
}

void sheet(const Thing& t) { // background of windows over the sky
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 6;
    p.moved({0, -4}).fill(slab({-w, -h}, {w, h}, 20), {Paint(0x04061au, .6f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 20), {0xf0cc78u, 1.4f, .7f, 5});
    p.area(slab({-w + 4, -h + 4}, {w - 4, h - 4}, 17), Paint(0x2c3c84u), Paint(0x141a48u), -h, h);
    Luck next{19};
    for (int i = 0; i < 60; ++i) {
        const float r = next(.5f, 1.5f);
        p.fill(oval({next(-w + 14, w - 14), h - 14 - next(0, 1) * next(0, 1) * h}, r, r),
            {white.with(next(.2f, .7f)), 0, 0});
    }
}

void lens(const Thing& t) { // the eyepiece of a telescope; number: 100 * lamps + those that are lit
    const Pen& p = t.pen;
    const float r = t.half.x - 6, in = r - 30;
    const int lamps = t.number / 100, lit = t.number % 100;
    p.moved({0, -5}).fill(oval({0, 0}, r, r), {Paint(0x04061au, .6f), 0, 0});
    p.fill(oval({0, 0}, r, r), {0xd8a048u, 2, .9f, 12});
    p.fill(oval({0, 0}, r - 5, r - 5), {0x7c5038u, 1.2f, .7f, 6});
    p.fill(oval({0, 0}, in + 5, in + 5), {0xf0cc78u, 1.3f, .9f, 4});
    const Path sky = oval({0, 0}, in, in);
    p.area(sky, outwards({0, 0}, in, {0x5a78d0u, 0x2c3c90u, 0x10143cu}));
    Luck next{7};
    for (int i = 0; i < 46; ++i) {
        const float far = in * std::sqrt(next(.1f, .92f)), turn = next(0, 6.28f), size = next(.7f, 2);
        p.fill(oval({far * std::cos(turn), far * std::sin(turn)}, size, size), {white.with(next(.3f, .9f)), 0, 0});
    }
    for (int i = 0; i < lamps; ++i) { // from the left of the plate with the level once around
        const Pen lamp = p.moved({0, 0}, 150 - 300 * (float(i) + .5f) / float(lamps)).moved({0, r - 15});
        if (i < lit) lamp.light().glow({0, 0}, 22, Paint(0xffc850u, .9f));
        lamp.fill(oval({0, 0}, 8, 8), {i < lit ? 0xffe890u : 0x3c2c38u, 1.3f, i < lit ? .5f : .9f, 4});
    }
}

void camp(const Thing& t) { // a troop's card; number: 1 at home, 2 conscripts, 3 away, 4 locked
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3, cut = -h * .22f;
    const bool closed = t.number == 4;
    p.moved({0, -3}).fill(slab({-w, -h}, {w, h}, 10), {Paint(0x060a20u, .6f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 10), {closed ? 0x6a6c88u : 0xdcc192u, 1.2f, .5f, 4});
    const Pen in = p.inside(slab({-w + 2.5f, -h + 2.5f}, {w - 2.5f, h - 2.5f}, 8));
    in.area(box({-w, -h}, {w, cut}), closed ? Paint(0xb0aab0u) : Paint(0xfffbeeu),
        closed ? Paint(0x98929cu) : Paint(0xf4e6c8u), -h, cut);
    constexpr unsigned skies[] = {0x4a7ac8u, 0x4a7ac8u, 0xd08a3cu, 0x3c8a8cu, 0x4a4c68u};
    const Paint sky(skies[std::clamp(t.number, 0, 4)]);
    in.area(box({-w, cut}, {w, h}), sky, mix(sky, white, .55f), cut, h);
    if (closed) return;
    in.glow({0, cut + 22}, w * .9f, white.with(.45f));
    in.area({{-w, cut}, {-w, cut + 14}, {-w * .3f, cut + 20}, {w * .4f, cut + 17}, {w, cut + 13}, {w, cut}},
        mix(sky, Paint(0x6a9a5cu), .6f), mix(sky, Paint(0x2c4a4au), .5f), cut, cut + 20);
}

void tag(const Thing& t) { // the troop's state, numbered like camp
    constexpr unsigned colors[] = {0x4c9a58u, 0x4c9a58u, 0xd88428u, 0x3a78c8u, 0x55587au};
    const float w = t.half.x - 1, h = t.half.y - 1;
    t.pen.fill(slab({-w, -h}, {w, h}, 6), {colors[std::clamp(t.number, 0, 4)], 1, .6f, 6});
}

void digit(const Thing& t) { // flag with the troop's number
    t.pen.fill({{-30, 44}, {30, 44}, {30, -40}, {0, -22}, {-30, -40}}, {0xf0cc78u, 3, .7f, 5});
    t.pen.fill({{-23, 38}, {23, 38}, {23, -28}, {0, -14}, {-23, -28}}, {0xc03a48u, 1, .7f, 10});
}

void ground(const Thing& t) { // below the cards
    const float w = t.half.x, h = t.half.y;
    t.pen.area(box({-w, -h}, {w, h - 4}), Paint(0x27306cu), Paint(0x10163cu), -h, h);
    t.pen.area(box({-w, h - 8}, {w, h - 4}), Paint(0xf6cf7cu), Paint(0xb07a38u), h - 8, h - 4);
    t.pen.area(box({-w, h - 22}, {w, h - 8}), Paint(0x0a0e2cu, .7f), Paint(0x0a0e2cu, 0), h - 22, h - 8);
}

void handle(const Thing& t) { // handle of the strip at the edge
    const float w = t.half.x, h = t.half.y;
    t.pen.fill(slab({-w + 2, -h + 2}, {w + 30, h - 2}, 10), {0xf0cc78u, 1, .8f, 5});
    t.pen.fill(slab({-w + 5, -h + 5}, {w + 30, h - 5}, 8), {0x2a3a80u, .8f, .5f, 10});
}

void frame(const Thing& t) { // marks the star that the player was sent to
    t.pen.glow({0, 0}, 50, Paint(0xfff0a0u, .7f));
    t.pen.fill(oval({0, 0}, 44, 44), {0xfff0a0u, 1.4f, .8f, 3}, oval({0, 0}, 39, 39));
}

constexpr Kind things[] = {
    {"scienceSky", sky, Kind::Endless},
    {"scienceFigure", figure, Kind::Layer},
    {"scienceStar", star},
    {"scienceFour", four},
    {"scienceFlash", flash},
    {"scienceSpark", spark},
    {"scienceLine", line, Kind::Layer},
    {"scienceBeam", beam, Kind::Layer},
    {"scienceTube", tube},
    {"scienceTripod", tripod},
    {"scienceGlobe", globe},
    {"sciencePlaque", plaque, Kind::Layer},
    {"scienceTab", tab, Kind::Layer},
    {"scienceSheet", sheet, Kind::Layer},
    {"scienceLens", lens, Kind::Layer},
    {"scienceCamp", camp, Kind::Layer},
    {"scienceTag", tag, Kind::Layer},
    {"scienceDigit", digit},
    {"scienceGround", ground, Kind::Layer},
    {"scienceHandle", handle, Kind::Layer},
    {"scienceFrame", frame},
};
} // namespace

FeatureArt ScienceArt() { return {.things = things}; }
