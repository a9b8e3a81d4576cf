// Beasts, spirits and other monsters. To add a kind, write a function and a row in the table below.
#include "engine/paint/people/body.h"

using namespace ink;

// A round dark eye with a spark. cross: with an angry lid.
static void beadEye(const Pen& pen, const Body& a, Vec2 at, float r, Paint iris, bool cross = true) {
    if (a.p.eyes != Eyes::Open)
        return pen.stroke({at + Vec2{-r, r * .8f}, at + Vec2{-r, r * .8f}, at + Vec2{r * .8f, 0}, at + Vec2{r * .8f, 0},
                              at + Vec2{-r, -r * .8f}},
            r * .45f, dark);
    pen.fill(oval(at, r, r * 1.2f), {mix(iris, dark, .35f), 0, 0});
    pen.fill(oval(at + Vec2{0, -r * .3f}, r * .6f, r * .7f), {iris, 0, 0});
    pen.fill(oval(at + Vec2{-r * .35f, r * .45f}, r * .38f, r * .42f), {white, 0, 0});
    if (a.near()) pen.fill(oval(at + Vec2{r * .32f, -r * .6f}, r * .2f, r * .2f), {white.with(.8f), 0, 0});
    if (cross) pen.stroke({at + Vec2{-r * 1.3f, r * .9f}, at + Vec2{r * 1.3f, r * 1.75f}}, r * .5f, dark);
}

// Hairs, cracks or wrinkles, visible only on large figures. Each runs backwards and down from its place.
static void marks(const Pen& pen, const Body& a, Paint c, std::initializer_list<Vec2> all, float size = 1) {
    if (!a.near()) return;
    for (Vec2 at : all)
        pen.stroke({at, at + Vec2{2.6f, -1.2f} * size, at + Vec2{4.6f, -3.4f} * size}, .9f * size, c);
}

// Shows the colour of a side on beasts.
static void scarf(const Pen& pen, const Body& a, Vec2 at, float w) {
    if (a.f.clothes.empty()) return;
    float h = w / 2;
    pen.fill(curve({at + Vec2{-h * .7f, -1}, at + Vec2{-h * .7f, -1}, at + Vec2{h * .7f, -1}, at + Vec2{h * .7f, -1},
                 at + Vec2{0, -h * 1.15f}, at + Vec2{0, -h * 1.15f}}),
        {a.d.main, 1, .6f, 4});
    pen.fill(curve({at + Vec2{-h, 3}, at + Vec2{0, 1}, at + Vec2{h, 3}, at + Vec2{h, -1.5f}, at + Vec2{0, -4},
                 at + Vec2{-h, -1.5f}}),
        {mix(a.d.main, white, .15f), 1, .6f, 3});
}

static void slime(const Body& a) { // jelly around a glowing seed
    float q = a.p.drop * .035f - a.p.power * .22f, s = a.p.sway;
    Pen b = a.pen.moved({-a.p.step, a.p.lift[0]}, a.p.lean, {1 + q, 1 - q});
    Paint c = hue(85 + float(a.pick(1, 24)) * 10, .5f, .9f), leaf(0x7fc25au);
    b.stroke({{4, 38}, {5, 46}, {3, 52}}, 2.6f, mix(leaf, dark, .25f));
    b.fill(curve({{3, 50}, {3, 50}, {-6, 60 + s}, {-18, 59 + s}, {-18, 59 + s}, {-10, 50 + s}}), {leaf, 1, .6f});
    b.fill(curve({{3, 50}, {3, 50}, {12, 61 - s}, {23, 58 - s}, {23, 58 - s}, {14, 50 - s}}), {leaf, 1, .6f});
    b.fill(curve({{-34, 6}, {-32, 20}, {-22, 34}, {-6, 42}, {12, 41}, {26, 33}, {33, 19}, {34, 5}, {27, 0}, {16, 2},
               {6, -1}, {-8, 1}, {-20, -1}, {-28, 1}}),
        {c.with(.92f), 1, .8f, 16});
    b.glow({13, 20}, 17, mix(c, Paint(0xfff0a0u), .7f).with(.9f));
    b.fill(oval({13, 20}, 4, 5), {0xfff6c8u, 0, 0});
    b.fill(curve({{-24, 26}, {-14, 36}, {-12, 31}, {-23, 20}}), {Paint(0xffffffu, .6f), 0, 0});
    if (a.near()) {
        for (Vec2 at : {Vec2{24, 30}, Vec2{-3, 32}, Vec2{27, 12}, Vec2{2, 8}}) { // bubbles
            b.fill(oval(at, 1.9f, 1.9f), {mix(c, white, .45f).with(.8f), 0, 0});
            b.fill(oval(at + Vec2{-.6f, .6f}, .7f, .7f), {white, 0, 0});
        }
    }
    scarf(b, a, {4, 42}, 17);
    for (float x : {-21.f, -4.f})
        beadEye(b, a, {x, 17}, 3.4f, 0x3a3050u, false);
    b.fill(curve({{-17, 10}, {-12, 8.5f}, {-7, 10}, {-12, 5 - 5 * a.p.power}}), {mix(c, Paint(0x5a1f4au), .75f), 0, 0});
    headwear(b, a, {-2, 41}, 40);
}

