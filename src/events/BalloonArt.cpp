// A morning with balloons, which are the boxes of a splendid event or the players of a ranking.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
// Round cloud tops from edge to edge.
void seaOfClouds(const Pen& p, float left, float right, float y, float foot, float phase, Paint lit, Paint shade) {
    Path c{{left, foot}};
    for (float x = left; x <= right + 4; x += 4) {
        const float k = x * (.021f - .0016f * phase) + phase;
        c.push_back({x, y + 21 * std::abs(std::sin(k)) + 8 * std::abs(std::sin(k * 2.3f + 1))});
    }
    c.push_back({right, foot});
    p.area(c, along({0, y + 26}, {0, y - 40}, {lit, shade}));
}

void high(const Thing& t) { // the scene of a ranking, high above the clouds: some stars are still visible
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}),
        along({0, 382}, {0, -430}, {0x0a1458u, 0x1c3ca8u, 0x3c7ce0u, 0x8cc4f8u, 0xffdcc0u, 0xffb888u}));
    const Pen in = p.inside(box({left, foot}, {right, top}));
    kit::stars(in, 60, 150, 14);
    const Vec2 light{-60, -390};
    p.light().glow(light, 420, Paint(0xffa860u, .7f));
    kit::rays(in, light, 760, 22, Paint(0xfff0c0u, .3f));
    p.fill(oval(light, 60, 60), {0xfffbe0u, 0, 0});
    for (int row = 0; row < 4; ++row)
        seaOfClouds(p, left, right, -408 - 22 * float(row), foot, float(row) * 1.9f,
            mix(Paint(0xffe8c8u), white, float(row) / 4), mix(Paint(0xf49cb0u), Paint(0xa8b8f0u), float(row) / 3));
}

void cloud(const Thing& t) { // a cloud that holds a reward; number 1: the player's own
    const Pen& p = t.pen;
    const bool own = t.number == 1;
    const float w = t.half.x - 8, h = t.half.y - 4;
    const Paint c = own ? Paint(0xffeeb8u) : Paint(0xfafbffu), shade = own ? Paint(0xff9c48u) : Paint(0x8898e0u);
    struct Puff {
        float x, y, rx, ry;
    };
    constexpr Puff puffs[] = {{0, -.44f, .96f, .44f}, {-.66f, -.2f, .26f, .5f}, {-.34f, .04f, .3f, .66f},
        {.04f, .14f, .3f, .74f}, {.4f, .02f, .28f, .62f}, {.7f, -.2f, .22f, .46f}};
    if (own) p.light().moved({0, -h * .2f}, 0, {1, .4f}).glow({0, 0}, w + 8, Paint(0xffc040u, .95f));
    for (const Puff& one : puffs)
        p.fill(oval({one.x * w, one.y * h}, one.rx * w, one.ry * h), {c, own ? 3.f : 2.2f, 0});
    for (const Puff& one : puffs) {
        const Path round = oval({one.x * w, one.y * h}, one.rx * w, one.ry * h);
        p.fill(round, {c, 0, .35f, 9});
        p.inside(round).area(box({-w, -h}, {w, h}),
            along({0, h * .1f}, {0, -h}, {shade.with(0), shade.with(.3f), shade.with(.75f)}));
    }
}

