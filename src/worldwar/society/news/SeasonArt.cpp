// The season as an hourglass: above, the royal city sinks into the sand; below, alliances climb the gold that has run
// through.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include <tuple>

namespace {
using namespace ink;
const Paint sand(0xffc94au), deepSand(0xd8842cu);

Path upper() {
    return curve({{-17, 196}, {-17, 196}, {-60, 214}, {-150, 262}, {-186, 340}, {-158, 424}, {-120, 446}, {-120, 446},
        {120, 446}, {120, 446}, {158, 424}, {186, 340}, {150, 262}, {60, 214}, {17, 196}, {17, 196}});
}
Path lower() {
    return curve({{17, 196}, {17, 196}, {74, 176}, {206, 106}, {282, -20}, {274, -150}, {222, -238}, {180, -256},
        {180, -256}, {-180, -256}, {-180, -256}, {-222, -238}, {-274, -150}, {-282, -20}, {-206, 106}, {-74, 176},
        {-17, 196}, {-17, 196}});
}

void hall(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}), along({0, top}, {0, -260}, {0x8f86d0u, 0xb4aae6u, 0xd8ccf4u, 0xf4dcecu}));
    const Path arch = curve({{-272, -250}, {-272, -250}, {-272, 250}, {-226, 400}, {-110, 470}, {110, 470}, {226, 400},
        {272, 250}, {272, -250}, {272, -250}}); // a window with morning light
    p.fill(arch, {0xfdf4ffu, 3, 0});
    const Pen in = p.inside(arch);
    in.area(arch, along({0, 470}, {0, -160}, {0x3f8ee4u, 0x6cc0f8u, 0xbce8f8u, 0xffecc4u, 0xffd0a0u}));
    in.light().beams({0, 60}, 560, 26, Paint(0xfff0c0u, .34f));
    in.light().glow({0, 60}, 380, Paint(0xffe6a8u, .7f));
    for (auto [x, y, w] : {std::tuple{-216.f, 300.f, 130.f}, {226.f, 236.f, 120.f}, {-236.f, 120.f, 110.f}})
        kit::cloud(in, {x, y}, w, white.with(.9f));
    kit::hills(in, -40, 34, 9, 0x98b4e8u, 0x7c90d4u);
    for (float x : {-180.f, 0.f, 180.f})
        in.stroke({{x, -250}, {x, 470}}, 4, Paint(0xf4ecffu, .55f));
    for (float y : {-120.f, 60.f, 240.f})
        in.stroke({{-272, y}, {272, y}}, 4, Paint(0xf4ecffu, .55f));
    for (float x : {-306.f, 306.f}) { // columns
        const Path body = box({x - 26, -250}, {x + 26, 474});
        p.fill(body, {0xeee6fcu, 2.4f, .9f, 16});
        for (float k : {-9.f, 4.f, 15.f})
            p.inside(body).stroke({{x + k, -250}, {x + k, 474}}, 3, Paint(0xa89cd8u, .6f));
        p.fill(slab({x - 36, 466}, {x + 36, 490}, 5), {0xfff6e8u, 2.2f, .8f, 7});
        p.fill(slab({x - 37, -262}, {x + 37, -238}, 5), {0xfff6e8u, 2.2f, .8f, 7});
    }
    p.fill(box({left, 488}, {right, top}), {0xc8bcecu, 2.4f, .5f, 12});
    p.area(box({left, foot}, {right, -252}), along({0, -252}, {0, -340}, {0xe8d4ecu, 0x9a84c4u}));
}

void heapOf(const Pen& in, const Path& heap, Vec2 peak, float foot) {
    in.fill(heap, {sand, 2.4f, .6f, 18});
    const Pen p = in.inside(heap);
    p.area(heap, [=](Vec2 q) {
        const float side = (q.x - peak.x) / 300, down = (peak.y - q.y) / (peak.y - foot);
        const float wave = std::sin(q.y * .11f + std::sin(q.x * .03f) * 2.2f);
        return mix(mix(mix(Paint(0xffe37au), sand, kit::smooth(0, .5f, down)), deepSand,
                       kit::smooth(.1f, 1.1f, down * .6f + side * .8f)),
            Paint(0xfff0a0u), std::max(0.f, wave - .82f) * 1.4f);
    });
}