static void mushroom(const Body& a) { // shines in the dark
    float q = a.p.drop * .03f, s = a.p.sway;
    Pen b = a.pen.moved({-a.p.step, 0}, a.p.lean, {1 + q, 1 - q});
    Paint cap = hue(float(a.pick(1, 7)) * 25 + 160, .5f, .74f), shine = mix(cap, Paint(0xf4ffd8u), .78f);
    for (int i = 0; i < 2; ++i)
        b.fill(oval({(i ? 8.f : -9.f) - a.p.legs[i] * .2f, 4 + a.p.lift[i]}, 7, 4.5f), {0xcdb9a8u});
    b.fill(limb({13, 24}, {24, 17 + s}, 4.5f, 3.4f), {0xe8dcd4u});
    b.fill(limb({-14, 17}, {-26, 12 - s + 20 * a.p.power}, 4.5f, 3.4f), {0xe8dcd4u});
    b.fill(curve({{-17, 9}, {-18, 24}, {-13, 40}, {13, 40}, {18, 24}, {16, 9}, {0, 4}}), {0xf6ece0u, 1, .5f, 14});
    b.glow({0, 46}, 48, shine.with(.3f));
    b.fill(curve({{-38, 29}, {-38, 29}, {-33, 42}, {-20, 54}, {-9, 70}, {4, 78}, {7, 66}, {20, 54}, {34, 41}, {40, 27},
               {40, 27}, {24, 33}, {10, 30}, {-4, 34}, {-18, 31}, {-28, 34}}),
        {cap, 1, .7f, 16});
    for (Vec2 at : {Vec2{-20, 43}, Vec2{1, 57}, Vec2{21, 42}, Vec2{1, 41}}) {
        b.glow(at, 8, shine);
        b.fill(oval(at, 3.6f, 3), {shine, 0, 0});
    }
    if (a.near())
        for (float x : {-27.f, -15.f, -3.f, 9.f, 21.f, 31.f}) // gills
            b.stroke({{x, 34}, {x * .8f, 30 + std::abs(x) * .02f}}, .8f, mix(cap, dark, .45f).with(.7f));
    scarf(b, a, {-1, 9}, 21);
    for (float x : {-12.f, 1.f}) {
        beadEye(b, a, {x, 22}, 3.2f, 0x4a3868u, false);
        b.stroke({{x - 4, 25.5f}, {x, 26.6f}, {x + 4, 24.5f}}, 1.5f, dark);
    }
    b.fill(oval({-5.5f, 14}, 2.2f, 1.5f + 2.4f * a.p.power), {0x8a4a5au, 0, 0});
    headwear(b, a, {2, 68}, 42);
}

// --- on four legs ---

struct Beast {
    const Body& a;
    Paint fur, pale = mix(fur, Paint(0xfff4e0u), .62f), deep = mix(fur, Paint(0x1c1838u), .35f);
    Pen body = a.pen.moved({-a.p.step, -a.p.drop}, a.p.lean * .6f);
    void leg(float x, int i, Paint c, Paint hoof) const {
        Vec2 foot{x - std::sin(a.p.legs[i] / 57.3f) * 15, 4 + a.p.lift[i] + a.p.drop};
        body.fill(limb({x, 20}, foot + Vec2{1, 2}, 6.5f, 4), c);
        body.fill(oval(foot + Vec2{-2, -.5f}, 6, 4), hoof);
    }
    Pen head() const { return body.moved({-18, 40}, a.p.head - a.p.lean * .4f - 10 * a.p.power); }
};

