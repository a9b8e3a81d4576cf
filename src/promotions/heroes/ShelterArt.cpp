// The shelter at the road where rare heroes wait for the rain to end.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint lamplight(0xffb45cu), timber(0x7a4a3au), deep(0x0d1634u);
// street: the far end of the street; step: the edge of the dry floor; beam: the lower edge of the roof.
constexpr float street = 128, step = -38, beam = 352;

struct Shelter : kit::Scene {
    void evening() const {
        p.area(box({left, street - 20}, {right, top}),
            along({0, 470}, {0, street}, {0x101a40u, 0x1c3560u, 0x2f6484u, 0x86b4a8u}));
        // Brighter weather in the distance.
        p.light().moved({40, street + 20}, 0, {1, .34f}).glow({0, 0}, 420, Paint(0xf0d8a0u, .5f));
        Luck next{21};
        for (float x : {-210.f, -60.f, 110.f, 250.f})
            kit::cloud(p, {x, next(250, 320)}, next(260, 340), Paint(0x294a70u, .75f));
        kit::hills(p, street + 50, 22, 4, 0x3f7288u, 0x2c5470u);
        for (int i = 0; i < 13; ++i) { // the town in the distance
            const float x = -300 + 50 * float(i) + next(-12, 12), w = next(22, 34), h = next(34, 76), y = street - 12;
            if (std::abs(x) < 46) continue; // leaves a gap for the road
            const Paint wall = mix(Paint(0x1c3354u), Paint(0x2c4c6cu), next(0, 1));
            p.fill({{x - w, y}, {x - w, y + h}, {x - w - 6, y + h}, {x - next(-4, 6), y + h + w * .9f},
                       {x + w + 6, y + h}, {x + w, y + h}, {x + w, y}},
                {wall, 0, .2f, 8});
            for (int k = 0; k < 3; ++k) {
                if (next(0, 1) < .45f) continue;
                const Vec2 at{x + next(-w + 6, w - 6), y + next(12, h - 4)};
                p.light().glow(at, 26, lamplight.with(.5f));
                p.fill(box(at - Vec2{4, 5}, at + Vec2{4, 5}), {0xffdc90u, 0, 0});
            }
        }
    }
    void wetStreet() const {
        p.area(box({left, step}, {right, street - 8}),
            along({0, street}, {0, step}, {0x6f989cu, 0x3c5c78u, 0x22385cu}));
        Luck next{5};
        for (int row = 0; row < 11; ++row) { // cobbles, smaller in the distance
            const float k = float(row) / 11, y = step + 160 * (1 - (1 - k) * (1 - k)) - 4, high = 23 * (1 - k * .86f);
            const float wide = high * 1.9f;
            for (float x = left + float(row % 2) * wide / 2; x < right; x += wide)
                p.fill(slab({x + 1, y}, {x + wide - 1.5f, y + high - 1.5f}, high * .3f),
                    {mix(mix(Paint(0x2f4a6cu), Paint(0x7ca4a4u), k), white, next(0, .1f)), 0, .5f, high * .3f});
        }
        for (auto [x, y, w] :
            {std::tuple{-112.f, 22.f, 66.f}, {60.f, 52.f, 78.f}, {112.f, -8.f, 50.f}, {-40.f, 88.f, 50.f}}) {
            p.fill(oval({x, y}, w, w * .2f), {0x8cc0c4u, 0, 0}); // puddles with rings
            p.fill(oval({x + 6, y + 1}, w * .8f, w * .13f), {Paint(0xe8f4d8u, .5f), 0, 0});
            for (float r : {w * .2f, w * .36f})
                p.fill(oval({x - w * .3f, y - 1}, r, r * .28f), {white.with(.6f), 0, 0},
                    oval({x - w * .3f, y - 1}, r - 1.6f, r * .28f - 1.2f));
        }
        lampPost({150, street - 4}, 120);
    }
    void lampPost(Vec2 at, float high) const {
        p.stroke({at, at + Vec2{0, high}}, 4, Paint(0x14203cu));
        p.stroke({at + Vec2{0, high}, at + Vec2{-14, high + 4}}, 3, Paint(0x14203cu));
        const Vec2 flame = at + Vec2{-14, high - 8};
        p.light().glow(flame, 84, lamplight.with(.7f));
        p.fill(slab(flame - Vec2{5, 8}, flame + Vec2{5, 8}, 3), {0xffeeb8u, .8f, .2f});
        p.light().moved(at + Vec2{-14, -34}, 0, {.16f, 1}).glow({0, 0}, 46, lamplight.with(.9f));
    }
    void floor() const {
        p.area(box({left, foot}, {right, step}), along({0, step}, {0, -330}, {0xb07a58u, 0x8a5646u, 0x40284cu}));
        for (int i = -12; i <= 12; ++i)
            p.stroke({{float(i) * 46, step}, {float(i) * 100, foot}}, 2, dark.with(.4f));
        for (float y : {-74.f, -128.f, -206.f})
            p.stroke({{left, y}, {right, y}}, 1.4f, dark.with(.2f));
        p.fill(box({left, step - 7}, {right, step + 7}), {0xc89068u, 1.2f, .9f, 6}); // the doorstep, wet on the outside
        kit::pool(p.light(), {0, -120}, 620, Paint(0xffa850u, .5f));
        p.area(box({left, foot}, {right, -170}), along({0, -170}, {0, -300}, {deep.with(0), deep.with(.82f)}));
    }
    void post(float x, float side) const {
        p.fill(plank({x - side * 4, 262}, {x - side * 92, beam + 4}, 11, 9), {mix(timber, white, .06f), 1.4f, .9f, 8});
        p.fill(box({x - 21, -96}, {x + 21, beam + 20}), {timber, 1.6f, .9f, 12});
        for (float k : {-9.f, 4.f, 12.f})
            p.stroke({{x + k, -90}, {x + k + 2, 120}, {x + k - 1, beam}}, 1.4f, dark.with(.3f));
        p.fill(slab({x - 30, -112}, {x + 30, -84}, 5), {0x8f88a0u, 1.5f, .9f, 9});
        p.light().area(box({x - side * 21 - 3, -84}, {x - side * 21 + 3, beam}),
            along({0, beam}, {0, -84}, {lamplight.with(.9f), lamplight.with(.2f)}));
    }
    void roof() const { // seen from below, with its rafters
        p.area(box({left, beam}, {right, top}), along({0, top}, {0, beam}, {0x2a1a34u, 0x5a3640u, 0x96603eu}));
        for (int i = -7; i <= 7; ++i) {
            const float x = float(i) * 52, far = float(i) * 92;
            p.fill({{x - 7, beam}, {x + 7, beam}, {far + 12, top}, {far - 12, top}},
                {mix(timber, dark, .12f), 1.2f, .8f, 6});
        }
        p.light().glow({0, beam + 16}, 260, Paint(0xffa048u, .6f));
        p.area(box({left, 450}, {right, top}), along({0, 560}, {0, 450}, {deep.with(.7f), deep.with(0)}));
        p.fill(box({left, beam - 12}, {right, beam + 16}), {0x9a6044u, 1.6f, .9f, 10});
        Luck next{9};
        for (float x = -316; x < 320; x += next(13, 30)) { // drops that fall from the roof
            const float y = beam - 14 - next(0, 22);
            p.fill(curve({{x, y + 9}, {x, y + 9}, {x - 2.6f, y}, {x, y - 3}, {x + 2.6f, y}}), {0xd6f0ffu, .4f, .6f, 2});
        }
    }
};

