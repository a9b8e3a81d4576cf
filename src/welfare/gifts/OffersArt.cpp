// Scenes of the small offers: the camp where a hero is awaited, the cliff with the balloon, the market with the sand
// glass, and the three steps of the refund.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <array>

namespace {
using namespace ink;

struct Frame : kit::Scene {
    Path from(float y) const { return box({left, foot}, {right, y}); }
};

// --- the camp ---

constexpr Vec2 bends[] = {{250, 112}, {150, 78}, {206, 20}, {60, -60}, {120, -150}, {-20, -250}, {-60, -420},
    {-80, -600}};

void tent(const Pen& p) { // 132 wide, standing on 0, 0
    kit::pool(p, {0, -2}, 170, dark.with(.4f));
    p.fill({{-66, 0}, {0, 92}, {66, 0}}, {0x4a70d8u, 1.4f, .9f, 14});
    p.fill({{-20, 0}, {0, 78}, {24, 0}}, {0x2a2c5cu, 1, .2f});
    kit::sign(p, {30, 24}, 8, kit::Sun, 0xffdc78u);
}

void camp(const Thing& t) {
    const Pen& p = t.pen;
    const Frame f{p};
    p.area(box({f.left, 60}, {f.right, f.top}),
        along({0, 560}, {0, 110}, {0x2a2a6cu, 0x7a4c8cu, 0xe8806cu, 0xffc878u}));
    kit::stars(p, 330, 60);
    kit::sun(p, {236, 150}, 44, {0xfff0c0u, Paint(0xffb060u, .9f)});
    for (auto [x, y, w] : {std::tuple{-200.f, 330.f, 190.f}, {130.f, 290.f, 160.f}, {20.f, 410.f, 130.f}})
        kit::cloud(p, {x, y}, w, Paint(0xf0a090u, .8f));
    kit::hills(p, 170, 34, 4, 0x8a5a8cu, 0xa86a80u);
    kit::hills(p, 118, 26, 9, 0x6a5478u, 0x5a6a70u);
    p.area(f.from(112), along({0, 112}, {0, -560}, {0x6c8a64u, 0x4c7454u, 0x2c4a4cu}));
    Path out, back; // the two sides of the path, which becomes wider
    for (size_t i = 0; i < std::size(bends); ++i) {
        const float wide = 5 + float(i * i) * 2.1f;
        out.push_back(bends[i] - Vec2{wide, 0});
        back.push_back(bends[i] + Vec2{wide, 0});
    }
    out.insert(out.end(), back.rbegin(), back.rend());
    p.fill(curve(out), {0xe0b888u, 1.2f, .4f, 10});
    Luck next{6};
    for (int i = 0; i < 60; ++i) {
        const float y = next(-480, 100), k = (110 - y) / 500;
        kit::tuft(p, {next(-320, 320), y}, 7 + 20 * k, mix(Paint(0x7ca060u), Paint(0x3c6450u), k));
    }
    for (auto [x, y, size] :
        {std::tuple{-250.f, 92.f, 74.f}, {-180.f, 100.f, 58.f}, {300.f, 60.f, 80.f}, {-306.f, 40.f, 110.f}})
        kit::tree(p, {x, y}, size, x > 0 ? kit::Leaves : kit::Fir, 0x4c7a64u, 0xffd0a0u);
    tent(p.moved({-214, -96}, 0, {1.5f, 1.5f}));
    p.light().glow({-70, -230}, 240, Paint(0xffa850u, .55f));
    kit::flame(p, {-70, -240}, 92, kit::Torch);
}

// --- the cliff with the balloon ---

void cliff(const Thing& t) {
    const Pen& p = t.pen;
    const Frame f{p};
    p.area(box({f.left, f.foot}, {f.right, f.top}),
        along({0, 560}, {0, -420}, {0x3c8cd8u, 0x8ccdf0u, 0xe8f4e0u, 0xfff0c8u}));
    kit::sun(p, {-220, 420}, 44, {0xfffdf0u, Paint(0xfff0b0u, .8f)});
    for (auto [x, y, w] : {std::tuple{-40.f, 360.f, 190.f}, {-250.f, 200.f, 170.f}, {40.f, 80.f, 150.f},
             {-210.f, -60.f, 210.f}, {90.f, -190.f, 190.f}})
        kit::cloud(p, {x, y}, w, Paint(0xffffffu, .95f));
    kit::hills(p, -270, 40, 5, 0x8cc8b0u, 0xa8d8a0u);
    kit::hills(p, -330, 30, 8, 0x74b880u, 0x5ca068u);
    const float end = f.right + 40; // its edge is not visible
    const Path rock = curve({{end, 196}, {end, 196}, {60, 190}, {26, 176}, {52, 120}, {40, 20}, {84, -90}, {70, -210},
        {118, -340}, {104, -470}, {110, f.foot}, {110, f.foot}, {end, f.foot}, {end, f.foot}});
    p.fill(rock, {0xa88c80u, 2, .9f, 30});
    const Pen in = p.inside(rock);
    Luck next{3};
    for (int i = 0; i < int((end - 60) / 9); ++i)
        in.fill(kit::leafy({next(60, end), next(-540, 150)}, next(20, 46), next(12, 26), unsigned(i) * 9 + 1, 8),
            {mix(Paint(0xb89c8cu), Paint(0x8c7074u), next(0, 1)), .8f, .6f, 9});
    p.fill(curve({{end, 214}, {end, 214}, {70, 206}, {14, 186}, {26, 160}, {90, 176}, {170, 158}, {250, 178},
               {end, 160}, {end, 160}}),
        {0x84cc60u, 1.8f, .8f, 12});
    for (float x = 70; x < end; x += 23)
        kit::tuft(p, {x, 194 + next(-4, 8)}, 15, mix(Paint(0x6cb850u), Paint(0xb8e888u), next(0, 1)));
    for (float x = 292; x < end; x += 230)
        kit::tree(p, {x, 196}, 100, kit::Blossoms, 0xf4a0b4u);
}

void balloon(const Thing& t) { // 300 by 520; number 1: only the basket, in front of the passenger
    const Pen& p = t.pen;
    if (t.number == 1) {
        p.fill(curve({{-62, 40}, {-62, 40}, {62, 40}, {62, 40}, {50, -40}, {0, -48}, {-50, -40}}),
            {0xc88c50u, 2, .9f, 12});
        for (float y : {-22.f, 0.f, 20.f})
            for (float x = -48; x < 48; x += 16)
                p.stroke({{x, y}, {x + 9, y}}, 3, Paint(0x8a5a34u));
        return p.fill(slab({-68, 32}, {68, 48}, 7), {0xe0a868u, 2, .9f, 6});
    }
    for (float x : {-54.f, 54.f})
        p.stroke({{x, -214}, {x * 1.2f, -60}}, 3, Paint(0x7a5a44u));
    constexpr int strips = 8;
    const unsigned tones[] = {0xe8485cu, 0xfff4dcu};
    auto at = [](float k, float a) { // k: -1 to 1 from left to right; a: 0 at the mouth, 1 at the top
        const float wide = std::sin(std::min(1.f, .18f + a * .82f) * 3.14159f * .93f) * 132 + 22 * (1 - a);
        return Vec2{k * wide, -70 + a * 300};
    };
    for (int i = 0; i < strips; ++i) {
        const float from = float(i) / strips * 2 - 1, to = float(i + 1) / strips * 2 - 1;
        Path strip;
        for (float a = 0; a <= 1.001f; a += .1f)
            strip.push_back(at(from, a));
        for (float a = 1; a >= -.001f; a -= .1f)
            strip.push_back(at(to, a));
        p.fill(strip, {tones[i % 2], 1.6f, .7f, 22});
    }
    kit::sign(p, {0, 96}, 46, kit::Sun, 0xffcc50u);
}

// --- the market with the sand glass ---

void market(const Thing& t) {
    const Pen& p = t.pen;
    const Frame f{p};
    p.area(box({f.left, -80}, {f.right, f.top}),
        along({0, 560}, {0, -60}, {0x1c1a50u, 0x5a3c88u, 0xc8607cu, 0xffb070u}));
    kit::stars(p, 300, 70);
    kit::hills(p, 20, 30, 7, 0x5a3c78u, 0x6a4070u);
    for (auto [x, size, roof] : {std::tuple{-258.f, 1.5f, 0xb0485cu}, {-120.f, 1.15f, 0x4c6ab0u},
             {128.f, 1.15f, 0x5a9070u}, {262.f, 1.5f, 0xc07840u}})
        kit::stall(p, {x, -66}, 120 * size, Paint(roof), true);
    for (float s : {-1.f, 1.f}) {
        kit::garland(p, {s * 330, 400}, {s * 10, 430}, 70, 0xf0b040u);
        for (float x : {92.f, 190.f, 284.f})
            kit::lantern(p, {s * x, 372 - x * .06f}, 46);
    }
    p.light().glow({0, 150}, 330, Paint(0xffd080u, .55f));
    kit::rays(p, {0, 150}, 360, 20, Paint(0xffe8a8u, .2f));
    p.area(f.from(-72), along({0, -72}, {0, -560}, {0xa8643cu, 0x6c3c34u, 0x34203cu})); // the counter
    for (float y : {-130.f, -220.f, -340.f, -480.f})
        p.stroke({{f.left, y}, {f.right, y}}, 2.4f, dark.with(.35f));
    p.fill(box({f.left, -84}, {f.right, -64}), {0xe0a060u, 2, .8f, 7});
    kit::pool(p, {0, -98}, 380, dark.with(.5f));
}

void glass(const Thing& t) { // 300 by 460; number: percent of the time left
    const Pen& p = t.pen;
    const float left = float(t.number) / 100;
    const Paint wood(0xc07c44u);
    for (float s : {-1.f, 1.f}) {
        p.fill(slab({s * 116 - 9, -210}, {s * 116 + 9, 210}, 6), {wood, 2, .9f, 8});
        for (float y : {-120.f, 0.f, 120.f})
            p.fill(oval({s * 116, y}, 15, 11), {mix(wood, white, .2f), 1.6f, .9f, 6});
    }
    const Path both = curve({{-84, 204}, {-98, 130}, {-66, 54}, {-12, 10}, {-12, -10}, {-66, -54}, {-98, -130},
        {-84, -204}, {84, -204}, {98, -130}, {66, -54}, {12, -10}, {12, 10}, {66, 54}, {98, 130}, {84, 204}});
    p.fill(both, {Paint(0x8cc8f0u, .55f), 3, .5f, 14});
    const Pen in = p.inside(both);
    in.light().glow({0, -90}, 150, Paint(0xb8f0ffu, .7f));
    Luck next{21};
    auto gems = [&](float foot, float top, float wide) { // gems, painted from the back to the front
        for (float y = top; y > foot; y -= 13)
            for (float x = -wide + next(0, 14); x < wide; x += 23)
                kit::thing(t, in, "gem", {x, y + next(-4, 4)}, next(.26f, .34f), 0x58b8f8u);
    };
    gems(8, 20 + 150 * left, 100);
    gems(-214, -186 + 64 * (1 - left), 100);
    if (left > 0)
        for (float y = 0; y > -150; y -= 34)
            kit::thing(t, in, "gem", {next(-3, 3), y}, .2f, 0x90e0ffu);
    p.fill(curve({{-74, 176}, {-80, 130}, {-58, 74}, {-50, 74}, {-66, 130}, {-62, 176}}),
        {Paint(0xffffffu, .65f), 0, 0});
    p.fill(curve({{-70, -110}, {-78, -140}, {-70, -184}, {-60, -184}, {-64, -140}}), {Paint(0xffffffu, .5f), 0, 0});
    for (float s : {-1.f, 1.f}) {
        p.fill(slab({-138, s * 216 - 15}, {138, s * 216 + 15}, 9), {wood, 2.2f, .9f, 9});
        p.fill(slab({-120, s * 216 - 4}, {120, s * 216 + 4}, 4), {gold, 1, .8f, 4});
    }
}

// --- the three steps ---

void steps(const Thing& t) {
    const Pen& p = t.pen;
    const Frame f{p};
    p.area(box({f.left, f.foot}, {f.right, f.top}),
        along({0, 560}, {0, -120}, {0x1c1c54u, 0x4a3c8cu, 0xa868a0u, 0xf4a878u}));
    kit::stars(p, 240, 90);
    kit::hills(p, 40, 40, 7, 0x6a4c88u, 0x7a5a88u);
    p.area(f.from(-20), along({0, -20}, {0, -560}, {0x5c5488u, 0x34305cu}));
    p.light().glow({204, 250}, 300, Paint(0xffc060u, .5f));
    kit::rays(p, {204, 250}, 330, 18, Paint(0xffe0a0u, .28f));
    const unsigned tones[] = {0xb0784cu, 0xb8c0d8u, 0xf0bc4cu};
    for (int i = 0; i < 3; ++i) {
        const float x = float(i - 1) * 204, top = 8 + float(i) * 74;
        p.fill(slab({x - 99, -190}, {x + 99, top}, 8), {mix(Paint(0x8a84b4u), Paint(tones[i]), .35f), 2, .9f, 18});
        p.fill(slab({x - 105, top - 10}, {x + 105, top + 10}, 7), {tones[i], 2, .9f, 8});
        for (int k = 0; k <= i; ++k)
            kit::crystal(p, {x + 58 - float(k) * 26, top + 8}, 34 + 10 * float(i), 0x58b0f0u);
    }
    p.area(f.from(-186), along({0, -186}, {0, -560}, {0x443c70u, 0x2a2650u}));
}

// --- their buttons in the town ---

void door(const Thing& t) { // 1: to the camp, 2: to the market
    const Pen& p = t.pen;
    if (t.number == 1) {
        tent(p.moved({-4, -36}, 0, {.66f, .8f}));
        return kit::flame(p, {33, -26}, 40, kit::Torch);
    }
    const Path glass = curve(
        {{-25, 34}, {-28, 20}, {-5, 0}, {-28, -20}, {-25, -34}, {25, -34}, {28, -20}, {5, 0}, {28, 20}, {25, 34}});
    p.fill(glass, {0xd8f0ffu, 1.8f, .5f, 6});
    const Pen in = p.inside(glass);
    in.fill({{-30, 16}, {30, 16}, {0, -4}}, {0x58b0f8u, 0, .6f, 6});
    in.fill(curve({{-32, -40}, {-26, -26}, {0, -14}, {26, -26}, {32, -40}}), {0x58b0f8u, 0, .6f, 6});
    p.fill(star({-14, 26}, 9, 3, 4), {white, 0, 0});
    for (float s : {-1.f, 1.f})
        p.fill(slab({-36, s * 38 - 7}, {36, s * 38 + 7}, 5), {0xe0a04cu, 1.8f, .9f, 6});
}

constexpr Kind things[] = {
    {"offerDoor", door},
    {"offerCamp", camp, Kind::Endless},
    {"offerCliff", cliff, Kind::Endless},
    {"offerBalloon", balloon, Kind::Layer},
    {"offerMarket", market, Kind::Endless},
    {"offerGlass", glass, Kind::Layer},
    {"offerSteps", steps, Kind::Endless},
};
} // namespace

FeatureArt OffersArt() { return {.things = things}; }
