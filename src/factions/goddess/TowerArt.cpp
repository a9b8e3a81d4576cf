// The tower of the boss hunt, storey by storey, without its front wall.
#include "engine/paint/feature.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;
constexpr float outer = 262, inner = 226, floorHigh = 34; // outer, inner: half widths

struct Zone { // the look of ten floors
    unsigned stone, wall, glow;
};
constexpr Zone zones[] = {{0xa08c9c, 0x5c4a6c, 0xffb060}, {0x8aa07c, 0x41584c, 0xd0f080},
    {0x8c9cc4, 0x3c4a7c, 0x8cd0ff}, {0xb88074, 0x682c3c, 0xff8040}, {0xb49cd8, 0x48347c, 0xd8a0ff}};
const Zone& zoneOf(int number) { return zones[std::clamp(number, 1, 5) - 1]; }

void slabOf(const Pen& p, float y, Paint stone, float wide = outer + 14) {
    p.fill(slab({-wide, y}, {wide, y + floorHigh - 10}, 4), {mix(stone, dark, .15f), 1.4f, .8f, 8});
    p.fill(slab({-wide - 8, y + floorHigh - 12}, {wide + 8, y + floorHigh}, 4),
        {mix(stone, white, .22f), 1.4f, .9f, 6});
}

void walls(const Pen& p, float low, float high, const Zone& z) {
    for (float side : {-1.f, 1.f}) {
        Luck next{unsigned(z.stone) + (side > 0 ? 3u : 9u)};
        for (float y = low; y < high - 4; y += 26) { // corner stones
            const float in = side * (inner - (int((y - low) / 26) % 2 ? 14.f : 0.f));
            p.fill(slab({std::min(in, side * outer), y}, {std::max(in, side * outer), std::min(high, y + 25)}, 4),
                {mix(Paint(z.stone), next(0, 1) < .5f ? white : dark, next(0, .12f)), 1, .7f, 7});
        }
    }
}

void room(const Thing& t) {
    const Pen& p = t.pen;
    const Zone& z = zoneOf(t.number);
    const float high = t.half.y, low = -high;
    kit::bricks(p.inside(box({-inner - 2, low}, {inner + 2, high})), {-inner - 2, low}, {inner + 2, high},
        Paint(z.wall), {{0, low + 90}, 240, Paint(z.glow, .75f)});
    const Path window = curve({{-34, low + 118}, {-34, low + 118}, {-34, low + 168}, {0, low + 196}, {34, low + 168},
        {34, low + 118}, {34, low + 118}}); // behind the figure
    for (float x : {-96.f, 96.f}) {
        const Pen q = p.moved({x, 0});
        q.fill(curve({{-42, low + 110}, {-42, low + 110}, {-42, low + 172}, {0, low + 206}, {42, low + 172},
                   {42, low + 110}, {42, low + 110}}),
            {mix(Paint(z.stone), white, .1f), 1, .8f, 6});
        q.area(window, along({0, low + 196}, {0, low + 118}, {0x2a3a84u, 0x8c6cb4u, 0xffb48cu}));
        q.stroke({{0, low + 118}, {0, low + 194}}, 3, Paint(z.wall));
        q.stroke({{-34, low + 150}, {34, low + 150}}, 3, Paint(z.wall));
    }
    for (float side : {-1.f, 1.f}) {
        kit::flame(p, {side * 188, low + 96}, 58, kit::Torch);
        kit::banner(p, {side * 188, high - 12}, 40, 66, Paint(z.glow, 1), kit::Sun, kit::Pointed);
    }
    p.area(box({-inner, high - 40}, {inner, high}), Paint(0x100c28u, .75f), Paint(0x100c28u, 0.f), high - 40, high);
    p.moved({0, low + floorHigh + 6}, 0, {1, .16f}).light().glow({0, 0}, 210, Paint(z.glow, .55f));
    walls(p, low + floorHigh, high, z);
    slabOf(p, low, Paint(z.stone));
}

void roof(const Thing& t) { // number: the faction's id
    const auto [cloth, sign] = blazonOf(t.number);
    const Pen& p = t.pen;
    const float low = -t.half.y;
    const Zone& z = zones[4];
    slabOf(p, low, Paint(z.stone));
    for (float x = -outer; x < outer; x += 62)
        p.fill(slab({x, low + floorHigh}, {x + 40, low + floorHigh + 42}, 4), {z.stone, 1.2f, .8f, 8});
    p.fill(limb({0, low + 30}, {0, low + 210}, 6, 4), {wood, 1, .8f});
    p.fill(curve({{4, low + 206}, {4, low + 206}, {50, low + 196}, {120, low + 208}, {120, low + 208}, {104, low + 170},
               {122, low + 134}, {122, low + 134}, {54, low + 124}, {4, low + 132}, {4, low + 132}}),
        {cloth, 1.2f, .8f, 14});
    kit::sign(p, {56, low + 168}, 24, sign, Paint(0xfff6d0u));
    p.light().glow({0, low + 150}, 190, Paint(0xffc060u, .4f));
}

