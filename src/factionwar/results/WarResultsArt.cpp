// Pictures for blows, events and the end of a round in the factions' war.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint night(0x0a0a24u);

void splinters(const Thing& t) { // for a blow from the left
    Luck next{13};
    for (int i = 0; i < 19; ++i) {
        const float angle = next(-.9f, 2.3f), far = next(20, 46), size = next(1.3f, 3.4f);
        const Pen p = t.pen.moved({std::cos(angle) * far, std::sin(angle) * far}, next(0, 360));
        p.fill({{-size, 0}, {0, size * 2}, {size, 0}, {0, -size}},
            {mix(Paint(0xff5a48u), white, next(.2f, .8f)), .6f, .3f});
    }
}

// --- a side street of the contested city ---

struct Hour { // the light in the street, which shows how the event went
    Paint zenith, middle, low, stone, ground, lamp;
};
// At the offer, after success, after failure.
const Hour hours[] = {
    {0x1c1c4cu, 0x5a4488u, 0xe08a74u, 0x6f6494u, 0x8a7288u, 0xffb658u},
    {0x4a78b8u, 0xd8a8b4u, 0xffdc9cu, 0xa898acu, 0xd0ac94u, 0xffd890u},
    {0x10142cu, 0x283454u, 0x50607cu, 0x4a5270u, 0x565c74u, 0xe0a058u},
};

struct Street {
    Pen p;
    const Hour& hour;
    int event;
    enum State { Offered, Good, Bad } state;
    static constexpr float back = -64, kerb = -212; // back: where the paving begins; kerb: where the controls cover it

