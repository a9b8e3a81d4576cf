// The dressing room with a broken mirror, which is restored piece by piece.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint gilt(0xf0c060u), cold(0x2a4470u), ember(0xff8a3cu);
constexpr float half = 190, foot = -294, spring = 84; // edges of the glass, from its middle
constexpr Vec2 middle{0, 98};                         // position of the glass in the room

Path arch(float out) {
    Path path{{-half - out, foot - out}};
    for (int i = 0; i <= 40; ++i) {
        const float a = 3.14159f * (1 - float(i) / 40);
        path.push_back({std::cos(a) * (half + out), spring + std::sin(a) * (half + out)});
    }
    path.push_back({half + out, foot - out});
    return path;
}

// The centre of each day's piece. A piece consists of all points that are nearer to its centre than to the others. The
// face belongs to the first day.
constexpr Vec2 pieces[] = {{0, 40}, {-166, -92}, {136, 190}, {4, -176}, {-128, 226}, {168, -104}, {4, -276}};

Path piece(size_t day) {
    Path path = arch(0);
    for (size_t other = 0; other < std::size(pieces); ++other) {
        if (other == day) continue;
        const Vec2 a = pieces[day], b = pieces[other], way = b - a;
        const float edge = (b.x * b.x + b.y * b.y - a.x * a.x - a.y * a.y) / 2;
        auto side = [&](Vec2 v) { return v.x * way.x + v.y * way.y - edge; }; // below 0: nearer to this piece
        Path cut;
        for (size_t i = 0; i < path.size(); ++i) {
            const Vec2 u = path[i], v = path[(i + 1) % path.size()];
            const float su = side(u), sv = side(v);
            if (su <= 0) cut.push_back(u);
            if ((su < 0) != (sv < 0)) cut.push_back(u + (v - u) * (su / (su - sv)));
        }
        path = cut;
    }
    return path;
}

struct Room {
    Pen p;
    float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, low = p.low().y - 9;
    static constexpr float floor = -128, table = -252;

