// Pictures of the nine lands, their map, and the camp below the mountain where the orders gather.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint rock(0x8a84b0u);

// --- a land; its foot is 112 wide ---

struct Land {
    const Thing& t;
    const Pen& p = t.pen;

    void ground(Paint color) const { // the piece of earth below each land
        p.moved({0, 13}, 0, {1, .32f}).glow({0, -8}, 62, Paint(0x101638u, .6f));
        p.fill(oval({0, 13}, 54, 15), {mix(color, dark, .45f), 1, .4f});
        p.fill(oval({0, 18}, 54, 15), {color, .9f, .6f, 10});
    }
    void add(std::string_view kind, Vec2 at, float scale, Paint color, unsigned seed = 7) const {
        kit::thing(t, p, kind, at, scale, color, seed);
    }
    void farm() const {
        ground(0x86b65eu);
        kit::tree(p, {-38, 22}, 40, kit::Leaves, 0x4f9a5au);
        add("farm", {-10, 24}, .6f, 0xc05a4au);
        add("tavern", {20, 22}, .46f, 0xc05a4au);
        kit::tree(p, {44, 16}, 30, kit::Leaves, 0x5aa860u);
    }
    void ferry() const {
        ground(0x7fae8cu);
        p.area(oval({2, 19}, 45, 11), along({0, 32}, {0, 8}, {0x9ab8f0u, 0x4a70c8u}));
        for (Vec2 at : {Vec2{-26, 22}, Vec2{24, 14}, Vec2{30, 23}, Vec2{-8, 12}}) {
            p.stroke({at, at + Vec2{9, 0}}, 1.4f, white.with(.7f));
            p.fill(star(at + Vec2{4, 5}, 3, 1.2f, 4), {0xfff2b0u, 0, 0});
        }
        kit::tree(p, {-44, 20}, 38, kit::Fir, 0x3f7a78u);
        p.fill(limb({2, 22}, {2, 78}, 1.8f, 1.4f), {wood, .9f});
        p.fill(curve({{4, 76}, {4, 76}, {28, 54}, {34, 32}, {34, 32}, {4, 34}, {4, 34}}), {0xf6ecdcu, 1, .8f, 8});
        p.fill(curve({{0, 70}, {0, 70}, {-14, 52}, {-18, 34}, {-18, 34}, {0, 34}, {0, 34}}), {0x6a8ce0u, 1, .8f, 8});
        p.fill(curve({{-28, 28}, {-28, 28}, {-18, 12}, {24, 12}, {38, 29}, {38, 29}, {4, 25}}), {0xa8683eu, 1, .8f, 7});
    }
    void shaft() const {
        ground(0x9a8a8cu);
        add("mine", {0, 38}, .84f, 0x9ac0e0u);
        p.light().glow({0, 24}, 16, Paint(0xffb050u, .9f));
        for (float x : {-34.f, 38.f})
            kit::flame(p, {x, 34}, 26, kit::Lamp);
    }
    void pass() const {
        ground(0xc4d2eeu);
        add("peak", {-18, 44}, .78f, 0x8a9cd8u, 11);
        add("peak", {24, 42}, .7f, 0x8a9cd8u, 5);
        add("barrier", {0, 30}, .7f, 0x4a78c8u);
        for (Vec2 at : {Vec2{-36, 12}, Vec2{30, 10}})
            p.fill(oval(at, 12, 4), {0xf6f9ffu, .5f, .4f});
    }
    void capital() const { // a deserted city with lamps
        ground(0x8880a4u);
        struct Tower {
            float x, y, w, h;
        };
        for (const Tower& b : {Tower{-30, 26, 10, 52}, Tower{26, 27, 11, 62}, Tower{-4, 30, 15, 78},
                 Tower{-18, 18, 9, 30}, Tower{40, 18, 8, 30}}) {
            p.fill(
                {{b.x - b.w, b.y}, {b.x - b.w, b.y + b.h * .86f}, {b.x - b.w * .4f, b.y + b.h}, {b.x, b.y + b.h * .8f},
                    {b.x + b.w * .5f, b.y + b.h * .92f}, {b.x + b.w, b.y + b.h * .7f}, {b.x + b.w, b.y}},
                {0xa29cc4u, 1, .9f, 7});
            for (float k : {.22f, .52f}) {
                p.fill(slab({b.x - 2.6f, b.y + b.h * k}, {b.x + 2.6f, b.y + b.h * k + 7}, 2), {0xffd878u, .6f, 0});
                p.light().glow({b.x, b.y + b.h * k + 4}, 9, Paint(0xffb850u, .7f));
            }
        }
        for (float x : {-42.f, 12.f})
            kit::flame(p, {x, 26}, 30, kit::Lamp);
    }
    void canyon() const {
        ground(0xc07a58u);
        p.light().glow({2, 62}, 40, Paint(0xff7a48u, .7f));
        p.fill(oval({2, 70}, 16, 16), {0xff9a70u, .8f, .5f, 10});
        p.fill({{-48, 18}, {-46, 66}, {-36, 76}, {-18, 72}, {-16, 50}, {-8, 42}, {-12, 14}}, {0xa84a44u, 1, .9f, 10});
        p.fill({{48, 18}, {47, 58}, {36, 64}, {22, 60}, {20, 40}, {10, 32}, {13, 14}}, {0x944040u, 1, .9f, 10});
        for (float y : {30.f, 44.f, 57.f}) {
            p.stroke({{-45, y}, {-16, y - 3}}, 1.6f, Paint(0x6a2c34u, .6f));
            p.stroke({{20, y - 8}, {46, y - 4}}, 1.6f, Paint(0x6a2c34u, .6f));
        }
        p.stroke({{-18, 52}, {2, 45}, {21, 48}}, 3, wood); // a rope bridge
    }
    void inn() const { // above the clouds
        p.moved({0, 10}, 0, {1, .3f}).glow({0, 0}, 60, Paint(0x101638u, .5f));
        kit::cloud(p, {-20, 22}, 74, 0xf2f4ffu);
        kit::cloud(p, {24, 24}, 70, 0xf2f4ffu);
        add("tavern", {0, 26}, .66f, 0x5a7ad0u);
        kit::cloud(p, {-32, 14}, 50, 0xffffffu);
        kit::cloud(p, {30, 13}, 54, 0xffffffu);
    }
    void bridges() const {
        ground(0xb0a4d4u);
        for (float y : {22.f, 54.f}) {
            const float w = y > 30 ? 34.f : 46.f;
            for (float x : {-w * .66f, 0.f, w * .66f})
                p.fill(box({x - 5, y - 6}, {x + 5, y + 20}), {0xc8bce4u, 1, .8f, 5});
            p.fill(slab({-w, y + 18}, {w, y + 27}, 3), {0xe2d8f4u, 1, .8f, 5});
        }
        add("castle", {0, 80}, .3f, 0x7a58c8u);
        kit::cloud(p, {-34, 16}, 48, 0xffffffu);
        kit::cloud(p, {34, 44}, 40, 0xffffffu);
    }
    void crystals() const {
        p.light().glow({0, 54}, 60, Paint(0xffd890u, .75f));
        ground(0x8a78b8u);
        kit::crystal(p, {-30, 20}, 52, 0x6a9cffu);
        kit::crystal(p, {30, 19}, 48, 0x9a7cffu);
        kit::crystal(p, {0, 16}, 92, 0x4f98ffu);
        kit::crystal(p, {-14, 10}, 26, 0xffc860u);
        kit::crystal(p, {18, 9}, 22, 0xffc860u);
    }
};

