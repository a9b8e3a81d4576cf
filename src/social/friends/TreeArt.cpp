// The old tree outside the town, on whose branches friends sit in the evening.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint bark(0x6c4a4cu), leaf(0x2c6468u), lampLight(0xffc070u);

void foliage(const Pen& p, Vec2 at, float r, Paint color, unsigned seed) { // quiet, as words stand before it
    Luck next{seed};
    for (int i = 0; i < 12; ++i) {
        const Vec2 by{next(-1, 1) * r, next(-.7f, .7f) * r};
        p.fill(kit::leafy(at + by, r * next(.4f, .6f), r * next(.3f, .5f), seed + unsigned(i), 9), {color, 0, 0});
    }
}

void tree(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    const float meadow = p.low().y + 168;
    p.area(kit::whole(p), along({0, 568}, {0, meadow}, {0x10184cu, 0x162058u, 0x1e2c6cu, 0x2c3c80u, 0x4a5094u}));
    kit::stars(p, meadow + 200, 90, 14);
    kit::sun(p, {70, meadow + 190}, 54, {0xffe8b0u, Paint(0xa088d8u, .7f), true});
    kit::hills(p, meadow + 70, 30, 6, 0x34447cu, 0x28406cu);
    kit::castle(p, {-190, meadow + 66}, 90, 0x34407cu, 6);
    kit::hills(p, meadow + 24, 14, 9, 0x24506cu, 0x1a3850u);
    Luck next{8};
    for (int i = 0; i < kit::many(p, 70); ++i)
        kit::tuft(p, {next(low.x, high.x), next(low.y, meadow + 20)}, next(8, 15),
            mix(Paint(0x204c60u), Paint(0x3c8078u), next(0, .8f)));
    constexpr float beside = 420; // more trees, seen in a wide window
    for (float x = beside; x < high.x + 150; x += next(150, 260))
        for (float side : {-1.f, 1.f}) {
            const Vec2 at{side * x, meadow - next(0, 60)};
            kit::tree(p, at, next(220, 330), kit::Leaves, 0x1c4060u, 0x3c6c80u);
            p.light().glow(at + Vec2{60, 96}, 90, lampLight.with(.5f));
            kit::lantern(p, at + Vec2{60, 116}, 40);
        }
    unsigned seed = 0;
    for (Paint tone : {Paint(0x16385cu), Paint(0x1c4662u), Paint(0x24586au)}) { // the crown, behind its branches
        const float inmost = 90 + 80 * float(seed > 0) + 50 * float(seed > 18);
        for (float y = high.y; y > meadow + 290; y -= 120)
            for (float side : {-1.f, 1.f})
                foliage(p, {side * next(inmost, 320), y + next(-40, 40)}, next(70, 110), tone, ++seed);
    }
    const Path trunk{{-30, high.y}, {30, high.y}, {34, meadow + 60}, {58, meadow - 10}, {96, meadow - 44},
        {20, meadow - 26}, {-30, meadow - 40}, {-90, meadow - 30}, {-52, meadow}, {-34, meadow + 60}};
    p.fill(trunk, {bark, 2, .8f, 24});
    const Pen in = p.inside(trunk);
    for (int i = 0; i < 60; ++i) {
        const Vec2 at{next(-30, 30), next(meadow, high.y)};
        in.stroke({at, at + Vec2{next(-4, 4), 22}, at + Vec2{next(-4, 4), 48}}, 2, dark.with(.25f));
    }
    for (float y = meadow + 130; y < high.y; y += 180) // the light of the lanterns
        in.light().glow({-30, y}, 110, lampLight.with(.5f));
    for (int i = 0; i < kit::many(p, 46); ++i) { // fireflies
        const Vec2 at{next(low.x, high.x), next(low.y, high.y - 200)};
        p.light().glow(at, next(7, 13), Paint(0xf0e070u, .8f));
        p.fill(oval(at, 1.5f, 1.5f), {0xfff8c0u, 0, 0});
    }
}

enum Looks { Blossoms = 1, ToTheLeft = 2 };

void branch(const Thing& t) { // number: its Looks added. It grows from the trunk
    const Pen p = t.number & ToTheLeft ? t.pen.moved({0, 0}, 0, {-1, 1}) : t.pen;
    const float from = -t.half.x, to = t.half.x - 14;
    const float middle = (from + to) / 2;
    const Path wood = curve({{from, 16}, {from, 16}, {middle - 60, 6}, {middle + 60, 5}, {to, 12}, {to + 4, 9},
        {middle + 60, -6}, {middle - 60, -9}, {from, -20}, {from, -20}});
    Luck next{5};
    for (float x = from + 50; x < to; x += 30) // leaves hang from it
        p.fill(kit::leafy({x, next(-14, -4)}, next(16, 24), next(10, 15), unsigned(x + 900)),
            {mix(leaf, Paint(0x70b898u), next(0, .5f)), 1, .7f, 7});
    p.fill(wood, {mix(bark, white, .1f), 1.8f, .9f, 8});
    for (float x = from + 70; x < to; x += 46)
        p.fill(kit::leafy({x, next(2, 8)}, next(9, 14), next(6, 9), unsigned(x + 500)),
            {mix(leaf, Paint(0x88d0a0u), next(.2f, .7f)), 1, .7f, 5});
    if (!(t.number & Blossoms)) return;
    for (float x = from + 34; x < to + 6; x += next(11, 18)) {
        const Vec2 at{x, next(-14, 18)};
        const float r = next(7, 12);
        for (int i = 0; i < 5; ++i)
            p.moved(at, float(i) * 72).fill(oval({0, r * .6f}, r * .42f, r * .55f), {0xffb0ccu, .8f, .5f, 2});
        p.fill(oval(at, r * .3f, r * .3f), {0xffe890u, .5f, .3f});
    }
}

void lamp(const Thing& t) {          // beside whoever is in the game. number 1: on an empty branch
    const bool alone = t.number > 0; // no one sits in its light
    for (float r : {49.f, 49.f, 34.f})
        t.pen.glow({0, 0}, r, lampLight.with(alone ? .3f : .6f));
    kit::lantern(t.pen, alone ? Vec2{0, 16} : Vec2{-32, 2}, alone ? 28.f : 24.f);
}

constexpr Kind things[] = {
    {"friendTree", tree, Kind::Endless},
    {"friendBranch", branch, Kind::Layer},
    {"friendLamp", lamp},
};
} // namespace

FeatureArt TreeArt() { return {.things = things}; }
