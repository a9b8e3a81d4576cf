// Backgrounds of fights on the road: the site's landscape seen from closer and higher, at a certain hour, with the
// landmark of the site.
#include "adventure/road/Lands.h"
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
using road::Land;

enum Mark { Open, Bridge, Plain, Tower, Mine, Throne };
struct Hour {
    Paint high, middle, low; // colours of the sky
    kit::Light sun;
    Vec2 at; // position of the sun or moon
    float r;
    Paint wash;         // colour over everything far away
    Paint light, shade; // on the ground: in the middle, and near the viewer
};
const Hour evening{0x3c3c84u, 0xe87c78u, 0xffd890u, {0xfff2c0u, Paint(0xff9a50u, .8f)}, {0, 350}, 42,
    Paint(0xff9a6cu, .30f), Paint(0xffc068u, .62f), Paint(0x2a1c50u, .62f)};
const Hour dawn{0x4c6cc8u, 0xf4a48cu, 0xffe8a8u, {0xfff8dcu, Paint(0xffb870u, .9f)}, {0, 334}, 58,
    Paint(0xffb884u, .24f), Paint(0xffdc94u, .7f), Paint(0x2c3468u, .5f)};
const Hour morning{0x4c94e0u, 0xb4dcf8u, 0xfff0d4u, {0xfffbe8u, Paint(0xfff0c0u, .7f)}, {156, 408}, 30,
    Paint(0xf4ecffu, .18f), Paint(0xfff4d8u, .5f), Paint(0x284c94u, .5f)};
const Hour moonrise{0x0a0e34u, 0x2a2f7cu, 0x8a84d8u, {0xfff2ccu, Paint(0xc0a8f0u, .62f), true}, {-72, 306}, 92,
    Paint(0x1c2464u, .5f), Paint(0x8c9cf4u, .36f), Paint(0x080c28u, .8f)};
const Hour night{0x0c1034u, 0x2c3478u, 0x7c78c8u, kit::moonlight, {-176, 400}, 48, Paint(0x1c2464u, .52f),
    Paint(0x88a4f4u, .34f), Paint(0x080c28u, .74f)};

struct Site {
    int land; // number of the landscape, from 1 (road/Lands.h)
    Mark mark;
    const Hour* hour;
};
// Indexed by the site's number; 0 is the plain of the opening story, the woods at the end are for the dice board.
const Site sites[] = {{1, Plain, &moonrise}, {1, Open, &morning}, {1, Open, &evening}, {1, Bridge, &evening},
    {2, Open, &night}, {2, Open, &morning}, {2, Tower, &night}, {3, Mine, &evening}, {3, Open, &morning},
    {4, Open, &morning}, {4, Throne, &night}, {6, Bridge, &night}, {6, Open, &night}, {6, Throne, &evening},
    {5, Open, &morning}, {5, Open, &evening}};

constexpr float brink = 196; // upper end of the ground on which the fighters stand

struct Field {
    const Thing& t;
    const Site& site;
    const Hour& hour;
    const Land& land = road::landscapes[site.land - 1];
    const Pen& p = t.pen;
    float left = p.low().x - 9, right = p.high().x + 24; // a step more, as outlines go from left to right in steps
    float foot = p.low().y - 9, top = p.high().y + 9;

    Paint lit(Paint c, float much = 1) const { return mix(c, hour.wash.with(1), hour.wash.a * much); }

    // A layer of the road as shown below the town, but larger. Its ends fit together.
    void layer(const Pen& pen, std::string_view kind, Vec2 at, float scale) const {
        kit::sideBySide(pen.moved(at), 1280 * scale, [&](const Pen& in, int) {
            Thing one = t;
            one.pen = in;
            one.half = {640 * scale, 56};
            one.number = site.land;
            kindOf(kind)->draw(one);
        });
    }

    void sky() const {
        p.area(box({left, brink - 20}, {right, top}),
            along({0, top - 77}, {0, 290}, {hour.high, hour.middle, hour.low}));
        if (hour.sun.craters) kit::stars(p, 300, 90);
        if (!hour.sun.craters)
            for (auto [x, y, w] : {std::array{-210.f, 430.f, 150.f}, {186.f, 446.f, 120.f}, {250.f, 396.f, 170.f}})
                kit::cloud(p, {x, y}, w, mix(hour.low, white, .35f).with(.8f));
        kit::sun(p, hour.at, hour.r, hour.sun);
    }

