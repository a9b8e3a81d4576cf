// The outpost of the automatic war, in the evening and at night, and the road on which the plunder is carried home.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint ember(0xff9440u), canvas(0xe4d4b4u);

struct Field : kit::Scene {
    bool burns;                       // true: a fight on a red and golden evening; false: a calm night
    static constexpr float far = 210; // upper edge of the land
    Paint lit(unsigned evening, unsigned night) const { return burns ? evening : night; }

    void sky() const {
        const std::vector<Paint> evening{0x24245cu, 0x5c3f86u, 0xc0607cu, 0xf8a468u, 0xffd490u},
            night{0x0d1238u, 0x1c2560u, 0x35437eu, 0x5a679cu};
        p.area(box({left, far - 20}, {right, top}), along({0, 560}, {0, far}, burns ? evening : night));
        kit::stars(p, burns ? 440 : 300, burns ? 34 : 90);
        if (!burns) kit::sun(p, {-178, 440}, 34, kit::moonlight);
        if (burns) p.light().beams({214, far + 30}, 460, 15, Paint(0xffc070u, .13f));
        Luck next{6};
        for (Vec2 at : {Vec2{-250, 372}, {-60, 470}, {210, 420}, {40, 350}})
            kit::cloud(p, at, next(130, 210), lit(0xffd0b0u, 0x7080b8u).with(burns ? .7f : .35f));
    }
    void city() const { // the contested city, on the last ridge
        kit::hills(p, far + 18, 22, 3, lit(0x9c6480u, 0x3c4a80u), lit(0x6a5a78u, 0x2c3868u));
        const Pen q = p.moved({204, far + 28}, 0, {1.15f, 1.15f});
        const Paint wall = lit(0x6a4464u, 0x2a3468u), roof = lit(0x4c2f54u, 0x1e2654u);
        if (burns) p.light().glow({204, far + 70}, 150, ember.with(.6f));
        struct Tower {
            float x, half, high;
        };
        for (auto t : {Tower{-64, 11, 50}, {-30, 13, 74}, {6, 17, 104}, {42, 13, 68}, {72, 10, 46}}) {
            q.fill(box({t.x - t.half, -20}, {t.x + t.half, t.high}), {wall, .6f, .5f, 7});
            q.fill({{t.x - t.half - 4, t.high}, {t.x, t.high + t.half * 2}, {t.x + t.half + 4, t.high}},
                {roof, .6f, .5f, 6});
            q.light().glow({t.x, t.high - 16}, 16, Paint(0xffc060u, .8f));
            q.fill(oval({t.x, t.high - 16}, 2.6f, 4.6f), {0xffe0a0u, 0, 0});
        }
        q.fill(box({-84, -20}, {84, 26}), {mix(wall, white, .06f), .6f, .5f, 7});
        for (float x = -84; x < 84; x += 14)
            q.fill(box({x, 24}, {x + 8, 33}), {mix(wall, white, .06f), .4f, .4f, 4});
        if (burns) {
            for (float x : {-48.f, 24.f, 60.f}) {
                kit::cloud(p, {204 + x, far + 170 + x * .4f}, 90, Paint(0x4a3454u, .5f));
                kit::flame(q, {x, 30}, 26, kit::Torch);
            }
        }
    }
    void land() const {
        const Paint near = lit(0x8c8450u, 0x3a5470u), deep = lit(0x4c5844u, 0x1e3050u);
        kit::hills(p, far - 10, 12, 8, lit(0xa88a5cu, 0x48608cu), near);
        p.area(box({left, foot}, {right, far - 22}),
            along({0, far - 22}, {0, -260}, {near, mix(near, deep, .6f), deep}));
        const Paint way = lit(0xd8a878u, 0x6c7ca4u); // the path to the city
        p.fill(curve({{196, far + 6}, {150, far - 30}, {176, 120}, {60, 40}, {-60, -70}, {-150, -300}, {260, -300},
                   {330, -60}, {262, 60}, {240, 130}, {204, far - 30}, {210, far + 6}}),
            {way.with(.6f), 0, 0});
        Luck next{12};
        for (int i = 0; i < 46; ++i) {
            const float y = next(-280, far - 40), size = 5 + (far - y) * .035f;
            kit::tuft(p, {next(left, right), y}, size, mix(near, lit(0xffe0a0u, 0x90b0e0u), next(.05f, .3f)));
        }
    }
    void tent(Vec2 at, float size) const {
        const Pen q = p.moved(at, 0, {size / 100, size / 100});
        const Paint cloth = mix(canvas, lit(0xf0a070u, 0x4a5c98u), burns ? .25f : .55f);
        kit::pool(p, at + Vec2{0, 2}, size * 1.5f, dark.with(.4f));
        q.fill(curve({{-70, 0}, {-70, 0}, {-36, 44}, {0, 96}, {0, 96}, {36, 44}, {70, 0}, {70, 0}}),
            {cloth, 1.3f, .9f, 18});
        for (float x : {-46.f, 46.f})
            q.stroke({{x, 2}, {x * .5f, 46}, {0, 94}}, 2.2f, mix(cloth, dark, .3f));
        q.area(curve({{-20, 0}, {-20, 0}, {-9, 34}, {0, 70}, {0, 70}, {9, 34}, {20, 0}, {20, 0}}),
            along({0, 60}, {0, 0}, {0x3a2438u, 0xe88a40u}));
        q.fill(limb({0, 90}, {0, 122}, 2.4f, 2), {wood, .8f, .6f});
        q.fill(curve({{2, 121}, {2, 121}, {20, 116}, {38, 121}, {38, 121}, {33, 112}, {38, 102}, {38, 102}, {20, 100},
                   {2, 104}, {2, 104}}),
            {0xf2b040u, .9f, .8f, 6});
    }
    void stakes(float from, float to, float y) const {
        for (float x = from; x < to; x += 19) {
            const float lean = std::sin(x) * 3;
            p.fill(curve({{x - 6, y}, {x - 6, y}, {x - 6 + lean, y + 44}, {x + lean, y + 56}, {x + lean, y + 56},
                       {x + 6 + lean, y + 44}, {x + 6, y}, {x + 6, y}}),
                {mix(lit(0xa06a48u, 0x4c5078u), white, .1f), 1, .8f, 6});
        }
        p.fill(plank({from - 6, y + 24}, {to, y + 28}, 5, 5), {lit(0x8a5a40u, 0x424870u), .9f, .7f, 4});
    }
    void fire(Vec2 at) const { // a campfire
        p.moved(at, 0, {1, .36f}).light().glow({0, 0}, burns ? 90.f : 190.f, ember.with(burns ? .35f : .8f));
        for (float a : {-.5f, .5f})
            p.fill(limb(at + Vec2{-26, a * 12}, at + Vec2{26, -a * 12}, 7, 6), {0x6a4434u, 1, .7f, 5});
        if (!burns) kit::flame(p, at + Vec2{0, 2}, 74, kit::Torch);
        for (int i = 0; i < 8; ++i) {
            const float a = float(i) * .785f;
            p.fill(oval(at + Vec2{std::cos(a) * 38, std::sin(a) * 13 - 3}, 9, 7),
                {lit(0x98889cu, 0x6c7098u), 1, .8f, 5});
        }
    }
};