    void sky() const {
        const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9;
        p.area(box({left, back - 9}, {right, top}),
            along({0, 568}, {0, back}, {hour.zenith, mix(hour.zenith, hour.middle, .6f), hour.middle, hour.low}));
        if (state != Good) kit::stars(p, 220, 60, 5);
        if (state == Good) {
            p.light().beams({-10, 40}, 700, 18, Paint(0xfff0c0u, .26f));
            kit::sun(p, {-10, 40}, 74);
        }
        struct Cloud {
            Vec2 at;
            float wide;
        };
        for (auto& c : {Cloud{{-190, 330}, 220}, {{210, 280}, 190}, {{40, 500}, 170}, {{-60, 210}, 150}})
            kit::cloud(p, c.at, state == Bad ? c.wide * 1.5f : c.wide,
                state == Bad ? Paint(0x39425eu) : mix(hour.low, white, .25f).with(.75f));
    }
    void fire() const { // the fight goes on behind the wall
        if (state == Good) return;
        p.light().moved({0, 120}, 0, {1, .5f}).glow({0, 0}, 260, Paint(0xff7a40u, .55f));
        Luck next{31};
        for (int i = 0; i < 12; ++i) {
            const float x = next(-150, 150);
            p.stroke({{x, next(140, 170)}, {x + next(10, 30), next(180, 230)}}, 2, Paint(0xffc070u, .55f));
        }
        for (Vec2 smoke : {Vec2{-70, 150}, {84, 160}})
            for (int i = 0; i < 8; ++i)
                p.glow(smoke + Vec2{float(i * i) * 1.2f, 15.f * float(i)}, 22 + 5.f * float(i), Paint(0x2a2040u, .3f));
    }
    void house(float x, float half, float high, unsigned seed) const { // leans slightly
        Luck next{seed};
        const Paint wall = mix(hour.stone, hue(next(10, 60), .35f, .75f), .3f),
                    roof = mix(hour.zenith, hue(next(340, 400), .5f, .6f), .45f);
        const float foot = back - 8;
        p.fill({{x - half, foot}, {x - half - 3, high}, {x + half + 3, high}, {x + half, foot}}, {wall, 1.4f, .8f, 16});
        p.fill({{x - half - 16, high - 3}, {x - half * .1f, high + half * 1.25f}, {x + half + 16, high - 3}},
            {roof, 1.4f, .9f, 14});
        for (float side : {-1.f, 1.f}) // beams
            p.stroke({{x + side * half * .95f, foot}, {x + side * half * .98f, high}}, 5, mix(wood, hour.zenith, .35f));
        p.stroke({{x - half, foot + (high - foot) * .52f}, {x + half, foot + (high - foot) * .52f}}, 5,
            mix(wood, hour.zenith, .35f));
        for (float row : {.26f, .76f}) {
            for (float side : {-.48f, .48f}) {
                const Vec2 at{x + side * half, foot + (high - foot) * row};
                const bool lit = next(0, 1) < .7f;
                if (lit) p.light().glow(at, half * .8f, hour.lamp.with(.5f));
                p.fill(slab(at - Vec2{half * .2f, 17}, at + Vec2{half * .2f, 17}, 5),
                    {lit ? hour.lamp : mix(hour.zenith, dark, .3f), 1.2f, .3f, 5});
                p.stroke({at - Vec2{0, 17}, at + Vec2{0, 17}}, 2, mix(wood, dark, .3f));
            }
        }
    }
    void wall() const { // the city wall at the end of the street
        kit::bricks(p, {-150, back - 6}, {150, 108}, mix(hour.stone, hour.middle, .35f));
        for (float x = -140; x <= 140; x += 40)
            p.fill(box({x - 12, 106}, {x + 12, 128}), {mix(hour.stone, hour.middle, .28f), .8f, .7f});
        const Path gate =
            curve({{-52, back - 6}, {-52, back - 6}, {-52, 20}, {0, 74}, {52, 20}, {52, back - 6}, {52, back - 6}});
        p.fill(gate, {mix(hour.low, hour.middle, .3f), 2, .2f});
        const Pen view = p.inside(gate); // the land behind the gate
        kit::hills(view, 10, 16, 5, mix(hour.low, hour.middle, .55f), mix(hour.middle, hour.zenith, .2f));
        view.light().glow({0, back}, 120, hour.lamp.with(.5f));
        for (float side : {-1.f, 1.f})
            kit::banner(p, {side * 98, 96}, 38, 92, state == Bad ? Paint(0x5a3a58u) : Paint(0x4a68d8u), kit::Sun,
                kit::Split);
    }
    void paving() const {
        const float left = p.low().x - 9, right = p.high().x + 9, foot = p.low().y - 9;
        p.area(box({left, foot}, {right, back}),
            along({0, back}, {0, kerb - 60},
                {mix(hour.ground, hour.low, .3f), hour.ground, mix(hour.ground, hour.zenith, .45f)}));
        Luck next{unsigned(event) * 7 + 3};
        kit::sideBySide(p, 660, [&](const Pen& in, int) {
            for (int i = 0; i < 150; ++i) {
                const float y = next(kerb - 30, back - 4), near = (back - y) / (back - kerb), x = next(-330, 330);
                const Paint c = mix(hour.ground, next(0, 1) < .5f ? white : hour.zenith, next(.05f, .22f));
                in.fill(oval({x, y}, next(9, 22) * (.5f + near), 3 + 4 * near), {c.with(.7f), .6f, .4f, 4});
            }
        });
        kit::pool(p, {20, -150}, 420, state == Bad ? Paint(0x9ab4e0u, .16f) : hour.lamp.with(.34f));
        if (state == Bad) {
            kit::sideBySide(p, 650, [&](const Pen& in, int) {
                for (int i = 0; i < 90; ++i) { // rain
                    const Vec2 at{next(-320, 330), next(kerb, 420)};
                    in.stroke({at, at + Vec2{-5, -24}}, 1.3f, Paint(0xc8dcffu, .3f));
                }
            });
        }
    }
    void lamp(float x, bool burns) const {
        const Vec2 head{x, 44};
        p.fill(limb({x, -92}, {x, 34}, 4.5f, 3.5f), {0x3a3654u, 1.2f, .8f});
        p.fill(slab({x - 10, -98}, {x + 10, -88}, 3), {0x3a3654u, 1.2f, .8f});
        if (burns) p.light().glow(head, 90, hour.lamp.with(.75f));
        p.fill({{x - 14, 58}, {x - 10, 32}, {x + 10, 32}, {x + 14, 58}},
            {burns ? mix(hour.lamp, white, .4f) : Paint(0x40465eu), 1.4f, .5f});
        p.fill({{x - 18, 58}, {x, 72}, {x + 18, 58}}, {0x3a3654u, 1.2f, .8f});
    }

