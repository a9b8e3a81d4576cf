// The yard of the inn where friends fight at dusk, and the things in it.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint lampLight(0xffb450u), timber(0x6a4034u), plaster(0xd0a070u), tiles(0x3c4c92u);

struct Yard : kit::Scene {
    static constexpr float ground = 176;

    void sky() const {
        p.area(box({left, ground - 20}, {right, top}),
            along({0, 568}, {0, ground}, {0x141c4cu, 0x2c3c84u, 0x6a62acu, 0xe89a80u}));
        kit::stars(p, 300, 70);
        kit::hills(p, 236, 34, 4, 0x4a4a8cu, 0x5a4f88u);
    }
    void window(Vec2 at, float w, float h) const {
        p.light().glow(at, w * 2.4f, lampLight.with(.5f));
        p.fill(slab(at - Vec2{w + 4, h + 4}, at + Vec2{w + 4, h + 4}, 4), {timber, 1, .7f, 4});
        p.area(box(at - Vec2{w, h}, at + Vec2{w, h}), along(at + Vec2{0, h}, at - Vec2{0, h}, {0xffc868u, 0xffe8a8u}));
        p.stroke({at - Vec2{w, 0}, at + Vec2{w, 0}}, 2.4f, timber);
        p.stroke({at - Vec2{0, h}, at + Vec2{0, h}}, 2.4f, timber);
    }
    void inn() const { // the back of the yard
        const float eaves = 330;
        p.area(box({left, ground - 12}, {right, eaves}),
            along({0, eaves}, {0, ground}, {mix(plaster, dark, .42f), mix(plaster, timber, .35f)}));
        for (float x = -320; x <= 330; x += 107) {
            p.fill(box({x - 6, ground - 12}, {x + 6, eaves}), {timber, 1.1f, .8f, 6});
            p.fill(plank({x + 6, ground + 20}, {x + 46, eaves - 40}, 4, 4), {mix(timber, dark, .12f), .8f, .6f, 4});
        }
        p.fill(box({left, eaves - 46}, {right, eaves - 36}), {timber, 1.1f, .8f, 6});
        for (float x : {-266.f, -159.f, 159.f, 266.f})
            window({x, 252}, 17, 22);
        p.fill(curve({{-34, ground - 12}, {-34, ground - 12}, {-34, 262}, {0, 288}, {34, 262}, {34, ground - 12},
                   {34, ground - 12}}),
            {mix(timber, dark, .2f), 1.3f, .8f, 8});
        p.area(curve({{-25, ground - 12}, {-25, ground - 12}, {-25, 256}, {0, 276}, {25, 256}, {25, ground - 12},
                   {25, ground - 12}}),
            along({0, 280}, {0, ground}, {0xffb858u, 0xffe6a0u}));
        for (int row = 5; row >= 0; --row) // tiles of the roof
            for (float x = left - float(row % 2) * 17; x < right + 30; x += 34) {
                float y = eaves + float(row) * 17;
                p.fill(curve({{x - 17, y + 22}, {x + 17, y + 22}, {x + 16, y + 2}, {x, y - 7}, {x - 16, y + 2}}),
                    {mix(tiles, dark, .07f * float(row)), 1, .8f, 7});
            }
        p.fill(slab({left, eaves + 112}, {right, eaves + 126}, 6), {mix(tiles, white, .14f), 1.2f, .8f, 6});
    }
    void sand() const {
        p.area(box({left, foot}, {right, ground}),
            along({0, ground}, {0, -420}, {0x59507eu, 0x7a6a94u, 0x565082u, 0x353666u}));
        p.area(oval({0, -36}, 356, 214), outwards({0, -20}, 330, {0xe8c898u, 0xd0a888u, 0xa08498u}));
        p.area(oval({0, -36}, 356, 214),
            along({0, 170}, {0, -260}, {Paint(0x50407cu, .45f), Paint(0x50407cu, 0), Paint(0x40386cu, .5f)}));
        Luck next{11};
        for (int i = 0; i < 70; ++i) { // trodden ground
            float a = next(0, 6.28f), far = std::sqrt(next(0, 1));
            Vec2 at{std::cos(a) * 330 * far, -36 + std::sin(a) * 196 * far};
            p.fill(oval(at, next(3, 11), next(1.2f, 3)), {Paint(0x6a4f70u, next(.08f, .22f)), 0, 0});
        }
        for (float y : {96.f, -120.f}) // light below the lanterns
            for (float x : {-206.f, 0.f, 206.f})
                kit::pool(p, {x, y - 6}, 210, Paint(0xffe0a0u, .4f));
    }
    void fence() const { // ropes between posts, around the ring
        for (int i = 0; i < 15; ++i) {
            float a = (12 + float(i) * 11.1f) / 57.2958f, next = (12 + float(i + 1) * 11.1f) / 57.2958f;
            Vec2 at{std::cos(a) * 352, -36 + std::sin(a) * 212}, to{std::cos(next) * 352, -36 + std::sin(next) * 212};
            if (i < 14)
                for (float high : {15.f, 27.f})
                    p.stroke({at + Vec2{0, high}, (at + to) * .5f + Vec2{0, high - 3}, to + Vec2{0, high}}, 3,
                        Paint(0xf2e2c4u));
            p.fill(slab(at - Vec2{4.5f, 4}, at + Vec2{4.5f, 34}, 3), {0xa05a48u, 1.1f, .8f, 4});
            p.fill(oval(at + Vec2{0, 34}, 5, 4), {gold, .8f, .6f});
        }
    }
    void lanterns() const {
        for (float side : {-1.f, 1.f}) {
            p.stroke({{side * 330, 226}, {side * 200, 196}, {side * 70, 212}, {0, 222}}, 2, dark.with(.7f));
            for (auto [x, y] : {std::pair{276.f, 204.f}, {206.f, 188.f}, {136.f, 194.f}, {66.f, 204.f}}) {
                Vec2 at{side * x, y};
                p.light().glow(at, 52, lampLight.with(.6f));
                p.fill(oval(at, 11, 13), {int(x) % 4 ? 0xff9a48u : 0xf06a58u, .9f, .5f, 6});
                p.fill(oval(at, 5.5f, 8), {Paint(0xffe6a0u, .9f), 0, 0});
            }
        }
    }
};

