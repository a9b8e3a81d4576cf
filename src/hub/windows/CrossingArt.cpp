// A crossroads before the town, whose signpost names the ways to become stronger, and the notebook of a traveller.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// 0, 0 is the middle of the canvas.
struct Crossing {
    const Thing& scene;
    Pen p;
    static constexpr float horizon = 338, foot = -704; // foot: below every window
    float left = p.low().x - 9, right = p.high().x + 9;

    void sky() const {
        p.area(kit::whole(p), along({0, 568}, {0, 330}, {0x4c8cd8u, 0x9cccf0u, 0xfff0c8u}));
        kit::rays(p, {210, 400}, 420, 16, Paint(0xfff0b0u, .22f));
        kit::sun(p, {210, 400}, 30, kit::daylight);
        kit::cloud(p, {-210, 486}, 150, white.with(.9f));
        kit::cloud(p, {60, 520}, 110, white.with(.8f));
        kit::hills(p, 366, 26, 5, 0x8cb8c8u, 0x9cc8a8u);
        kit::castle(p, {-120, 362}, 70, 0x88a8ccu, 6);
        kit::hills(p, 340, 12, 8, 0x84b868u, 0x5c9c58u);
    }
    void roads() const { // from the hills to the signpost, and on to whoever reads it
        p.area(box({left, foot}, {right, 300}), along({0, 300}, {0, foot}, {0x78b060u, 0x4c8c50u, 0x346c48u}));
        for (float side : {-1.f, 1.f}) {
            const float far = side * 430, near = side * 250;
            p.area(curve({{far - 5, horizon}, {far - 5, horizon}, {far * .6f - 18, 250}, {near - 46, -120},
                       {near - 80, foot}, {near + 80, foot}, {near + 46, -120}, {far * .6f + 18, 250},
                       {far + 5, horizon}, {far + 5, horizon}}),
                along({0, horizon}, {0, -300}, {0xf4e0b0u, 0xd8b884u}));
        }
        kit::thing(scene, p, "forge", {-430, 322}, .72f, 0x6c88b0u);
        kit::thing(scene, p, "tavern", {430, 326}, .66f, 0xd06058u);
        kit::thing(scene, p, "tent", {580, 318}, .62f, 0xe09840u);
    }
    void meadow() const {
        Luck next{19};
        for (int i = 0; i < kit::many(p, 280); ++i) {
            const float y = next(foot, 322);
            kit::tuft(p, {next(left, right), y}, 7 + (322 - y) * .02f,
                mix(Paint(0x4c8c50u), Paint(0xa8d078u), next(0, 1)));
        }
        Luck tree{4};
        for (float y = 300; y > -600; y -= 46) { // a wide window shows the woods on both sides
            const float x = tree(400, 1000) * (tree(0, 1) < .5f ? -1 : 1);
            kit::tree(p, {x, y}, 150 - y * .2f, tree(0, 1) < .4f ? kit::Fir : kit::Leaves, 0x4c9460u);
        }
        kit::tree(p, {-304, 262}, 130, kit::Leaves, 0x4c9460u);
    }
    void post() const { p.fill(plank({0, foot}, {0, 290}, 26, 22), {wood, 1.6f, .8f, 12}); }
    void all() const {
        sky();
        roads();
        meadow();
        post();
    }
};

void crossing(const Thing& t) { Crossing{t, t.pen}.all(); }
void guideMeadow(const Thing& t) { Crossing{t, t.pen.moved({0, 205})}.all(); } // its lower part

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
    {"guideMeadow", guideMeadow, Kind::Layer},
    {"guideArm", arm, Kind::Layer},
    {"guideNotebook", notebook, Kind::Layer},
};
} // namespace

FeatureArt CrossingArt() { return {.things = things}; }
