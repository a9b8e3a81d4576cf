// The home of an order: its hearth, and the shelves below the counter.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint stone(0x8d7fa8u), beam(0x6a4034u), board(0x9a5e3eu), fireLight(0xffa850u);

struct Room : kit::Scene {
    static constexpr float ground = 132, counter = 44; // ground: lower edge of the wall; counter: its far edge

    void wall() const {
        kit::bricks(p, {left, ground}, {right, top}, 0x675a8cu, {{0, 200}, 380, Paint(0xffa860u, .9f)});
        p.area(box({left, 330}, {right, top}),
            along({0, 568}, {0, 330}, {Paint(0x141230u, .92f), Paint(0x141230u, 0)}));
        for (float x : {-250.f, 250.f}) { // posts below the beam
            p.fill(box({x - 9, ground}, {x + 9, top}), {beam, 1.1f, .8f, 7});
            for (float s : {-1.f, 1.f})
                p.fill(plank({x + s * 7, 440}, {x + s * 46, 486}, 5, 5), {beam, 1, .8f, 5});
        }
        p.fill(box({left, 484}, {right, 504}), {mix(beam, white, .06f), 1.2f, .8f, 8});
    }
    void floor() const {
        p.area(box({left, counter - 20}, {right, ground}),
            along({0, ground}, {0, counter}, {0x7c4a3cu, 0x9a6044u, 0x7a4a3au}));
        for (int i = -16; i <= 16; ++i)
            p.stroke({{float(i) * 34, ground}, {float(i) * 46, counter - 20}}, 1.6f, dark.with(.3f));
        kit::pool(p.light(), {0, 92}, 520, Paint(0xffa050u, .5f));
    }
    void hearth() const {
        const Paint lit = mix(stone, fireLight, .22f);
        p.fill({{-104, 250}, {-84, 330}, {-84, top}, {84, top}, {84, 330}, {104, 250}}, {lit, 1.2f, .8f, 12});
        Pen in = p.inside({{-104, 250}, {-84, 330}, {-84, top}, {84, top}, {84, 330}, {104, 250}});
        Luck next{5};
        for (int row = 0; row < 13; ++row) { // stones of the hearth
            for (float x = -130 + float(row % 2) * 20; x < 130; x += 40) {
                float y = 252 + 22.f * float(row);
                in.fill(slab({x + 1, y + 1}, {x + 39, y + 21}, 5),
                    {mix(lit, next(0, 1) < .5f ? dark : white, next(.02f, .16f)), .4f, .6f, 5});
            }
        }
        p.area(box({-86, 330}, {86, top}), along({0, 568}, {0, 380}, {Paint(0x141230u, .9f), Paint(0x141230u, 0)}));
        const Path mouth = curve({{-74, 112}, {-74, 112}, {-74, 176}, {0, 224}, {74, 176}, {74, 112}, {74, 112}});
        p.fill(slab({-122, 108}, {122, 246}, 5), {lit, 1.2f, .8f, 12});
        for (int row = 0; row < 6; ++row) {
            for (float s : {-1.f, 1.f}) {
                float y = 110 + 22.f * float(row), out = row % 2 ? 96.f : 108.f;
                p.fill(slab({std::min(s * out, s * 121), y}, {std::max(s * out, s * 121), y + 21}, 4),
                    {mix(lit, white, next(0, .2f)), .6f, .7f, 5});
                p.fill(slab({std::min(s * 78, s * (out - 1)), y}, {std::max(s * 78, s * (out - 1)), y + 21}, 4),
                    {mix(lit, dark, next(0, .2f)), .6f, .7f, 5});
            }
        }
        for (int i = 0; i < 9; ++i) { // stones around the opening
            float a = (14 + float(i) * 19) / 57.3f;
            Vec2 at{-std::cos(a) * 88, 148 + std::sin(a) * 84};
            p.moved(at, 90 - (14 + float(i) * 19))
                .fill(slab({-15, -13}, {15, 13}, 4),
                    {mix(lit, i == 4 ? gold : white, i == 4 ? .5f : next(.05f, .25f)), .8f, .8f, 6});
        }
        p.fill(mouth, {0x2a1424u, 2, 0});
        p.area(mouth, outwards({0, 128}, 110, {0xd8642cu, 0x7a3028u, 0x2c1626u}));
        p.inside(mouth).stroke({{0, 230}, {0, 196}}, 2.4f, Paint(0x181018u));             // a hook for the kettle
        p.fill(slab({-128, 96}, {128, 113}, 4), {mix(stone, white, .12f), 1.2f, .9f, 6}); // the hearthstone
        p.fill(slab({-142, 244}, {142, 262}, 4), {0xb07648u, 1.3f, .9f, 6});              // the mantelpiece
        p.fill(box({-132, 238}, {132, 245}), {mix(board, dark, .25f), .8f, .5f, 4});
    }
    void shelves() const { // left and right of the hearth
        for (float s : {-1.f, 1.f}) {
            for (float y : {264.f, 346.f, 424.f}) {
                const float in = 118, out = 236;
                kit::shelf(p, {s < 0 ? -out : in, y}, out - in, unsigned(y + s * 5));
            }
        }
    }
    void stores() const { // barrels and firewood on the floor
        for (float x : {-292.f, -236.f, 302.f}) {
            float y = 92 + (x > -270 && x < 0 ? -14.f : 0.f);
            kit::pool(p, {x, y}, 76, dark.with(.5f));
            const Path barrel = curve({{x - 22, y}, {x - 22, y}, {x - 29, y + 32}, {x - 22, y + 64}, {x - 22, y + 64},
                {x + 22, y + 64}, {x + 22, y + 64}, {x + 29, y + 32}, {x + 22, y}, {x + 22, y}});
            p.fill(barrel, {0x96583au, 1.2f, .9f, 10});
            Pen in = p.inside(barrel);
            for (float k : {-13.f, 0.f, 13.f})
                in.stroke({{x + k, y}, {x + k * 1.3f, y + 32}, {x + k, y + 64}}, 1.2f, dark.with(.35f));
            for (float h : {13.f, 50.f})
                in.fill(box({x - 32, y + h}, {x + 32, y + h + 6}), {0xb8a8c0u, .8f, .6f, 3});
            p.fill(oval({x, y + 64}, 22, 5), {0xb87a50u, 1, .5f, 4});
        }
        for (int i = 0; i < 5; ++i) { // firewood
            float x = 158.f + 19 * float(i % 3) + (i > 2 ? 10.f : 0.f), y = 112 + (i > 2 ? 16.f : 0.f);
            p.fill(oval({x, y}, 9.5f, 9), {0x8a5a3cu, 1, .6f, 4});
            p.fill(oval({x, y}, 6.5f, 6), {0xe0b078u, .4f, .4f, 3});
        }
    }
};

