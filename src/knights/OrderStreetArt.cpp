// The street of the orders: their houses, one street below the other on a hill, and the evening above them.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

const Paint night(0x1c2050u), frame(0x6a4034u), pane(0x39447cu), warm(0xffc860u);
constexpr float foot = -94; // where a house stands on its street; 0 is its middle

// --- a house ---

// Number: the faction (1 to 3, as their ids) and the size of the house (1 to 3).
struct House {
    Pen p;
    int size;
    Paint roof, plaster;
    static constexpr float eaves = 22, ridge = 98;

    void chimney(float x) const {
        p.fill(box({x - 10, 70}, {x + 10, 112}), {0xb07c78u, 1.3f, .8f, 5});
        p.fill(slab({x - 13, 108}, {x + 13, 117}, 2), {0xd0a098u, 1.3f, .7f, 3});
        for (int i = 0; i < 4; ++i)
            p.glow({x + 3 + 7 * float(i), 121 + 3 * float(i)}, 6 + 2 * float(i), white.with(.42f - .07f * float(i)));
    }
    void tower(float x) const { // of the largest houses, with a flag in the colour of the faction
        p.fill(box({x - 18, foot}, {x + 18, 68}), {mix(plaster, 0x9c88b8u, .4f), 1.4f, .8f, 12});
        for (float y = foot + 8; y < 60; y += 18)
            p.stroke({{x - 13, y}, {x - 3, y}}, 1.4f, dark.with(.16f));
        p.stroke({{x, 100}, {x, 128}}, 2, frame);
        const float way = x < 0 ? 1.f : -1.f;
        p.fill({{x, 129}, {x + way * 20, 122}, {x, 114}}, {roof, 1.1f, .7f, 3});
        tiles({{x - 26, 62}, {x, 112}, {x + 26, 62}}, 62, 112);
    }
    void tiles(const Path& outline, float from, float to) const {
        p.fill(outline, {roof, 1.6f, .9f, 12});
        const Pen in = p.inside(outline);
        int row = 0;
        for (float y = to - 10; y > from; y -= 13, ++row)
            for (float x = -160 + float(row % 2) * 8; x < 160; x += 16)
                in.stroke({{x, y + 6}, {x + 2, y + 1}, {x + 8, y - 1}, {x + 14, y + 1}, {x + 16, y + 6}}, 1.5f,
                    mix(roof, dark, .6f).with(.5f));
    }
    void walls() const {
        const float w = 122;
        p.fill(box({-w, foot}, {w, eaves + 8}), {plaster, 1.6f, .7f, 14});
        p.area(box({-w + 2, 0}, {w - 2, eaves + 8}), night.with(.34f), night.with(0), 0, eaves + 8); // below the roof
        for (float x : {-w + 4, -32.f, 32.f, w - 4})
            p.fill(plank({x, foot}, {x, eaves + 6}, 5, 5), {frame, 1, .7f, 4});
        p.fill(box({-w, foot}, {w, foot + 12}), {0x8c7c9cu, 1.3f, .8f, 5});
    }
    void top() const {
        tiles({{-140, eaves}, {-106, ridge}, {106, ridge}, {140, eaves}}, eaves, ridge);
        p.fill(slab({-110, ridge - 4}, {110, ridge + 5}, 4), {mix(roof, white, .24f), 1.3f, .8f, 4});
        if (size > 1)
            for (float x : {-90.f, 90.f}) { // dormers
                p.fill(box({x - 17, 38}, {x + 17, 72}), {plaster, 1.2f, .6f, 6});
                p.fill({{x - 25, 68}, {x, 92}, {x + 25, 68}}, {mix(roof, white, .12f), 1.4f, .8f, 6});
            }
        const Path gable{{-62, eaves}, {-62, 50}, {0, 118}, {62, 50}, {62, eaves}}; // the shield hangs here
        p.fill(gable, {mix(plaster, white, .1f), 1.4f, .6f, 12});
        for (float s : {-1.f, 1.f}) {
            p.fill({{0, 130}, {0, 114}, {s * 66, 42}, {s * 74, 50}}, {mix(roof, white, .2f), 1.4f, .8f, 6});
            kit::lantern(p, {s * 44, 52}, 32);
        }
    }
    void sign() const { // below the eaves, for the name
        for (float x : {-96.f, 96.f})
            p.stroke({{x, 26}, {x, 12}}, 2.6f, 0xd8a860u);
        p.moved({2, -4}).fill(slab({-128, -20}, {128, 16}, 7), {dark.with(.45f), 0, 0});
        p.fill(slab({-128, -20}, {128, 16}, 7), {0xdca85cu, 1.4f, .8f, 4});
        p.fill(slab({-124, -16}, {124, 12}, 5), {0x50303cu, .8f, .4f, 8});
    }
};