void outpost(const Thing& t) { // 1: fighting, 2: resting
    const Field all{t.pen, t.number != 2};
    all.sky();
    all.city();
    all.land();
    all.stakes(-330, -96, 176);
    all.tent({-232, 148}, 124);
    all.tent({-130, 166}, 92);
    all.fire({-92, 76});
    for (Vec2 at : {Vec2{-304, 150}, {-60, 168}})
        if (all.burns) kit::flame(all.p, at, 74, kit::Torch);
}

void road(const Thing& t) { // a moonlit road between firs; the others come on it, before the hedge
    const Field all{t.pen, false};
    const Pen& p = t.pen;
    all.sky();
    all.city();
    all.land();
    p.area(box({all.left, all.foot}, {all.right, 110}), along({0, 110}, {0, -560}, {0x2c466cu, 0x1c2c50u}));
    kit::sideBySide(p, 640, [](const Pen& in, int piece) { // beside the others, in a wide window
        Luck next{unsigned(piece + 60)};
        for (float y = -76; piece && y > -700; y -= 30)
            kit::tree(in, {next(-270, 270), y}, next(90, 130), kit::Fir, 0x2a4268u, 0x7fa0d8u);
    });
    Luck next{21};
    for (float x = -330; x < 340; x += 34)
        if (std::abs(x - 200) > 60)
            kit::tree(p, {x + next(-8, 8), 196 + next(-8, 8)}, next(70, 118), kit::Fir, 0x2f4a70u, 0x7fa0d8u);
    for (Vec2 at : {Vec2{-312, 128}, {312, 118}})
        kit::tree(p, at, 190, kit::Fir, 0x263c62u, 0x7fa0d8u);
    for (Vec2 at : {Vec2{-262, 122}, {-16, 142}}) {
        p.moved(at, 0, {1, .3f}).light().glow({0, 0}, 110, Paint(0xffb050u, .6f));
        kit::flame(p, at, 62, kit::Lamp);
    }
}

