// The terrace on which heroes stand, with a view of the land that they come from.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include "heroes/Benches.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;
constexpr float whole = 662, growing = 540, low = 420; // its height: hero's card, growth pages, player's card
constexpr float rail = -412;                           // lower end of the view

struct Terrace {
    Pen p; // origin: middle of the upper edge, in a window of the usual height
    Paint tone, marble = mix(Paint(0x9490bcu), tone, .15f), cloth = mix(tone, Paint(0x2a2c70u), .4f);
    float left = p.low().x, right = p.high().x, top = p.high().y, foot = p.low().y;
    float flags = 264; // how far from the middle its two flags stand: words and signs of the window hang on them

    void sky() const {
        p.area(box({left - 9, -480}, {right + 9, top + 9}),
            along({0, std::min(top, 60.f)}, {0, -430},
                {mix(Paint(0x141844u), tone, .12f), mix(Paint(0x4c4288u), tone, .16f),
                    mix(Paint(0xb888c8u), tone, .2f)}));
        kit::stars(p, -330, 80);
        kit::sun(p, {0, -228}, 168, {0xfff2d2u, Paint(0xfff0d0u, .2f), true});
        for (Vec2 at : {Vec2{-250, -300}, {-90, -372}, {210, -330}, {330, -250}, {-400, -380}, {440, -370}})
            kit::cloud(p, at, 170, mix(tone, white, .75f).with(.22f));
    }
    void ground() const {
        kit::floor(p, -466, foot - 60, marble);
        for (float x = 26; x < right + 30; x += 52)
            for (float side : {-x, x})
                p.fill(curve({{side - 6, -464}, {side - 11, -448}, {side - 5, -430}, {side - 7, -418}, {side + 7, -418},
                           {side + 5, -430}, {side + 11, -448}, {side + 6, -464}}),
                    {mix(marble, white, .1f), .9f, .9f, 7});
        p.fill(box({left - 9, -422}, {right + 9, -406}), {mix(marble, white, .3f), 1, .8f, 7});
        p.fill(box({left - 9, -476}, {right + 9, -462}), {mix(marble, white, .15f), 1, .7f, 6});
    }
    void flag(float x, kit::Sign sign) const {
        Pen q = p.moved({x, -560});
        q.fill(limb({0, 0}, {0, 414}, 5, 4), {0x8a6a4au, 1, .8f});
        q.fill(oval({0, 420}, 9, 9), {gold, 1, .9f});
        q.fill(slab({-24, -14}, {24, 6}, 4), {mix(marble, white, .2f), 1, .8f, 7});
        kit::banner(q, {0, 396}, 88, 272, cloth);
        if (sign) kit::sign(q, {0, 348}, 24, sign); // near the top, as there is space for more below
    }
};

void show(const Terrace& all, kit::Sign left, kit::Sign right) {
    all.sky();
    kit::hills(all.p, -384, 40, 3, mix(Paint(0x7c70b4u), all.tone, .2f), mix(Paint(0xa488c4u), all.tone, .2f));
    kit::hills(all.p, -424, 24, 8, mix(Paint(0x514e92u), all.tone, .2f), mix(Paint(0x7468acu), all.tone, .2f));
    for (float x : {-226.f, 226.f})
        kit::castle(all.p, {x, -412}, 132, mix(Paint(0x47447fu), all.tone, .15f), x < 0 ? 4 : 9);
    all.ground();
    all.flag(-all.flags, left);
    all.flag(all.flags, right);
    kit::dais(all.p, {0, -534}, 400, 2, mix(Paint(0xa6a2ccu), all.tone, .15f));
}

// --- the homelands; what has no end reaches over the whole picture ---

void mill(const Pen& pen, Vec2 at, float size, Paint c) {
    const Pen p = pen.moved(at, 0, {size / 100, size / 100});
    p.fill({{-17, 0}, {-11, 62}, {11, 62}, {17, 0}}, {c, .8f, .8f, 8});
    p.fill({{-14, 60}, {0, 78}, {14, 60}}, {mix(c, dark, .25f), .8f, .8f, 6});
    p.fill(slab({-4, 22}, {4, 34}, 3), {warm, 0, 0});
    for (float turn : {20.f, 110.f, 200.f, 290.f}) {
        const Pen arm = p.moved({0, 62}, turn);
        arm.fill(slab({1, 9}, {13, 52}, 2), {mix(c, white, .45f), .7f, .4f, 4});
        arm.stroke({{0, 0}, {0, 54}}, 2.6f, mix(c, dark, .45f));
    }
}

