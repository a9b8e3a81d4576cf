// The festival of lights: a river at night between a lit town and a jetty, and the paper lights that rise from both.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "festivals/lights/River.h"
#include "festivals/lights/Ropes.h"

namespace {
using namespace ink;

const Paint flame(0xff9a3cu);

void jetty(River& river) {      // wide enough for many people
    constexpr float end = -167; // height at which it meets the water
    auto half = [](float y) { return 210 + (end - y) * .62f; };
    const Pen& p = river.p;
    const float foot = river.foot;
    p.area({{-half(end), end}, {half(end), end}, {half(foot), foot}, {-half(foot), foot}},
        along({0, end}, {0, end - 265}, {0x9a6a50u, 0x1c1a34u}));
    for (float y = end, high = 11; y > foot; y -= high, high *= 1.13f)
        p.fill({{-half(y), y - 1}, {half(y), y - 1}, {half(y - high), y - high + 1}, {-half(y - high), y - high + 1}},
            {mix(mix(Paint(0xb07c58u), Paint(0x6a4850u), river.next(0, .5f)), Paint(0x1c1a34u),
                 std::min(.9f, (end - y) / 170)),
                0, .4f, 4});
    p.moved({0, end - 15}, 0, {2.2f, .4f}).glow({0, 0}, 130, Paint(0xffc070u, .9f));
    for (float side : {-1.f, 1.f})
        for (float y : {end - 3, end - 71, end - 170}) {
            const float x = side * (half(y) + 2), k = .7f + (end - y) / 260;
            p.fill(slab({x - 9 * k, y - 22 * k}, {x + 9 * k, y + 44 * k}, 3),
                {mix(Paint(0x8a5a48u), Paint(0x2a2038u), (end - y) / 260), 1.2f, .8f, 7});
            p.fill(oval({x, y + 44 * k}, 10 * k, 4 * k), {0xc8906cu, 1, .4f, 4});
        }
}
void skyAbove(const Thing& t) { // for the calendar, looking up
    River river{t.pen, -294, -492, {5}};
    river.sky();
    river.drift(230);
    river.town();
    river.water();
    river.bank = -502;
    river.meadow();
}

void skyNear(const Thing& t) { // seen from the jetty
    River river{t.pen, -28, -568, {9}};
    river.sky();
    river.drift(170);
    river.town();
    river.water();
    jetty(river);
}

void stall(const Thing& t) { // the river behind the window of the shop
    River river{t.pen, 326, 244, {13}};
    river.sky();
    river.drift(90);
    river.town();
    river.water();
    river.meadow();
}

// --- the ropes ---

void rope(const Pen& p, float y, float w) {
    auto at = [&](float x) { return Vec2{x, y - Ropes::slack(x)}; };
    for (auto [wide, c] : {std::pair{w + 2.4f, 0x1a1028u}, {w, 0xc88a50u}})
        p.stroke({at(-340), at(-240), at(-120), at(0), at(120), at(240), at(340)}, wide, Paint(c));
}

void ropes(const Thing& t) { // number: weeks
    const Pen& p = t.pen;
    const Ropes all{t.number};
    for (float x : {-342.f, 342.f}) // seen in a wider window
        kit::mast(p, {x, -506}, 992);
    for (int week = 0; week < std::clamp(t.number, 1, 6); ++week)
        rope(p, 390 - all.step() * float(week), 2.6f);
    constexpr float flags = 462;
    rope(p, flags, 2.2f);
    for (int i = 0; i < 3 * Ropes::days; ++i) { // every third flag has a day of the week
        const float x = Ropes::column(i / 3) + 30.2f * float(i % 3 - 1), y = flags - 1 - Ropes::slack(x);
        if (i % 3 == 1)
            p.fill({{x - 15, y}, {x + 15, y}, {x + 15, y - 31}, {x, y - 38}, {x - 15, y - 31}},
                {i > 14 ? 0xffd0a0u : 0xfff0d0u, 1.4f, .4f, 7});
        else
            p.fill({{x - 10, y}, {x + 10, y}, {x, y - 17}}, {i % 3 ? 0x3f9a94u : 0xe8603cu, 1.1f, .5f, 5});
    }
}

// --- a day ---

Path paperBarrel() {
    return curve({{-22, 31}, {-36, 20}, {-41, 0}, {-36, -21}, {-22, -33}, {-22, -33}, {22, -33}, {22, -33}, {36, -21},
        {41, 0}, {36, 20}, {22, 31}, {22, 31}});
}

void lamp(const Thing& t) { // number: 1 past days and today, 2 later days, 3 missed
    const Pen p = t.pen.moved({0, -2});
    const bool lit = t.number == 1;
    p.stroke({{0, 52}, {0, 46}, {0, 40}}, 2.6f, Paint(0x2a1830u));
    if (lit) p.glow({0, -2}, 50, Paint(0xffa840u, .5f));
    p.fill(paperBarrel(), {lit ? 0xff9c3cu : t.number == 2 ? 0x6a2c50u : 0x24485eu, 1, .7f, 16});
    if (lit)
        for (float r : {38.f, 30.f})
            p.moved({0, -2}, 0, {1, .9f}).glow({0, 0}, r, Paint(0xfff6c0u, .8f));
    else if (t.number == 2)
        p.moved({0, 0}, 0, {1, .8f}).glow({0, -4}, 34, Paint(0xc84a60u, .5f));
    const Paint seam = lit ? Paint(0xc8581cu) : Paint(0x1a1030u);
    for (float x : {-.72f, -.3f, .3f, .72f})
        p.stroke({{x * 26, 31}, {x * 40, 14}, {x * 41, -10}, {x * 26, -32}}, 1.2f, seam.with(.4f));
    const Paint cap = lit ? Paint(0xf0c45cu) : t.number == 2 ? Paint(0x8a6a60u) : Paint(0x6a7480u);
    for (float side : {1.f, -1.f})
        p.fill(slab({-25, side * 35 - 4.5f}, {25, side * 35 + 4.5f}, 3), {cap, .9f, .9f, 4});
}

void slip(const Thing& t) { // the number of prayers, below the lantern
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    p.stroke({{0, h + 6}, {0, h + 3}, {0, h}}, 1.6f, Paint(0x3a1c24u));
    p.fill({{-w, h}, {w, h}, {w, -h}, {0, -h + 3}, {-w, -h}}, {0xfff2d4u, 1.2f, .3f, 8});
    p.area(box({-w + 1, h - 4}, {w - 1, h - 1}), Paint(0xe8704cu), Paint(0xe8704cu), 0, 1);
}

void caseOpen(const Thing& t) { // an empty lantern with a candle
    const Pen& p = t.pen;
    p.fill(slab({-30, -42}, {30, 2}, 4), {0xe0566au, 1.3f, .7f, 9});
    p.fill(box({-6, -41}, {6, 1}), {0xf6d070u, 0, .5f, 4});
    p.fill({{-36, 2}, {36, 2}, {29, 14}, {-29, 14}}, {0x7a2438u, 1.2f, .2f, 5});
    p.glow({0, 18}, 46, 0xfffbd8u);
    p.fill(curve({{0, 50}, {0, 50}, {11, 24}, {8, 10}, {0, 6}, {-8, 10}, {-11, 24}}), {0xffffe8u, .7f, 0});
    p.moved({36, -21}, -78).fill(slab({-26, -7}, {26, 7}, 4), {0xe87084u, 1.2f, .7f, 5});
}

// --- on the water ---

void boat(const Thing& t) {
    const Pen& p = t.pen;
    p.moved({0, -22}, 0, {1, .3f}).glow({0, 0}, 50, Paint(0x061828u, .9f));
    p.fill(curve({{-46, 6}, {-46, 6}, {-20, -2}, {20, -2}, {46, 6}, {46, 6}, {38, -14}, {22, -24}, {-22, -24},
               {-38, -14}}),
        {0x9a5a34u, 1.2f, .8f, 9});
    p.stroke({{-43, 2}, {-20, -6}, {20, -6}, {43, 2}}, 3, gold);
    p.stroke({{-34, -12}, {0, -17}, {34, -12}}, 1.6f, Paint(0x4a2830u, .6f));
}

void shore(const Thing& t) { // a dark area behind the buttons, with a golden edge that bends over its whole width
    const Pen& p = t.pen;
    const float h = t.half.y, w = t.half.x;
    Path edge{{-w - 9, -h - 9}};
    for (float x = -w - 9; x <= w + 15; x += 15)
        edge.push_back({x, h - 26 + 18 * (1 - x * x / (w * w))});
    edge.push_back({w + 9, -h - 9});
    p.area(edge, along({0, h}, {0, -h}, {0x1c1028u, 0x5a2c3cu}));
    for (auto [down, wide, c] : {std::tuple{0.f, 7.f, 0x2a1424u}, {0.f, 4.f, 0xf0c878u}, {9.f, 1.4f, 0xc88a50u}})
        p.stroke({{-w * 1.06f, h - 28 - down}, {-w * .53f, h - 13 - down}, {0, h - 8 - down}, {w * .53f, h - 13 - down},
                     {w * 1.06f, h - 28 - down}},
            wide, Paint(c));
}

// --- paper lights ---

void spark(const Thing& t) { // a distant light
    const Pen& p = t.pen;
    p.glow({0, 0}, 49, flame.with(.55f));
    p.fill(curve({{-10, -19}, {-10, -19}, {-17, 2}, {-14, 17}, {0, 22}, {14, 17}, {17, 2}, {10, -19}, {10, -19}}),
        {0xff9a48u, 0, 0});
    p.area(curve({{-10, -19}, {-10, -19}, {-17, 2}, {-14, 17}, {0, 22}, {14, 17}, {17, 2}, {10, -19}, {10, -19}}),
        Paint(0xffa848u, 0), Paint(0xfff8b8u), -20, 14);
    p.glow({0, -15}, 18, Paint(0xfffbd8u, .9f));
}

Vec2 acrossSail(float k, float y) { // k: -1 (left edge) to 1 (right edge)
    const float w = y > 12 ? 37 * std::sqrt(std::max(0.f, 1 - (y - 12) * (y - 12) / 1260))
                           : 20 + 17 * std::sin((y + 43) / 55 * 1.5708f);
    return {k * w, y - 3 * (1 - k * k) * (y < 0 ? -y / 43 : 0)};
}
Path sheetOfSail(float from, float to) {
    Path out;
    for (float y = -43; y <= 47; y += 3)
        out.push_back(acrossSail(from, y));
    for (float y = 47; y >= -43; y -= 3)
        out.push_back(acrossSail(to, y));
    return out;
}

void sail(const Thing& t) { // a near light: five sheets of paper, lit from below
    const Pen& p = t.pen;
    p.fill(sheetOfSail(-1, 1), {0xf0702cu, .55f, 0});
    for (int i = 0; i < 5; ++i) {
        const float from = -1 + .4f * float(i), side = std::abs(from + .2f);
        const Path sheet = sheetOfSail(from, from + .4f);
        p.fill(sheet, {mix(Paint(0xff9a48u), Paint(0xe05a2cu), side), 0, .55f, 9});
        p.area(sheet, Paint(0xffb050u, 0), mix(Paint(0xfff8c8u), Paint(0xffd070u), side), -40, 36 - 16 * side);
    }
    for (float r : {34.f, 24.f})
        p.moved({0, -16}, 0, {.8f, 1.1f}).glow({0, 0}, r, Paint(0xfffbd8u, .75f));
    for (float k : {-.6f, -.2f, .2f, .6f})
        p.stroke({acrossSail(k, -42), acrossSail(k, -14), acrossSail(k, 16), acrossSail(k, 44)}, .7f,
            Paint(0xa8401cu, .4f));
    p.fill(oval({0, -43}, 20, 4), {0xa8502cu, .5f, .4f, 2});
    p.fill(oval({0, -43}, 18, 3), {0xfffff0u, 0, 0});
    p.glow({0, -40}, 9.5f, white);
}

// A petal of an opened lantern. The reward is between the back and the front petals. They are lit from within and
// brightest where they meet.
void petal(const Pen& pen, float turn, float length, float w, Paint tip) {
    const Pen p = pen.moved({0, -31}, turn);
    const Path shape = curve({{0, 0}, {0, 0}, {-w * .8f, length * .3f}, {-w, length * .58f}, {-w * .5f, length * .86f},
        {0, length}, {0, length}, {w * .5f, length * .86f}, {w, length * .58f}, {w * .8f, length * .3f}});
    const Paint rim = mix(tip, Paint(0xb03c1cu), .55f);
    p.fill(shape, {rim, 0, 0});
    const Pen inner = p.moved({0, length * .02f}, 0, {.93f, .96f});
    inner.area(shape, along({0, length}, {0, 0}, {tip, mix(tip, Paint(0xfff0a8u), .55f), 0xfffbdcu, 0xffffffu}));
    for (float side : {-.45f, 0.f, .45f})
        inner.stroke({{0, length * .2f}, {side * w * .8f, length * .52f},
                         {side * w * .5f, length * (.9f - std::abs(side) * .2f)}},
            .6f, rim.with(.35f));
}

Paint tipOf(const Thing& t) { return t.number == 2 ? 0xffb43cu : 0xff8448u; } // number 2: the best reward

void bloom(const Thing& t) {
    const bool best = t.number == 2;
    t.pen.glow({0, -4}, 49, tipOf(t).with(.5f));
    if (best)
        for (float turn : {62.f, -62.f, 37.f, -37.f, 12.f, -12.f})
            petal(t.pen, turn, 76 - std::abs(turn) * .4f, 11, mix(tipOf(t), Paint(0xe0603cu), .45f));
    for (float turn : {70.f, -70.f, 47.f, -47.f, 24.f, -24.f, 0.f})
        petal(t.pen, turn, (best ? 68 : 72) - std::abs(turn) * .34f, 14, tipOf(t));
    t.pen.glow({0, -8}, 32, Paint(0xfffbd8u, .95f));
}

void bloomFront(const Thing& t) {
    for (float turn : {82.f, -82.f, 55.f, -55.f, 20.f, -20.f})
        petal(t.pen, turn, 26 + std::abs(turn) * .2f, 11, mix(tipOf(t), Paint(0xffd070u), .25f));
}

// --- tickets and clovers ---

void clover(const Thing& t) {
    const Pen& p = t.pen;
    p.band({{2, -6}, {6, -26}, {16, -44}}, 6, {0x2f8a4cu, 1, .7f, 3});
    for (int i = 0; i < 4; ++i) {
        const Pen leaf = p.moved({0, 2}, 45 + float(i) * 90);
        leaf.fill(
            curve({{0, 0}, {0, 0}, {-19, 14}, {-21, 32}, {-8, 39}, {0, 31}, {0, 31}, {8, 39}, {21, 32}, {19, 14}}),
            {0x58c860u, 1.1f, .9f, 10});
        leaf.stroke({{0, 4}, {0, 14}, {0, 24}}, 2, Paint(0xd8ffb8u, .8f));
    }
}

void ticket(const Thing& t) { // a folded wish with a seal
    const Pen p = t.pen.moved({0, 0}, 14);
    p.fill(slab({-25, -40}, {25, 40}, 5), {0xfff0ccu, 1.1f, .6f, 9});
    p.fill(box({-24, 20}, {24, 38}), {0xe8603cu, 0, .5f, 5});
    for (float y : {8.f, -4.f})
        p.stroke({{-15, y}, {0, y}, {15, y}}, 3.4f, Paint(0xc89a6cu));
    p.fill(oval({0, -24}, 10, 10), {0xe8603cu, .8f, .9f, 4});
}

void radiance(const Thing& t) {
    for (float r : {50.f, 34.f})
        t.pen.glow({0, 0}, r, Paint(0xffd878u, .8f));
}

constexpr Kind things[] = {
    {"festSkyAbove", skyAbove, Kind::Endless},
    {"festSkyNear", skyNear, Kind::Endless},
    {"festStall", stall, Kind::Endless},
    {"festRopes", ropes, Kind::Endless},
    {"festLamp", lamp},
    {"festSlip", slip, Kind::Layer},
    {"festCaseOpen", caseOpen},
    {"festBoat", boat},
    {"festShore", shore, Kind::Layer},
    {"festSpark", spark},
    {"festSail", sail},
    {"festBloom", bloom},
    {"festBloomFront", bloomFront},
    {"festClover", clover},
    {"festTicket", ticket},
    {"festRadiance", radiance, Kind::Icon, true},
};
} // namespace

FeatureArt LightsArt() { return {.things = things}; }
