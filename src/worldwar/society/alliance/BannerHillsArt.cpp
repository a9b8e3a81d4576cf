// The land over which the alliances have planted their banners. Each hill shows its country, and its members hold the
// rope of their banner: where the rope has a free end, there is room for one more.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

const Paint night(0x14183cu);
constexpr Vec2 mastFoot{-62, -26};

// --- what one sees of a country, at 0, 0 behind the haulers ---

void snow(const Thing&, const Pen& p) {
    for (auto [x, y, size] : {std::tuple{-26.f, 6.f, 62.f}, {24.f, 4.f, 70.f}, {0.f, -4.f, 84.f}})
        kit::tree(p, {x, y}, size, kit::Fir, 0x6c9cb4u, white);
}

void lake(const Thing&, const Pen& p) {
    p.fill(oval({0, 8}, 52, 15), {0x58b4e4u, 1.2f, .6f, 6});
    for (auto [x, y] : {Vec2{-24, 10}, {8, 4}, {26, 12}})
        p.stroke({{x - 7, y}, {x, y + 2}, {x + 7, y}}, 1.4f, white.with(.8f));
    p.fill({{-2, 16}, {-2, 58}, {26, 20}}, {0xfff6e4u, 1.2f, .6f, 6});
    p.fill(curve({{-18, 14}, {-18, 14}, {-10, 4}, {14, 4}, {24, 14}, {24, 14}}), {0xa86c48u, 1.2f, .7f, 4});
}

void wheat(const Thing&, const Pen& p) {
    kit::windmill(p.moved({4, -4}, 0, {.84f, .84f}), {0, 0}, 0xf4ecd4u);
    kit::grass(p, {-48, -4}, {48, -4}, 15, 0xf0c850u);
}

void iron(const Thing&, const Pen& p) {
    for (auto [x, w, h] : {std::tuple{-22.f, 34.f, 52.f}, {16.f, 42.f, 76.f}}) {
        p.fill({{x - w, 0}, {x - w * .4f, h * .6f}, {x, h}, {x + w * .5f, h * .5f}, {x + w, 0}},
            {0x8c88a8u, 1.3f, .8f, 9});
        p.fill({{x - w * .22f, h * .78f}, {x, h}, {x + w * .26f, h * .74f}, {x, h * .66f}}, {white, 0, .3f});
    }
    p.fill(curve({{-12, 0}, {-12, 0}, {-12, 16}, {0, 26}, {12, 16}, {12, 0}, {12, 0}}), {0x40304cu, 1.6f, 0});
    p.light().glow({0, 8}, 18, Paint(0xffb050u, .9f));
}

void isle(const Thing&, const Pen& p) {
    p.fill(oval({0, 4}, 50, 12), {0x4cb0dcu, 1.2f, .6f, 6});
    p.fill(oval({0, 8}, 26, 9), {0xecd8a0u, 1, .6f, 5});
    for (int i = 0; i < 4; ++i) {
        const float y = 8 + 13 * float(i), w = 10 - float(i);
        p.fill({{-w, y}, {w, y}, {w - 1, y + 13}, {-w + 1, y + 13}}, {i % 2 ? 0xdc5048u : 0xfff6ecu, 1.1f, .7f, 4});
    }
    p.light().glow({0, 66}, 34, Paint(0xffe08au, .9f));
    p.fill(slab({-6, 60}, {6, 71}, 2), {0xffe890u, 1, .2f});
    p.fill({{-10, 70}, {0, 83}, {10, 70}}, {0xdc5048u, 1.1f, .7f, 4});
}

void canyon(const Thing&, const Pen& p) {
    for (auto [x, w, h] : {std::tuple{-30.f, 17.f, 54.f}, {30.f, 16.f, 44.f}, {2.f, 19.f, 76.f}}) {
        p.fill({{x - w, -2}, {x - w * .72f, h * .5f}, {x - w * .84f, h * .64f}, {x - w * .56f, h}, {x + w * .5f, h},
                   {x + w * .84f, h * .7f}, {x + w * .66f, h * .56f}, {x + w, -2}},
            {0xd46c4cu, 1.2f, .8f, 8});
        for (float part : {.3f, .62f, .84f})
            p.stroke({{x - w * .7f, h * part}, {x + w * .68f, h * part + 1}}, 2.2f, Paint(0x843038u, .5f));
    }
}

