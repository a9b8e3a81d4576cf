// The shop: a stall on the market below a wide striped awning. The goods stand on shelves in its front.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint green(0x4fb05au), lamp(0xffb860u);

struct Stall : kit::Scene {
    static constexpr float floor = 190, hem = 424, beam = 506;

    void evening() const {
        p.area(box({left, beam - 60}, {right, top}),
            along({0, top}, {0, beam - 40}, {0x16204cu, 0x34508cu, 0x6a8cb0u}));
        kit::stars(p, beam, 40);
    }
    void wall() const {
        p.area(box({left, floor}, {right, beam}), along({0, beam}, {0, floor}, {0x4a3034u, 0x7a4c3au, 0x94603cu}));
        Luck next{12};
        constexpr int boards = 14;
        constexpr float board = 47;
        kit::sideBySide(p, boards * board, [&](const Pen& in, int) {
            for (int i = 0; i < boards; ++i) {
                const float x = -329 + board * float(i);
                in.fill(box({x, floor}, {x + board, beam}),
                    {mix(Paint(0x6e4636u), Paint(0x56363au), next(0, 1)).with(.6f), .8f, .4f, 5});
            }
        });
        for (float x : {-214.f, 214.f})
            p.light().glow({x, 380}, 230, lamp.with(.5f));
    }
    void shelves() const {
        for (float y : {262.f, 332.f}) {
            kit::shelf(p, {-322, y}, 190, unsigned(y));
            kit::shelf(p, {72, y}, 250, unsigned(y) + 5);
        }
        for (float x : {-214.f, 214.f})
            kit::lantern(p, {x, 424}, 64, 0xffd070u);
    }
    void awning() const { // its stripes become wider towards the front
        constexpr int strips = 14;
        auto at = [](float strip, float y) {
            const float half = 300 + 44 * (beam - y) / (beam - hem);
            return Vec2{(strip / strips * 2 - 1) * half, y};
        };
        p.area(box({left, hem - 74}, {right, hem}), along({0, hem}, {0, hem - 74}, {dark.with(.6f), dark.with(0)}));
        for (int i = 0; i < strips; ++i) {
            const float a = float(i), b = a + 1;
            const Paint c = i % 2 ? Paint(0xfff4dcu) : green;
            const Vec2 from = at(a, hem), to = at(b, hem);
            Path cloth{at(a, beam), at(b, beam), to};
            for (float k = 1; k >= 0; k -= .1f)
                cloth.push_back({from.x + (to.x - from.x) * k, hem - std::sin(k * 3.14159f) * 22});
            p.fill(cloth, {c, 1.6f, .6f, 14});
            p.area({from, to, at(b, hem + 22), at(a, hem + 22)},
                along({0, hem + 22}, {0, hem}, {dark.with(0), dark.with(.22f)}));
        }
        p.fill(slab({-316, beam - 5}, {316, beam + 7}, 5), {0xc88848u, 1.6f, .9f, 5});
        p.fill(slab({-346, hem - 3}, {346, hem + 4}, 3), {0xf0c878u, 1, .7f, 3});
    }
};

void stall(const Thing& t) {
    const Stall all{t.pen};
    all.evening();
    all.wall();
    all.shelves();
    all.awning();
}

void scales(const Pen& p) {
    p.fill(slab({-20, -46}, {20, -38}, 3), {gold, 1.4f, .9f, 4});
    p.fill(plank({0, -40}, {0, 36}, 4.4f, 3.4f), {gold, 1.4f, .9f, 4});
    p.fill(oval({0, 38}, 6, 6), {0xe8505au, 1.2f, .9f, 4});
    p.band({{-38, 20}, {0, 32}, {38, 24}}, 5, {gold, 1.3f, .8f, 3});
    for (auto [x, y] : {std::pair{-38.f, 20.f}, {38.f, 24.f}}) {
        for (float s : {-13.f, 13.f})
            p.stroke({{x, y}, {x + s, y - 34}}, 1.8f, Paint(0x5a3a24u));
        p.fill(curve({{x - 17, y - 33}, {x - 17, y - 33}, {x + 17, y - 33}, {x + 17, y - 33}, {x + 9, y - 43},
                   {x - 9, y - 43}}),
            {0xe8b45cu, 1.3f, .9f, 5});
    }
    p.fill(oval({-38, -9}, 9, 7), {gold, 1, .9f, 4});
    p.fill({{30, -8}, {38, 2}, {46, -8}, {38, -16}}, {0x6ad0ffu, 1, .6f, 4});
}

