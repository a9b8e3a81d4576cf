// The rune workshop: a circle of rough stones on a turning disc, at night. Fire, water and wood flow into a stone, and
// the sign that is cut into it fills with light.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
const Paint fire(0xff7a34u), water(0x3cb4ffu), leaf(0x5ce070u), cold(0x7ce8e0u);
constexpr float middle = -50, wide = 304, flat = .5f; // middle and size of the disc

void night(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, 130}, {right, top}),
        along({0, top}, {0, 150}, {0x04122eu, 0x082a48u, 0x0e5260u, 0x2a8a80u, 0x8cd0a0u}));
    kit::stars(p, 270, 170, 9);
    // curtains of light in the sky
    for (auto [y, high, color, k] :
        {std::tuple{330.f, 190.f, 0x30e0a0u, 1.f}, {384.f, 150.f, 0x28b0c8u, 2.6f}, {300.f, 130.f, 0x80f090u, 4.1f}})
        for (float x = left; x < right; x += 4) {
            const float at = y + 34 * std::sin(x * .0105f + k) + 13 * std::sin(x * .031f + k * 2);
            const float strong = .26f + .2f * std::sin(x * .052f + k * 3) + .1f * std::sin(x * .17f);
            const Paint c(color);
            p.light().area(box({x, at}, {x + 4, at + high}),
                along({0, at + high}, {0, at},
                    {c.with(0), c.with(strong * .35f), c.with(strong), c.with(strong * .3f)}));
        }
    kit::hills(p, 222, 56, 31, 0x1c5a68u, 0x123c54u);
    kit::hills(p, 178, 26, 12, 0x12404eu, 0x0c2c44u);
    Luck next{9};
    for (float place = left; place < right + 20; place += 29) {
        const float x = place + next(-8, 8);
        if (std::abs(x) < 120) continue;
        kit::tree(p, {x, 148 + next(-8, 8)}, next(50, 92), kit::Fir, 0x0f3a48u, 0x4ac0a0u);
    }
    const Path hill{{left, foot}, {left, 142}, {-160, 160}, {0, 166}, {160, 160}, {right, 142}, {right, foot}};
    p.area(hill, along({0, 166}, {0, -300}, {0x2c7468u, 0x1a5058u, 0x0f3346u, 0x0a2036u}));
    for (int i = 0; i < kit::many(p, 34); ++i) { // splinters and small lights
        const Vec2 at{next(left, right), next(-312, -190)};
        if (std::hypot(at.x / (wide + 24), (at.y - middle) / (wide * flat + 44)) < 1) continue;
        if (i % 3 == 0) {
            p.fill(kit::leafy(at, next(8, 20), next(6, 12), unsigned(i) + 2, 6),
                {mix(Paint(0x4c7488u), Paint(0x2c4c64u), next(0, 1)), 1.4f, .9f, 6});
        } else {
            p.light().glow(at, next(12, 24), Paint(0x60ffc0u, .5f));
            p.fill(oval(at, 2.2f, 2.2f), {0xe8ffd8u, 0, 0});
        }
    }
    for (int i = 0; i < kit::many(p, 130); ++i) {
        const Vec2 at{next(left, right), next(-320, 150)};
        if (std::hypot(at.x / (wide + 24), (at.y - middle) / (wide * flat + 36)) < 1) continue;
        kit::tuft(p, at, 9, mix(Paint(0x4cb090u), Paint(0x14404cu), next(.1f, .9f)));
    }
}