void mills(const Pen& p, Paint c) {
    mill(p, {-172, rail}, 140, c);
    mill(p, {180, rail}, 112, c);
    mill(p, {118, rail + 14}, 58, mix(c, white, .2f));
}

void water(const Pen& p, Paint c, float shore) { // from the foreground to the shore
    p.area(box({p.low().x - 9, rail - 9}, {p.high().x + 9, shore}), c, mix(c, white, .35f), rail, shore);
    kit::sideBySide(p, 680, [shore](const Pen& in, int) {
        Luck next{7};
        for (int i = 0; i < 60; ++i) {
            const float x = next(-340, 340), y = next(rail, shore - 3), w = next(8, 34);
            in.stroke({{x - w, y}, {x + w, y}}, 1.8f, white.with(.35f));
        }
    });
}

void lake(const Pen& p, Paint c) {
    water(p, c, rail + 64);
    for (Vec2 at : {Vec2{-250, -120}, {-150, -60}, {226, -150}, {130, -40}}) // falling stars
        for (float w : {5.f, 2.f})
            p.light().stroke({at, at + Vec2{34, 46}, at + Vec2{70, 96}}, w, Paint(0x9cc8ffu, w > 3 ? .25f : .7f));
    for (float x : {-226.f, -176.f, 172.f, 224.f})
        kit::tree(p, {x, rail - 4}, 92 + float(int(x) % 30), kit::Leaves, 0x3c6c94u);
}

void peaks(const Pen& p, Paint c) {
    struct Peak {
        float x, high, wide;
    };
    for (auto [x, high, wide] : {Peak{-236, 236, 120}, {230, 262, 126}, {-150, 150, 84}, {146, 132, 80}}) {
        p.fill({{x - wide, rail - 9}, {x - wide * .2f, rail + high * .7f}, {x, rail + high},
                   {x + wide * .34f, rail + high * .6f}, {x + wide, rail - 9}},
            {c, .9f, .9f, 16});
        p.fill({{x - wide * .2f, rail + high * .7f}, {x, rail + high}, {x + wide * .34f, rail + high * .6f},
                   {x + wide * .1f, rail + high * .7f}},
            {0xe4e8f8u, .6f, .6f, 6});
    }
    const float end = p.high().x + 9;
    for (float side : {-1.f, 1.f}) { // the wall between the towers
        kit::bricks(p, {side > 0 ? 120.f : -end, rail - 6}, {side > 0 ? end : -120.f, rail + 50}, mix(c, dark, .2f));
        for (float x = 130; x < end; x += 34)
            p.fill(box({side * x - 9, rail + 48}, {side * x + 9, rail + 64}), {mix(c, dark, .1f), .8f, .6f, 4});
    }
}

void firs(const Pen& p, Paint c) {
    const float end = std::max(720.f, p.high().x + 60);
    for (int i = 0; i < 3; ++i) // northern lights
        p.light().band({{-end, -150.f - 40 * float(i)}, {-160, -60.f - 46 * float(i)}, {120, -170.f - 30 * float(i)},
                           {end, -70.f - 40 * float(i)}},
            46, {Paint(i % 2 ? 0x60c8d8u : 0x60e0a8u, .2f), 0, 0});
    for (float side : {-1.f, 1.f})
        for (int i = 5; i >= 0; --i)
            kit::tree(p, {side * (118 + 44 * float(i)), rail - 4}, 110 + 22 * float(i * 3 % 5), kit::Fir,
                mix(c, white, .08f * float(i % 3)), 0xffffffu);
}

void castles(const Pen& p, Paint c) {
    for (float x : {-186.f, 186.f})
        kit::castle(p, {x, rail}, 140, c, x < 0 ? 4 : 9);
}

