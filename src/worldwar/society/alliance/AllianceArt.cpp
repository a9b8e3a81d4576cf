// The hill of an alliance, where members haul their banner up the mast; the crossroads for players without an alliance;
// and the alliance's cities, each on a piece of land.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;

const std::vector<Paint> morning{0x1c4f9cu, 0x3f86ccu, 0x86c2e4u, 0xe4ecd0u, 0xffdf9cu, 0xffc680u};

struct Puff {
    Vec2 at;
    float w, alpha;
};

void peak(const Pen& p, float x, float foot, float w, float h) { // snow on top, light from the left
    auto at = [&](float dx, float up) { return Vec2{x + w * dx, foot + h * up}; };
    p.fill({at(-1, 0), at(-.4f, .55f), at(-.05f, 1), at(.44f, .5f), at(1, 0)}, {0x9fb4dcu, 0, .5f, 24});
    p.fill({at(-.05f, 1), at(.44f, .5f), at(1, 0), at(.1f, 0), at(.12f, .5f)}, {Paint(0x6c82bcu, .6f), 0, 0});
    p.fill({at(-.26f, .7f), at(-.05f, 1), at(.28f, .68f), at(.1f, .74f), at(-.02f, .62f), at(-.12f, .74f)},
        {0xffffffu, 0, .2f});
}

// --- the hill in the morning ---

constexpr Vec2 sun{0, 262};

float crestAt(float x) { // falls as far as a usual window reaches, and soon levels out beyond
    constexpr float usual = 330, soon = 36;
    const float near = std::min(std::abs(x), usual), beyond = std::abs(x) - near;
    const float falls = near * near + 2 * usual * soon * (1 - std::exp(-beyond / soon));
    return 34 - falls * .00046f + 2 * std::sin(x * .06f);
}

void meadow(const Pen& p, float left, float right, float low) { // flowers near the crest, tufts everywhere
    Luck next{41};
    constexpr float high = 22;
    for (int i = 0; i < 130; ++i) {
        const float y = next(low, high), x = next(left, right);
        if (y > crestAt(x) - 12) continue;
        if (i % 4 == 0)
            p.fill(oval({x, y + 3}, 2.4f, 2.2f), {i % 8 ? 0xffe89cu : 0xffffffu, .5f, 0});
        else
            kit::tuft(p, {x, y}, 8, mix(Paint(0xa8d878u), Paint(0x4c9a70u), (high - y) / (high - low)));
    }
}

void hill(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, -60}, {right, top}), along({0, top}, {0, 20}, morning));
    kit::sun(p, sun, 96, {0xfff6d8u, Paint(0xffd890u, .62f)});
    p.light().beams(sun, 620, 22, Paint(0xffe8b0u, .3f));
    for (auto& c : {Puff{{-236, 432}, 190, .9f}, {{238, 372}, 210, .85f}, {{-262, 268}, 170, .75f},
             {{262, 214}, 150, .7f}, {{-120, 520}, 120, .5f}, {{130, 548}, 140, .5f}})
        kit::cloud(p, c.at, c.w, Paint(0xfff8f0u, c.alpha));
    kit::hills(p, 128, 44, 11, 0x9cb8dcu, 0xd8d4ccu);
    for (auto [x, w, h] :
        {std::tuple{-250.f, 120.f, 150.f}, {-150.f, 90.f, 108.f}, {178.f, 100.f, 124.f}, {276.f, 120.f, 164.f}})
        peak(p, x, 60, w, h);
    kit::hills(p, 60, 18, 6, 0x6ea4a0u, 0x7cb08au);
    const Paint cloth(0x4c5ca4u); // spectators, dark against the light
    kit::crowd(p, {-330, -4}, {-52, 38}, 58, 13, 3, cloth);
    kit::crowd(p, {52, 38}, {330, -4}, 58, 13, 8, cloth);

    p.area(box({left, -30}, {right, 118}), Paint(0x6a5c98u, 0), Paint(0x4a4488u, .6f), 0, 104);

    Path crest{{left, foot}, {left, 8}}; // the slope to the lower edge
    for (float x = left; x <= right; x += 10)
        crest.push_back({x, crestAt(x)});
    crest.insert(crest.end(), {{right, 8}, {right, foot}});
    p.fill(crest, {0x8fc864u, 2, .9f, 16});
    p.area(crest, along({0, 40}, {0, -330}, {Paint(0xc8dc78u), 0x84bf66u, 0x4d9a68u, 0x2f7468u, 0x24506au}));
    p.light().moved({0, 6}, 0, {1, .22f}).glow({0, 0}, 300, Paint(0xffe8a0u, .6f));
    p.inside(crest).area({{-7, 16}, {7, 16}, {22, -120}, {-22, -120}}, Paint(0x20504cu, .4f), Paint(0x20504cu, 0), -120,
        16); // shadow of the mast
    meadow(p, left, right, -300);
}

