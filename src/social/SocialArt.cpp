// A red packet, which somebody gives to the first who takes it, and a letter that was read.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void redPacket(const Thing& t) {
    const Pen p = t.pen.moved({0, 0}, -8);
    const Paint red(0xd8383au), deep(0xa8222cu);
    p.fill(slab({-26, -38}, {26, 36}, 6), {red, 1.2f, .8f, 14});
    p.inside(slab({-26, -38}, {26, 36}, 6)).fill(oval({0, 44}, 42, 34), {deep, 1, .5f, 10}); // its flap
    p.stroke({{-20, -30}, {20, -30}}, 2, gold);
    p.fill(oval({0, 9}, 12, 12), {gold, 1, .9f, 6});
    kit::sign(p, {0, 9}, 7, kit::Sun, 0xc8742cu);
}

void mailOpen(const Thing& t) {
    const Pen& p = t.pen;
    const Paint paper(0xd9cdbcu);
    p.fill({{-38, 6}, {0, 40}, {38, 6}}, {mix(paper, dark, .18f), 1, .4f});
    p.fill(slab({-29, -14}, {29, 30}, 3), {0xfffaf0u, 1, .4f, 10});
    for (float y : {20.f, 10.f})
        p.stroke({{-19, y}, {19, y}}, 3, Paint(0xb8a88eu));
    p.fill({{-38, -34}, {-38, 8}, {0, -14}, {38, 8}, {38, -34}}, {paper, 1, .6f, 14});
    p.stroke({{-36, -32}, {-36, -32}, {0, -6}, {0, -6}, {36, -32}}, 2, Paint(0xa08c70u));
}

constexpr Kind things[] = {{"redPacket", redPacket}, {"mailOpen", mailOpen}};
} // namespace

FeatureArt SocialArt() { return {.things = things}; }
