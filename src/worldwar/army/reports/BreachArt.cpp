// A siege begins: a ram comes through the screen from behind, whatever is on it.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
constexpr int corners = 15;
const Vec2 heart{0, 118};

Vec2 rim(int i, float far = 1) { // the edge of the hole
    i = (i % corners + corners) % corners;
    const float a = (float(i) + .22f * std::sin(float(i) * 5.1f)) * 6.28318f / corners + .2f,
                r = (i % 2 ? 238.f : 274.f) + 20 * std::sin(float(i) * 2.3f);
    return heart + Vec2{std::cos(a) * r * .98f, std::sin(a) * r * 1.1f} * far;
}

struct Crack { // drawn in two passes: all torn paper first, then all dark gaps
    std::vector<std::tuple<Vec2, Vec2, float, float>> parts;
    void grow(Vec2 from, Vec2 to, float wide, Luck& next) {
        const Vec2 d = to - from;
        const float far = std::hypot(d.x, d.y);
        const Vec2 side{-d.y / far, d.x / far};
        Vec2 at = from;
        const int n = std::max(3, int(far / 34));
        for (int i = 1; i <= n; ++i) {
            const float k = float(i) / float(n);
            const Vec2 end = from + d * k + side * (i == n ? 0.f : next(-15, 15));
            parts.emplace_back(at, end, wide * (1.04f - k + 1 / float(n)), wide * (1.04f - k));
            if (i == n / 2 && wide > 5)
                grow(end, end + d * .34f + side * (next(0, 1) > .5f ? 76.f : -76.f), wide * .55f, next);
            at = end;
        }
    }
    void draw(const Pen& p) const {
        for (auto [from, to, a, b] : parts)
            p.fill(limb(from + Vec2{1.5f, -3}, to + Vec2{1.5f, -3}, a + 2.6f, b + 2.2f), {0xffeccau, 0, 0});
        for (auto [from, to, a, b] : parts)
            p.fill(limb(from, to, a, b), {0x2a1230u, 0, 0});
    }
};

void shade(const Thing& t) { // the screen behind stays visible
    const Pen& p = t.pen;
    p.area(box(p.low(), p.high()), [](Vec2 q) {
        const float far = std::hypot(q.x - heart.x, (q.y - heart.y) * .8f);
        return mix(Paint(0x4a1238u, .12f), Paint(0x1c0a34u, .62f), kit::smooth(330, 660, far));
    });
}

void breach(const Thing& t) {
    const Pen& p = t.pen;
    p.light().glow(heart, 430, Paint(0xff7a30u, .75f));
    Luck next{21};
    Crack cracks;
    for (int i = 0; i < corners; i += 2)
        cracks.grow(rim(i, .96f), heart + (rim(i) - heart) * next(1.75f, 2.5f), 9, next);
    cracks.draw(p);
    Path hole;
    for (int i = 0; i < corners; ++i) {
        hole.push_back(rim(i));
        const Vec2 m = (rim(i) + rim(i + 1)) * .5f;
        hole.push_back(heart + (m - heart) * next(.9f, 1.02f));
    }
    p.fill(hole, {0xff8a30u, 7, 0});
    const Pen in = p.inside(hole);
    in.area(hole,
        outwards(heart + Vec2{0, 30}, 300, {0xfffbe0u, 0xfff0a0u, 0xffc048u, 0xf8702cu, 0xb42c34u, 0x6a1440u}));
    in.light().beams(heart + Vec2{0, 30}, 330, 26, Paint(0xfff2b0u, .6f));
    for (int i = 0; i < corners; ++i) { // the torn paper bends towards the viewer
        if (i % 5 == 3) continue;
        const Vec2 a = rim(i), b = rim(i + 1), m = (a + b) * .5f, out = m - heart;
        const float far = std::hypot(out.x, out.y);
        const Vec2 side{-out.y / far, out.x / far}, tip = m + out * next(.24f, .54f) + side * next(-64, 64),
                                                    low{5, -13};
        Path flap{a}; // both edges are torn, the tip curls up
        for (int k = 1; k < 6; ++k)
            flap.push_back(
                a + (tip - a) * (float(k) / 6) + side * next(-5, 5) - out * (.035f * std::sin(float(k) * .52f)));
        flap.push_back(tip);
        for (int k = 5; k > 0; --k)
            flap.push_back(
                b + (tip - b) * (float(k) / 6) + side * next(-5, 5) - out * (.035f * std::sin(float(k) * .52f)));
        flap.push_back(b);
        Path under = flap;
        for (Vec2& v : under)
            v = v + low;
        p.fill(under, {Paint(0x1a0828u, .5f), 0, 0});
        p.fill(flap, {0xfff0d8u, 2.4f, .6f, 9});
        const Pen on = p.inside(flap);
        on.area(flap, along(m - out * .03f, tip,
                          {Paint(0xf0742cu), Paint(0xffb868u), Paint(0xffe4b8u), Paint(0xfffaf0u), Paint(0xe8c8b0u)}));
        on.fill({m - out * .1f, tip, b + (b - m) * .4f}, {Paint(0x8a2c38u, .2f), 0, 0}); // a fold
        on.stroke({a, (a + tip) * .5f, tip}, 3.4f, Paint(0xffffffu, .8f));
    }
}