    // The object of the event stands between the two figures.
    void barrel(Vec2 at, float size) const {
        const Pen q = p.moved(at, 0, {size, size});
        q.fill(curve({{-20, 0}, {-20, 0}, {-27, 28}, {-20, 56}, {-20, 56}, {20, 56}, {20, 56}, {27, 28}, {20, 0},
                   {20, 0}}),
            {0x9a6a44u, 1.4f, .9f, 12});
        for (float y : {13.f, 43.f})
            q.stroke({{-25, y}, {0, y - 4}, {25, y}}, 4, Paint(0x5a5a70u));
        q.fill(oval({0, 56}, 20, 6), {0xb88858u, 1.2f, .5f});
    }
    void horn(Vec2 at) const { // lies on a barrel, beside another one
        barrel(at + Vec2{-34, 4}, 1);
        barrel(at + Vec2{20, -4}, .8f);
        const Pen q = p.moved(at + Vec2{20, 46}, 18);
        q.fill(curve({{-30, 0}, {-30, 0}, {-6, 3}, {14, 14}, {34, 26}, {34, 26}, {40, -6}, {40, -6}, {12, -7},
                   {-30, -5}, {-30, -5}}),
            {gold, 1.4f, .9f, 7});
        q.fill(oval({37, 10}, 5, 16), {0x9a6a2cu, 1.2f, .4f});
    }
    void chart(Vec2 at) const { // a map spread on a barrel
        barrel(at, 1.3f);
        const Pen q = p.moved(at + Vec2{0, 76}, -4);
        q.fill({{-50, -12}, {-34, 16}, {42, 18}, {52, -10}, {20, -14}, {-10, -9}}, {0xf6e2b4u, 1.5f, .8f, 6});
        q.stroke({{-34, -4}, {-14, 6}, {4, -2}, {24, 8}}, 2.6f, Paint(0xc8463au));
        q.moved({32, 8}, 45).fill(box({-7, -1.5f}, {7, 1.5f}), {0xc8463au, 0, 0});
        q.moved({32, 8}, -45).fill(box({-7, -1.5f}, {7, 1.5f}), {0xc8463au, 0, 0});
        for (float x : {-24.f, 6.f})
            q.fill(box({x, 8}, {x + 9, 13}), {0xb89058u, .6f, 0});
    }
    void forge(Vec2 at) const {
        const Pen q = p.moved(at);
        q.fill(slab({-50, 0}, {10, 52}, 6), {0x6a5f74u, 1.4f, .8f, 9});
        q.fill(curve({{-38, 6}, {-38, 6}, {-38, 26}, {-20, 38}, {-2, 26}, {-2, 6}, {-2, 6}}), {0x2a1826u, 1, 0});
        kit::flame(q, {-20, 8}, 40, kit::Torch);
        q.fill(slab({-36, 50}, {-4, 120}, 4), {0x5c5268u, 1.4f, .8f});
        q.fill({{26, 0}, {32, 26}, {14, 40}, {10, 52}, {74, 52}, {66, 42}, {54, 26}, {60, 0}},
            {0x7c86a0u, 1.6f, .9f, 8});
        if (state != Bad)
            q.moved({42, 58}, 78).fill({{-3, -20}, {-3, 22}, {0, 34}, {3, 22}, {3, -20}}, {0xffc070u, 1, .6f});
    }
    void cart(Vec2 at) const {
        const Pen q = p.moved(at);
        q.fill({{-66, 24}, {-58, 62}, {58, 62}, {66, 24}}, {0x9a6a44u, 1.6f, .9f, 10});
        q.stroke({{-62, 43}, {62, 43}}, 3, dark.with(.4f));
        q.stroke({{60, 34}, {104, 20}}, 6, wood);
        for (float x : {-34.f, 34.f}) {
            q.fill(oval({x, 16}, 24, 24), {0x7a5034u, 1.6f, .8f}, oval({x, 16}, 16, 16));
            for (int i = 0; i < 3; ++i)
                q.moved({x, 16}, float(i) * 60).stroke({{-17, 0}, {17, 0}}, 3, Paint(0x7a5034u));
        }
        q.fill(slab({-30, 62}, {26, 100}, 6), {state == Good ? 0xd8a040u : 0x8a5a90u, 1.5f, .9f, 9});
        q.fill(slab({-8, 74}, {4, 88}, 3), {gold, 1, .8f});
    }
    void kettle(Vec2 at) const {
        const Pen q = p.moved(at);
        kit::flame(q, {0, 2}, 44, kit::Torch);
        for (float side : {-1.f, 1.f})
            q.stroke({{side * 46, -2}, {0, 118}}, 5, wood);
        q.stroke({{0, 112}, {0, 74}}, 2.4f, Paint(0x3a3648u));
        q.fill(curve({{-38, 68}, {-38, 68}, {-34, 36}, {0, 24}, {34, 36}, {38, 68}, {38, 68}}),
            {0x474660u, 1.6f, .9f, 10});
        q.fill(oval({0, 68}, 37, 9), {state == Bad ? 0x6a6a80u : 0xa85ad0u, 1.3f, .5f});
        for (Vec2 steam : {Vec2{-12, 92}, {8, 106}, {-2, 126}})
            q.glow(steam, 22, white.with(.22f));
    }
    void well(Vec2 at) const {
        const Pen q = p.moved(at);
        for (float side : {-1.f, 1.f})
            q.fill(limb({side * 44, 36}, {side * 44, 116}, 5, 5), {wood, 1.3f, .8f});
        q.fill({{-66, 108}, {0, 150}, {66, 108}}, {0xa04a58u, 1.6f, .9f, 12});
        q.stroke({{0, 110}, {0, 62}}, 2.4f, Paint(0xd8c098u));
        q.light().glow({0, 48}, 80, state == Bad ? Paint(0xb0c8ffu, .5f) : Paint(0xffe080u, .85f));
        q.fill(oval({0, 44}, 56, 15), {state == Bad ? 0x8ca8e8u : 0xffe490u, 1.4f, .2f});
        q.fill(curve({{-58, 42}, {-58, 42}, {-30, 28}, {0, 26}, {30, 28}, {58, 42}, {58, 42}, {54, -2}, {54, -2},
                   {0, -14}, {-54, -2}, {-54, -2}}),
            {mix(hour.stone, white, .2f), 1.6f, .9f, 12});
        for (float x : {-30.f, 4.f, 34.f})
            q.stroke({{x, 20}, {x + 2, 2}}, 2, dark.with(.3f));
    }
    void postbox(Vec2 at) const {
        const Pen q = p.moved(at);
        q.fill(limb({0, 0}, {0, 96}, 5, 5), {wood, 1.3f, .8f});
        for (auto [y, turn, c] : {std::tuple{92.f, 6.f, 0xd8b070u}, {66.f, 174.f, 0xc89a5cu}, {40.f, -8.f, 0xb88850u}})
            q.moved({0, y}, turn)
                .fill({{-10, -10}, {44, -10}, {58, 0}, {44, 10}, {-10, 10}}, {Paint(unsigned(c)), 1.4f, .9f, 7});
        q.moved({-30, 8}, -12).fill(slab({-20, -12}, {20, 12}, 2), {0xfff4e0u, 1.3f, .6f});
        q.moved({-30, 8}, -12).fill(oval({0, 0}, 5, 5), {0xc83a42u, .8f, .6f});
    }
    void pole(Vec2 at) const { // a flagpole; it has its flag only after success
        const Pen q = p.moved(at);
        q.fill(limb({0, 0}, {0, 168}, 4.5f, 3.5f), {wood, 1.4f, .8f});
        q.fill(oval({0, 172}, 7, 7), {gold, 1.2f, .9f});
        if (state == Good)
            kit::banner(q, {30, 164}, 54, 74, 0x4a68d8u, kit::Sun, kit::Split);
        else
            q.fill({{2, 160}, {22, 156}, {14, 148}, {20, 138}, {2, 140}}, {0x4a68d8u, 1, .8f});
    }
    void thing() const {
        constexpr Vec2 at{14, -124};
        kit::pool(p, at, 190, night.with(.5f));
        switch (event) {
        case 1: return horn(at);
        case 2: return forge(at);
        case 3: return cart(at);
        case 4: return kettle(at);
        case 5: return well(at);
        case 6: return chart(at);
        case 7: return postbox(at);
        case 8: return lamp(at.x, state == Good);
        default: return pole(at);
        }
    }
};