void landMark(const Thing& t) { // number: id of the land
    const Land land{t};
    using Painter = void (Land::*)() const;
    static constexpr Painter all[] = {&Land::farm, &Land::ferry, &Land::shaft, &Land::pass, &Land::capital,
        &Land::canyon, &Land::inn, &Land::bridges, &Land::crystals};
    (land.*all[std::clamp(t.number, 1, int(std::size(all))) - 1])();
}

// --- the map: a path from the fields up to the crystal mountain ---

struct Map : kit::Scene {
    const Thing& t;
    struct Slope {
        float y;
        unsigned lit, deep;
    };
    static constexpr Slope slopes[] = {{318, 0x8a74b8u, 0x6a64a8u}, {160, 0x8698ccu, 0x6a84b8u},
        {2, 0x7fa8b8u, 0x5f8ca4u}, {-160, 0x84b08cu, 0x5f9484u}, {-322, 0x8fbc6cu, 0x5c9460u}};

    void sky() const {
        p.area(box({left, 300}, {right, top}), along({0, 640}, {0, 340}, {0x2a2a6cu, 0x7a5aa4u, 0xff9a70u, 0xffd890u}));
        kit::stars(p, 470, 40);
        kit::rays(p, {0, 350}, 420, 22, Paint(0xffd890u, .32f));
        kit::sun(p, {0, 372}, 46);
        p.fill({{-270, 260}, {-210, 340}, {-160, 386}, {-128, 350}, {-70, 326}, {-10, 260}}, {0x6a5a9cu, 0, .6f, 16});
        p.fill({{280, 260}, {222, 348}, {176, 402}, {140, 366}, {80, 330}, {10, 260}}, {0x5e5292u, 0, .6f, 16});
    }
    void land() const {
        for (unsigned i = 0; i < std::size(slopes); ++i) {
            const Slope& s = slopes[i];
            kit::hills(p, s.y, 18, 3 + i * 5, s.lit, s.deep);
            Luck next{41 + i * 77};
            for (int k = 0; k < 9; ++k) { // soft patches
                const Vec2 at{next(-310, 310), s.y - next(26, 150)};
                p.moved(at, 0, {1, .34f}).glow({0, 0}, next(40, 90), Paint(k % 2 ? s.lit : s.deep).with(.6f));
            }
        }
    }
    void way() const { // connects the lands in the order of their stars
        const Vec2 stops[] = {{-170, -356}, {170, -344}, {168, -184}, {-170, -196}, {-168, -34}, {168, -24}, {172, 132},
            {-168, 124}, {0, 280}};
        for (size_t i = 0; i + 1 < std::size(stops); ++i) {
            const Vec2 from = stops[i], to = stops[i + 1];
            const bool climbs = std::abs(from.x - to.x) < 60;
            const float bend = climbs ? (from.x > 0 ? 60.f : -60.f) : 0, sag = climbs ? 0.f : -20.f;
            for (int k = 1; k < 22; ++k) {
                const float s = float(k) / 22, arch = 4 * s * (1 - s);
                const Vec2 at = from + (to - from) * s + Vec2{bend, sag} * arch;
                p.fill(oval(at + Vec2{0, -1.5f}, 6.6f, 3.6f), {Paint(0x2a2c58u, .35f), 0, 0});
                p.fill(oval(at, 5.6f, 3), {0xf6e2b4u, .5f, .4f, 3});
            }
        }
    }
    void woods() const {
        struct Wood {
            Vec2 at;
            float size;
            kit::Growth growth;
            unsigned color;
        };
        auto tree = [](const Pen& in, Vec2 at, const Slope& s, int k, Luck& next) {
            const bool low = s.y < 0;
            kit::tree(in, at, next(30, 50), low && k % 3 ? kit::Leaves : kit::Fir,
                mix(Paint(low ? 0x4f9a5au : 0x4a7a90u), Paint(s.deep), next(.1f, .4f)));
        };
        kit::sideBySide(p, 640, [&](const Pen& in, int piece) { // beside the map, in a wider window
            Luck next{99 + unsigned(piece)};
            for (const Slope& s : slopes)
                for (int k = 0; piece && k < 16; ++k)
                    tree(in, {next(-310, 310), s.y - 14 - float(k) * 8.6f}, s, k, next);
        });
        Luck next{99};
        for (const Slope& s : slopes) {
            for (int k = 0; k < 16; ++k) {
                const float side = k % 2 ? 1.f : -1.f;
                const bool middle = k % 4 == 3;
                const Vec2 at{middle ? next(-52, 52) : side * next(268, 318), s.y - 14 - float(k) * 8.6f};
                if (s.y > 250 && middle) continue;
                tree(p, at, s, k, next);
            }
            for (int k = 0; k < 7; ++k) {
                const Vec2 at{next(-240, 240), s.y - next(30, 140)};
                const float r = next(4, 9);
                p.fill(oval(at, r, r * .6f), {mix(rock, Paint(s.deep), .3f), .8f, .8f, 4});
            }
        }
        constexpr float lowest = -500; // only visible in tall windows
        for (int k = 0; k < 22; ++k)
            kit::tree(p, {next(-316, 316), lowest - float(k) * 8}, next(34, 52), k % 3 ? kit::Leaves : kit::Fir,
                mix(Paint(0x4f9a5au), Paint(0x5c9460u), next(.1f, .4f)));
        for (Vec2 at : {Vec2{-262, 250}, Vec2{270, 262}, Vec2{-40, 236}, Vec2{290, 92}, Vec2{-296, 84}})
            kit::cloud(p, at, next(90, 130), 0xf4f2ffu);
    }
};