// The counter, with the shop's shelves below it. Their places match the panel's layout.
struct Counter : kit::Scene {
    void recess(Vec2 low, Vec2 high) const { // a hollow in the wood
        p.fill(slab(low - Vec2{4, 4}, high + Vec2{4, 4}, 8), {mix(board, dark, .3f), 1.1f, .4f, 5});
        p.area(slab(low, high, 6), along({0, high.y}, {0, low.y}, {0x24142cu, 0x40283cu, 0x5a3a44u}));
    }
    void top() const {
        p.area(box({left, 8}, {right, 50}), along({0, 50}, {0, 20}, {0xd89a64u, 0xb87a4cu}));
        for (float y : {42.f, 33.f, 25.f})
            p.stroke({{left, y}, {0, y + 1.5f}, {right, y}}, 1, dark.with(.16f));
        p.light().area(box({-240, 20}, {240, 50}),
            [](Vec2 at) { return Paint(0xffc070u, .35f * std::max(0.f, 1 - std::abs(at.x) / 240)); });
        p.fill(slab({left - 9, 2}, {right + 9, 21}, 5), {0xc88a58u, 1.4f, .9f, 7});
    }
    void face() const {
        p.area(box({left, foot}, {right, 6}), along({0, 6}, {0, -568}, {0x6c4038u, 0x8a563eu, 0x7a4a3cu, 0x4e303au}));
        for (float x = -320; x <= 330; x += 40)
            p.stroke({{x, foot}, {x, 2}}, 1.6f, dark.with(.2f));
        p.area(box({left, -16}, {right, 4}), Paint(0x14102cu, 0), Paint(0x14102cu, .5f), -16, 4);
    }
    void shelf(float low, float high) const {
        recess({-306, low}, {306, high});
        for (float x : {-102.f, 102.f})
            p.area(box({x - 2, low}, {x + 2, high}),
                along({0, high}, {0, low}, {Paint(0x14102cu, .5f), Paint(0x8a563eu, .5f)}));
        p.light().glow({0, low + 60}, 300, Paint(0xffa050u, .16f));
        p.fill(slab({-316, low - 10}, {316, low + 8}, 4), {0xb87a4eu, 1.3f, .9f, 6});
    }
};