void clouds(const Thing&, const Pen& p) {
    p.fill({{-18, 26}, {-12, 42}, {20, 42}, {24, 26}, {6, 8}}, {0x8a7cc0u, 1.2f, .7f, 8});
    p.fill(box({-8, 42}, {14, 62}), {0xf8ecdcu, 1.1f, .6f, 5});
    p.fill({{-15, 60}, {3, 80}, {21, 60}}, {0x7c6cd0u, 1.2f, .8f, 6});
    p.fill(slab({-1, 45}, {7, 56}, 2), {0xffd870u, .9f, .2f});
    for (auto [x, y, w] : {std::tuple{-24.f, 22.f, 58.f}, {28.f, 16.f, 64.f}, {0.f, 2.f, 78.f}})
        kit::cloud(p, {x, y}, w, white);
}

void hall(const Thing&, const Pen& p) {
    p.fill(slab({-42, 0}, {42, 8}, 2), {0xb8ccf0u, 1.2f, .7f, 4});
    for (float x : {-30.f, -10.f, 10.f, 30.f})
        p.fill(box({x - 5, 8}, {x + 5, 48}), {0xf2f6ffu, 1.1f, .9f, 5});
    p.fill(slab({-40, 47}, {40, 55}, 2), {0xdce8ffu, 1.2f, .7f, 4});
    p.fill({{-42, 55}, {0, 80}, {42, 55}}, {0x6a9ce8u, 1.3f, .8f, 8});
}

void capital(const Thing& t, const Pen& p) {
    p.light().glow({0, 40}, 70, Paint(0xffe08au, .6f));
    kit::thing(t, p, "bigCity", {0, 0}, .66f, 0xe0a428u);
}

// --- a hill with its mast ---

struct Country {
    void (*sight)(const Thing&, const Pen&);
    unsigned ground;
};
constexpr Country countries[] = {{snow, 0xc4dcecu}, {lake, 0x84cc9cu}, {wheat, 0xb4d460u}, {iron, 0xa8b078u},
    {isle, 0x9cd48cu}, {canyon, 0xe0a870u}, {clouds, 0xb0c4e4u}, {hall, 0xa4d4c0u}, {capital, 0xd0cc74u}};

// A rise in the meadow: only its ridge has an edge, its foot becomes the ground.
struct Rise {
    Vec2 top;
    float half, steep;
    float at(float x) const { return top.y - steep * (x - top.x) * (x - top.x); }
    void paint(const Pen& p, Paint ground, float foot) const {
        Path land{{top.x + half, foot}, {top.x - half, foot}};
        for (float x = -half; x <= half; x += 6)
            land.push_back({top.x + x, at(top.x + x)});
        const Pen in = p.inside(land);
        p.area(land, [=, this](Vec2 q) {
            const float down = kit::smooth(foot, top.y - 24, q.y),
                        aside = kit::smooth(half, half * .4f, std::abs(q.x - top.x));
            return mix(mix(ground, Paint(0x2f7c70u), .5f), ground, down).with(down * aside);
        });
        for (float x = -half; x < half; x += 6) { // the sun is behind it
            const float there = kit::smooth(half, half * .5f, std::abs(x));
            const Vec2 from{top.x + x, at(top.x + x)}, to{top.x + x + 6, at(top.x + x + 6)};
            p.stroke({from, to}, 2.4f, dark.with(.75f * there));
            in.stroke({from - Vec2{0, 4}, to - Vec2{0, 4}}, 4, Paint(0xfff4b8u, .55f * there));
        }
    }
};
constexpr Rise front{{-20, -22}, 130, .0012f}, back{{86, 24}, 64, .006f};

void hill(const Thing& t) { // number: its country; 0: none
    const Pen& p = t.pen;
    const float foot = -t.half.y, top = t.half.y - 8;
    const bool known = t.number > 0 && t.number <= int(std::size(countries));
    const Paint ground = known ? countries[t.number - 1].ground : 0xa0d06cu;
    if (known) {
        back.paint(p, mix(ground, Paint(0xa0ccb0u), .3f), -50);
        countries[t.number - 1].sight(t, p.moved(back.top - Vec2{0, 5}, 0, {.9f, .9f}));
    }
    front.paint(p, ground, foot);
    Luck next{t.seed};
    for (int i = 0; i < 16; ++i)
        kit::tuft(p, {next(-120, 90), next(-100, -52)}, 8, mix(ground, Paint(0x2f7468u), .6f));
    p.fill(plank(mastFoot, {mastFoot.x, top}, 6, 5), {0x9a6a42u, 1.3f, .9f, 6});
    p.fill(oval({mastFoot.x, top}, 7, 7), {gold, 1.1f, .9f, 4});
    p.fill(curve({{-86, -32}, {-78, -19}, {-62, -14}, {-46, -19}, {-38, -32}, {-62, -37}}), {0xa8a4b8u, 1.2f, .9f, 6});
}