    void wall() const {
        const Paint light(0xd4ecf0u), shade(0x88b8ccu);
        p.area(box({left, floor}, {right, top}), along({-320, 480}, {320, -60}, {0xe8f6f4u, 0xc0e0e8u, 0x88b4ccu}));
        for (float x : {-262.f, 262.f}) { // panels on the wall
            const Path frame = slab({x - 46, -70}, {x + 46, 400}, 4), in = slab({x - 41, -65}, {x + 41, 395}, 3);
            p.fill(frame, {mix(light, white, .6f), .5f, .4f, 3}, in);
        }
        p.fill(box({left, floor}, {right, floor + 26}), {0xf6fcfau, .8f, .4f, 6});
        p.area(box({left, table}, {right, floor}), along({0, floor}, {0, table}, {0xb88c70u, 0xd8ac88u}));
        for (int i = -9; i <= 9; ++i)
            p.stroke({{float(i) * 44, floor}, {float(i) * 62, table}}, 1.6f, dark.with(.22f));
        for (float y : {-158.f, -204.f})
            p.stroke({{left, y}, {right, y}}, 1.2f, dark.with(.14f));
        p.light().area({{-340, 560}, {-150, 560}, {230, floor}, {20, floor}},
            along({-200, 560}, {100, floor}, {Paint(0xfff0c0u, .34f), Paint(0xfff0c0u, .05f)}));
    }
    void curtain(float side) const {
        const Pen q = p.moved({side * 330, 0}, 0, {side, 1});
        const Paint silk(0xe87a7cu);
        q.fill(curve({{20, top + 9}, {20, top + 9}, {-96, top + 9}, {-96, top + 9}, {-84, 380}, {-24, 250}, {-4, 240},
                   {20, 240}, {20, 240}}),
            {silk, 1.5f, .8f, 16});
        for (float k : {-72.f, -48.f, -26.f, -6.f})
            q.stroke({{k, top + 9}, {k * .86f, 400}, {k * .3f, 262}}, 4, mix(silk, dark, .25f).with(.6f));
        q.fill(curve({{20, 236}, {20, 236}, {-10, 238}, {-32, 150}, {-40, floor + 6}, {-40, floor + 6}, {20, floor + 6},
                   {20, floor + 6}}),
            {silk, 1.5f, .8f, 14});
        for (float k : {-26.f, -12.f, 2.f})
            q.stroke({{k * .4f, 230}, {k * .9f, 100}, {k, floor + 10}}, 3.4f, mix(silk, dark, .25f).with(.6f));
        q.fill(limb({-26, 244}, {22, 236}, 8, 8), {gilt, 1.2f, .9f, 5});
    }
    void glass() const { // the landscape in the mirror: a land of fire
        const Pen q = p.moved(middle);
        kit::pool(p, {0, -206}, 520, Paint(0x3a2438u, .5f));
        for (float x : {-150.f, 150.f}) // feet of the mirror
            q.fill(curve({{x - 26, foot - 4}, {x - 26, foot - 4}, {x - 34, foot - 34}, {x, foot - 26},
                       {x + 34, foot - 34}, {x + 26, foot - 4}, {x + 26, foot - 4}}),
                {gilt, 1.5f, .9f, 8});
        q.moved({6, -8}).fill(arch(24), {Paint(0x1c2c48u, .3f), 0, 0});
        q.fill(arch(23), {gilt, 1.8f, .9f, 12});
        q.fill(arch(15), {mix(gilt, Paint(0x9a5420u), .5f), .8f, .4f, 4});
        q.fill(arch(11), {mix(gilt, white, .25f), .8f, .8f, 5});
        for (int i = 0; i < 30; ++i) { // beads
            const float a = 3.14159f * float(i) / 29;
            q.fill(oval({std::cos(a) * (half + 17), spring + std::sin(a) * (half + 17)}, 4, 4),
                {mix(gilt, white, .4f), .7f, .8f, 3});
        }
        for (float side : {-1.f, 1.f})
            for (float y = foot + 6; y < spring; y += 20)
                q.fill(oval({side * (half + 17), y}, 4, 4), {mix(gilt, white, .4f), .7f, .8f, 3});
        q.fill(star({0, spring + half + 18}, 23, 12, 8), {mix(gilt, white, .2f), 1.4f, .9f, 7});
        q.fill(oval({0, spring + half + 18}, 9, 9), {0xe84838u, 1.2f, .9f, 7});
        const Path in = arch(0);
        q.area(in,
            along({0, 290}, {0, foot}, {0x3c1230u, 0x8a1e30u, 0xe8502cu, 0xffa048u, 0xffd070u, 0xb84830u, 0x541c30u}));
        Pen r = q.inside(in);
        r.light().glow({0, 60}, 220, Paint(0xffb048u, .7f));
        r.light().beams({0, 70}, 330, 18, Paint(0xffa040u, .22f));
        r.fill({{-200, -30}, {-150, 40}, {-118, 92}, {-92, 92}, {-60, 20}, {-20, -40}}, {0x6a1c34u, 0, .5f, 12});
        r.fill({{30, -40}, {80, 20}, {130, 74}, {150, 70}, {200, -20}}, {0x7a2034u, 0, .5f, 12});
        r.fill(curve({{-118, 92}, {-118, 92}, {-108, 60}, {-112, 30}, {-104, 6}, {-98, 40}, {-92, 92}, {-92, 92}}),
            {0xffc850u, 0, 0});
        r.area(box({-200, foot}, {200, -40}), along({0, -40}, {0, foot}, {0x8a2c34u, 0x3c142cu}));
        Luck next{8};
        for (int i = 0; i < 7; ++i) { // cracks with embers
            const float y = -70 - 32 * float(i), x = next(-150, 150);
            r.band({{x - 50, y}, {x - 14, y - 8}, {x + 12, y + 4}, {x + 56, y - 6}}, 4, {ember, 0, 0});
        }
        for (int i = 0; i < 60; ++i)
            r.fill(star({next(-186, 186), next(-240, 280)}, next(2, 6), 1.4f, 4),
                {mix(ember, Paint(0xfff0a0u), next(0, 1)), 0, 0});
    }
    void rack() const { // clothes of other figures
        const Paint pole(0xb07a4cu), silk(0x4a62ccu);
        p.fill(limb({264, -150}, {264, 190}, 5, 5), {pole, 1.2f, .9f, 5});
        p.fill(limb({228, 140}, {300, 140}, 5, 5), {pole, 1.2f, .9f, 5});
        p.fill(curve({{244, 146}, {244, 146}, {284, 146}, {284, 146}, {300, 90}, {312, -44}, {312, -44}, {290, -54},
                   {264, -46}, {238, -54}, {216, -44}, {216, -44}, {228, 90}}),
            {silk, 1.5f, .9f, 14});
        for (float k : {-30.f, -12.f, 8.f, 28.f})
            p.stroke({{264 + k * .4f, 126}, {264 + k * .8f, 40}, {264 + k, -40}}, 3, mix(silk, dark, .35f).with(.7f));
        p.band({{218, -32}, {240, -42}, {264, -34}, {290, -42}, {310, -32}}, 7, {gilt, .8f, .7f, 4});
        p.fill(slab({240, 134}, {288, 152}, 8), {0xf8f0e0u, 1.3f, .8f, 6});
        p.fill(oval({264, 142}, 7, 7), {0xe84838u, 1, .9f, 4});
        p.fill(oval({264, 192}, 46, 10), {0x3f9a80u, 1.4f, .8f, 6});
        p.fill(curve({{238, 194}, {238, 194}, {244, 228}, {262, 236}, {284, 226}, {290, 194}, {290, 194}}),
            {0x3f9a80u, 1.4f, .9f, 8});
        p.stroke({{238, 200}, {264, 196}, {290, 200}}, 7, gilt);
        p.fill(curve({{284, 204}, {284, 204}, {306, 230}, {302, 262}, {302, 262}, {286, 238}}),
            {0xf8f4e8u, 1.1f, .8f, 5});
    }
    void dresser() const { // the dressing table in the foreground
        constexpr float edge = -394;
        p.area(box({left, table - 4}, {right, table + 12}), dark.with(.3f), dark.with(0), table - 4, table + 12);
        p.fill(box({left, edge}, {right, table}), {0xffeedcu, 1.5f, 0});
        p.area(box({left, edge}, {right, table - 2}), along({0, table}, {0, edge}, {0xf4d8c4u, 0xfff2e4u, 0xfffaf0u}));
        Luck next{12};
        for (int i = 0; i < 9; ++i) { // marble pattern
            const Vec2 at{next(-320, 260), next(edge + 10, table - 10)};
            p.stroke({at, at + Vec2{next(20, 50), next(-8, 8)}, at + Vec2{next(60, 110), next(-14, 14)}}, 1.4f,
                Paint(0xd0a890u, .35f));
        }
        p.area(box({left, low}, {right, edge}), along({0, edge}, {0, -568}, {0x3c6484u, 0x2c4c70u, 0x203858u}));
        p.area(box({left, edge - 30}, {right, edge}), dark.with(0), dark.with(.45f), edge - 30, edge);
        p.fill(box({left, edge - 8}, {right, edge + 6}), {0xf8dcc4u, 1.5f, .6f, 5});
    }
};

