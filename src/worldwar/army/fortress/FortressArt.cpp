// A fortress, cut open like a doll's house: one floor for each level, one troop on each floor. Floors that are not
// built yet appear as scaffolding, and as chalk lines in the sky.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include "worldwar/army/fortress/Fortress.h"
#include <tuple>

namespace {
using namespace ink;
const Paint sand(0xf2cc94u), shade(0xb87850u), ledge(0xffe2b0u), chalk = white.with(.85f);
constexpr float high = Fortress::high;

int floorOf(const Thing& t) { return std::clamp(t.number, 1, Fortress::highest); }
float half(int n) { return Fortress::half(n); }
// Half the tower's width, at height y above the foot of floor n.
float wall(int n, float y) { return 284 - 12 * (float(n - 1) + y / high); }

// --- the canyon ---

void rock(const Pen& p, float x, float foot, float w, float h, Paint c, unsigned seed) { // a flat top, coloured layers
    Luck next{seed};
    constexpr int steps = 5;
    Path out{{x - w * .6f, foot}};
    for (int i = 0; i <= steps; ++i)
        out.push_back({x - w * (.58f - .035f * float(i)) + next(-6, 6), foot + h * float(i) / steps});
    for (int i = steps; i >= 0; --i) {
        const float rough = i == steps ? next(-10, 6) : 0;
        out.push_back({x + w * (.58f - .035f * float(i)) + next(-6, 6), foot + h * float(i) / steps + rough});
    }
    out.push_back({x + w * .6f, foot});
    p.fill(out, {c, 1.6f, .8f, 18});
    const Pen in = p.inside(out);
    for (float y = foot + 16; y < foot + h; y += next(24, 40)) {
        const Paint layer = mix(c, next(0, 1) > .5f ? Paint(0xffd09au) : Paint(0x7a2c34u), .34f);
        in.band({{x - w, y}, {x - w * .2f, y + next(-5, 5)}, {x + w, y + next(-5, 5)}}, next(5, 12), {layer, 0, 0});
    }
    const Path dim = box({x + w * .18f, foot}, {x + w, foot + h + 9});
    in.area(dim, Paint(0x6a2848u, .34f), Paint(0x6a2848u, .2f), foot, foot + h);
}

void canyon(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}),
        along({0, top}, {0, -120}, {0x0f6f98u, 0x2fa6b8u, 0x8fd8c4u, 0xffdc98u, 0xffa862u}));
    kit::sun(p, {236, 250}, 82, {0xffe9a0u, Paint(0xffb45cu, .85f)});
    for (auto [x, y, w] :
        {std::tuple{-236.f, 420.f, 180.f}, {262.f, 206.f, 170.f}, {-280.f, 236.f, 130.f}, {246.f, 404.f, 120.f}})
        kit::cloud(p, {x, y}, w, Paint(0xfffaf0u, .9f));
    rock(p, -250, -260, 130, 360, 0xe89a70u, 4);
    rock(p, 262, -260, 150, 440, 0xe08a62u, 9);
    rock(p, -316, -300, 130, 460, 0xd06a48u, 7);
    rock(p, 330, -300, 110, 330, 0xc85a40u, 21);
    kit::hills(p, -250, 22, 5, 0xe8a060u, 0xb85a3cu);
    for (auto [x, y, s] : {std::tuple{-296.f, -270.f, 74.f}, {292.f, -262.f, 80.f}, {-262.f, -318.f, 60.f}})
        kit::tree(p, {x, y}, s, kit::Leaves, 0x5aa85cu);
    p.area(box({left, foot}, {right, -330}), along({0, -330}, {0, -480}, {0xd8864cu, 0x9c4a38u}));
    for (int i = 0; i < 26; ++i)
        kit::tuft(p, {-316 + float(i * 97 % 640), -322 - float(i * 31 % 60)}, 9, 0x88b050u);
}

// --- rooms: the floor is at y 0; w: half the width ---

constexpr unsigned walls[] = {0xa8543cu, 0x3c64a8u, 0x3e8a78u, 0x7a58a8u};
constexpr unsigned grounds[] = {0xd8995cu, 0xb0b4d0u, 0xc8a878u, 0xa884c4u};

