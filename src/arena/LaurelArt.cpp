// The shop for laurels: in the wall of the arena, champions of marble hold the goods over their heads. Whoever has sold
// everything wears a laurel.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint marble(0xe4dce4u), stone(0xdcbc94u), leaves(0x4c8c58u);

void laurelTree(const Pen& pen, Vec2 at, float size) { // in a tub, cut into a ball
    const Pen p = pen.moved(at, 0, {size / 100, size / 100});
    kit::pool(p, {0, 0}, 90, dark.with(.6f));
    p.fill(limb({0, 20}, {0, 50}, 4, 3), {0x7a5440u, 1.2f, .7f, 4});
    p.fill(kit::leafy({0, 72}, 30, 29, 4, 17), {leaves, 1.5f, .9f, 16});
    Luck next{3};
    for (int i = 0; i < 34; ++i) {
        const float a = next(0, 6.28f), far = 26 * std::sqrt(next(0, 1));
        p.fill(oval({std::cos(a) * far, 72 + std::sin(a) * far}, 2.2f, 5, next(-70, 70)),
            {i % 7 ? mix(leaves, 0xd8e890u, next(.1f, .6f)) : gold, .4f, .5f, 2});
    }
    p.fill({{-20, 26}, {20, 26}, {15, 0}, {-15, 0}}, {marble, 1.4f, .8f, 8});
    p.fill(slab({-22, 22}, {22, 30}, 3), {mix(marble, white, .3f), 1.4f, .7f, 4});
}

void column(const Pen& p, Vec2 foot, float high) {
    const Vec2 top = foot + Vec2{0, high};
    const Paint light = mix(stone, white, .45f);
    p.fill(box(foot - Vec2{13, 0}, top + Vec2{13, 0}), {light, 1.5f, .9f, 9});
    for (float x : {-6.f, 0.f, 6.f})
        p.stroke({foot + Vec2{x, 12}, top + Vec2{x, -14}}, 1.8f, mix(stone, dark, .16f));
    p.fill(slab(foot + Vec2{-17, 0}, foot + Vec2{17, 10}, 3), {light, 1.4f, .8f, 4});
    p.fill(slab(top + Vec2{-18, -11}, top + Vec2{18, 0}, 3), {light, 1.4f, .8f, 4});
}

void monument(const Pen& pen, Vec2 at) { // a column that carries a sun
    const Pen p = pen.moved(at, 0, {1.6f, 1.6f});
    kit::pool(p, {0, 0}, 96, dark.with(.6f));
    column(p, {0, 0}, 120);
    kit::sign(p, {0, 136}, 17, kit::Sun);
}

void ground(const Thing& t) { // sand around the wall of fame, with laurels
    const Pen& p = t.pen;
    const float w = t.half.x + 9, h = t.half.y + 9;
    p.area(box({-w, -h}, {w, h}), along({0, h}, {0, -h}, {0xf0cf98u, 0xdcae80u, 0x9a7078u}));
    Luck next{17};
    for (int i = 0; i < int(w / 3); ++i)
        p.fill(oval({next(-w, w), next(-h, h)}, next(4, 16), next(1, 3)),
            {Paint(next(0, 1) < .4f ? 0xfff0cau : 0xa87850u, next(.1f, .3f)), 0, 0});
    for (float side : {-1.f, 1.f}) // seen in a wider window
        for (Vec2 at : {Vec2{400, 270}, {620, 200}, {880, 270}, {400, -50}, {620, -120}, {880, -50}}) {
            const Vec2 place{side * at.x, at.y};
            at.x == 620 ? monument(p, place) : laurelTree(p, place, 190);
        }
    kit::sideBySide(p, 204, [](const Pen& in, int) { laurelTree(in, {0, -418}, 168); }); // and in a higher one
    p.area(box({-w, h - 66}, {w, h - 20}), dark.with(.4f), dark.with(0), h - 66, h - 20);
    p.fill(box({-w, h - 26}, {w, h - 4}), {mix(stone, white, .4f), 1.6f, .8f, 7}); // on which the keeper stands
}

