// Effects, buttons and signs of fights. The backgrounds are in FieldArt.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
constexpr float turn = 6.2831853f;

void firefly(const Thing& t) {
    t.pen.glow({0, 0}, 50, Paint(0xffc860u, .7f));
    t.pen.glow({0, 0}, 22, Paint(0xffecb0u, .9f));
    t.pen.fill(oval({0, 0}, 9, 9), {0xfffbe0u, 0, 0});
}

// --- critical and great blows: darkness around the blow, light in the middle ---

void embers(const Pen& p, float r) { // thrown out by the blow; near ones are large and faint
    Luck next{41};
    for (int i = 0; i < 70; ++i) {
        float a = next(0, turn), far = next(.16f, .8f) * r, size = next(.0016f, .0042f) * r;
        Vec2 at{std::cos(a) * far * .8f, std::sin(a) * far};
        if (i % 8 == 0) {
            p.fill(oval(at, size * 5, size * 5), {Paint(0xffb070u, .16f), 0, 0});
        } else {
            p.glow(at, size * 4.5f, Paint(0xff9a50u, .6f));
            p.fill(oval(at, size, size), {Paint(0xffecc0u), 0, 0});
        }
    }
}

void black(const Thing& t) { // dark except around the middle
    const Pen& p = t.pen;
    float r = std::min(t.half.x, t.half.y), lit = r * .54f;
    p.area(box(t.half * -1, t.half), [=](Vec2 at) {
        float far = std::hypot(at.x, at.y) / r;
        return Paint(0x080a26u, std::clamp((far - .12f) * 1.3f, 0.f, .56f));
    });
    Pen flat = p.moved({0, 0}, 26, {1, .66f});
    flat.area(oval({0, 0}, lit, lit), outwards({0, 0}, lit,
                                          {Paint(0xffe08au, .95f), Paint(0xffb860u, .92f), Paint(0xf0705cu, .75f),
                                              Paint(0x9a4a9au, .4f), Paint(0x7a3a9au, 0)}));
    p.beams({0, 0}, r * .95f, 26, Paint(0xa060e0u, .3f));
    p.beams({0, 0}, r * .6f, 26, Paint(0xff9a70u, .4f));
    p.beams({0, 0}, r * .42f, 44, Paint(0xfff0c0u, .5f));
    p.glow({0, 0}, r * .24f, Paint(0xfff0b0u, .8f));
    embers(p, r);
}

// A trail in the air: thin at its start, with layers from rim to core.
void swipe(const Thing& t, Paint rim, Paint body, Paint core, float bow) {
    const Pen& p = t.pen;
    float w = t.half.x * .98f, h = t.half.y * .9f;
    struct Skin {
        float part;
        Paint color;
    };
    for (auto skin : {Skin{1, rim}, Skin{.72f, body}, Skin{.42f, core}, Skin{.16f, white}}) {
        Path out;
        for (int back = 0; back < 2; ++back) {
            for (int i = 0; i <= 40; ++i) {
                float k = float(back ? 40 - i : i) / 40,
                      wide = k < .78f ? std::pow(k / .78f, .9f) : std::pow((1 - k) / .22f, .7f);
                float y =
                    bow * h * std::sin(k * turn / 2) + (back ? -.5f : .8f) * skin.part * wide * h * (1 - std::abs(bow));
                out.push_back({(k * 2 - 1) * w, y - bow * h * .4f});
            }
        }
        p.area(out, skin.color, skin.color, 0, 1);
    }
}
void way(const Thing& t) { swipe(t, Paint(0xff6a30u, .3f), Paint(0xff9a40u, .5f), Paint(0xffdc8au, .8f), .2f); }
void counter(const Thing& t) { swipe(t, Paint(0xff8a20u, .5f), Paint(0xffb43cu, .8f), Paint(0xffe48au), .55f); }
void cut(const Thing& t) { // white mark left by a blade
    Path out;
    float w = t.half.x * .92f, h = t.half.y * .92f;
    for (auto [in, c] : {std::pair{0.f, Paint(0xffc860u, .5f)}, {.08f, Paint(0xfff0c0u, .9f)}, {.17f, white}}) {
        out.clear();
        for (int i = 0; i <= 32; ++i) {
            float a = (-.22f + .44f * float(i) / 32) * turn;
            out.push_back({std::cos(a) * w * (1 - in) + w * .05f - w * .2f, std::sin(a) * h * (1 - in)});
        }
        for (int i = 32; i >= 0; --i) {
            float a = (-.22f + .44f * float(i) / 32) * turn;
            out.push_back({std::cos(a) * w * (.52f + in) - w * .16f, std::sin(a) * h * (1 - in)});
        }
        t.pen.area(out, c, c, 0, 1);
    }
}

