// The hall of an order: its badge, the windows to its lands, the round table and the doors.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint wall(0x6a5d92u), stone(0xa294bcu), evening(0xffb860u);

// --- the badge ---

// The colours of the badges. The order's character is written on them.
constexpr unsigned fields[] = {0x7a3faeu, 0xc06a24u, 0x2f8458u, 0xb02c3cu, 0x2f58c8u, 0x2a8a9cu, 0xa83a7cu, 0x6a6f8eu};

Path shieldOf(float size) {
    std::vector<Vec2> v{{-42, 34}, {-42, 34}, {-20, 37}, {0, 46}, {0, 46}, {20, 37}, {42, 34}, {42, 34}, {41, -4},
        {26, -30}, {0, -48}, {0, -48}, {-26, -30}, {-41, -4}};
    for (Vec2& at : v)
        at = at * size;
    return curve(std::move(v));
}

void orderBadge(const Thing& t) {
    const Pen& p = t.pen;
    const Paint field(fields[std::clamp(t.number, 0, 7)]);
    p.moved({1.5f, -3}).fill(shieldOf(1.02f), {Paint(0x05071au, .5f), 0, 0});
    p.fill(shieldOf(1), {0xf3d08au, 1.2f, .9f, 5});
    p.fill(shieldOf(.87f), {mix(field, dark, .55f), 0, 0});
    p.fill(shieldOf(.83f), {field, 0, .7f, 16});
    const Pen in = p.moved({0, -6});
    for (int i = 0; i < 9; ++i) { // rays of a rising sun
        const float a = (float(i) - 4) * .36f, w = .075f;
        in.fill({{std::sin(a - w) * 11, std::cos(a - w) * 11}, {std::sin(a - w) * 33, std::cos(a - w) * 33},
                    {std::sin(a + w) * 33, std::cos(a + w) * 33}, {std::sin(a + w) * 11, std::cos(a + w) * 11}},
            {mix(field, white, .3f).with(.55f), 0, 0});
    }
    p.glow({0, 2}, 34, mix(field, white, .35f).with(.55f));
}

// --- the hall ---

struct Hall : kit::Scene {
    static constexpr float ground = 218, lintel = 458; // lower edges of the wall and of the vault

    void walls() const {
        kit::bricks(p, {left, ground}, {right, lintel}, wall, {{0, 330}, 330, evening.with(.5f)});
        p.area(box({left, ground}, {right, lintel}),
            along({0, lintel}, {0, ground}, {Paint(0x1c1a44u, .5f), Paint(0x1c1a44u, 0)}));
        for (float x : {-204.f, -96.f, 96.f, 204.f}) { // half pillars below the vault
            const float w = std::abs(x) < 100 ? 9.f : 6.f;
            p.fill(box({x - w, ground}, {x + w, lintel}), {0x7e71a0u, 1, .9f, 7});
            for (float y : {ground + 4, lintel - 9})
                p.fill(slab({x - w - 5, y}, {x + w + 5, y + 9}, 3), {stone, 1, .8f, 4});
        }
    }
    void vault() const {
        p.area(box({left, lintel}, {right, top}), along({0, 640}, {0, lintel}, {0x100f28u, 0x1d1a40u}));
        for (float s : {-1.f, 1.f})
            for (float x : {0.f, 108.f, 216.f}) // ribs
                p.stroke(
                    {{s * (96 + x), lintel}, {s * (80 + x * .8f), lintel + 60}, {s * (40 + x * .5f), lintel + 150}}, 5,
                    Paint(0x2c2856u));
        p.fill(box({left, lintel - 2}, {right, lintel + 7}), {0x6a5070u, 1, .7f, 4});
        p.stroke({{0, 640}, {0, top}}, 3, Paint(0x6a5070u)); // a chandelier, visible in tall windows only
        p.fill(oval({0, 606}, 84, 15), {gold, 1.4f, .8f, 5}, oval({0, 607}, 76, 10));
        for (float x : {-72.f, -38.f, 0.f, 38.f, 72.f}) {
            p.stroke({{x, 608}, {0, 642}}, 1.8f, Paint(0x8a6a50u));
            kit::flame(p, {x, 614 - 8 * (1 - std::abs(x) / 72)}, 30, kit::Candle);
        }
    }
    void floor() const {
        p.area(box({left, foot}, {right, ground}), along({0, ground}, {0, -30}, {0x9a829au, 0x6a5a80u}));
        for (float y = ground, gap = 9; y > -110; y -= gap, gap *= 1.28f)
            p.stroke({{left, y}, {right, y}}, 1.3f, dark.with(.22f));
        for (int i = -12; i <= 12; ++i)
            p.stroke({{float(i) * 36, ground}, {float(i) * 74, -106}}, 1.2f, dark.with(.16f));
        p.fill(box({left, ground - 6}, {right, ground + 4}), {0x5b4e78u, .8f, .6f, 4});
    }
    void steps() const { // the steps with the leader's carpet
        p.area({{-52, 114}, {52, 114}, {120, -106}, {-120, -106}}, along({0, 94}, {0, -106}, {0xa83a5cu, 0x8c2f52u}));
        for (float s : {-1.f, 1.f})
            p.area({{s * 46, 114}, {s * 41, 114}, {s * 98, -106}, {s * 108, -106}}, gold, gold, 0, 1);
        struct Step {
            float rx, ry, y;
            unsigned color;
        };
        for (const Step& s : {Step{128, 30, 118, 0x8d7fa8u}, Step{98, 22, 130, 0xb3a4c4u}}) {
            kit::pool(p, {0, s.y - 12}, s.rx * 2.4f, dark.with(.6f));
            p.fill(oval({0, s.y - 11}, s.rx, s.ry), {mix(Paint(s.color), dark, .45f), 1, .3f});
            p.fill(oval({0, s.y}, s.rx, s.ry), {Paint(s.color), .8f, .4f, 8});
            p.fill(oval({0, s.y}, s.rx - 4, s.ry - 3), {gold, 0, 0}, oval({0, s.y}, s.rx - 7, s.ry - 5));
        }
        kit::pool(p.light(), {0, 134}, 260, Paint(0xffe0a0u, .5f));
    }
    void corners() const { // dark corners
        for (float s : {-1.f, 1.f})
            p.moved({(right + 1) * s, 100}, 0, {.4f, 1}).glow({0, 0}, 260, Paint(0x100e2cu, .6f));
    }
};

