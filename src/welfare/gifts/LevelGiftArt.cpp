// The door post that measures the player: a notch for each level, a shelf for each gift, and an open door.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "welfare/gifts/Growth.h"
#include <tuple>

namespace {
using namespace ink;
const Paint pale(0xfff4dcu), beam(0xd8924cu);
constexpr float ground = -262; // the edge between wall and floor

struct Hall : kit::Scene {
    Growth growth;

    void wall() const {
        p.area(box({left, ground}, {right, top}), along({0, top}, {0, ground}, {0x2f8a84u, 0x5ab8a0u, 0xa8e0bcu}));
        for (float x = -90; x < right; x += 52)
            for (float y = ground + 120; y < top; y += 64)
                kit::sign(p, {x + (int(y / 64) % 2 ? 26.f : 0.f), y}, 7, kit::Sun, Paint(0xe4fff0u, .22f));
        p.fill(box({left, ground}, {right, ground + 92}), {pale, 1.4f, .5f, 6});
        for (float x = -80; x < right; x += 78)
            p.fill(slab({x, ground + 14}, {x + 62, ground + 74}, 4), {0xf4e2c0u, 1, .6f, 5});
        p.fill(slab({left, ground + 88}, {right, ground + 102}, 3), {beam, 1.6f, .8f, 5});
    }
    void door() const { // with the morning outside
        const Path way = box({left, ground}, {-206, top});
        p.area(way, along({0, top}, {0, ground}, {0x58b0f0u, 0x9cd8f8u, 0xffeeb0u, 0xffd88cu}));
        const Pen in = p.inside(way);
        in.light().glow({-300, 60}, 260, Paint(0xfff0a8u, .8f));
        kit::cloud(in, {-262, 330}, 110, Paint(0xffffffu, .95f));
        kit::cloud(in, {-318, 240}, 90, Paint(0xffffffu, .85f));
        kit::hills(in, 30, 30, 8, 0x7ccba0u, 0x58a878u);
        kit::hills(in, -60, 20, 12, 0x6cc070u, 0x4f9a58u);
        kit::tree(in, {-240, -70}, 60, kit::Leaves, 0x4f9f58u);
        in.fill(curve({{-330, ground}, {-330, ground}, {-306, -160}, {-270, -110}, {-262, -92}, {-256, -92},
                    {-258, -140}, {-236, ground}, {-236, ground}}),
            {0xf4dca0u, 0, .4f, 8});
    }
    void post() const { // a notch for each level
        p.fill(box({-210, ground - 8}, {-122, top}), {beam, 2.2f, .95f, 12});
        for (float x : {-196.f, -172.f, -146.f})
            p.band({{x, ground}, {x + 5, -60}, {x - 3, 160}, {x + 4, top}}, 2, {Paint(0x9a5a2cu, .5f), 0, 0});
        for (int above = -13; above <= 26; ++above) {
            const float y = growth.heightOf(float(above));
            if (y < ground + 20) continue;
            const bool tall = (growth.level + above + 50) % 5 == 0;
            const Paint c = above <= 0 ? Paint(0x6a341cu) : Paint(0x8a5030u, .8f);
            p.stroke({{-124, y}, {tall ? -158.f : -140.f, y}}, tall ? 5 : 3, c);
            p.stroke({{-124, y - 2.6f}, {tall ? -158.f : -140.f, y - 2.6f}}, 1.4f, Paint(0xffe0a8u, .7f));
        }
        const float now = Growth::head, next = growth.heightOf(float(growth.missing));
        p.fill(slab({-207, ground}, {-195, now}, 5), {0xe8485cu, 1.4f, .9f, 5}); // the player's level
        if (growth.missing < 1) return;
        p.fill(slab({-207, now + 3}, {-195, next}, 5), {0x7a3c24u, 1.4f, 0});
        p.light().glow({-160, (now + next) / 2}, 60, Paint(0xffb030u, .6f));
        for (int above = 1; above <= growth.missing; ++above) { // missing levels
            const float y = growth.heightOf(float(above)), thick = growth.missing > 5 ? 3.f : 4.5f;
            p.fill(slab({above == growth.missing ? -160.f : -146.f, y - thick}, {-122, y + thick}, 3),
                {0xfff0a0u, 1.5f, .4f, 3});
        }
    }
    void shelf(float y, float from) const {
        p.area(box({from, y - 60}, {right, y - 12}), Paint(0x123c40u, .42f), Paint(0x123c40u, 0), y - 60, y - 12);
        for (float x : {from + 30, 286.f})
            p.fill(curve({{x - 7, y - 12}, {x - 7, y - 12}, {x - 7, y - 52}, {x + 3, y - 54}, {x + 10, y - 34},
                       {x + 30, y - 14}, {x + 30, y - 12}}),
                {0xb06a34u, 1.6f, .8f, 5});
        p.fill(slab({from, y - 15}, {right, y}, 4), {0xe8a85cu, 2, .9f, 6});
    }
    void floor() const {
        p.area(box({left, foot}, {right, ground}), along({0, ground}, {0, foot}, {0xd88c50u, 0xa85c40u, 0x5c2c34u}));
        for (int i = -12; i <= 12; ++i)
            p.stroke({{float(i) * 46, ground}, {float(i) * 104, foot}}, 2.4f, Paint(0x5c2830u, .5f));
        p.moved({-10, -352}, 0, {1, .24f}).fill(oval({0, 0}, 262, 262), {0xd8485cu, 2.6f, .4f, 8});
        p.moved({-10, -352}, 0, {1, .24f}).fill(oval({0, 0}, 226, 226), {pale, 1.4f, 0});
        p.moved({-10, -352}, 0, {1, .24f}).fill(oval({0, 0}, 206, 206), {0xe8606cu, 1.4f, .3f, 8});
        p.light().moved({-300, ground}, 0, {1, .7f}).glow({0, 0}, 250, Paint(0xffe090u, .55f));
    }
};

void hall(const Thing& t) { // number: Growth::number()
    const Hall all{t.pen, Growth::of(std::max(0, t.number))};
    all.wall();
    all.door();
    all.floor();
    all.post();
    all.shelf(all.growth.later(), 70);
    all.shelf(all.growth.shelf(), 40);
    all.p.light().moved({-300, 60}, 0, {1, 1.2f}).glow({0, 0}, 420, Paint(0xffe8a0u, .34f));
    all.p.area(box({all.left, all.top - 170}, {all.right, all.top}), Paint(0x0c2c40u, .7f), Paint(0x0c2c40u, 0),
        all.top - 170, all.top);
}

void book(const Thing& t) { // on the player's head, touching the post
    const Pen& p = t.pen;
    const Paint cloth(0xd8404cu);
    p.fill(slab({-98, -8}, {98, 8}, 2), {pale, 1.4f, .4f, 4});
    for (float y : {-4.f, 0.f, 4.f})
        p.stroke({{-92, y}, {96, y}}, 1.1f, Paint(0xc8a878u, .9f));
    for (float y : {-9.f, 9.f})
        p.fill(slab({-108, y - 3.6f}, {106, y + 3.6f}, 3), {cloth, 1.8f, .8f, 4});
    p.fill(slab({-112, -12.6f}, {-92, 12.6f}, 6), {cloth, 2, .9f, 7});
    p.fill(slab({-110, -4}, {-94, 4}, 2), {gold, 1, .8f, 4});
}

void gift(const Thing& t) { // number 1: the next gift, with a loose lid
    const Pen p = t.pen.moved({0, -3}, 0, {.9f, .9f});
    const Paint c = t.own(0xe0483cu), ribbon = t.number == 1 ? Paint(0xffd04cu) : Paint(0xd8c0f4u);
    const bool open = t.number == 1;
    p.moved({0, -46}, 0, {1, .2f}).glow({0, 0}, 54, Paint(0x123c40u, .7f));
    p.fill(slab({-39, -46}, {39, 12}, 4), {c, 1.7f, .95f, 14});
    p.fill(box({-8, -46}, {8, 12}), {ribbon, 1, .8f, 5});
    if (open) {
        p.light().glow({0, 14}, 46, Paint(0xffe070u, 1));
        p.fill(slab({-38, 8}, {38, 16}, 2), {0xfff6b8u, 0, 0});
    }
    const Pen lid = p.moved({0, open ? 22.f : 14.f}, open ? 7.f : 0.f);
    lid.fill(slab({-44, -6}, {44, 12}, 4), {mix(c, white, .1f), 1.7f, .9f, 8});
    lid.fill(box({-8, -6}, {8, 12}), {ribbon, 1, .8f, 4});
    for (float s : {-1.f, 1.f})
        lid.fill(curve({{0, 12}, {s * 10, 28}, {s * 27, 30}, {s * 28, 18}, {s * 14, 12}}), {ribbon, 1.5f, .9f, 6});
    lid.fill(oval({0, 15}, 7, 6), {mix(ribbon, dark, .12f), 1.4f, .8f, 4});
}

void cat(const Thing& t) { // sits in the box of an earlier gift
    const Pen p = t.pen.moved({0, -4});
    const Paint fur(0x5c5470u), light(0xf4ecf8u), card(0x58a0e0u);
    kit::pool(p, {0, -36}, 110, dark.with(.5f));
    p.fill({{-36, 2}, {36, 2}, {31, -8}, {-31, -8}}, {mix(card, dark, .55f), 1.4f, 0});
    p.fill(curve({{-22, -10}, {-24, 8}, {-12, 18}, {12, 18}, {24, 8}, {22, -10}}), {fur, 1.6f, .8f, 9});
    for (float s : {-1.f, 1.f}) {
        p.fill(curve({{s * 22, 24}, {s * 22, 24}, {s * 24, 46}, {s * 24, 46}, {s * 6, 36}, {s * 6, 36}}),
            {fur, 1.6f, .8f, 5});
        p.fill({{s * 19, 30}, {s * 21, 40}, {s * 12, 35}}, {0xf0a0a8u, 0, 0});
    }
    p.fill(oval({0, 22}, 26, 20), {fur, 1.6f, .9f, 11});
    p.fill(oval({0, 14}, 13, 9), {light, 0, .3f, 5});
    for (float s : {-1.f, 1.f}) {
        p.fill(oval({s * 11, 25}, 6, 6.6f), {0xffe06cu, .9f, .2f, 3});
        p.fill(oval({s * 11 + 1.5f, 26}, 2.4f, 5), {dark, 0, 0});
        for (float y : {-2.f, 3.f})
            p.stroke({{s * 13, 14 + y}, {s * 32, 14 + y * 2.4f}}, 1, Paint(0xffffffu, .8f));
    }
    p.fill({{-3, 19}, {3, 19}, {0, 15.5f}}, {0xe8708cu, .5f, 0});
    p.stroke({{-5, 11}, {0, 14}, {5, 11}}, 1.4f, dark);
    p.fill(slab({-36, -40}, {36, 1}, 3), {card, 1.8f, .9f, 12});
    p.fill(box({-7, -40}, {7, 1}), {gold, 1, .8f, 4});
    for (float s : {-1.f, 1.f}) {
        p.fill({{s * 36, 1}, {s * 49, -10}, {s * 46, -14}, {s * 34, -4}}, {mix(card, white, .2f), 1.5f, .6f, 4});
        p.fill(oval({s * 17, 2}, 7, 5.5f), {fur, 1.5f, .8f, 4});
    }
}

void rays(const Thing& t) {
    t.pen.beams({0, 0}, 49, 18, Paint(0xfff0a0u, .85f));
    t.pen.glow({0, 0}, 42, Paint(0xffe070u, .8f));
}

constexpr Kind things[] = {
    {"growHall", hall, Kind::Endless},
    {"growBook", book, Kind::Layer},
    {"growGift", gift},
    {"growCat", cat},
    {"growRays", rays, Kind::Icon, true},
};
} // namespace

FeatureArt LevelGiftArt() { return {.things = things}; }
