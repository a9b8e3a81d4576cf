// The stairs to the sunrise: the morning sky, the terrace at their foot, and their steps.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- clouds ---

struct Light { // of a cloud: where the sun reaches it, and below
    Paint lit, dim;
};

// A bank of clouds that lies along y 0, from -half to half. high: of its middle.
void bank(const Pen& p, float half, float high, const Light& light, unsigned seed) {
    Luck next{seed * 31 + 7};
    struct Puff {
        Vec2 at;
        float r;
    };
    std::vector<Puff> puffs;
    for (float x = -half; x < half; x += high * next(.42f, .7f)) {
        const float k = 1 - std::pow(std::abs(x) / half, 3.f), r = high * (.3f + .2f * k) * next(.8f, 1.15f);
        puffs.push_back({{x, high * (.4f + .5f * k) - r}, r});
    }
    Path edge;
    for (float x = -half - high * .4f; x <= half + high * .4f; x += 2) {
        float top = 0;
        for (auto& [at, r] : puffs)
            if (const float d = std::abs(x - at.x); d < r * 1.2f)
                top = std::max(top, at.y + r * std::sqrt(1 - d * d / (r * r * 1.44f)));
        if (top > .05f * high) edge.push_back({x, top});
    }
    const float from = edge.back().x, wide = from - edge.front().x;
    for (float k : {.02f, .08f, .25f, .5f, .75f, .92f, .98f}) // its foot
        edge.push_back({from - k * wide, -high * .26f * std::sqrt(k * (1 - k)) + .04f * high});
    p.fill(edge, {light.lit, 0, .6f, high * .3f});
    const Pen in = p.inside(edge);
    for (auto& [at, r] : puffs) // each has its own shadow below
        in.area(oval(at, r * 1.2f, r), along(at + Vec2{0, r}, at - Vec2{0, r},
                                           {mix(light.lit, white, .25f), light.lit.with(.6f), light.dim.with(.35f)}));
    in.area(box({-half * 2, -high}, {half * 2, high * .55f}), light.dim.with(0), light.dim.with(.9f), -high * .1f,
        high * .55f);
}

void morning(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p),
        along({0, 568}, {0, -568},
            {0x24306cu, 0x5c4c94u, 0xf09c84u, 0xc87c94u, 0x8464a0u, 0x4c4c94u, 0x2c3c84u, 0x1c2c6cu}));
    kit::stars(p, 420, 50);
    Luck next{12};
    unsigned number = 0;
    constexpr int rows = 12;
    constexpr float beside = 330;    // the stairs
    for (int i = 0; i < rows; ++i) { // from the clouds before the sun to those near the ground
        const float k = float(i) / (rows - 1), y = 250 - 800 * k, size = 60 + 40 * k;
        const Light light{mix(Paint(0xffd0b0u), Paint(0x7088ccu), k), mix(Paint(0xd08098u), Paint(0x2c3c84u), k)};
        const float way = high.x * 2 / std::ceil(high.x / 190);
        for (float x = i % 2 ? -high.x : -high.x - way / 2; x < high.x + way; x += way) {
            const Vec2 at{x + next(-30, 30), y + next(-14, 14)};
            if (i % 2 && std::abs(at.x) > beside) kit::flame(p, at + Vec2{0, size * .6f}, 90 + 60 * k, kit::Lamp);
            bank(p.moved(at), next(110, 170), size * next(.8f, 1.2f), light, ++number);
        }
    }
}