void horn(const Pen& p, float side) {
    constexpr Vec2 way[] = {{48, 76}, {74, 108}, {112, 118}, {156, 92}, {176, 42}, {166, -12}, {132, -44}, {96, -38},
        {86, -8}, {104, 10}};
    constexpr int steps = 26;
    auto at = [&](float k) {
        k *= float(std::size(way) - 1);
        const int i = std::min(int(k), int(std::size(way)) - 2);
        const float u = k - float(i);
        const Vec2 a = way[std::max(i - 1, 0)], b = way[i], c = way[i + 1],
                   d = way[std::min(i + 2, int(std::size(way)) - 1)];
        const Vec2 q =
            (b * 2 + (c - a) * u + (a * 2 - b * 5 + c * 4 - d) * (u * u) + (b * 3 - a - c * 3 + d) * (u * u * u)) * .5f;
        return Vec2{q.x * side, q.y};
    };
    for (int i = steps - 1; i >= 0; --i) {
        const float k = float(i) / steps, w = 30 - 23 * k;
        p.fill(limb(at(k), at(k + 1.f / steps), w, w - 1),
            {mix(Paint(0xffd468u), Paint(0xd88a34u), float(i % 2) * .5f + k * .3f), 2.2f, .95f, 14});
    }
}

void ram(const Thing& t) { // the ram's head, 400 wide
    const Pen& p = t.pen;
    p.fill(oval({0, 6}, 128, 128), {0x7a4630u, 3, .7f, 20}); // the trunk behind it
    p.fill(oval({0, 6}, 112, 112), {0x4a4a70u, 2.4f, .9f, 12});
    for (int i = 0; i < 12; ++i) {
        const float a = float(i) * .5236f;
        p.fill(oval({120 * std::cos(a), 6 + 120 * std::sin(a)}, 6, 6), {0xcfd8eau, 1.6f, .9f, 4});
    }
    for (float s : {-1.f, 1.f})
        p.fill(curve({{s * 58, 40}, {s * 58, 40}, {s * 92, 34}, {s * 118, 8}, {s * 118, 8}, {s * 84, 4}, {s * 56, 14},
                   {s * 56, 14}}),
            {0x6a74a4u, 2.2f, .9f, 9}); // ears
    p.fill(curve({{-66, 84}, {-76, 40}, {-60, -14}, {-44, -66}, {-34, -104}, {-14, -124}, {14, -124}, {34, -104},
               {44, -66}, {60, -14}, {76, 40}, {66, 84}, {0, 104}}),
        {0x7c88bcu, 3.4f, .95f, 30});
    const Path bridge = curve({{-26, 92}, {-26, 92}, {-17, 20}, {-24, -62}, {-24, -62}, {0, -74}, {24, -62}, {24, -62},
        {17, 20}, {26, 92}, {26, 92}});
    p.fill(bridge, {0xb8c4ecu, 1.8f, .8f, 8}); // plates, riveted
    p.fill(curve({{-37, -72}, {-37, -72}, {0, -86}, {37, -72}, {37, -72}, {31, -100}, {13, -120}, {-13, -120},
               {-31, -100}}),
        {0xa4b0dcu, 2, .95f, 12});
    for (float s : {-1.f, 1.f}) {
        for (auto [x, y] : {std::pair{20.f, 2.f}, {22.f, -26.f}, {25.f, -50.f}})
            p.fill(oval({s * (x + 9), y}, 3.6f, 3.6f), {0xffd870u, 1.2f, .9f, 2});
        p.fill(
            curve({{s * 34, -4}, {s * 34, -4}, {s * 56, 8}, {s * 66, 30}, {s * 52, -14}, {s * 40, -56}, {s * 40, -56}}),
            {Paint(0x4c568cu, .6f), 0, 0});
        p.light().glow({s * 42, 26}, 40, Paint(0xff9030u));
        p.fill(
            curve({{s * 20, 10}, {s * 20, 10}, {s * 40, 10}, {s * 64, 32}, {s * 68, 46}, {s * 68, 46}, {s * 38, 38}}),
            {0x2a1434u, 2, 0});
        p.fill(
            curve({{s * 27, 15}, {s * 27, 15}, {s * 42, 15}, {s * 58, 31}, {s * 60, 39}, {s * 60, 39}, {s * 40, 33}}),
            {0xffe45cu, 0, 0});
        p.fill(oval({s * 42, 24}, 4, 7), {0xb8201cu, 0, 0});
        p.fill(curve({{s * 6, 16}, {s * 6, 16}, {s * 40, 36}, {s * 80, 50}, {s * 82, 66}, {s * 44, 62}, {s * 6, 44},
                   {s * 6, 44}}),
            {0xc8d2f4u, 2.6f, .95f, 8}); // brows
        p.fill(curve({{s * 8, -90}, {s * 18, -82}, {s * 28, -84}, {s * 26, -92}, {s * 16, -96}}), {0x2a1434u, 1.6f, 0});
        for (int i = 0; i < 4; ++i) // snorts steam
            p.glow({s * (52 + 26 * float(i)), -100 - 9 * float(i)}, 18 + 8 * float(i),
                white.with(.85f - .17f * float(i)));
        horn(p, s);
    }
    p.fill(curve({{-40, 96}, {-40, 96}, {-34, 66}, {0, 44}, {0, 44}, {34, 66}, {40, 96}, {40, 96}, {0, 108}}),
        {0xd8303cu, 2.4f, .9f, 9});
    kit::sign(p, {0, 76}, 24, kit::Sun, 0xffe9a0u);
    p.stroke({{0, -92}, {0, -106}}, 2.4f, Paint(0x2a1434u));
    p.stroke({{-17, -108}, {0, -105}, {17, -108}}, 2.8f, Paint(0x2a1434u));
}

