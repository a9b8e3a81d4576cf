// The orchard whose trees bear diamonds, and the packs of diamonds on two boards.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint bark(0x8a5a40u), blue(0x48a8f0u), board(0xd89c68u);
constexpr float table = -188; // upper edge of the boards

void gem(const Pen& pen, Vec2 at, float r, float turn = 0, Paint c = blue,
    float line = 1.3f) { // a cut diamond, pointing down
    const Pen p = pen.moved(at, turn, {r / 50, r / 50});
    p.fill({{-46, 12}, {-26, 38}, {26, 38}, {46, 12}, {0, -46}}, {mix(c, white, .25f), line, 0});
    p.fill({{-46, 12}, {-20, 12}, {0, -46}}, {mix(c, white, .45f), 0, 0});
    p.fill({{-20, 12}, {20, 12}, {0, -46}}, {mix(c, white, .15f), 0, 0});
    p.fill({{20, 12}, {46, 12}, {0, -46}}, {mix(c, Paint(0x1a3ca0u), .3f), 0, 0});
    p.fill({{-46, 12}, {-26, 38}, {-20, 12}}, {mix(c, white, .75f), 0, 0});
    p.fill({{-20, 12}, {-26, 38}, {26, 38}, {20, 12}}, {mix(c, white, .6f), 0, 0});
    p.fill({{20, 12}, {26, 38}, {46, 12}}, {mix(c, white, .3f), 0, 0});
    p.fill(star({-18, 26}, 13, 3.4f, 4), {white, 0, 0});
}

void crown(const Pen& p, Vec2 at, float w, float h, Paint shade, Paint mid, Paint lit, unsigned seed) {
    Luck next{seed};
    auto lumps = [&](int many, float from, float to, float size, Paint c, Vec2 off) {
        for (int i = 0; i < many; ++i) {
            const float a = next(0, 6.283f), r = next(from, to);
            const Vec2 spot = at + off + Vec2{std::cos(a) * r * w, std::sin(a) * r * h};
            const float s = size * next(.8f, 1.25f);
            p.fill(kit::leafy(spot, s, s * .8f, seed + unsigned(i) * 17, 9),
                {mix(c, white, next(0, .08f)), 0, .45f, s * .45f});
        }
    };
    lumps(18, .62f, .8f, h * .4f, shade, {0, -h * .1f});
    lumps(16, .1f, .6f, h * .46f, mix(shade, mid, .6f), {0, 0});
    lumps(22, .1f, .7f, h * .25f, mix(shade, mid, .85f), {-w * .03f, h * .08f});
    lumps(22, .1f, .7f, h * .2f, mix(mid, lit, .35f), {-w * .08f, h * .2f});
    lumps(16, .1f, .62f, h * .15f, mix(mid, lit, .8f), {-w * .14f, h * .34f});
    for (int i = 0; i < int(w * .5f); ++i) { // single leaves
        const float a = next(0, 6.283f), r = std::sqrt(next(0, 1)) * .98f;
        p.fill(oval(at + Vec2{std::cos(a) * r * w, std::sin(a) * r * h}, next(3, 5.5f), next(1.8f, 3), next(0, 180)),
            {mix(lit, white, next(0, .5f)).with(next(.4f, .9f)), 0, 0});
    }
}

