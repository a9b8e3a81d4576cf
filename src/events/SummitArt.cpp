// The mountain on the page of targets: flags mark the path, with a golden one on top.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void flag(const Pen& pen, Vec2 at, float size, Paint color) {
    const Pen p = pen.moved(at, 0, {size, size});
    p.fill(plank({0, -1}, {0, 30}, 2.4f, 2), {wood, .8f, .6f, 2});
    p.fill(curve({{1, 30}, {1, 30}, {11, 31}, {22, 27}, {22, 27}, {17, 21}, {22, 14}, {22, 14}, {11, 17}, {1, 14},
               {1, 14}}),
        {color, 1, .7f, 4});
}

void summit(const Thing& t) { // the awning of the booth covers everything above y 328
    const Pen& p = t.pen;
    p.area(kit::whole(p), along({0, 340}, {0, 110}, {0x4f9ae0u, 0xa8dcf4u, 0xfff2c8u}));
    kit::rays(p, {-190, 250}, 420, 16, Paint(0xfff0b0u, .25f));
    kit::sun(p, {-190, 236}, 24, kit::daylight);
    kit::cloud(p, {-60, 214}, 110, white.with(.85f));
    kit::cloud(p, {276, 262}, 120, white.with(.9f));
    kit::hills(p, 158, 22, 4, 0x90bcd4u, 0x9cccb8u);

    const Path mountain{{-130, 60}, {-66, 132}, {-30, 146}, {28, 214}, {60, 226}, {112, 300}, {136, 296}, {190, 222},
        {212, 214}, {268, 142}, {300, 134}, {380, 60}};
    p.fill(mountain, {0x8298c0u, 1.6f, .7f, 26});
    const Pen on = p.inside(mountain);
    on.area({{124, 310}, {150, 230}, {136, 180}, {176, 120}, {160, 40}, {400, 40}, {400, 310}}, Paint(0x4c5c94u, .42f),
        Paint(0x4c5c94u, .3f), 60, 300);
    on.fill({{20, 330}, {74, 232}, {92, 246}, {106, 224}, {124, 242}, {142, 222}, {158, 244}, {176, 230}, {230, 330}},
        {0xf6faffu, 1.2f, .4f, 10});
    const Vec2 way[] = {{-36, 96}, {190, 122}, {34, 158}, {174, 190}, {86, 222}, {140, 252}, {122, 296}};
    for (size_t i = 1; i < std::size(way); ++i) {
        const float wide = 15 - 1.9f * float(i);
        on.stroke({way[i - 1], way[i]}, wide + 3, Paint(0x4c5880u, .5f));
        on.stroke({way[i - 1], way[i]}, wide, 0xf4e0b4u);
    }
    const Paint cloths[] = {0xe8584cu, 0x4c8ce8u, 0x58b868u, 0xa070e0u, 0xf08c3cu};
    for (size_t i = 1; i + 1 < std::size(way); ++i)
        flag(p, way[i], 1.15f - .09f * float(i), cloths[i - 1]);
    kit::rays(p.light(), {124, 312}, 80, 12, Paint(0xffe080u, .5f));
    flag(p, {122, 294}, .95f, gold);

    kit::hills(p, 116, 10, 8, 0x84c070u, 0x5ca060u);
    Luck next{31};
    for (int i = 0; i < 60; ++i)
        kit::tuft(p, {next(-320, 320), next(60, 116)}, next(6, 12),
            mix(Paint(0x4c9050u), Paint(0xb4dc80u), next(0, 1)));
    kit::tree(p, {-296, 96}, 112, kit::Fir, 0x3f8464u);
    kit::tree(p, {-246, 84}, 84, kit::Fir, 0x4c9468u);
    kit::tree(p, {298, 90}, 96, kit::Fir, 0x3f8464u);
}

constexpr Kind things[] = {{"summit", summit, Kind::Endless}};
} // namespace

FeatureArt SummitArt() { return {.things = things}; }
