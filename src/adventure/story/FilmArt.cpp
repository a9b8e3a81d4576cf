// Pictures of the opening story: a single landscape, from the night of the player's arrival to the first morning.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
using kit::smooth;

// --- brushes ---

float chance(int x, int y) {
    unsigned h = unsigned(x) * 374761393u + unsigned(y) * 668265263u;
    h = (h ^ h >> 13) * 1274126177u;
    return float((h ^ h >> 16) & 0xffff) / 65535;
}

float noise(float x, float y) {
    const float fx = std::floor(x), fy = std::floor(y), u = smooth(0, 1, x - fx), v = smooth(0, 1, y - fy);
    const int i = int(fx), j = int(fy);
    const float a = chance(i, j), b = chance(i + 1, j), c = chance(i, j + 1), d = chance(i + 1, j + 1);
    return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;
}

float clouds(float x, float y, int octaves = 4) {
    float sum = 0, weight = .5f, all = 0;
    for (int n = 0; n < octaves; ++n) {
        sum += weight * noise(x, y);
        all += weight;
        weight *= .5f;
        x = x * 2.03f + 17;
        y = y * 2.03f + 5;
    }
    return sum / all;
}

float peaks(float x, float seed, float slow) {
    return 1 - std::abs(2 * clouds(x * slow + seed * 13.7f, seed) - 1) * 1.7f;
}

void add(Paint& c, Paint light, float strong) { // brightens the colour that is there
    strong *= light.a;
    auto lit = [&](float from, float by) { return 1 - (1 - from) * (1 - std::min(1.f, by * strong)); };
    c = {lit(c.r, light.r), lit(c.g, light.g), lit(c.b, light.b), c.a};
}

struct View { // the visible area, with a small margin
    float left, right, low, top;
    explicit View(const Pen& p) : left(p.low().x - 9), right(p.high().x + 9), low(p.low().y - 9), top(p.high().y + 9) {}
    Path all() const { return box({left, low}, {right, top}); }
};

template <class High> Path landUnder(const View& v, High high) {
    Path out{{v.left, v.low}};
    for (float x = v.left; x <= v.right; x += 4)
        out.push_back({x, high(x)});
    out.push_back({v.right, v.low});
    return out;
}

struct Sun { // the light behind the landscape
    Vec2 at;
    Paint color;
};

struct Column { // of pixels in a ridge, which takes long to work out
    static constexpr float unknown = -1e9f;
    float high = unknown, steep = 0;
};

// A mountain ridge: bright along its upper edge where the light falls, hazy at its foot.
template <class High>
void range(const Pen& p, High high, Paint body, Paint foot, float deep, const Sun& sun, float strong) {
    std::vector<Column> columns(size_t(p.pixel(p.high()).x) + 2);
    p.area(landUnder(View(p), high), [&](Vec2 at) {
        Column& here = columns[size_t(std::max(0.f, p.pixel(at).x))];
        if (here.high == Column::unknown) here = {high(at.x), high(at.x + 3) - high(at.x - 3)};
        const float under = here.high - at.y;
        const float side = here.steep * std::clamp((at.x - sun.at.x) / 60, -1.f, 1.f) * .1f + .35f;
        const float near = std::exp(-std::abs(at.x - sun.at.x) / 190) * strong;
        const float facet =
            smooth(.35f, .65f, clouds(at.x * .05f + under * .02f, under * .035f + at.x * .012f, 2) + side * .35f - .1f);
        const float lit = near * (smooth(16, 0, under) * .55f + facet * .3f * smooth(deep, 0, under));
        return mix(mix(body, foot, smooth(0, deep, under)), sun.color, std::clamp(lit, 0.f, 1.f));
    });
}

void fir(const Pen& pen, Vec2 at, float size, Paint c) {
    const Pen p = pen.moved(at, 0, {size, size});
    for (float y : {0.f, 16.f, 32.f, 46.f}) {
        const float w = 19 - y * .28f;
        p.fill(curve({{-w, y}, {-w, y}, {0, y + 27}, {0, y + 27}, {w, y}, {w, y}, {0, y + 3}}), {c, 0, 0});
    }
}

void mill(const Pen& pen, Vec2 at, float size, Paint c, Paint lit, float turn,
    float side) { // side: from which the light comes
    const Pen p = pen.moved(at, 0, {size, size});
    const Paint shade = mix(c, dark, .35f);
    p.fill({{-21, -6}, {-13, 62}, {13, 62}, {21, -6}}, {c, 0, 0});
    p.area({{side * 20, -6}, {side * 12.4f, 62}, {side * 6, 62}, {side * 9, -6}}, lit.with(.75f), lit.with(.25f), 0,
        62);
    p.fill(curve({{-16, 61}, {-16, 61}, {-10, 76}, {0, 82}, {10, 76}, {16, 61}, {16, 61}}), {mix(c, dark, .25f), 0, 0});
    p.glow({0, 26}, 20, Paint(0xffb850u, .8f));
    p.fill(slab({-3.4f, 20}, {3.4f, 31}, 3), {0xffe29au, 0, 0});
    p.fill(slab({-5, -6}, {5, 10}, 4), {mix(c, dark, .5f), 0, 0});
    for (int i = 0; i < 4; ++i) {
        const Pen arm = p.moved({0, 66}, turn + 90 * float(i));
        arm.stroke({{0, 0}, {0, 62}}, 2, shade);
        arm.fill({{1, 14}, {13, 16}, {12, 60}, {1, 60}}, {mix(c, lit, .3f).with(.72f), 0, 0});
        for (float y = 20; y < 60; y += 8)
            arm.stroke({{1, y}, {12.4f, y + .6f}}, 1, shade);
        arm.stroke({{13, 16}, {12, 60}}, 1.4f, lit.with(.8f));
    }
}

