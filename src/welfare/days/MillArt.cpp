// The mill on the page of today's tasks: a brook drives its wheel, and in the yard stands a sack for each task.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint linenColor(0xf0d8a8u), grain(0xf4b83cu), timber(0x8a5a3au);

// --- the sacks ---

constexpr float mouth = 92; // where an open sack ends and a full one is tied

// A sack stands a little crooked. upperEdge: from the left to the right.
Path body(std::vector<Vec2> upperEdge) {
    const Path below{{90, 26}, {97, -60}, {91, -138}, {97, -166}, {97, -166}, {74, -162}, {0, -169}, {-70, -163},
        {-94, -169}, {-94, -169}, {-88, -140}, {-95, -60}, {-91, 20}};
    upperEdge.insert(upperEdge.end(), below.begin(), below.end());
    return curve(upperEdge);
}

void linen(const Pen& p, const Path& outline, Paint c) {
    p.fill(outline, {c, 2.2f, 1, 20});
    const Pen in = p.inside(outline);
    for (float at = -168; at < 132; at += 6) { // rough threads
        in.stroke({{-100, at + 5}, {0, at - 3}, {100, at + 4}}, 1, Paint(0x7a5428u, .13f));
        in.stroke({{at * .6f + 10, 130}, {at * .66f + 11, 0}, {at * .6f + 10, -170}}, 1, white.with(.14f));
    }
    for (float y = -146; y < 64; y += 15) // a seam
        in.stroke({{-81, y}, {-76, y + 8}}, 2.6f, Paint(0x9a6c38u, .8f));
    const Paint fold(0x8a6034u, .4f);
    in.stroke({{92, -162}, {66, -148}, {54, -124}}, 3, fold);
    in.stroke({{-90, -164}, {-60, -152}, {-44, -132}}, 3, fold);
    in.stroke({{93, 0}, {76, -10}, {68, -30}}, 3, fold);
}

void tied(const Pen& p) {
    const Paint c = mix(linenColor, Paint(0xffd460u), .5f), ribbon(0xe0483cu);
    linen(p, body({{-80, 56}, {-40, 78}, {-28, mouth}, {-28, mouth}, {28, mouth}, {28, mouth}, {42, 78}, {80, 58}}), c);
    for (float x : {-60.f, -34.f, -10.f, 14.f, 38.f, 62.f}) // gathered
        p.stroke({{x * .42f, 78}, {x * .8f, 62}, {x, 40 + std::abs(x) * .1f}}, 2.4f, Paint(0x8a6034u, .5f));
    p.fill(curve({{-28, mouth}, {-28, mouth}, {-50, 130}, {-50, 130}, {-28, 123}, {-12, 134}, {8, 124}, {26, 133},
               {48, 125}, {48, 125}, {28, mouth}, {28, mouth}}),
        {c, 2.2f, 1, 10});
    for (float x : {-16.f, 2.f, 18.f})
        p.stroke({{x, 104}, {x * 1.5f, 120}}, 2.4f, Paint(0x8a6034u, .5f));
    for (float s : {-1.f, 1.f})
        p.fill({{s * 40, 104}, {s * 76, 98}, {s * 64, 87}, {s * 74, 74}, {s * 40, 78}},
            {mix(ribbon, dark, .2f), 1.6f, .7f, 5});
    p.fill(slab({-52, 76}, {52, 108}, 7), {ribbon, 2, .9f, 7});
}

void open(const Pen& p, float full) { // full: from 0 to 1
    p.fill(oval({-2, mouth + 4}, 80, 25, 3), {0x54382cu, 2.2f, .3f, 8});
    const Path heap = curve({{-78, mouth - 4}, {-44, mouth + 6 + 18 * full}, {0, mouth + 8 + 42 * full},
        {44, mouth + 6 + 18 * full}, {76, mouth - 2}, {0, mouth - 40}});
    if (full > 0) {
        p.fill(heap, {grain, 1.8f, 1, 12});
        Luck next{4};
        for (int i = 0; i < 46; ++i)
            p.inside(heap).fill(oval({next(-70, 70), next(mouth - 16, mouth + 50)}, 4.6f, 2.4f, next(0, 180)),
                {mix(grain, white, next(0, .6f)), .7f, .5f, 2});
    }
    linen(p, body({{-84, mouth - 8}, {-44, mouth - 23}, {0, mouth - 27}, {44, mouth - 22}, {82, mouth - 6}}),
        linenColor);
    p.band({{-81, mouth + 2}, {-62, mouth - 12}, {-30, mouth - 21}, {2, mouth - 20}, {36, mouth - 21}, {64, mouth - 9},
               {79, mouth + 4}},
        17, {mix(linenColor, white, .3f), 2, 1, 7}); // rolled down
}

