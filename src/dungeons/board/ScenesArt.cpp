// The sceneries of the dice board. Each has a sky, distant hills and a road that scroll, a brook for the track, and a
// glade for events. The left and right ends of scrolling layers fit together.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

struct Realm {
    unsigned high, middle, low, horizon; // the sky, from top to horizon
    unsigned light;                      // colour of the sun and of lit edges
    bool moon;
    unsigned farHills, nearHills, meadow, meadowFoot;
    unsigned leaves, leavesLight, firs;
    unsigned road, roadFoot, rock;
    unsigned water, deep;
    kit::Growth growth;
    unsigned shine; // glow of mushrooms and crystals beside the road
};
constexpr Realm realms[] = {
    // a meadow at dusk
    {0x20235c, 0x5b4a9c, 0xd2789c, 0xffd898, 0xffe2a8, false, 0xc888a8, 0xa878a8, 0xa8c888, 0x4f8a78, 0x2f6274,
        0x6fb090, 0x3c7a78, 0xf0cc98, 0xa47c84, 0xb8a4b4, 0x62a4b8, 0x1c3468, kit::Leaves, 0x7cc8e8},
    // a valley of crystals at night
    {0x0c1238, 0x24307c, 0x4a4ca8, 0x8c8ce0, 0xd8dcff, true, 0x5058a8, 0x3c4690, 0x4a7aa0, 0x20345c, 0x1c3c68, 0x4a90b0,
        0x28507c, 0x9aa0d0, 0x4c5088, 0x7c84b8, 0x4a78c8, 0x101c50, kit::Leaves, 0xb890ff},
    // a pass in the snow, early
    {0x2c5a98, 0x6c9ccc, 0xb8d4ec, 0xffe8d0, 0xfff4dc, false, 0xa8c0e0, 0x88a8d0, 0xf0f6ff, 0x98b4d8, 0x6c94b8,
        0xf4faff, 0x4c7ca0, 0xdce8f8, 0x8ca4c8, 0xb4c8e0, 0x84c4e4, 0x2c5488, kit::Fir, 0x9ce4ff},
    // a red gorge
    {0x3a1c48, 0x8c3c58, 0xe07850, 0xffd080, 0xffdc98, false, 0xb85c58, 0x984850, 0xd09858, 0x7c4c44, 0x8c3c2c,
        0xf08c48, 0x84503c, 0xf0b478, 0x98584c, 0xc88868, 0x58a0a0, 0x1c4458, kit::Leaves, 0xffb050},
    // gardens in blossom by day
    {0x2c68b8, 0x64a8dc, 0xb0dcec, 0xfff0d8, 0xfffae0, false, 0x90bcd4, 0x74a8b8, 0x9cd47c, 0x489068, 0xc85c94,
        0xffc8e0, 0x4c9474, 0xf8e4c0, 0xb09c98, 0xe4dce4, 0x68c0d8, 0x24589c, kit::Blossoms, 0xffa0d0},
};
const Realm& realmOf(const Thing& t) { return realms[std::clamp(t.number, 1, int(std::size(realms))) - 1]; }

// --- things in the landscape; at: position of the lower end ---

void tower(const Pen& p, Vec2 at, float high, Paint roof) {
    const float w = high * .28f;
    p.fill(box(at + Vec2{-w, 0}, at + Vec2{w, high}), {0xd8c8dcu, .8f, .8f, 5});
    p.fill({at + Vec2{-w - 4, high - 1}, at + Vec2{0, high * 1.9f}, at + Vec2{w + 4, high - 1}}, {roof, .8f, .8f, 5});
    p.fill(slab(at + Vec2{-2.5f, high * .45f}, at + Vec2{2.5f, high * .75f}, 2), {0xffe89cu, .4f, 0});
}

