// The goblin merchant, who sells from the pockets of his coat.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint skin(0x8cc85au), skinDeep(0x4f8a44u), coat(0x4b5a8cu), lining(0x8c2f58u), thread(0xf6c768u);
constexpr float from = 382; // upper edge of the page, below the booths

void booth(const Thing& t) { // the inside of a tent at night
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}), along({0, from}, {0, -306}, {0x0e1c38u, 0x1a3a5cu, 0x1c4a60u}));
    const Vec2 lamp{0, 186};
    for (int i = -9; i <= 9; ++i) // the cloth of the tent
        p.area({{float(i) * 22, from}, {float(i) * 22 + 11, from}, {float(i) * 74 + 34, -316}, {float(i) * 74, -316}},
            Paint(0x2c5c78u, .5f), Paint(0x2c5c78u, .22f), -316, from);
    p.light().glow(lamp, 330, Paint(0xffa850u, .75f));
    p.light().beams(lamp, 330, 22, Paint(0xffd080u, .26f));
    for (float s : {-1.f, 1.f}) // crates at the sides
        for (auto [x, y, w] : {std::tuple{272.f, -308.f, 84.f}, {296.f, -234.f, 66.f}}) {
            const Vec2 at{s * x, y};
            p.fill(slab(at - Vec2{w / 2, 0}, at + Vec2{w / 2, w * .86f}, 4), {0x7a4e3cu, 1.5f, .9f, 9});
            for (float k : {.28f, .58f})
                p.stroke({at + Vec2{-w / 2 + 3, w * k}, at + Vec2{w / 2 - 3, w * k}}, 2, dark.with(.5f));
        }
    p.area(box({left, foot}, {right, -308}), along({0, -308}, {0, -476}, {0xa86a44u, 0x6a3c3cu, 0x2c1a34u}));
    for (int i = -8; i <= 8; ++i)
        p.stroke({{float(i) * 50, -308}, {float(i) * 84, -476}}, 2, dark.with(.4f));
    p.light().moved({0, -364}, 0, {1, .2f}).glow({0, 0}, 330, Paint(0xffc070u, .7f));
    p.moved({0, -368}, 0, {1, .16f}).glow({0, 0}, 200, Paint(0x14081cu, .8f));
}

// --- the merchant; 0, 0 is the middle of his belt ---

struct Merchant {
    Pen p;