struct Window {
    float x, y, wide, high;
    int from; // the size of the houses that have it
};
constexpr Window windows[] = {{-54, -50, 27, 38, 1}, {54, -50, 27, 38, 1}, {-94, -50, 27, 38, 1}, {94, -50, 27, 38, 1},
    {-90, 56, 20, 24, 2}, {90, 56, 20, 24, 2}};

void somebody(const Pen& pen, Vec2 at, float high, bool waves = false) { // seen against the light
    const Pen p = pen.moved(at, 0, {high / 30, high / 30});
    const Ink shade(0xb8683cu, 0, 0);
    p.fill(curve({{-9, 0}, {-9, 0}, {-5, 14}, {0, 16}, {5, 14}, {9, 0}, {9, 0}}), shade);
    p.fill(oval({0, 20.5f}, 8.6f, 8.4f), shade);
    if (waves) p.fill(limb({5, 11}, {12.5f, 20}, 2.4f, 2), shade);
}

void glass(const Pen& p, const Window& w, bool lit) {
    const Vec2 half{w.wide / 2, w.high / 2}, at{w.x, w.y};
    if (lit) p.light().glow(at, w.high * 1.1f, Paint(0xffa840u, .5f));
    p.fill(slab(at - half - Vec2{4, 4}, at + half + Vec2{4, 4}, 3), {frame, 1.1f, .7f, 3});
    if (lit)
        p.area(box(at - half, at + half), along(at + Vec2{0, half.y}, at - Vec2{0, half.y}, {warm, 0xfff0b0u}));
    else
        p.area(box(at - half, at + half), along(at + half, at - half, {0x5c6cacu, pane}));
    if (lit && w.from == 1) somebody(p.inside(box(at - half, at + half)), at - Vec2{0, half.y}, 30);
    p.stroke({at - Vec2{half.x, 0}, at + Vec2{half.x, 0}}, 2, frame);
    p.stroke({at - Vec2{0, half.y}, at + Vec2{0, half.y}}, 2, frame);
}

void house(const Thing& t) {
    constexpr unsigned roofs[] = {0x4c9c68u, 0xc0505cu, 0x4c80c8u};
    const int faction = std::clamp(t.number / 10, 1, 3), size = std::clamp(t.number % 10, 1, 3);
    constexpr unsigned walls[] = {0xf4dcb8u, 0xecbc9cu, 0xdcd0e4u};
    const House all{t.pen, size, roofs[faction - 1], walls[size - 1]};
    kit::pool(all.p, {0, foot}, 290, night.with(.6f));
    all.chimney(size == 1 ? 84.f : -62.f);
    all.walls();
    all.top();
    if (size > 2)
        for (float x : {-122.f, 122.f})
            all.tower(x);
    for (auto& w : windows)
        if (size >= w.from) glass(all.p, w, false);
    for (float x : {-136.f, 136.f})
        kit::bush(all.p, {x, foot - 4}, 34, 0x3c7868u);
    all.sign();
}

void litWindows(const Thing& t) { // number: how many
    for (int i = 0; i < std::min<int>(t.number, std::size(windows)); ++i)
        glass(t.pen, windows[i], true);
}