void isle(const Pen& pen, const Realm& r, Vec2 at, float size, bool built) { // an island that floats in the air
    Pen p = pen.moved(at, 0, {size, size});
    const Paint rock = mix(Paint(r.rock), Paint(r.middle), .4f), grass = mix(Paint(r.meadow), Paint(r.low), .2f);
    p.fill(
        {{-62, 0}, {-48, -22}, {-34, -26}, {-22, -52}, {-6, -46}, {4, -78}, {16, -44}, {30, -38}, {42, -18}, {62, 0}},
        {rock, .8f, .9f, 16});
    p.fill({{4, -78}, {16, -44}, {30, -38}, {42, -18}, {62, 0}, {10, 0}}, {mix(rock, dark, .22f).with(.6f), 0, 0});
    p.fill(curve({{-66, 0}, {-40, 9}, {0, 12}, {42, 9}, {66, 0}, {50, -8}, {26, -5}, {8, -12}, {-12, -6}, {-36, -11},
               {-54, -6}}),
        {grass, .8f, .7f, 8});
    if (built) {
        p.area({{40, -6}, {47, -6}, {50, -90}, {38, -90}}, Paint(0xe8f6ffu, .8f), Paint(0xe8f6ffu, 0), -90, -10);
        tower(p, {14, 6}, 22, 0xd0607au);
        tower(p, {-6, 8}, 36, 0xd0607au);
        kit::tree(p, {-36, 6}, 30, kit::Fir, r.firs, r.leavesLight);
        kit::tree(p, {36, 6}, 24, r.growth, r.leaves, r.leavesLight);
        return;
    }
    kit::tree(p, {-20, 8}, 34, r.growth, r.leaves, r.leavesLight);
    kit::tree(p, {12, 8}, 28, kit::Fir, r.firs, r.leavesLight);
    kit::tree(p, {34, 6}, 20, kit::Fir, r.firs, r.leavesLight);
}

void ring(const Pen& pen, const Realm& r, Vec2 at) { // a stone ring with two blocks missing
    Pen p = pen.moved(at);
    const Paint c = r.rock;
    constexpr float centre = 72, inner = 73;
    auto on = [](float angle, float far) { return Vec2{std::cos(angle) * far, centre + std::sin(angle) * far}; };
    for (int i = 0; i < 17; ++i) {
        if (i == 3 || i == 4) continue;
        float a = -.62f + float(i) * .2688f, b = a + .25f, middle = (a + b) / 2, out = i % 2 ? 102.f : 98.f;
        p.fill({on(a, inner), on(a, out), on(middle, out + 1), on(b, out), on(b, inner), on(middle, inner - 1)},
            {i % 3 ? c : mix(c, white, .14f), 1, .9f, 9});
        if (i % 4 != 2) continue;
        p.glow(on(middle, 87), 18, Paint(r.light, .9f));
        p.fill(oval(on(middle, 87), 4.5f, 4.5f), {mix(Paint(r.light), white, .4f), .6f, 0});
    }
    p.fill({{-98, -10}, {-94, 16}, {-54, 18}, {-50, -10}}, {c, 1, .9f, 10});
    p.fill({{52, -10}, {54, 16}, {92, 18}, {100, -10}}, {mix(c, dark, .1f), 1, .9f, 10});
    const Paint moss = mix(Paint(r.leavesLight), Paint(r.leaves), .3f);
    p.fill(kit::leafy({-84, 20}, 17, 9, 3, 8), {moss, .8f, .8f});
    p.fill(kit::leafy({-62, 138}, 15, 8, 4, 8), {moss, .8f, .8f});
}

