// The gallery of the emperors.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

constexpr float skirting = -346; // where the wall ends

void frame(const Pen& p, Vec2 half, Paint canvas) {
    p.moved({5, -8}).fill(slab(half * -1, half, 8), {dark.with(.4f), 0, 0});
    p.fill(slab(half * -1, half, 8), {gold, 2, .9f, 8});
    const Vec2 in = half - Vec2{13, 13};
    p.fill(slab(in * -1, in, 4), {canvas, 1.5f, .4f, 14});
}

void gallery(const Thing& t) { // the emperors hang in its middle; the next frame still leans at the wall
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(box({low.x, skirting}, high), along({0, 568}, {0, skirting}, {0x3c1426u, 0x8c2c40u, 0x742438u}));
    for (float x = -38.f * std::ceil(high.x / 38); x < high.x; x += 38) // silk
        p.area(box({x, skirting}, {x + 18, high.y}), Paint(0xc05058u, .13f), Paint(0xc05058u, .13f), 0, 1);
    p.light().glow({0, 120}, 460, Paint(0xffa060u, .34f));
    kit::sideBySide(p, 640, [&](const Pen& in, int) {
        for (float side : {-1.f, 1.f}) {
            in.fill(slab({side * 306 - 5, 40}, {side * 306 + 5, 74}, 3), {gold, 1.2f, .8f, 3});
            kit::flame(in, {side * 306, 74}, 44, kit::Candle);
        }
    });
    p.fill(box({low.x, 452}, {high.x, 466}), {gold, 1.4f, .8f, 5}); // the pictures hang from a rail
    p.fill(box({low.x, skirting}, {high.x, skirting + 42}), {0x6c3c34u, 1.5f, .6f, 8});
    p.fill(box({low.x, skirting + 38}, {high.x, skirting + 48}), {0xc08c54u, 1.2f, .7f, 3});
    kit::floor(p, skirting, low.y, 0xa86c58u);
    p.area(box({low.x, -540}, {high.x, -426}), Paint(0xd84450u), Paint(0x98283cu), -540, -426);
    for (float y : {-430.f, -536.f})
        p.fill(box({low.x, y - 3}, {high.x, y + 3}), {gold, 1, .8f, 3});
    kit::sideBySide(p, 640, [](const Pen& in, int) { // keeps visitors away from the pictures
        for (float x : {-300.f, -140.f, 20.f}) {
            if (x < 0) in.band({{x, -352}, {x + 80, -386}, {x + 160, -352}}, 9, {0xc83048u, 1.4f, .8f, 4});
            in.fill(slab({x - 5, -414}, {x + 5, -350}, 3), {gold, 1.3f, .9f, 3});
            in.fill(slab({x - 17, -420}, {x + 17, -410}, 4), {gold, 1.3f, .9f, 4});
            in.fill(oval({x, -346}, 8, 8), {gold, 1.3f, .9f, 4});
        }
    });
    const Pen next = p.moved({196, -388}, -7); // for whoever comes next
    frame(next, {54, 64}, 0xf4e8d0u);
    next.light().glow({0, 0}, 110, Paint(0xffd890u, .4f));
}

// The frame of an emperor with its plaque. It hangs from the rail, or from the plaque above. Number: 1 for the player's
// own.
void portrait(const Thing& t) {
    const Pen& p = t.pen;
    if (t.number == 1) kit::rays(p.light(), {0, 24}, 144, 18, Paint(0xffd070u, .9f));
    for (float side : {-1.f, 1.f})
        p.stroke({{side * 62, 98}, {side * 40, t.half.y}}, 2.6f, 0xe8b85cu);
    frame(p.moved({0, 24}), {82, 78}, 0x4c3468u);
    kit::sign(p.moved({0, 104}), {0, 0}, 21, kit::Crown);
    p.moved({3, -91}).fill(slab({-128, -32}, {128, 30}, 9), {dark.with(.35f), 0, 0});
    p.fill(slab({-128, -118}, {128, -56}, 9), {t.number == 1 ? 0xffdc70u : 0xf0c884u, 1.7f, .8f, 9});
}

constexpr Kind things[] = {
    {"emperorGallery", gallery, Kind::Endless},
    {"emperorFrame", portrait, Kind::Layer},
};
} // namespace

FeatureArt GalleryArt() { return {.things = things}; }