void capital(const Pen& pen, Vec2 at, float size, Paint c, Paint lit) { // the old royal town on its rock
    const Pen p = pen.moved(at, 0, {size, size});
    p.fill({{-128, -70}, {-104, -24}, {-92, -18}, {-84, 2}, {84, 2}, {96, -14}, {104, -30}, {132, -70}},
        {mix(c, dark, .12f), 0, 0});
    struct Tower {
        float x, half, high, roof;
    };
    for (auto t : {Tower{-74, 8, 30, 20}, {-52, 11, 48, 26}, {-30, 7, 38, 12}, {-12, 10, 72, 32}, {8, 15, 96, 46},
             {30, 9, 62, 28}, {50, 12, 40, 14}, {70, 8, 26, 18}}) {
        p.fill(box({t.x - t.half, 0}, {t.x + t.half, t.high}), {c, 0, 0});
        p.fill({{t.x - t.half - 3, t.high}, {t.x, t.high + t.roof}, {t.x + t.half + 3, t.high}},
            {mix(c, dark, .2f), 0, 0});
        p.area(box({t.x + t.half - 2, 0}, {t.x + t.half, t.high}), lit, lit.with(.2f), 0, t.high);
    }
    p.fill(box({-84, 0}, {84, 17}), {mix(c, dark, .06f), 0, 0});
    for (Vec2 window : {Vec2{-50, 30}, {31, 44}, {-12, 50}, {62, 9}, {-68, 9}, {-22, 9}, {22, 9}}) {
        p.glow(window, 9, Paint(0xffb850u, .9f));
        p.fill(oval(window, 1.5f, 2.3f), {0xffe8a8u, 0, 0});
    }
}

void woods(const Pen& p, float y, float apart, unsigned seed, Paint c, float size, Vec2 clear) { // clear: has no trees
    Luck next{seed};
    for (float x = p.low().x - 20; x < p.high().x + 20; x += apart) {
        const float at = x + next(-10, 10), high = next(.55f, .85f) * size;
        if (at < clear.x || at > clear.y) fir(p, {at, y + 12 * std::sin(at * .012f)}, high, c);
    }
}

// --- the night ---

const Sun gate{{64, 356}, 0xe0f0ffu}; // where the sky opens
constexpr Vec2 ground{64, -186};      // where the player lands

float crest(float x) {
    const float away = std::abs(x - 64);
    return -186 - 15 * smooth(0, 90, away) - 46 * smooth(60, 400, away) + 5 * std::sin(x * .03f);
}

void sleepingSky(const Pen& p, bool opens) {
    const Paint top(0x080b26u), middle(0x2b3886u), mist(0x90a8e6u);
    p.area(View(p).all(), [=](Vec2 at) {
        const float v = (at.y + 40) / 608;
        Paint sky = v < .42f ? mix(mist, middle, smooth(-.1f, .42f, v)) : mix(middle, top, smooth(.42f, 1, v));
        if (!opens || v < -.05f) return sky;
        constexpr float reach = 760;
        const float ex = at.x - gate.at.x, ey = (at.y - gate.at.y) / .4f, r = std::hypot(ex, ey);
        if (r > reach) return sky;
        const float turn = 2.1f * std::log(r * .012f + .35f), sin = std::sin(turn), cos = std::cos(turn);
        const float qx = ex * cos - ey * sin, qy = ex * sin + ey * cos, near = std::exp(-r / 150);
        const float n = clouds(qx * .0085f + 9, qy * .0085f + 4), fine = clouds(qx * .03f + 2, qy * .03f + 8, 3);
        const float thick =
            smooth(.40f, .66f, n * .78f + fine * .22f + .16f * near) * smooth(reach, 240, r) * smooth(-.02f, .2f, v);
        const float bright = std::clamp(near * 1.5f + (fine - .5f) * 1.5f + (n - .5f) * .8f, 0.f, 1.f);
        Paint cloud = mix(Paint(0x1c2460u), Paint(0x7f9cf0u), bright);
        cloud = mix(cloud, Paint(0xe8f6ffu), smooth(.35f, .95f, near * 1.25f + (fine - .5f) * .5f));
        sky = mix(sky, cloud, thick * .9f);
        add(sky, Paint(0x9ec8ffu), .85f * std::exp(-r / 95));
        add(sky, white, smooth(66, 16, r));
        return sky;
    });
    kit::stars(p, 70, 150, 5);
}

void valley(const Pen& p) {
    range(p, [](float x) { return 34 + 66 * peaks(x, 3, .0052f); }, 0x6f86d0u, 0x9db4ecu, 120, gate, .9f);
    range(p, [](float x) { return -4 + 46 * peaks(x, 8, .0075f); }, 0x4a60acu, 0x8ea8e4u, 90, gate, .75f);
    capital(p, {-196, 12}, .92f, 0x2c3a7cu, Paint(0xa8c8ffu, .9f));
    range(p, [](float x) { return -52 + 24 * peaks(x, 5, .008f); }, 0x34488eu, 0x7c98d8u, 70, gate, .6f);
    const Sun glade{ground, 0xa8d4ffu};
    for (int row = 0; row < 3; ++row) {
        const float down = float(row), y = -112 - 36 * down;
        const Paint body = mix(Paint(0x2c4280u), Paint(0x182858u), down * .45f);
        range(
            p, [=](float x) { return y + 12 * std::sin(x * .012f + down * 2); }, body,
            mix(Paint(0x5a7cc4u), Paint(0x2c4484u), down * .4f), 60, glade, .7f);
        woods(p, y - 6, 34, unsigned(row * 7 + 3), mix(Paint(0x24386fu), Paint(0x121e46u), down * .5f), 1 + .22f * down,
            {64 - 90 - 20 * down, row == 2 ? 290.f : 64 + 90 + 20 * down});
    }
    mill(p, {218, -196}, 1.32f, 0x2a3a74u, 0xa8d4ffu, 24, -1);
}

void beam(const Pen& p) {
    const Vec2 from = gate.at;
    p.light().area(box({-140, ground.y - 40}, {268, from.y + 8}), [=](Vec2 at) {
        const float k = (from.y - at.y) / (from.y - ground.y), away = std::abs(at.x - from.x) / (24 + 62 * k);
        const float folds = .72f + .5f * (noise(at.x * .11f / (.4f + k), 3) - .5f);
        const float ends = smooth(ground.y - 40, ground.y + 10, at.y) * (.62f + .38f * k);
        const float wide = std::exp(-away * away * 1.9f) * folds * .74f * ends,
                    core = std::exp(-away * away * 11) * .55f * ends;
        return mix(Paint(0x9fd0ffu), Paint(0xf4fbffu), core / (core + wide + .01f)).with(std::min(1.f, wide + core));
    });
    p.light().moved(ground, 0, {1, .25f}).glow({0, 0}, 300, Paint(0x9cd0ffu, .62f));
}