void innYard(const Thing& t) {
    Yard all{t.pen};
    all.sky();
    all.inn();
    all.sand();
    all.fence();
    all.lanterns();
    for (float s : {-1.f, 1.f}) { // bushes and other things at the sides
        kit::bush(t.pen, {s * 300, 168}, 40, 0x3f7a6au);
        kit::flame(t.pen, {s * 304, -290}, 52, kit::Torch);
    }
}

void winBoard(const Thing& t) { // 612 by 150: three planks on two ropes, with a groove for the stars
    Pen p = t.pen.moved({0, 0}, 0, {1 / 1.5f, 1 / 1.5f});
    for (float x : {-250.f, 250.f})
        p.stroke({{x, 50}, {x, 75}}, 7, Paint(0xe8d0a0u));
    for (int row = 0; row < 3; ++row) {
        float y = 64 - float(row) * 44, out = row % 2 ? 298.f : 303.f;
        p.fill(slab({-out, y - 43}, {out, y}, 6), {mix(Paint(0x9a6040u), dark, .07f * float(row)), 2.2f, .9f, 9});
        p.stroke({{-out + 20, y - 14}, {-60, y - 17}, {out - 30, y - 13}}, 2, dark.with(.2f));
        for (float x : {-out + 12, out - 12})
            p.fill(oval({x, y - 21}, 4.5f, 4.5f), {gold, 1.2f, .6f});
    }
    p.fill(slab({-280, -63}, {280, -27}, 18), {Paint(0x3a2230u, .75f), 0, 0});
}

void winStar(const Thing& t) { // number: 0 an empty place, 1 won
    const Pen& p = t.pen;
    if (t.number) p.light().glow({0, 0}, 50, Paint(0xffd870u, .8f));
    p.fill(star({0, 0}, 42, 21, 5), t.number ? Ink(0xffd048u, 2, .9f, 14) : Ink(Paint(0x1c1224u, .7f), 1.4f, .2f));
    if (t.number) p.fill(star({0, 1}, 24, 12, 5), {Paint(0xfff2b0u, .9f), 0, 0});
}

void stamp(const Thing& t) { // a round ink seal without its word. number: 1 won, 2 lost
    const Pen p = t.pen.moved({0, 0}, 12);
    const Paint c = t.number == 2 ? Paint(0x5a6a9au) : Paint(0xd8402cu);
    p.fill(oval({0, 0}, 45, 45), {Paint(0xfff4dcu, .94f), 1.6f, .4f, 10});
    p.fill(oval({0, 0}, 41, 41), {c, 0, .2f}, oval({0, 0}, 35, 35));
}

void sword(const Thing& t) { // a fight of the day. number: 0 used
    kit::sword(t.pen, {0, 0}, 92, -45, t.number == 0 ? Paint(0x2c2c50u) : kit::none);
}

// --- the counter in the inn ---

