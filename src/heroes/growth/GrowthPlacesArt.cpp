// Scenes of the growth pages: the training yard, the hall of jobs, and the chamber of treasures. Everything below y =
// -94 is covered by the page.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
constexpr float foot = -94;

// --- the training yard in the morning ---

void dummy(const Pen& pen, Vec2 at, Paint cloth) { // a straw dummy that has taken many blows
    Pen p = pen.moved(at);
    const Paint straw(0xe6be6cu);
    kit::pool(p, {0, 0}, 110, Paint(0x2a1c30u, .5f));
    p.fill(limb({0, 0}, {0, 60}, 6, 6), {wood, 1, .7f});
    p.fill(limb({-52, 92}, {52, 96}, 6, 6), {wood, 1, .7f});
    p.fill(curve({{-24, 52}, {-30, 84}, {-20, 112}, {20, 112}, {30, 84}, {24, 52}, {0, 46}}), {straw, 1.2f, .8f, 12});
    p.fill(curve({{-27, 70}, {-29, 88}, {29, 88}, {27, 70}, {0, 65}}), {cloth, .8f, .7f, 7});
    p.fill(oval({0, 134}, 23, 24), {straw, 1.2f, .8f, 12});
    p.stroke({{-21, 122}, {0, 117}, {21, 122}}, 4, cloth);
    for (float x : {-9.f, 9.f})
        for (float side : {-1.f, 1.f})
            p.stroke({{x - 4, 137 - 4 * side}, {x + 4, 137 + 4 * side}}, 2.4f, Paint(0x5a3a34u));
    for (float x : {-50.f, 50.f})
        p.fill(star({x, 94}, 13, 7, 7), {straw, .8f, .7f, 5});
}

void target(const Pen& pen, Vec2 at) {
    Pen p = pen.moved(at);
    kit::pool(p, {0, 0}, 130, Paint(0x2a1c30u, .5f));
    for (float x : {-34.f, 34.f})
        p.fill(limb({x, 0}, {x * .3f, 120}, 5, 5), {wood, 1, .7f});
    constexpr unsigned rings[] = {0xe6be6cu, 0xf4f0e4u, 0xd8484cu, 0xf4f0e4u, 0xd8484cu};
    float r = 50;
    for (unsigned ring : rings) {
        p.fill(oval({0, 84}, r * .92f, r), {ring, r > 45 ? 1.4f : .4f, .5f, 9});
        r -= 10;
    }
    for (Vec2 hit : {Vec2{-4, 88}, {8, 68}, {-24, 60}}) {
        const Vec2 end = hit + Vec2{34, 20};
        p.fill(limb(hit, end, 2, 2), {wood, .7f, .4f});
        p.fill(limb(end - Vec2{9, 5}, end + Vec2{2, 1}, 5, 4), {0x4a86e0u, .7f, .6f, 3});
    }
}

void palisade(const Pen& p, float low, float high) {
    const float right = p.high().x;
    for (float x = -right - 10; x < right + 24; x += 24) {
        const float tip = high + kit::ridge(x * 3, 0, 8, 5);
        p.fill({{x, low}, {x, tip - 14}, {x + 12, tip}, {x + 24, tip - 14}, {x + 24, low}},
            {mix(wood, Paint(0x6a4a70u), .35f), .9f, .7f, 9});
    }
    p.fill(box({-right - 9, low + 34}, {right + 9, low + 46}), {mix(wood, Paint(0x4a3450u), .45f), .9f, .6f, 5});
}