void spires(const Pen& p, Paint c) {
    struct Rock {
        float x, high, wide;
    };
    for (auto [x, high, wide] :
        {Rock{-246, 250, 62}, {250, 270, 66}, {-168, 150, 42}, {172, 184, 44}, {-112, 66, 32}, {118, 84, 32}})
        p.fill(
            curve({{x - wide, rail - 9}, {x - wide * .7f, rail + high * .4f}, {x - wide * .8f, rail + high * .9f},
                {x - wide * .1f, rail + high}, {x + wide * .7f, rail + high * .88f},
                {x + wide * .5f, rail + high * .4f}, {x + wide, rail - 9}, {x + wide, rail - 9}, {x - wide, rail - 9}}),
            {mix(c, dark, high < 160 ? .2f : 0.f), 1, .9f, 14});
}

void cloudSea(const Pen& p, Paint c) {
    constexpr int many = 13;
    constexpr float each = 55;
    kit::sideBySide(p, many * each, [c](const Pen& in, int) {
        for (int i = 0; i < many; ++i)
            kit::cloud(in, {-330 + each * float(i * 7 % many), rail + 6 + 13 * float(12 - i) * .5f}, 210,
                mix(c, white, float(i) / many));
    });
}

void mooring(const Pen& p, Paint c) { // masts of flying ships
    cloudSea(p, c);
    for (float side : {-1.f, 1.f}) {
        const Pen ship = p.moved({side * 160, rail + (side < 0 ? 128.f : 84.f)});
        ship.fill(oval({0, 46}, 44, 34), {side < 0 ? 0x4a7ce0u : 0xe08a4au, 1, .8f, 14});
        for (float x : {-20.f, 0.f, 20.f})
            ship.stroke({{x, 78 - std::abs(x) * .3f}, {x * 1.3f, 46}, {x, 14 + std::abs(x) * .3f}}, 1.6f,
                white.with(.5f));
        ship.stroke({{-22, 18}, {-18, 0}}, 1.6f, wood);
        ship.stroke({{22, 18}, {18, 0}}, 1.6f, wood);
        ship.fill(curve({{-32, 2}, {-32, 2}, {32, 2}, {32, 2}, {20, -14}, {-20, -14}}), {wood, 1, .8f, 6});
    }
}

void arcade(const Pen& p, Paint c) { // a gallery above the clouds
    cloudSea(p, 0xffe8d0u);
    const float end = p.high().x + 30;
    for (float side : {-1.f, 1.f}) {
        auto slabAt = [&](float from, float to, float low, float high, float lit) {
            p.fill(box({std::min(side * from, side * to), rail + low}, {std::max(side * from, side * to), rail + high}),
                {mix(c, white, lit), 1, .9f, 7});
        };
        for (float x = 138; x < end; x += 68) {
            slabAt(x - 10, x + 10, -9, 190, 0);
            slabAt(x - 16, x + 16, 186, 200, .4f);
        }
        slabAt(112, end, 200, 222, .2f);
        slabAt(106, end, 222, 232, .5f);
    }
}

void island(const Pen& p, Paint c) {
    water(p, c, rail + 92);
    for (float side : {-1.f, 1.f})
        p.fill(curve({{side * 360, rail - 9}, {side * 350, rail + 40}, {side * 250, rail + 44}, {side * 170, rail + 8},
                   {side * 150, rail - 9}, {side * 150, rail - 9}, {side * 360, rail - 9}}),
            {0x4c6c64u, 1, .8f, 14});
    const Pen tower = p.moved({172, rail + 12});
    p.light().area({{172, rail + 166}, {-400, rail + 260}, {-400, rail + 130}},
        along({172, 0}, {-400, 0}, {Paint(0xffe8a0u, .5f), Paint(0xffe8a0u, 0.f)}));
    for (int i = 0; i < 5; ++i) {
        const float y = float(i) * 28, in = float(i) * 1.8f;
        tower.fill({{-19 + in, y}, {-17.2f + in, y + 28}, {17.2f - in, y + 28}, {19 - in, y}},
            {i % 2 ? 0xf4ecd8u : 0xd0504cu, .9f, .8f, 6});
    }
    tower.glow({0, 156}, 46, Paint(0xffe8a0u, .9f));
    tower.fill(slab({-9, 140}, {9, 166}, 3), {warm, .9f, 0});
    tower.fill({{-14, 164}, {0, 184}, {14, 164}}, {0xb0404cu, .9f, .8f, 5});
}