    void wash(float from) const { // tints distant things, most of all at the horizon
        constexpr float ends = 560;
        p.area(box({left, from}, {right, ends}),
            along({0, from}, {0, ends}, {hour.wash, hour.wash.with(hour.wash.a * .7f), hour.wash.with(0)}));
    }

    // --- the old stone bridge; the two sides stand at its ends ---

    static float arch(float x) { // one behind the other
        constexpr float wide = 700;
        x -= wide * std::round(x / wide);
        return 20 * (1 - x * x / 102400);
    }

    void river() const {
        kit::hills(p, 338, 16, 4, lit(land.haze, 1.2f), lit(land.hazeLit));
        layer(p, "roadFarfar", {-150, 244}, .8f);
        wash(250);
        kit::sun(p, hour.at, hour.r, hour.sun);
        Path water{{-26, 322}, {26, 322}};
        for (int i = 0; i <= 12; ++i) { // the river winds towards the viewer
            float k = float(i) / 12;
            water.push_back({30 + 250 * k * k + 10 * std::sin(k * 9), 318 - 150 * k});
        }
        for (int i = 12; i >= 0; --i) {
            float k = float(i) / 12;
            water.push_back({-30 - 240 * k * k + 10 * std::sin(k * 8 + 1), 318 - 150 * k});
        }
        p.area(box({left, 150}, {right, 322}), lit(land.verge, .9f), lit(land.vergeLow, .7f), 180, 322);
        p.area(water,
            along({0, 322}, {0, 180}, {hour.low, mix(hour.middle, hour.low, .3f), mix(hour.high, hour.middle, .4f)}));
        Pen in = p.inside(water);
        Luck next{5};
        for (int i = 0; i < 120; ++i) { // reflections of the sun
            float k = next(0, 1), y = 320 - 140 * k, w = next(3, 12) * (.5f + 2 * k);
            in.fill(oval({next(-1, 1) * next(0, 1) * (20 + 130 * k), y}, w, .7f + k),
                {hour.sun.body.with(next(.3f, .95f)), 0, 0});
        }
        for (int row = 0; row < 3; ++row)
            for (float side : {-1.f, 1.f})
                for (int i = 0; i < 5; ++i) {
                    float x = side * (64 + 40 * float(row) + (46 + 10 * float(row)) * float(i) + next(-8, 8));
                    float size = (54 + 26 * float(row)) * (.86f + .07f * float(i));
                    Paint c = mix(lit(land.haze, .8f), lit(land.before, .35f), .33f * float(row));
                    kit::tree(p, {x, 302 - 34 * float(row)}, size, i % 3 == 1 ? kit::Fir : kit::Leaves, c,
                        Paint(0xffe09cu));
                }
    }

    void wall(float x0, float x1, float y, float high, Paint c, unsigned seed) const { // follows the bridge's arch
        Luck next{seed};
        for (int row = 0; row < 2; ++row)
            for (float x = x0 - (row ? 24.f : 0.f); x < x1;) {
                float w = next(40, 66), h = high / 2, at = y + arch(x + w / 2) + h * float(row);
                p.fill(slab({x + .8f, at + .8f}, {x + w - .8f, at + h - .8f}, 4),
                    {mix(c, next(0, 1) < .5f ? white : dark, next(0, .12f)), .8f, .7f, 6});
                x += w;
            }
    }
    void coping(float y, float high, Paint c) const {
        for (float x = left - 10; x < right; x += 62) {
            float a = y + arch(x), b = y + arch(x + 62);
            p.fill(rounded({{x + 1, a}, {x + 1, a + high}, {x + 61, b + high}, {x + 61, b}}, 4), {c, 1, .9f, 6});
        }
    }