void trainingYard(const Thing& t) {
    const Pen& p = t.pen;
    const float right = p.high().x, top = p.high().y, back = 96;
    p.area(box({-right - 9, back}, {right + 9, top + 9}),
        along({0, top}, {0, 200}, {0x2b3f8cu, 0x5a6cc0u, 0xc08cc8u, 0xffb48cu, 0xffdca0u}));
    kit::sun(p, {96, 262}, 62);
    for (Vec2 at : {Vec2{-190, 420}, {40, 480}, {250, 392}, {-320, 540}, {180, 600}})
        kit::cloud(p, at, 170, Paint(0xffe6dcu, .5f));
    kit::hills(p, 236, 34, 3, 0x8c78b8u, 0xb890b8u);
    kit::hills(p, 196, 22, 9, 0x6a6a9cu, 0x8c7ca4u);
    palisade(p, back - 4, 178);
    p.area(box({-right - 9, foot - 9}, {right + 9, back}),
        along({0, back}, {0, foot}, {0xb08468u, 0xd8ac80u, 0xc0946cu}));
    for (float side : {-1.f, 1.f}) {
        p.fill(limb({side * 264, 96}, {side * 264, 366}, 4, 4), {wood, 1, .7f});
        kit::banner(p, {side * 264, 350}, 84, 170, t.main, kit::Sun, kit::Split);
        p.fill(limb({side * 264 - 50, 352}, {side * 264 + 50, 352}, 4, 4), {gold, 1, .8f});
    }
    dummy(p, {-206, 46}, 0xd05048u);
    target(p, {208, 46});
    kit::dais(p, {0, 34}, 340, 1, 0xd8b48cu);
    for (float x : {-296.f, -150.f, 158.f, 290.f})
        kit::tuft(p, {x, x * x > 40000 ? -40.f : -70.f}, 16, 0x8aa05cu);
}

// --- the hall of jobs, with a window for each weapon type ---

Path arch(float x, float half, float low, float high) {
    return curve({{x - half, low}, {x - half, low}, {x - half, high - half}, {x - half * .72f, high - half * .3f},
        {x, high}, {x, high}, {x + half * .72f, high - half * .3f}, {x + half, high - half}, {x + half, low},
        {x + half, low}});
}

void stainedGlass(const Pen& p, float x, float half, float low, float high, Paint c, kit::Sign sign) {
    p.fill(arch(x, half + 9, low - 8, high + 12), {0x8a86bcu, 1.2f, .9f, 7});
    Path pane = arch(x, half, low, high);
    p.area(pane, along({0, high}, {0, low}, {mix(c, white, .55f), c, mix(c, dark, .3f)}));
    Pen in = p.inside(pane);
    const Paint lead(0x2c2858u, .75f);
    for (float y = low + half; y < high; y += half * 1.2f)
        for (float side : {-1.f, 1.f})
            in.stroke({{x - side * half, y - half}, {x + side * half, y + half}}, 2.4f, lead);
    const Vec2 heart{x, high - half * 1.7f};
    in.fill(oval(heart, half * .78f, half * .78f), {mix(c, dark, .35f), 1.4f, .3f, 8});
    kit::sign(in, heart, half * .5f, sign, 0xffe9a8u);
    p.light().glow({x, (low + high) / 2}, half * 2.6f, c.with(.28f));
}

void pillar(const Pen& p, float x, float low, float high) {
    const Paint marble(0x7a76b0u);
    p.fill(box({x - 14, low}, {x + 14, high}), {marble, 1.1f, .9f, 11});
    for (float line : {-5.f, 5.f})
        p.stroke({{x + line, low + 26}, {x + line, high}}, 1.6f, Paint(0x4c4888u, .7f));
    p.fill(slab({x - 21, low - 4}, {x + 21, low + 18}, 4), {mix(marble, white, .2f), 1.1f, .8f, 7});
    p.fill(slab({x - 18, low + 18}, {x + 18, low + 26}, 3), {gold, .8f, .9f, 4});
}