// number: how full it is, up to 100
void sack(const Thing& t) {
    const Pen p = t.pen.moved({0, 18}); // more of it is below than above
    const float full = float(t.number) / 100;
    p.moved({0, -164}, 0, {1, .13f})
        .area(oval({0, 0}, 112, 112), outwards({0, 0}, 112, {dark.with(.7f), dark.with(.6f), dark.with(0)}));
    full == 1 ? tied(p) : open(p, full);
}

// --- the mill ---

void wheel(const Thing& t) {
    const Pen p = t.pen.moved({0, 0}, 8, {.74f, .74f});
    for (int i = 0; i < 12; ++i) {
        const Pen arm = p.moved({0, 0}, float(i) * 30);
        if (i % 2 == 0) arm.fill(plank({0, 0}, {0, 52}, 5, 5), {timber, 1, .6f, 3});
        arm.fill(slab({-12, 50}, {12, 64}, 2), {0xa8744cu, 1.1f, .7f, 4});
    }
    p.fill(oval({0, 0}, 54, 54), {0xb88458u, 1.3f, .8f, 4}, oval({0, 0}, 46, 46));
    p.fill(oval({0, 0}, 10, 10), {0x6c4c3cu, 1.2f, .8f, 4});
}

struct Mill {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};

    void evening() const { // the awning of the booth covers everything above y 328
        p.area(kit::whole(p), along({0, 340}, {0, 150}, {0xf09c5cu, 0xffc88cu, 0xfff0c4u}));
        kit::sun(p, {214, 250}, 26, kit::daylight);
        kit::cloud(p, {126, 290}, 120, white.with(.7f));
        kit::cloud(p, {-250, 276}, 130, white.with(.7f));
        kit::hills(p, 190, 20, 5, 0xd8a878u, 0xb8b070u);
        kit::hills(p, 164, 14, 9, 0xa8b868u, 0x6c9c5cu);
        kit::sideBySide(p, 640, [](const Pen& in, int number) {
            for (float x : {-304.f, -256.f, 262.f, 306.f})
                kit::tree(in, {x, 150 + x * .02f}, 96, kit::Leaves, x < 0 ? 0x7ca050u : 0xc88c48u);
            if (number) kit::windmill(in.moved({0, 0}), {20, 158}, Paint(0xffd8a0u, .3f));
        });
    }
    void house() const {
        const Pen in = p.moved({-40, 128});
        in.fill(box({-92, 0}, {70, 96}), {0xf2e2c4u, 1.6f, .6f, 12});
        for (float x : {-92.f, -38.f, 16.f, 62.f})
            in.fill(box({x, 0}, {x + 8, 96}), {timber, 1, .6f, 3});
        in.fill(box({-92, 44}, {70, 52}), {timber, 1, .6f, 3});
        in.fill({{-112, 88}, {-66, 168}, {48, 168}, {92, 88}}, {0xc8584cu, 1.7f, .8f, 14});
        for (float y : {104.f, 122.f, 140.f, 156.f})
            in.stroke({{-104 + (y - 88) * .55f, y}, {84 - (y - 88) * .55f, y}}, 2, Paint(0x7c2c30u, .45f));
        in.fill(slab({-30, 0}, {8, 42}, 3), {0x6c4430u, 1.3f, .6f, 5});
        for (float x : {-74.f, 34.f}) {
            in.fill(slab({x - 12, 58}, {x + 14, 82}, 3), {0xffe08cu, 1.3f, .3f, 4});
            in.stroke({{x + 1, 58}, {x + 1, 82}}, 2, timber);
        }
    }
    void brook() const {
        const Path bed = curve({{40, 148}, {160, 132}, {330, 140}, {330, 52}, {120, 50}, {20, 84}, {14, 118}});
        p.fill(bed, {0x4ca8d4u, 1.4f, .5f, 10});
        const Pen water = p.inside(bed);
        Luck next{12};
        for (int i = 0; i < 26; ++i) {
            const Vec2 at{next(20, 320), next(56, 140)};
            water.stroke({at, at + Vec2{next(14, 36), 0}}, 2.4f, white.with(next(.25f, .7f)));
        }
    }
};

