// The tree with the players' wishes, the ball with the lucky card, and the things around them.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint bark(0x5a3a5cu), dawnLight(0xffb070u), paper(0xffe4f2u), dusk(0x2c1a50u);

// --- blossoms ---

void flower(const Pen& p, Vec2 at, float r, Paint c) {
    for (int i = 0; i < 5; ++i) {
        float a = float(i) * 1.2566f + at.x;
        p.fill(oval(at + Vec2{std::cos(a) * r * .62f, std::sin(a) * r * .62f}, r * .5f, r * .42f, a * 57.3f),
            {c, 0, .3f, 2});
    }
    p.fill(oval(at, r * .26f, r * .26f), {0xffe9a0u, 0, 0});
}

struct Cloud { // a cloud of blossoms
    Vec2 at, size;
    unsigned color;
};

void blossoms(const Pen& p, Luck& next, const Cloud& cloud, int flowers) {
    Paint c = cloud.color;
    for (int i = 0; i < 9; ++i) { // lumps, darker below
        float a = float(i) * .698f, r = next(.42f, .56f);
        Vec2 out{std::cos(a) * cloud.size.x * .62f, std::sin(a) * cloud.size.y * .58f};
        p.fill(oval(cloud.at + out, cloud.size.x * r, cloud.size.y * (r + .1f)),
            {mix(c, dark, std::max(0.f, -std::sin(a)) * .22f), 0, .65f, 16});
    }
    p.fill(oval(cloud.at, cloud.size.x * .8f, cloud.size.y * .75f), {c, 0, .35f, 26});
    for (int i = 0; i < flowers; ++i) { // light blossoms above, dark ones below
        float a = next(0, 6.28f), far = std::sqrt(next(0, 1)) * 1.04f, up = std::sin(a) * far;
        Vec2 spot = cloud.at + Vec2{std::cos(a) * far * cloud.size.x, up * cloud.size.y};
        Paint tone = up > 0 ? mix(c, paper, next(.2f, .75f)) : mix(c, dusk, next(0, .4f));
        if (i % 9 == 0 && up > -.2f)
            flower(p, spot, next(4.4f, 6.6f), mix(tone, white, .3f));
        else
            p.fill(oval(spot, next(2.2f, 5), next(1.8f, 3.6f), next(0, 180)), {tone.with(.85f), 0, 0});
    }
}

// --- the tree; a limb is a list of points, each with half the width there ---

struct Bend {
    Vec2 at;
    float half;
};
using Limb = std::vector<Bend>;

Path taper(const Limb& limb) {
    Path left, right;
    for (size_t i = 0; i < limb.size(); ++i) {
        Vec2 way = limb[std::min(i + 1, limb.size() - 1)].at - limb[i ? i - 1 : 0].at;
        float length = std::hypot(way.x, way.y);
        Vec2 out{-way.y / length * limb[i].half, way.x / length * limb[i].half};
        left.push_back(limb[i].at + out);
        right.push_back(limb[i].at - out);
    }
    left.insert(left.end(), right.rbegin(), right.rend());
    return curve(left);
}

struct WishTree : kit::Scene {
    Luck next{41};