void homeRoom(const Thing& t) {
    Room all{t.pen};
    all.wall();
    all.floor();
    all.shelves();
    all.hearth();
    all.stores();
    Counter counter{t.pen};
    counter.face();
    counter.top();
    for (float x : {-234.f, -78.f, 78.f, 234.f})
        counter.recess({x - 70, -112}, {x + 70, -8});
    counter.shelf(-346, -176);
    counter.shelf(-546, -372);
}

// --- the same room from the tables, where everybody eats ---

void sleepingDog(const Pen& p) {
    const Ink fur(0xd89a64u, 1.5f, .9f, 9);
    p.band({{-40, 4}, {-56, 4}, {-60, 16}}, 8, fur);
    p.fill(oval({0, 14}, 46, 21), fur);
    p.fill(oval({40, 10}, 20, 15), fur);
    p.fill(oval({57, 5}, 9, 7), {0xf0c898u, 1.3f, .8f, 4});
    p.fill(oval({63, 7}, 3.4f, 2.8f), {dark, 0, 0});
    p.fill(curve({{28, 22}, {22, 8}, {28, -4}, {36, 6}, {36, 20}}), {0xa86c44u, 1.4f, .8f, 5});
    p.stroke({{42, 12}, {46, 10}, {50, 12}}, 1.8f, dark);
}

void soupRoom(const Thing& t) {
    const Pen& p = t.pen;
    const Room room{p};
    room.wall();
    const Path ground = box({room.left, room.foot}, {room.right, Room::ground});
    p.area(ground, along({0, Room::ground}, {0, -568}, {0x8c5844u, 0x74483eu, 0x583a3eu}));
    const Pen floor = p.inside(ground);
    for (float x = std::floor(room.left / 40) * 40; x < room.right; x += 40)
        floor.stroke({{x, Room::ground}, {x * 1.9f, room.foot}}, 1.8f, dark.with(.3f));
    kit::sideBySide(p, 640, [](const Pen& in, int number) {
        for (float x : {-236.f, 118.f, -59.f}) // in a wide window also where hearth and notice would be
            if (x == -236 || number) kit::shelf(in, {x, 264}, 118, unsigned(x + 300));
        const Pen rug = in.moved({0, -502}, 0, {1, .24f});
        for (auto [r, color] :
            {std::pair{236.f, 0xb84c58u}, {214.f, 0xf0c878u}, {200.f, 0x9c3c54u}, {120.f, 0xc8606cu}})
            rug.fill(oval({0, 0}, r, r), {color, 1.6f, .5f, 14});
        if (!number) sleepingDog(in.moved({-10, -516}, 0, {1.1f, 1.1f}));
    });
    room.stores();
    p.light().glow({0, 190}, 460, Paint(0xff8c38u, .5f)); // the fire warms wall and floor
    kit::pool(p.light(), {0, 60}, 760, Paint(0xffa050u, .6f));
    room.hearth();
    p.light().glow({0, 170}, 250, Paint(0xff9a40u, .45f));
}

