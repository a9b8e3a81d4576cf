// The harbour of the festival: a pier with four landings on the river, and the boats that bring the gifts.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "festivals/lights/River.h"
#include <tuple>

namespace {
using namespace ink;

// --- the pier ---

constexpr float pierEnd = 236, pierBank = -436;
Vec2 pierSides(float y) { // a little wider where it is nearer
    const float near = (pierEnd - y) / (pierEnd - pierBank), sway = 7 * std::sin(y * .013f);
    return {186 - 12 * near + sway, 326 + 12 * near + sway};
}

void post(const Pen& p, Vec2 at, float size) {
    p.moved(at, 0, {1, .3f}).glow({0, 0}, size, Paint(0x04101cu, .7f));
    p.fill(slab(at - Vec2{size * .2f, 0}, at + Vec2{size * .2f, size}, 3), {0x8a5a48u, 1.3f, .8f, 6});
    p.fill(oval(at + Vec2{0, size}, size * .22f, size * .09f), {0xc8906cu, 1, .4f, 3});
}

void pier(const Pen& p, Luck& next) {
    for (float y = pierEnd - 14; y > pierBank; y -= 150) // its feet in the water
        for (float x : {pierSides(y).x + 6, pierSides(y).y - 6})
            p.fill(slab({x - 7, y - 60}, {x + 7, y}, 3), {0x3a2838u, 1, .5f, 5});
    constexpr float each = 15; // width of a board
    for (float y = pierEnd; y > pierBank - 40; y -= each) {
        const Vec2 far = pierSides(y), near = pierSides(y - each);
        const Paint board = mix(Paint(0xb07a58u), Paint(0x74505cu), next(0, 1));
        p.fill({{far.x + next(-3, 3), y}, {far.y + next(-3, 3), y}, {near.y, y - each + 1}, {near.x, y - each + 1}},
            {board, .8f, .5f, 4});
    }
    for (float y : {180.f, -24.f, -194.f, -354.f}) { // behind each landing
        const Vec2 at{pierSides(y).x + 26, y};
        post(p, at, 26);
        kit::lantern(p, at + Vec2{0, 74}, 50);
        p.light().moved(at + Vec2{40, 0}, 0, {1, .5f}).glow({0, 0}, 130, Paint(0xffa850u, .75f));
    }
}

void harbour(const Thing& t) {
    River river{t.pen, 292, pierBank, {17}};
    river.sky();
    river.drift(120);
    river.town();
    river.water();
    pier(t.pen, river.next);
    river.meadow();
    t.pen.area(box({river.left, river.foot}, {river.right, -500}), Paint(0x06141eu, 0), Paint(0x06141eu, .8f), -680,
        -500);
}

// --- the boats. The gifts lie on their deck, and the name is written below it ---

constexpr float deck = -34, keel = -92;

Path hullOf(float w, float tip) {
    return curve({{-w, tip}, {-w, tip}, {-w * .8f, deck + 2}, {-w * .4f, deck - 4}, {w * .4f, deck - 4},
        {w * .8f, deck + 2}, {w, tip}, {w, tip}, {w * .93f, -58}, {w * .74f, keel + 4}, {w * .4f, keel},
        {-w * .4f, keel}, {-w * .74f, keel + 4}, {-w * .93f, -58}});
}

void shine(const Pen& p, Vec2 at, float w) { // of a lantern, in the water
    for (int i = 0; i < 6; ++i)
        p.fill(oval(at + Vec2{3 * std::sin(float(i) * 2), -7 * float(i)}, w * (1 - .1f * float(i)), 1.8f),
            {Paint(0xffc068u, .75f - .11f * float(i)), 0, 0});
}

void hull(const Pen& p, float w, float tip, Paint color, Paint rim) {
    p.moved({0, keel}, 0, {1, .14f}).glow({0, 0}, w * 1.08f, Paint(0x041420u, .9f));
    for (int i = 0; i < 6; ++i) // its reflection
        p.fill(oval({6 * std::sin(float(i) * 2), keel - 5 - 5.5f * float(i)}, w * (.82f - .07f * float(i)), 2.6f),
            {color.with(.5f - .07f * float(i)), 0, 0});
    shine(p, {-136, keel - 4}, 20);
    const Path all = hullOf(w, tip);
    p.fill(all, {color, 1.8f, .8f, 14});
    const Pen in = p.inside(all);
    for (float down : {18.f, 36.f}) // boards
        in.stroke({{-w, tip - down}, {-w * .6f, deck - 3 - down}, {0, deck - 6 - down}, {w * .6f, deck - 3 - down},
                      {w, tip - down}},
            1.4f, dark.with(.3f));
    in.area(box({-w, keel - 2}, {w, keel + 20}), Paint(0x0c2438u, 0), Paint(0x0c2438u, .5f), keel, keel + 20);
    p.band({{-w, tip}, {-w * .8f, deck + 1}, {-w * .4f, deck - 5}, {0, deck - 6}, {w * .4f, deck - 5},
               {w * .8f, deck + 1}, {w, tip}},
        7, {rim, 1.3f, .8f, 4});
    for (float x = -w * .85f; x < w; x += 34) // the water at its side
        p.fill(oval({x, keel - 1 + 2 * std::sin(x)}, 15, 2), {Paint(0xbfe8e8u, .5f), 0, 0});
}

void mastOf(const Pen& p, float x, float top) { p.fill(limb({x, deck}, {x, top}, 7, 5), {0x8a5a3au, 1.2f, .8f, 5}); }

void squareSail(const Pen& p, Vec2 low, Vec2 high, Paint color, kit::Sign sign, Paint signColor) {
    const float mid = (low.x + high.x) / 2, w = high.x - low.x;
    p.fill(curve({{low.x, low.y}, {low.x, low.y}, {mid, low.y + 10}, {high.x, low.y}, {high.x, low.y},
               {high.x + 7, (low.y + high.y) / 2}, {high.x - 5, high.y}, {high.x - 5, high.y}, {low.x + 5, high.y},
               {low.x + 5, high.y}, {low.x - 7, (low.y + high.y) / 2}}),
        {color, 1.4f, .7f, 16});
    p.fill(limb({low.x - 6, high.y}, {high.x + 6, high.y}, 6, 6), {wood, 1.2f, .8f, 4});
    kit::sign(p, {mid, high.y - w * .28f}, w * .22f, sign, signColor);
}

void rowingBoat(const Pen& p) {    // for everybody
    for (float side : {-1.f, 1.f}) // the oars
        p.fill(limb({side * 70, deck + 12}, {side * 176, keel + 12}, 5, 7), {0xd8a468u, 1.2f, .7f, 4});
    hull(p, 176, -14, 0x9a5c3cu, 0xe0b070u);
}

void weekBoat(const Pen& p) { // with seven flags
    const Pen rig = p.moved({-62, 0});
    mastOf(rig, 0, 100);
    rig.fill(curve({{-7, 94}, {-7, 94}, {-50, 40}, {-58, -12}, {-58, -12}, {-32, -6}, {-7, -12}, {-7, -12}}),
        {0xe8f0ffu, 1.4f, .7f, 14});
    rig.fill(curve({{7, 94}, {7, 94}, {52, 44}, {70, -10}, {70, -10}, {38, -4}, {7, -10}, {7, -10}}),
        {0x78b4f0u, 1.4f, .7f, 14});
    kit::garland(p, {-60, 98}, {182, -8}, 22, 0xffd060u, 0xff7a70u);
    hull(p, 188, -8, 0x3a70b8u, 0xf0d8a0u);
}

void monthBoat(const Pen& p) {
    mastOf(p, -20, 104);
    squareSail(p, {-92, -14}, {52, 88}, 0x5a4aa8u, kit::Moon, 0xffe8a0u);
    hull(p, 196, 10, 0x7a48a8u, 0xf0d8a0u);
}

void lifeBoat(const Pen& p) { // with the sun in its sail
    mastOf(p, -30, 126);
    mastOf(p, 104, 92);
    squareSail(p, {52, -10}, {156, 74}, 0xfff0d0u, kit::Star, 0xe8803cu);
    squareSail(p, {-112, -12}, {52, 106}, 0xe8504cu, kit::Sun, 0xffe08cu);
    hull(p, 204, 18, 0xc07828u, 0xffe08cu);
}

void giftBoat(const Thing& t) { // number: its landing, from 1
    static constexpr void (*boats[])(const Pen&) = {rowingBoat, weekBoat, monthBoat, lifeBoat};
    boats[std::clamp(t.number, 1, 4) - 1](t.pen);
}

void floats(const Thing& t) { // a rope that keeps a boat off
    const Pen& p = t.pen;
    const float w = t.half.x - 12, sag = t.half.y - 12;
    auto at = [&](float k) { return Vec2{w * k, sag * (2 * k * k - 1)}; };
    p.band({at(-1), at(-.66f), at(-.33f), at(0), at(.33f), at(.66f), at(1)}, 4, {0xe8c890u, 1, .6f, 2});
    for (int i = 0; i <= 12; ++i)
        p.fill(oval(at(float(i) / 6 - 1), 9, 7), {i % 2 ? Paint(0xfff4e0u) : Paint(0xe0504cu), 1.2f, .8f, 4});
}

void homeward(const Thing& t) { // the lantern at the bow of a boat, and the waves behind it
    const Pen& p = t.pen;
    p.band({{-176, deck}, {-182, 30}, {-194, 44}, {-206, 42}}, 4.5f, {wood, 1.2f, .7f, 3});
    kit::lantern(p, {-204, 42}, 56);
    shine(p, {-204, keel + 4}, 22);
    for (int i = 0; i < 4; ++i) {
        const float x = 150 + 17 * float(i), y = keel + 9 - 6 * float(i);
        p.stroke({{x - 40, y - 2}, {x, y}, {x + 26, y + 9}}, 2.6f, Paint(0xd8f4f0u, .7f - .12f * float(i)));
    }
}

constexpr Kind things[] = {
    {"festHarbour", harbour, Kind::Endless},
    {"festGiftBoat", giftBoat, Kind::Layer},
    {"festFloats", floats, Kind::Layer},
    {"festHomeward", homeward, Kind::Layer},
};
} // namespace

FeatureArt HarbourArt() { return {.things = things}; }
