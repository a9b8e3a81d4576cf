// A garden at night. The rune is the heart of a great flower; its enchants are moths, with wings in the colour of their
// quality.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
const Paint night(0x180c44u);

void leaf(const Pen& pen, Vec2 at, float turn, float length, float w, Paint c, float line = 1.8f) { // at: its foot
    const Pen p = pen.moved(at, turn);
    const Path body = curve({{0, 0}, {0, 0}, {length * .3f, w * .5f}, {length * .68f, w * .38f}, {length, 0},
        {length, 0}, {length * .68f, -w * .34f}, {length * .3f, -w * .46f}});
    p.fill(body, {c, line, .8f, w * .22f});
    p.stroke({{length * .04f, 0}, {length * .5f, w * .05f}, {length * .92f, 0}}, std::max(1.4f, w * .035f),
        mix(c, white, .35f).with(.7f));
    for (int i = 1; i < 6; ++i)
        for (float s : {-1.f, 1.f})
            p.stroke({{length * (.1f + .13f * float(i)), w * .02f},
                         {length * (.2f + .135f * float(i)), s * w * (.34f - .035f * float(i))}},
                std::max(1.f, w * .02f), mix(c, white, .3f).with(.4f));
}

void garden(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}),
        along({0, top}, {0, -300}, {0x140a3cu, 0x2a1268u, 0x5a2498u, 0xa83cb0u, 0xf070b0u, 0xffb0a8u}));
    kit::stars(p, 250, 120, 21);
    p.light().glow({0, 190}, 420, Paint(0xc060ffu, .5f));
    kit::rays(p, {0, 190}, 640, 26, Paint(0xffb0f0u, .2f));
    Luck next{12};
    for (int i = 0; i < 26; ++i) { // blurred lights
        const Vec2 at{next(left, right), next(-240, 420)};
        const float r = next(8, 28);
        p.light().moved(at).area(oval({0, 0}, r, r),
            outwards({0, 0}, r, {Paint(0xff90e0u, .1f), Paint(0xffb0f0u, .24f)}));
    }
    // background: stems and heads larger than a house
    constexpr int stems = 13;
    constexpr float apart = 56, wide = apart * stems;
    for (int row = 0; row < 2; ++row)
        kit::sideBySide(p, wide, [&](const Pen& in, int piece) {
            for (int i = 0; i < stems; ++i) {
                const float x = -329 + float(i) * apart + next(-14, 14) + float(row) * 24,
                            h = next(70, 250) * (row ? .7f : 1), aside = std::abs(x + wide * float(piece));
                if (aside < 90) continue;
                const Paint c = row ? Paint(0x5a2078u) : Paint(0x8a3498u);
                const float y = -210 + h + std::min(aside, 330.f) * .25f;
                in.stroke({{x, -300}, {x + 7, y - h * .4f}, {x + next(-12, 12), y}}, row ? 7.f : 5.f, c);
                if (i % 3 == 0) {
                    for (int k = -2; k <= 2; ++k)
                        in.moved({x, y}, float(k) * 32)
                            .fill(curve({{-9, 0}, {-13, 24}, {0, 42}, {13, 24}, {9, 0}}), {c, 0, 0});
                } else {
                    for (float s : {-1.f, 1.f})
                        in.fill(curve({{x, y - 30}, {x, y - 30}, {x + s * 30, y - 4}, {x + s * 62, y - 14},
                                    {x + s * 62, y - 14}, {x + s * 34, y - 30}}),
                            {c, 0, 0});
                }
            }
        });
    p.moved({0, -210}, 0, {1, .3f}).glow({0, 0}, 420, Paint(0xffd0d8u, .7f));
    Path hill{{left, foot}};
    for (float x = left; x <= right + 4; x += 6)
        hill.push_back({x, -216 - std::min(x * x * .0003f, 32.f) + 5 * std::sin(x * .03f)});
    hill.push_back({right, foot});
    p.fill(hill, {0x4a2c8cu, 0, .5f, 10});
    p.inside(hill).area(box({left, foot}, {right, -200}),
        along({0, -210}, {0, -330}, {0xb050b8u, 0x5a2c98u, 0x2c1868u}));
    p.inside(hill).light().moved({20, -262}, 0, {1, .28f}).glow({0, 0}, 250, Paint(0xff90d8u, .6f));
    for (auto [x, y, h] : {std::tuple{-150.f, -262.f, 66.f}, {-112.f, -272.f, 42.f}, {-184.f, -274.f, 38.f},
             {158.f, -262.f, 54.f}, {192.f, -274.f, 36.f}}) { // the heads shine too
        const Pen q = p.moved({x, y}, 0, {h / 60, h / 60});
        q.light().glow({0, 40}, 74, Paint(0x40e0ffu, .6f));
        q.fill(curve({{-8, 0}, {-5, 22}, {-6, 40}, {6, 40}, {6, 22}, {9, 0}}), {0xe8f8ffu, 1.8f, .9f, 5});
        q.fill(curve({{-34, 36}, {-34, 36}, {-28, 58}, {0, 70}, {28, 58}, {34, 36}, {34, 36}, {0, 28}}),
            {0x38c8e8u, 2, .95f, 11});
        for (auto [u, v, r] : {std::tuple{-14.f, 50.f, 6.f}, {6.f, 58.f, 5.f}, {17.f, 45.f, 4.5f}})
            q.fill(oval({u, v}, r, r * .8f), {0xe8ffffu, 0, 0});
    }
    // large leaves in front, at both edges of the usual window
    kit::sideBySide(p, 704, [](const Pen& in, int) {
        for (auto [x, y, a, l, w] :
            {std::tuple{-350.f, -250.f, 66.f, 330.f, 120.f}, {-352.f, -260.f, 34.f, 230.f, 96.f},
                {352.f, -250.f, 118.f, 260.f, 110.f}, {350.f, -262.f, 150.f, 210.f, 90.f}})
            leaf(in, {x, y}, a, l, w, mix(Paint(0x3a1c7cu), Paint(0x2c6a9cu), std::abs(a - 90) / 90), 2.2f);
    });
}

