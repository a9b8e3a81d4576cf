// Things that appear for a moment: feelings above a head, and what flies or flashes in a fight.
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- feelings, in a balloon above a head ---

Pen balloon(const Thing& t) {
    t.pen.fill(curve({{-41, 10}, {-30, 36}, {0, 44}, {30, 36}, {41, 10}, {30, -16}, {10, -24}, {10, -24}, {0, -42},
                   {0, -42}, {-10, -24}, {-10, -24}, {-30, -16}}),
        {0xfffdf4u, 1, .5f, 14});
    return t.pen.moved({0, 10}, 0, {.62f, .62f});
}

void heart(const Thing& t) {
    balloon(t).fill(
        curve({{0, -36}, {0, -36}, {-32, -8}, {-36, 16}, {-20, 32}, {0, 18}, {0, 18}, {20, 32}, {36, 16}, {32, -8}}),
        {0xf0506au, 1, .9f});
}
void angry(const Thing& t) {
    Pen p = balloon(t);
    for (int i = 0; i < 4; ++i)
        p.moved({0, 0}, float(i) * 90).stroke({{10, 36}, {12, 18}, {18, 12}, {36, 10}}, 10, Paint(0xe0383cu));
}
void question(const Thing& t) {
    Pen p = balloon(t);
    p.stroke({{-20, 16}, {-8, 34}, {14, 30}, {16, 12}, {0, -2}, {0, -12}}, 12, Paint(0x4a78e0u));
    p.fill(oval({0, -30}, 7.5f, 7.5f), {0x4a78e0u, 0, 0});
}
void shout(const Thing& t) {
    Pen p = balloon(t);
    p.fill(curve({{-9, 36}, {-9, 36}, {9, 36}, {9, 36}, {4, -10}, {-4, -10}}), {0xf08020u, 1, .6f});
    p.fill(oval({0, -28}, 8, 8), {0xf08020u, 1, .6f});
}
void idea(const Thing& t) {
    Pen p = balloon(t);
    p.glow({0, 8}, 50, Paint(0xffd840u, .7f));
    p.fill(curve({{-24, 14}, {-16, 34}, {16, 34}, {24, 14}, {10, -10}, {10, -16}, {-10, -16}, {-10, -10}}),
        {0xffe060u, 1, .8f});
    p.fill(box({-10, -32}, {10, -18}), {steel, 1, .6f});
}
void music(const Thing& t) {
    Pen p = balloon(t);
    p.stroke({{-12, -22}, {-12, -22}, {-12, 30}, {-12, 30}, {24, 36}, {24, 36}, {24, -14}}, 6, Paint(0x8a4fd0u));
    p.fill(oval({-20, -24}, 12, 9, 20), {0x8a4fd0u, 0, 0});
    p.fill(oval({16, -17}, 12, 9, 20), {0x8a4fd0u, 0, 0});
}
void sleepy(const Thing& t) {
    Pen p = balloon(t);
    for (float i : {0.f, 1.f, 2.f}) {
        Pen z = p.moved({-24 + 23 * i, -14 + 15 * i}, 0, {.95f - .2f * i, .95f - .2f * i});
        for (float y : {14.f, -14.f})
            z.stroke({{-15, y}, {15, y}}, 7, Paint(0x5a6ab0u));
        z.stroke({{13, 14}, {-13, -14}}, 7, Paint(0x5a6ab0u));
    }
}
void dots(const Thing& t) {
    Pen p = balloon(t);
    for (float x : {-26.f, 0.f, 26.f})
        p.fill(oval({x, 0}, 8, 8), {0x5a6080u, 0, 0});
}
void sweat(const Thing& t) {
    balloon(t).fill(curve({{0, 38}, {0, 38}, {-20, 2}, {-18, -18}, {0, -28}, {18, -18}, {20, 2}}), {0x58b4f0u, 1, .9f});
}
void chaos(const Thing& t) {
    balloon(t).stroke(
        {{0, 0}, {10, 6}, {2, 16}, {-14, 8}, {-10, -14}, {14, -18}, {28, 4}, {14, 30}, {-16, 30}, {-34, 4}, {-26, -22}},
        7, Paint(0x6a5a9au));
}

// --- fights; missiles fly to the right ---