constexpr float drawn = 680;   // width of the drawing
constexpr float pictured = 60; // middle of the glass in its picture

enum Prize { City, Tower, Chests }; // the thing in the upper half

void paintGlass(const Thing& t, Prize prize, int run) { // run: sand that has run through, in fifths
    const Pen p = t.pen.moved({0, -pictured});
    const float sunk = 13 * float(run);
    kit::pool(p, {0, -290}, 640, Paint(0x4a2a6cu, .6f));
    for (float x : {-296.f, 296.f}) { // posts behind the glass
        p.fill(plank({x, -270}, {x * .74f, 452}, 13, 10), {0xb8642cu, 2.6f, .95f, 10});
        for (float k : {.14f, .5f, .86f})
            p.fill(oval({x * (1 - .26f * k), -270 + 722 * k}, 19, 13), {0xffd060u, 2.2f, .95f, 7});
    }
    const Path up = upper(), low = lower();
    for (const Path* bulb : {&up, &low}) {
        p.fill(*bulb, {Paint(0xcff4ffu, .42f), 0, 0});
        p.inside(*bulb).light().glow({0, bulb == &up ? 330.f : 20.f}, 260, Paint(0xffe9b0u, .5f));
    }
    const Pen above = p.inside(up), below = p.inside(low);
    // remaining sand, with the royal city
    above.light().beams({0, 356}, 190, 16, Paint(0xffe070u, .6f));
    if (prize == City) kit::thing(t, above.moved({2, 322 - sunk}, -5), "bigCity", {0, 0}, 1.62f, 0xf4b030u, 5);
    if (prize == Tower) kit::castle(above, {0, 304}, 84, 0xb0a4d8u, 5);
    if (prize == Chests)
        for (auto [x, y, size, turn, c] :
            {std::tuple{-58.f, 344.f, 74.f, 8.f, 0xc8702cu}, {52.f, 340.f, 82.f, -7.f, 0x5a78d8u}})
            kit::chest(above.moved({x, y}, turn), {0, 0}, size, c);
    heapOf(above.moved({0, -sunk}),
        curve({{-200, 316}, {-200, 316}, {-120, 318}, {-60, 296}, {-14, 268}, {10, 266}, {60, 290}, {120, 312},
            {200, 310}, {200, 310}, {200, 180}, {200, 180}, {-200, 180}, {-200, 180}}),
        {0, 320}, 190);
    // sand in the lower half
    below.light().glow({0, 40}, 170, Paint(0xfff0a0u, .8f));
    const Path heap = curve({{-300, -270}, {-300, -270}, {-292, -176}, {-214, -112}, {-120, -56}, {-50, -6}, {0, 6},
        {50, -8}, {124, -66}, {212, -122}, {292, -182}, {300, -270}, {300, -270}});
    heapOf(below, heap, {0, 6}, -256);
    const Pen in = below.inside(heap);
    for (auto [kind, x, y, s, turn, c] : {std::tuple{"chest", -226.f, -196.f, .92f, 12.f, 0xc8702cu},
             {"crown", 66.f, -58.f, .46f, -18.f, 0xffd040u}, {"gem", -62.f, -54.f, .4f, 20.f, 0x58b4ffu},
             {"rune", 238.f, -160.f, .5f, 16.f, 0x9a62e0u}, {"gem", 172.f, -112.f, .38f, -20.f, 0xf05c8cu},
             {"chest", 252.f, -226.f, .6f, -14.f, 0x5a78d8u}, {"coins", -196.f, -142.f, .46f, 0.f, 0xffd040u},
             {"gem", 96.f, -128.f, .34f, 10.f, 0x58d890u}, {"cup", 62.f, -172.f, .62f, -14.f, 0xffd040u}})
        kit::thing(t, below.moved({x, y}, turn), kind, {0, 0}, s, c, 3);
    Luck next{11};
    for (int i = 0; i < 60; ++i) {
        const Vec2 q{next(-260, 260), next(-250, 0)};
        in.fill(oval(q, next(2, 4.4f), next(1.4f, 2.8f)), {i % 3 ? 0xfff0b0u : 0xb8641cu, 0, 0});
    }
    p.fill(box({-4, 2}, {4, 270}), {0xffd860u, 0, 0}); // running sand
    p.fill(box({-1.6f, 2}, {1.6f, 270}), {0xfffbe0u, 0, 0});
    p.light().glow({0, 8}, 60, Paint(0xffe890u, .9f));
    for (auto [y, w] : {std::pair{462.f, 262.f}, {-276.f, 322.f}}) { // the lids
        p.fill(slab({-w, y - 17}, {w, y + 17}, 14), {0xc8742cu, 2.8f, .95f, 12});
        p.fill(slab({-w + 12, y + 3}, {w - 12, y + 11}, 4), {0xffd870u, 1, .8f, 4});
    }
}

