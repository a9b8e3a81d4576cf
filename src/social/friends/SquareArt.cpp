// The square of the town during a feast: a fountain below flags.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void fountain(const Pen& pen, Vec2 at, float size) { // with the sun of the banner on top
    const Pen p = pen.moved(at, 0, {size / 100, size / 100});
    const Paint stone(0xb4acd0u), water(0x6cb4ecu);
    kit::pool(p, {0, -2}, 150, dark.with(.4f));
    p.fill(curve({{-62, 10}, {-58, -8}, {0, -18}, {58, -8}, {62, 10}, {0, 0}}), {stone, 1.2f, .8f, 9});
    p.fill(oval({0, 12}, 62, 13), {mix(stone, white, .3f), 1.2f, .6f, 5});
    p.fill(oval({0, 12}, 54, 9), {water, .8f, .3f, 6});
    p.fill(limb({0, 8}, {0, 50}, 8, 5), {stone, 1.1f, .8f, 5});
    p.fill(curve({{-28, 54}, {-16, 42}, {16, 42}, {28, 54}, {0, 49}}), {stone, 1.1f, .8f, 6});
    p.fill(oval({0, 54}, 28, 5), {water, 1, .3f, 3});
    kit::sign(p, {0, 80}, 19, kit::Sun);
    for (float side : {-1.f, 1.f})
        for (float far : {22.f, 32.f, 42.f})
            p.stroke({{side * far * .55f, 55}, {side * far, 50}, {side * far * 1.12f, 14}}, 2.2f,
                Paint(0xdcf2ffu, .85f - far * .008f));
    p.light().glow({0, 40}, 60, Paint(0xa8d8ffu, .3f));
}

void square(const Thing& t) {
    const Pen& p = t.pen;
    const float top = p.high().y;
    p.area(kit::whole(p), along({0, 560}, {0, 190}, {0x1c1c54u, 0x5a3c84u, 0xc8688cu, 0xffb07cu}));
    kit::stars(p, 380, 70, 5);
    kit::hills(p, 214, 26, 4, 0x84588cu, 0x6a4880u);
    kit::castle(p, {0, 214}, 150, 0x6c4c88u, 6);
    struct House {
        std::string_view kind;
        Vec2 at;
        float scale;
        unsigned color;
    };
    for (auto& h : {House{"library", {-118, 172}, 1.05f, 0x5c8cb0u}, {"hall", {122, 172}, 1.05f, 0x8c6cc0u},
             {"tavern", {-250, 150}, 1.5f, 0xc85c58u}, {"tavern", {254, 150}, 1.5f, 0x4c9c80u}})
        kit::thing(t, p, h.kind, h.at, h.scale, Paint(h.color), unsigned(h.at.x + 400));
    kit::floor(p, 176, p.low().y - 9, 0xa898b8u);
    p.area(box({p.low().x - 9, p.low().y - 9}, {p.high().x + 9, 176}),
        along({0, 176}, {0, -560}, {Paint(0xffb07cu, .22f), Paint(0x4a3478u, .1f), Paint(0x1c1848u, .55f)}));
    for (Vec2 at : {Vec2{-150, -20}, {160, -130}, {-90, -300}, {120, -440}})
        kit::pool(p.light(), at, 420, Paint(0xffc070u, .34f));
    fountain(p, {0, 168}, 132);
    for (float x : {-296.f, 296.f})
        for (Vec2 lamp : {Vec2{x, -20}, {x * 1.02f, -330}})
            kit::flame(p, lamp, 150 - lamp.y * .16f, kit::Lamp);
    for (float x : {-334.f, 334.f}) // seen in a wider window
        kit::mast(p, {x, 150}, top > 600 ? 440 : 316);
    const Paint cloths[] = {0xe85c5cu, 0x4c8ce0u, 0xf0b840u};
    for (int i = 0; i < 3; ++i) { // flags over the fountain
        const float y = 300 + 66 * float(i);
        kit::garland(p, {-330, y + 24}, {330, y}, 46 + 8 * float(i), cloths[i]);
    }
    for (float x : {-210.f, -105.f, 0.f, 105.f, 210.f})
        kit::lantern(p, {x, 330 + std::abs(x) * .08f}, 40);
    if (top > 600) kit::garland(p, {-330, 560}, {330, 580}, 50, 0xe85c5cu);
}

void well(const Thing& t) { fountain(t.pen, {0, -32}, 72); } // the same fountain by itself

constexpr Kind things[] = {{"citySquare", square, Kind::Endless}, {"cityFountain", well}};
} // namespace

FeatureArt SquareArt() { return {.things = things}; }
