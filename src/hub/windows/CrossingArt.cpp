// A crossroads before the town, with a guide: the scene above the ways to become stronger.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void way(const Pen& p, Vec2 far, float from) { // from the crossroads to the hills
    const Vec2 near{from, 250};
    p.area(curve({near - Vec2{34, 0}, (near + far) * .5f - Vec2{15, -4}, far - Vec2{4, 0}, far + Vec2{4, 0},
               (near + far) * .5f + Vec2{15, 4}, near + Vec2{34, 0}}),
        along(far, near, {0xf4e0b0u, 0xe0bc88u}));
}

void crossing(const Thing& t) {
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 568}, {0, 330}, {0x4c8cd8u, 0x9cccf0u, 0xfff0c8u}));
    kit::rays(p, {210, 400}, 420, 16, Paint(0xfff0b0u, .22f));
    kit::sun(p, {210, 400}, 30, kit::daylight);
    kit::cloud(p, {-210, 486}, 150, white.with(.9f));
    kit::cloud(p, {60, 520}, 110, white.with(.8f));
    kit::hills(p, 366, 26, 5, 0x8cb8c8u, 0x9cc8a8u);
    kit::castle(p, {-120, 362}, 70, 0x88a8ccu, 6);
    kit::hills(p, 340, 12, 8, 0x84b868u, 0x5c9c58u);
    for (auto [x, from] : {std::pair{-270.f, -60.f}, {-120.f, -20.f}, {60.f, 20.f}, {280.f, 60.f}})
        way(p, {x, 338}, from);
    kit::thing(t, p, "forge", {-258, 322}, .72f, 0x6c88b0u);
    kit::thing(t, p, "tavern", {86, 326}, .66f, 0xd06058u);
    kit::thing(t, p, "tent", {272, 318}, .62f, 0xe09840u);
    Luck next{19};
    for (int i = 0; i < 70; ++i)
        kit::tuft(p, {next(-320, 320), next(236, 322)}, next(7, 13),
            mix(Paint(0x4c8c50u), Paint(0xa8d078u), next(0, 1)));
    kit::tree(p, {-304, 262}, 130, kit::Leaves, 0x4c9460u);
    const Pen post = p.moved({0, 240});
    kit::pool(post, {0, 0}, 90, dark.with(.35f));
    post.fill(plank({0, -8}, {0, 176}, 7, 6), {wood, 1.6f, .8f, 5});
    struct Arm {
        float y, side;
        unsigned color;
    };
    for (auto [y, side, color] : {Arm{156, 1, 0xe86a5cu}, {132, -1, 0x5c94e0u}, {108, 1, 0xf0b848u},
             {84, -1, 0x6cb870u}, {60, 1, 0xa87cd8u}, {36, -1, 0xe89a5cu}}) {
        const Pen arm = post.moved({0, y}, side * 5, {side, 1});
        arm.fill({{-24, -10}, {-24, 10}, {66, 10}, {80, 0}, {66, -10}}, {color, 1.5f, .7f, 6});
        arm.fill(slab({-12, -2.5f}, {54, 2.5f}, 2), {white.with(.75f), 0, 0});
    }
}

constexpr Kind things[] = {{"guideCrossing", crossing, Kind::Endless}};
} // namespace

FeatureArt CrossingArt() { return {.things = things}; }