void oldTree(const Pen& pen, const Realm& r, Vec2 at, float size, unsigned seed) { // a large tree with lights in it
    Pen p = pen.moved(at, 0, {size, size});
    const Paint bark = mix(Paint(0x6a4a62u), Paint(r.middle), .12f), low = r.leaves, high = r.leavesLight;
    p.fill(kit::leafy({-20, 262}, 132, 62, seed), {mix(low, dark, .3f), .8f, .5f, 20});
    p.fill(curve({{-52, -6}, {-52, -6}, {-28, 14}, {-20, 70}, {-26, 130}, {-62, 196}, {-62, 196}, {-44, 202},
               {-10, 150}, {-6, 210}, {8, 210}, {14, 146}, {52, 190}, {64, 184}, {64, 184}, {28, 122}, {22, 66},
               {30, 14}, {56, -8}, {56, -8}, {20, -2}, {0, -10}, {-20, -2}}),
        {bark, 1.2f, .9f, 16});
    p.stroke({{-6, 20}, {-2, 60}, {-8, 110}}, 2.4f, dark.with(.35f));
    p.stroke({{10, 14}, {9, 50}, {14, 90}}, 2, dark.with(.3f));
    p.fill(oval({2, 78}, 6, 9), {0x2a1c34u, .8f, 0});
    p.fill(kit::leafy({-86, 206}, 74, 42, seed + 1), {mix(low, high, .45f), 1, .9f, 22});
    p.fill(kit::leafy({74, 204}, 78, 42, seed + 2), {mix(low, high, .45f), 1, .9f, 22});
    p.fill(kit::leafy({0, 236}, 92, 48, seed + 3), {mix(low, high, .85f), 1, .9f, 22});
    for (Vec2 lamp : {Vec2{-92, 150}, {-30, 168}, {62, 140}, {104, 158}}) {
        p.stroke({lamp + Vec2{0, 20}, lamp}, 1.2f, dark);
        p.glow(lamp - Vec2{0, 6}, 32, Paint(0xffc860u, .85f));
        p.fill(limb(lamp - Vec2{0, 3}, lamp - Vec2{0, 9}, 5.5f, 5.5f), {0xffe69au, .9f, .4f});
    }
}

void ruin(const Pen& pen, const Realm& r, Vec2 at) { // three columns, one broken, with the remains of a roof
    Pen p = pen.moved(at);
    const Paint c = r.rock;
    struct Column {
        float x, high;
    };
    for (auto [x, high] : {Column{-74, 128}, {-6, 134}, {62, 66}}) {
        p.fill(slab({x - 17, -8}, {x + 17, 6}, 3), {mix(c, dark, .12f), 1, .8f, 6});
        p.fill(box({x - 11, 4}, {x + 11, high}), {c, 1, .9f, 9});
        for (float flute : {-5.f, 1.f, 6.f})
            p.stroke({{x + flute, 10}, {x + flute, high - 6}}, 1.4f, dark.with(.18f));
        p.fill(slab({x - 16, high - 4}, {x + 16, high + 9}, 3), {mix(c, white, .12f), 1, .9f, 6});
    }
    p.fill({{-98, 138}, {22, 144}, {18, 164}, {-94, 160}}, {mix(c, white, .06f), 1, .9f, 8});
    p.fill({{74, -8}, {112, -10}, {106, 14}, {82, 12}}, {mix(c, dark, .08f), 1, .9f, 8});
    p.fill(kit::leafy({-60, 164}, 20, 9, 6, 8), {mix(Paint(r.leaves), Paint(r.leavesLight), .6f), .8f, .8f});
    kit::banner(p, {-40, 138}, 34, 76, 0x4a68d8u, kit::Sun, kit::Split);
}

void signpost(const Pen& pen, Vec2 at) {
    Pen p = pen.moved(at);
    p.fill(plank({0, -4}, {2, 88}, 4.5f, 4), {wood, 1, .8f});
    p.fill({{-34, 66}, {-44, 75}, {-34, 84}, {22, 82}, {22, 66}}, {0xb8865cu, 1, .8f, 6});
    p.fill({{-14, 42}, {-14, 58}, {30, 60}, {40, 51}, {30, 42}}, {0xa87850u, 1, .8f, 6});
    p.glow({-20, 44}, 30, Paint(0xffc860u, .9f));
    p.stroke({{-20, 66}, {-20, 54}}, 1.4f, dark);
    p.fill(slab({-26, 38}, {-14, 54}, 4), {0xffe69au, 1, .4f});
}

