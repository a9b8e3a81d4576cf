// The keep of a faction, whose doors lead to its pages. The number of each picture is the faction's id.
#include "engine/paint/feature.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;

struct Look {
    Paint zenith, middle, low; // the sky
    Paint stone, roof, cloth;
    kit::Sign sign;
};

Look lookOf(int faction) {
    const auto [cloth, sign] = blazonOf(faction);
    if (faction == 2) return {0x2c1434u, 0x9a2f3eu, 0xffa04cu, 0x7a5258u, 0x7c2a34u, cloth, sign};
    if (faction == 3) return {0x0e1844u, 0x2e4c92u, 0x9cc0e8u, 0x5c6c9au, 0x2c4488u, cloth, sign};
    return {0x35508cu, 0xc98aa0u, 0xffdc94u, 0x7a8c82u, 0x2c7a58u, cloth, sign};
}

void tower(const Pen& p, float x, float half, float low, float high, const Look& l) {
    kit::bricks(p, {x - half, low}, {x + half, high}, l.stone);
    p.area(box({x - half, low}, {x - half * .2f, high}), Paint(0x140c24u, .34f), Paint(0x140c24u, .2f), low, high);
    for (float s : {-1.f, 1.f})
        p.stroke({{x + s * half, low}, {x + s * half, high}}, 2, Paint(0x181226u, .7f));
    p.fill(slab({x - half - 7, high - 4}, {x + half + 7, high + 12}, 3), {mix(l.stone, white, .16f), 1, .8f, 6});
    p.fill(curve({{x, high + half * 2.7f}, {x, high + half * 2.7f}, {x + half * .55f, high + half * 1.1f},
               {x + half + 11, high + 10}, {x + half + 11, high + 10}, {x - half - 11, high + 10},
               {x - half - 11, high + 10}, {x - half * .55f, high + half * 1.1f}}),
        {l.roof, 1.2f, .9f, 14});
    const Vec2 tip{x, high + half * 2.7f};
    p.fill(limb(tip, tip + Vec2{0, 26}, 1.6f, 1.6f), {gold, .8f, .8f, 2});
    p.fill(curve({tip + Vec2{1, 26}, tip + Vec2{1, 26}, tip + Vec2{15, 23}, tip + Vec2{32, 26}, tip + Vec2{32, 26},
               tip + Vec2{25, 18}, tip + Vec2{25, 18}, tip + Vec2{32, 9}, tip + Vec2{32, 9}, tip + Vec2{15, 9},
               tip + Vec2{1, 12}, tip + Vec2{1, 12}}),
        {l.cloth, .9f, .8f, 5});
    Pen window = p.moved({x, high - 34});
    window.light().glow({0, 0}, 40, Paint(0xffb050u, .5f));
    window.fill(curve({{-8, -13}, {-8, -13}, {-8, 4}, {0, 14}, {8, 4}, {8, -13}, {8, -13}}), {0xffd480u, 1, .4f, 5});
}

void keep(const Thing& t) { // fills the window; its doors stand 110 below the middle
    const Look l = lookOf(t.number);
    constexpr float h = 480, ground = -206;
    const Pen p = t.pen.moved({0, -110});
    const float w = std::max(340.f, t.half.x + 9); // half of the broad wall
    const float sky = p.high().y + 9, foot = p.low().y - 9;

    p.area(box({-w, ground}, {w, sky}),
        along({0, h}, {0, 40}, {l.zenith, mix(l.zenith, l.middle, .6f), l.middle, l.low}));
    if (t.number != 1) kit::stars(p, 160, 60);
    kit::sun(p, {0, 224}, t.number == 3 ? 44 : 62, t.number == 3 ? kit::moonlight : kit::daylight);
    p.light().beams({0, 224}, 420, 18, mix(l.low, white, .3f).with(.16f));
    for (Vec2 at : {Vec2{-196, 322}, Vec2{210, 290}, Vec2{-60, 352}})
        kit::cloud(p, at, 120, mix(l.low, white, .35f).with(.8f));
    kit::hills(p, 150, 46, t.seed, mix(l.middle, l.stone, .5f), l.stone);

    // the towers behind, the broad wall, the towers at its ends
    tower(p, -150, 34, 60, 214, l);
    tower(p, 150, 34, 60, 214, l);
    kit::bricks(p, {-w, ground}, {w, 176}, l.stone, {{0, 40}, 260, mix(l.low, Paint(0xffb060u), .5f)});
    for (float x = -w; x < w; x += 44) // battlements
        p.fill(slab({x, 172}, {x + 28, 202}, 3), {mix(l.stone, white, .1f), 1, .8f, 7});
    p.fill(slab({-w, 164}, {w, 180}, 2), {mix(l.stone, white, .2f), 1, .8f, 6});
    p.fill(slab({-w, -38}, {w, -26}, 2), {mix(l.stone, white, .14f), 1, .8f, 5});
    tower(p, -268, 42, ground, 236, l);
    tower(p, 268, 42, ground, 236, l);
    kit::banner(p, {-119, 160}, 34, 92, l.cloth, l.sign, kit::Split);
    kit::banner(p, {119, 160}, 34, 92, l.cloth, l.sign, kit::Split);

    // the court in front of the keep
    kit::floor(p, ground, foot, mix(l.stone, Paint(0xb0a090u), .3f));
    p.area(box({-w, foot}, {w, ground}), Paint(0x120c20u, .1f), Paint(0x120c20u, .45f), ground, foot);
    p.light().moved({0, ground - 20}, 0, {1, .3f}).glow({0, 0}, 300, Paint(0xffc878u, .3f));
    for (float s : {-1.f, 1.f})
        kit::bush(p, {s * 276, ground - 26}, 70, mix(l.roof, Paint(0x4f9a6au), .6f));
}

