// A red packet.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void redPacket(const Thing& t) {
    const Pen p = t.pen.moved({0, 0}, -8);
    const Paint red(0xd8383au), deep(0xa8222cu);
    p.fill(slab({-26, -38}, {26, 36}, 6), {red, 1.2f, .8f, 14});
    p.inside(slab({-26, -38}, {26, 36}, 6)).fill(oval({0, 44}, 42, 34), {deep, 1, .5f, 10}); // the flap
    p.stroke({{-20, -30}, {20, -30}}, 2, gold);
    p.fill(oval({0, 9}, 12, 12), {gold, 1, .9f, 6});
    kit::sign(p, {0, 9}, 7, kit::Sun, 0xc8742cu);
}

constexpr Kind things[] = {{"redPacket", redPacket}};
} // namespace

FeatureArt SocialArt() { return {.things = things}; }