void shining(const Pen& pen, const Realm& r, Vec2 at, float size) { // mushrooms; crystals where it is cold or dark
    Pen p = pen.moved(at, 0, {size, size});
    const Paint c = r.shine;
    p.glow({0, 18}, 34, c.with(.7f));
    if (r.moon || r.growth == kit::Fir) return kit::crystal(p, {0, 14}, 44, c);
    p.fill(limb({0, 0}, {0, 14}, 4, 3), {0xf4e8dcu, .8f, .5f});
    p.fill(curve({{-16, 12}, {-16, 12}, {-12, 24}, {0, 30}, {12, 24}, {16, 12}, {16, 12}, {0, 8}}), {c, .9f, .8f, 8});
}

// --- the sky ---

void heaven(const Pen& p, const Realm& r) {
    p.area(kit::whole(p), along({0, std::max(p.high().y + 9, 568.f)}, {0, -60},
                              {r.high, mix(Paint(r.high), Paint(r.middle), .6f), r.middle,
                                  mix(Paint(r.middle), Paint(r.low), .7f), r.low, r.horizon}));
    const bool day = Paint(r.high).b > .55f;
    if (!day) kit::stars(p, 200, 70, 7);
    const Vec2 sun{96, 62};
    p.light().beams(sun, 640, 16, Paint(r.light, day ? .1f : .16f));
    kit::sun(p, sun, 46, r.moon ? kit::moonlight : kit::Light{mix(Paint(r.light), white, .5f), Paint(r.light, .5f)});
    struct Cloud {
        Vec2 at;
        float wide;
    };
    kit::sideBySide(p, 720, [&](const Pen& in, int) {
        for (auto& cloud : {Cloud{{-210, 280}, 230}, {{236, 240}, 180}, {{-64, 190}, 150}, {{290, 130}, 150},
                 {{-290, 120}, 180}, {{120, 420}, 210}, {{-180, 500}, 160}})
            kit::cloud(in, cloud.at, cloud.wide, mix(Paint(r.horizon), Paint(r.low), cloud.at.y / 420).with(.7f));
    });
}

void sky(const Thing& t) { heaven(t.pen, realmOf(t)); }

// --- the two layers that scroll ---

// Draws everything three times, so that whatever crosses one end appears at the other.
template <class Draw> void around(const Pen& p, float wide, Draw draw) {
    for (float side : {-wide, 0.f, wide})
        draw(p.moved({side, 0}));
}

struct Wave { // a ridge of whole waves, so that its ends fit together
    float y, high;
    int slow, fast;
    float shift;
    float at(float x, float wide) const {
        float a = 6.2832f * x / wide;
        return y + high * (.6f * std::sin(a * float(slow) + shift) + .4f * std::sin(a * float(fast) + shift * 2));
    }
};

void ridge(const Pen& p, const Wave& wave, float wide, Paint top, Paint foot, float deep) {
    const float half = wide / 2 + 4;
    Path out{{-half, wave.y - deep}};
    for (float x = -half; x <= half + 8; x += 8)
        out.push_back({x, wave.at(x, wide)});
    out.push_back({half + 8, wave.y - deep});
    p.area(out, top, foot, wave.y - deep, wave.y + wave.high);
}

void farLayer(const Thing& t) {
    constexpr float wide = 960;
    const Realm& r = realmOf(t);
    const Pen p = t.pen.moved({0, -16}); // the same origin as on the canvas
    const Paint haze = mix(Paint(r.horizon), Paint(r.low), .4f);
    ridge(p, {44, 46, 2, 5, 1}, wide, r.farHills, haze, 180);
    ridge(p, {10, 30, 3, 7, 4}, wide, r.nearHills, mix(Paint(r.nearHills), haze, .4f), 180);
    around(p, wide, [&](const Pen& at) {
        isle(at, r, {-54, 182}, .95f, true);
        isle(at, r, {236, 196}, .62f, false);
        isle(at, r, {60, 240}, .36f, false);
        isle(at, r, {-330, 206}, .5f, false);
        isle(at, r, {432, 150}, .44f, false);
    });
}

