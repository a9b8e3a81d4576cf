// The newspaper of the war: the sheet on a reader's table, the picture of the event, and the coupon that is cut out.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include <tuple>

namespace {
using namespace ink;
const Paint print(0x4a3226u), paper(0xf6ead0u);

void table(const Thing& t) { // wood, with a map below the paper and a lamp beside it
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}), along({-300, top}, {300, foot}, {0x9a6440u, 0x6e4234u, 0x3c2430u}));
    for (float y = foot; y < top; y += 92) {
        p.stroke({{left, y}, {right, y + 4}}, 3, Paint(0x24141cu, .55f));
        p.stroke({{left, y + 3}, {right, y + 7}}, 1.2f, Paint(0xffd0a0u, .16f));
        Luck next{unsigned(y + 900)};
        for (int i = 0; i < 7; ++i) {
            const float x = next(left, right), h = y + next(14, 82);
            p.stroke({{x, h}, {x + 60, h + next(-5, 5)}, {x + next(90, 180), h + 2}}, 1.5f, Paint(0x2a1620u, .25f));
        }
    }
    p.light().glow({-300, 540}, 640, Paint(0xffb860u, .5f));
    // only visible in longer windows: breakfast above, letters below
    for (auto [kind, x, y, turn, size, color] :
        {std::tuple{"bread", -170.f, 638.f, 14.f, 1.2f, 0xd89a50u}, {"lantern", 40.f, 652.f, 0.f, 1.2f, 0xf0c45cu},
            {"map", 0.f, -650.f, -8.f, 1.5f, 0xe0c088u}, {"letter", 190.f, -642.f, 12.f, 1.1f, 0xf4e4c8u}}) {
        kit::pool(p, {x, y - 46}, 120 * size, Paint(0x1c0c14u, .5f));
        kit::thing(t, p.moved({x, y}, turn), kind, {0, 0}, size, color);
    }
}

Path torn(float w, float h, unsigned seed) { // cut by hand
    Luck next{seed};
    Path out;
    for (float x = -w; x < w; x += 26)
        out.push_back({x, h + next(-1.6f, 1.6f)});
    for (float y = h; y > -h; y -= 26)
        out.push_back({w + next(-1.6f, 1.6f), y});
    for (float x = w; x > -w; x -= 26)
        out.push_back({x, -h + next(-1.6f, 1.6f)});
    for (float y = -h; y < h; y += 26)
        out.push_back({-w + next(-1.6f, 1.6f), y});
    return out;
}

void sheet(const Thing& t) { // further pages lie below it
    const float w = t.half.x - 16, h = t.half.y - 16;
    const Pen& p = t.pen;
    p.moved({6, -10}, -.6f).area(torn(w + 3, h + 3, 3), Paint(0x140810u, .5f), Paint(0x140810u, .5f), -h, h);
    for (auto [turn, color] : {std::pair{1.7f, 0xd4c09cu}, {-1.1f, 0xe4d4b0u}})
        p.moved({0, 0}, turn).fill(torn(w, h, unsigned(turn * 10 + 40)), {color, 1, .3f, 8});
    Path page = torn(w, h, 7);
    p.fill(page, {paper, 1, .5f, 14});
    const Pen in = p.inside(page);
    in.area(page, along({-w, h}, {w, -h}, {Paint(0xfffaeau, .7f), Paint(0xf6ead0u, 0), Paint(0xc8a880u, .5f)}));
    in.area(box({-w, 8}, {w, 22}), Paint(0x8a6848u, .0f), Paint(0x8a6848u, .16f), 8, 22); // a fold
    in.area(box({-w, -4}, {w, 8}), Paint(0xffffffu, .5f), Paint(0xffffffu, 0), -4, 8);
    Luck next{5};
    for (int i = 0; i < 260; ++i)
        in.fill(oval({next(-w, w), next(-h, h)}, next(.5f, 1.3f), .7f), {print.with(.14f), 0, 0});
}