void petal(const Pen& p, float length, float w, Paint inner, Paint outer, float line) {
    const Path body = curve({{-w * .16f, 0}, {-w * .16f, 0}, {-w * .5f, length * .5f}, {-w * .42f, length * .84f},
        {0, length}, {0, length}, {w * .42f, length * .84f}, {w * .5f, length * .5f}, {w * .16f, 0}, {w * .16f, 0}});
    p.fill(body, {outer, line, .9f, w * .2f});
    const Pen in = p.inside(body);
    in.area(box({-w, 0}, {w, length}),
        along({0, 0}, {0, length}, {inner, mix(inner, outer, .55f), outer.with(.6f), outer.with(0)}));
    for (int i = -2; i <= 2; ++i)
        in.stroke({{float(i) * w * .05f, length * .2f}, {float(i) * w * .13f, length * .6f},
                      {float(i) * w * .1f, length * .86f}},
            1.6f, mix(outer, white, .6f).with(.45f));
}

void flower(const Thing& t) { // number: its moths; the heart is at 0, 130
    const Pen& p = t.pen;
    const Vec2 heart{0, 130};
    // stem
    for (auto [w, c] : {std::pair{28.f, Paint(0x1c1048u)}, {23.f, Paint(0x3f9a8cu)}, {8.f, Paint(0xa0f0c0u, .7f)}})
        p.stroke({{-26, -370}, {-34, -220}, {-12, -60}, {0, 110}}, w, c);
    leaf(p, {-32, -200}, 158, 180, 76, 0x2f8c88u, 2.2f);
    leaf(p, {-22, -120}, 14, 176, 70, 0x3aa08cu, 2.2f);
    p.light().glow(heart, 270, Paint(0xff70d0u, .55f));
    const Pen q = p.moved(heart);
    for (int i = 0; i < 10; ++i)
        petal(q.moved({0, 0}, 18 + float(i) * 36), 208, 120, 0xff70c8u, t.number >= 4 ? 0xffc850u : 0xb878ffu, 2.2f);
    for (int i = 0; i < 10; ++i)
        petal(q.moved({0, 0}, float(i) * 36), 172, 100, 0xffb050u, 0xffa8e4u, 2.2f);
    for (int i = 0; i < 24; ++i) { // stamens
        const Vec2 to = Vec2{std::cos(float(i) * .2618f), std::sin(float(i) * .2618f)} * (i % 2 ? 116.f : 104.f);
        q.stroke({to * .7f, to}, 2.6f, Paint(0xfff0b0u));
        q.fill(oval(to, 5.4f, 5.4f), {0xffe070u, 1.1f, .9f, 3});
    }
    q.light().glow({0, 0}, 150, Paint(0xffc050u, .75f));
    q.fill(oval({0, 0}, 82, 82), {0xffb03cu, 2, .8f, 14}); // the rune's place
    for (int i = 0; i < 90; ++i) {
        const float a = float(i) * 2.39996f, r = 8.3f * std::sqrt(float(i));
        q.fill(oval({std::cos(a) * r, std::sin(a) * r}, 3.6f, 3.6f), {i % 2 ? 0xffd868u : 0xe8842cu, 0, .6f, 2});
    }
    Luck next{17};
    for (int i = 0; i < 30; ++i) { // pollen, and dew on the petals
        const float a = next(0, 6.28f), r = next(96, 196);
        const Vec2 at{std::cos(a) * r, std::sin(a) * r};
        if (i % 3) {
            q.light().glow(at, next(5, 11), Paint(0xfff0a0u, .8f));
        } else {
            q.fill(oval(at, 4.6f, 5.4f), {Paint(0xffffffu, .55f), .8f, .9f, 3});
            q.fill(oval(at + Vec2{-1.4f, 1.8f}, 1.5f, 1.5f), {white, 0, 0});
        }
    }
}

