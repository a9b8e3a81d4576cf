// The bottom of the sea, where runes grow: a great shell adds one layer of pearl after the other.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
const Paint coralled(0xff7a6cu);

// --- the sea ---

void coral(const Pen& p, Vec2 at, float length, float turn, float thick, Paint c, int deep, Luck& next) {
    const float a = turn / 57.3f;
    const Vec2 to = at + Vec2{std::sin(a), std::cos(a)} * length;
    if (deep > 0)
        for (float side : {-1.f, 1.f})
            coral(p, to, length * next(.62f, .8f), turn + side * next(16, 38), thick * .7f, c, deep - 1, next);
    p.fill(limb(at, to, thick, thick * .74f), {c, 1.6f, .9f, thick * .8f});
    if (!deep) p.fill(oval(to, thick * .9f, thick * .9f), {mix(c, white, .5f), 1.2f, .9f, 4});
}

void weed(const Pen& p, Vec2 at, float high, Paint c, float bend) {
    Path left, right;
    for (float k = 0; k <= 1.01f; k += .07f) {
        const float w = 13 * (1 - k * k) + 2, x = at.x + bend * std::sin(k * 7) * (.3f + k);
        left.push_back({x - w, at.y + high * k});
        right.push_back({x + w, at.y + high * k});
    }
    left.insert(left.end(), right.rbegin(), right.rend());
    p.fill(left, {c, 1.6f, .7f, 9});
}

void fish(const Pen& sea, Vec2 at, float size, Paint c, float way) {
    const Pen p = sea.moved(at, 0, {size * way, size});
    p.fill(curve({{14, 0}, {14, 0}, {30, 13}, {26, 0}, {30, -13}, {14, 0}}), {c, 1.2f, .7f, 5});
    p.fill(curve({{-20, 0}, {-8, 11}, {8, 8}, {17, 0}, {8, -8}, {-8, -11}}), {c, 1.3f, .9f, 7});
    p.fill(slab({-3, -8}, {2, 8}, 2), {white, 0, .3f, 2});
    p.fill(oval({-12, 2}, 2.6f, 2.6f), {dark, 0, 0});
}

void sea(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}),
        along({0, top}, {0, -300}, {0xa8f4dcu, 0x4cd4d4u, 0x1ea0d0u, 0x1c68c0u, 0x243c98u}));
    for (int i = 0; i < 9; ++i) { // the surface, seen from below
        const float y = top - 14 - float(i * i) * 1.5f;
        p.stroke({{left, y}, {-170 + float(i * 53 % 90), y - 9}, {float(i * 37 % 120) - 60, y + 4}, {190, y - 8},
                     {right, y}},
            5 - .4f * float(i), white.with(.5f - .05f * float(i)));
    }
    Luck next{9};
    for (int i = 0; i < 9; ++i) { // shafts of light
        const float x = -340 + float(i) * 84 + next(-20, 20), w = next(14, 46), to = x * 1.5f + 40;
        p.light().area({{x, top}, {x + w, top}, {to + w * 3.4f, -260}, {to, -260}},
            along({0, top}, {0, -240}, {Paint(0xd8ffe8u, .34f), Paint(0xa0f0ffu, .14f), Paint(0x80d0ffu, 0)}));
    }
    kit::hills(p, -60, 90, 14, 0x2c7cc4u, 0x24509cu);
    kit::hills(p, -150, 60, 31, 0x285ca8u, 0x20307cu);
    for (int i = 0; i < 14; ++i) // a distant shoal
        fish(p, {next(120, 290), next(300, 400)}, next(.34f, .5f), 0x3a90c8u, -1);
    for (auto [x, h, b] : {std::tuple{-304.f, 420.f, 14.f}, {-268.f, 300.f, -12.f}, {306.f, 470.f, -15.f},
             {272.f, 330.f, 12.f}, {240.f, 210.f, 9.f}})
        weed(p, {x, -270}, h, mix(Paint(0x1f9a84u), Paint(0x2c6cb0u), h / 900), b);
    const Path sand = curve({{left, foot}, {left, foot}, {left, -168}, {left, -168}, {-180, -150}, {0, -172},
        {190, -148}, {right, -170}, {right, -170}, {right, foot}, {right, foot}});
    p.fill(sand, {0xf4e0a8u, 2, .8f, 14});
    p.area(sand, along({0, -150}, {0, -330}, {Paint(0xfff0c0u, .2f), Paint(0x50b0c8u, .24f), Paint(0x2858a8u, .6f)}));
    for (int i = 0; i < 30; ++i) { // ripples
        const float x = next(-310, 300), y = next(-290, -182);
        p.stroke({{x, y}, {x + 14, y + 4}, {x + 30, y}}, 2.4f, Paint(0xa8804cu, .4f));
    }
    for (auto [x, y, l, w, c, s] :
        {std::tuple{-290.f, -196.f, 74.f, 12.f, 0xff6c8cu, 4u}, {286.f, -190.f, 72.f, 13.f, 0xff9a48u, 8u},
            {232.f, -212.f, 42.f, 9.f, 0xd070e8u, 21u}, {-236.f, -214.f, 36.f, 8.f, 0xffc850u, 13u}}) {
        Luck grow{s};
        coral(p, {x, y}, l, 0, w, c, 3, grow);
    }
    fish(p, {-238, 424}, 1.2f, 0xffa83cu, -1);
    fish(p, {-178, 392}, .9f, 0xffd050u, -1);
    fish(p, {282, 286}, .9f, 0xff7ab0u, -1);
    for (int i = 0; i < 26; ++i) {
        const Vec2 at{next(-300, 300), next(-180, 520)};
        const float r = next(2, 9);
        p.fill(oval(at, r, r), {white.with(.2f), .8f, .9f, 2});
        p.fill(oval(at + Vec2{-r * .3f, r * .3f}, r * .25f, r * .25f), {white, 0, 0});
    }
}