void orderHall(const Thing& t) {
    const Hall hall{t.pen};
    hall.walls();
    hall.vault();
    hall.floor();
    hall.steps();
    hall.corners();
    for (float x : {-96.f, 96.f})
        kit::flame(t.pen, {x, 356}, 46, kit::Torch);
}

void orderBanner(const Thing& t) { // hangs from a beam; 176 by 244
    const Pen p = t.pen.moved({0, 0}, 0, {1.76f, 1.76f});
    const float h = 69;
    auto form = [&](float in) {
        return Path{{-42 + in, h - 8}, {42 - in, h - 8}, {42 - in, -h + 14 + in}, {0, -h + 2 + in * 1.3f},
            {-42 + in, -h + 14 + in}};
    };
    p.moved({2, -3}).fill(form(0), {Paint(0x0a0820u, .5f), 0, 0});
    p.fill(form(0), {gold, 1, .6f, 4});
    p.fill(form(2.6f), {0x223c94u, .5f, .5f, 12});
    p.area(form(3), along({0, h}, {0, -h}, {Paint(0x2c4cb0u, .9f), Paint(0x1a2b70u, .9f)}));
    for (float x : {-26.f, 0.f, 26.f}) // folds
        p.area({{x - 5, h - 8}, {x + 4, h - 8}, {x + 6, -h + 16}, {x - 3, -h + 16}}, white.with(.09f), white.with(.02f),
            -h, h);
    for (float s : {-1.f, 1.f}) { // ears of corn around the badge
        for (int i = 0; i < 9; ++i) {
            const float a = -.86f + float(i) * .2f, r = 33.5f;
            p.moved({s * std::cos(a) * r, 12 + std::sin(a) * r}, s * (a * 57.3f + 62))
                .fill(curve({{0, 5.4f}, {0, 5.4f}, {-2.1f, 0}, {0, -4.4f}, {2.1f, 0}}), {0xf6d27au, .5f, .5f, 2});
        }
    }
    p.fill(limb({-48, h - 7}, {48, h - 7}, 2.4f, 2.4f), gold);
    for (float x : {-48.f, 48.f})
        p.fill(oval({x, h - 7}, 3.6f, 3.6f), gold);
}