// number: the quality, + 100 * the way it sits
void wings(const Thing& t) {
    const int sits = t.number / 100, quality = t.number % 100;
    const float s = t.half.x / 128;
    const bool small = s < .5f;
    const Paint own = qualityOf(quality);
    const float grey = (own.r + own.g + own.b) / 3;
    auto lift = [&](float v) { return std::clamp(grey + (v - grey) * 1.35f + .06f, 0.f, 1.f); };
    const Paint c{lift(own.r), lift(own.g), lift(own.b), 1};
    const Pen p = t.pen.moved({0, 0}, sits == 1 ? 16.f : sits == 2 ? -18.f : sits == 3 ? 24.f : -30.f, {s, s});
    p.light().glow({0, 4}, 104, c.with(.6f));
    const float line = small ? 1 : 2.2f;
    auto wing = [&](std::vector<Vec2> through, float side) {
        for (Vec2& v : through)
            v.x *= side;
        return curve(std::move(through));
    };
    for (float side : {-1.f, 1.f}) {
        const float k = side * (sits % 2 == (side > 0) ? .84f : 1); // slightly turned
        const Path hind = wing({{3, 2}, {3, 2}, {46, 10}, {78, -10}, {76, -42}, {56, -56}, {50, -84}, {42, -86},
                                   {38, -58}, {18, -40}, {3, -12}, {3, -12}},
            k);
        const Path fore = wing(
            {{3, 8}, {3, 8}, {22, 50}, {62, 80}, {100, 82}, {106, 70}, {96, 44}, {84, 14}, {50, 2}, {3, 0}, {3, 0}}, k);
        for (auto [body, eye, r] : {std::tuple{&hind, Vec2{52, -24}, 15.f}, {&fore, Vec2{70, 48}, 17.f}}) {
            p.fill(*body, {mix(c, night, .62f), line, .7f, 7});
            const Pen in = p.inside(*body);
            in.area(box({-120, -100}, {120, 100}), outwards({0, 0}, 108,
                                                       {mix(c, white, .9f), mix(c, white, .5f), mix(c, white, .1f), c,
                                                           mix(c, night, .25f), mix(c, night, .85f)}));
            if (small) continue;
            for (int i = 0; i < 7; ++i) { // veins
                const float a = (body == &fore ? 8 + 11 * float(i) : -64 + 10 * float(i)) / 57.3f;
                in.stroke({{3 * k, 2}, {k * 110 * std::cos(a), 110 * std::sin(a)}}, 1.5f,
                    mix(c, night, .55f).with(.6f));
            }
            const Vec2 at{eye.x * k, eye.y}; // an eye pattern
            in.fill(oval(at, r, r), {mix(c, night, .75f), 0, 0});
            in.fill(oval(at, r * .76f, r * .76f), {0xffe890u, 0, .5f, 4});
            in.fill(oval(at, r * .5f, r * .5f), {mix(c, night, .5f), 0, .5f, 4});
            in.fill(oval(at + Vec2{-r * .16f, r * .2f}, r * .2f, r * .2f), {white, 0, 0});
            for (int i = 0; i < 6; ++i) { // dots along the hem
                const float a = (body == &fore ? 14 + 9 * float(i) : -58 + 11 * float(i)) / 57.3f;
                const float far = body == &fore ? 98 + 10 * std::sin(float(i)) : 77;
                in.fill(oval({k * far * std::cos(a), far * std::sin(a)}, 3, 3), {0xfff6d8u, 0, 0});
            }
        }
    }
    for (float side : {-1.f, 1.f}) {
        p.stroke({{side * 1.5f, 20}, {side * 9, 40}, {side * 20, 50}}, 2, night);
        p.fill(oval({side * 20, 50}, 2.6f, 2.6f), {0xffe890u, .6f, 0});
    }
    p.fill(limb({0, 8}, {0, -30}, 6.5f, 3), {0x5a3478u, line * .8f, .9f, 5});
    p.fill(oval({0, 15}, 8, 8), {0xe0c8f8u, line * .8f, .9f, 5}); // a collar of fur
    p.fill(oval({0, 22}, 6, 5.6f), {0x5a3478u, line * .7f, .9f, 4});
}

