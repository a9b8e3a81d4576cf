// Landscapes that fill what they are painted on.
#include "places.h"

namespace {
using namespace ink;

float wave(float x, unsigned h) { return std::sin(x * .011f + float(h % 7)) * .6f + std::sin(x * .027f + float(h % 11)) * .4f; }

// A hill that fills everything below its ridge, which runs along y.
void hill(const Pen& p, float y, float high, unsigned h, Paint top, Paint bottom) {
    Path out{{-340, -600}};
    for (float x = -340; x <= 340; x += 20) out.push_back({x, y + high * wave(x, h)});
    out.push_back({340, -600});
    p.area(out, top, bottom, y + high - 260, y + high);
}

void sky(const Pen& p, Paint high, Paint low, float from, float to) { p.area(box({-400, -700}, {400, 700}), high, low, to, from); }

void stars(const Pen& p, float low, float high, unsigned seed) {
    Luck next{seed};
    for (int i = 0; i < 70; ++i) {
        float x = next(-320, 320), size = next(.7f, 1.9f);
        Vec2 at{x, next(low, high)};
        p.fill(oval(at, size, size), {white.with(next(.25f, .9f)), 0, 0});
    }
}

void town(const Thing& t) { // the player's home, seen every day
    const Pen& p = t.pen;
    sky(p, Paint(0x141b46u), Paint(0x8474bcu), 560, 190);
    stars(p, 250, 560, 7);
    p.glow({96, 352}, 170, Paint(0xfff0c8u, .45f)), p.fill(oval({96, 352}, 33, 33), {0xfff4d8u, 0, .25f, 20});
    hill(p, 262, 55, 3, Paint(0x6868b0u), Paint(0x525c9eu)), hill(p, 222, 40, 12, Paint(0x4f5c9au), Paint(0x3f5890u));
    hill(p, 176, 14, 5, Paint(0x4f8496u), Paint(0x33607cu));
    for (Vec2 at : {Vec2{-306, 172}, Vec2{-160, 180}, Vec2{36, 186}, Vec2{60, 176}, Vec2{196, 180}, Vec2{304, 170}}) tree(p, at, .9f, true);
    hill(p, -12, 12, 9, Paint(0x599788u), Paint(0x366a74u));
    hill(p, -192, 10, 2, Paint(0x66a280u), Paint(0x3f7474u));
    Paint path(0xa9a0b8u), edge(0x7c7898u);
    for (float rim : {10.f, 0.f}) { // ways from house to house
        Paint c = rim > 0 ? edge : path;
        p.stroke({{-360, -26}, {-120, -36}, {60, -24}, {250, -31}, {360, -28}}, 16 + rim, c);
        p.stroke({{-12, 192}, {8, 120}, {-24, 50}, {6, -30}}, 36 + rim, c), p.stroke({{0, -24}, {40, -95}, {6, -170}, {22, -250}}, 48 + rim, c);
    }
    for (int i = 0; i < 150; ++i) { // grass and flowers
        Vec2 at{float(i * 197 % 640) - 320, 150 - float(i * 89 % 380)};
        if (std::abs(at.x - 10) < 70) continue;
        if (i % 5)
            p.stroke({at, at + Vec2{1.5f, 5}}, 1.3f, Paint(0xa8e0b0u, .30f)),
                p.stroke({at + Vec2{3, 0}, at + Vec2{5, 4}}, 1.2f, Paint(0xa8e0b0u, .25f));
        else
            p.fill(oval(at, 1.9f, 1.6f), {(i % 2 ? Paint(0xffe7a0u) : Paint(0xf6b8d8u)).with(.8f), 0, 0});
    }
    for (Vec2 at : {Vec2{-62, 160}, Vec2{-230, -30}, Vec2{-44, -30}, Vec2{-236, -215}, Vec2{-84, -215}, Vec2{66, -215}, Vec2{216, -215}})
        p.glow(at, 100, Paint(0xffc468u, .30f));
    for (float rim : {7.f, 0.f}) // the road
        p.area({{-400, -246 + rim}, {-120, -238 + rim}, {120, -244 + rim}, {400, -238 + rim}, {400, -460}, {-400, -460}}, rim > 0 ? edge : path,
            rim > 0 ? edge : mix(path, Paint(0x3a3a68u), .45f), -430, -240);
    for (int i = 0; i < 70; ++i)
        p.fill(oval({float(i * 97 % 640) - 320, -254 - float(i * 53 % 170)}, 9 + float(i % 4) * 2, 3.6f),
            {mix(path, i % 3 ? edge : white, .3f).with(.45f), 0, 0});
    for (Vec2 at : {Vec2{-312, -30}, Vec2{-150, -206}, Vec2{290, -200}, Vec2{150, -206}, Vec2{238, -10}, Vec2{-312, -216}}) tree(p, at, .95f, false);
    for (float x : {-262.f, -70.f, 122.f, 290.f}) p.glow({x, -262}, 80, Paint(0xffc468u, .28f)), lamp(p.moved({x, -242}, 0, {2, 2}), {0, 0});
    for (int i = 0; i < 14; ++i) bush(p.moved({float(i * 131 % 640) - 320, -236}, 0, {1.2f, 1.2f}), {0, 0}, 5 + float(i % 3) * 2);
    p.area(box({-400, -700}, {400, -416}), Paint(0x262d58u), Paint(0x141830u), -568, -416);
}

void field(const Thing& t) { // where armies meet; land and hour follow from the name
    const Pen& p = t.pen;
    Paint ground = mix(t.main, Paint(0x3c5a78u), .72f), dim = mix(ground, Paint(0x101430u), .55f), far = mix(ground, Paint(0x8078c0u), .55f);
    sky(p, Paint(0x161c48u), mix(far, white, .25f), 560, 220), stars(p, 300, 560, t.seed);
    float moon = t.seed & 1 ? 190.f : -190.f;
    p.glow({moon, 380}, 150, Paint(0xfff0c8u, .4f)), p.fill(oval({moon, 380}, 28, 28), {0xfff4d8u, 0, .25f, 20});
    hill(p, 292, 60, t.seed, mix(far, white, .1f), far), hill(p, 250, 34, t.seed / 7, far, mix(far, ground, .6f));
    for (int i = 0; i < 22; ++i)
        tree(p, {float(i * 149 % 660) - 330, 208 + float(i * 37 % 22)}, .8f + .1f * float(i % 4), (t.seed >> 3 & 1) ^ (i % 5 == 0));
    p.area(curve({{-400, 206}, {-160, 218}, {60, 210}, {400, 220}, {400, 220}, {400, -700}, {400, -700}, {-400, -700}, {-400, -700}}),
        mix(ground, white, .06f), dim, -568, 210);
    Luck next{t.seed};
    Path clearing; // trodden ground in the middle, in soft light
    for (int i = 0; i < 30; ++i) {
        float r = next(.9f, 1.06f), a = float(i) * .20944f;
        clearing.push_back({std::cos(a) * 292 * r, -80 + std::sin(a) * 250 * r});
    }
    Paint dust = mix(mix(ground, Paint(0xc0a284u), .55f), Paint(0x3a3a6cu), .26f);
    p.area(curve(clearing), mix(dust, ground, .5f), mix(dust, ground, .5f), 0, 1);
    for (Vec2& c : clearing) c = Vec2{c.x * .93f, (c.y + 80) * .92f - 80};
    p.area(curve(clearing), dust, dust, 0, 1);
    p.moved({0, -60}, 0, {1, .8f}).glow({0, 0}, 380, Paint(0xffe6b8u, .38f));
    for (int i = 0; i < 330; ++i) {
        float x = next(-330, 330), y = next(-560, 196), s = 1 + (200 - y) / 700;
        Vec2 at{x, y};
        bool open = std::hypot(x / 285, (y + 80) / 240) < 1;
        if (i % 13 == 0 && !open)
            p.fill(curve({at + Vec2{-7 * s, 0}, at + Vec2{-4 * s, 5 * s}, at + Vec2{3 * s, 4 * s}, at + Vec2{7 * s, 0}}),
                {mix(stone, dim, .5f), .5f, .6f});
        else if (open)
            p.fill(oval(at, next(3, 9) * s, 1.8f * s), {mix(dust, i % 2 ? white : dim, .25f).with(.35f), 0, 0});
        else
            for (float k : {-3.f, 0.f, 3.f})
                p.stroke(
                    {at + Vec2{k * s, 0}, at + Vec2{k * 1.7f * s, 7 * s}}, 1.5f * s, mix(ground, i % 2 ? white : Paint(0x101430u), .22f).with(.5f));
    }
    for (float side : {-1.f, 1.f}) // dark leaves frame the lower edge
        for (int i = 0; i < 9; ++i) {
            float h = next(95, 150);
            p.moved({320 * side, -568}, side * float(i) * 12)
                .fill(
                    curve({{-13, 0}, {-15, h * .5f}, {0, h}, {0, h}, {15, h * .5f}, {13, 0}}), {mix(dim, Paint(0x0c1028u), next(.4f, .6f)), 1, .4f});
        }
}

// Hills under a sky, with a castle; the hour and the land follow from the name. On a card as well as behind a page.
void view(const Thing& t) {
    const Pen& p = t.pen;
    float top = t.half.y, high = 2 * top, tall = std::min(high, 700.f); // of what is seen of the land
    Paint above = hue(t.tone, .62f, .26f), low = hue(t.tone + 40, .45f, .78f), deep = hue(t.tone - 10, .65f, .13f);
    p.area(box({-400, -top}, {400, top}), above, low, -top * .3f, top);
    Luck next{t.seed};
    for (int i = 0; i < 60; ++i) {
        Vec2 at{next(-320, 320), next(0, top)};
        float r = next(.8f, 1.8f) * (high < 500 ? 2 : 1);
        p.fill(oval(at, r, r), {white.with(next(.25f, .8f)), 0, 0});
    }
    Vec2 moon{t.seed & 1 ? 150.f : -150.f, top - high * .17f};
    p.glow(moon, 190, Paint(0xfff0c8u, .5f)), p.fill(oval(moon, 42, 42), {0xfff4d8u, 0, .25f, 20});
    for (int i = 0; i < 4; ++i) {
        float ridge = top - high * (.5f + .13f * float(i));
        Paint c = mix(low, deep, .30f + .22f * float(i));
        if (i == 2)
            for (int k = 0; k < 5; ++k) { // it stands behind the third hill
                float x = (moon.x > 0 ? -235.f : 85.f) + 34 * float(k), h = tall * next(.08f, .2f), w = next(9, 14);
                p.fill(box({x - w, ridge - 60}, {x + w, ridge + h}), {c, 0, 0}),
                    p.fill({{x - w - 4, ridge + h}, {x, ridge + h + w * 3}, {x + w + 4, ridge + h}}, {mix(c, deep, .4f), 0, 0});
                p.glow({x, ridge + h - 14}, 20, Paint(0xffc860u, .5f)), p.fill(oval({x, ridge + h - 14}, 3.4f, 6), {warm, 0, 0});
            }
        hill(p, ridge, tall * .07f, t.seed >> (i * 3), mix(c, low, .12f), mix(c, deep, .25f));
    }
}

constexpr Kind all[] = {{"town", town, Kind::Whole}, {"field", field, Kind::Whole}, {"scene", view, Kind::Whole}};
} // namespace

std::span<const Kind> lands() { return all; }