void kitchen(const Pen& p, float w) {
    p.fill(slab({-w + 16, 26}, {-w + 92, 112}, 8), {0x8a7c90u, 1.6f, .9f, 9}); // hearth
    const float fire = -w + 54;
    p.fill(curve({{fire - 26, 28}, {fire - 26, 28}, {fire - 26, 72}, {fire, 90}, {fire + 26, 72}, {fire + 26, 28},
               {fire + 26, 28}}),
        {0x2a1626u, 1.4f, 0});
    kit::flame(p.inside(box({fire - 25, 34}, {fire + 25, 112})), {fire, -18}, 94, kit::Torch);
    p.light().glow({fire, 52}, 96, Paint(0xff8a30u, .5f));
    p.fill(slab({fire - 24, 26}, {fire + 24, 34}, 3), {0x5a3428u, 1, .7f, 4});
    for (float x : {w - 34, w - 70}) { // barrels
        p.fill(curve({{x - 15, 24}, {x - 19, 44}, {x - 15, 64}, {x + 15, 64}, {x + 19, 44}, {x + 15, 24}}),
            {0xb87444u, 1.5f, .9f, 8});
        for (float hoop : {34.f, 54.f})
            p.stroke({{x - 17, hoop}, {x + 17, hoop}}, 3, Paint(0x5c4458u));
    }
    for (int i = 0; i < 5; ++i) { // sausages and garlic
        const float x = -60 + float(i) * 26;
        p.fill(limb({x, 116}, {x + 4, 100}, 6, 6), {i % 2 ? 0xf4e8d0u : 0xc8443cu, 1.1f, .9f, 4});
    }
    p.stroke({{-84, 122}, {-10, 117}, {64, 122}}, 2, Paint(0xe8c890u));
}

void armoury(const Pen& p, float w) {
    for (float x : {-.39f * w, .39f * w})
        kit::banner(p, {x, 138}, 44, 74, 0xd83c4cu, kit::Sun, kit::Split);
    for (int i = 0; i < 4; ++i) { // spears
        const float x = w - 26 - float(i) * 13;
        p.fill(limb({x, 22}, {x - 5, 112}, 2.4f, 2.2f), {wood, 1, .7f, 3});
        p.fill({{x - 10, 108}, {x - 5, 130}, {x, 108}}, {steel, 1.1f, .9f, 4});
    }
    p.fill(slab({w - 82, 58}, {w - 16, 66}, 3), {0x7a4a34u, 1.2f, .8f, 4});
    const Vec2 target{-w + 44, 70};
    p.fill(plank({target.x, 22}, {target.x, 44}, 4, 4), {wood, 1.2f, .7f, 3});
    p.fill(oval(target, 27, 27), {0xf0d8a0u, 1.6f, .9f, 8});
    p.fill(oval(target, 18, 18), {0xd83c4cu, 1, .5f, 5});
    p.fill(oval(target, 8, 8), {0xf0d8a0u, 1, .5f, 5});
}

void beds(const Pen& p, float w) {
    for (float s : {-1.f, 1.f}) {
        const float x = s * (w - 58);
        for (int i = 0; i < 2; ++i) {
            const float y = 32 + float(i) * 46;
            p.fill(slab({x - 46, y}, {x + 46, y + 9}, 3), {0x9a6040u, 1.5f, .8f, 5});
            p.fill(slab({x - 42, y + 8}, {x + 42, y + 23}, 6), {i ? 0xf06c5cu : 0xf4b848u, 1.3f, .9f, 6});
            p.fill(slab({x + s * 30 - 12, y + 14}, {x + s * 30 + 12, y + 28}, 6), {0xfff8ecu, 1.2f, .9f, 5});
        }
        for (float e : {-48.f, 48.f})
            p.fill(plank({x + e, 20}, {x + e, 116}, 3.6f, 3.6f), {0x7a4830u, 1.3f, .8f, 4});
    }
    p.fill(slab({-30, 58}, {30, 122}, 28), {0x9ee4f0u, 2, .2f, 6}); // a window
    p.stroke({{0, 58}, {0, 122}}, 4, Paint(0x6a3c30u));
    p.stroke({{-30, 88}, {30, 88}}, 4, Paint(0x6a3c30u));
}

