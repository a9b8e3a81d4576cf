// The collection book on a desk at night, its cards, the album of its rewards, and the stages of combos.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- the book; positions of its edges, relative to the middle of the canvas ---

constexpr float gutter = -172, low = -226, high = 412;
constexpr float across(float x) { return 2 * gutter - x; } // the same place on the other page, for a wide window
Path leaf(float x0, float y0, float x1, float y1, float r) { return slab({x0, y0}, {x1, y1}, r); }

void desk(const Pen& p) {
    const auto [left, foot] = p.low() - Vec2{20, 9};
    const auto [right, top] = p.high() + Vec2{20, 9};
    p.fill(kit::whole(p), {0x241630u, 0, 0}); // between the boards
    Luck next{5};
    for (float y = foot; y < top; y += 132) {
        p.fill(box({left, y}, {right, y + 130}), {mix(Paint(0x4a3040u), Paint(0x33223cu), next(0, 1)), 0, .5f, 10});
        for (int k = 0; k < 7; ++k) {
            float g = y + next(10, 120), x = next(-330, 100);
            const float up = next(-4, 4), down = next(-3, 3);
            kit::sideBySide(p, 680, [&](const Pen& in, int) {
                in.stroke({{x, g}, {x + 90, g + up}, {x + 210, g + down}, {x + 300, g}}, 1.3f, Paint(0x1c1028u, .4f));
            });
        }
    }
    p.area(box({left, foot}, {right, top}), along({0, 0}, {0, -568}, {Paint(0x0c0a20u, .2f), Paint(0x0c0a20u, .55f)}));
    p.glow({250, -330}, 420, Paint(0xffa050u, .42f));
    p.glow({-220, -420}, 330, Paint(0xff9a50u, .26f));
}

void cover(const Pen& p) {
    for (int i = 0; i < 10; ++i)
        p.fill(leaf(across(330) + float(i) * 2, low - 34 + float(i) * 2, 330 - float(i) * 2, high + 10, 18),
            {Paint(0x05040eu, .10f), 0, 0});
    p.fill(leaf(across(317), low - 16, 317, high + 14, 14), {0x8a2c44u, 1.2f, .8f, 12});
    p.fill(leaf(across(312), low - 11, 312, high + 9, 11), {gold.with(.8f), 0, 0},
        leaf(across(310.6f), low - 9.6f, 310.6f, high + 7.6f, 10));
    for (Vec2 s : {Vec2{1, -1}, {1, 1}, {-1, -1}, {-1, 1}}) { // golden corners
        Pen q = p.moved({s.x < 0 ? across(317) : 317, s.y < 0 ? low - 16 : high + 14}, 0, {s.x, -s.y});
        q.fill(curve({{1, -1}, {1, -1}, {1, 58}, {1, 58}, {-10, 40}, {-22, 38}, {-26, 26}, {-38, 22}, {-40, 10},
                   {-58, -1}, {-58, -1}}),
            {gold, 1, .9f, 6});
        q.fill(oval({-12, 12}, 5, 5), {0x58b8ffu, .8f, .9f, 3});
    }
}

void pages(const Pen& p) {
    for (int i = 0; i < 6; ++i) // edges of the pages below
        p.fill(leaf(across(307) + float(i) * 1.6f, low - 6 + float(i) * 1.5f, 307 - float(i) * 1.6f,
                   high + 3 - float(i) * .5f, 6),
            {i % 2 ? Paint(0xcdb78cu) : Paint(0xf6e8c8u), 0, .2f, 3});
    for (auto [from, to] : {std::pair{across(297), gutter}, {gutter, 297.f}})
        p.area(leaf(from, low + 4, to, high, 5), along({0, high}, {0, low}, {0x3f4a86u, 0x252b58u}));
    Luck next{15};
    for (int i = 0; i < 70; ++i) { // stars on the paper
        Vec2 at{next(-316, 292), next(low + 10, high - 6)};
        float r = next(.6f, 1.5f);
        p.fill(oval(at, r, r), {Paint(0xb8c4ffu, next(.15f, .5f)), 0, 0});
    }
    for (int i = 0; i < 26; ++i) { // shade where the pages bend into the spine
        float a = .045f * (1 - float(i) / 26);
        p.fill(box({gutter - 1.6f * float(i + 1), low + 4}, {gutter + 2.2f * float(i + 1), high}),
            {Paint(0x070818u, a), 0, 0});
    }
    p.fill(box({gutter - 1, low + 2}, {gutter + 1, high}), {Paint(0x06060fu, .8f), 0, 0});
    kit::sign(p, {-486, (low + high) / 2}, 76, kit::Sun, mix(gold, Paint(0x323b70u), .6f)); // seen in a wide window
    const float x0 = gutter + 14, x1 = 287, y0 = low + 14, y1 = high - 10;                  // a golden frame
    p.fill(leaf(x0, y0, x1, y1, 10), {gold.with(.55f), 0, 0}, leaf(x0 + 1.5f, y0 + 1.5f, x1 - 1.5f, y1 - 1.5f, 9));
    for (float x : {x0, x1})
        for (float y : {y0, y1})
            p.fill(star({x, y}, 9, 3, 4), {gold, .7f, .5f, 3});
}