void underTheRoof(const Pen& p) { // seen in a higher window: mugs on the beam, and the sign of the inn
    constexpr float beam = 508;
    kit::sideBySide(p, 640, [](const Pen& in, int) {
        in.fill(box({-322, beam}, {322, beam + 26}), {timber, 1.6f, .8f, 8});
        for (float x : {-282.f, -230.f, -178.f, 178.f, 230.f, 282.f}) {
            const Pen mug = in.moved({x, beam - 28}, 0, {.8f, .8f});
            mug.stroke({{0, 34}, {0, 24}, {-10, 20}}, 3, steel);
            mug.band({{12, 12}, {26, 8}, {26, -12}, {12, -16}}, 6, {0xb87a48u, 1, .8f, 4});
            mug.fill(slab({-17, -24}, {15, 20}, 5), {0xc88c54u, 1.3f, .8f, 7});
            for (float y : {-14.f, 10.f})
                mug.fill(slab({-18, y - 3}, {16, y + 3}, 2), {steel, .8f, .7f, 2});
        }
    });
    kit::banner(p, {0, beam + 4}, 84, 104, 0xb8444cu, kit::Sun, kit::Split);
}

void innCounter(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9;
    p.area(box({left, 180}, {right, top}), along({0, 568}, {0, 220}, {0x3a2434u, 0x6a4038u, 0x8a5640u}));
    kit::sideBySide(p, 46, [&](const Pen& in, int) { // boards of the wall
        in.stroke({{2, 180}, {2, top}}, 2, dark.with(.28f));
    });
    kit::sideBySide(p, 640, [](const Pen& in, int) {
        for (float side : {-1.f, 1.f}) {
            in.light().glow({side * 150, 430}, 230, lampLight.with(.36f));
            for (float y : {292.f, 354.f}) {
                const float from = 118, to = 330;
                kit::shelf(in, {side < 0 ? -to : from, y + 2}, to - from, unsigned(y + side * 3));
            }
            kit::flame(in, {side * 108, 388}, 40, kit::Lamp);
        }
    });
    p.light().glow({0, 330}, 170, lampLight.with(.4f));
    if (top > 600) underTheRoof(p);
}

void innBar(const Thing& t) { // in front of the innkeeper, 70 high
    const Pen& p = t.pen;
    const float side = t.half.x;
    p.fill(box({-side, -35}, {side, 22}), {0x8a5238u, 1.4f, .8f, 12});
    kit::sideBySide(p, 76, [](const Pen& in, int) {
        in.fill(slab({-32, -29}, {32, 12}, 6), {mix(Paint(0x8a5238u), dark, .16f), 1, .5f, 6});
    });
    p.fill(slab({-side - 6, 14}, {side + 6, 33}, 6), {0xc08454u, 1.5f, .9f, 7});
    p.stroke({{-side, 28}, {0, 29}, {side, 28}}, 2, white.with(.35f));
}

// A wine cask on which an opponent stands, with a board for name and power. t.number: 2: beaten, in the dark
void cask(const Thing& t) {
    const bool beaten = t.number == 2;
    const Paint night(0x2a2a58u), wood = beaten ? mix(Paint(0xb0703cu), night, .55f) : Paint(0xb0703cu),
                                  iron = beaten ? mix(Paint(0x8a8fb4u), night, .5f) : Paint(0x9aa0c0u);
    const Pen p = t.pen.moved({0, 8}, 0, {.62f, .62f});
    p.moved({0, -48}, 0, {1, .2f}).glow({0, 0}, 92, Paint(0x0a0c20u, .8f));
    const Path belly = curve({{-68, 26}, {-68, 26}, {-80, -6}, {-70, -42}, {-70, -42}, {0, -53}, {70, -42}, {70, -42},
        {80, -6}, {68, 26}, {68, 26}});
    p.fill(belly, {wood, 1, .8f, 14});
    const Pen in = p.inside(belly);
    for (float x : {-56.f, -38.f, -19.f, 0.f, 19.f, 38.f, 56.f}) // staves
        in.stroke({{x * .95f, 24}, {x * 1.12f, -8}, {x, -54}}, 1.8f, mix(wood, dark, .45f));
    for (float y : {8.f, -38.f}) // hoops
        in.stroke({{-80, y + 5}, {-40, y - 3}, {0, y - 6}, {40, y - 3}, {80, y + 5}}, 8, iron);
    p.fill(slab({-66, -44}, {66, 5}, 8), {Paint(beaten ? 0x1c1c38u : 0x40241cu, .9f), .6f, 0});
    p.fill(oval({0, 25}, 74, 18), {iron, 1, .7f, 5});
    p.fill(oval({0, 27}, 67, 14), {mix(wood, white, beaten ? .12f : .35f), 0, .3f, 9});
    const Pen lid = p.inside(oval({0, 27}, 67, 14));
    for (float x : {-40.f, -14.f, 14.f, 40.f})
        lid.stroke({{x, 42}, {x * 1.1f, 12}}, 1.6f, mix(wood, dark, .2f));
}

constexpr Kind things[] = {
    {"cask", cask},
    {"innCounter", innCounter, Kind::Endless},
    {"innBar", innBar, Kind::Layer},
    {"innYard", innYard, Kind::Endless},
    {"winBoard", winBoard},
    {"winStar", winStar},
    {"stamp", stamp},
    {"fightSword", sword},
};
} // namespace

FeatureArt FriendsArt() { return {.things = things}; }