void hill(const Pen& p, float lit) { // lit: brightness of the light from above
    const View v(p);
    p.area(landUnder(v, crest), [=](Vec2 at) {
        const float under = crest(at.x) - at.y,
                    near = lit * std::exp(-std::hypot((at.x - ground.x) / 1.7f, under * 1.1f) / 62);
        Paint own = mix(Paint(0x1c2c5eu), Paint(0x070a20u), smooth(0, 230, under));
        own = mix(own, Paint(0x5f9ad8u), std::clamp(near * 1.25f, 0.f, 1.f));
        add(own, Paint(0xd8f0ffu), near * near * .8f);
        return mix(own, Paint(0x0a1030u), .35f * clouds(at.x * .06f, at.y * .11f, 2) * smooth(0, 30, under));
    });
    Luck next{9};
    for (int i = 0; i < kit::many(p, 520); ++i) {
        const float x = next(v.left, v.right), k = next(0, 1), under = k * k * 150, y = crest(x) - under;
        const float near = lit * std::exp(-std::hypot((x - ground.x) / 1.8f, under) / 70), s = .8f + under / 90;
        const float lean = (x - ground.x) * .02f + next(-3, 3);
        const Paint c = mix(Paint(0x2a3c78u), Paint(0xc4e8ffu), std::min(1.f, near * 1.25f)).with(.3f + .5f * near);
        for (float blade : {-2.6f, 0.f, 2.6f})
            p.fill({{x + (blade - 1.3f) * s, y - 1}, {x + (blade * 1.6f + lean) * s, y + (blade == 0 ? 9.f : 6.5f) * s},
                       {x + (blade + 1.3f) * s, y - 1}},
                {c, 0, 0});
        if (i % 23 == 0) {
            p.fill(oval({x, y + 8 * s}, 2.3f * s, 2 * s),
                {mix(Paint(0x5a6ab8u), white, std::min(1.f, near * 1.4f)), 0, 0});
            p.glow({x, y + 8 * s}, 9 * s, Paint(0xbfe0ffu, .5f * near + .1f));
        }
    }
}

void night(const Thing& t) { // t.number 1: the sky opens, and the player arrives
    const bool opens = t.number == 1;
    sleepingSky(t.pen, opens);
    valley(t.pen);
    if (opens) beam(t.pen);
    hill(t.pen, opens ? 1 : .25f);
}

// --- the pass behind the plain ---

float slope(float away) { return smooth(130, 330, away) * smooth(1100, 360, away); } // of the mountains beside it

void pass(const Thing& t) {
    const Pen& p = t.pen;
    const View v(p);
    const Sun moon{{-20, 250}, 0xcfdcffu};
    p.area(v.all(), along({0, v.top}, {0, -60}, {0x090c2au, 0x1c2766u, 0x4a62b8u, 0x94b0ecu}));
    kit::stars(p, 60, 150, 11);
    kit::sun(p, moon.at, 46, kit::moonlight);
    range(p, [](float x) { return 60 + 90 * peaks(x, 2, .006f); }, 0x5c74c0u, 0x9cb4ecu, 130, moon, .9f);
    range(
        p, [](float x) { return -10 + 50 * peaks(x, 6, .008f) + 90 * smooth(60, 300, std::abs(x)); }, 0x3c5098u,
        0x7c98dcu, 120, moon, .8f);
    range(
        p, [](float x) { return -110 + 430 * slope(std::abs(x + 10)) + 26 * peaks(x, 9, .02f); }, 0x26366cu, 0x4c64acu,
        240, moon, .7f);
    woods(p, -120, 30, 5, 0x1a2854u, 1, {-150, 150});
    range(
        p, [](float x) { return -176 + 8 * std::sin(x * .02f) + 70 * smooth(210, 360, std::abs(x)); }, 0x1c2a58u,
        0x0a1030u, 190, moon, .5f);
    const Path road{{-30, -170}, {34, -170}, {210, v.low}, {-230, v.low}};
    p.area(road, along({0, -170}, {0, -420}, {Paint(0x8ca4e0u, .75f), Paint(0x34488cu, .5f), Paint(0x101838u, .1f)}));
    woods(p, -250, 44, 8, 0x0e1738u, 1.7f, {-250, 250});
}

// --- the first morning ---

const Sun sunrise{{104, 92}, 0xfff2c4u};

float rock(float x) {
    return -238 + 28 * smooth(40, -120, x) - 92 * smooth(10, 300, x) + 5 * std::sin(x * .05f) -
           30 * smooth(-200, -340, x);
}

void dawnSky(const Pen& p) {
    struct Step {
        float from;
        Paint color;
    };
    static const Step steps[] = {{-40, 0xffe6a6u}, {80, 0xffcf86u}, {170, 0xfb9c74u}, {270, 0xc8688eu},
        {400, 0x6a4c9eu}, {570, 0x26306eu}};
    const Vec2 sun = sunrise.at;
    p.area(View(p).all(), [=](Vec2 at) {
        const float far = (at - sun).length(), high = at.y - 46 * smooth(420, 0, std::abs(at.x - sun.x)) + 30;
        Paint sky = steps[0].color;
        for (size_t i = 0; i + 1 < std::size(steps); ++i)
            if (high > steps[i].from)
                sky = mix(steps[i].color, steps[i + 1].color, smooth(steps[i].from, steps[i + 1].from, high));
        if (at.y < 0) return sky;
        const float n = clouds(at.x * .0052f + 3, at.y * .017f + 1), fine = clouds(at.x * .017f, at.y * .05f + 7, 3);
        const float above = clouds(at.x * .0052f + 3, (at.y - 12) * .017f + 1),
                    under = std::clamp((n - above) * 9 + .5f, 0.f, 1.f);
        const float thick = smooth(.47f, .66f, n * .75f + fine * .25f) * smooth(30, 150, at.y) * .92f;
        const Paint lit = mix(Paint(0xfff0b8u), Paint(0xff8a78u), smooth(40, 380, far));
        const Paint dim = mix(Paint(0xe08a80u), Paint(0x3a3478u), smooth(60, 460, far));
        sky = mix(sky, mix(lit, dim, under), thick);
        const float angle = std::atan2(at.y - sun.y, at.x - sun.x);
        const float ray = smooth(.46f, .8f, noise(angle * 7 + 40, 2) * .7f + noise(angle * 19 + 80, 5) * .3f);
        add(sky, Paint(0xffd890u), ray * .42f * std::exp(-far / 330) * smooth(40, 120, far));
        add(sky, Paint(0xffc070u), .7f * std::exp(-far / 120));
        add(sky, white, smooth(66, 56, far));
        return sky;
    });
}