    void wing(float s) const { // half of the coat, held open
        auto side = [s](std::initializer_list<Vec2> all) {
            std::vector<Vec2> out;
            for (Vec2 v : all)
                out.push_back({v.x * s, v.y});
            return out;
        };
        p.fill(curve(side({{40, 150}, {40, 150}, {150, 172}, {300, 182}, {300, 182}, {313, 60}, {304, -90}, {312, -236},
                   {312, -236}, {250, -252}, {170, -240}, {76, -256}, {76, -256}, {60, -60}})),
            {coat, 2.4f, .8f, 16});
        const Path in = curve(side({{52, 138}, {52, 138}, {150, 158}, {286, 166}, {286, 166}, {298, 60}, {290, -90},
            {297, -222}, {297, -222}, {250, -237}, {170, -226}, {86, -241}, {86, -241}, {72, -60}}));
        p.fill(in, {lining, 1.4f, .5f, 22});
        Pen q = p.inside(in);
        for (int i = -20; i < 20; ++i) { // quilted silk
            const float x = float(i) * 38;
            q.stroke({{x, 200}, {x + 460, -260}}, 1.3f, Paint(0x5c1a44u, .55f));
            q.stroke({{x, -260}, {x + 460, 200}}, 1.3f, Paint(0xd0648cu, .35f));
        }
        q.light().glow({s * 150, 60}, 220, Paint(0xff9a60u, .3f));
        q.area(box({-330, -260}, {330, -120}), Paint(0x2c0a2cu, 0), Paint(0x2c0a2cu, .0f), -260, -120);
        pocket({s * 186, 4}, -3 * s);
        pocket({s * 184, -188}, 2 * s);
    }
    void pocket(Vec2 at, float turn) const { // the item sticks out at the top
        Pen q = p.moved(at, turn);
        q.fill(slab({-91, -54}, {91, 46}, 14), {dark.with(.35f), 0, 0});
        q.fill(curve({{-90, 48}, {-90, 48}, {0, 42}, {90, 48}, {90, 48}, {88, -30}, {66, -52}, {-66, -52}, {-88, -30}}),
            {0x5a2a6cu, 1.6f, .8f, 12});
        for (int i = -8; i <= 8; ++i) { // the seam
            const float x = float(i) * 9.6f;
            const float y = 37 + x * x * .0008f;
            q.stroke({{x - 3, y}, {x + 3, y}}, 2, thread);
        }
    }
    void arm(float s) const {
        p.fill(limb({s * 56, 134}, {s * 176, 176}, 30, 25), {coat, 2, .9f, 14});
        p.fill(limb({s * 170, 174}, {s * 262, 180}, 25, 23), {coat, 2, .9f, 12});
        p.fill(plank({s * 252, 180}, {s * 270, 181}, 26, 27), {thread, 1.8f, .9f, 7}); // the cuff
        p.fill(oval({s * 289, 176}, 24, 25), {skin, 2, .9f, 12});
        for (float y : {14.f, 0.f, -14.f}) // fingers on the edge of the coat
            p.fill(limb({s * 296, 178 + y}, {s * 278, 174 + y}, 8.5f, 8), {mix(skin, white, .05f), 1.6f, .8f, 5});
    }
    void body() const {
        for (float s : {-1.f, 1.f}) {
            p.fill(limb({s * 34, -96}, {s * 44, -196}, 25, 21), {0x4a4060u, 2, .8f, 12});
            p.fill(curve({{s * 20, -188}, {s * 20, -188}, {s * 62, -186}, {s * 66, -206}, {s * 104, -216},
                       {s * 110, -236}, {s * 104, -244}, {s * 104, -244}, {s * 18, -244}, {s * 18, -244}}),
                {0xb0683cu, 2, .9f, 10});
            p.fill(oval({s * 104, -222}, 9, 9), {thread, 1.4f, .9f, 4}); // a bell on each toe
        }
        p.fill(curve({{-58, 130}, {-84, 40}, {-88, -40}, {-64, -112}, {0, -130}, {64, -112}, {88, -40}, {84, 40},
                   {58, 130}, {0, 146}}),
            {0xf0dcb4u, 2.2f, .9f, 26}); // shirt and belly
        for (float s : {-1.f, 1.f})
            p.fill(curve({{s * 24, 142}, {s * 24, 142}, {s * 60, 130}, {s * 88, 36}, {s * 92, -44}, {s * 72, -110},
                       {s * 30, -124}, {s * 30, -124}, {s * 46, -30}, {s * 40, 60}}),
                {0xc8503cu, 1.8f, .9f, 12});
        for (float y : {64.f, 20.f})
            p.fill(oval({-8, y}, 6, 6), {thread, 1.3f, .9f, 3});
        p.fill(curve({{-86, -58}, {0, -74}, {86, -58}, {84, -84}, {0, -100}, {-84, -84}}), {leather, 1.8f, .8f, 8});
    }
    void watch() const { // its hand points to the time of the next items
        p.band({{52, 60}, {44, 6}, {14, 6}, {2, -16}}, 5, {thread, 1, .9f, 3});
        p.fill(slab({-9, -22}, {9, -6}, 5), {thread, 1.6f, .9f, 4});
        p.fill(oval({0, -66}, 56, 56), {0xffcf64u, 2.2f, .95f, 12});
        p.fill(oval({0, -66}, 45, 45), {0xfffbe8u, 1.4f, .4f, 10});
        for (int i = 0; i < 12; ++i) {
            const float a = float(i) * 30 / 57.3f;
            const Vec2 way{std::sin(a), std::cos(a)};
            p.stroke({Vec2{0, -66} + way * (i % 3 ? 38.f : 34.f), Vec2{0, -66} + way * 41}, i % 3 ? 2 : 4,
                Paint(0x6a3c3cu));
        }
    }
};