void orderTable(const Thing& t) { // the front edge of the round table with place cards, down to the end of the scene
    constexpr float side = 450, foot = -44;
    const Pen p = t.pen.inside(box({-side, foot}, {side, 60}));
    auto rim = [](float in) {
        Path out{{-side, foot - 60}};
        for (float x = -side; x <= side; x += 15)
            out.push_back({x, 16 - in - 40 * x * x / 102400});
        out.push_back({side, foot - 60});
        return out;
    };
    for (int i = 0; i < 5; ++i)
        p.area(rim(-3.f - 3.f * float(i)), Paint(0x080a1cu, .13f), Paint(0x080a1cu, .13f), 0, 1);
    p.area(rim(0), along({0, 16}, {0, -34}, {0xf6dc9au, 0xa87a38u}));
    p.area(rim(5), along({0, 12}, {0, -50}, {0x54406au, 0x2a2450u}));
    p.area(rim(38), along({0, -20}, {0, -60}, {0xc99a50u, 0x8a6430u}));
    p.area(rim(41), along({0, -24}, {0, -60}, {0x2a3468u, 0x1b2346u}));
    for (float x : {-76.f, 76.f})
        kit::flame(p, {x, 16}, 34, kit::Candle);
}

// --- the windows ---

constexpr float pane = 43, sill = -75, spring = 35; // half the window's width, its foot, the beginning of its arch

Path arch(float w, float foot) {
    Path out{{-w, foot}};
    for (int i = 0; i <= 16; ++i) {
        const float a = float(i) * .19635f;
        out.push_back({-std::cos(a) * w, spring + std::sin(a) * w * 1.12f});
    }
    out.push_back({w, foot});
    return out;
}

void frame(const Pen& p) { // wedge-shaped stones
    p.fill(arch(pane + 9, sill - 2), {0x9a8cb4u, 1, .8f, 5}, arch(pane, sill - 3));
    for (int i = 0; i < 9; ++i) {
        const float a = .15f + float(i) * .355f;
        p.stroke({{-std::cos(a) * pane, spring + std::sin(a) * pane * 1.12f},
                     {-std::cos(a) * (pane + 8), spring + std::sin(a) * (pane + 8) * 1.12f}},
            1.2f, dark.with(.4f));
    }
    p.fill(slab({-pane - 12, sill - 12}, {pane + 12, sill + 1}, 3), {0xb5a6c6u, 1, .8f, 5});
}

struct Outlook {
    const Thing& t;
    Pen p;
    void sky(std::vector<Paint> colors) const {
        p.area(box({-50, sill}, {50, 100}), along({0, 86}, {0, sill + 10}, std::move(colors)));
    }
    void sun(Vec2 at, float r, Paint around) const {
        p.light().glow(at, r * 5, around);
        p.fill(oval(at, r, r), {0xfffbe0u, 0, 0});
    }
    void ridge(float y, float high, float shape, Paint top, Paint low) const {
        Path out{{-50, sill - 2}};
        for (float x = -50; x <= 50; x += 5)
            out.push_back({x, y + high * (std::sin(x * .05f + shape) * .6f + std::sin(x * .13f + shape * 2) * .4f)});
        out.push_back({50, sill - 2});
        p.area(out, top, low, sill, y + high);
    }
    void peaks(float foot) const {
        struct Peak {
            float x, h, w;
        };
        for (const Peak& k : {Peak{-24, 58, 30}, Peak{22, 74, 34}, Peak{2, 42, 24}}) {
            const Vec2 top{k.x, foot + k.h};
            p.fill({{top.x - k.w, foot - 4}, top, {top.x + k.w, foot - 4}}, {0x6f78b4u, 0, 0});
            p.fill({top, {top.x + k.w, foot - 4}, {top.x + k.w * .2f, foot - 4}}, {0x525a98u, 0, 0});
            p.fill({top, top + Vec2{-k.w, -k.h} * .32f, top + Vec2{-k.w * .08f, -k.h * .24f},
                       top + Vec2{k.w * .1f, -k.h * .36f}, top + Vec2{k.w, -k.h} * .3f},
                {0xf4f6ffu, 0, 0});
        }
    }
    void stars(int many) const {
        Luck next{9};
        for (int i = 0; i < many; ++i) {
            const float r = next(.5f, 1.3f);
            p.fill(oval({next(-44, 44), next(-10, 84)}, r, r), {white.with(next(.3f, .9f)), 0, 0});
        }
    }

