// The temple in which heroes are summoned, and the light in which the great ones appear.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint night(0x0e1030u), violet(0x3a2a6cu), lilac(0x9a86dcu), rose(0xf0785cu), plum(0x9a3f8au);

// --- the temple: round, open to the night, with a dais in the middle ---

struct Temple : kit::Scene {
    bool raised; // the dais is higher and more of the floor is seen
    static constexpr float floorAt = -236;

    void sky() const {
        p.area(box({left, floorAt - 20}, {right, top}),
            along({0, 568}, {0, -160}, {night, mix(night, violet, .6f), violet}));
        kit::stars(p, -60, 110);
        p.glow({0, -40}, 420, Paint(0x9a6ad8u, .5f));
    }
    void dome() const { // rings, one behind the other
        for (int i = 0; i < 3; ++i) {
            float r = 330 - float(i) * 44;
            Path outer = oval({0, -40}, r, r * 1.25f), inner = oval({0, -40}, r - 15, (r - 15) * 1.25f);
            p.fill(outer, {mix(Paint(0x2c2660u), Paint(0x6a56a8u), float(i) * .3f), .8f, .7f, 8}, inner);
        }
    }
    void column(int row, float side) const {
        float far = float(row), x = side * (300 - far * 52), half = 24 - far * 5;
        float low = -250 + far * 14, high = 60 + far * 70;
        Paint c = mix(Paint(0x3a3474u), Paint(0x7e6cb8u), far * .3f);
        p.fill(box({x - half, low}, {x + half, high}), {c, 1, .9f, 14});
        for (float flute : {-.45f, 0.f, .45f})
            p.stroke({{x + flute * half, low + 10}, {x + flute * half, high - 8}}, 2, dark.with(.25f));
        p.fill(slab({x - half - 7, high - 4}, {x + half + 7, high + 12}, 4), {mix(c, white, .15f), 1, .7f});
        p.fill(slab({x - half - 8, low - 10}, {x + half + 8, low + 8}, 4), {mix(c, white, .1f), 1, .7f});
    }
    void ground() const {
        const float end = std::max(400.f, right);
        p.area(curve({{-end, floorAt}, {-end, floorAt}, {0, floorAt + 18}, {end, floorAt}, {end, floorAt}, {end, foot},
                   {end, foot}, {-end, foot}, {-end, foot}}),
            along({0, -220}, {0, raised ? -1050.f : -480.f}, {0x4a3f86u, 0x2c2660u, 0x14122eu}));
        for (int i = -6; i <= 6; ++i)
            p.stroke({{float(i) * 50, -222}, {float(i) * 330, -980}}, 2, lilac.with(.16f));
        for (float y : {-262.f, -320.f, -410.f, -530.f, -685.f, -780.f})
            p.stroke({{left, y}, {0, y + 8}, {right, y}}, 2, lilac.with(.16f));
    }
    void dais() const {
        struct Step {
            float half, y;
            unsigned color;
        };
        for (auto s : {Step{232, -262, 0x4c4290u}, {196, -246, 0x6556aau}, {160, -230, 0x8272c4u}}) {
            auto disc = [&](float in) { return oval({0, s.y}, s.half - in, (s.half - in) * .24f); };
            p.moved({0, -13}).fill(disc(0), {mix(Paint(s.color), dark, .4f), 1, .4f});
            p.fill(disc(0), {s.color, 1, .5f, 8});
            p.fill(disc(5), {gold.with(.75f), 0, 0}, disc(8));
        }
    }
};

void summonHall(const Thing& t) { // number: how much higher the dais is than in the scene of a great hero
    Temple all{t.pen.moved({0, float(std::max(t.number, 0))}), t.number > 0};
    all.sky();
    all.dome();
    for (int row = 0; row < 3; ++row)
        for (float side : {-1.f, 1.f})
            all.column(row, side);
    all.ground();
    all.dais();
}

// --- the gates of the heroes: 1 leads to the night, 2 to the morning ---

Path arch(float half, float foot, float top) {
    Path out{{-half, foot}};
    float r = half, spring = top - r;
    for (int i = 0; i <= 24; ++i) {
        float a = 3.14159265f * (1 - float(i) / 24);
        out.push_back({std::cos(a) * r, spring + std::sin(a) * r});
    }
    out.push_back({half, foot});
    return out;
}

