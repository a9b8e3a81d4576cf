// The theatre of the king war, with the chandelier on which crystals grow, and its wardrobe, where they are spent.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
const Paint brass(0xf4bc48u), glass(0x58c8ffu);

void drop(const Pen& p, Vec2 at, float size, float turn, Paint c, float line = 1) { // a cut crystal
    const Pen q = p.moved(at, turn);
    const float w = size * .5f;
    q.fill(
        {{0, size}, {w, size * .3f}, {w * .7f, -size * .45f}, {0, -size}, {-w * .7f, -size * .45f}, {-w, size * .3f}},
        {c, line, 0});
    q.fill({{0, size}, {-w, size * .3f}, {-w * .2f, size * .2f}}, {mix(c, white, .75f), 0, 0});
    q.fill({{-w, size * .3f}, {-w * .2f, size * .2f}, {0, -size}, {-w * .7f, -size * .45f}},
        {mix(c, white, .45f), 0, 0});
    q.fill({{w, size * .3f}, {w * .3f, size * .2f}, {0, -size}, {w * .7f, -size * .45f}},
        {mix(c, Paint(0x2030a0u), .4f), 0, 0});
}

void balcony(const Pen& p, float y, float bend, float high, unsigned seed) {
    auto at = [&](float x, float up) { return Vec2{x, y + up + bend * (x / 320) * (x / 320)}; };
    Path room, front, rail;
    for (float x = -340; x <= 340; x += 20)
        room.push_back(at(x, high * 1.1f));
    for (float x = 340; x >= -340; x -= 20)
        room.push_back(at(x, -4));
    p.area(room, along({0, y + high + bend}, {0, y}, {0x32081cu, 0x6c1428u}));
    Luck next{seed};
    for (float x = -316; x <= 316; x += 39) { // the audience
        const Vec2 head = at(x + next(-5, 5), next(10, 16));
        const Paint hair = std::array{Paint(0x3c2438u), Paint(0x7c4830u), Paint(0xc89850u), Paint(0x8890b8u),
            Paint(0x4858a0u), Paint(0xa84038u)}[size_t(next(0, 5.99f))];
        p.fill(curve({head + Vec2{-18, -26}, head + Vec2{-13, -10}, head + Vec2{13, -10}, head + Vec2{18, -26}}),
            {mix(hair, Paint(0x401030u), .5f), 1, .4f, 5});
        p.fill(oval(head, 13, 12), {0xf0b890u, 1.2f, .5f, 5});
        p.fill(curve({head + Vec2{-14, -3}, head + Vec2{-14, 10}, head + Vec2{0, 17}, head + Vec2{14, 10},
                   head + Vec2{14, -3}, head + Vec2{8, 5}, head + Vec2{-7, 6}}),
            {hair, 1, .7f, 4});
        for (float s : {-5.f, 4.f})
            p.fill(oval(head + Vec2{s, -2}, 1.7f, 2.4f), {dark, 0, 0});
    }
    for (float x = -340; x <= 340; x += 20)
        front.push_back(at(x, 0));
    for (float x = 340; x >= -340; x -= 20)
        front.push_back(at(x, -high * .42f));
    p.fill(front, {0xb82844u, 2, .8f, 12});
    for (float x = -300; x <= 300; x += 60) { // golden garlands
        p.stroke({at(x - 28, -8), at(x, -high * .3f), at(x + 28, -8)}, 3.4f, brass);
        p.fill(oval(at(x + 30, -10), 5, 5), {brass, 1, .8f, 3});
    }
    for (float up : {0.f, -high * .42f}) {
        Path line;
        for (float x = -340; x <= 340; x += 20)
            line.push_back(at(x, up + 5));
        for (float x = 340; x >= -340; x -= 20)
            line.push_back(at(x, up - 4));
        p.fill(line, {brass, 1.6f, .9f, 4});
    }
}