    // --- the views of the lands ---

    void fieldsAtSunrise() const {
        sky({0x5f7fdcu, 0xa8b8e4u, 0xffe0a0u});
        sun({18, 22}, 10, Paint(0xfff0b0u, .8f));
        ridge(-14, 8, 2, 0x7fa6b8u, 0x5a9a8cu);
        ridge(-34, 6, 5, 0x86c06au, 0x4f9a5au);
        for (int row = 0; row < 5; ++row)
            for (float x = -44; x < 46; x += 6)
                p.stroke({{x, -52 - 6.f * float(row)}, {x + 1, -45 - 6.f * float(row)}}, 2.4f,
                    mix(Paint(0xffd964u), Paint(0xd89a34u), float(row) / 5));
        kit::thing(t, p, "tavern", {6, -46}, .46f, 0xc05a4au);
    }
    void ferry() const { // a lake with fallen stars
        sky({0x26306eu, 0x5a64acu, 0xd8a0b8u});
        stars(24);
        ridge(-8, 10, 1, 0x5a62a0u, 0x4a5490u);
        p.area(box({-50, sill}, {50, -22}), along({0, -22}, {0, sill}, {0x8890d0u, 0x3a4a98u}));
        for (int i = 0; i < 9; ++i)
            p.stroke(
                {{-40 + 9.f * float(i), -30 - 5.f * float(i % 5)}, {-32 + 9.f * float(i), -30 - 5.f * float(i % 5)}},
                1.4f, white.with(.5f));
        p.fill(curve({{-22, -46}, {-22, -46}, {-14, -57}, {14, -57}, {22, -46}, {22, -46}}), {0x9a5e3eu, 1, .7f, 5});
        p.stroke({{0, -48}, {0, -18}}, 2, wood);
        p.fill({{2, -20}, {2, -44}, {17, -44}}, {0xf4ead8u, .8f, .6f, 4});
    }
    void ironMine() const {
        sky({0x5a4a7cu, 0xb87a70u, 0xffc890u});
        ridge(18, 16, 3, 0x7a5a6cu, 0x5a4058u);
        ridge(-12, 14, 6, 0x8a6a66u, 0x5a4450u);
        p.fill(curve({{-19, -66}, {-19, -66}, {-17, -36}, {0, -24}, {17, -36}, {19, -66}, {19, -66}}),
            {0x2a1c2cu, 2, .3f});
        p.fill(plank({-20, -66}, {-17, -30}, 3, 3), {wood, .8f, .7f});
        p.fill(plank({20, -66}, {17, -30}, 3, 3), {wood, .8f, .7f});
        p.fill(plank({-22, -29}, {22, -29}, 3, 3), {wood, .8f, .7f});
        p.light().glow({0, -46}, 22, Paint(0xffb050u, .8f));
    }
    void snowyCastle() const {
        sky({0x4a58b8u, 0x8a88ccu, 0xf2b0b8u});
        peaks(-40);
        ridge(-44, 5, 1, 0xb8c8ecu, 0x8a9cd0u);
        kit::thing(t, p, "castle", {0, -68}, .52f, 0xb83a4cu);
    }
    void oldCapital() const { // a deserted city with lamps
        sky({0x1c2250u, 0x3c3a78u, 0x7a5a8cu});
        stars(30);
        ridge(-24, 6, 4, 0x3c3a70u, 0x2c2a58u);
        for (float x : {-34.f, -16.f, 8.f, 30.f}) {
            const float high = 34 + std::fmod(std::abs(x) * 7, 26.f);
            p.fill({{x - 8, -66}, {x - 8, -66 + high}, {x - 3, -60 + high}, {x + 2, -68 + high}, {x + 8, -62 + high},
                       {x + 8, -66}},
                {0x4c4880u, 1, .7f, 5});
            p.light().glow({x, -48}, 13, Paint(0xffc060u, .9f));
            p.fill(slab({x - 2.4f, -52}, {x + 2.4f, -44}, 1), {0xffe090u, 0, 0});
        }
    }
    void canyonOfTheRedMoon() const {
        sky({0x3a1838u, 0x8a2c40u, 0xe8704cu});
        sun({-10, 36}, 17, Paint(0xff7a50u, .7f));
        p.fill({{-50, sill}, {-50, 30}, {-30, 24}, {-24, -8}, {-12, -20}, {-16, sill}}, {0x8a3a40u, 1, .7f, 8});
        p.fill({{50, sill}, {50, 14}, {34, 18}, {26, -16}, {10, -28}, {12, sill}}, {0x743038u, 1, .7f, 8});
        p.area(box({-17, sill}, {13, -52}), Paint(0xffa868u), Paint(0xd8604cu), sill, -52);
    }
    void innAboveClouds() const {
        sky({0x6a8ce0u, 0xa8c4f0u, 0xfff0d8u});
        sun({22, 40}, 9, Paint(0xfff0b0u, .8f));
        kit::thing(t, p, "tavern", {-4, -34}, .58f, 0x5a7ad0u);
        for (float x : {-36.f, -8.f, 22.f, 42.f})
            kit::cloud(p, {x, -46 - std::fmod(std::abs(x), 9.f)}, 62, 0xffffffu);
    }
    void bridgesInTheSky() const {
        sky({0x4a3c98u, 0xa070c0u, 0xffc0a8u});
        stars(12);
        for (float y : {-6.f, -44.f}) {
            p.fill(box({-50, y}, {50, y + 8}), {0xd8cce8u, 1, .8f, 4});
            for (float x : {-34.f, 0.f, 34.f})
                p.fill(curve({{x - 15, y}, {x - 15, y}, {x - 9, y - 9}, {x - 9, y - 30}, {x - 15, y - 30},
                           {x - 15, y - 30}}),
                    {0xb8a8d4u, .8f, .6f, 4});
        }
        kit::cloud(p, {-20, -68}, 70, 0xffffffu);
        kit::cloud(p, {26, -70}, 60, 0xffffffu);
    }
    void crystalMountain() const {
        sky({0x1c1c54u, 0x5a3c8cu, 0xff9a68u});
        p.light().glow({0, 4}, 70, Paint(0xffd890u, .7f));
        ridge(-30, 12, 2, 0x5c4a80u, 0x382e60u);
        kit::crystal(p, {-24, -66}, 46, 0x6a9cffu);
        kit::crystal(p, {24, -68}, 42, 0x8a7cffu);
        kit::crystal(p, {0, -70}, 84, 0x4f98ffu);
    }
};