void doorFrame(const Thing& t) { // frames the view behind a door
    const Pen& p = t.pen;
    const Look l = lookOf(t.number);
    const float w = t.half.x - 3, h = t.half.y - 3;
    auto arch = [&](float in) { // the outline with its round top, moved inwards
        const float x = w - in, spring = h - w;
        Path out{{-x, -h + in}, {-x, spring}};
        for (float a = .1f; a < 3.1f; a += .1f)
            out.push_back({-std::cos(a) * x, spring + std::sin(a) * x});
        out.insert(out.end(), {{x, spring}, {x, -h + in}});
        return out;
    };
    p.fill(arch(0), {mix(l.stone, white, .3f), 1.3f, .9f, 7}, arch(11));
    p.fill(arch(8), {gold, .8f, .9f, 4}, arch(13));
    p.inside(arch(13)).area(box({-w, h - 46}, {w, h}), Paint(0x100818u, .4f), Paint(0x100818u, 0), h - 46, h);
}

void warDoor(const Thing& t) { // a besieged city far away
    const Pen& p = t.pen;
    const float h = t.half.y + 9;
    p.area(box({-330, -h}, {330, h}), along({0, h}, {0, -60}, {0x2a1740u, 0x8a2f4au, 0xf07a3cu, 0xffd27au}));
    kit::sun(p, {120, 60}, 70);
    kit::hills(p, 10, 70, 9, 0x6a3050u, 0x40203cu);
    const Paint wall(0x3c2440u);
    for (auto [x, half, high] : {std::tuple{-150.f, 44.f, 150.f}, {0.f, 60.f, 210.f}, {130.f, 40.f, 130.f}}) {
        p.fill(box({x - half, -120}, {x + half, high}), {wall, 2, .5f, 16});
        for (float tooth = x - half; tooth < x + half - 10; tooth += half * .8f)
            p.fill(box({tooth, high}, {tooth + half * .4f, high + 22}), {wall, 2, .5f, 8});
        p.light().glow({x, high * .4f}, 60, Paint(0xff9040u, .6f));
        p.fill(slab({x - 9, high * .4f - 18}, {x + 9, high * .4f + 18}, 6), {0xffc060u, 0, 0});
    }
    p.fill(box({-230, -120}, {230, 40}), {mix(wall, dark, .2f), 2, .5f, 16});
    p.area(box({-330, -h}, {330, -110}), 0x5a3040u, 0x1c1020u, -h, -110);
    for (auto [x, size, faction] : {std::tuple{-200.f, 1.f, 3}, {-40.f, 1.25f, 1}, {170.f, 1.1f, 2}}) {
        Pen at = p.moved({x, -250}, 0, {size, size});
        at.fill(limb({0, 0}, {0, 190}, 5, 5), {0xb98a52u, 2, .8f, 5});
        at.fill(curve({{4, 184}, {4, 184}, {50, 192}, {104, 180}, {104, 180}, {84, 148}, {84, 148}, {104, 112},
                    {104, 112}, {50, 112}, {4, 120}, {4, 120}}),
            {blazonOf(faction).cloth, 2, .9f, 14});
    }
}

// --- the chronicle ---