// --- the shell ---

Path fan(float r, int ribs, float from, float to, float depth) { // around 0, 0
    Path out{{-r * .16f, -r * .05f}};
    for (float a = to; a >= from; a -= 1.5f) {
        const float k = (a - from) / (to - from), wave = std::abs(std::sin(k * 3.1416f * float(ribs)));
        const float far = r * (1 - depth + depth * std::sqrt(wave));
        out.push_back({std::cos(a / 57.3f) * far, std::sin(a / 57.3f) * far});
    }
    out.push_back({r * .16f, -r * .05f});
    return out;
}

void lid(const Thing& t) { // the upper half; number 1: half closed
    const bool low = t.number == 1;
    const Pen p = t.pen.moved({0, -90}, 0, {.83f, low ? .6f : .98f});
    p.light().glow({0, 150}, 360, Paint(0xfff0c0u, .5f));
    p.fill(fan(372, 9, 14, 166, .09f), {coralled, 3, .95f, 22});
    const Path inner = fan(340, 9, 16, 164, .07f);
    p.fill(inner, {0xffd8e8u, 2, .3f, 14});
    const Pen in = p.inside(inner);
    in.area(box({-380, -60}, {380, 380}),
        outwards({0, 140}, 290, {0xfffdf0u, 0xfff0d8u, 0xffd0dcu, 0xe0b4f4u, 0x9ca4f4u}));
    for (int i = 0; i <= 18; ++i) { // ribs
        const float a = (16 + 148 * float(i) / 18) / 57.3f;
        const Vec2 way{std::cos(a), std::sin(a)};
        in.stroke({way * 40, way * 200, way * 345}, i % 2 ? 12.f : 5.f,
            i % 2 ? white.with(.32f) : Paint(0xa060c0u, .32f));
    }
    for (float r : {150.f, 214.f, 276.f})
        for (float a = 18; a < 160; a += 6)
            in.stroke({{std::cos(a / 57.3f) * r, std::sin(a / 57.3f) * r},
                          {std::cos((a + 5) / 57.3f) * r, std::sin((a + 5) / 57.3f) * r}},
                3, white.with(.3f));
}