void terrace(const Thing& t) { // at the foot of the stairs, with a carpet that leads to its far edge
    const Pen& p = t.pen;
    const float right = t.half.x + 20, back = t.half.y - 28, foot = -t.half.y;
    auto floor = [&](float up) {
        Path out{{-right, foot}};
        for (int i = 0; i <= 20; ++i)
            out.push_back({-right + right / 10 * float(i), back + up + 26 * std::sin(3.1416f * float(i) / 20)});
        out.push_back({right, foot});
        return out;
    };
    p.area(floor(0), 0xf0c070u, 0xa878a8u, back - 160, back + 24);
    p.area(floor(-9), along({0, back + 24}, {0, foot}, {0xb898d0u, 0x6c60b0u, 0x3c3c84u}));
    constexpr float joints = 36; // between the flagstones at the far edge
    for (float x = -joints * 28; x <= joints * 28; x += joints)
        p.stroke({{x, back + 14}, {x * 3.33f, back - 480}}, 1.6f, dark.with(.25f));
    for (float y : {12.f, 46.f, 96.f, 172.f, 278.f})
        p.stroke({{-right, back - y}, {0, back - y + 24}, {right, back - y}}, 1.6f, dark.with(.25f));
    constexpr float near = 92;
    const float far = back + 22, wide = near + (far - foot) * .362f;
    p.area({{-near, far}, {near, far}, {wide, foot}, {-wide, foot}},
        along({0, far}, {0, far - 222}, {0x9c2c4cu, 0xe05068u}));
    for (float side : {-1.f, 1.f})
        p.band({{side * (near - 6), far}, {side * (wide - 12), foot}}, 5, {0xffdc80u, 0, .4f});
}

// --- a step ---

enum Way { Missed = 1, Free, Coming, Signed }; // the state of its day

struct Step { // the floor on which things stand, and the wall to the next one
    Pen p;
    float half, top, foot; // half the width of its front edge
    static constexpr float seam = 6, deep = 24;
    explicit Step(const Thing& t) : p(t.pen), half(t.half.x - 4), top(t.half.y), foot(-t.half.y) {}
    float back() const { return half - seam; }
    float carpet(float y) const { return .42f * (half - seam * std::min(1.f, (y - foot) / deep)); }

    Path wall() const { return box({-back(), foot + deep - 2}, {back(), top}); }
    void stone(Paint color) const {
        p.area(wall(), along({0, top}, {0, foot + deep}, {mix(color, dark, .45f), mix(color, dark, .1f), color}));
        constexpr float block = 92, course = 25;
        const Pen in = p.inside(wall());
        int line = 0;
        for (float y = foot + deep; y < top; y += course, ++line) {
            in.stroke({{-back(), y}, {back(), y}}, 1.4f, dark.with(.16f));
            for (float x = line % 2 ? 0 : block / 2; x < back(); x += block)
                for (float s : {-1.f, 1.f})
                    in.stroke({{s * x, y}, {s * x, y + course}}, 1.4f, dark.with(.16f));
        }
        p.area({{-half, foot + 6}, {-back(), foot + deep}, {back(), foot + deep}, {half, foot + 6}},
            mix(color, white, .22f), mix(color, white, .42f), foot, foot + deep);
    }
    void edge(Paint color) const { p.fill(slab({-half, foot}, {half, foot + 9}, 4), {color, 1.3f, .8f, 4}); }
    void rail() const { // today's step is higher than the others, and only clouds follow
        constexpr float usual = 100;
        if (top - foot > usual) p.fill(slab({-back() - 3, top - 7}, {back() + 3, top}, 3), {gold, 1.3f, .8f, 3});
    }
    void lamps(bool lit) const {
        for (float s : {-1.f, 1.f}) {
            const Pen at = p.moved({s * (half - 20), foot + 12}, 0, {.6f, .6f});
            const Paint iron = lit ? Paint(0xd8a048u) : Paint(0x30345cu);
            if (lit) p.inside(wall()).light().glow({s * (half - 20), foot + 50}, 90, Paint(0xffb850u, .8f));
            at.fill(slab({-11, -2}, {11, 7}, 3), {iron, 1.6f, .7f, 4});
            at.fill(plank({0, 4}, {0, 50}, 4, 3), {iron, 1.4f, .8f, 3});
            at.fill({{-9, 50}, {9, 50}, {14, 78}, {-14, 78}}, {lit ? 0xffeeb0u : 0x4c5284u, 1.5f, lit ? 0 : .5f, 6});
            if (lit) at.light().glow({0, 64}, 26, Paint(0xfff6d0u, .9f));
            at.fill({{-18, 77}, {18, 77}, {5, 92}, {-5, 92}}, {iron, 1.5f, .8f, 5});
        }
    }
    void clouds(unsigned seed) const {
        bank(p.moved({0, foot + 6}), std::max(half - 26, 40.f), 64, {0xffecdcu, 0xb890c8u}, seed);
    }
    void shine() const { // something waits here
        const Pen in = p.inside(wall());
        in.light().glow({0, foot + 66}, half, Paint(0xff9848u, .6f));
        kit::rays(in.light(), {0, foot + 66}, half * 1.2f, 24, Paint(0xffc860u, .9f));
    }
};

