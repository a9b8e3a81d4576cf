// The post office: a wall of pigeonholes, and the counter with today's letters.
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
                p.fill(
                    {foot, foot + Vec2{next(-2, 3), next(20, 31)}, foot + Vec2{11, next(20, 31)}, foot + Vec2{10, 0}},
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

void parcel(const Pen& p, Vec2 size, Paint paper) { // seen from above, like the letters
    p.moved({4, -8}).fill(slab(size * -1, size, 6), {dark.with(.36f), 0, 0});
    p.fill(slab(size * -1, size, 6), {paper, 1.8f, .7f, 14});
    p.fill(box({-size.x, -4}, {size.x, 4}), {0xf0e0b8u, 1.1f, .6f, 2});
    p.fill(box({-4, -size.y}, {4, size.y}), {0xf0e0b8u, 1.1f, .6f, 2});
    for (float side : {-1.f, 1.f})
        p.moved({side * 13, 6}, side * 24).fill(oval({0, 0}, 14, 8), {0xf0e0b8u, 1.3f, .7f, 3}, oval({0, 0}, 7, 3));
}

void counter(const Thing& t) { // from its edge before the clerk down to the player
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    p.area(box({-w, -h}, {w, h}), along({0, h}, {0, -h}, {0xa8684cu, 0x8c4c3cu, 0x5c3034u}));
    Luck next{6};
    for (float x = -w; x < w; x += 112) { // boards
        p.stroke({{x, -h}, {x, h}}, 2.4f, dark.with(.3f));
        for (int i = 0; i < 7; ++i) {
            const Vec2 at{x + next(12, 96), next(-h, h - 90)};
            p.stroke({at, at + Vec2{next(-2, 2), next(40, 130)}}, 1.6f, Paint(0x4c2428u, .22f));
        }
    }
    kit::sideBySide(p, 640, [&](const Pen& in, int number) { // a wide window shows what else is to be sent
        if (!number) return;
        for (int i = 0; i < 7; ++i) {
            const Vec2 at{next(-270, 270), h - 130 - 118 * float(i)}, size{next(40, 78), next(30, 48)};
            parcel(in.moved(at, next(-24, 24)), size, hue(next(16, 44), next(.3f, .5f), next(.62f, .84f)));
        }
    });
    p.light().glow({0, h - 60}, 420, Paint(0xffb868u, .3f));
    p.fill(slab({-w - 9, h - 16}, {w + 9, h}, 4), {0xe0a068u, 1.4f, .8f, 5});
    p.area(box({-w, h - 30}, {w, h - 16}), dark.with(0), dark.with(.4f), h - 30, h - 16);
}

// --- a letter on the counter ---

enum Letter { Sealed = 1, Opened, Read }; // its number

void letter(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x - 9, h = t.half.y - 9, flap = 34; // flap: where its point lies
    const Paint paper = t.number == Read ? Paint(0xc8b8acu) : Paint(0xfff0d4u), fold = mix(paper, 0xa87850u, .4f);
    p.moved({3, -6}).fill(slab({-w, -h}, {w, h - 22}, 8), {dark.with(.36f), 0, 0});
    if (t.number == Sealed) {
        p.fill(slab({-w, -h}, {w, h - 4}, 8), {paper, 1.8f, .6f, 12});
        p.fill(curve({{-w + 3, h - 6}, {-w + 3, h - 6}, {-w * .4f, h * .46f}, {0, flap}, {w * .4f, h * .46f},
                   {w - 3, h - 6}, {w - 3, h - 6}}),
            {mix(paper, white, .4f), 1.5f, .6f, 9});
        const Pen wax = p.moved({0, flap + 7});
        wax.fill(kit::leafy({0, 0}, 24, 22, 8, 9), {0xc8343cu, 1.6f, .9f, 7});
        wax.fill(oval({0, 0}, 14.5f, 14), {0xa82430u, .8f, .5f, 4});
        kit::sign(wax, {0, 0}, 9, kit::Sun, 0xf08070u);
        return;
    }
    p.fill({{-w + 4, h - 40}, {-w * .3f, h - 3}, {w * .3f, h - 3}, {w - 4, h - 40}}, {fold, 1.5f, .5f, 9}); // the flap
    if (t.number == Opened) {
        p.fill(slab({-w + 22, -h + 20}, {w - 22, h - 10}, 4), {0xfffcf0u, 1.3f, .4f, 9});
        for (float y : {h - 24, h - 36})
            p.stroke({{-w + 40, y}, {w - (y > h - 30 ? 40.f : 90.f), y}}, 2.4f, Paint(0xb8a088u, .7f));
    }
    p.fill({{-w, -h}, {-w, h - 40}, {0, flap + 4}, {w, h - 40}, {w, -h}}, {paper, 1.7f, .6f, 12});
}

constexpr Kind things[] = {
    {"postOffice", office, Kind::Endless},
    {"postCounter", counter, Kind::Layer},
    {"postLetter", letter, Kind::Layer},
};
} // namespace

FeatureArt MailArt() { return {.things = things}; }
