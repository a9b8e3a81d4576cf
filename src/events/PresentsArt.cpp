// Scenes with presents: a stage with a very large box, and a hall with a cushion.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- the first payment ---

void giftStage(const Thing& t) {
    const kit::Scene r{t.pen};
    const Pen& p = r.p;
    constexpr float floor = -200;
    p.area(box({r.left, floor}, {r.right, r.top}), along({0, 340}, {0, floor}, {0x3c0c48u, 0x9a2470u, 0xe85c94u}));
    kit::rays(p, {0, 40}, 620, 22, Paint(0xffd0b0u, .3f));
    p.light().glow({0, 40}, 330, Paint(0xffc890u, .75f));
    kit::stars(p, 60, 60, 21, 1.3f);
    p.area(box({r.left, r.foot}, {r.right, floor}), along({0, floor}, {0, -568}, {0xb04a6au, 0x4a1440u}));
    for (int i = -9; i <= 9; ++i)
        p.stroke({{float(i) * 40, floor}, {float(i) * 96, r.foot}}, 2, Paint(0x3c1034u, .4f));
    p.light().moved({0, -250}, 0, {1, .24f}).glow({0, 0}, 330, Paint(0xffe0b0u, .8f));
    for (float s : {-1.f, 1.f})
        kit::curtain(p, {s * 334, r.top}, s * -150, r.top + 268, 0xc02c6au);
    kit::garland(p, {-300, 330}, {300, 330}, 14, 0xffc84cu, 0xff7aa8u);
}

void giftBox(const Thing& t) { // the front of the box, its bow, and the lid that leans against it
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 200, t.half.x / 200});
    const Paint paper(0xe8447cu), ribbon(0xffc83cu);
    p.moved({0, -96}, 0, {1, .2f}).glow({0, 0}, 200, Paint(0x2c0824u, .9f));
    const Path front = rounded({{-160, 62}, {160, 62}, {146, -96}, {-146, -96}}, 9);
    p.fill(front, {paper, 2.6f, .9f, 22});
    const Pen in = p.inside(front);
    for (int i = 0; i < 26; ++i)
        kit::sign(in, {-150 + 50.f * float(i % 7) + (i / 7 % 2 ? 25.f : 0.f), 40 - 42.f * float(i / 7)}, 9, kit::Star,
            Paint(0xff9ac0u, .8f));
    p.fill({{-26, 62}, {26, 62}, {24, -96}, {-24, -96}}, {ribbon, 2, .9f, 9});
    p.fill(slab({-172, 46}, {172, 74}, 7), {mix(paper, white, .14f), 2.6f, .9f, 8}); // the rim
    p.fill(slab({-28, 46}, {28, 74}, 3), {mix(ribbon, white, .2f), 2, .9f, 6});
    for (float s : {-1.f, 1.f}) { // the bow
        p.fill(curve({{0, 52}, {s * 30, 92}, {s * 76, 94}, {s * 84, 64}, {s * 58, 44}, {s * 24, 42}}),
            {ribbon, 2.4f, .9f, 12});
        p.fill(curve({{s * 16, 56}, {s * 38, 76}, {s * 62, 76}, {s * 62, 62}, {s * 40, 54}}),
            {mix(ribbon, Paint(0xb05a10u), .6f), 1, .4f, 8});
        p.fill({{s * 4, 46}, {s * 26, 44}, {s * 66, -10}, {s * 46, -6}, {s * 40, -24}}, {ribbon, 2, .8f, 8});
    }
    p.fill(oval({0, 54}, 20, 18), {mix(ribbon, white, .25f), 2.4f, .9f, 9});
}

// --- the daily gift of a card ---

void vipHall(const Thing& t) {
    const kit::Scene r{t.pen};
    const Pen& p = r.p;
    constexpr float floor = -120;
    p.area(box({r.left, floor}, {r.right, r.top}), along({0, 340}, {0, floor}, {0x1c1048u, 0x48289cu, 0x8a5cd0u}));
    auto onBothSides = [&](float from, float apart, const std::function<void(float)>& paint) {
        for (float x = from; x < r.right + 40; x += apart) {
            paint(-x);
            paint(x);
        }
    };
    onBothSides(96, 158, [&](float x) { // tall windows
        const Path pane = curve({{x - 40, -40}, {x - 40, -40}, {x - 40, 230}, {x - 26, 270}, {x, 290}, {x + 26, 270},
            {x + 40, 230}, {x + 40, -40}, {x + 40, -40}});
        p.fill(pane, {0xe8b84cu, 2, .9f, 6});
        const Pen in = p.inside(oval({x, 110}, 33, 172));
        in.area(pane, along({0, 280}, {0, -40}, {0x2c3c9cu, 0x8a7ce0u, 0xffd0b8u}));
        kit::stars(in, 120, 40, unsigned(std::abs(x)), .8f);
    });
    onBothSides(175, 316, [&](float x) {
        p.fill(slab({x - 21, floor}, {x + 21, r.top}, 3), {0xf0e4f4u, 2, .8f, 12});
        for (float k : {-9.f, 0.f, 9.f})
            p.stroke({{x + k, floor + 10}, {x + k, r.top}}, 2, Paint(0x8a6cb0u, .35f));
        kit::banner(p, {x, 300}, 62, 170, 0x7a2cc0u, kit::Crown, kit::Split);
    });
    kit::floor(p, floor, r.foot, 0xa890d0u);
    kit::steps(p, {130, floor - 6}, {210, -300}, 24, 0xcdbbe8u, 0x8a2cb4u, 3);
    p.light().glow({0, 90}, 300, Paint(0xffe0a0u, .55f));
    kit::rays(p, {0, 90}, 480, 18, Paint(0xfff0c8u, .2f));
}

void velvet(const Thing& t) { // a cushion for the gift
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 200, t.half.x / 200});
    p.moved({0, -42}, 0, {1, .2f}).glow({0, 0}, 200, Paint(0x1c0838u, .9f));
    p.fill(curve({{-186, 6}, {-160, 34}, {0, 46}, {160, 34}, {186, 6}, {166, -34}, {0, -50}, {-166, -34}}),
        {0xb02c5cu, 2.6f, .9f, 26});
    p.stroke({{-180, 0}, {-110, -18}, {0, -24}, {110, -18}, {180, 0}}, 6, gold);
    for (float s : {-1.f, 1.f}) {
        p.fill(oval({s * 184, 2}, 11, 11), {gold, 2, .9f, 5});
        p.fill({{s * 178, -6}, {s * 190, -6}, {s * 196, -38}, {s * 174, -38}}, {0xffd870u, 1.8f, .8f, 5});
    }
}

constexpr Kind things[] = {
    {"giftStage", giftStage, Kind::Endless},
    {"giftBox", giftBox, Kind::Layer},
    {"vipHall", vipHall, Kind::Endless},
    {"velvet", velvet, Kind::Layer},
};
} // namespace

FeatureArt PresentsArt() { return {.things = things}; }
