// The sand below the hourglass of the season, with a chest for each target. It comes out as far as the target is
// reached.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint lit(0xffe08cu), shade(0xd89440u);

void dune(const Pen& p, float y, float high, unsigned seed, Paint top, Paint foot) {
    const float left = p.low().x - 9, right = p.high().x + 9, low = p.low().y - 9;
    Path all{{left, low}};
    for (float x = left; x <= right + 12; x += 12)
        all.push_back({x, kit::ridge(x, y, high, seed)});
    all.push_back({right, low});
    p.area(all, along({0, y + high}, {0, y - 260}, {top, mix(top, foot, .7f), foot}));
    for (float down : {12.f, 23.f, 37.f}) { // what the wind draws into it
        for (float x = left; x < right; x += 60)
            p.stroke({{x, kit::ridge(x, y, high, seed) - down}, {x + 22, kit::ridge(x + 22, y, high, seed) - down - 3},
                         {x + 46, kit::ridge(x + 46, y, high, seed) - down + 1}},
                2, foot.with(.45f));
    }
}

void dunes(const Thing& t) {
    const Pen& p = t.pen;
    const float top = t.half.y;
    dune(p, top - 26, 12, 3, 0xffecacu, 0xf0c068u);
    for (int i = 0; i < 5; ++i)
        dune(p, top - 150 - 165 * float(i), 22, unsigned(i) * 7 + 5, mix(lit, shade, .1f * float(i)),
            mix(lit, shade, .42f + .1f * float(i)));
    for (float way = 0; way < 1; way += .022f) { // somebody went up here
        const float y = -top + 40 + way * (2 * top - 110), x = 190 * std::sin(way * 7 + 1), side = way * 1000;
        const bool left = int(side / 22) % 2;
        p.moved({x + (left ? -9.f : 9.f), y}, -30 * std::cos(way * 7 + 1))
            .fill(oval({0, 0}, 4.6f, 8), {Paint(0xa8682cu, .34f), 0, 0});
    }
    Luck next{8};
    for (int i = 0; i < kit::many(p, 120); ++i)
        p.fill(oval({next(p.low().x, p.high().x), next(-top, top - 40)}, next(1.4f, 3), next(1, 2)),
            {i % 3 ? Paint(0xfff4c8u, .8f) : Paint(0xa8682cu, .5f), 0, 0});
}

void spade(const Pen& p, Vec2 at) { // sticks in the sand
    const Pen in = p.moved(at, -14);
    in.fill(plank({0, 0}, {0, 46}, 4, 3.4f), {0xa8683cu, 1.1f, .8f, 3});
    in.fill(slab({-9, 43}, {9, 50}, 3), {0x8a5030u, 1.1f, .8f, 3});
    in.fill({{-10, 12}, {10, 12}, {8, -8}, {-8, -8}}, {steel, 1.2f, .8f, 4});
}

void dugChest(const Thing& t) { // number: tenths that are out of the sand; 11: open; 12: emptied
    const Pen& p = t.pen;
    const float buried = 1 - std::min(1.f, float(t.number) / 10), ground = -36;
    const bool reached = t.number > 10;
    const auto lid = t.number == 11 ? kit::Full : t.number == 12 ? kit::Empty : kit::Shut;
    p.moved({0, ground + 2}, 0, {1, .24f}).glow({0, 0}, 70, Paint(0x8a4c18u, .8f));
    kit::chest(p.inside(box({-90, ground}, {90, 90})), {0, ground - 4 - 48 * buried}, 86, 0xc8702cu, lid);
    if (!reached) spade(p, {54, ground + 3});
    const float high = reached ? 6.f : 13.f; // of the sand before it
    p.fill(curve({{-62, ground - 9}, {-50, ground}, {-34, ground + high}, {-14, ground + 2}, {6, ground + high * .7f},
               {26, ground}, {44, ground + high * .8f}, {58, ground}, {66, ground - 9}, {36, ground - 14},
               {-36, ground - 14}}),
        {0xf4c870u, .7f, .6f, 7});
}

constexpr Kind things[] = {{"warDunes", dunes, Kind::Layer}, {"warDugChest", dugChest, Kind::Layer}};
} // namespace

FeatureArt DunesArt() { return {.things = things}; }
