// Pictures for the growth pages of heroes, among them the special weapons in close-up.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void growthArrow(const Thing& t) { // points from the present to the future value
    const Pen& p = t.pen;
    for (float x : {-26.f, 4.f})
        p.fill({{x - 10, 30}, {x + 4, 30}, {x + 30, 0}, {x + 4, -30}, {x - 10, -30}, {x + 14, 0}},
            {t.own(0x8fe07cu), .9f, .9f, 6});
}

void growthUp(const Thing& t) { // an arrow up, from several things to one
    Thing turned = t;
    turned.pen = t.pen.moved({0, 0}, 90);
    growthArrow(turned);
}

void honeyCake(const Thing& t) { // round, with a piece cut out
    const Pen& p = t.pen;
    const Paint dough(0xe9b468u), cream(0xfff1d0u), honey(0xf0a028u);
    p.fill(oval({0, -27}, 45, 12), {0xd8deeeu, 1, .7f, 5});
    p.fill(curve({{-36, 12}, {-36, -24}, {-36, -24}, {0, -34}, {36, -24}, {36, -24}, {36, 12}, {0, 2}}),
        {dough, 1, .7f, 9});
    p.fill(curve({{-36, -2}, {-36, -9}, {0, -18}, {36, -9}, {36, -2}, {0, -11}}), {cream, .4f, .4f, 4});
    p.fill(oval({0, 12}, 36, 13), {cream, 1, .6f, 7});
    p.fill(curve({{-33, 14}, {-28, 4}, {-25, -10}, {-20, -3}, {-12, 2}, {-8, -14}, {-2, 0}, {10, 0}, {14, -9}, {19, 2},
               {30, 6}, {33, 14}, {0, 24}}),
        {honey, .7f, .9f, 6});
    p.fill(oval({2, 26}, 9, 9), {0xe0424cu, 1, .9f, 6}); // a cherry
    p.stroke({{4, 33}, {8, 42}, {16, 45}}, 2.4f, Paint(0x5a8a3au));
    p.fill(oval({-1, 29}, 2.6f, 2), {white.with(.9f), 0, 0});
}

// --- weapons: 100 units high, upright ---

const Paint bright(0xf6c64cu);

void sparkle(const Pen& p, Vec2 at, float r) {
    p.glow(at, r * 1.7f, white.with(.8f));
    p.fill(star(at, r, r * .14f, 4), {white, 0, 0});
}

void stone(const Pen& p, Vec2 at, float r, Paint c) { // a cut gem in a gold setting, with a glow
    p.glow(at, r * 3, c.with(.8f));
    p.fill(oval(at, r * 1.5f, r * 1.6f), {bright, .5f, .9f, 3});
    Pen q = p.moved(at, 0, {r, r});
    q.fill({{0, 1.2f}, {.9f, 0}, {0, -1.2f}, {-.9f, 0}}, {c, .4f, .4f, 3});
    q.fill({{0, 1.2f}, {-.9f, 0}, {0, 0}}, {mix(c, white, .6f), 0, 0});
}

void sword(const Pen& pen, Paint c) {
    Pen p = pen.moved({0, -5}, 0, {.54f, .54f});
    Path edge{{-12, -36}, {-16, 12}, {-12, 62}, {0, 97}, {12, 62}, {16, 12}, {12, -36}};
    p.fill(edge, {0xf2f7ffu, .8f, .35f, 7});
    p.fill({{0, -36}, {0, 96}, {11.5f, 61.5f}, {15.4f, 12}, {11.6f, -36}}, {0xb4c6ecu, 0, 0});
    p.fill({{-3.4f, -36}, {-4.4f, 10}, {0, 68}, {4.4f, 10}, {3.4f, -36}}, {mix(c, dark, .4f), .3f, .5f, 3});
    for (float y : {-26.f, -8.f, 10.f, 28.f}) // runes
        p.fill({{0, y + 5}, {2.6f, y}, {0, y - 5}, {-2.6f, y}}, {mix(c, white, .8f), 0, 0});
    p.fill(limb({0, -76}, {0, -44}, 3.8f, 4.2f), {0x4a2c54u, .7f, .7f, 4});
    for (float y = -73; y < -48; y += 6)
        p.stroke({{-3.8f, y}, {3.8f, y + 3}}, 1.8f, gold);
    for (float s : {-1.f, 1.f}) // wings
        p.fill(curve({{2 * s, -46}, {16 * s, -46}, {32 * s, -34}, {42 * s, -12}, {42 * s, -12}, {30 * s, -22},
                   {30 * s, -22}, {27 * s, -13}, {27 * s, -13}, {17 * s, -27}, {17 * s, -27}, {2 * s, -32}}),
            {bright, .8f, .9f, 6});
    stone(p, {0, -40}, 6, c);
    p.fill(oval({0, -81}, 6.4f, 6.4f), {bright, .8f, .9f, 4});
}

