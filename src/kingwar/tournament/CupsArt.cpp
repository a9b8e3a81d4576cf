// The tent in which the prizes of the tournament stand: three cups on a podium, and what is smaller on a table before
// it.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
const Paint canvas(0x48a070u), cloth(0xfff4e0u);

// --- the tent ---

constexpr float lawn = 120, eaves = 440, table = -226, tableFoot = -412;

void fair(const Thing& t, const Pen& p, Vec2 low, Vec2 high) { // what is seen around the tent
    p.area(kit::whole(p), along({0, 568}, {0, lawn + 40}, {0x58a8e8u, 0xb8e4f8u, 0xfff4d0u}));
    kit::hills(p, lawn + 60, 20, 5, 0x8cc890u, 0x6cb070u);
    p.area(box(low, {high.x, lawn}), along({0, lawn}, {0, low.y}, {0x9cd070u, 0x6cb058u, 0x3c8450u}));
    kit::sideBySide(p, 640, [&](const Pen& in, int number) {
        if (!number) return;
        for (auto [x, y, size] : {std::tuple{-220.f, 96.f, 1.7f}, {30.f, 70.f, 2.1f}, {230.f, 100.f, 1.6f}})
            kit::thing(t, in, "fairTent", {x, y}, size, canvas, unsigned(number + int(x)));
        for (auto [x, y, many] :
            {std::tuple{-150.f, 10.f, 3}, {110.f, -46.f, 4}, {-210.f, -150.f, 2}, {0.f, -230.f, 3}})
            kit::crowd(in, {x, y}, {x + 44 * float(many), y + 8}, 84 - y * .12f, many, unsigned(number + int(y) + 999));
    });
}

void roof(const Pen& p, float top) {
    constexpr float w = 55;
    constexpr int strips = 12;
    for (int i = 0; i < strips; ++i) {
        const float a = (float(i) - strips / 2.f) * w, b = a + w, far = .1f;
        const Path strip{{a, eaves}, {a * far, top}, {b * far, top}, {b, eaves}};
        p.area(strip, i % 2 ? cloth : canvas, i % 2 ? Paint(0xe8d8c0u) : Paint(0x308058u), eaves - 10, top);
    }
    kit::awning(p, {-330, eaves - 24}, {330, eaves + 8}, strips, canvas);
}

// One step of the podium. On its front hang the gifts.
void block(const Pen& p, Vec2 low, Vec2 high, Paint color) {
    constexpr float deep = 26;
    p.fill({{low.x, high.y}, {low.x + 12, high.y + deep}, {high.x - 12, high.y + deep}, {high.x, high.y}},
        {mix(color, white, .55f), 1.6f, .5f, 8});
    p.fill(box(low, high), {color, 1.8f, .6f, 14});
    p.area(box(low, high), white.with(.12f), dark.with(.3f), low.y, high.y);
    for (float x = low.x + 26; x < high.x; x += 39) // folds
        p.area({{x, high.y}, {x + 5, high.y}, {x + 13, low.y}, {x - 6, low.y}}, dark.with(0), dark.with(.2f), low.y,
            high.y);
    for (float x = low.x + 17; x < high.x; x += 34) // the fringe
        p.fill({{x - 17, high.y}, {x + 17, high.y}, {x, high.y - 16}}, {gold, 1.2f, .8f, 4});
}

void prizeTent(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    fair(t, p, low, high);
    kit::crowd(p, {-270, lawn + 20}, {270, lawn + 20}, 84, 11, 8);
    p.light().glow({0, 240}, 330, Paint(0xfff0b0u, .5f));
    roof(p, 980);
    kit::curtain(p, {-330, eaves - 14}, 84, 560, canvas);
    kit::curtain(p, {330, eaves - 14}, -84, 560, canvas);
    block(p, {-312, table - 20}, {-104, 92}, 0x4a6cb4u);
    block(p, {104, table - 20}, {312, 60}, 0x9c6440u);
    block(p, {-108, table - 20}, {108, 140}, 0xb83c50u);
    Luck next{6};
    for (int i = 0; i < kit::many(p, 70); ++i) {
        const Vec2 at{next(low.x, high.x), next(low.y, tableFoot - 8)};
        if (i % 4)
            kit::tuft(p, at, next(9, 15), mix(Paint(0x58a850u), Paint(0xa8d878u), next(0, 1)));
        else
            p.fill(oval(at, 3.4f, 3), {i % 8 ? 0xfff4d0u : 0xffb0b8u, .5f, .4f, 1});
    }
    p.moved({0, tableFoot - 6}, 0, {1, .1f}).glow({0, 0}, 360, dark.with(.7f));
    p.fill({{-318, table}, {-300, table + 34}, {300, table + 34}, {318, table}}, {0xfffaf0u, 1.6f, .4f, 10});
    p.fill(box({-318, tableFoot}, {318, table}), {0x3c8c64u, 1.8f, .5f, 16});
    kit::awning(p, {-318, table - 20}, {318, table + 2}, 12, cloth);
}

// --- the prizes. Each stands on the foot of its picture and fills its height ---