void jobHall(const Thing& t) {
    const Pen& p = t.pen;
    const float right = p.high().x, top = p.high().y, back = 104;
    kit::bricks(p, {-right - 9, back}, {right + 9, top + 9}, 0x403c74u);
    p.area(box({-right - 9, back}, {right + 9, top + 9}), Paint(0x14123au, .75f), Paint(0x14123au, 0.f), 330, top);
    struct Window {
        float x, half, high;
        unsigned color;
        kit::Sign sign;
    };
    for (auto w : {Window{0, 62, 520, 0xf0a83cu, kit::Sun}, {-136, 44, 446, 0x3f8ce8u, kit::Moon},
             {136, 44, 446, 0xe0505cu, kit::Flame}, {-252, 40, 392, 0x3cb08cu, kit::Star},
             {252, 40, 392, 0x9a5ce0u, kit::Crown}})
        stainedGlass(p, w.x, w.half, 176, w.high, w.color, w.sign);
    for (float x : {-196.f, -78.f, 78.f, 196.f, -308.f, 308.f})
        pillar(p, x, back, top + 9);
    kit::floor(p, back, p.low().y, 0x7470a8u);
    for (float side : {-1.f, 1.f}) { // coloured light from the windows
        p.light().area({{side * 60, back}, {side * 160, back}, {side * 290, foot}, {side * 110, foot}},
            along({0, back}, {0, foot}, {Paint(side < 0 ? 0x3f8ce8u : 0xe0505cu, .34f), Paint(0x000000u, 0.f)}));
        kit::flame(p, {side * 226, 30}, 70, kit::Torch);
    }
    kit::steps(p, {56, back}, {120, 46}, 10, 0x8c88c0u, t.main, 3);
    kit::dais(p, {0, 34}, 380, 2, 0xa6a2ccu);
    kit::cone(p.light(), {0, 500}, {0, 34}, 220, Paint(0xffd890u, .5f));
}

// --- the chamber, with rings on which the treasures hang ---

void treasureChamber(const Thing& t) {
    const Pen& p = t.pen;
    const float right = p.high().x, top = p.high().y, back = 92;
    const Vec2 heart{0, 208};
    p.area(box({-right - 9, back}, {right + 9, top + 9}),
        outwards(heart, 470, {0x8a5cc8u, 0x5a3c9cu, 0x35286eu, 0x1c184au, 0x14123cu}));
    kit::stars(p, back + 60, 120);
    p.light().beams(heart, 420, 20, Paint(0xc890ffu, .2f));
    struct Ring {
        Vec2 half;
        float wide;
    };
    for (auto [half, wide] : {Ring{{232, 196}, 5}, {{250, 213}, 2}, {{168, 142}, 2}}) {
        const Path inner = oval(heart, half.x - wide, half.y - wide);
        p.fill(oval(heart, half.x, half.y), {Paint(0xf6d07cu, .85f), .7f, .8f, 3}, inner);
    }
    for (int i = 0; i < 48; ++i) { // marks like on a clock face
        const float a = float(i) * 6.2831853f / 48, far = i % 4 ? 1.03f : 1.06f;
        const Vec2 way{std::cos(a) * 234, std::sin(a) * 198};
        p.stroke({heart + way, heart + way * far}, i % 4 ? 1.6f : 3, Paint(0xf6d07cu, .8f));
    }
    for (float side : {-1.f, 1.f})
        pillar(p, side * 296, back, top + 9);
    kit::floor(p, back, p.low().y, 0x6a5aa4u);
    kit::pool(p.light(), {0, 20}, 620, Paint(0xa070f0u, .4f));
    for (float side : {-1.f, 1.f}) {
        kit::crystal(p, {side * 196, 78}, 66, 0xb070f0u);
        kit::crystal(p, {side * 232, 62}, 92, 0x6a8cf4u);
    }
    kit::dais(p, {0, 34}, 400, 2, 0x9c8cccu);
}

constexpr Kind things[] = {{"trainingYard", trainingYard, Kind::Endless}, {"jobHall", jobHall, Kind::Endless},
    {"treasureChamber", treasureChamber, Kind::Endless}};
} // namespace

FeatureArt GrowthPlacesArt() { return {.things = things}; }
