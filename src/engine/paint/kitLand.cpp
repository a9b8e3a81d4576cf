// Sky and ground of scenes.
#include "engine/paint/kit.h"

namespace kit {
using namespace ink;
static const Paint night(0x14183cu);

void stars(const Pen& p, float from, int usual, unsigned seed, float size) {
    Luck next{seed | 1};
    Vec2 low = p.low(), high = p.high();
    for (int i = 0; i < many(p, usual); ++i) {
        float x = next(low.x, high.x), y = next(from, high.y), r = next(.7f, 1.9f) * size;
        p.fill(oval({x, y}, r, r), {white.with(next(.25f, .9f)), 0, 0});
    }
}

void sun(const Pen& p, Vec2 at, float r, const Light& light) {
    p.light().glow(at, r * 5, light.around);
    p.light().glow(at, r * 2, light.around);
    p.fill(oval(at, r, r), {light.body, 0, light.craters ? .25f : .1f, r * .6f});
    if (!light.craters) return;
    Paint dim{light.body.r * .92f, light.body.g * .89f, light.body.b * .82f};
    struct Crater {
        float x, y, r;
    };
    for (auto c :
        {Crater{-.5f, .36f, .16f}, {.44f, -.28f, .2f}, {.6f, .26f, .1f}, {-.66f, -.14f, .1f}, {-.16f, -.56f, .13f}})
        p.fill(oval(at + Vec2{c.x, c.y} * r, c.r * r, c.r * r * .88f), {dim, 0, 0});
}

float ridge(float x, float y, float high, unsigned seed) {
    return y + high * (std::sin(x * .011f + float(seed % 7)) * .6f + std::sin(x * .027f + float(seed % 11)) * .4f);
}

void hills(const Pen& p, float y, float high, unsigned seed, Paint top, Paint foot) {
    Vec2 low = p.low() - Vec2{20, 9}, end = p.high() + Vec2{20, 0};
    Path out{low};
    for (float x = low.x; x <= end.x; x += 10)
        out.push_back({x, ridge(x, y, high, seed)});
    out.push_back({end.x, low.y});
    p.area(out, top, foot, y + high - 260, y + high);
}

void cloud(const Pen& pen, Vec2 at, float w, Paint lit) {
    Pen p = pen.moved(at, 0, {w / 150, w / 150});
    struct Puff {
        float x, y, r;
    };
    constexpr float foot = -10;
    Path out;
    for (float x = -75; x <= 75; x += 1.5f) { // the upper edge of all puffs
        float top = foot;
        for (auto puff : {Puff{-57, -6, 18}, {-33, 3, 21}, {-3, 10, 28}, {27, 1, 21}, {49, -4, 17}, {65, -8, 10}})
            if (float d = std::abs(x - puff.x); d < puff.r)
                top = std::max(top, puff.y + std::sqrt(puff.r * puff.r - d * d));
        out.push_back({x, top});
    }
    for (float x : {40.f, 0.f, -40.f})
        out.push_back({x, foot - 3});
    p.area(out, along({0, 38}, {0, foot - 3}, {lit, mix(lit, Paint(0x8a62a8u, lit.a * .8f), .4f), lit.with(.1f)}));
}

// --- plants ---

// A crown of leaves: bumps around an oval.
static Path bumps(Vec2 at, float rx, float ry, int many, Luck& next) {
    Path out;
    constexpr int points = 8;
    for (int i = 0; i < many; ++i) {
        float high = next(.13f, .22f);
        for (int k = 0; k < points; ++k) {
            float t = float(k) / points, a = 6.2831853f * (float(i) + t) / float(many);
            float far = .86f + high * std::sqrt(std::sin(t * 3.1415927f));
            out.push_back(at + Vec2{std::cos(a) * rx, std::sin(a) * ry} * far);
        }
    }
    return out;
}

Path leafy(Vec2 at, float rx, float ry, unsigned seed, int points) {
    Luck next{seed * 77 + 5};
    Path out;
    for (int i = 0; i < points; ++i) {
        float step = 6.2832f / float(points), a = float(i) * step, b = a + step / 2, far = next(.94f, 1.08f);
        Vec2 notch = at + Vec2{std::cos(a) * rx, std::sin(a) * ry} * .86f;
        out.push_back(notch);
        out.push_back(notch);
        out.push_back(at + Vec2{std::cos(b) * rx, std::sin(b) * ry} * far);
    }
    return curve(out);
}

static void fir(const Pen& p, Paint c, Paint light) { // 100 high
    p.fill(plank({0, 0}, {0, 16}, 3.4f, 2.8f), {mix(wood, c, .3f), .5f, .5f});
    for (float y : {10.f, 30.f, 50.f, 67.f}) {
        float w = 30 - (y - 10) * .32f, top = y + 35;
        p.fill(curve({{-w, y}, {-w, y}, {-w * .38f, y + 17}, {0, top}, {0, top}, {w * .38f, y + 17}, {w, y}, {w, y},
                   {w * .5f, y - 4}, {0, y}, {-w * .5f, y - 4}}),
            {mix(c, light, .05f + y / 300), .6f, .75f, 12});
    }
}

static void crown(const Pen& p, Paint c, Paint light, bool blossoms) { // 100 high
    Luck next{7};
    Paint bark = mix(wood, c, .25f), shade = mix(c, night, .38f);
    p.fill(curve({{-7, 0}, {-7, 0}, {-4, 20}, {-5, 34}, {-15, 46}, {-15, 46}, {16, 46}, {16, 46}, {5, 32}, {4, 18},
               {7, 0}, {7, 0}}),
        {bark, .6f, .8f, 7});
    p.fill(bumps({0, 58}, 37, 24, 9, next), {shade, .6f, .5f, 14});
    p.fill(bumps({-17, 56}, 21, 17, 7, next), {mix(c, shade, .4f), .35f, .8f, 12});
    p.fill(bumps({18, 57}, 20, 17, 7, next), {mix(c, shade, .5f), .35f, .8f, 12});
    p.fill(bumps({-1, 74}, 26, 21, 8, next), {mix(c, light, .12f), .35f, .95f, 15});
    if (!blossoms) return;
    for (int i = 0; i < 16; ++i) {
        float a = next(0, 6.283f), far = std::sqrt(next(0, 1)), r = next(1.6f, 2.8f);
        p.fill(oval(Vec2{0, 65} + Vec2{std::cos(a) * 30, std::sin(a) * 25} * far, r, r),
            {mix(light, white, .6f).with(.8f), 0, 0});
    }
}

void tree(const Pen& pen, Vec2 at, float size, Growth growth, Paint color, Paint light) {
    Pen p = pen.moved(at, 0, {size / 100, size / 100});
    if (growth == Fir)
        fir(p, color, light);
    else
        crown(p, color, light, growth == Blossoms);
}

void bush(const Pen& pen, Vec2 at, float w, Paint c) {
    Pen p = pen.moved(at, 0, {w / 40, w / 40});
    p.fill(oval({-10, 7}, 10, 8), {mix(c, night, .16f), .8f, .9f, 7});
    p.fill(oval({11, 6}, 9, 7), {mix(c, night, .22f), .8f, .9f, 7});
    p.fill(oval({1, 9}, 12, 10.5f), {c, .8f, .95f, 9});
}

void grass(const Pen& p, Vec2 from, Vec2 to, float high, Paint c) {
    Luck next{unsigned(std::abs(from.y) * 7 + 31)};
    Vec2 way = to - from;
    int many = std::max(3, int(std::hypot(way.x, way.y) / (high * .09f + 1.2f)));
    for (int i = 0; i < many; ++i) {
        Vec2 foot = from + way * ((float(i) + next(.1f, .9f)) / float(many));
        float h = high * next(.5f, 1), lean = high * next(-.3f, .3f), w = high * .06f + .5f;
        Vec2 left = foot + Vec2{-w, -h * .1f}, right = foot + Vec2{w, -h * .1f}, tip = foot + Vec2{lean, h};
        Vec2 middle = foot + Vec2{lean * .3f, h * .5f}, side{w * .75f, 0};
        p.fill(curve({left, left, middle - side, tip, tip, middle + side, right, right}),
            {mix(c, i % 2 ? white : night, next(0, .18f)), .4f, .5f, w});
    }
}

void tuft(const Pen& p, Vec2 at, float high, Paint c) {
    float s = high / 8;
    for (float k : {-3.f, 0.f, 3.f})
        p.stroke({at + Vec2{k * s, 0}, at + Vec2{k * 1.7f * s, (k == 0 ? 8.f : 6.f) * s}}, 1.5f * s, c);
}

// --- stone and wood ---

void floor(const Pen& p, float back, float front, Paint c) {
    Vec2 low = p.low(), high = p.high();
    float end = back + (back - front) * .4f, deep = end - front; // "end" is the height where all lines meet
    auto at = [&](float z) { return end - deep / z; };           // z: distance, 1 in front
    float far = deep / (end - back);
    p.area(box({low.x - 9, front}, {high.x + 9, back}),
        along({0, back}, {0, front}, {mix(c, white, .16f), c, mix(c, night, .5f)}));
    Luck next{9};
    constexpr float wide = 110, row = .22f;
    float side = std::max(-low.x, high.x);
    for (float z = 1; z < far; z += row) {
        float y0 = at(z), y1 = at(std::min(z + row, far)), w0 = wide / z, w1 = wide / std::min(z + row, far);
        float gap = .6f / z; // gap: width of the dark joints
        int count = int(side / w1) + 1;
        for (int i = -count; i < count; ++i) {
            Paint stone = (next(0, 1) < .5f ? white : night).with(next(0, .07f));
            p.area({{float(i) * w0 + gap, y0 + gap}, {float(i) * w1 + gap, y1 - gap},
                       {float(i + 1) * w1 - gap, y1 - gap}, {float(i + 1) * w0 - gap, y0 + gap}},
                stone, stone, 0, 1);
            p.stroke({{float(i) * w0, y0}, {float(i) * w1, y1}}, 1.8f / z, night.with(.3f));
        }
        p.area(box({low.x, y0 - .8f / z}, {high.x, y0 + .8f / z}), night.with(.3f), night.with(.3f), 0, 1);
    }
}

void bricks(const Pen& p, Vec2 low, Vec2 high, Paint c, const Glow& light) {
    constexpr float w = 46, h = 21;
    p.area(box(low, high), mix(c, night, .5f), mix(c, night, .42f), low.y, high.y);
    Pen in = p.inside(box(low, high));
    Luck next{unsigned(std::abs(low.x) + 5)};
    int row = 0;
    for (float y = low.y; y < high.y; y += h, ++row) {
        for (float x = low.x - (row % 2 ? w / 2 : 0); x < high.x; x += w) {
            float warm = light.r > 0
                             ? std::max(0.f, 1 - std::hypot(x + w / 2 - light.at.x, y + h / 2 - light.at.y) / light.r)
                             : 0;
            Paint own = mix(c, next(0, 1) < .5f ? night : white, next(0, .13f));
            in.fill(slab({x + 1, y + 1}, {x + w - 1, y + h - 1}, 3),
                {mix(own, light.color, warm * .6f * light.color.a), 0, .45f, 5});
        }
    }
}

void boards(const Pen& pen, Vec2 low, Vec2 high, float each, Paint c, unsigned seed) {
    const Pen p = pen.inside(box(low, high));
    Luck next{seed};
    for (float y = high.y; y > low.y; y -= each) {
        p.fill(box({low.x, y - each}, {high.x, y}), {mix(c, dark, next(0, .14f)), 1, .5f, 5});
        for (int i = 0; i < 4; ++i) {
            const float x = next(low.x, high.x), grain = y - next(8, each - 6);
            p.stroke({{x, grain}, {x + next(50, 150), grain + next(-2, 2)}}, 1.5f, Paint(0x3a2030u, .24f));
        }
    }
}

void steps(const Pen& p, Vec2 back, Vec2 front, float rise, Paint c, Paint carpet, int many) {
    bool noble = carpet.a > 0;
    Paint edge = noble ? Paint(0xe8bd66u) : mix(c, white, .35f);
    // Nearer steps are larger, as everything is wider there.
    float grow = many > 1 ? std::pow(front.x / back.x, 1 / float(many)) : 1, all = 0, size = 1;
    for (int i = 0; i < many; ++i, size *= grow)
        all += size;
    float y = back.y, done = 0;
    size = 1;
    for (int i = 0; i < many; ++i, size *= grow) {
        auto half = [&](float part) { return back.x + (front.x - back.x) * part; };
        float deep = (back.y - front.y) * size / all,
              face = std::min(rise * size / std::pow(grow, float(many - 1)), deep * .8f);
        float from = half(done / all), to = half((done + size) / all), brink = y - deep + face, foot = y - deep;
        float bulge = many > 1 ? 0 : to * .05f; // the middle of the front is slightly nearer
        auto bend = [&](float x) { return -bulge * (1 - x * x / (to * to)); };
        auto strip = [&](float top, float low, float half) {
            Path out;
            for (float k = -1; k <= 1.01f; k += .125f)
                out.push_back({k * half, top + bend(k * half)});
            for (float k = 1; k >= -1.01f; k -= .125f)
                out.push_back({k * half, low + bend(k * half)});
            return out;
        };
        Path top{{from, y}, {-from, y}};
        for (float k = -1; k <= 1.01f; k += .125f)
            top.push_back({k * to, brink + bend(k * to)});
        p.area(top, along({0, y}, {0, brink - bulge}, {mix(c, night, many > 1 ? 0 : .16f), mix(c, white, .2f)}));
        if (y - brink > 30) { // flagstones
            Pen in = p.inside(top);
            for (float line = 14, gap = 15; line < y - brink; gap *= 1.3f, line += gap) {
                float k = line / (y - brink);
                in.stroke({{-to, y - line}, {-to / 2, y - line - bulge * k * .75f}, {0, y - line - bulge * k},
                              {to / 2, y - line - bulge * k * .75f}, {to, y - line}},
                    1.4f, night.with(.22f));
            }
            for (int k = -6; k <= 6; ++k)
                in.stroke({{from * float(k) / 6.5f, y}, {to * 1.06f * float(k) / 6.5f, brink - bulge}}, 1.3f,
                    night.with(.18f));
        }
        p.area(strip(brink, foot, to),
            along({0, brink}, {0, foot - bulge}, {mix(c, night, .35f), mix(c, night, .62f)}));
        if (face > 14)
            for (float x = -to + 22; x < to; x += 46)
                p.stroke({{x, brink + bend(x) - 3}, {x, foot + bend(x) + 2}}, 1.4f, night.with(.35f));
        if (noble) {
            float a = many > 1 ? from : from * .24f, b = many > 1 ? to : to * .24f;
            auto cloth = [&](float in, float out, Paint flat, Paint upright) {
                float ends = brink + bend(b * .5f);
                p.area({{a * in, y}, {a * out, y}, {b * out, ends}, {b * in, ends}}, flat, flat, 0, 1);
                p.area({{b * in, ends}, {b * out, ends}, {b * out, ends + foot - brink}, {b * in, ends + foot - brink}},
                    upright, upright, 0, 1);
            };
            cloth(-1, 1, mix(carpet, white, .08f), mix(carpet, night, .38f));
            for (float s : {-1.f, 1.f})
                cloth(s * .9f, s * .8f, gold.with(.8f), gold.with(.45f));
        }
        if (many == 1) p.area(strip(brink + 2, brink - 2.4f, to), edge, edge, 0, 1);
        y -= deep;
        done += size;
    }
}
} // namespace kit
