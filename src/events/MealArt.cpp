// The tavern with its table, seen from the player's chair.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
const Paint cream(0xfff4dcu), honey(0xc8813cu);

constexpr float lowered = -50; // moves the scene down, so that there is room for text below the awning

// --- the tavern ---

bool late(const Thing& t) { return t.number >= 17; }

void window(const Pen& p, bool evening) { // shows the time of day
    const Path pane =
        curve({{-124, 60}, {-124, 60}, {-124, 210}, {-92, 274}, {0, 300}, {92, 274}, {124, 210}, {124, 60}, {124, 60}});
    p.moved({0, 3}, 0, {1.12f, 1.06f}).fill(pane, {0xd8914cu, 2.2f, .9f, 9});
    const Pen in = p.inside(pane);
    if (evening) {
        p.area(pane, along({0, 300}, {0, 60}, {0x28245cu, 0x6a4490u, 0xe8807cu, 0xffc07cu}));
        kit::stars(in, 200, 30, 5, .9f);
        in.light().glow({-70, 262}, 60, Paint(0xffe8b0u, .7f));
        in.fill(oval({-70, 262}, 14, 14), {0xfff4d0u, 0, 0});
    } else {
        p.area(pane, along({0, 300}, {0, 60}, {0x58b8f0u, 0xa8e0f4u, 0xfff4c8u}));
        in.light().glow({44, 236}, 120, Paint(0xfff0b0u, .9f));
        in.fill(oval({44, 236}, 24, 24), {0xfff6d0u, 0, 0});
        kit::cloud(in, {-70, 226}, 90, Paint(0xffffffu, .95f));
    }
    const Paint land(evening ? 0x4a4078u : 0x7cc47cu);
    kit::hills(in, 130, 18, 6, land, mix(land, dark, .2f));
    for (auto [x, s] : {std::pair{-94.f, 50.f}, {88.f, 56.f}})
        kit::tree(in, {x, 106}, s, kit::Leaves, mix(land, dark, .12f));
    p.fill(box({-4, 60}, {4, 300}), {0xd8914cu, 1.4f, .8f, 4});
    p.fill(box({-124, 186}, {124, 194}), {0xd8914cu, 1.4f, .8f, 4});
}

void hearth(const Pen& p) {
    const Pen h = p.moved({-236, 40});
    h.fill(slab({-96, -80}, {84, 214}, 8), {0x8a7c88u, 2, .8f, 12});
    for (int i = 0; i < 24; ++i) {
        const float y = -60 + 34 * float(i / 3), x = -82 + 58 * float(i % 3) + (i / 3 % 2 ? 22.f : 0.f);
        h.fill(slab({x, y}, {x + 52, y + 29}, 6),
            {mix(Paint(0x9a8c98u), Paint(0x6c5c74u), float(i * 7 % 5) / 5), 1, .6f, 5});
    }
    h.fill(slab({-104, 206}, {92, 230}, 5), {honey, 2, .9f, 7});
    h.fill(curve({{-62, -60}, {-62, -60}, {-62, 90}, {-40, 140}, {0, 154}, {40, 140}, {56, 90}, {56, -60}, {56, -60}}),
        {0x2c1020u, 2, 0});
    h.light().glow({-4, 50}, 150, Paint(0xff8a30u, .8f));
    for (auto [c, s] : {std::pair{0xff7a24u, 1.15f}, {0xffb83cu, .84f}, {0xfff2a0u, .5f}})
        h.fill(curve({{-40 * s, -10}, {-44 * s, -10 + 40 * s}, {-30 * s, -10 + 84 * s}, {-30 * s, -10 + 84 * s},
                   {-14 * s, -10 + 62 * s}, {2 * s, -10 + 124 * s}, {2 * s, -10 + 124 * s}, {20 * s, -10 + 66 * s},
                   {34 * s, -10 + 92 * s}, {34 * s, -10 + 92 * s}, {44 * s, -10 + 36 * s}, {36 * s, -10}}),
            {c, s > 1 ? 1.6f : 0.f, .4f, 12});
    for (auto [x, c] : {std::pair{-66.f, 0xd8604cu}, {-20.f, 0xf0c45cu}, {30.f, 0x5aa0c8u}})
        h.fill(curve({{x - 15, 230}, {x - 18, 250}, {x - 10, 262}, {x + 10, 262}, {x + 18, 250}, {x + 15, 230}}),
            {c, 1.6f, .9f, 8});
}