void lip(const Thing& t) { // the lower half, with a face; number 1: it eats
    const bool full = t.number == 1;
    const Pen& p = t.pen;
    auto rim = [](float x) { return 46 + 44 * (x / 262) * (x / 262); };
    Path bowl;
    for (float x = -262; x <= 262; x += 6)
        bowl.push_back({x, rim(x)});
    for (float a = 0; a >= -180; a -= 3) {
        const float wave = std::abs(std::sin((a + 180) / 180 * 3.1416f * 9));
        bowl.push_back({std::cos(a / 57.3f) * (268 + 6 * wave), 84 + std::sin(a / 57.3f) * (206 + 14 * wave)});
    }
    kit::pool(p, {0, -126}, 560, dark.with(.5f));
    p.fill(bowl, {coralled, 3, .95f, 30});
    const Pen in = p.inside(bowl);
    for (int i = 0; i < 10; ++i) {
        const float a = (-180 + 20 * float(i)) / 57.3f;
        in.band({{std::cos(a) * 290, 84 + std::sin(a) * 230}, {std::cos(a) * 190, 70 + std::sin(a) * 110},
                    {std::cos(a) * 120, 84}},
            7, {Paint(0xc83c5cu, .5f), 0, 0});
        in.band({{std::cos(a + .17f) * 290, 84 + std::sin(a + .17f) * 230},
                    {std::cos(a + .17f) * 190, 70 + std::sin(a + .17f) * 110}},
            16, {Paint(0xffc0a8u, .35f), 0, 0});
    }
    in.area(box({-290, -150}, {290, 100}), along({0, 60}, {0, -140}, {Paint(0x6a2070u, 0), Paint(0x3a2080u, .42f)}));
    for (int i = 0; i < 17; ++i) { // the soft edge
        const float x = -256 + 32 * float(i);
        p.fill(oval({x, rim(x) + 2}, 22, 15), {i % 2 ? 0x9a5cf0u : 0xb87cffu, 2, .95f, 9});
        p.fill(oval({x - 4, rim(x) + 6}, 4, 3), {0x8cf0ffu, 0, 0});
    }
    const Pen f = p.moved({72, 4});
    for (float s : {-1.f, 1.f}) { // the face
        if (full) {
            f.stroke({{s * 62 - 17, -24}, {s * 62, -10}, {s * 62 + 17, -24}}, 7, dark);
        } else {
            f.fill(oval({s * 62, -18}, 17, 21), {dark, 1, 0});
            f.fill(oval({s * 62 - 5, -10}, 6, 7), {white, 0, 0});
            f.fill(oval({s * 62 + 6, -27}, 3, 3), {white, 0, 0});
        }
        f.fill(oval({s * 100, -42}, 18, 10), {Paint(0xff3c70u, .55f), 0, 0});
    }
    f.fill(curve({{-19, -36}, {-19, -36}, {0, -41}, {19, -36}, {19, -36}, {11, full ? -66.f : -54.f},
               {-11, full ? -66.f : -54.f}}),
        {0x7a1c40u, 2, 0});
}

void ball(const Thing& t) { // number: layers of the pearl
    const Pen& p = t.pen;
    constexpr unsigned skins[] = {0xffe8b8u, 0xf8d0f0u, 0xc8e8ffu, 0xd0ffe4u, 0xffe4c0u, 0xe8d0ffu};
    const int n = std::clamp(t.number, 0, 5);
    auto far = [](int i) { return 80 + 17 * float(i); };
    p.light().glow({0, 0}, far(n) + 74, Paint(0xfff0b0u, .9f));
    for (int k = 0; k < 26; ++k) { // the next layer is only light
        const float a = float(k) * .2417f, r = far(n + 1) + 2;
        p.stroke({{std::cos(a) * r, std::sin(a) * r}, {std::cos(a + .07f) * r, std::sin(a + .07f) * r},
                     {std::cos(a + .14f) * r, std::sin(a + .14f) * r}},
            6, Paint(0xfff6c0u));
    }
    for (int i = n; i >= 0; --i) {
        const float r = far(i);
        p.fill(oval({0, 0}, r, r), {skins[i], 2.2f, 1, 15});
        const Pen in = p.inside(oval({0, 0}, r, r));
        in.area(oval({0, 0}, r, r),
            along({-r, r}, {r, -r}, {Paint(0xffffffu, .65f), Paint(0xffffffu, 0), Paint(0x7a50c8u, .34f)}));
    }
    p.fill(oval({0, 0}, 70, 70), {0xffb848u, 2, .4f, 14});
    p.area(oval({0, 0}, 69, 69), outwards({0, 0}, 70, {0xfff8d0u, 0xffd870u, 0xf08c30u}));
    const float r = far(n) - 11;
    p.stroke({{-r * .9f, r * .26f}, {-r * .72f, r * .62f}, {-r * .3f, r * .9f}}, 9, white.with(.95f));
    p.fill(oval({r * .1f, r * .97f}, 6, 4), {white, 0, 0});
}

void bubble(const Thing& t) {
    const float r = t.half.x - 3;
    const Pen& p = t.pen;
    p.area(oval({0, 0}, r, r), outwards({0, 0}, r,
                                   {Paint(0xc0fff8u, .02f), Paint(0xc0fff8u, .03f), Paint(0xc0f4ffu, .08f),
                                       Paint(0xd0f8ffu, .2f), Paint(0xffffffu, .66f)}));
    for (float a = 0; a < 6.2f; a += .2f)
        p.stroke({{std::cos(a) * r, std::sin(a) * r}, {std::cos(a + .1f) * r, std::sin(a + .1f) * r},
                     {std::cos(a + .21f) * r, std::sin(a + .21f) * r}},
            2.6f, Paint(0xe8ffffu, .9f));
    p.stroke({{-r * .8f, r * .16f}, {-r * .66f, r * .5f}, {-r * .3f, r * .78f}}, r * .09f, white.with(.95f));
    p.fill(oval({-r * .02f, r * .82f}, r * .06f, r * .04f), {white, 0, 0});
    p.stroke({{r * .8f, -r * .2f}, {r * .64f, -r * .52f}, {r * .4f, -r * .72f}}, r * .05f, white.with(.6f));
}

// --- runes on the sand ---