void yard(const Thing& t) { // the boards on which the sacks stand
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    constexpr float far = 70, near = 124; // width of a board at the mill, and at the lower edge
    Luck next{9};
    for (int i = int(low.x / far) - 1; float(i) * far < high.x; ++i)
        p.fill({{float(i) * far, high.y}, {float(i + 1) * far, high.y}, {float(i + 1) * near, low.y},
                   {float(i) * near, low.y}},
            {mix(Paint(0xc88450u), Paint(0x9c5838u), next(0, .6f)), 1.2f, .6f, 6});
    p.area(kit::whole(p), Paint(0xffc070u, .2f), Paint(0x481c30u, .45f), low.y, high.y);
    for (float wide : {1.f, .8f, .6f}) { // light from the door, with soft edges
        const Path shine{{-62 - 40 * wide, high.y}, {-62 + 40 * wide, high.y}, {-80 + 250 * wide, low.y},
            {-80 - 250 * wide, low.y}};
        p.area(shine, Paint(0xffe8a8u, .2f), Paint(0xffe8a8u, 0), low.y + 200, high.y);
    }
    for (int i = 0; float(i) < t.half.x * .28f; ++i) // spilled grain
        p.fill(oval({next(low.x, high.x), next(low.y, high.y)}, 4, 2.2f, next(0, 180)), {grain, .6f, .6f, 2});
    kit::sideBySide(p, 640, [](const Pen& in, int number) { // beside the tasks: what is ready for the market
        for (int row = 0; row < 4 && number; ++row)
            for (int i = row; i < 4; ++i)
                tied(in.moved({(float(i) - float(row) / 2 - 1.5f) * 92, 60 + 78 * float(row)}, 0, {.45f, .45f}));
    });
}

void mill(const Thing& t) {
    const Mill all{t.pen};
    all.evening();
    all.house();
    all.brook();
    for (float x : {-196.f, -156.f, -232.f})
        tied(all.p.moved({x, 160}, 0, {.26f, .26f}));
}

// --- what stands in the yard where no sack is ---

void scales(const Pen& p) {
    p.fill(slab({-34, -96}, {34, -82}, 5), {timber, 1.8f, .8f, 6});
    p.fill(plank({0, -84}, {0, 66}, 7, 5), {gold, 1.6f, .9f, 4});
    p.fill(plank({-72, 44}, {72, 62}, 5, 5), {gold, 1.6f, .9f, 4});
    for (float s : {-1.f, 1.f}) {
        const Vec2 hook{s * 70, 53 + s * 9};
        for (float x : {-26.f, 26.f})
            p.stroke({hook, hook + Vec2{x, -62}}, 2, dark);
        p.fill(curve({hook + Vec2{-34, -62}, hook + Vec2{-34, -62}, hook + Vec2{34, -62}, hook + Vec2{34, -62},
                   hook + Vec2{0, -86}}),
            {gold, 1.6f, .9f, 5});
    }
    p.fill(oval({0, 66}, 9, 9), {gold, 1.6f, .9f, 4});
}

void barrow(const Pen& p) {
    p.fill(plank({-20, -66}, {92, -20}, 5, 5), {timber, 1.6f, .8f, 4});
    p.fill(plank({50, -44}, {56, -94}, 5, 5), {timber, 1.6f, .8f, 4});
    tied(p.moved({8, 30}, 6, {.44f, .44f}));
    p.fill({{-72, 8}, {72, 16}, {48, -46}, {-40, -54}}, {0xb87c48u, 2, .9f, 9});
    p.fill(plank({-76, 8}, {76, 16}, 6, 6), {mix(timber, white, .2f), 1.6f, .9f, 4});
    p.fill(oval({-48, -66}, 28, 28), {timber, 2, .9f, 5}, oval({-48, -66}, 19, 19));
    for (float turn : {0.f, 60.f, 120.f})
        p.moved({-48, -66}, turn).fill(plank({-20, 0}, {20, 0}, 3, 3), {timber, 1, .6f, 2});
}

void millersCat(const Pen& p) { // asleep on a sack that fell over
    linen(p.moved({-17, -52}, 90, {.5f, .6f}), body({{-80, 100}, {0, 112}, {80, 100}}), linenColor);
    kit::thing({.pen = p}, p, "morningCat", {0, 24}, 1.3f, 0x8c8078u);
}

void pastime(const Thing& t) { // number: which one
    constexpr void (*all[])(const Pen&) = {scales, barrow, millersCat};
    t.pen.moved({0, -92}, 0, {1, .14f})
        .area(oval({0, 0}, 96, 96), outwards({0, 0}, 96, {dark.with(.6f), dark.with(.5f), dark.with(0)}));
    all[size_t(t.number) % std::size(all)](t.pen);
}

constexpr Kind things[] = {{"mill", mill, Kind::Endless}, {"millWheel", wheel},
    {"millRest", pastime, Kind::Layer, false, 200}, {"millYard", yard, Kind::Layer},
    {"millSack", sack, Kind::Layer, false, 204}};
} // namespace

FeatureArt MillArt() { return {.things = things}; }
