// The post office: a wall of pigeonholes, and the counter.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void office(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 high = p.high() + Vec2{9, 9};
    const Paint board(0x7c4438u), hole(0x3a1c24u);
    p.area(kit::whole(p), along({0, 568}, {0, 230}, {0x4a2430u, 0x8c4c40u}));
    Luck next{44};
    constexpr float wide = 64, tall = 44;
    const float more = std::ceil(std::max(0.f, t.half.x - 330) / wide); // shelves on each side in a wider window
    for (float y = 246; y < high.y; y += tall)
        for (float x = -352 - wide * more; x < 340 + wide * more; x += wide) {
            const Vec2 at{x, y};
            p.fill(box(at + Vec2{3, 3}, at + Vec2{wide - 3, tall - 3}), {hole, 0, 0});
            p.area(box(at + Vec2{3, tall - 12}, at + Vec2{wide - 3, tall - 3}), dark.with(.6f), dark.with(0),
                y + tall - 12, y + tall - 3);
            const int letters = int(next(0, 4.6f));
            for (int i = 0; i < letters; ++i) {
                const Vec2 foot = at + Vec2{9 + 12 * float(i) + next(0, 3), 4};
                const Paint paper[] = {0xfff2dcu, 0xf4d8c0u, 0xd8e4f8u, 0xffe4a8u};
                p.fill({foot, foot + Vec2{next(-2, 3), next(20, 31)}, foot + Vec2{11, next(20, 31)},
                           foot + Vec2{10, 0}},
                    {paper[int(next(0, 3.99f))], .8f, .4f, 3});
            }
            p.fill(box(at, at + Vec2{wide, 4}), {board, .8f, .7f, 2});
            p.fill(box(at, at + Vec2{4, tall}), {board, .8f, .7f, 2});
        }
    p.area(kit::whole(p),
        outwards({60, 330}, 420, {Paint(0xffb860u, .22f), Paint(0x2a1430u, .1f), Paint(0x1c0c28u, .62f)}));
    const Pen sack = p.moved({-250, 262}); // today's mail
    sack.fill(curve({{-58, -20}, {-64, 26}, {-34, 62}, {0, 68}, {36, 60}, {62, 24}, {56, -20}}),
        {0xd8b080u, 1.5f, .9f, 16});
    for (auto [x, turn] : {std::pair{-26.f, 18.f}, {4.f, -8.f}, {30.f, -26.f}}) {
        const Pen one = sack.moved({x, 70}, turn);
        one.fill(box({-19, -13}, {19, 13}), {0xfff6e4u, 1.2f, .5f, 4});
        one.stroke({{-19, 13}, {0, -1}, {19, 13}}, 1.6f, Paint(0xb89878u));
        one.fill(oval({0, -1}, 4.4f, 4.4f), {0xd8403cu, .8f, .6f, 2});
    }
    sack.band({{-40, 54}, {0, 60}, {42, 52}}, 7, {0xa06c40u, 1, .7f});
}

void counter(const Thing& t) { // in front of the clerk
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    p.fill(box({-w, -h}, {w, h - 12}), {0x8c4c38u, 1.2f, .7f, 10});
    for (float x = -w + 30; x < w; x += 106)
        p.fill(slab({x, -h + 6}, {x + 92, h - 20}, 4), {0xa05c40u, 1, .6f, 6});
    p.fill(slab({-w - 9, h - 15}, {w + 9, h}, 4), {0xd89860u, 1.4f, .8f, 5});
}

constexpr Kind things[] = {{"postOffice", office, Kind::Endless}, {"postCounter", counter, Kind::Layer}};
} // namespace

FeatureArt MailArt() { return {.things = things}; }