void cocoon(const Thing& t) { // number: the quality that shines through the crack; 0: still closed
    const Paint c = qualityOf(t.number);
    t.pen.stroke({{-30, t.half.y}, {-16, t.half.y - 26}, {0, 76}}, 4, Paint(0xfff0ffu));
    const Pen p = t.pen.moved({0, -10}, -7, {1.22f, 1.22f});
    if (t.number > 0) {
        p.light().glow({0, 0}, 88, Paint(0xffd070u, .9f));
        kit::rays(p, {4, 0}, 88, 18, Paint(0xffe8a0u, .95f));
    }
    if (t.number > 0) { // a wing comes out
        const Path wing{{8, 10}, {24, 52}, {44, 74}, {66, 80}, {74, 70}, {68, 46}, {54, 24}, {30, 6}};
        p.fill(curve(wing), {mix(c, night, .5f), 2, .8f, 6});
        const Pen feather = p.inside(curve(wing));
        feather.area(box({0, 0}, {80, 90}),
            outwards({8, 10}, 92, {white, mix(c, white, .4f), c, c, mix(c, night, .7f)}));
        for (int i = 0; i < 5; ++i)
            feather.stroke({{12, 12}, {44 + 9 * float(i), 84 - 11 * float(i)}}, 1.3f, mix(c, night, .5f).with(.6f));
        feather.fill(oval({50, 52}, 10, 10), {mix(c, night, .7f), 0, 0});
        feather.fill(oval({50, 52}, 7, 7), {0xffe890u, 0, 0});
        feather.fill(oval({50, 52}, 4, 4), {mix(c, night, .6f), 0, 0});
    }
    const Path body = curve({{0, 74}, {13, 68}, {32, 36}, {39, 0}, {33, -36}, {14, -68}, {0, -78}, {-14, -68},
        {-33, -36}, {-39, 0}, {-32, 36}, {-13, 68}});
    p.fill(body, {0xf0dcfcu, 2.2f, .95f, 18});
    const Pen in = p.inside(body);
    for (int i = 0; i < 12; ++i) { // silk threads
        const float y = -84 + 14 * float(i);
        in.stroke({{-42, y + 14}, {-8, y - 4}, {42, y + 8}}, 3.4f, Paint(0x9a6cd0u, .5f));
        in.stroke({{-42, y + 18}, {-8, y}, {42, y + 12}}, 2, Paint(0xffffffu, .8f));
    }
    in.area(box({-40, -80}, {40, 80}), along({-38, -40}, {30, 30}, {Paint(0x5a1c98u, .65f), Paint(0x5a1c98u, 0)}));
    if (!t.number) return;
    const Path crack{{8, 66}, {-8, 42}, {4, 30}, {-12, 10}, {2, -6}, {-8, -30}, {4, -54}, {16, -30}, {12, -10}, {26, 8},
        {17, 26}, {25, 46}};
    p.fill(crack, {0xfff4c0u, 2, 0});
    p.inside(crack).area(box({-40, -80}, {40, 80}), outwards({6, 4}, 66, {white, 0xfff8c8u, 0xffd860u, c}));
    p.light().glow({6, 4}, 46, Paint(0xfff0b0u, .8f));
}

