// The giant of the opening story: a hill with trees on its shoulders.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

Path chip(Vec2 at, float rx, float ry, unsigned seed) { // an angular stone
    Luck next{seed * 977 + 3};
    std::vector<Vec2> out;
    for (int i = 0; i < 7; ++i) {
        float a = 6.2832f * (float(i) + next(-.18f, .18f)) / 7, far = next(.9f, 1.08f);
        out.push_back(at + Vec2{std::cos(a) * rx, std::sin(a) * ry} * far);
    }
    return rounded(out, std::min(rx, ry) * .2f);
}

struct Giant {
    const Body& a;
    Paint rock{0x5c6290u}, deep{0x33345cu}, moss{0x4f8a66u}, firs{0x28565cu}, glow{0xffb84cu};
    Pen body = a.pen.moved({-a.p.step * .25f, -a.p.drop}, a.p.lean * .35f);

    void block(Vec2 at, float rx, float ry, Paint c, unsigned seed) const {
        body.fill(chip(at, rx, ry, seed), {c, 1.1f, .8f, 7});
        body.fill(chip(at + Vec2{-rx * .14f, ry * .2f}, rx * .62f, ry * .58f, seed), {mix(c, white, .1f), 0, 0});
    }
    void arm(Vec2 shoulder, float angle, Paint c, unsigned seed) const {
        Vec2 elbow = shoulder + along(angle, 19), hand = elbow + along(angle + 16, 21);
        body.fill(plank(shoulder, elbow, 9, 7.5f), {mix(c, deep, .3f), 1, .8f, 8});
        block(elbow * .45f + hand * .55f, 10.5f, 12.5f, c, seed);
        block(hand, 11, 9, mix(c, white, .05f), seed + 1);
        for (float x : {-4.f, 1.f, 6.f}) // fingers
            body.stroke({hand + Vec2{x, 0}, hand + Vec2{x - 1, -7}}, 1, deep);
    }
    void pound() const { // its fist hits the ground in front
        const Vec2 shoulder{-18, 62}, elbow{-47, 57}, hand{-52, 13};
        const Paint c = mix(deep, rock, .55f);
        body.fill(plank(shoulder, elbow, 10, 10), {mix(c, deep, .3f), 1, .8f, 8});
        body.fill(plank(elbow, hand, 9, 8), {mix(c, deep, .2f), 1, .8f, 8});
        block(elbow, 12, 11, c, 5);
        block(elbow * .35f + hand * .65f, 12, 13, c, 3);
        block(hand, 16, 11.5f, mix(c, white, .08f), 4);
    }
    void legs() const {
        for (int i = 0; i < 2; ++i) {
            float x = (i ? 17.f : -13.f) - std::sin(a.p.legs[i] / 57.3f) * 9, y = a.p.lift[i] + a.p.drop;
            Paint c = i ? rock : deep;
            body.fill(plank({i ? 13.f : -10.f, 34}, {x, 10 + y}, 11, 12.5f), {mix(c, deep, .25f), 1, .8f, 9});
            block({x, 19 + y}, 12.5f, 8, c, 30u + unsigned(i));
            block({x - 3, 6 + y}, 16, 7.5f, c, 7u + unsigned(i));
        }
    }
    void back() const {
        for (auto [x, y, s] : {std::array{8.f, 80.f, 27.f}, {31.f, 66.f, 21.f}, {21.f, 76.f, 31.f}, {-2.f, 80.f, 17.f}})
            kit::tree(body, {x, y}, s, kit::Fir, firs, 0x9cc4d0u);
        const Path shape = rounded(
            {{-27, 38}, {-32, 58}, {-24, 74}, {-4, 84}, {20, 83}, {35, 69}, {38, 48}, {28, 29}, {8, 21}, {-14, 24}}, 6);
        body.fill(shape, {rock, 1.2f, 1, 18});
        const Pen in = body.inside(shape);
        struct Facet {
            Path at;
            Paint c;
        };
        for (auto& [at, c] : {Facet{{{-34, 60}, {-14, 66}, {-6, 50}, {-18, 36}, {-34, 38}}, white.with(.07f)},
                 Facet{{{10, 70}, {40, 70}, {42, 44}, {20, 46}}, white.with(.05f)},
                 Facet{{{20, 46}, {42, 44}, {30, 20}, {8, 18}, {2, 34}}, deep.with(.4f)},
                 Facet{{{-18, 36}, {2, 34}, {8, 18}, {-20, 18}}, deep.with(.25f)}})
            in.fill(at, {c, 0, 0});
        in.fill(curve({{-30, 74}, {-24, 70}, {-14, 73}, {-5, 68}, {6, 73}, {14, 67}, {22, 71}, {28, 60}, {40, 60},
                    {38, 92}, {-20, 92}}),
            {moss, .8f, .9f, 7});
        in.glow({0, 50}, 27, glow.with(.7f)); // light from cracks where the heart would be
        for (float w : {3.2f, 1.5f}) {
            const Paint c = w > 2 ? glow : mix(glow, white, .7f);
            in.stroke({{-10, 60}, {-4, 56}, {-3, 50}, {4, 46}, {5, 38}}, w, c);
            in.stroke({{-3, 50}, {-10, 46}, {-12, 40}}, w * .8f, c);
            in.stroke({{4, 46}, {11, 49}, {17, 46}}, w * .8f, c);
        }
    }
    void face() const {
        const Pen head = body.moved({-19, 74}, a.p.head * .6f + 4);
        kit::tree(head, {5, 17}, 17, kit::Fir, firs, 0x9cc4d0u); // a tree on its head
        head.fill(curve({{-13, -6}, {-16, -16}, {-8, -15}, {-5, -24}, {1, -16}, {8, -20}, {10, -12}, {15, -5}, {0, 0}}),
            {moss, 1, .8f, 6}); // its beard
        head.fill(rounded({{-17, -6}, {-20, 8}, {-12, 19}, {7, 21}, {18, 12}, {17, -5}, {7, -11}, {-10, -11}}, 4),
            {mix(rock, white, .08f), 1.2f, .9f, 10});
        head.fill(curve({{-16, 13}, {-12, 21}, {6, 24}, {19, 12}, {11, 14}, {4, 17}, {-5, 14}}), {moss, .8f, .9f, 5});
        for (float x : {-11.f, 4.f}) // eyes, deep below the brow
            head.fill(curve({{x - 7, 1}, {x - 6, 8}, {x + 6, 9}, {x + 7, 2}, {x, -2.5f}}),
                {mix(deep, dark, .45f), 0, 0});
        for (float x : {-11.f, 4.f}) {
            if (a.p.eyes != Eyes::Open) {
                head.stroke({{x - 3.4f, 3}, {x, 4.4f}, {x + 3.4f, 3}}, 1.5f, glow);
                continue;
            }
            head.glow({x, 4}, 12, glow.with(.95f));
            head.fill(oval({x, 4}, 3.2f, 3.6f), {mix(glow, white, .75f), 0, 0});
        }
        head.fill(rounded({{-20, 6}, {-18, 13}, {-4, 11.5f}, {13, 13.5f}, {17, 7}, {5, 8}, {-3, 6}, {-12, 7.5f}}, 2),
            {mix(rock, white, .12f), 1, .8f, 4}); // the brow
        head.fill(rounded({{-9, -5}, {-6.5f, 7}, {-.5f, 7}, {2, -5}}, 1.8f), {mix(rock, white, .14f), .9f, .7f, 4});
        if (a.p.power > .5f) head.fill(oval({-3, -8.5f}, 6, 2.6f), {mix(deep, dark, .6f), .6f, 0});
    }
};

void giant(const Body& whole) {
    const bool lands = whole.p.trail > 0; // its fist is on the ground
    Pose pose = whole.p;
    if (lands) {
        pose.drop += 6;
        pose.lean = 26;
    }
    const Body a{whole.pen, whole.f, pose, whole.d, whole.skin, whole.hair, whole.iris, whole.lady, whole.bust};
    Giant g{a};
    if (!lands) g.arm({-21, 64}, (a.p.front - 42) * 1.15f + 8, g.deep, 3);
    g.legs();
    if (lands) g.pound();
    g.back();
    g.face();
    g.arm({29, 62}, a.p.back * .6f - 6, g.rock, 11);
    g.body.fill(curve({{18, 70}, {24, 78}, {36, 73}, {41, 62}, {36, 60}, {32, 65}, {27, 60}, {22, 66}}),
        {g.moss, .9f, .9f, 6});
}

constexpr Being beings[] = {{"giant", giant, -16, 74, 66, 106}};
} // namespace

FeatureArt GiantArt() { return {.beings = beings}; }
