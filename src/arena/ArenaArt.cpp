// What players stand on who wait for an opponent.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

struct Stone {
    Paint side, top, trim, inset;
};

void drum(const Thing& t) { // 150 by 100: name and power stand in its front. number: 1 marble, 2 plain rock, 3 gold
    static const Stone stones[] = {{0xa79cc4u, 0xe6ddecu, 0xe0b465u, Paint(0x2a2a58u, .86f)},
        {0x5d648eu, 0x8288b2u, 0x8d92c4u, Paint(0x181c3cu, .8f)},
        {0xe2a23cu, 0xfff3c4u, 0xffe08au, Paint(0x5a2a12u, .88f)}};
    const Stone& s = stones[std::clamp(t.number, 1, 3) - 1];
    const Pen p = t.pen.moved({0, 8}, 0, {.64f, .64f});
    p.moved({0, -46}, 0, {1, .2f}).glow({0, 0}, 90, Paint(0x0a0c20u, .8f));
    p.fill(curve({{-74, 24}, {-74, 24}, {-70, -40}, {-70, -40}, {0, -50}, {70, -40}, {70, -40}, {74, 24}, {74, 24}}),
        {s.side, 1, .6f, 16});
    p.fill(slab({-67, -44}, {67, 5}, 9), {s.inset, 0, 0});
    p.fill(oval({0, 25}, 78, 19), {s.trim, 1, .7f, 5});
    p.fill(oval({0, 27}, 71, 15), {s.top, 0, .3f, 10});
    if (t.number == 2) {
        p.stroke({{-30, 38}, {-22, 30}, {-34, 22}}, 1.8f, dark.with(.4f));
        p.stroke({{44, 36}, {38, 27}, {46, 18}}, 1.6f, dark.with(.35f));
    }
    if (t.number == 3) p.moved({0, 27}, 0, {1, .24f}).light().glow({0, 0}, 66, white.with(.7f));
}

void change(const Thing& t) { // of a place. number: 1 won, 2 lost
    const Pen p = t.pen.moved({0, 0}, 0, {1, t.number == 2 ? -1.f : 1.f});
    const Paint color = t.number == 2 ? 0xd8443cu : 0x4fb85eu;
    for (float y : {-26.f, 6.f})
        p.fill({{-38, y - 10}, {0, y + 26}, {38, y - 10}, {38, y - 28}, {0, y + 6}, {-38, y - 28}},
            {color, 1, .6f, 12});
}

constexpr Kind things[] = {
    {"drum", drum},
    {"placeChange", change},
};
} // namespace

FeatureArt ArenaArt() { return {.things = things}; }