static void wolf(const Body& a) {
    Beast b{a, mix(Paint(0x8b93b0u), hue(float(a.pick(1, 36)) * 10, .4f, .7f), .35f)};
    float s = a.p.sway;
    b.body.fill(
        curve({{22, 26}, {34, 28 + s}, {46, 42 + 2 * s}, {47, 58 + 2 * s}, {47, 58 + 2 * s}, {36, 52 + s}, {26, 40}}),
        {b.fur, 1, .6f});
    b.leg(-12, 1, b.deep, b.deep);
    b.leg(22, 0, b.deep, b.deep);
    b.body.fill(curve({{-24, 26}, {-16, 42}, {2, 41}, {20, 38}, {31, 30}, {27, 17}, {8, 17}, {-14, 13}}),
        {b.fur, 1, .6f, 14});
    b.body.fill(curve({{-28, 34}, {-27, 20}, {-27, 20}, {-20, 22}, {-15, 10}, {-15, 10}, {-9, 20}, {-2, 17}, {-2, 17},
                    {-5, 30}, {-10, 40}}),
        {mix(b.fur, b.pale, .6f), .8f, .5f});
    b.leg(-5, 0, b.fur, b.fur);
    b.leg(28, 1, b.fur, b.fur);
    marks(b.body, a, b.deep, {{2, 36}, {9, 30}, {15, 36}, {20, 28}, {4, 26}, {12, 22}, {24, 34}});
    marks(b.body, a, b.deep.with(.6f), {{-20, 26}, {-14, 20}, {-10, 28}});
    scarf(b.body, a, {-15, 24}, 26);
    Pen h = b.head();
    for (float x : {-5.f, 11.f}) {
        h.fill(curve({{x - 6, 12}, {x - 6, 12}, {x + 2, 30}, {x + 2, 30}, {x + 8, 10}, {x + 8, 10}}),
            x < 0 ? b.deep : b.fur);
        h.fill(curve({{x - 2, 14}, {x - 2, 14}, {x + 2, 24}, {x + 2, 24}, {x + 5, 13}}), {b.pale, 0, 0});
    }
    h.fill(curve({{18, 6}, {22, -4}, {22, -4}, {17, -7}, {16, -16}, {16, -16}, {6, -14}, {-4, -17}, {-12, -10},
               {-16, 2}, {-10, 14}, {3, 18}, {14, 14}}),
        {b.fur, 1, .6f, 14});
    h.fill(curve({{-27, -3}, {-22, 3}, {-12, 5}, {-2, -4}, {-6, -13}, {-18, -12}, {-26, -9}}), {b.pale, 1, .5f});
    h.fill(oval({-26, -1}, 3.6f, 2.8f), dark);
    h.fill(curve({{-22, -8}, {-14, -8}, {-6, -7}, {-12, -11 - 6 * a.p.power}}), {0x8a2f3au, .6f, 0});
    h.fill(curve({{-20, -8}, {-20, -8}, {-18.5f, -12}, {-18.5f, -12}, {-17, -8}, {-17, -8}}), {white, 0, 0});
    beadEye(h, a, {-8, 5}, 3.2f, 0xf0b030u);
    headwear(h, a, {1, 19}, 34);
}

static void boar(const Body& a) {
    Beast b{a, mix(Paint(0x8a5a40u), hue(float(a.pick(1, 40)), .5f, .5f), .3f)};
    float s = a.p.sway;
    b.body.stroke({{30, 30}, {37, 33 + s}, {35, 38 + s}, {31, 35 + s}}, 2.6f, b.fur);
    b.leg(-12, 1, b.deep, dark);
    b.leg(22, 0, b.deep, dark);
    b.body.fill(curve({{-24, 26}, {-16, 42}, {2, 46}, {20, 44}, {31, 30}, {27, 17}, {8, 12}, {-14, 13}}),
        {b.fur, 1, .6f, 14});
    b.leg(-5, 0, b.fur, dark);
    b.leg(28, 1, b.fur, dark);
    marks(b.body, a, b.deep, {{0, 40}, {8, 34}, {15, 40}, {21, 32}, {4, 26}, {13, 24}, {23, 25}});
    scarf(b.body, a, {-14, 24}, 28);
    Pen h = b.head();
    h.fill(curve({{-6, 22}, {0, 27}, {8, 25}, {24, 12}, {30, 4}, {16, 8}, {2, 16}}), b.deep);
    h.fill(curve({{-22, -2}, {-15, 14}, {0, 21}, {14, 14}, {17, -4}, {6, -16}, {-12, -15}}), {b.fur, 1, .6f, 14});
    h.fill(curve({{4, 14}, {9, 27}, {9, 27}, {16, 14}}), b.fur);
    h.fill(oval({-18, -4}, 8.5f, 8), {mix(b.fur, Paint(0xf0a0a0u), .5f), 1, .5f});
    for (float x : {-20.5f, -16.f})
        h.fill(oval({x, -3}, 1.3f, 2.4f), {dark, 0, 0});
    h.fill(curve({{-12, -11}, {-8.5f, -7}, {-11, 1}, {-11, 1}, {-14.5f, -6}}), {0xfff6e0u, .8f, .4f});
    beadEye(h, a, {-8, 5}, 3.2f, 0x5a2a2au);
    headwear(h, a, {-1, 21}, 34);
}