void candle(const Pen& pen) {
    const Pen p = pen.moved({282, -342}, 0, {.78f, .78f});
    constexpr float h = 86;
    p.glow({0, h - 40}, 150, Paint(0xffb050u, .35f));
    p.glow({0, h - 40}, 60, Paint(0xffb050u, .95f));
    p.fill(oval({0, -h + 16}, 40, 12), {gold, 1.6f, .8f, 7});
    p.fill(slab({-17, -h + 14}, {17, h - 62}, 5), {0xfff0d8u, 1.6f, .8f, 12});
    p.fill(curve({{-17, h - 60}, {-18, h - 84}, {-13, h - 92}, {-9, h - 74}, {0, h - 66}}), {0xfffaf0u, 1, .5f});
    p.fill(curve({{0, h - 2}, {0, h - 2}, {9, h - 30}, {6, h - 46}, {0, h - 52}, {-6, h - 46}, {-9, h - 30}}),
        {0xffa838u, 0, 0});
    p.fill(curve({{0, h - 20}, {0, h - 20}, {5, h - 36}, {0, h - 49}, {-5, h - 36}}), {0xfff6c8u, 0, 0});
}

void keepsakes(const Thing& t) { // things on the desk, seen above and below the book in a longer window
    struct Lying {
        const char* kind;
        Vec2 at;
        float turn, size;
        unsigned color;
    };
    static constexpr float above = 516, below = -628;
    static constexpr Lying all[] = {{"map", {-232, above}, 9, 1.05f, 0xe8cc94u},
        {"feather", {-112, above + 4}, -24, .9f, 0xd8e4f8u}, {"letter", {2, above - 2}, -8, .9f, 0xf4e4c4u},
        {"hourglass", {122, above + 2}, 74, .85f, 0xe0b060u}, {"potion", {234, above}, 4, .85f, 0x4a5ad0u},
        {"book", {-226, below}, 12, 1.05f, 0x3f7a68u}, {"key", {-104, below - 4}, 38, .8f, 0xe8b850u},
        {"card", {6, below}, -14, .9f, 0x6a58c0u}, {"card", {48, below - 6}, 10, .9f, 0xc05a58u},
        {"bread", {178, below + 2}, -6, .9f, 0xd89a50u}};
    for (auto& one : all) {
        t.pen.moved(one.at + Vec2{6, -14}, 0, {1, .7f}).glow({0, 0}, 62, Paint(0x05040eu, .55f));
        kit::thing(t, t.pen.moved(one.at, one.turn), one.kind, {0, 0}, one.size, one.color);
        t.pen.glow(one.at, 96, Paint(0x140e24u, .62f)); // dark, as the candle is far away
    }
}

void book(const Thing& t) {
    const Pen& p = t.pen;
    desk(p);
    constexpr float usual = 568;
    if (p.high().y > usual + 40) keepsakes(t);
    cover(p);
    pages(p);
    candle(p);
}

// --- cards ---

void emptyPlace(const Thing& t) { // a recess in the paper
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    p.fill(slab({-w, -h}, {w, h}, 7), {0x6674b4u, 0, 0});
    p.area(slab({1 - w, 1 - h}, {w - 1, h - 1}, 6.4f), along({0, h}, {0, -h}, {0x10132cu, 0x222850u}));
    for (int i = 0; i < 7; ++i)
        p.fill(slab({1 - w, 1 - h}, {w - 1, h - 1}, 6.4f), {Paint(0x04050fu, .09f), 0, 0},
            slab({2 - w + float(i), 1 - h + float(i) * .3f}, {w - 2 - float(i), h - 3 - float(i) * 1.5f}, 6));
    auto dashes = [&](Vec2 from, Vec2 to) {
        const float length = std::hypot(to.x - from.x, to.y - from.y);
        for (float d = 2; d < length - 4; d += 9)
            p.fill(plank(from + (to - from) * (d / length), from + (to - from) * ((d + 5) / length), .6f, .6f),
                {Paint(0x9aa8e8u, .7f), 0, 0});
    };
    const float x = w - 7, y = h - 7;
    dashes({-x, -y}, {x, -y});
    dashes({-x, y}, {x, y});
    dashes({-x, -y}, {-x, y});
    dashes({x, -y}, {x, y});
}

void corner(const Thing& t) { // holds a card in the book; this is the upper left one
    const Pen& p = t.pen;
    p.fill({{-48, 48}, {46, 48}, {-48, -46}}, {gold, 3, .8f, 14});
    p.fill({{-36, 36}, {10, 36}, {-36, -10}}, {0xfff0c0u, 0, 0});
}