void arrow(const Thing& t) {
    t.pen.stroke({{-48, 0}, {20, 0}}, 5, white.with(.4f));
    t.pen.fill(limb({-24, 0}, {30, 0}, 2.4f, 2.4f), wood);
    t.pen.fill({{28, 10}, {49, 0}, {28, -10}}, {steel, 1, .7f});
    t.pen.fill({{-34, 11}, {-14, 2}, {-14, -2}, {-34, -11}, {-26, 0}}, {t.main, 1, .5f});
}
void ball(const Thing& t) {
    t.pen.fill(curve({{-50, 0}, {-50, 0}, {0, 20}, {22, 17}, {33, 0}, {22, -17}, {0, -20}}), {t.main.with(.45f), 0, 0});
    t.pen.glow({14, 0}, 36, mix(t.main, white, .3f));
    t.pen.fill(oval({14, 0}, 17, 17), {t.main, 0, .8f});
    t.pen.fill(oval({17, 2}, 9, 9), {white, 0, 0});
}
void burst(const Thing& t) {
    Path out, in;
    for (int i = 0; i < 20; ++i) {
        float a = float(i) * .31416f + .2f, r = i % 2 ? 17.f : i % 4 ? 36.f : 49.f;
        out.push_back({std::cos(a) * r, std::sin(a) * r});
        in.push_back(out.back() * .6f);
    }
    t.pen.glow({0, 0}, 50, t.main);
    t.pen.fill(out, {mix(t.main, white, .35f), 0, 0});
    t.pen.fill(in, {white, 0, 0});
}
void storm(const Thing& t) { // swirling air, for a lasting state
    Paint c = mix(t.main, white, .45f);
    for (int i = 0; i < 4; ++i) {
        float r = 15 + 8.5f * float(i), flat = r * .3f;
        Pen p = t.pen.moved({i % 2 ? 3.f : -3.f, -34 + 21.f * float(i)});
        p.stroke({{-r, 2}, {-r * .6f, flat}, {r * .6f, flat}, {r, 2}}, 2.6f, c.with(.45f));
        p.fill(curve({{-r, 3}, {-r, 3}, {-r * .5f, -flat * .6f}, {r * .5f, -flat * .6f}, {r, 3}, {r, 3},
                   {r * .55f, -flat - 6}, {-r * .55f, -flat - 6}}),
            {c.with(.85f), .5f, .5f, 4});
    }
}
void shadow(const Thing& t) {
    Pen p = t.pen.moved({0, 0}, 0, {1, .32f});
    for (float r : {50.f, 46.f, 42.f})
        p.glow({0, 0}, r, Paint(0x0a0c20u, .55f));
}
void title(const Thing& t) { // the band behind the name of a skill
    t.pen.area(box({-300, -60}, {300, 60}), mix(t.main, dark, .3f), mix(t.main, dark, .75f), -50, 50);
    for (int i = 0; i < 26; ++i) {
        float a = float(i) * .2417f, r = .035f + .03f * float(i * 7 % 5);
        t.pen.fill(
            {{0, 0}, {std::cos(a - r) * 300, std::sin(a - r) * 300}, {std::cos(a + r) * 300, std::sin(a + r) * 300}},
            {mix(t.main, white, .5f).with(.5f), 0, 0});
    }
    t.pen.glow({0, 0}, 60, white.with(.8f));
}

// --- light ---

void glow(const Thing& t) { // shown where a finger has touched
    t.pen.glow({0, 0}, 50, Paint(0xfff2b8u, .8f));
    t.pen.glow({0, 0}, 24, white);
    t.pen.fill(oval({0, 0}, 40, 40), {white.with(.5f), 0, 0}, oval({0, 0}, 36, 36));
}
// Parts of the kit as pictures of their own. Those that lie on the ground are as flat as their picture.
Pen round(const Thing& t) { return t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50}); }
void hit(const Thing& t) { kit::hit(t.pen, {0, 0}, 98, t.own(0xffc048u)); }
void dust(const Thing& t) { kit::dust(t.pen, {0, -24}, 98); }
void wave(const Thing& t) { kit::wave(round(t), {0, 0}, 50, t.own(0xfff0c0u), 1); }
void wings(const Thing& t) { kit::wings(t.pen, {0, -12}, 96, t.own(0xffcc60u)); }
void halo(const Thing& t) { round(t).glow({0, 0}, 50, t.own(0xffdc78u)); } // around or under a marked figure
void rays(const Thing& t) {                                                // behind something that is celebrated
    t.pen.beams({0, 0}, 49, 16, Paint(0xffe08au, .55f));
    t.pen.glow({0, 0}, 42, Paint(0xffd060u, .75f));
    t.pen.glow({0, 0}, 26, white.with(.5f));
}

constexpr Kind all[] = {{"love", heart}, {"angry", angry}, {"question", question}, {"shout", shout}, {"idea", idea},
    {"music", music}, {"sleepy", sleepy}, {"dots", dots}, {"sweat", sweat}, {"chaos", chaos}, {"arrow", arrow},
    {"ball", ball}, {"burst", burst}, {"storm", storm}, {"shadow", shadow}, {"title", title}, {"glow", glow},
    {"rays", rays, Kind::Icon, true}, {"hit", hit}, {"dust", dust, Kind::Icon, true}, {"wave", wave}, {"wings", wings},
    {"halo", halo, Kind::Icon, true}};
} // namespace

std::span<const Kind> effects() { return all; }