void lookout(const Pen& p, float w) { // a night window with stars, a telescope, and a table with a map
    p.fill(slab({-58, 46}, {58, 132}, 40), {0x28306cu, 2.2f, .2f, 8});
    const Pen sky = p.inside(slab({-56, 48}, {56, 130}, 38));
    for (int i = 0; i < 14; ++i)
        sky.light().glow({-52 + float(i * 37 % 104), 54 + float(i * 53 % 72)}, 3 + float(i % 3), Paint(0xfff2c0u, .9f));
    kit::sun(sky, {30, 108}, 11, kit::moonlight);
    for (float x : {-20.f, 20.f})
        p.stroke({{x, 48}, {x, 130}}, 3, Paint(0x5a3a6au));
    const Vec2 eye{-w + 62, 62};
    for (float x : {-22.f, 0.f, 22.f})
        p.fill(limb(eye, {eye.x + x, 20}, 2.6f, 2), {wood, 1.1f, .7f, 3});
    p.fill(plank(eye + Vec2{-24, -14}, eye + Vec2{30, 20}, 6, 10), {gold, 1.5f, .9f, 6});
    p.fill(plank(eye + Vec2{26, 17}, eye + Vec2{36, 24}, 12, 12), {0xb87a30u, 1.3f, .9f, 5});
    p.fill(slab({w - 104, 48}, {w - 18, 56}, 3), {0x9a6040u, 1.4f, .8f, 5});
    for (float x : {w - 96, w - 28})
        p.fill(plank({x, 22}, {x, 48}, 4, 4), {0x7a4830u, 1.2f, .8f, 4});
    p.fill({{w - 92, 56}, {w - 84, 70}, {w - 38, 70}, {w - 30, 56}}, {0xf8e8c0u, 1.2f, .8f, 5});
    p.stroke({{w - 78, 60}, {w - 66, 66}, {w - 52, 60}, {w - 44, 66}}, 2, Paint(0xd0483cu));
    kit::flame(p, {w - 22, 56}, 30, kit::Candle);
}

void furnish(const Pen& p, int n, float w) {
    constexpr void (*all[])(const Pen&, float) = {kitchen, armoury, beds, lookout};
    all[n - 1](p, w);
}

// A round room seen from slightly above: its floor and ceiling are arcs.
Path room(float w, float low, float up, float front, float back) {
    Path out;
    constexpr float step = .05f;
    auto bow = [](float x) { return std::sqrt(std::max(0.f, 1 - x * x)); };
    for (float x = -1; x <= 1.001f; x += step)
        out.push_back({x * w, low - front * bow(x)});
    for (float x = 1; x >= -1.001f; x -= step)
        out.push_back({x * w, up + back * bow(x)});
    return out;
}

void inside(const Pen& p, int n) {
    const float w = half(n);
    const Path all = room(w, 0, high - 30, 12, 8);
    const Paint paint(walls[n - 1]), ground(grounds[n - 1]);
    p.fill(all, {paint, 2.4f, 0});
    const Pen in = p.inside(all);
    const Vec2 lamp{0, high - 44};
    in.area(all, [=](Vec2 q) {
        const float side = std::abs(q.x) / w, far = std::hypot(q.x - lamp.x, (q.y - lamp.y) * 1.3f) / 230;
        const Paint lit = mix(mix(paint, Paint(0xffd890u), .4f), paint, kit::smooth(0, .8f, far));
        return mix(lit, mix(paint, dark, .55f), kit::smooth(.55f, 1.1f, side));
    });
    constexpr float row = 19, stone = 40;
    const Paint joint = dark.with(.14f);
    for (int r = 0; r < 8; ++r) {
        const float y = 44 + row * float(r);
        in.stroke({{-w, y}, {w, y}}, 1.2f, joint);
        for (float x = -w + (r % 2 ? 0 : stone / 2); x < w; x += stone)
            in.stroke({{x, y}, {x, y + row}}, 1.2f, joint);
    }
    const Path floor = room(w, -20, 10, 0, 24);
    in.fill(floor, {ground, 1.6f, 0});
    in.area(floor, [=](Vec2 q) {
        const float far = std::hypot(q.x, q.y * 3) / w;
        return mix(mix(ground, Paint(0xffe8b0u), .5f), mix(ground, dark, .3f), kit::smooth(.1f, 1.1f, far));
    });
    for (int i = -6; i <= 6; ++i)
        in.stroke({{float(i) * 30, 34}, {float(i) * 40, -16}}, 1.4f, dark.with(.22f));
    in.light().glow(lamp + Vec2{0, 8}, 90, Paint(0xffc870u, .5f));
    furnish(in, n, w);
}