void disc(const Thing& t) { // 0, 0 is its middle
    const Pen& p = t.pen;
    kit::pool(p, {0, -50}, wide * 2.5f, Paint(0x020a18u, .9f));
    for (float y = 40; y >= 0; y -= 2) // the edge of the disc
        p.moved({0, -y}, 0, {1, flat})
            .fill(oval({0, 0}, wide, wide), {mix(Paint(0x4c6c84u), Paint(0x14283cu), y / 34), y > 38 ? 2.f : 0.f, 0});
    for (int i = 0; i < 34; ++i) { // glowing signs on the edge
        const float a = (184 + float(i) * 5.2f) / 57.3f;
        const Vec2 at{std::cos(a) * wide, std::sin(a) * wide * flat - 20};
        const float turned = std::abs(std::sin(a));
        p.light().glow(at, 13, Paint(0x30d8d0u, .5f));
        const Pen q = p.moved(at, 0, {.35f + .65f * turned, 1});
        q.stroke({{-4, 9}, {-4, -9}}, 2.4f, cold);
        q.stroke({{-4, i % 3 ? 8.f : 0.f}, {5, i % 2 ? 2.f : 9.f}}, 2.4f, cold);
        if (i % 4) q.stroke({{-4, -2}, {5, -8}}, 2.4f, cold);
    }
    const Pen q = p.moved({0, 0}, 0, {1, flat});
    q.fill(oval({0, 0}, wide, wide), {0x7c9cacu, 1.6f, .8f, 9});
    q.area(oval({0, 0}, wide - 9, wide - 9),
        outwards({0, 60}, wide * 1.2f, {0x88c0b8u, 0x5a8c9cu, 0x3c6480u, 0x2a4868u}));
    Luck next{4};
    for (int ring = 0; ring < 4; ++ring)
        for (int i = 0; i < 9 + ring * 5; ++i) {
            const float n = float(9 + ring * 5), a0 = (float(i) + .04f) / n * 6.2832f + float(ring),
                        a1 = a0 + .92f / n * 6.2832f;
            const float r0 = 84 + float(ring) * 50, r1 = r0 + 46;
            auto at = [](float a, float r) { return Vec2{std::cos(a) * r, std::sin(a) * r}; };
            q.fill({at(a0, r0), at(a0, r1), at((a0 + a1) / 2, r1 * 1.012f), at(a1, r1), at(a1, r0),
                       at((a0 + a1) / 2, r0 * 1.01f)},
                {mix(Paint(0x4c7890u), Paint(0x7cacb4u), next(0, 1)).with(.75f), .8f, .7f, 5});
        }
    for (float r : {82.f, 236.f})
        q.fill(oval({0, 0}, r + 3, r + 3), {Paint(0x0c2840u, .8f), 0, 0}, oval({0, 0}, r - 3, r - 3));
    // the well in the middle
    q.fill(oval({0, 0}, 80, 80), {0x284c64u, 2, .9f, 8});
    q.area(oval({0, 0}, 68, 68), [](Vec2 v) {
        const float r = std::hypot(v.x, v.y) / 68, a = std::atan2(v.y, v.x) + r * 4.2f;
        const Paint c[] = {fire, water, leaf};
        const float k = (a / 6.2832f + 4) * 3, part = k - std::floor(k);
        const Paint one = mix(c[int(k) % 3], c[(int(k) + 1) % 3], kit::smooth(.55f, 1, part));
        return mix(mix(one, white, .85f), one, std::min(1.f, r * 1.5f));
    });
    q.light().glow({0, 0}, 150, Paint(0x60c0a0u, .5f));
}

Path rough(float w, float h, int n) { // an uncut stone
    const float k = n % 2 ? 1.f : -1.f;
    return curve(
        {{-w * .46f, 0}, {-w * .46f, 0}, {-w * .5f, h * .28f}, {-w * .45f, h * .62f}, {-w * .4f, h * (.86f + .03f * k)},
            {-w * .18f, h * (.97f + .03f * k)}, {w * .12f, h * (.98f - .02f * k)}, {w * .36f, h * (.88f - .04f * k)},
            {w * .46f, h * .6f}, {w * .49f, h * .3f}, {w * .47f, 0}, {w * .47f, 0}, {0, -h * .035f}});
}

Path signOf(int form, float r) { // form: 1 sun, 2 moon, 3 star, 4 mountain
    if (form == 1) return star({0, 0}, r * 1.12f, r * .8f, 14);
    if (form == 3) return star({0, -r * .04f}, r, r * .5f, 5);
    if (form == 4)
        return {{-r, -r * .66f}, {-r * .42f, r * .3f}, {-r * .2f, r * .02f}, {r * .16f, r * .86f}, {r, -r * .66f}};
    Path out;
    for (float a = .13f; a <= .8701f; a += .02f)
        out.push_back(Vec2{-r * .08f, 0} + Vec2{std::cos(a * 6.2832f + .4f), std::sin(a * 6.2832f + .4f)} * (r * .9f));
    for (float a = .82f; a >= .1799f; a -= .02f)
        out.push_back(
            Vec2{r * .2f, r * .08f} + Vec2{std::cos(a * 6.2832f + .4f), std::sin(a * 6.2832f + .4f)} * (r * .66f));
    return out;
}

