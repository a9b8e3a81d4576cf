// Rooms, fairs and their visitors.
#include "engine/paint/kit.h"
#include "engine/paint/people/body.h"

namespace kit {
using namespace ink;
static const Paint night(0x14183cu), cream(0xfff4dcu);

// --- people ---

void crowd(const Pen& pen, Vec2 from, Vec2 to, float high, int many, unsigned seed, Paint cloth) {
    static constexpr unsigned hairs[] = {0x6a4230, 0xe0b050, 0x3a3048, 0xb85a30, 0xd8d8e4},
                              skins[] = {0xf4c8a0, 0xb07850},
                              own[] = {0x4a68b8, 0xb84a50, 0x4a9068, 0xc88a3c, 0x8a5aa8};
    Luck next{seed * 77 + 5};
    auto any = [&](auto& of) { return Paint(of[int(next(0, float(std::size(of)) - .01f))]); };
    for (int i = 0; i < many; ++i) {
        const float k = many > 1 ? float(i) / float(many - 1) : .5f, size = high * next(.92f, 1.08f) / 100;
        const Vec2 feet = from + (to - from) * k + Vec2{next(-.1f, .1f), next(-.06f, .06f)} * high;
        const Paint wears = cloth.a > 0 ? mix(cloth, i % 2 ? white : night, next(0, .16f)) : any(own);
        Figure f{.kind = "folk", .seed = unsigned(next(0, 1e9f))};
        Pose pose = poseOf(f, next(0, 1) < .6f ? "cheer" : "stand", int(next(0, 7.9f)));
        const Body one{pen.moved(feet, 0, {next(0, 1) < .5f ? -size : size, size}), f, pose,
            {wears, mix(wears, white, .5f), gold}, any(skins), any(hairs), dark, next(0, 1) < .5f, true};
        people()[0].draw(one);
    }
}

// --- hanging things ---

void curtain(const Pen& pen, Vec2 at, float w, float h, Paint c) {
    const Pen p = pen.moved(at, 0, {w < 0 ? -1.f : 1.f, 1});
    const float line = std::min(2.f, h / 120), tie = h * .64f;
    w = std::abs(w);
    auto there = [&](float k, float down) { // k: 0 at the wall, 1 at the edge; it is narrow where it is tied
        return Vec2{k * w * (1 - .72f * smooth(0, tie, down) + .3f * smooth(tie, h, down)), -down};
    };
    auto strip = [&](float from, float to) {
        Path out;
        for (int i = 0; i <= 20; ++i)
            out.push_back(there(to, h * float(i) / 20));
        for (int i = 20; i >= 0; --i)
            out.push_back(there(from, h * float(i) / 20));
        return out;
    };
    p.fill(strip(0, 1), {c, line, 0});
    constexpr int folds = 6;
    for (int i = 0; i < folds; ++i) { // each fold has a light and a dark side
        const float from = float(i) / folds, each = 1.f / folds;
        p.area(strip(from, from + each * .34f), white.with(.14f), white.with(.05f), -h, 0);
        p.area(strip(from + each * .62f, from + each), night.with(.4f), night.with(.22f), -h, 0);
    }
    const float half = h * .018f + 1;
    p.fill(slab({-2, -tie - half}, {there(1, tie).x + half, -tie + half}, half * .7f), {gold, line, .9f, half});
}

void awning(const Pen& p, Vec2 low, Vec2 high, int strips, Paint c) {
    const float w = (high.x - low.x) / float(strips);
    for (int i = 0; i < strips; ++i) {
        const float left = low.x + w * float(i);
        Path cloth{{left, high.y}, {left + w, high.y}};
        for (float k = 1; k >= -.001f; k -= .1f)
            cloth.push_back({left + w * k, low.y - std::sin(k * 3.1415927f) * w * .42f});
        p.fill(cloth, {i % 2 ? mix(cream, c, .06f) : c, std::min(1.8f, w / 12), .6f, w * .3f});
    }
}

void lantern(const Pen& pen, Vec2 at, float size, Paint light) {
    const Pen p = pen.moved(at, 0, {size / 100, size / 100});
    const Paint frame(0x5c3450u);
    p.stroke({{0, 0}, {0, -18}}, 3, dark);
    p.light().glow({0, -58}, 90, light.with(.7f));
    p.fill({{-24, -32}, {24, -32}, {18, -86}, {-18, -86}}, {mix(light, white, .6f), 1.2f, .3f, 6});
    p.light().glow({0, -62}, 30, light);
    p.fill(curve({{0, -44}, {0, -44}, {-8, -62}, {0, -74}, {8, -62}}), {white, 0, 0});
    for (float x : {-22.f, 0.f, 22.f})
        p.stroke({{x, -32}, {x * .76f, -86}}, 2.4f, frame);
    p.fill(curve({{0, -12}, {0, -12}, {-13, -22}, {-32, -32}, {-32, -32}, {32, -32}, {32, -32}, {13, -22}}),
        {frame, 1.2f, .9f, 6});
    p.fill(slab({-22, -95}, {22, -85}, 3), {frame, 1.2f, .9f, 4});
}

void garland(const Pen& p, Vec2 from, Vec2 to, float sag, Paint c, Paint other) {
    auto at = [&](float k) { return from + (to - from) * k - Vec2{0, sag * 4 * k * (1 - k)}; };
    constexpr float each = 19; // distance between flags
    const int many = std::max(2, int(std::hypot(to.x - from.x, to.y - from.y) / each));
    for (int i = 0; i < many; ++i) {
        const float k = (float(i) + .5f) / float(many);
        p.moved(at(k), std::sin(float(i) * 2.1f) * 8)
            .fill({{-7.6f, 1}, {7.6f, 1}, {0, -18}}, {i % 2 ? other : c, .9f, .7f, 4});
    }
    p.stroke({from, at(.25f), at(.5f), at(.75f), to}, 1.8f, dark);
}

void mast(const Pen& p, Vec2 at, float high) {
    const Vec2 top = at + Vec2{0, high};
    p.fill(limb(at, top, 7, 5), {0x7a4a3cu, 1.2f, .8f, 6});
    p.fill(oval(top + Vec2{0, 4}, 9, 9), {gold, 1, .9f});
}

// --- standing things ---

void stall(const Pen& pen, Vec2 at, float size, Paint c, bool open) {
    const Pen p = pen.moved(at, 0, {size / 100, size / 100});
    for (float x : {-40.f, 40.f})
        p.fill(plank({x, 0}, {x, 78}, 3.6f, 3.6f), {wood, 1, .6f, 3});
    p.fill(box({-37, 0}, {37, 76}), {open ? Paint(0xffd078u) : mix(Paint(0x2a1c44u), c, .28f), .7f, .4f, 16});
    p.glow({0, 44}, open ? 50 : 36, open ? Paint(0xfff6d0u) : mix(c, Paint(0xffd890u), .55f).with(.6f));
    p.fill(box({-41, 0}, {41, 17}), {mix(wood, c, .25f), 1, .7f, 6});
    for (float x : {-20.f, 0.f, 20.f})
        p.stroke({{x, 1}, {x, 15}}, 1, dark.with(.35f));
    p.fill(slab({-45, 15}, {45, 22}, 2.5f), {mix(wood, white, .25f), 1, .8f, 4});
    p.area(box({-37, 58}, {37, 76}), dark.with(0), dark.with(.35f), 58, 76); // shadow below the awning
    awning(p, {-49, 72}, {49, 92}, 5, c);
    p.fill(slab({-46, 89}, {46, 98}, 3), {mix(c, dark, .15f), 1, .8f, 4});
}

void shelf(const Pen& p, Vec2 from, float w, unsigned seed) {
    const float end = from.x + w, y = from.y;
    p.area(box({from.x, y - 18}, {end, y + 44}), night.with(.35f), night.with(.05f), y - 18, y + 44);
    Luck next{seed * 7 + 3};
    float tone = next(0, 360);
    auto other = [&] { return hue(tone += 137.5f, .48f, .66f); };
    for (float x = from.x + 14; x < end - 10;) {
        float r = next(9, 14);
        const float h = next(22, 38);
        const Paint c = other();
        const Pen q = p.moved({x, y});
        switch (int(next(0, 6))) {
        case 0: // a bottle
            q.fill(curve({{-r * .6f, 0}, {-r * .6f, 0}, {-r * .6f, h * .6f}, {-3, h * .8f}, {-3, h}, {3, h},
                       {3, h * .8f}, {r * .6f, h * .6f}, {r * .6f, 0}, {r * .6f, 0}}),
                {c, 1, .9f, 6});
            r *= .8f;
            break;
        case 1: // a jar
            q.fill(slab({-r * .9f, 0}, {r * .9f, h * .68f}, 5), {mix(c, white, .2f), 1, .8f, 6});
            q.fill(slab({-r * .8f, h * .6f}, {r * .8f, h * .78f}, 3), {gold, 1, .6f, 4});
            break;
        case 2: // a jug
            q.fill(curve({{-r * .5f, 0}, {-r * .5f, 0}, {-r * .9f, h * .4f}, {-r * .35f, h * .78f}, {-r * .5f, h},
                       {r * .5f, h}, {r * .35f, h * .78f}, {r * .9f, h * .4f}, {r * .5f, 0}, {r * .5f, 0}}),
                {c, 1, .9f, 6});
            break;
        case 3: // a loaf
            r = 16;
            q.fill(oval({0, 9}, r, 10), {0xd89a54u, 1, .9f, 7});
            for (float k : {-7.f, 0.f, 7.f})
                q.stroke({{k - 2, 12}, {k + 3, 17}}, 1.8f, Paint(0xf8dca0u));
            break;
        case 4: // cheese
            r = 15;
            q.fill({{-r, 0}, {r, 0}, {r, 11}, {-r, 20}}, {0xf2c454u, 1, .8f, 6});
            q.fill(oval({4, 6}, 2.6f, 2.4f), {0xc88e30u, 0, 0});
            break;
        default: // books
            r = 13;
            for (int i = 0; i < 3; ++i)
                q.fill(box({-12 + 8.2f * float(i), 0}, {-4.4f + 8.2f * float(i), h - 3 * float(i)}),
                    {other(), .9f, .7f, 4});
        }
        x += r * 2 + next(3, 8);
    }
    p.fill(slab({from.x - 3, y - 9}, {end + 3, y + 1}, 3), {0xa86c4au, 1, .9f, 5});
}

void chest(const Pen& pen, Vec2 at, float size, Paint color, Lid lid) {
    const Pen p = pen.moved(at, 0, {size / 90, size / 90});
    const bool open = lid != Shut;
    const Paint c = lid == Empty ? mix(color, Paint(0xb89c90u), .45f) : color,
                trim = lid == Empty ? Paint(0xd8c090u) : gold;
    pool(p, {0, 1}, 100, dark.with(.4f));
    if (open) {
        p.fill(curve({{-37, 47}, {-37, 47}, {-41, 71}, {-30, 84}, {30, 84}, {41, 71}, {37, 47}, {37, 47}}),
            {c, 1.5f, .8f, 10});
        p.fill(curve({{-30, 49}, {-30, 49}, {-32, 68}, {-24, 76}, {24, 76}, {32, 68}, {30, 49}, {30, 49}}),
            {mix(c, dark, .6f), .6f, 0});
    }
    if (lid == Empty) p.fill({{-35, 50}, {35, 50}, {39, 33}, {-39, 33}}, {0x2c1a30u, 1, 0});
    if (lid == Full) {
        p.light().glow({0, 51}, 46, Paint(0xffd860u, .95f));
        struct Coin {
            float x, y, r;
        };
        for (auto one : {Coin{-20, 47, 9}, {-4, 52, 10}, {14, 48, 10}, {25, 43, 7}})
            p.fill(oval({one.x, one.y}, one.r, one.r * .9f), {0xffd84cu, 1, .9f, 5});
        p.fill({{-2, 67}, {9, 59}, {5, 47}, {-8, 47}, {-12, 59}}, {0x6cd0ffu, 1, .9f, 5});
    }
    const float rim = open ? 41.f : 47.f;
    p.fill(slab({-40, 0}, {40, rim}, 4), {c, 1.5f, .9f, 12});
    if (!open)
        p.fill(curve({{-42, 43}, {-42, 43}, {-40, 65}, {-25, 76}, {25, 76}, {40, 65}, {42, 43}, {42, 43}}),
            {mix(c, white, .12f), 1.5f, .9f, 14});
    for (float x : {-27.f, 27.f})
        p.fill(slab({x - 5, 0}, {x + 5, open ? rim : 72.f}, 2), {trim, 1, .8f, 4});
    p.fill(slab({-43, rim - 8}, {43, rim + 1}, 3), {trim, 1.1f, .8f, 4});
    p.fill(curve({{-10, rim}, {10, rim}, {10, rim - 18}, {0, rim - 24}, {-10, rim - 18}}), {trim, 1.3f, .9f, 5});
    p.fill(oval({0, rim - 10}, 3.4f, 4.6f), {dark, 0, 0});
}

void sword(const Pen& pen, Vec2 at, float size, float turn, Paint all) {
    const Pen p = pen.moved(at, turn, {size / 100, size / 100});
    const bool shape = all.a > 0;
    auto in = [&](Paint own, float light, float round) {
        return shape ? Ink(all, 1.4f, .2f) : Ink(own, 1.4f, light, round);
    };
    p.fill({{-6.5f, -18}, {-6.5f, 36}, {0, 50}, {6.5f, 36}, {6.5f, -18}}, in(steel, .9f, 6));
    if (!shape) p.fill({{0, -16}, {0, 48}, {5.9f, 35}, {5.9f, -16}}, {mix(steel, dark, .2f), 0, 0});
    p.fill(slab({-4.2f, -42}, {4.2f, -22}, 3), in(leather, .7f, 4));
    p.fill(slab({-19, -24}, {19, -15}, 4), in(gold, .8f, 5));
    p.fill(oval({0, -44}, 6, 6), in(gold, .8f, 4));
}

void castle(const Pen& pen, Vec2 at, float size, Paint c, unsigned seed) {
    const Pen p = pen.moved(at, 0, {size / 150, size / 150});
    Luck next{seed * 77 + 5};
    p.fill(box({-70, -40}, {70, 22}), {mix(c, dark, .08f), 0, .3f, 8});
    for (float x : {-70.f, -36.f, 36.f, 70.f, 0.f}) {
        const bool keep = x == 0;
        const float h = keep ? 104 : next(34, 74), w = keep ? 15 : next(8, 12);
        p.fill(box({x - w, -40}, {x + w, h}), {c, 0, .35f, 7});
        p.fill({{x - w - 5, h}, {x, h + w * 2.9f}, {x + w + 5, h}}, {mix(c, dark, .33f), 0, .4f, 7});
        p.glow({x, h - 14}, 20, Paint(0xffc860u, .55f));
        p.fill(oval({x, h - 14}, 3.4f, 6), {0xffdc8au, 0, 0});
    }
}
} // namespace kit