void street(const Thing& t) { // number: the event, followed by a 2 for success or a 3 for failure
    const int event = t.number > 9 ? t.number / 10 : t.number, end = t.number > 9 ? t.number % 10 : 1;
    const auto state = Street::State(std::clamp(end - 1, 0, 2));
    const Street far{t.pen, hours[state], event, state};
    far.sky();
    constexpr float near = 1.36f; // scales the street so that the player seems to stand in it
    const Street s{t.pen.moved({0, Street::back * (1 - near)}, 0, {near, near}), hours[state], event, state};
    s.fire();
    s.wall();
    const float side = s.p.high().x + 100;
    Luck next{unsigned(event) + 5};
    for (float x = 420; x < side; x += 150) { // the street goes on in a wider window
        s.house(x, 80, next(120, 190), unsigned(x) + 1);
        s.house(-x, 80, next(120, 190), unsigned(x) + 2);
    }
    s.house(-262, 74, 190, unsigned(event) + 1);
    s.house(-176, 44, 112, unsigned(event) + 2);
    s.house(270, 78, 172, unsigned(event) + 3);
    s.house(182, 42, 124, unsigned(event) + 4);
    far.paving();
    for (float x : {-222.f, 222.f})
        s.lamp(x, event != 8 || state == Street::Good);
    far.thing();
}

