// Backgrounds of rows: a road at dawn for story quests, the moon for daily ones, and the homelands of heroes for their
// stories.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void questGround(const Thing& t) { // t.number: the kind of quest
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

void storyGround(const Thing& t) { // a hero's homeland, as if painted on paper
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

// The town's notice board with requests for help.
void questBoard(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, 560}, {0, 240}, {0x2a2350u, 0x6c4468u, 0xd8885cu, 0xffc478u}));
    kit::stars(p, 450, 40, 9);
    kit::hills(p, 306, 20, 7, 0x9c6468u, 0x7c5064u);
    for (auto [x, scale] : {std::pair{-292.f, 1.2f}, {76.f, .9f}, {318.f, 1.25f}})
        kit::thing(t, p, "tavern", {x, 262}, scale, hue(x + 330, .42f, .62f), unsigned(x + 400));
    p.area(box(low, {high.x, 272}), along({0, 272}, {0, 220}, {0xa07c74u, 0x6c4c58u}));
    kit::pool(p.light(), {-70, 252}, 520, Paint(0xffb860u, .5f));
    const Pen b = p.moved({-32, 330}, 0, {.88f, .88f});
    for (float x : {-142.f, 142.f})
        b.fill(plank({x, -94}, {x, 76}, 8, 7), {wood, 1.4f, .8f, 5});
    b.fill(slab({-156, -52}, {156, 66}, 6), {0x9c6440u, 1.6f, .8f, 9});
    b.fill(slab({-146, -43}, {146, 57}, 3), {0xc89464u, 1, .4f, 12});
    b.fill({{-178, 62}, {-146, 96}, {146, 96}, {178, 62}}, {0xb8483cu, 1.6f, .8f, 9});
    Luck next{23};
    const Paint notes[] = {0xfff6e0u, 0xffe08cu, 0xd8ecffu, 0xffd0c0u};
    for (int i = 0; i < 12; ++i) {
        const Pen note = b.moved({-122 + 48.f * float(i % 6) + next(-5, 5), i < 6 ? 30.f : -16.f}, next(-9, 9));
        note.fill(box({-18, -19}, {18, 19}), {notes[int(next(0, 3.99f))], 1, .3f, 4});
        for (float y : {7.f, 0.f, -7.f})
            note.stroke({{-12, y}, {next(3, 12), y}}, 1.8f, Paint(0x8a6848u, .7f));
        note.fill(oval({0, 17}, 3, 3), {0xd8403cu, .8f, .7f, 1});
    }
    kit::lantern(p, {-262, 392}, 48);
}

constexpr Kind things[] = {
    {"questBoard", questBoard, Kind::Endless},
    {"storyGround", storyGround, Kind::Whole},
    {"questGround", questGround, Kind::Whole},
};
} // namespace

FeatureArt QuestArt() { return {.things = things}; }