// --- large ones on two legs ---

struct Brute {
    const Body& a;
    Paint skin, pale = mix(skin, Paint(0xfff0d8u), .5f), deep = mix(skin, Paint(0x1a1838u), .3f);
    Pen body = a.pen.moved({-a.p.step, -a.p.drop}, a.p.lean * .7f);
    Pen head(float scale = 1) const { return body.moved({-7, 64}, a.p.head, {scale, scale}); }
    Vec2 arm(Vec2 shoulder, float angle, Paint c) const { // returns the place of its hand
        Vec2 elbow = shoulder + along(angle, 14), hand = elbow + along(angle + 25, 13);
        body.fill(limb(shoulder, elbow, 9, 8), c);
        body.fill(limb(elbow, hand, 8, 8.5f), c);
        return hand;
    }
    Vec2 foot(int i) const {
        return {(i ? 11.f : -10.f) - std::sin(a.p.legs[i] / 57.3f) * 14, 6 + a.p.lift[i] + a.p.drop};
    }
    void trunk() const {
        for (int i = 0; i < 2; ++i) {
            body.fill(limb({i ? 9.f : -9.f, 20}, foot(i) + Vec2{0, 3}, 10, 9), i ? skin : deep);
            body.fill(oval(foot(i) + Vec2{-3, -1}, 10, 5.5f), i ? skin : deep);
        }
        body.fill(curve({{-23, 28}, {-22, 48}, {-12, 60}, {10, 60}, {23, 47}, {25, 28}, {14, 13}, {-12, 13}}),
            {skin, 1, .7f, 16});
    }
};

static void bear(const Body& a) {
    Brute b{a, mix(Paint(0x8a5c40u), hue(float(a.pick(1, 30)) + 5, .5f, .75f), .3f)};
    auto paw = [&](Vec2 shoulder, float angle, Paint c) {
        Vec2 hand = b.arm(shoulder, angle, c);
        for (float turn : {-3.f, 25.f, 53.f})
            b.body.fill(limb(hand + along(angle + turn, 8), hand + along(angle + turn, 12), 1.7f, .8f),
                {0xfff6e0u, .7f, .2f});
    };
    paw({-17, 50}, a.p.front, b.deep);
    b.trunk();
    b.body.fill(curve({{-19, 28}, {-16, 46}, {-4, 51}, {7, 44}, {9, 26}, {0, 16}, {-11, 16}}), {b.pale, 0, .3f, 12});
    marks(b.body, a, b.deep, {{13, 50}, {15, 40}, {13, 30}, {18, 34}});
    marks(b.body, a, mix(b.pale, b.deep, .4f), {{-10, 40}, {-4, 32}, {-11, 27}, {0, 41}, {1, 25}});
    scarf(b.body, a, {-5, 48}, 34);
    Pen h = b.head();
    for (float x : {-13.f, 14.f}) {
        h.fill(oval({x, 19}, 6.5f, 6.5f), b.skin);
        h.fill(oval({x - 1, 18.5f}, 3.5f, 3.5f), {b.pale, 0, 0});
    }
    h.fill(curve({{-20, 2}, {-15, 17}, {0, 22}, {16, 17}, {21, 1}, {13, -12}, {-2, -16}, {-15, -12}}),
        {b.skin, 1, .6f, 16});
    h.fill(oval({-9, -5}, 10, 7.5f), {b.pale, .8f, .4f});
    h.fill(oval({-12, -1}, 3.8f, 2.7f), dark);
    h.fill(curve({{-14, -7}, {-8, -6}, {-4, -8}, {-9, -10 - 4 * a.p.power}}), {0x8a2f3au, .5f, 0});
    for (float x : {-14.f, 0.f})
        beadEye(h, a, {x, 6}, 3, 0x4a2c24u);
    headwear(h, a, {0, 22}, 40);
    paw({19, 49}, a.p.back, b.skin);
}