void bow(const Pen& p, Paint c) {
    p.stroke({{10, 47}, {-16, 0}, {10, -47}}, 1, Paint(0xfdf6e0u, .95f));
    p.fill(limb({-20, 0}, {34, 0}, 1.3f, 1.3f), wood);
    p.fill({{32, 4.5f}, {47, 0}, {32, -4.5f}, {35, 0}}, {0xf2f7ffu, .8f, .8f, 4});
    for (float s : {-1.f, 1.f}) {
        p.fill({{-24, 0}, {-15, 4 * s}, {-8, 4 * s}, {-13, 0}}, {mix(c, white, .4f), .5f, .6f, 3});
        p.fill(curve({{9, 49 * s}, {9, 49 * s}, {20, 36 * s}, {27, 20 * s}, {23, 5 * s}, {23, 5 * s}, {15, 5 * s},
                   {15, 5 * s}, {18, 19 * s}, {13, 33 * s}, {9, 49 * s}}),
            {mix(c, wood, .25f), .9f, .9f, 6});
        p.fill(curve({{9, 49 * s}, {9, 49 * s}, {19, 40 * s}, {28, 41 * s}, {28, 41 * s}, {20, 31 * s}, {9, 49 * s}}),
            {bright, .7f, .9f, 4});
        p.stroke({{17, 35 * s}, {22, 20 * s}, {19, 8 * s}}, 1.1f, Paint(0xfff2c0u, .8f));
    }
    p.fill(limb({19, -8}, {19, 8}, 5, 5), {0x4a2c54u, .8f, .8f, 4});
    stone(p, {19, 0}, 3.6f, c);
}

void staff(const Pen& p, Paint c) {
    p.fill(limb({0, -49}, {0, 16}, 3, 3.4f), {wood, .9f, .8f, 4});
    for (float y : {-40.f, -12.f, 8.f})
        p.fill(slab({-4.6f, y - 2}, {4.6f, y + 2}, 1.5f), {bright, .6f, .9f, 3});
    for (float s : {-1.f, 1.f})
        p.fill(curve({{2 * s, 12}, {14 * s, 14}, {22 * s, 26}, {17 * s, 44}, {17 * s, 44}, {15 * s, 30}, {9 * s, 21},
                   {2 * s, 18}}),
            {bright, .8f, .9f, 5});
    p.glow({0, 32}, 30, c.with(.8f));
    p.fill(oval({0, 32}, 11.5f, 11.5f), {c, .8f, .9f, 9});
    p.fill(oval({-4, 36}, 3.6f, 2.6f), {white.with(.9f), 0, 0});
    p.fill(star({0, 32}, 6.5f, 2.4f, 5), {mix(c, white, .75f), 0, 0});
    for (Vec2 at : {Vec2{-24, 40}, {25, 36}, {-20, 20}, {22, 16}})
        p.fill(star(at, 3, 1, 4), {mix(c, white, .7f), 0, 0});
}

void shield(const Pen& p, Paint c) {
    Pen q = p.moved({0, 0}, -32);
    q.fill(limb({0, -50}, {0, 36}, 2, 2), wood);
    q.fill({{-6, 34}, {0, 54}, {6, 34}, {0, 38}}, {0xf2f7ffu, .8f, .8f, 4});
    auto plate = [](float s) {
        return curve({{0, 40 * s}, {14 * s, 35 * s}, {31 * s, 33 * s}, {31 * s, 33 * s}, {30 * s, 2 * s},
            {18 * s, -26 * s}, {0, -42 * s}, {0, -42 * s}, {-18 * s, -26 * s}, {-30 * s, 2 * s}, {-31 * s, 33 * s},
            {-31 * s, 33 * s}, {-14 * s, 35 * s}});
    };
    p.fill(plate(1), {bright, 1, .9f, 6});
    p.fill(plate(.84f), {c, .6f, .7f, 12});
    p.fill({{0, 33}, {4, 20}, {4, -22}, {0, -35}, {-4, -22}, {-4, 20}}, {bright, .4f, .9f, 4});
    p.fill({{-24, 13}, {-5, 9}, {5, 9}, {24, 13}, {24, 6}, {5, 2}, {-5, 2}, {-24, 6}}, {bright, .4f, .9f, 4});
    stone(p, {0, 6}, 6, mix(c, white, .35f));
}