void thrust(const Thing& t) { // a blunt cone of air and dust that points right
    const Pen& p = t.pen;
    float w = t.half.x, h = t.half.y;
    p.area(curve({{-w, -h * .2f}, {-w * .2f, h * .7f}, {w * .6f, h * .5f}, {w * .94f, 0}, {w * .6f, -h * .5f},
               {-w * .2f, -h * .7f}}),
        along({w, 0}, {-w, 0}, {Paint(0xe8f4ffu, .75f), Paint(0xb8d4f8u, .35f), Paint(0xb8d4f8u, 0)}));
    for (float r : {.9f, .66f, .4f})
        p.stroke({{w * (r - .3f), h * .75f * r}, {w * r, h * .35f * r}, {w * (r + .04f), 0}, {w * r, -h * .35f * r},
                     {w * (r - .3f), -h * .75f * r}},
            3.2f * r, white.with(.8f));
    Luck next{3};
    for (int i = 0; i < 11; ++i) {
        float r = next(7, 17);
        p.fill(oval({next(-w * .9f, w * .2f), next(-h * .9f, -h * .45f)}, r, r * .8f),
            {Paint(0xe0d4ccu, .5f), 0, .5f, 6});
    }
}

// Widens a line: `wide` at its start, a point at its end.
Path tapering(const Path& way, float wide) {
    Path out, back;
    for (size_t i = 0; i < way.size(); ++i) {
        const Vec2 on = way[std::min(i + 1, way.size() - 1)] - way[i ? i - 1 : 0];
        const float half = wide * .5f * (1 - float(i) / float(way.size() - 1)) / std::max(on.length(), .01f);
        const Vec2 aside{-on.y * half, on.x * half * .6f}; // flattened, as it lies on the ground
        out.push_back(way[i] + aside);
        back.push_back(way[i] + aside * -1);
    }
    out.insert(out.end(), back.rbegin(), back.rend());
    return out;
}

// Glowing cracks in the ground, from the middle of the upper edge towards the viewer.
void quake(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    const Vec2 heart{0, h * .8f};
    const Paint glow(0xffb84cu), deep(0x2c2448u);
    struct Crack {
        Path way;
        float wide;
    };
    std::vector<Crack> cracks;
    Luck next{29};
    constexpr int many = 11, bends = 8;
    for (int i = 0; i < many; ++i) {
        const float a = (-186 + 192 * (float(i) + next(.3f, .7f)) / many) / 57.3f;
        Path way{heart};
        for (int k = 1; k <= bends; ++k) {
            const float part = float(k) / bends * next(.94f, 1.04f);
            const Vec2 at = heart + Vec2{std::cos(a) * w * .98f, std::sin(a) * h * 1.7f} * part;
            way.push_back(at + Vec2{next(-1, 1) * w * .03f, next(-1, 1) * h * .04f});
            if (k == 2 || k == 4 || k == 6) { // a branch
                const Vec2 from = way.back(), out{(std::cos(a) + next(-.8f, .8f)) * w * .2f, -next(.02f, .2f) * h};
                cracks.push_back({{from, from + out * .5f + Vec2{next(-6, 6), next(-5, 5)}, from + out}, w * .012f});
            }
        }
        cracks.push_back({way, w * .03f});
    }
    const Path disc = oval({0, 0}, 50, 50);
    p.moved(heart + Vec2{0, -h * .3f}, 0, {w / 52, h / 70})
        .area(disc, outwards({0, 0}, 50, {glow.with(.6f), glow.with(.28f), glow.with(0)}));
    auto draw = [&](float part, Paint c) {
        for (auto& crack : cracks)
            p.fill(tapering(crack.way, crack.wide * part), {c, 0, 0});
    };
    draw(3.4f, glow.with(.16f));
    draw(1.7f, deep.with(.9f));
    draw(1, glow);
    draw(.5f, mix(glow, white, .8f));
    for (int i = 0; i < 22; ++i) { // flying chips of stone
        const float a = next(-178, -2) / 57.3f, far = next(.12f, .9f), r = w * next(.006f, .015f);
        const Vec2 at = heart + Vec2{std::cos(a) * w * far, std::sin(a) * h * 1.5f * far + h * .1f};
        p.moved(at, next(0, 360))
            .fill({{-r, -r * .6f}, {-r * .5f, r * .7f}, {r * .8f, r * .5f}, {r, -r * .4f}}, {0x7c7ea8u, .35f, .7f, 3});
    }
}