struct Land {
    Paint sky[3]; // from top to horizon
    int stars;
    Vec2 sun;
    float r;
    kit::Light light;
    Paint clouds, far, near;
    void (*mark)(const Pen&, Paint);
    Paint marks, marble, cloth;
};
const Land lands[] = {
    {{0x4a6cc0u, 0xe8a0a8u, 0xffe4b0u}, 0, {0, -250}, 150, {0xfff2c0u, Paint(0xffd890u, .7f)}, Paint(0xffe4d8u, .7f),
        0xc894a4u, 0x8ca478u, mills, 0xa47868u, 0xc8b0a8u, 0x4a64b8u},
    {{0x0c1c54u, 0x2c58a4u, 0x84c0e0u}, 120, {0, -210}, 118, {0xe8f4ffu, Paint(0xa0d0ffu, .4f), true},
        Paint(0xb0d0f4u, .25f), 0x5478b4u, 0x3c6094u, lake, 0x3c70b0u, 0x8ca4ccu, 0x2c70b4u},
    {{0x3c4468u, 0x8c7c90u, 0xe8b488u}, 0, {0, -268}, 120, {0xffe0b0u, Paint(0xffb070u, .6f)}, Paint(0xd8c4c4u, .5f),
        0x8c8094u, 0x6c6880u, peaks, 0x74789cu, 0xa09ca8u, 0x8a4a3cu},
    {{0x10284cu, 0x30688cu, 0xa8d8e0u}, 90, {0, -216}, 112, {0xf4fcffu, Paint(0xb0f0f0u, .4f), true},
        Paint(0xd0f0f4u, .25f), 0x6ca0b4u, 0x48809cu, firs, 0x3c7c84u, 0xa4bccc, 0x2c7c84u},
    {{0x1a1c50u, 0x56488cu, 0xb888c8u}, 80, {0, -228}, 168, {0xfff2d2u, Paint(0xfff0d0u, .2f), true},
        Paint(0xd0c8f0u, .22f), 0x7c70b4u, 0x514e92u, castles, 0x47447fu, 0x9490bcu, 0x2c3a8cu},
    {{0x280c2cu, 0x7c2440u, 0xe87050u}, 50, {0, -226}, 160, {0xff8868u, Paint(0xff6048u, .5f), true},
        Paint(0xf0a090u, .25f), 0x8c3c54u, 0x642c48u, spires, 0x7c3a4cu, 0xb08c98u, 0x9c2c3cu},
    {{0x2c78ccu, 0x70b8ecu, 0xdcf0f4u}, 0, {0, -206}, 104, {0xfffce4u, Paint(0xfff4c0u, .8f)}, Paint(0xffffffu, .85f),
        0xa8d0e8u, 0x9cc4e0u, mooring, 0xb8dcf4u, 0xacb8d4u, 0x3c7cd0u},
    {{0x5874ccu, 0xb0a8e8u, 0xffe4c0u}, 20, {0, -216}, 140, {0xfffadcu, Paint(0xffe0a0u, .8f)}, Paint(0xfff0e4u, .75f),
        0xdcc0dcu, 0xccb4dcu, arcade, 0xe4dcecu, 0xc8c0dcu, 0x6a58b4u},
    {{0x1c3470u, 0x9c6c9cu, 0xffb888u}, 24, {0, -284}, 116, {0xffe4b4u, Paint(0xff9c68u, .7f)}, Paint(0xffc8b4u, .55f),
        0x9c7ca4u, 0x6c7ca4u, island, 0x3c8c9cu, 0xa8a4b8u, 0x2c8494u},
};

Terrace lowered(const Thing& t, float high) {
    const float s = high / whole;
    Terrace all{t.pen.moved({0, 568}, 0, {s, s}), t.main};
    all.flags = 320 / s - 56;
    return all;
}

void terrace(const Thing& t) { // t.number: the height; 0: whole
    show(lowered(t, t.number > 0 ? float(t.number) : whole), kit::Sun, kit::Plain);
}

const Land& landOf(const Thing& t) { return lands[std::clamp(t.number, 1, int(std::size(lands))) - 1]; }