// --- the tower ---

Pen onFloor(const Thing& t) { return t.pen.moved({0, -Fortress::middle}); }

void stones(const Pen& in, int n, float low, float up, float from) { // from: the middle part that stays free
    constexpr float row = 22, wide = 44;
    for (int r = 0; low + row * float(r) < up; ++r)
        for (int i = -7; i < 7; ++i) {
            const float x = float(i) * wide + (r % 2 ? wide / 2 : 0), y = low + row * float(r);
            if (std::abs(x + wide / 2) < from - wide / 2) continue;
            const float tone = float(unsigned(i * 7 + r * 13 + n * 5 + 200) % 10) / 21;
            in.fill(slab({x + 1.5f, y + 1.5f}, {x + wide - 2, y + row - 2}, 4), {mix(sand, shade, tone), .9f, .8f, 5});
        }
}

Path outline(int n, float low, float up) {
    return {{-wall(n, low), low}, {-wall(n, up), up}, {wall(n, up), up}, {wall(n, low), low}};
}

void storey(const Thing& t) { // number: the floor
    const int n = floorOf(t);
    const Pen p = onFloor(t);
    constexpr float low = -30, up = high - 26;
    const Path body = outline(n, low, up);
    p.fill(body, {sand, 2.6f, .9f, 22});
    const Pen in = p.inside(body);
    stones(in, n, low, up, half(n));
    in.area(box({half(n) - 20, low}, {320, up}), Paint(0x8a3c40u, .3f), Paint(0x8a3c40u, .36f), low, up);
    inside(p, n);
}

void front(const Thing& t) { // the closed front of a floor, with lit windows
    const int n = floorOf(t);
    const Pen p = onFloor(t);
    constexpr float low = -30, up = high - 26;
    const Path body = outline(n, low, up);
    p.fill(body, {sand, 2.6f, .9f, 22});
    const Pen in = p.inside(body);
    stones(in, n, low, up, 0);
    in.area(box({90, low}, {320, up}), Paint(0x8a3c40u, .1f), Paint(0x8a3c40u, .34f), low, up);
    if (n == 1) {
        door(p, {0, -24}, 66, 128);
        for (float x : {-150.f, 150.f})
            window(p, {x, 66}, 17, 30);
    } else {
        for (float x : {-130.f, 0.f, 130.f})
            window(p, {x, 60}, 17, 30);
    }
}

void base(const Thing& t) { // the foot of the tower
    const Pen p = t.pen.moved({0, 40});
    kit::pool(p, {0, -26}, 640, dark.with(.5f));
    for (float s : {-1.f, 1.f}) {
        const float w = half(1);
        p.fill({{s * (w + 30), -34}, {s * (w + 74), -34}, {s * (w + 40), 110}, {s * (w + 20), 110}},
            {mix(sand, shade, .45f), 2, .9f, 10});
    }
}

void edge(const Thing& t) { // the cut edge of a floor, in front of its people
    const float w = half(floorOf(t)) + 16;
    t.pen.moved({0, 24}).fill(
        [&] {
            Path out;
            auto bow = [](float x) { return 12 * std::sqrt(std::max(0.f, 1 - x * x)); };
            for (float x = -1; x <= 1.001f; x += .05f)
                out.push_back({x * w, -9 - bow(x)});
            for (float x = 1; x >= -1.001f; x -= .05f)
                out.push_back({x * w, -27 - bow(x)});
            return out;
        }(),
        {ledge, 2, .9f, 6});
}

void top(const Thing& t) { // the end of the highest floor; number: how many floors there are
    const int n = floorOf(t);
    const Pen p = t.pen.moved({0, -24});
    const float w = wall(n, high) + 4;
    p.fill(slab({-w, -26}, {w, -6}, 4), {ledge, 2, .9f, 6});
    if (n == Fortress::highest) { // the fortress is complete
        constexpr int teeth = 9;
        constexpr float tooth = 34;
        for (int i = 0; i < teeth; ++i) {
            const float x = -w + (2 * w - tooth) * float(i) / (teeth - 1);
            p.fill(slab({x, -8}, {x + tooth, 26}, 4), {sand, 2, .9f, 8});
        }
        return;
    }
    for (float s : {-1.f, 1.f}) // first stones of the next wall
        for (int r = 0; r < 3; ++r) {
            const float x = s * (w - 22) + (r % 2 ? 4.f : 0.f), y = -8 + 22 * float(r);
            p.fill(slab({x - 19, y}, {x + 19, y + 21}, 4), {mix(sand, shade, .1f * float(r)), 1.6f, .9f, 6});
        }
}