void wideLand(const Pen& p) {
    const Sun& sun = sunrise;
    range(p, [](float x) { return 26 + 58 * peaks(x, 3, .0052f); }, 0xe8947eu, 0xffd9a0u, 110, sun, .5f);
    capital(p, {104, 30}, 1.16f, 0xa85a78u, Paint(0xffe6a4u, .9f));
    range(p, [](float x) { return -10 + 34 * peaks(x, 8, .0075f); }, 0xc87882u, 0xffcf9cu, 80, sun, .6f);
    p.light().moved(sun.at, 0, {1, .66f}).glow({0, 0}, 300, Paint(0xffc880u, .5f));
    range(p, [](float x) { return -62 + 24 * peaks(x, 5, .008f); }, 0x9c6484u, 0xf4b08eu, 70, sun, .6f);
    for (int row = 0; row < 3; ++row) {
        const float down = float(row), y = -112 - 40 * down;
        range(
            p, [=](float x) { return y + 12 * std::sin(x * .012f + down * 2); },
            mix(Paint(0x8a7a7cu), Paint(0x5a4c70u), down * .45f), mix(Paint(0xe0a484u), Paint(0x8a6078u), down * .4f),
            60, sun, .8f);
        if (row == 1) { // a brook that reflects the light
            Path water;
            for (int i = 0; i <= 60; ++i) {
                const bool back = i > 30;
                const float k = float(back ? 60 - i : i) / 30, w = 2 + 26 * k * k;
                water.push_back({96 + 70 * std::sin(k * 5) * (.3f + k) + 60 * k + (back ? w : -w), -72 - 170 * k});
            }
            p.area(water, Paint(0xfff6d0u), Paint(0xf0a488u), -240, -72);
        }
        woods(p, y - 6, 34, unsigned(row * 7 + 3), mix(Paint(0x7a5874u), Paint(0x44345cu), down * .5f), 1 + .22f * down,
            {130 - 66 - 20 * down, 130 + 66 + 20 * down});
    }
    mill(p, {-262, -176}, .8f, 0x5c4268u, 0xffd894u, 62, 1);
}

void morning(const Thing& t) {
    const Pen& p = t.pen;
    const View v(p);
    dawnSky(p);
    wideLand(p);
    p.area(landUnder(v, rock), [](Vec2 at) {
        const float under = rock(at.x) - at.y;
        Paint own = mix(Paint(0x5a3c66u), Paint(0x150f30u), smooth(0, 210, under));
        own = mix(own, Paint(0xffc078u), .85f * smooth(9, 0, under) * smooth(-330, 60, at.x));
        return mix(own, Paint(0x2a1c44u),
            .4f * smooth(.45f, .6f, clouds(at.x * .03f + at.y * .02f, at.y * .05f, 3)) * smooth(4, 26, under));
    });
    Luck next{19};
    for (int i = 0; i < kit::many(p, 420); ++i) {
        const float x = next(v.left, v.right), k = next(0, 1), under = k * k * 90, y = rock(x) - under,
                    s = .9f + under / 80, lean = next(-5, 1);
        p.stroke({{x, y - 1}, {x + lean * .4f * s, y + 5 * s}, {x + lean * s, y + 9 * s}}, 1.4f * s,
            mix(Paint(0xffcf88u), Paint(0x2a1c48u), std::min(1.f, under / 30)).with(.75f));
    }
}

// --- the way home ---