void silk(const Thing& t) { // covers a moth that becomes a cocoon again; grows from below
    const Pen p = t.pen.moved({0, -10}, -18);
    p.light().glow({0, -40}, 80, Paint(0xffe0ffu, .6f));
    const Path cup = curve({{-66, 6}, {-66, 6}, {-62, -30}, {-42, -68}, {-14, -88}, {14, -88}, {42, -68}, {62, -30},
        {66, 6}, {66, 6}, {40, -8}, {18, 4}, {-6, -10}, {-32, 4}});
    p.fill(cup, {0xf0dcfcu, 2.2f, .95f, 18});
    const Pen in = p.inside(cup);
    for (int i = 0; i < 9; ++i) {
        const float y = -98 + 14 * float(i);
        in.stroke({{-70, y + 14}, {-12, y - 4}, {70, y + 8}}, 3.4f, Paint(0x9a6cd0u, .5f));
        in.stroke({{-70, y + 18}, {-12, y}, {70, y + 12}}, 2, Paint(0xffffffu, .8f));
    }
    in.area(box({-70, -100}, {70, 20}), along({-60, -60}, {40, 0}, {Paint(0x5a1c98u, .6f), Paint(0x5a1c98u, 0)}));
    for (float s : {-1.f, 1.f}) // the thread continues upwards
        for (int i = 0; i < 3; ++i)
            p.stroke({{s * 64, 4}, {s * (30 - 8 * float(i)), 20 + 9 * float(i)}, {s * -20, 14 + 12 * float(i)},
                         {s * -64, 2}},
                2.4f, Paint(0xfff4ffu, .9f));
}

void beam(const Thing& t) { // from the staff to the cocoon
    Luck next{3};
    const Vec2 from{-t.half.x * .7f, -t.half.y * .6f}, to{t.half.x * .45f, t.half.y * .75f};
    for (int i = 0; i < 60; ++i) {
        const float k = float(i) / 59;
        const Vec2 at = from + (to - from) * k + Vec2{-22, 14} * std::sin(k * 6.28f);
        t.pen.light().glow(at, 13 + 8 * std::sin(k * 3.14f), Paint(0xc070ffu, .4f));
        if (i % 3 == 0)
            t.pen.fill(star(at + Vec2{next(-14, 14), next(-14, 14)}, next(4, 9), 1.4f, 4), {Paint(0xfff0ffu), 0, 0});
    }
}

void bed(const Thing& t) { // number: 1 if chosen, + 10 * enchants, + 100 * limit of enchants
    const bool on = t.number % 10 == 1;
    const int has = t.number / 10 % 10, room = t.number / 100;
    const Pen& p = t.pen;
    if (on) p.light().glow({0, 0}, 50, Paint(0xffb0f0u, .8f));
    p.fill(oval({0, 3}, 42, 42), {on ? Paint(0xffd468u) : Paint(0x6a48a8u), 1.6f, .9f, 5});
    p.fill(oval({0, 3}, 36, 36), {on ? Paint(0x8a3cc8u) : Paint(0x2c1a5cu), 1, .4f, 6});
    for (int i = 0; i < room; ++i) {
        const float a = (270 + 19 * (float(i) - float(room - 1) / 2)) / 57.3f;
        const Vec2 at = Vec2{0, 3} + Vec2{std::cos(a), std::sin(a)} * 41;
        p.fill(oval(at, 6.4f, 6.4f), {i < has ? Paint(0xff9af0u) : Paint(0x1a1040u), 1.4f, i < has ? .9f : .3f, 3});
    }
}

