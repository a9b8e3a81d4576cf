// The cave with the great diamond, whose seven faces are days: each day on which one comes, one more is lit.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- the diamond: three faces above the girdle, three below it, and the point ---

struct Line {                       // from side to side; three faces begin or end there
    float y, half, rib;             // half of its width; how far the ribs between the faces are from the middle
    Vec2 corner(int number) const { // from 0, at the left edge, to 3
        const float places[] = {-half, -rib, rib, half};
        return {places[number], y};
    }
};
constexpr Line top{366, 228, 88}, girdle{190, 311, 106}, belt{-8, 272, 94};
constexpr Vec2 point{0, -320};
constexpr int days = 7;

Path faceOf(int day) { // from 1; clockwise from the upper left corner
    if (day == days) return {belt.corner(0), belt.corner(3), point};
    const Line &high = day <= 3 ? top : girdle, &low = day <= 3 ? girdle : belt;
    const int left = (day - 1) % 3;
    return {high.corner(left), high.corner(left + 1), low.corner(left + 1), low.corner(left)};
}

Vec2 middleOf(const Path& outline) {
    Vec2 all;
    for (Vec2 at : outline)
        all = all + at;
    return all * (1 / float(outline.size()));
}

struct Glass {
    Paint bright, deep;
    float gleam; // of its edges
};
const Glass lit{0xa4ecffu, 0x2c8cf0u, .8f}, unlit{0x2c5cb4u, 0x142c78u, .34f};

// A flat middle with bevelled edges, which catch the light from the upper left.
void cutFace(const Pen& p, const Path& outline, const Glass& glass) {
    const Vec2 middle = middleOf(outline);
    p.area(outline, [&](Vec2 q) {
        return mix(glass.bright, glass.deep, kit::smooth(-150, 190, q.x - middle.x - (q.y - middle.y) * 1.2f));
    });
    auto inwards = [&](Vec2 at) { return at + (middle - at) * .14f; };
    for (size_t i = 0; i < outline.size(); ++i) {
        const Vec2 from = outline[i], to = outline[(i + 1) % outline.size()], way = to - from;
        const float light = (way.x * .8f + way.y * .6f) / std::hypot(way.x, way.y) * glass.gleam;
        const Paint tone = light > 0 ? white.with(light) : Paint(0x0c2070u, -light);
        p.area({from, to, middle}, tone.with(.3f), tone.with(.3f), 0, 1); // the back of the stone shines through
        p.area({from, to, inwards(to), inwards(from)}, tone, tone, 0, 1);
    }
    p.fill(outline, {white.with(0), 1.3f, 0});
}

void smallFacet(const Pen& p, Vec2 at, const Glass& glass) { // where the ribs meet
    const Vec2 up = at + Vec2{0, 26}, down = at - Vec2{0, 26}, left = at - Vec2{20, 0}, right = at + Vec2{20, 0};
    p.fill({up, right, down, left}, {glass.deep, 1.2f, 0});
    p.area({up, at, left}, mix(glass.bright, white, glass.gleam), glass.bright, at.y, up.y);
    p.area({up, right, at}, glass.bright, glass.deep, at.y, up.y);
    p.area({left, at, down}, glass.bright, glass.deep, down.y, at.y);
}

void beamsThrough(const Pen& p) { // from the upper right
    struct Beam {
        float x, wide, shine;
    };
    for (auto [x, wide, shine] : {Beam{-30, 64, .28f}, {64, 20, .34f}, {310, 40, .18f}})
        p.area({{x, top.y}, {x + wide, top.y}, {x + wide - 400, point.y}, {x - 400, point.y}}, white.with(shine),
            white.with(0), point.y, top.y);
}

void glimmer(const Pen& p, int day) { // in a face that is still dark
    Luck next{unsigned(day * 31)};
    for (int i = 0; i < 7; ++i) {
        const Vec2 at = middleOf(faceOf(day)) + Vec2{next(-76, 76), next(-70, 70)};
        p.fill(star(at, next(4, 9), 1.5f, 4), {Paint(0xa8e0ffu, .6f), 0, 0});
    }
}

void sparkle(const Pen& p, int day) {
    const Vec2 corner = faceOf(day)[0] + Vec2{day % 3 == 1 ? 30.f : 20.f, -16};
    p.light().glow(corner, 34, white.with(.6f));
    p.fill(star(corner, 21, 3, 4), {white, 0, 0});
}

void diamond(const Thing& t) { // number: a bit for each face that is lit
    const Path outline{top.corner(0), top.corner(3), girdle.corner(3), belt.corner(3), point, belt.corner(0),
        girdle.corner(0)};
    t.pen.fill(outline, {0x142c78u, 5, 0});
    const Pen p = t.pen.inside(outline);
    auto isLit = [&](int face) { return t.number >> (face - 1) & 1; };
    auto glassOf = [&](int face) -> const Glass& { return isLit(face) ? lit : unlit; };
    for (int day = 1; day <= days; ++day)
        cutFace(p, faceOf(day), glassOf(day));
    beamsThrough(p);
    for (int i = 0; i <= 3; ++i) {
        smallFacet(p, girdle.corner(i), glassOf(std::min(i + 1, 3)));
        smallFacet(p, belt.corner(i), glassOf(std::min(i + 4, 6)));
    }
    for (int day = 1; day <= days; ++day)
        isLit(day) ? sparkle(t.pen, day) : glimmer(p, day);
    for (size_t i = 0; i < outline.size(); ++i) // a bright rim
        p.stroke({outline[i], outline[(i + 1) % outline.size()]}, 5, white.with(t.number > 0 ? .6f : .3f));
}