    void sky() {
        p.area(box({left, -170}, {right, top}), along({0, 450}, {0, -150}, {0x0d1036u, 0x4c2c68u, 0xa0508cu}));
        kit::stars(p, 10, 90);
        p.area(oval({0, 190}, 370, 370), outwards({0, 190}, 370,
                                             {0xfff0c0u, 0xffdc88u, Paint(0xffc078u, .96f), Paint(0xf08c64u, .88f),
                                                 Paint(0xd0607cu, .66f), Paint(0x8a3f8au, .3f), Paint(0x8a3f8au, 0)}));
    }
    void distance() {
        kit::hills(p, -34, 26, 3, 0x7b4a98u, 0x9a5a9cu);
        kit::hills(p, -74, 18, 8, 0x533a86u, 0x6c4490u);
        for (int i = 0; i < 46; ++i) { // the lights of a town far below
            Vec2 at{next(-320, 320), -88 + next(-16, 14)};
            p.glow(at, 9, Paint(0xffb050u, .8f));
            p.fill(oval(at, 1.7f, 2.1f), {0xfff0b8u, 0, 0});
        }
    }
    static float hillAt(float x) { return -150 + 34 * std::cos(x * .0062f); }
    void hill() {
        Path outline{{left, foot}};
        for (float x = left; x < right + 20; x += 20)
            outline.push_back({x, hillAt(x)});
        outline.push_back({right + 20, foot});
        p.area(outline, along({0, -120}, {0, -300}, {0x4b4284u, 0x191634u}));
        p.moved({0, -128}, 0, {1, .2f}).glow({0, 0}, 230, Paint(0xffc070u, .7f));
        for (int i = 0; i < 130; ++i) { // grass, lit in the middle
            float x = next(-330, 330), y = hillAt(x) - 2 - next(0, 60), high = next(5, 11), lean = next(-4, 4);
            Paint c = mix(Paint(0x5a4f96u), Paint(0xffb080u), std::max(0.f, .5f - std::abs(x) / 400));
            p.fill({{x - 1.5f, y}, {x + lean, y + high}, {x + 1.5f, y}}, {c.with(.7f), 0, 0});
        }
    }
    void farBlossoms() {
        for (auto& cloud : {Cloud{{-270, 470}, {120, 76}, 0x4a2f7cu}, {{-120, 512}, {130, 70}, 0x4a2f7cu},
                 {{60, 516}, {140, 66}, 0x4a2f7cu}, {{220, 486}, {130, 74}, 0x4a2f7cu},
                 {{-318, 390}, {62, 56}, 0x4a2f7cu}, {{318, 398}, {66, 60}, 0x4a2f7cu}})
            blossoms(p, next, cloud, 24);
    }
    void roots() {
        for (auto [x, y] : {Vec2{-128, -150}, {136, -152}, {-60, -166}, {72, -168}})
            p.fill(taper({{{x * .35f, -96}, 20}, {{x * .7f, -132}, 13}, {{x, y}, 4}}),
                {mix(bark, dark, .15f), 1, .9f, 10});
    }
    void trunk() {
        for (auto& branch : {Limb{{{-180, 222}, 11}, {{-228, 292}, 14}, {{-290, 350}, 9}, {{-340, 380}, 6}},
                 {{{178, 236}, 10}, {{226, 308}, 13}, {{286, 360}, 9}, {{340, 386}, 6}}})
            p.fill(taper(branch), {bark, 1, .9f, 9});
        const Path body[] = {taper({{{0, -166}, 104}, {{0, -140}, 84}, {{-2, -104}, 70}, {{0, -64}, 58}, {{2, -30}, 34},
                                 {{2, -14}, 12}}),
            taper({{{-22, -120}, 44}, {{-40, -60}, 42}, {{-92, 10}, 36}, {{-146, 98}, 30}, {{-170, 200}, 27},
                {{-146, 300}, 24}, {{-90, 390}, 18}, {{-30, 450}, 10}}),
            taper({{{24, -118}, 42}, {{44, -58}, 40}, {{98, 16}, 34}, {{150, 108}, 28}, {{168, 210}, 25},
                {{140, 312}, 21}, {{88, 396}, 16}, {{30, 452}, 9}})};
        for (auto& part : body) // all contours first, so that the parts look like one
            p.fill(part, {mix(bark, dark, .3f), 2.2f, 0});
        for (auto& part : body)
            p.fill(part, {bark, 0, .8f, 30});
        for (auto& part : body)
            p.fill(part, {bark.with(.45f), 0, .8f, 14});
        for (int i = 0; i < 3; ++i)
            p.glow({0, -16}, 46, Paint(0x2a1436u, .8f));
        // Furrows of the bark.
        for (auto [x, lean] : {Vec2{-62, -1}, {-38, -.7f}, {-12, -.2f}, {14, .2f}, {40, .7f}, {64, 1}}) {
            p.stroke({{x * 1.5f, -158}, {x, -116}, {x * .84f, -70}, {x * .9f + lean * 16, -24}, {x + lean * 44, 26}},
                2.6f, dark.with(.3f));
            p.stroke({{x * 1.5f + 3, -156}, {x + 3, -116}, {x * .84f + 3, -70}, {x * .9f + lean * 16 + 3, -26}}, 1.6f,
                Paint(0xffb894u, .22f));
        }
        for (float side : {-1.f, 1.f}) // the wishes light the inner side
            for (float wide = 27; wide > 0; wide -= 3)
                p.stroke({{side * 14, -44}, {side * 62, 24 - side * 6}, {side * 122 - (side < 0 ? 2.f : 6.f), 112},
                             {side * 146 + (side < 0 ? 2.f : -2.f), 206}, {side * 121, 304}, {side * 76, 384}},
                    wide, dawnLight.with(.045f + .07f * (1 - wide / 27)));
    }
    void garland() {
        struct Cord {
            float wide;
            unsigned color;
        };
        for (auto [wide, color] : {Cord{9, 0x4a1830u}, {6, 0xd0405cu}, {2, 0xff9a90u}})
            p.stroke({{-350, 18}, {-240, -18}, {-120, -36}, {0, -42}, {120, -36}, {240, -18}, {350, 18}}, wide,
                Paint(color));
    }
    void nearBlossoms() {
        for (auto& cloud : {Cloud{{-300, 452}, {92, 58}, 0x9a4a9cu}, {{300, 458}, {96, 58}, 0x94479cu},
                 {{-186, 474}, {110, 58}, 0xb95aa6u}, {{192, 478}, {112, 58}, 0xb557a6u},
                 {{0, 500}, {150, 50}, 0xd270acu}, {{-92, 448}, {66, 36}, 0xd978b0u}, {{98, 452}, {66, 36}, 0xd978b0u}})
            blossoms(p, next, cloud, 70);
        for (float y = 560; y < top + 60; y += 80) // more clouds for taller windows
            for (float x = -300; x < 320; x += 150)
                blossoms(p, next, {{x + next(-20, 20), y}, {110, 64}, 0xc266a8u}, 60);
    }
    void lamps() {
        for (Vec2 at : {Vec2{-238, 410}, {-126, 404}, {132, 408}, {246, 414}}) {
            p.stroke({at + Vec2{0, 34}, at + Vec2{0, 14}}, 1.6f, Paint(0x3a2440u));
            p.glow(at, 44, Paint(0xffa040u, .85f));
            p.fill(oval(at, 11, 13), {0xff9a48u, .9f, .5f, 6});
            p.fill(oval(at, 5, 9), {Paint(0xffe6a0u, .9f), 0, 0});
            for (float y : {-13.f, 13.f})
                p.fill(slab(at + Vec2{-6, y - 2}, at + Vec2{6, y + 2}, 1), {0x8a3040u, .7f, .4f});
        }
    }
    void table() { // lacquered, for offerings
        auto edge = [&](float down) {
            Path out;
            for (float x = left; x < right + 20; x += 20)
                out.push_back({x, -384 - down + 12 * std::cos(x * .0078f)});
            return out;
        };
        Path all = edge(0);
        all.insert(all.begin(), {left, foot});
        all.push_back({right + 20, foot});
        p.moved({0, -372}, 0, {1, .12f}).glow({0, 0}, 380, Paint(0x06051au, .9f));
        p.area(all, along({0, -372}, {0, -568}, {0x5c2444u, 0x1c1030u}));
        struct Rim {
            float down, high;
            unsigned color;
        };
        for (auto [down, high, color] : {Rim{0, 8, 0xf0c45cu}, {13, 1.6f, 0xc08a4cu}}) {
            Path rim = edge(down), lower = edge(down + high);
            rim.insert(rim.end(), lower.rbegin(), lower.rend());
            p.fill(rim, {color, down > 0 ? 0.f : .8f, .8f, 4});
        }
        for (Vec2 at : {Vec2{-262, -604}, {-206, -622}, {-120, -608}, {-34, -640}, {52, -610}, {128, -648}, {196, -606},
                 {268, -632}, {-284, -664}, {-152, -670}}) // the last ones are seen only in taller windows
            flower(p, at, 13 + std::abs(at.x) * .03f,
                mix(Paint(0xffa4d0u), white, std::abs(at.y + 630) * .012f).with(.6f));
    }
    void petals() { // in the wind, which blows from the left
        const Paint rosy(0xffa4d0u);
        struct Stream {
            Vec2 from;
            float length;
        };
        for (auto [from, length] : {Stream{{-330, 300}, 330}, {{-330, 20}, 300}, {{60, 330}, 280}, {{120, 20}, 220}}) {
            for (int i = 0; i < 30; ++i) {
                float k = next(0, 1), r = next(2.4f, 5.4f) * (.6f + .5f * k);
                Vec2 at = from + Vec2{k * length, 16 * std::sin(k * 5.5f) - 20 * k + next(-8, 8) * (.4f + k)};
                p.fill(oval(at, r, r * .5f, next(-30, 24)),
                    {mix(rosy, white, next(.1f, .8f)).with(.35f + .55f * k), 0, 0});
            }
        }
        for (int i = 0; i < 34; ++i)
            p.fill(oval({next(-320, 320), next(-230, 420)}, next(2.6f, 5.6f), next(1.6f, 3), next(-50, 20)),
                {mix(rosy, white, next(0, .6f)).with(next(.45f, .95f)), 0, 0});
    }
};

