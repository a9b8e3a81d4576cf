// Landscapes. They fill any picture, from a card to the highest window.
#include "engine/paint/kit.h"
#include "engine/paint/places.h"

namespace {
using namespace ink;

void sky(const Thing& t, Paint high, Paint low, float horizon) {
    t.pen.area(kit::whole(t.pen), high, low, horizon, t.half.y);
}

const Paint pine(0x3f7a78u), crown(0x4f9a78u); // in the moonlight

// --- the player's town, in the light of the hour ---

struct Hour {
    Paint sky[4]; // from the top to the horizon
    int stars;
    kit::Light sun;
    Paint clouds, hills[5][2], path, edge, firs, leaves, near[2], meadow[2], lamps;
};
const Hour hours[] = {
    {{0x10163eu, 0x2c2e6eu, 0x6a5cacu, 0xb98cc4u}, 60, kit::moonlight, Paint(0xb8a8e4u, .5f),
        {{0x7674bcu, 0x525c9eu}, {0x5766a6u, 0x3f5890u}, {0x58949eu, 0x33607cu}, {0x62a48cu, 0x366a74u},
            {0x70b084u, 0x3f7474u}},
        0xa9a0b8u, 0x7c7898u, pine, crown, {0x2a5c6cu, 0x357078u}, {0x6fac80u, 0x3f7a6cu}, Paint(0xffc468u, .34f)},
    {{0x34428eu, 0x8a78c0u, 0xf0a4a0u, 0xffdca8u}, 14, {0xffe8b0u, Paint(0xffa878u, .9f)}, Paint(0xffd0c0u, .8f),
        {{0xc894b4u, 0x98749cu}, {0x9c84acu, 0x70709cu}, {0x84a498u, 0x547c80u}, {0x8cb884u, 0x54847cu},
            {0xa0c47cu, 0x5c8c74u}},
        0xdcc0acu, 0xa08890u, 0x4a8078u, 0x68a070u, {0x38686cu, 0x467c74u}, {0x94b87cu, 0x568470u},
        Paint(0xffc468u, .26f)},
    {{0x2a78d0u, 0x58a8ecu, 0xa0d8f4u, 0xe4f4f0u}, 0, {0xfffbe0u, Paint(0xfff0b0u, .9f)}, Paint(0xffffffu, .95f),
        {{0x9cc4e0u, 0x78a8ccu}, {0x84b8bcu, 0x60989cu}, {0x84c08cu, 0x549878u}, {0x94cc74u, 0x5ca068u},
            {0xa4d478u, 0x64a868u}},
        0xe8d4a8u, 0xb49c74u, 0x3f8a64u, 0x62b05cu, {0x347c5cu, 0x409064u}, {0x98cc70u, 0x5c9c60u},
        Paint(0xffe8a0u, .12f)},
    {{0x28296cu, 0x74509cu, 0xe4788cu, 0xffc07cu}, 24, {0xffe0a0u, Paint(0xff8c5cu, .9f)}, Paint(0xf8a8a8u, .75f),
        {{0xb07098u, 0x7c548cu}, {0x8c6498u, 0x5c5088u}, {0x7c8c84u, 0x486470u}, {0x84a070u, 0x48706cu},
            {0x98ac6cu, 0x507868u}},
        0xd0ac98u, 0x907888u, 0x44706cu, 0x6c9464u, {0x305864u, 0x3c6c6cu}, {0x8ca070u, 0x4c7064u},
        Paint(0xffb858u, .4f)},
};

constexpr float wide = 640; // the town; in a wider window its land goes on at both sides

void ways(const Pen& p, Paint path, Paint edge) { // paths between the houses, down to the road and into the country
    for (float rim : {8.f, 0.f}) {
        Paint c = rim > 0 ? edge : path;
        p.stroke({{-360, 122}, {-160, 116}, {40, 122}, {200, 116}, {360, 120}}, 12 + rim, c);
        p.stroke({{-360, 16}, {-160, 12}, {40, 18}, {200, 12}, {360, 16}}, 13 + rim, c);
        p.stroke({{-74, 226}, {-60, 180}, {-70, 120}}, 24 + rim, c);
        p.stroke({{-60, 120}, {-36, 70}, {-18, 12}}, 28 + rim, c);
        p.stroke({{-18, 14}, {0, -60}, {-30, -140}, {10, -260}}, 40 + rim, c);
        p.stroke({{-2200, 118}, {-1300, 122}, {-960, 116}, {-620, 124}, {-340, 121.6f}}, 12 + rim, c);
        p.stroke({{340, 119.4f}, {600, 122}, {900, 115}, {1300, 121}, {2200, 117}}, 12 + rim, c);
        p.stroke({{-2200, 14}, {-1240, 17}, {-900, 11}, {-580, 18}, {-340, 15.6f}}, 13 + rim, c);
        p.stroke({{340, 15.4f}, {640, 18}, {960, 11}, {1300, 16}, {2200, 14}}, 13 + rim, c);
    }
}

// The road below the town. Behind windows it is empty; where the heroes walk, a moving picture covers it
// (src/adventure/road). In a high window, some meadow is visible between the two.
void road(const Thing& t, const Hour& now) {
    const Pen& p = t.pen;
    const Paint path = now.path, edge = now.edge;
    const float foot = -t.half.y - 9, end = std::max(400.f, t.half.x + 9);
    kit::sideBySide(p, wide, [&](const Pen& in, int) {
        for (int i = 0; i < 15; ++i)
            kit::tree(in, {-322 + float(i) * 46, -214 - float(i * 7 % 5) * 3}, 92 + float(i * 37 % 34),
                i % 4 == 2 ? kit::Leaves : kit::Fir, now.near[i % 2 ? 0 : 1]);
    });
    p.area({{-end, -206}, {-120, -212}, {120, -204}, {end, -210}, {end, foot}, {-end, foot}}, now.meadow[0],
        now.meadow[1], -300, -206);
    for (float rim : {7.f, 0.f})
        p.area(
            {{-end, -246 + rim}, {-120, -238 + rim}, {120, -244 + rim}, {end, -238 + rim}, {end, foot}, {-end, foot}},
            rim > 0 ? edge : path, rim > 0 ? edge : mix(path, Paint(0x3a3a68u), .45f), -430, -240);
    kit::sideBySide(p, wide, [&](const Pen& in, int piece) {
        Luck next{5 + unsigned(piece)};
        for (int i = 0; i < 90; ++i) {
            float y = next(-t.half.y, -256), s = .8f + (-256 - y) / 300, x = next(-320, 320);
            in.fill(oval({x, y}, next(7, 13) * s, 3.4f * s), {mix(path, i % 3 ? edge : white, .3f).with(.42f), 0, 0});
        }
    });
}

// --- what lies beside the town ---

void grove(const Pen& p, const Hour& now) {
    for (auto [x, y, size] : {std::tuple{-16.f, 9.f, 40.f}, {14, 6, 34}, {-32, 0, 34}, {2, -4, 42}, {30, -2, 36}})
        kit::tree(p, {x, y}, size, kit::Leaves, now.leaves);
}

void firs(const Pen& p, const Hour& now) {
    for (auto [x, y, size] : {std::tuple{-14.f, 8.f, 44.f}, {18, 6, 50}, {-30, 0, 50}, {2, -4, 62}, {34, -3, 46}})
        kit::tree(p, {x, y}, size, kit::Fir, now.firs);
}

void cottage(const Pen& p, const Hour& now) {
    kit::pool(p, {0, 0}, 96, dark.with(.3f));
    p.fill(box({14, 26}, {22, 58}), {stone, .9f, .7f});
    p.fill(box({-27, 0}, {27, 27}), {plaster, 1, .6f, 10});
    window(p, {-15, 13}, 4.5f, 5);
    window(p, {16, 13}, 4.5f, 5);
    door(p, {0, 0}, 5.5f, 16);
    roof(p, {0, 24}, 35, 25, mix(now.hills[0][1], Paint(0xa8584cu), .6f), .5f);
    p.glow({0, 16}, 70, now.lamps);
}

void acre(const Pen& p, const Hour& now) { // of corn, on a slope
    const Paint corn = mix(now.hills[3][0], gold, .7f), earth = mix(now.hills[4][1], wood, .3f);
    p.area(rounded({{-92, -20}, {-66, 18}, {80, 18}, {92, -20}}, 8), earth, mix(earth, corn, .4f), -20, 18);
    for (float k : {0.f, .25f, .5f, .75f, 1.f}) // rows, wider in front
        kit::grass(p, {-64 - 22 * k, 12 - 28 * k}, {76 + 12 * k, 12 - 28 * k}, 11 + 3 * k, mix(corn, white, .1f * k));
}

void pond(const Pen& p, const Hour& now) {
    const Path shore = curve({{-104, 2}, {-70, 17}, {-8, 21}, {62, 16}, {106, 3}, {74, -15}, {2, -20}, {-66, -15}});
    p.moved({0, -2}, 0, {1.05f, 1.16f}).area(shore, now.hills[4][1], now.hills[4][1], 0, 1);
    p.area(shore, mix(now.sky[2], now.hills[0][1], .45f), mix(now.sky[1], now.hills[0][1], .5f), -20, 20);
    const Pen in = p.inside(shore);
    Luck next{4};
    for (int i = 0; i < 22; ++i)
        in.fill(oval({next(-90, 90), next(-16, 16)}, next(5, 17), .9f), {mix(now.sky[3], white, .4f).with(.5f), 0, 0});
    kit::grass(p, {-98, -6}, {-62, -16}, 22, now.near[1]);
    kit::grass(p, {60, -17}, {100, -5}, 20, now.near[1]);
}

void mill(const Pen& p, const Hour& now) {
    kit::pool(p, {0, 0}, 90, dark.with(.3f));
    kit::windmill(p, {0, 0}, now.hills[0][1]);
    p.glow({0, 32}, 60, now.lamps);
}

void country(const Thing& t, const Hour& now) {
    struct Spot {
        void (*what)(const Pen&, const Hour&);
        float x, y, size;
    };
    constexpr Spot spots[] = {{firs, 402, 228, .7f}, {firs, 742, 232, .8f}, {firs, -548, 230, .8f},
        {firs, -960, 232, .7f}, {acre, 560, 196, .8f}, {acre, -412, 196, .75f}, {grove, 900, 198, .8f},
        {acre, -720, 190, .9f}, {mill, 668, 166, 1.1f}, {grove, -560, 162, .9f}, {cottage, 452, 134, .9f},
        {grove, 374, 132, .9f}, {cottage, -846, 134, .9f}, {mill, -930, 146, 1}, {grove, 790, 136, 1},
        {cottage, 960, 134, .85f}, {pond, 640, 66, 1}, {acre, -600, 70, 1}, {grove, 880, 56, 1}, {firs, -780, 56, 1},
        {cottage, -420, 30, 1}, {grove, -352, 28, .9f}, {grove, 436, 30, 1}, {cottage, 820, 28, 1},
        {grove, -930, 30, 1}};
    constexpr float again = 2020; // beyond the usual screens, the same comes once more
    const float end = t.half.x + 120;
    for (auto& spot : spots)
        for (float x = spot.x - again * std::ceil((end + spot.x) / again); x < end; x += again)
            if (std::abs(x) > wide / 2) spot.what(t.pen.moved({x, spot.y}, 0, {spot.size, spot.size}), now);
}

void town(const Thing& all) { // number: 0 night, 1 dawn, 2 day, 3 dusk
    constexpr float usual = 568;
    const float more = std::max(0.f, all.half.y - usual); // a higher picture has more sky
    Thing t = all;
    t.pen = t.pen.moved({0, -more});
    t.half.y += more;
    const Pen& p = t.pen;
    const Hour& now = hours[std::clamp(t.number, 0, int(std::size(hours)) - 1)];
    p.area(kit::whole(p), along({0, t.half.y}, {0, 246}, {now.sky[0], now.sky[1], now.sky[2], now.sky[3]}));
    if (now.stars > 0) kit::stars(p, 300, now.stars, t.seed);
    kit::sun(p, {34, 352}, 31, now.sun);
    for (auto [x, y, w] : {std::tuple{-232.f, 372.f, 170.f}, {226, 338, 150}, {-560, 404, 190}, {-872, 350, 150},
             {566, 386, 200}, {884, 352, 140}})
        kit::cloud(p, {x, y}, w, now.clouds);
    struct Range {
        float y, high;
        unsigned seed;
    };
    constexpr Range ranges[] = {{306, 46, 3}, {276, 30, 12}, {246, 9, 5}, {136, 8, 9}, {32, 7, 2}};
    auto hills = [&](int i) {
        kit::hills(p, ranges[i].y, ranges[i].high, ranges[i].seed, now.hills[i][0], now.hills[i][1]);
    };
    for (int far : {0, 1, 2})
        hills(far);
    for (Vec2 at : {Vec2{-316, 240}, Vec2{-186, 246}, Vec2{-168, 238}, Vec2{26, 248}, Vec2{46, 240}, Vec2{212, 244},
             Vec2{232, 236}})
        kit::tree(p, at, 36, kit::Fir, now.firs);
    for (int near : {3, 4})
        hills(near);
    ways(p, now.path, now.edge);
    road(t, now);
    kit::sideBySide(p, wide, [&](const Pen& in, int piece) {
        Luck next{11 + unsigned(piece)};
        for (int i = 0; i < 230; ++i) {
            float x = next(-320, 320), y = next(-180, 226);
            if (std::abs(y - 119) < 16 || std::abs(y - 15) < 16 || (!piece && y < 10 && std::abs(x) < 50)) continue;
            if (i % 5)
                kit::tuft(in, {x, y}, 5, (i % 2 ? Paint(0xa8e0b0u) : Paint(0x1c4458u)).with(.26f));
            else
                in.fill(oval({x, y}, 1.9f, 1.5f), {(i % 2 ? Paint(0xffe7a0u) : Paint(0xf6b8d8u)).with(.85f), 0, 0});
        }
    });
    for (Vec2 at :
        {Vec2{-70, 226}, Vec2{-196, 122}, Vec2{20, 120}, Vec2{-250, 16}, Vec2{-110, 16}, Vec2{100, 16}, Vec2{232, 16}})
        p.glow(at, 92, now.lamps);
    for (Vec2 at : {Vec2{-304, 128}, Vec2{-116, 126}, Vec2{96, 130}, Vec2{262, 128}, Vec2{-186, 24}, Vec2{-316, 10},
             Vec2{172, 22}, Vec2{300, 18}, Vec2{-260, -70}, Vec2{-120, -54}, Vec2{150, -66}, Vec2{280, -48}})
        kit::tree(p, at, 36, kit::Leaves, now.leaves);
    if (t.half.x > wide / 2) country(t, now);
}

// --- battlefields; their land and hour depend on the name ---

void spire(const Pen& pen, Vec2 at, float s, Paint c) {
    Pen p = pen.moved(at, 0, {s, s});
    p.fill({{-13, 0}, {-11, 22}, {-4, 41}, {3, 33}, {8, 20}, {13, 0}}, {c, .9f, .9f, 10});
    p.fill({{3, 33}, {8, 20}, {13, 0}, {2, 0}}, {mix(c, dark, .25f), 0, 0});
}

Path clearing(unsigned seed, float size) { // trodden ground in the middle
    Luck next{seed};
    Path out;
    for (int i = 0; i < 30; ++i) {
        float r = next(.9f, 1.06f) * size, a = float(i) * .20944f;
        out.push_back({std::cos(a) * 292 * r, -80 + std::sin(a) * 250 * r});
    }
    return curve(out);
}

void litter(const Thing& t, Paint ground, Paint dim, Paint dust) { // grass and stones, larger in front
    Luck next{t.seed};
    const float end = t.half.x + 10;
    for (int i = 0; i < kit::many(t.pen, 360); ++i) {
        float x = next(-end, end), y = next(-t.half.y, 196), s = 1 + (200 - y) / 700;
        if (std::hypot(x / 285, (y + 80) / 240) < 1)
            t.pen.fill(oval({x, y}, next(3, 9) * s, 1.8f * s), {mix(dust, i % 2 ? white : dim, .25f).with(.35f), 0, 0});
        else if (i % 13 == 0)
            t.pen.fill(curve({{x - 7 * s, y}, {x - 4 * s, y + 5 * s}, {x + 3 * s, y + 4 * s}, {x + 7 * s, y}}),
                {mix(stone, dim, .5f), .5f, .6f});
        else
            kit::tuft(t.pen, {x, y}, 8 * s, mix(ground, i % 2 ? white : Paint(0x101430u), .22f).with(.5f));
    }
}

void field(const Thing& t) {
    const Pen& p = t.pen;
    Paint ground = mix(t.main, Paint(0x3c5a78u), .72f), dim = mix(ground, Paint(0x101430u), .55f),
          far = mix(ground, Paint(0x8078c0u), .55f);
    sky(t, Paint(0x161c48u), mix(far, white, .25f), 220);
    kit::stars(p, 300, 70, t.seed);
    kit::sun(p, {t.seed & 1 ? 190.f : -190.f, 380}, 28, kit::moonlight);
    kit::hills(p, 292, 60, t.seed, mix(far, white, .1f), far);
    kit::hills(p, 250, 34, t.seed / 7, far, mix(far, ground, .6f));
    bool rocky = t.seed >> 5 & 1;
    kit::sideBySide(p, 660, [&](const Pen& in, int) {
        for (int i = 0; i < 22; ++i) {
            Vec2 at{float(i * 149 % 660) - 330, 208 + float(i * 37 % 22)};
            float s = .8f + .1f * float(i % 4);
            if (rocky && i % 3) {
                spire(in, at, s, mix(stone, far, .55f));
            } else {
                bool firs = (t.seed >> 3 & 1) ^ (i % 5 == 0);
                kit::tree(in, at, 48 * s, firs ? kit::Fir : kit::Leaves, mix(firs ? pine : crown, far, .2f));
            }
        }
    });
    const float foot = -t.half.y - 9, end = std::max(400.f, t.half.x + 9);
    p.area(curve({{-end, 206}, {-160, 218}, {60, 210}, {end, 220}, {end, 220}, {end, foot}, {end, foot}, {-end, foot},
               {-end, foot}}),
        mix(ground, white, .06f), dim, -t.half.y, 210);
    Paint dust = mix(mix(ground, Paint(0xc0a284u), .55f), Paint(0x3a3a6cu), .26f), edge = mix(dust, ground, .5f);
    p.area(clearing(t.seed, 1), edge, edge, 0, 1);
    p.area(clearing(t.seed, .93f), dust, dust, 0, 1);
    p.moved({0, -60}, 0, {1, .8f}).glow({0, 0}, 380, Paint(0xffe6b8u, .38f));
    litter(t, ground, dim, dust);
    Luck next{t.seed};
    for (float side : {-1.f, 1.f}) { // dark leaves frame the lower edge
        for (int i = 0; i < 9; ++i) {
            float h = next(95, 150);
            Path leaf = curve({{-13, 0}, {-15, h * .5f}, {0, h}, {0, h}, {15, h * .5f}, {13, 0}});
            p.moved({t.half.x * side, -t.half.y}, side * float(i) * 12)
                .fill(leaf, {mix(dim, Paint(0x0c1028u), next(.4f, .6f)), 1, .4f});
        }
    }
}

// --- hills under a sky, for cards and backgrounds ---

void view(const Thing& t) {
    float top = t.half.y, high = 2 * top, s = std::min(high / 700, 1.f); // on a card, everything is smaller
    Paint above = hue(t.tone, .62f, .26f), low = hue(t.tone + 40, .45f, .78f), deep = hue(t.tone - 10, .65f, .13f);
    sky(t, above, low, -top * .2f);
    kit::stars(t.pen, 0, high < 500 ? 40 : 110, t.seed, high < 500 ? 2 : 1);
    float side = t.seed & 1 ? 1.f : -1.f;
    kit::sun(t.pen, {150 * side, top - high * .18f}, 42, kit::moonlight);
    Luck next{t.seed};
    for (int i = 0; i < 4; ++i) {
        float ridge = top - high * (.48f + .13f * float(i)), steep = 700 * s * (.10f - .015f * float(i));
        unsigned h = t.seed >> (i * 3);
        Paint c = mix(low, deep, .30f + .22f * float(i));
        if (i == 2)
            kit::castle(t.pen, {-150 * side, kit::ridge(-150 * side, ridge, steep, h) + 8}, 150 * std::max(s, .7f),
                mix(c, low, .12f), t.seed);
        kit::hills(t.pen, ridge, steep, h, c, mix(c, low, .34f - .1f * float(i)));
        const int beside = int(std::max(0.f, t.half.x - 320) / 41);
        for (int k = -beside; i == 3 && k < 17 + beside; ++k) { // firs in front
            float x = -330 + 41 * float(k) + next(-12, 12), big = next(.7f, 1.5f) * std::max(s, .6f);
            Pen fir = t.pen.moved({x, kit::ridge(x, ridge, steep, h) - 6}, 0, {big, big});
            for (float y : {0.f, 15.f, 30.f})
                fir.fill({{y * .3f - 17, y}, {0, y + 28}, {17 - y * .3f, y}}, {mix(c, deep, .35f), 0, 0});
        }
    }
}

constexpr Kind all[] = {{"town", town, Kind::Endless}, {"field", field, Kind::Endless}, {"scene", view, Kind::Endless}};
} // namespace

std::span<const Kind> lands() { return all; }