void cup(const Pen& p, Paint metal) { // 100 high
    for (float side : {-1.f, 1.f})
        p.fill(oval({side * 34, 68}, 18, 20), {metal, 1.5f, .8f, 4}, oval({side * 34, 68}, 10, 12));
    p.fill(slab({-28, 0}, {28, 14}, 3), {0x6c4438u, 1.5f, .7f, 5});
    p.fill({{-8, 14}, {-6, 40}, {6, 40}, {8, 14}}, {metal, 1.3f, .8f, 4});
    p.fill(curve({{-36, 94}, {-36, 94}, {-33, 62}, {-16, 38}, {16, 38}, {33, 62}, {36, 94}, {36, 94}}),
        {metal, 1.7f, 1, 12});
    p.fill(oval({0, 94}, 36, 6), {mix(metal, dark, .35f), 1.3f, .4f, 4});
    kit::sign(p, {0, 67}, 13, kit::Star, mix(metal, white, .5f));
}

void mug(const Pen& p) { // for all who take part
    p.fill(oval({34, 44}, 20, 24), {wood, 1.5f, .8f, 4}, oval({34, 44}, 11, 15));
    p.fill(slab({-32, 2}, {32, 84}, 6), {0xb87c48u, 1.7f, .9f, 14});
    for (float x : {-14.f, 4.f, 20.f})
        p.stroke({{x, 6}, {x, 80}}, 1.6f, dark.with(.35f));
    for (float y : {16.f, 66.f})
        p.fill(slab({-34, y - 5}, {34, y + 5}, 3), {steel, 1.2f, .8f, 4});
    for (float x : {-24.f, -6.f, 14.f, 27.f})
        p.fill(oval({x, 86}, 14, 10), {0xfff8e8u, 1.2f, .6f, 5});
}

void flowers(const Pen& p) { // thrown to the winner
    for (float turn : {-34.f, -17.f, 0.f, 17.f, 34.f}) {
        const Pen stalk = p.moved({0, 8}, turn);
        stalk.stroke({{0, 0}, {0, 60}}, 4, Paint(0x4c9858u));
        for (int i = 0; i < 5; ++i)
            stalk.moved({0, 70}, float(i) * 72)
                .fill(oval({0, 9}, 7, 9), {turn != 0 ? 0xff8098u : 0xffd060u, 1, .7f, 4});
        stalk.fill(oval({0, 70}, 5, 5), {turn != 0 ? 0xfff0a0u : 0xe8703cu, .9f, .5f, 2});
    }
    p.fill({{-30, 56}, {0, 44}, {30, 56}, {11, 0}, {-11, 0}}, {0xfff4e0u, 1.5f, .7f, 9});
    p.fill(slab({-17, 17}, {17, 27}, 4), {0xe05068u, 1.2f, .8f, 4});
}

void veil(const Pen& p) { // a cloth over what isn't won yet; handles and foot look out
    const Path all = curve({{-34, 98}, {0, 103}, {34, 98}, {39, 84}, {42, 52}, {47, 32}, {47, 32}, {31, 42}, {16, 31},
        {0, 22}, {0, 22}, {-16, 31}, {-31, 42}, {-47, 32}, {-47, 32}, {-42, 52}, {-39, 84}});
    p.fill(all, {0xf0e8dcu, 1.7f, .9f, 12});
    const Pen in = p.inside(all);
    for (float x : {-30.f, -13.f, 6.f, 25.f}) // folds
        in.fill(curve({{x * .8f, 92}, {x * .8f, 92}, {x - 2, 60}, {x * 1.3f - 3, 20}, {x * 1.3f + 4, 20}, {x + 2, 60}}),
            {Paint(0x9a8a94u, .42f), 0, 0});
    in.band({{-52, 38}, {-31, 47}, {-16, 36}, {0, 28}, {16, 36}, {31, 47}, {52, 38}}, 3.4f, {gold, .8f, .6f, 2});
    for (Vec2 corner : {Vec2{-47, 32}, Vec2{0, 22}, Vec2{47, 32}}) // tassels
        p.fill({corner, corner + Vec2{4, -10}, corner + Vec2{-4, -10}}, {gold, 1.1f, .8f, 3});
}

void prize(const Thing& t) { // number: which, as in the table of rewards; plus 10: not won yet
    const float size = (2 * t.half.y - 8) / 104;
    const Pen p = t.pen.moved({0, 4 - t.half.y}, 0, {size, size});
    const int which = t.number % 10;
    static constexpr unsigned metals[] = {0x8cb4a0u, 0xe0986cu, 0xd4dcecu, 0xf8cc50u};
    if (which == 1)
        mug(p);
    else if (which == 6)
        flowers(p);
    else
        cup(p, Paint(metals[std::clamp(which - 2, 0, 3)]));
    if (t.number >= 10) veil(p);
}

constexpr Kind things[] = {{"prizeTent", prizeTent, Kind::Endless}, {"prize", prize, Kind::Layer}};
} // namespace

FeatureArt CupsArt() { return {.things = things}; }