void sack(const Pen& p, Vec2 at, float size, Paint cloth) {
    const Pen q = p.moved(at, 0, {size / 40, size / 40});
    q.fill(curve({{-16, 0}, {-21, 13}, {-9, 29}, {-9, 29}, {9, 29}, {9, 29}, {21, 13}, {16, 0}}), {cloth, 1, .9f, 9});
    q.fill(curve({{-8, 28}, {-8, 28}, {-13, 39}, {0, 35}, {13, 39}, {8, 28}, {8, 28}}), {cloth, 1, .8f, 5});
    q.stroke({{-9, 29}, {0, 27}, {9, 29}}, 3.2f, Paint(0xb8483cu));
}

void token(const Thing& t) { // a plundered point
    const Pen& p = t.pen;
    p.light().glow({0, 0}, 50, Paint(0xffc850u, .5f));
    p.fill(star({0, 0}, 42, 34, 12), {0xd08a2cu, 1.4f, .8f, 8});
    p.fill(oval({0, 0}, 31, 31), {0xffdf84u, 1, .9f, 9});
    p.moved({0, 0}, 38).fill(limb({0, -21}, {0, 21}, 5, 4), {0xa8482cu, .8f, .6f, 4});
    p.moved({0, 0}, -38).fill(limb({0, -21}, {0, 21}, 5, 4), {0xa8482cu, .8f, .6f, 4});
}

void booty(const Thing& t) { sack(t.pen, {0, -34}, 78, 0xd8a868u); }

void wheel(const Pen& p, Vec2 at, float r) {
    p.fill(oval(at, r, r), {0x7a4c34u, 1.3f, .8f, 5}, oval(at, r - 6, r - 6));
    for (int i = 0; i < 4; ++i)
        p.moved(at, 22 + float(i) * 45).fill(plank({-r + 4, 0}, {r - 4, 0}, 4, 4), {0x9a6444u, .7f, .6f, 3});
    p.fill(oval(at, 6, 6), {gold, .9f, .8f, 3});
}

void cart(const Thing& t) { // 1: empty, 2: full; 3 and 4: with less and less on it
    const Pen& p = t.pen;
    kit::pool(p, {0, -38}, 96, dark.with(.5f));
    p.fill(plank({30, -10}, {49, -24}, 4, 3), {0x8a5a3cu, 1, .7f, 4}); // the shaft
    if (t.number == 2) {
        p.light().glow({-4, 20}, 54, Paint(0xffc850u, .45f));
        sack(p, {-24, 2}, 36, 0xc89868u);
        sack(p, {18, 2}, 34, 0xd8b080u);
        p.fill(slab({-16, 2}, {12, 26}, 5), {0x9a4a3cu, 1, .8f, 6}); // a chest
        p.fill(slab({-18, 18}, {14, 30}, 6), {0xb85c48u, 1, .9f, 5});
        p.fill(oval({-2, 18}, 4, 5), {gold, .8f, .8f, 3});
    }
    if (t.number == 3) sack(p, {16, 0}, 32, 0xd8b080u);
    if (t.number > 2) sack(p, {-20, 0}, 32, 0xc89868u);
    if (t.number > 1)
        for (Vec2 at : {Vec2{-33, 8}, {28, 7}, {4, 6}, {-10, 5}})
            p.fill(oval(at, 6, 5), {0xffd868u, .8f, .9f, 3});
    p.fill(curve({{-44, 10}, {-44, 10}, {-37, -20}, {-37, -20}, {32, -20}, {32, -20}, {39, 10}, {39, 10}}),
        {0xa8704cu, 1.3f, .8f, 9});
    for (float y : {1.f, -10.f})
        p.stroke({{-41, y}, {36, y}}, 1.4f, dark.with(.35f));
    p.fill(slab({-47, 7}, {42, 13}, 3), {0xc88c5cu, 1, .9f, 4});
    wheel(p, {-20, -24}, 17);
    wheel(p, {18, -24}, 17);
}

