// The gallery of the emperors, whose last frame is still empty, and a table with the cups of the tournament.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void portrait(const Pen& pen, Vec2 at, float size, Paint ground, Paint hair, Paint cloth) {
    const Pen p = pen.moved(at, 0, {size / 100, size / 100});
    p.light().glow({0, 0}, 90, Paint(0xffc070u, .2f));
    p.fill(slab({-46, -58}, {46, 58}, 6), {gold, 1.8f, .9f, 7});
    const Path canvas = slab({-35, -47}, {35, 47}, 3);
    p.fill(canvas, {ground, 1.2f, .5f, 14});
    const Pen in = p.inside(canvas);
    in.fill(curve({{-34, -60}, {-30, -24}, {-12, -12}, {12, -12}, {30, -24}, {34, -60}}), {cloth, 1.3f, .7f, 8});
    in.fill(kit::leafy({0, 10}, 27, 27, 5, 9), {hair, 1.3f, .7f, 8});
    in.fill(oval({0, 4}, 19, 18), {0xffd8b8u, 1.2f, .5f, 8});
    in.fill(curve({{-20, 8}, {-16, 22}, {0, 26}, {16, 22}, {20, 8}, {8, 14}, {-6, 13}}), {hair, .8f, .5f, 5});
    for (float x : {-7.f, 7.f})
        in.fill(oval({x, 2}, 2.4f, 4), {dark, 0, 0});
    kit::sign(in, {0, 35}, 13, kit::Crown);
    kit::sign(p, {0, 61}, 9, kit::Star);
}

void gallery(const Thing& t) {
    const Pen p = t.pen.moved({0, -130}, 0, {1.06f, 1.06f}); // visible down to y 118
    const Vec2 low = p.low() - Vec2{9, 9};
    p.area(kit::whole(p), along({0, 568}, {0, 280}, {0x38182cu, 0x6c2840u, 0x8c3848u}));
    for (float x = -330; x < 340; x += 44)
        p.area(box({x, 300}, {x + 20, 600}), Paint(0xc05858u, .14f), Paint(0xc05858u, .14f), 0, 1);
    p.fill(box({-340, 262}, {340, 300}), {0x7c4c3cu, 1.5f, .6f, 8});
    p.fill(slab({-340, 294}, {340, 304}, 2), {0xc08c54u, 1.2f, .7f, 3});
    kit::floor(p, 264, low.y, 0xa86c58u);
    p.area({{-120, 264}, {120, 264}, {220, 200}, {-220, 200}}, Paint(0xb02c3cu), Paint(0xd84450u), 200, 264);
    for (float side : {-1.f, 1.f})
        p.fill(curve({{side * 340, 800}, {side * 340, 800}, {side * 340, 560}, {side * 170, 500}, {0, 556}, {0, 556},
                   {0, 800}, {0, 800}}),
            {0xa82c3cu, 1.6f, .7f, 14});
    kit::sign(p, {0, 542}, 30, kit::Crown);
    portrait(p, {-238, 392}, 108, 0x4c7090u, 0x4c3c6cu, 0xb83c44u);
    portrait(p, {-118, 400}, 118, 0x587c58u, 0xe8c060u, 0x3c68b0u);
    portrait(p, {8, 408}, 132, 0x8c5c88u, 0x34283cu, 0xd8b040u);
    portrait(p, {134, 400}, 118, 0x4c6098u, 0xd8684cu, 0x58488cu);
    const Pen last = p.moved({248, 392}, 0, {1.08f, 1.08f}); // an empty frame
    last.fill(slab({-46, -58}, {46, 58}, 6), {gold, 1.8f, .9f, 7});
    last.fill(slab({-35, -47}, {35, 47}, 3), {0xf0e4ccu, 1.2f, .5f, 14});
    last.light().glow({0, 0}, 100, Paint(0xffd890u, .35f));
    for (float x : {-178.f, -56.f, 72.f, 192.f}) {
        p.fill(slab({x - 4, 330}, {x + 4, 350}, 2), {0xfff0d8u, 1, .5f, 3});
        p.fill(slab({x - 12, 322}, {x + 12, 331}, 3), {gold, 1.2f, .8f, 3});
        kit::flame(p, {x, 350}, 26, kit::Candle);
    }
}

void cup(const Pen& pen, Vec2 at, float size, Paint metal) {
    const Pen p = pen.moved(at, 0, {size / 100, size / 100});
    kit::rays(p.light(), {0, 60}, 110, 12, metal.with(.35f));
    for (float side : {-1.f, 1.f})
        p.fill(oval({side * 34, 68}, 18, 20), {metal, 1.5f, .8f, 4}, oval({side * 34, 68}, 10, 12));
    p.fill(slab({-28, 0}, {28, 14}, 3), {0x6c4438u, 1.5f, .7f, 5});
    p.fill({{-8, 14}, {-6, 40}, {6, 40}, {8, 14}}, {metal, 1.3f, .8f, 4});
    p.fill(curve({{-36, 96}, {-36, 96}, {-33, 62}, {-16, 38}, {16, 38}, {33, 62}, {36, 96}, {36, 96}}),
        {metal, 1.7f, 1, 12});
    p.fill(oval({0, 96}, 36, 7), {mix(metal, dark, .35f), 1.3f, .4f, 4});
    kit::sign(p, {0, 68}, 13, kit::Star, mix(metal, white, .5f));
}

void cups(const Thing& t) {
    const Pen p = t.pen.moved({0, -240}, 0, {1.25f, 1.25f}); // visible down to y 40
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, 568}, {0, 260}, {0x58a8e8u, 0xb8e4f8u, 0xfff4d0u}));
    kit::hills(p, 340, 16, 5, 0x8cc890u, 0x6cb070u);
    kit::crowd(p, {-200, 316}, {200, 316}, 44, 14, 8);
    p.area(box(low, {high.x, 312}), along({0, 312}, {0, 220}, {0x8cc868u, 0x58985cu}));
    for (int i = 0; i < 12; ++i) { // the tent's open front
        const float a = -330 + 55.f * float(i), b = a + 55;
        p.area({{a, 480}, {a * .1f, 800}, {b * .1f, 800}, {b, 480}}, i % 2 ? Paint(0xfff4e0u) : Paint(0x48a070u),
            i % 2 ? Paint(0xe8d8c0u) : Paint(0x308058u), 470, 700);
    }
    kit::awning(p, {-330, 452}, {330, 486}, 12, 0x48a070u);
    kit::curtain(p, {-330, 470}, 104, 240, 0x48a070u);
    kit::curtain(p, {330, 470}, -104, 240, 0x48a070u);
    p.fill({{-210, 296}, {-236, 236}, {236, 236}, {210, 296}}, {0xfff4e4u, 1.7f, .5f, 10});
    p.area({{-60, 296}, {-68, 236}, {68, 236}, {60, 296}}, Paint(0xd84c54u), Paint(0xb03848u), 236, 296);
    cup(p, {-134, 276}, 104, 0xd4dcecu);
    cup(p, {134, 276}, 92, 0xe0986cu);
    cup(p, {0, 274}, 146, 0xf8cc50u);
}

constexpr Kind things[] = {{"emperorGallery", gallery, Kind::Endless}, {"cupTable", cups, Kind::Endless}};
} // namespace

FeatureArt GalleryArt() { return {.things = things}; }