// --- missiles; they fly to the right ---

void shaft(const Thing& t) { // a thin straight line with a head
    const Pen& p = t.pen;
    float w = t.half.x, h = t.half.y;
    p.area({{-w, 0}, {w * .8f, h * .32f}, {w * .8f, -h * .32f}},
        along({w * .8f, 0}, {-w, 0}, {white, white.with(.7f), white.with(0)}));
    p.fill({{w * .76f, h * .8f}, {w, 0}, {w * .76f, -h * .8f}, {w * .82f, 0}}, {0xf4f8ffu, .5f, .4f});
}
void orb(const Thing& t) { // a ball with a tail
    const Pen& p = t.pen;
    float w = t.half.x, h = t.half.y, x = w - h;
    p.area(curve({{-w, 0}, {-w, 0}, {x, h * .8f}, {x + h * .4f, h * .5f}, {x + h * .4f, -h * .5f}, {x, -h * .8f}}),
        along({x, 0}, {-w, 0}, {t.main.with(.9f), t.main.with(.5f), t.main.with(0)}));
    p.glow({x, 0}, h, mix(t.main, white, .3f));
    p.fill(oval({x, 0}, h * .66f, h * .66f), {mix(t.main, white, .15f), 0, .9f, h * .4f});
    p.fill(oval({x + h * .1f, h * .1f}, h * .36f, h * .36f), {white, 0, 0});
    Luck next{t.seed | 1};
    for (int i = 0; i < 6; ++i) {
        float r = next(3, 7);
        p.fill(star({next(-w * .8f, x), next(-h * .7f, h * .7f)}, r, r * .3f, 4), {white.with(.9f), 0, 0});
    }
}

// --- effects on a fighter ---

