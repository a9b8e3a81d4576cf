// Icons of skills and states: a bright sign on a dark background, which fills the picture.
#include "engine/paint/things.h"

namespace {
using namespace ink;

struct Sign {
    Pen pen;
    Paint main, pale, deep;
    Ink bright(float light = .7f) const { return {pale, .8f, light, 10}; }
    Ink strong(float light = .8f) const { return {main, 1, light, 12}; }
};

Sign ground(const Thing& t, float natural) { // natural: the hue if none was asked for
    float tone = t.asked ? t.tone : natural;
    Paint c = hue(tone, .62f, .95f), deep = hue(tone + 18, .72f, .3f);
    float w = t.half.x - 1, h = t.half.y - 1;
    t.pen.fill(slab({-w, -h}, {w, h}, 12), {deep, .6f, .5f, 12});
    t.pen.glow({0, 0}, 62, c.with(.85f));
    for (int i = 0; i < 8; ++i) { // rays
        float a = float(i) * .7854f + .3f, r = .07f + .05f * float(i * 5 % 3);
        t.pen.fill({{0, 0}, {std::cos(a - r) * 47, std::sin(a - r) * 47}, {std::cos(a + r) * 47, std::sin(a + r) * 47}},
            {white.with(.10f), 0, 0});
    }
    return {t.pen, c, mix(c, white, .72f), deep};
}

void sparks(const Pen& p, std::initializer_list<Vec2> places, float r, Paint c) {
    for (Vec2 a : places)
        p.fill(star(a, r, r * .35f, 4), {c, 0, 0});
}

void slash(const Thing& t) {
    Sign s = ground(t, 8);
    Vec2 hand{-24, -26};
    Path trail; // the trace of the blade, which comes down from the left
    auto at = [&](float turn, float r) { trail.push_back(hand + Vec2{std::cos(turn), std::sin(turn)} * r); };
    for (int i = 0; i <= 10; ++i)
        at(.55f + float(i) * .13f, 68);
    for (int i = 10; i >= 0; --i)
        at(.55f + float(i) * .13f, 24 + 4.4f * float(i));
    s.pen.fill(trail, {s.pale.with(.85f), 0, .3f});
    Pen p = s.pen.moved(hand, -58);
    p.fill({{-6.5f, 14}, {-6.5f, 56}, {0, 71}, {6.5f, 56}, {6.5f, 14}}, {steel, 1.2f, .9f, 6});
    p.stroke({{-2, 18}, {-2, 55}}, 1.6f, white);
    p.fill(limb({0, -12}, {0, 8}, 4, 4), {leather, 1, .6f});
    p.fill(limb({-14, 12}, {14, 12}, 4.4f, 4.4f), {gold, 1, .8f});
    p.fill(oval({0, -14}, 5.5f, 5.5f), {gold, 1, .8f});
}

void fire(const Thing& t) {
    Sign s = ground(t, 14);
    s.pen.fill(curve({{4, 44}, {4, 44}, {-8, 22}, {-26, 8}, {-30, -14}, {-16, -36}, {4, -40}, {24, -34}, {32, -12},
                   {26, 8}, {18, 22}, {18, 22}, {14, 6}, {8, 20}}),
        s.strong());
    s.pen.fill(curve({{2, 18}, {2, 18}, {-6, 2}, {-17, -12}, {-12, -32}, {3, -37}, {18, -30}, {18, -12}, {10, 0}}),
        {0xffc840u, 0, .4f});
    s.pen.fill(curve({{2, -4}, {2, -4}, {-8, -18}, {-5, -31}, {3, -34}, {11, -29}, {10, -17}}), {0xfff8d0u, 0, 0});
}

void ice(const Thing& t) {
    Sign s = ground(t, 200);
    for (int i = 0; i < 6; ++i) {
        Pen p = s.pen.moved({0, 0}, float(i) * 60);
        p.fill(limb({0, 0}, {0, 36}, 3.6f, 3), s.bright(.4f));
        for (float x : {-1.f, 1.f})
            p.fill(limb({0, 18}, {11 * x, 28}, 2.8f, 2.2f), s.bright(.4f));
    }
    s.pen.fill({{0, 13}, {11, 6}, {11, -6}, {0, -13}, {-11, -6}, {-11, 6}}, {white, .7f, .5f});
}

void thunder(const Thing& t) {
    Sign s = ground(t, 265);
    s.pen.glow({0, 0}, 40, Paint(0xfff0a0u, .8f));
    s.pen.fill({{10, 44}, {-24, -4}, {-5, -4}, {-14, -43}, {26, 12}, {6, 12}, {22, 44}}, {0xffe060u, 1.1f, .6f, 8});
    sparks(s.pen, {{-30, 22}, {32, -18}}, 9, white);
}

void heal(const Thing& t) {
    Sign s = ground(t, 135);
    s.pen.fill({{-11, 36}, {11, 36}, {11, 11}, {36, 11}, {36, -11}, {11, -11}, {11, -36}, {-11, -36}, {-11, -11},
                   {-36, -11}, {-36, 11}, {-11, 11}},
        {0xf4ffecu, 1, .6f, 10});
    s.pen.fill({{-5, 29}, {5, 29}, {5, 5}, {29, 5}, {29, -5}, {5, -5}, {5, -29}, {-5, -29}, {-5, -5}, {-29, -5},
                   {-29, 5}, {-5, 5}},
        {s.main, 0, .3f});
    sparks(s.pen, {{-30, 30}, {32, 28}, {-28, -30}}, 8, white);
}

void guard(const Thing& t) {
    Sign s = ground(t, 215);
    s.pen.fill(curve({{-32, 28}, {0, 39}, {32, 28}, {32, 28}, {30, -8}, {0, -42}, {0, -42}, {-30, -8}, {-32, 28}}),
        {steel, 1, .9f, 8});
    s.pen.fill(curve({{-23, 21}, {0, 29}, {23, 21}, {23, 21}, {21, -6}, {0, -30}, {0, -30}, {-21, -6}, {-23, 21}}),
        s.strong(.9f));
    s.pen.fill({{0, 20}, {0, -20}, {-13, -3}, {-15, 15}}, {white.with(.4f), 0, 0});
}

void poison(const Thing& t) {
    Sign s = ground(t, 95);
    s.pen.fill(curve({{-30, 6}, {-24, 28}, {0, 38}, {24, 28}, {30, 6}, {20, -12}, {18, -30}, {18, -30}, {-18, -30},
                   {-18, -30}, {-20, -12}}),
        s.bright(.6f));
    for (float x : {-12.f, 12.f})
        s.pen.fill(oval({x, 4}, 8, 9, x), {s.deep, 0, 0});
    s.pen.fill({{0, -4}, {-5, -13}, {5, -13}}, {s.deep, 0, 0});
    for (float x : {-8.f, 0.f, 8.f})
        s.pen.stroke({{x, -20}, {x, -30}}, 2.4f, s.deep);
    for (Vec2 at : {Vec2{34, -24}, Vec2{-34, 30}, Vec2{36, 30}})
        s.pen.fill(oval(at, 6, 6), s.strong());
}

void wind(const Thing& t) {
    Sign s = ground(t, 165);
    for (float over : {3.f, 0.f}) {
        Paint c = over > 0 ? s.deep : s.pale;
        s.pen.stroke({{-38, 8}, {0, 10}, {22, 14}, {25, 29}, {12, 34}, {5, 26}}, 7 + over, c);
        s.pen.stroke({{-30, -6}, {10, -5}, {34, -2}, {38, 10}, {31, 15}}, 6 + over, c);
        s.pen.stroke({{-36, -20}, {0, -20}, {16, -25}, {16, -37}, {5, -38}}, 7 + over, c);
    }
}

void volley(const Thing& t) {
    Sign s = ground(t, 32);
    for (float x : {-17.f, 17.f, 0.f}) {
        Pen p = s.pen.moved({x * .9f, x == 0 ? 2.f : -5.f}, -45);
        p.fill(limb({0, -30}, {0, 24}, 2.2f, 2.2f), {wood, .9f, .5f});
        p.fill({{-8, 20}, {0, 39}, {8, 20}, {0, 24}}, {steel, 1, .8f});
        p.fill({{-7, -38}, {0, -32}, {7, -38}, {7, -27}, {0, -20}, {-7, -27}}, {0xf4f0ffu, .9f, .5f});
    }
}

void holy(const Thing& t) {
    Sign s = ground(t, 46);
    Path sun;
    for (int i = 0; i < 24; ++i)
        sun.push_back(Vec2{std::sin(float(i) * .2618f), std::cos(float(i) * .2618f)} * (i % 2      ? 19.f
                                                                                           : i % 4 ? 31.f
                                                                                                   : 43.f));
    s.pen.fill(sun, {0xffe48au, 1, .5f, 8});
    s.pen.fill(oval({0, 0}, 17, 17), {0xfffbe8u, .7f, .6f});
    s.pen.fill({{-3, 11}, {3, 11}, {3, 4}, {9, 4}, {9, -2}, {3, -2}, {3, -12}, {-3, -12}, {-3, -2}, {-9, -2}, {-9, 4},
                   {-3, 4}},
        {0xe8a030u, 0, 0});
}

void darkness(const Thing& t) { // a black sun
    Sign s = ground(t, 285);
    for (int i = 0; i < 12; ++i) {
        Pen p = s.pen.moved({0, 0}, float(i) * 30);
        p.fill({{-6, 20}, {i % 2 ? 3.f : -4.f, i % 2 ? 36.f : 43.f}, {6, 20}}, {s.main, .8f, .5f});
    }
    s.pen.fill(oval({0, 0}, 26, 26), {s.pale, 0, 0});
    s.pen.fill(oval({1.5f, -1.5f}, 24, 24), {0x1a0e30u, 0, .6f, 12});
    s.pen.fill(oval({-9, 9}, 6, 3.4f, 45), {s.pale.with(.5f), 0, 0});
}

void chevrons(const Sign& s, float up, Paint c) {
    for (int i = 0; i < 3; ++i) {
        Pen p = s.pen.moved({0, up * (-24 + 20 * float(i))}, 0, {1, up});
        p.fill({{-29 + 3.f * float(i), -10}, {0, 15}, {29 - 3.f * float(i), -10}, {29 - 3.f * float(i), 4}, {0, 29},
                   {-29 + 3.f * float(i), 4}},
            {mix(c, white, .22f * float(i)), 1, .6f, 8});
    }
}
void up(const Thing& t) { chevrons(ground(t, 20), 1, Paint(0xff9a3cu)); }
void down(const Thing& t) { chevrons(ground(t, 225), -1, Paint(0x6a8cf0u)); }

void stun(const Thing& t) {
    Sign s = ground(t, 250);
    for (float over : {3.5f, 0.f})
        s.pen.stroke({{2, -8}, {10, -2}, {4, 7}, {-10, 5}, {-16, -8}, {-4, -22}, {18, -20}, {28, -2}, {18, 18},
                         {-10, 22}, {-30, 8}},
            6 + over, over > 0 ? s.deep : s.pale);
    for (auto [at, r] : {std::pair{Vec2{-24, 28}, 14.f}, {Vec2{26, 26}, 12.f}, {Vec2{-30, -24}, 11.f}})
        s.pen.fill(star(at, r, r * .45f, 5), {0xffe060u, 1, .7f});
}

// --- all other skills: one of these signs in a colour of its own ---

void petals(const Sign& s, unsigned seed) {
    int arms = 3 + int(seed & 3);
    for (int i = 0; i < arms; ++i)
        s.pen.moved({0, 0}, float(i) * 360 / float(arms))
            .fill(curve({{-3, 4}, {10, 14}, {14, 28}, {2, 42}, {2, 42}, {0, 26}, {-8, 14}}), s.bright());
    s.pen.fill(oval({0, 0}, 11, 11), {white, .8f, .6f});
}

void claws(const Sign& s, unsigned seed) {
    Pen p = s.pen.moved({0, 0}, seed & 1 ? 38 : -38);
    for (float x : {-20.f, 0.f, 20.f}) {
        float h = x == 0 ? 42 : 33;
        p.fill(curve({{x - 2, -h}, {x - 2, -h}, {x - 6, 0}, {x + 2, h}, {x + 2, h}, {x + 7, 0}}), s.bright());
    }
}

void nova(const Sign& s, unsigned seed) {
    int points = 5 + int(seed % 4);
    s.pen.fill(star({0, 0}, 42, 18, points), s.strong());
    s.pen.fill(star({0, 0}, 21, 9, points), {white, 0, 0});
}

void blades(const Sign& s, unsigned) {
    for (float side : {-1.f, 1.f}) {
        Pen p = s.pen.moved({0, -4}, side * 40);
        p.fill({{-6, -14}, {-6, 30}, {0, 46}, {6, 30}, {6, -14}}, s.bright());
        p.fill(limb({-13, -15}, {13, -15}, 4, 4), {gold, 1, .8f});
        p.fill(limb({0, -34}, {0, -19}, 3.6f, 3.6f), {leather, 1, .6f});
    }
}

void meteor(const Sign& s, unsigned) {
    s.pen.fill(curve({{40, 42}, {40, 42}, {6, 24}, {-28, 2}, {-30, -24}, {-8, -36}, {14, -24}, {28, 4}}),
        {s.main, .8f, .5f});
    s.pen.fill(curve({{22, 22}, {22, 22}, {-2, 12}, {-22, -4}, {-22, -22}, {-6, -30}, {8, -20}, {16, 0}}),
        {s.pale, 0, .5f});
    s.pen.fill({{-23, -10}, {-14, 1}, {-2, -1}, {4, -12}, {-2, -24}, {-15, -26}, {-23, -20}}, {s.deep, 1, .9f});
    sparks(s.pen, {{-24, 28}, {30, -24}}, 8, s.pale);
}

void spell(const Thing& t) {
    static constexpr void (*signs[])(const Sign&, unsigned) = {petals, claws, nova, blades, meteor};
    signs[(t.seed >> 9) % std::size(signs)](ground(t, t.tone), t.seed >> 4);
}

constexpr Kind all[] = {{"slash", slash}, {"fire", fire}, {"ice", ice}, {"thunder", thunder}, {"heal", heal},
    {"guard", guard}, {"poison", poison}, {"wind", wind}, {"volley", volley}, {"holy", holy}, {"dark", darkness},
    {"up", up}, {"down", down}, {"stun", stun}, {"magic", spell}};
} // namespace

std::span<const Kind> skills() { return all; }