// --- what tells the houses apart ---

void cat(const Pen& p) { // asleep
    const Ink fur(0x54486cu, 1, .8f, 4);
    p.fill(oval({0, 6}, 13, 7), fur);
    p.fill(oval({-11, 8}, 6.5f, 6), fur);
    for (float x : {-15.f, -8.f})
        p.fill({{x - 3, 11}, {x, 18}, {x + 3, 12}}, fur);
    p.band({{11, 5}, {20, 1}, {24, -5}}, 4, fur);
}

void weathercock(const Pen& p) {
    p.stroke({{0, 0}, {0, 18}}, 2, gold);
    p.stroke({{-11, 9}, {11, 9}}, 2, gold);
    p.fill(curve({{-11, 19}, {-4, 15}, {5, 16}, {9, 25}, {13, 24}, {9, 30}, {3, 25}, {-3, 21}, {-12, 27}}),
        {gold, 1, .8f, 3});
}

void owl(const Pen& p) {
    p.fill(oval({0, 11}, 9, 12), {0xa87c60u, 1.1f, .8f, 5});
    p.fill(oval({0, 7}, 5.5f, 7), {0xe0c4a0u, 0, 0});
    for (float x : {-4.f, 4.f}) {
        p.fill(oval({x, 16}, 4.2f, 4.2f), {0xfff0b8u, .8f, .3f, 2});
        p.fill(oval({x, 16}, 1.7f, 1.9f), {dark, 0, 0});
    }
}

void nest(const Pen& p) { // of a stork
    p.fill(slab({-16, 0}, {16, 8}, 4), {0x9a6c48u, 1.1f, .7f, 3});
    p.fill(oval({1, 13}, 10, 7), {0xfff4ecu, 1, .7f, 4});
    p.band({{8, 15}, {11, 24}}, 4, {0xfff4ecu, 1, .5f, 2});
    p.fill({{12, 28}, {24, 24}, {12, 23}}, {0xe8604cu, .8f, .5f, 2});
    p.fill(oval({11, 26}, 4, 3.6f), {0xfff4ecu, 1, .5f, 2});
}

void boots(const Pen& p) {
    for (float x : {-8.f, 6.f})
        p.fill(curve({{x - 5, 0}, {x - 5, 0}, {x - 5, 17}, {x - 5, 17}, {x + 3, 17}, {x + 3, 17}, {x + 3, 7},
                   {x + 10, 4}, {x + 10, 0}, {x + 10, 0}}),
            {0x9a5a3cu, 1.1f, .8f, 4});
}

void pumpkin(const Pen& p) {
    for (float x : {-8.f, 8.f, 0.f})
        p.fill(oval({x, 8}, 8, 8.5f), {0xf08c3cu, 1.1f, .8f, 5});
    p.stroke({{0, 15}, {2, 21}}, 3, 0x5c8c50u);
}

void milk(const Pen& p) {
    for (float x : {-8.f, 8.f}) {
        p.fill(slab({x - 5.5f, 0}, {x + 5.5f, 15}, 3), {0xe4ecf8u, 1.1f, .8f, 4});
        p.fill(slab({x - 3.5f, 14}, {x + 3.5f, 21}, 2), {0xb4c4e0u, 1, .7f, 3});
    }
}

void basket(const Pen& p) { // of apples
    for (float x : {-8.f, 0.f, 8.f})
        p.fill(oval({x, 12}, 5.6f, 5.6f), {0xd84c48u, 1, .8f, 4});
    p.fill({{-15, 11}, {15, 11}, {11, 0}, {-11, 0}}, {0xc08c54u, 1.1f, .8f, 4});
    p.stroke({{-12, 6}, {12, 6}}, 1.4f, dark.with(.3f));
}