void chronicle(const Thing& t) { // a scroll between its rolls, in the colour of the faction
    const Pen& p = t.pen;
    const Look l = lookOf(t.number);
    const float w = t.half.x - 24, h = t.half.y - 26; // without the rolls
    const Path sheet = box({-w, -h}, {w, h});
    p.moved({0, -7}).fill(box({-w - 4, -h}, {w + 4, h}), {Paint(0x140c20u, .5f), 0, 0});
    p.fill(sheet, {0xfff4d8u, 1.6f, 0});
    p.area(sheet, [=](Vec2 at) { // it bends towards the rolls
        return mix(Paint(0xfff6dcu), Paint(0xc89a60u), .75f * kit::smooth(h - 66, h, std::abs(at.y)));
    });
    for (float side : {-1.f, 1.f}) {
        p.area(box({side * (w - 7) - 5, -h}, {side * (w - 7) + 5, h}), l.cloth, l.cloth, 0, 1);
        p.area(box({side * (w - 15) - 1, -h}, {side * (w - 15) + 1, h}), gold, gold, 0, 1);
    }
    kit::sign(p, {0, 0}, 120, l.sign, Paint(0xd8b070u, .2f));
    for (float y : {-h, h}) {
        p.fill(slab({-w - 8, y - 21}, {w + 8, y + 21}, 12), {0xf2dcaau, 2, 1, 16});
        for (float side : {-1.f, 1.f}) {
            p.fill(slab({side * (w + 6) - 9, y - 24}, {side * (w + 6) + 9, y + 24}, 5), {gold, 1.6f, .9f, 7});
            p.fill(oval({side * (w + 17), y}, 7, 9), {l.cloth, 1.4f, .9f, 5});
        }
    }
    const Pen seal = p.moved({0, -h});
    for (float side : {-1.f, 1.f})
        seal.fill({{0, 0}, {side * 26, -8}, {side * 40, -26}, {side * 22, -24}}, {l.cloth, 1.4f, .8f, 5});
    seal.fill(oval({0, 0}, 25, 25), {l.cloth, 1.8f, .9f, 9});
    kit::sign(seal, {0, 0}, 14, l.sign);
}

void line(const Thing& t) { // below each entry
    const float w = t.half.x;
    t.pen.area(box({-w, -1}, {w, 1}),
        along({-w, 0}, {w, 0}, {Paint(0xb88848u, 0), Paint(0xb88848u, .8f), Paint(0xb88848u, 0)}));
}

void people(const Thing& t) { // of the faction, around the herald's step
    const Look l = lookOf(t.number);
    const float edge = t.half.x - 54, foot = 12 - t.half.y, behind = foot + 126;
    kit::dais(t.pen, {0, foot + 72}, 210, 2, l.stone);
    for (auto [side, seed] : {std::pair{-1.f, 9u}, {1.f, 12u}}) {
        kit::crowd(t.pen, {side * edge, behind}, {side * 112, behind}, 116, 3, seed + 4, mix(l.cloth, dark, .25f));
        kit::crowd(t.pen, {side * edge, foot}, {side * 116, foot + 8}, 138, 3, seed, l.cloth);
    }
}

// --- the choice of a faction ---

void threeRoads(const Thing& t) { // the fork of the roads to the three lands, at the end of the night
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    constexpr float ground = -250;
    p.area(box({left, ground}, {right, top}),
        along({0, top}, {0, ground}, {0x10163cu, 0x26306eu, 0x5c4c94u, 0xb8708eu, 0xffb87cu}));
    kit::stars(p, 80, 120);
    const std::pair<float, unsigned> lands[] = {{-210, 0x54d890u}, {0, 0xff6a50u}, {210, 0x6aa0ffu}};
    for (auto [x, color] : lands) { // a light in the colour of each land
        p.light().area({{x - 26, ground}, {x + 26, ground}, {x + 90, top}, {x - 90, top}}, Paint(color, .34f),
            Paint(color, 0), ground, top);
        p.light().glow({x, ground + 20}, 190, Paint(color, .4f));
    }
    kit::hills(p, ground + 70, 50, 21, 0x4a4080u, 0x2c2858u);
    p.area(box({left, foot}, {right, ground + 6}), along({0, ground}, {0, foot}, {0x4a4270u, 0x2c2850u, 0x181632u}));
    for (auto [x, color] : lands)
        p.area({{x * .94f - 20, ground + 6}, {x * .94f + 20, ground + 6}, {x * .5f + 60, foot}, {x * .5f - 60, foot}},
            mix(Paint(color), Paint(0xd8c0a8u), .7f).with(.5f), Paint(0xd8c0a8u, .12f), foot, ground);
    kit::grass(p, {left, ground + 2}, {right, ground + 2}, 14, 0x3a5a6au);
}

void choiceCloth(const Thing& t) { // cloth of a faction, as tall as a door, behind a figure
    const Look l = lookOf(t.number);
    const float w = t.half.x * 2 - 6, h = t.half.y * 2 - 14;
    kit::banner(t.pen, {0, t.half.y - 10}, w, h, mix(l.cloth, dark, .1f), kit::Plain, kit::Split);
    kit::sign(t.pen, {0, t.half.y - 84}, 46, l.sign, 0xffe08cu);
    t.pen.light().glow({0, 38}, w * .6f, mix(l.cloth, white, .4f).with(.5f));
    kit::dais(t.pen, {0, -38}, w * .78f, 2, mix(l.stone, white, .1f));
}

constexpr Kind things[] = {
    {"threeRoads", threeRoads, Kind::Endless},
    {"choiceCloth", choiceCloth, Kind::Layer},
    {"factionKeep", keep, Kind::Endless},
    {"doorFrame", doorFrame, Kind::Layer},
    {"warDoor", warDoor, Kind::Whole},
    {"chronicle", chronicle, Kind::Layer},
    {"chronicleLine", line, Kind::Layer},
    {"keepPeople", people, Kind::Layer},
};
} // namespace

FeatureArt KeepArt() { return {.things = things}; }