void soupPot(const Thing& t) { // hangs over the fire
    const Pen& p = t.pen;
    for (int i = 0; i < 4; ++i)
        p.glow({-10 + 7 * float(i), 26 + 9 * float(i)}, 15, white.with(.26f - .05f * float(i)));
    p.band({{-30, 6}, {-22, 32}, {0, 42}, {22, 32}, {30, 6}}, 3, {0x4c4868u, 1, .6f, 2});
    p.fill(curve({{-34, 8}, {-34, 8}, {-38, -14}, {-22, -36}, {22, -36}, {38, -14}, {34, 8}, {34, 8}}),
        {0x4c4868u, 1.6f, .9f, 12});
    p.fill(oval({0, 8}, 35, 9), {0x6c6488u, 1.4f, .7f, 4});
    p.fill(oval({0, 7}, 29, 6), {0xe89848u, .8f, .3f, 3});
}

void soupChair(const Thing& t) {
    const Pen& p = t.pen;
    const Paint seat(0x9c6044u);
    for (float x : {-36.f, 36.f})
        p.fill(slab({x - 6, -t.half.y}, {x + 6, t.half.y - 6}, 4), {mix(seat, dark, .2f), 1.4f, .8f, 5});
    for (float y : {t.half.y - 22, t.half.y - 52})
        p.fill(slab({-40, y - 9}, {40, y + 9}, 5), {seat, 1.4f, .8f, 6});
}

void soupTable(const Thing& t) { // a piece of a long one
    const Pen& p = t.pen;
    const float w = t.half.x + 9, top = t.half.y - 3, edge = top - 24, foot = -t.half.y + 8;
    const Paint oak(0x84503cu);
    p.area(box({-w, foot - 8}, {w, foot}), dark.with(0), dark.with(.6f), foot - 8, foot);
    kit::boards(p, {-w, foot}, {w, edge}, 30, oak, 12);
    for (float x : {-t.half.x + 7, t.half.x - 7}) // legs
        p.fill(box({x - 8, foot}, {x + 8, edge}), {mix(oak, dark, .3f), 1.4f, .8f, 5});
    p.fill(box({-w, edge}, {w, top}), {0xd89c64u, 1.5f, .7f, 5});
    p.fill(box({-w, edge - 5}, {w, edge + 3}), {0xb07848u, 1, .7f, 3});
}

void soupBowl(const Thing& t) { // number: 1 full and hot; 0 waits for somebody who is away
    const Pen& p = t.pen;
    if (t.number == 0) {
        p.fill(curve({{-24, -18}, {-24, -18}, {-18, 2}, {-8, 8}, {8, 8}, {18, 2}, {24, -18}, {24, -18}}),
            {0xb8b0c8u, 1.4f, .8f, 7});
        p.fill(slab({-9, 6}, {9, 12}, 2), {0x9890b0u, 1.2f, .7f, 3});
        return;
    }
    for (int i = 0; i < 3; ++i)
        p.glow({-5 + 5 * float(i), 14 + 9 * float(i)}, 10, white.with(.4f - .08f * float(i)));
    p.fill(curve({{-26, 4}, {-26, 4}, {-20, -14}, {-9, -20}, {9, -20}, {20, -14}, {26, 4}, {26, 4}}),
        {0xf0e4f0u, 1.5f, .9f, 8});
    p.fill(oval({0, 4}, 26, 7), {0xd8c8dcu, 1.3f, .6f, 3});
    p.fill(oval({0, 3}, 21, 5), {0xf0a048u, .8f, .3f, 3});
}