void glass(const Thing& t) { paintGlass(t, City, std::clamp(t.number, 0, 4)); }
void siegeGlass(const Thing& t) { paintGlass(t, Tower, 1); }
void chestGlass(const Thing& t) { paintGlass(t, Chests, 1); }

void shine(const Thing& t) { // reflections on the glass, in front of the figures
    const Pen p = t.pen.moved({0, -pictured});
    for (const Path& bulb : {upper(), lower()}) {
        Path in = bulb;
        const float middle = bulb[2].y > 200 ? 330.f : -40.f;
        for (Vec2& v : in)
            v = Vec2{v.x * .972f, middle + (v.y - middle) * .975f};
        p.fill(bulb, {Paint(0x5aa8d8u, .75f), 2, 0}, in);
    }
    auto streak = [&](Vec2 a, Vec2 over, Vec2 b, float w, float bright) { // thin at both ends
        Path out;
        for (int side = 0; side < 2; ++side)
            for (int k = 0; k <= 10; ++k) {
                const float u = float(side ? 10 - k : k) / 10;
                const Vec2 q = a * ((1 - u) * (1 - u)) + over * (2 * u * (1 - u)) + b * (u * u);
                out.push_back(q + Vec2{side ? w * std::sin(u * 3.1416f) : 0.f, 0});
            }
        p.fill(out, {white.with(bright), 0, 0});
    };
    streak({-222, 66}, {-292, -50}, {-238, -176}, 17, .7f);
    streak({-170, 112}, {-196, 100}, {-212, 78}, 7, .7f);
    streak({-142, 412}, {-188, 350}, {-138, 282}, 14, .7f);
    streak({236, 30}, {276, -60}, {250, -150}, -8, .5f);
    p.fill(slab({-150, 166}, {150, 226}, 22), {0xffc850u, 2.8f, .95f, 12}); // the ring with the remaining time
    p.fill(slab({-140, 174}, {140, 218}, 16), {0x3a2468u, 2, .4f, 8});
}

void city(const Thing& t) { // number: the city's level, 3 to 6
    const Pen& p = t.pen;
    const int level = std::clamp(t.number, 3, 6);
    constexpr unsigned roofs[] = {0x4f9ee0u, 0x9a62d0u, 0xe8783cu, 0xe83c4cu};
    const Paint c(roofs[level - 3]);
    const float high = 22 + 7 * float(level - 3);
    kit::pool(p, {0, -38}, 96, Paint(0x1a0a30u, .6f));
    for (int i = 0; i < level - 2; ++i) {
        const float x = (float(i) - float(level - 3) / 2) * 20, up = high - std::abs(x) * .5f;
        p.fill(box({x - 10, -36}, {x + 10, -36 + up + 16}), {0xf0e0d0u, 2, .9f, 7});
        p.fill(curve({{x - 14, -22 + up}, {x - 14, -22 + up}, {x - 4, -10 + up}, {x, 10 + up}, {x, 10 + up},
                   {x + 4, -10 + up}, {x + 14, -22 + up}, {x + 14, -22 + up}}),
            {c, 2, .95f, 8});
        window(p, {x, -20 + up * .4f}, 3, 5);
    }
    p.fill(slab({-42, -40}, {42, -20}, 3), {0xd8c4c8u, 2, .9f, 6});
    door(p, {0, -40}, 7, 15, true);
}

constexpr Kind things[] = {
    {"seasonHall", hall, Kind::Endless},
    {"seasonGlass", glass, Kind::Layer, false, drawn},
    {"siegeGlass", siegeGlass, Kind::Layer, false, drawn},
    {"chestGlass", chestGlass, Kind::Layer, false, drawn},
    {"seasonShine", shine, Kind::Layer, false, drawn},
    {"seasonCity", city},
};
} // namespace

FeatureArt SeasonArt() { return {.things = things}; }
