// Landscapes at night. They fill what they are painted on, from a card to the longest window.
#include "places.h"

namespace {
using namespace ink;

void sky(const Thing& t, Paint high, Paint low, float horizon) {
    t.pen.area(box({-400, horizon - 80}, {400, t.half.y + 9}), high, low, horizon, t.half.y);
}

void stars(const Thing& t, float low, int many, float size = 1) {
    Luck next{t.seed | 1};
    for (int i = 0; i < many; ++i) {
        float x = next(-320, 320), y = next(low, t.half.y), r = next(.7f, 1.9f) * size;
        t.pen.fill(oval({x, y}, r, r), {white.with(next(.25f, .9f)), 0, 0});
    }
}

void moon(const Pen& p, Vec2 at, float r) {
    p.glow(at, r * 5, Paint(0xfff0c8u, .45f));
    p.fill(oval(at, r, r), {0xfff4d8u, 0, .25f, 20});
    p.fill(oval(at + Vec2{r * .3f, r * .2f}, r * .2f, r * .17f), {0xe8d8b4u, 0, 0});
    p.fill(oval(at + Vec2{-r * .2f, -r * .35f}, r * .28f, r * .23f), {0xeaddbau, 0, 0});
}

float wave(float x, unsigned h) {
    return std::sin(x * .011f + float(h % 7)) * .6f + std::sin(x * .027f + float(h % 11)) * .4f;
}

// Fills everything below its ridge, which runs along y.
void hill(const Thing& t, float y, float high, unsigned h, Paint top, Paint bottom) {
    float foot = -t.half.y - 9;
    Path out{{-340, foot}};
    for (float x = -340; x <= 340; x += 20)
        out.push_back({x, y + high * wave(x, h)});
    out.push_back({340, foot});
    t.pen.area(out, top, bottom, y + high - 260, y + high);
}

void grass(const Pen& p, Vec2 at, float s, Paint c) {
    for (float k : {-3.f, 0.f, 3.f})
        p.stroke({at + Vec2{k * s, 0}, at + Vec2{k * 1.7f * s, (k == 0 ? 8.f : 6.f) * s}}, 1.5f * s, c);
}

// --- the player's home, seen every day ---

void ways(const Pen& p, Paint path, Paint edge) { // from house to house
    for (float rim : {10.f, 0.f}) {
        Paint c = rim > 0 ? edge : path;
        p.stroke({{-360, -26}, {-120, -36}, {60, -24}, {250, -31}, {360, -28}}, 16 + rim, c);
        p.stroke({{-12, 192}, {8, 120}, {-24, 50}, {6, -30}}, 36 + rim, c);
        p.stroke({{0, -24}, {40, -95}, {6, -170}, {22, -250}}, 48 + rim, c);
    }
}

void street(const Thing& t, Paint path, Paint edge) { // the heroes walk on it
    const Pen& p = t.pen;
    float foot = -t.half.y - 9;
    for (float rim : {7.f, 0.f})
        p.area({{-400, -246 + rim}, {-120, -238 + rim}, {120, -244 + rim}, {400, -238 + rim}, {400, foot},
                   {-400, foot}},
            rim > 0 ? edge : path, rim > 0 ? edge : mix(path, Paint(0x3a3a68u), .45f), -430, -240);
    Luck next{5};
    for (int i = 0; i < 90; ++i) {
        float y = next(-t.half.y, -256), s = .8f + (-256 - y) / 300, x = next(-320, 320);
        p.fill(oval({x, y}, next(7, 13) * s, 3.4f * s), {mix(path, i % 3 ? edge : white, .3f).with(.42f), 0, 0});
    }
}

void town(const Thing& t) {
    const Pen& p = t.pen;
    sky(t, Paint(0x141b46u), Paint(0x8474bcu), 190);
    stars(t, 250, 70);
    moon(p, {96, 352}, 33);
    hill(t, 262, 55, 3, Paint(0x6868b0u), Paint(0x525c9eu));
    hill(t, 222, 40, 12, Paint(0x4f5c9au), Paint(0x3f5890u));
    hill(t, 176, 14, 5, Paint(0x4f8496u), Paint(0x33607cu));
    for (Vec2 at : {Vec2{-306, 172}, Vec2{-160, 180}, Vec2{36, 186}, Vec2{60, 176}, Vec2{196, 180}, Vec2{304, 170}})
        tree(p, at, .9f, true);
    hill(t, -12, 12, 9, Paint(0x599788u), Paint(0x366a74u));
    hill(t, -192, 10, 2, Paint(0x66a280u), Paint(0x3f7474u));
    Paint path(0xa9a0b8u), edge(0x7c7898u);
    ways(p, path, edge);
    Luck next{11};
    for (int i = 0; i < 190; ++i) {
        float x = next(-320, 320), y = next(-215, 158);
        if (std::abs(x - 10) < 66 || std::abs(y + 30) < 20) continue;
        if (i % 5)
            grass(p, {x, y}, .75f, (i % 2 ? Paint(0xa8e0b0u) : Paint(0x1c4458u)).with(.26f));
        else
            p.fill(oval({x, y}, 2.2f, 1.8f), {(i % 2 ? Paint(0xffe7a0u) : Paint(0xf6b8d8u)).with(.85f), 0, 0});
    }
    for (Vec2 at : {Vec2{-62, 160}, Vec2{-230, -30}, Vec2{-44, -30}, Vec2{-236, -215}, Vec2{-84, -215}, Vec2{66, -215},
             Vec2{216, -215}})
        p.glow(at, 100, Paint(0xffc468u, .30f));
    street(t, path, edge);
    for (Vec2 at :
        {Vec2{-312, -30}, Vec2{-150, -206}, Vec2{290, -200}, Vec2{150, -206}, Vec2{238, -10}, Vec2{-312, -216}})
        tree(p, at, .95f, false);
    for (float x : {-262.f, -70.f, 122.f, 290.f}) {
        p.glow({x, -262}, 80, Paint(0xffc468u, .28f));
        lamp(p.moved({x, -242}, 0, {2, 2}), {0, 0});
    }
    for (int i = 0; i < 14; ++i)
        bush(p.moved({float(i * 131 % 640) - 320, -236}, 0, {1.2f, 1.2f}), {0, 0}, 5 + float(i % 3) * 2);
}

// --- where armies meet; land and hour follow from the name ---

void spire(const Pen& pen, Vec2 at, float s, Paint c) {
    Pen p = pen.moved(at, 0, {s, s});
    p.fill({{-13, 0}, {-11, 22}, {-4, 41}, {3, 33}, {8, 20}, {13, 0}}, {c, .9f, .9f, 10});
    p.fill({{3, 33}, {8, 20}, {13, 0}, {2, 0}}, {mix(c, dark, .25f), 0, 0});
}

Path clearing(unsigned seed, float size) { // trodden ground in the middle
    Luck next{seed};
    Path out;
    for (int i = 0; i < 30; ++i) {
        float r = next(.9f, 1.06f) * size, a = float(i) * .20944f;
        out.push_back({std::cos(a) * 292 * r, -80 + std::sin(a) * 250 * r});
    }
    return curve(out);
}

void litter(const Thing& t, Paint ground, Paint dim, Paint dust) { // grass and stones, larger when near
    Luck next{t.seed};
    for (int i = 0; i < 360; ++i) {
        float x = next(-330, 330), y = next(-t.half.y, 196), s = 1 + (200 - y) / 700;
        if (std::hypot(x / 285, (y + 80) / 240) < 1)
            t.pen.fill(oval({x, y}, next(3, 9) * s, 1.8f * s), {mix(dust, i % 2 ? white : dim, .25f).with(.35f), 0, 0});
        else if (i % 13 == 0)
            t.pen.fill(curve({{x - 7 * s, y}, {x - 4 * s, y + 5 * s}, {x + 3 * s, y + 4 * s}, {x + 7 * s, y}}),
                {mix(stone, dim, .5f), .5f, .6f});
        else
            grass(t.pen, {x, y}, s, mix(ground, i % 2 ? white : Paint(0x101430u), .22f).with(.5f));
    }
}

void field(const Thing& t) {
    const Pen& p = t.pen;
    Paint ground = mix(t.main, Paint(0x3c5a78u), .72f), dim = mix(ground, Paint(0x101430u), .55f),
          far = mix(ground, Paint(0x8078c0u), .55f);
    sky(t, Paint(0x161c48u), mix(far, white, .25f), 220);
    stars(t, 300, 70);
    moon(p, {t.seed & 1 ? 190.f : -190.f, 380}, 28);
    hill(t, 292, 60, t.seed, mix(far, white, .1f), far);
    hill(t, 250, 34, t.seed / 7, far, mix(far, ground, .6f));
    bool rocky = t.seed >> 5 & 1;
    for (int i = 0; i < 22; ++i) {
        Vec2 at{float(i * 149 % 660) - 330, 208 + float(i * 37 % 22)};
        float s = .8f + .1f * float(i % 4);
        if (rocky && i % 3)
            spire(p, at, s, mix(stone, far, .55f));
        else
            tree(p, at, s, (t.seed >> 3 & 1) ^ (i % 5 == 0));
    }
    float foot = -t.half.y - 9;
    p.area(curve({{-400, 206}, {-160, 218}, {60, 210}, {400, 220}, {400, 220}, {400, foot}, {400, foot}, {-400, foot},
               {-400, foot}}),
        mix(ground, white, .06f), dim, -t.half.y, 210);
    Paint dust = mix(mix(ground, Paint(0xc0a284u), .55f), Paint(0x3a3a6cu), .26f), edge = mix(dust, ground, .5f);
    p.area(clearing(t.seed, 1), edge, edge, 0, 1);
    p.area(clearing(t.seed, .93f), dust, dust, 0, 1);
    p.moved({0, -60}, 0, {1, .8f}).glow({0, 0}, 380, Paint(0xffe6b8u, .38f));
    litter(t, ground, dim, dust);
    Luck next{t.seed};
    for (float side : {-1.f, 1.f}) { // dark leaves frame the lower edge
        for (int i = 0; i < 9; ++i) {
            float h = next(95, 150);
            Path leaf = curve({{-13, 0}, {-15, h * .5f}, {0, h}, {0, h}, {15, h * .5f}, {13, 0}});
            p.moved({320 * side, -t.half.y}, side * float(i) * 12)
                .fill(leaf, {mix(dim, Paint(0x0c1028u), next(.4f, .6f)), 1, .4f});
        }
    }
}

// --- hills under a sky, on a card as well as behind a page ---

void castle(const Pen& pen, Vec2 at, float s, Paint c, Luck& next) { // far away, with lit windows
    Pen p = pen.moved(at, 0, {s, s});
    p.fill(box({-70, -40}, {70, 22}), {c, 0, 0});
    for (float x : {-70.f, -36.f, 0.f, 36.f, 70.f}) {
        float h = x == 0 ? 104 : next(34, 74), w = x == 0 ? 15 : next(8, 12);
        p.fill(box({x - w, -40}, {x + w, h}), {c, 0, 0});
        p.fill({{x - w - 5, h}, {x, h + w * 3}, {x + w + 5, h}}, {mix(c, dark, .35f), 0, 0});
        p.glow({x, h - 14}, 20, Paint(0xffc860u, .5f));
        p.fill(oval({x, h - 14}, 3.4f, 6), {warm, 0, 0});
    }
}

void view(const Thing& t) {
    float top = t.half.y, high = 2 * top, s = std::min(high / 700, 1.f); // a card is seen from nearer
    Paint above = hue(t.tone, .62f, .26f), low = hue(t.tone + 40, .45f, .78f), deep = hue(t.tone - 10, .65f, .13f);
    sky(t, above, low, -top * .2f);
    stars(t, 0, high < 500 ? 40 : 110, high < 500 ? 2 : 1);
    float side = t.seed & 1 ? 1.f : -1.f;
    moon(t.pen, {150 * side, top - high * .18f}, 42);
    Luck next{t.seed};
    for (int i = 0; i < 4; ++i) {
        float ridge = top - high * (.48f + .13f * float(i)), steep = 700 * s * (.10f - .015f * float(i));
        unsigned h = t.seed >> (i * 3);
        Paint c = mix(low, deep, .30f + .22f * float(i));
        if (i == 2)
            castle(t.pen, {-150 * side, ridge + steep * wave(-150 * side, h) + 8}, std::max(s, .7f), mix(c, low, .12f),
                next);
        hill(t, ridge, steep, h, c, mix(c, low, .34f - .1f * float(i)));
        for (int k = 0; i == 3 && k < 17; ++k) { // firs in front
            float x = -330 + 41 * float(k) + next(-12, 12), big = next(.7f, 1.5f) * std::max(s, .6f);
            Pen fir = t.pen.moved({x, ridge + steep * wave(x, h) - 6}, 0, {big, big});
            for (float y : {0.f, 15.f, 30.f})
                fir.fill({{y * .3f - 17, y}, {0, y + 28}, {17 - y * .3f, y}}, {mix(c, deep, .35f), 0, 0});
        }
    }
}

constexpr Kind all[] = {{"town", town, Kind::Whole}, {"field", field, Kind::Whole}, {"scene", view, Kind::Whole}};
} // namespace

std::span<const Kind> lands() { return all; }