void homeFire(const Thing& t) { // number: 1 to 4, the flickering flames; stands on the lower edge
    const Pen& p = t.pen;
    const float sway = t.number % 2 ? 3.f : -3.f, more = t.number > 2 ? 4.f : 0.f;
    p.light().glow({0, -14}, 50, Paint(0xff8a30u, .55f));
    for (float s : {-1.f, 1.f})
        p.fill(limb({s * 30, -44}, {s * -18, -36}, 6, 5), {0x7a4a34u, 1, .8f, 5});
    auto tongue = [&](float x, float w, float high, std::vector<Paint> colors) {
        const float tip = x + sway * high / 60;
        p.area(curve({{tip, -42 + high}, {tip, -42 + high}, {x - w * .72f, -42 + high * .5f}, {x - w, -34},
                   {x - w * .4f, -43}, {x + w * .4f, -43}, {x + w, -34}, {x + w * .7f, -42 + high * .42f}}),
            along({0, -42 + high}, {0, -43}, std::move(colors)));
    };
    tongue(-17 - sway * .4f, 13, 46 + more, {0xf05a20u, 0xff9a34u, 0xffc450u});
    tongue(17 - sway * .3f, 12, 52 - more, {0xf05a20u, 0xff9a34u, 0xffc450u});
    tongue(0, 20, 78 + more, {0xff6a28u, 0xff9a34u, 0xffc450u});
    tongue(1, 12, 48 - more, {0xffc040u, 0xffe890u, 0xfffbdcu});
}

void homeGift(const Thing& t) { // number: 1 a purse, 2 a chest of coins, 3 a few diamonds, 4 a bowl of diamonds
    const Pen& p = t.pen;
    Luck next{unsigned(t.number) * 9 + 4};
    kit::pool(p, {0, -40}, 92, dark.with(.5f));
    auto coin = [&](Vec2 at) {
        p.fill(oval(at, 9, 8), {gold, .6f, .9f, 5});
        p.fill(oval(at, 5, 4.4f), {0xffe9a0u, 0, 0});
    };
    auto gem = [&](Vec2 at, float r) {
        p.fill({at + Vec2{-r, r * .2f}, at + Vec2{-r * .5f, r * .8f}, at + Vec2{r * .5f, r * .8f},
                   at + Vec2{r, r * .2f}, at + Vec2{0, -r}},
            {0x58b8f4u, .6f, .7f, 6});
        p.fill({at + Vec2{-r * .5f, r * .2f}, at + Vec2{-r * .2f, r * .7f}, at + Vec2{r * .2f, r * .7f},
                   at + Vec2{r * .5f, r * .2f}, at + Vec2{0, -r * .7f}},
            {0xd0f2ffu, 0, 0});
    };
    switch (t.number) {
    case 1:
        p.fill(curve({{-8, 14}, {-8, 14}, {-32, -8}, {-34, -34}, {0, -42}, {34, -34}, {32, -8}, {8, 14}, {8, 14}}),
            {0xb0683cu, .9f, .9f, 14});
        p.fill(curve({{-14, 30}, {-14, 30}, {-6, 14}, {6, 14}, {14, 30}, {14, 30}, {0, 24}}), {0xc47a48u, .9f, .8f, 6});
        p.fill(slab({-12, 9}, {12, 16}, 3), {gold, .6f, .8f, 4});
        kit::sign(p, {0, -16}, 12, kit::Star, gold);
        for (Vec2 at : {Vec2{-32, -36}, {30, -38}})
            coin(at);
        break;
    case 2:
        for (int i = 0; i < 13; ++i)
            coin({next(-30, 30), next(-4, 16)});
        p.fill(slab({-42, -42}, {42, -2}, 5), {0xa0603cu, .9f, .9f, 10});
        for (float x : {-28.f, 28.f})
            p.fill(box({x - 4, -42}, {x + 4, -2}), {gold, .5f, .8f, 4});
        p.fill(slab({-45, -8}, {45, 1}, 3), {0xb87448u, .8f, .9f, 5});
        p.fill(slab({-8, -22}, {8, -4}, 3), {gold, .6f, .9f, 5});
        break;
    case 3:
        gem({-18, -24}, 17);
        gem({20, -26}, 15);
        gem({2, -6}, 20);
        break;
    default:
        p.light().glow({0, 0}, 50, Paint(0x70c8ffu, .5f));
        for (Vec2 at : {Vec2{-24, -4}, {24, -4}, {-10, 12}, {14, 14}, {0, 0}})
            gem(at, 17);
        p.fill(curve({{-46, -8}, {-46, -8}, {-30, -36}, {-14, -42}, {14, -42}, {30, -36}, {46, -8}, {46, -8}}),
            {0xc8b4e0u, .9f, .9f, 12});
        p.fill(slab({-48, -12}, {48, -4}, 4), {gold, .8f, .9f, 5});
    }
}