void home(const Thing& t) { // a road down to the town near the mill
    const Pen& p = t.pen;
    const View v(p);
    const Sun sun{{-150, 330}, 0xfffbe0u};
    p.area(v.all(), along({0, v.top}, {0, 20}, {0x3f7fd0u, 0x78b4ecu, 0xc4e6f8u, 0xfff2d0u}));
    kit::rays(p.light(), sun.at, 620, 14, Paint(0xfff0c0u, .16f));
    kit::sun(p, sun.at, 44, kit::daylight);
    for (Vec2 at : {Vec2{170, 380}, {-40, 260}, {260, 210}, {-270, 190}, {60, 140}})
        kit::cloud(p, at, 210, white.with(.85f));
    range(p, [](float x) { return 40 + 60 * peaks(x, 4, .0052f); }, 0x90b4dcu, 0xd4e8f0u, 110, sun, .6f);
    capital(p, {196, 44}, .66f, 0x90a0ccu, Paint(0xfff0c8u, .8f));
    range(p, [](float x) { return -14 + 36 * peaks(x, 7, .007f); }, 0x74a898u, 0xc0dcb4u, 90, sun, .6f);
    range(p, [](float x) { return -70 + 26 * peaks(x, 5, .006f); }, 0x6ca870u, 0xb4d890u, 90, sun, .7f);
    woods(p, -84, 40, 4, 0x4c8a68u, .9f, {-200, 130});
    struct House {
        float x, y, size;
        unsigned roof;
    };
    for (auto h : {House{-168, -92, .7f, 0xc86050u}, {-108, -104, .86f, 0x5878c0u}, {-40, -96, .72f, 0xd09048u},
             {30, -106, .9f, 0xb85868u}, {92, -96, .7f, 0x6088b0u}}) {
        const Pen q = p.moved({h.x, h.y}, 0, {h.size, h.size});
        q.fill(slab({-22, 0}, {22, 32}, 2), {0xfff0d8u, .9f, .7f, 6});
        q.fill({{-29, 30}, {-16, 56}, {16, 56}, {29, 30}}, {Paint(h.roof), .9f, .8f, 7});
        q.fill(slab({-5, 0}, {6, 18}, 2), {0x8a5a3au, .7f, .6f, 4});
        q.fill(slab({11, 12}, {18, 22}, 1), {0xffd880u, .6f, 0});
    }
    mill(p, {-236, -96}, .96f, 0xe8d8c0u, white, 12, 1);
    range(p, [](float x) { return -128 + 10 * std::sin(x * .014f); }, 0x7cb868u, 0x9ccc78u, 90, sun, .6f);
    Path road;
    for (int i = 0; i <= 60; ++i) {
        const bool back = i > 30;
        const float k = float(back ? 60 - i : i) / 30, w = 7 + 120 * k * k;
        road.push_back({-20 + 60 * std::sin(k * 4.4f) * (1 - k) + 20 * k + (back ? w : -w), -112 - 470 * k});
    }
    p.area(road, along({0, -112}, {0, -560}, {0xf4e0b4u, 0xe8c898u, 0xc8a074u}));
    Luck next{23};
    for (int i = 0; i < kit::many(p, 150); ++i) {
        const float x = next(v.left, v.right), y = next(v.low, -150), s = 1 + (-150 - y) / 160;
        if (std::abs(x) < 60 + (-112 - y) * .3f) continue;
        kit::tuft(p, {x, y}, 9 * s, 0x5c9c54u);
        if (i % 3 == 0)
            p.fill(oval({x + 3, y + 9 * s}, 2.4f * s, 2.2f * s), {Paint(i % 2 ? 0xfff4f0u : 0xffd868u), .4f, 0});
    }
}

// --- scenes of conversations: a road at dawn, in the landscape of the site ---

struct Land {
    Paint top, middle, low; // colours of the sky
    Paint far, near, meadow, path;
    kit::Growth growth;
    Paint leaves;
};
const Land lands[] = {
    {0x2c3a86u, 0xd88aa0u, 0xffd698u, 0xb884a8u, 0x8a78a0u, 0x7ca074u, 0xd8b48cu, kit::Leaves, 0x5f9a78u},
    {0x1c2c6cu, 0x8a78c0u, 0xf0b8c0u, 0x8a84c0u, 0x5c78a8u, 0x5a9a94u, 0xc8b8b0u, kit::Blossoms, 0xe098b0u},
    {0x342a5cu, 0xc0685cu, 0xffb878u, 0x8a6280u, 0x6a5478u, 0x9a8272u, 0xc8a284u, kit::Fir, 0x54705cu},
    {0x24306cu, 0x7c90d0u, 0xe8d8f0u, 0x94a4d8u, 0x8094c8u, 0xd0dcf4u, 0xb4c0e4u, kit::Fir, 0x4c7c90u},
    {0x12153cu, 0x46387cu, 0xb87c9cu, 0x5c4a88u, 0x4a3c7cu, 0x5c5a88u, 0x8c84a8u, kit::Leaves, 0x4c5484u},
};

void lamp(const Pen& pen, Vec2 at) { // the last lamp before the forest
    const Pen p = pen.moved(at);
    const Paint iron(0x3a3458u);
    p.fill(limb({0, -6}, {0, 168}, 4.6f, 3.4f), {iron, 1.2f, .8f});
    p.fill(slab({-13, -12}, {13, 2}, 4), {0x4a4468u, 1.2f, .8f});
    p.band({{0, 164}, {-6, 184}, {-22, 190}, {-34, 182}}, 6, {iron, 1, .8f});
    p.glow({-34, 164}, 130, Paint(0xffc868u, .6f));
    p.fill({{-45, 176}, {-23, 176}, {-27, 148}, {-41, 148}}, {0xffe9a8u, 1.2f, 0});
    p.fill({{-48, 175}, {-34, 188}, {-20, 175}}, {iron, 1.1f, .7f});
    p.glow({-34, 162}, 34, Paint(0xfffbe0u, .9f));
}

void landmark(const Pen& p, int which, const Land& l, const Sun& sun) { // the landmark of a site
    const Paint lit = l.low.with(.9f);
    if (which == 1) {
        mill(p, {-118, -34}, 1.15f, mix(Paint(0xc8a890u), l.near, .35f), lit, 24, 1);
        mill(p, {-214, -18}, .7f, mix(Paint(0xb89ca0u), l.far, .5f), lit, 62, 1);
    }
    if (which == 2) { // a lake with fallen stars
        const View v(p);
        p.area(box({v.left, -46}, {v.right, 10}),
            along({0, 10}, {0, -46}, {mix(l.low, white, .2f), l.middle, mix(l.near, dark, .15f)}));
        Luck next{5};
        for (int i = 0; i < 40; ++i) {
            const float y = next(-44, 6), w = next(8, 40);
            p.fill(oval({sun.at.x + next(-60, 60) * (1 + (10 - y) / 20), y}, w, 1.1f), {white.with(.5f), 0, 0});
        }
        capital(p, {-170, 22}, .62f, mix(l.far, dark, .25f), lit);
    }
    if (which == 3) capital(p, {-150, 30}, .9f, mix(l.near, dark, .3f), lit);
    if (which == 5) { // nobody lives there, but its lamps are lit
        capital(p, {-120, 14}, 1.5f, mix(l.near, dark, .3f), lit);
        for (float x : {-262.f, -176.f, -84.f, 10.f})
            kit::flame(p, {x, -52}, 62, kit::Lamp);
    }
    if (which == 4)
        for (float x : {-250.f, -196.f, -150.f})
            kit::crystal(p, {x, -8 + std::abs(x + 196) * .1f}, 74 - std::abs(x + 196) * .3f, 0xa8dcffu);
}