    void deck() const {
        const float dim = hour.sun.craters ? .5f : 0;
        const Paint far = mix(Paint(0xf8d4a4u), Paint(0x5864a8u), dim),
                    near = mix(Paint(0x7a689cu), Paint(0x2c3068u), dim);
        Path all{{left, foot}};
        for (float x = left; x <= right; x += 14)
            all.push_back({x, brink + arch(x)});
        all.push_back({right, foot});
        p.area(all, along({0, brink}, {0, -440}, {mix(far, dark, .34f), mix(near, dark, .38f)}));
        Luck next{19};
        float h = 9;
        for (float y = brink + 2; y > -480; y -= h * .86f, h *= 1.052f) { // worn round stones, larger in front
            float k = (brink - y) / 640;
            for (float x = left - next(0, 3) * h; x < right;) {
                float w = h * next(1.7f, 2.9f), warm = std::max(0.f, 1 - std::abs(x + w / 2) / 300) * (1 - k * .6f);
                Vec2 at{x + w / 2, y - h / 2 + arch(x + w / 2) + next(-.08f, .08f) * h};
                Paint c = mix(mix(far, near, std::pow(std::max(k, 0.f), .7f)), Paint(0xffe4a8u), .4f * warm);
                c = mix(c, next(0, 1) < .5f ? dark : white, next(0, .12f));
                Vec2 half{w * .475f, h * .43f};
                p.fill(rounded({at - half, {at.x - half.x * next(.8f, 1), at.y + half.y}, at + half,
                                   {at.x + half.x * next(.8f, 1), at.y - half.y}},
                           h * .34f),
                    {c, 0, .75f, h * .3f});
                if (next(0, 1) < .05f) // grass between the stones
                    kit::tuft(p, {x, y - h + arch(x)}, 5 + h * .3f, lit(land.vergeLow, .3f).with(.9f));
                x += w;
            }
        }
    }

    void bridge() const {
        river();
        deck();
        const Paint rock(0x9c84a0u);
        wall(left - 20, right, brink - 2, 44, mix(rock, Paint(0x5a4474u), .4f), 7);
        coping(brink + 40, 13, 0xffd8a0u);
        for (float x : {-246.f, -82.f, 82.f, 246.f}) { // posts with their shadows; the sun is behind them
            float y = brink + arch(x), way = x * .72f;
            p.area({{x - 15, y}, {x + 15, y}, {x + 40 + way, y - 300}, {x - 40 + way, y - 300}}, Paint(0x3a2458u, .42f),
                Paint(0x3a2458u, 0), y - 300, y);
            p.fill(slab({x - 17, y - 6}, {x + 17, y + 64}, 4), {rock, 1, .9f, 9});
            p.fill(slab({x - 22, y + 60}, {x + 22, y + 71}, 4), {0xffe0b0u, 1, .8f, 5});
            p.fill(oval({x, y + 80}, 12, 11), {0xe8bc9cu, 1, .9f, 8});
        }
    }

    void nearParapet() const { // the near wall, in the shade, with the arch below
        const Paint rock(0x4a3c6cu);
        p.area(box({left, foot}, {right, -450}), Paint(0x3a2f5cu), Paint(0x1a1638u), foot, -440);
        wall(left - 30, right, -520, 58, rock, 3);
        wall(left - 10, right, -592, 70, mix(rock, dark, .25f), 9);
        coping(-464, 20, 0xa07c94u);
        for (float x : {-300.f, -236.f, 150.f, 214.f, 306.f})
            for (int i = 0; i < 6; ++i) // ivy
                kit::bush(p, {x + 9 * std::sin(float(i) * 2), -462 + arch(x) - 14 * float(i)}, 30 - 3 * float(i),
                    mix(Paint(0x3c7a64u), Paint(0x2a2c58u), .12f * float(i)));
    }

    void front(float y, float scale) const { // grass in the foreground
        layer(p, "roadFront", {0, y + 258 * scale}, scale);
    }

    // --- all other sites: the broad road itself ---

    void behind() const {
        if (site.mark == Plain) {
            kit::hills(p, 250, 12, 4, 0x4c50a0u, 0x363c80u);
            return kit::hills(p, 222, 8, 9, 0x2c3470u, 0x242c60u);
        }
        layer(p, "roadFarfar", {0, 236}, 1.05f);
        wash(220);
        layer(p, "roadFar", {site.land == 4 ? -70.f : 30.f, 212}, site.land == 4 ? 1.25f : 1.1f);
        if (!hour.sun.craters) return;
        wash(brink - 10);
        kit::sun(p, hour.at, hour.r, hour.sun); // again, so that no haze covers it
    }

    float verge(float x) const { return brink + 7 * std::sin(x * .021f) + 4 * std::sin(x * .057f + 1); }