// --- the cave ---

constexpr float ground = -350; // where the wall meets the floor

struct Cave {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};

    void wall() const {
        p.area(kit::whole(p), along({0, 568}, {0, ground}, {0x140f3cu, 0x2c2470u, 0x5444a0u, 0x8468c0u}));
        columns(-150, 300, 0x4c3c94u, 0x7860b8u, 3);
        columns(-270, 330, 0x352a74u, 0x5c4a9cu, 8);
    }
    // Columns of rock, lowest in the middle of each cave.
    void columns(float from, float rise, Paint above, Paint below, unsigned seed) const {
        kit::sideBySide(p, 640, [&](const Pen& in, int number) {
            Luck next{seed + unsigned(number * number)};
            for (float x = -320, wide = 0; x < 320; x += wide) {
                wide = std::min(next(34, 66), 321 - x);
                const float aside = std::abs(x + wide / 2) / 320, y = from + rise * aside * aside + next(-36, 36);
                const Path front{{x, ground - 9}, {x, y}, {x + wide * .3f, y + 14}, {x + wide, y - 9},
                    {x + wide, ground - 9}};
                in.area(front, above, below, ground, y);
                in.area({{x, ground}, {x, y}, {x + wide * .3f, y + 14}, {x + wide * .3f, ground}}, white.with(.12f),
                    white.with(0), ground, y);
                in.stroke({{x, ground}, {x, y}, {x + wide * .3f, y + 14}, {x + wide, y - 9}}, 1.6f,
                    Paint(0x1c1450u, .5f));
            }
        });
    }
    void stalactites() const {
        Luck next{14};
        for (float x = low.x; x < high.x; x += 34) {
            const float length = next(26, 60) + std::min(std::abs(x), 320.f) * .2f;
            p.fill({{x - 22, high.y}, {x + 22, high.y}, {x + next(-4, 4), 536 - length}}, {0x2c2450u, 1.4f, .7f, 9});
        }
    }
    void floor() const {
        p.area(box(low, {high.x, ground}), along({0, ground}, {0, low.y}, {0x7c68b8u, 0x443680u, 0x241c50u}));
        Luck next{5};
        for (int i = 0; i < kit::many(p, 26); ++i) { // slabs of rock
            const Vec2 at{next(low.x, high.x), next(low.y, ground - 14)};
            const float wide = next(24, 70);
            p.fill({at, at + Vec2{wide * .3f, wide * .13f}, at + Vec2{wide, wide * .08f},
                       at + Vec2{wide * .8f, -wide * .08f}},
                {Paint(0x9480ccu, .35f), 0, .6f, 5});
        }
    }
    void stand() const { // short columns, on which the diamond has grown
        const Paint stone(0x8a74c4u);
        kit::pool(p, {0, ground - 40}, 330, Paint(0x1c1450u, .6f));
        for (auto [x, y, half] : {std::array{-92.f, -318.f, 26.f}, {92, -312, 26}, {-56, -284, 30}, {58, -290, 30},
                 {0, -252, 34}, {-32, -306, 28}, {34, -316, 28}, {-74, -350, 27}, {72, -346, 27}, {0, -346, 30}}) {
            const float foot = ground - 44 + std::abs(x) * .16f;
            p.fill({{x - half, y}, {x + half, y}, {x + half, foot}, {x + half * .4f, foot - 9},
                       {x - half * .4f, foot - 9}, {x - half, foot}},
                {stone, 1.5f, .7f, 10});
            p.fill({{x - half, y}, {x - half * .5f, y + 9}, {x + half * .5f, y + 9}, {x + half, y},
                       {x + half * .4f, y - 8}, {x - half * .4f, y - 8}},
                {mix(stone, white, .35f), 1.2f, .5f, 5});
        }
        p.light().glow({0, -250}, 110, Paint(0x9ce4ffu, .6f));
    }
    void lamps() const {
        kit::sideBySide(p, 640, [&](const Pen& in, int) {
            for (float x : {-262.f, 262.f}) {
                in.stroke({{x, high.y}, {x, -60}}, 3, dark);
                kit::lantern(in, {x, -56}, 84);
            }
        });
    }
    void crystals() const {
        kit::sideBySide(p, 640, [](const Pen& in, int) {
            Luck next{14};
            for (int i = 0; i < 14; ++i) {
                const float x = (i % 2 ? 1.f : -1.f) * next(216, 318);
                kit::crystal(in, {x, ground + next(-10, 50) * std::abs(x) / 320}, next(50, 120),
                    mix(Paint(0x5878e8u), Paint(0xb06ce8u), next(0, 1)));
            }
        });
    }
};

void hall(const Thing& t) {
    const Cave all{t.pen};
    all.wall();
    all.stalactites();
    all.floor();
    all.crystals();
    all.stand();
    all.lamps();
}

void light(const Thing& t) { // what the lit faces give to the cave
    t.pen.beams({0, 0}, 49, 22, Paint(0xa8e4ffu, .5f));
    t.pen.glow({0, 0}, 48, Paint(0x7cd0ffu, .8f));
}

constexpr Kind things[] = {
    {"caveHall", hall, Kind::Endless},
    {"caveDiamond", diamond, Kind::Layer, false, 640},
    {"caveLight", light, Kind::Icon, true},
};
} // namespace

FeatureArt CaveArt() { return {.things = things}; }
