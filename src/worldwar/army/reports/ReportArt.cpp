// The field after a fight, with daylight on the winner's side, and the things on the table below it.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
using kit::smooth;

enum Winner { Attacker, Defender, Nobody }; // the attacker stands on the left

// The loser's side lies in the night, as if a curtain had been drawn. Without a winner it is dusk everywhere.
struct Light {
    Winner winner;
    float side() const { return winner == Defender ? -1 : 1; }
    Vec2 dawn() const { return {-170 * side(), 364}; }
    float day(Vec2 at) const { // 0 to 1
        return winner == Nobody ? .45f : smooth(150, -70, at.x * side() + (268 - at.y) * .3f);
    }
    Paint over(Vec2 at) const {
        const Paint night = mix(Paint(0x1c2a5cu), Paint(0x14143eu), smooth(150, 420, at.y));
        return night.with((1 - day(at)) * .82f);
    }
};

void sky(const Pen& p, const Light& light) {
    const Vec2 dawn = light.dawn();
    p.area(box({p.low().x, 200}, p.high()), [=](Vec2 at) {
        const float low = smooth(560, 240, at.y), near = (at - dawn).length();
        const Paint morning = mix(Paint(0x4a50a8u), Paint(0xffb890u), low);
        return light.winner == Nobody ? mix(Paint(0x4c4a90u), Paint(0xe88a78u), low)
                                      : mix(morning, Paint(0xffe9a8u), smooth(340, 20, near) * .85f);
    });
    if (light.winner == Nobody) return;
    p.light().beams(dawn, 560, 26, Paint(0xffe8a0u, .38f));
    p.light().glow(dawn, 210, Paint(0xfff4c8u, .8f));
    p.area(box({p.low().x, 430}, p.high()), Paint(0x20225cu, .72f), Paint(0x20225cu, 0), 430, 548); // behind the title
}

void wheat(const Pen& p, Luck& next) { // trampled in the middle
    for (int row = 0; row < 9; ++row) {
        const float size = .5f + .09f * float(row), gap = 150 - 9 * float(row);
        for (float x = p.low().x; x < p.high().x; x += 9.8f) {
            const Vec2 at{x + next(-4, 4), 222 - 5.5f * float(row) + next(-2, 2)}, top{next(-3, 3) * size, 15 * size};
            if (std::abs(at.x) > gap && row > 1) continue;
            p.stroke({at, at + top}, 2 * size, Paint(0xd8962cu));
            p.fill(oval(at + top, 2.4f * size, 5 * size), {0xffd468u, .3f, .4f});
        }
    }
}

void leftBehind(const Pen& p, const Light& light, Luck& next) { // stray arrows, and smoke in the distance
    const float side = light.winner == Nobody ? 0 : light.side();
    for (int i = 0; i < 12; ++i) {
        const float x = side != 0 ? side * next(20, 310) : next(-310, 310), y = next(104, 182), lean = next(-10, 10);
        const Vec2 foot{x, y};
        p.stroke({foot, foot + Vec2{lean, 26}}, 2.2f, Paint(0x6a4c40u));
        p.fill({foot + Vec2{lean * .8f, 20}, foot + Vec2{lean - 4, 31}, foot + Vec2{lean + 4, 31}},
            {i % 3 ? 0x4f8cffu : 0xff5a48u, .6f, .4f});
    }
    for (const float x : {240.f, 150.f})
        for (int i = 0; i < 10; ++i)
            p.glow({(side != 0 ? side : 1) * (x + next(-6, 6) + float(i * i) * .7f), 236 + 15 * float(i)},
                13 + 5 * float(i), Paint(0x2a2444u, .34f));
}

// --- a meadow on which nobody has left a trace but the scout ---

constexpr float fought = 62;     // the height at which the fight was
constexpr Vec2 scout{-50, -396}; // where the scout stands and tells of it

void footprint(const Pen& p, Vec2 at, float size) {
    const Pen step = p.moved(at, 0, {size, size * .5f});
    step.fill(oval({0, 14}, 10, 17), {Paint(0x182040u, .55f), 0, 0}); // the sole
    step.fill(oval({0, -15}, 8, 9), {Paint(0x182040u, .55f), 0, 0});  // the heel
}

void footprints(const Pen& p) { // in a bend from the fight to the scout, larger as they come nearer
    constexpr int steps = 17;
    constexpr float bend = 240, begin = 30;
    for (int i = 0; i < steps; ++i) {
        const float way = float(i) / steps, size = .25f + way, foot = i % 2 ? 16 : -16;
        const float x = begin + (scout.x - begin) * way + bend * std::sin(way * 3.1416f);
        footprint(p, {x + foot * size, fought + (scout.y - fought) * way * way}, size);
    }
}