void ground(const Pen& p, const Realm& r, float wide) { // a meadow with the road
    const float half = wide / 2 + 4;
    ridge(p, {-58, 7, 3, 8, 0}, wide, r.meadow, r.meadowFoot, 190);
    p.area(box({-half, -222}, {half, -106}), mix(Paint(r.meadow), Paint(r.meadowFoot), .4f), r.meadowFoot, -215, -100);
    Path road;
    const Wave far{-106, 5, 2, 5, 1}, near{-208, 4, 3, 7, 2};
    for (float x = -half; x < half + 12; x += 12)
        road.push_back({x, far.at(x, wide)});
    for (float x = half; x >= -half; x -= 12)
        road.push_back({x, near.at(x, wide)});
    p.area(road, r.road, r.roadFoot, -212, -104);
    Luck next{23};
    for (int i = 0; i < int(wide / 8.5f); ++i) { // worn paving stones
        float y = next(-200, -114), size = .7f + (-110 - y) / 130, x = next(-half, half), long_ = next(9, 17);
        Paint c = mix(mix(Paint(r.road), Paint(r.roadFoot), .4f), i % 3 ? Paint(r.roadFoot) : white, .34f).with(.5f);
        around(p, wide, [&](const Pen& at) { at.fill(oval({x, y}, long_ * size, 4.2f * size), {c, 0, 0}); });
    }
}

void nearLayer(const Thing& t) {
    constexpr float wide = 1280;
    const Realm& r = realmOf(t);
    const Pen p = t.pen.moved({0, -32}); // the same origin as on the canvas
    ridge(p, {-24, 16, 4, 9, 2}, wide, mix(Paint(r.nearHills), Paint(r.meadow), .35f), r.meadowFoot, 120);
    struct Tree {
        float x, size;
        bool fir;
    };
    constexpr Tree trees[] = {{-150, 66, false}, {-112, 84, true}, {-74, 58, false}, {236, 74, true}, {276, 92, true},
        {312, 64, false}, {352, 78, true}, {-420, 70, false}, {-466, 88, true}, {-600, 80, true}, {-560, 60, false},
        {586, 66, false}};
    around(p, wide, [&](const Pen& at) {
        for (auto [x, size, fir] : trees)
            kit::tree(at, {x, -44}, size, fir ? kit::Fir : r.growth, fir ? r.firs : r.leaves, r.leavesLight);
        ring(at, r, {96, -50});
        ruin(at, r, {476, -56});
    });
    ground(p, r, wide);
    around(p, wide, [&](const Pen& at) {
        at.moved({96, -70}, 0, {1, .16f}).glow({0, 0}, 210, Paint(r.light, .8f));
        at.moved({110, -150}, 0, {1, .3f}).glow({0, 0}, 260, Paint(r.light, .4f));
        oldTree(at, r, {-262, -66}, 1.04f, 5);
        signpost(at, {368, -88});
        signpost(at, {-520, -90});
        for (Vec2 bush : {Vec2{-146, 28}, {206, 32}, {300, 26}, {-20, 18}, {560, 30}, {-396, 26}})
            kit::bush(at, {bush.x, -96}, bush.y, mix(Paint(r.leaves), Paint(r.leavesLight), .35f));
        shining(at, r, {262, -102}, 1);
        shining(at, r, {283, -104}, .66f);
        shining(at, r, {-124, -102}, .8f);
        shining(at, r, {-440, -102}, .9f);
        shining(at, r, {610, -102}, .75f);
    });
    Luck next{11};
    for (int i = 0; i < 130; ++i) {
        Vec2 foot{next(-wide / 2, wide / 2), next(-100, -66)};
        Paint c = i % 2 ? mix(Paint(r.meadow), white, .3f) : mix(Paint(r.meadowFoot), dark, .15f);
        if (i % 5)
            kit::tuft(p, foot, 7, c.with(.6f));
        else
            p.fill(oval(foot, 3, 2.4f), {i % 2 ? Paint(0xffe08au) : Paint(0xf6a8ccu), .4f, 0});
    }
}

// --- the brook below the track ---

Vec2 sunOn(float water) { return {96, water - 16}; }