void inviteLetter(const Thing& t) { // a letter in its open envelope, 176 by 300
    const Pen& p = t.pen;
    const Paint cover(0xd8b078u);
    kit::pool(p, {0, -142}, 200, dark.with(.45f));
    p.fill({{-84, -24}, {0, 62}, {84, -24}, {84, -140}, {-84, -140}},
        {mix(cover, dark, .3f), 1.2f, .6f, 8}); // the open flap
    p.fill(slab({-74, -90}, {74, 146}, 5), {0xfff6e0u, 1.2f, .6f, 10});
    p.fill(slab({-67, -90}, {67, 139}, 4), {Paint(0xd8a860u, .7f), 0, 0}, slab({-65, -90}, {65, 137}, 3));
    p.fill({{-86, -26}, {0, -74}, {86, -26}, {86, -142}, {-86, -142}}, {cover, 1.2f, .8f, 9});
    for (float s : {-1.f, 1.f})
        p.stroke({{s * 84, -140}, {s * 22, -86}}, 1.4f, dark.with(.25f));
}

// --- the banners of the best orders ---

struct BannerHall {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    static constexpr float sill = 108, rail = 72; // rail: below it hang the banners of all others

    void walls() const {
        kit::bricks(p, {low.x, rail}, high, 0x846480u, {{0, 320}, 420, Paint(0xffc080u, .7f)});
        kit::boards(p, low, {high.x, rail}, 62, 0x8c5c50u, 4);
        p.area(box(low, {high.x, rail}), along({0, rail}, {0, -568}, {Paint(0x2c1838u, .1f), Paint(0x2c1838u, .6f)}));
    }
    void niche(const Pen& in, float x) const { // of the three best
        const float w = x != 0 ? 82.f : 92.f, top = x != 0 ? 470.f : 506.f;
        const Path form = curve({{x - w, sill}, {x - w, sill}, {x - w, top - 30}, {x, top + 34}, {x + w, top - 30},
            {x + w, sill}, {x + w, sill}});
        in.moved({x, sill}, 0, {1.09f, 1.03f}).moved({-x, -sill}).fill(form, {0xb89ca8u, 1.3f, .9f, 7});
        in.area(form, along({0, top}, {0, sill}, {0x201d4cu, 0x3a3478u, 0x5a4c92u}));
        in.inside(form).light().glow({x, 330}, 150, Paint(x != 0 ? 0x8a9cffu : 0xffc060u, .4f));
    }
    void window(const Pen& in, float x) const {
        const Path form = curve(
            {{x - 66, -330}, {x - 66, -330}, {x - 66, -90}, {x, -30}, {x + 66, -90}, {x + 66, -330}, {x + 66, -330}});
        in.moved({x, -190}, 0, {1.14f, 1.05f}).moved({-x, 190}).fill(form, {0xb87a54u, 1.4f, .9f, 7});
        const Pen out = in.inside(form);
        out.area(form, along({0, -30}, {0, -330}, {0x1c2460u, 0x4c4c9cu, 0xc088a8u}));
        kit::sun(out, {x + 18, -120}, 20, kit::moonlight);
        kit::tree(out, {x - 30, -336}, 110, kit::Fir, 0x34507cu);
        kit::tree(out, {x + 36, -340}, 80, kit::Fir, 0x3c5c84u);
        out.stroke({{x, -340}, {x, -20}}, 6, 0xb87a54u);
        out.stroke({{x - 70, -200}, {x + 70, -200}}, 6, 0xb87a54u);
    }
};