void shelter(const Thing& t) {
    Shelter all{t.pen};
    all.evening();
    all.wetStreet();
    all.floor();
    all.roof();
    all.post(-298, -1);
    all.post(298, 1);
}

void rain(const Thing& t) { // number: 1 to 3, the frames of the animation
    Luck next{unsigned(t.number) * 131 + 7};
    const Pen p = t.pen.light();
    const float w = t.half.x, h = t.half.y;
    for (int i = 0; i < 150; ++i) {
        const bool near = i % 4 == 0;
        const Vec2 at{next(-w, w), next(-h, h)};
        const float l = near ? next(34, 60) : next(14, 26);
        const Vec2 to = at - Vec2{l * .16f, l};
        if (to.y < -h || to.x < -w) continue;
        p.stroke({at, to}, near ? 1.8f : 1, Paint(0xbfe4ffu, near ? .34f : .2f));
    }
}

void lantern(const Thing& t) { kit::lantern(t.pen, {0, 50}, 100); } // hangs from the roof

void lampLight(const Thing& t) {
    t.pen.glow({0, 0}, 50, Paint(0xffb860u, .8f));
    t.pen.beams({0, 0}, 46, 14, Paint(0xffd890u, .2f));
}

void comboPaper(const Thing& t) { // a strip of paper with a combo, below the hero who completes it
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 5;
    p.fill(slab({-w, -h - 3}, {w, h - 3}, 10), {dark.with(.5f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 10), {0xc99a5cu, 1.3f, .8f, 6});
    p.fill(slab({4 - w, 4 - h}, {w - 4, h - 4}, 7), {0x2c2146u, .8f, .3f, 12});
    p.light().area(slab({4 - w, 4 - h}, {w - 4, h - 4}, 7),
        along({0, h}, {0, -h}, {Paint(0xffa850u, .28f), Paint(0xffa850u, 0)}));
}

void gap(const Thing& t) { // around the face of the missing hero
    const Pen& p = t.pen;
    p.light().glow({0, 0}, 50, Paint(0xffc860u, .3f));
    p.fill(slab({-41, -41}, {41, 41}, 13), {0xffdc80u, 1.2f, .8f, 4}, slab({-34, -34}, {34, 34}, 9));
}

void stranger(const Thing& t) { // a dark figure with a light in the rain
    const Pen& p = t.pen;
    const Paint shade(0x1c3356u), rim(0xffb468u);
    p.light().glow({-18, -4}, 49, Paint(0xff9a50u, .8f));
    p.light().moved({-12, -46}, 0, {1, .16f}).glow({0, 0}, 40, Paint(0xffc070u, 1));
    p.fill(curve({{-12, -46}, {-12, -46}, {-15, -20}, {-8, 6}, {10, 6}, {20, -18}, {23, -46}, {23, -46}, {4, -49}}),
        {shade, .8f, .5f, 8});
    p.fill(oval({0, 13}, 13, 12), {mix(shade, rim, .25f), .8f, .6f, 6});
    p.fill(curve({{-24, 17}, {-24, 17}, {-8, 24}, {2, 44}, {12, 25}, {26, 19}, {26, 19}, {0, 13}}),
        {shade, .8f, .5f, 6});
    p.stroke({{-13, -40}, {-15, -18}, {-9, 4}}, 2.2f, rim.with(.8f));
    p.fill(limb({-6, -2}, {-22, -4}, 4, 3.4f), {shade, .6f, .3f, 4});
    p.fill(slab({-30, -21}, {-18, -6}, 3), {0xfff0c0u, .8f, .2f});
    p.light().glow({-24, -13}, 24, Paint(0xffd070u, .9f));
}

void sleeper(const Thing& t) { // a cat in the dry place
    const Pen& p = t.pen;
    const Paint fur(0xe8964cu), pale(0xffe6c8u);
    kit::pool(p, {0, -24}, 96, dark.with(.5f));
    p.fill(curve({{-34, -22}, {-36, -4}, {-18, 14}, {12, 16}, {36, 2}, {38, -18}, {20, -28}, {-16, -28}}),
        {fur, 1.4f, .9f, 14});
    for (float x : {2.f, 14.f, 25.f})
        p.stroke({{x, 14 - x * .3f}, {x + 3, 6}, {x + 2, -2}}, 3.4f, mix(fur, Paint(0x8a3a1cu), .55f));
    p.band({{36, -14}, {24, -30}, {-4, -30}, {-20, -26}}, 9, {mix(fur, Paint(0x8a3a1cu), .25f), 1.3f, .8f, 5});
    for (float s : {-1.f, 1.f})
        p.fill({{-22 + s * 15 - 6, 2}, {-22 + s * 15 + s * 3, 20}, {-22 + s * 15 + 6, 1}}, {fur, 1.3f, .8f, 4});
    p.fill(oval({-22, -8}, 21, 16), {fur, 1.4f, .9f, 9});
    p.fill(oval({-24, -15}, 10, 7), {pale, 0, .2f, 4});
    for (float x : {-31.f, -15.f})
        p.stroke({{x - 4, -6}, {x, -9}, {x + 4, -6}}, 1.8f, dark);
    p.fill(oval({-24, -12}, 2.2f, 1.6f), {0xd8605cu, 0, 0});
}

void guestList(const Thing& t) { // a list that is pinned to the post
    const Pen p = t.pen.moved({0, 0}, -4);
    p.fill(slab({-38, -46}, {40, 40}, 3), {dark.with(.4f), 0, 0});
    p.fill(slab({-40, -42}, {38, 44}, 3), {0xfbeacbu, 1.2f, .5f, 8});
    for (float y : {22.f, 0.f, -22.f}) {
        p.fill(oval({-24, y}, 8, 8), {y > 10 ? 0xd8483cu : y > -10 ? 0xe89a3cu : 0x9a6ae0u, .8f, .8f, 4});
        p.stroke({{-10, y + 2}, {26, y + 2}}, 4, Paint(0xb89878u));
    }
    p.fill(oval({0, 40}, 6, 6), {0xd84a44u, 1, .9f, 3});
}

void off(const Thing& t) { // a red stamp for the discount
    const Pen& p = t.pen;
    p.fill(star({0, 0}, 48, 41, 16), {0xe0463cu, 1.4f, .8f, 8});
    p.fill(oval({0, 0}, 36, 36), {0xb82c34u, .6f, .5f, 8});
}

constexpr Kind things[] = {
    {"rainShelter", shelter, Kind::Endless},
    {"rareRain", rain, Kind::Layer, true},
    {"rareLantern", lantern},
    {"rareLampLight", lampLight, Kind::Icon, true},
    {"comboPaper", comboPaper, Kind::Layer},
    {"comboGap", gap},
    {"rareStranger", stranger},
    {"rareCat", sleeper},
    {"guestList", guestList},
    {"rareOff", off},
};
} // namespace

FeatureArt ShelterArt() { return {.things = things}; }
