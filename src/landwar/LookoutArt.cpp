// The view from the lookout of an order: the lands lie in the valley below, and over each fly the pennants of those who
// hold most of it.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;

const Paint mist(0x243c58u); // at the foot of each hill

// --- a land in the valley ---

void slope(const Pen& p, float half, float ridge, int number) { // half: of its width
    static constexpr unsigned tones[][2] = {{0x5c9488u, 0x2c5468u}, {0x5c84a8u, 0x2c4874u}, {0x74987cu, 0x34605cu}};
    const auto& [lit, deep] = tones[number % 3];
    const float shift = float(number) * 2.1f, foot = ridge - 156;
    const auto high = [&](float x) { return ridge + 10 * std::sin(x * .011f + shift); };
    Path ground{{half, foot}, {-half, foot}};
    for (float x = -half; x <= half; x += 6)
        ground.push_back({x, high(x)});
    p.area(ground, along({0, ridge}, {0, foot}, {lit, deep, mist}));
    for (float x = -half; x < half; x += 40) // the evening light
        p.stroke({{x, high(x) - 1}, {x + 20, high(x + 20) - 1}, {x + 40, high(x + 40) - 1}}, 3, Paint(0xffd8b0u, .45f));
    Luck next{unsigned(number) * 17 + 3};
    for (int i = 0; i < 16; ++i)
        kit::tuft(p, {next(-310, 310), ridge - next(20, 130)}, next(6, 12), mix(Paint(lit), white, next(0, .25f)));
}

// The next one covers its foot.
void hill(const Thing& t) { slope(t.pen, t.half.x, t.half.y - 14, std::max(t.number, 0)); }

// The flag of an order, with its pole. Number: the colour of the badge; 8: it waits for an order; from 10 on: the
// player's own order.
void flag(const Thing& t) {
    const Pen& p = t.pen;
    const float top = t.half.y - 8, mast = -30;
    kit::pool(p, {mast, -top}, 40, dark.with(.4f));
    p.fill(plank({mast, -top}, {mast, top}, 6, 5), {0xc8986cu, 1.3f, .8f, 3});
    p.fill(oval({mast, top}, 5, 5), {gold, 1.2f, .9f, 3});
    const Path cloth = curve({{mast, top - 4}, {mast, top - 4}, {2, top - 1}, {38, top - 6}, {38, top - 6},
        {31, top - 25}, {38, top - 45}, {38, top - 45}, {2, top - 40}, {mast, top - 44}, {mast, top - 44}});
    const bool own = t.number >= 10;
    const Paint color = t.number == 8 ? Paint(0x60708cu) : orderCloth(t.number % 10);
    if (own) p.light().glow({4, top - 24}, 44, Paint(0xffd060u, .9f));
    p.fill(cloth, {own ? gold : color, 1.6f, .8f, 8});
    if (own) p.moved({4, top - 23}, 0, {.84f, .76f}).moved({-4, 23 - top}).fill(cloth, {color, .8f, .6f, 7});
}

// --- the tower ---

struct Tower {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    float lintel = p.high().y - 110, sill = p.low().y + 172; // of its opening

    void valley() const {
        p.area(kit::whole(p), along({0, lintel}, {0, lintel - 110}, {0x2c3c84u, 0x7c78bcu, 0xf4b0a0u}));
        kit::stars(p, lintel - 70, 60, 31);
        p.area(box(low, {high.x, lintel - 90}), mist, mist, 0, 1);
        kit::sideBySide(p, 640, [&](const Pen& in, int piece) { // in the middle lies the list of the lands
            Luck next{unsigned(piece + 40)};
            for (int i = 0; piece && lintel - 142.f * float(i) > sill; ++i) {
                const float ridge = lintel - 52 - 142 * float(i), x = next(-220, 220);
                if (i % 3 == 1) kit::castle(in, {x, ridge}, next(60, 90), 0x586c98u, unsigned(i));
                slope(in, 330, ridge, i + std::abs(piece));
                for (int k = 0; k < 5; ++k)
                    kit::tree(in, {next(-290, 290), ridge - next(30, 110)}, next(40, 64), kit::Fir, 0x3c6878u);
            }
        });
    }
    void beams() const {
        p.fill(box({low.x, lintel}, high), {0x5c3c48u, 1.6f, .5f, 12});
        for (float y = lintel + 44; y < high.y; y += 40)
            p.stroke({{low.x, y}, {high.x, y}}, 2, Paint(0x3c2434u, .7f));
        p.area(box(low, {high.x, sill}), along({0, sill}, {0, low.y}, {0xa87450u, 0x643c40u}));
        kit::sideBySide(p, 640, [&](const Pen& in, int) {
            for (float x = -312; x < 320; x += 48)
                in.stroke({{x, sill}, {x, low.y}}, 2, Paint(0x4c2c34u, .6f));
        });
        for (float x : {-960.f, -338.f, 338.f, 960.f}) // beside the usual window
            p.fill(plank({x, low.y}, {x, high.y}, 22, 22), {0x8c5c44u, 1.8f, .7f, 9});
        p.fill(slab({low.x, lintel - 4}, {high.x, lintel + 20}, 4), {0xb8865cu, 1.8f, .8f, 7});
        p.fill(slab({low.x, sill - 20}, {high.x, sill + 4}, 4), {0xc8986cu, 1.8f, .8f, 7});
    }
    void lamp() const {
        p.light().glow({90, lintel + 44}, 150, Paint(0xffb060u, .35f));
        p.stroke({{90, high.y}, {90, lintel + 84}}, 4, 0x3c2434u);
        kit::lantern(p, {90, lintel + 88}, 56);
    }
    void telescope() const {
        const Pen eye = p.moved({-168, low.y + 22});
        for (float x : {-26.f, 0.f, 26.f})
            eye.fill(plank({x, 0}, {0, 84}, 6, 5), {wood, 1.2f, .7f, 3});
        const Pen tube = eye.moved({0, 92}, 32);
        tube.fill(slab({-44, -10}, {4, 10}, 3), {0x4c5c94u, 1.5f, .8f, 6});
        tube.fill(slab({0, -13}, {58, 13}, 3), {0x5c74b8u, 1.5f, .8f, 7});
        for (float x : {-46.f, 0.f, 54.f})
            tube.fill(slab({x - 4, -15}, {x + 5, 15}, 2), {gold, 1.2f, .9f, 3});
    }
};

void lookout(const Thing& t) {
    const Tower tower{t.pen};
    tower.valley();
    tower.beams();
    tower.lamp();
    tower.telescope();
}

constexpr Kind things[] = {{"lookout", lookout, Kind::Endless}, {"lookoutHill", hill, Kind::Layer},
    {"lookoutFlag", flag, Kind::Layer}};
} // namespace

FeatureArt LookoutArt() { return {.things = things}; }