void dashes(const Pen& p, const Path& line, float alpha = .85f) {
    constexpr float step = 18, dash = 10;
    for (size_t i = 0; i + 1 < line.size(); ++i) {
        const Vec2 way = line[i + 1] - line[i];
        const float far = std::hypot(way.x, way.y);
        for (float k = 0; k < far; k += step)
            p.stroke({line[i] + way * (k / far), line[i] + way * (std::min(k + dash, far) / far)}, 3,
                white.with(alpha));
    }
}

void dream(const Thing& t) { // a future floor
    const int n = floorOf(t);
    const Pen p = onFloor(t);
    const float w = half(n) + 27, up = high - 30;
    Path line{{-w, -8}, {-w, up}};
    if (n == Fortress::highest) {
        constexpr int teeth = 13;
        const float tooth = w * 2 / teeth;
        for (int i = 0; i < teeth; ++i) {
            const float y = up + (i % 2 ? 0.f : 28.f);
            line.insert(line.end(), {{-w + tooth * float(i), y}, {-w + tooth * float(i + 1), y}});
        }
    }
    line.insert(line.end(), {{w, up}, {w, -8}});
    dashes(p, line);
}

void scaffold(const Thing& t) { // number: the floor under construction
    const Pen p = onFloor(t);
    const float w = half(floorOf(t)), up = high - 26;
    for (float x : {-w + 6, -64.f, 64.f, w - 6})
        p.fill(plank({x, -10}, {x, up}, 5, 5), {0xc88a50u, 1.6f, .9f, 5});
    p.fill(plank({-w - 20, up - 4}, {w + 20, up - 2}, 6, 6), {0xe0a464u, 1.6f, .9f, 5});
    for (float s : {-1.f, 1.f})
        p.fill(plank({s * (w - 6), 4}, {s * 64, up - 8}, 3.4f, 3.4f), {0xa86c40u, 1.4f, .9f, 4});
}

void crane(const Thing& t) { // its hook hangs at 0, 0
    const Pen& p = t.pen;
    p.fill(plank({-194, -122}, {-182, -8}, 9, 7), {0x9a5c3cu, 1.8f, .9f, 6});
    p.fill(plank({-188, -74}, {-116, -2}, 4, 4), {0x9a5c3cu, 1.4f, .9f, 4});
    p.fill(plank({-250, -26}, {126, 12}, 8, 6), {0xc8824cu, 1.8f, .9f, 6});
    p.fill(slab({-270, -64}, {-230, -26}, 5), {0x7a6a88u, 1.8f, .9f, 8});
    p.fill(oval({0, 0}, 9, 9), {gold, 1.4f, .9f, 4});
}

void stone(const Thing& t) { // hangs on ropes; the remaining time is written on it
    const Pen p = t.pen.moved({0, -24});
    const Paint rope(0x5a3428u);
    p.stroke({{0, 76}, {0, 52}}, 4, rope);
    for (float s : {-1.f, 1.f})
        p.stroke({{0, 54}, {s * 96, 26}}, 4, rope);
    p.fill(slab({-120, -29}, {120, 29}, 9), {0xffe0aeu, 2.2f, .95f, 12});
    for (float s : {-1.f, 1.f})
        p.stroke({{s * 96, 29}, {s * 96, -29}}, 5, Paint(0x7a4a34u));
}

void flag(const Thing& t) { // hangs beside a floor and carries its number; 0: a future floor
    const Pen& p = t.pen;
    constexpr unsigned cloths[] = {0x8a8498u, 0xd8483cu, 0x3568d0u, 0x2c9a7cu, 0x8a50c0u};
    p.fill(plank({-40, 42}, {40, 42}, 4, 4), {0x8a5a3au, 1.6f, .9f, 4});
    const Path cloth = curve({{-32, 42}, {-32, 42}, {32, 42}, {32, 42}, {30, -20}, {32, -44}, {32, -44}, {0, -26},
        {0, -26}, {-32, -44}, {-32, -44}, {-30, -20}});
    p.fill(cloth, {cloths[std::clamp(t.number, 0, Fortress::highest)], 1.8f, .9f, 12});
    for (float s : {-1.f, 1.f})
        p.inside(cloth).band({{s * 26, 40}, {s * 25, -10}, {s * 26, -34}}, 4, {gold, .6f, .7f, 2});
}

