// A door with a hatch, for players with a gift code.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint timber(0x3c6a94u), iron(0x2a3450u);
constexpr float ground = -16;

void hatchDoor(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, ground}, {right, top}), along({0, 400}, {0, ground}, {0x101c40u, 0x1e3c68u, 0x2c5c84u}));
    kit::bricks(p, {left, ground}, {right, 420}, 0x34588cu, {{0, 190}, 330, Paint(0xffc070u, .75f)});
    p.area(box({left, foot}, {right, ground}), along({0, ground}, {0, -430}, {0x6a5470u, 0x3a3050u, 0x1c1c38u}));
    for (int i = -8; i <= 8; ++i)
        p.stroke({{float(i) * 52, ground}, {float(i) * 92, -430}}, 2, dark.with(.35f));
    kit::pool(p.light(), {0, ground - 26}, 460, Paint(0xffb860u, .5f));

    const Path frame = slab({-146, ground}, {146, 300}, 40), leaf = slab({-128, ground}, {128, 284}, 30);
    p.fill(frame, {0x8a5a40u, 2.4f, .8f, 12});
    p.fill(leaf, {timber, 2, .5f, 16});
    const Pen in = p.inside(leaf);
    for (float x : {-84.f, -42.f, 0.f, 42.f, 84.f})
        in.stroke({{x, ground}, {x, 290}}, 3, mix(timber, dark, .4f).with(.7f));
    for (float y : {36.f, 254.f}) {
        in.fill(box({-130, y - 12}, {130, y + 12}), {iron, 1.6f, .8f, 5});
        for (float x : {-108.f, -64.f, 64.f, 108.f})
            in.fill(oval({x, y}, 6, 6), {0x8a9ac0u, 1, .9f, 3});
    }
    p.fill(oval({100, 96}, 11, 11), {gold, 1.8f, .9f, 6});
    p.fill(slab({-92, 138}, {92, 212}, 10), {iron, 2, .8f, 7}); // the open hatch
    p.fill(slab({-82, 147}, {82, 203}, 6), {0x0c1028u, 1.4f, 0});
    p.light().glow({0, 175}, 76, Paint(0xffb050u, .45f));
    p.fill(slab({-66, ground - 44}, {66, ground - 12}, 8), {0xb8604cu, 1.6f, .6f, 6}); // a door mat
    for (float s : {-1.f, 1.f})
        kit::lantern(p, {s * 206, 268}, 92);
}

void eyes(const Thing& t) {
    const Pen& p = t.pen;
    enum { Looks, Smiles, Doubts, Blinks };
    const Paint brow(0x8a5a34u), lid(0xd8a878u);
    for (float s : {-1.f, 1.f}) {
        const float x = s * 34;
        if (t.number == Smiles || t.number == Blinks) {
            const float up = t.number == Smiles ? 12.f : -4.f;
            p.stroke({{x - 18, -4}, {x - 10, -4 + up * .8f}, {x, -4 + up}, {x + 10, -4 + up * .8f}, {x + 18, -4}}, 5,
                Paint(0xffe8a8u));
        } else {
            const Path eye = oval({x, 0}, 21, 17);
            p.fill(eye, {0xfff4c0u, 1.6f, .4f, 7});
            p.fill(oval({x - 3, -2}, 9, 12), {0x5a3418u, 0, 0});
            p.fill(oval({x - 6, 3}, 3.6f, 4), {white, 0, 0});
            if (t.number == Doubts) p.inside(eye).fill(box({x - 24, 1}, {x + 24, 24}), {lid, 1.6f, .3f, 4});
        }
        const float inner = t.number == Doubts ? 10.f : t.number == Smiles ? 26.f : s < 0 ? 22.f : 16.f;
        p.stroke({{s * 58, 22}, {x, t.number == Doubts ? 20.f : 26.f}, {s * 12, inner}}, 5, brow);
    }
}

constexpr Kind things[] = {{"hatchDoor", hatchDoor, Kind::Endless}, {"hatchEyes", eyes, Kind::Layer}};
} // namespace

FeatureArt HatchArt() { return {.things = things}; }
