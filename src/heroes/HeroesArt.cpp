// The terrace under the moon, on which heroes stand.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;
constexpr float whole = 662, low = 420; // as high as on the card of a hero, and of a player

struct Terrace {
    Pen p; // 0, 0 is the middle of the upper edge, in a window of the usual height
    Paint tone, marble = mix(Paint(0x9490bcu), tone, .15f), cloth = mix(tone, Paint(0x2a2c70u), .4f);
    float left = p.low().x, right = p.high().x, top = p.high().y, foot = p.low().y;

    void sky() const {
        p.area(box({left - 9, -480}, {right + 9, top + 9}),
            along({0, std::min(top, 60.f)}, {0, -430},
                {mix(Paint(0x141844u), tone, .12f), mix(Paint(0x4c4288u), tone, .16f),
                    mix(Paint(0xb888c8u), tone, .2f)}));
        kit::stars(p, -330, 80);
        kit::sun(p, {0, -228}, 168, {0xfff2d2u, Paint(0xfff0d0u, .2f), true});
        for (Vec2 at : {Vec2{-250, -300}, {-90, -372}, {210, -330}, {330, -250}, {-400, -380}, {440, -370}})
            kit::cloud(p, at, 170, mix(tone, white, .75f).with(.22f));
    }
    void ground() const {
        kit::floor(p, -466, foot - 60, marble);
        for (float x = 26; x < right + 30; x += 52)
            for (float side : {-x, x})
                p.fill(curve({{side - 6, -464}, {side - 11, -448}, {side - 5, -430}, {side - 7, -418}, {side + 7, -418},
                           {side + 5, -430}, {side + 11, -448}, {side + 6, -464}}),
                    {mix(marble, white, .1f), .9f, .9f, 7});
        p.fill(box({left - 9, -422}, {right + 9, -406}), {mix(marble, white, .3f), 1, .8f, 7});
        p.fill(box({left - 9, -476}, {right + 9, -462}), {mix(marble, white, .15f), 1, .7f, 6});
    }
    void flag(float x, kit::Sign sign) const {
        Pen q = p.moved({x, -560});
        q.fill(limb({0, 0}, {0, 414}, 5, 4), {0x8a6a4au, 1, .8f});
        q.fill(oval({0, 420}, 9, 9), {gold, 1, .9f});
        q.fill(slab({-24, -14}, {24, 6}, 4), {mix(marble, white, .2f), 1, .8f, 7});
        kit::banner(q, {0, 396}, 88, 272, cloth);
        if (sign) kit::sign(q, {0, 348}, 24, sign); // near the top: there is room for more below it
    }
};

void show(const Terrace& all, kit::Sign left, kit::Sign right) {
    all.sky();
    kit::hills(all.p, -384, 40, 3, mix(Paint(0x7c70b4u), all.tone, .2f), mix(Paint(0xa488c4u), all.tone, .2f));
    kit::hills(all.p, -424, 24, 8, mix(Paint(0x514e92u), all.tone, .2f), mix(Paint(0x7468acu), all.tone, .2f));
    for (float x : {-226.f, 226.f})
        kit::castle(all.p, {x, -412}, 132, mix(Paint(0x47447fu), all.tone, .15f), x < 0 ? 4 : 9);
    all.ground();
    all.flag(all.left + 56, left);
    all.flag(all.right - 56, right);
    kit::dais(all.p, {0, -534}, 400, 2, mix(Paint(0xa6a2ccu), all.tone, .15f));
}

Terrace lowered(const Thing& t, float high) {
    const float s = high / whole;
    return {t.pen.moved({0, 568}, 0, {s, s}), t.main};
}

void terrace(const Thing& t) { // its number: how high it is, if not whole
    show(lowered(t, t.number > 0 ? float(t.number) : whole), kit::Sun, kit::Plain);
}

void playerTerrace(const Thing& t) { // its number: the faction whose banners hang there; 0: none
    Terrace all = lowered(t, low);
    if (t.number <= 0) return show(all, kit::Sun, kit::Plain);
    const auto [cloth, sign] = blazonOf(t.number);
    all.cloth = cloth;
    show(all, sign, sign);
}

// Where the formation stands: a court behind the wall of the town, with a banner for each of the five columns.
void yard(const Thing& t) {
    const Pen& p = t.pen;
    const float top = p.high().y, foot = p.low().y, right = p.high().x, back = top - 206, crest = back + 74;
    const Paint stone = mix(Paint(0x8a86b4u), t.main, .2f), wall = mix(Paint(0x5a5690u), t.main, .2f);
    p.area(box({-right - 9, back}, {right + 9, top + 9}),
        along({0, top}, {0, back},
            {mix(Paint(0x171b4au), t.main, .1f), mix(Paint(0x5a4a92u), t.main, .15f), 0xc08cc4u}));
    kit::stars(p, crest + 20, 40);
    kit::sun(p, {196, top - 92}, 34, kit::moonlight);
    kit::hills(p, crest + 4, 26, 5, mix(Paint(0x6a62a8u), t.main, .2f), wall);
    kit::floor(p, back, foot - 60, stone);
    constexpr float stones = 44, column = 117, middle = 9;
    for (float x = -right - stones; x < right + stones; x += stones) // battlements
        p.fill(box({x, crest - 4}, {x + stones * .6f, crest + 16}), {mix(wall, white, .12f), .8f, .5f, 6});
    kit::bricks(p, {-right - 9, back - 2}, {right + 9, crest}, wall);
    for (float x = -2 * column; x <= 2 * column; x += column)
        kit::banner(p, {middle + x, crest - 2}, 46, 66, mix(t.main, Paint(0x2a2c70u), .35f), kit::Sun);
    for (float x : {-1.5f * column, 1.5f * column})
        kit::flame(p, {middle + x, crest - 30}, 26, kit::Torch);
    p.area(box({-right - 9, back - 14}, {right + 9, back + 2}), Paint(0x201c40u, 0.f), Paint(0x201c40u, .45f),
        back - 14, back + 2);
    p.area(box({-right - 9, foot - 9}, {right + 9, back}), Paint(0x1c1a48u, .12f), Paint(0x1c1a48u, .5f), foot, back);
}

// Light from above on the place that would take whoever is carried; the foot of the picture is the ground.
void spot(const Thing& t) {
    const Paint gold(0xffdc78u);
    const float ground = -t.half.y + 22;
    kit::cone(t.pen, {0, t.half.y + 10}, {0, ground}, 84, gold.with(.8f));
    kit::pool(t.pen, {0, ground}, 96, gold);
}

constexpr Kind things[] = {{"terrace", terrace, Kind::Whole}, {"playerTerrace", playerTerrace, Kind::Whole},
    {"yard", yard, Kind::Whole}, {"spot", spot, Kind::Icon, true}};
} // namespace

FeatureArt HeroesArt() { return {.things = things}; }