void bay(const Thing& t) { // 216 by 372, of a wall that goes on in all directions: an opening above a tablet
    const Pen& p = t.pen;
    constexpr float end = 116, sill = -24, lintel = 166, foot = -196;
    p.area(box({-end, sill}, {end, lintel + 9}), along({0, lintel}, {0, sill}, {0x5c8cd0u, 0xa4c4e4u, 0xffdca8u}));
    for (float side : {-1.f, 1.f})
        column(p, {side * 104, sill}, lintel - sill);
    p.fill(box({-end, lintel}, {end, 200}), {mix(stone, white, .25f), 1.5f, .7f, 7});
    p.fill(box({-end, foot}, {end, sill}), {stone, 1.5f, .6f, 10});
    p.fill(box({-end, sill - 6}, {end, sill + 6}), {mix(stone, white, .45f), 1.5f, .7f, 5});
    p.fill(box({-end, -186}, {end, -178}), {mix(stone, white, .45f), 1.5f, .7f, 4});
    p.fill(slab({-91, -174}, {91, -33}, 7), {0xfff4e0u, 1.4f, .5f, 8});
}

// Half of a figure, whose legs are in the pedestal. Without a laurel it holds something over its head.
void champion(const Pen& p, float high, int number, bool crowned) {
    const Paint light = mix(marble, white, .4f);
    if (!crowned)
        for (float side : {-1.f, 1.f}) {
            const Vec2 shoulder{side * 20, -4}, elbow{side * 62, 24}, hand{side * 44, 78};
            p.fill(limb(shoulder, elbow, 10, 9), {marble, 1.5f, .8f, 7});
            p.fill(limb(elbow, hand, 9, 7), {marble, 1.5f, .8f, 7});
            p.fill(oval(hand + Vec2{-side * 2, 4}, 9, 8), {light, 1.5f, .8f, 6});
        }
    p.fill(curve({{-36, -40}, {-36, -14}, {-22, 2}, {0, 6}, {22, 2}, {36, -14}, {36, -40}}), {light, 1.5f, .8f, 9});
    for (float x : {-16.f, -2.f, 12.f}) // folds of the cloth over one shoulder
        p.stroke({{x - 18, 0}, {x - 4, -14}, {x + 12, -34}}, 2, mix(marble, dark, .3f));
    Figure f{.kind = "folk", .seed = unsigned(number * 7919 + 13)};
    if (crowned) f.headwear = Headwear::Wreath;
    Pose pose;
    pose.hands = Hands::Empty;
    pose.front = pose.back = 0;
    pose.eyes = Eyes::Closed;
    const Body one{p.moved({0, -62}, 0, {high / 100, high / 100}), f, pose, {marble, light, 0xb8a8c0u}, light,
        mix(marble, dark, .16f), 0xb8a8c0u, number % 2 == 0};
    people()[0].draw(one);
}

void side(const Thing& t) { // the end of the wall, as high as the picture
    const Pen& p = t.pen;
    const float high = t.half.y + 30;
    p.moved({0, -high}, 0, {t.half.x / 15, 1})
        .fill(box({-13, 0}, {13, high * 2}), {mix(stone, white, .45f), 1.5f, .9f, 9});
    for (float x : {-5.f, 0.f, 5.f})
        p.stroke({{x, -high}, {x, high}}, 1.8f, mix(stone, dark, .16f));
}

void statue(const Thing& t) { // 164 by 190. number: who it is; 10 and more: crowned
    const Pen& p = t.pen;
    constexpr float sill = -92;
    const Path above = box({-99, sill}, {99, 99});
    champion(p.inside(above).moved({0, sill + 20}), 132, std::max(t.number, 0) % 10, t.number >= 10);
}

void hedge(const Thing& t) { // at the lower edge, before everything
    const Pen& p = t.pen;
    const float w = t.half.x + 9, top = t.half.y - 6;
    p.fill(box({-w, -t.half.y - 9}, {w, top - 5}), {mix(leaves, dark, .3f), 1.4f, .5f, 8});
    Luck next{8};
    for (float x = -w; x < w; x += 5)
        p.fill(oval({x, next(-t.half.y, top - 5)}, 3, 7, next(-60, 60)),
            {int(x / 5) % 9 ? mix(leaves, 0xd8e890u, next(0, .5f)) : gold, .6f, .6f, 3});
}

constexpr Kind things[] = {
    {"laurelGround", ground, Kind::Layer},
    {"laurelBay", bay, Kind::Layer},
    {"laurelSide", side, Kind::Layer},
    {"laurelHedge", hedge, Kind::Layer},
    {"laurelStatue", statue, Kind::Layer},
};
} // namespace

FeatureArt LaurelArt() { return {.things = things}; }
