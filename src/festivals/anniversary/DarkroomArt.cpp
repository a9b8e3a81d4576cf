// The photographer's shop is the darkroom: the goods hang on lines, each on its photograph.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint safelight(0xff3c28u);

void bottle(const Pen& pen, Vec2 foot, Paint c) {
    const Pen p = pen.moved(foot);
    p.fill(slab({-11, 0}, {11, 34}, 5), {c, 1.3f, .9f, 7});
    p.fill(slab({-5, 32}, {5, 44}, 2), {mix(c, white, .2f), 1.2f, .8f, 3});
    p.fill(slab({-8, 9}, {8, 22}, 1), {0xf4d8b8u, .6f, .3f});
}

void basin(const Pen& pen, Vec2 at) { // with a picture that slowly appears
    const Pen p = pen.moved(at);
    p.fill({{-64, 0}, {64, 0}, {56, 24}, {-56, 24}}, {0xd8c0b8u, 1.6f, .8f, 6});
    p.fill({{-55, 4}, {55, 4}, {49, 20}, {-49, 20}}, {0x8a2c34u, 1, .4f, 6});
    p.fill({{-22, 8}, {26, 6}, {24, 17}, {-18, 18}}, {0xf0d0b8u, .8f, .3f, 3});
}

void darkroom(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x - 7, h = t.half.y - 7, table = h - 222;
    const Path frame = slab({-w, -h}, {w, h}, 22);
    p.fill(frame, {gold, 2, .95f, 5});
    const Path wall = slab({-w + 9, -h + 9}, {w - 9, h - 9}, 16);
    const Pen in = p.inside(wall);
    in.area(wall, along({0, h}, {0, -h}, {0x5c1c2cu, 0x4a1828u, 0x2c1024u}));
    for (float x = -w + 20; x < w; x += 52)
        in.stroke({{x, -h}, {x, h}}, 2, dark.with(.3f));
    const Vec2 lamp{-116, h - 96};
    in.light().glow(lamp, 420, safelight.with(.42f));
    in.light().glow(lamp, 130, safelight.with(.6f));
    in.stroke({{lamp.x, h}, lamp}, 4, dark);
    in.fill(oval(lamp, 17, 19), {0xff6a48u, 1.5f, .9f, 9});
    in.fill({lamp + Vec2{-30, 6}, lamp + Vec2{30, 6}, lamp + Vec2{12, 26}, lamp + Vec2{-12, 26}},
        {0x3a2434u, 1.5f, .8f, 6});
    in.fill(slab({126, table + 92}, {w - 20, table + 101}, 3), {0x8a4a40u, 1.4f, .8f, 4});
    constexpr unsigned glass[] = {0xa8643cu, 0x6a3c58u, 0xc88858u, 0x7c3440u, 0xa8643cu};
    for (int i = 0; i < 5; ++i)
        bottle(in, {146 + 27 * float(i), table + 101}, glass[i]);
    in.area(box({-w, table - 50}, {w, table}), dark.with(.5f), dark.with(0), table - 50, table);
}

void table(const Thing& t) { // in front of the photographer, 90 high
    const Pen& p = t.pen;
    const float w = t.half.x;
    for (float x : {36.f, 190.f})
        basin(p, {x, -2});
    p.fill(box({-w - 9, -44}, {w + 9, 0}), {0x7c4038u, 1.6f, .7f, 9});
    p.fill(box({-w - 9, -14}, {w + 9, 2}), {0xb46a4cu, 1.6f, .9f, 6});
}

void photo(const Thing& t) { // 200 by 300, on a line. number: 0 taken away, 1 not developed yet, 2 finished
    const Pen& p = t.pen;
    auto line = [](float x) { return 139 - 9 * (1 - x * x / 1e4f); };
    p.stroke({{-103, line(-103)}, {-50, line(-50)}, {0, line(0)}, {50, line(50)}, {103, line(103)}}, 3,
        Paint(0xe0b890u));
    const bool there = t.number > 0;
    p.fill(slab({-88, -145}, {88, 128}, 5), {there ? 0xfff6e4u : 0xd8c4b8u, 1.6f, .4f, 8});
    const Path picture = box({-77, 8}, {77, 118});
    if (t.number == 2) {
        p.area(picture, along({0, 118}, {0, 8}, {0x1f78a8u, 0x49b4b4u, 0xffd48cu}));
        const Pen in = p.inside(picture);
        in.light().beams({0, 60}, 120, 18, Paint(0xfff0b0u, .5f));
        Luck next{unsigned(t.seed)};
        constexpr unsigned bits[] = {0xffe05cu, 0xff7c8cu, 0x7ce0a0u, 0xffffffu};
        for (int i = 0; i < 26; ++i)
            in.moved({next(-76, 76), next(8, 118)}, next(0, 180)).fill(box({-4, -2}, {4, 2}), {bits[i % 4], 0, 0});
    } else {
        p.area(picture, there ? Paint(0x6c5058u) : Paint(0xc0a8a0u), there ? Paint(0x8c6a68u) : Paint(0xc8b0a8u), 8,
            118);
    }
    for (float x : {-58.f, 58.f}) // pegs
        p.fill(slab({x - 6, 116}, {x + 6, 146}, 3), {0xe0a860u, 1.4f, .8f, 4});
}

constexpr Kind things[] = {{"photoDarkroom", darkroom, Kind::Layer}, {"photoTable", table, Kind::Layer},
    {"photoCard", photo, Kind::Layer}};
} // namespace

FeatureArt DarkroomArt() { return {.things = things}; }