// --- who holds the rope ---

constexpr int places = 5; // along the rope; the last one is at its end
Vec2 placeOf(int i) {
    const float x = 14 + 27 * float(i);
    return {x, -37 - .08f * x};
}

void hauler(const Pen& p, Vec2 feet, Paint cloth, Luck& next) {
    static constexpr unsigned skins[] = {0xf4c8a0u, 0xb07850u, 0xfcdcc0u},
                              hairs[] = {0x6a4230u, 0xe0b050u, 0x3a3048u, 0xb85a30u, 0xd8d8e4u};
    const float high = next(.78f, .85f);
    const Figure f{.kind = "folk", .seed = unsigned(next(0, 1e9f))};
    const Pose pose = poseOf(f, "haul", int(next(0, 7.9f)));
    const Paint wears = mix(cloth, next(0, 1) < .5f ? white : night, next(0, .16f));
    people()[0].draw({p.moved(feet, 0, {high, high}), f, pose, {wears, mix(wears, white, .5f), gold},
        skins[int(next(0, 2.9f))], hairs[int(next(0, 4.9f))], dark, next(0, 1) < .5f, true});
}

void crew(const Thing& t) { // number: the sign of the banner, then how many places are taken
    static constexpr unsigned cloths[] = {0xd0584cu, 0x3ca878u, 0x9058c8u, 0xd89040u, 0xd85898u};
    const Pen& p = t.pen;
    const int taken = std::clamp(t.number % 10, 0, places);
    const bool full = taken == places;
    const int first = full ? 0 : places - 1 - taken;
    const Vec2 last = placeOf(places - 1), grip{-10, 34};
    if (!full) {
        kit::pool(p.light(), last + Vec2{2, 2}, 58, Paint(0xffe070u, 1));
        kit::cone(p.light(), last + Vec2{2, 130}, last + Vec2{2, 0}, 50, Paint(0xffe8a0u, .7f), 0);
    }
    auto rope = [&](float w, Paint c) {
        const Vec2 from = placeOf(first) + grip, to = last + Vec2{full ? 12.f : -6.f, 24};
        p.stroke({{24, 126}, (Vec2{24, 126} + from) * .5f - Vec2{5, 0}, from}, w, c);
        p.stroke({from, (from + to) * .5f, to}, w, c);
        if (!full) p.stroke({to, to + Vec2{10, 0}, to + Vec2{15, -9}, to + Vec2{8, -16}, to + Vec2{0, -11}, to}, w, c);
    };
    rope(6, 0x5a3c30u);
    rope(3.6f, 0xf8dca0u);
    Luck next{t.seed * 77 + 5};
    for (int i = first; i < first + taken; ++i)
        hauler(p, placeOf(i), cloths[unsigned(t.number / 10 + 4) % std::size(cloths)], next);
}

// --- the land ---

void meadow(const Thing& t) { // one stretch of it; the next one covers its lower end
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    const float ridge = t.half.y - 64;
    auto top = [=](float x) { return ridge + 9 * std::sin(x * .0196f) + 4 * std::sin(x * .049f + 1); };
    Luck next{21};
    for (float x = low.x; x < high.x; x += next(34, 80)) { // woods far from the banners
        constexpr float clearing = 400;
        const kit::Growth growth = next(0, 1) < .6f ? kit::Leaves : kit::Fir;
        const Paint color = mix(Paint(0x4c9878u), Paint(0x5cac6cu), next(0, 1));
        if (std::abs(x) > clearing) kit::tree(p, {x, top(x) - 8}, next(44, 66), growth, color);
    }
    Path land{{high.x, low.y}, {low.x, low.y}};
    for (float x = low.x; x <= high.x + 8; x += 8)
        land.push_back({x, top(x)});
    p.fill(land, {0x98cc78u, 1, .8f, 10});
    p.area(land, along({0, ridge + 12}, {0, low.y}, {0xc8e08cu, 0x9cd080u, 0x7cbe7cu, 0x60a87cu, 0x4c987cu}));
    for (int i = 0; i < kit::many(p, 36); ++i) {
        const Vec2 at{next(low.x, high.x), next(low.y, ridge - 16)};
        if (i % 3)
            kit::tuft(p, at, 9, 0x3f8c6cu);
        else
            p.fill(oval(at, 2.8f, 2.6f), {i % 2 ? 0xffe89cu : 0xffffffu, .5f, 0});
    }
}