void drapes(const Pen& p, float top, float foot, float broad) {
    for (float s : {-1.f, 1.f}) {
        Path cloth{{s * 340, top}, {s * (330 - broad * 1.8f), top}};
        for (int i = 0; i <= 20; ++i) {
            const float k = float(i) / 20;
            cloth.push_back(
                {s * (330 - broad * (1.8f - 1.5f * kit::smooth(0, .62f, k) + .55f * kit::smooth(.66f, 1, k))),
                    top + (foot - top) * k});
        }
        cloth.push_back({s * 340, foot});
        p.fill(cloth, {0xd02848u, 2.6f, .7f, 16});
        const Pen in = p.inside(cloth);
        for (float x = 226; x < 336; x += 17)
            in.stroke({{s * (x - 50), top}, {s * (x + 14), (top + foot) / 2}, {s * x, foot}}, 7, Paint(0x5c0828u, .5f));
        const float y = top + (foot - top) * .62f;
        p.fill(slab({std::min(s * 303, s * 350), y - 9}, {std::max(s * 303, s * 350), y + 9}, 6), {brass, 2, .9f, 6});
    }
}

void hall(const Thing& t) { // the hall, seen from the stage
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}), along({0, top}, {0, -200}, {0x2a0c38u, 0x5c1844u, 0x8c2444u, 0x481028u}));
    // The painted ceiling.
    p.moved({0, 540}, 0, {1, .3f})
        .area(oval({0, 0}, 330, 330), outwards({0, 0}, 330, {0xffe8a0u, 0xf0a060u, 0xb04868u, Paint(0x6c2858u, .3f)}));
    for (int i = 0; i < 14; ++i) {
        const float a = 3.14159f * (float(i) + .5f) / 14;
        p.stroke({{std::cos(a) * 70, 540 - std::sin(a) * 21}, {std::cos(a) * 340, 540 - std::sin(a) * 102}}, 4,
            brass.with(.75f));
    }
    balcony(p, 306, 66, 84, 5);
    balcony(p, 170, 34, 86, 12);
    balcony(p, 34, 4, 88, 29);
    p.light().glow({0, 200}, 420, Paint(0xffa850u, .62f));
    kit::rays(p, {0, 150}, 620, 26, Paint(0xffe0a0u, .16f));
    // The stage.
    const float edge = -70;
    p.area(box({left, foot}, {right, edge}), along({0, edge}, {0, -300}, {0x8c4c30u, 0xd8904cu}));
    for (int i = -14; i <= 14; ++i)
        p.stroke({{float(i) * 30, edge}, {float(i) * 62, -320}}, 2.4f, Paint(0x602c20u, .6f));
    for (float x = -280; x <= 280; x += 80) { // footlights
        p.moved({x, edge}).fill(curve({{-17, -2}, {-17, -2}, {-14, 14}, {0, 20}, {14, 14}, {17, -2}, {17, -2}}),
            {brass, 1.8f, .9f, 6});
        p.light().glow({x, edge + 16}, 60, Paint(0xffc060u, .5f));
    }
    p.light().moved({0, -190}, 0, {1, .36f}).glow({0, 0}, 300, Paint(0xffd890u, .75f));
    drapes(p, top, -130, 74);
}

constexpr float candles[] = {-2.95f, -2.32f, -1.57f, -.82f, -.19f}; // angles of the candles on the ring

