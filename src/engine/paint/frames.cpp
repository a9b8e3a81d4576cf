// Things around, behind and on pictures: frames and plates for qualities, badges, tags, stars and rings.
#include "engine/paint/things.h"

namespace {
using namespace ink;

void unknown(const Thing& t) { // a hidden card
    float w = t.half.x - 1, h = t.half.y - 1;
    t.pen.fill(slab({-w, -h}, {w, h}, 12), {0xc8d0e8u, .8f, .5f, 6});
    t.pen.fill(slab({5 - w, 5 - h}, {w - 5, h - 5}, 9), {0x4a5688u, .6f, .4f, 20});
    for (float over : {4.f, 0.f}) {
        Paint c = over > 0 ? Paint(0x232a50u) : Paint(0xe6ecffu);
        t.pen.stroke({{-15, 12}, {-8, 26}, {9, 26}, {15, 13}, {3, 2}, {0, -9}}, 8 + over, c);
        t.pen.fill(oval({0, -23}, 5 + over / 2, 5 + over / 2), {c, 0, 0});
    }
}

// Better qualities have more ornaments on the corners and the upper edge, so that they can be told apart without
// colours.
void ornaments(const Thing& t, int n, Paint c) {
    const Pen& p = t.pen;
    float w = t.half.x - 6, h = t.half.y - 6;
    Paint pale = mix(c, white, .5f);
    auto gem = [&](Vec2 at, float r) {
        p.fill({at + Vec2{0, r}, at + Vec2{r, 0}, at + Vec2{0, -r}, at + Vec2{-r, 0}}, {pale, 1, .8f, 4});
    };
    auto corner = [&](float x, float y, float s) { // a plate with a point inwards
        p.fill({{x * (w + 4), y * (h + 4)}, {x * (w + 4), y * (h + 4 - s)},
                   {x * (w + 4 - s * .35f), y * (h + 4 - s * .35f)}, {x * (w + 4 - s), y * (h + 4)}},
            {mix(c, white, .2f), 1, .8f, 5});
    };
    if (n == 2) gem({0, -h}, 7);
    if (n >= 3)
        for (float x : {-1.f, 1.f})
            corner(x, -1, 20 + float(n));
    if (n >= 4)
        for (float x : {-1.f, 1.f})
            corner(x, 1, 20 + float(n));
    if (n >= 5)
        for (float x : {-1.f, 1.f})
            for (float y : {-1.f, 1.f})
                gem({x * (w - 1), y * (h - 1)}, 7);
    if (n == 4 || n == 5) gem({0, h}, 7.5f);
    if (n >= 6) { // a crown
        p.fill(
            {{-20, h - 4}, {-24, h + 5}, {-11, h + 2}, {0, h + 6}, {11, h + 2}, {24, h + 5}, {20, h - 4}, {0, h - 9}},
            {gold, 1, .8f, 5});
        gem({0, h - 1}, 6);
        gem({0, -h}, 7);
    }
    if (n >= 7)
        for (float x : {-1.f, 1.f})
            gem({x * w, 0}, 7);
}

void rim(const Thing& t, int n) {
    Paint c = qualityOf(n);
    float w = t.half.x - 2, h = t.half.y - 2;
    Path out = slab({-w, -h}, {w, h}, 13), in = slab({8 - w, 8 - h}, {w - 8, h - 8}, 7);
    t.pen.fill(out, {c, 1, .9f, 4}, in);
    ornaments(t, n, c);
}

void plate(const Thing& t) { // behind an icon
    Paint c = qualityOf(std::max(t.number, 1));
    float w = t.half.x - 2, h = t.half.y - 2;
    t.pen.fill(slab({-w, -h}, {w, h}, 12), {mix(c, Paint(0x12162cu), .74f), 0, .3f, 20});
    t.pen.glow({0, -4}, 52, c.with(.42f));
}
void frame(const Thing& t) { rim(t, std::max(t.number, 1)); } // open in the middle

void tile(const Thing& t) { // a small slot with a thin frame
    int n = std::max(t.number, 1), dots = std::clamp(n - 2, 0, 5);
    Paint c = qualityOf(n);
    float w = t.half.x - 2, h = t.half.y - 2;
    constexpr float rim = 9, apart = 14;
    t.pen.fill(slab({-w, -h}, {w, h}, 20), {mix(c, white, .12f), 1.3f, .9f, 7});
    t.pen.area(slab({rim - w, rim - h}, {w - rim, h - rim}, 13), mix(c, Paint(0x232a4cu), .42f),
        mix(c, Paint(0x1a1f3cu), .72f), -h, h);
    for (int i = 0; i < dots; ++i) // the qualities can be told apart without colours too
        t.pen.fill(oval({(float(i) - float(dots - 1) / 2) * apart, h - rim / 2}, 3.4f, 3.4f),
            {mix(c, white, .85f), 0, 0});
}

void slot(const Thing& t) {
    constexpr float small = 95;
    if (t.side < small) return tile(t);
    plate(t);
    frame(t);
}

void tag(const Thing& t) { // behind one or two letters
    float w = t.half.x, h = t.half.y, r = std::min(w, h) * .55f;
    t.pen.fill(slab({1 - w, 1 - h}, {w - 1, h - 1}, r), {0xfff0c8u, 0, 0});
    t.pen.area(slab({7 - w, 7 - h}, {w - 7, h - 7}, r * .8f), hue(t.tone, .62f, .93f), hue(t.tone, .8f, .66f), -h, h);
}

void nothing(const Thing&) {} // only the letters are shown

// The weapon of a hero: 1 sword, 2 bow, 3 staff, 4 lance, 5 lantern.
void badge(const Thing& t) {
    static constexpr std::pair<std::string_view, float> signs[] = {{"sword", 4.f}, {"bow", 130.f}, {"staff", 265.f},
        {"lance", 215.f}, {"lantern", 42.f}};
    auto [name, tone] = signs[std::clamp(t.number, 1, 5) - 1];
    t.pen.fill(oval({0, 0}, 47, 47), {gold, 1, .9f, 7});
    t.pen.fill(oval({0, 0}, 39, 39), {hue(tone, .62f, .52f), .8f, .8f, 24});
    for (auto& k : items())
        if (k.name == name)
            k.draw({t.pen.moved({0, 0}, 0, {.72f, .72f}), t.half, 0, -1, tone, false, hue(tone, .45f, .95f)});
}

void award(const Thing& t, Vec2 at, float r, Paint c) { t.pen.fill(star(at, r, r * .5f, 5), {c, 1, .9f, r * .4f}); }
// a star, coloured by its number
void grade(const Thing& t) { award(t, {0, -3}, 46, t.number > 0 ? qualityOf(t.number) : Paint(0xf6c64cu)); }

void crest(const Thing& t) { // the shield of a rank: its number is the number of stars, at most five
    int n = std::clamp(t.number, 1, 8);
    Paint c = qualityOf(n);
    t.pen.fill(curve({{-40, 34}, {-18, 38}, {0, 45}, {18, 38}, {40, 34}, {40, 34}, {37, -8}, {0, -46}, {0, -46},
                   {-37, -8}, {-40, 34}}),
        {gold, 1, .8f, 6});
    t.pen.fill(curve({{-32, 27}, {-14, 30}, {0, 36}, {14, 30}, {32, 27}, {32, 27}, {29, -6}, {0, -36}, {0, -36},
                   {-29, -6}, {-32, 27}}),
        {mix(c, dark, .25f), .8f, .9f, 16});
    static constexpr Vec2 places[][5] = {{{0, 2}}, {{-12, 6}, {12, 6}}, {{-13, 12}, {13, 12}, {0, -12}},
        {{-13, 13}, {13, 13}, {0, 0}, {0, -20}}, {{-16, 14}, {0, 17}, {16, 14}, {-8, -5}, {8, -5}}};
    int count = std::min(n, 5);
    for (int i = 0; i < count; ++i)
        award(t, places[count - 1][i], count == 1 ? 20.f : count < 4 ? 13.f : 9.5f, Paint(0xfff0b0u));
}

void circle(const Thing& t) { // a magic circle on the ground under a figure
    Paint c = t.number > 0 ? qualityOf(t.number) : t.main;
    Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    p.glow({0, 0}, 50, c.with(.6f));
    auto ring = [&](float r, float thick, float a) {
        Path out = oval({0, 0}, r, r), in = oval({0, 0}, r - thick, r - thick);
        p.fill(out, {mix(c, white, .5f).with(a), 0, 0}, in);
    };
    ring(47, 3, .95f);
    ring(40, 1.6f, .8f);
    ring(22, 1.6f, .7f);
    for (float turn : {0.f, 60.f}) {
        for (int i = 0; i < 3; ++i) {
            float a = (turn + float(i) * 120 + 90) / 57.29578f, b = a + 2.0944f;
            p.stroke({{std::cos(a) * 39, std::sin(a) * 39}, {std::cos(b) * 39, std::sin(b) * 39}}, 1.8f,
                mix(c, white, .6f).with(.85f));
        }
    }
}

void tray(const Thing& t) { // a round stand under a figure
    Paint c = t.number > 0 ? qualityOf(t.number) : t.main;
    Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    p.fill(oval({0, -10}, 47, 34), {mix(c, Paint(0x1c2040u), .6f), 1, .5f});
    p.fill(oval({0, 8}, 47, 36), {mix(c, Paint(0x3a4270u), .35f), 1, .9f, 8});
    p.fill(oval({0, 9}, 36, 26), {mix(c, Paint(0x20264cu), .55f), .8f, 0});
    p.glow({0, 9}, 34, mix(c, white, .3f).with(.6f));
}

constexpr Kind all[] = {{"unknown", unknown}, {"frame", frame}, {"plate", plate}, {"slot", slot}, {"mark", tag},
    {"letters", nothing}, {"badge", badge}, {"grade", grade}, {"crest", crest}, {"circle", circle}, {"tray", tray}};
} // namespace

std::span<const Kind> frames() { return all; }

Paint qualityOf(int number) {
    static constexpr unsigned colours[] = {0xd8deecu, 0x56c45cu, 0x3f9af0u, 0xb060f0u, 0xff9a2cu, 0xf04444u, 0xffd23cu,
        0xb8902cu};
    return Paint(colours[std::clamp(number, 1, 8) - 1]);
}