struct Orchard : kit::Scene {
    void morning() const {
        p.area(box({left, 60}, {right, top}), along({0, 540}, {0, 120}, {0x5cb4e4u, 0x9cdcecu, 0xe8f4d8u, 0xfff0c0u}));
        kit::sun(p, {250, 356}, 38, {0xfffdf0u, Paint(0xfff0b0u, .8f)});
        for (auto [x, y, w] : {std::tuple{236.f, 300.f, 150.f}, {120.f, 380.f, 110.f}, {-300.f, 410.f, 170.f}})
            kit::cloud(p, {x, y}, w, 0xffffffu);
        kit::hills(p, 150, 26, 5, 0xa8dcc0u, 0xc8ecc0u);
        kit::hills(p, 108, 20, 12, 0x9cd890u, 0xb8e49cu);
        Luck next{4};
        for (int i = 0; i < 12; ++i) // more trees in rows
            kit::tree(p, {-310 + 56 * float(i) + next(-8, 8), 104 + next(-8, 8)}, next(30, 44), kit::Leaves, 0x6cc080u,
                0xf4ffc8u);
        p.area(Path{{left, 84}, {-160, 96}, {40, 84}, {right, 100}, {right, table}, {left, table}},
            along({0, 96}, {0, table}, {0xb4e080u, 0x8cc860u, 0x68ac54u}));
        for (int i = 0; i < 46; ++i) {
            const float y = next(table + 14, 76), k = (90 - y) / 280;
            kit::tuft(p, {next(-316, 316), y}, 8 + 12 * k, mix(Paint(0x7cc058u), Paint(0x4c9448u), k));
        }
        for (int i = 0; i < 26; ++i) {
            const Vec2 at{next(-316, 316), next(table + 14, 70)};
            p.fill(star(at, 5, 2.6f, 5), {i % 2 ? 0xffffffu : 0xffe070u, 0, 0});
        }
    }
    void fence() const {
        for (float x = 26; x < 330; x += 34) {
            p.fill({{x - 5, 56}, {x - 5, 96}, {x, 103}, {x + 5, 96}, {x + 5, 56}}, {0xfffaf0u, .9f, .5f, 4});
        }
        for (float y : {68.f, 86.f})
            p.fill(box({14, y - 3}, {340, y + 3}), {0xfff4e4u, .8f, .4f, 3});
    }
    void fallen() const { // leaves in the grass
        Luck next{41};
        for (int i = 0; i < 44; ++i) {
            const Vec2 at{-120 + next(-190, 190), -78 + next(-74, 40)};
            p.fill(oval(at, next(4, 7), next(2, 3.4f), next(0, 180)),
                {mix(Paint(0xf0a02cu), Paint(0xffe070u), next(0, 1)), .6f, .3f, 3});
        }
    }
    void boards() const { // two shelves for the packs of diamonds
        p.area(box({left, foot}, {right, table}), along({0, table}, {0, -568}, {0x7a4a34u, 0x8e5a3cu, 0x6a3e30u}));
        for (float x = -300; x < 330; x += 60)
            p.stroke({{x, table}, {x, foot}}, 2, dark.with(.25f));
        for (float up : {262.f, 84.f}) { // heights above the lower edge of the window
            const float y = foot + 9 + up;
            p.area(box({left, y - 44}, {right, y - 16}), dark.with(0), dark.with(.5f), y - 44, y - 16);
            p.fill(box({left, y - 17}, {right, y + 15}), {board, 1.4f, .7f, 7});
            p.fill(box({left, y + 14}, {right, y + 26}), {mix(board, white, .35f), 1, .3f, 4});
        }
        p.fill(box({left, table - 14}, {right, table + 8}), {mix(board, white, .1f), 1.6f, .9f, 8});
        p.area(box({left, table - 44}, {right, table - 14}), dark.with(0), dark.with(.5f), table - 44, table - 14);
    }
};

void orchard(const Thing& t) {
    Orchard all{t.pen};
    all.morning();
    all.fence();
    all.fallen();
    all.boards();
}

// --- the trees: 1 young, 2 in blossom, 3 old and golden ---

void trunk(const Pen& p, float foot, float top, float w, float roots) {
    p.fill(curve({{-w - roots, foot - 2}, {-w - roots, foot - 2}, {-w, foot + 30}, {-w * .8f, foot + 120}, {-w, top},
               {-w, top}, {w, top}, {w, top}, {w * .75f, foot + 120}, {w, foot + 30}, {w + roots, foot - 4},
               {w + roots, foot - 4}, {w * .6f, foot + 10}, {0, foot - 6}, {-w * .6f, foot + 10}}),
        {bark, 1.6f, .9f, w * .4f});
}

void golden(const Pen& p) {
    constexpr float foot = -238;
    kit::pool(p, {0, foot + 6}, 430, Paint(0x2c6a3cu, .5f));
    for (auto [from, to, w] :
        {std::tuple{Vec2{-6, -18}, Vec2{-128, 94}, 17.f}, {{8, -28}, {120, 82}, 16.f}, {{0, 2}, {16, 152}, 20.f}})
        p.fill(limb(from, to, w, w * .4f), {bark, 1.4f, .9f, 10});
    trunk(p, foot, 12, 38, 34);
    for (float k : {-16.f, -4.f, 10.f})
        p.stroke({{k, foot + 30}, {k * .8f + 3, -128}, {k, -18}}, 2.4f, dark.with(.28f));
    crown(p, {0, 114}, 196, 118, 0xc87820u, 0xf0a02cu, 0xffd860u, 9);
}