// A crown that hangs 330 below its hook. The number has a bit for each burning candle. Crystals hang below these
// candles, unless 32 is added.
void chandelier(const Thing& t) {
    const Pen& p = t.pen;
    const bool grown = t.number < 32;
    const float rx = 216, ry = 44;
    auto lit = [&](float x) { // near a burning candle
        const int i = std::clamp(int((x / rx + 1) * 2.5f), 0, 4);
        return (t.number >> i & 1) != 0;
    };
    p.light().glow({0, 20}, 300, Paint(0xffd070u, .8f));
    p.band({{0, 150}, {0, 300}}, 8, {brass, 1.6f, .9f, 4}); // the chain
    for (float y = 166; y < 300; y += 24)
        p.fill(oval({0, y}, 9, 12), {brass, 1.8f, .9f, 4}, oval({0, y}, 4, 7));
    // The back of the ring, and the crystals.
    p.moved({0, 0}, 0, {1, ry / rx}).fill(oval({0, 0}, rx, rx), {0xa86828u, 2, .6f, 6}, oval({0, 0}, rx - 14, rx - 14));
    for (int row = 5; grown && row >= 0; --row) {
        const float k = 1 - float(row) * .165f, y = -34 - float(row) * 34;
        const int many = int(15 * k) | 1;
        for (int i = 0; i < many; ++i) {
            const float a = -3.14159f * (float(i) + .5f) / float(many), x = std::cos(a) * rx * k;
            if (!lit(x)) continue;
            const Paint c =
                std::array{glass, Paint(0x80a8ffu), Paint(0xb890ffu), Paint(0x70f0f0u)}[size_t(i + row) % 4];
            drop(p, {x, y + std::sin(a) * ry * k}, row == 5 ? 26 : 18, 6, c, 1.6f);
        }
    }
    for (float s : {-1.f, 1.f}) // arms from the middle to the ring
        for (float far : {1.f, .52f})
            p.band({{s * 8, 132}, {s * rx * far * .52f, 128}, {s * rx * far * .66f, 60},
                       {s * rx * far, 8 - (1 - far) * 66}},
                9, {brass, 1.8f, .9f, 4});
    p.band({{0, 130}, {0, -40}}, 11, {brass, 1.8f, .9f, 4});
    p.fill(oval({0, 132}, 26, 30), {brass, 2.2f, .9f, 10});
    p.fill(oval({0, 132}, 12, 15), {0xe83058u, 1.6f, .9f, 6});
    // The front of the ring, with the points of a crown below it.
    Path ring;
    for (int i = 0; i <= 40; ++i)
        ring.push_back(
            {std::cos(-3.14159f * float(i) / 40) * (rx + 4), std::sin(-3.14159f * float(i) / 40) * (ry + 4) + 12});
    for (int i = 40; i >= 0; --i)
        ring.push_back(
            {std::cos(-3.14159f * float(i) / 40) * (rx + 2), std::sin(-3.14159f * float(i) / 40) * (ry + 4) - 16});
    p.fill(ring, {brass, 2.6f, .9f, 9});
    for (int i = 1; i < 18; ++i) {
        const float a = -3.14159f * float(i) / 18;
        p.fill(oval({std::cos(a) * rx, std::sin(a) * (ry + 4) - 2}, 7 * std::sqrt(std::abs(std::sin(a))) + 1, 7),
            {i % 2 ? 0xe83058u : 0x40a0f0u, 1.2f, .9f, 3});
    }
    for (int i = 0; i < 5; ++i) {
        const Vec2 at{std::cos(candles[i]) * rx, std::sin(candles[i]) * ry + 12};
        const bool on = t.number >> i & 1;
        p.fill(curve({at + Vec2{-22, 8}, at + Vec2{-22, 8}, at + Vec2{-12, -8}, at + Vec2{12, -8}, at + Vec2{22, 8},
                   at + Vec2{22, 8}}),
            {brass, 2, .9f, 6});
        p.fill(slab(at + Vec2{-10, 4}, at + Vec2{10, 56}, 4), {on ? Paint(0xfff4dcu) : Paint(0x9c8494u), 2, .8f, 6});
        if (on) {
            p.light().glow(at + Vec2{0, 74}, 70, Paint(0xffb040u, .9f));
            for (auto [c, k] : {std::pair{0xff9c28u, 1.f}, {0xffd850u, .68f}, {0xfffbe0u, .36f}})
                p.fill(curve({at + Vec2{0, 56}, at + Vec2{-13 * k, 66}, at + Vec2{-8 * k, 66 + 18 * k},
                           at + Vec2{0, 66 + 38 * k}, at + Vec2{0, 66 + 38 * k}, at + Vec2{9 * k, 66 + 16 * k},
                           at + Vec2{13 * k, 66}}),
                    {c, 0, 0});
        } else
            p.stroke({at + Vec2{0, 56}, at + Vec2{2, 66}}, 3, Paint(0x382030u));
    }
}

