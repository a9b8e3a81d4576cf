// A hall of golden statues. A beam of daylight shows the selected hero.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
const Paint marble(0xe8eef4u);
constexpr float ground = -120;

void hall(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}), along({0, top}, {0, ground}, {0x0a2240u, 0x12446cu, 0x1c6c88u, 0x2a8490u}));
    p.light().glow({0, 190}, 380, Paint(0x58c8d8u, .35f));
    // A dome with a round opening.
    for (int i = -7; i <= 7; ++i)
        p.band({{float(i) * 12, 520}, {float(i) * 34, 440}, {float(i) * 54, 330}}, 3, {Paint(0x7ad0e0u, .22f), 0, 0});
    for (auto [y, w] : {std::pair{470.f, 190.f}, {404.f, 300.f}, {330.f, 420.f}})
        p.moved({0, y}, 0, {1, .2f})
            .stroke({{-w, 0}, {-w * .7f, -w * .7f}, {0, -w}, {w * .7f, -w * .7f}, {w, 0}}, 5, Paint(0x7ad0e0u, .2f));
    // Arches at the back, with columns in front.
    for (float x : {-220.f, 0.f, 220.f}) {
        const float w = x == 0 ? 122.f : 82.f, h = x == 0 ? 300.f : 190.f;
        const Path arch = curve({{x - w, ground}, {x - w, ground}, {x - w, h - 70}, {x - w * .7f, h - 10}, {x, h + 16},
            {x + w * .7f, h - 10}, {x + w, h - 70}, {x + w, ground}, {x + w, ground}});
        p.moved({0, 0}).fill(arch, {0x3f9aa8u, 2, .8f, 10});
        p.moved({x, ground}, 0, {.87f, .95f}).moved({-x, -ground}).fill(arch, {0x10395cu, 1.4f, .4f, 26});
    }
    for (float x : {-318.f, -122.f, 122.f, 318.f}) {
        p.fill(box({x - 17, ground}, {x + 17, 262}), {0xa8d4dcu, 2, .95f, 12});
        for (float k : {-8.f, 0.f, 8.f})
            p.stroke({{x + k, ground}, {x + k, 262}}, 2, Paint(0x3a7c90u, .45f));
        p.fill(slab({x - 25, 256}, {x + 25, 276}, 4), {0xf0c45cu, 1.8f, .9f, 6});
        p.fill(slab({x - 25, ground - 6}, {x + 25, ground + 16}, 4), {0xf0c45cu, 1.8f, .9f, 6});
    }
    kit::floor(p, ground, foot, 0x3a90a0u);
    p.area(box({left, foot}, {right, ground}),
        along({0, ground}, {0, foot}, {Paint(0x0c2844u, .05f), Paint(0x0c2844u, .85f)}));
    p.light().moved({0, -300}, 0, {1, .4f}).glow({0, 0}, 340, Paint(0xffd070u, .6f));
}

void beam(const Thing& t) { // a beam of daylight from above
    const Pen& p = t.pen;
    const float h = t.half.y;
    p.area({{-34, h}, {34, h}, {178, -h}, {-178, -h}}, [h](Vec2 at) {
        const float w = 34 + (h - at.y) * .225f, side = std::abs(at.x) / w;
        const float far = (h - at.y) / (2 * h);
        return Paint(0xffc060u, .95f * kit::smooth(1, .35f, side) * kit::smooth(1, .55f, far));
    });
    p.glow({0, h - 20}, 130, Paint(0xffd890u, .9f));
}

void side(const Thing& t) {
    const Pen& p = t.pen;
    p.moved({0, -88}, 0, {1, .2f}).glow({0, 0}, 100, Paint(0x04142cu, .8f));
    p.fill(slab({-62, -86}, {62, 62}, 4), {0xbcd8e0u, 2, .95f, 16});
    p.fill(slab({-76, -92}, {76, -70}, 4), {marble, 2, .9f, 7});
    p.fill(slab({-74, 54}, {74, 78}, 5), {marble, 2, .9f, 7});
    p.moved({0, 78}, 0, {1, .2f}).fill(oval({0, 0}, 70, 70), {0xf6fafcu, 1.4f, .3f, 7});
}