void place(const Thing& t) {
    const Pen& p = t.pen;
    const int which = std::clamp(t.number, 1, int(std::size(lands)));
    const Land& l = lands[which - 1];
    const View v(p);
    const Sun sun{{118, 62}, mix(l.low, white, .4f)};
    constexpr float road = -116;
    const bool wide = v.right > 400; // then grass at the edges would be far from everybody
    p.area(v.all(), [&](Vec2 at) {
        const float k = (at.y - 20) / (std::min(v.top, 700.f) - 20), far = (at - sun.at).length();
        Paint sky = k < .4f ? mix(l.low, l.middle, smooth(0, .4f, k)) : mix(l.middle, l.top, smooth(.4f, .92f, k));
        if (at.y < 0) return sky;
        const float n = clouds(at.x * .005f + 7, at.y * .016f + 3),
                    above = clouds(at.x * .005f + 7, (at.y - 12) * .016f + 3);
        const float thick = smooth(.5f, .68f, n) * smooth(20, 150, at.y) * .8f;
        const Paint lit = mix(sun.color, l.middle, smooth(60, 420, far)),
                    dim = mix(l.middle, l.top, .7f * smooth(120, 560, far));
        sky = mix(sky, mix(lit, dim, std::clamp((n - above) * 9 + .5f, 0.f, 1.f)), thick);
        add(sky, sun.color, .6f * std::exp(-far / 130));
        return sky;
    });
    kit::stars(p, 300, 60);
    kit::rays(p.light(), sun.at, 560, 16, l.low.with(.14f));
    kit::sun(p, sun.at, 44, kit::daylight);
    range(p, [](float x) { return 30 + 70 * peaks(x, 3, .0056f); }, l.far, mix(l.far, l.low, .55f), 110, sun, .7f);
    range(p, [](float x) { return -6 + 42 * peaks(x, 8, .0075f); }, l.near, mix(l.near, l.low, .4f), 80, sun, .7f);
    landmark(p, which, l, sun);
    range(
        p, [](float x) { return -40 + 9 * std::sin(x * .016f + 1); }, mix(l.meadow, l.low, .25f), l.meadow, 70, sun,
        .5f);
    Luck next{t.seed | 1};
    for (float x = v.left; x < v.right; x += 64)
        if (std::abs(x - sun.at.x) > 90 && std::abs(x + 130) > 80)
            kit::tree(p, {x + next(-16, 16), -52 + next(0, 14)}, next(40, 62), l.growth, mix(l.leaves, l.near, .35f));
    range(
        p, [](float x) { return road + 24 + 4 * std::sin(x * .03f); }, mix(l.path, l.low, .3f), mix(l.path, dark, .28f),
        130, sun, .4f);
    for (float x = v.left; x < v.right; x += 13)
        kit::tuft(p, {x + next(-4, 4), road + 20 + next(0, 6)}, next(9, 15), mix(l.meadow, l.low, next(.05f, .3f)));
    for (int i = 0; i < kit::many(p, 34); ++i) {
        const float w = next(10, 30);
        p.fill(oval({next(v.left, v.right), next(road - 90, road + 8)}, w, w * .3f),
            {mix(l.path, white, .18f).with(.5f), .4f, .4f});
    }
    for (int i = 0; i < kit::many(p, 46); ++i) { // stones on the road, larger in front
        const float y = next(std::min(v.low, road - 100), road - 90), near = 1 + (road - y) / 260,
                    w = next(9, 26) * near;
        const Vec2 at{next(v.left, v.right), y};
        if (i % 3)
            p.fill(oval(at, w, w * .28f), {mix(l.path, i % 2 ? white : dark, .14f).with(.4f), .4f, .4f});
        else
            kit::tuft(p,
                {wide          ? at.x
                    : at.x < 0 ? v.left + w * 2
                               : v.right - w * 2,
                    y},
                13 * near, mix(l.meadow, dark, .12f));
    }
    kit::tree(p, {-300, road + 30}, 210, l.growth, l.leaves);
    lamp(p, {282, road + 4});
}

// --- separate pictures ---

void darkSun(const Thing& t) {
    t.pen.light().glow({0, 0}, 50, Paint(0xc8382cu, .55f));
    t.pen.light().beams({0, 0}, 49, 18, Paint(0xe05038u, .35f));
    t.pen.glow({0, 0}, 31, Paint(0xff6a48u, .9f));
    t.pen.area(oval({0, 0}, 21, 21), outwards({0, 0}, 21, {0x07040eu, 0x0c0612u, 0x2c0c18u}));
}