static void ogre(const Body& a) {
    Brute b{a, hue(float(a.pick(1, 5)) * 42 + 80, .38f, .66f)};
    Vec2 hand = b.arm({-17, 50}, a.p.front, b.deep);
    Pen club = b.body.moved(hand, a.bust ? 150 : a.p.weapon - a.p.lean);
    club.fill(limb({0, -8}, {0, 34}, 2.6f, 7.5f), wood);
    for (Vec2 at : {Vec2{-6, 25}, Vec2{5, 31}, Vec2{-4, 36}})
        club.fill(oval(at, 2, 2), {steel, .7f, .6f});
    b.body.fill(oval(hand, 7.5f, 7), b.deep);
    b.trunk();
    b.body.fill(curve({{-23, 26}, {-24, 18}, {-14, 6}, {-14, 6}, {-6, 12}, {2, 4}, {2, 4}, {10, 12}, {20, 7}, {20, 7},
                    {26, 19}, {25, 27}, {0, 21}}),
        leather);
    b.body.fill(oval({-7, 30}, 2, 2.6f), {b.deep, 0, 0});
    marks(b.body, a, b.deep, {{-14, 50}, {8, 46}, {13, 38}});
    if (a.near())
        for (float x : {-17.f, -9.f, -1.f, 7.f, 15.f}) // the seam of its skirt
            b.body.stroke({{x, 21.5f}, {x + 3, 20.8f}}, .9f, mix(leather, white, .5f));
    scarf(b.body, a, {-4, 48}, 34);
    Pen h = b.head();
    h.fill(curve({{-6, 17}, {-9, 29}, {-3, 34}, {-3, 34}, {2, 26}, {6, 16}}), {0xfff0d0u, 1, .5f});
    h.fill(curve({{14, 4}, {27, 9}, {27, 9}, {22, -3}, {14, -6}}), b.skin);
    h.fill(curve({{-18, 6}, {-10, 18}, {6, 19}, {17, 8}, {18, -6}, {8, -16}, {-12, -16}, {-21, -8}}),
        {b.skin, 1, .6f, 16});
    h.fill(curve({{-16, -9}, {-9, -7}, {4, -9}, {4, -9}, {-6, -13 - 3 * a.p.power}}), {0x6a2438u, .6f, 0});
    for (float x : {-13.f, 0.f})
        h.fill(curve({{x - 2, -10}, {x - 2, -10}, {x, -2}, {x, -2}, {x + 2, -10}, {x + 2, -10}}),
            {0xfff6e0u, .7f, .2f});
    h.fill(oval({-11, 0}, 4, 3.2f), {mix(b.skin, Paint(0xe07060u), .3f), .8f, .5f});
    for (float x : {-14.f, 0.f})
        beadEye(h, a, {x, 6}, 3, 0xf0c030u);
    headwear(h, a, {-1, 19}, 38);
    b.arm({19, 49}, a.p.back, b.skin);
}

static Path rock(Vec2 c, float r) {
    return {c + Vec2{-r, -.4f * r}, c + Vec2{-.8f * r, .6f * r}, c + Vec2{-.1f * r, r}, c + Vec2{.75f * r, .7f * r},
        c + Vec2{r, -.2f * r}, c + Vec2{.5f * r, -r}, c + Vec2{-.5f * r, -.95f * r}};
}