void landWindow(const Thing& t) { // number: id of the land
    using O = Outlook;
    constexpr void (Outlook::* lands[])() const = {&O::fieldsAtSunrise, &O::ferry, &O::ironMine, &O::snowyCastle,
        &O::oldCapital, &O::canyonOfTheRedMoon, &O::innAboveClouds, &O::bridgesInTheSky, &O::crystalMountain};
    const size_t last = std::size(lands), land = t.number < 1 ? last : std::min(size_t(t.number), last);
    (Outlook{t, t.pen.inside(arch(pane, sill))}.*lands[land - 1])();
    frame(t.pen);
}

void emptyWindow(const Thing& t) { // 1: no land won yet; 2: the order's level is too low
    const Outlook o{t, t.pen.inside(arch(pane, sill))};
    const Pen& p = o.p;
    if (t.number == 1) {
        o.sky({0x2a3470u, 0x7d88c0u});
        o.ridge(-24, 9, 4, 0x5a68a4u, 0x4a5890u);
        o.ridge(-46, 6, 2, 0x46548cu, 0x323c70u);
        p.fill(limb({-8, -62}, {-8, -8}, 2, 2), {0x8a90b4u, 1, .6f});
        p.fill(curve({{-7, -10}, {-7, -10}, {8, -6}, {22, -12}, {22, -12}, {16, -20}, {22, -30}, {22, -30}, {6, -25},
                   {-7, -30}, {-7, -30}}),
            {0x98a0c8u, 1, .6f, 6});
    } else {
        p.fill(box({-50, sill}, {50, 100}), {0x4a3644u, 0, 0});
        for (float x = -pane; x < pane; x += 14.5f)
            p.fill(box({x + .6f, sill}, {x + 13.9f, 90}),
                {mix(Paint(0x7c5a4eu), Paint(0x5e4448u), std::abs(std::sin(x * 3))), .5f, .4f, 5});
        for (float y : {42.f, -52.f})
            p.fill(box({-pane, y - 9}, {pane, y}), {0x4c5274u, .8f, .7f, 4});
        kit::thing(t, p, "lock", {0, -4}, .52f, gold);
    }
    frame(t.pen);
}