void corner(const Thing& t) { // the thumb's place to turn the page
    const Pen& p = t.pen;
    const Vec2 c{t.half.x - 15, -t.half.y + 15};
    p.area({c + Vec2{-118, -4}, c + Vec2{4, 118}, c + Vec2{4, -4}}, 0x8a6a50u, 0x4a3028u, c.y, c.y + 118);
    p.fill({c + Vec2{-112, 2}, c + Vec2{0, 112}, c + Vec2{0, 0}}, {0xe4d4b0u, 0, .3f});
    p.area({c + Vec2{-116, 0}, c + Vec2{2, 116}, c + Vec2{-6, 40}, c + Vec2{-40, 6}}, Paint(0x3c2418u, .5f),
        Paint(0x3c2418u, .2f), c.y, c.y + 116);
    p.fill(curve({c + Vec2{-120, 0}, c + Vec2{-120, 0}, c + Vec2{-98, 64}, c + Vec2{-72, 86}, c + Vec2{-72, 86},
               c + Vec2{-40, 100}, c + Vec2{0, 118}, c + Vec2{0, 118}, c + Vec2{-56, 56}}),
        {0xfff6e0u, 1.2f, .9f, 16});
}

// The turned page in five pictures, drawn across the sheet. The next page is still empty below it.
void turn(const Thing& t) {
    constexpr int pictures = 5;
    const float w = t.half.x - 16, h = t.half.y - 16;
    const Path page = torn(w, h, 7);
    const Pen in = t.pen.inside(page);
    constexpr float way = 143, far = 1600; // degrees, from the lower right corner
    const float part = float(std::clamp(t.number, 1, pictures)) / pictures;
    const float across = (2 * w * .8f + 2 * h * .6f) * part, flap = 60 + 190 * std::min(part * 2, 1.f) * (1.2f - part);
    const Pen r = in.moved({w, -h}, way);
    r.area(box({-far, -far}, {across, far}), Paint(paper), Paint(paper), 0, 1);
    r.area(box({across - 70, -far}, {across, far}),
        along({across - 70, 0}, {across, 0}, {Paint(0x4a3028u, 0), Paint(0x4a3028u, .4f)}));
    r.area(box({across + flap, -far}, {across + flap + 46, far}),
        along({across + flap, 0}, {across + flap + 46, 0}, {Paint(0x3c2418u, .5f), Paint(0x3c2418u, 0)}));
    r.area(box({across, -far}, {across + flap, far}),
        along({across, 0}, {across + flap, 0}, {0xc8b48cu, 0xfff6e0u, 0xf6ead0u, 0xd8c49cu}));
    r.stroke({{across, -far}, {across, far}}, 1.6f, Paint(0x4a3226u, .7f));
    r.stroke({{across + flap, -far}, {across + flap, far}}, 1.6f, Paint(0x4a3226u, .7f));
}

void candle(const Thing& t) { // lights the paper
    const Pen& p = t.pen;
    kit::pool(p, {8, -70}, 150, Paint(0x2a1418u, .6f));
    p.fill(oval({0, -66}, 50, 17), {0xc8923cu, 1.4f, .9f, 8});
    p.fill(oval({0, -62}, 38, 11), {0xe8b85cu, 1, .6f, 6});
    kit::flame(p, {0, -66}, 124, kit::Candle);
}

void rule(const Thing& t) { // between columns and below headings
    const float w = t.half.x;
    t.pen.fill(box({-w, 1}, {w, 4}), {print, 0, 0});
    t.pen.fill(box({-w, -3}, {w, -2}), {print, 0, 0});
}

void coupon(const Thing& t) {
    const float w = t.half.x - 16, h = t.half.y - 26;
    const Pen& p = t.pen;
    p.fill(slab({-w, -h}, {w, h}, 6), {0xffe9b0u, 0, .4f, 20});
    for (float x = -w; x < w - 6; x += 17)
        for (float y : {-h, h})
            p.stroke({{x, y}, {x + 10, y}}, 2.6f, print);
    for (float y = -h; y < h - 6; y += 17)
        for (float x : {-w, w})
            p.stroke({{x, y}, {x, y + 10}}, 2.6f, print);
}

