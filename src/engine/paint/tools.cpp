// Things held by figures that don't fight. The hand is at 0, 0; the thing points up.
#include "engine/paint/people/body.h"

using namespace ink;

static void hammer(const Pen& p, const Body&) {
    p.fill(limb({0, -8}, {0, 19}, 1.8f, 1.7f), {wood, .9f, .6f, 3});
    p.fill(slab({-9.5f, 16}, {7, 26}, 1.6f), {steel, 1, .8f, 5});
    p.fill(slab({-11.5f, 15}, {-8, 27}, 1.4f), {mix(steel, white, .35f), .9f, .8f, 3}); // its face points forward
    p.stroke({{-6, 23.6f}, {5, 23.6f}}, .9f, white.with(.8f));
}

static void rod(const Pen& p, const Body&) {
    p.stroke({{2, 50}, {-10, 36}, {-14, 8}}, .7f, Paint(0xf4f0e0u)); // the line
    p.fill(oval({-14, 6}, 2.2f, 2.8f), {0xe05040u, .7f, .7f, 2});
    p.band({{0, -9}, {0, 20}, {2, 50}}, 2.2f, {0xb88648u, .9f, .6f, 2});
    p.fill(limb({0, -9}, {0, 2}, 1.9f, 1.9f), {leather, .7f, .6f, 2});
    p.fill(oval({2.6f, 5}, 2.6f, 2.6f), {gold, .7f, .8f, 2});
}

static void banner(const Pen& p, const Body& a) {
    const float s = a.p.sway;
    p.fill(limb({0, -24}, {0, 82}, 1.7f, 1.5f), {wood, .9f, .6f, 3});
    const Pen cloth = p.moved({0, 80}); // above all heads
    cloth.fill(
        curve({{1, 0}, {1, 0}, {14, 1 + s * .4f}, {28, -3 - s * .3f}, {42 + s, -1}, {42 + s, -1}, {35 + s, -13},
            {35 + s, -13}, {42 + s, -25}, {42 + s, -25}, {28, -27 - s * .3f}, {14, -23 + s * .4f}, {1, -25}, {1, -25}}),
        {a.d.main, 1, .6f, 8});
    cloth.fill(star({18, -13}, 8, 3.4f, 5), {a.d.trim, .5f, .6f, 3});
    p.fill(oval({0, 83}, 2.8f, 2.8f), {gold, .8f, .9f, 2});
}

static void lantern(const Pen& p, const Body&) { // always hangs down from the hand
    const Paint frame(0x5a4a6au);
    p.glow({0, -11}, 26, Paint(0xffcf70u, .7f));
    p.stroke({{-3.4f, -4}, {0, 0}, {3.4f, -4}}, 1.2f, frame);
    p.fill(slab({-5, -16}, {5, -6}, 1.4f), {0xfff0b0u, .9f, .2f});
    p.fill(curve({{0, -7}, {0, -7}, {-2.4f, -11}, {0, -14}, {2.4f, -11}}), {0xff9a30u, 0, 0});
    p.fill({{-6.4f, -7}, {6.4f, -7}, {2.4f, -3.4f}, {-2.4f, -3.4f}}, {frame, .8f, .7f, 2});
    p.fill(slab({-6.2f, -18}, {6.2f, -15}, .9f), {frame, .8f, .7f, 2});
}

static void mug(const Pen& p, const Body&) {
    p.fill(oval({8.5f, 1.5f}, 5.5f, 6), {0xc98a4cu, 1, .7f, 3}, oval({8.5f, 1.5f}, 2.8f, 3.2f));
    p.fill(slab({-7.5f, -7}, {7.5f, 9}, 2), {0xb8743cu, 1, .8f, 6});
    for (float y : {-4.4f, 4.6f})
        p.fill(slab({-8, y - 1.2f}, {8, y + 1.2f}, .8f), {gold, .7f, .8f, 2});
    p.fill(
        curve({{-8.6f, 8}, {-8.4f, 12}, {-4, 14.6f}, {0, 13.4f}, {4, 15}, {8.6f, 12}, {8.6f, 8}, {4, 6.6f}, {-3, 7}}),
        {0xfffaf0u, .9f, .5f, 4});
}

static void spoon(const Pen& p, const Body&) {
    p.fill(limb({0, -6}, {0, 12}, 1.3f, 1.3f), {0xc8955cu, .8f, .6f, 2});
    p.fill(oval({0, 15}, 4, 5), {0xd8a868u, .9f, .7f, 3});
    p.fill(oval({0, 16}, 2.8f, 3), {0xf0863cu, .5f, .8f, 2});
}

void tool(const Pen& hand, const Body& a) {
    static constexpr void (*all[])(const Pen&, const Body&) = {nullptr, nullptr, hammer, rod, banner, lantern, mug,
        spoon};
    if (all[a.f.tool]) all[a.f.tool](hand, a);
}