void view(const Pen& p, const Land& land) { // everything above the rail
    const Vec2 low = p.low(), high = p.high();
    p.area(box({low.x - 9, -480}, {high.x + 9, high.y + 9}),
        along({0, std::min(high.y, 60.f)}, {0, -410}, {land.sky[0], land.sky[1], land.sky[2]}));
    if (land.stars) kit::stars(p, -330, land.stars);
    kit::sun(p, land.sun, land.r, land.light);
    for (Vec2 at : {Vec2{-250, -110}, {210, -60}, {330, -190}, {-400, -240}})
        kit::cloud(p, at, 170, land.clouds);
    kit::hills(p, -366, 40, 3, land.far, mix(land.far, land.near, .5f));
    kit::hills(p, -404, 20, 8, land.near, land.near);
    land.mark(p, land.marks);
}

void homeland(const Thing& t, float high) { // t.number: the land
    const Land& land = landOf(t);
    Terrace all = lowered(t, high);
    all.marble = land.marble;
    all.cloth = land.cloth;
    view(all.p, land);
    all.ground();
    all.flag(-all.flags, kit::Sun);
    all.flag(all.flags, kit::Plain);
    kit::dais(all.p, {0, -534}, 400, 2, mix(land.marble, white, .2f));
}

void homelandOnCard(const Thing& t) { // without the terrace, as seen from within the land
    const Land& land = landOf(t);
    const Vec2 low = t.pen.low(), high = t.pen.high();
    const float ground = (high.y - low.y) * .3f, s = (high.y - low.y - ground) / 380;
    const Pen p = t.pen.moved({0, low.y + ground - rail * s}, 0, {s, s});
    view(p, land);
    const float foot = p.low().y - 9;
    const Paint grass = mix(land.near, land.marks, .3f);
    p.area({{-900, rail + 6}, {-200, rail - 2}, {200, rail + 4}, {900, rail - 4}, {900, foot}, {-900, foot}},
        mix(grass, white, .16f), mix(grass, dark, .35f), foot, rail);
    if (land.mark != mooring && land.mark != arcade) // nothing grows above the clouds
        kit::grass(p, {-900, rail - 5}, {900, rail - 5}, 15, mix(grass, white, .06f));
}
void homelandOfCard(const Thing& t) { homeland(t, whole); }
void homelandOfPages(const Thing& t) { homeland(t, growing); }

void playerTerrace(const Thing& t) { // t.number: the faction whose banners are shown; 0: none
    Terrace all = lowered(t, low);
    if (t.number <= 0) return show(all, kit::Sun, kit::Plain);
    const auto [cloth, sign] = blazonOf(t.number);
    all.cloth = cloth;
    show(all, sign, sign);
}

// The scene of the formation: a court behind the town wall, with a banner for each of the five columns.
void yard(const Thing& t) {
    const Pen& p = t.pen;
    const float top = p.high().y, foot = p.low().y, right = p.high().x, back = top - 206, crest = back + 74;
    const Paint stone = mix(Paint(0x8a86b4u), t.main, .2f), wall = mix(Paint(0x5a5690u), t.main, .2f);
    p.area(box({-right - 9, back}, {right + 9, top + 9}),
        along({0, top}, {0, back},
            {mix(Paint(0x171b4au), t.main, .1f), mix(Paint(0x5a4a92u), t.main, .15f), 0xc08cc4u}));
    kit::stars(p, crest + 20, 40);
    kit::sun(p, {196, top - 92}, 34, kit::moonlight);
    kit::hills(p, crest + 4, 26, 5, mix(Paint(0x6a62a8u), t.main, .2f), wall);
    kit::floor(p, back, foot - 60, stone);
    constexpr float stones = 44, column = 117, middle = 9;
    for (float x = -right - stones; x < right + stones; x += stones) // battlements
        p.fill(box({x, crest - 4}, {x + stones * .6f, crest + 16}), {mix(wall, white, .12f), .8f, .5f, 6});
    kit::bricks(p, {-right - 9, back - 2}, {right + 9, crest}, wall);
    for (float x = -2 * column; x <= 2 * column; x += column)
        kit::banner(p, {middle + x, crest - 2}, 46, 66, mix(t.main, Paint(0x2a2c70u), .35f), kit::Sun);
    for (float x : {-1.5f * column, 1.5f * column})
        kit::flame(p, {middle + x, crest - 30}, 26, kit::Torch);
    p.area(box({-right - 9, back - 14}, {right + 9, back + 2}), Paint(0x201c40u, 0.f), Paint(0x201c40u, .45f),
        back - 14, back + 2);
    p.area(box({-right - 9, foot - 9}, {right + 9, back}), Paint(0x1c1a48u, .12f), Paint(0x1c1a48u, .5f), foot, back);
}

