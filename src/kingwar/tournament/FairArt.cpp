// The fair where the orders hold their tournament. Strings of pennants between the tents form the bracket, and in the
// middle people ride on horses of cloth.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "pieces/Blazon.h"
#include <tuple>

namespace {
using namespace ink;

Paint colorOf(int number) { return orderCloth(number % 10); }

// --- the meadow ---

constexpr float horizon = 372;
constexpr Vec2 lists{0, 52}; // centre of the field where they ride

float rope(float x) { // height of the rope at the far side of the field
    return lists.y + 118 * std::sqrt(std::max(0.f, 1 - x * x / 120000));
}

void sky(const Pen& p, float left, float right, float top) {
    p.area(box({left, horizon - 30}, {right, top}),
        along({0, top}, {0, horizon - 10}, {0x1f78d0u, 0x4aa6ecu, 0x9cdcf6u, 0xe8f8f0u}));
    p.light().glow({-250, horizon + 146}, 300, Paint(0xfff0b0u, .5f));
    kit::sideBySide(p, 640, [](const Pen& in, int) {
        for (auto [x, y, w] : {std::tuple{-214.f, 64.f, 190.f}, {222.f, 56.f, 210.f}, {40.f, 32.f, 150.f}})
            kit::cloud(in, {x, horizon + y}, w, Paint(0xffffffu, .95f));
    });
    kit::hills(p, horizon + 14, 16, 5, 0x8cc8b0u, 0x6cb080u);
}

void grassland(const Pen& p, float left, float right, float foot) {
    const Path ground{{left, foot}, {left, horizon}, {right, horizon}, {right, foot}};
    p.area(ground, along({0, horizon}, {0, -330}, {0xb4e070u, 0x94d05cu, 0x78c052u, 0x62b04cu, 0x4a9c4cu}));
    const int beside = int(std::max(0.f, right - 330) / 57) + 1;
    for (int i = -beside; i < 8 + beside; ++i) { // stripes of mown grass
        const float a = -1.f + float(i) * .25f, b = a + .125f;
        p.area({{a * 230, horizon}, {b * 230, horizon}, {b * 620, -330}, {a * 620, -330}}, white.with(.11f),
            white.with(.07f), -330, horizon);
    }
}

void sand(const Pen& p, Luck& next) {
    const Pen flat = p.moved(lists, 0, {1, .44f});
    flat.fill(oval({0, 0}, 342, 268), {0x58a048u, 0, 0});
    flat.fill(oval({0, 4}, 334, 260), {0xe8c47cu, 1.5f, .4f, 12});
    flat.area(oval({0, 4}, 332, 258), outwards({0, 20}, 340, {0xfff0b8u, 0xf6d890u, 0xdcae68u}));
    for (int i = 0; i < 90; ++i) { // footprints
        const Vec2 at = lists + Vec2{next(-300, 300), next(-104, 104)}, off = at - lists;
        if (std::hypot(off.x / 320, off.y / 110) > .93f) continue;
        p.fill(oval(at, next(3, 9), next(1, 2.4f)), {Paint(0xa87840u, .28f), 0, 0});
    }
}

void onlookers(const Pen& p) { // blue ones on the left, red ones on the right
    for (int i = 0; i < 19; ++i) {
        const float x = -306 + float(i) * 34;
        const Vec2 feet{x, rope(x)};
        if (i % 6 != 3)
            kit::crowd(p, feet, feet, 58, 1, unsigned(i) * 5 + 2, x < 0 ? Paint(0x4a7ae8u) : Paint(0xe04a54u));
    }
    for (float x = -320; x < 320; x += 40) {
        const std::initializer_list<Vec2> sags{{x, rope(x) + 15}, {x + 20, rope(x + 20) + 10},
            {x + 40, rope(x + 40) + 15}};
        p.band(sags, 4.4f, {0x7a4a34u, 0, 0});
        p.band(sags, 2.6f, {0xffe8b0u, 0, 0});
        p.fill(slab({x - 3, rope(x) - 6}, {x + 3, rope(x) + 20}, 2), {0xd8484au, .9f, .7f, 3});
    }
}

void meadow(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    Luck next{14};
    sky(p, left, right, top);
    for (int i = 0; left + float(i) * 26.5f < right + 30; ++i)
        kit::tree(p, {left + float(i) * 26.5f, horizon - 2 + next(-4, 6)}, next(22, 36), i % 3 ? kit::Leaves : kit::Fir,
            mix(Paint(0x3f9a6au), Paint(0x7cc060u), next(0, 1)));
    grassland(p, left, right, foot);
    sand(p, next);
    onlookers(p);
    for (int i = 0; i < kit::many(p, 150); ++i) {
        const Vec2 at{next(left, right), next(-330, horizon - 12)};
        if (std::hypot(at.x / 350, (at.y - lists.y - 20) / 160) < 1) continue;
        if (i % 3)
            kit::tuft(p, at, 6 + (horizon - at.y) * .006f, mix(Paint(0xa4dc70u), Paint(0x3c8c48u), next(.2f, .8f)));
        else
            p.fill(oval(at, 2.6f, 2.3f), {i % 2 ? Paint(0xffffffu) : Paint(0xffe060u), .5f, 0});
    }
}

void barrier(const Thing& t) { // the fence between the two riders
    const float w = t.half.x, h = t.half.y - 4;
    const Pen& p = t.pen;
    kit::pool(p, {0, -h}, w * 2, Paint(0x5a3a20u, .5f));
    p.fill(box({-w, -h + 3}, {w, h - 3}), {0xb0643cu, 1.2f, .6f, 8});
    for (int i = 0; i < 12; ++i) { // a cloth with a fringe over the fence
        const float a = -w + float(i) * w / 6;
        p.fill(curve({{a + 4, h - 4}, {a + 4, h - 4}, {a + w / 12, h - 17}, {a + w / 6 - 4, h - 4},
                   {a + w / 6 - 4, h - 4}}),
            {0xfff0c8u, .9f, .6f, 4});
    }
    p.area(box({-w, -h}, {w, h - 3}), Paint(0x6a3a20u, 0), Paint(0x6a3a20u, .35f), -h, h);
    p.fill(slab({-w - 4, h - 6}, {w + 4, h + 2}, 3), {0xa86c3cu, 1.2f, .8f, 4});
}

// --- tents and pennants ---

void tent(const Thing& t) { // number: its colour; plus 10: its order is out; plus 20: the player's order
    const Pen p = t.pen.moved({0, -t.half.y + 4});
    const bool out = t.number / 10 == 1, own = t.number >= 20;
    const Paint cloth = out ? mix(colorOf(t.number), Paint(0xb4bca8u), .36f) : colorOf(t.number);
    const Paint pale = out ? Paint(0xe0e0ccu) : Paint(0xfff6e4u);
    const float w = 36, wall = 38, peak = 78;
    kit::pool(p, {0, 1}, 98, Paint(0x1c4a30u, .6f));
    if (own) p.light().glow({0, 44}, 74, Paint(0xffd860u, .9f));
    for (int i = 0; i < 6; ++i) {
        const float a = -w + float(i) * w / 3, b = a + w / 3;
        p.fill({{a, 0}, {a * .96f, wall}, {b * .96f, wall}, {b, 0}}, {i % 2 ? pale : cloth, .8f, .6f, 7});
    }
    p.area(box({-w, 0}, {w, wall}), Paint(0x20204cu, .28f), Paint(0x20204cu, .05f), 0, wall);
    p.fill(plank({0, peak - 6}, {0, peak + (out ? 6.f : 22.f)}, 1.6f, 1.3f), {wood, .9f, .6f});
    if (!out)
        p.fill(curve({{1, peak + 22}, {1, peak + 22}, {12, peak + 23}, {26, peak + 16}, {26, peak + 16},
                   {12, peak + 11}, {1, peak + 9}, {1, peak + 9}}),
            {own ? gold : cloth, 1, .7f, 4});
    for (int i = 0; i < 6; ++i) {
        const float a = -w - 5 + float(i) * (w + 5) / 3, b = a + (w + 5) / 3;
        p.fill(curve({{a, wall - 2}, {a, wall - 2}, {(a + b) / 2, wall - 10}, {b, wall - 2}, {b, wall - 2},
                   {b * .36f, peak - 18}, {0, peak}, {0, peak}, {a * .36f, peak - 18}}),
            {i % 2 ? pale : cloth, .9f, .7f, 6});
    }
}

// The way of an order to its next match, leading to the right. number: its colour, plus 10 if the order went on, 20 if
// it is the player's, plus 100 if the way leads upwards. Only orders that went on have pennants.
void garland(const Thing& t) {
    const bool up = t.number >= 100, own = t.number / 10 % 10 == 2, won = t.number / 10 % 10 > 0;
    constexpr Vec2 margin{18, 26};
    const Vec2 half = t.half - margin;
    const float sag = (up ? 5.f : 9.f) * (1 + half.x * .024f);
    const Paint color = colorOf(t.number);
    const Pen& p = t.pen;
    auto at = [&](float k) {
        const float y = up ? -half.y + 2 * half.y * k : half.y - 2 * half.y * k;
        return Vec2{-half.x + 2 * half.x * k, y - sag * std::sin(k * 3.1416f)};
    };
    auto cord = [&](float wide, Paint c) {
        Path out;
        for (float k = 0; k <= 1.001f; k += .05f)
            out.push_back(at(k) + Vec2{0, wide});
        for (float k = 1; k >= -.001f; k -= .05f)
            out.push_back(at(k) - Vec2{0, wide});
        p.fill(out, {c, 0, 0});
    };
    if (own)
        for (float k = 0; k <= 1.001f; k += .08f)
            p.light().glow(at(k), 17, Paint(0xffe060u, .5f));
    cord(won ? 3.f : 2.2f, Paint(0x3a4a3cu, won ? 1 : .6f));
    cord(won ? 1.7f : 1.f, won ? Paint(own ? 0xffe27cu : 0xffffffu) : Paint(0xc8d4b8u, .9f));
    if (!won) return;
    constexpr float apart = 17;
    const int many = std::max(2, int(std::hypot(half.x * 2, half.y * 2) / apart));
    for (int i = 0; i < many; ++i) {
        const Pen f = p.moved(at((float(i) + .5f) / float(many)), std::sin(float(i) * 2.1f) * 9);
        const Paint second = own ? gold : mix(color, white, .78f);
        f.fill({{-7.4f, 0}, {7.4f, 0}, {0, -17}}, {i % 2 ? second : color, 1, .7f, 4});
    }
}

void replay(const Thing& t) { // 0: nothing to watch, 1: a fight, 2: a fight of the player's order
    const Pen& p = t.pen;
    if (t.number == 0) {
        p.fill(oval({0, 0}, 24, 24), {0xc8a070u, 3, .8f, 7});
        return p.fill(oval({0, 0}, 12, 12), {0x8a6040u, 1.5f, .5f, 4});
    }
    const bool own = t.number == 2;
    p.moved({0, -4}).fill(oval({0, 0}, 45, 45), {Paint(0x1c3a2cu, .5f), 0, 0});
    p.fill(oval({0, 0}, 44, 44), {own ? Paint(0xffd050u) : Paint(0xfff8e8u), 3, .9f, 7});
    p.fill(oval({0, 0}, 33, 33), {own ? Paint(0xd86a20u) : Paint(0x4a7cc8u), 1, .7f, 9});
    p.fill({{-11, 19}, {21, 0}, {-11, -19}}, {white, 1, .2f});
}

// --- horses of cloth, worn around the waist. They face left, as figures do; number: the colour ---

struct Horse {
    Paint hide, mane;
};
Horse horseOf(int number) {
    static constexpr unsigned coats[][2] = {{0xf4ead8u, 0xe09a3cu}, {0x6a4438u, 0x2c2030u}, {0xc88a50u, 0xfff0d8u},
        {0x9a94a8u, 0x4a4458u}};
    auto& [hide, mane] = coats[number % 10 % 4];
    return {hide, mane};
}

void mount(const Thing& t) { // the parts behind the rider: head, neck, far side and tail
    const Paint cloth = colorOf(t.number);
    const auto [hide, mane] = horseOf(t.number);
    const Pen& p = t.pen;
    for (int i = 0; i < 5; ++i) // a woollen tail
        p.fill(curve({{92, 24}, {112 + float(i) * 5, 30 - float(i) * 6}, {126 + float(i) * 3, -6 - float(i) * 6},
                   {116 + float(i) * 2, -34 - float(i) * 3}, {108, -10}, {96, 8}}),
            {mix(mane, white, .06f * float(i)), 1.2f, .7f, 6});
    p.fill(curve({{-92, 8}, {-70, 36}, {0, 40}, {70, 36}, {100, 16}, {96, -20}, {0, -30}, {-86, -20}}),
        {mix(cloth, dark, .45f), 2, .5f, 10});
    for (int i = 0; i < 7; ++i) {
        const float k = float(i) / 6;
        p.fill(oval({-66 - 34 * k, 40 + 68 * k}, 17, 14, 40), {mix(mane, white, i % 2 ? .14f : 0.f), 1.3f, .8f, 6});
    }
    p.fill(curve({{-50, 6}, {-62, 40}, {-84, 78}, {-92, 104}, {-112, 112}, {-128, 96}, {-150, 72}, {-166, 50},
               {-164, 34}, {-148, 28}, {-130, 40}, {-116, 50}, {-110, 30}, {-104, 4}, {-80, -8}}),
        {hide, 2.2f, .95f, 18});
    p.fill(curve({{-152, 68}, {-166, 50}, {-164, 34}, {-148, 28}, {-136, 37}, {-138, 54}}),
        {mix(hide, Paint(0xf0b8a0u), .55f), 1.2f, .7f, 8});
    p.fill(oval({-156, 46}, 3, 4), {dark, 0, 0});
    p.stroke({{-161, 36}, {-150, 37}, {-142, 42}}, 2, dark);
    for (float x : {-96.f, -108.f})
        p.fill(
            curve({{x - 6, 106}, {x - 6, 106}, {x - 4, 130}, {x + 3, 138}, {x + 3, 138}, {x + 11, 122}, {x + 9, 104}}),
            {hide, 1.6f, .8f, 6});
    p.fill(oval({-122, 78}, 8.5f, 10), {white, 1.3f, .3f});
    p.fill(oval({-124, 77}, 5, 7), {dark, 0, 0});
    p.fill(oval({-126, 80}, 1.9f, 2.2f), {white, 0, 0});
    p.band({{-132, 92}, {-121, 94}, {-112, 88}}, 3.4f, {mane, 0, 0});
    // The bridle.
    p.band({{-96, 108}, {-112, 84}, {-116, 52}}, 6, {cloth, 1.1f, .7f, 3});
    p.band({{-116, 54}, {-136, 66}, {-148, 74}}, 6, {cloth, 1.1f, .7f, 3});
    p.fill(oval({-115, 56}, 6, 6), {gold, 1.2f, .9f, 3});
    p.band({{-116, 54}, {-84, 34}, {-44, 34}}, 4, {gold, 1, .6f, 2});
}

void caparison(const Thing& t) { // the near side, which hides the rider's legs; painted as low as it is worn
    const Paint cloth = colorOf(t.number);
    const Pen p = t.pen.moved({0, 0}, 0, {1, .8f});
    const Path hem = curve({{-98, 16}, {-98, 16}, {-60, 26}, {0, 28}, {64, 26}, {104, 14}, {104, 14}, {112, -18},
        {106, -52}, {106, -52}, {88, -44}, {70, -58}, {70, -58}, {52, -48}, {34, -62}, {34, -62}, {16, -51}, {-2, -63},
        {-2, -63}, {-20, -52}, {-38, -61}, {-38, -61}, {-56, -49}, {-74, -56}, {-74, -56}, {-90, -42}, {-104, -46},
        {-104, -46}, {-108, -12}});
    p.fill(hem, {cloth, 2.2f, .9f, 16});
    const Pen in = p.inside(hem);
    for (float x : {-70.f, -28.f, 18.f, 62.f}) // folds
        in.area({{x, 30}, {x + 12, 30}, {x + 20, -70}, {x - 6, -70}}, white.with(.05f), white.with(.28f), -70, 30);
    for (float x : {-50.f, -6.f, 40.f, 84.f})
        in.area({{x, 30}, {x + 8, 30}, {x + 14, -70}, {x - 4, -70}}, dark.with(.02f), dark.with(.25f), -70, 30);
    for (float x = -104; x < 110; x += 15)
        in.fill(oval({x, -40 + 5 * std::sin(x * .17f)}, 3.4f, 3.4f), {gold, .8f, .6f, 2});
    p.band({{-99, 15}, {-60, 25}, {0, 28}, {64, 25}, {104, 13}}, 9, {gold, 1.3f, .8f, 4});
    kit::shield(t.pen.moved({4, -12}), {0, 0}, 46, mix(cloth, dark, .15f), t.number % 2 ? kit::Star : kit::Sun);
}

void lance(const Thing& t) { // striped, with a hand guard; number plus 10: the tip is broken off
    const Paint cloth = colorOf(t.number);
    const Pen& p = t.pen;
    const float l = t.half.x - 8;
    const Path whole{{l, 5}, {l, -5}, {-l + 30, -5}, {-l, 0}, {-l + 30, 5}},
        broken{{l, 5}, {l, -5}, {-l + 8, -9}, {-l, -3}, {-l + 10, 1}, {-l - 2, 5}, {-l + 12, 9}};
    const Path& shaft = t.number >= 10 ? broken : whole;
    p.fill(shaft, {0xfff6e4u, 2, .8f, 6});
    const Pen in = p.inside(shaft);
    for (float x = -l; x < l; x += 34)
        in.fill({{x, -12}, {x + 17, -12}, {x + 29, 12}, {x + 12, 12}}, {cloth, 0, .5f, 6});
    p.fill(curve({{l * .5f, 19}, {l * .5f, 19}, {l * .5f + 22, 9}, {l * .5f + 22, -9}, {l * .5f, -19}, {l * .5f, -19},
               {l * .5f - 6, 0}}),
        {gold, 2, .95f, 7});
}

void clash(const Thing& t) { // splinters, and wool from the horses
    const Pen& p = t.pen;
    kit::hit(p, {0, 0}, 200, 0xffb830u);
    Luck next{21};
    for (int i = 0; i < 22; ++i) {
        const float a = next(0, 6.28f), far = next(58, 132);
        const Vec2 at{std::cos(a) * far * 1.1f, std::sin(a) * far * .8f};
        if (i % 2) {
            const float l = next(9, 22), turn = next(0, 180);
            p.moved(at, turn).fill({{-l, -2}, {-l * .4f, 4}, {l, 1}, {l * .3f, -4}},
                {i % 4 == 1 ? 0xf0d090u : 0xd8484au, 1.3f, .7f, 3});
        } else {
            p.fill(kit::leafy(at, next(7, 14), next(6, 11), unsigned(i) + 4, 7), {0xfffaf0u, 1.2f, .6f, 6});
        }
    }
}

constexpr Kind things[] = {
    {"fairMeadow", meadow, Kind::Endless},
    {"fairBarrier", barrier, Kind::Layer},
    {"fairTent", tent, Kind::Layer},
    {"fairGarland", garland, Kind::Layer},
    {"fairReplay", replay},
    {"fairMount", mount, Kind::Layer},
    {"fairCaparison", caparison, Kind::Layer},
    {"fairLance", lance, Kind::Layer},
    {"fairClash", clash, Kind::Layer},
};
} // namespace

FeatureArt FairArt() { return {.things = things}; }