void rain(const Thing& t) { // falling crystals
    const Pen& p = t.pen;
    Luck next{14};
    for (int i = 0; i < 20; ++i) {
        const Vec2 at{next(-.82f, .82f) * t.half.x, next(-.86f, .9f) * t.half.y};
        const float size = next(12, 24);
        p.stroke({at + Vec2{0, size}, at + Vec2{0, size + 44}}, 4, Paint(0xd8f4ffu, .5f));
        drop(p, at, size, next(-50, 50), i % 3 ? glass : Paint(0xb890ffu), 1.5f);
    }
    for (int i = 0; i < 16; ++i)
        p.fill(star({next(-1, 1) * t.half.x * .9f, next(-1, 1) * t.half.y * .9f}, next(8, 16), 2, 4),
            {Paint(0xfffbe8u, .95f), 0, 0});
}

void cloth(const Thing& t) { // a curtain that catches the crystals; 1: its front
    const Pen& p = t.pen;
    const float w = t.half.x - 6;
    if (t.number != 1) {
        p.fill(curve({{-w, 50}, {-w, 50}, {-w * .6f, 66}, {0, 70}, {w * .6f, 66}, {w, 50}, {w, 50}, {0, -40}}),
            {0x8c1434u, 2, .4f, 14});
        p.light().glow({0, 20}, 170, Paint(0x60c8ffu, .9f));
        Luck next{3};
        for (int row = 0; row < 6; ++row)
            for (int i = 0; i < 13 - row * 2; ++i) {
                const float x = (float(i) - float(12 - row * 2) / 2) * 25 + next(-6, 6);
                drop(p, {x, -8 + float(row) * 15 + next(-3, 3)}, next(17, 24), next(-70, 70),
                    std::array{glass, Paint(0x80a8ffu), Paint(0xb890ffu), Paint(0x70f0f0u)}[size_t(i + row) % 4], 1.5f);
            }
        return;
    }
    const Path front = curve({{-w, 52}, {-w, 52}, {-w * .7f, 22}, {-w * .36f, 2}, {0, -6}, {w * .36f, 2}, {w * .7f, 22},
        {w, 52}, {w, 52}, {w * .8f, -20}, {w * .4f, -58}, {0, -68}, {-w * .4f, -58}, {-w * .8f, -20}});
    p.fill(front, {0xe03050u, 2.8f, .8f, 18});
    const Pen in = p.inside(front);
    for (int i = -5; i <= 5; ++i)
        in.stroke({{float(i) * w * .16f, 20}, {float(i) * w * .12f, -30}, {float(i) * w * .06f, -74}}, 5,
            Paint(0x6c0c2cu, .45f));
    p.stroke({{-w + 2, 50}, {-w * .7f, 21}, {-w * .36f, 1}, {0, -7}, {w * .36f, 1}, {w * .7f, 21}, {w - 2, 50}}, 8,
        brass);
    p.stroke({{-w * .8f, -19}, {-w * .4f, -56}, {0, -66}, {w * .4f, -56}, {w * .8f, -19}}, 5, brass);
    p.light().glow({0, 0}, 150, Paint(0x50a0ffu, .4f));
}

void card(const Thing& t) { // 0: not reached, 1: can be claimed, 2: claimed
    const Pen& p = t.pen;
    const float w = t.half.x - 8, h = t.half.y - 8;
    if (t.number == 1) p.glow({0, 0}, w * 1.25f, Paint(0xffd860u, .9f));
    p.fill(slab({-w, -h}, {w, h}, 12), {t.number == 1      ? Paint(0xffe070u)
                                           : t.number == 2 ? Paint(0x8c6c80u)
                                                           : Paint(0xd8a860u),
                                           2.4f, .8f, 6});
    p.fill(slab({-w + 6, -h + 6}, {w - 6, h - 6}, 8), {t.number == 1      ? Paint(0xe8502cu)
                                                          : t.number == 2 ? Paint(0x5c3c54u)
                                                                          : Paint(0x742444u),
                                                          1.4f, .3f, 8});
}