void blossoming(const Pen& p) {
    constexpr float foot = -111;
    kit::pool(p, {0, foot + 2}, 210, Paint(0x2c6a3cu, .45f));
    p.fill(limb({-2, -45}, {-52, 19}, 8, 4), {bark, 1.2f, .9f, 6});
    p.fill(limb({2, -53}, {50, 11}, 8, 4), {bark, 1.2f, .9f, 6});
    trunk(p, foot, -15, 13, 15);
    crown(p, {0, 31}, 92, 66, 0xd8709cu, 0xf4a0bcu, 0xffd8e4u, 23);
}

void potted(const Pen& p) {
    kit::pool(p, {0, -68}, 100, Paint(0x2c6a3cu, .6f));
    p.fill(limb({0, -34}, {2, 18}, 7, 4), {bark, 1.2f, .9f, 5});
    crown(p, {2, 30}, 50, 36, 0x4c9848u, 0x84cc58u, 0xd0f08cu, 31);
    p.fill({{-28, -36}, {28, -36}, {21, -72}, {-21, -72}}, {0xe08058u, 1.4f, .9f, 9});
    p.fill(slab({-33, -42}, {33, -29}, 3), {0xf09468u, 1.4f, .8f, 5});
}

void tree(const Thing& t) { t.number == 3 ? golden(t.pen) : t.number == 2 ? blossoming(t.pen) : potted(t.pen); }

void small(const Thing& t) { // the same trees, in a square
    constexpr float heights[] = {160, 234, 490};
    const float size = 100 / heights[std::clamp(t.number, 1, 3) - 1];
    tree({.pen = t.pen.moved({0, 4}, 0, {size, size}), .number = t.number});
}

void leaf(const Thing& t) { t.pen.fill(oval({0, 0}, 44, 22, 20), {0xffcc48u, 3, .5f, 12}); }

void fruit(const Thing& t) { // a diamond on a stalk
    const Pen& p = t.pen;
    p.glow({0, -4}, 50, Paint(0xe8faffu, .75f));
    p.stroke({{0, 48}, {2, 28}}, 3.4f, bark);
    p.fill(oval({13, 38}, 14, 6, 24), {0x8cc048u, 1, .6f, 4});
    gem(p, {0, -4}, 38);
}

void heap(const Pen& p, Vec2 at, float w, float r, int rows, unsigned seed) {
    Luck next{seed};
    for (int row = rows - 1; row >= 0; --row) {
        const float half = w * (1 - float(row) / float(rows)), y = at.y + float(row) * r * .95f;
        const int many = std::max(1, int(half * 2 / (r * 1.25f)));
        for (int i = 0; i < many; ++i) {
            const float x = many == 1 ? 0 : -half + half * 2 * (float(i) + .5f) / float(many);
            gem(p, at + Vec2{x + next(-2, 2), y - at.y + next(-2, 2)}, r, next(-28, 28),
                mix(blue, Paint(0x70d8ffu), next(0, .6f)));
        }
    }
}

