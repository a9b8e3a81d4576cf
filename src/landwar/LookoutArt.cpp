// The lookout of an order, the background for the state of all lands.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void smoke(const Pen& p, Vec2 at, Paint color) { // marks a fight
    p.light().glow(at, 26, Paint(0xff9040u, .8f));
    for (int i = 0; i < 4; ++i)
        p.fill(oval(at + Vec2{5.f * float(i), 12 + 15.f * float(i)}, 7 + 2.6f * float(i), 7 + 2.f * float(i)),
            {color.with(.62f - .12f * float(i)), 0, .3f, 6});
}

void lookout(const Thing& t) {
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 568}, {0, 380}, {0x2c3c84u, 0x6c70b8u, 0xf4b0a0u}));
    kit::stars(p, 470, 40, 31);
    kit::hills(p, 398, 26, 3, 0x8478acu, 0x6c6ca4u);
    kit::hills(p, 364, 16, 7, 0x6c88a0u, 0x4c7484u);
    kit::hills(p, 330, 12, 12, 0x5c9484u, 0x3c6c6cu);
    kit::castle(p, {132, 392}, 56, 0x74689cu, 6);
    kit::crystal(p, {214, 386}, 56, 0x60b8f0u);
    kit::crystal(p, {234, 384}, 36, 0x88d0f8u);
    kit::castle(p, {72, 352}, 46, 0x4c6c88u, 9);
    smoke(p, {112, 338}, 0xd8c8d8u);
    smoke(p, {176, 352}, 0xd8c8d8u);
    smoke(p, {232, 332}, 0xd8c8d8u);
    for (float x : {-190.f, -150.f, 150.f, 206.f})
        kit::tree(p, {x, 300 + x * .05f}, 42, kit::Fir, 0x3c7468u);

    const Path floor = {{-340, 272}, {340, 272}, {340, 180}, {-340, 180}};
    p.fill(floor, {0xa87850u, 1.6f, .6f, 8});
    for (float x = -330; x < 340; x += 48)
        p.stroke({{x * .9f, 270}, {x * 1.2f, 200}}, 2, Paint(0x6c4434u, .6f));
    for (float x : {-300.f, -196.f, -92.f, 12.f, 116.f, 220.f, 310.f})
        p.fill(plank({x, 266}, {x, 320}, 9, 8), {0xb8865cu, 1.3f, .7f, 4});
    p.fill(plank({-340, 318}, {340, 318}, 11, 11), {0xc8986cu, 1.5f, .7f, 4});
    for (float x : {-268.f, 276.f})
        p.fill(plank({x, 262}, {x, 590}, 17, 15), {0x9c6c48u, 1.6f, .7f, 6});
    kit::lantern(p, {-232, 468}, 56);
    p.stroke({{-268, 470}, {-226, 470}}, 6, 0x7c5038u);

    const Pen eye = p.moved({26, 252}); // a telescope
    for (float x : {-26.f, 0.f, 26.f})
        eye.fill(plank({x, 0}, {0, 74}, 6, 5), {wood, 1.2f, .7f, 3});
    const Pen tube = eye.moved({0, 82}, 22);
    tube.fill(slab({-44, -10}, {4, 10}, 3), {0x4c5c94u, 1.5f, .8f, 6});
    tube.fill(slab({0, -13}, {52, 13}, 3), {0x5c74b8u, 1.5f, .8f, 7});
    for (float x : {-46.f, 0.f, 48.f})
        tube.fill(slab({x - 4, -15}, {x + 5, 15}, 2), {gold, 1.2f, .9f, 3});
}

constexpr Kind things[] = {{"lookout", lookout, Kind::Endless}};
} // namespace

FeatureArt LookoutArt() { return {.things = things}; }