void shelves(const Pen& p) {
    for (float y : {92.f, 196.f}) {
        p.fill(slab({156, y - 9}, {330, y}, 3), {honey, 1.8f, .9f, 5});
        for (int i = 0; i < 4; ++i) {
            const float x = 180 + 42 * float(i);
            if ((i + int(y)) % 2)
                p.fill(oval({x, y + 25}, 23, 24), {i % 3 ? 0xf4ecd8u : 0xa8d0e0u, 1.6f, .8f, 7}, {});
            else
                p.fill(slab({x - 13, y}, {x + 13, y + 36}, 7), {i % 3 ? 0x6aa86cu : 0xc86a48u, 1.6f, .9f, 8});
        }
    }
}

void room(const Thing& t) { // number: the hour
    const bool evening = late(t);
    const Pen p = t.pen.moved({0, lowered});
    const float left = p.low().x - 9, right = p.high().x + 9, from = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, from}), evening ? along({0, 382}, {0, -60}, {0x2a1a34u, 0x5a3238u, 0x8a4c3cu})
                                                     : along({0, 382}, {0, -60}, {0x3a2430u, 0x7a4a3cu, 0xa86a48u}));
    constexpr float floor = -100;
    p.area(box({left, foot}, {right, floor}),
        along({0, floor}, {0, -520}, {evening ? 0x6e3a34u : 0x8a5440u, evening ? 0x2e1624u : 0x4a2830u}));
    for (float x = left; x < right; x += 53) { // panels on the wall
        p.stroke({{x, from}, {x, floor}}, 3, Paint(0x3a1c24u, .5f));
        p.stroke({{x + 3, from}, {x + 3, floor}}, 1.4f, Paint(0xf0b078u, .2f));
    }
    p.fill(box({left, floor - 2}, {right, floor + 12}), {evening ? 0x5a2c2cu : 0x7a4838u, 1.4f, .7f, 4});
    window(p, evening);
    hearth(p);
    shelves(p);
    for (float x : {-150.f, 150.f}) { // lamps
        p.stroke({{x, from}, {x, 330}}, 3, dark);
        p.light().glow({x, 300}, evening ? 230 : 130, Paint(0xffa848u, evening ? 1 : .75f));
        p.fill(curve({{x - 14, 322}, {x - 14, 322}, {x + 14, 322}, {x + 14, 322}, {x + 30, 296}, {x + 30, 296},
                   {x - 30, 296}, {x - 30, 296}}),
            {0xe8a23cu, 1.8f, .9f, 6});
        p.fill(oval({x, 293}, 13, 9), {0xfff6d0u, 1, 0});
    }
    // Daylight on the table.
    p.light().moved({20, 60}, 0, {1, .8f}).glow({0, 0}, 300, evening ? Paint(0xff9a40u, .3f) : Paint(0xffe8b0u, .42f));
}

// --- the table ---

// edge: the far edge of the table; vanish: the height at which its sides would meet.
constexpr float edge = 26, vanish = 303;
float halfAt(float y) { return 166 + (edge - y) * .6f; }