enum Lot { Lies, Thrown, Guarded, Startled }; // Thrown: already in the shell

void tile(const Thing& t) { // number: 10 * quality + Lot
    const int lot = t.number % 10;
    const Paint own = qualityOf(t.number / 10);
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    const Paint rim = lot == Startled ? Paint(0xffb030u) : lot == Thrown ? Paint(0x5c6aa8u) : mix(own, dark, .25f);
    const Paint deep = lot == Startled ? Paint(0x7c2c2cu)
                       : lot == Thrown ? Paint(0x1c2450u)
                                       : mix(Paint(0x283c88u), own, .16f);
    p.fill(slab({-w, -h}, {w, h}, 20), {rim, 2, .8f, 5});
    const Path plate = slab({-w + 5, -h + 5}, {w - 5, h - 5}, 16);
    p.area(plate, along({-w, h}, {w, -h}, {mix(deep, white, .12f), deep, mix(deep, dark, .4f)}));
    const Vec2 bed{-w + 54, -34};
    const Pen in = p.inside(plate), shell = in.moved(bed);
    if (lot != Thrown) shell.light().glow({0, 34}, 74, lot == Startled ? Paint(0xffa040u, .8f) : own.with(.55f));
    constexpr int ribs = 7;
    shell.fill(fan(67, ribs, 10, 170, .12f),
        {lot == Thrown ? mix(own, deep, .72f) : mix(own, white, .3f), 1.6f, .9f, 9});
    for (int i = 1; i < ribs; ++i) {
        const float a = (10 + 160 * float(i) / ribs) / 57.3f;
        const Vec2 way{std::cos(a), std::sin(a)};
        shell.stroke({way * 12, way * 57}, 3, dark.with(.24f));
    }
    if (lot == Thrown) // a tap takes it back
        p.stroke({bed + Vec2{-22, 40}, bed + Vec2{-5, 20}, bed + Vec2{25, 58}}, 10, 0x7cf0a0u);
}

void crab(const Thing& t) { // protects a precious rune; number 1: startled
    const bool up = t.number == 1;
    const Paint red(0xff6238u), pale(0xffc890u);
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f}) {
        for (int i = 0; i < 3; ++i) // legs
            p.band({{s * 18, -22}, {s * (34 + 3 * float(i)), -18 - 5 * float(i)}, {s * (38 + 2 * float(i)), -32}}, 5,
                {red, 1.2f, .6f, 3});
        const Vec2 elbow = up ? Vec2{s * 44, -2} : Vec2{s * 47, -8}, hand = up ? Vec2{s * 42, 24} : Vec2{s * 43, 12};
        p.band({{s * 20, -18}, elbow, hand}, 8, {red, 1.5f, .8f, 4});
        const Pen claw = p.moved(hand, up ? s * -14 : s * 44);
        claw.fill(curve({{-9, -6}, {-14, 8}, {-7, 21}, {-7, 21}, {0, 7}, {0, 7}, {8, 20}, {8, 20}, {13, 6}, {8, -6}}),
            {red, 1.7f, 1, 7});
    }
    p.fill(curve({{-27, -18}, {-22, -4}, {0, 2}, {22, -4}, {27, -18}, {16, -33}, {-16, -33}}), {red, 1.8f, 1, 10});
    p.fill(oval({0, -27}, 14, 5), {pale, 0, .3f, 3});
    for (float s : {-1.f, 1.f}) {
        p.band({{s * 9, -4}, {s * 10, 5}}, 4, {red, 1.2f, .5f, 2});
        p.fill(oval({s * 10, 8}, 7, up ? 8.5f : 7.f), {white, 1.5f, .3f, 3});
        p.fill(oval({s * 9, up ? 9.f : 6.f}, up ? 2.6f : 3.6f, up ? 3.f : 4.f), {dark, 0, 0});
        if (!up) p.stroke({{s * 2, 12}, {s * 17, 17}}, 3.4f, mix(red, dark, .45f)); // it frowns
        p.fill(oval({s * 18, -18}, 4, 2.6f), {Paint(0xff9ab0u), 0, 0});
    }
    if (up)
        p.fill(oval({0, -17}, 5, 6), {0x6a1430u, 1, 0});
    else
        p.stroke({{-6, -18}, {0, -15}, {6, -18}}, 2.6f, dark);
}

constexpr Kind things[] = {
    {"decTile", tile, Kind::Layer},
    {"decCrab", crab, Kind::Layer},
    {"pearlSea", sea, Kind::Endless},
    {"pearlLid", lid, Kind::Layer},
    {"pearlLip", lip, Kind::Layer},
    {"pearlBall", ball, Kind::Layer},
    {"pearlBubble", bubble, Kind::Layer},
};
} // namespace

FeatureArt PearlArt() { return {.things = things}; }