void splash(const Thing& t) { // behind the largest numbers
    Path out;
    Luck next{21};
    for (int i = 0; i < 36; ++i) {
        float a = float(i) * .17453f, r = i % 2 ? next(.62f, .72f) : next(.86f, 1);
        out.push_back({std::cos(a) * r * t.half.x, std::sin(a) * r * t.half.y});
    }
    Path in;
    for (Vec2 v : out)
        in.push_back(v * .9f);
    t.pen.fill(out, {Paint(0xffd070u), 0, 0});
    t.pen.fill(in, {Paint(0xb01f2cu), 0, .6f, 16});
}
void ward(const Thing& t) { // a pale blue shield: an effect was blocked
    const Pen& p = t.pen;
    Path out =
        curve({{0, 48}, {0, 48}, {-34, 36}, {-38, 0}, {-22, -32}, {0, -48}, {0, -48}, {22, -32}, {38, 0}, {34, 36}});
    p.glow({0, 0}, 50, Paint(0x90ccffu, .5f));
    p.area(out, along({-30, 40}, {30, -40}, {Paint(0xf0faffu, .85f), Paint(0x8cc4ffu, .5f), Paint(0x5a9cf0u, .65f)}));
    p.fill(out, {white.with(.95f), 0, 0},
        curve({{0, 42}, {0, 42}, {-29, 31}, {-33, 0}, {-19, -28}, {0, -42}, {0, -42}, {19, -28}, {33, 0}, {29, 31}}));
    p.stroke({{0, 34}, {0, -34}}, 2.4f, white.with(.7f));
    p.stroke({{-24, 6}, {24, 6}}, 2.4f, white.with(.7f));
}
void column(const Thing& t) { // light around a revived fighter
    float w = t.half.x, h = t.half.y;
    Pen p = t.pen.light();
    p.area(box({-w, -h}, {w, h}), [=](Vec2 at) {
        float side = std::max(0.f, 1 - std::abs(at.x) / (w * .8f)), up = (at.y + h) / (2 * h);
        return Paint(0xffe6a0u, side * side * (1 - up) * 1.1f);
    });
    t.pen.moved({0, -h * .86f}, 0, {1, .26f}).glow({0, 0}, w, Paint(0xfff4d0u, .9f));
    Luck next{15};
    for (int i = 0; i < 16; ++i) {
        float r = next(3, 8);
        t.pen.fill(star({next(-w * .6f, w * .6f), next(-h * .8f, h * .7f)}, r, r * .26f, 4),
            {white.with(next(.5f, 1)), 0, 0});
    }
}
void streaks(const Thing& t) { // speed lines of a fighter who has dodged
    float w = t.half.x, h = t.half.y;
    Luck next{8};
    for (int i = 0; i < 9; ++i) {
        float y = -h + 2 * h * (float(i) + .5f) / 9, from = next(-w, -w * .2f), to = next(w * .2f, w);
        t.pen.area({{from, y}, {to, y + 2.6f}, {to, y - 2.6f}},
            along({to, 0}, {from, 0}, {Paint(0xe6eeffu), Paint(0xa4b2dau, 0)}));
    }
}
void warmth(const Thing& t) { // on the ground, around fighters who are healed
    Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    p.area(oval({0, 0}, 49, 49),
        outwards({0, 0}, 49,
            {Paint(0xffdc80u, .5f), Paint(0xffd070u, .35f), Paint(0xffc860u, .3f), Paint(0xffc860u, 0)}));
    for (float r : {44.f, 36.f})
        p.fill(oval({0, 0}, r, r), {Paint(0xfff2b8u, .8f), 0, 0}, oval({0, 0}, r - .9f, r - .9f));
}

// --- signs of buffs, shown at the feet ---

void lasting(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(oval({0, 0}, 47, 47), {mix(t.main, dark, .45f), .4f, .4f});
    p.fill(oval({0, 0}, 38, 38), {mix(t.main, white, .12f), 0, .8f, 18});
    switch (t.number) { // the shape
    case 1: return p.fill({{8, 32}, {-18, -4}, {-2, -4}, {-10, -32}, {20, 6}, {3, 6}}, {0xfff6b8u, 0, .5f}); // a spark
    case 2: return p.fill(star({0, 0}, 34, 9, 6), {white, 0, .3f});                                          // ice
    case 3: return p.fill(star({0, -2}, 32, 14, 5), {0xffe468u, 0, .6f});                                    // dizzy
    case 4: // burning, poisoned
        return p.fill(curve({{4, 34}, {4, 34}, {-22, 4}, {-18, -24}, {0, -30}, {20, -22}, {20, 4}, {8, 12}}),
            {0xfff0c0u, 0, .6f});
    case 5:
        return p.fill({{-26, 14}, {0, -26}, {26, 14}, {9, 14}, {9, 30}, {-9, 30}, {-9, 14}}, {white, 0, .4f}); // less
    case 6:
        return p.fill({{-26, -12}, {0, 28}, {26, -12}, {9, -12}, {9, -30}, {-9, -30}, {-9, -12}},
            {white, 0, .4f}); // more
    case 7:                   // a shield
        return p.fill(curve({{0, 32}, {0, 32}, {-26, 24}, {-24, -8}, {0, -32}, {0, -32}, {24, -8}, {26, 24}}),
            {white, 0, .6f});
    default: return p.fill(oval({0, 0}, 20, 20), {0xfff2c0u, 0, .8f}); // a light
    }
}