    void ground() const {
        Path all{{left, foot}};
        for (float x = left; x <= right; x += 14)
            all.push_back({x, verge(x)});
        all.push_back({right, foot});
        bool snow = land.extra == road::Snow;
        Paint low = snow ? mix(land.vergeLow, Paint(0x7ca0dcu), .3f) : land.vergeLow;
        p.area(all, along({0, brink}, {0, -470}, {lit(land.verge, .8f), lit(land.verge, .5f), lit(low, .5f)}));
        auto edge = [&](float x, float y, float k) {
            return y + 9 * std::sin(x * .017f + k) + 4 * std::sin(x * .05f + k);
        };
        for (float rim : {9.f, 0.f}) { // the road from left to right
            Path way;
            for (float x = left; x <= right; x += 14)
                way.push_back({x, edge(x, 118 + rim, 2)});
            for (float x = right; x >= left; x -= 14)
                way.push_back({x, edge(x, -392 - rim * 2, 5)});
            Paint a = rim > 0 ? mix(land.edge, land.verge, .35f) : land.road, b = rim > 0 ? land.edge : land.roadLow;
            if (snow) b = mix(b, Paint(0xb4ccf4u), .5f);
            p.area(way, along({0, 120}, {0, -400}, {lit(a, .6f), lit(b, .6f)}));
        }
        Luck next{8};
        for (int i = 0; i < kit::many(p, 150); ++i) { // worn flat stones, or snow drifts
            float k = next(0, 1), y = 108 - 480 * k, s = .6f + 1.2f * k, w = next(8, snow ? 46.f : 18.f) * s;
            Paint c = i % 3 ? lit(land.stones, .4f).with(snow ? .16f : .3f) : Paint(0xffffffu, snow ? .5f : .24f);
            p.fill(oval({next(left, right), y}, w, (snow ? 3.f : 4.6f) * s), {c, 0, snow ? 0 : .3f, 4});
        }
        if (snow) prints();
        for (int i = 0; i < (snow ? 0 : kit::many(p, 330)); ++i) { // grass on both sides of the road
            float y = i % 3 ? next(124, brink - 4) : next(-470, -404), s = y > 0 ? 1 : 2.3f;
            Paint c = i % 2 ? mix(land.verge, white, .4f) : mix(land.vergeLow, dark, .3f);
            kit::tuft(p, {next(left, right), y}, next(6, 10) * s, lit(c, .6f).with(.5f));
        }
    }

    void wayside() const { // lamps, fences and flowers along the far side of the road
        const float low = 106;
        layer(p.inside(box({left, low}, {right, top})), "roadMiddle", {float(site.land * 97 % 240) - 120, brink + 24},
            1.16f);
        p.area(box({left, low}, {right, brink + 8}), hour.wash.with(hour.wash.a * .8f), hour.wash.with(0), low, brink);
        const Paint road = lit(land.road, .6f); // hides where the far side ends
        p.area(box({left, low - 2}, {right, low + 32}), road.with(0), road, low, low + 32);
    }

    // --- landmarks, at the far side of the road ---

    static inline const Paint lamplight{0xffe08cu};

    void tower() const { // dark, with light in the top room
        const Paint stone = lit(Paint(0x6c78b0u), .5f);
        const Pen q = p.moved({196, brink - 12});
        q.fill({{-40, 0}, {-30, 190}, {30, 190}, {40, 0}}, {stone, 1.2f, .9f, 12});
        q.fill(slab({-42, 186}, {42, 236}, 4), {mix(stone, white, .1f), 1.2f, .9f, 9});
        q.fill({{-50, 234}, {0, 306}, {50, 234}}, {lit(Paint(0x4a4c98u), .4f), 1.2f, .9f, 10});
        q.light().glow({0, 212}, 80, lamplight.with(.8f));
        for (float x : {-24.f, 0.f, 24.f})
            q.fill(slab({x - 7, 198}, {x + 7, 226}, 6), {lamplight, .8f, 0});
        for (float y : {50.f, 110.f})
            q.fill(slab({-6, y}, {6, y + 22}, 5), {dark.with(.5f), 0, 0});
        kit::sign(q, {0, 318}, 15, kit::Star, lamplight);
    }