void table(const Thing& t) {
    const Pen p = t.pen.moved({0, 314});
    const float front = -690;
    const Path top =
        rounded({{-halfAt(edge), edge}, {halfAt(edge), edge}, {halfAt(front), front}, {-halfAt(front), front}}, 14);
    for (float s : {-1.f, 1.f}) { // benches
        const float far = -94, near = -330;
        p.fill({{s * (halfAt(far) - 8), far}, {s * 360, far}, {s * 420, near}, {s * (halfAt(near) - 8), near}},
            {honey, 2.4f, .9f, 12});
        p.stroke({{s * (halfAt(far) + 6), far - 9}, {s * 360, far - 9}}, 3, Paint(0xffd8a0u, .7f));
    }
    p.moved({0, -9}).fill(top, {Paint(0x5a1c24u), 2, 0});
    p.fill(top, {cream, 2.2f, 0});
    const Paint shade = late(t) ? Paint(0x2a1048u) : Paint(0x5a1430u);
    const float strength = late(t) ? .62f : .26f;
    p.area(top, [&](Vec2 at) {
        const float u = at.x / halfAt(at.y) * 5.5f + 40, v = 2750 / (vanish - at.y) + 40;
        auto stripe = [](float k, float soft) {
            const float d = std::abs(k - std::floor(k) - .5f) - .25f;
            return std::clamp(.5f - d / soft, 0.f, 1.f);
        };
        const float both = stripe(u, .05f) + stripe(v, .07f);
        const float shine = kit::smooth(420, 60, std::hypot(at.x, (at.y + 190) * 1.5f));
        const Paint c = mix(mix(Paint(0xfff6e4u), Paint(0xe4604cu), both * .5f), shade, strength * (1 - shine));
        return c;
    });
    p.light().moved({0, -200}, 0, {1, .55f}).glow({0, 0}, 300, late(t) ? Paint(0xffa850u, .5f) : Paint(0xffd890u, .4f));
    p.stroke({{-halfAt(edge) + 8, edge - 3}, {halfAt(edge) - 8, edge - 3}}, 3, Paint(0xffffffu, .7f));
}

void bowl(const Thing& t) { // number: 1 small, 2 eaten
    const bool small = t.number == 1, empty = t.number == 2;
    const Pen& p = t.pen;
    const float line = small ? 5 : 2.6f;
    if (!small) p.moved({0, -62}, 0, {1, .34f}).glow({0, 0}, 196, Paint(0x4a1020u, .75f));
    p.fill(oval({0, -56}, 176, 56), {0xf8f0e0u, line, .9f, 16}); // the plate
    p.fill(oval({0, -53}, 150, 45), {0xdcd0c8u, 0, .4f, 16});
    p.fill(
        curve({{-138, 34}, {-138, 34}, {-128, -22}, {-84, -66}, {0, -78}, {84, -66}, {128, -22}, {138, 34}, {138, 34}}),
        {0x3f86c8u, line, .9f, 34});
    if (!small)
        for (int i = -4; i <= 4; ++i)
            kit::sign(p, {float(i) * 27, -20 - 6 * std::cos(float(i) * .5f) + std::abs(float(i)) * 3.5f}, 9, kit::Sun,
                Paint(0xfff0c0u, .9f));
    p.fill(oval({0, 34}, 140, 47), {0xf8f0e0u, line, .8f, 10});
    const Path inside = oval({0, 32}, 124, 38);
    p.fill(inside, {0xd8742cu, line * .6f, 0});
    const Pen in = p.inside(oval({0, 42}, 132, 62));
    in.area(inside, outwards({0, 36}, 124, {0xf8b04cu, 0xe88a34u, 0xb4501cu}));
    if (empty) { // only a carrot is left
        in.area(inside, outwards({0, 30}, 124, {0xfff6e8u, 0xf0e0d0u, 0xc8b0a8u}));
        in.fill(oval({-30, 24}, 17, 9, 20), {0xff9a30u, line * .7f, .9f, 6});
        in.moved({30, 18}, 12).fill(curve({{-11, 0}, {0, 6}, {12, 0}, {0, -5}}), {0x6cc058u, line * .5f, .6f, 3});
        return;
    }
    // Pieces in the soup.
    in.fill(curve({{-96, 30}, {-92, 54}, {-52, 68}, {-22, 54}, {-18, 32}, {-54, 18}}),
        {0x9a4a2cu, line * .8f, .9f, 14});
    in.fill(curve({{-82, 42}, {-60, 56}, {-36, 52}, {-56, 44}}), {0xc87a4cu, 0, .4f, 6});
    for (auto [x, y, r] : {std::tuple{18.f, 46.f, 19.f}, {50.f, 30.f, 17.f}, {6.f, 18.f, 14.f}}) {
        in.fill(oval({x, y}, r, r * .62f), {0xff9a30u, line * .7f, .9f, 7});
        in.fill(oval({x, y + 2}, r * .45f, r * .26f), {0xffc868u, 0, 0});
    }
    in.fill(oval({84, 44}, 24, 17), {0xfff0c0u, line * .7f, .8f, 9});
    for (Vec2 at : {Vec2{-4, 62}, {66, 56}, {34, 14}, {-34, 16}, {98, 24}})
        in.moved(at, at.x * 1.7f).fill(curve({{-11, 0}, {0, 6}, {12, 0}, {0, -5}}), {0x6cc058u, line * .5f, .6f, 3});
    if (small) return;
    for (auto [x, y, w] : {std::tuple{-104.f, 24.f, 7.f}, {72.f, 20.f, 6.f}, {-8.f, 36.f, 5.f}})
        in.fill(oval({x, y}, w, w * .5f), {Paint(0xfff2b0u, .9f), 0, 0});
}

