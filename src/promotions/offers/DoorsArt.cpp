// Doors in a row, each in its own colour. The next one is seen through the open one.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
constexpr float ground = -214, spring = 150, half = 196;

// The colour of a door.
Paint colorOf(int number) {
    constexpr unsigned all[] = {0x3f7ad8, 0xd8584c, 0x3a9a78, 0x9a58c8, 0xe08a34, 0x38a0b8, 0xc84888, 0x6a8a3c};
    return all[unsigned(number) % std::size(all)];
}

Path arch(float out, float up = 0) {
    Path path{{-half - out, ground}};
    for (int i = 0; i <= 32; ++i) {
        const float a = 3.14159f * (1 - float(i) / 32);
        path.push_back({std::cos(a) * (half + out), spring + up + std::sin(a) * (half + out)});
    }
    path.push_back({half + out, ground});
    return path;
}

void leaf(const Pen& p, float s, Paint c) { // an open half of the door, seen from inside
    const Path board{{s * (half + 8), ground - 4}, {s * (half + 8), spring + 60}, {s * 330, spring + 116},
        {s * 330, ground - 84}};
    p.fill(board, {c, 2.4f, .7f, 14});
    for (float k : {.12f, .56f}) {
        const float low = ground + 16 + k * 330, high = low + 120;
        p.fill({{s * 222, low}, {s * 222, high}, {s * 306, high + 18}, {s * 306, low - 26}},
            {mix(c, dark, .16f), 1.6f, .6f, 8});
    }
    p.fill(oval({s * 214, ground + 176}, 8, 12), {gold, 1.6f, .9f, 5});
}

void closed(const Pen& pen, Paint c) { // the next door, at the end of the passage
    const Pen p = pen.moved({0, ground + 104}, 0, {.48f, .48f}).moved({0, -ground});
    p.light().glow({0, 60}, 460, Paint(0xfff0c0u, .8f));
    p.fill(arch(26), {gold, 3, .9f, 14});
    p.fill(arch(0), {c, 3, .8f, 26});
    p.stroke({{0, ground}, {0, spring + half}}, 6, mix(c, dark, .5f));
    for (float s : {-1.f, 1.f})
        for (float y : {ground + 40, ground + 220})
            p.fill(slab({s > 0 ? 34.f : -160.f, y}, {s > 0 ? 160.f : -34.f, y + 140}, 14),
                {mix(c, dark, .14f), 2.4f, .6f, 10});
    p.fill(oval({26, ground + 196}, 13, 13), {gold, 2.4f, .9f, 6});
}

void door(const Thing& t) { // number: position of the door in the chain
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    const Paint own = colorOf(t.number), next = colorOf(t.number + 1), night(0x181c44u);
    const Paint wall = mix(Paint(0x34407cu), own, .18f);
    p.area(box({left, ground}, {right, top}), wall, wall, ground, top);
    kit::bricks(p, {left, ground}, {right, top}, wall, {{0, 60}, 480, Paint(0xffc878u, .55f)});
    p.area(box({left, 300}, {right, top}), night.with(.95f), night.with(0), 300, 470);

    // The passage behind the door.
    const Path in = arch(0);
    p.fill(arch(30), {mix(gold, white, .1f), 2.6f, .9f, 12});
    p.fill(arch(10), {mix(gold, dark, .35f), 1.8f, .5f, 6});
    p.area(in, outwards({0, 60}, 400, {0xfffbe0u, 0xffe6a0u, 0xffb860u, 0xd87848u}));
    const Pen inside = p.inside(in);
    kit::rays(inside, {0, 60}, 460, 20, Paint(0xffffffu, .4f));
    inside.area({{-half, ground}, {-92, ground + 104}, {92, ground + 104}, {half, ground}},
        along({0, ground + 104}, {0, ground}, {0xffe0a0u, 0xc87850u}));
    closed(inside, next);

    kit::floor(p, ground, foot, mix(Paint(0x4a5490u), own, .15f));
    p.area({{-half, ground}, {half, ground}, {half * 1.8f, foot}, {-half * 1.8f, foot}},
        along({0, ground}, {0, -430}, {Paint(0xffe0a0u, .8f), Paint(0xffb860u, 0)}));
    p.area(box({left, foot}, {right, -330}), night.with(0), night.with(.95f), foot, -330);
    leaf(p, -1, own);
    leaf(p, 1, own);
    kit::pool(p, {0, -196}, 300, dark.with(.5f));
    kit::dais(p, {0, -146}, 170, 2, 0xf0e4f4u);
}

void step(const Thing& t) { // number: 0 a later door, 1 open, 2 the current one
    const Pen& p = t.pen;
    const Paint c = t.number == 1 ? Paint(0xffd060u) : t.number == 2 ? Paint(0xff9a5cu) : Paint(0x6a6488u);
    if (t.number) p.light().glow({0, 0}, 50, c.with(.8f));
    p.fill(curve({{-24, -34}, {-24, -34}, {-24, 8}, {0, 36}, {24, 8}, {24, -34}, {24, -34}}), {gold, 1.4f, .8f, 6});
    p.fill(curve({{-16, -28}, {-16, -28}, {-16, 6}, {0, 25}, {16, 6}, {16, -28}, {16, -28}}), {c, 1, .5f, 8});
    if (t.number == 1) p.fill({{-10, -6}, {-5, 0}, {-1, -4}, {8, 8}, {12, 3}, {-1, -14}}, {white, .8f, 0});
}

void shine(const Thing& t) {
    t.pen.glow({0, 0}, 48, Paint(0xfff0b0u, .8f));
    t.pen.beams({0, 0}, 49, 14, Paint(0xfff8d0u, .5f));
}

constexpr Kind things[] = {
    {"chainDoor", door, Kind::Endless},
    {"chainStep", step},
    {"chainShine", shine, Kind::Icon, true},
};
} // namespace

FeatureArt DoorsArt() { return {.things = things}; }