void sky(const Thing& t) {
    const Pen p = t.pen.moved({0, -60});
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}),
        along({0, 382}, {0, -150}, {0x1c6fd8u, 0x3c9cf0u, 0x84d0fcu, 0xd8f0f4u, 0xffe4b0u, 0xffc890u}));
    const Vec2 light{262, -52};
    p.light().glow(light, 360, Paint(0xffc860u, .6f));
    kit::rays(p, light, 620, 20, Paint(0xfff0b8u, .28f));
    p.fill(oval(light, 40, 40), {0xfffbe0u, 0, 0});
    for (auto [x, y, w] :
        {std::tuple{-250.f, 176.f, 150.f}, {252.f, 34.f, 170.f}, {-190.f, 40.f, 120.f}, {120.f, 350.f, 130.f}})
        kit::cloud(p, {x, y}, w, Paint(0xffffffu, .95f));
    for (auto [x, y, k] :
        {std::tuple{-176.f, 26.f, 1.f}, {-206.f, 10.f, .7f}, {-146.f, 4.f, .6f}, {186.f, -8.f, .6f}}) // birds
        for (float s : {-1.f, 1.f})
            p.stroke({{x, y}, {x + s * 9 * k, y + 8 * k}, {x + s * 22 * k, y + 3 * k}}, 3.2f * k, Paint(0x2a4a88u));
    // A sea of clouds with hills.
    kit::hills(p, -96, 40, 17, 0x6fb0d8u, 0xa8c8e0u);
    for (int row = 0; row < 4; ++row)
        seaOfClouds(p, left, right, -128 - 20 * float(row), foot, float(row) * 1.9f,
            mix(Paint(0xfff2d8u), white, float(row) / 4), mix(Paint(0xf4c8c0u), Paint(0xb8d4f4u), float(row) / 3));
    // The hill from which the balloons start.
    auto ridge = [](float x) { // flatter at the sides of a wide window
        return -196 - std::min(x * x * .00042f, 24 + std::abs(x) * .07f) + 2 * std::sin(x * .05f);
    };
    Path hill{{left, foot}};
    for (float x = left; x <= right + 4; x += 6)
        hill.push_back({x, ridge(x)});
    hill.push_back({right, foot});
    p.fill(hill, {0x7cc850u, 2.2f, .6f, 12});
    p.inside(hill).area(box({left, foot}, {right, -190}),
        along({0, -196}, {0, -420}, {0xb4e060u, 0x6cc058u, 0x379a5cu, 0x1e7058u}));
    Luck next{6};
    for (int i = 0; i < kit::many(p, 120); ++i) {
        const float x = next(left, right);
        const Vec2 at{x, next(-400, ridge(x) - 10)};
        if (i % 5 == 0)
            p.fill(oval(at, 3, 2.6f), {i % 2 ? 0xfff4d0u : 0xff9ac0u, .7f, 0});
        else
            kit::tuft(p, at, 9, mix(Paint(0xc8f070u), Paint(0x2c8050u), next(.1f, .8f)));
    }
}

// The cloth of a balloon, standing on its mouth. A full one is 1 wide and 1.14 high.
struct Envelope {
    float full;
    Vec2 spine[41];
    Vec2 aside[41];
    float r[41];
    explicit Envelope(float full) : full(full) {
        Vec2 at{0, 0};
        for (int i = 0; i <= 40; ++i) {
            const float v = float(i) / 40;
            // Half full: a round head on a thin, twisted neck that leans to one side. Nearly empty: it lies on the
            // ground.
            const float bend = (full > .9f      ? 0
                                   : full > .4f ? 34 * kit::smooth(.1f, .5f, v) - 16 * v
                                                : 34 + 58 * kit::smooth(0, .25f, v)) /
                               57.3f;
            const Vec2 to{std::sin(bend), std::cos(bend)};
            spine[i] = at;
            aside[i] = {to.y, -to.x};
            at = at + to * (1.14f / 40);
            const float whole = v < .62f ? .1f + .4f * std::pow(std::sin(v / .62f * 1.5708f), 1.1f)
                                         : .5f * std::sqrt(std::max(0.f, 1 - std::pow((v - .62f) / .38f, 2.f)));
            r[i] = whole * (full > .9f      ? 1
                               : full > .4f ? .3f + .62f * kit::smooth(.16f, .66f, v)
                                            : .3f + .36f * kit::smooth(.3f, .56f, v) * kit::smooth(.95f, .66f, v));
        }
    }
    Vec2 at(int i, float side) const { // side: -1 (left edge) to 1 (right edge)
        const float fold = (1 - full) * (i < 16 ? .055f : .02f) * std::sin(float(i) * .8f + side * 5);
        Vec2 v = spine[i] + aside[i] * ((r[i] + (i > 1 && i < 39 ? fold : 0)) * side);
        if (full < .4f) v.y = std::max(v.y + .04f, .012f * std::sin(v.x * 30));
        return v;
    }
};

Paint vivid(Paint c) { // the colour of cloth in the sun
    const float grey = (c.r + c.g + c.b) / 3;
    auto one = [&](float v) { return std::clamp(grey + (v - grey) * 1.5f + .03f, 0.f, 1.f); };
    return {one(c.r), one(c.g), one(c.b), c.a};
}

