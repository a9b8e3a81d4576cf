// The road up the mountain on the page of targets, in stretches, and what stands beside it. The number of a picture is
// odd if its stretch leads to the left.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint snow(0xf4f8ffu), rock(0x8c94b8u);

Pen turned(const Thing& t) { return t.number % 2 ? t.pen.moved({0, 0}, 0, {-1, 1}) : t.pen; }

constexpr float bend = 262, from = -22, to = 2, upTo = 108; // heights of both ends, and where the next stretch begins
constexpr float wide = 24;

Vec2 onRoad(float part) { return {bend * (2 * part - 1), from + (to - from) * part}; }

Path wayUp() { // along the slope, then round a bend up to the next stretch
    Path way{onRoad(0), onRoad(.5f), onRoad(.97f)};
    constexpr float half = 3.1416f;
    for (float turn = 0; turn <= half + .01f; turn += half / 16)
        way.push_back(Vec2{bend, (to + upTo) / 2} + Vec2{40 * std::sin(turn), (to - upTo) / 2 * std::cos(turn)});
    return way;
}

Path ribbon(const Path& way, float wide) {
    Path one, other;
    for (size_t i = 0; i < way.size(); ++i) {
        const Vec2 along = way[std::min(i + 1, way.size() - 1)] - way[i ? i - 1 : 0];
        const Vec2 aside = Vec2{-along.y, along.x} * (wide / 2 / std::hypot(along.x, along.y));
        one.push_back(way[i] + aside);
        other.push_back(way[i] - aside);
    }
    one.insert(one.end(), other.rbegin(), other.rend());
    return one;
}

void wall(const Pen& p, const Path& way, Paint color) { // of stones, below the road
    Luck next{4};
    float since = 0;
    for (size_t i = 1; i < way.size(); ++i) {
        const Vec2 step = way[i] - way[i - 1];
        const float length = std::hypot(step.x, step.y);
        for (; since < length; since += 15) {
            const Vec2 at = way[i - 1] + step * (since / length) - Vec2{0, wide / 2 + 1};
            p.fill(slab(at - Vec2{8, 8}, at + Vec2{8, 6}, 4), {mix(color, white, next(0, .22f)), 1.1f, .7f, 4});
        }
        since -= length;
    }
}

void snowman(const Pen& p) {
    for (auto [y, r] : {std::pair{9.f, 13.f}, {27.f, 9.f}})
        p.fill(oval({0, y}, r, r * .94f), {snow, 1.1f, .6f, 6});
    p.fill({{1, 28}, {-12, 26}, {1, 24}}, {0xf08c3cu, .8f, .5f, 2});
    for (float x : {-3.f, 4.f})
        p.fill(oval({x, 31}, 1.4f, 1.6f), {dark, 0, 0});
    for (auto [w, y] : {std::pair{8.f, 34.f}, {5.f, 37.f}}) // its hat
        p.fill(box({-w, y}, {w, y + 13 - w}), {0x4c5880u, .8f, .5f, 2});
}

void growth(const Pen& p, int zone) { // behind the road
    if (zone == 0) {
        kit::tree(p, {-150, -8}, 56, kit::Fir, 0xa8c4e0u, white);
        kit::tree(p, {-118, -6}, 42, kit::Fir, 0xbcd4ecu, white);
        snowman(p.moved({84, 4}));
    } else if (zone == 1) {
        kit::tree(p, {-150, -8}, 60, kit::Fir, 0x4c8478u);
        kit::tree(p, {-112, -6}, 46, kit::Fir, 0x5c9480u);
        p.fill(kit::leafy({-20, 4}, 26, 15, 4, 9), {rock, 1.1f, .7f, 8});
    } else {
        kit::tree(p, {-116, -6}, 62, kit::Leaves, 0x6cac5cu);
        kit::bush(p, {-64, -2}, 44, 0x5ca45cu);
        kit::tree(p, {-16, 0}, 48, kit::Fir, 0x4c9068u);
    }
}

void road(const Thing& t) { // number / 2 is the zone: snow, rock, grass
    const Pen p = turned(t).moved({0, -40});
    const int zone = t.number / 2;
    growth(p, zone);
    const Paint stones[] = {0xa0b0d4u, 0x8088acu, 0x8c8c88u}, body[] = {0xf0ecf0u, 0xe8d8c0u, 0xf0d8a8u};
    const Path way = wayUp();
    wall(p, way, stones[zone]);
    p.fill(oval(onRoad(0), wide / 2, wide / 2 + 1), {body[zone], 1.2f, .6f, 5});
    p.fill(ribbon(way, wide + 3), {mix(stones[zone], dark, .6f), 0, 0});
    p.fill(ribbon(way, wide), {body[zone], 0, .6f, 5});
}