void hedge(const Thing& t) { // between the player and the road on which the others come
    const Pen& p = t.pen;
    Luck next{8};
    for (float x = -t.half.x; x < t.half.x + 30; x += 30)
        p.fill(kit::leafy({x, next(-8, 2)}, next(24, 32), next(17, 24), unsigned(x + 900)),
            {mix(Paint(0x2c4c70u), 0x446890u, next(0, 1)), 1.3f, .8f, 9});
}

void lane(const Thing& t) { // the road below a cart, in the moonlight
    const Pen& p = t.pen;
    const float w = t.half.x;
    const auto fading = [&](Paint c) { return along({-w, 0}, {w, 0}, {c.with(0), c, c, c, c, c, c, c.with(0)}); };
    p.area(box({-w, -15}, {w, 15}), fading(0x64749eu));
    for (float y : {-7.f, 6.f})
        p.area(box({-w, y}, {w, y + 2.6f}), fading(0x44547cu));
    Luck next{5};
    for (float x = 40 - w; x < w - 40; x += 15)
        for (float y : {-16.f, 14.f})
            kit::tuft(p, {x + next(-6, 6), y}, next(7, 13), mix(Paint(0x2c4868u), Paint(0x486c90u), next(0, 1)));
}

void shine(const Thing& t) { // on a cart and whoever pulls it; 1: of a lantern, 2: of the moon
    const Paint color = t.number == 1 ? Paint(0xffa030u, .8f) : Paint(0x7898f0u, .36f);
    const Pen p = t.pen.light();
    const float w = t.half.x;
    p.moved({0, 0}, 0, {1, t.half.y / w})
        .area(oval({0, 0}, w, w), outwards({0, 0}, w, {color, color.with(.75f), color.with(.4f), color.with(0)}));
    p.moved({-80, -36}, 0, {1, .16f}).glow({0, 0}, w * .6f, color);
}

void notice(const Thing& t) { // a notice board on two posts, with room for text
    const Pen& p = t.pen;
    const Vec2 h = t.half;
    for (float s : {-1.f, 1.f})
        p.fill(limb({s * (h.x - 26), -h.y}, {s * (h.x - 26), h.y - 2}, 9, 8), {0x6a4434u, 1.2f, .8f, 6});
    const float low = -h.y + 22, step = (2 * h.y - 32) / 4;
    for (int i = 0; i < 4; ++i)
        p.fill(slab({-h.x + 5, low + float(i) * step}, {h.x - 5, low + float(i + 1) * step - 2}, 4),
            {mix(Paint(0x8a5a40u), i % 2 ? white : dark, .07f), 1.2f, .8f, 8});
    p.fill(slab({-h.x + 15, low + 9}, {h.x - 15, h.y - 20}, 3), {0xf6e8c8u, .9f, .4f, 8});
    for (float s : {-1.f, 1.f})
        p.fill(oval({s * (h.x - 22), h.y - 27}, 3.4f, 3.4f), {gold, .8f, .9f, 2});
}

constexpr Kind things[] = {{"warOutpost", outpost, Kind::Endless}, {"plunderRoad", road, Kind::Endless},
    {"lootCart", cart}, {"lootToken", token}, {"lootHedge", hedge, Kind::Layer}, {"lootLight", shine, Kind::Layer},
    {"lootLane", lane, Kind::Layer}, {"lootSack", booty}, {"lootBoard", notice, Kind::Layer, false, 324}};
} // namespace

FeatureArt LootArt() { return {.things = things}; }