void landMap(const Thing& t) {
    const Map map{t.pen, t};
    map.sky();
    map.land();
    map.way();
    map.woods();
}

// --- the camp ---

void landCamp(const Thing& t) { // in the evening, with the mountain in the background
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    constexpr float ground = 244;
    p.area(box({left, ground - 40}, {right, top}),
        along({0, 580}, {0, ground}, {0x1c1c54u, 0x4a3a88u, 0xc8688cu, 0xffb878u}));
    kit::stars(p, 440, 60);
    kit::rays(p, {0, 300}, 400, 22, Paint(0xffd890u, .34f));
    p.light().glow({0, 310}, 190, Paint(0xffc070u, .7f));
    kit::hills(p, 290, 44, 6, 0x6a5a9cu, 0x5a4a8cu);
    kit::crystal(p, {-62, 262}, 100, 0x6a8cf0u);
    kit::crystal(p, {66, 262}, 94, 0x8a78f0u);
    kit::crystal(p, {0, 256}, 158, 0x4f98ffu);
    kit::hills(p, 262, 14, 12, 0x6a5c92u, 0x4a4478u);
    for (float s : {-1.f, 1.f}) {
        kit::thing(t, p, "tent", {s * 252, 230}, 1.1f, s < 0 ? Paint(0xc8485au) : Paint(0x4a72d0u), 3);
        kit::thing(t, p, "tent", {s * 158, 248}, .72f, s < 0 ? Paint(0x4a9a6au) : Paint(0xc88a3au), 5);
    }
    p.area(box({left, foot}, {right, ground - 14}), along({0, ground}, {0, foot}, {0x6a5a86u, 0x3c3a6cu}));
    Luck next{5};
    for (int i = 0; i < 60; ++i) {
        const float k = next(0, 1), y = ground - 20 - 240 * k * k;
        p.fill(oval({next(-330, 330), y}, 4 + 10 * k, 1.6f + 3.4f * k), {Paint(0x8a7aa4u, .4f), 0, 0});
    }
    // The places of the best fighters.
    kit::dais(p, {-168, 92}, 156, 1, 0x9a90bcu);
    kit::dais(p, {168, 84}, 156, 1, 0x9a90bcu);
    kit::dais(p, {0, 122}, 190, 2, 0xb0a4ccu);
    kit::pool(p.light(), {0, 124}, 200, Paint(0xffe0a0u, .5f));
    for (float x : {-96.f, 96.f})
        kit::flame(p, {x, 206}, 50, kit::Torch);
}

constexpr Kind things[] = {
    {"landMark", landMark, Kind::Standing},
    {"landMap", landMap, Kind::Endless},
    {"landCamp", landCamp, Kind::Endless},
};
} // namespace

FeatureArt LandWarArt() { return {.things = things}; }