// The coat is behind the merchant; his arms with the watch are a separate picture above both.
void coatOpen(const Thing& t) {
    for (float side : {-1.f, 1.f})
        Merchant{t.pen}.wing(side);
}
void coatShut(const Thing& t) { // while he looks for new items
    const Pen& p = t.pen;
    p.fill(curve({{-112, 146}, {-112, 146}, {-50, 160}, {50, 160}, {112, 146}, {112, 146}, {142, -40}, {162, -238},
               {162, -238}, {80, -254}, {0, -244}, {-80, -254}, {-162, -238}, {-162, -238}, {-142, -40}}),
        {coat, 2.4f, .9f, 40});
    p.stroke({{26, 154}, {32, 20}, {24, -246}}, 2.4f, dark.with(.8f));
    for (float y : {76.f, -160.f, -204.f})
        p.fill(oval({8, y}, 8, 8), {thread, 1.6f, .9f, 4});
    for (float s : {-1.f, 1.f}) { // crossed arms
        const float y = s * 9;
        p.fill(limb({s * 108, 118}, {s * 126, 22 + y}, 30, 27), {coat, 2, .9f, 14});
        p.fill(limb({s * 124, 20 + y}, {s * -18, 28 + y}, 26, 23), {coat, 2, .9f, 12});
        p.fill(plank({s * -14, 28 + y}, {s * -32, 29 + y}, 25, 26), {thread, 1.8f, .9f, 7});
        p.fill(oval({s * -50, 29 + y}, 23, 22), {skin, 2, .9f, 12});
    }
}
void body(const Thing& t) { Merchant{t.pen}.body(); }
void arms(const Thing& t) {
    for (float side : {-1.f, 1.f})
        Merchant{t.pen}.arm(side);
}
void watch(const Thing& t) { Merchant{t.pen}.watch(); }