void emptyMeadow(const Pen& p, Luck& next) {
    const float low = p.low().y, left = p.low().x, right = p.high().x;
    const Paint dusk(0x586c56u);
    p.area(box({left, fought}, {right, fought + 60}), dusk.with(0), dusk, fought, fought + 60);
    p.area(box({left, low}, {right, fought}), along({0, fought}, {0, scout.y}, {dusk, 0x3c5658u, 0x283452u}));
    footprints(p);
    const Pen lantern = p.light().moved(scout + Vec2{-60, 20});
    lantern.glow({-20, 100}, 240, Paint(0xffb050u, .4f));
    lantern.moved({0, 0}, 0, {1, .3f}).glow({0, 0}, 380, Paint(0xffb860u, .8f)); // on the ground
    for (int i = 0; i < kit::many(p, 150); ++i) {
        const float y = next(low, fought), near = (fought - y) / 560;
        kit::tuft(p, {next(left, right), y}, 9 + 22 * near,
            mix(Paint(0x8c9468u), Paint(0x35506au), near + next(0, .2f)));
    }
}

// --- the field ---

void field(const Thing& t) { // 0 to 2: who has won; 3: nobody knows, and no paper lies on the meadow
    const Pen& p = t.pen;
    const Light light{Winner(std::clamp(t.number, 0, 2))};
    Luck next{4};
    const float half = p.high().x;
    sky(p, light);
    for (auto [x, y, wide] : {std::tuple{-300.f, 398.f, 120.f}, {20.f, 452.f, 130.f}, {296.f, 420.f, 150.f}})
        kit::cloud(p, {x, y}, wide, 0xffe4d0u);
    kit::hills(p, 262, 20, 3, 0xf0a890u, 0xe8b49cu);
    kit::hills(p, 244, 13, 8, 0xc89a80u, 0xc0a070u);
    p.area(box(p.low(), {p.high().x, 228}), 0xf2d47cu, 0x8aa85cu, 70, 228);
    wheat(p, next);
    for (int i = 0; i < kit::many(p, 90); ++i) {
        const float y = next(70, 200);
        kit::tuft(p, {next(-half, half), y}, 5 + (206 - y) * .05f, i % 2 ? 0xd8d878u : 0x5f8a4cu);
    }
    leftBehind(p, light, next);
    p.area(box({p.low().x, 60}, p.high()), [=](Vec2 at) { return light.over(at); });
    if (t.number > Nobody) return emptyMeadow(p, next);
    p.area(box(p.low(), {p.high().x, 70}), 0x232a58u, 0x10142eu, -568, 70); // the table beside the paper
    for (int i = 0; i < kit::many(p, 130); ++i) {                           // grass in the moonlight
        const Vec2 at{next(-half, half), next(74, 205)};
        const float size = .5f + (210 - at.y) / 220, dark = 1 - light.day(at);
        if (dark > .4f) p.stroke({at, at + Vec2{2, 8} * size}, 1.5f * size, Paint(0x7c90d0u, .55f * dark));
    }
    if (light.winner == Nobody) return;
    for (int i = 0; i < kit::many(p, 46); ++i) { // stars on that side
        const Vec2 at{next(110, half + 10) * light.side(), next(370, p.high().y)};
        const float r = next(.7f, 1.8f);
        p.fill(oval(at, r, r), {white.with(next(.3f, .9f) * (1 - light.day(at))), 0, 0});
    }
}

// The same field, small, for a row of the list: 0 the left side has won, 1 the right one, 2 nobody.
void strip(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 half = t.half;
    const Path frame = slab(half * -1.f + Vec2{2, 2}, half - Vec2{2, 2}, 16);
    const Light light{Winner(std::clamp(t.number, 0, 2))};
    const float side = light.side(), w = half.x, h = half.y;
    p.fill(frame, {0x2a2f5au, 2.4f, .4f, 8});
    const Pen in = p.inside(frame);
    const Vec2 dawn{-w * .74f * side, h * .1f};
    const bool tied = light.winner == Nobody;
    in.area(frame,
        along({0, h}, {0, -h * .3f}, {tied ? Paint(0x55509au) : Paint(0x6f78d0u), tied ? 0xe08a80u : 0xffc098u}));
    if (!tied) {
        in.light().beams(dawn, w * 1.1f, 22, Paint(0xffe8a0u, .4f));
        in.light().glow(dawn, h * 1.7f, Paint(0xfff0c0u, .8f));
    }
    kit::hills(in, -h * .12f, 9, t.seed, 0xd8a084u, 0xc8a878u);
    in.area(box({-w, -h}, {w, -h * .24f}), 0xe8cc78u, 0x86a458u, -h, -h * .24f);
    Luck next{t.seed};
    for (int i = 0; i < 46; ++i)
        kit::tuft(in, {next(-w, w), next(-h, -h * .3f)}, 6, i % 2 ? 0xe0dc80u : 0x5f8a4cu);
    in.area(frame, [=](Vec2 at) {
        const float day = tied ? .4f : smooth(w * .42f, -w * .3f, at.x * side + at.y * .3f);
        return mix(Paint(0x14143cu, .8f), Paint(0x14143cu, 0), day);
    });
    in.area(box({-w, -h}, {w, -h + 44}), Paint(0x10122cu, 0), Paint(0x10122cu, .62f), -h, -h + 44); // behind the names
    p.fill(frame, {Paint(0u, 0.f), 2.4f, 0});
}