void scissors(const Thing& t) { // they cut to the right
    const Pen s = t.pen.moved({0, 0}, 0, {.9f, .9f});
    for (float side : {-1.f, 1.f}) {
        s.fill(plank({-6, side * -2}, {34, side * 9}, 4, 1.4f), {steel, 1.1f, .9f, 3});
        s.fill(oval({-19, side * 9}, 12, 8, side * -24), {0xd8484au, 1.1f, .9f, 4},
            oval({-19, side * 9}, 7, 4, side * -24));
    }
    s.fill(oval({0, 0}, 2.6f, 2.6f), {gold, .9f, .6f});
}

void hole(const Thing& t) { // shows the table below
    const float w = t.half.x - 16, h = t.half.y - 26;
    const Path edge = torn(w, h, 9);
    t.pen.fill(edge, {0x5a3830u, 0, 0});
    const Pen in = t.pen.inside(edge);
    for (float y = -h - 20; y < h; y += 46)
        in.stroke({{-w, y}, {w, y + 4}}, 3, Paint(0x24141cu, .5f));
    in.area(box({-w, h - 14}, {w, h + 4}), Paint(0x140810u, .7f), Paint(0x140810u, 0), h - 14, h);
    in.area(box({-w - 2, -h}, {-w + 12, h}),
        along({-w, 0}, {-w + 12, 0}, {Paint(0x140810u, .6f), Paint(0x140810u, 0)}));
}

// --- the event: a city has a new banner. Number: the country ---

struct Land {
    std::vector<Paint> sky;
    unsigned rock, top, wall, ground, shade;
    bool snows;
};
Land landOf(int country) { // by row of wow_city_map
    const Land lands[] = {
        {{0x27408cu, 0x7a68b8u, 0xf09a86u, 0xffd890u}, 0x8a9ad0, 0xffffff, 0x8c90b8, 0xf4f8ff, 0xb4c8e8, true},
        {{0x141c50u, 0x2c4690u, 0x5a7cc0u, 0xb8c8e8u}, 0x4a6aa8, 0x8cb0e0, 0x8088b8, 0x5a9a90, 0x2c5c70, false},
        {{0x2f7cc8u, 0x7cc0e4u, 0xd8ecdcu, 0xfff0b0u}, 0x7cae9c, 0xa8d49c, 0xc0a894, 0x9ccc60, 0x5a9c50, false},
        {{0x4a6a90u, 0x8aa4bcu, 0xd0d4d0u, 0xf4e4c0u}, 0x707c8c, 0xc8d0d8, 0x9a9088, 0xa8a088, 0x6c6860, false},
        {{0x1c78c0u, 0x58b8e0u, 0xb0ececu, 0xfff4d0u}, 0x4aa8a0, 0x90dcc0, 0xd0c0a0, 0xf4e0a8, 0xc8a468, false},
        {{0x3a1c48u, 0x9a3850u, 0xf07844u, 0xffcc70u}, 0xa04c48, 0xe08c60, 0xa87868, 0xd08058, 0x8a4448, false},
        {{0x5a78c8u, 0xa0b8ecu, 0xf0dcecu, 0xfff0d0u}, 0xa8b4e0, 0xffffff, 0xb8a8b8, 0xd0dcf0, 0x98a8d4, false},
        {{0x3a8ca8u, 0x88ccc8u, 0xe0ecc8u, 0xfff4c8u}, 0x8cb4a0, 0xd8ecc8, 0xc4c0a8, 0xa0c88c, 0x648c6c, false},
        {{0x1a1440u, 0x4a2c6cu, 0xa0587cu, 0xf0a868u}, 0x5a4878, 0x8c70a0, 0x9484a8, 0x7c7098, 0x4a4068, false},
    };
    return lands[std::clamp(country, 1, int(std::size(lands))) - 1];
}

enum { Town = 1, Capital, Pass, Home }; // Home: no fight

void houses(const Pen& p, const Land& land, int kind) { // houses behind the wall
    if (kind == Pass) return;
    const Paint wall = mix(Paint(land.wall), white, .3f);
    for (auto [x, w, high] :
        {std::tuple{-120.f, 56.f, 44.f}, {-52.f, 50.f, 62.f}, {30.f, 60.f, 50.f}, {104.f, 52.f, 40.f}}) {
        const float up = kind == Capital ? high * 1.5f : high;
        p.fill(box({x - w / 2, -20}, {x + w / 2, up}), {wall, 1.2f, .8f, 8});
        roof(p, {x, up}, w * 1.3f, w * (kind == Capital ? 1.3f : .7f), x < 0 ? 0x3f6ad8u : 0x9a4a5cu);
        window(p, {x, up - 18}, 7, 11);
    }
}

