// A street with lamps that never go out. The nearest one is still dark.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint lamplight(0xffb850u), iron(0x2c2a4cu);
constexpr float horizon = 6;

void houses(const Pen& p) { // rows on both sides that lead to one point in the distance
    constexpr int many = 5;
    for (int i = 0; i < many; ++i) {
        const float k = float(i + 1) / many, far = 70 + 300 * k * k, near = 70 + 300 * (k + .2f) * (k + .2f),
                    high = 60 + 300 * k, foot = horizon - 110 * k * k;
        for (float s : {-1.f, 1.f}) {
            const Paint wall = mix(Paint(0x4a3c74u), Paint(0x2a2450u), k);
            p.fill({{s * far, foot + 10}, {s * far, horizon + high * .72f}, {s * (far + near) / 2, horizon + high},
                       {s * near, horizon + high * .8f}, {s * near, foot - 60 * k}},
                {wall, 1 + k, .4f, 10});
            for (int row = 0; row < 2; ++row) {
                const Vec2 at{s * (far + near) / 2, horizon + high * (.22f + .28f * float(row))};
                const float w = (near - far) * .2f;
                p.light().glow(at, w * 3, lamplight.with(.4f));
                p.fill(slab(at - Vec2{w, w * 1.4f}, at + Vec2{w, w * 1.4f}, w * .5f), {0xffd488u, 1, .2f, 3});
            }
        }
    }
}

void post(const Pen& pen, Vec2 foot, float high, Paint light) {
    const Pen p = pen.moved(foot, 0, {high / 200, high / 200});
    p.fill(curve({{-18, 0}, {-18, 0}, {-7, 12}, {-5, 24}, {5, 24}, {7, 12}, {18, 0}, {18, 0}}), {iron, 1.2f, .7f, 5});
    p.fill(plank({0, 16}, {0, 124}, 5, 4), {iron, 1.2f, .8f, 4});
    p.fill(oval({0, 112}, 9, 5), {mix(iron, gold, .3f), 1, .8f, 3});
    kit::lantern(p, {0, 210}, 92, light);
}

void street(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, horizon - 20}, {right, top}),
        along({0, 520}, {0, horizon}, {0x0c1238u, 0x1e2260u, 0x4a3a80u, 0xa85a78u, 0xffa868u}));
    kit::stars(p, 190, 90, 12);
    p.light().moved({0, horizon + 10}, 0, {1, .6f}).glow({0, 0}, 330, Paint(0xffb070u, .7f));
    kit::castle(p, {0, horizon + 8}, 150, 0x3c2c64u, 4); // the castle in the distance
    houses(p);
    kit::floor(p, horizon, foot, 0x5c4a78u);
    p.area(box({left, foot}, {right, horizon}),
        along({0, horizon}, {0, -420}, {Paint(0xffa868u, .35f), Paint(0x2a1c50u, .1f), Paint(0x100c30u, .85f)}));
    constexpr int pairs = 5;
    for (int i = 0; i < pairs; ++i) {
        const float k = float(i + 1) / pairs, aside = 34 + 262 * k * k, y = horizon - 4 - 176 * k * k;
        for (float s : {-1.f, 1.f}) {
            kit::pool(p.light(), {s * aside, y}, 60 + 190 * k, lamplight.with(.6f));
            post(p, {s * aside, y}, 46 + 250 * k * k, lamplight);
        }
    }
}

void lamp(const Thing& t) { // with a hanging board; number 1: lit
    const Pen& p = t.pen;
    const bool burns = t.number == 1;
    kit::pool(p, {0, -262}, 220, burns ? lamplight : dark.with(.5f));
    post(p, {0, -276}, 560, burns ? lamplight : Paint(0x56608cu));
    for (float x : {-70.f, 70.f})
        p.stroke({{x, 46}, {x * .3f, 72}}, 4, iron);
    p.fill(slab({-104, -78}, {104, 48}, 12), {0x8a5438u, 2.4f, .8f, 12});
    p.fill(slab({-95, -69}, {95, 39}, 8), {0x3a2048u, 1.4f, .3f, 14});
    if (burns) p.light().glow({0, 40}, 150, lamplight.with(.35f));
}

void shine(const Thing& t) {
    t.pen.glow({0, 0}, 49, lamplight.with(.7f));
    t.pen.beams({0, 0}, 49, 18, Paint(0xffe0a0u, .3f));
}

constexpr Kind things[] = {
    {"everStreet", street, Kind::Endless},
    {"everLamp", lamp, Kind::Layer},
    {"everShine", shine, Kind::Icon, true},
};
} // namespace

FeatureArt LampArt() { return {.things = things}; }