// --- on the field ---

void sunrise(const Pen& p, Vec2 at) {
    constexpr float r = 8;
    const Paint sun(0xffdc70u);
    Path half{at - Vec2{r + 1, 0}};
    for (int i = 0; i <= 12; ++i)
        half.push_back(at + Vec2{-std::cos(float(i) * .2618f) * r, std::sin(float(i) * .2618f) * r});
    for (int i = 0; i < 7; ++i)
        p.moved(at, float(i) * 26 - 78).fill({{-1, 10}, {0, 14.5f}, {1, 10}}, {sun, 0, 0});
    p.fill(half, {sun, .2f, .7f, 5});
    p.stroke({at + Vec2{-13, -3}, at + Vec2{0, -1.6f}, at + Vec2{12, -2.6f}}, 1.4f, sun);
}

void banner(const Thing& t) { // the player's flag, planted after a victory
    const Pen& p = t.pen;
    p.fill(limb({-20, -50}, {-20, 46}, 1.5f, 1.5f), {wood, .4f, .7f});
    p.fill(star({-20, 48}, 4, 2, 4), {gold, .4f, .8f});
    p.fill(curve({{-19, 43}, {-19, 43}, {-5, 46}, {10, 41}, {34, 45}, {34, 45}, {25, 31}, {35, 13}, {35, 13}, {12, 9},
               {-5, 14}, {-19, 11}, {-19, 11}}),
        {0x3f66d8u, .45f, .9f, 9});
    p.stroke({{-18, 40.6f}, {-5, 43.6f}, {10, 38.6f}, {29, 42}}, 1.2f, gold);
    p.stroke({{-18, 13.4f}, {-5, 16.4f}, {12, 11.6f}, {30, 15}}, 1.2f, gold);
    sunrise(p, {6, 24});
}

void standard(const Thing& t) { // the loser's flag, broken and torn
    const Pen& p = t.pen;
    p.fill(limb({-30, -46}, {-14, 4}, 2, 2), {wood, .5f, .7f});
    p.fill(limb({-12, 6}, {26, -6}, 2, 2), {wood, .5f, .7f});
    p.fill(curve({{-8, 4}, {-8, 4}, {8, 0}, {24, -5}, {24, -5}, {30, -20}, {25, -38}, {25, -38}, {18, -28}, {14, -40},
               {14, -40}, {6, -30}, {-2, -36}, {-2, -36}, {0, -16}}),
        {0x9a2f40u, .6f, .9f, 8});
}

void laurel(const Thing& t) {
    const Pen& p = t.pen;
    constexpr float r = 40, step = 13.4f, first = -84, degrees = 57.3f;
    for (float side : {-1.f, 1.f})
        for (int i = 0; i < 11; ++i) {
            const float turn = first + step * float(i), a = turn / degrees;
            const Vec2 at{side * std::cos(a) * r, std::sin(a) * r};
            for (auto [lean, color] : {std::pair{34.f, 0xffe48au}, {-30.f, 0xf0a838u}})
                p.moved(at, (turn + lean) * side)
                    .fill(curve({{0, -2}, {0, -2}, {-3.3f, 4}, {0, 11}, {0, 11}, {3.3f, 4}}), {color, .35f, .8f, 4});
        }
    p.fill({{-9, -46}, {0, -41}, {9, -46}, {9, -36}, {0, -40}, {-9, -36}}, {0xd8404au, .5f, .7f, 4});
}

// --- on the table ---