void step(const Thing& t) { // number: a Way
    const Step all(t);
    switch (t.number) {
    case Coming: return all.clouds(unsigned(t.half.x)); // no two look the same
    case Free:
        all.stone(0xa03c64u);
        all.shine();
        all.edge(gold);
        all.rail();
        return all.lamps(true);
    case Signed:
        all.stone(0x6c68bcu);
        all.edge(0xe0b468u);
        all.rail();
        return all.lamps(true);
    default:
        all.stone(0x444a88u);
        all.edge(0x7c84b4u);
        all.lamps(false);
    }
}

void carpet(const Thing& t) { // as large as its step
    const Step all(t);
    const Pen& p = t.pen;
    const float top = all.top, foot = all.foot, edge = foot + Step::deep, near = all.carpet(foot),
                far = all.carpet(edge);
    p.area(box({-far, edge}, {far, top}), along({0, top}, {0, edge}, {0x6c1c40u, 0x9c2c4cu, 0xb43450u}));
    p.area({{-near, foot}, {-far, edge}, {far, edge}, {near, foot}}, Paint(0xe05068u), Paint(0xf06c78u), foot, edge);
    for (float s : {-1.f, 1.f}) {
        p.band({{s * (far - 7), edge}, {s * (far - 7), top}}, 5, {mix(gold, dark, .18f), 0, .4f});
        p.band({{s * (near - 7), foot}, {s * (far - 7), edge}}, 5, {0xffdc80u, 0, .4f});
    }
}

void roll(const Thing& t) { // the carpet before it is unrolled
    const Pen& p = t.pen;
    const float w = t.half.x - 12, r = t.half.y - 4;
    p.fill(slab({-w, -r}, {w, r}, 5), {0xe04c66u, 1.8f, 1, r});
    for (float x : {-w + 16, w - 16})
        p.band({{x, -r + 1}, {x, r - 1}}, 5, {0xffdc80u, 0, .6f});
    for (float s : {-1.f, 1.f}) {
        p.fill(oval({s * w, 0}, r * .6f, r), {0xb43050u, 1.6f, .6f, 4});
        p.fill(oval({s * w, 0}, r * .38f, r * .64f), {0xffdc80u, .8f, .5f, 3});
        p.fill(oval({s * w, 0}, r * .2f, r * .36f), {0x8c2444u, .6f, .3f, 2});
    }
}

void crown(const Thing& t) { // on its cushion; number 0: the cushion is empty, 1: it waits for today's, 2: it was won
    const Pen& p = t.pen;
    const bool won = t.number == 2, now = t.number == 1;
    if (now) kit::rays(p.light(), {0, 0}, 50, 14, Paint(0xffd070u, .8f));
    p.fill(curve({{-40, -20}, {-44, -12}, {-34, -8}, {0, -3}, {34, -8}, {44, -12}, {40, -20}, {44, -34}, {34, -36},
               {0, -32}, {-34, -36}, {-44, -34}}),
        {won || now ? 0xd84462u : 0x5c5890u, 1.4f, .8f, 9});
    for (float x : {-42.f, 42.f})
        p.fill(oval({x, -35}, 5, 5), {won || now ? gold : Paint(0x8488b8u), 1, .7f, 3});
    if (won) kit::sign(p, {0, 18}, 30, kit::Crown);
}

constexpr Kind things[] = {
    {"goldMorning", morning, Kind::Endless},
    {"goldTerrace", terrace, Kind::Layer},
    {"goldStep", step, Kind::Layer},
    {"goldCarpet", carpet, Kind::Layer},
    {"goldRoll", roll, Kind::Layer},
    {"goldCrown", crown},
};
} // namespace

FeatureArt StairsArt() { return {.things = things}; }