// --- a single room with its troop ---

void quarters(const Thing& t) {
    const int n = floorOf(t);
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, up = p.high().y + 9, foot = p.low().y - 9;
    const Paint paint(walls[n - 1]), ground(grounds[n - 1]);
    constexpr float back = 60; // where the floor meets the wall
    kit::bricks(p, {left, back}, {right, up}, paint, {{0, 430}, 520, Paint(0xffc870u, .55f)});
    kit::floor(p, back, foot, ground);
    for (float x : {-250.f, 0.f, 250.f}) { // beams
        p.fill(plank({x, up}, {x, 486}, 13, 13), {0x7a4830u, 2, .8f, 7});
        kit::lantern(p, {x, 486}, 46);
    }
    p.fill(slab({left, 480}, {right, 506}, 4), {0x9a6040u, 2, .8f, 7});
    constexpr float larger = 2.1f;
    furnish(p.moved({0, back - 36}, 0, {larger, larger}), n, 320 / larger);
    kit::pool(p, {0, -150}, 620, Paint(0xffe6a8u, .5f));
}

// --- the building site on the map ---

void site(const Thing& t) { // first stones on a mound, with beams and a crane
    const Pen& p = t.pen;
    const Paint lit(0xe0d2ccu), dim(0x7a76a4u), beam(0xc88a50u);
    p.moved({4, -4}, 0, {1, .62f}).glow({0, 0}, 78, Paint(0x123048u, .6f));
    p.fill(oval({0, -6}, 58, 30), {0xb89a78u, 1, .5f, 12});
    for (auto [x, w, h] : {std::tuple{-24.f, 11.f, 10.f}, {24.f, 11.f, 6.f}, {0.f, 18.f, 20.f}}) {
        p.fill(box({x - w, -10}, {x + w, h}), {mix(lit, dim, .15f), 1, .9f, 8});
        p.fill(box({x + w * .3f, -10}, {x + w, h}), {Paint(0x4a4480u, .28f), 0, 0});
        for (float y = -2; y < h; y += 8)
            p.stroke({{x - w, y}, {x + w, y}}, .9f, dim.with(.6f));
    }
    for (float x : {-36.f, -12.f, 14.f, 38.f})
        p.fill(plank({x, -14}, {x, 46}, 2, 2), {beam, .8f, .8f, 3});
    for (float y : {18.f, 44.f})
        p.fill(plank({-42, y}, {44, y + 1}, 2.2f, 2.2f), {mix(beam, white, .2f), .8f, .8f, 3});
    p.fill(plank({-36, 18}, {-12, 44}, 1.4f, 1.4f), {mix(beam, dark, .2f), .7f, .7f, 2});
    p.fill(plank({-2, 40}, {4, 74}, 3, 2.4f), {0x9a5c3cu, .9f, .9f, 4});
    p.fill(plank({-26, 66}, {42, 80}, 2.6f, 2), {0xc8824cu, .9f, .9f, 4});
    p.stroke({{36, 78}, {36, 62}}, 1.4f, Paint(0x5a3428u));
    p.fill(box({28, 50}, {44, 62}), {lit, .9f, .8f, 4});
    for (auto [x, y] : {std::pair{-48.f, -18.f}, {-40.f, -24.f}, {46.f, -20.f}}) // building material
        p.fill(box({x - 6, y}, {x + 6, y + 8}), {lit, .8f, .7f, 3});
}

// --- the plan for a new level ---