void steam(const Thing& t) {
    const Pen& p = t.pen;
    p.light().moved({0, -120}, 0, {1, .8f}).glow({0, 0}, 150, Paint(0xffc060u, .42f));
    for (auto [x, w, up, s] :
        {std::tuple{-70.f, 18.f, 250.f, 1.f}, {6.f, 24.f, 300.f, -1.f}, {76.f, 17.f, 236.f, 1.f}}) {
        for (int i = 0; i < 70; ++i) {
            const float k = float(i) / 69, y = -128 + up * k;
            const float out = 4 * k * (1 - k);
            p.glow({x + s * 24 * std::sin(k * 8.5f), y}, w * (.45f + .8f * k), Paint(0xfffaf0u, .26f * out));
        }
    }
}

void hands(const Thing& t) { // the player's hands with a spoon and bread
    const Pen p = t.pen.moved({0, 390});
    const Paint sleeve(0x3f62c9u), skin(0xffdcc0u);
    for (float s : {-1.f, 1.f}) {
        const Vec2 fist{s * 204, -312};
        if (s > 0) {
            p.fill(limb({s * 222, -352}, {s * 160, -246}, 6, 6), {0xe0e4f0u, 2, .9f, 5});
            p.moved({s * 150, -230}, 30).fill(oval({0, 0}, 17, 25), {0xe8ecf8u, 2, .9f, 10});
            p.moved({s * 149, -228}, 30).fill(oval({0, 2}, 10, 17), {0xb8c0d8u, 0, .5f, 8});
        } else {
            p.moved({s * 172, -262}, 38)
                .fill(curve({{-48, -4}, {-40, 20}, {0, 28}, {40, 20}, {48, -4}, {30, -22}, {-30, -22}}),
                    {0xd8904cu, 2.2f, .9f, 14});
            for (float x : {-22.f, 0.f, 22.f})
                p.moved({s * 172, -262}, 38).band({{x - 5, 20}, {x, 8}, {x + 3, -4}}, 6, {0xffdca0u, 0, .5f, 3});
        }
        p.fill(limb({s * 400, -640}, fist + Vec2{s * 14, -22}, 62, 35), {sleeve, 2.4f, .9f, 18});
        p.fill(plank(fist + Vec2{s * 26, -42}, fist + Vec2{s * 10, -16}, 40, 38), {gold, 2, .9f, 8});
        p.fill(oval(fist, 34, 32, s * 25), {skin, 2.4f, .9f, 16});
        for (int i = 0; i < 4; ++i) {
            const Vec2 at = fist + Vec2{s * (-26 + 12.f * float(i) * .8f), 17 + 5.f * float(i) - (i == 3 ? 6.f : 0.f)};
            p.fill(limb(at, at + Vec2{s * 13, -17}, 9.5f, 9), {mix(skin, white, .08f), 1.7f, .8f, 6});
        }
    }
}