void wishTree(const Thing& t) {
    WishTree all{t.pen};
    all.sky();
    all.distance();
    all.hill();
    all.farBlossoms();
    all.roots();
    all.trunk();
    all.garland();
    all.nearBlossoms();
    all.lamps();
    all.table();
    all.petals();
}

// --- the ball, wishes and cards ---

void luckBall(const Thing& t) { // glass, with a night sky inside
    const Pen& p = t.pen;
    p.fill(oval({0, 0}, 48, 48), {gold, .9f, .9f, 4});
    p.fill(oval({0, 0}, 44.6f, 44.6f), {0x4a2468u, .8f, 0});
    p.area(oval({0, 0}, 43, 43.8f),
        outwards({0, 0}, 43, {0xffdc8cu, 0xf8a878u, 0xd8588cu, 0x98408eu, 0x5a2c90u, 0x4a2478u}));
    Luck next{9};
    for (int i = 0; i < 34; ++i) {
        float a = next(0, 6.28f), far = next(18, 42), r = next(.3f, 1);
        Vec2 at{std::cos(a) * far, std::sin(a) * far};
        if (i % 5)
            p.fill(oval(at, r, r), {white.with(.9f), 0, 0});
        else
            p.fill(star(at, r * 3.6f, r * .6f, 4), {0xfff2c0u, 0, 0});
    }
}

