// The meadow outside the town, where friends sit on a blanket below the lanterns of an old tree.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void blanket(const Pen& pen, Vec2 at, float w) {
    const Pen p = pen.moved(at, 0, {w / 200, w / 200});
    p.fill({{-92, -22}, {-70, 22}, {70, 22}, {92, -22}}, {0xe86a64u, 1.1f, .4f, 8});
    const Pen in = p.inside({{-92, -22}, {-70, 22}, {70, 22}, {92, -22}});
    for (float x = -80; x < 90; x += 27)
        in.area({{x * 1.13f, -22}, {x * .86f, 22}, {x * .86f + 9, 22}, {x * 1.13f + 12, -22}}, Paint(0xfff2dcu, .7f),
            Paint(0xfff2dcu, .7f), 0, 1);
    for (float y : {-12.f, 8.f})
        in.area(box({-100, y}, {100, y + 6}), Paint(0xfff2dcu, .45f), Paint(0xfff2dcu, .45f), 0, 1);
}

void picnic(const Thing& t) {
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 560}, {0, 300}, {0x16205cu, 0x34488eu, 0x7c7cc0u, 0xf0a890u}));
    kit::stars(p, 400, 70, 14);
    kit::hills(p, 372, 24, 6, 0x5a64a8u, 0x4a6c98u);
    kit::castle(p, {-60, 366}, 80, 0x4c5496u, 6);
    kit::hills(p, 330, 14, 9, 0x3f7c88u, 0x2c5878u);
    Luck next{8};
    for (int i = 0; i < 90; ++i)
        kit::tuft(p, {next(-320, 320), next(210, 326)}, next(8, 15),
            mix(Paint(0x2c6878u), Paint(0x6cb498u), next(0, .8f)));
    kit::tree(p, {262, 262}, 268, kit::Leaves, 0x3c7c70u, 0xffdc98u);
    kit::tree(p, {-300, 296}, 120, kit::Leaves, 0x34687cu);
    for (Vec2 at : {Vec2{188, 430}, {234, 402}, {306, 420}}) {
        p.stroke({at, at + Vec2{0, 40}}, 1.6f, dark.with(.6f));
        kit::lantern(p, at, 44);
    }
    kit::pool(p.light(), {-20, 266}, 620, Paint(0xffc070u, .5f));
    blanket(p, {-22, 264}, 470);
    const Pen pie = p.moved({-22, 252});
    pie.fill(oval({0, 0}, 26, 8), {0xe0e4f4u, 1.1f, .6f, 4});
    pie.fill(curve({{-19, 2}, {-14, 13}, {0, 17}, {14, 13}, {19, 2}, {0, -3}}), {0xe0a050u, 1.1f, .7f, 5});
}

constexpr Kind things[] = {{"picnic", picnic, Kind::Endless}};
} // namespace

FeatureArt PicnicArt() { return {.things = things}; }
