// The mill on the page of today's tasks: a brook drives its wheel, and sacks stand at the door.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void wheel(const Pen& pen, Vec2 at, float r) {
    const Pen p = pen.moved(at, 8, {r / 60, r / 60});
    for (int i = 0; i < 12; ++i) {
        const Pen arm = p.moved({0, 0}, float(i) * 30);
        if (i % 2 == 0) arm.fill(plank({0, 0}, {0, 52}, 5, 5), {0x8a5a3au, 1, .6f, 3});
        arm.fill(slab({-12, 50}, {12, 64}, 2), {0xa8744cu, 1.1f, .7f, 4});
    }
    p.fill(oval({0, 0}, 54, 54), {0xb88458u, 1.3f, .8f, 4}, oval({0, 0}, 46, 46));
    p.fill(oval({0, 0}, 10, 10), {0x6c4c3cu, 1.2f, .8f, 4});
}

void sack(const Pen& pen, Vec2 at, float size) {
    const Pen p = pen.moved(at, 0, {size / 40, size / 40});
    p.fill(curve({{-17, 0}, {-19, 14}, {-13, 28}, {-7, 33}, {-11, 41}, {11, 41}, {7, 33}, {13, 28}, {19, 14}, {17, 0}}),
        {0xe8cc98u, 1.3f, .8f, 9});
    p.stroke({{-8, 33}, {8, 33}}, 3, 0xa8643cu);
}

void mill(const Thing& t) { // the awning of the booth covers everything above y 328
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 340}, {0, 150}, {0xf09c5cu, 0xffc88cu, 0xfff0c4u}));
    kit::sun(p, {214, 250}, 26, kit::daylight);
    kit::cloud(p, {126, 290}, 120, white.with(.7f));
    kit::cloud(p, {-250, 276}, 130, white.with(.7f));
    kit::hills(p, 190, 20, 5, 0xd8a878u, 0xb8b070u);
    kit::hills(p, 164, 14, 9, 0xa8b868u, 0x6c9c5cu);
    for (float x : {-304.f, -256.f, 262.f, 306.f})
        kit::tree(p, {x, 150 + x * .02f}, 96, kit::Leaves, x < 0 ? 0x7ca050u : 0xc88c48u);

    const Pen house = p.moved({-40, 128});
    house.fill(box({-92, 0}, {70, 96}), {0xf2e2c4u, 1.6f, .6f, 12});
    for (float x : {-92.f, -38.f, 16.f, 62.f})
        house.fill(box({x, 0}, {x + 8, 96}), {0x8a5a3au, 1, .6f, 3});
    house.fill(box({-92, 44}, {70, 52}), {0x8a5a3au, 1, .6f, 3});
    house.fill({{-112, 88}, {-66, 168}, {48, 168}, {92, 88}}, {0xc8584cu, 1.7f, .8f, 14});
    for (float y : {104.f, 122.f, 140.f, 156.f})
        house.stroke({{-104 + (y - 88) * .55f, y}, {84 - (y - 88) * .55f, y}}, 2, Paint(0x7c2c30u, .45f));
    house.fill(slab({-30, 0}, {8, 42}, 3), {0x6c4430u, 1.3f, .6f, 5});
    for (float x : {-74.f, 34.f}) {
        house.fill(slab({x - 12, 58}, {x + 14, 82}, 3), {0xffe08cu, 1.3f, .3f, 4});
        house.stroke({{x + 1, 58}, {x + 1, 82}}, 2, 0x8a5a3au);
    }
    const Path brook = curve({{40, 148}, {160, 132}, {330, 140}, {330, 52}, {120, 50}, {20, 84}, {14, 118}});
    p.fill(brook, {0x4ca8d4u, 1.4f, .5f, 10});
    const Pen water = p.inside(brook);
    Luck next{12};
    for (int i = 0; i < 26; ++i) {
        const Vec2 at{next(20, 320), next(56, 140)};
        water.stroke({at, at + Vec2{next(14, 36), 0}}, 2.4f, white.with(next(.25f, .7f)));
    }
    wheel(p, {78, 168}, 68);
    kit::dust(p, {78, 100}, 60, 0xd8f2ffu);
    sack(p, {-190, 108}, 46);
    sack(p, {-154, 100}, 50);
    sack(p, {-116, 108}, 42);
    for (int i = 0; i < 50; ++i)
        kit::tuft(p, {next(-320, 10), next(60, 112)}, next(6, 12), mix(Paint(0x5c9048u), Paint(0xd4d878u), next(0, 1)));
}

constexpr Kind things[] = {{"mill", mill, Kind::Endless}};
} // namespace

FeatureArt MillArt() { return {.things = things}; }