void bannerHall(const Thing& t) {
    const BannerHall hall{t.pen};
    hall.walls();
    kit::sideBySide(t.pen, 640, [&](const Pen& in, int number) {
        for (float x : {-206.f, 0.f, 206.f})
            hall.niche(in, x);
        for (float x : {-206.f, 206.f}) // a wide window shows what the banners would cover
            if (number) hall.window(in, x);
        for (float x : {-309.f, -104.f, 104.f, 309.f})
            kit::flame(in, {x, std::abs(x) > 200 ? 262.f : 282.f}, 78, kit::Torch);
        for (float y : {-90.f, -366.f})
            for (float x : {-106.f, 106.f})
                kit::flame(in, {x, y}, 78, kit::Torch);
    });
    t.pen.area(box({hall.low.x, 440}, hall.high), Paint(0x100f2cu, .9f), Paint(0x100f2cu, 0), 440, 568);
}

void rankBanner(const Thing& t) { // number: the faction, or 4 for the player's own order; the best have long ones
    constexpr unsigned colors[] = {0x2c6c4cu, 0x94304cu, 0x2c549cu, 0xb87424u};
    const bool best = t.half.y > 130;
    const float wide = t.half.x * 2 - 16, high = t.half.y * 2 - 14;
    const Paint cloth(colors[std::clamp(t.number, 1, 4) - 1]);
    kit::banner(t.pen, {0, t.half.y - 9}, wide, high, cloth, kit::Plain, best ? kit::Split : kit::Straight);
}

void bannerBeam(const Thing& t) { // each line of banners hangs from one
    t.pen.fill(box({-t.half.x - 9, 3 - t.half.y}, {t.half.x + 9, t.half.y - 3}), {0xb87448u, 1.4f, .9f, 6});
}

void bannerGuests(const Thing& t) { // they look up to the banners
    const float w = t.half.x, foot = -t.half.y - 24;
    kit::crowd(t.pen, {-w, foot}, {w, foot}, 84, int(w / 22), 6);
}

// --- the garden behind the house, for weddings ---

void flowers(const Pen& p, Vec2 at, float r, Luck& next) {
    static constexpr unsigned colors[] = {0xff9ab4u, 0xfff0f0u, 0xffc4a0u, 0xf06a90u, 0xffe6a8u};
    for (int i = 0; i < 5; ++i)
        p.fill(oval(at + Vec2{next(-r, r), next(-r, r)}, r * next(.5f, .8f), r * next(.3f, .45f), next(0, 180)),
            {0x4f9a78u, .6f, .7f, 4});
    for (int i = 0; i < 5; ++i) {
        const Vec2 place = at + Vec2{next(-r, r), next(-r, r)} * .8f;
        const float size = r * next(.4f, .62f);
        const Paint c(colors[int(next(0, 4.99f))]);
        for (int leaf = 0; leaf < 5; ++leaf) {
            const float a = float(leaf) * 1.2566f + next(0, .3f);
            p.fill(oval(place + Vec2{std::cos(a), std::sin(a)} * (size * .55f), size * .52f, size * .46f),
                {c, .6f, .7f, 4});
        }
        p.fill(oval(place, size * .3f, size * .3f), {0xffd860u, .4f, .6f, 2});
    }
}