void cord(const Thing& t) { // a rope for those who cannot reach the chandelier
    const Pen& p = t.pen;
    const float h = t.half.y;
    p.fill(slab({-5, -h + 50}, {5, h}, 4), {0xf0485cu, 1.6f, .9f, 4});
    for (float y = -h + 56; y < h; y += 11)
        p.stroke({{-4, y}, {4, y + 6}}, 3, brass);
    p.fill(
        curve({{-5, -h + 52}, {-13, -h + 30}, {-17, -h + 6}, {0, -h + 2}, {17, -h + 6}, {13, -h + 30}, {5, -h + 52}}),
        {brass, 1.8f, .8f, 7});
    p.fill(oval({0, -h + 50}, 10, 8), {0xe83058u, 1.6f, .9f, 4});
}

void to(const Thing& t) {
    t.pen.fill({{-34, -13}, {4, -13}, {4, -32}, {38, 0}, {4, 32}, {4, 13}, {-34, 13}}, {white, 2, .6f, 6});
}

// A costume on its hanger. number: ten times its quality, plus 1 if it is worn.
void cape(const Thing& t) {
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 60, t.half.x / 60}); // 120 wide, 150 high
    const Paint c = qualityOf(t.number / 10);
    if (t.number % 10 != 1) {
        p.moved({0, -4}).glow({0, 0}, 74, Paint(0x180410u, .5f));
        p.band({{0, 60}, {0, 72}, {9, 78}, {10, 86}, {2, 90}}, 4, {brass, 1.2f, .8f, 2});
        p.band({{-36, 46}, {0, 60}, {36, 46}}, 7, {0xb87840u, 1.2f, .8f, 3});
    }
    const Path cloth =
        curve({{-16, 56}, {-16, 56}, {-40, 46}, {-50, 20}, {-57, -56}, {-57, -56}, {-40, -64}, {-24, -56}, {-8, -66},
            {8, -58}, {24, -66}, {40, -58}, {57, -62}, {57, -62}, {50, 20}, {40, 46}, {16, 56}, {16, 56}, {0, 46}});
    p.fill(cloth, {c, 1.8f, .8f, 12});
    const Pen in = p.inside(cloth);
    for (float x : {-40.f, -20.f, 22.f, 42.f})
        in.stroke({{x * .5f, 50}, {x * .8f, 0}, {x * 1.1f, -68}}, 5, mix(c, Paint(0x200830u), .5f).with(.45f));
    for (float s : {-1.f, 1.f})
        in.stroke({{s * 17, 58}, {s * 44, 44}, {s * 54, -66}}, 4, brass);
    in.stroke({{-60, -52}, {-24, -47}, {8, -50}, {40, -49}, {60, -52}}, 4.4f, brass);
    p.fill(curve({{-20, 54}, {-22, 66}, {-22, 66}, {0, 58}, {22, 66}, {22, 66}, {20, 54}, {0, 42}}),
        {0xfff4e0u, 1.6f, .8f, 6});
    p.fill(oval({0, 47}, 5.5f, 5.5f), {brass, 1.2f, .9f, 3});
    p.fill(oval({0, 0}, 30, 30), {mix(c, Paint(0x200830u), .55f), 1.6f, .3f, 7});
    p.glow({0, 0}, 29, mix(c, white, .5f).with(.7f));
}