void glints(const Pen& p, const Realm& r, float top, float foot, bool sunny) { // on the water, and what grows in it
    const Vec2 sun = sunOn(top);
    Luck next{31};
    for (int i = 0; i < 54; ++i) {
        float y = next(foot + 8, top - 12), x = next(-330, 330), w = next(10, 34), thick = next(1, 2.2f);
        p.stroke({{x - w, y}, {x, y + 2.4f}, {x + w, y}}, thick,
            mix(i % 3 ? Paint(0xc8f0ffu) : Paint(r.light), white, .2f).with(next(.15f, .5f)));
    }
    for (int i = 0; i < 13; ++i) {
        const float y = top - 10 - 8.5f * float(i), left = next(16, 58), right = next(16, 58);
        if (sunny)
            p.stroke({{sun.x - left, y}, {sun.x, y + 2}, {sun.x + right, y}}, 2.6f,
                mix(Paint(r.light), white, .4f).with(.75f - .045f * float(i)));
    }
    struct Leaf {
        float x, down, r;
    };
    for (auto [x, down, size] : {Leaf{-268, 22, 15}, {-238, 27, 11}, {228, 22, 14}, {286, 28, 17}, {258, 32, 9}}) {
        Vec2 at{x, top - down};
        p.fill(oval(at, size, size * .42f), {0x4f9a80u, .8f, .6f, 6});
        p.fill({at, at + Vec2{size, 2}, at + Vec2{size, -3}}, {r.water, 0, 0});
        for (float a : {-50.f, -22.f, 0.f, 22.f, 50.f})
            if (size > 14) p.moved(at + Vec2{-3, 1}, a).fill(oval({0, 6}, 2.6f, 6.5f), {0xffb0d0u, .6f, .5f});
    }
    for (int i = 0; i < 44; ++i)
        kit::tuft(p, {next(-330, 330), top - 1}, next(5, 9),
            mix(Paint(r.meadow), Paint(r.meadowFoot), i % 2 ? .3f : .9f));
}

void brook(const Thing& t) { // seen from its bank; 160 units high
    const Realm& r = realmOf(t);
    const float half = t.half.x + 4, top = t.half.y - 8, foot = -t.half.y - 4;
    const Pen& p = t.pen;
    auto shore = [&](float up) {
        Path out;
        for (float x = -half; x < half + 16; x += 16)
            out.push_back({x, top + up + 3 * std::sin(x * .031f)});
        out.push_back({half, foot});
        out.push_back({-half, foot});
        return out;
    };
    p.area(shore(5), mix(Paint(r.meadowFoot), Paint(r.deep), .3f), mix(Paint(r.meadowFoot), dark, .5f), top - 10,
        top + 8);
    p.area(shore(-3), r.water, r.deep, top - 134, top);
    p.moved(sunOn(top), 0, {1, .14f}).glow({0, 0}, 240, Paint(r.light, .75f));
    kit::sideBySide(p, 660, [&](const Pen& in, int piece) { glints(in, r, top, foot, piece == 0); });
}

// --- flakes and dust ---

void flake(const Thing& t) { // a petal, a firefly, snow, an ember or a blossom
    const Pen& p = t.pen;
    const Realm& r = realmOf(t);
    if (r.moon || t.number == 4) { // glowing kinds
        const Paint c = r.moon ? Paint(0xd8ffa0u) : Paint(0xffb060u);
        p.light().glow({0, 0}, 48, c.with(.9f));
        return p.fill(oval({0, 0}, 13, 13), {mix(c, white, .6f), 0, 0});
    }
    if (r.growth == kit::Fir) return p.fill(oval({0, 0}, 26, 26), {white.with(.95f), 0, .3f, 10});
    const Paint petal = t.number == 1 ? 0xffc4d8u : 0xff9cc8u;
    p.fill(curve({{-44, 0}, {-44, 0}, {-8, 24}, {44, 9}, {44, 9}, {4, -18}}), {petal, .8f, .5f, 10});
}