void luckGlass(const Thing& t) { // reflections on the glass, and its golden cap
    const Pen& p = t.pen;
    p.fill(curve({{-37, 8}, {-31, 26}, {-14, 38}, {2, 39}, {-12, 32}, {-24, 21}, {-31, 6}}), {white.with(.55f), 0, 0});
    p.fill(oval({-35, -4}, 2.2f, 4), {white.with(.5f), 0, 0});
    p.fill(curve({{38, -14}, {30, -29}, {14, -39}, {-4, -41}, {14, -35}, {28, -25}}), {Paint(0xffe2a8u, .45f), 0, 0});
    p.fill(oval({0, 0}, 44.6f, 44.6f), {Paint(0xffe9b0u, .55f), 0, 0}, oval({0, 0}, 43.4f, 43.4f));
    p.fill(curve({{-15, 42}, {-15, 42}, {-11, 49}, {0, 50}, {11, 49}, {15, 42}, {15, 42}, {0, 44.6f}}),
        {gold, .7f, .9f, 3});
    for (int i = 0; i < 12; ++i) { // studs along the rim
        float a = float(i) * .5236f + .26f;
        if (std::sin(a) < .85f)
            p.fill(oval({std::cos(a) * 46.4f, std::sin(a) * 46.4f}, 1.6f, 1.6f), {0xfff4c8u, .4f, .8f, 1});
    }
}