void wicker(const Pen& p, float line) { // 180 wide, with its rim at y 0
    const Path body = curve({{-84, -4}, {-84, -4}, {-78, -92}, {-66, -106}, {66, -106}, {78, -92}, {84, -4}, {84, -4}});
    p.fill(body, {0xc07a38u, line, .9f, 16});
    const Pen in = p.inside(body);
    if (line > 2)
        for (int row = 0; row < 11; ++row)
            for (int i = 0; i < 13; ++i) {
                const float x = -92 + 15 * float(i) + (row % 2 ? 7.5f : 0.f), y = -108 + 10 * float(row);
                in.fill(slab({x, y}, {x + 14, y + 8.4f}, 4),
                    {mix(Paint(0xf0b460u), Paint(0xb86c30u), float((i * 5 + row * 3) % 7) / 6), .6f, .8f, 3});
            }
    in.area(box({-90, -110}, {90, 0}),
        along({-80, -80}, {70, -10}, {Paint(0x3a1040u, .5f), Paint(0x3a1040u, 0), Paint(0xffe090u, .25f)}));
    p.fill(slab({-92, -10}, {92, 8}, 8), {0x9c5428u, line, .95f, 7});
}

void balloon(const Thing& t) { // number: how full it is, in tenths; plus 100 if it doesn't touch the ground
    const float full = float(std::max(1, t.number % 100)) / 10;
    const bool small = t.half.x < 70, up = full > .9f;
    const Envelope e(full);
    auto strip = [&](float a, float b) {
        Path out;
        for (int i = 0; i <= 40; ++i)
            out.push_back(e.at(i, a));
        for (int i = 40; i >= 0; --i)
            out.push_back(e.at(i, b));
        return out;
    };
    const Path all = strip(-1, 1);
    Vec2 low{9, 9}, high{-9, -9};
    for (Vec2 v : all) {
        low = {std::min(low.x, v.x), std::min(low.y, v.y)};
        high = {std::max(high.x, v.x), std::max(high.y, v.y)};
    }
    if (small) low.y = -.36f; // leaves room for the basket
    const float s = std::min((t.half.x * 2 - 10) / (high.x - low.x), (t.half.y * 2 - 10) / (high.y - low.y));
    const Pen p = t.pen.moved({-s * (low.x + high.x) / 2, -t.half.y + 5 - s * low.y}, 0, {s, s});
    const float line = small ? 1.3f : 2.6f;
    const Paint c = vivid(t.own(0xe0523cu));
    if (!up && t.number < 100)
        p.moved({(low.x + high.x) / 2, .02f}, 0, {1, .14f}).glow({0, 0}, .62f, Paint(0x0c4030u, .7f));
    if (small) {
        for (float x : {-.09f, .09f})
            p.stroke({{x, .02f}, {x * 1.2f, -.2f}}, .018f, Paint(0x5a3424u));
        wicker(p.moved({0, -.18f}, 0, {.0015f, .0015f}), 1.1f);
    }
    p.fill(all, {c, line, 0});
    constexpr int gores = 9;
    for (int k = 0; k < gores; ++k) {
        auto edge = [](int i) { return std::sin((-90 + 180.f * float(i) / gores) / 57.3f); };
        p.fill(strip(edge(k), edge(k + 1)),
            {k % 2 ? mix(Paint(0xfff2ccu), c, .04f) : c, small ? .3f : .9f, .7f, small ? 3.f : 12.f});
    }
    const Pen in = p.inside(all);
    if (up && !small) { // a belt, on which the event's name is written
        Path belt;
        for (int i = 0; i <= 48; ++i) {
            const bool back = i > 24;
            const float x = -.53f + 1.06f * float(back ? 48 - i : i) / 24;
            belt.push_back({x, (back ? .83f : .59f) + .16f * x * x});
        }
        in.fill(belt, {0x2a48b8u, 1.6f, .8f, 10});
        for (float y : {.605f, .812f})
            for (int i = -12; i <= 12; ++i) {
                const float x = .5f * std::sin(float(i) * 7.2f / 57.3f);
                in.fill(oval({x, y + .16f * x * x}, .0085f, .0085f), {0xffd860u, 0, 0});
            }
        for (float x : {-.43f, .43f})
            kit::sign(in.moved({x, .735f}, 0, {.0028f, .0034f}), {0, 0}, 18, kit::Sun, 0xffdc70u);
        for (int i = -5; i <= 5; ++i) // points around the top
            in.fill({{.072f * float(i) - .036f, 1.005f}, {.072f * float(i) + .036f, 1.005f}, {.08f * float(i), .94f}},
                {0xffc83cu, .8f, .6f, 4});
    }
    // Sunlight from the right, shadow on the left.
    in.area(box({-2, -1}, {2, 2}),
        along({-.5f, .1f}, {.45f, .95f},
            {Paint(0x5a1070u, .46f), Paint(0x70207cu, .16f), Paint(0xffffffu, 0), Paint(0xfff4c0u, .2f)}));
    if (up) in.light().moved({.2f, .93f}, -35, {1, .5f}).glow({0, 0}, .17f, Paint(0xffffffu, .6f));
    in.light().glow({0, .04f}, up ? .42f : .34f, Paint(0xffa030u, .8f)); // the fire
}

