// The walls of the world war's chat: the rampart below the map, the gate of a player's city, and the tower whose
// windows belong to the contacts.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"

namespace {
using namespace ink;

constexpr unsigned clothsOf[] = {0x7468b0u, 0x2f9a58u, 0x3568d8u, 0xc23a40u, 0xb8802cu}; // by WorldSide; a country

Path cone(float x, float y, float w, float h) { // a round roof with hanging eaves
    return curve(
        {{x - w, y}, {x - w, y}, {x - w * .56f, y + h * .34f}, {x - w * .2f, y + h * .76f}, {x, y + h}, {x, y + h},
            {x + w * .2f, y + h * .76f}, {x + w * .56f, y + h * .34f}, {x + w, y}, {x + w, y}, {x, y - w * .16f}});
}

// --- the rampart ---

void rampart(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low(), high = p.high();
    const float crest = high.y - 15;
    const Paint body(0x2a3358u), edge(0x8f9cd0u);
    for (float x = low.x + 2; x < high.x - 12; x += 30)
        p.fill(slab({x, crest - 8}, {x + 19, high.y - 3}, 3), {mix(body, edge, .34f), 1.1f, .8f, 6});
    p.fill(slab({low.x + 1, low.y + 1}, {high.x - 1, crest}, 6), {body, 1.2f, .5f, 9});
    const Pen in = p.inside(slab({low.x + 3, low.y + 3}, {high.x - 3, crest - 2}, 5));
    int row = 0;
    for (float y = low.y + 3; y < crest; y += 17, ++row) {
        in.stroke({{low.x, y}, {high.x, y}}, 1.2f, dark.with(.3f));
        for (float x = low.x + (row % 2 ? 18.f : 40.f); x < high.x; x += 46)
            in.stroke({{x, y}, {x, y + 17}}, 1.2f, dark.with(.3f));
    }
    in.area(box({low.x + 76, low.y}, high),
        along({low.x + 76, 0}, {low.x + 110, 0}, {Paint(0x151c38u, 0.f), Paint(0x151c38u, .72f)}));
    p.stroke({{low.x + 5, crest - 1}, {high.x - 5, crest - 1}}, 2, edge.with(.8f));
}

// --- the place behind the rampart, at night ---

void tent(const Pen& p, Vec2 at, float size, Paint c) {
    const Pen q = p.moved(at, 0, {size, size});
    q.fill({{-62, 0}, {0, 84}, {62, 0}}, {c, 1.3f, .8f, 16});
    q.fill({{-18, 0}, {0, 60}, {18, 0}}, {0x2a2048u, 1.1f, .4f, 6});
    q.light().glow({0, 8}, 30, Paint(0xffb050u, .6f));
    q.stroke({{0, 84}, {0, 104}}, 3, wood);
    q.fill({{0, 104}, {26, 97}, {0, 89}}, {mix(c, white, .25f), 1, .7f, 5});
}

void fireside(const Thing& t) { // number: the channel
    const Pen& p = t.pen;
    const float top = p.high().y + 9, foot = p.low().y - 9, edge = p.high().x + 9, ground = foot + 128;
    constexpr unsigned tents[] = {0xc89a3cu, 0x4f9a58u, 0x3f6cd0u};
    const Paint own(tents[std::clamp(t.number, 1, 3) - 1]);
    p.area(box({-edge, ground}, {edge, top}), along({0, top}, {0, ground}, {0x10183cu, 0x28306cu, 0x5c4a86u}));
    kit::stars(p, ground + 90, 70);
    kit::sun(p, {-8, top - 70}, 24, kit::moonlight);
    kit::hills(p, ground + 74, 22, 7, 0x3c3c74u, 0x2c2c5cu);
    for (float x : {-208.f, 214.f})
        kit::castle(p, {x, ground + 82}, 62, 0x26264eu, unsigned(x + 300));
    const Paint wall(0x565480u);
    for (float x = -edge; x < edge; x += 54)
        p.fill(slab({x, ground + 48}, {x + 34, ground + 76}, 3), {mix(wall, white, .16f), 1.1f, .7f, 7});
    kit::bricks(p, {-edge, ground - 4}, {edge, ground + 56}, wall,
        {.at = {0, ground}, .r = 330, .color = Paint(0xff9c50u, .8f)});
    p.area(box({-edge, foot}, {edge, ground}), along({0, ground}, {0, foot}, {0x6a5470u, 0x3a3258u}));
    p.moved({0, ground - 62}, 0, {1, .24f}).light().glow({0, 0}, 330, Paint(0xff9040u, .75f));
    tent(p, {-262, ground - 14}, .98f, own);
    tent(p, {266, ground - 16}, 1.04f, own);
    const Vec2 fire{0, ground - 62};
    for (float turn : {-14.f, 14.f, 0.f})
        p.moved(fire, turn).fill(limb({-36, 0}, {36, 0}, 7, 7), {0x7a4c34u, 1.2f, .8f, 5});
    p.light().glow(fire + Vec2{0, 34}, 120, Paint(0xffa040u, .8f));
    for (auto [x, size, c] :
        {std::tuple{0.f, 1.f, 0xff8a30u}, {-13.f, .62f, 0xffa63cu}, {14.f, .68f, 0xffa63cu}, {1.f, .6f, 0xffe48au}})
        p.moved(fire + Vec2{x, 4}, 0, {size, size})
            .fill(curve({{0, 84}, {0, 84}, {13, 50}, {25, 24}, {15, 2}, {-15, 2}, {-25, 22}, {-12, 44}}),
                {c, 0, .6f, 10});
}

void firelight(const Thing& t) { t.pen.glow({0, 0}, t.half.y, Paint(0xffa850u, .5f)); }

// --- the gate of a city ---

struct Gate {
    const Thing& t;
    const Pen& p = t.pen;
    Paint roofs{0xd8785au}, lit{0xd8c6c4u}, dim{0x77739eu};
    static constexpr float wall = 148, foot = -400, side = 238, half = 84, high = 316; // half: half a tower's width

