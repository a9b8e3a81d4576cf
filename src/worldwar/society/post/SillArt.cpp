// The writing place for letters of the world war: the sill of the loft at daybreak, with a view of the recipient's
// tower.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

constexpr float sill = 62; // where people and birds sit

Path opening(float in) { // outline of the window
    const float w = 286 - in, foot = sill - 30, arch = 330, top = 456 - in;
    return curve({{-w, foot}, {-w, foot}, {-w, arch}, {-w * .74f, arch + (top - arch) * .72f}, {0, top},
        {w * .74f, arch + (top - arch) * .72f}, {w, arch}, {w, foot}, {w, foot}});
}

void view(const Pen& p) { // the land in the morning
    p.area(box({-330, 0}, {330, 480}),
        along({0, 470}, {0, 120}, {0x3c4ca8u, 0x7a78d0u, 0xe89ab8u, 0xffc890u, 0xfff0b8u}));
    kit::sun(p, {54, 236}, 62, kit::daylight);
    p.light().beams({54, 236}, 460, 18, Paint(0xffe8a8u, .22f));
    kit::cloud(p, {-196, 372}, 170, 0xffd8d8u);
    kit::cloud(p, {70, 420}, 130, 0xf4c8e0u);
    kit::cloud(p, {226, 352}, 110, 0xffe0c8u);
    kit::hills(p, 196, 44, 5, 0xb88cc4u, 0x8a74b8u);
    kit::castle(p, {54, 200}, 100, 0x7a68bcu, 4);
    kit::hills(p, 158, 36, 12, 0x7c80c0u, 0x5a6cacu);
    p.fill(curve({{-90, 140}, {-20, 176}, {54, 186}, {130, 176}, {200, 140}}), {0x7076b6u, 0, .3f, 12});
    kit::hills(p, 112, 30, 23, 0x4c86a0u, 0x3a6c88u);
    for (auto [x, s] : {std::pair{-250.f, 50.f}, {-214.f, 40.f}, {-176.f, 46.f}, {216.f, 44.f}, {252.f, 56.f}})
        kit::tree(p, {x, 104}, s, kit::Fir, 0x3a7484u, 0xffe0a8u);
    p.band({{-10, 60}, {40, 104}, {4, 130}, {60, 158}, {54, 184}}, 9, {Paint(0xffe8c0u, .7f), 0, 0}); // a path
}

void well(const Thing& t) { // an inkwell with a feather
    const Pen p = t.pen.moved({0, -80}, 0, {.8f, .8f});
    kit::pool(p, {4, 0}, 110, dark.with(.5f));
    kit::thing(t, p.moved({24, 86}, 11), "postFeather", {0, 0}, 1.4f, white);
    p.fill(curve({{-34, 4}, {-34, 4}, {-38, 30}, {-20, 46}, {20, 46}, {38, 30}, {34, 4}, {34, 4}}),
        {0x3f63d0u, 1.7f, 1, 12});
    p.fill(slab({-21, 42}, {21, 58}, 5), {0xe0a858u, 1.4f, .9f, 5});
    p.fill(oval({0, 57}, 15, 4), {0x241848u, .8f, 0});
}

void candle(const Thing& t) {
    const Pen& p = t.pen;
    kit::pool(p, {0, -64}, 150, Paint(0xffb860u, .5f));
    kit::flame(p, {0, -70}, 126, kit::Candle);
}

void scene(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 foot = p.low() - Vec2{9, 9}, top = p.high() + Vec2{9, 9};
    kit::boards(p, {foot.x, 0}, top, 46, 0x7c5048u, 5); // the wall of the loft
    p.area(box({foot.x, 0}, top), Paint(0x241a48u, .72f), Paint(0x301c48u, .34f), 60, 480);
    p.fill(opening(-20), {0xc88a50u, 2, .9f, 9});
    p.fill(opening(-5), {0x8a5638u, 1.4f, .6f, 6});
    view(p.inside(opening(0)));
    kit::garland(p, {-262, 402}, {262, 402}, 46, 0x4a78e0u);
    kit::lantern(p, {-292, 452}, 66);
    kit::lantern(p, {292, 452}, 66);

    const Vec2 edge{top.x, sill - 12}; // of the table
    kit::boards(p, foot, edge, 58, 0xa86c48u, 21);
    p.area(box(foot, edge), [&](Vec2 at) {
        return Paint(0x2c1840u,
            .12f + .5f * kit::smooth(-80, -520, at.y) + .16f * kit::smooth(120, 330, std::abs(at.x)));
    });
    p.light().glow({0, 20}, 330, Paint(0xffc070u, .34f)); // the sun reaches it
    p.fill(slab({foot.x - 9, sill - 26}, {top.x + 9, sill + 2}, 7), {0xe0a060u, 1.8f, .9f, 8});
    kit::sideBySide(p, 150, [](const Pen& in, int) {
        in.stroke({{10, sill - 12}, {90, sill - 10}}, 2, Paint(0x9a6038u, .7f)); // its grain
    });
}

void letter(const Thing& t) { // a sheet of any size; number: distance between its lines
    const Pen& p = t.pen;
    const float w = t.half.x - 12, h = t.half.y - 12;
    const Path sheet = curve({{-w, h}, {-w, h}, {0, h + 2}, {w, h}, {w, h}, {w + 1, 0}, {w, -h + 54}, {w, -h + 54},
        {w - 56, -h}, {w - 56, -h}, {0, -h - 2}, {-w, -h}, {-w, -h}, {-w - 1, 0}});
    p.moved({5, -9}).fill(sheet, {Paint(0x180c28u, .5f), 0, 0});
    p.fill(sheet, {0xfff6dcu, 1.6f, .4f, 22});
    const Pen in = p.inside(sheet);
    in.area(box({-w, -h}, {w, h}),
        along({-w, h}, {w, -h}, {Paint(0xffffffu, .5f), Paint(0xffe8b8u, .1f), Paint(0xd8a868u, .3f)}));
    const float line = float(std::max(20, t.number));
    for (float y = h - 86 - line; y > -h + 52; y -= line)
        in.stroke({{-w + 30, y}, {w - 30, y}}, 1.8f, Paint(0xc89c68u, .55f));
    in.stroke({{-w + 30, h - 58}, {w - 30, h - 58}}, 3, Paint(0x4a78e0u, .6f));
    p.fill(curve({{w, -h + 54}, {w, -h + 54}, {w - 44, -h + 46}, {w - 56, -h}, {w - 56, -h}}),
        {0xf0dcb0u, 1.5f, .8f, 12}); // its corner curls
}

constexpr Kind things[] = {
    {"letterSill", scene, Kind::Endless},
    {"letterSheet", letter, Kind::Layer},
    {"letterInk", well, Kind::Layer},
    {"letterCandle", candle, Kind::Layer},
};
} // namespace

FeatureArt SillArt() { return {.things = things}; }