void plan(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 h = t.half - Vec2{12, 12};
    const Path paper = slab(h * -1, h, 14);
    p.fill(paper, {0x2c62a8u, 2.4f, .6f, 26});
    const Pen in = p.inside(paper);
    constexpr float grid = 32;
    for (float x = -std::floor(h.x / grid) * grid; x < h.x; x += grid)
        in.stroke({{x, -h.y}, {x, h.y}}, 1, white.with(.09f));
    for (float y = -std::floor(h.y / grid) * grid; y < h.y; y += grid)
        in.stroke({{-h.x, y}, {h.x, y}}, 1, white.with(.09f));
    in.light().glow({h.x - 60, 110 - h.y}, 330, Paint(0xffc870u, .5f)); // light of the lantern on the table
    const Vec2 rim = h - Vec2{14, 14};
    for (float s : {-1.f, 1.f}) {
        in.stroke({{-rim.x, s * rim.y}, {rim.x, s * rim.y}}, 2.4f, white.with(.5f));
        in.stroke({{s * rim.x, -rim.y}, {s * rim.x, rim.y}}, 2.4f, white.with(.5f));
        for (float up : {-1.f, 1.f})
            p.fill(oval({s * (h.x - 14), up * (h.y - 14)}, 8, 8), {gold, 1.4f, .9f, 5});
    }
}

void sketch(const Thing& t) { // chalk lines; number: the floor that is planned, drawn in gold
    const int n = floorOf(t);
    const Pen& p = t.pen; // 300 by 360
    constexpr float foot = -150, each = 66;
    p.stroke({{-140, foot}, {140, foot}}, 3, chalk);
    for (int i = n + 1; i <= Fortress::highest; ++i) { // all higher floors
        const float low = foot + each * float(i - 1), w = 96 - 5 * float(i - 1), up = low + each;
        dashes(p, {{-w, low}, {5 - w, up}, {w - 5, up}, {w, low}}, .36f);
    }
    for (int i = 1; i <= n; ++i) {
        const float low = foot + each * float(i - 1), w = 96 - 5 * float(i - 1), up = low + each;
        const bool fresh = i == n;
        const Paint line = fresh ? Paint(0xffd867u) : chalk;
        if (fresh)
            p.area({{-w, low}, {5 - w, up}, {w - 5, up}, {w, low}}, Paint(0xffd867u, .4f), Paint(0xffd867u, .16f), low,
                up);
        const float thick = fresh ? 4.f : 2.6f;
        p.stroke({{-w, low}, {5 - w, up}}, thick, line);
        p.stroke({{w, low}, {w - 5, up}}, thick, line);
        p.stroke({{-w - 4, up}, {w + 4, up}}, thick, line);
        if (i == 1)
            p.band({{-13, low}, {-13, low + 26}, {0, low + 40}, {13, low + 26}, {13, low}}, 2.6f, {line, 0, 0});
        else
            for (float x : {-44.f, 0.f, 44.f})
                p.band({{x - 8, low + 18}, {x - 8, low + 36}, {x, low + 46}, {x + 8, low + 36}, {x + 8, low + 18},
                           {x - 8, low + 18}},
                    2.4f, {line, 0, 0});
    }
    const float up = foot + each * float(n), w = 98 - 5 * float(n);
    for (int i = 0; i < 5; ++i) {
        const float x = -w + w * float(i) / 2 - 9;
        p.band({{x, up}, {x, up + 15}, {x + 18, up + 15}, {x + 18, up}}, 3, {Paint(0xffd867u), 0, 0});
    }
    p.stroke({{0, up + 4}, {0, up + 52}}, 3, Paint(0xffd867u));
    p.fill({{2, up + 52}, {36, up + 42}, {2, up + 30}}, {0xffd867u, 0, 0});
    constexpr float beside = 124; // the height scale
    p.stroke({{beside, foot}, {beside, up}}, 2, chalk);
    for (float y : {foot, up})
        p.stroke({{beside - 7, y}, {beside + 7, y}}, 2, chalk);
}

constexpr Kind things[] = {
    {"fortCanyon", canyon, Kind::Endless},
    {"fortRoom", quarters, Kind::Endless},
    {"fortBase", base, Kind::Layer},
    {"fortFloor", storey, Kind::Layer},
    {"fortFront", front, Kind::Layer},
    {"fortEdge", edge, Kind::Layer},
    {"fortTop", top, Kind::Layer},
    {"fortDream", dream, Kind::Layer},
    {"fortScaffold", scaffold, Kind::Layer},
    {"fortCrane", crane, Kind::Layer},
    {"fortStone", stone, Kind::Layer},
    {"fortFlag", flag},
    {"fortSite", site, Kind::Tile},
    {"fortPlan", plan, Kind::Layer},
    {"fortSketch", sketch, Kind::Layer},
};
} // namespace

FeatureArt FortressArt() { return {.things = things}; }
