// The main city of the world war, seen from within its walls; the places of its troops; and the country through which a
// troop marches.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include <tuple>

namespace {
using namespace ink;

constexpr float Y(float fromAbove) { return 568 - fromAbove; } // on the usual canvas
const Paint roofs(0x3fae62u), wallLit(0xe6d4ccu), wallDim(0x8a82a8u), cloth(0x2f6ae0u), sunny(0xffe070u);

// --- the yard ---

void sunSign(const Pen& p, Vec2 at, float r) { // the sign of the banner
    p.fill(oval(at, r, r), {sunny, 0, 0});
    constexpr float step = .5236f;
    for (int i = 0; i < 7; ++i) {
        const Vec2 way{std::cos(float(i) * step), std::sin(float(i) * step)};
        p.stroke({at + way * (r * 1.4f), at + way * (r * 2.05f)}, r * .35f, sunny);
    }
}

void spire(const Pen& p, Vec2 foot, float w, float h, float cone, int windows) {
    const Pen q = p.moved(foot);
    q.fill(box({-w, 0}, {w, h}), {mix(wallLit, wallDim, .28f), 1.1f, .9f, w});
    q.fill(box({w * .25f, 1}, {w - 1, h}), {Paint(0x4a4480u, .26f), 0, 0});
    constexpr float row = 19;
    for (float y = 16; y < h - 14; y += row) {
        q.stroke({{-w * .7f, y}, {-w * .35f, y}}, 1.6f, wallDim.with(.5f));
        q.stroke({{w * .1f, y + 9}, {w * .5f, y + 9}}, 1.6f, wallDim.with(.45f));
    }
    q.fill(box({-w - 5, h - 6}, {w + 5, h + 5}), {mix(wallLit, white, .4f), 1, .6f, 5});
    q.fill(curve({{-w - 10, h + 4}, {-w - 10, h + 4}, {-w * .5f, h + cone * .38f}, {0, h + cone}, {0, h + cone},
               {w * .5f, h + cone * .38f}, {w + 10, h + 4}, {w + 10, h + 4}, {0, h - 3}}),
        {roofs, 1.2f, .95f, w});
    for (int i = 1; i < 4; ++i) { // rows of tiles
        const float y = h + cone * .17f * float(i), k = (w + 8) * (1 - .25f * float(i));
        q.stroke({{-k * .8f, y + 1}, {0, y - 4}, {k * .8f, y + 1}}, 1.2f, Paint(0x1f6a48u, .5f));
    }
    for (int i = 0; i < windows; ++i)
        window(q, {0, h * (.74f - .3f * float(i))}, w * .2f + 2, w * .26f + 4);
}

void flying(const Pen& p, Vec2 at, float h) { // a banner with the rising sun
    const Pen q = p.moved(at);
    q.stroke({{0, 0}, {0, h}}, 3, wood);
    q.fill(oval({0, h}, 3, 3), {gold, .8f, .8f});
    const float y = h - 2;
    q.fill(curve({{1, y}, {1, y}, {20, y + 3}, {38, y - 4}, {56, y}, {56, y}, {48, y - 14}, {56, y - 28}, {56, y - 28},
               {38, y - 32}, {20, y - 25}, {1, y - 29}, {1, y - 29}}),
        {0x2f74e8u, 1.2f, .9f, 10});
    sunSign(q, {24, y - 17}, 6);
}

void battlements(const Pen& p, float from, float to, float top, float foot, Luck& next) {
    p.fill(box({from, foot}, {to, top}), {mix(wallLit, wallDim, .42f), 1, .6f, 12});
    for (float x = from + 3; x < to - 8; x += 22)
        p.fill(box({x, top - 1}, {x + 13, top + 10}), {mix(wallLit, wallDim, .3f), .9f, .5f, 5});
    for (float y = top - 16; y > foot + 8; y -= 17)
        for (float x = from + next(4, 34); x < to - 20; x += next(34, 60))
            p.stroke({{x, y}, {x + 12, y}}, 1.5f, wallDim.with(.55f));
}

void castle(const Pen& p, Luck& next) { // the ground is y 0, the gate in the middle
    spire(p, {-104, 38}, 25, 132, 62, 2);
    spire(p, {104, 38}, 25, 132, 62, 2);
    spire(p, {-58, 48}, 20, 176, 66, 2);
    spire(p, {58, 48}, 20, 176, 66, 2);
    flying(p, {0, 318}, 62);
    spire(p, {0, 44}, 42, 196, 84, 1);
    battlements(p, std::min(-470.f, p.low().x - 20), std::max(470.f, p.high().x + 20), 76, 2, next);
    p.fill(box({-66, 0}, {66, 102}), {mix(wallLit, wallDim, .16f), 1.1f, .7f, 14});
    for (float x = -66; x < 60; x += 22.6f)
        p.fill(box({x, 101}, {x + 14, 113}), {mix(wallLit, wallDim, .08f), .9f, .5f, 5});
    spire(p, {-82, -2}, 21, 116, 52, 1);
    spire(p, {82, -2}, 21, 116, 52, 1);
    for (float x : {-82.f, 82.f, -200.f, 200.f, -320.f, 320.f}) {
        const Pen q = p.moved({x, std::abs(x) < 100 ? 64.f : 68.f});
        q.fill({{-12, 0}, {12, 0}, {12, -46}, {0, -38}, {-12, -46}}, {cloth, 1, .7f, 8});
        q.stroke({{-14, 0}, {14, 0}}, 3, gold);
        sunSign(q, {0, -18}, 4.6f);
    }
    p.glow({0, 28}, 110, Paint(0xffc860u, .6f));
    door(p, {0, 0}, 34, 78, true);
    for (float x : {-17.f, 0.f, 17.f}) // the raised grate
        p.stroke({{x, 44}, {x, 72 - std::abs(x) * .5f}}, 2.4f, Paint(0x7a5030u));
    p.stroke({{-30, 50}, {30, 50}}, 2.4f, Paint(0x7a5030u));
}

void barn(const Pen& p) { // 112 wide, with sacks and logs in front
    const Paint thatch(0xdba24au), beam(0xfff0dcu);
    p.fill(box({-36, 0}, {30, 38}), {0xc0604au, 1, .6f, 12});
    for (float x = -30; x < 28; x += 9)
        p.stroke({{x, 2}, {x, 36}}, 1, dark.with(.2f));
    p.fill({{-42, 36}, {-30, 62}, {24, 62}, {36, 36}}, {thatch, 1, .8f, 10});
    for (int i = 0; i < 30; ++i) {
        const float along = float(i % 10) / 9, row = float(i / 10);
        p.stroke({{-37 + 66 * along - row, 39 + 8 * row}, {-35 + 64 * along, 46 + 8 * row}}, 1.1f,
            i % 2 ? Paint(0xffe08au, .8f) : Paint(0x9a6428u, .6f));
    }
    p.fill(box({-16, 0}, {10, 27}), {0x7a3c34u, 1, .4f});
    p.stroke({{-15, 1}, {9, 26}}, 2.2f, beam);
    p.stroke({{-15, 26}, {9, 1}}, 2.2f, beam);
    p.stroke({{-16, 27}, {10, 27}}, 2.4f, beam);
    window(p, {20, 19}, 4.4f, 5.4f);
    window(p, {-27, 19}, 4.4f, 5.4f);
    for (auto [x, y, r] : {std::tuple{38.f, 8.f, 9.f}, {50.f, 6.f, 8.f}, {44.f, 18.f, 8.f}})
        p.fill(
            curve({{x - r, y - r * .8f}, {x - r * 1.05f, y}, {x - r * .35f, y + r * .8f}, {x - r * .2f, y + r * 1.15f},
                {x + r * .3f, y + r * 1.1f}, {x + r * .3f, y + r * .8f}, {x + r * 1.05f, y}, {x + r, y - r * .8f}}),
            {0xe6cc98u, .9f, .8f, 6});
    for (Vec2 at : {Vec2{-50, 5}, Vec2{-42, 5}, Vec2{-46, 12}}) {
        p.fill(oval(at, 5, 5), {0xb57a48u, .9f, .6f, 3});
        p.fill(oval(at, 2.4f, 2.4f), {0xf0d0a0u, 0, 0});
    }
}

void yard(const Thing& t) {
    const Pen& p = t.pen;
    constexpr float wall = Y(336), foot = -700;
    p.area(box(p.low(), p.high()), Paint(0x3d5cb4u), Paint(0xffd2a0u), wall, Y(0));
    p.glow({0, Y(170)}, 380, Paint(0xffe0a0u, .9f));
    p.beams({0, Y(170)}, 560, 26, Paint(0xfff2c8u, .3f));
    p.glow({0, Y(164)}, 150, Paint(0xfffbe8u));
    kit::hills(p, Y(226), 86, 5, 0x93a4dcu, 0xc8b4ccu);
    kit::hills(p, Y(262), 60, 12, 0x7a9cc0u, 0xc0b8c0u);
    // flagstones, larger near the viewer
    p.area(box({p.low().x, std::min(foot, p.low().y)}, {p.high().x, wall + 6}), Paint(0xf0cfa4u), Paint(0x9488b4u),
        Y(1000), wall);
    Luck next{17};
    p.moved({0, Y(370)}, 0, {1, .5f}).glow({0, 0}, 330, Paint(0xfff0c8u, .8f));
    const float left = p.low().x - 20, right = p.high().x + 20;
    for (float y = wall - 2, h = 7.5f; y > p.low().y - 40; y -= h, h *= 1.085f)
        for (float x = left + next(0, 30); x < right;) {
            const float w = h * next(1.9f, 2.7f), tone = next(0, 1);
            const Paint c = mix(Paint(0xfff4dcu), Paint(0x6a5c98u), tone).with(.07f + .1f * std::abs(tone - .5f));
            p.fill(slab({x + h * .05f, y - h + h * .05f}, {x + w - h * .05f, y - h * .05f}, h * .22f),
                {c, 0, .5f, h * .3f});
            x += w;
        }
    for (int i = 0; i < 46; ++i) { // grass between the stones, at the sides
        const float side = i % 2 ? 1.f : -1.f, y = next(390, 1130), x = side * (318 - next(0, 1) * next(0, 1) * 90);
        kit::tuft(p, {x, Y(y)}, next(7, 13), 0x6fa85cu);
    }
    // the way to the gate
    p.area({{-28, wall}, {28, wall}, {130, foot}, {-130, foot}}, Paint(0xfff4d8u, .6f), Paint(0xe8d0d8u, .12f), -500,
        wall);
    constexpr float size = .72f;
    castle(p.moved({0, wall}, 0, {size, size}), next);
    barn(p.moved({-232, wall - 8}, 0, {1.15f, 1.15f}));
    kit::thing(t, p.moved({236, wall - 8}), "forge", {0, 0}, 1.1f, 0x6a6a94u);
    p.moved({0, wall - 2}, 0, {1, .07f}).glow({0, 0}, 380, Paint(0x3a2a50u, .7f));
    for (float side : {-1.f, 1.f})
        p.moved({side * (p.high().x + 10), Y(800)}, 0, {.42f, 1.3f}).glow({0, 0}, 300, Paint(0x2a2450u, .5f));
}

// --- places of troops ---

Path trapeze(Vec2 half, float in) { // the front view of a square on the ground: narrower at the back
    const float w = half.x, h = half.y;
    return {{-w * .9f + in, h - in * .7f}, {w * .9f - in, h - in * .7f}, {w - in * 1.2f, -h + in * .7f},
        {-w + in * 1.2f, -h + in * .7f}};
}

void square(const Thing& t) { // number: 0 a troop is there, 2 it is away, 3 locked
    const Vec2 half{t.half.x - 3, t.half.y - 4};
    const Paint c = t.number == 3 ? Paint(0x3c3460u) : Paint(0xfff4e0u);
    t.pen.area(trapeze(half, 0), c.with(.2f), c.with(.32f), -half.y, half.y);
    t.pen.fill(trapeze(half, 0), {c.with(.95f), 0, 0}, trapeze(half, 3));
    if (t.number != 2) return;
    for (int i = 0; i < 18; ++i) { // footprints, towards the gate
        const float far = float(i) / 17, side = i % 2 ? 1.f : -1.f;
        const Vec2 at{half.x * (.5f - 1.1f * far), half.y * (-.5f + 1.1f * far) + side * (3.2f - far)};
        const Pen q = t.pen.moved(at, 150, {1.3f - .4f * far, .9f - .3f * far});
        const Paint ink(0x4a3a66u, .6f - .3f * far);
        q.fill(oval({0, 0}, 2.6f, 1.5f), {ink, 0, 0});
        q.fill(oval({-3.6f, 0}, 1.2f, 1.1f), {ink, 0, 0});
    }
}

void chain(const Thing& t) { // closes a locked place
    const Pen& p = t.pen;
    const float w = t.half.x - 12;
    for (float side : {-1.f, 1.f}) {
        p.fill(box({side * w - 5, -22}, {side * w + 5, 24}), {0x8a6a4cu, 1.2f, .8f, 5});
        p.fill(oval({side * w, 27}, 6.5f, 6.5f), {gold, 1.2f, .9f});
    }
    constexpr int links = 16;
    for (int i = 0; i <= links; ++i) {
        const float x = -1 + 2 * float(i) / links;
        p.fill(oval({x * (w - 8), 2 + 14 * x * x}, 6, i % 2 ? 2.4f : 4.4f), {0xb8bcd4u, 1, .8f, 3});
    }
}

void carpet(const Thing& t) { // marks the front troop
    const Pen& p = t.pen;
    const Vec2 half{t.half.x - 8, t.half.y - 14};
    const float w = half.x, h = half.y;
    p.moved({0, -4}, 0, {1, h / w}).glow({0, 0}, w * 1.1f, Paint(0x2a2050u, .6f));
    p.fill(trapeze(half, 0), {0xf3cf7au, .45f, .6f, 6});
    p.area(trapeze(half, 6), Paint(0x3f78dcu), Paint(0x2a4aa8u), -h, h);
    p.fill(trapeze(half, 13), {Paint(0xf3cf7au, .9f), 0, 0}, trapeze(half, 15.5f));
    const Pen q = p.moved({0, h * .1f}, 0, {1, .42f});
    for (int i = 0; i < 16; ++i) { // the sun on the carpet
        const float a = float(i) * .3927f, far = i % 2 ? 150 : 196;
        const Vec2 way{std::cos(a), std::sin(a)}, side{-way.y, way.x};
        q.fill({way * 82 + side * 12, way * far, way * 82 - side * 12}, {Paint(0x7fb0ffu, .42f), 0, 0});
    }
    q.fill(oval({0, 0}, 70, 70), {Paint(0x7fb0ffu, .42f), 0, 0});
    for (float x = -w + 10; x < w - 6; x += 7)
        p.fill(plank({x, -h + 1}, {x * 1.005f, -h - 7}, 1.4f, 2), {0xf3cf7au, .3f, .5f, 2});
}

void plate(const Thing& t) { // number 1: golden, for the front troop
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 5;
    const bool front = t.number == 1;
    p.moved({0, -3}).fill(slab({-w, -h}, {w, h}, 12), {Paint(0x05071au, .45f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 12), {front ? Paint(0xffd470u) : Paint(0xa8b4e0u), .8f, .6f, 4});
    p.area(slab({-w + 2.5f, -h + 2.5f}, {w - 2.5f, h - 2.5f}, 10), front ? Paint(0x6a4a24u) : Paint(0x35447eu),
        front ? Paint(0x3a2418u) : Paint(0x1a2148u), -h, h);
}

void standard(const Thing& t) { // its cloth has room for the troop's number
    const Pen& p = t.pen;
    const float top = t.half.y - 12;
    p.fill(limb({0, -t.half.y + 3}, {0, top + 6}, 2.6f, 2.6f), {0xb08050u, 1.6f, .8f, 3});
    p.fill(limb({-25, top}, {25, top}, 2.6f, 2.6f), {gold, 1.4f, .9f, 3});
    p.fill(oval({0, top + 6}, 5, 5), {gold, 1.4f, .9f});
    const float y = top;
    p.fill(curve({{-22, y - 2}, {-22, y - 2}, {22, y - 2}, {22, y - 2}, {21, y - 30}, {22, y - 58}, {22, y - 58},
               {0, y - 48}, {0, y - 48}, {-22, y - 58}, {-22, y - 58}, {-21, y - 30}}),
        {0x2f74e8u, 1.5f, .8f, 9});
    for (float side : {-1.f, 1.f})
        p.stroke({{side * 17, y - 5}, {side * 16, y - 30}, {side * 17, y - 50}}, 1.8f, gold.with(.9f));
}

void wanted(const Thing& t) { // an empty place that waits for a hero
    const Pen flat = t.pen.moved({0, -26}, 0, {1, .36f});
    flat.glow({0, 0}, 50, Paint(0x8affa0u, .6f));
    flat.fill(oval({0, 0}, 44, 44), {Paint(0xeaffd8u, .95f), 0, 0}, oval({0, 0}, 37, 37));
    flat.fill(oval({0, 0}, 37, 37), {Paint(0x3fae62u, .5f), 0, 0});
    t.pen.moved({0, 14}, 0, {.62f, .62f})
        .fill({{-9, 34}, {9, 34}, {9, 9}, {34, 9}, {34, -9}, {9, -9}, {9, -34}, {-9, -34}, {-9, -9}, {-34, -9},
                  {-34, 9}, {-9, 9}},
            {0x66d060u, 3, .8f, 8});
}

// --- the country of a march ---

constexpr Vec2 home{-190, Y(440)}, aim{110, Y(250)};

float fromWay(Vec2 at) {
    const Vec2 way = aim - home, from = at - home;
    const float k = std::clamp((from.x * way.x + from.y * way.y) / (way.x * way.x + way.y * way.y), 0.f, 1.f);
    return (from - way * k).length();
}

float patches(Vec2 at, float step, unsigned seed) { // soft patches in patches, from 0 to 1
    float sum = 0;
    for (int i = 0; i < 3; ++i) {
        const float s = step / float(1 << i);
        const float x = at.x / s, y = at.y * 1.5f / s, fx = std::floor(x), fy = std::floor(y);
        auto corner = [&](float a, float b) {
            unsigned r =
                unsigned(int(a)) * 374761393u + unsigned(int(b)) * 668265263u + (seed + unsigned(i)) * 2246822519u;
            r = (r ^ r >> 13) * 1274126177u;
            return float((r ^ r >> 16) & 0xffff) / 65535;
        };
        auto soft = [](float k) { return k * k * (3 - 2 * k); };
        const float u = soft(x - fx), v = soft(y - fy);
        const float low = corner(fx, fy) + (corner(fx + 1, fy) - corner(fx, fy)) * u;
        const float high = corner(fx, fy + 1) + (corner(fx + 1, fy + 1) - corner(fx, fy + 1)) * u;
        sum += (low + (high - low) * v) / float(2 << i);
    }
    return sum / .875f;
}

Paint meadow(Vec2 at) { // grass with the borders of tiles
    Paint c = mix(Paint(0x4a9c78u), Paint(0x86c882u), kit::smooth(.3f, .72f, patches(at, 170, 3)));
    c = mix(c, Paint(0xd6dc8eu), kit::smooth(.56f, .8f, patches(at, 110, 40)) * .6f);
    c = mix(c, Paint(0x8fb4d8u), kit::smooth(Y(420), Y(0), at.y) * .4f);
    const Vec2 tile{(at.x - aim.x) / 75, (at.y - aim.y) / 51.5f};
    auto line = [](float k) { return std::abs(k - 2 * std::round((k - 1) / 2) - 1); };
    const float grid =
        std::max(kit::smooth(.022f, .008f, line(tile.x + tile.y)), kit::smooth(.022f, .008f, line(tile.x - tile.y)));
    return mix(c, Paint(0x2c5f62u), grid * .34f);
}

void fields(const Pen& p) {                      // land of the player and of others
    auto area = [&](float x, float y, Paint c) { // x, y: tiles from the goal
        const Vec2 at{aim.x + x * 75, aim.y - y * 51.5f};
        const Path tile{at + Vec2{-75, 0}, at + Vec2{0, 51.5f}, at + Vec2{75, 0}, at + Vec2{0, -51.5f}};
        p.fill(tile, {c.with(.3f), 0, 0});
        p.fill(tile, {c.with(.8f), 0, 0},
            {at + Vec2{-71, 0}, at + Vec2{0, 48.6f}, at + Vec2{71, 0}, at + Vec2{0, -48.6f}});
    };
    for (Vec2 own : {Vec2{-3, 5}, Vec2{-2, 4}, Vec2{-4, 4}, Vec2{-3, 3}, Vec2{-5, 3}})
        area(own.x, own.y, 0x74e85au);
    for (Vec2 other : {Vec2{1, -1}, Vec2{2, 0}, Vec2{2, -2}})
        area(other.x, other.y, 0xf0605au);
}

void growth(const Thing& t, const Pen& land) { // woods, mountains and mines
    struct Item {
        const char* kind;
        float x, y, big; // steps from the goal: to the right, down
    };
    constexpr Item items[] = {{"worldWoods", 1, -3, 1}, {"worldPeaks", -1, -3, 1.2f}, {"worldPeaks", -3, -1, 1.1f},
        {"worldWoods", -2, -2, 1}, {"worldPeaks", -4, 0, 1.15f}, {"worldWoods", -2, 0, 1}, {"worldWoods", 3, 1, 1},
        {"worldMine", 2, 0, .9f}, {"worldWoods", -5, 1, 1}, {"worldPeaks", -4, 2, 1.1f}, {"worldWoods", 2, 4, 1.05f},
        {"worldQuarry", 1, 1, .9f}, {"worldWoods", 3, 5, 1.1f}, {"worldPeaks", 2, 6, 1.1f}, {"worldWoods", -5, 5, .9f},
        {"worldField", -3, 5, .9f}, {"worldWoods", -1, 5, 1}, {"worldWoods", 4, 2, 1}, {"worldPeaks", 5, -1, 1.2f},
        {"worldWoods", -7, 1, 1}, {"worldPeaks", -7, 3, 1.1f}};
    for (auto& one : items) {
        const Vec2 at{aim.x + one.x * 75, aim.y - one.y * 51.5f};
        const Pen q = land.moved(at, 0, {one.big, one.big});
        Thing thing = t;
        thing.pen = q;
        thing.half = {75, 75};
        thing.number = 3;
        thing.seed = unsigned(one.x * 31 + one.y * 7 + 99);
        kindOf(one.kind)->draw(thing);
    }
}

Paint dusk(Vec2 at) { // shade over everything but the way and its ends
    const Vec2 goal = at - aim, city = at - home;
    const float away = std::min(
        {fromWay(at) - 16, std::hypot(goal.x * .84f, goal.y * 1.1f) - 62, std::hypot(city.x * .7f, city.y) - 92});
    const float dim = .5f * kit::smooth(0, 190, away) + kit::smooth(Y(560), Y(700), at.y) * .26f +
                      kit::smooth(230, 400, std::abs(at.x)) * .1f + kit::smooth(Y(130), Y(0), at.y) * .22f;
    return mix(Paint(0x2c3590u), Paint(0x171a4cu), kit::smooth(Y(0), Y(640), at.y)).with(std::min(.9f, dim));
}

void country(const Thing& t) {
    const Pen& p = t.pen;
    p.area(box(p.low(), p.high()), meadow);
    Luck next{5};
    for (int i = 0; i < kit::many(p, 260); ++i) {
        const Vec2 at{next(p.low().x, p.high().x), Y(next(40, 700))};
        kit::tuft(p, at, 6, (i % 2 ? Paint(0xd6f2b4u) : Paint(0x1f5250u)).with(.34f));
    }
    fields(p);
    constexpr float repeats = 12 * 75; // whole tiles
    kit::sideBySide(p, repeats, [&](const Pen& land, int) { growth(t, land); });
    p.area(box(p.low(), p.high()), dusk);
    p.moved(aim, 0, {1, .68f}).glow({0, 0}, 190, Paint(0xffc860u, .5f));
    const Vec2 from = home + Vec2{36, 22}, to = aim + Vec2{-46, -34}; // light under the marks of the way
    for (int i = 0; i < 12; ++i)
        p.fill(limb(from, to, 26 - 1.9f * float(i), 34 - 2.4f * float(i)),
            {mix(Paint(0xff9a30u), Paint(0xfff2b0u), float(i) / 11).with(.075f), 0, 0});
    kit::cloud(p, {308, Y(600)}, 210, 0xc8b8e0u);
    kit::cloud(p, {-316, Y(626)}, 150, 0xb8acdcu);
    kit::cloud(p, {-250, Y(0)}, 230, 0xa8a4dcu);
    kit::cloud(p, {260, Y(-4)}, 210, 0xa8a4dcu);
}

void mark(const Thing& t) { // one step of the way, more golden near the goal
    const float near = float(std::clamp(t.number, 0, 9)) / 9;
    t.pen.moved({0, 0}, 0, {1.3f, 1.3f})
        .fill({{-30, -28}, {0, 2}, {30, -28}, {30, 2}, {0, 34}, {-30, 2}},
            {mix(Paint(0xffa52cu), Paint(0xfff0a0u), near), 1.6f, .7f, 8});
}

void raised(const Thing& t) { // the tile of the goal, raised out of the land
    const Pen& p = t.pen;
    p.moved({0, -16}, 0, {1, .6f}).glow({0, 0}, 75, Paint(0x0a1230u, .8f));
    for (float s : {-1.f, 1.f})
        p.fill({{-70 * s, 8}, {0, -40}, {0, -60}, {-70 * s, -12}},
            {s > 0 ? Paint(0xb07a48u) : Paint(0x7c5040u), 1, .5f, 8});
    for (float s : {-1.f, 1.f})
        p.fill({{-70 * s, 8}, {0, -40}, {0, -46}, {-70 * s, 2}}, {s > 0 ? Paint(0x9ccf6cu) : Paint(0x6aa65cu), 0, 0});
    p.fill({{-70, 8}, {0, 56}, {70, 8}, {0, -40}}, {0xb6dc78u, 1, .4f, 8});
    auto rhomb = [](float s) { return Path{{-75 * s, 8}, {0, 8 + 51.5f * s}, {75 * s, 8}, {0, 8 - 51.5f * s}}; };
    const Path out = rhomb(.99f), in = rhomb(.85f);
    for (size_t i = 0; i < 4; ++i)
        for (size_t to : {(i + 1) % 4, (i + 3) % 4})
            p.fill({out[i], out[i] + (out[to] - out[i]) * .36f, in[i] + (in[to] - in[i]) * .36f, in[i]},
                {gold, .9f, .5f});
}

void stage(const Thing& t) { // the stage of the troop; its upper edge is curved
    const Pen& p = t.pen;
    const float top = t.half.y - 40, end = t.half.x, foot = -t.half.y;
    auto below = [&](float down) {
        Path out{{-end, foot}};
        for (float x = -end; x < end + 20; x += 20)
            out.push_back({x, std::max(foot, top - 26 * x * x / 102400 - down)});
        out.push_back({end, foot});
        return out;
    };
    for (int i = 0; i < 9; ++i)
        p.fill(below(-22 + 2.4f * float(i)), {Paint(0x060818u, .07f), 0, 0});
    p.area(below(0), Paint(0xfff0b8u), Paint(0xa8722cu), top - 26, top);
    p.area(below(6), Paint(0x9a6428u), Paint(0x6a4420u), top - 26, top);
    p.area(below(9), Paint(0x4d5cb2u), Paint(0x161b3cu), top - 300, top);
    p.moved({0, top - 92}, 0, {1, .2f}).glow({0, 0}, 330, Paint(0xffd890u, .5f));
}

void stand(const Thing& t) { // a place on the stage; number: 1 the leader's, 2 locked
    const Pen p = t.pen.moved({0, 8});
    const Paint c = t.number == 1 ? Paint(0xf2b84au) : t.number == 2 ? Paint(0x4a4f78u) : Paint(0x8f9ad6u);
    p.moved({0, -10}, 0, {1, .3f}).glow({0, 0}, 49, Paint(0x070a20u, .9f));
    Path body;
    for (int i = 0; i <= 20; ++i)
        body.push_back({-45 * std::cos(float(i) * .15708f), -9 - 14 * std::sin(float(i) * .15708f)});
    body.push_back({45, 4});
    body.push_back({-45, 4});
    p.fill(body, {mix(c, dark, .3f), 1, .7f, 10});
    p.fill(oval({0, 4}, 46, 15), {c, 1, .6f, 5});
    p.fill(oval({0, 4.6f}, 40, 12), {mix(c, white, t.number == 2 ? .1f : .34f), 0, .3f, 8});
    if (t.number == 1) p.moved({0, 5}, 0, {1, .32f}).glow({0, 0}, 40, Paint(0xfff6c8u, .95f));
}

void flag(const Thing& t) { // the troop's flag, with room for its number
    const Pen& p = t.pen;
    p.fill(limb({-30, -48}, {-30, 45}, 2.2f, 2.2f), {wood, .6f, .7f});
    p.fill(star({-30, 46}, 5, 2.4f, 4), {gold, .5f, .8f});
    p.fill(curve({{-28, 42}, {-28, 42}, {-10, 46}, {10, 39}, {40, 43}, {40, 43}, {28, 24}, {40, 3}, {40, 3}, {12, -1},
               {-10, 6}, {-28, 1}, {-28, 1}}),
        {0x3f66d8u, .7f, .9f, 10});
    p.stroke({{-26, 38.5f}, {-10, 42}, {10, 35}, {33, 39}}, 1.8f, gold);
    p.stroke({{-26, 5}, {-10, 9.5f}, {12, 3}, {33, 6.5f}}, 1.8f, gold);
}

void clock(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(oval({0, 0}, 42, 42), {gold, 1.2f, .9f, 6});
    p.fill(oval({0, 0}, 33, 33), {0xfffaeau, .8f, .4f, 8});
    for (int i = 0; i < 12; i += 3)
        p.moved({0, 0}, float(i) * 30).fill(box({-2, 24}, {2, 30}), {0x7a5528u, 0, 0});
    p.stroke({{0, 0}, {0, 22}}, 5, Paint(0x4a3a6au));
    p.stroke({{0, 0}, {14, -8}}, 5, Paint(0x4a3a6au));
}

void ribbon(const Thing& t) { // background of the forecast; redder for stronger opponents
    constexpr unsigned colors[] = {0x5a6690u, 0x3aa05au, 0x3f9ab0u, 0x3f74d0u, 0xe0902cu, 0xd8602cu, 0xc0403cu};
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    const Paint c(colors[std::clamp(t.number, 0, 6)]), light(0xffe69au);
    for (float s : {-1.f, 1.f})
        p.fill({{s * (w - 34), -h + 3}, {s * (w - 1), -h + 3}, {s * (w - 13), -h * .05f - 1}, {s * (w - 1), h * .75f},
                   {s * (w - 34), h * .75f}},
            {mix(c, dark, .45f), 1, .5f, 5});
    p.fill(box({-w + 20, -h + 10}, {w - 20, h - 2}), {c, 1.1f, .8f, 9});
    p.fill(box({-w + 20, h - 8}, {w - 20, h - 5.5f}), {light, 0, 0});
    p.fill(box({-w + 20, -h + 13}, {w - 20, -h + 15.5f}), {light, 0, 0});
}

void shelf(const Thing& t) { // holds the bases and their troops
    const float h = t.half.y;
    t.pen.area(box({-t.half.x, -h}, {t.half.x, h}), Paint(0x1b2148u), Paint(0x0c1028u), -h, h);
    t.pen.area(box({-t.half.x, h - 3}, {t.half.x, h}), Paint(0xe6bc6cu), Paint(0x9a6a30u), h - 3, h);
}

void next(const Thing& t) {
    t.pen.fill({{-8, 30}, {-20, 20}, {-2, 0}, {-20, -20}, {-8, -30}, {20, 0}}, {0xfff3d0u, 3, .5f});
}

void chosen(const Thing& t) { // light around the feet of the chosen one
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    p.glow({0, 0}, 50, Paint(0xffe070u, .8f));
    p.fill(oval({0, 0}, 46, 44), {Paint(0xffe99au), 0, 0}, oval({0, 0}, 41, 37));
}

constexpr Kind things[] = {
    {"troopNext", next},
    {"troopChosen", chosen, Kind::Layer},
    {"troopYard", yard, Kind::Endless},
    {"troopSquare", square, Kind::Layer},
    {"troopChain", chain, Kind::Layer},
    {"troopCarpet", carpet, Kind::Layer},
    {"troopPlate", plate, Kind::Layer},
    {"troopStandard", standard, Kind::Layer},
    {"troopWanted", wanted},
    {"troopCountry", country, Kind::Endless},
    {"troopMark", mark},
    {"troopGoal", raised, Kind::Round},
    {"troopStage", stage, Kind::Layer},
    {"troopStand", stand},
    {"troopFlag", flag},
    {"troopClock", clock},
    {"troopRibbon", ribbon, Kind::Layer},
    {"troopShelf", shelf, Kind::Layer},
};
} // namespace

FeatureArt TroopsArt() { return {.things = things}; }