void room(const Thing& t) {
    Room all{t.pen};
    all.wall();
    all.curtain(-1);
    all.curtain(1);
    all.rack();
    all.glass();
    all.dresser();
}

void shard(const Thing& t) { // number: day * 10 + state (0 later, 1 missed, 2 today, 3 in place)
    const Pen& p = t.pen;
    const size_t day = size_t(std::clamp(t.number / 10, 1, 7)) - 1;
    const int state = t.number % 10;
    const Path path = piece(day);
    if (state == 3) {
        p.inside(path).area({{-200, 60}, {-200, 150}, {200, 330}, {200, 240}},
            along({-200, 0}, {200, 0}, {white.with(.16f), white.with(.05f)}));
        return;
    }
    const Paint glass = state == 2 ? Paint(0xffc850u) : state == 1 ? Paint(0x6a5c78u) : cold;
    const Vec2 at = pieces[day];
    p.area(path, outwards(at, 190,
                     {mix(glass, white, state == 2 ? .55f : .2f).with(.97f), glass.with(.97f),
                         mix(glass, dark, state == 2 ? .0f : .3f).with(.97f)}));
    const Pen q = p.inside(path);
    Luck next{unsigned(day) * 31 + 5};
    for (int i = 0; i < 5; ++i) { // reflections
        const Vec2 from = at + Vec2{next(-170, 170), next(-170, 170)};
        q.fill({from, from + Vec2{next(-90, 90), next(60, 170)}, from + Vec2{next(40, 150), next(-60, 60)}},
            {white.with(state == 2 ? .2f : .06f), 0, 0});
    }
    if (state == 2) {
        q.light().beams(at, 190, 14, Paint(0xfff0a0u, .5f));
        q.light().glow(at, 190, Paint(0xffb030u, .35f));
    }
    for (size_t i = 0; i < path.size(); ++i)
        p.stroke({path[i], path[(i + 1) % path.size()]}, state == 2 ? 5.f : 2.f,
            state == 2 ? Paint(0xfffbe0u) : Paint(0xb0d0f0u, .8f));
}