void windowLight(const Thing& t) { // light on the floor, to the right of the window
    const Pen p = t.pen.light();
    for (float k : {0.f, 8.f})
        p.area({{-80 + k, 72}, {-16 - k, 72}, {78 - k * 2, -72 + k}, {-20 + k * 2, -72 + k}},
            along({0, 72}, {0, -72}, {Paint(0xffdc98u, .3f), Paint(0xffd08au, .03f)}));
}

// --- the doors ---

Path doorway(Vec2 half, float in) {
    const float w = half.x, r = w - 4 - in, from = half.y - 4 - in - r * .52f;
    Path out{{-w + 4 + in, -half.y + 2 + in}};
    for (int i = 0; i <= 24; ++i) {
        const float a = float(i) * .1309f;
        out.push_back({-std::cos(a) * r, from + std::sin(a) * r * .52f});
    }
    out.push_back({w - 4 - in, -half.y + 2 + in});
    return out;
}

void hearth(const Pen& p) { // the fire of the home, with its stores
    p.light().glow({0, -8}, 60, Paint(0xffb050u, .7f));
    p.fill({{-26, -44}, {-24, 12}, {-14, 44}, {14, 44}, {24, 12}, {26, -44}}, {0x8a6a74u, 1.4f, .7f, 10});
    p.fill(slab({-33, 8}, {33, 16}, 2), {0xc89058u, 1.4f, .8f, 4});
    p.fill(curve({{-17, -44}, {-17, -44}, {-17, -16}, {0, -2}, {17, -16}, {17, -44}, {17, -44}}), {0x3a1c28u, 1, 0});
    p.fill(curve({{1, -8}, {1, -8}, {-9, -24}, {-13, -34}, {-8, -43}, {9, -43}, {13, -33}, {8, -22}}),
        {0xff8a30u, 0, 0});
    p.fill(curve({{0, -20}, {0, -20}, {-6, -32}, {-5, -42}, {5, -42}, {6, -32}}), {0xffe690u, 0, 0});
    p.fill(limb({-14, -43}, {14, -40}, 3, 3), wood);
    p.fill(limb({-13, -40}, {13, -44}, 3, 3), wood);
    p.fill(slab({-26, 16}, {-18, 27}, 3), {0x5fae8au, 1.2f, .8f, 3});
    p.fill(oval({-8, 21}, 5.5f, 5.5f), {0xe06a58u, 1.2f, .8f, 3});
    p.fill(slab({3, 16}, {12, 24}, 1), {0x7c90e0u, 1.2f, .8f, 3});
    p.fill(oval({22, 22}, 5, 6.5f), {0xf0c45cu, 1.2f, .8f, 3});
    for (float s : {-1.f, 1.f}) {
        p.fill(slab({s * 39 - 8, -44}, {s * 39 + 8, -22}, 3), {0x9a5a3au, 1.3f, .7f, 5});
        p.fill(box({s * 39 - 8, -34}, {s * 39 + 8, -31}), {gold, .5f, .5f, 2});
    }
}

void lances(const Pen& p) {
    for (float s : {-1.f, 1.f}) {
        const Pen q = p.moved({s * 4, -4}, s * 38);
        q.fill(plank({0, -40}, {0, 46}, 4.2f, 1.2f), {0xf4ead8u, 1.6f, .7f, 3});
        for (int i = 0; i < 5; ++i) {
            const float y = -18 + 12 * float(i);
            q.fill({{-3.5f, y}, {3.5f, y + 6}, {3.3f, y + 12}, {-3.3f, y + 6}}, {s < 0 ? 0xd2454au : 0x3f6fe0u, 0, 0});
        }
        q.fill({{-9, -26}, {9, -26}, {4, -17}, {-4, -17}}, {gold, 1.6f, .8f, 3});
    }
    kit::shield(p, {0, -6}, 44, 0x3f6fe0u, kit::Star);
}

void warFlag(const Pen& p, Paint color) { // with the pole on the right
    p.fill(limb({34, -48}, {34, 42}, 4, 4), {wood, 2, .7f});
    p.fill(oval({34, 42}, 7, 7), {gold, 2, .8f});
    p.fill(curve({{31, 36}, {31, 36}, {4, 42}, {-44, 30}, {-44, 30}, {-30, 8}, {-46, -14}, {-46, -14}, {2, -4},
               {31, -12}, {31, -12}}),
        {color, 2, .8f, 14});
    p.fill(star({0, 15}, 12, 5, 5), {gold, 1, .6f});
}