void banner(const Thing& t) { // a torn banner; the lower end of its pole is at the bottom in the middle
    const Pen p = t.pen.moved({25, -50}, 0, {.162f, .162f});
    const Vec2 top{-3, 560};
    constexpr float wide = 230, high = 160;
    auto at = [=](float u, float v) { // u: distance from the pole, v: downwards; both 0 to 1
        const float wave = 15 * std::sin(u * 5.2f - .5f) * u + 8 * std::sin(u * 10 + v * 2) * u;
        return top + Vec2{-wide * u * (1 - .05f * v), -high * v * (1 - .10f * u) + wave + 22 * u};
    };
    p.fill(limb({0, 0}, {0, 570}, 5.4f, 4.6f), {0x6a4450u, .25f, .9f, 2});
    p.fill(star({0, 588}, 19, 8, 8), {0xffdc7cu, .25f, .6f, 3});
    Path cloth;
    for (int i = 0; i <= 30; ++i)
        cloth.push_back(at(float(i) / 30, 0));
    constexpr float torn[] = {1, .93f, 1.03f, .86f, .97f, .80f, .95f, .90f, 1.02f, .88f, .98f};
    for (int i = 0; i <= 10; ++i)
        cloth.push_back(at(torn[i], float(i) / 10));
    for (int i = 30; i >= 0; --i)
        cloth.push_back(at(float(i) / 30, 1 + (i % 7 == 3 ? -.10f : i % 5 == 2 ? .03f : 0)));
    p.fill(cloth, {0x2a3f9eu, .3f, 0});
    p.area(cloth, [=](Vec2 on) {
        const float u = (top.x - on.x) / wide;
        const float fold = std::cos(u * 5.2f - .5f) * .6f + std::cos(u * 10 + (top.y - on.y) / high * 2) * .4f;
        Paint c = mix(Paint(0x24348cu), Paint(0x5f86ecu), smooth(-1, 1, fold));
        add(c, Paint(0xffb070u), .34f * smooth(1, 0, u) + .12f * smooth(.2f, 1, fold));
        return c.with(.96f);
    });
    auto strip = [&](float from, float to, float v, float half, float wave) {
        Path out;
        for (int i = 0; i <= 60; ++i) {
            const bool back = i > 30;
            const float k = float(back ? 60 - i : i) / 30;
            out.push_back(at(from + (to - from) * k, v + wave * std::sin(k * 17) + (back ? half : -half)));
        }
        p.fill(out, {0xffdc84u, 0, 0});
    };
    strip(0, .96f, .075f, .013f, 0);
    strip(0, .93f, .915f, .013f, 0);
    Path half;
    for (int i = 0; i <= 20; ++i)
        half.push_back(at(.47f - .17f * std::cos(float(i) * .15708f), .60f - .27f * std::sin(float(i) * .15708f)));
    p.fill(half, {0xffd76cu, .2f, 0});
    for (int i = 0; i < 7; ++i) {
        const float angle = .26f + float(i) * .4367f, far = i % 2 ? .25f : .30f;
        auto on = [&](float a, float r) { return at(.47f - std::cos(a) * r, .60f - std::sin(a) * r * 1.6f); };
        p.fill({on(angle - .09f, .20f), on(angle, far), on(angle + .09f, .20f)}, {0xffe392u, .15f, 0});
    }
    strip(.24f, .70f, .69f, .014f, .018f);
    strip(.29f, .65f, .78f, .013f, .018f);
}

void lantern(const Thing& t) { // hangs from its upper end
    const Pen& p = t.pen;
    p.glow({0, -8}, 50, Paint(0xffc868u, .8f));
    p.stroke({{-10, 18}, {0, 46}, {10, 18}}, 2.4f, Paint(0x4a3a58u));
    p.fill({{-16, 16}, {0, 28}, {16, 16}}, {0x4a3a58u, 1.2f, .8f, 5});
    p.fill(slab({-12, -26}, {12, 17}, 5), {0xffe9a8u, 1.4f, 0});
    p.glow({0, -6}, 16, Paint(0xfffdf0u, .95f));
    p.fill(slab({-15, -32}, {15, -24}, 3), {0x4a3a58u, 1.2f, .8f, 4});
    p.stroke({{0, -24}, {0, 16}}, 1.6f, Paint(0x4a3a58u, .6f));
}

void grass(const Thing& t) { // blurred grass in the foreground; t.number 1: in the morning
    const Pen& p = t.pen;
    const View v(p);
    const bool day = t.number == 1;
    const Paint low(day ? 0x24163eu : 0x060a22u), high(day ? 0x74466au : 0x223670u);
    auto blades = [&](float shortest, float longest, float from, float to, int many, unsigned seed, float lean) {
        Luck next{seed};
        for (int i = 0; i < many; ++i) {
            const float x = from + (to - from) * float(i) / float(many) + next(-6, 6), h = next(shortest, longest),
                        by = next(-16, 16) + lean;
            p.fill(curve({{x - 7, v.low}, {x - 5 + by * .35f, v.low + h * .5f}, {x + by, v.low + h},
                       {x + by, v.low + h}, {x + 5 + by * .35f, v.low + h * .5f}, {x + 7, v.low}}),
                {mix(low, high, next(0, 1)).with(.95f), 0, 0});
        }
    };
    blades(60, 150, v.left, -150, kit::many(p, 34), 3, 16);
    blades(60, 170, 170, v.right, kit::many(p, 34), 5, -16);
    blades(24, 60, v.left, v.right, kit::many(p, 90), 8, 0);
}

void ribbon(const Thing& t) { // background of texts, faded at both ends
    const float half = t.half.x, high = t.half.y;
    t.pen.area(box(t.half * -1, t.half), [=](Vec2 at) {
        const float end = smooth(half, half * .6f, std::abs(at.x)), y = std::abs(at.y);
        if (y > high - 2.5f) return Paint(0xffdc84u, end);
        return Paint(0x140e34u, .8f * end);
    });
}

void balloon(const Thing& t) { // a speech balloon; its tail points down to the left, with t.number 1 to the right
    const float by = 2 * t.half.y / 100, w = t.half.x / by - 4;
    const Pen p = t.pen.moved({0, 0}, 0, {t.number == 1 ? -by : by, by});
    p.fill(slab({-w, -26}, {w, 46}, 30), {0xfffaf0u, 2.2f, .3f, 14});
    p.fill({{-w * .5f - 14, -24}, {-w * .5f - 20, -48}, {-w * .5f + 10, -24}}, {0xfffaf0u, 2.2f, 0});
    p.fill(slab({-w + 4, -23}, {w - 4, 42}, 27), {0xfffaf0u, 0, 0});
}

void darkness(const Thing& t) { t.pen.area(View(t.pen).all(), along({0, 1}, {0, 0}, {0x05071au, 0x05071au})); }

void arrival(const Thing& t) { // rings of light at the place of arrival
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    p.glow({0, 0}, 48, Paint(0xd8f0ffu, .9f));
    for (float r : {30.f, 44.f})
        p.fill(oval({0, 0}, r, r), {Paint(0xe8f8ffu, r > 40 ? .5f : .9f), 0, 0}, oval({0, 0}, r - 2, r - 2));
}

void ember(const Thing& t) { t.pen.glow({0, 0}, 50, t.main.with(.85f)); }

void spark(const Thing& t) {
    t.pen.glow({0, 0}, 40, Paint(0xffd070u, .8f));
    t.pen.fill(star({0, 0}, 46, 5, 4), {0xfff6d8u, 0, 0});
    t.pen.fill(star({0, 0}, 24, 4, 4, 45), {0xfff6d8u, 0, 0});
}