void breach(const Pen& p) { // a hole in the wall with falling stones
    p.fill(kit::leafy({116, -48}, 44, 44, 9, 9), {0x2c2440u, 1.6f, 0});
    Luck next{8};
    for (int i = 0; i < 14; ++i) {
        const Vec2 at{116 + next(-66, 66), -96 + next(-16, 18)};
        const float r = next(7, 16);
        p.fill(kit::leafy(at, r, r * .8f, unsigned(i) + 2, 6), {0xa4a0c0u, 1, .9f, 5});
    }
    kit::dust(p, {118, -108}, 150, 0xf4ecf4u);
}

void event(const Thing& t) { // number: the country, then the kind of the place
    const Land land = landOf(t.number / 10);
    const int kind = t.number % 10;
    const float w = t.half.x - 6, h = t.half.y - 6;
    const Path frame = slab({-w, -h}, {w, h}, 3);
    const Pen p = t.pen.inside(frame);
    p.area(frame, along({0, h}, {0, -40}, land.sky));
    kit::sun(p, {-70, 20}, 46);
    p.light().beams({-70, 20}, 420, 20, Paint(0xffdc98u, .4f));
    for (auto [x, peak, half] : {std::tuple{-230.f, 110.f, 130.f}, {210.f, 130.f, 150.f}, {80.f, 70.f, 110.f}}) {
        p.fill(
            {{x - half, -70}, {x - half * .4f, peak * .3f}, {x, peak}, {x + half * .4f, peak * .2f}, {x + half, -70}},
            {land.rock, 1, .5f, 20});
        p.fill({{x - half * .22f, peak * .58f}, {x, peak}, {x + half * .2f, peak * .56f}, {x + 6, peak * .7f},
                   {x - 8, peak * .5f}},
            {land.top, 0, 0});
    }
    houses(p, land, kind);
    kit::bricks(p, {-w, -96}, {w, 2}, land.wall, {{-70, 20}, 260, 0xffc890u});
    for (float x = -w + 6; x < w; x += 36)
        p.fill(slab({x, -2}, {x + 22, 20}, 2), {mix(Paint(land.wall), white, .24f), 1.2f, .8f, 6});
    p.fill(slab({-w, -8}, {w, 4}, 2), {land.snows ? Paint(0xe8f0ffu) : mix(Paint(land.wall), white, .4f), 1, .4f, 5});
    for (float x : {-204.f, 204.f}) {
        kit::bricks(p, {x - 44, -110}, {x + 44, 62}, mix(Paint(land.wall), white, .06f));
        p.fill(slab({x - 52, 56}, {x + 52, 72}, 3),
            {land.snows ? Paint(0xe8f0ffu) : mix(Paint(land.wall), white, .4f), 1.2f, .8f, 6});
        p.fill({{x - 54, 72}, {x, 142}, {x + 54, 72}}, {x < 0 ? 0x3f6ad8u : 0x9a4a5cu, 1.4f, .9f, 14});
        window(p, {x, 22}, 9, 15);
    }
    door(p.moved({-8, -110}, 0, {2.5f, 2.5f}), {0, 0}, 13, 36, true);
    if (kind != Home) breach(p);
    p.area({{-w, -98}, {-100, -90}, {60, -96}, {w, -90}, {w, -h}, {-w, -h}}, land.ground, land.shade, -h, -90);
    Luck next{9};
    if (!land.snows) kit::grass(p, {-w, -98}, {w, -96}, 12, mix(Paint(land.ground), Paint(land.shade), .5f));
    for (int i = 0; land.snows && i < 60; ++i)
        p.fill(oval({next(-w, w), next(-h, h)}, next(1.2f, 3), next(1.2f, 3)), {white.with(next(.4f, .95f)), 0, 0});
    for (float y = -h; y < h; y += 4) // printing dots
        p.area(box({-w, y}, {w, y + 1.1f}), Paint(0x3a2030u, .1f), Paint(0x3a2030u, .1f), 0, 1);
    p.area(frame, outwards({0, 0}, w * 1.15f,
                      {Paint(0xf6ead0u, 0), Paint(0xf6ead0u, 0), Paint(0xf6ead0u, .05f), Paint(0xe8d0a0u, .5f)}));
    t.pen.fill(slab({-w - 3, -h - 3}, {w + 3, h + 3}, 4), {print, 0, 0}, slab({-w + 1, -h + 1}, {w - 1, h - 1}, 3));
}

