// A crossroads before the town, whose signpost names the ways to become stronger, and the notebook of a traveller.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void road(const Pen& p, float far, float near) { // from the hills to the signpost, and on to whoever reads it
    p.area(curve({{far - 5, 338}, {far - 5, 338}, {far * .6f - 18, 250}, {near - 46, -120}, {near - 70, -568},
               {near + 70, -568}, {near + 46, -120}, {far * .6f + 18, 250}, {far + 5, 338}, {far + 5, 338}}),
        along({0, 338}, {0, -300}, {0xf4e0b0u, 0xd8b884u}));
}

void crossing(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, foot = p.low().y - 9;
    p.area(kit::whole(p), along({0, 568}, {0, 330}, {0x4c8cd8u, 0x9cccf0u, 0xfff0c8u}));
    kit::rays(p, {210, 400}, 420, 16, Paint(0xfff0b0u, .22f));
    kit::sun(p, {210, 400}, 30, kit::daylight);
    kit::cloud(p, {-210, 486}, 150, white.with(.9f));
    kit::cloud(p, {60, 520}, 110, white.with(.8f));
    kit::hills(p, 366, 26, 5, 0x8cb8c8u, 0x9cc8a8u);
    kit::castle(p, {-120, 362}, 70, 0x88a8ccu, 6);
    kit::hills(p, 340, 12, 8, 0x84b868u, 0x5c9c58u);
    p.area(box({left, foot}, {right, 300}), along({0, 300}, {0, foot}, {0x78b060u, 0x4c8c50u, 0x346c48u}));
    for (auto [far, near] : {std::pair{-430.f, -250.f}, {430.f, 250.f}})
        road(p, far, near);
    kit::thing(t, p, "forge", {-430, 322}, .72f, 0x6c88b0u);
    kit::thing(t, p, "tavern", {430, 326}, .66f, 0xd06058u);
    kit::thing(t, p, "tent", {580, 318}, .62f, 0xe09840u);
    Luck next{19};
    for (int i = 0; i < kit::many(p, 220); ++i) {
        const float y = next(foot, 322);
        kit::tuft(p, {next(left, right), y}, 7 + (322 - y) * .02f, mix(Paint(0x4c8c50u), Paint(0xa8d078u), next(0, 1)));
    }
    for (float y = 300; y > -400; y -= 46) { // a wide window shows the woods on both sides
        const float x = next(380, 1000) * (next(0, 1) < .5f ? -1 : 1);
        kit::tree(p, {x, y}, 150 - y * .2f, next(0, 1) < .4f ? kit::Fir : kit::Leaves, 0x4c9460u);
    }
    kit::tree(p, {-304, 262}, 130, kit::Leaves, 0x4c9460u);
    kit::pool(p, {0, -462}, 260, dark.with(.35f));
    p.fill(plank({0, -470}, {0, 290}, 25, 22), {wood, 1.6f, .8f, 12}); // the post of all signs
    for (float x : {-70.f, -28.f, 30.f, 74.f})
        kit::tuft(p, {x, -474}, 30, 0x6cb060u);
}

void arm(const Thing& t) { // one way on the signpost; odd numbers point to the right
    constexpr unsigned colors[] = {0xd85a4cu, 0x4c80d0u, 0xd8902cu, 0x4f9a5cu, 0x8f66c8u, 0xcc7038u};
    const Paint color(colors[size_t(std::max(t.number - 1, 0)) % std::size(colors)]);
    const float w = t.half.x - 4, h = t.half.y - 6, tip = 44, side = t.number % 2 ? 1 : -1;
    const Pen p = t.pen.moved({0, 2}, 0, {side, 1});
    const Path board = rounded({{-w, -h}, {-w + 12, 0}, {-w, h}, {w - tip, h}, {w, 0}, {w - tip, -h}}, 7);
    p.moved({0, -5}).fill(board, {mix(color, dark, .5f), 1.6f, 0});
    p.fill(board, {color, 1.8f, .9f, 12});
    const Pen in = p.inside(board);
    Luck next{t.seed};
    for (int i = 0; i < 7; ++i) { // the grain of the wood
        const float x = next(-w, w * .6f), y = next(-h + 6, h - 6);
        in.stroke({{x, y}, {x + next(50, 120), y + next(-2, 2)}}, 2, mix(color, dark, .4f).with(.3f));
    }
}

void notebook(const Thing& t) { // open, with what the traveller has noted
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 6;
    p.moved({0, -4}).fill(slab({-w, -h}, {w, h}, 12), {leather, 1.8f, .9f, 8});
    for (float side : {-1.f, 1.f}) {
        const Path page = curve(
            {{0, -h + 10}, {0, -h + 10}, {side * w * .5f, -h + 13}, {side * (w - 9), -h + 8}, {side * (w - 9), -h + 8},
                {side * (w - 9), h - 6}, {side * (w - 9), h - 6}, {side * w * .5f, h - 1}, {0, h - 8}, {0, h - 8}});
        p.fill(page, {0xfff6dcu, 1, .5f, 6});
        p.inside(page).area(page, along({0, 0}, {side * 36, 0}, {Paint(0xa87848u, .45f), Paint(0xa87848u, 0)}));
    }
}

constexpr Kind things[] = {
    {"guideCrossing", crossing, Kind::Endless},
    {"guideArm", arm, Kind::Layer},
    {"guideNotebook", notebook, Kind::Layer},
};
} // namespace

FeatureArt CrossingArt() { return {.things = things}; }