void summonGate(const Thing& t) { // 300 wide around 0, 0
    Pen p = t.pen.moved({0, 0}, 0, {1 / 3.f, 1 / 3.f});
    const float high = t.half.y * 3, foot = 4 - high, top = high - 6;
    const bool morning = t.number == 2;
    const Paint stone = morning ? Paint(0xc99a5cu) : Paint(0x6f78b8u),
                trim = morning ? Paint(0xffe29au) : Paint(0xcfd8eau);
    const Path outer = arch(146, foot, top), inner = arch(124, foot + 8, top - 24);
    p.moved({2, -5}).area(outer, Paint(0x080a1cu, .5f), Paint(0x080a1cu, .5f), 0, 1);
    p.fill(outer, {stone, 1.6f, .9f, 12});
    for (int i = 0; i < 13; ++i) { // the stones of the arch
        float a = 3.14159265f * float(i) / 12, spring = top - 146;
        Vec2 out{std::cos(a), std::sin(a)};
        p.stroke({Vec2{0, spring} + out * 126, Vec2{0, spring} + out * 144}, 1.6f, dark.with(.35f));
    }
    for (float side : {-1.f, 1.f})
        for (float y = foot + 40; y < top - 150; y += 44)
            p.stroke({{side * 126, y}, {side * 144, y}}, 1.6f, dark.with(.35f));
    p.fill(arch(128, foot + 4, top - 20), {trim, 1, .8f, 4});

    Pen in = p.inside(inner);
    const Vec2 heart{0, top - 140};
    in.area(inner,
        morning ? along({0, top}, {0, foot}, {0x7a3f8au, 0xe0705cu, 0xffc46cu, 0xa0503cu, 0x4a2038u, 0x2c1430u})
                : along({0, top}, {0, foot}, {0x141a4cu, 0x2c4c9cu, 0x5c8cd8u, 0x2c4488u, 0x182050u, 0x121636u}));
    if (!morning) kit::stars(in, heart.y - 20, 120, 5, .8f);
    in.light().beams(heart, 260, morning ? 20 : 14, (morning ? Paint(0xffd070u) : Paint(0x8cc0ffu)).with(.55f));
    in.light().glow(heart, 130, (morning ? Paint(0xffc060u) : Paint(0x70a8ffu)).with(.8f));
    kit::hills(in, heart.y - 96, 14, morning ? 4 : 9, morning ? Paint(0x8a3c4cu) : Paint(0x223a7cu),
        morning ? Paint(0x3a1a38u) : Paint(0x141a44u));
    kit::sign(p, {0, top - 12}, 20, morning ? kit::Sun : kit::Moon, trim);
}

// --- beams of light: 1 broad and golden, 2 narrow and white between them ---

void lights(const Thing& t) {
    constexpr float turn = 6.2831853f;
    bool broad = t.number == 1;
    int count = broad ? 14 : 22;
    for (int i = 0; i < count; ++i) {
        float a = (float(i) + (broad ? 0 : .5f)) * turn / float(count);
        float half = (broad ? .1f : .034f) * (i % 2 ? 1 : .6f), far = 50;
        Path beam{{0, 0}, {std::cos(a - half) * far, std::sin(a - half) * far},
            {std::cos(a + half) * far, std::sin(a + half) * far}};
        Paint c = broad ? Paint(0xffd27au) : Paint(0xfff6dcu);
        const float s = broad ? .42f : .38f; // weak in the middle, where the beams overlap
        t.pen.area(beam, outwards({0, 0}, far,
                             {c.with(s * .1f), c.with(s * .45f), c.with(s * .9f), c.with(s), c.with(s * .8f),
                                 c.with(s * .5f), c.with(s * .2f), c.with(0)}));
    }
}

void daybreak(const Thing& t) { // the sun behind the hero: white, gold, rose, then night again
    t.pen.area(oval({0, 0}, 50, 50),
        outwards({0, 0}, 50,
            {0xfff6d0u, 0xffe49cu, 0xfcc478u, Paint(0xf59a66u, .98f), Paint(0xee7a62u, .94f),
                mix(rose, plum, .3f).with(.84f), mix(rose, plum, .65f).with(.6f), plum.with(.36f), plum.with(.14f),
                plum.with(0)}));
}

