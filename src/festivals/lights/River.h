// The river of the festival at night, between the lit town and the near bank. The scenes of the festival are painted
// from its parts, far ones first.
#pragma once
#include "engine/paint/kit.h"

struct River : kit::Scene {
    float horizon, bank; // heights of the far and the near bank
    Luck next;

    // Paints some details once for each width of the usual window, so that a wide one is as full.
    void everywhere(void (River::*details)()) {
        kit::sideBySide(p, 640, [&](const Pen& in, int number) {
            River there{in, horizon, bank, number ? Luck{unsigned(number + 99)} : next};
            (there.*details)();
            if (!number) next = there.next;
        });
    }
    Vec2 anywhere(float low, float high) { return {next(-320, 320), next(low, high)}; }

    void sky() {
        p.area(box({left, horizon - 4}, {right, top}),
            along({0, 568}, {0, horizon}, {0x070d30u, 0x0d3660u, 0x2f8490u}));
        p.moved({0, horizon}, 0, {2.6f, 1}).glow({0, 0}, 190, Paint(0xffb870u, .95f));
        everywhere(&River::stars);
    }
    void stars() {
        for (int i = 0; i < 130; ++i) {
            const float r = next(.6f, 1.8f);
            p.fill(oval(anywhere(horizon + 180, top), r, r), {ink::white.with(next(.2f, .85f)), 0, 0});
        }
    }
    void drift(int many) { // lights that rose earlier: a stream that winds upwards
        for (int i = 0; i < many; ++i) {
            const float k = next(0, 1), r = .9f + 5.2f * k * next(.3f, 1);
            const Vec2 at{190 * std::sin(k * 4.6f + .5f) * (.2f + k) + next(-1, 1) * (26 + 210 * k),
                horizon + 26 + k * k * (448 - horizon)};
            p.glow(at, r * 5.5f, Paint(0xff9a3cu).with(.34f));
            p.fill(curve({at + Vec2{-r * .6f, -r}, at + Vec2{-r, r * .4f}, at + Vec2{0, r * 1.5f},
                       at + Vec2{r, r * .4f}, at + Vec2{r * .6f, -r}}),
                {mix(Paint(0xff8a38u), Paint(0xffe08cu), next(.2f, 1)).with(.5f + .5f * k), 0, 0});
        }
    }
    void ridge(float y, float high, float turn, Paint top, Paint foot) const {
        Path out{{left, horizon - 10}};
        for (float x = left; x <= right + 15; x += 15)
            out.push_back({x,
                y + high * (std::sin((x + 320) * .011f + turn) * .6f + std::sin((x + 320) * .031f + turn * 2) * .35f)});
        out.push_back({right, horizon - 10});
        p.area(out, along({0, y + high}, {0, horizon}, {top, foot}));
    }
    void house(float x, float w, float h, Paint c, int windows) {
        p.fill(box({x - w, horizon - 4}, {x + w, horizon + h}), {c, 0, .3f, 5});
        p.fill({{x - w - 5, horizon + h - 1}, {x, horizon + h + w * 1.1f}, {x + w + 5, horizon + h - 1}},
            {mix(c, Paint(0x0a2038u), .35f), 0, .5f, 5});
        for (int i = 0; i < windows; ++i) {
            const Vec2 at{x + next(-.55f, .55f) * w, horizon + next(.15f, .8f) * h};
            p.glow(at, 11, Paint(0xffb850u, .75f));
            p.fill(box(at - Vec2{1.6f, 2.2f}, at + Vec2{1.6f, 2.2f}), {0xffeaa0u, 0, 0});
        }
    }
    void town() {
        ridge(horizon + 52, 34, 1, 0x5a9a98u, 0x2a6a80u);
        ridge(horizon + 26, 20, 4.4f, 0x357684u, 0x184c66u);
        everywhere(&River::houses);
    }
    void houses() {
        for (int i = 0; i < 24; ++i) {
            const float high = next(12, 30) + (i % 7 == 3 ? 34.f : 0.f); // sometimes a tower
            house(-326 + 28.4f * float(i) + next(-6, 6), next(9, 16), high,
                mix(Paint(0x143c50u), Paint(0x2a5c68u), next(0, 1)), 2 + i % 2);
        }
    }
    void water() {
        p.area(box({left, foot}, {right, horizon}), along({0, horizon}, {0, bank}, {0x061a38u, 0x1c5470u, 0x2a7084u}));
        p.moved({0, horizon}, 0, {3.4f, 1}).glow({0, 0}, 84, Paint(0xffc880u, .8f));
        everywhere(&River::glitter);
    }
    void glitter() {
        const float deep = horizon - bank;
        for (int i = 0; i < 46; ++i) { // reflections of the windows and lights
            const float x = next(-320, 320), length = next(.1f, .5f) * deep, w = next(1.5f, 5);
            for (int k = 0; k < 7; ++k)
                p.fill(oval({x + next(-3, 3), horizon - 4 - length * float(k) / 7}, w * next(.6f, 1.7f), 1.5f),
                    {Paint(0xffc068u, .55f * (1 - float(k) / 8)), 0, 0});
        }
        for (int i = 0; i < 120; ++i) {
            const float k = next(0, 1), w = next(5, 20) * (.4f + 1.5f * k);
            p.fill(oval({next(-330, 330), horizon - 3 - k * k * deep}, w, .8f + 1.1f * k),
                {(i % 3 ? Paint(0xffc878u) : Paint(0x7ad0ccu)).with(next(.08f, .34f) * (1 - .6f * k)), 0, 0});
        }
        for (int i = 0; i < 26; ++i) { // small lights on the water
            const float k = std::sqrt(next(0, 1)), s = .25f + .75f * k;
            const Vec2 at{next(-320, 320), horizon - 8 - k * (deep - 20)};
            p.glow(at + Vec2{0, 4 * s}, 26 * s, Paint(0xffa848u, .7f));
            p.fill(oval(at, 7 * s, 2.6f * s), {0xb8486cu, 0, 0});
            p.fill(oval(at + Vec2{0, 4 * s}, 3.2f * s, 4 * s), {0xfff0b0u, 0, 0});
            p.fill(oval(at - Vec2{0, 9 * s}, 4 * s, 7 * s), {Paint(0xffb860u, .3f), 0, 0});
        }
    }
    void meadow() { // the near bank with clover
        Path edge{{left, foot}};
        for (float x = left; x <= right + 15; x += 15)
            edge.push_back({x, bank - 8 * std::sin((x + 320) * .012f + 1) - 3 * std::sin((x + 320) * .05f)});
        edge.push_back({right, foot});
        p.area(edge, along({0, bank}, {0, bank - 190}, {0x0a2430u, 0x2f7a5cu}));
        everywhere(&River::leaves);
    }
    void leaves() {
        for (int i = 0; i < 260; ++i) {
            const float k = next(0, 1), s = .6f + k;
            const Vec2 at{next(-325, 325), bank - 10 - k * k * (bank - foot)};
            const Paint c =
                mix(mix(Paint(0x57b070u), Paint(0x2a7050u), next(0, 1)), Paint(0x0a2430u), std::min(.8f, k * k * 1.2f));
            for (int leaf = 0; leaf < 3; ++leaf) {
                const float a = float(leaf) * 2.094f + next(0, 1);
                p.fill(oval(at + Vec2{std::cos(a) * 3.2f * s, std::sin(a) * 1.9f * s}, 3 * s, 2 * s), {c, 0, .3f, 2});
            }
        }
        for (int i = 0; i < 40; ++i) { // fireflies
            const Vec2 at = anywhere(bank - 130, bank + 40);
            p.glow(at, 9, Paint(0xd8ff88u, .8f));
            p.fill(oval(at, 1.4f, 1.4f), {0xf8ffd0u, 0, 0});
        }
    }
};
