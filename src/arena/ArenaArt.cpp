// The arena with its scenes, and the drums on which players stand.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

struct Stone {
    Paint side, top, trim, inset;
};

void drum(const Thing& t) { // 150 by 100, with space for name and power in front. t.number: 1 marble, 2 rock, 3 gold
    static const Stone stones[] = {{0xa79cc4u, 0xe6ddecu, 0xe0b465u, Paint(0x2a2a58u, .86f)},
        {0x5d648eu, 0x8288b2u, 0x8d92c4u, Paint(0x181c3cu, .8f)},
        {0xe2a23cu, 0xfff3c4u, 0xffe08au, Paint(0x5a2a12u, .88f)}};
    const Stone& s = stones[std::clamp(t.number, 1, 3) - 1];
    const Pen p = t.pen.moved({0, 8}, 0, {.62f, .62f});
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

void change(const Thing& t) { // an arrow for a change of place. t.number: 1 won, 2 lost
    const float way = t.number == 2 ? -1 : 1;
    const Pen p = t.pen.moved({0, 11 * way}, 0, {1, way});
    const Paint color = t.number == 2 ? 0xd8443cu : 0x4fb85eu;
    for (float y : {-26.f, 6.f})
        p.fill({{-38, y - 10}, {0, y + 26}, {38, y - 10}, {38, y - 28}, {0, y + 6}, {-38, y - 28}},
            {color, 1, .6f, 12});
}

// --- the arena, on a late afternoon ---

const Paint stone(0xd8b890u), sunlight(0xffd890u);

// An oval seen from the stands. far(x) is the height of its far edge.
struct Round {
    Vec2 at;
    float rx, ry;
    float far(float x) const {
        float part = x / rx;
        return at.y + ry * std::sqrt(std::max(0.f, 1 - part * part));
    }
    Path path() const { return oval(at, rx, ry); }
};

struct Ring : kit::Scene {
    Round sand{{0, -70}, 392, 236};
    int rows = 5; // number of rows of seats
    Round row(int i) const {
        return {sand.at + Vec2{0, 44 + float(i) * 12}, sand.rx + 12 + float(i) * 26, sand.ry + 4 + float(i) * 17};
    }

    void sky() const {
        p.area(box({left, 100}, {right, top}), along({0, 568}, {0, 240}, {0x3f6cc0u, 0x78a4dcu, 0xf6cfa0u, 0xffe2a8u}));
        kit::sun(p, {150, 400}, 42, kit::daylight);
        p.light().beams({150, 400}, 330, 18, Paint(0xffe0a0u, .16f));
        Luck next{5};
        for (int i = 0; i < 4; ++i)
            kit::cloud(p, {next(-300, 300), next(430, 540)}, next(90, 150), 0xfff0dcu);
        kit::hills(p, 190, 34, 3, 0xd8b088u, 0xb08878u); // beside the arena
        kit::hills(p, 130, 22, 8, 0xc49c78u, 0xd8a878u);
    }
    void rim() const { // the outer wall with its arches
        const Round base = row(rows), edge{base.at + Vec2{0, 74}, base.rx + 10, base.ry};
        p.fill(edge.path(), {mix(stone, dark, .1f), 1.6f, .8f, 12});
        for (int i = -11; i <= 11; ++i) {
            if (std::abs(float(i)) * 48 > base.rx * .85f) continue;
            float x = float(i) * 48, y = (base.far(x) + edge.far(x)) / 2 - 4, lean = -float(i) * 1.6f;
            const Pen arch = p.moved({x, y}, lean, {1 - std::abs(float(i)) * .03f, 1});
            arch.fill(curve({{-14, -26}, {-14, -26}, {-14, 12}, {0, 26}, {14, 12}, {14, -26}, {14, -26}}),
                {mix(stone, white, .22f), 1, .6f, 4});
            arch.area(curve({{-10, -26}, {-10, -26}, {-10, 10}, {0, 21}, {10, 10}, {10, -26}, {10, -26}}),
                along({0, 24}, {0, -26}, {0x5a4a80u, 0xb07a78u}));
        }
    }
    void people(int i, const Round& seats) const { // a row of spectators
        static constexpr unsigned clothes[] = {0x4f78c8u, 0xc8504cu, 0xe8b048u, 0x5aa070u, 0x9868b8u, 0xd8d0e0u,
            0x3f4c8cu};
        static constexpr unsigned hair[] = {0x5a3a2cu, 0xe8c070u, 0x2c2438u, 0xb0583cu, 0xc8c4d8u, 0x8a5a3au};
        Luck next{unsigned(31 + i * 7)};
        const float size = 8.6f - float(i) * .6f, haze = .1f + .09f * float(i);
        const float end = right < 400 ? 330 : seats.rx * .97f;
        for (float x = -end + next(0, 9); x < end; x += size * 2.1f) {
            if (next(0, 1) < .1f) continue; // an empty seat
            Vec2 at{x + next(-2, 2), seats.far(x) + next(-1, 2)};
            Paint cloth = mix(clothes[int(next(0, 6.99f))], 0xf0c098u, haze), head = mix(0xf2c8a4u, 0xf0c098u, haze);
            p.fill(oval(at, size * .95f, size * 1.1f), {cloth, .7f, .5f, 4});
            if (next(0, 1) < .16f) // some cheer
                p.stroke({at, at + Vec2{size * .8f, size * 1.4f}, at + Vec2{size, size * 2.5f}}, 3.4f, head);
            p.fill(oval(at + Vec2{0, size * 1.5f}, size * .72f, size * .74f), {head, .7f, .4f, 4});
            p.fill(curve({at + Vec2{-size * .76f, size * 1.5f}, at + Vec2{0, size * 2.36f},
                       at + Vec2{size * .76f, size * 1.5f}, at + Vec2{0, size * 1.85f}}),
                {mix(hair[int(next(0, 5.99f))], 0xf0c098u, haze), 0, .4f, 3});
        }
    }
    void stands() const {
        for (int i = rows - 1; i >= 0; --i) {
            const Round seats = row(i);
            p.fill(seats.path(), {mix(stone, mix(dark, 0x7a4a60u, .5f), .1f + .05f * float(i % 2)), 1.1f, .7f, 6});
            people(i, seats);
        }
        const Round wall = row(0), last = row(rows - 1); // the lowest and the highest row
        p.area(last.path(),
            along({0, last.far(0)}, {0, wall.far(0) - 50}, {Paint(0xffdca0u, .34f), Paint(0x9a6a80u, .3f)})); // haze
        p.fill(Round{wall.at + Vec2{0, -6}, wall.rx - 2, wall.ry}.path(), {mix(stone, white, .3f), 1.4f, .8f, 7});
        p.fill(Round{wall.at + Vec2{0, -14}, wall.rx - 4, wall.ry}.path(), {0xb08a70u, 1, .7f, 8});
        for (int i = -10; i <= 10; ++i) { // banners on the wall
            float x = float(i) * 52, y = wall.far(x) - 13;
            if (i == 0 || std::abs(x) > wall.rx * .85f) continue;
            kit::banner(p.moved({x, y}, -float(i) * 2), {0, 0}, 22, 34, i % 2 ? 0xc8483cu : 0x3f60b8u, kit::Plain,
                kit::Pointed);
        }
    }
    void gate() const { // on the far side
        const Pen g = p.moved({0, sand.far(0) - 4});
        g.fill(slab({-50, -4}, {50, 66}, 7), {mix(stone, white, .18f), 1.6f, .9f, 9});
        g.fill(curve({{-34, -6}, {-34, -6}, {-34, 30}, {0, 54}, {34, 30}, {34, -6}, {34, -6}}), {0x3a2c50u, 1.3f, .3f});
        for (float x = -24; x <= 24; x += 12)
            g.stroke({{x, -4}, {x, 44 - std::abs(x) * .5f}}, 3, Paint(0x8a90b0u));
        for (float y : {10.f, 26.f})
            g.stroke({{-32, y}, {32, y}}, 3, Paint(0x8a90b0u));
        kit::sign(g, {0, 66}, 17, kit::Sun);
    }
    void ground() const { // around the arena
        p.area(box({left, foot}, {right, sand.at.y}), along({0, sand.at.y}, {0, -420}, {0xd8a878u, 0x8a6478u}));
    }
    void field() const {
        p.fill(sand.path(), {0xf0cf98u, 1.2f, 0, 0});
        p.area(sand.path(),
            along({0, sand.far(0)}, {0, sand.at.y - sand.ry}, {0xe0b888u, 0xf6dca8u, 0xecc894u, 0xc89878u}));
        Luck next{17};
        for (int i = 0; i < 110; ++i) { // trampled sand
            float a = next(0, 6.28f), far = std::sqrt(next(0, 1));
            Vec2 at{std::cos(a) * (sand.rx - 22) * far, sand.at.y + std::sin(a) * (sand.ry - 16) * far};
            p.fill(oval(at, next(3, 14), next(1, 3)),
                {Paint(next(0, 1) < .4f ? 0xfff0cau : 0xa87850u, next(.1f, .3f)), 0, 0});
        }
        const Pen flat = p.moved({0, -92}, 0, {1, .5f}); // the sign in the middle
        for (float r : {150.f, 138.f})
            flat.fill(oval({0, 0}, r, r), {Paint(0xfff6dcu, .6f), 0, 0}, oval({0, 0}, r - 5, r - 5));
        flat.fill(star({0, 0}, 128, 58, 8), {Paint(0xfff6dcu, .22f), 0, 0});
        p.light().glow({90, -40}, 330, sunlight.with(.22f));
        // the shadow of the stands
        p.area(sand.path(), along({-sand.rx, 0}, {-120, 0}, {Paint(0x5a3a70u, .34f), Paint(0x5a3a70u, 0)}));
    }
    void all() const {
        sky();
        ground();
        rim();
        stands();
        field();
        gate();
    }
};

void arenaSand(const Thing& t) { Ring{t.pen}.all(); }

// The background of fights: the arena in the evening, with burning torches.
void arenaNight(const Thing& t) {
    const Pen& p = t.pen;
    const Ring ring{p, {{0, -150}, 640, 414}, 2};
    ring.all();
    const Path everywhere = box({ring.left, ring.foot}, {ring.right, ring.top});
    p.area(everywhere,
        along({0, 480}, {0, -500}, {Paint(0x101448u, .76f), Paint(0x2a1e58u, .5f), Paint(0x0c1038u, .8f)}));
    for (float side : {-1.f, 1.f}) { // each side has a light of its own colour
        p.moved({side * 230, -60}, 0, {.62f, 1})
            .glow({0, 0}, 430, (side < 0 ? Paint(0x38a0ffu) : Paint(0xf04a78u)).with(.5f));
        for (float x : {74.f, 168.f, 262.f}) {
            Vec2 at{side * x, ring.row(0).far(x) - 8};
            p.light().glow(at, 110, Paint(0xffb058u, .34f));
            kit::flame(p, at, 44, kit::Torch);
        }
    }
    p.light().glow({0, 40}, 300, Paint(0xffd890u, .22f));
}

constexpr unsigned papers[] = {0xf0584cu, 0xffd048u, 0x58a0f0u, 0xfff4e0u, 0x78c878u};

void paper(const Thing& t) { // confetti thrown by the spectators
    t.pen.fill(slab({-44, -26}, {44, 26}, 8), {papers[std::clamp(t.number, 1, 5) - 1], 3, .7f, 14});
}

// The background after a victory: the arena in the morning.
void arenaMorning(const Thing& t) {
    const Pen& p = t.pen;
    const Ring ring{p, {{0, -330}, 640, 434}, 4};
    ring.sky();
    p.light().beams({0, 250}, 640, 26, Paint(0xffe9b0u, .34f));
    p.glow({0, 250}, 260, Paint(0xfff4c8u, .9f));
    ring.ground();
    ring.rim();
    ring.stands();
    ring.field();
    ring.gate();
    Luck next{9};
    for (int i = 0; i < 90; ++i) // confetti in the air
        p.moved({next(-315, 315), next(-300, 420)}, next(0, 180), {1, next(.4f, 1)})
            .fill(slab({-4, -2.5f}, {4, 2.5f}, 1), {papers[int(next(0, 4.99f))], .5f, .4f});
    p.area(box({ring.left, ring.foot}, {ring.right, -312}), Paint(0x10203cu, 0), Paint(0x10203cu, .8f), -552, -312);
}

// The emblem of a tier on a cloth. t.number: the tier.
const Paint metals[] = {0xb08468u, 0xc08050u, 0xb8c4d8u, 0xf0bc48u, 0x9ad8d0u, 0x98a8ffu};

void tier(const Thing& t) { // 100 by 100
    const Pen& p = t.pen;
    const Paint metal = metals[std::clamp(t.number, 0, 5)];
    p.fill(slab({-40, 38}, {40, 46}, 4), {gold, 1.2f, .8f, 4});
    p.fill({{-34, 40}, {34, 40}, {34, -30}, {0, -46}, {-34, -30}}, {mix(metal, Paint(0x2c2c68u), .62f), 1.5f, .7f, 10});
    p.stroke({{-29, 36}, {-29, -27}, {0, -40}}, 2.4f, metal.with(.8f));
    p.stroke({{29, 36}, {29, -27}, {0, -40}}, 2.4f, metal.with(.8f));
    p.fill({{-21, 26}, {0, 31}, {21, 26}, {19, -6}, {0, -22}, {-19, -6}}, {metal, 1.5f, 1, 9});
    int many = std::max(1, t.number);
    for (int i = 0; i < many; ++i) {
        float a = many == 1 ? 0 : float(i) * 360 / float(many) + 90, r = many == 1 ? 0 : 9.5f;
        Vec2 at{std::cos(a / 57.3f) * r, 6 + std::sin(a / 57.3f) * r};
        p.fill(star(at, many == 1 ? 11 : 6, many == 1 ? 5 : 2.8f, 5), {Paint(0xfffbe8u), .8f, .4f, 3});
    }
}

void laurel(const Thing& t) {
    const Pen& p = t.pen;
    for (float side : {-1.f, 1.f}) {
        p.stroke({{side * 4, -36}, {side * 34, -14}, {side * 32, 20}, {side * 16, 36}}, 3, Paint(0xb8802cu));
        for (int i = 0; i < 6; ++i) {
            float a = (-62 + float(i) * 25) / 57.3f;
            Vec2 at{side * std::cos(a) * 33, std::sin(a) * 36 + 2};
            for (bool out : {false, true}) {
                float turn = (out ? 30.f : -34.f) + float(i) * 22 - 10;
                p.fill(oval(at + Vec2{side * (out ? 7.f : -6.f), 3}, 4.8f, 11, side * (turn - 50)),
                    {out ? 0xffd860u : 0xe8ac38u, 1, .8f, 4});
            }
        }
    }
}

void beam(const Thing& t) { // light on a place, from above
    const Pen p = t.pen.light();
    kit::cone(p, {0, 50}, {0, -34}, 74, Paint(0xffe6a0u, .8f));
}

// --- the hall under the stands ---

struct Hall : kit::Scene {
    static constexpr float ground = 262;

    void room() const {
        kit::bricks(p, {left, 150}, {right, top}, 0x7c5a74u, {{0, 400}, 330, Paint(0xffd890u, .55f)});
        p.area(box({left, 150}, {right, top}),
            along({0, top}, {0, 200}, {Paint(0x241838u, .6f), Paint(0x241838u, .1f)}));
    }
    void gate() const { // the exit to the arena
        const Path arch =
            curve({{-112, ground}, {-112, ground}, {-112, 390}, {0, 486}, {112, 390}, {112, ground}, {112, ground}});
        p.fill(curve({{-130, ground}, {-130, ground}, {-130, 396}, {0, 510}, {130, 396}, {130, ground}, {130, ground}}),
            {mix(stone, white, .12f), 1.8f, .9f, 10});
        const Pen out = p.inside(arch);
        out.area(arch, along({0, 480}, {0, ground}, {0x78a4dcu, 0xfbdcaau, 0xffe8bcu}));
        out.fill(oval({0, 300}, 190, 76), {mix(stone, white, .1f), 1.2f, .6f});
        Luck next{3};
        for (float row : {352.f, 338.f, 324.f})
            for (float x = -112; x < 112; x += 11)
                out.fill(oval({x + next(-2, 2), row - x * x * .0016f}, 5, 6),
                    {hue(next(0, 360), .4f, .62f), .5f, .4f, 3});
        out.fill(oval({0, 262}, 190, 46), {0xf6dca8u, 1, .4f});
        p.light().glow({0, 360}, 250, sunlight.with(.42f));
        p.light().beams({0, 400}, 320, 14, sunlight.with(.1f));
    }
    void floor() const {
        kit::floor(p, ground, p.low().y, 0x9a7a78u);
        kit::pool(p, {0, ground - 40}, 420, Paint(0xffe2a8u, .6f));
    }
    void trophies() const {
        for (float side : {-1.f, 1.f}) {
            kit::banner(p, {side * 186, 500}, 60, 150, side < 0 ? 0xc8483cu : 0x3f60b8u, kit::Sun, kit::Split);
            kit::shield(p, {side * 268, 424}, 74, side < 0 ? 0x4f78c8u : 0xc8784cu, kit::Star);
            kit::flame(p, {side * 238, 330}, 46, kit::Torch);
        }
    }
};

void arenaHall(const Thing& t) {
    Hall all{t.pen};
    all.room();
    all.gate();
    all.floor();
    all.trophies();
}

void arenaPodium(const Thing& t) { // 480 by 110; the first place is in the middle
    Pen p = t.pen.moved({0, 0}, 0, {1 / 1.1f, 1 / 1.1f});
    struct Step {
        float x, high;
        Paint metal;
    };
    for (auto [x, high, metal] : {Step{-150, 52, 0xb8c4d8u}, {150, 36, 0xc08050u}, {0, 78, 0xf0bc48u}}) {
        p.fill(box({x - 76, -52}, {x + 76, -52 + high}), {mix(stone, white, .1f), 1.4f, .8f, 12});
        p.fill(oval({x, -52 + high}, 80, 13), {metal, 1.4f, .8f, 7});
        p.fill(oval({x, -49 + high}, 70, 9), {mix(stone, white, .55f), 0, .3f, 10});
    }
}

void plinth(const Thing& t) { // 540 by 300; things stand in the middle of it
    const Pen p = t.pen.moved({0, 0}, 0, {1 / 3.f, 1 / 3.f});
    kit::dais(p, {0, 10}, 380, 3, mix(stone, white, .1f));
    kit::pool(p, {0, 10}, 300, Paint(0xfff0c0u, .7f));
}

constexpr Kind things[] = {
    {"drum", drum},
    {"placeChange", change},
    {"arenaSand", arenaSand, Kind::Endless},
    {"arenaNight", arenaNight, Kind::Endless},
    {"arenaMorning", arenaMorning, Kind::Endless},
    {"arenaTier", tier},
    {"laurel", laurel},
    {"arenaBeam", beam, Kind::Icon, true},
    {"arenaHall", arenaHall, Kind::Endless},
    {"arenaPodium", arenaPodium},
    {"arenaPlinth", plinth},
    {"arenaPaper", paper},
};
} // namespace

FeatureArt ArenaArt() { return {.things = things}; }