// Number: 0 to 15, by the name of the order.
void smallThings(const Thing& t) {
    const Pen& p = t.pen;
    constexpr void (*onRoof[])(const Pen&) = {cat, weathercock, owl, nest};
    constexpr void (*atDoor[])(const Pen&) = {boots, pumpkin, milk, basket};
    constexpr unsigned flowers[][2] = {{0xf08098u, 0xffd870u}, {0xb890f0u, 0xfff4ecu}, {0xf06050u, 0xffb0a0u},
        {0x80b8f8u, 0xfff0a0u}};
    const unsigned one = unsigned(t.number) % 4, other = unsigned(t.number) / 4 % 4;
    onRoof[one](p.moved({one % 2 ? 76.f : 64.f, House::ridge + 4}));
    atDoor[other](p.moved({0, -124}));
    for (auto& w : windows) {
        if (w.from > 1) continue;
        const Vec2 at{w.x, w.y - w.high / 2};
        p.fill(slab(at - Vec2{w.wide / 2 + 6, 9}, at + Vec2{w.wide / 2 + 6, -2}, 2), {0xb87a50u, 1, .8f, 3});
        for (int i = 0; i < 5; ++i)
            p.fill(oval(at + Vec2{6.6f * float(i - 2), 0}, 4, 3.6f), {flowers[(one + other) % 4][i % 2], .7f, .7f, 3});
    }
}

enum Door { Open, Letter, Shut }; // its number

void door(const Thing& t) { // 0, 0 is the middle of its sill
    const Pen& p = t.pen;
    const bool open = t.number == Open;
    const Path way = curve({{-22, 0}, {-22, 0}, {-22, 50}, {0, 70}, {22, 50}, {22, 0}, {22, 0}});
    if (open) {
        p.light().glow({0, 30}, 74, Paint(0xffa848u, .6f));
        kit::pool(p.light(), {0, -18}, 210, Paint(0xffb860u, 1));
    }
    p.moved({0, -1}, 0, {1.24f, 1.1f}).fill(way, {0xa898bcu, 1.3f, .8f, 5});
    if (open) {
        p.area(way, along({0, 68}, {0, 0}, {0xffa850u, 0xffd078u, 0xfff2bcu}));
        somebody(p, {-1, 0}, 42, true);
        for (float s : {-1.f, 1.f})
            p.fill({{s * 22, 0}, {s * 22, 50}, {s * 31, 45}, {s * 31, -4}}, {0x8a5238u, 1.1f, .7f, 4});
    } else {
        p.fill(way, {0x8a5238u, 1.3f, .7f, 6});
        for (float x : {-8.f, 8.f})
            p.stroke({{x, 1}, {x, 60}}, 1.3f, dark.with(.4f));
        p.fill(oval({14, 28}, 2.6f, 2.6f), {gold, .8f, .8f, 2});
    }
    p.fill(slab({-34, -9}, {34, 1}, 3), {0xb4a4c8u, 1.2f, .8f, 4});
    if (t.number != Letter) return;
    const Pen letter = p.moved({0, 32}, -8);
    letter.fill(box({-17, -12}, {17, 12}), {0xfff6e4u, 1.2f, .5f, 4});
    letter.stroke({{-17, 12}, {0, -1}, {17, 12}}, 1.6f, Paint(0xb89878u));
    letter.fill(oval({0, 0}, 4.8f, 4.8f), {0xd8403cu, .8f, .6f, 2});
}

// --- what lies around them ---

// A line of houses stands here. Behind them a wall holds the street above, before them is their own.
struct Street {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    static constexpr float top = 140, kerb = -84; // from the middle of the houses