static void golem(const Body& a) { // a man of stone; crystals grow on its back
    Brute b{a, mix(Paint(0x8d8fa0u), hue(float(a.pick(1, 36)) * 10, .3f, .6f), .25f)};
    Paint glow = hue(float(a.pick(5, 12)) * 30, .5f, 1);
    auto fist = [&](Vec2 shoulder, float angle, Paint c) {
        Vec2 elbow = shoulder + along(angle, 14);
        b.body.fill(rock(elbow, 8), c);
        b.body.fill(rock(elbow + along(angle + 25, 13), 11), c);
    };
    for (float x : {4.f, 15.f, 25.f})
        b.body.fill({{x - 5, 48}, {x + 3 + x * .3f, 84 - x}, {x + 9, 50}}, {glow, 1, .6f});
    fist({-17, 50}, a.p.front, b.deep);
    for (int i = 0; i < 2; ++i)
        b.body.fill(rock(b.foot(i) + Vec2{0, 4}, 10), i ? b.skin : b.deep);
    b.body.fill({{-25, 34}, {-27, 56}, {-14, 66}, {10, 67}, {26, 58}, {25, 34}, {12, 18}, {-12, 18}},
        {b.skin, 1, .7f, 12});
    b.body.glow({-6, 42}, 14, glow.with(.7f));
    b.body.fill({{-6, 52}, {0, 42}, {-6, 32}, {-12, 42}}, {mix(glow, white, .4f), .7f, .3f});
    b.body.stroke({{8, 60}, {12, 50}, {9, 44}, {15, 36}}, 1.2f, b.deep);
    if (a.near()) {
        b.body.stroke({{-20, 52}, {-16, 46}, {-19, 38}}, .9f, b.deep);
        b.body.stroke({{2, 32}, {6, 26}, {3, 21}}, .9f, b.deep);
        b.body.fill(curve({{14, 62}, {21, 61}, {25, 55}, {19, 54}, {15, 57}}), {0x6f9a55u, .5f, .5f, 3});
    }
    scarf(b.body, a, {-3, 54}, 32);
    Pen h = b.head(.8f);
    h.fill({{-20, -8}, {-21, 9}, {-8, 19}, {12, 17}, {20, 4}, {15, -12}, {-10, -14}}, {b.skin, 1, .7f, 10});
    h.fill(curve({{-12, 20}, {2, 23}, {14, 18}, {8, 13}, {0, 16}, {-8, 12}}), {0x6f9a55u, .8f, .4f});
    for (float x : {-13.f, 2.f}) {
        h.glow({x, 2}, 8, glow);
        h.fill({{x - 4, 3}, {x + 3, 5}, {x + 4, 0}, {x - 3, -1}}, {mix(glow, white, .6f), 0, 0});
    }
    headwear(h, a, {-1, 19}, 40);
    fist({19, 50}, a.p.back, b.skin);
}

// --- the others ---

static void skeleton(const Body& a) {
    const Pose& p = a.p;
    Paint bone(0xf1ead6u), hole(0x3a2c48u), glow = hue(float(a.pick(1, 12)) * 30, .55f, 1),
                                            cloth = mix(Paint(a.d.main), hole, .35f);
    Pen hips = a.pen.moved({-p.step, 25 - p.drop}, p.lean),
        head = hips.moved({-1, 26}, p.head).moved({0, 17}, 0, {1.08f, 1.08f});
    auto thin = [&](Vec2 from, Vec2 to) {
        hips.fill(limb(from, to, 2.2f, 2), bone);
        hips.fill(oval(to, 3.4f, 3), bone);
    };
    auto reach = [&](Vec2 shoulder, float angle, float bend) {
        Vec2 elbow = shoulder + along(angle, 9), hand = elbow + along(angle + bend, 9);
        thin(shoulder, elbow);
        thin(elbow, hand);
        return hand;
    };
    hips.fill(curve({{-6, 23}, {9, 23}, {17, 6}, {22 + p.sway, -12}, {22 + p.sway, -12}, {15, -7}, {11 + p.sway, -16},
                  {11 + p.sway, -16}, {4, -8}, {-6, -12}, {-6, -12}}),
        cloth);
    weapon(hips.moved(reach({-8, 18}, p.front, 30), p.weapon - p.lean), a);
    for (int i = 0; i < 2; ++i) {
        Vec2 foot{(i ? 4.5f : -4) - std::sin(p.legs[i] / 57.3f) * 17, -20 + p.lift[i] + p.drop};
        thin({i ? 4.f : -4.f, 1}, foot + Vec2{0, 2});
        hips.fill(oval(foot + Vec2{-3, -1.5f}, 6, 3), bone);
    }
    hips.fill(limb({0, 0}, {0, 22}, 2.2f, 2.2f), bone);
    for (float y : {20.f, 14.5f, 9.5f})
        hips.fill(limb({-8 + (20 - y) * .2f, y}, {8 - (20 - y) * .2f, y + 1}, 2.1f, 2.1f), bone);
    hips.fill(curve({{-9, 4}, {0, 2}, {9, 4}, {7, -4}, {0, -7}, {-7, -4}}), leather);
    head.fill(curve({{-19, 4}, {-14, 17}, {1, 22}, {16, 15}, {20, 1}, {14, -8}, {9, -10}, {9, -18}, {9, -18},
                  {-11, -18}, {-11, -18}, {-12, -11}, {-18, -7}}),
        {bone, 1, .5f, 14});
    for (int near = 0; near < 2; ++near) {
        Vec2 at{near ? 4.f : -12.f, -1};
        head.fill(oval(at, near ? 5.5f : 4.6f, 6), {hole, 0, 0});
        if (p.eyes == Eyes::Open) {
            head.glow(at, 6, glow);
            head.fill(oval(at + Vec2{-.8f, 0}, 1.8f, 2.2f), {mix(glow, white, .5f), 0, 0});
        }
    }
    head.fill(curve({{-5, -5}, {-7, -9}, {-7, -9}, {-2.5f, -9}, {-2.5f, -9}}), {hole, 0, 0});
    for (float x : {-7.f, -2.5f, 2.f})
        head.stroke({{x, -13}, {x, -17.5f}}, 1.1f, hole);
    if (a.near()) head.stroke({{9, 16}, {6, 11}, {10, 8}, {8, 4}}, .8f, mix(bone, hole, .6f));
    if (a.pick(6, 2)) {
        head.fill(curve({{-20, 7}, {-20, 7}, {-14, 20}, {1, 26}, {17, 19}, {22, 5}, {22, 5}, {0, 10}}),
            {mix(steel, leather, .35f), 1, .7f});
        head.fill(plank({1, 10}, {1, 29}, 2.4f, 1.6f), {mix(steel, leather, .6f), .8f, .5f});
    }
    reach({8, 18}, p.back, 20);
    headwear(head, a, {0, 22}, 41);
}