void puff(const Thing& t) { // dust under running feet
    struct Puff {
        float x, y, r, strength;
    };
    for (auto [x, y, r, strength] : {Puff{-20, -16, 20, .85f}, {6, -8, 25, .75f}, {28, -20, 15, .65f}})
        t.pen.fill(kit::leafy({x, y}, r, r * .8f, t.seed, 7), {Paint(0xfffaf0u, strength), .5f, .5f, 10});
}

// --- the scene of an event ---

void glade(const Thing& t) {
    const Realm& r = realmOf(t);
    const Pen& p = t.pen;
    const float half = std::max(420.f, t.half.x + 9), foot = p.low().y - 9;
    heaven(p, r);
    kit::hills(p, 30, 40, 3, r.farHills, mix(Paint(r.horizon), Paint(r.low), .4f));
    kit::hills(p, -6, 22, 9, r.nearHills, mix(Paint(r.nearHills), Paint(r.meadow), .4f));
    struct Tree {
        float x, y, size;
        bool fir;
    };
    kit::sideBySide(p, 640, [&](const Pen& in, int) {
        for (auto [x, y, size, fir] : {Tree{-190, -46, 120, true}, {-236, -52, 150, false}, {206, -44, 116, false},
                 {246, -50, 160, true}, {150, -40, 84, true}, {-140, -40, 80, false}})
            kit::tree(in, {x, y}, size, fir ? kit::Fir : r.growth, fir ? r.firs : r.leaves, r.leavesLight);
    });
    ring(p.moved({20, -46}, 0, {1.1f, 1.1f}), r, {0, 0});
    Path meadow;
    for (float x = -half; x < half + 16; x += 16)
        meadow.push_back({x, -50 + 8 * std::sin(x * .013f + 1)});
    meadow.push_back({half, foot});
    meadow.push_back({-half, foot});
    p.area(meadow, r.meadow, r.meadowFoot, -330, -50);
    p.area(oval({0, -190}, 330, 92),
        outwards({0, -190}, 330, {Paint(r.road), Paint(r.road), Paint(r.roadFoot, .6f), Paint(r.roadFoot, 0)}));
    Luck next{5};
    for (int i = 0; i < 60; ++i) {
        float a = next(0, 6.28f), far = std::sqrt(next(0, 1)), size = next(8, 20);
        p.fill(oval({std::cos(a) * 280 * far, -190 + std::sin(a) * 76 * far}, size, size * .3f),
            {mix(mix(Paint(r.road), Paint(r.roadFoot), .4f), i % 3 ? Paint(r.roadFoot) : white, .34f).with(.45f), 0,
                0});
    }
    p.moved({20, -180}, 0, {1, .3f}).glow({0, 0}, 300, Paint(r.light, .55f));
    for (int i = 0; i < kit::many(p, 110); ++i) {
        float x = next(-t.half.x - 10, t.half.x + 10), y = next(-300, -58);
        if (std::hypot(x / 330, (y + 190) / 92) < .9f) continue;
        kit::tuft(p, {x, y}, 8 + (-58 - y) * .04f, mix(Paint(r.meadow), i % 2 ? white : dark, .2f).with(.6f));
    }
    oldTree(p, r, {-330, -150}, 1.5f, 9);
    shining(p, r, {286, -118}, 1.5f);
    shining(p, r, {314, -124}, 1);
    shining(p, r, {-206, -108}, 1.1f);
    for (float x : {-300.f, 306.f, 240.f, -250.f})
        kit::bush(p, {x, -292}, 90, mix(Paint(r.leaves), Paint(r.leavesLight), .25f));
}

constexpr Kind things[] = {
    {"boardSky", sky, Kind::Endless, true},
    {"boardFar", farLayer, Kind::Layer},
    {"boardNear", nearLayer, Kind::Layer},
    {"boardBrook", brook, Kind::Layer},
    {"boardGlade", glade, Kind::Endless},
    {"boardFlake", flake},
    {"boardPuff", puff},
};
} // namespace

FeatureArt ScenesArt() { return {.things = things}; }
