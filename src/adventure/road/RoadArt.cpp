// The landscape along the road in its layers, and things on the road.
#include "adventure/road/Lands.h"
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"

namespace {
using namespace ink;
using namespace road;

// Width of a layer. x = 0 is its middle, and its two ends fit together.
constexpr float wide = 1280, half = wide / 2, turn = 6.2831853f;

// A pen that draws in canvas units, for a picture of this width.
Pen inUnits(const Thing& t, float wide) {
    const float unit = 2 * t.half.x / wide;
    return t.pen.moved({0, t.half.y - 56}, 0, {unit, unit});
}

struct Layer {
    Pen p;
    const Land& land;
    explicit Layer(const Thing& t) : p(inUnits(t, wide)), land(landscapes[std::clamp(t.number, 1, 6) - 1]) {}

    static float wave(float x, float high, int times, float from = 0) {
        return high * std::sin(x / wide * turn * float(times) + from);
    }
    // Whatever crosses one end is drawn at the other, too.
    template <class F> static void draw(float x, float reach, F shape) {
        shape(x);
        if (x < reach - half) shape(x + wide);
        if (x > half - reach) shape(x - wide);
    }
    template <class F> void ground(F edge, float low, const Shade& shade) const {
        Path out{{-half - 9, low}};
        for (float x = -half - 9; x <= half + 9; x += 12)
            out.push_back({x, edge(x)});
        out.push_back({half + 9, low});
        p.area(out, shade);
    }
    void tree(float x, float y, float size, Paint c, bool other) const {
        const auto growth = !other ? land.growth : land.growth == kit::Fir ? kit::Leaves : kit::Fir;
        const bool white = land.extra == Snow;
        draw(x, size * .5f, [&](float at) {
            kit::tree(p, {at, y}, size, white ? kit::Fir : growth, c, white ? Paint(0xffffffu) : land.light);
        });
    }
    void rock(float x, float y, float size, Paint c) const {
        draw(x, size, [&](float at) {
            Pen q = p.moved({at, y}, 0, {size / 50, size / 50});
            q.fill({{-30, 0}, {-26, 24}, {-13, 34}, {-6, 56}, {6, 62}, {12, 40}, {24, 28}, {30, 0}}, {c, .6f, .7f, 14});
            q.fill({{6, 62}, {12, 40}, {24, 28}, {30, 0}, {8, 0}}, {mix(c, dark, .3f), 0, 0});
        });
    }
};

void house(const Pen& pen, Vec2 at, float size, Paint c, unsigned seed) { // a house in an empty town, with a lit lamp
    Pen p = pen.moved(at, 0, {size / 100, size / 100});
    Luck next{seed};
    const float w = next(26, 42), high = next(56, 96);
    p.fill({{-w, 0}, {-w, high}, {-w * .3f, high - next(4, 14)}, {w * .2f, high + 4}, {w, high - next(10, 30)}, {w, 0}},
        {c, .7f, .7f, 12});
    p.fill({{-w - 5, high - 2}, {-w * .4f, high + next(18, 34)}, {w * .3f, high}},
        {mix(c, Paint(0x803c5cu), .3f), .7f, .7f, 8});
    for (float y : {22.f, 52.f}) {
        for (float x : {-.5f, .4f}) {
            const bool lit = next(0, 1) < .3f;
            if (lit) p.glow({x * w, y + 6}, 24, Paint(0xffc860u, .6f));
            p.fill(slab({x * w - 5, y}, {x * w + 5, y + 15}, 4), {lit ? Paint(0xffe09cu) : mix(c, dark, .5f), .5f, 0});
        }
    }
}

void farfar(const Thing& t) { // hazy horizon right below the town
    const Layer l(t);
    const Paint haze = l.land.haze, lit = l.land.hazeLit;
    auto edge = [&](float x) { return 100 + l.wave(x, 6, 2) + l.wave(x, 4, 5, 1); };
    Luck next{21};
    constexpr int many = 58;
    for (int i = 0; i < many; ++i) {
        const float x = -half + wide * (float(i) + next(-.3f, .3f)) / many;
        if (l.land.extra == Ruins && i % 4)
            l.draw(x, 40, [&](float at) {
                house(l.p, {at, edge(at) - 22}, next(38, 62), mix(haze, lit, .2f), unsigned(i) * 77 + 5);
            });
        else if (l.land.extra == Rocks && i % 3)
            l.rock(x, edge(x) - 26, next(22, 44), mix(haze, lit, next(0, .3f)));
        else
            l.tree(x, edge(x) - 16, next(34, 54), mix(haze, lit, next(0, .25f)), i % 3 == 0);
    }
    l.ground(edge, -60, along({0, 112}, {0, -40}, {mix(haze, lit, .25f), lit, lit}));
}

void stoneBridge(const Pen& pen, Vec2 at, Paint air) {
    const Pen p = pen.moved(at);
    constexpr float half = 104, gap = 38;
    const Paint rock = mix(Paint(0x9c84a0u), air, .25f);
    auto top = [](float x) { return 52 - 30 * x * x / half / half; };
    auto upTo = [&](float lower) { // the upper edge, from left to right
        Path out;
        for (float x = -half; x <= half; x += 8)
            out.push_back({x, top(x) - lower});
        return out;
    };
    p.area(box({-gap - 2, -30}, {gap + 2, 34}), Paint(0x6cb0d8u), Paint(0xd8f4ffu), -30, 20); // the stream below
    for (float x : {-half, -half / 2, 0.f, half / 2, half})
        p.fill(slab({x - 7, top(x) - 8}, {x + 7, top(x) + 11}, 3), {rock, 1, .8f, 5});
    Path wall = upTo(0), coping = wall;
    wall.insert(wall.end(), {{half, -30}, {gap, -30}});
    for (int i = 0; i <= 12; ++i)
        wall.push_back({gap * std::cos(float(i) * turn / 24), -6 + 34 * std::sin(float(i) * turn / 24)});
    wall.insert(wall.end(), {{-gap, -30}, {-half, -30}});
    p.fill(wall, {rock, 1, .8f, 10});
    const Path under = upTo(7);
    coping.insert(coping.end(), under.rbegin(), under.rend());
    p.fill(coping, {mix(Paint(0xffe0b0u), air, .25f), 0, 0});
}

void trees(const Thing& t, bool bridge) { // nearer trees, with light between them
    const Layer l(t);
    const Land& land = l.land;
    for (float x : {-390.f, 40.f, 470.f})
        l.draw(x, 280, [&](float at) { l.p.moved({at, 20}, 0, {1.6f, 1}).glow({0, 0}, 150, Paint(0xfff0c0u, .5f)); });
    if (land.extra == Water) { // a lake behind reeds
        auto shore = [&](float x) { return 64 + l.wave(x, 3, 3); };
        l.ground(shore, -60, along({0, 66}, {0, -30}, {0x8cd0ecu, 0x4c8cc8u, 0x2c5c9cu}));
        Luck next{3};
        for (int i = 0; i < 90; ++i) {
            const float y = next(-14, 56), w = next(6, 20) * (1.4f - y / 60);
            l.p.fill(oval({next(-620, 620), y}, w, 1.1f), {Paint(0xe8fcffu, next(.2f, .6f)), 0, 0});
        }
    }
    Luck next{77};
    for (int row = 0; row < 2; ++row) {
        const int many = land.extra == Water ? 14 : 27;
        for (int i = 0; i < many; ++i) {
            const float x = -half + wide * (float(i) + float(row) * .5f + next(-.2f, .2f)) / float(many);
            const float clear = row ? 92.f : 58.f;
            if (std::min({std::abs(x - 40), std::abs(x + 390), std::abs(x - 470)}) < clear) continue;
            const float size = next(94, 126) * (row ? 1.12f : .9f);
            const Paint c = row ? land.before : land.behind;
            if (land.extra == Ruins && (i + row) % 3)
                l.draw(x, 90, [&](float at) {
                    house(l.p, {at, -8 - float(row) * 14}, size * 1.1f, c, unsigned(i + row * 40) * 31 + 7);
                });
            else if (land.extra == Rocks && (i + row) % 3 != 1)
                l.rock(x, 2 - float(row) * 20, size * .62f, mix(c, land.light, .12f));
            else
                l.tree(x, 2 - float(row) * 18, size, c, (i + row) % 5 == 2);
        }
    }
    if (bridge) stoneBridge(l.p, {40, 0}, land.haze);
    if (land.extra == Fields && !bridge)
        for (float x : {60.f, 480.f})
            kit::windmill(l.p, {x, 0}, land.haze);
    for (int i = 0; i < 12; ++i) { // rays of light
        const float x = -half + wide * (float(i) + .5f) / 12;
        l.p.fill({{x + 46, 130}, {x + 66, 130}, {x + 6, -40}, {x - 34, -40}}, {Paint(0xfff2c8u, .07f), 0, 0});
    }
}

void far(const Thing& t) { trees(t, false); }
void farBridge(const Thing& t) { trees(t, true); }

void lamp(const Pen& pen, Vec2 at) {
    Pen p = pen.moved(at);
    p.glow({20, 72}, 74, Paint(0xffc860u, .5f));
    p.fill(plank({0, 0}, {0, 74}, 3.4f, 2.6f), {0x5a4660u, 1, .7f});
    p.band({{0, 74}, {6, 88}, {20, 86}}, 3.4f, {0x5a4660u, .8f, .5f});
    p.fill({{12, 82}, {28, 82}, {25, 60}, {15, 60}}, {0xffedaau, 1, 0});
    p.glow({20, 71}, 30, Paint(0xffd880u, .8f));
    p.fill({{9, 81}, {31, 81}, {20, 91}}, {0x5a4660u, 1, .6f});
    p.fill(box({13, 57}, {27, 61}), {0x5a4660u, .8f, .4f});
}

void milestone(const Pen& pen, Vec2 at) {
    Pen p = pen.moved(at);
    p.fill(curve({{-12, 0}, {-12, 0}, {-13, 24}, {0, 33}, {13, 24}, {12, 0}, {12, 0}}),
        {mix(stone, white, .15f), 1, .9f, 8});
    for (float y : {9.f, 15.f})
        p.stroke({{-6, y}, {6, y}}, 2, dark.with(.4f));
}

void fence(const Pen& pen, Vec2 at) {
    Pen p = pen.moved(at);
    for (float y : {10.f, 20.f})
        p.fill(box({-52, y}, {52, y + 4}), {mix(wood, white, .1f), .8f, .6f});
    for (float x : {-46.f, -15.f, 15.f, 46.f})
        p.fill(slab({x - 3, 0}, {x + 3, 30}, 2), {wood, .9f, .7f});
}

void middle(const Thing& t) { // the road itself
    const Layer l(t);
    const Land& land = l.land;
    const Pen& p = l.p;
    auto verge = [&](float x) { return -14 + l.wave(x, 5, 4) + l.wave(x, 3, 11); };
    l.ground(verge, -270, along({0, -8}, {0, -100}, {land.verge, land.vergeLow}));
    for (float rim : {7.f, 0.f}) {
        auto side = [&](float x) { return -62 + rim + l.wave(x, 3, 5, 1); };
        const Paint top = rim > 0 ? land.edge : land.road, low = rim > 0 ? mix(land.edge, dark, .3f) : land.roadLow;
        l.ground(side, -270, along({0, -60}, {0, -240}, {top, low}));
    }
    for (float x : {-520.f, -200.f, 120.f, 440.f}) // light between the trees
        l.draw(x, 300,
            [&](float at) { p.moved({at, -112}, 0, {1.7f, .45f}).glow({0, 0}, 150, Paint(0xffdf98u, .42f)); });
    for (float y : {-84.f, -150.f}) { // wheel tracks
        Path rut;
        const float thick = y < -100 ? 6.f : 4.f;
        for (float x = -half - 9; x <= half + 9; x += 16)
            rut.push_back({x, y + l.wave(x, 3, 3, y) + thick});
        for (float x = half + 9; x >= -half - 9; x -= 16)
            rut.push_back({x, y + l.wave(x, 3, 3, y) - thick});
        p.area(rut, land.stones.with(.24f), land.stones.with(.24f), 0, 1);
    }
    Luck next{5};
    for (int i = 0; i < 240; ++i) {
        const float y = next(-236, -72), s = .6f + (-72 - y) / 130, rx = next(5, 11) * s;
        const Paint c = i % 3 ? land.stones.with(.26f) : Paint(0xfff4e0u, .34f);
        l.draw(next(-half, half), 30, [&](float x) { p.fill(oval({x, y}, rx, 2.9f * s), {c, 0, 0}); });
    }
    const bool snow = land.extra == Snow;
    for (int i = 0; i < 190; ++i)
        kit::tuft(p, {next(-half + 6, half - 6), next(-54, -16)}, next(6, 10),
            (i % 2 ? mix(land.verge, white, .45f) : mix(land.vergeLow, dark, .3f)).with(.5f));
    for (int i = 0; i < 52 && !snow; ++i) {
        const Vec2 at{next(-half + 6, half - 6), next(-50, -20)};
        const Paint c = i % 3 == 0 ? Paint(0xffe27au) : i % 3 == 1 ? Paint(0xff9ec4u) : Paint(0xd8e8ffu);
        p.fill(oval(at, 3.2f, 2.6f), {c, .5f, .4f});
        p.fill(oval(at, 1.1f, 1), {white, 0, 0});
    }
    for (int i = 0; i < 12; ++i)
        kit::bush(p, {-half + wide * (float(i) + next(.2f, .8f)) / 12, next(-30, -20)}, next(30, 52),
            snow ? Paint(0xc8dcf4u) : mix(land.verge, land.vergeLow, .45f));
    for (float x : {-380.f, 262.f})
        lamp(p, {x, -30});
    if (land.extra == Ruins) // lamps in an empty town
        for (float x : {-590.f, -170.f, 40.f, 480.f})
            lamp(p, {x, -30});
    milestone(p, {92, -40});
    if (land.extra == Fields)
        for (float x : {-150.f, -40.f, 520.f})
            fence(p, {x, -36});
    if (land.extra == Rocks)
        for (float x : {-560.f, -120.f, 470.f})
            l.rock(x, -42, 34, mix(land.vergeLow, white, .15f));
}

void front(const Thing& t) { // dark grass in the foreground
    const Layer l(t);
    Luck next{31};
    for (int i = 0; i < 190; ++i) {
        const float x = -half + wide * float(i) / 190 + next(-3, 3), patch = std::max(0.f, l.wave(x, 1, 3, 2) - .55f);
        const float h = next(7, 16) + 66 * patch, lean = next(-7, 7);
        const Paint c = mix(l.land.front, l.land.frontLit, next(0, .7f));
        l.draw(x, 20, [&](float at) {
            l.p.fill(curve({{at - 3.4f, -262}, {at - 3 + lean * .4f, -256 + h * .5f}, {at + lean, -256 + h},
                         {at + lean, -256 + h}, {at + 3 + lean * .4f, -256 + h * .5f}, {at + 3.4f, -262}}),
                {c, .5f, .4f});
        });
    }
}

// --- the medal on the great button; it shows the next event ---

void medal(const Pen& p, Paint heart, Paint glow) {
    p.glow({0, 0}, 50, Paint(0xffdc8au, .6f));
    for (int i = 0; i < 8; ++i) {
        const float a = (float(i) + .5f) * turn / 8;
        p.fill(oval({std::cos(a) * 41, std::sin(a) * 41}, 5.6f, 5.6f), {gold, 1, .9f, 4});
    }
    p.fill(oval({0, 0}, 42, 42), {gold, 1, 1, 8});
    p.fill(oval({0, 0}, 34, 34), {heart, 1, .2f, 12});
    p.glow({0, -2}, 31, glow.with(.75f));
    p.fill(curve({{-30, 10}, {-24, 24}, {-8, 31}, {-20, 20}}), {white.with(.4f), 0, 0});
}

void eventAsk(const Thing& t) { // the next event is not known yet
    const Pen& p = t.pen;
    medal(p, 0x4a2a80u, 0xb58cffu);
    for (float rim : {5.f, 0.f}) {
        const Paint c = rim > 0 ? Paint(0x3a1c5cu) : Paint(0xfff0b4u);
        p.stroke({{-13, 10}, {-8, 21}, {6, 22}, {13, 12}, {3, 1}, {0, -4}, {0, -8}}, 8.5f + rim, c);
        p.fill(oval({0, -19}, 5.2f + rim / 2, 5.2f + rim / 2), {c, 0, 0});
    }
}

void eventFight(const Thing& t) {
    medal(t.pen, 0xa02a34u, 0xff9a6cu);
    const Pen p = t.pen.moved({0, 5}, 0, {.9f, .9f});
    for (float turn : {42.f, -42.f})
        kit::sword(p, {0, 2}, 56, turn);
}

void eventAll(const Thing& t) { // an event can be opened
    const Pen& p = t.pen;
    medal(p, 0x2a7a5cu, 0xb4f0a0u);
    const Pen q = p.moved({0, 6}, 0, {.86f, .86f}); // leaves space for a word below
    for (float rim : {5.f, 0.f}) {
        const Paint c = rim > 0 ? Paint(0x124434u) : Paint(0xfff6c8u);
        q.stroke({{0, 21}, {0, 12}, {0, -2}}, 9 + rim, c);
        q.fill(oval({0, -14}, 5.4f + rim / 2, 5.4f + rim / 2), {c, 0, 0});
    }
}

void eventNext(const Thing& t) { // the way to the next site
    const Pen& p = t.pen;
    medal(p, 0x2a5cb0u, 0xa0d8ffu);
    for (float x : {-15.f, 3.f})
        p.moved({0, 6}, 0, {.84f, .84f})
            .fill(rounded({{x - 4, 18}, {x + 4, 18}, {x + 18, 0}, {x + 4, -18}, {x - 4, -18}, {x + 8, 0}}, 2),
                {0xfff6c8u, 1.6f, .6f, 4});
}

void eventPoint(const Thing& t) { // on the way carved into the beam; t.number 1: completed
    const Pen& p = t.pen;
    const bool over = t.number == 1;
    p.glow({0, 0}, 50, (over ? Paint(0x80f090u) : Paint(0xffd060u)).with(.7f));
    p.fill(oval({0, 0}, 34, 34), {over ? Paint(0x3fae5cu) : Paint(0xf0a030u), 2, .8f, 16});
    if (over) p.stroke({{-17, 1}, {-5, -13}, {-5, -13}, {19, 15}}, 11, white);
}

// --- signs ---

void beam(const Thing& t) { // between town and road; the way is carved into it
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y - 6;
    p.area(box({-w, -h - 6}, {w, -h + 4}), dark.with(0), dark.with(.5f), -h - 6, -h + 3);
    p.fill(box({-w - 9, -h}, {w + 9, h}), {0x7c5038u, 1.6f, .9f, 10});
    Luck next{9};
    for (int i = 0; i < 46; ++i) {
        const float x = next(-w, w), y = next(-h + 5, h - 5), far = next(20, 70);
        p.stroke({{x, y}, {x + far / 2, y + next(-1, 1)}, {x + far, y}}, 1.3f, Paint(0x4a2c28u, next(.2f, .5f)));
    }
    p.stroke({{-w, h - 2}, {w, h - 2}}, 2, Paint(0xd0986cu, .7f));
    for (float x : {-w + 16, w - 16})
        for (int i = 0; i < 6; ++i)
            p.moved({x, h - 3}, 30.f + float(i) * 48)
                .fill(curve({{0, 0}, {0, 0}, {6, 8}, {0, 19}, {0, 19}, {-6, 8}}), {0x5fae6cu, .8f, .7f, 5});
}

void heap(const Thing& t) { // what the monsters have left; t.number 2: enough for a level
    const Pen& p = t.pen;
    const float w = t.half.x * .92f, low = -t.half.y + 10, high = t.half.y * 1.62f;
    auto top = [&](float x) { return low + high * std::pow(std::max(0.f, std::cos(x / w * turn / 4)), 1.15f); };
    kit::pool(p, {0, low + 2}, w * 2.3f, dark.with(.5f));
    Path mound{{-w, low}};
    for (float x = -w; x <= w; x += 6)
        mound.push_back({x, std::max(low, top(x) - 12)});
    mound.push_back({w, low});
    p.fill(mound, {0xdca038u, 1.4f, .6f, 16});
    struct Piece {
        Vec2 at;
        int kind;
        float turn;
    };
    std::vector<Piece> all;
    Luck next{t.number == 2 ? 12u : 5u};
    const int many = int(w * high / 70);
    for (int i = 0; i < many; ++i) {
        const float x = next(-w, w) * .94f;
        all.push_back({{x, std::lerp(low + 6, top(x), std::sqrt(next(0, 1)))}, int(next(0, 10)), next(-35, 35)});
    }
    for (float x = -w * .97f; x <= w; x += 15) // covers the ground below
        all.push_back({{x, low + next(1, 7)}, int(next(0, 9)), next(-35, 35)});
    std::ranges::sort(all, {}, [](const Piece& one) { return -one.at.y; });
    for (auto& one : all) {
        const Pen q = p.moved(one.at, one.turn);
        if (one.kind < 6)
            kit::thing(t, q, "coin", {}, .34f, gold);
        else if (one.kind < 9)
            kit::thing(t, q, "roadStar", {}, .36f, Paint(0x58a8f0u));
        else
            kit::thing(t, q, "potion", {}, .4f, Paint(0xb070e8u));
    }
}

void roadBanner(const Thing& t) { // a blue banner with a rising sun; it blows against the heroes' direction
    const Pen& p = t.pen;
    const Paint sunlight(0xffdc70u);
    p.fill(limb({2, -50}, {2, 46}, 1.9f, 1.9f), {wood, .8f, .7f});
    p.fill(star({2, 48}, 4.6f, 2.4f, 4), {gold, .7f, .8f});
    p.fill(curve({{1, 42}, {1, 42}, {-14, 45}, {-28, 40}, {-46, 44}, {-46, 44}, {-38, 30}, {-47, 14}, {-47, 14},
               {-30, 10}, {-14, 15}, {1, 12}, {1, 12}}),
        {0x3f66d8u, .9f, .9f, 9});
    p.stroke({{1, 39}, {-14, 42}, {-28, 37}, {-42, 40}}, 1.8f, gold);
    p.stroke({{1, 15}, {-14, 18}, {-30, 13}, {-42, 16}}, 1.8f, gold);
    Path sun{{-29, 24}};
    for (int k = 0; k <= 10; ++k)
        sun.push_back({-20 - std::cos(float(k) * turn / 20) * 8, 24 + std::sin(float(k) * turn / 20) * 8});
    p.fill(sun, {sunlight, .6f, .7f, 5});
    p.stroke({{-32, 21}, {-20, 22.5f}, {-8, 21.5f}}, 1.8f, sunlight);
}

void roadStar(const Thing& t) { // a star that stands for experience
    t.pen.fill(star({0, -2}, 44, 20, 5), {t.main, 3, 1, 14});
    t.pen.fill(curve({{-20, 8}, {-6, 22}, {2, 24}, {-8, 12}}), {white.with(.55f), 0, 0});
}

void guideArrow(const Thing& t) { // points down
    for (float x : {-26.f, 26.f})
        t.pen.fill(limb({x, 14}, {0, -14}, 7, 7), {0x4f9a58u, 0, 0});
}

void whirl(const Thing& t) { // air around a tumbling monster
    for (int i = 0; i < 3; ++i) {
        Path out;
        for (int k = 0; k <= 14; ++k)
            out.push_back({std::cos(float(k) * .11f) * 47, std::sin(float(k) * .11f) * 47});
        for (int k = 14; k >= 0; --k)
            out.push_back(
                {std::cos(float(k) * .11f) * (47 - float(k) * .5f), std::sin(float(k) * .11f) * (47 - float(k) * .5f)});
        t.pen.moved({0, 0}, float(i) * 120).fill(out, {white.with(.75f), 0, 0});
    }
}

void dropShadow(const Thing& t) { t.pen.moved({0, 0}, 0, {1, .4f}).glow({0, 0}, 48, Paint(0x1a1430u, .8f)); }

void curtain(const Thing& t) { // a dark band with golden edges
    const float w = t.half.x, h = t.half.y;
    const Paint night(0x14122eu, .86f);
    t.pen.area(box({-w, 6 - h}, {w, h - 6}), along({-w, 0}, {w, 0}, {night.with(.2f), night, night, night.with(.2f)}));
    for (float y : {5 - h, h - 5})
        t.pen.fill({{-w * .94f, y}, {0, y + 2}, {w * .94f, y}, {0, y - 2}}, {gold, 0, 0});
}

void levelLight(const Thing& t) { // light that rises from a figure's feet
    const Pen lit = t.pen.light();
    const float w = t.half.x * .6f, h = t.half.y;
    lit.area({{-w, -h}, {-w * .7f, h}, {w * .7f, h}, {w, -h}},
        along({0, -h}, {0, h}, {Paint(0xffe9a0u, .85f), Paint(0xffd070u, .4f), Paint(0xffd070u, 0)}));
    for (float y : {-.5f, -.1f, .3f})
        t.pen.fill({{-8, h * y}, {0, h * y + 9}, {8, h * y}, {0, h * y + 4}}, {0xfffbe0u, .6f, .3f});
}

// --- the heroes' camp; t.number: 1 night, 2 morning, 3 afternoon ---

void camp(const Thing& t) { // 540 wide
    const Pen all = inUnits(t, 540), p = all.inside(slab({-268, -164}, {268, 164}, 20));
    struct Hour {
        Paint sky, low, far, near, ground, light;
    };
    static const Hour hours[] = {
        {0x10163eu, 0x8a6cb4u, 0x5c5ca4u, 0x2c5068u, 0x3f6c68u, 0xffb860u},
        {0x5ca0e0u, 0xffe4bcu, 0x8cb8d8u, 0x4c9084u, 0x84bc7cu, 0xfff0b4u},
        {0x5c5cb0u, 0xffac7cu, 0xb07ca4u, 0x6c6480u, 0x988c6cu, 0xffc878u},
    };
    const int number = std::clamp(t.number, 1, 3);
    const Hour& hour = hours[number - 1];
    p.area(box({-280, -20}, {280, 180}), along({0, 164}, {0, 20}, {hour.sky, mix(hour.sky, hour.low, .5f), hour.low}));
    if (number == 1) kit::stars(p, 50, 60);
    kit::sun(p, number == 1 ? Vec2{150, 104} : Vec2{-160, 84}, 24, number == 1 ? kit::moonlight : kit::daylight);
    kit::hills(p, 40, 26, 4, hour.far, mix(hour.far, hour.near, .5f));
    for (int i = 0; i < 12; ++i)
        kit::tree(p, {-262 + float(i) * 48, 2 - float(i * 7 % 5) * 3}, 78 + float(i * 37 % 30),
            i % 4 == 2 ? kit::Leaves : kit::Fir, mix(hour.near, hour.far, .2f * float(i % 2)));
    p.area(curve({{-290, 4}, {-100, 12}, {90, 8}, {290, 2}, {290, 2}, {290, -180}, {290, -180}, {-290, -180}}),
        along({0, 10}, {0, -160}, {hour.ground, mix(hour.ground, Paint(0x1c2440u), .45f)}));
    Pen tent = p.moved({-206, -14}); // the tent
    tent.fill({{-62, 0}, {0, 96}, {62, 0}}, {0x4468c8u, 1.2f, .8f, 14});
    tent.fill({{-20, 0}, {0, 72}, {20, 0}}, {0xffd890u, 1, .2f, 10});
    tent.stroke({{-60, 6}, {0, 98}, {60, 6}}, 3, gold);
    p.light().moved({0, -62}, 0, {1, .45f}).glow({0, 0}, 230, hour.light.with(.75f));
    for (float side : {-1.f, 1.f})
        p.moved({0, -70}, 14 * side).fill(slab({-40, -6}, {40, 6}, 5), {wood, 1, .8f, 5});
    struct Tongue {
        float high;
        unsigned color;
    };
    for (auto [high, color] : {Tongue{74, 0xf07030u}, {54, 0xffb040u}, {34, 0xfff0a0u}}) {
        const float w = high * .36f;
        p.fill(
            curve({{-w * .7f, -66}, {-w, -66 + high * .34f}, {-w * .2f, -66 + high * .62f}, {high * .06f, -66 + high},
                {high * .06f, -66 + high}, {w * .5f, -66 + high * .56f}, {w, -66 + high * .3f}, {w * .7f, -66}}),
            {Paint(color), 0, .2f, 6});
    }
    p.light().glow({0, -38}, 80, Paint(0xffb050u, .6f));
    for (Vec2 at : {Vec2{-92, -134}, Vec2{66, -140}, Vec2{210, -126}})
        kit::bush(p, at, 34, mix(hour.ground, Paint(0x1c3840u), .4f));
}

constexpr Kind things[] = {
    {"roadCamp", camp, Kind::Tile},
    {"roadFarfar", farfar, Kind::Tile},
    {"roadFar", far, Kind::Tile},
    {"roadFarBridge", farBridge, Kind::Tile},
    {"roadMiddle", middle, Kind::Tile},
    {"roadFront", front, Kind::Tile},
    {"eventAsk", eventAsk},
    {"eventFight", eventFight},
    {"eventAll", eventAll},
    {"eventNext", eventNext},
    {"eventPoint", eventPoint},
    {"roadBeam", beam, Kind::Layer},
    {"roadHeap", heap, Kind::Layer},
    {"roadBanner", roadBanner},
    {"whirl", whirl},
    {"guideArrow", guideArrow},
    {"roadStar", roadStar},
    {"dropShadow", dropShadow, Kind::Icon, true},
    {"roadCurtain", curtain},
    {"levelLight", levelLight},
};
} // namespace

FeatureArt RoadArt() { return {.things = things}; }