void merchantHead(const Thing& t) {
    const Pen& p = t.pen;
    const Paint ear(0xf09a88u), cap(0xd0403cu);
    for (float s : {-1.f, 1.f}) {
        p.fill(curve({{s * 84, 26}, {s * 136, 46}, {s * 218, 56}, {s * 218, 56}, {s * 182, 8}, {s * 128, -34},
                   {s * 82, -34}}),
            {skin, 2.4f, .9f, 14});
        p.fill(curve({{s * 96, 14}, {s * 140, 32}, {s * 188, 42}, {s * 160, 6}, {s * 122, -18}, {s * 94, -18}}),
            {ear, 0, .4f, 9});
    }
    p.fill(oval({-178, -2}, 11, 11), {thread, 1.4f, .9f, 4}, oval({-178, -2}, 6, 6));
    p.fill(curve({{-104, 4}, {-96, 52}, {-50, 82}, {0, 88}, {50, 82}, {96, 52}, {104, 4}, {88, -52}, {42, -88},
               {0, -96}, {-42, -88}, {-88, -52}}),
        {skin, 2.6f, .9f, 30});
    for (float s : {-1.f, 1.f})
        p.fill(oval({s * 74, -26}, 20, 13), {Paint(0xf0906cu, .55f), 0, 0});
    // The mouth, with one golden tooth.
    p.fill(curve({{-66, -32}, {-66, -32}, {-30, -44}, {0, -47}, {30, -44}, {70, -26}, {70, -26}, {48, -66}, {8, -80},
               {-36, -70}}),
        {0x5a1430u, 2.2f, 0});
    p.fill(curve({{-30, -70}, {0, -62}, {30, -66}, {14, -78}, {-12, -78}}), {0xe8606cu, 0, .4f, 6});
    for (float x : {-44.f, -20.f, 6.f, 32.f, 54.f}) {
        const float y = -38 - (60 - std::abs(x)) * .13f + (x > 0 ? x * .06f : 0);
        const bool golden = x == 32.f;
        p.fill({{x - 11, y + 1}, {x + 11, y + 2}, {x + 7, y - 16}, {x - 6, y - 16}},
            {golden ? Paint(0xffcc48u) : Paint(0xfffbecu), 1.2f, .6f, 4});
    }
    // The eyes: one is half closed.
    for (float s : {-1.f, 1.f}) {
        const float r = s < 0 ? 29.f : 33.f;
        const Vec2 at{s * 42, 20};
        p.fill(oval(at, r, r * 1.04f), {0xfff6a8u, 2, .4f, 10});
        p.fill(oval(at + Vec2{-3, -5}, 14, 17), {0x7a3c18u, 0, .3f, 5});
        p.fill(oval(at + Vec2{-3, -5}, 8.5f, 11.5f), {dark, 0, 0});
        p.fill(oval(at + Vec2{-9, 3}, 5.6f, 6.4f), {white, 0, 0});
        p.fill(oval(at + Vec2{3, -13}, 2.8f, 3), {white, 0, 0});
        if (s < 0) // the heavy lid
            p.fill(curve({at + Vec2{-32, 6}, at + Vec2{-32, 6}, at + Vec2{-24, 28}, at + Vec2{0, 35}, at + Vec2{26, 26},
                       at + Vec2{32, 10}, at + Vec2{32, 10}, at + Vec2{0, 13}}),
                {mix(skin, white, .12f), 1.6f, .6f, 8});
        p.band({at + Vec2{-30, s < 0 ? 36.f : 42.f}, at + Vec2{0, s < 0 ? 40.f : 56.f},
                   at + Vec2{30, s < 0 ? 32.f : 46.f}},
            11, {0x35582eu, 1.4f, .5f, 4});
    }
    p.fill(curve({{-16, 10}, {12, 12}, {24, -10}, {26, -30}, {6, -44}, {-22, -40}, {-32, -24}, {-24, -6}}),
        {mix(skin, Paint(0xf0a080u), .32f), 2.2f, .95f, 14}); // the nose
    for (Vec2 hole : {Vec2{-14, -32}, {12, -33}})
        p.fill(oval(hole, 5, 3.4f), {mix(skinDeep, dark, .4f), 0, 0});
    p.fill(oval({18, -6}, 4.6f, 4.4f), {mix(skin, skinDeep, .3f), 1, .9f, 3});
    // A worn cap.
    p.fill(curve({{-96, 50}, {-96, 50}, {-72, 104}, {-16, 128}, {50, 124}, {122, 112}, {150, 76}, {150, 76}, {110, 84},
               {96, 50}, {96, 50}, {0, 74}}),
        {cap, 2.4f, .9f, 18});
    p.fill(curve({{-102, 42}, {-104, 60}, {-50, 86}, {0, 92}, {54, 86}, {104, 60}, {102, 42}, {52, 66}, {0, 72},
               {-52, 66}}),
        {0x8a2434u, 2, .8f, 8});
    p.moved({-52, 100}, 24).fill(slab({-15, -12}, {15, 12}, 3), {0x4f8ad0u, 1.3f, .7f, 5});
    p.fill(oval({146, 70}, 13, 13), {thread, 1.8f, .9f, 6});
    p.fill(oval({8, 84}, 17, 16), {0xffd060u, 1.8f, .95f, 6});
    p.fill(star({8, 84}, 10, 4.4f, 5), {0xb8742cu, 0, 0});
}