void camp(const Thing& t) { // far away, at the sides of a wide window; number: its banner
    static constexpr unsigned cloths[] = {0x4c74d0u, 0x3c9c88u, 0xc8606cu};
    const Pen& p = t.pen;
    const Paint cloth = cloths[unsigned(t.number) % std::size(cloths)];
    kit::pool(p, {0, -36}, 200, Paint(0x2f7468u, .4f));
    kit::thing(t, p, "tent", {-44, -36}, .62f, cloth, 4);
    kit::thing(t, p, "tent", {46, -30}, .54f, mix(cloth, white, .2f), 9);
    kit::mast(p, {4, -32}, 96);
    kit::banner(p, {4, 58}, 40, 54, cloth, kit::Sun);
    kit::crowd(p, {-14, -42}, {30, -44}, 34, 3, unsigned(t.number + 3), cloth);
}

void dawn(const Thing& t) { // above all hills; they come out of its haze
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 0}, high = p.high() + Vec2{9, 9};
    const float haze = low.y + 30;
    p.area(box({low.x, haze}, high), along({0, high.y}, {0, haze}, {0x3f86ccu, 0x86c2e4u, 0xf4e4b8u, 0xffcf88u}));
    kit::sun(p.inside(box({low.x, haze}, high)), {0, haze + 8}, 46, {0xfff6d8u, Paint(0xffd890u, .62f)});
    p.light().beams({0, haze + 8}, 330, 20, Paint(0xffe8b0u, .3f));
    kit::hills(p.inside(box({low.x, haze}, high)), haze + 14, 14, 11, 0x90b6bcu, 0x90b6bcu);
    p.area(box(low, {high.x, haze + 1}), Paint(0x90b6bcu), Paint(0x90b6bcu, 0), low.y, haze);
}

// The near hill, where one's own banner would rise: the cloth lies ready, and nobody holds the rope yet.
void crest(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    auto top = [](float x) { return 38 + 2 * std::sin(x * .03f); };
    Path land{{high.x, low.y}, {low.x, low.y}};
    for (float x = low.x; x <= high.x + 8; x += 8)
        land.push_back({x, top(x)});
    p.moved({0, 8}).area(land, Paint(0x1c5450u, .3f), Paint(0x1c5450u, .3f), 0, 1);
    p.fill(land, {0x7cbc68u, 1.8f, .9f, 14});
    p.area(land, along({0, 40}, {0, low.y}, {0xc4e07cu, 0x6cb46cu, 0x34786cu, 0x1c4864u}));
    p.light().inside(land).moved({-170, -90}, 0, {1, .24f}).glow({0, 0}, 240, Paint(0xffe8a0u, .7f));
    Luck next{5};
    for (int i = 0; i < kit::many(p, 30); ++i)
        kit::tuft(p, {next(low.x, high.x), next(-90, 4)}, 10, 0x3f8c60u);

    const Pen own = p.moved({-161, -72}); // the mast
    constexpr float yard = 98;
    kit::pool(own, {0, 0}, 70, Paint(0x1c5450u, .5f));
    own.fill(plank({0, 0}, {0, yard + 18}, 8, 6), {0x9a6a42u, 1.4f, .9f, 8});
    own.fill(plank({-14, yard}, {14, yard}, 5, 5), {0xa8744au, 1.4f, .9f, 6});
    own.fill(oval({0, yard + 20}, 8, 8), {gold, 1.2f, .9f, 5});
    for (auto [w, c] : {std::pair{5.4f, Paint(0x5a3c30u)}, {3.4f, Paint(0xf8dca0u)}}) {
        own.stroke({{9, yard - 2}, {12, 56}, {24, 20}, {44, 4}}, w, c);
        own.stroke({{44, 4}, {58, 6}, {62, -4}, {51, -10}, {41, -4}, {44, 4}}, w, c);
    }
    own.fill(curve({{-26, 10}, {-13, 16}, {11, 17}, {26, 10}, {28, -2}, {13, -8}, {-15, -9}, {-29, -2}}),
        {0x2f62d8u, 1.5f, .8f, 8});
    for (float y : {-1.f, 5.f, 11.f})
        own.stroke({{-22, y - 2}, {0, y + 1}, {22, y - 2}}, 1.8f, Paint(0x16307cu, .6f));
    own.stroke({{-24, -6}, {0, -5}, {24, -6}}, 2.6f, gold);
}

constexpr Kind things[] = {
    {"bannerDawn", dawn, Kind::Layer},
    {"bannerCrest", crest, Kind::Layer},
    {"bannerCamp", camp, Kind::Layer},
    {"bannerHill", hill, Kind::Layer},
    {"bannerCrew", crew, Kind::Layer},
    {"bannerMeadow", meadow, Kind::Layer},
};
} // namespace

FeatureArt BannerHillsArt() { return {.things = things}; }