// --- buttons and bands ---

void pauseSign(const Thing& t) {
    for (float x : {-22.f, 22.f})
        t.pen.fill(slab({x - 13, -38}, {x + 13, 38}, 7), {white, 1.4f, .5f, 8});
}
void playSign(const Thing& t) { t.pen.fill(rounded({{-26, -38}, {38, 0}, {-26, 38}}, 6), {white, 1.4f, .5f, 8}); }
void againSign(const Thing& t) {                                      // a circular arrow, counterclockwise
    constexpr float outside = 38, inside = 23, from = 120, to = -170; // degrees
    Path ring;
    for (int i = 0; i <= 48; ++i) { // along the outside and back along the inside
        const float a = std::lerp(from, to, float(i <= 24 ? i : 48 - i) / 24) / 57.3f, r = i <= 24 ? outside : inside;
        ring.push_back({std::cos(a) * r, std::sin(a) * r});
    }
    t.pen.fill(ring, {white, 1.4f, .5f, 6});
    t.pen.fill({{-26, 46}, {-4, 6}, {-43, 11}}, {white, 1.4f, .5f, 6});
}
void pointer(const Thing& t) { // points down
    t.pen.glow({0, 0}, 50, Paint(0xffe080u, .6f));
    t.pen.fill({{-14, 44}, {14, 44}, {14, 2}, {36, 2}, {0, -44}, {-36, 2}, {-14, 2}}, {gold, 2, .9f, 10});
}
void band(const Thing& t) { // the dark band at the beginning, from edge to edge
    const Pen& p = t.pen;
    float w = t.half.x, h = t.half.y;
    p.area(box({-w, -h * .8f}, {w, h * .8f}),
        along({0, h}, {0, -h}, {Paint(0x141a48u, .92f), Paint(0x2a2468u, .92f), Paint(0x0c1030u, .94f)}));
    p.inside(box({-w, -h * .8f}, {w, h * .8f})).beams({0, 0}, w, 44, Paint(0x8a90f0u, .2f));
    for (float s : {-1.f, 1.f}) {
        p.area(box({-w, s * h * .8f - 2.6f}, {w, s * h * .8f + 2.6f}),
            along({-w, 0}, {w, 0}, {gold.with(.1f), Paint(0xffecb0u), gold.with(.1f)}));
        p.area(box({-w, s * h * .7f - .9f}, {w, s * h * .7f + .9f}),
            along({-w, 0}, {w, 0}, {gold.with(0), gold.with(.8f), gold.with(0)}));
    }
}
void call(const Thing& t) { // 330 by 84: a side's banner for names of skills
    const Pen& p = t.pen;
    float w = t.half.x, h = t.half.y;
    Paint deep = t.number == 2 ? Paint(0x7a1c34u) : Paint(0x1c3488u),
          bright = t.number == 2 ? Paint(0xe0505cu) : Paint(0x4a7cf0u);
    auto band = [&](float in) {
        return Path{{-w, -h + in}, {-w, h - in}, {w * .84f, h - in}, {w - in, 0}, {w * .84f, -h + in}};
    };
    p.area(band(h * .14f), along({-w, 0}, {w, 0}, {gold, gold, gold.with(.7f)}));
    p.area(band(h * .22f), along({-w, 0}, {w, 0}, {bright, deep, deep.with(.94f)}));
    p.inside(band(h * .22f)).beams({-w * .6f, 0}, w * 1.8f, 30, white.with(.12f));
}
void strip(const Thing& t) { // 209 by 117: behind the attacker's eyes
    const Pen& p = t.pen;
    float w = t.half.x, h = t.half.y;
    Path in{{-w + 10, -h + 14}, {-w + 26, h - 8}, {w - 8, h - 14}, {w - 24, -h + 8}};
    p.fill({{-w + 3, -h + 9}, {-w + 20, h - 2}, {w - 1, h - 9}, {w - 17, -h + 2}}, {Paint(0xffd878u), 1, .6f, 4});
    p.area(in, Paint(0xa01c38u), Paint(0xffb84au), -h, h);
    p.inside(in).beams({-14, -2}, 130, 30, Paint(0xfff0a8u, .8f));
    p.inside(in).glow({-14, 0}, 60, Paint(0xfff0b0u, .8f));
}