// number: 0 locked, 1 empty, 2 finished, 3 in progress; + 10 * form; + 100 * progress in tenths
void stone(const Thing& t) {
    const float w = t.half.x * 2 - 60, h = t.half.y * 2 - 50;
    const Pen p = t.pen.moved({0, -t.half.y + 24});
    const int state = t.number % 10, form = std::max(1, t.number / 10 % 10);
    const float done = state == 2 ? 1.f : float(t.number / 100) / 10;
    const Path body = rough(w, h, form);
    kit::pool(p, {0, 0}, w + 56, Paint(0x041020u, .85f));
    if (state == 2) p.light().moved({0, h * .5f}, 0, {1, 1.5f}).glow({0, 0}, t.half.x - 2, Paint(0xffa838u, .8f));
    p.fill(body, {state == 0 ? 0x34566au : 0x64849cu, 2.2f, .95f, w * .14f});
    const Pen in = p.inside(body);
    in.area(box({-w, -20}, {w, h}),
        along({-w * .5f, h}, {w * .5f, 0}, {Paint(0xb0f0e0u, .34f), Paint(0x3c6c88u, 0), Paint(0x081c38u, .62f)}));
    Luck next{unsigned(form) * 71 + 5};
    for (int i = 0; i < 15; ++i) { // chips and cracks
        const Vec2 a{next(-.46f, .46f) * w, next(.04f, .95f) * h};
        in.fill({a, a + Vec2{next(5, 15), next(2, 9)}, a + Vec2{next(8, 19), next(-10, -2)},
                    a + Vec2{next(0, 6), next(-14, -6)}},
            {(i % 2 ? Paint(0x16304cu) : Paint(0xb8e4e4u)).with(.24f), 0, 0});
    }
    // the deep sign
    const Vec2 heart{0, h * .58f};
    if (state == 2) { // lit from within
        const Paint warm(0xff9a38u);
        in.area(box({-w, -20}, {w, h * 1.05f}),
            outwards(heart, w * .85f,
                {warm.with(.85f), warm.with(.7f), warm.with(.42f), warm.with(.16f), warm.with(0)}));
        in.light().area(box({-w, h * .8f}, {w, h * 1.04f}), Paint(0xffc050u, .75f), Paint(0xffa030u, 0), h * .8f, h);
    }
    const float r = w * .3f;
    const Pen q = p.moved(heart);
    if (state != 0) {
        q.fill(signOf(form, r * 1.14f), {0xa8ccd4u, 1.2f, .7f, 4});
        q.fill(signOf(form, r), {0x0c2440u, 1.6f, 0});
    }
    if (done > 0) {
        const Pen cut = q.inside(signOf(form, r));
        const float level = -r + 2 * r * done;
        const Paint deepFire = state == 2 ? Paint(0xff8a20u) : Paint(0x28a8c8u),
                    hot = state == 2 ? Paint(0xfff4b8u) : Paint(0xd0fff0u);
        Path light{{-r, -r}};
        for (float x = -r; x <= r + 1; x += 3)
            light.push_back({x, level + 2.6f * std::sin(x * .16f)});
        light.push_back({r, -r});
        cut.area(light, along({0, level}, {0, -r}, {hot, mix(hot, deepFire, .5f), deepFire}));
        q.light().glow({0, (level - r) / 2}, r * 1.7f, deepFire.with(.75f));
        for (int i = 0; i < 3; ++i) // grooves for the light
            for (auto [width, c] : {std::pair{8.f, deepFire.with(.35f)}, {3.4f, hot}}) {
                const float x = float(i - 1) * w * .17f;
                in.stroke({{x * .55f, heart.y - r * (form == 1 ? 1.12f : .9f)}, {x, h * .16f}, {x * 1.3f, -4}}, width,
                    c);
            }
    }
    if (state == 1) // an empty stone
        for (float a : {0.f, 90.f})
            q.moved({0, 0}, a).fill(slab({-r * .34f, -5}, {r * .34f, 5}, 3), {cold, 0, 0});
    if (state == 0) { // overgrown
        for (int i = 0; i < 90; ++i) {
            const float k = float(i) / 89, x = std::sin(k * 17) * w * .4f;
            p.fill(kit::leafy({x, k * h * .94f}, next(9, 15), next(7, 11), unsigned(i) + 3, 7),
                {mix(Paint(0x1c6a5cu), Paint(0x4cb080u), next(0, 1)), 1.2f, .8f, 5});
        }
        kit::thing(t, q, "lock", {0, 0}, w * .0056f, 0xd8c890u);
    }
    for (int i = 0; i < 9; ++i) // moss at the foot
        p.fill(kit::leafy({(-.46f + .115f * float(i)) * w, next(-2, 8)}, w * next(.05f, .1f), w * next(.03f, .06f),
                   unsigned(i) + 9, 8),
            {mix(Paint(0x1f6a5cu), Paint(0x58b088u), next(0, 1)), 1, .7f, 5});
}

void pillar(const Thing& t) { // the light of a finished stone; 0, 0: its foot is the lower edge
    const float w = t.half.x, h = t.half.y;
    const Pen p = t.pen.light();
    for (auto [k, c] :
        {std::pair{1.f, Paint(0xc0b0b0u, .45f)}, {.62f, Paint(0xe0d8d8u, .6f)}, {.3f, Paint(0xffffffu, .9f)}})
        p.area(box({-w * k, -h}, {w * k, h}), [=, c = c, k = k](Vec2 v) {
            const float side = std::abs(v.x) / (w * k), up = (v.y + h) / (2 * h);
            return c.with(std::max(0.f, 1 - side * side) * std::min(1.f, up * 9) * (1.f - .62f * up));
        });
    Luck next{6};
    for (int i = 0; i < 46; ++i) {
        const float x = next(-.8f, .8f) * w, y = next(-.9f, .95f) * h, r = next(2, 6);
        t.pen.fill(star({x, y}, r, r * .28f, 4), {Paint(0xfff6c8u, next(.5f, 1)), 0, 0});
    }
}