void harvest(const Thing& t) { // number: 1 to 6, each in a larger container
    const Pen& p = t.pen;
    const Paint straw(0xe8b860u), wood(0xb87844u);
    kit::pool(p, {0, -38}, 98, dark.with(.5f));
    switch (t.number) {
    case 1: // on a leaf
        p.fill(curve({{-44, -30}, {-44, -30}, {-20, -40}, {20, -40}, {46, -26}, {46, -26}, {16, -22}, {-18, -22}}),
            {0x78b850u, 1, .7f, 6});
        return heap(p, {0, -16}, 24, 14, 1, 3);
    case 2: // in a bowl
        heap(p, {0, -4}, 28, 14, 2, 4);
        p.fill(curve({{-38, -8}, {-38, -8}, {38, -8}, {38, -8}, {26, -36}, {-26, -36}}), {0xf0e4d4u, 1.2f, .9f, 9});
        return p.stroke({{-33, -17}, {33, -17}}, 3, Paint(0x5c9ad0u));
    case 3: // in a basket
    case 4: {
        const float w = t.number == 3 ? 36.f : 42.f, h = t.number == 3 ? -2.f : 2.f;
        heap(p, {0, h + 4}, w - 8, 14, t.number == 3 ? 2 : 3, 5);
        p.fill({{-w, h}, {w, h}, {w - 8, -40}, {8 - w, -40}}, {straw, 1.2f, .8f, 8});
        for (float y = -34; y < h - 4; y += 8)
            for (float x = -w + 12 + (int(y) % 16 ? 0.f : 6.f); x < w - 12; x += 12)
                p.stroke({{x, y}, {x + 7, y}}, 2.4f, mix(straw, dark, .35f));
        return p.fill(limb({-w - 1, h}, {w + 1, h}, 5, 5), {mix(straw, wood, .4f), 1.1f, .9f, 5});
    }
    case 5: // in a barrel
        heap(p, {0, 8}, 28, 13, 3, 6);
        p.fill(curve({{-34, 8}, {-34, 8}, {34, 8}, {34, 8}, {41, -14}, {34, -42}, {34, -42}, {-34, -42}, {-34, -42},
                   {-41, -14}}),
            {wood, 1.3f, .9f, 10});
        for (float x : {-20.f, -4.f, 14.f})
            p.stroke({{x, 6}, {x * 1.15f, -14}, {x, -40}}, 1.8f, dark.with(.35f));
        for (float y : {-2.f, -32.f})
            p.band({{-39, y}, {0, y - 3}, {39, y}}, 6, {0xc8ccd8u, 1, .8f, 3});
        return;
    default: // on a cart
        heap(p, {0, 0}, 42, 13, 4, 7);
        p.fill({{-48, 4}, {48, 4}, {40, -26}, {-40, -26}}, {wood, 1.3f, .9f, 8});
        p.stroke({{-44, -8}, {44, -8}}, 2, dark.with(.35f));
        for (float x : {-24.f, 24.f}) {
            p.fill(oval({x, -32}, 15, 15), {mix(wood, dark, .25f), 1.3f, .8f, 6}, oval({x, -32}, 9, 9));
            for (float a : {0.f, 60.f, 120.f})
                p.moved({x, -32}, a).stroke({{-10, 0}, {10, 0}}, 2.6f, mix(wood, dark, .25f));
            p.fill(oval({x, -32}, 4, 4), {gold, .8f, .8f, 3});
        }
    }
}

void basket(const Thing& t) { // for today's diamonds
    const Pen& p = t.pen;
    const Paint straw(0xe8b860u);
    kit::pool(p, {0, -32}, 98, dark.with(.5f));
    p.fill(oval({0, -4}, 38, 11), {mix(straw, dark, .55f), 1.1f, 0});
    p.fill(curve({{-40, -4}, {-40, -4}, {-30, -13}, {0, -16}, {30, -13}, {40, -4}, {40, -4}, {31, -38}, {0, -44},
               {-31, -38}}),
        {straw, 1.3f, .9f, 9});
    for (float y : {-22.f, -30.f, -38.f})
        for (float x = -28; x < 26; x += 12)
            p.stroke({{x + (y < -25 && y > -35 ? 6.f : 0.f), y}, {x + 7 + (y < -25 && y > -35 ? 6.f : 0.f), y}}, 2.6f,
                mix(straw, dark, .35f));
    p.band({{-38, -2}, {-26, 30}, {0, 40}, {26, 30}, {38, -2}}, 6, {mix(straw, bark, .4f), 1.1f, .9f, 4});
}

void pot(const Thing& t) { // a seedling in a pot
    const Pen& p = t.pen;
    kit::pool(p, {0, -40}, 86, Paint(0x2c6a3cu, .6f));
    p.fill(limb({0, -14}, {2, 18}, 3, 2), {0x68a048u, 1, .7f, 3});
    p.fill(curve({{1, 8}, {1, 8}, {-16, 10}, {-32, 28}, {-32, 28}, {-10, 28}}), {0x8cd058u, 1.2f, .8f, 7});
    p.fill(curve({{2, 14}, {2, 14}, {18, 16}, {34, 38}, {34, 38}, {10, 34}}), {0xa4e068u, 1.2f, .8f, 7});
    gem(p, {2, 32}, 9);
    p.fill({{-26, -14}, {26, -14}, {19, -46}, {-19, -46}}, {0xe08058u, 1.3f, .9f, 9});
    p.fill(slab({-30, -20}, {30, -8}, 3), {0xf09468u, 1.3f, .8f, 5});
}