// --- the victory ---

void flagAt(const Pen& p) { // a blue flag with a rising sun
    p.fill(limb({2, -50}, {2, 46}, 1.6f, 1.6f), {wood, .3f, .7f});
    p.fill(star({2, 48}, 4, 2, 4), {gold, .3f, .8f});
    p.fill(curve({{1, 43}, {1, 43}, {-12, 46}, {-24, 41}, {-44, 45}, {-44, 45}, {-37, 31}, {-46, 13}, {-46, 13},
               {-28, 9}, {-13, 14}, {1, 11}, {1, 11}}),
        {0x3f66d8u, .35f, .9f, 9});
    p.stroke({{1, 40.6f}, {-12, 43.6f}, {-24, 38.6f}, {-40, 42}}, 1.2f, gold);
    p.stroke({{1, 13.4f}, {-13, 16.4f}, {-28, 11.6f}, {-42, 15}}, 1.2f, gold);
    kit::sign(p, {-20, 27}, 13, kit::Sun, 0xffdc70u);
}
void flag(const Thing& t) { flagAt(t.pen); }
void fallenFlag(const Thing& t) {
    kit::pool(t.pen, {0, -14}, 90, Paint(0x0a0c20u, .6f));
    flagAt(t.pen.moved({2, -2}, 76, {.86f, .86f}));
}

void cloth(const Thing& t) { // lies in front of the flag, with the loot on it
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    p.moved({0, -h * .12f}, 0, {w / 50, h / 50}).glow({0, 0}, 52, Paint(0x241a3au, .5f));
    auto sheet = [&](float in) {
        const float x = w * .97f - in * 1.5f, back = w * .76f - in, y = h * .82f - in * .7f;
        return curve({{-back, y}, {-back, y}, {-back * .4f, y + h * .05f}, {back * .4f, y - h * .04f}, {back, y},
            {back, y}, {x * .93f, 0}, {x, -y * .86f}, {x, -y * .86f}, {x * .5f, -y * 1.02f}, {0, -y * .9f},
            {-x * .5f, -y * 1.03f}, {-x, -y * .86f}, {-x, -y * .86f}, {-x * .91f, 0}});
    };
    p.fill(sheet(0), {0xf0c45cu, 1.2f, .7f, 8});
    p.fill(sheet(7), {0x3558c8u, .4f, .8f, 20});
    const Pen in = p.inside(sheet(7));
    Luck next{12};
    for (int i = 0; i < 9; ++i) { // folds
        const float x = w * (-.86f + .215f * float(i)) + next(-9, 9), wide = next(8, 20);
        in.area({{x * .8f, h}, {x * .8f + wide * .5f, h}, {x + wide, -h}, {x - wide * .4f, -h}},
            i % 2 ? Paint(0x1c2f84u, .32f) : white.with(.11f), i % 2 ? Paint(0x1c2f84u, .4f) : white.with(.16f), -h, h);
    }
    in.moved({0, -h * .04f}, 0, {1, .42f}).glow({0, 0}, w * .7f, Paint(0xffe9a8u, .45f));
}