void signpost(const Thing& t) {
    const Pen& p = t.pen;
    kit::pool(p, {0, -46}, 60, Paint(0x1c2c20u, .5f));
    p.fill(limb({0, -46}, {0, 40}, 4.4f, 3.8f), {wood, 1.4f, .8f, 5});
    p.fill({{-34, 14}, {-42, 24}, {-34, 34}, {26, 34}, {26, 14}}, {0xc89058u, 1.4f, .8f, 6});
    p.fill({{-22, -12}, {-22, 6}, {30, 6}, {38, -3}, {30, -12}}, {0xb87c48u, 1.4f, .8f, 6});
    p.fill(slab({-24, 21}, {14, 26}, 2), {Paint(0x5a3824u, .7f), 0, 0});
    p.fill(slab({-14, -6}, {22, -1}, 2), {Paint(0x5a3824u, .7f), 0, 0});
    for (float x : {-12.f, -4.f, 8.f, 16.f})
        kit::tuft(p, {x, -48}, 12, 0x5c9c54u);
}

void footshade(const Thing& t) { // darkens the lower part, so that texts can be read
    const View v(t.pen);
    t.pen.area(box({v.left, v.low}, {v.right, -200}),
        along({0, -210}, {0, -400}, {Paint(0x050718u, 0), Paint(0x050718u, .66f), Paint(0x050718u, .74f)}));
}

void world(const Thing& t) { // the world seen from space
    const Pen& p = t.pen;
    p.glow({0, 0}, 50, Paint(0x78a8ffu, .5f));
    const Path disc = oval({0, 0}, 40, 40);
    p.area(disc, [](Vec2 at) {
        const float land = smooth(.5f, .56f, clouds(at.x * .055f + 3, at.y * .055f + 8)),
                    cloud = smooth(.54f, .7f, clouds(at.x * .05f + 40, at.y * .12f));
        Paint c = mix(mix(Paint(0x2456b0u), Paint(0x5c9c70u), land), white, cloud * .8f);
        const float shade = smooth(-30, 44, at.y - at.x);
        return mix(Paint(0x070a22u), c, .2f + .8f * shade);
    });
}

void boulder(const Thing& t) { // a rock with closed eyes
    const Pen& p = t.pen;
    kit::pool(p, {0, -40}, 90, Paint(0x05071au, .6f));
    p.fill(curve({{-40, -40}, {-44, -8}, {-26, 26}, {4, 36}, {32, 20}, {42, -12}, {36, -40}}),
        {0x8a90a8u, 1.8f, .9f, 14});
    for (float x : {-12.f, 14.f})
        p.stroke({{x - 7, 0}, {x, -3}, {x + 7, 0}}, 2.4f, dark.with(.7f));
    kit::tuft(p, {6, 32}, 12, 0x5c9c54u);
}

void veil(const Thing& t) {
    t.pen.area(View(t.pen).all(), along({0, 400}, {0, -500}, {Paint(0x1a1c50u, .42f), Paint(0x1a1c50u, .6f)}));
}

void postcard(const Thing& t) { // t.number: 1 friends, 2 the town, 3 an order's fireplace, 4 the old royal town
    const float by = t.half.y / 50, w = t.half.x / by;
    const Pen p = t.pen.moved({0, 0}, 0, {by, by});
    p.fill(slab({-w + 1, -50}, {w - 1, 46}, 5), {Paint(0x06081cu, .5f), 0, 0});
    p.fill(slab({-w + 2, -47}, {w - 2, 49}, 5), {0xfff6e4u, 1.2f, .5f, 5});
    Thing view = t;
    const Path frame = slab({-w + 6, -43}, {w - 6, 45}, 3);
    const Pen in = p.inside(frame);
    auto look = [&](Vec2 at, float size) {
        view.pen = in.moved(at * -size, 0, {size, size});
        return view;
    };
    if (t.number == 1) morning(look({60, -60}, .24f));
    if (t.number == 2) home(look({-40, -60}, .3f));
    if (t.number == 4) night(look({-170, 40}, .34f));
    if (t.number == 5) morning(look({20, -60}, .24f));
    if (t.number != 3) return;
    kit::bricks(in, {-w, -20}, {w, 50}, 0x5a4a70u, {{0, 0}, 60, 0xe09050u});
    kit::floor(in, -20, -50, 0x8a6a5cu);
    in.fill(slab({-20, -22}, {20, 14}, 8), {0x2a1420u, 1, 0});
    kit::flame(in, {0, -20}, 30, kit::Torch);
    kit::shield(in, {0, 30}, 24, 0x3f66d8u, kit::Sun);
    for (float x : {-42.f, 42.f})
        kit::banner(in, {x, 42}, 14, 36, 0xb84858u, kit::Star);
    in.light().glow({0, -6}, 52, Paint(0xffa850u, .5f));
}

void mote(const Thing& t) { // a light, or a firefly
    t.pen.glow({0, 0}, 48, Paint(0xcfeaffu, .8f));
    t.pen.fill(oval({0, 0}, 11, 11), {0xf0faffu, 0, 0});
}

constexpr Kind things[] = {{"storyPlace", place, Kind::Endless}, {"filmMote", mote}, {"filmPostcard", postcard},
    {"filmVeil", veil, Kind::Endless}, {"filmWorld", world}, {"filmStone", boulder},
    {"filmNight", night, Kind::Endless}, {"filmPass", pass, Kind::Endless}, {"filmMorning", morning, Kind::Endless},
    {"filmHome", home, Kind::Endless}, {"filmDarkSun", darkSun, Kind::Icon, true}, {"filmBanner", banner},
    {"filmLantern", lantern}, {"filmGrass", grass, Kind::Endless, true}, {"filmRibbon", ribbon},
    {"filmBalloon", balloon}, {"filmDark", darkness, Kind::Endless}, {"filmArrival", arrival, Kind::Icon, true},
    {"filmEmber", ember, Kind::Icon, true}, {"filmSpark", spark}, {"filmSignpost", signpost},
    {"filmFoot", footshade, Kind::Endless, true}};
} // namespace

FeatureArt FilmArt() { return {.things = things}; }