void trail(const Thing& t) { // number / 2: how much of it has been walked, in twentieths
    const Pen p = turned(t);
    constexpr int steps = 20;
    constexpr float gifts = .6f; // who reaches them has reached the flag
    const int walked = t.number / 2;
    const float end = walked == steps ? .99f : gifts * float(walked) / steps;
    const Paint trodden = 0xffc840u;
    auto place = [](float part) { return onRoad(part) - Vec2{0, from}; };
    if (walked) p.fill(limb(place(.02f), place(end), 15, 15), {trodden, .9f, .8f, 6});
    constexpr float apart = .028f;
    for (float part = apart; part < .98f; part += apart)
        p.fill(oval(place(part) + Vec2{0, int(part / apart) % 2 ? 3.f : -3.f}, 4, 2),
            {part < end ? mix(trodden, Paint(0x803c00u), .6f) : Paint(0x8c7868u, .6f), 0, 0});
}

const Paint cloths[] = {0xe8584cu, 0x4c8ce8u, 0x58b868u, 0xa070e0u, 0xf08c3cu};
void pole(const Pen& p, float foot, float top) { p.fill(plank({0, foot}, {0, top}, 5, 4), {wood, 1, .6f, 2}); }

void flag(const Thing& t) {
    const Pen p = turned(t);
    const float top = t.half.y - 6;
    pole(p, 4 - t.half.y, top);
    p.fill(curve({{2, top - 2}, {2, top - 2}, {16, top + 1}, {34, top - 5}, {34, top - 5}, {28, top - 17},
               {34, top - 31}, {34, top - 31}, {16, top - 26}, {2, top - 30}, {2, top - 30}}),
        {cloths[t.number / 2 % 5], 1.2f, .7f, 5});
    kit::sign(p, {15, top - 15}, 8, kit::Sun);
}

void rolledFlag(const Thing& t) {
    const Pen p = turned(t);
    const float top = t.half.y - 6;
    pole(p, 4 - t.half.y, top);
    p.fill(limb({5, top - 6}, {4, top - 34}, 8, 5), {mix(cloths[t.number / 2 % 5], rock, .35f), 1, .6f, 4});
    p.stroke({{0, top - 16}, {9, top - 17}}, 2, white);
}

void camp(const Thing& t) { // from here everybody sets out
    const Pen& p = t.pen;
    kit::pool(p, {-56, -44}, 170, dark.with(.3f));
    p.fill({{-132, -46}, {-62, 52}, {22, -46}}, {0x3f66d8u, 1.6f, .9f, 14});            // a tent
    p.fill({{-92, -46}, {-62, 52}, {-34, -46}}, {0x24305cu, 1.2f, .5f, 8});             // its entrance
    p.fill({{-34, -46}, {-62, 52}, {-22, -18}, {-14, -46}}, {0x6c90f0u, 1.2f, .8f, 6}); // the cloth is folded back
    kit::lantern(p, {-62, 24}, 30);
    kit::pool(p.light(), {84, -50}, 150, Paint(0xffb050u, .6f)); // a fire
    for (float side : {-1.f, 1.f})
        p.fill(limb({84 - side * 24, -54}, {84 + side * 18, -44}, 6, 6), {wood, 1.2f, .7f, 3});
    for (auto [size, color] : {std::pair{1.f, 0xf0742cu}, {.7f, 0xffb03cu}, {.4f, 0xfff0a0u}})
        p.moved({84, -50}, 0, {size, size})
            .fill(curve({{-18, 0}, {-21, 16}, {-12, 34}, {-11, 22}, {2, 54}, {2, 54}, {8, 30}, {14, 38}, {20, 14},
                      {16, 0}}),
                {color, size == 1 ? 1.2f : 0, .3f, 6});
    p.fill(limb({26, -62}, {54, -70}, 8, 8), {0x9c6c48u, 1.3f, .7f, 4}); // to sit on
    p.fill(limb({116, -70}, {144, -62}, 8, 8), {0x9c6c48u, 1.3f, .7f, 4});
    for (int i = 0; i < 5; ++i) // smoke
        p.glow({86 + 7 * std::sin(float(i) * 1.7f), 14 + 13 * float(i)}, 9 + 2.6f * float(i),
            white.with(.5f - .08f * float(i)));
}

constexpr Kind things[] = {{"targetRoad", road, Kind::Layer}, {"targetTrail", trail, Kind::Layer},
    {"targetFlag", flag, Kind::Layer}, {"targetRolled", rolledFlag, Kind::Layer}, {"targetCamp", camp, Kind::Layer}};
} // namespace

FeatureArt RoadUpArt() { return {.things = things}; }