void lance(const Pen& pen, Paint c) {
    Pen p = pen.moved({0, 0}, -28);
    p.fill(limb({0, -54}, {0, 12}, 2.6f, 3), wood);
    for (float y : {-44.f, -20.f})
        p.fill(slab({-4.4f, y - 2}, {4.4f, y + 2}, 1.5f), {bright, .6f, .9f, 3});
    p.fill({{-8, 14}, {-9, 24}, {0, 56}, {9, 24}, {8, 14}}, {0xf2f7ffu, .9f, .5f, 6});
    p.fill({{0, 14}, {0, 55}, {8.4f, 24}, {7.4f, 14}}, {0xb4c6ecu, 0, 0});
    for (float s : {-1.f, 1.f})
        p.fill(curve({{2 * s, 6}, {12 * s, 8}, {21 * s, 22}, {21 * s, 22}, {13 * s, 19}, {5 * s, 18}}),
            {bright, .8f, .9f, 5});
    p.fill({{2, -2}, {2, 6}, {24, 2}, {17, -4}, {25, -12}}, {c, .7f, .7f, 5}); // a pennant
    stone(p, {0, 11}, 4, c);
}

void lantern(const Pen& p, Paint c) {
    p.stroke({{-11, 26}, {-9, 42}, {0, 47}, {9, 42}, {11, 26}}, 3, bright);
    p.fill({{-19, 20}, {-8, 32}, {8, 32}, {19, 20}}, {bright, .9f, .9f, 5});
    p.glow({0, -4}, 46, Paint(0xffd070u, .9f));
    p.fill(slab({-15, -30}, {15, 21}, 5), {Paint(0xfff0b8u), .8f, .4f, 9});
    kit::flame(p, {0, -22}, 30, kit::Candle);
    for (float x : {-15.f, 0.f, 15.f})
        p.fill(slab({x - 1.7f, -31}, {x + 1.7f, 22}, 1), {mix(c, dark, .25f), .5f, .7f, 3});
    p.fill({{-21, -29}, {21, -29}, {15, -41}, {-15, -41}}, {bright, .9f, .9f, 5});
    stone(p, {0, 26}, 3.6f, c);
    for (float s : {-1.f, 1.f})
        p.fill(curve({{17 * s, -28}, {28 * s, -16}, {31 * s, 4}, {31 * s, 4}, {23 * s, -6}, {17 * s, -18}}),
            {bright, .7f, .9f, 4});
}

// t.number: ten times the weapon type, plus the number within that type.
void heroWeapon(const Thing& t) {
    constexpr unsigned colors[] = {0xb060f0u, 0x3fa0f0u, 0xf0624au, 0x40c08au, 0xf0a030u, 0xe860a8u, 0x5a70e8u,
        0x9ad04au};
    constexpr void (*kinds[])(const Pen&, Paint) = {sword, bow, staff, shield, lantern};
    const size_t type = size_t(std::clamp(t.number / 10, 1, 5) - 1);
    const Paint c = colors[size_t(t.number) % std::size(colors)];
    t.pen.glow({0, 0}, 50, mix(c, white, .5f).with(.5f));
    constexpr int spear = 42; // a single spear among the shields
    t.number == spear ? lance(t.pen, c) : kinds[type](t.pen, c);
    sparkle(t.pen, {-24, 30}, 6);
    sparkle(t.pen, {27, -18}, 4.5f);
}

constexpr Kind things[] = {{"growthArrow", growthArrow}, {"growthUp", growthUp}, {"honeyCake", honeyCake},
    {"heroWeapon", heroWeapon}};
} // namespace

FeatureArt HeroesGrowthArt() { return {.things = things}; }