void gate(const Thing& t) { // number: the faction's id
    const auto [cloth, sign] = blazonOf(t.number);
    const Pen& p = t.pen;
    const float high = t.half.y, low = -high;
    const Zone& z = zones[0];
    kit::bricks(p.inside(box({-outer, low}, {outer, high})), {-outer, low}, {outer, high}, Paint(z.stone), {});
    p.fill(curve({{-76, low}, {-76, low}, {-76, low + 118}, {0, low + 190}, {76, low + 118}, {76, low}, {76, low}}),
        {mix(Paint(z.stone), white, .2f), 1.6f, .9f, 10});
    const Path door =
        curve({{-58, low}, {-58, low}, {-58, low + 112}, {0, low + 168}, {58, low + 112}, {58, low}, {58, low}});
    p.fill(door, {0x6a4438u, 1.2f, .7f, 10});
    for (float x : {-30.f, 0.f, 30.f})
        p.inside(door).stroke({{x, low}, {x, low + 170}}, 3, dark.with(.5f));
    p.fill(oval({18, low + 66}, 7, 7), {gold, 1, .9f, 3});
    for (float side : {-1.f, 1.f}) {
        kit::flame(p, {side * 116, low + 56}, 76, kit::Torch);
        kit::banner(p, {side * 196, high - 30}, 62, 150, cloth, sign, kit::Split);
    }
    walls(p, low, high, z);
}

void rock(const Thing& t) {
    const Pen& p = t.pen;
    const float high = t.half.y, low = -high;
    p.fill(curve({{-320, low}, {-320, low}, {-318, high - 60}, {-288, high - 6}, {0, high + 4}, {288, high - 6},
               {318, high - 60}, {320, low}, {320, low}}),
        {0x6a6480u, 1, .8f, 20});
    p.fill(
        curve({{-300, high - 20}, {-280, high + 2}, {0, high + 8}, {280, high + 2}, {300, high - 20}, {0, high - 16}}),
        {0x7ca068u, .8f, .8f, 8});
}

void sky(const Thing& t) { // high above the land
    const Pen& p = t.pen;
    const float right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({-right, foot}, {right, top}),
        along({0, 568}, {0, -400}, {0x26347cu, 0x4a5cb0u, 0x9c84c8u, 0xf0a8a8u, 0xffd8a0u}));
    kit::stars(p, 300, 60);
    kit::sun(p, {250, -20}, 52);
    for (Vec2 at :
        {Vec2{-270, 420}, {280, 330}, {-290, 160}, {292, 90}, {-280, -60}, {284, -190}, {-270, -260}, {0, -330}})
        kit::cloud(p, at, 230, Paint(0xffeee4u, .8f));
    for (Vec2 at : {Vec2{-292, 300}, {-276, 314}, {290, 230}})
        p.stroke({at + Vec2{-8, 4}, at + Vec2{-3, 5}, at, at + Vec2{3, 5}, at + Vec2{8, 4}}, 1.8f, Paint(0x3a3468u));
}

void farTower(const Thing& t) { // the whole tower, as seen from the keep; number: the faction's id
    sky(t);
    constexpr float scale = .62f, storeyHigh = 236;
    auto storey = [&](void (*paint)(const Thing&), float place, int number) {
        Thing one = t;
        one.pen = t.pen.moved({0, (place - 2) * storeyHigh * scale - 60}, 0, {scale, scale});
        one.half = {330, storeyHigh / 2};
        one.number = number;
        paint(one);
    };
    kit::hills(t.pen, -412, 26, 4, 0x8cb070u, 0x4a6a68u);
    storey(gate, 0, t.number);
    for (int zone = 1; zone <= 4; ++zone)
        storey(room, float(zone), zone);
    storey(roof, 5, t.number);
}

void chevron(const Thing& t) { // 1: up, 2: down
    const Pen p = t.pen.moved({0, 0}, t.number == 2 ? 180 : 0);
    p.fill({{0, 32}, {34, -2}, {22, -16}, {0, 6}, {-22, -16}, {-34, -2}}, {0xfff0c4u, 1.2f, .8f, 6});
}

void stampOf(const Thing& t) { // a ring for the word in it; 1: won, 2: lost
    const Paint c(t.number == 1 ? 0xe8482c : 0x5a6a9a);
    t.pen.fill(oval({0, 0}, 47, 47), {Paint(0xfff6e4u, .92f), 0, 0});
    t.pen.fill(oval({0, 0}, 47, 47), {c, 0, .2f, 2}, oval({0, 0}, 41, 41));
    t.pen.fill(oval({0, 0}, 38, 38), {c, 0, .2f, 2}, oval({0, 0}, 36, 36));
}

constexpr Kind things[] = {
    {"towerRoom", room, Kind::Layer},
    {"towerRoof", roof, Kind::Layer},
    {"towerGate", gate, Kind::Layer},
    {"towerRock", rock, Kind::Layer},
    {"towerSky", sky, Kind::Endless},
    {"towerFar", farTower, Kind::Endless},
    {"towerArrow", chevron},
    {"towerStamp", stampOf},
};
} // namespace

FeatureArt TowerArt() { return {.things = things}; }