static void ghost(const Body& a) {
    float s = a.p.sway;
    Pen b = a.pen.moved({-a.p.step, 16 - 2.5f * a.p.drop}, a.p.lean);
    Paint c = mix(hue(float(a.pick(1, 12)) * 30, .3f, 1), white, .25f),
          glow = hue(float(a.pick(1, 12)) * 30 + 40, .6f, 1);
    b.glow({0, 30}, 52, c.with(.35f));
    b.fill(curve({{-24, 30}, {-20, 50}, {-4, 62}, {14, 57}, {24, 38}, {25, 14}, {36 + 2 * s, -2}, {36 + 2 * s, -2},
               {18 + s, 2}, {11 + s, -7}, {11 + s, -7}, {3, 3}, {-8 + s, -5}, {-8 + s, -5}, {-12, 5}, {-24 + s, 0},
               {-24 + s, 0}, {-22, 14}}),
        {c.with(.93f), 1, .7f, 18});
    if (a.near()) // folds
        for (float x : {-12.f, 2.f, 15.f})
            b.stroke({{x, 16}, {x + 2, 8}, {x + 5 + s, 1}}, 1.1f, mix(c, Paint(0x4a4878u), .35f).with(.6f));
    scarf(b, a, {-5, 19}, 32);
    b.fill(curve({{-22, 34}, {-16, 49}, {-2, 53}, {9, 42}, {9, 26}, {-4, 20}, {-18, 22}}), {0x2c2848u, .7f, 0});
    for (float x : {-13.f, 0.f}) {
        if (a.p.eyes == Eyes::Open) {
            b.glow({x, 37}, 8, glow);
            b.fill(curve({{x - 3.5f, 40}, {x - 3.5f, 40}, {x + 3.5f, 38}, {x + 2, 33}, {x - 3, 34}}),
                {mix(glow, white, .5f), 0, 0});
        }
    }
    b.fill(curve({{-11, 28}, {-5, 26}, {0, 29}, {-5, 23 - 3 * a.p.power}}), {mix(glow, white, .3f), 0, 0});
    for (float x : {-26.f, 20.f})
        b.fill(oval({x - a.p.power * 8, 18 + s}, 6.5f, 5, 30), {c, 1, .6f});
    headwear(b, a, {-3, 60}, 40);
}