void cut(const Thing& t) { // a small woodcut of a place
    const float w = t.half.x - 5, h = t.half.y - 5;
    const Path frame = slab({-w, -h}, {w, h}, 3);
    const Pen& p = t.pen;
    p.fill(frame, {0xe8d4a8u, 1.4f, .3f, 8});
    const Pen in = p.inside(frame);
    for (float y = -h; y < h; y += 4)
        in.stroke({{-w, y}, {w, y}}, .8f, print.with(.16f));
    const Ink dark{print, 0, 0}, pale{0xf6ead0u, 1, .2f};
    in.fill({{-w, -h + 10}, {-w * .4f, h * .2f}, {0, -h + 14}, {w * .5f, h * .4f}, {w, -h + 12}, {w, -h}, {-w, -h}},
        {print.with(.35f), 0, 0});
    auto keep = [&](float x, float half, float top) {
        in.fill(box({x - half, -h + 4}, {x + half, top}), pale);
        in.fill({{x - half - 3, top}, {x, top + half * 1.7f}, {x + half + 3, top}}, dark);
        in.fill(box({x - 2, top - 12}, {x + 2, top - 5}), dark);
    };
    if (t.number == Pass) {
        in.fill(box({-w * .8f, -h + 4}, {w * .8f, -2}), pale);
        in.fill(oval({0, -h + 10}, 8, 14), dark);
        keep(-w * .66f, 7, 8);
        keep(w * .66f, 7, 8);
        return;
    }
    keep(-17, 9, -4);
    keep(17, 9, -4);
    keep(0, 11, t.number == Capital ? 12.f : 2.f);
}

void line(const Thing& t) { t.pen.fill(box({-t.half.x, -.6f}, {t.half.x, .6f}), {print.with(.4f), 0, 0}); }

void flag(const Thing& t) { // the winner's flag; it reaches beyond the picture
    const Pen& p = t.pen;
    const float h = t.half.y - 12;
    p.fill(plank({-60, -h}, {-60, h - 6}, 4.6f, 3.6f), {wood, 1.4f, .9f, 5});
    p.fill(oval({-60, h}, 8, 8), {gold, 1.2f, .9f, 5});
    const Path cloth = curve({{-57, h - 10}, {-57, h - 10}, {-20, h - 2}, {30, h - 18}, {88, h - 8}, {88, h - 8},
        {68, h - 48}, {90, h - 92}, {90, h - 92}, {34, h - 100}, {-16, h - 84}, {-57, h - 92}, {-57, h - 92}});
    p.fill(cloth, {t.own(0x2f62d8u), 1.8f, .9f, 16});
    const Pen in = p.inside(cloth);
    for (float x : {-34.f, 16.f, 62.f})
        in.area({{x, h}, {x + 18, h}, {x + 10, h - 110}, {x - 10, h - 110}}, white.with(.22f), white.with(.04f),
            h - 110, h);
    kit::sign(p, {8, h - 50}, 28, kit::Star, 0xffe08cu);
}

constexpr Kind things[] = {
    {"newsTable", table, Kind::Endless},
    {"newsSheet", sheet, Kind::Layer},
    {"newsCorner", corner, Kind::Layer},
    {"newsTurn", turn, Kind::Layer},
    {"newsCut", cut, Kind::Layer},
    {"newsLine", line, Kind::Layer},
    {"newsCandle", candle, Kind::Layer},
    {"newsRule", rule, Kind::Layer},
    {"newsCoupon", coupon, Kind::Layer},
    {"newsScissors", scissors, Kind::Layer},
    {"newsHole", hole, Kind::Layer},
    {"newsEvent", event, Kind::Layer},
    {"newsFlag", flag, Kind::Layer},
};
} // namespace

FeatureArt NewsArt() { return {.things = things}; }
