// The ground of a quest's row: dawn over the road for the story, a night with its moon for what returns every day.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void questGround(const Thing& t) { // number: kind of the quest
    const float h = t.half.y;
    const Path card = slab({-318, 2 - h}, {318, h - 2}, 12);
    const Pen p = t.pen.inside(card);
    const bool daily = t.number == 2;
    const Paint paper = 0xfff8e6u, sky = daily ? 0xa8c4f0u : 0xffc890u;
    p.area(card, along({0, h}, {0, -h}, {sky, mix(sky, white, .6f)}));
    const Vec2 light{daily ? 150.f : 130.f, daily ? h * .3f : -h * .3f};
    if (!daily) p.beams(light, 260, 18, Paint(0xfff0b0u, .8f));
    kit::sun(p, light, daily ? 16 : 26, daily ? kit::moonlight : kit::daylight);
    kit::hills(p, -h * .4f, 12, daily ? 5u : 12u, daily ? 0x8ca8dcu : 0xe8a070u, daily ? 0x6c88c4u : 0xc87858u);
    p.area(card, along({-320, 0}, {320, 0}, {paper, paper, paper.with(.5f), paper.with(.12f), paper.with(.12f)}));
}

constexpr Kind things[] = {
    {"questGround", questGround, Kind::Whole},
};
} // namespace

FeatureArt QuestArt() { return {.things = things}; }