// Light on the place where a dragged hero would go. The lower edge of the picture is the ground.
void spot(const Thing& t) {
    const Paint gold(0xffdc78u);
    const float ground = -t.half.y + 22;
    kit::cone(t.pen, {0, t.half.y + 10}, {0, ground}, 84, gold.with(.8f));
    kit::pool(t.pen, {0, ground}, 96, gold);
}

// The bottom of the wall in moonlight, where sleeping heroes wait.
void night(const Thing& t) {
    const Pen& p = t.pen;
    const float top = t.half.y, foot = -t.half.y, right = p.high().x + 9;
    const Paint wall(0x33356eu), beam(0x7a5a5cu);
    kit::bricks(p, {-right, foot - 9}, {right, top}, wall, {{0, top - 40}, 330, Paint(0x8f9cf0u, .55f)});
    p.area(box({-right, foot - 9}, {right, top}), Paint(0x141640u, .1f), Paint(0x10122eu, .75f), foot, top);
    for (float x : {-250.f, -60.f, 130.f}) // moonlight falls between the battlements
        p.light().area({{x, top}, {x + 70, top}, {x + 190, foot}, {x + 60, foot}},
            along({0, top}, {0, foot}, {Paint(0x8ea0ffu, .22f), Paint(0x8ea0ffu, 0.f)}));
    const float sill = top - 34; // a ledge with a text on it
    p.area(box({-right, sill - 16}, {right, sill}), Paint(0x0a0c28u, 0.f), Paint(0x0a0c28u, .7f), sill - 16, sill);
    p.fill(box({-right, sill}, {right, top + 9}), {mix(beam, dark, .55f), 1, .6f, 9});
    p.fill(box({-right, sill - 3}, {right, sill + 2}), {gold, .6f, .6f, 3});
    const Vec2 lamp{62, sill - 14};
    p.stroke({{lamp.x, sill}, lamp}, 2.4f, Paint(0x1a1a38u));
    p.light().glow(lamp - Vec2{0, 22}, 150, Paint(0xffb060u, .5f));
    kit::lantern(p, lamp, 34);
}

void benches(const Thing& t) {
    constexpr float line = Benches::line, grain = Benches::grain;
    const Pen& p = t.pen;
    const float right = p.high().x + 9;
    const Paint board(0x7a5a5cu);
    for (float y = 56; y > -t.half.y; y -= line) {
        p.area(box({-right, y - 46}, {right, y - 14}), Paint(0x0a0c28u, 0.f), Paint(0x0a0c28u, .7f), y - 46, y - 14);
        p.fill(slab({-right, y - 16}, {right, y - 2}, 3), {mix(board, dark, .2f), 1, .7f, 6});
        p.fill(slab({-right, y - 5}, {right, y + 20}, 3), {board, 1, .5f, 8});
        for (float x = -300 - 5 * grain; x < right; x += grain)
            p.stroke({{x, y + 8}, {x + 34, y + 10}, {x + 70, y + 7}}, 1.6f, dark.with(.25f));
    }
}

constexpr Kind things[] = {{"terrace", terrace, Kind::Endless}, {"playerTerrace", playerTerrace, Kind::Endless},
    {"homeland", homelandOfCard, Kind::Endless}, {"homelandLow", homelandOfPages, Kind::Endless},
    {"homelandView", homelandOnCard, Kind::Endless}, {"yard", yard, Kind::Endless}, {"spot", spot, Kind::Icon, true},
    {"heroNight", night, Kind::Layer}, {"heroBenches", benches, Kind::Layer}};
} // namespace

FeatureArt HeroesArt() { return {.things = things}; }
