// The flags of the golden sign's goals.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void pole(const Thing& t) {
    const Pen& p = t.pen;
    const float top = t.half.y - 14, foot = 12 - t.half.y;
    kit::pool(p, {0, foot}, 96, dark.with(.5f));
    p.fill(slab({-5, foot}, {5, top}, 4), {0xd8a050u, 1.4f, .9f, 5});
    p.fill(slab({-24, foot - 6}, {24, foot + 8}, 5), {0x8c80c0u, 1.5f, .8f, 5});
    p.fill(slab({-14, foot + 6}, {14, foot + 18}, 4), {0xa89cd4u, 1.4f, .8f, 5});
    p.fill(oval({0, top}, 10, 10), {gold, 1.4f, .9f, 6});
}

void flag(const Thing& t) { // number: the state of its goal, as for a button that claims
    const Pen& p = t.pen;
    const float w = 2 * t.half.x - 14, h = 2 * t.half.y - 16;
    const Paint cloths[] = {0x5060c0u, 0xd03c5cu, 0x847ca8u};
    kit::banner(p, {0, t.half.y - 8}, w, h, cloths[std::clamp(t.number, 0, 2)], kit::Plain, kit::Split);
    if (t.number != 1) return;
    const Pen in = p.inside(box({-w * .4f, -h * .34f}, {w * .4f, t.half.y - 20}));
    kit::rays(in.light(), {0, -h * .05f}, h * .6f, 18, Paint(0xffc860u, .7f));
}

constexpr Kind things[] = {{"goldPole", pole, Kind::Layer}, {"goldFlag", flag, Kind::Layer}};
} // namespace

FeatureArt FlagsArt() { return {.things = things}; }