// --- the end of a round ---

void round(const Thing& t) { // the walls in the morning, or in the evening after a round with more losses than gains
    const Pen& p = t.pen;
    const bool dusk = t.number == 2;
    const Hour& hour = hours[dusk ? 0 : 1];
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    constexpr float field = 262;
    p.area(box({left, field - 20}, {right, top}),
        along({0, 568}, {0, field}, {hour.zenith, mix(hour.zenith, hour.middle, .7f), hour.middle, hour.low}));
    if (dusk) kit::stars(p, 400, 40);
    p.light().beams({0, 330}, 520, 18, mix(hour.low, white, .4f).with(dusk ? .14f : .3f));
    kit::sun(p, {0, 330}, 86, dusk ? kit::moonlight : kit::daylight);
    for (Vec2 at : {Vec2{-214, 486}, {206, 510}, {-70, 540}})
        kit::cloud(p, at, 190, mix(hour.low, white, .3f).with(.8f));
    kit::hills(p, field + 34, 40, t.seed, mix(hour.middle, hour.low, .4f), mix(hour.middle, hour.stone, .5f));
    Luck next{17};
    for (int i = 0; i < 15; ++i) { // the city with its wall
        const float x = -300 + 43 * float(i), half = next(13, 22), high = field + next(52, 104) + (i % 7 ? 0 : 30);
        const Paint wall = mix(hour.stone, hour.middle, .4f);
        p.fill(box({x - half, field}, {x + half, high}), {wall, 1, .7f, 8});
        p.fill({{x - half - 6, high - 2}, {x, high + half * 1.5f}, {x + half + 6, high - 2}},
            {mix(hour.zenith, Paint(0xa04a58u), .5f), 1, .8f, 7});
        if (i % 2) p.fill(slab({x - 4, high - 26}, {x + 4, high - 12}, 3), {hour.lamp, .7f, 0});
    }
    kit::bricks(p, {left, field - 24}, {right, field + 34}, mix(hour.stone, hour.middle, .2f));
    for (float x = -312; x <= 320; x += 48)
        p.fill(box({x - 14, field + 32}, {x + 14, field + 52}), {mix(hour.stone, hour.middle, .14f), .8f, .7f});
    p.area(box({left, foot}, {right, field - 22}), along({0, field - 22}, {0, 100},
                                                       {mix(Paint(0x8cb070u), hour.middle, dusk ? .6f : .2f),
                                                           mix(Paint(0x4a7a58u), hour.zenith, dusk ? .5f : .2f)}));
    for (int i = 0; i < 70; ++i)
        kit::tuft(p, {next(-330, 330), next(130, field - 30)}, next(8, 15),
            mix(Paint(0x5a9a60u), hour.zenith, dusk ? .5f : .1f));
    for (int i = 0; i < 9; ++i) { // things left on the field
        const Vec2 at{next(-300, 300), next(150, 225)};
        p.stroke({at, at + Vec2{next(-9, 9), 26}}, 2.2f, wood);
        p.fill({at + Vec2{0, 20}, at + Vec2{-4, 31}, at + Vec2{5, 31}}, {i % 3 ? 0x4a78e0u : 0xe05848u, .6f, .4f});
    }
}

constexpr Kind things[] = {{"stoneSplinters", splinters}, {"warStreet", street, Kind::Endless},
    {"warRound", round, Kind::Endless}};
} // namespace

FeatureArt WarResultsArt() { return {.things = things}; }