void cover(const Thing& t) { // hides a later meal
    const Pen& p = t.pen;
    p.moved({0, -20}, 0, {1, .3f}).glow({0, 0}, 49, Paint(0x4a1020u, .8f));
    p.fill(oval({0, -17}, 47, 15), {0xf0f2fau, 1.5f, .9f, 7});
    p.fill(curve({{-37, -15}, {-37, -15}, {-35, 10}, {-20, 27}, {0, 32}, {20, 27}, {35, 10}, {37, -15}, {37, -15},
               {0, -24}}),
        {0xc4ccdeu, 1.6f, .95f, 18});
    p.band({{-24, 4}, {-19, 16}, {-8, 24}}, 5, {white.with(.9f), 0, 0});
    p.fill(oval({0, 36}, 6.5f, 6), {gold, 1.4f, .9f, 4});
    p.band({{-36, -14}, {0, -22}, {36, -14}}, 4, {gold, .9f, .8f, 2});
}

void cake(const Thing& t) { // the snack for staying online
    const Pen& p = t.pen;
    p.moved({0, -20}, 0, {1, .3f}).glow({0, 0}, 49, Paint(0x4a1020u, .8f));
    p.fill(oval({0, -17}, 47, 15), {0xf0f2fau, 1.5f, .9f, 7});
    p.fill({{-30, -18}, {-30, 6}, {26, 14}, {34, -8}, {34, -20}, {6, -24}}, {0xf4c070u, 1.6f, .8f, 8});
    p.stroke({{-30, -8}, {6, -11}, {34, -9}}, 5, Paint(0xd8405cu));
    p.fill(curve({{-33, 4}, {-33, 10}, {-10, 20}, {24, 22}, {36, 8}, {36, 0}, {28, -4}, {20, 2}, {10, -5}, {0, 2},
               {-12, -4}, {-22, 2}}),
        {0xfff4ecu, 1.5f, .8f, 8});
    p.fill(oval({6, 26}, 10, 10), {0xe83c4cu, 1.5f, .95f, 6});
    p.band({{7, 34}, {10, 42}, {17, 45}}, 2.4f, {0x4f9a4au, .7f, 0});
}

void plate(const Thing& t) { // an empty plate
    const Pen& p = t.pen;
    p.moved({0, -20}, 0, {1, .3f}).glow({0, 0}, 49, Paint(0x4a1020u, .8f));
    p.fill(oval({0, -17}, 47, 15), {0xf0f2fau, 1.5f, .9f, 7});
    p.fill(oval({0, -16}, 33, 9), {0xd8d4e0u, .6f, .4f, 5});
    for (auto [x, y] : {std::pair{-12.f, -15.f}, {4.f, -18.f}, {15.f, -14.f}})
        p.fill(oval({x, y}, 2.6f, 1.6f), {0xc8843cu, .5f, .3f});
}

constexpr Kind things[] = {
    {"mealPlate", plate},
    {"mealRoom", room, Kind::Endless},
    {"mealTable", table, Kind::Layer},
    {"mealBowl", bowl, Kind::Layer, false, 380},
    {"mealSteam", steam, Kind::Layer},
    {"mealHands", hands, Kind::Layer},
    {"mealCover", cover},
    {"mealCake", cake},
};
} // namespace

FeatureArt MealArt() { return {.things = things}; }