void tassel(const Thing& t) {
    const Pen& p = t.pen;
    float h = t.half.y;
    p.fill(oval({0, h - 14}, 13, 13), {gold, 2, .9f, 6});
    p.fill(slab({-17, h - 44}, {17, h - 24}, 5), {0xd83a58u, 2, .8f, 6});
    for (int i = 0; i < 9; ++i) {
        float x = -16 + 4.f * float(i);
        p.fill(limb({x, h - 44}, {x * 1.5f, -h + 6 + std::abs(x) * .4f}, 3, 2.4f),
            {i % 2 ? 0xe84c66u : 0xb82a4cu, .8f, .6f, 3});
    }
    p.fill(slab({-18, h - 50}, {18, h - 42}, 3), {gold, 1.4f, .8f, 4});
}

void cord(const Thing& t) { t.pen.fill(box({-50, -t.half.y}, {50, t.half.y}), {t.own(0xb03050u), 0, .9f, 40}); }

void wishSlip(const Thing& t) { // number: 1 blue with a cloud, 2 yellow with a sun, 3 pink with blossoms
    const Pen& p = t.pen;
    struct Kind {
        unsigned paper, ink;
    };
    static constexpr Kind kinds[] = {{0xcfe2ffu, 0x4a78c8u}, {0xffedb4u, 0xd08a28u}, {0xffd4e4u, 0xd0507cu}};
    const int n = std::clamp(t.number, 1, 3) - 1;
    const Paint own = kinds[n].ink;
    const float w = 47, h = t.half.y - 3;
    p.fill({{-w, h - 12}, {-w + 12, h}, {w - 12, h}, {w, h - 12}, {w, -h + 2}, {0, -h + 18}, {-w, -h + 2}},
        {kinds[n].paper, 1.5f, .28f, 14});
    p.area({{-w + 2, h - 13}, {-w + 13, h - 2}, {w - 13, h - 2}, {w - 2, h - 13}, {w - 2, h - 52}, {-w + 2, h - 52}},
        own, own, 0, 1);
    for (float x : {-w + 8, w - 8})
        p.fill(box({x - 1, -h + 20}, {x + 1, h - 54}), {own.with(.5f), 0, 0});
    p.fill(box({-w + 2, h - 56}, {w - 2, h - 53}), {own.with(.6f), 0, 0});
    Pen m = p.moved({0, h - 32});
    if (n == 0)
        m.fill(curve({{-26, -9}, {-28, 1}, {-18, 5}, {-10, 13}, {2, 11}, {10, 7}, {20, 8}, {27, 0}, {24, -9}}),
            {white.with(.95f), 0, .3f, 5});
    if (n == 1) {
        m.fill(star({0, -1}, 19, 8, 10), {0xfff6d0u, 0, .2f, 4});
        m.fill(oval({0, -1}, 8, 8), {own, 0, 0});
        m.fill(oval({0, -1}, 6, 6), {0xfff6d0u, 0, 0});
    }
    if (n == 2) {
        flower(m, {-13, 0}, 14, 0xfff0f6u);
        flower(m, {15, 2}, 11, 0xfff0f6u);
    }
    p.fill(oval({0, h - 8}, 5, 5), {0x5a3048u, 0, 0});
}

