// Paints the title screen, a hill with an old banner in the last hour of the night and the first of the day, and the
// plain on which a role is created.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

struct Hour {
    Paint top, middle, low; // the sky
    Paint far, near, meadow, shade, rim;
    int stars;
};
const Hour night{0x090c2cu, 0x2a2a6cu, 0x7c5c9cu, 0x544a90u, 0x38357cu, 0x2c2f66u, 0x0f122eu, 0x7c86c8u, 150};
const Hour dawn{0x33408eu, 0xb46c9cu, 0xffc880u, 0xc88498u, 0x7c5c92u, 0x5c5484u, 0x1e1a40u, 0xffd090u, 24};

float crest(float x) { return -118 + 46 * std::cos((x - 90) * .0066f) + 3 * std::sin(x * .05f); }

// The area below a line that runs from edge to edge.
template <class High> Path under(const Pen& p, High high) {
    Path out{p.low() - Vec2{9, 9}};
    for (float x = p.low().x - 9; x < p.high().x + 12; x += 8)
        out.push_back({x, high(x)});
    out.push_back({p.high().x + 12, p.low().y - 9});
    return out;
}

void wayUp(const Pen& p, const Hour& h) { // the path over the meadow to the banner
    Path left, right;
    for (float k = 0; k <= 1.001f; k += .05f) {
        const float y = -560 + 470 * k, x = -150 + 250 * k + 70 * std::sin(k * 5.4f), half = 70 * (1 - k) * (1 - k) + 7;
        left.push_back({x - half, y});
        right.push_back({x + half, y});
    }
    left.insert(left.end(), right.rbegin(), right.rend());
    p.area(left,
        along({0, -80}, {0, -420}, {mix(h.rim, h.meadow, .35f).with(.75f), mix(h.meadow, h.shade, .4f).with(.5f)}));
}

void fire(const Pen& p, Vec2 at) {
    kit::pool(p.light(), at, 330, Paint(0xff9a40u, .5f));
    for (float turn : {-24.f, 24.f})
        p.moved(at + Vec2{0, 5}, turn).fill(limb({-20, 0}, {20, 0}, 5, 4), {wood, 1.2f, .8f, 4});
    p.light().glow(at + Vec2{0, 20}, 100, Paint(0xff9a40u, .6f));
    p.area(curve({{at.x + 2, at.y + 52}, {at.x + 2, at.y + 52}, {at.x - 15, at.y + 24}, {at.x - 12, at.y + 5}, at,
               {at.x + 12, at.y + 5}, {at.x + 15, at.y + 22}}),
        along(at + Vec2{0, 52}, at, {0xff6a28u, 0xff9a34u, 0xffd060u}));
    p.area(curve({{at.x, at.y + 32}, {at.x, at.y + 32}, {at.x - 7, at.y + 15}, at + Vec2{0, 2}, {at.x + 7, at.y + 14}}),
        along(at + Vec2{0, 32}, at, {0xffd060u, 0xfffbdcu}));
}