void gleam(const Thing& t) { // behind a card that can be placed
    const Pen p = t.pen.light();
    p.beams({0, 0}, 50, 16, Paint(0xffd890u, .5f));
    for (float r : {50.f, 40.f, 30.f})
        p.glow({0, 0}, r, Paint(0xffd080u, .35f));
}

void porthole(const Thing& t) { // frame for the picture of a collection; t.number: its quality
    const Paint c = qualityOf(std::clamp(t.number, 1, 8));
    t.pen.fill(oval({0, 0}, 48, 48), {mix(c, white, .1f), 1.2f, .9f, 5}, oval({0, 0}, 36, 36));
    t.pen.fill(oval({0, 0}, 37, 37), {Paint(0x1a1430u, .8f), 0, 0}, oval({0, 0}, 34.6f, 34.6f));
    for (int i = 0; i < 12; ++i) {
        const float a = float(i) * .5236f;
        t.pen.fill(oval({std::cos(a) * 42, std::sin(a) * 42}, 2, 2), {0xfff4d0u, .5f, .6f, 1});
    }
}

void albumStrip(const Thing& t) { // a strip of the book's paper; number 1: what stands at its end can be claimed
    const Pen& p = t.pen;
    const float w = t.half.x - 2, h = t.half.y - 2, end = w - 156;
    const Path paper = slab({-w, -h}, {w, h}, 12);
    p.fill(paper, {t.number ? Paint(0xffd060u) : gold.with(.7f), 1.6f, .7f, 4});
    const Path in = slab({3 - w, 3 - h}, {w - 3, h - 3}, 10);
    p.area(in, along({0, h}, {0, -h}, {0x46528eu, 0x2a3064u}));
    const Pen inside = p.inside(in);
    inside.area(box({end, -h}, {w, h}),
        along({0, h}, {0, -h},
            t.number ? std::vector<Paint>{0xc88a3cu, 0x8a4c40u} : std::vector<Paint>{0x5a3a62u, 0x40264au}));
    for (float y = -h + 8; y < h; y += 12) // stitches
        inside.stroke({{end, y}, {end, y + 6}}, 2, gold.with(.7f));
}

void waxSeal(const Thing& t) { // marks a complete collection
    const Pen& p = t.pen;
    Path rim;
    for (int i = 0; i < 14; ++i) {
        const float a = float(i) * .4488f, far = i % 2 ? 46.f : 41.f;
        rim.push_back({std::cos(a) * far, std::sin(a) * far});
    }
    p.fill(curve(rim), {0xd83848u, 1.2f, .9f, 10});
    p.fill(oval({0, 0}, 32, 32), {0xb82438u, .8f, .5f, 6});
    p.stroke({{-16, 1}, {-5, -12}, {-5, -12}, {17, 14}}, 8.5f, Paint(0xffe8c0u));
}

// --- a combo: a small stage under the sky; t.number: its quality ---

void comboStage(const Thing& t) {
    const Pen& all = t.pen;
    const Paint c = qualityOf(std::clamp(t.number, 1, 8));
    const float w = t.half.x - 1, h = t.half.y - 1;
    const Path in = slab({3 - w, 3 - h}, {w - 3, h - 3}, 13);
    all.fill(slab({-w, -h}, {w, h}, 15), {gold, 1.2f, .8f, 3});
    const Pen p = all.inside(in);
    p.area(in, along({0, h}, {0, -h}, {mix(c, Paint(0x1a1640u), .78f), mix(c, Paint(0x3a2c6cu), .42f)}));
    const Vec2 sun{w * .44f, -h * .35f};
    p.beams(sun, 420, 15, Paint(0xffe0b0u, .2f));
    kit::stars(p, -h * .1f, 26, 21, .8f);
    Path floor{{-w, -h}};
    for (float x = -w; x <= w + 6; x += 6)
        floor.push_back({x, -h * .55f + 4 * std::cos((x - sun.x) * .018f)});
    floor.push_back({w + 6, -h});
    p.area(floor, along({0, -h * .5f}, {0, -h}, {mix(c, Paint(0x5a4a90u), .5f), mix(c, Paint(0x14122eu), .8f)}));
    p.moved(sun, 0, {1.5f, 1}).glow({0, 6}, 60, Paint(0xffe0a0u, .7f));
}

constexpr Kind things[] = {
    {"collectBook", book, Kind::Endless},
    {"cardPlace", emptyPlace, Kind::Layer},
    {"cardCorner", corner},
    {"cardGleam", gleam, Kind::Icon, true},
    {"porthole", porthole},
    {"albumStrip", albumStrip, Kind::Layer},
    {"waxSeal", waxSeal},
    {"comboStage", comboStage, Kind::Layer},
};
} // namespace

FeatureArt CollectArt() { return {.things = things}; }