void lootLight(const Thing& t) { // rises from two heaps of loot
    const float w = t.half.x, h = t.half.y;
    t.pen.area(box({-w, -h}, {w, h}), [=](Vec2 at) {
        const float up = (at.y + h) / (2 * h), heap = .42f * w;
        const float side = std::abs(std::abs(at.x) - heap) / (w * (.3f + .28f * up));
        const float ray = .66f + .34f * std::sin((std::abs(at.x) - heap) / (w * (.3f + .5f * up)) * 15);
        const float strong = std::pow(std::max(0.f, 1 - side), 1.4f) * std::pow(1 - up, 1.4f) * kit::smooth(0, .2f, up);
        return Paint(0xffd98au, .75f * ray * strong);
    });
}

void wonStar(const Pen& pen, float r, Luck& next) { // a star that stands for experience
    const float turn = next(-34, 34), large = r * next(.92f, 1.28f);
    pen.moved({0, 0}, turn)
        .fill(star({0, 0}, large, large * .5f, 5),
            {mix(Paint(0x3f9cf0u), Paint(0xd4f4ffu), next(0, .85f)), 1, 1, r * .5f});
}

void heap(const Thing& t) { // t.number: 1 coins, 2 experience
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y, r = w * .122f;
    const bool coins = t.number == 1;
    const kit::Piece piece = coins ? kit::coin : wonStar;
    p.moved({0, -h * .62f}, 0, {1, .3f}).glow({0, 0}, w, Paint(0x101848u, .85f));
    p.glow({0, -h * .1f}, h, coins ? Paint(0xffd060u, .45f) : Paint(0x8ad0ffu, .6f));
    Luck next{coins ? 5u : 8u};
    for (Vec2 at : {Vec2{-.9f, -.58f}, {.9f, -.6f}, {-.72f, -.76f}, {.66f, -.8f}, {.1f, -.86f}})
        piece(p.moved({at.x * w, at.y * h}), r, next);
    kit::heap(p, {0, -h * .62f}, {w * .76f, h * 1.16f}, r, next.r, piece);
    for (Vec2 at : {Vec2{-.36f, .1f}, Vec2{.34f, -.2f}, Vec2{.06f, .52f}})
        p.fill(star({at.x * w, at.y * h}, r * 1.5f, r * .22f, 4), {white, 0, 0});
}

void pennant(const Thing& t) { // t.number: 1 our side, 2 the other
    const Paint c = t.number == 2 ? Paint(0xd8343eu) : Paint(0x2a58d8u);
    const float w = t.half.x, h = t.half.y;
    t.pen.fill({{-w * .96f, h * .96f}, {w * .96f, h * .96f}, {0, -h * .98f}}, {0xffdc88u, 0, 0});
    t.pen.fill({{-w * .66f, h * .8f}, {w * .66f, h * .8f}, {0, -h * .62f}}, {c, 0, .6f, w * .5f});
}

void beaten(const Thing& t) { // darkens the loser's half of the heading
    float w = t.half.x, h = t.half.y;
    t.pen.area({{w, h}, {-w, h}, {-w + 21, -h}, {w, -h}}, Paint(0x15182eu, .66f), Paint(0x15182eu, .66f), 0, 1);
}