void jewel(const Pen& pen, Vec2 at, float r, int kind) { // kind: 0 fire, 1 water, 2 wood
    const Paint c = kind == 0 ? fire : kind == 1 ? water : leaf;
    const Pen p = pen.moved(at, 0, {r / 20, r / 20});
    p.fill(oval({0, 0}, 20, 20), {c, 1.3f, .95f, 12});
    const Paint mark = mix(c, white, .78f);
    if (kind == 0)
        kit::sign(p, {0, -1}, 12, kit::Flame, mark);
    else if (kind == 1)
        p.fill(curve({{0, 13}, {0, 13}, {-8, -1}, {-6, -9}, {0, -12}, {6, -9}, {8, -1}}), {mark, .5f, .3f, 3});
    else
        p.fill(curve({{-10, -10}, {-10, -10}, {-9, 4}, {1, 11}, {11, 11}, {11, 11}, {11, 1}, {4, -9}}),
            {mark, .5f, .3f, 3});
    p.fill(oval({-8, 11}, 5.4f, 3.2f, 35), {white.with(.85f), 0, 0});
}

// Three jewels above the stone melt and flow together. 0, 0: the middle of the sign
void streams(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 from[] = {{-66, 96}, {2, 122}, {68, 92}};
    for (int i = 0; i < 3; ++i) {
        const Paint c = i == 0 ? fire : i == 1 ? water : leaf;
        const float s = i == 1 ? -1.f : float(i) - 1;
        for (auto [width, color] : {std::pair{15.f, c.with(.28f)}, {9.f, c.with(.9f)}, {3.6f, mix(c, white, .75f)}})
            p.stroke({from[i], from[i] * .8f + Vec2{s * 12, -22}, {s * 17, 46}, {s * -8, 26}, {s * 3, 6}}, width,
                color);
        p.light().glow(from[i], 44, c.with(.85f));
        jewel(p, from[i], 21, i);
    }
    p.light().glow({0, 14}, 40, Paint(0xa0fff0u, .8f));
}

void drawer(const Thing& t) { // an open drawer of the cabinet; number: its tone, + 1000 * how full it is in tenths
    const float w = t.half.x - 5, h = t.half.y - 5;
    const Pen& p = t.pen;
    const int many = t.number / 1000;
    const Paint c = t.number % 1000 == 0   ? fire
                    : t.number % 1000 == 1 ? water
                    : t.number % 1000 == 2 ? leaf
                                           : Paint(0xf0d488u);
    p.fill({{-w, -h * .1f}, {-w + 9, h}, {w - 9, h}, {w, -h * .1f}},
        {0x14283cu, 1.8f, .4f, 8}); // the visible part of its inside
    p.light().glow({0, h * .34f}, w * .95f, c.with(.6f));
    const int kind = t.number % 1000;
    for (int i = 0; i < many; ++i) { // jewels at the back come first
        const int row = i / 5;
        const float x = (float(i % 5) - 2) * w * .37f + (row % 2 ? w * .12f : 0.f), y = h * .7f - float(row) * h * .27f;
        if (kind < 3)
            jewel(p, {x, y}, w * .2f, kind);
        else
            kit::thing(t, p.moved({(float(i) - 1) * w * .5f, h * .44f}, 14 - float(i) * 14), "hourglass", {0, 0},
                w * .0075f, c);
    }
    p.fill({{-w, -h * .05f}, {-w + 2, -h}, {w - 2, -h}, {w, -h * .05f}}, {0x5c8090u, 2, .9f, 9});
    p.fill(slab({-w - 2, -h * .12f}, {w + 2, h * .04f}, 3), {0x9cc4c4u, 1.4f, .8f, 4});
    const Vec2 sign{-w * .68f, -h * .54f}; // what belongs into it, also when it is empty
    if (kind < 3)
        jewel(p, sign, w * .16f, kind);
    else
        kit::thing(t, p.moved(sign), "hourglass", {0, 0}, w * .006f, c);
}

constexpr Kind things[] = {
    {"workNight", night, Kind::Endless},
    {"workDisc", disc, Kind::Layer},
    {"workStone", stone, Kind::Layer},
    {"workPillar", pillar, Kind::Layer, true},
    {"workStreams", streams, Kind::Layer},
    {"workDrawer", drawer, Kind::Layer},
};
} // namespace

FeatureArt WorkshopArt() { return {.things = things}; }
