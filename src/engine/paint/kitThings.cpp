// Light, things and blows for scenes.
#include "engine/paint/kit.h"
#include "engine/paint/places.h"

namespace kit {
using namespace ink;
static const Paint night(0x14183cu);
static constexpr float turn = 6.2831853f;
static Vec2 towards(float angle, float far) { return {std::cos(angle) * far, std::sin(angle) * far}; }

// --- light ---

// Makes a colour purer: light is added up, and pale gold would turn grey.
static Paint pure(Paint c) { return {c.r * c.r, c.g * c.g, c.b * c.b, c.a}; }

void rays(const Pen& p, Vec2 at, float r, int count, Paint c) {
    p.light().beams(at, r, count, pure(c));
    p.light().glow(at, r * .6f, pure(c).with(.6f));
}

static void fire(const Pen& p, Vec2 at, float h) { // "at" is its foot
    Pen q = p.moved(at, 0, {h / 40, h / 40});
    p.light().glow(at + Vec2{0, h * .4f}, h * 2.6f, Paint(0xff9a40u, .5f));
    p.light().glow(at + Vec2{0, h * .4f}, h * 1.1f, Paint(0xffc060u, .6f));
    q.area(curve({{2, 40}, {2, 40}, {-11, 18}, {-10, 5}, {0, 0}, {10, 5}, {11, 17}, {5, 23}, {5, 23}}),
        along({0, 40}, {0, 0}, {0xff6a28u, 0xff9a34u, 0xffc450u}));
    q.area(curve({{1, 26}, {1, 26}, {-6, 12}, {-5, 4}, {0, 1}, {6, 4}, {6, 13}}),
        along({0, 26}, {0, 0}, {0xffd060u, 0xfffbdcu}));
}

void flame(const Pen& pen, Vec2 at, float size, Fire kind) {
    Pen p = pen.moved(at, 0, {size / 100, size / 100});
    if (kind == Candle) {
        p.fill(oval({0, 4}, 20, 7), {gold, .8f, .8f, 5});
        p.fill(slab({-8, 3}, {8, 62}, 4), {0xfff2dcu, .8f, .7f, 7});
        p.stroke({{0, 61}, {0, 68}}, 2, dark);
        return fire(p, {0, 64}, 34);
    }
    if (kind == Torch) {
        p.fill({{-6, 52}, {6, 52}, {2.6f, 0}, {-2.6f, 0}}, {0x6a4a48u, .8f, .8f, 5});
        p.fill(slab({-10, 46}, {10, 56}, 3), {gold, .8f, .8f, 4});
        return fire(p, {0, 55}, 43);
    }
    Paint iron(0x453e62u); // a street lamp
    p.fill(slab({-7, 0}, {7, 6}, 2), {iron, .6f, .7f, 3});
    p.fill(plank({0, 4}, {0, 72}, 2.6f, 1.8f), {iron, .6f, .8f, 3});
    p.light().glow({0, 82}, 58, Paint(0xffbe58u, .5f));
    p.fill({{-6, 72}, {6, 72}, {9, 90}, {-9, 90}}, {0xffe9a8u, .7f, 0});
    p.light().glow({0, 80}, 16, Paint(0xfff6d0u, .9f));
    p.fill({{-12, 89}, {12, 89}, {3, 98}, {-3, 98}}, {iron, .6f, .7f, 4});
    p.fill(slab({-8, 69}, {8, 73}, 1.5f), {iron, .5f, .6f, 2});
}

void pool(const Pen& p, Vec2 at, float w, Paint c) {
    p.moved(at, 0, {1, .3f})
        .area(oval({0, 0}, w / 2, w / 2), outwards({0, 0}, w / 2, {c, c.with(.82f), c.with(.35f), c.with(0)}));
}

void cone(const Pen& p, Vec2 from, Vec2 to, float w, Paint c, float above) {
    constexpr float flat = .28f, thin = .2f; // flat: height of the pool of light; thin: width of the cone at its start
    float half = w / 2, high = from.y - to.y;
    Path out{from + Vec2{half * thin, 0}, from - Vec2{half * thin, 0}};
    for (float a = .5f; a <= 1.001f; a += .02f)
        out.push_back(to + Vec2{std::cos(a * turn) * half, std::sin(a * turn) * half * flat});
    p.light().area(out, [&, c = pure(c)](Vec2 at) {
        float down = (from.y - at.y) / high, wide = half * (thin + (1 - thin) * std::min(down, 1.f));
        float side = (at.x - from.x - (to.x - from.x) * down) / wide, soft = std::max(0.f, 1 - side * side);
        float foot = std::max(0.f, 1 + (at.y - to.y) / (half * flat * std::sqrt(soft) + .01f)); // 0 at the lower edge
        return c.with((above + (.62f - above) * down) * soft * std::min(1.f, foot * 3));
    });
    pool(p.light(), to, w, pure(c).with(.5f));
    Luck next{11};
    for (int i = 0; i < 14; ++i) { // dust in the light
        float k = next(.1f, .95f), r = next(.008f, .022f) * w + .8f, side = next(-.4f, .4f) * w * (.2f + .8f * k);
        p.fill(star(from + (to - from) * k + Vec2{side, 0}, r, r * .3f, 4),
            {mix(c, white, .6f).with(next(.4f, .9f)), 0, 0});
    }
}

void wave(const Pen& pen, Vec2 at, float r, Paint c, float flat) {
    Pen p = pen.moved(at, 0, {1, flat}), lit = p.light();
    Paint out = c.with(0);
    lit.area(oval({0, 0}, r, r), outwards({0, 0}, r, {out, out, out, c.with(.06f), c.with(.3f), c.with(.75f), out}));
    Paint edge = mix(c, white, .5f);
    p.fill(oval({0, 0}, r * .9f, r * .9f), {edge, 0, 0}, oval({0, 0}, r * .865f, r * .865f));
    p.fill(oval({0, 0}, r * .66f, r * .66f), {edge.with(.55f), 0, 0}, oval({0, 0}, r * .645f, r * .645f));
}

void wings(const Pen& pen, Vec2 at, float size, Paint c, float line) {
    for (float side : {-1.f, 1.f}) {
        Pen p = pen.moved(at, 0, {side * size / 104, size / 104});
        for (int row = 0; row < 3; ++row) {
            for (int i = 0; i < 10; ++i) { // from the body outwards; the outermost feathers are the longest
                float k = float(i) / 9, l = row == 0 ? 15 + 21 * k : row == 1 ? 10 + 14 * k : 6 + 8 * k;
                Vec2 root{3 + 23 * k, 1 + 20 * k - 5 * k * k};
                float down = -158 + 122 * k * k + 6 * float(row); // turned from downwards to outwards
                Paint own = row == 0 ? mix(c, white, .3f * k) : mix(c, white, row == 1 ? .55f : .9f);
                p.moved(root, down)
                    .fill(curve({{-1.6f, -1}, {-3.3f, l * .55f}, {-1.2f, l}, {-1.2f, l}, {2.9f, l * .72f}, {1.8f, -1}}),
                        {own, line, .7f, 3});
            }
        }
        for (int i = 0; i < 9; ++i)
            p.fill(oval({3 + 2.8f * float(i), 2 + 2.3f * float(i) - .06f * float(i * i)}, 3, 2.4f),
                {mix(c, white, .93f), line * .55f, .6f, 2});
    }
}

// --- things ---

void sign(const Pen& pen, Vec2 at, float r, Sign sign, Paint c) {
    Pen p = pen.moved(at, 0, {r / 50, r / 50});
    Ink ink{c, .8f, .8f, 12};
    switch (sign) {
    case Plain: return;
    case Star: return p.fill(star({0, -3}, 50, 22, 5), ink);
    case Sun: { // the upper half
        for (int i = 0; i < 7; ++i)
            p.moved({0, -18}, float(i) * 30 - 90).fill({{-4.5f, 32}, {0, i % 2 ? 62.f : 52.f}, {4.5f, 32}}, ink);
        Path half;
        for (float a = 0; a <= .5001f; a += .025f)
            half.push_back(Vec2{0, -18} + towards(a * turn, 26));
        p.fill(half, ink);
        return p.fill(limb({-46, -27}, {46, -27}, 4, 4), ink);
    }
    case Moon: {
        Path out;
        for (float a = .12f; a <= .8801f; a += .02f)
            out.push_back(towards(a * turn, 44));
        for (float a = .82f; a >= .1799f; a -= .02f)
            out.push_back(Vec2{14, 0} + towards(a * turn, 33));
        p.fill(out, ink);
        return p.fill(star({22, 2}, 15, 6, 5), ink);
    }
    case Flame:
        p.fill(curve({{4, 50}, {4, 50}, {-10, 20}, {-30, 4}, {-27, -26}, {0, -46}, {27, -26}, {30, 6}, {18, 22},
                   {18, 22}, {13, 8}, {10, 30}}),
            ink);
        return p.fill(curve({{0, 8}, {0, 8}, {-13, -16}, {0, -36}, {13, -16}}), {mix(c, white, .65f), 0, 0});
    case Crown:
        p.fill({{-38, -26}, {-46, 24}, {-22, 2}, {0, 38}, {22, 2}, {46, 24}, {38, -26}}, ink);
        for (Vec2 tip : {Vec2{-46, 26}, Vec2{0, 40}, Vec2{46, 26}})
            p.fill(oval(tip, 6, 6), ink);
    }
}

void banner(const Pen& pen, Vec2 at, float w, float h, Paint c, Sign mark, End end) {
    Pen p = pen.moved(at);
    float x = w / 2, cut = std::min(w * .34f, h * .3f), line = std::min(1.f, w / 40);
    auto cloth = [&](float in) {
        float a = x - in, foot = -h + in,
              middle = end == Straight  ? foot
                       : end == Pointed ? foot
                                        : foot + cut,
              side = end == Pointed ? foot + cut : foot;
        Path out = curve({{-a, 0}, {-a, 0}, {a, 0}, {a, 0}, {a * .96f, -h * .45f}, {a, side}, {a, side}, {0, middle},
            {0, middle}, {-a, side}, {-a, side}, {-a * .96f, -h * .45f}});
        return out;
    };
    p.moved({w * .05f, -w * .06f}).area(cloth(0), night.with(.35f), night.with(.35f), 0, 1);
    p.fill(cloth(0), {c, line, .75f, w * .2f});
    Pen in = p.inside(cloth(line));
    for (float k : {-.56f, -.1f, .34f}) // folds
        in.area({{k * x, 0}, {(k + .2f) * x, 0}, {(k + .26f) * x, -h}, {(k - .05f) * x, -h}}, white.with(.13f),
            white.with(.03f), -h, 0);
    in.area(box({-x, -h * .2f}, {x, 0}), night.with(.3f), night.with(0), -h * .2f, 0); // the shadow of the rod
    if (w > 24) {
        float hem = w * .08f;
        in.fill(cloth(hem), {gold.with(.95f), 0, 0}, cloth(hem + w * .035f));
    }
    sign(p, {0, -(h - (end == Straight ? 0 : cut * .6f)) * .46f}, std::min(w * .27f, h * .3f), mark);
    float rod = w * .045f + .8f;
    p.fill(limb({-x - rod * 2, rod * .4f}, {x + rod * 2, rod * .4f}, rod, rod), {gold, line, .8f, rod});
    for (float s : {-1.f, 1.f})
        p.fill(oval({s * (x + rod * 2.6f), rod * .4f}, rod * 1.6f, rod * 1.6f), {gold, line, .9f, rod});
}

void dais(const Pen& pen, Vec2 at, float w, int steps, Paint c) {
    Pen p = pen.moved(at);
    constexpr float flat = .3f;
    float rise = w * .045f, half = w / 2;
    steps = std::max(steps, 1);
    pool(p, {0, -rise * float(steps) * 1.5f}, w * 1.3f, night.with(.75f));
    for (int i = steps - 1; i >= 0; --i) { // from the ground upwards
        float r = half * (1 - .16f * float(steps - 1 - i)), y = -rise * float(i) * 1.6f;
        r = half * (1 - .17f * float(steps - 1 - i));
        Path rim = oval({0, y}, r, r * flat);
        Path side; // the front: the lower half of the edge, and the same further down
        for (float a = .5f; a <= 1.001f; a += .02f)
            side.push_back(Vec2{0, y} + Vec2{std::cos(a * turn) * r, std::sin(a * turn) * r * flat});
        for (float a = 1; a >= .499f; a -= .02f)
            side.push_back(Vec2{0, y - rise} + Vec2{std::cos(a * turn) * r, std::sin(a * turn) * r * flat});
        p.fill(side, {mix(c, night, .4f), .8f, 0});
        p.area(side, along({-r, 0}, {r, 0}, {mix(c, white, .05f), mix(c, night, .3f), mix(c, night, .62f)}));
        p.fill(rim, {mix(c, white, .16f), .8f, 0});
        p.area(rim,
            along({-r, r * flat}, {r, -r * flat}, {mix(c, white, .5f), mix(c, white, .2f), mix(c, night, .1f)}));
        auto ring = [&](float from, float to, Paint color) {
            p.fill(oval({0, y}, r * from, r * flat * from), {color, 0, 0}, oval({0, y}, r * to, r * flat * to));
        };
        ring(.955f, .925f, gold.with(.9f));
        if (i == 0) {
            ring(.72f, .7f, mix(c, white, .75f).with(.8f));
            p.light().moved({0, y}, 0, {1, flat}).glow({0, 0}, r * .9f, mix(c, white, .6f).with(.5f));
        }
    }
}

void shield(const Pen& pen, Vec2 at, float size, Paint c, Sign mark) {
    Pen p = pen.moved(at, 0, {size / 100, size / 100});
    auto form = [](float k) {
        return curve({Vec2{-40, 34} * k, Vec2{-40, 34} * k, Vec2{-18, 37} * k, Vec2{0, 46} * k, Vec2{0, 46} * k,
            Vec2{18, 37} * k, Vec2{40, 34} * k, Vec2{40, 34} * k, Vec2{38, -6} * k, Vec2{24, -32} * k, Vec2{0, -48} * k,
            Vec2{0, -48} * k, Vec2{-24, -32} * k, Vec2{-38, -6} * k});
    };
    p.moved({2, -3}).area(form(1.02f), night.with(.45f), night.with(.45f), 0, 1);
    p.fill(form(1), {gold, 1, .9f, 6});
    p.fill(form(.83f), {c, .7f, 0});
    p.area(form(.83f), along({-30, 40}, {30, -40}, {mix(c, white, .35f), c, mix(c, night, .45f)}));
    p.inside(form(.83f)).area(box({0, -50}, {50, 50}), night.with(.16f), night.with(.16f), 0, 1);
    sign(p, {0, 1}, 23, mark, 0xffe9a8u);
}

static void shard(const Pen& pen, float x, float lean, float h, float w, Paint c) {
    Pen p = pen.moved({x, 0}, lean);
    p.fill({{-w * .72f, 0}, {-w, h * .68f}, {-w * .1f, h}, {w, h * .7f}, {w * .72f, 0}}, {c, 1, .3f, 10});
    p.area({{-w * .66f, 1}, {-w * .95f, h * .67f}, {-w * .2f, h * .78f}, {-w * .12f, 1}}, mix(c, white, .62f),
        mix(c, white, .25f), 0, h);
    p.fill({{-w * .95f, h * .68f}, {-w * .1f, h * .98f}, {-w * .2f, h * .78f}}, {mix(c, white, .82f), 0, 0});
    p.fill({{-w * .1f, h * .98f}, {-w * .2f, h * .78f}, {w * .42f, h * .75f}, {w * .95f, h * .7f}},
        {mix(c, white, .32f), 0, 0});
    p.area({{w * .3f, 1}, {w * .42f, h * .75f}, {w * .95f, h * .7f}, {w * .68f, 1}}, mix(c, Paint(0x140a3au), .25f),
        mix(c, Paint(0x140a3au), .55f), 0, h);
}

void windmill(const Pen& pen, Vec2 at, Paint air) {
    Pen p = pen.moved(at);
    p.fill({{-17, 0}, {-11, 62}, {11, 62}, {17, 0}}, {mix(plaster, air, .35f), 1, .8f, 9});
    p.fill({{-15, 60}, {0, 80}, {15, 60}}, {mix(Paint(0xa04a3cu), air, .25f), 1, .8f, 6});
    p.fill(slab({-4, 26}, {4, 38}, 3), {0xffdc8au, .8f, 0});
    for (int i = 0; i < 4; ++i) {
        Pen sail = p.moved({0, 60}, 22 + 90 * float(i));
        sail.stroke({{0, 0}, {0, 46}}, 2.4f, mix(wood, air, .2f));
        sail.fill(box({1, 12}, {11, 44}), {mix(Paint(0xf2e8d4u), air, .2f), .7f, .3f});
    }
}

void thing(const Thing& scene, const Pen& pen, std::string_view kind, Vec2 at, float scale, Paint color,
    unsigned seed) {
    Thing one = scene;
    one.pen = pen.moved(at, 0, {scale, scale});
    one.half = {50, 50};
    one.main = color;
    one.asked = true;
    one.seed = seed;
    one.number = -1;
    kindOf(kind)->draw(one);
}

void coin(const Pen& pen, float r, Luck& next) {
    const float turn = next(-26, 26), flat = next(.48f, .85f);
    const Pen p = pen.moved({0, 0}, turn, {1, flat});
    p.fill(oval({0, -r * .3f}, r, r), {0xb3661cu, 1, .3f});
    p.fill(oval({0, 0}, r, r), {0xffcb4au, 1, .9f, r * .4f});
    p.fill(oval({0, 0}, r * .67f, r * .67f), {0xe49629u, 0, 0}, oval({0, 0}, r * .54f, r * .54f));
}

void heap(const Pen& pen, Vec2 at, Vec2 size, float r, unsigned seed, Piece piece) {
    constexpr float beside = 1.15f, above = 1.05f, strays = .2f; // distances between pieces; strays: random part
    Luck next{seed};
    const int rows = 1 + std::max(1, int(size.y / (r * above)));
    for (int row = 0; row < rows; ++row) { // upwards: each row lies on the one below
        const float up = float(row) / float(rows - 1), half = size.x * std::pow(1 - up * .93f, .72f);
        const int many = std::max(1, int(half * 2 / (r * beside)));
        for (int i = 0; i < many; ++i) {
            const float part = many > 1 ? float(i) / float(many - 1) : .5f;
            const float bulge = .11f * size.y * std::sin(part * 3.14f); // its front bulges towards the viewer
            const float x = half * (2 * part - 1) + next(-strays, strays) * r;
            const float y = size.y * up - bulge + next(-strays, strays) * r;
            piece(pen.moved(at + Vec2{x, y}), r, next);
        }
    }
}

void crystal(const Pen& pen, Vec2 at, float size, Paint c) {
    Pen p = pen.moved(at, 0, {size / 110, size / 110});
    pool(p, {0, 0}, 120, night.with(.7f));
    p.light().moved({0, 50}, 0, {.8f, 1}).glow({0, 0}, 66, mix(c, white, .2f).with(.6f));
    shard(p, 26, -36, 52, 8, c);
    shard(p, -26, 34, 52, 8.5f, c);
    shard(p, -13, 13, 78, 11.5f, c);
    shard(p, 14, -11, 72, 11, c);
    shard(p, 1, 0, 106, 14.5f, c);
    p.fill(curve({{-46, -3}, {-40, 9}, {-22, 8}, {-6, 13}, {12, 9}, {30, 12}, {46, -2}, {28, -9}, {-28, -9}}),
        {0x75688eu, 1, .85f, 6});
    for (float x : {-27.f, -4.f, 20.f}) // chips
        p.fill({{x - 3, 0}, {x, 8}, {x + 4, 1}}, {mix(c, white, .4f), .5f, 0});
}

// --- blows ---

void hit(const Pen& pen, Vec2 at, float size, Paint c) {
    Pen p = pen.moved(at, 0, {size / 100, size / 100});
    rays(p, {0, 0}, 50, 18, mix(c, white, .5f).with(.9f));
    Path out, in;
    for (int i = 0; i < 26; ++i) {
        float r = i % 2 ? 10.f : i % 4 ? 25.f : 40.f;
        out.push_back(towards(float(i) / 26 * turn + .2f, r));
        in.push_back(out.back() * .62f);
    }
    p.area(out, outwards({0, 0}, 40, {mix(c, white, .6f), c, mix(c, Paint(0xff5a20u), .35f)}));
    p.area(in, white, white, 0, 1);
}

void dust(const Pen& pen, Vec2 at, float size, Paint c) {
    Pen p = pen.moved(at, 0, {size / 100, size / 100});
    Luck next{6};
    for (int i = 0; i < 13; ++i) { // larger puffs in the middle
        float k = float(i * 8 % 13) / 12 * 2 - 1, r = 22 - 12 * std::abs(k) + next(-2, 3);
        Vec2 puff{k * 38, r * .6f + next(0, 7)};
        p.area(oval(puff, r, r * .9f),
            outwards(puff, r, {mix(c, white, .5f).with(.7f), c.with(.62f), c.with(.4f), c.with(0)}));
    }
}

void way(const Pen& p, Vec2 from, Vec2 over, Vec2 to, float w, Paint c) {
    auto at = [&](float t) { return from * ((1 - t) * (1 - t)) + over * (2 * t * (1 - t)) + to * (t * t); };
    constexpr int pieces = 44;
    // Several layers over each other; the inner ones are whiter and shorter.
    struct Skin {
        float wide, start, alpha;
    };
    for (auto [wide, start, alpha] : {Skin{1, 0, .36f}, {.72f, .2f, .45f}, {.44f, .34f, .7f}, {.18f, .46f, .95f}}) {
        Path out;
        for (int back = 0; back < 2; ++back) {
            for (int i = 0; i <= pieces; ++i) {
                float part = float(back ? pieces - i : i) / pieces, t = start + (1 - start) * part;
                Vec2 d = at(t + .01f) - at(t - .01f);
                float half = w / 2 * wide * part * std::sqrt(std::min(1.f, (1 - part) * 5)); // with a round end
                out.push_back(
                    at(t) + Vec2{-d.y, d.x} * ((back ? -half : half) / std::max(std::hypot(d.x, d.y), .001f)));
            }
        }
        Paint skin = mix(c, white, 1 - wide);
        p.area(out, along(from, to, {skin.with(0), skin.with(alpha), skin.with(alpha)}));
    }
}
} // namespace kit