    void sky() const {
        const float top = p.high().y + 9, edge = p.high().x + 9;
        p.area(box({-edge, -160}, {edge, top}), along({0, top}, {0, 60}, {0x3a4a9cu, 0x7a6cc0u, 0xe88f9cu, 0xffd08cu}));
        p.light().beams({0, 322}, 460, 22, Paint(0xffe8b0u, .2f));
        kit::sun(p, {0, 322}, 138, kit::daylight);
        for (Vec2 at : {Vec2{-120, 492}, {148, 520}, {-30, 214}, {40, 560}})
            kit::cloud(p, at, 150, Paint(0xffe0d8u, .7f));
        kit::hills(p, 190, 46, 4, 0xa878b0u, 0x7c5c9cu);
    }
    void tower(float x) const {
        const bool left = x < 0;
        p.fill(box({x - half, foot - 200}, {x + half, high}), {mix(lit, dim, left ? .12f : .34f), 1.4f, .9f, 46});
        const Pen in = p.inside(box({x - half + 2, foot - 200}, {x + half - 2, high}));
        int row = 0;
        for (float y = foot - 200; y < high; y += 31, ++row) // stones are visible only where light falls on them
            for (float k = x - half + (row % 2 ? 12.f : 34.f); k < x + half; k += 52) {
                if ((row * 7 + int(k + 400) / 9) % 3) continue;
                in.fill(slab({k, y + 3}, {k + 42, y + 27}, 5),
                    {mix(lit, left ? white : dim, .22f).with(.6f), .6f, .5f, 6});
            }
        p.fill(slab({x - half - 12, high - 26}, {x + half + 12, high + 6}, 6), {mix(lit, white, .2f), 1.3f, .7f, 10});
        for (float k = x - half - 6; k < x + half; k += 36)
            p.fill(slab({k, high + 2}, {k + 22, high + 26}, 3), {mix(lit, white, left ? .2f : .05f), 1.1f, .6f, 7});
        p.light().glow({x, high - 66}, 54, Paint(0xffc060u, .5f));
        window(p, {x, high - 66}, 13, 21);
    }
    void town() const { // roofs behind the gate
        const Pen in = p.inside(arch(4));
        in.area(box({-120, foot}, {120, 60}), along({0, 20}, {0, foot}, {0xffd890u, 0xf0a878u, 0x9a6c86u}));
        in.light().glow({0, -120}, 150, Paint(0xffe0a0u, .8f));
        for (auto [x, y, w, h] :
            {std::tuple{-70.f, -236.f, 40.f, 92.f}, {66.f, -232.f, 44.f, 110.f}, {-8.f, -212.f, 34.f, 130.f}}) {
            in.fill(box({x - w, y}, {x + w, y + h}), {mix(plaster, Paint(0xd08a80u), .3f), 1, .6f, 12});
            in.fill({{x - w - 9, y + h - 2}, {x, y + h + w * 1.1f}, {x + w + 9, y + h - 2}},
                {mix(roofs, white, .1f), 1, .7f, 12});
            window(in, {x - w * .4f, y + h * .6f}, 6, 9);
            window(in, {x + w * .4f, y + h * .6f}, 6, 9);
        }
        in.area(box({-130, foot}, {130, -252}), along({0, -252}, {0, foot}, {0xe0b490u, 0xb88a94u}));
        in.area({{-30, -252}, {30, -252}, {96, foot}, {-96, foot}},
            along({0, -252}, {0, foot}, {0xf4dcb0u, 0xd8b098u}));
        kit::crowd(in, {-92, -262}, {92, -262}, 62, 7, 9);
        kit::crowd(in, {-96, -366}, {-66, -366}, 104, 2, 4);
        kit::crowd(in, {74, -372}, {100, -372}, 108, 2, 8);
        kit::garland(in, {-104, -70}, {104, -70}, 34, roofs);
    }
    static Path arch(float more = 0) {
        const float w = 104 + more, top = -40 + more;
        return curve({{-w, foot}, {-w, foot}, {-w, top - 100}, {-w * .72f, top - 30}, {0, top}, {w * .72f, top - 30},
            {w, top - 100}, {w, foot}, {w, foot}, {0, foot}});
    }
    void front() const {
        kit::bricks(p, {-side + half - 6, foot - 40}, {side - half + 6, wall}, mix(lit, dim, .42f));
        p.area(box({-170, 60}, {170, wall}), Paint(0x3a2c5cu, 0.f), Paint(0x3a2c5cu, .3f), 60, wall);
        p.fill(arch(22), {mix(lit, white, .12f), 1.5f, .9f, 12}, arch(4));
        for (float a = 24; a < 170; a += 22) { // stones of the arch
            const float r = a * .0174533f;
            const Vec2 in{105 * std::cos(r), -142 + 104 * std::sin(r)},
                out{127 * std::cos(r), -142 + 126 * std::sin(r)};
            p.stroke({in, out}, 1.6f, dark.with(.35f));
        }
        town();
    }
    void way() const {
        const float low = p.low().y - 9, edge = p.high().x + 9;
        p.area(box({-edge, low}, {edge, foot}), along({0, foot}, {0, low}, {0x4a6ca0u, 0x2c3c70u}));
        for (float y = foot - 22; y > low; y -= 30)
            for (float x : {-286.f, 250.f, -236.f, 300.f})
                p.stroke({{x - 22, y + x * .04f}, {x + 18, y + x * .04f}}, 2.4f, Paint(0xbfe0ffu, .35f));
        p.fill({{-118, foot}, {118, foot}, {214, low}, {-214, low}}, {0x9a6c4cu, 1.5f, .5f, 14});
        float deep = 16;
        for (float y = foot - 12; y > low; y -= deep, deep *= 1.22f) {
            const float w = 118 + 96 * (foot - y) / (foot - low);
            p.stroke({{-w, y}, {w, y}}, 2, dark.with(.4f));
        }
        for (float x : {-1.f, 1.f}) {
            p.band({{x * 112, -150}, {x * 190, low + 40}}, 6, {0x6c6a80u, 1, .8f, 3}); // chains of the drawbridge
            kit::flame(p, {x * 140, -214}, 34, kit::Torch);
        }
    }
    void paint() const {
        sky();
        front();
        way();
        tower(-side);
        tower(side);
    }
};
void gate(const Thing& t) { Gate{t}.paint(); }

void towerRoof(const Thing& t) { // number: WorldSide of the owner
    constexpr unsigned colors[] = {0x8f86b8u, 0x3fae62u, 0x4684e0u, 0xd24a48u};
    const Pen& p = t.pen;
    const float low = p.low().y + 14, high = p.high().y - 3 - low, half = t.half.x - 3;
    const Path outline = cone(0, low, half, high);
    p.fill(outline, {colors[std::clamp(t.number, 0, 3)], 1.5f, .95f, 40});
    const Pen on = p.inside(outline);
    for (float y = low + 24; y < low + high; y += 26)
        on.band({{-half, y + 6}, {0, y - 9}, {half, y + 6}}, 2.2f, {dark.with(.2f), 0, 0});
}

void battlements(const Thing& t) { // in front of the figure on the wall
    const Pen& p = t.pen;
    const float low = p.low().y, high = p.high().y;
    for (float x = -154; x < 150; x += 62)
        p.fill(slab({x, low + 14}, {x + 40, high - 3}, 4), {0xcbb8bcu, 1.3f, .8f, 9});
    p.fill(slab({-166, low + 2}, {166, low + 30}, 5), {0xd8c6c4u, 1.3f, .8f, 9});
}

void grate(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low(), high = p.high();
    const Paint iron(0x50506cu);
    p.area(box(low, high), Paint(0x1c1838u, .5f), Paint(0x1c1838u, .68f), low.y, high.y);
    for (float y = high.y - 22; y > low.y + 20; y -= 46)
        p.fill(box({low.x, y - 5}, {high.x, y + 5}), {iron, 1, .8f, 4});
    for (float x = low.x + 16; x < high.x; x += 36) {
        p.fill({{x - 6, high.y}, {x - 6, low.y + 22}, {x, low.y + 2}, {x + 6, low.y + 22}, {x + 6, high.y}},
            {mix(iron, white, .12f), 1, .9f, 4});
        for (float y = high.y - 22; y > low.y + 20; y -= 46)
            p.fill(oval({x, y}, 4, 4), {gold, .7f, .9f, 3});
    }
}

void cloth(const Thing& t) { // number: WorldSide; 4: a country
    const Pen& p = t.pen;
    const unsigned whose = unsigned(std::clamp(t.number, 0, 4));
    const float top = p.high().y;
    p.fill(limb({-60, top - 12}, {60, top - 12}, 6, 6), {wood, 1, .8f, 4});
    for (float x : {-60.f, 60.f})
        p.fill(oval({x, top - 12}, 8, 8), {gold, 1, .9f, 4});
    kit::banner(p, {0, top - 12}, 100, 2 * top - 18, clothsOf[whose], kit::Plain,
        whose == 4 ? kit::Split : kit::Pointed);
    kit::sign(p, {0, top - 56}, 22, whose == 4 ? kit::Sun : whose == 0 ? kit::Moon : kit::Star);
}

// --- the tower of contacts ---

void keep(const Thing& t) {
    const Pen& p = t.pen;
    const float top = p.high().y + 9, low = p.low().y - 9, edge = p.high().x + 9, eaves = 322;
    p.area(box({-edge, low}, {edge, top}), along({0, top}, {0, low}, {0x141c4cu, 0x2c3a80u, 0x5a56a0u, 0x8a6ca8u}));
    kit::stars(p, 40, 130);
    kit::sun(p, {232, 486}, 44, kit::moonlight);
    kit::cloud(p, {-236, 440}, 150, Paint(0x8c9ce0u, .35f));
    kit::hills(p, -330, 60, 6, 0x444c90u, 0x343a74u);
    for (float x : {-292.f, 296.f})
        kit::castle(p, {x, -330}, 96, 0x2c3268u, unsigned(x + 400));
    kit::hills(p, -420, 30, 11, 0x2c3464u, 0x20264cu);
    constexpr float half = 282;
    const Paint stones(0x6a70a8u);
    p.fill(box({-half, low}, {half, eaves}), {stones, 1.6f, .9f, 60});
    const Pen in = p.inside(box({-half + 2, low}, {half - 2, eaves}));
    int row = 0;
    for (float y = low; y < eaves; y += 29, ++row)
        for (float x = -half + (row % 2 ? 0.f : 31.f); x < half; x += 62)
            if ((row * 5 + int(x + half) / 31) % 4 == 0)
                in.fill(slab({x, y + 2}, {x + 56, y + 26}, 5), {mix(stones, white, .12f).with(.6f), .5f, .4f, 6});
    in.area(box({half - 150, low}, {half, eaves}),
        along({half - 150, 0}, {half, 0}, {Paint(0x1c2050u, 0.f), Paint(0x1c2050u, .5f)}));
    p.fill(slab({-half - 16, eaves - 16}, {half + 16, eaves + 16}, 7), {mix(stones, white, .3f), 1.5f, .8f, 10});
    p.fill(cone(0, eaves + 14, half + 40, 214), {0x3f6ad0u, 1.6f, .95f, 60});
    const Pen on = p.inside(cone(0, eaves + 14, half + 40, 214));
    for (float y = eaves + 40; y < eaves + 216; y += 27)
        on.band({{-half - 40, y + 12}, {0, y - 16}, {half + 40, y + 12}}, 2.4f, {dark.with(.2f), 0, 0});
}

Path opening(float more = 0) {
    const float w = 56 + more, top = 62 + more;
    return curve({{-w, -52 - more}, {-w, -52 - more}, {-w, top - 52}, {-w * .7f, top - 14}, {0, top},
        {w * .7f, top - 14}, {w, top - 52}, {w, -52 - more}, {w, -52 - more}, {0, -52 - more}});
}

void frame(const Thing& t) { // a window; number 1: lit
    const Pen& p = t.pen;
    const bool lit = t.number == 1;
    if (lit) p.light().glow({0, 4}, 88, Paint(0xffb850u, .75f));
    p.fill(opening(9), {lit ? 0xe8c890u : 0x9aa0d0u, 1.3f, .9f, 8});
    p.area(opening(), lit ? along({0, 60}, {0, -52}, {0xffe9a8u, 0xffb860u, 0xd87c48u})
                          : along({0, 60}, {0, -52}, {0x1a1e48u, 0x343a74u}));
    if (lit) p.inside(opening()).light().glow({0, 20}, 60, Paint(0xfff0c0u, .6f));
}

void sill(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(slab({p.low().x + 3, -8}, {p.high().x - 3, 8}, 4), {0xb4b8e0u, 1.2f, .9f, 6});
}

void shutter(const Thing& t) {
    const Pen& p = t.pen;
    for (float side : {-1.f, 1.f}) {
        const Pen in = p.inside(opening());
        const float from = side < 0 ? -57.f : 1.f;
        in.fill(box({from, -54}, {from + 56, 64}), {0x7c5040u, 1.2f, .7f, 8});
        for (float y = -44; y < 60; y += 13)
            in.fill(slab({from + 7, y}, {from + 49, y + 8}, 2), {0x93624cu, .8f, .7f, 4});
        p.fill(oval({side * 8, 2}, 4, 4), {gold, .8f, .9f, 3});
    }
    p.fill(slab({-62, -8}, {62, 4}, 4), {0x5c3a34u, 1.1f, .8f, 5});
}

void lamp(const Thing& t) { // number 1: lit
    const Pen& p = t.pen;
    const bool burns = t.number == 1;
    if (burns) p.light().glow({0, -4}, 50, Paint(0xffb040u, .9f));
    p.stroke({{0, 44}, {0, 30}}, 4, gold);
    p.fill({{-24, 20}, {-10, 34}, {10, 34}, {24, 20}}, {burns ? 0xd8963cu : 0x6c7096u, 1.2f, .8f, 6});
    p.fill(slab({-20, -28}, {20, 21}, 6), {burns ? 0xffd878u : 0x3a4070u, 1.2f, .7f, 9});
    if (burns) p.fill(curve({{0, 14}, {9, -6}, {0, -20}, {-9, -6}}), {0xfff6d0u, 0, 0});
    for (float x : {-20.f, 0.f, 20.f})
        p.stroke({{x, -28}, {x, 20}}, 3.4f, burns ? 0xb87830u : 0x565c88u);
    p.fill(slab({-25, -38}, {25, -26}, 4), {burns ? 0xd8963cu : 0x6c7096u, 1.2f, .8f, 5});
}

void post(const Thing& t) { // somebody calls from a tower
    const Pen& p = t.pen;
    p.fill(box({-34, -44}, {14, 8}), {0xd8c6c4u, 1.2f, .8f, 12});
    for (float x : {-40.f, -19.f, 2.f})
        p.fill(slab({x, 4}, {x + 17, 22}, 3), {0xe8dad6u, 1.1f, .7f, 5});
    window(p, {-10, -18}, 6, 10);
    p.fill(curve({{4, 44}, {-4, 26}, {4, 10}, {2, -4}, {2, -4}, {16, 6}, {32, 8}, {46, 22}, {42, 42}, {24, 48}}),
        {0x5cc070u, 1.2f, .8f, 8});
    for (float x : {12.f, 23.f, 34.f})
        p.fill(oval({x, 27}, 4, 4), {white, 0, 0});
}

constexpr Kind things[] = {
    {"talkLamp", lamp},
    {"talkPost", post},
    {"talkFire", fireside, Kind::Endless},
    {"talkGlow", firelight, Kind::Layer, true},
    {"talkRampart", rampart, Kind::Layer},
    {"talkGate", gate, Kind::Endless},
    {"talkRoof", towerRoof, Kind::Layer},
    {"talkBattlements", battlements, Kind::Layer},
    {"talkGrate", grate, Kind::Layer},
    {"talkCloth", cloth, Kind::Layer},
    {"talkTower", keep, Kind::Endless},
    {"talkWindow", frame, Kind::Layer},
    {"talkSill", sill, Kind::Layer},
    {"talkShutter", shutter, Kind::Layer},
};
} // namespace

FeatureArt WorldTalkArt() { return {.things = things}; }