void shock(const Thing& t) { // a ring of light that runs outwards
    auto ring = [&](float r, float wide, Paint c) {
        t.pen.fill(oval({0, 0}, r, r), {c, 0, 0}, oval({0, 0}, r - wide, r - wide));
    };
    for (int i = 0; i < 9; ++i)
        ring(49 - float(i) * .32f, 11 - float(i) * 1.35f, Paint(0xfff2c0u, .07f));
    ring(47.4f, .6f, Paint(0xfffdf0u, .95f));
}

void seal(const Thing& t) { // under the feet of a great hero, seen from the side
    Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    p.glow({0, 0}, 50, Paint(0xffd060u, .9f));
    struct Ring {
        float r, wide;
    };
    for (auto [r, wide] : {Ring{48, 2.2f}, {42, 1.2f}, {27, 1.6f}})
        p.fill(oval({0, 0}, r, r), {Paint(0xfffbe0u, .95f), 0, 0}, oval({0, 0}, r - wide, r - wide));
    for (int i = 0; i < 16; ++i)
        p.moved({0, 0}, float(i) * 22.5f).fill({{-1.6f, 29}, {0, 40}, {1.6f, 29}}, {Paint(0xfffbe0u, .8f), 0, 0});
}

void wingsOfLight(const Thing& t) { kit::wings(t.pen, {0, -12}, 96, 0xffcc60u, .24f); }

void crownOfLight(const Thing& t) { // behind the hero's head
    const Pen& p = t.pen;
    p.glow({0, 0}, 50, Paint(0xfff0b0u, .6f));
    for (int i = 0; i < 24; ++i)
        p.moved({0, 0}, float(i) * 15).fill({{-1.5f, 35}, {0, i % 2 ? 41.f : 49.f}, {1.5f, 35}}, {0xffe08au, .3f, .4f});
    p.fill(oval({0, 0}, 35, 35), {0xffe9a4u, .7f, .8f, 3}, oval({0, 0}, 31, 31));
    p.fill(oval({0, 0}, 28.5f, 28.5f), {Paint(0xffe9a4u, .7f), 0, 0}, oval({0, 0}, 27.5f, 27.5f));
}

void sparkle(const Thing& t) { // a small star with four points
    t.pen.glow({0, 0}, 34, t.own(0xffe08au).with(.55f));
    t.pen.fill(star({0, 0}, 48, 6, 4), {0xfffdf0u, 0, 0});
    t.pen.fill(star({0, 0}, 22, 5, 4, 45), {0xfffdf0u, 0, 0});
}

// --- ribbons and signs with text ---

void ribbon(const Thing& t) { // starts at the left edge
    float w = t.half.x, h = t.half.y - 4;
    Path cloth{{-w - 9, -h}, {-w - 9, h}, {w - h, h}, {w - 4, 0}, {w - h, -h}};
    t.pen.fill(cloth, {0x7a3fb8u, 2.5f, .9f, 16});
    for (float y : {-h + 8, h - 8})
        t.pen.stroke({{-w, y}, {w - h - 4, y}}, 3, gold);
}

void fresh(const Thing& t) { // the stamp on a new hero
    t.pen.fill(star({0, 0}, 49, 39, 12), {0xe0343cu, 1.4f, .9f, 8});
    t.pen.fill(oval({0, 0}, 34, 34), {Paint(0xffe8c0u, .95f), 0, 0}, oval({0, 0}, 31, 31));
}

constexpr Kind things[] = {
    {"summonHall", summonHall, Kind::Endless},
    {"summonGate", summonGate},
    {"superlight", lights, Kind::Icon, true},
    {"daybreak", daybreak, Kind::Icon, true},
    {"seal", seal},
    {"shock", shock},
    {"crownOfLight", crownOfLight},
    {"wingsOfLight", wingsOfLight},
    {"sparkle", sparkle, Kind::Icon, true},
    {"ribbon", ribbon},
    {"fresh", fresh},
};
} // namespace

FeatureArt RecruitArt() { return {.things = things}; }