void weddingGarden(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    constexpr float ground = 20;
    p.area(box({left, ground - 20}, {right, top}),
        along({0, 568}, {0, ground}, {0x1c2058u, 0x4a4a9cu, 0xa06ab0u, 0xf49a98u, 0xffd0a0u}));
    kit::stars(p, 330, 90);
    kit::sun(p, {0, 210}, 58, kit::daylight);
    p.light().beams({0, 210}, 420, 22, Paint(0xffb890u, .3f));
    kit::cloud(p, {-210, 330}, 190, Paint(0xffb8a8u, .8f));
    kit::cloud(p, {226, 372}, 160, Paint(0xe8a0b8u, .8f));
    kit::hills(p, 96, 34, 5, 0x7a62a4u, 0x7c5c98u);
    kit::hills(p, 60, 20, 2, 0x5c6a9cu, 0x4c6a8cu);
    for (float s : {-1.f, 1.f}) {
        kit::tree(p, {s * 300, ground}, 250, kit::Blossoms, 0xf0a0b8u);
        kit::tree(p, {s * 214, ground + 8}, 170, kit::Blossoms, 0xf4b4c0u);
    }
    p.area(box({left, foot}, {right, ground}),
        along({0, ground}, {0, -568}, {0x7cb488u, 0x4f9078u, 0x2f6470u, 0x22405cu}));
    Luck next{21};
    for (int i = 0; i < 150; ++i) {
        const float y = ground - next(4, 560), x = next(left, right);
        kit::tuft(p, {x, y}, 8 + (ground - y) * .03f, mix(Paint(0x8cc890u), Paint(0x2f6a70u), (ground - y) / 600));
    }
    // The carpet.
    p.area({{-56, ground - 34}, {56, ground - 34}, {210, foot}, {-210, foot}},
        along({0, ground}, {0, -568}, {0xf4dce4u, 0xe0b0c8u, 0xb07aa8u}));
    for (float s : {-1.f, 1.f})
        p.area({{s * 50, ground - 34}, {s * 55, ground - 34}, {s * 206, foot}, {s * 188, foot}}, gold, gold, 0, 1);
    for (int i = 0; i < 60; ++i) { // petals on the carpet
        const float k = next(0, 1), y = ground - 40 - k * 520, wide = 50 + k * 130;
        p.fill(oval({next(-wide, wide), y}, 3 + k * 5, 1.6f + k * 3, next(0, 180)),
            {int(i) % 2 ? 0xff9ab4u : 0xffffffu, .4f, .5f, 3});
    }
    kit::pool(p.light(), {0, -84}, 420, Paint(0xffe0b0u, .7f));
    kit::dais(p, {0, -92}, 330, 2, 0xe8d8ecu);
    // The arch.
    constexpr float wide = 150, spring = 150;
    for (float s : {-1.f, 1.f})
        p.fill(plank({s * wide, -78}, {s * wide, spring}, 8, 8), {0xfff4ecu, 1.2f, .9f, 6});
    for (int i = 0; i <= 26; ++i) {
        const float a = float(i) / 26 * 3.1416f;
        flowers(p, {-std::cos(a) * wide, spring + std::sin(a) * wide * .84f}, 17, next);
    }
    for (float s : {-1.f, 1.f}) {
        for (float y = spring - 18; y > -70; y -= 30)
            flowers(p, {s * wide, y}, 12 + (y < -40 ? 8.f : 0.f), next);
        kit::flame(p, {s * 232, -110}, 120, kit::Lamp);
        for (int i = 0; i < 4; ++i)
            flowers(p, {s * (150.f + 34 * float(i)), -200.f - 88 * float(i)}, 15 + 5 * float(i), next);
    }
    p.area(box({left, foot}, {right, -300}), Paint(0x141a40u, 0), Paint(0x141a40u, .85f), -568, -300);
}

void weddingPetal(const Thing& t) {
    static constexpr unsigned colors[] = {0xff9ab4u, 0xfff0f2u, 0xffc0a8u};
    t.pen.fill(curve({{0, 42}, {0, 42}, {-30, 6}, {-16, -36}, {0, -30}, {18, -38}, {30, 4}}),
        {colors[t.number % 3], 1.6f, .6f, 14});
}

constexpr Kind things[] = {
    {"homeRoom", homeRoom, Kind::Endless},
    {"homeFire", homeFire},
    {"homeGift", homeGift},
    {"inviteLetter", inviteLetter, Kind::Layer},
    {"bannerHall", bannerHall, Kind::Endless},
    {"rankBanner", rankBanner, Kind::Layer},
    {"soupRoom", soupRoom, Kind::Endless},
    {"soupPot", soupPot, Kind::Layer},
    {"soupChair", soupChair, Kind::Layer},
    {"soupTable", soupTable, Kind::Layer},
    {"soupBowl", soupBowl, Kind::Layer},
    {"bannerBeam", bannerBeam, Kind::Layer},
    {"bannerGuests", bannerGuests, Kind::Layer},
    {"weddingGarden", weddingGarden, Kind::Endless},
    {"weddingPetal", weddingPetal},
};
} // namespace

FeatureArt HomeArt() { return {.things = things}; }
