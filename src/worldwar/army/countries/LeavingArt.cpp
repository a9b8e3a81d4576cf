// Leaving a country: the view goes out of the city's gate into the morning. Boards on the beam name what stays behind.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"

namespace {
using namespace ink;

constexpr float ground = -40; // the horizon

void outside(const Pen& p) {
    p.area(box({-330, ground - 30}, {330, p.high().y + 4}),
        along({0, 470}, {0, ground}, {0x2f4f9cu, 0x7a6cc0u, 0xe88a8cu, 0xffc878u, 0xfff0b8u}));
    p.light().beams({110, ground + 34}, 520, 18, Paint(0xffe0a0u, .22f));
    kit::sun(p, {110, ground + 34}, 46);
    for (auto [x, y, w] : {std::tuple{-120.f, 250.f, 130.f}, {140.f, 300.f, 150.f}, {30.f, 180.f, 90.f}})
        kit::cloud(p, {x, y}, w, 0xffe2d0u);
    kit::hills(p, ground + 36, 40, 31, 0xa48cc0u, 0x8a7cb8u);
    kit::hills(p, ground + 12, 26, 8, 0x6a9a84u, 0x4f8a70u);
    kit::castle(p, {196, ground + 30}, 52, 0x8474b4u, 5); // a city far away
    p.area(box({-330, p.low().y - 4}, {330, ground + 4}), Paint(0x8cbc62u), Paint(0x4c8a56u), -260, ground);
    const Path road = curve({{104, ground + 3}, {104, ground + 3}, {70, ground - 16}, {96, ground - 46},
        {20, ground - 110}, {-150, ground - 240}, {-330, ground - 460}, {-330, ground - 460}, {330, ground - 460},
        {330, ground - 460}, {240, ground - 240}, {176, ground - 120}, {150, ground - 50}, {108, ground - 18},
        {116, ground + 3}, {116, ground + 3}});
    p.fill(road, {0xe8c890u, 1, .5f, 14});
    for (auto [x, y, size] :
        {std::tuple{-150.f, -6.f, 86.f}, {-196.f, -34.f, 110.f}, {208.f, -24.f, 96.f}, {34.f, 2.f, 46.f}})
        kit::tree(p, {x, ground + y}, size, kit::Leaves, 0x4f9a58u, 0xffe8a0u);
    for (float x = -210; x < 230; x += 37)
        kit::tuft(p, {x, ground - 60 - std::abs(std::fmod(x * 7, 90.f))}, 15, 0x3f7a48u);
}

void gate(const Thing& t) {
    const Pen& p = t.pen;
    const float top = p.high().y + 4, foot = p.low().y - 4, left = p.low().x - 10, right = p.high().x + 10;
    outside(p);
    Path arch{{left, foot}, {left, top}, {right, top}, {right, foot}, {246, foot}, {246, 226}};
    constexpr int steps = 24;
    for (int i = 0; i <= steps; ++i) {
        const float a = 3.14159f * float(i) / steps;
        arch.push_back({246 * std::cos(a), 226 + 196 * std::sin(a)});
    }
    arch.push_back({-246, foot});
    const Pen wall = p.inside(arch);
    kit::bricks(wall, {left, foot}, {right, top}, 0x5c5484u, {{0, 120}, 420, Paint(0xffb878u, .5f)});
    wall.area(arch, along({0, top}, {0, -240}, {Paint(0x1c1840u, .62f), Paint(0x1c1840u, .1f), Paint(0x1c1840u, 0)}));
    for (int i = 0; i < steps; ++i) { // paving stones
        const float a = 3.14159f * (float(i) + .08f) / steps, b = 3.14159f * (float(i) + .92f) / steps;
        auto at = [](float angle, float more) {
            return Vec2{(246 + more) * std::cos(angle), 226 + (196 + more) * std::sin(angle)};
        };
        p.fill({at(a, -2), at(a, 26), at(b, 26), at(b, -2)}, {i % 2 ? 0xb0a2ccu : 0xa092c0u, 1, .7f, 7});
    }
    p.fill(plank({-262, 330}, {262, 330}, 13, 13), {0x8a5a3au, 1.2f, .9f, 9}); // the beam above the gate
    for (float x : {-284.f, 284.f})
        kit::lantern(p, {x, 210}, 74);
}

void board(const Thing& t) { // a board on the beam
    const Pen& p = t.pen;
    for (float x : {-58.f, 58.f})
        p.stroke({{x, 24}, {x, 62}}, 3, 0x6a4a34u);
    p.fill(slab({-78, -46}, {78, 30}, 8), {0x9a6a44u, 1.4f, .8f, 8});
    p.fill(slab({-70, -38}, {70, 22}, 5), {0xf8e6c0u, .8f, .4f, 6});
}

void cart(const Thing& t) { // the luggage
    const Pen p = t.pen.moved({0, -6});
    kit::pool(p, {0, -36}, 92, Paint(0x2c2440u, .5f));
    kit::thing(t, p, "chest", {-16, 22}, .42f, 0xc87a3cu);
    p.fill(slab({4, 4}, {26, 34}, 4), {0x5a7ad0u, 1, .8f, 6}); // bedding
    p.fill(slab({2, 14}, {28, 19}, 2), {0xf0dcb0u, .6f, .4f});
    kit::tree(p, {-37, 4}, 34, kit::Leaves, 0x5cae5cu);
    p.fill(slab({-44, -4}, {-30, 8}, 2), {0xc8603eu, 1, .7f, 4});
    p.fill({{-46, 6}, {36, 6}, {32, -18}, {-42, -18}}, {0xa8744cu, 1.3f, .9f, 7});
    for (float y : {-2.f, -10.f})
        p.stroke({{-44, y}, {34, y}}, 1.3f, Paint(0x5a3a2cu, .7f));
    p.stroke({{33, -10}, {50, -4}}, 3.4f, 0x7a4e34u);
    for (float x : {-26.f, 18.f}) {
        p.fill(oval({x, -24}, 15, 15), {0x7a4e34u, 1.2f, .8f, 5}, oval({x, -24}, 10.5f, 10.5f));
        for (int i = 0; i < 4; ++i) {
            const Vec2 spoke = Vec2{11, 0}.turned(45.f * float(i) + 12);
            p.stroke({Vec2{x, -24} - spoke, Vec2{x, -24} + spoke}, 2, 0x9a6a44u);
        }
        p.fill(oval({x, -24}, 3.4f, 3.4f), {gold, .7f, .6f, 2});
    }
}

constexpr Kind things[] = {
    {"leavingGate", gate, Kind::Endless},
    {"leavingBoard", board, Kind::Layer, false, 164},
    {"leavingCart", cart},
};
} // namespace

FeatureArt LeavingArt() { return {.things = things}; }