void merchantFace(const Thing& t) { // the sign of his booth
    const Pen p = t.pen.moved({0, -4});
    for (float s : {-1.f, 1.f}) {
        p.fill(curve({{s * 16, 4}, {s * 44, 14}, {s * 44, 14}, {s * 30, -6}, {s * 16, -10}}), {skin, 1, .7f, 4});
        p.fill(curve({{s * 20, 2}, {s * 37, 9}, {s * 29, -3}, {s * 20, -5}}), {0xf09a88u, 0, 0});
    }
    p.fill(oval({0, 0}, 23, 20), {skin, 1, .9f, 8});
    p.fill(curve({{-14, -8}, {-14, -8}, {0, -11}, {15, -7}, {15, -7}, {2, -17}}), {0x5a1430u, .7f, 0});
    for (float x : {-6.f, 6.f})
        p.fill(box({x - 2.5f, -12.5f}, {x + 2.5f, -8.8f}), {x > 0 ? gold : white, 0, 0});
    for (float s : {-1.f, 1.f}) {
        p.fill(oval({s * 9, 5}, 7, 7), {0xfff6a8u, .8f, .2f, 3});
        p.fill(oval({s * 9 - 1, 4}, 3, 4), {dark, 0, 0});
    }
    p.fill(oval({0, -3}, 6.5f, 6), {mix(skin, Paint(0xf0a080u), .32f), .8f, .9f, 3});
    p.fill(curve({{-23, 10}, {-23, 10}, {-14, 26}, {6, 30}, {32, 24}, {32, 24}, {22, 10}, {22, 10}, {0, 16}}),
        {0xd0403cu, 1, .9f, 6});
    p.fill(oval({32, 22}, 4, 4), {thread, .8f, .9f, 2});
}

void bargain(const Thing& t) { // rays behind an item with a large discount
    t.pen.beams({0, 0}, 49, 16, Paint(0xffe08au, .9f));
    t.pen.glow({0, 0}, 44, Paint(0xffc850u, .9f));
}

void glint(const Thing& t) {
    t.pen.light().glow({0, 0}, 40, Paint(0xfff0b0u, .6f));
    t.pen.fill(star({0, 0}, 48, 7, 4), {white, 0, 0});
}

void gone(const Thing& t) { // an empty pocket with dust and a moth
    const Pen& p = t.pen;
    p.fill(oval({0, -30}, 36, 8), {dark.with(.4f), 0, 0});
    for (float s : {-1.f, 1.f})
        p.fill(curve({{0, 0}, {s * 18, 26}, {s * 36, 20}, {s * 24, 0}, {s * 30, -16}, {s * 12, -14}}),
            {0xe8d8c8u, 1.4f, .7f, 8});
    p.fill(limb({0, 10}, {0, -16}, 4.5f, 3), {0x9a7a68u, 1.2f, .8f, 3});
    for (float s : {-1.f, 1.f})
        p.stroke({{0, 12}, {s * 6, 22}, {s * 12, 25}}, 1.6f, dark);
}

void tag(const Thing& t) { // a price tag on a thread, for items with a discount
    const Pen& p = t.pen;
    const Paint c = t.number == 2 ? Paint(0xff7a28u) : Paint(0xe0463cu); // 2: recommended
    p.fill(star({0, 0}, 47, 39, 14), {c, 1.5f, .8f, 8});
    p.fill(oval({0, 0}, 34, 34), {mix(c, dark, .2f), .6f, .5f, 8});
}

constexpr Kind things[] = {
    {"goblinBooth", booth, Kind::Endless},
    {"goblinCoat", coatOpen, Kind::Layer},
    {"goblinShut", coatShut, Kind::Layer},
    {"goblinBody", body, Kind::Layer},
    {"goblinArms", arms, Kind::Layer},
    {"goblinWatch", watch, Kind::Layer},
    {"goblinHead", merchantHead, Kind::Layer},
    {"goblinFace", merchantFace},
    {"goblinGlint", glint},
    {"goblinGone", gone},
    {"goblinBargain", bargain, Kind::Icon, true},
    {"goblinTag", tag},
};
} // namespace

FeatureArt GoblinArt() { return {.things = things}; }