// --- mast, ropes and banner ---

constexpr float wheel = 40; // distance of the pulleys from the middle

void rope(const Pen& p, std::initializer_list<Vec2> way, float w) {
    p.band(way, w, {0x5a3c30u, 0, 0});
    p.band(way, w * .66f, {0xe8c890u, 0, .5f, 3});
}

void mast(const Thing& t) {
    const Pen& p = t.pen;
    const float h = t.half.y;
    p.fill(plank({0, -h + 8}, {0, h - 34}, 9, 6), {0x9a6a42u, 1.4f, .9f, 8});
    for (float y = -h + 60; y < h - 60; y += 74)
        p.fill(slab({-9, y}, {9, y + 9}, 2), {gold, 1, .8f, 4});
    p.fill(
        curve({{-30, -h + 2}, {-26, -h + 18}, {-10, -h + 26}, {12, -h + 25}, {28, -h + 16}, {32, -h + 2}, {0, -h - 4}}),
        {0xa8a4b8u, 1.4f, .9f, 10});
    for (float x : {-wheel, wheel}) // down to the yard; the banner covers the rest
        rope(p, {{x, h - 58}, {x, h - 290}}, 6);
    p.fill(plank({-46, h - 52}, {46, h - 52}, 5, 5), {0x8a5a3au, 1.2f, .8f, 6});
    for (float x : {-wheel, wheel}) {
        p.fill(oval({x, h - 58}, 9, 9), {gold, 1.2f, .9f, 6});
        p.fill(oval({x, h - 58}, 3.4f, 3.4f), {dark, 0, 0});
    }
}

void haulRope(const Thing& t) { // from the pulley to the haulers; number 2: on the right
    const float s = t.number == 2 ? 1.f : -1.f;
    rope(t.pen, {{s * 44, 448}, {s * 102, 250}, {s * 160, 36}, {s * 224, 13}, {s * 286, -13}, {s * 344, -44}}, 9);
}

Path sailEdge(float w, float h, float in) { // hangs from the yard and is filled by the wind
    Path out;
    for (float x = -w + in; x <= w - in + .1f; x += 8)
        out.push_back({x, h - 12 + 3 * std::sin(x * .04f)});
    for (float y = h - 20; y > -h + 74 + in * 1.3f; y -= 10)
        out.push_back({w - in + 9 * std::sin((h - y) * .021f) - 5, y});
    for (float k = 1; k >= -1.001f; k -= .05f)
        out.push_back({k * (w - in) - 2, -h + in * 1.3f + 68 * std::abs(k) + 5 * std::sin(k * 6.283f)});
    for (float y = -h + 76 + in * 1.3f; y < h - 20; y += 10)
        out.push_back({-w + in + 9 * std::sin((h - y) * .021f) - 4, y});
    return out;
}

constexpr kit::Sign signs[] = {kit::Star, kit::Sun, kit::Moon, kit::Flame, kit::Crown};