    void mine() const { // entrance to a mine, with a lantern above
        const Pen q = p.moved({0, brink - 14});
        const Paint rock = lit(Paint(0x6a6284u), .5f), beam = lit(Paint(0x8a5c40u), .3f);
        q.inside(box({-180, -10}, {180, 150})).fill(kit::leafy({0, 44}, 170, 88, 5), {rock, 1.2f, .9f, 16});
        q.fill({{-56, 0}, {-50, 74}, {-28, 96}, {28, 96}, {50, 74}, {56, 0}}, {0x1c1630u, 0, 0});
        q.light().glow({0, 40}, 90, Paint(0xff9a48u, .6f));
        for (float side : {-1.f, 1.f})
            q.fill(plank({side * 60, -2}, {side * 50, 88}, 8, 7), {beam, 1, .8f, 5});
        q.fill(plank({-66, 92}, {66, 92}, 9, 9), {beam, 1, .8f, 5});
        kit::lantern(q, {0, 88}, 40);
    }

    void throne() const { // an empty throne on three steps
        const bool ice = land.extra == road::Snow;
        const Paint stone = ice ? Paint(0xb8dcffu) : lit(Paint(0xa89cb8u), .3f),
                    seat = ice ? Paint(0x5c9ce0u) : Paint(0x8a2c48u);
        const Pen q = p.moved({0, brink - 20});
        kit::dais(q, {0, 26}, 220, 3, stone);
        q.fill(rounded({{-42, 24}, {-46, 150}, {-24, 178}, {0, 206}, {24, 178}, {46, 150}, {42, 24}}, 5),
            {stone, 1.2f, .9f, 12});
        q.fill(slab({-28, 60}, {28, 150}, 12), {seat, 1, .8f, 8});
        q.fill(slab({-50, 26}, {50, 62}, 6), {mix(stone, white, .12f), 1.2f, .9f, 8});
        kit::sign(q, {0, 170}, 14, ice ? kit::Star : kit::Crown, ice ? white : gold);
    }

    void prints() const { // footprints in the snow
        for (int i = 0; i < kit::many(p, 34); ++i) {
            float x = left + 21 * float(i), y = -150 + 60 * std::sin(x * .006f) + (i % 2 ? 9 : -9);
            p.fill(oval({x, y}, 8, 4.6f), {Paint(0x6c88c0u, .5f), 0, 0});
            p.fill(oval({x + 1, y - 1.6f}, 6.6f, 3), {Paint(0x4c68a8u, .4f), 0, 0});
        }
    }

    void drift(float y, float high, unsigned seed, Paint lit, Paint low) const { // snow, highest at the sides
        Path out{{left, y - 120}};
        for (float x = left; x <= right; x += 10)
            out.push_back({x,
                y + high * std::pow(std::min(std::abs(x) / 330, 1.1f), 1.6f) + 7 * std::sin(x * .022f + float(seed))});
        out.push_back({right, y - 120});
        p.area(out, lit, low, y - 60, y + high);
    }

    // Shadows of the trees behind the field, away from the light.
    void shadows(float strength) const {
        for (float x : {-330.f, -236.f, -128.f, 96.f, 214.f, 318.f}) {
            float way = (x - hour.at.x) * .55f, w = 26 + std::abs(x) * .05f, long_ = 210 + std::abs(x) * .5f;
            Paint c = hour.shade.with(strength);
            p.area(curve({{x - w * .5f, brink}, {x - w + way * .4f, brink - long_ * .45f}, {x + way, brink - long_},
                       {x + way, brink - long_}, {x + w + way * .4f, brink - long_ * .45f}, {x + w * .5f, brink}}),
                c, c.with(0), brink - long_, brink);
        }
    }

    void frame(float high) const { // tall trees at the left and right
        for (auto [x, y, s] :
            {std::array{-306.f, 168.f, .95f}, {318.f, 172.f, 1.05f}, {-250.f, 186.f, .72f}, {262.f, 188.f, .78f}})
            kit::tree(p, {x, y}, high * s, land.growth, lit(land.before, .8f),
                land.extra == road::Snow ? Paint(0xffffffu) : lit(land.light, .8f));
    }

    void wood() const { // a forest as tall as the giant
        for (auto [x, y, s] : {std::array{-318.f, 196.f, 300.f}, {-214.f, 204.f, 224.f}, {-262.f, 190.f, 250.f},
                 {330.f, 190.f, 330.f}, {262.f, 202.f, 270.f}, {196.f, 206.f, 206.f}, {-150.f, 208.f, 160.f}})
            kit::tree(p, {x, y}, s, kit::Fir, mix(Paint(0x24386cu), Paint(0x141c48u), s / 330), 0x8ca0e8u);
    }

