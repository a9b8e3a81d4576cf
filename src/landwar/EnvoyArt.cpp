// A bridge between two camps, the background for choosing an ally or a rival.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void envoyBridge(const Thing& t) {
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 568}, {0, 340}, {0x4c78c0u, 0xa8c4e4u, 0xffe8c0u}));
    kit::sun(p, {0, 420}, 30, kit::daylight);
    kit::cloud(p, {-190, 490}, 140, white.with(.8f));
    kit::cloud(p, {170, 504}, 120, white.with(.8f));
    kit::hills(p, 372, 22, 4, 0x8cacc8u, 0x88b0a8u);
    kit::hills(p, 338, 8, 9, 0x80b47cu, 0x5c9460u);
    const Path river =
        curve({{-40, 336}, {40, 336}, {66, 300}, {150, 250}, {190, 190}, {-190, 190}, {-150, 250}, {-66, 300}});
    p.fill(river, {0x58a8d8u, 1.4f, .5f, 10});
    const Pen water = p.inside(river);
    Luck next{14};
    for (int i = 0; i < 24; ++i) {
        const Vec2 at{next(-150, 130), next(200, 326)};
        water.stroke({at, at + Vec2{next(14, 34), 0}}, 2.2f, white.with(next(.25f, .6f)));
    }
    for (float side : {-1.f, 1.f}) {
        const Paint cloth = side < 0 ? Paint(0x4c80dcu) : Paint(0xd8584cu);
        kit::thing(t, p, "tent", {side * 268, 300}, 1.15f, cloth, 5);
        kit::thing(t, p, "tent", {side * 196, 316}, .82f, cloth, 8);
        p.fill(plank({side * 150, 276}, {side * 150, 424}, 7, 5), {wood, 1.3f, .7f, 3});
        kit::banner(p, {side * 150, 420}, 46, 84, cloth, side < 0 ? kit::Star : kit::Crown, kit::Split);
        kit::crowd(p, {side * 306, 262}, {side * 198, 262}, 54, 4, side < 0 ? 3 : 8, cloth);
    }
    const Path arch = curve({{-176, 240}, {-176, 240}, {-100, 268}, {0, 278}, {100, 268}, {176, 240}, {176, 240},
        {176, 214}, {176, 214}, {90, 240}, {0, 250}, {-90, 240}, {-176, 214}, {-176, 214}});
    p.fill(arch, {0xc0a488u, 1.7f, .7f, 10});
    const Pen stones = p.inside(arch);
    for (float x = -170; x < 176; x += 26)
        stones.stroke({{x, 205}, {x * .96f, 285}}, 1.6f, Paint(0x6c5448u, .5f));
}

constexpr Kind things[] = {{"envoyBridge", envoyBridge, Kind::Endless}};
} // namespace

FeatureArt EnvoyArt() { return {.things = things}; }