static void dragon(const Body& a) {
    Paint c = hue(float(a.pick(1, 12)) * 30, .55f, .72f), pale = mix(c, Paint(0xffecc0u), .7f),
          deep = mix(c, Paint(0x1a1838u), .35f);
    Pen b = a.pen.moved({-a.p.step, -a.p.drop}, a.p.lean * .7f);
    float s = a.p.sway, flap = 14 * std::sin(a.p.sway);
    b.fill(curve({{8, 14}, {26, 6}, {40, 12 + s}, {48, 28 + s}, {48, 28 + s}, {37, 24 + s}, {26, 22}, {12, 32}}), c);
    b.fill(curve({{42, 24 + s}, {42, 24 + s}, {44, 38 + s}, {44, 38 + s}, {54, 28 + s}, {54, 28 + s}}),
        {0xf0b050u, 1, .4f});
    Pen w = b.moved({10, 44}, flap);
    w.fill(curve({{0, 0}, {10, 26}, {30, 40}, {30, 40}, {32, 26}, {42, 22}, {42, 22}, {36, 12}, {40, 2}, {40, 2},
               {22, 2}, {6, -8}}),
        {mix(c, Paint(0xf0b050u), .45f), 1, .6f});
    for (Vec2 to : {Vec2{30, 39}, Vec2{41, 21}, Vec2{39, 3}})
        w.stroke({{2, 0}, to * .55f + Vec2{-1, 2}, to}, 2, deep);
    for (int i = 0; i < 2; ++i) {
        float x = (i ? 9.f : -9.f) - std::sin(a.p.legs[i] / 57.3f) * 13;
        b.fill(limb({i ? 8.f : -8.f, 16}, {x, 6 + a.p.lift[i] + a.p.drop}, 9, 6), i ? c : deep);
        b.fill(oval({x - 3, 4 + a.p.lift[i] + a.p.drop}, 8, 4.5f), i ? c : deep);
    }
    b.fill(curve({{-18, 24}, {-16, 42}, {-6, 52}, {8, 50}, {18, 36}, {18, 20}, {8, 10}, {-10, 10}}), {c, 1, .7f, 14});
    b.fill(curve({{-17, 24}, {-14, 40}, {-6, 46}, {2, 36}, {3, 20}, {-4, 12}, {-12, 13}}), {pale, 0, .3f});
    for (float y : {18.f, 25.f, 32.f})
        b.stroke({{-15, y}, {-6, y - 2}, {2, y}}, 1, mix(pale, deep, .35f));
    if (a.near())
        for (Vec2 at : {Vec2{8, 42}, Vec2{13, 36}, Vec2{8, 30}, Vec2{13, 24}, Vec2{8, 18}}) // scales
            b.stroke({at + Vec2{-2.5f, 1}, at + Vec2{0, -1.2f}, at + Vec2{2.5f, 1}}, .9f, deep);
    scarf(b, a, {-6, 48}, 28);
    Pen h = b.moved({-8, 62}, a.p.head - 8 * a.p.power);
    for (float x : {2.f, 13.f})
        h.fill(curve({{x - 3, 12}, {x + 4, 24}, {x + 14, 29}, {x + 14, 29}, {x + 10, 18}, {x + 5, 9}}),
            {0xfff0d0u, 1, .5f});
    h.fill(curve({{-27, -4}, {-25, 6}, {-14, 9}, {-9, 17}, {4, 20}, {18, 12}, {20, -3}, {10, -14}, {-10, -15},
               {-23, -12}}),
        {c, 1, .6f, 14});
    h.fill(curve({{-25, -7}, {-14, -6}, {-4, -9}, {-4, -9}, {-12, -12 - 7 * a.p.power}, {-22, -11 - 4 * a.p.power}}),
        {0x8a2f3au, .6f, 0});
    for (float x : {-23.f, -19.f})
        h.fill(oval({x, 3}, 1, 1.3f), {dark, 0, 0});
    beadEye(h, a, {-5, 5}, 3.8f, 0xf0b030u);
    headwear(h, a, {2, 20}, 34);
    b.fill(limb({-12, 36}, {-21, 30 + 4 * a.p.power}, 4, 3.4f), c);
    if (a.p.power > .5f) {
        h.glow({-38, -10}, 20, Paint(0xffa040u));
        h.fill(curve({{-26, -9}, {-34, -3}, {-46, -5}, {-58, -12}, {-58, -12}, {-46, -16}, {-34, -16}}),
            {0xffc850u, .6f, .3f});
        h.fill(curve({{-28, -9.5f}, {-36, -7}, {-46, -10}, {-36, -13}}), {0xfff6c8u, 0, 0});
    }
}

static constexpr Being all[] = {{"slime", slime, -2, 27, 84, 58}, {"mushroom", mushroom, 0, 39, 92, 78},
    {"wolf", wolf, -17, 42, 78, 70}, {"boar", boar, -15, 38, 76, 62}, {"bear", bear, -6, 60, 66, 88},
    {"ogre", ogre, -3, 62, 76, 92}, {"golem", golem, -3, 57, 86, 82}, {"skeleton", skeleton, -1, 67, 62, 90, true},
    {"ghost", ghost, 0, 35, 80, 80}, {"dragon", dragon, -7, 62, 76, 90}};
std::span<const Being> monsters() { return all; }
