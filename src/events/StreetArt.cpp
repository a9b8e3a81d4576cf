// The street of events at night. The number in a booth's picture name is the hue of its colour.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
Paint cloth(const Thing& t) { return hue(float(std::max(0, t.number)), .7f, .86f); }

// The background behind the booths: sky, stars and lit roofs.
void street(const Thing& t) {
    const Pen& p = t.pen;
    const float left = -t.half.x, right = t.half.x, top = t.half.y, low = -t.half.y;
    p.area(box({left, low}, {right, top}), along({0, top}, {0, low}, {0x181440u, 0x3a2260u, 0x6a3a78u}));
    kit::stars(p, low + 60, 110, 5, .8f);
    Luck next{5};
    for (float x = left; x < right + 30; x += 46) {
        const float at = x + next(-8, 8), high = next(34, 66);
        const Paint wall = mix(Paint(0x2c1f58u), Paint(0x402a68u), next(0, 1));
        p.fill({{at - 24, low}, {at - 24, low + high}, {at, low + high + 18}, {at + 24, low + high}, {at + 24, low}},
            {wall, 0, .2f});
        for (float k : {-9.f, 9.f})
            p.fill(box({at + k - 3, low + high - 14}, {at + k + 3, low + high - 5}),
                {Paint(0xffcf70u, next(.3f, .9f)), 0, 0});
    }
}

// The awning of the chosen booth, which continues over the whole width of its page.
void awning(const Thing& t) {
    const Pen& p = t.pen;
    const float half = t.half.x, top = t.half.y;
    constexpr float each = 48;
    p.area(box({-half, -t.half.y}, {half, top - 24}), dark.with(0), dark.with(.5f), -t.half.y, top - 24);
    kit::awning(p, {-half, top - 44}, {half, top - 6}, int(std::round(2 * half / each)), cloth(t));
    p.fill(slab({-half - 6, top - 16}, {half + 6, top - 2}, 4), {0xffcf64u, 1.8f, .9f, 5});
}

void shut(const Thing& t) { kit::stall(t.pen, {0, -49}, 98, cloth(t), false); }
void open(const Thing& t) { kit::stall(t.pen, {0, -49}, 98, cloth(t), true); }

// The inside of a booth: boards and shelves in its colour, lanterns, and a rug on the floor.
void inside(const Thing& t) {
    const Pen& p = t.pen;
    const float h = float(std::max(0, t.number)), left = p.low().x - 4, right = p.high().x + 4, top = p.high().y + 4,
                foot = p.low().y - 4, floor = -250;
    p.area(box({left, floor}, {right, top}),
        along({0, 340}, {0, floor}, {hue(h, .62f, .3f), hue(h, .56f, .5f), hue(h, .6f, .4f)}));
    for (float x = left; x < right; x += 46) {
        p.stroke({{x, floor}, {x, top}}, 2.4f, hue(h, .7f, .2f).with(.5f));
        p.stroke({{x + 2.6f, floor}, {x + 2.6f, top}}, 1.2f, white.with(.1f));
    }
    p.light().glow({0, 240}, 330, Paint(0xffb860u, .5f));
    for (float y : {246.f, 150.f, 50.f, -50.f, -150.f}) {
        kit::shelf(p, {-316, y}, 176, unsigned(h + y + 500));
        kit::shelf(p, {140, y}, 176, unsigned(h + y + 900));
    }
    p.area(box({left, foot}, {right, floor}), along({0, floor}, {0, -568}, {0x9a6044u, 0x4a2838u}));
    for (int i = -8; i <= 8; ++i)
        p.stroke({{float(i) * 44, floor}, {float(i) * 92, foot}}, 2, Paint(0x3c1c2cu, .5f));
    p.fill(oval({0, -420}, 280, 76), {hue(h, .6f, .62f), 2, .5f, 16});
    p.fill(oval({0, -420}, 250, 64), {hue(h, .5f, .78f), 1, .3f, 16});
    for (float x : {-236.f, 236.f})
        kit::lantern(p, {x, 350}, 82);
}

constexpr Kind things[] = {
    {"boothStreet", street, Kind::Layer},
    {"boothAwning", awning, Kind::Layer},
    {"boothShut", shut},
    {"boothOpen", open},
    {"boothInside", inside, Kind::Endless},
};
} // namespace

FeatureArt StreetArt() { return {.things = things}; }