void wardrobe(const Thing& t) { // the costume shop of the theatre
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}), along({0, top}, {0, -260}, {0x14243cu, 0x1c4c5cu, 0x2c7474u, 0x184450u}));
    for (int row = 0; row < 22; ++row) // wallpaper with small crowns
        for (int i = -8; i <= 8; ++i) {
            const Vec2 at{float(i) * 44 + (row % 2 ? 22.f : 0.f), 540 - float(row) * 40};
            p.fill({at + Vec2{-9, -6}, at + Vec2{-11, 7}, at + Vec2{-5, 1}, at + Vec2{0, 9}, at + Vec2{5, 1},
                       at + Vec2{11, 7}, at + Vec2{9, -6}},
                {Paint(0x90e0d0u, .13f), 0, 0});
        }
    for (float x : {-200.f, 200.f}) { // lamps
        p.light().glow({x, 470}, 240, Paint(0xf0c880u, .3f));
    }
    p.light().glow({0, 30}, 330, Paint(0xffd888u, .6f));
    for (float y : {424.f, 214.f}) { // rails with costumes in the background
        Luck next{unsigned(y)};
        for (float x = -330; x < 330; x += 22) {
            const Paint c = std::array{Paint(0x3c3068u), Paint(0x5c2450u), Paint(0x245068u), Paint(0x6c4430u),
                Paint(0x2c4c48u)}[size_t(next(0, 4.99f))];
            const float low = next(116, 142);
            p.fill(slab({x - 13, y - low}, {x + 13, y - 8}, 9), {c, 1.6f, .6f, 7});
        }
        p.fill(slab({-350, y - 6}, {350, y + 6}, 5), {brass, 2.2f, .9f, 5});
        for (float x : {-306.f, 306.f}) {
            p.fill(box({x - 5, y}, {x + 5, y + 60}), {brass, 2, .9f, 4});
            p.fill(oval({x, y}, 12, 12), {brass, 2, .9f, 5});
        }
    }
    constexpr float under = -396; // the counter; tall windows show more of it
    p.fill(box({left, foot - 9}, {right, under}), {0x7c1c38u, 0, 0});
    for (float x = -272; x <= 272; x += 136)
        p.fill(slab({x - 58, under - 160}, {x + 58, under - 22}, 8), {0x94264au, 2, .7f, 12});
}

void counter(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x + 9, h = t.half.y - 60; // leaves room for the things on top
    p.fill(box({-w, -h - 9}, {w, h - 30}), {0x8c2440u, 2, .5f, 20});
    for (float x = -272; x <= 272; x += 136) {
        p.fill(slab({x - 58, -h}, {x + 58, h - 52}, 8), {0xb03450u, 2, .7f, 12});
        if (x != 0) kit::sign(p, {x, -14}, 24, kit::Crown, brass);
    }
    p.fill(slab({-w, h - 40}, {w, h - 4}, 8), {0xe8a858u, 2.6f, .9f, 9});
    p.fill(slab({-w, h - 14}, {w, h - 4}, 4), {0xffd890u, 0, .5f, 4});
    // A bell, and a bowl for crystals.
    p.fill(curve({{-268, h - 6}, {-268, h - 6}, {-262, h + 16}, {-240, h + 26}, {-218, h + 16}, {-212, h - 6},
               {-212, h - 6}}),
        {brass, 2.2f, .9f, 9});
    p.fill(oval({-240, h + 29}, 6, 5), {brass, 1.8f, .9f, 3});
    for (auto [x, y, turn] : {std::tuple{206.f, 24.f, 30.f}, {226.f, 34.f, -12.f}, {248.f, 28.f, -40.f},
             {238.f, 18.f, 60.f}, {216.f, 14.f, -70.f}})
        drop(p, {x, h + y}, 21, turn, int(x) % 4 ? glass : Paint(0x9890ffu), 1.6f);
    p.fill(curve({{184, h + 16}, {184, h + 16}, {194, h - 8}, {216, h - 14}, {238, h - 14}, {260, h - 8}, {270, h + 16},
               {270, h + 16}, {228, h + 8}}),
        {brass, 2.2f, .9f, 8});
}

constexpr Kind things[] = {
    {"crownHall", hall, Kind::Endless},
    {"crownLight", chandelier, Kind::Layer},
    {"crownRain", rain, Kind::Layer},
    {"crownCloth", cloth, Kind::Layer},
    {"crownCard", card, Kind::Layer},
    {"crownCord", cord, Kind::Layer},
    {"crownTo", to},
    {"crownCape", cape, Kind::Layer},
    {"crownRoom", wardrobe, Kind::Endless},
    {"crownDesk", counter, Kind::Layer},
};
} // namespace

FeatureArt CrystalsArt() { return {.things = things}; }