void paper(const Thing& t) { // a roll of paper, opened downwards, with worn edges
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y, rim = 10;
    p.area(box({-w, -h}, {w, h}), 0x232a58u, 0x10142eu, -h, h);
    Path sheet;
    Luck next{11};
    for (float y = -h; y <= h - 4; y += 7)
        sheet.push_back({-w + rim + next(-1.4f, 1.4f), y});
    for (float y = h - 4; y >= -h; y -= 7)
        sheet.push_back({w - rim + next(-1.4f, 1.4f), y});
    p.moved({0, -5}).fill(sheet, {Paint(0x080a20u, .5f), 0, 0});
    p.area(sheet, [=](Vec2 at) {
        const float edge = w - rim - std::abs(at.x);
        const Paint body = mix(Paint(0xfffaeau), Paint(0xf2e2bfu), (h - at.y) / (2 * h));
        return mix(body, Paint(0xd8b47cu), .3f * smooth(16, 0, edge) + .5f * smooth(h - 26, h, at.y));
    });
}

void rod(const Thing& t) { // the paper hangs from it
    const Pen& p = t.pen;
    const float w = t.half.x;
    p.fill(slab({-w + 12, -9}, {w - 12, 9}, 8), {0xe8cf9cu, 1, .9f, 10});
    for (float side : {-1.f, 1.f}) {
        p.fill(slab({side * (w - 10) - 8, -12}, {side * (w - 10) + 8, 12}, 5), {gold, 1.1f, .9f, 6});
        p.fill(oval({side * (w - 1), 0}, 5, 6), {0xc85a3cu, 1, .9f, 4});
    }
}

void cloth(const Thing& t) { // background of the sentence that tells the outcome
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    const Paint blue(0x4a68d8u), hem(0xffe69au);
    for (float side : {-1.f, 1.f})
        p.fill({{side * (w - 40), -h + 2}, {side * (w - 1), -h + 2}, {side * (w - 14), -h * .2f},
                   {side * (w - 1), h * .62f}, {side * (w - 40), h * .62f}},
            {mix(blue, dark, .45f), 1.1f, .5f, 5});
    p.fill(box({-w + 24, -h + 11}, {w - 24, h - 2}), {blue, 1.2f, .8f, 10});
    for (float y : {h - 8, -h + 14})
        p.area(box({-w + 24, y}, {w - 24, y + 2.4f}), hem, hem, 0, 1);
}

void seam(const Thing& t) { // a dotted line on the paper
    for (float x = -t.half.x + 4; x < t.half.x; x += 9)
        t.pen.fill(oval({x, 0}, 1.6f, 1.2f), {Paint(0xc09a64u, .8f), 0, 0});
}

void pennant(const Thing& t) { // one fight of the report: 0 lost, 1 won, 2 shown at present
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 3;
    const Paint color = t.number == 2 ? Paint(0xf2ae3cu) : t.number == 1 ? Paint(0x4f66c0u) : Paint(0x5a5878u);
    p.fill({{-w, h}, {w, h}, {w, -h + 14}, {0, -h}, {-w, -h + 14}}, {color, 1.2f, .8f, 10});
    const Paint hem(0xffeeb8u, .9f);
    for (float side : {-1.f, 1.f})
        p.area({{side * (w - 5), h}, {side * (w - 7), h}, {side * (w - 7), -h + 19}, {side * (w - 5), -h + 18.4f}}, hem,
            hem, 0, 1);
}

void fallen(const Thing& t) { // covers the face of a fallen hero
    t.pen.fill(oval({0, 0}, 46, 46), {0xfff2dcu, 2, .6f, 8});
    for (float turn : {45.f, -45.f})
        t.pen.moved({0, 0}, turn).fill(limb({-26, 0}, {26, 0}, 8, 8), {0xe0382fu, 0, .7f, 4});
}

void risen(const Thing& t) { // marks a new level
    t.pen.fill({{0, 44}, {38, 4}, {17, 4}, {17, -40}, {-17, -40}, {-17, 4}, {-38, 4}}, {0xffc63cu, 2.2f, .9f, 10});
}

void watch(const Thing& t) {
    t.pen.fill(curve({{-22, 34}, {-22, 34}, {-12, 32}, {34, 4}, {34, -4}, {-12, -32}, {-22, -34}, {-22, -34}}),
        {white, 1.6f, .6f, 10});
}

constexpr Kind things[] = {
    {"reportField", field, Kind::Endless},
    {"reportStrip", strip, Kind::Layer},
    {"reportBanner", banner},
    {"reportStandard", standard},
    {"reportLaurel", laurel},
    {"reportPaper", paper, Kind::Layer},
    {"reportRod", rod, Kind::Layer},
    {"reportCloth", cloth, Kind::Layer},
    {"reportSeam", seam, Kind::Layer},
    {"reportPennant", pennant, Kind::Layer},
    {"reportFallen", fallen},
    {"reportRisen", risen},
    {"reportWatch", watch},
};

} // namespace

FeatureArt ReportArt() { return {.things = things}; }