void page(const Thing& t) {         // tabs of the four pages
    const bool on = t.number >= 10; // the open page
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    const Path plate = slab({-w, -h - 14}, {w, h}, 12);
    p.fill(plate, {on ? Paint(0xd8a0ffu) : Paint(0x5a3c88u), 2, .8f, 5});
    p.fill(slab({-w + 4, -h - 14}, {w - 4, h - 4}, 9), {on ? Paint(0x9a48e0u) : Paint(0x2c1a50u), 0, .5f, 12});
    const Pen q = p.moved({0, 14});
    if (t.number % 10 == 0) {
        q.fill(curve({{-17, -22}, {-19, 10}, {-8, 24}, {10, 23}, {19, 8}, {18, -22}}), {0x8c9cc8u, 1.6f, .9f, 8});
        q.fill(oval({0, 2}, 10, 10), {0xffb040u, 1.3f, .8f, 4});
    } else if (t.number % 10 == 1) {
        for (float s : {-1.f, 1.f}) {
            q.fill(curve({{s * 1, 2}, {s * 1, 2}, {s * 10, 20}, {s * 30, 24}, {s * 30, 12}, {s * 20, 0}}),
                {0xffb0f0u, 1.6f, .9f, 6});
            q.fill(curve({{s * 1, 0}, {s * 1, 0}, {s * 20, -2}, {s * 23, -16}, {s * 12, -22}, {s * 3, -9}}),
                {0xffe080u, 1.6f, .9f, 6});
        }
        q.fill(limb({0, 8}, {0, -12}, 3.4f, 2), {0x4a2470u, 1.2f, .7f, 3});
    } else if (t.number % 10 == 2) {
        q.fill(star({0, 2}, 25, 12, 5), {0xf0644cu, 1.7f, .9f, 7});
        q.fill({{-4, -8}, {-4, 1}, {-10, 1}, {0, 13}, {10, 1}, {4, 1}, {4, -8}}, {0xfff4d0u, .8f, 0});
    } else {
        for (float s : {-1.f, 1.f})
            q.moved({s * 5, 0}, s * -9)
                .fill({{s * 1, 22}, {s * 14, 17}, {s * 21, 2}, {s * 15, -15}, {s * 1, -21}, {s * 7, -8}, {s * -1, 0},
                          {s * 7, 10}},
                    {0x6ab4f0u, 1.6f, .9f, 6});
    }
}

void grassFront(const Thing& t) {
    const Pen& p = t.pen;
    Luck next{8};
    for (int i = 0; i < 60; ++i) {
        const float x = -t.half.x + float(i) * t.half.x / 30 + next(-6, 6), far = std::abs(x) / t.half.x;
        const float h = next(20, 44) + 56 * far * far, tilt = next(-14, 14);
        p.fill(curve({{x - 6, -t.half.y}, {x - 6, -t.half.y}, {x + tilt * .4f - 4, -t.half.y + h * .6f},
                   {x + tilt, -t.half.y + h}, {x + tilt, -t.half.y + h}, {x + tilt * .4f + 4, -t.half.y + h * .5f},
                   {x + 6, -t.half.y}, {x + 6, -t.half.y}}),
            {mix(Paint(0x2c1868u), Paint(0x6a3cb0u), next(0, 1)), 1.2f, .7f, 4});
    }
}

constexpr Kind things[] = {
    {"ecmGarden", garden, Kind::Endless},
    {"ecmFlower", flower, Kind::Layer},
    {"ecmWings", wings, Kind::Layer},
    {"ecmCocoon", cocoon, Kind::Layer},
    {"ecmSilk", silk, Kind::Layer},
    {"ecmBeam", beam, Kind::Layer, true},
    {"ecmBed", bed},
    {"ecmPage", page, Kind::Layer},
    {"ecmGrass", grassFront, Kind::Layer},
};
} // namespace

FeatureArt EnchantArt() { return {.things = things}; }