    void wall() const {
        constexpr float coping = top - 10, lawn = 70;
        kit::bricks(p, {low.x, lawn}, {high.x, coping}, 0x6c649cu);
        p.fill(slab({low.x, coping}, {high.x, top + 9}, 2), {0x8c80b0u, 1.3f, .8f, 4});
        p.area(box({low.x, kerb}, {high.x, lawn + 12}), along({0, lawn}, {0, kerb}, {0x2c5c60u, 0x3c7860u}));
    }
    void gardens() const {
        Luck next{21};
        auto along = [&](float nearest, float farthest, auto plant) {
            for (float x = low.x - 20; x < high.x + 40; x += next(nearest, farthest))
                plant(x);
        };
        along(34, 52,
            [&](float x) { kit::bush(p, {x, next(40, 54)}, next(70, 96), mix(0x2c5c6cu, 0x305078u, next(0, 1))); });
        along(70, 130, [&](float x) {
            const kit::Growth growth = next(0, 1) < .7f ? kit::Leaves : kit::Fir;
            kit::tree(p, {x, next(-64, -20)}, next(104, 136), growth, mix(0x3c7470u, 0x3c5c80u, next(0, 1)));
        });
        along(40, 64, [&](float x) {
            kit::bush(p, {x, kerb + next(2, 8)}, next(50, 64), mix(0x3c7870u, 0x34587cu, next(0, 1)));
        });
    }
    void stones() const {
        Luck next{8};
        p.area(box(low, {high.x, kerb}), along({0, kerb}, {0, low.y}, {0x6c6098u, 0x544c84u}));
        for (float y = kerb - 7, size = 7; y > low.y - 9; y -= size * 1.5f, size *= 1.1f)
            for (float x = low.x + next(-size * 4, 0); x < high.x; x += size * 4)
                p.fill(oval({x, y}, size * 1.8f, size * .66f),
                    {mix(mix(0x8478acu, 0x5c5088u, next(0, 1)), 0xffc080u, next(0, .2f)), .6f, .6f, 4});
        p.fill(slab({low.x, kerb - 2}, {high.x, kerb + 7}, 2), {0x9488b4u, 1.1f, .8f, 4});
    }
    void lamps() const { // between the houses
        kit::sideBySide(p, 320, [](const Pen& in, int) {
            kit::pool(in.light(), {0, kerb - 18}, 200, Paint(0xffb860u, .8f));
            kit::flame(in, {0, kerb}, 150, kit::Lamp);
        });
    }
};

void street(const Thing& t) { // the next one covers its lower end
    const Street all{t.pen.moved({0, t.half.y - Street::top})};
    all.wall();
    all.gardens();
    all.stones();
    all.lamps();
}

void evening(const Thing& t) { // above all houses; they come out of its haze
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 0}, high = p.high() + Vec2{9, 9};
    const float haze = low.y + 40;
    const Paint rose(0xa870a4u), hill(0x54488cu);
    p.area(box({low.x, haze}, high), along({0, high.y}, {0, haze}, {0x141a48u, 0x343c86u, rose}));
    kit::stars(p, haze + 60, 70);
    kit::sun(p, {84, -2}, 23, kit::moonlight);
    Path far{{high.x, haze}, {low.x, haze}};
    for (float x = low.x; x <= high.x; x += 10)
        far.push_back({x, kit::ridge(x, -10, 16, 5)});
    p.area(far, hill, mix(hill, rose, .5f), haze, 0);
    Luck next{12};
    for (int i = 0; i < kit::many(p, 60); ++i) { // the town on the hill
        const float x = next(low.x, high.x);
        const Vec2 at{x, next(haze + 4, kit::ridge(x, -14, 16, 5))};
        p.light().glow(at, 7, Paint(0xffb050u, .8f));
        p.fill(slab(at - Vec2{1.5f, 1.8f}, at + Vec2{1.5f, 1.8f}, .5f), {0xffe8a0u, 0, 0});
    }
    p.area(box(low, {high.x, haze}), mix(hill, rose, .5f), rose.with(0), low.y, haze);
}

constexpr Kind things[] = {
    {"orderHouse", house, Kind::Layer},
    {"orderLights", litWindows, Kind::Layer},
    {"houseDoor", door, Kind::Layer},
    {"houseThings", smallThings, Kind::Layer},
    {"orderStreet", street, Kind::Layer},
    {"orderEvening", evening, Kind::Layer},
};
} // namespace

FeatureArt OrderStreetArt() { return {.things = things}; }
