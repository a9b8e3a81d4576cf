// The table under the thumb, as boards have it: its golden edge rises around a round bowl, in which lies what is
// pressed all the time.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void table(const Thing& t) { // as wide as the canvas; its edge runs 46 below the upper end of the picture
    const Pen& p = t.pen;
    const float top = t.half.y - 46, low = -t.half.y - 10;
    auto edge = [&](float up) {
        Path out{{-420, low}, {-420, top + up}};
        for (int i = 0; i <= 30; ++i) {
            float x = -170 + float(i) * 340 / 30, k = std::cos(x / 170 * 1.5708f);
            out.push_back({x, top + up + 34 * k * k * (1.6f - .6f * k)});
        }
        out.push_back({420, top + up});
        out.push_back({420, low});
        return out;
    };
    p.area(edge(9), along({0, top + 40}, {0, top - 10}, {Paint(0x0a0c24u, 0), Paint(0x0a0c24u, .5f)}));
    p.area(edge(4), along({0, top + 36}, {0, top - 18}, {0xffe7a8u, 0xa87434u}));
    p.area(edge(0), along({0, top + 32}, {0, low}, {0x54508eu, 0x1b1c40u}));
    p.area(edge(-5), along({0, top + 24}, {0, low}, {0x403f7au, 0x181a3cu}));
    for (float s : {-1.f, 1.f}) { // inlays
        p.stroke({{320 * s, top - 14}, {190 * s, top - 14}, {150 * s, top - 8}}, 1.6f, gold.with(.45f));
        p.fill({{206 * s - 5, top - 14}, {206 * s, top - 9}, {206 * s + 5, top - 14}, {206 * s, top - 19}},
            {gold, .5f, .5f});
    }
}

void bowl(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(oval({0, -3}, 48.5f, 44), {0x0e1030u, 0, 0});
    p.fill(oval({0, 0}, 48, 43.5f), {gold, .8f, .9f, 4});
    p.fill(oval({0, 0}, 44.5f, 40), {0x6a4030u, .8f, .9f, 6});
    p.fill(oval({0, -.5f}, 39, 34.5f), {0x4c1230u, .8f, 0});
    p.fill(oval({0, -3}, 37, 31), {0x9a2f50u, 0, .4f, 14});
    p.moved({0, -4}, 0, {1, .8f}).glow({0, 0}, 36, Paint(0xffa080u, .55f));
    for (int i = 0; i < 16; ++i) {
        float a = float(i) * .3927f;
        p.fill(oval({std::cos(a) * 46.2f, std::sin(a) * 41.8f}, 1.1f, 1.1f), {0xfff0c0u, .3f, 0});
    }
}

void treasure(const Thing& t) { // lies in it: a chest between heaps of coins, in a light of its own
    const Pen& p = t.pen;
    p.moved({0, -6}, 0, {1, .84f}).light().beams({0, 0}, 50, 14, Paint(0xffb070u, .5f));
    p.glow({0, 0}, 44, Paint(0xffd890u, .5f));
    for (float side : {-1.f, 1.f})
        for (int row = 0; row < 4; ++row)
            for (int i = 0; i < 4 - row; ++i) {
                Vec2 at{side * (30 + (float(i) - float(3 - row) / 2) * 8), -30 + 5.5f * float(row)};
                p.fill(oval(at, 6.4f, 3.8f), {gold, .7f, .9f, 3});
                p.fill(oval(at + Vec2{0, .8f}, 4, 2), {0xffe9a0u, 0, 0});
            }
    const Paint body = t.own(0xa8643cu);
    p.fill(rounded({{-25, 4}, {25, 4}, {23, -28}, {-23, -28}}, 4), {body, 1, .9f, 8});
    p.fill(curve({{-26, 4}, {-25, 18}, {-16, 27}, {0, 29}, {16, 27}, {25, 18}, {26, 4}, {26, 4}, {-26, 4}}),
        {mix(body, white, .1f), 1, .9f, 9});
    for (float x : {-16.f, 16.f}) {
        p.fill(box({x - 3, -28}, {x + 3, 4}), {gold, .6f, .9f, 3});
        p.stroke({{x * 1.05f, 4}, {x, 16}, {x * .86f, 26}}, 5, gold);
    }
    p.fill(box({-26, 1}, {26, 7}), {gold, .7f, .9f, 3});
    p.fill(slab({-6, -9}, {6, 8}, 3), {gold, .8f, .9f, 4});
    p.fill(oval({0, 0}, 1.9f, 1.9f), {dark, 0, 0});
    p.fill(box({-.8f, -6}, {.8f, -1}), {dark, 0, 0});
    for (Vec2 at : {Vec2{-34, 10}, {33, 16}, {-4, 38}, {20, -36}})
        p.fill(star(at, 4.6f, 1.3f, 4), {white.with(.95f), 0, 0});
}

constexpr Kind things[] = {
    {"thumbTable", table, Kind::Layer},
    {"thumbBowl", bowl},
    {"thumbTreasure", treasure},
};
} // namespace

FeatureArt ThumbArt() { return {.things = things}; }