void glass(const Thing& t) { // the cracks between the pieces
    for (size_t day = 0; day < std::size(pieces); ++day) {
        const Path path = piece(day);
        for (size_t i = 0; i < path.size(); ++i) {
            const Vec2 a = path[i], b = path[(i + 1) % path.size()];
            if (std::hypot(b.x - a.x, b.y - a.y) < 36) continue; // not at the frame
            if (std::abs(std::abs(a.x) - half) < 1 && std::abs(std::abs(b.x) - half) < 1) continue;
            if (a.y < foot + 1 && b.y < foot + 1) continue;
            t.pen.stroke({a + Vec2{1.5f, -1.5f}, b + Vec2{1.5f, -1.5f}}, 2, Paint(0x3c1020u, .5f));
            t.pen.stroke({a, b}, 1.8f, white.with(.85f));
        }
    }
}

void hand(const Thing& t) { // a small mirror for each card; number 2: selected
    const Pen& p = t.pen;
    const Paint c = t.number == 2 ? gilt : Paint(0xc8d4e0u);
    if (t.number == 2) p.light().glow({0, 8}, 50, Paint(0xffc040u, .8f));
    kit::pool(p, {0, -42}, 70, dark.with(.6f));
    p.fill(curve({{-22, -44}, {-22, -44}, {-7, -30}, {-6, -20}, {6, -20}, {7, -30}, {22, -44}, {22, -44}}),
        {c, 1.3f, .9f, 6});
    p.fill(oval({0, 8}, 38, 38), {c, 1.5f, .9f, 7});
    p.fill(oval({0, 8}, 32, 32), {mix(cold, white, .35f), .8f, 0});
    for (float a : {0.f, 180.f})
        p.fill(star(Vec2{0, 8} + Vec2{std::cos(a / 57.3f), std::sin(a / 57.3f)} * 39, 6, 3, 4),
            {mix(c, white, .5f), .8f, .6f, 3});
    p.fill(star({0, 42}, 7, 3.5f, 5), {mix(c, white, .3f), 1, .8f, 4});
}

void jewels(const Thing& t) { // the gift for every day
    const Pen& p = t.pen;
    kit::pool(p, {0, -34}, 96, dark.with(.5f));
    kit::thing(t, p, "chest", {0, 0}, .86f, 0xd85a6cu);
}

constexpr Kind things[] = {
    {"mirrorRoom", room, Kind::Endless},
    {"mirrorShard", shard, Kind::Layer},
    {"mirrorGlass", glass, Kind::Layer},
    {"mirrorHand", hand},
    {"mirrorBox", jewels},
};
} // namespace

FeatureArt MirrorArt() { return {.things = things}; }