void buds(const Thing& t) { // number: days left, one bud for each
    Luck next{77};
    for (int i = 0; i < t.number; ++i) {
        const float a = float(i) * 2.4f, r = 9 + 32 * std::sqrt((float(i) + .5f) / float(std::max(t.number, 1)));
        const Vec2 at{std::cos(a) * r, std::sin(a) * r * .74f};
        const Pen p = t.pen.moved(at, next(-26, 26));
        // Closed: between the green leaves the tip of a diamond shows.
        p.fill(curve({{0, 8}, {2.4f, 4}, {3, 0}, {0, -3}, {-3, 0}, {-2.4f, 4}}), {0xb8e8ffu, .25f, .3f, 2});
        p.fill(curve({{-4.6f, 4}, {-4.4f, -2}, {0, -6}, {4.4f, -2}, {4.6f, 4}, {1.6f, .4f}, {0, -.6f}, {-1.6f, .4f}}),
            {0x7cbc54u, .25f, .3f, 2});
    }
}

void packet(const Thing& t) { // a board in the grass with what the card will bring
    const Pen& p = t.pen;
    const float w = t.half.x - 5, h = t.half.y - 5;
    for (float x : {-w * .6f, w * .6f})
        p.fill(box({x - 6, -h}, {x + 6, h - 20}), {bark, 1.2f, .8f, 5});
    p.fill(slab({-w + 3, -h + 6}, {w + 3, h - 5}, 9), {dark.with(.3f), 0, 0});
    p.fill(slab({-w, -h + 10}, {w, h}, 9), {0xfff6dcu, 1.3f, .5f, 9});
    p.fill(slab({-w + 6, -h + 16}, {w - 6, h - 6}, 6), {0xa8cc70u, 0, 0}, slab({-w + 8, -h + 18}, {w - 8, h - 8}, 5));
}

void bird(const Thing& t) {
    const Pen& p = t.pen;
    const Paint c = t.number == 1 ? Paint(0x3c8ce0u) : Paint(0xe05848u);
    p.fill({{18, -14}, {46, -26}, {42, -12}, {22, 0}}, {mix(c, dark, .25f), 1.3f, .7f, 4});
    p.fill(curve({{-28, 16}, {-18, 30}, {0, 26}, {12, 8}, {24, -8}, {8, -28}, {-14, -26}, {-28, -6}}),
        {c, 1.5f, .9f, 10});
    p.fill(curve({{-26, 2}, {-14, 6}, {-2, -8}, {-4, -25}, {-18, -22}, {-27, -8}}), {0xfff0dcu, 0, .3f, 6});
    p.fill(curve({{0, 4}, {16, 0}, {26, -12}, {26, -12}, {6, -14}}), {mix(c, white, .2f), 1, .7f, 5});
    p.fill({{-28, 16}, {-44, 10}, {-28, 6}}, {0xf0a030u, 1.1f, .6f, 3});
    p.fill(oval({-15, 15}, 4, 4.6f), {dark, 0, 0});
    p.fill(oval({-16.5f, 17}, 1.5f, 1.5f), {white, 0, 0});
    for (float x : {-6.f, 4.f})
        p.stroke({{x, -26}, {x - 1, -38}}, 2.6f, Paint(0xc07028u));
}

void sun(const Thing& t) { t.pen.glow({0, 0}, 49, Paint(0xfff0b0u, .3f)); }

constexpr Kind things[] = {
    {"orchard", orchard, Kind::Endless},
    {"orchardTree", tree, Kind::Layer},
    {"orchardCard", small},
    {"orchardLeaf", leaf},
    {"orchardFruit", fruit},
    {"orchardHarvest", harvest},
    {"orchardBasket", basket},
    {"orchardPot", pot},
    {"orchardBuds", buds},
    {"orchardPacket", packet, Kind::Layer},
    {"orchardBird", bird},
    {"orchardSun", sun, Kind::Icon, true},
};
} // namespace

FeatureArt OrchardArt() { return {.things = things}; }