void shards(const Thing& t) { // pieces of a gate: the nearer, the larger
    const Pen& p = t.pen;
    Luck next{t.seed + 5};
    for (int i = 0; i < 26; ++i) {
        const float a = float(i) * 2.4f, r = 330 + 14.f * float(i % 15), s = .3f + r / 480;
        const Vec2 at = heart + Vec2{std::cos(a) * r * .84f, std::sin(a) * r * 1.08f};
        const Pen q = p.moved(at, next(0, 360), {s, s});
        if (i % 3 == 0)
            q.fill({{-16, -9}, {-6, -15}, {14, -8}, {17, 6}, {2, 14}, {-14, 8}}, {0xb8a8c4u, 2, .95f, 8});
        else
            q.fill({{-30, -4}, {-18, -8}, {26, -6}, {34, 0}, {24, 6}, {-26, 7}, {-22, 2}},
                {i % 2 ? 0xa8643cu : 0xc88450u, 2, .9f, 5});
    }
}

void cloth(const Thing& t) { // a torn flag as background of the word
    const Pen& p = t.pen;
    const float w = t.half.x - 10, h = t.half.y - 14;
    auto form = [&](float in) {
        return Path{{-w + in * 2, h - in}, {-w * .3f, h + 6 - in}, {w * .4f, h - 4 - in}, {w - in * 2, h + 4 - in},
            {w - 34 - in, h * .42f}, {w - 8 - in * 2, h * .1f}, {w - 40 - in, -h * .36f}, {w - 12 - in * 2, -h + in},
            {w * .3f, -h - 5 + in}, {-w * .4f, -h + 5 + in}, {-w + 6 + in * 2, -h + in}, {-w + 38 + in, -h * .4f},
            {-w + 10 + in * 2, 0}, {-w + 42 + in, h * .46f}};
    };
    p.moved({5, -10}).fill(form(0), {Paint(0x1a0828u, .55f), 0, 0});
    p.fill(form(0), {0xffd070u, 3, .8f, 6});
    const Path in = form(8);
    p.fill(in, {0xc8202cu, 1.4f, .4f, 20});
    p.inside(in).area(in, [=](Vec2 q) {
        const float fold = std::sin(q.x * .021f + q.y * .008f);
        return mix(mix(Paint(0xe8382cu), Paint(0x7c1038u), kit::smooth(-.2f, 1, fold)), Paint(0xff7a40u),
            kit::smooth(.3f, 1, -fold) * .55f);
    });
}

constexpr Kind things[] = {
    {"breachShade", shade, Kind::Layer, true},
    {"breach", breach, Kind::Layer},
    {"breachRam", ram, Kind::Layer},
    {"breachShards", shards, Kind::Layer},
    {"breachCloth", cloth, Kind::Layer},
};
} // namespace

FeatureArt BreachArt() { return {.things = things}; }