void luckSlip(const Thing& t) { // the drawn card: red lines, blossoms in its corners, a cord above
    Pen p = t.pen.moved({0, 0}, 0, {100 / 456.f, 100 / 456.f}); // scaled to units of the canvas
    const float w = 220, h = t.half.y * 4.56f - 8;
    const Path all = slab({-w, -h}, {w, h}, 16);
    p.moved({3, -8}).area(all, Paint(0x080a1cu, .5f), Paint(0x080a1cu, .5f), 0, 1);
    p.fill(all, {0xb8434cu, 1.2f, .8f, 8});
    p.area(slab({7 - w, 7 - h}, {w - 7, h - 7}, 11), along({0, h}, {0, -h}, {0xfffdf4u, 0xfdf3dcu, 0xf3dfb8u}));
    for (auto [in, wide] : {Vec2{16, 2.4f}, {22, 1}})
        p.fill(slab({in - w, in - h}, {w - in, h - in}, 8), {Paint(0xc8565cu, .75f), 0, 0},
            slab({in + wide - w, in + wide - h}, {w - in - wide, h - in - wide}, 7));
    Pen in = p.inside(slab({7 - w, 7 - h}, {w - 7, h - 7}, 11));
    in.light().beams({0, h - 180}, 330, 20, Paint(0xffd890u, .16f));
    Luck next{7};
    for (float side : {-1.f, 1.f})
        for (float end : {-1.f, 1.f})
            for (int i = 0; i < 5; ++i)
                flower(p, {side * (w - 22 - next(0, 44)), end * (h - 22 - next(0, 40))}, next(9, 17),
                    mix(Paint(0xf492b4u), white, next(0, .5f)));
}

void treasureMap(const Thing& t) { // 540 by 600: the land above, room for text below
    Pen p = t.pen.moved({0, 0}, 0, {640 / 540.f, 640 / 540.f});
    const float w = 262, h = t.half.y * 540 / 640 - 10;
    Luck next{23};
    auto sheet = [&](float in) { // with torn edges
        Luck torn{5};
        Path out;
        auto side = [&](Vec2 from, Vec2 to, int many) {
            for (int i = 0; i < many; ++i)
                out.push_back(from + (to - from) * (float(i) / float(many)) + Vec2{torn(-5, 5), torn(-5, 5)});
        };
        side({in - w, in - h}, {in - w, h - in}, 13);
        side({in - w, h - in}, {w - in, h - in}, 12);
        side({w - in, h - in}, {w - in, in - h}, 13);
        side({w - in, in - h}, {in - w, in - h}, 12);
        return curve(out);
    };
    p.moved({3, -8}).area(sheet(0), Paint(0x080a1cu, .5f), Paint(0x080a1cu, .5f), 0, 1);
    p.fill(sheet(0), {0x9a6a3cu, 1.4f, .6f, 10});
    p.area(sheet(7), along({0, h}, {0, -h}, {0xf3dca8u, 0xf9e9c2u, 0xf3dfb0u, 0xe2c38cu}));
    Pen in = p.inside(sheet(9));
    const float shore = h - 352; // the map is empty below this line
    const Path land = curve({{-215, shore + 60}, {-190, shore + 170}, {-130, shore + 250}, {-20, shore + 262},
        {90, shore + 250}, {190, shore + 232}, {222, shore + 130}, {170, shore + 40}, {60, shore + 58},
        {-60, shore + 22}, {-150, shore + 26}});
    const Vec2 middle{4, shore + 140};
    for (float grown : {1.17f, 1.11f, 1.05f}) // the sea around it
        in.moved(middle - middle * grown, 0, {grown, grown}).fill(land, {Paint(0x4a90b0u, .3f), 0, 0});
    in.fill(land, {0xd9c888u, 1.4f, .5f, 16});
    in.inside(land).area(oval({-120, shore + 150}, 90, 70),
        outwards({-120, shore + 150}, 90, {Paint(0x7fa860u, .8f), Paint(0x7fa860u, 0)}));
    in.inside(land).area(oval({120, shore + 120}, 90, 60),
        outwards({120, shore + 120}, 90, {Paint(0xc89458u, .8f), Paint(0xc89458u, 0)}));
    for (Vec2 at : {Vec2{-160, 150}, {-128, 176}, {-96, 150}, {-142, 126}, {-70, 182}})
        kit::tree(in, at + Vec2{0, shore}, 34, at.x < -100 ? kit::Fir : kit::Leaves, 0x5f8a52u);
    for (Vec2 at : {Vec2{96, 140}, {132, 152}, {166, 132}}) { // peaks
        Vec2 foot = at + Vec2{0, shore};
        in.fill({foot + Vec2{-26, 0}, foot + Vec2{0, 46}, foot + Vec2{26, 0}}, {0xa87c58u, 1.2f, .8f, 10});
        in.fill({foot + Vec2{-9, 30}, foot + Vec2{0, 46}, foot + Vec2{9, 30}, foot + Vec2{2, 34}}, {0xfffaf0u, 0, .2f});
    }
    const Vec2 way[] = {{-150, 62}, {-118, 74}, {-88, 88}, {-56, 92}, {-24, 84}, {6, 92}, {30, 112}, {48, 138},
        {56, 166}, {50, 194}};
    for (Vec2 at : way)
        in.fill(oval(at + Vec2{0, shore}, 5, 4), {0xb8432cu, .6f, .3f});
    const Vec2 prize{42, shore + 226};
    for (float lean : {-1.f, 1.f})
        in.stroke({prize + Vec2{-13 * lean, -13}, prize + Vec2{13 * lean, 13}}, 8, Paint(0xc8342cu));
    kit::sign(in, {-w + 62, h - 66}, 26, kit::Star, 0xb8843cu); // a compass
    in.fill(oval({-w + 62, h - 66}, 36, 36), {Paint(0xb8843cu, .8f), 0, 0}, oval({-w + 62, h - 66}, 33, 33));
    for (int i = 0; i < 26; ++i) { // age spots
        Vec2 at{next(-w, w), next(-h, h)};
        in.glow(at, next(6, 26), Paint(0x9a6a3cu, next(.05f, .16f)));
    }
}