void crest(const Pen& p, int number) { // a wind that blows towards the alliance's sign
    p.light().glow({0, 0}, 70, Paint(0xd8ecffu, .5f));
    kit::sign(p, {0, 6}, 30, signs[size_t(std::max(0, number)) % std::size(signs)], 0xffe08cu);
    for (auto [y, far, curl] : {std::tuple{-4.f, 78.f, 9.f}, {-17.f, 62.f, 8.f}, {10.f, 60.f, 8.f}})
        for (float s : {-1.f, 1.f})
            p.band({{s * 32, y}, {s * (far - 14), y + 2}, {s * far, y + curl}, {s * (far - 9), y + curl * 1.7f},
                       {s * (far - 15), y + curl}},
                4.2f, {0xfff4d0u, .9f, .6f, 3});
}

void sail(const Thing& t) {   // number: the alliance's sign
    constexpr float rim = 36; // room above the yard for the ropes
    const float w = t.half.x - 22, h = t.half.y - 14 - rim / 2;
    const Paint cloth = t.own(0x2f62d8u);
    const Pen p = t.pen.moved({0, -rim / 2});
    const Path whole = sailEdge(w, h, 0);
    const float depth = t.side < 200 ? .4f : 1; // in small pictures the folds would look like stripes
    for (float x : {-wheel, wheel})
        rope(p, {{x * 2.3f, h}, {x, h + rim}}, 6);
    p.moved({8, -10}).area(whole, Paint(0x102a50u, .3f), Paint(0x102a50u, .1f), -h, h);
    p.fill(whole, {cloth, 2, .8f, 12});
    p.inside(sailEdge(w, h, 2)).area(whole, [=](Vec2 q) { // folds, with the sun behind the cloth
        const float fold = depth * std::sin(q.x * .052f + std::sin(q.y * .016f) * 1.5f + q.y * .012f);
        const float sunny = std::exp(-(q.x * q.x + (q.y + 20) * (q.y + 20)) / 16000);
        const Paint c = mix(cloth, fold > 0 ? white : Paint(0x10205cu), fold > 0 ? fold * .2f : -fold * .34f);
        return mix(c, mix(cloth, white, .6f), sunny * .5f);
    });
    p.fill(sailEdge(w, h, 9), {gold, .7f, .8f, 3}, sailEdge(w, h, 14));
    p.fill(sailEdge(w, h, 18), {gold.with(.7f), 0, 0}, sailEdge(w, h, 20));
    crest(p.moved({0, h * .42f}, 0, {1.25f, 1.25f}), t.number);
    p.fill(plank({-w - 16, h}, {w + 16, h}, 8, 8), {0xa8744au, 1.4f, .9f, 8}); // the yard
    for (float x : {-w - 14, w + 14})
        p.fill(oval({x, h}, 9, 11), {gold, 1.2f, .9f, 6});
    for (float x = -w + 14; x < w; x += 30.5f)
        p.fill(slab({x - 4, h - 13}, {x + 4, h + 10}, 3), {0xf0dcb0u, 1, .7f, 3});
}

void aim(const Thing& t) { // marks the next level
    const Pen& p = t.pen;
    kit::rays(p, {0, 0}, 50, 14, Paint(0xffe48cu, .9f));
    p.fill(star({0, 0}, 34, 18, 8, 90), {gold, 1.2f, .9f, 9});
    p.fill(oval({0, 0}, 20, 20), {0x3f62c9u, 1, .8f, 8});
}

// --- cities ---

void plot(const Thing& t) { // a piece of land in the colour of its country
    const Pen& p = t.pen;
    const float w = t.half.x - 4;
    const Path top = kit::leafy({0, 4}, w, w * .42f, t.seed, 13);
    for (float y = 16; y > 0; y -= 2)
        p.moved({0, -y}).fill(top, {mix(Paint(0x6a4a40u), Paint(0x3a2c48u), y / 16), y > 14 ? 1.6f : 0, 0});
    p.fill(top, {t.own(0x9ccc6cu), 1.4f, .9f, 12});
}

constexpr Kind things[] = {
    {"allianceHill", hill, Kind::Endless},
    {"allianceMast", mast, Kind::Layer},
    {"allianceRope", haulRope, Kind::Layer},
    {"allianceBanner", sail, Kind::Layer, false, 330},
    {"allianceAim", aim},
    {"alliancePlot", plot, Kind::Layer},
};
} // namespace

FeatureArt AllianceArt() { return {.things = things}; }