    void lamp() const { // a lit lamp with the banner beside it
        const Vec2 at{-268, -96};
        p.moved({-176, -236}, 0, {1, .5f})
            .area(oval({0, 0}, 360, 360),
                outwards({0, 0}, 360,
                    {Paint(0xffd88cu, .72f), Paint(0xffb45cu, .5f), Paint(0xe07848u, .22f), Paint(0xa04860u, 0)}));
        p.fill(plank(at, at + Vec2{0, 176}, 5, 4), {wood_, 1, .8f});
        p.band({at + Vec2{0, 168}, at + Vec2{14, 190}, at + Vec2{40, 186}}, 5, {wood_, .8f, .5f});
        const Vec2 lit = at + Vec2{42, 158};
        for (float r : {210.f, 130.f})
            p.light().glow(lit, r, Paint(0xffa848u, .8f));
        p.fill({lit + Vec2{-12, 18}, lit + Vec2{12, 18}, lit + Vec2{9, -16}, lit + Vec2{-9, -16}},
            {0xfff0b8u, 1.2f, 0});
        p.light().glow(lit, 52, Paint(0xffe0a0u, .9f));
        p.fill({lit + Vec2{-17, 17}, lit + Vec2{17, 17}, lit + Vec2{0, 32}}, {wood_, 1, .7f});
        p.fill(box(lit + Vec2{-13, -21}, lit + Vec2{13, -15}), {wood_, 1, .5f});
    }
    static inline const Paint wood_{0x5a4660u};

    // Light on the middle of the field, shade in the foreground.
    void light() const {
        p.light().moved({hour.at.x * .5f, 90}, 0, {1, .8f}).glow({0, 0}, 400, hour.light);
        p.light().moved({hour.at.x * .3f, -180}, 0, {1, .7f}).glow({0, 0}, 330, hour.light.with(hour.light.a * .45f));
        p.area(box({left, foot}, {right, -170}), hour.shade.with(0), hour.shade, -600, -170);
    }

    void paint() const {
        sky();
        if (site.mark == Bridge) {
            bridge();
            light();
            nearParapet();
            return;
        }
        behind();
        if (site.mark == Plain)
            wood();
        else
            frame(land.extra == road::Snow ? 290 : 220);
        ground();
        if (site.mark != Plain) wayside();
        if (site.mark == Tower) tower();
        if (site.mark == Mine) mine();
        if (site.mark == Throne) throne();
        if (site.mark == Plain)
            p.area(box({left, foot}, {right, brink + 12}), Paint(0x141850u, .52f), Paint(0x0c1038u, .62f), -400, brink);
        if (site.mark != Plain) shadows(hour.sun.craters ? .3f : .26f);
        light();
        if (land.extra == road::Snow) {
            drift(-470, 60, 2, 0xc4d8f8u, 0x5c80c4u);
            for (auto [x, y, s] : {std::array{-296.f, -452.f, 70.f}, {300.f, -446.f, 84.f}, {-250.f, -474.f, 46.f}})
                kit::tree(p, {x, y}, s, kit::Fir, 0x3c6098u, white);
            drift(-520, 44, 5, 0x9cb8ecu, 0x3c5ca4u);
        } else {
            front(foot, 1.7f);
        }
        if (site.mark == Plain) lamp();
    }
};

const Site& siteOf(const Thing& t) { return sites[size_t(std::max(t.number, 0)) % std::size(sites)]; }
void field(const Thing& t) { Field{t, siteOf(t), *siteOf(t).hour}.paint(); }
void talk(const Thing& t) { // from a lower viewpoint, for conversations
    Thing seen = t;
    seen.pen = t.pen.moved({0, -150});
    field(seen);
}
void won(const Thing& t) { Field{t, siteOf(t), dawn}.paint(); } // the same place at dawn

void air(const Thing& t) { // a snowflake or a firefly
    if (road::landscapes[siteOf(t).land - 1].extra != road::Snow) return kindOf("battleFirefly")->draw(t);
    t.pen.glow({0, 0}, 48, white.with(.55f));
    t.pen.fill(oval({0, 0}, 22, 22), {white.with(.92f), 0, 0});
}

constexpr Kind things[] = {{"fightField", field, Kind::Endless}, {"fightDawn", won, Kind::Endless},
    {"fightTalk", talk, Kind::Endless}, {"fightAir", air}};
} // namespace

FeatureArt FieldArt() { return {.things = things}; }