void orderDoor(const Thing& t) { // 1: the land war, golden; 2: the tournament; 3: the home
    const Pen& p = t.pen;
    const bool golden = t.number == 1;
    const Vec2 half = t.half - Vec2{3, 3};
    const float w = half.x, h = half.y;
    p.moved({0, -2}).fill(doorway(half, -2), {Paint(0x04061au, .6f), 0, 0});
    p.fill(doorway(half, 0), {golden ? Paint(0xffd264u) : Paint(0x8d86b4u), 1.2f, .9f, 5});
    if (!golden) p.fill(doorway(half, 1.8f), {0x5c568cu, .4f, .5f, 4});
    p.fill(doorway(half, 6), {golden ? Paint(0x8a4a1cu) : Paint(0x23264cu), .6f, 0});
    const Pen in = p.inside(doorway(half, 7));
    const Path all = box({-w, -h}, {w, h}), floor = box({-w, -h}, {w, -h * .42f});
    if (t.number == 3) {
        in.area(all, along({0, h}, {0, -h * .4f}, {0x5a3040u, 0xc8703cu}));
        for (int row = 0; row < 12; ++row)
            for (float x = -w + float(row % 2) * 8; x < w; x += 17)
                in.fill(slab({x, -34 + 9.f * float(row)}, {x + 15.5f, -26.5f + 9.f * float(row)}, 1),
                    {Paint(0x7a3a34u, .22f), 0, 0});
        in.area(floor, along({0, -h * .4f}, {0, -h}, {0x9a5e3cu, 0x70402eu}));
        hearth(in.moved({0, -h * .1f}, 0, Vec2{1, 1} * (h / 68)));
    } else if (golden) {
        in.area(all, along({0, h}, {0, -h * .4f}, {0x3a2a78u, 0xff9a58u}));
        kit::rays(in.light(), {0, -12}, 130, 18, Paint(0xffe8a0u, .45f));
        in.light().glow({0, -10}, 60, Paint(0xfff0b0u, .8f));
        in.area(floor, along({0, -h * .4f}, {0, -h}, {0x8a5a5au, 0x4a3050u}));
        kit::crystal(in, {-52, -h * .56f}, h * .84f, 0x5a8cf8u);
        kit::crystal(in, {52, -h * .56f}, h * .8f, 0x5a8cf8u);
        kit::crystal(in, {0, -h * .62f}, h * 1.42f, 0x4f98ffu);
        warFlag(in.moved({62, -4}, 0, {-.6f, .78f}), 0xd0343eu);
        warFlag(in.moved({-62, -4}, 0, {.6f, .78f}), 0x3a68dcu);
    } else {
        in.area(all, along({0, h}, {0, -h * .4f}, {0x2c4a9cu, 0x9ac8e8u}));
        for (float x = -w + 8; x < w - 4; x += 6) // the audience
            in.fill(oval({x, -h * .4f + 5 + 2 * std::sin(x * 2)}, 3.2f, 4),
                {mix(hue(float(int(x * 37 + 4000) % 360), .4f, .75f), Paint(0x3a4a88u), .35f), 0, 0});
        in.fill(box({-w, -h * .42f - 2}, {w, -h * .42f + 3}), {0xd8a860u, .5f, .5f});
        in.area(floor, along({0, -h * .4f}, {0, -h}, {0x8fbf74u, 0x4a8a5cu}));
        kit::thing(t, in, "tent", {0, -h * .5f}, h / 84, 0xd0405au);
        lances(in.moved({0, -h * .12f}, 0, Vec2{1, 1} * (h / 72)));
    }
}

constexpr Kind things[] = {
    {"orderBadge", orderBadge},
    {"orderHall", orderHall, Kind::Endless},
    {"orderBanner", orderBanner, Kind::Layer},
    {"orderTable", orderTable, Kind::Layer},
    {"landWindow", landWindow, Kind::Layer},
    {"emptyWindow", emptyWindow, Kind::Layer},
    {"windowLight", windowLight, Kind::Layer, true},
    {"orderDoor", orderDoor, Kind::Layer},
};
} // namespace

FeatureArt KnightsArt() { return {.things = things}; }