void wreath(const Thing& t) { // wings behind the word, and laurel below
    Pen p = t.pen.moved({0, 0}, 0, {.5f, .5f});
    for (float side : {-1.f, 1.f}) {
        Pen q = p.moved({0, 0}, 0, {side, 1});
        for (int row = 0; row < 3; ++row) {
            for (int i = 0; i < 9; ++i) {
                float k = float(i) / 8, long_ = row == 0 ? 26 + 26 * k : row == 1 ? 19 + 18 * k : 11 + 10 * k;
                Paint c(row == 0 ? 0xffb84au : row == 1 ? 0xffdc8au : 0xfff8e4u);
                q.moved({32 + 26 * k, -16 + 24 * k}, -152 + 108 * k * k + 7 * float(row))
                    .fill(curve({{-2.4f, -1}, {-4.4f, long_ * .55f}, {-1.6f, long_}, {-1.6f, long_},
                              {3.8f, long_ * .72f}, {2.6f, -1}}),
                        {c, .22f, .7f, 4});
            }
        }
        for (int i = 0; i < 8; ++i) {
            float a = (-90 + 9.5f * float(i)) / 57.3f;
            Vec2 at{std::cos(a) * 62, std::sin(a) * 36 + 2};
            q.moved(at, a * 57.3f + 30)
                .fill(curve({{0, -3}, {0, -3}, {-4.4f, 4}, {0, 12}, {0, 12}, {4.4f, 4}}), {0x3f9a54u, .22f, .8f, 4});
            q.moved(at, a * 57.3f - 30)
                .fill(curve({{0, -2}, {0, -2}, {-3.6f, 4}, {0, 10}, {0, 10}, {3.6f, 4}}), {0x78c468u, .22f, .8f, 4});
        }
    }
    p.fill(oval({0, -35}, 8, 8), {gold, .25f, .9f, 3});
    p.fill(oval({0, -35}, 5.6f, 5.6f), {0x3f7ae8u, .2f, .9f, 4});
    p.fill(star({0, -35}, 4.2f, 1.4f, 8), {0xfff2c0u, 0, 0});
}

void stars(const Thing& t) { // around the word
    Luck next{17};
    for (int i = 0; i < 44; ++i) {
        float a = next(0, turn), far = next(.62f, 1), r = next(1.4f, 4.6f) * 1.2f;
        Vec2 at{std::cos(a) * far * t.half.x * .95f, std::sin(a) * far * t.half.y * .92f};
        if (i % 3) {
            t.pen.moved(at, next(0, 72))
                .fill(star({0, 0}, r, r * .46f, 5), {i % 2 ? gold : Paint(0xfff2c0u), .5f, .8f, 2});
        } else {
            t.pen.glow(at, r * 1.6f, Paint(0xfff2c0u, .8f));
            t.pen.fill(star(at, r * 1.5f, r * .18f, 4), {white, 0, 0});
        }
    }
}

void longShadow(const Thing& t) { // falls towards the viewer, as the sun is behind the fighter
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    const Paint shade(0x2a2450u);
    for (int i = 0; i < 9; ++i)
        p.moved({0, 30 - 8 * float(i)}, 0, {.62f + .04f * float(i), .42f})
            .glow({0, 0}, 50, shade.with(.24f - .026f * float(i)));
    const Path disc = oval({0, 0}, 50, 50); // darkest below the feet; otherwise the figure would seem to float
    p.moved({0, 33}, 0, {.64f, .26f})
        .area(disc, outwards({0, 0}, 50, {shade.with(.62f), shade.with(.5f), shade.with(0)}));
}

constexpr Kind things[] = {{"battleBlack", black, Kind::Icon, true}, {"battleWay", way}, {"battleCounter", counter},
    {"battleCut", cut}, {"battleThrust", thrust}, {"battleQuake", quake}, {"battleShaft", shaft}, {"battleOrb", orb},
    {"battleSplash", splash}, {"battleWard", ward}, {"battleColumn", column, Kind::Icon, true},
    {"battleStreaks", streaks}, {"battleWarmth", warmth, Kind::Icon, true}, {"battleLasting", lasting},
    {"battlePause", pauseSign}, {"battlePlay", playSign}, {"battlePoint", pointer}, {"battleBand", band},
    {"battleFirefly", firefly}, {"battleStrip", strip}, {"battleCall", call}, {"battleFlag", flag},
    {"battleFallenFlag", fallenFlag}, {"battleWreath", wreath}, {"battleBeaten", beaten}, {"battleCloth", cloth},
    {"battleLootLight", lootLight, Kind::Icon, true}, {"battleHeap", heap}, {"battlePennant", pennant},
    {"battleAgain", againSign}, {"battleStars", stars}, {"longShadow", longShadow, Kind::Icon, true}};
} // namespace

FeatureArt BattleArt() { return {.things = things}; }