void hill(const Thing& t) { // t.number: 0 for night, 1 for dawn
    const Pen& p = t.pen;
    const bool day = t.number == 1;
    const Hour& h = day ? dawn : night;
    const Vec2 sun{-96, 26};
    p.area(kit::whole(p),
        along({0, 540}, {0, 0}, {h.top, mix(h.top, h.middle, .5f), h.middle, mix(h.middle, h.low, .6f), h.low}));
    kit::stars(p, 130, h.stars, 21);
    if (day) {
        kit::rays(p, sun, 620, 18, Paint(0xffd890u, .2f));
        kit::sun(p, sun, 62, kit::daylight);
    } else {
        p.moved(sun, 0, {1, .42f}).glow({0, 0}, 330, Paint(0xffb890u, .5f)); // the first light in the east
    }
    const Paint lit = mix(h.low, white, .25f);
    kit::cloud(p, {-226, 214}, 170, mix(h.middle, lit, .5f).with(.8f));
    kit::cloud(p, {236, 250}, 210, mix(h.middle, lit, .35f).with(.8f));
    kit::cloud(p, {40, 128}, 130, lit.with(.6f));
    kit::hills(p, 26, 44, 5, h.far, mix(h.far, h.low, .5f));
    kit::castle(p, {-214, 4}, 104, mix(h.far, h.near, .7f), 4); // the old royal town in the distance
    kit::hills(p, -34, 30, 9, h.near, mix(h.near, h.low, .35f));
    Luck next{12};
    for (int i = 0; i < 26; ++i) { // lamps of the villages
        const Vec2 at{next(-320, 60), next(-84, -46)};
        p.light().glow(at, 10, Paint(0xffb050u, .8f));
        p.fill(oval(at, 1.6f, 2.1f), {0xffefb8u, 0, 0});
    }
    for (float x = p.low().x; x < p.high().x; x += 34)
        if (std::abs(x - 90) > 120)
            kit::tree(p, {x + next(-9, 9), crest(x) - 8}, next(46, 92), kit::Fir, mix(h.near, h.shade, next(.3f, .6f)));
    p.area(under(p, crest), along({0, -70}, {0, -420}, {h.meadow, mix(h.meadow, h.shade, .7f), h.shade}));
    wayUp(p, h);
    for (float x = p.low().x; x < p.high().x; x += 5) { // light on the upper edge of the grass
        const float y = crest(x), high = next(6, 15);
        p.fill({{x - 1.8f, y - 5}, {x + next(-4, 5), y + high}, {x + 1.8f, y - 5}},
            {mix(h.meadow, h.rim, next(.2f, .9f)), 0, 0});
    }
    kit::sideBySide(p, 640, [&](const Pen& in, int) {
        for (int i = 0; i < 70; ++i) {
            const Vec2 at{next(-320, 320), next(-520, -140)};
            kit::tuft(in, at, 10 - at.y * .03f, mix(h.shade, h.meadow, next(.3f, .9f)).with(.8f));
        }
    });
    fire(p, {-14, crest(-14) - 30});
}

// --- the plain at night, with the hill on which the five classes stand ---

float ridge(float x) { return 250 + 16 * std::cos(x * .0075f) + 2 * std::sin(x * .06f); }

void plain(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 moon{0, 356};
    p.area(kit::whole(p), along({0, 560}, {0, 210}, {0x0b0f34u, 0x262c70u, 0x5a5ab0u}));
    kit::stars(p, 280, 130, 8);
    p.glow(moon, 330, Paint(0xa8a8f0u, .5f));
    kit::sun(p, moon, 168, kit::moonlight);
    p.area(under(p, ridge), along({0, 262}, {0, -420}, {0x48549cu, 0x303a7cu, 0x1a2052u, 0x0e1230u}));
    Path way;
    for (float k = 0; k <= 1.001f; k += .05f)
        way.push_back({-70 * k * k - 12 * (1 - k) - 64 * k, 264 - 494 * k});
    for (float k = 1; k >= -.001f; k -= .05f)
        way.push_back({-70 * k * k + 12 * (1 - k) + 64 * k, 264 - 494 * k});
    p.area(way, along({0, 264}, {0, -230}, {Paint(0xa8b0e8u, .6f), Paint(0x8088c8u, 0)}));
    Luck next{31};
    for (float x = p.low().x; x < p.high().x; x += 5)
        p.fill({{x - 1.6f, ridge(x) - 5}, {x + next(-4, 4), ridge(x) + next(4, 12)}, {x + 1.6f, ridge(x) - 5}},
            {mix(Paint(0x48549cu), Paint(0xc0c8f4u), next(.1f, .8f)), 0, 0});
    kit::sideBySide(p, 640, [&](const Pen& in, int) {
        for (int i = 0; i < 120; ++i) {
            const Vec2 at{next(-320, 320), next(-540, 200)};
            kit::tuft(in, at, 13 - at.y * .022f, mix(Paint(0x161c48u), Paint(0x4a58a0u), next(.1f, .8f)).with(.7f));
        }
    });
    for (int i = 0; i < 26; ++i) { // fireflies
        const Vec2 at{next(-310, 310), next(-300, 190)};
        p.light().glow(at, next(7, 15), Paint(0xffd870u, .7f));
        p.fill(oval(at, 1.6f, 1.6f), {0xfff6c8u, 0, 0});
    }
    kit::pool(p.light(), {-150, -200}, 400, Paint(0xa8b4f8u, .55f));
}

constexpr Kind things[] = {{"titleHill", hill, Kind::Endless}, {"titlePlain", plain, Kind::Endless}};
} // namespace

FeatureArt TitleArt() { return {.things = things}; }