void luckWay(const Thing& t) { // frame of the progress bar with the gifts
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 6;
    p.fill(slab({-w, -h}, {w, h}, h), {gold, 3, .9f, 10});
    p.fill(slab({9 - w, 9 - h}, {w - 9, h - 9}, h - 9), {0x12142cu, 2, 0});
}

void luckSeal(const Thing& t) { // number: the quality whose colour the level has
    const Pen& p = t.pen;
    Paint c = qualityOf(std::clamp(t.number, 1, 8));
    bool great = t.number > 6;
    if (great) p.glow({0, 0}, 50, Paint(0xffd060u, .7f));
    p.fill(oval({0, 0}, 46, 46), {great ? gold : mix(c, steel, .4f), 1.4f, .9f, 6});
    p.fill(oval({0, 0}, 38, 38), {mix(c, Paint(0x141232u), .35f), 1, 0});
    p.area(oval({0, 0}, 36, 36),
        outwards({0, 10}, 46, {mix(c, white, .2f), mix(c, Paint(0x141232u), .25f), mix(c, Paint(0x141232u), .6f)}));
    for (int i = 0; i < 12; ++i) {
        float a = float(i) * .5236f;
        p.fill(oval({std::cos(a) * 42, std::sin(a) * 42}, 1.8f, 1.8f), {0xfff4c8u, .4f, .6f, 1});
    }
}

constexpr Kind things[] = {
    {"wishTree", wishTree, Kind::Endless},
    {"luckBall", luckBall},
    {"luckGlass", luckGlass},
    {"tassel", tassel},
    {"cord", cord},
    {"wishSlip", wishSlip},
    {"luckSeal", luckSeal},
    {"luckSlip", luckSlip},
    {"luckWay", luckWay},
    {"treasureMap", treasureMap, Kind::Whole},
};
} // namespace

FeatureArt LuckArt() { return {.things = things}; }