void shard(const Pen& p, Vec2 at, float turn, float size, Paint c) {
    p.moved(at, turn).fill(
        {{-size, -size * .3f}, {-size * .2f, size * .7f}, {size, size * .2f}, {size * .3f, -size * .7f}},
        {c, size > 8 ? 1.4f : .8f, .9f, 4});
}

void plinth(const Thing& t) { // number: places for the rewards
    const Pen p = t.pen.moved({0, 262});
    p.moved({0, -376}, 0, {1, .16f}).glow({0, 0}, 256, Paint(0x04142cu, .9f));
    p.fill(slab({-226, -378}, {226, -346}, 7), {0xd0dce4u, 2.2f, .9f, 9});
    p.fill(box({-200, -350}, {200, -196}), {marble, 2.2f, .95f, 16});
    p.fill(slab({-218, -206}, {218, -150}, 8), {0x1c5c7cu, 2.2f, .9f, 10});
    p.stroke({{-208, -156}, {208, -156}}, 3, gold);
    p.stroke({{-208, -200}, {208, -200}}, 3, gold);
    p.moved({0, -148}, 0, {1, .13f}).fill(oval({0, 0}, 212, 212), {0xf8fafcu, 2, .4f, 10});
    p.light().moved({0, -146}, 0, {1, .13f}).glow({0, 0}, 190, Paint(0xffd878u, .8f));
    Luck next{12};
    for (int i = 0; i < 26; ++i) { // flakes of gold on the floor
        const bool above = i < 10;
        const Vec2 at{next(-1, 1) * (above ? 180.f : 250.f), above ? next(-160, -138) : next(-378, -360)};
        shard(p.moved(at, 0, {1, .6f}), {0, 0}, next(0, 360), next(5, 12), i % 3 ? Paint(0xffc848u) : Paint(0xfff0a8u));
    }
    const int many = std::max(t.number, 0);
    const float apart = many > 4 ? 66 : 96, w = many > 4 ? 30 : 41;
    for (int i = 0; i < many; ++i) {
        const float x = (float(i) - float(many - 1) / 2) * apart;
        const Path niche = curve({{x - w, -334}, {x - w, -334}, {x - w, -270}, {x - w * .7f, -244}, {x, -236},
            {x + w * .7f, -244}, {x + w, -270}, {x + w, -334}, {x + w, -334}});
        p.fill(niche, {0x16486cu, 1.8f, .2f, 8});
        p.inside(niche).light().glow({x, -286}, w + 11, Paint(0xffc860u, .75f));
    }
}

void flakes(const Thing& t) { // falling flakes of gold
    const Pen& p = t.pen;
    Luck next{31};
    for (int i = 0; i < 46; ++i) {
        const float turn = next(0, 360), far = next(60, 210);
        const Vec2 at{std::cos(turn) * far, next(-180, 70)};
        const float size = next(4, 13);
        shard(p, at, turn, size, i % 3 ? Paint(0xffc848u) : Paint(0xfff0a8u));
    }
    for (int i = 0; i < 12; ++i)
        p.fill(star({next(-200, 200), next(-160, 190)}, next(7, 15), 1.8f, 4), {Paint(0xfffbe0u, .95f), 0, 0});
}

constexpr Kind things[] = {
    {"goldHall", hall, Kind::Endless},
    {"goldBeam", beam, Kind::Layer},
    {"goldSide", side, Kind::Layer},
    {"goldPlinth", plinth, Kind::Layer},
    {"goldFlakes", flakes, Kind::Layer},
};
} // namespace

FeatureArt StatuesArt() { return {.things = things}; }
