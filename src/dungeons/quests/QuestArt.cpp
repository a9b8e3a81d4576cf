// The grounds of rows: dawn over the road for quests of the story, the moon for what returns every day, and the lands
// from which heroes come.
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

void storyGround(const Thing& t) { // the land where a hero was born, seen through a leaf of paper
    const float h = t.half.y;
    const Path card = slab({-318, 2 - h}, {318, h - 2}, 12);
    const Pen p = t.pen.inside(card);
    const Paint paper = 0xfff8e6u, sky = hue(t.tone, .3f, .95f), far = hue(t.tone + 20, .35f, .82f),
                near = hue(t.tone + 10, .4f, .68f);
    p.area(card, along({0, h}, {0, -h}, {sky, mix(sky, white, .6f)}));
    kit::sun(p, {150, h * .2f}, 18, kit::daylight);
    kit::hills(p, -h * .05f, 26, t.seed, far, mix(far, white, .2f));
    kit::hills(p, -h * .45f, 14, t.seed / 7, near, mix(near, dark, .1f));
    for (int i = 0; i < 6; ++i)
        kit::tree(p, {96 + 38 * float(i), -h * .5f - 6}, h * .6f, t.seed >> i & 1 ? kit::Fir : kit::Leaves,
            mix(near, dark, .25f));
    p.area(card, along({-320, 0}, {320, 0}, {paper, paper, paper.with(.75f), paper.with(.1f), paper.with(0)}));
}

constexpr Kind things[] = {
    {"storyGround", storyGround, Kind::Whole},
    {"questGround", questGround, Kind::Whole},
};
} // namespace

FeatureArt QuestArt() { return {.things = things}; }