void rig(const Thing& t) { // 0, 0 is between the mouth and the basket
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 130, t.half.x / 130});
    for (float s : {-1.f, 1.f}) {
        p.stroke({{s * 30, 66}, {s * 104, -70}}, 3.6f, Paint(0x5a3424u));
        p.stroke({{s * 14, 62}, {s * 44, -70}}, 2.4f, Paint(0x7a4c30u));
    }
    p.light().glow({0, 44}, 76, Paint(0xff9c30u, .95f));
    for (auto [c, k] : {std::pair{0xff8a24u, 1.f}, {0xffc83cu, .7f}, {0xfff8c8u, .4f}})
        p.fill(curve({{-15 * k, 22}, {-17 * k, 34}, {-7 * k, 38 + 12 * k}, {0, 44 + 26 * k}, {0, 44 + 26 * k},
                   {9 * k, 38 + 10 * k}, {17 * k, 34}, {15 * k, 22}}),
            {c, 0, .4f, 6});
    p.fill(slab({-22, 14}, {22, 26}, 4), {0x8c94a8u, 1.6f, .9f, 4});
}

void basket(const Thing& t) { // tied to the ground, with room for the rewards; number 1: flying
    const bool flies = t.number == 1;
    const Pen all = t.pen.moved({0, 0}, 0, {t.half.x / 185, t.half.x / 185});
    if (!flies)
        for (float s : {-1.f, 1.f}) { // tight ropes
            all.stroke({{s * 108, 50}, {s * 166, -58}}, 4.4f, Paint(0x4a2c24u));
            all.stroke({{s * 108, 51}, {s * 166, -57}}, 2.2f, Paint(0xe8c890u));
            all.fill(plank({s * 172, -68}, {s * 160, -44}, 5, 5), {0x9a6038u, 1.8f, .9f, 4});
        }
    const Pen p = all.moved({0, 59}, 0, {1.26f, 1.06f});
    wicker(p, 2.6f);
    if (flies) {
        for (float x : {-60.f, 60.f}) { // sandbags
            p.stroke({{x, -8}, {x, -28}}, 2.4f, Paint(0x5a3424u));
            p.fill(curve({{x - 7, -26}, {x - 17, -48}, {x - 13, -66}, {x + 13, -66}, {x + 17, -48}, {x + 7, -26}}),
                {0xf0d8a0u, 1.8f, .9f, 8});
        }
        kit::banner(p, {0, -6}, 54, 76, 0x3f66d8u, kit::Sun, kit::Pointed);
        return;
    }
    for (float x : {-54.f, 0.f, 54.f}) {
        p.fill(slab({x - 25, -86}, {x + 25, -26}, 9), {0x4a2430u, 1.8f, .3f, 6});
        p.light().glow({x, -52}, 36, Paint(0xffb040u, .75f));
    }
}

void pad(const Thing& t) { // the place to which the full balloon is tied
    const Pen& p = t.pen;
    p.moved({0, -16}, 0, {1, .3f}).glow({0, 0}, 196, Paint(0x0c4030u, .7f));
    p.fill(oval({0, 0}, 172, 42), {0x7a4a30u, 2, 0});
    p.fill(oval({0, 10}, 172, 42), {0xe0a860u, 2, .8f, 9});
    const Pen in = p.inside(oval({0, 10}, 168, 39));
    for (float x = -180; x < 180; x += 24)
        in.stroke({{x * .8f, 60}, {x * 1.12f, -40}}, 1.8f, Paint(0x8a5430u, .6f));
    in.moved({0, 12}, 0, {1, .25f}).glow({0, 0}, 150, Paint(0x3a1828u, .7f));
}

constexpr Kind things[] = {
    {"airSky", sky, Kind::Endless},
    {"airHigh", high, Kind::Endless},
    {"airCloud", cloud, Kind::Layer},
    {"airBalloon", balloon, Kind::Layer},
    {"airRig", rig, Kind::Layer},
    {"airBasket", basket, Kind::Layer},
    {"airPad", pad, Kind::Layer},
};
} // namespace

FeatureArt BalloonArt() { return {.things = things}; }