void counter(const Thing& t) { // 150 high: in front of the shopkeeper, with things on it
    const Pen& p = t.pen;
    constexpr float top = -14;
    const float end = t.half.x + 10;
    p.fill(box({-end, -75}, {end, top - 8}), {0x7c4c36u, 1.4f, .8f, 12});
    kit::sideBySide(p, 76,
        [](const Pen& in, int) { in.fill(slab({-32, -72}, {32, top - 16}, 6), {0x6a4034u, 1, .5f, 6}); });
    p.fill(slab({-end, top - 12}, {end, top + 6}, 6), {0xd89a5cu, 1.6f, .9f, 7});
    p.stroke({{-end, top + 1}, {end, top + 1}}, 2, white.with(.35f));
    scales(p.moved({-232, 42}));
    for (int i = 0; i < 9; ++i) // coins
        p.fill(oval({-160 + float(i % 3) * 17 - float(i / 3) * 2, top + 6 + float(i / 3) * 8}, 11, 5),
            {gold, 1, .9f, 3});
    kit::chest(p, {186, top + 4}, 66, 0xb0713cu, kit::Shut);
}

void front(const Thing& t) { // below the counter
    const Pen& p = t.pen;
    const float w = t.half.x + 9, h = t.half.y + 9;
    p.area(box({-w, -h}, {w, h}), Paint(0x6c4034u), Paint(0x3c2430u), -h, h);
    for (float y = h - 300; y > -h - 200; y -= 210) // cupboards, where no shelf stands before them
        kit::sideBySide(p, 150, [&](const Pen& in, int i) {
            in.fill(slab({-71, y}, {71, y + 202}, 6), {0x7c4c3cu, 1.5f, .6f, 9});
            in.fill(slab({-54, y + 18}, {54, y + 184}, 5), {0x68403au, 1.2f, .5f, 8});
            in.fill(oval({i % 2 ? -62.f : 62.f, y + 100}, 5, 5), {gold, 1.1f, .9f, 3});
        });
    p.light().glow({0, h * .4f}, 460, lamp.with(.2f));
}

void shelf(const Thing& t) { // number: 1 lit, 0 all are sold
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4, board = -24;
    const bool lit = t.number == 1;
    p.fill(slab({-w, -h}, {w, h}, 9), {0xb0744cu, 1.8f, .8f, 9});
    const Path niche = slab({-w + 10, board}, {w - 10, h - 9}, 6);
    p.fill(niche, {0x4a2c30u, 1.4f, .3f, 8});
    const Pen in = p.inside(niche);
    if (lit) in.light().glow({-84, h - 10}, 190, lamp.with(.6f));
    in.area(box({-w, h - 30}, {w, h}), dark.with(0), dark.with(.5f), h - 30, h);
    in.moved({-84, board + 5}, 0, {1, .2f}).glow({0, 0}, 80, dark.with(.8f));
    p.fill(slab({-w - 1, board - 9}, {w + 1, board + 5}, 4), {0xe0a468u, 1.5f, .9f, 5});
    for (float x : {-w + 12, w - 12})
        p.fill(oval({x, 12 - h}, 3.4f, 3.4f), {gold, 1, .8f, 2});
}

void soldOut(const Thing& t) { // a wooden sign on a string
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    for (float s : {-1.f, 1.f})
        p.stroke({{0, h}, {s * w * .62f, h * .3f}}, 2.4f, Paint(0x4a2c24u));
    p.fill(slab({-w, -h}, {w, h * .36f}, 6), {0xa8683cu, 1.6f, .9f, 7});
    p.fill(slab({-w + 6, -h + 6}, {w - 6, h * .36f - 6}, 4), {0x8e5434u, .8f, .4f, 5});
    p.fill(oval({0, h - 1}, 4, 4), {steel, 1, .9f, 3});
}

void flag(const Thing& t) { // number 1: popular, 2: new
    const float w = t.half.x - 3, h = t.half.y - 3;
    const Paint c = t.number == 1 ? Paint(0xe8483cu) : Paint(0x3c9ae0u);
    t.pen.fill({{-w, h}, {w, h}, {w - 8, 0}, {w, -h}, {-w, -h}}, {c, 1.2f, .7f, 7});
}

constexpr Kind things[] = {
    {"mallStall", stall, Kind::Endless},
    {"mallCounter", counter, Kind::Layer},
    {"mallFront", front, Kind::Layer},
    {"mallShelf", shelf, Kind::Layer},
    {"mallSoldOut", soldOut, Kind::Layer},
    {"mallFlag", flag, Kind::Layer},
};
} // namespace

FeatureArt MallArt() { return {.things = things}; }
