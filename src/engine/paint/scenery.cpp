#include "engine/paint/scenery.h"
#include "engine/paint/kit.h"
#include "engine/paint/papers.h"

namespace {
using namespace ink;

constexpr float rim = 12; // width of the picture's margin around the node
const Paint night(0x080a1cu), rail(0xf0cf85u), brass(0xa87a38u);

struct Setting {
    Pen pen;
    Vec2 half; // half the size of the node, whose middle is 0, 0
    std::string_view look;
    int number; // the number after the colon; -1: none
    Paint own(unsigned rgb) const { return inHue(look, rgb); }
};

// --- the table ---

void tableWith(const Setting& s, bool bowl) {
    const Pen& p = s.pen;
    float w = s.half.x + rim, top = s.half.y - 2, foot = -s.half.y - rim;
    auto edge = [&](float in) { // it rises towards the middle, or around the bowl
        Path out{{-w, foot}};
        for (float x = -w; x < w + 8; x += 8) {
            float k = bowl ? std::cos(std::min(std::abs(x) / 170, 1.f) * 1.5708f) : 0;
            float fall = bowl ? 34 * (1 - k * k * (1.6f - .6f * k)) : 18 * x * x / (w * w);
            out.push_back({x, top - fall - in});
        }
        out.push_back({w + 8, foot});
        return out;
    };
    for (float up : {9.f, 6.f, 3.f}) // its shadow on the scene
        p.area(edge(-up), night.with(.16f), night.with(.16f), 0, 1);
    p.area(edge(0), along({0, top}, {0, top - 44}, {0xffe9b0u, rail, brass}));
    p.area(edge(5), s.own(0x5a5c9cu), s.own(0x232650u), top - 60, top);
    p.area(edge(7.5f), along({0, top}, {0, foot}, {s.own(0x40447eu), s.own(0x2a2e60u), s.own(0x15183au)}));
    if (!bowl) return;
    for (float side : {-1.f, 1.f}) { // inlays
        float y = top - 48;
        p.stroke({{side * w, y}, {side * 190, y}, {side * 150, y + 6}}, 1.6f, gold.with(.45f));
        p.fill({{206 * side - 5, y}, {206 * side, y + 5}, {206 * side + 5, y}, {206 * side, y - 5}}, {gold, .5f, .5f});
    }
    Pen b = p.moved({0, top - 102});
    auto ring = [&](float r, float down = 0) { return oval({0, down}, r, r * .91f); };
    b.fill(ring(115, -5), {night.with(.7f), 0, 0});
    b.fill(ring(113), {gold, 1, .9f, 8});
    b.fill(ring(104), {0x6a4030u, 1, .9f, 14});
    b.fill(ring(91), {0x4c1230u, 1, 0});
    b.area(ring(88, -4), outwards({0, -22}, 104, {0xc8586cu, 0x9a2f50u, 0x5c1838u}));
    for (int i = 0; i < 16; ++i) {
        float a = float(i) * .3926991f;
        b.fill(oval({std::cos(a) * 108.5f, std::sin(a) * 98.5f}, 2.6f, 2.6f), {0xfff0c0u, .5f, 0});
    }
}
void table(const Setting& s) { tableWith(s, false); }
void tableBowl(const Setting& s) { tableWith(s, true); }

void beam(const Setting& s) {
    const Pen& p = s.pen;
    const float w = s.half.x, h = s.half.y;
    p.area(box({-w, -h - 9}, {w, -h}), night.with(0), night.with(.45f), -h - 9, -h); // its shadow on what is below
    p.fill(slab({-w, -h}, {w, h}, 4), {s.own(0x9c6440u), 1.6f, .9f, 8});
    for (float x : {30 - w, w - 30})
        p.fill(oval({x, 0}, 4, 4), {gold, 1, .9f, 2});
}

// --- behind texts ---

void bandWith(const Setting& s, bool lines) {
    float w = s.half.x, h = s.half.y;
    Paint top = s.own(0x3a3f86u), foot = s.own(0x181a40u);
    auto strength = [=](float x) { return std::clamp(2.1f * (1 - std::abs(x) / w), 0.f, 1.f); };
    auto strip = [&](float low, float high, auto color) {
        s.pen.area(box({-w, low}, {w, high}), [=](Vec2 at) { return color(at).with(strength(at.x)); });
    };
    if (!lines) {
        Path all = slab({-w, -h}, {w, h}, h * .5f);
        return s.pen.area(all, [=](Vec2 at) {
            float soft = std::min(1.f, (1 - std::abs(at.y) / h) * 3);
            return night.with(.72f * strength(at.x) * soft);
        });
    }
    strip(-h, h, [=](Vec2 at) { return mix(foot, top, (at.y + h) / (2 * h)).with(.93f); });
    for (float side : {-1.f, 1.f}) {
        strip(side * (h - 1) - 1.2f, side * (h - 1) + 1.2f, [](Vec2) { return Paint(0xffdf98u); });
        strip(side * (h - 6) - .6f, side * (h - 6) + .6f, [](Vec2) { return Paint(0xf0c878u, .5f); });
    }
}
void band(const Setting& s) { bandWith(s, true); }
void bandDark(const Setting& s) { bandWith(s, false); }

void sidesOf(const Setting& s, float blue) { // blue: the side of the blue cloth, -1 for the left
    const Pen& p = s.pen;
    float w = s.half.x + rim, top = s.half.y + rim, foot = -s.half.y + 12; // the plate hangs lower than the cloth
    for (float side : {-1.f, 1.f}) {
        Paint c = side == blue ? Paint(0x3f6be0u) : Paint(0xc83a42u);
        auto cloth = [&](float in) {
            return Path{{side * w, top}, {side * (52 + in), top}, {side * (74 + in), foot + in}, {side * w, foot + in}};
        };
        p.moved({0, -3}).area(cloth(0), night.with(.4f), night.with(.4f), 0, 1);
        p.area(cloth(0), rail, brass, foot, foot + 8);
        p.area(cloth(3.5f), along({0, s.half.y}, {0, foot}, {mix(c, white, .16f), c, mix(c, Paint(0x10102cu), .5f)}));
        Pen in = p.inside(cloth(3.5f));
        for (float x = 100; x < w; x += 46) // folds
            in.area({{side * x, top}, {side * (x + 18), top}, {side * (x + 34), foot}, {side * (x + 16), foot}},
                white.with(.07f), white.with(.02f), foot, top);
    }
    auto plate = [&](float in) {
        return Path{{-64 + in, top}, {64 - in, top}, {82 - in, foot + 6 + in * .4f}, {0, -s.half.y + in * 1.1f},
            {-82 + in, foot + 6 + in * .4f}};
    };
    p.moved({0, -4}).area(plate(0), night.with(.45f), night.with(.45f), 0, 1);
    p.fill(plate(0), {rail, 1, .6f, 6});
    p.area(plate(4.5f), Paint(0x3a4484u), Paint(0x171c3cu), -s.half.y, s.half.y);
}
void sides(const Setting& s) { sidesOf(s, -1); }
void sidesTurned(const Setting& s) { sidesOf(s, 1); }

// --- speech balloons ---

void speech(const Setting& s) {
    constexpr float reach = 15, root = 10, line = 2; // length of the tail, half its width at the root, and its contour
    int hour = std::clamp(s.number, 1, 12) % 12;
    bool above = hour <= 1 || hour == 11, below = hour >= 5 && hour <= 7, right = hour >= 2 && hour <= 4;
    Vec2 out = above ? Vec2{0, 1} : below ? Vec2{0, -1} : right ? Vec2{1, 0} : Vec2{-1, 0};
    // Along its side: -1, 0 or 1.
    float part = above || below ? (hour == 0 || hour == 6 ? 0.f
                                      : hour < 6          ? 1.f
                                                          : -1.f)
                                : (hour == 3 || hour == 9       ? 0.f
                                      : hour == 2 || hour == 10 ? 1.f
                                                                : -1.f);
    Vec2 high = s.half, low = s.half * -1; // The body leaves room for the tail.
    constexpr float room = 5;
    (out.x > 0 ? high.x : out.x < 0 ? low.x : out.y > 0 ? high.y : low.y) -= (out.x + out.y) * room;
    float r = std::min({20.f, (high.x - low.x) / 2, (high.y - low.y) / 2});

    auto body = [&](float in) {
        Path all = slab(low + Vec2{in, in}, high - Vec2{in, in}, std::max(r - in, 1.f));
        Vec2 along{std::abs(out.y), std::abs(out.x)}; // direction of that side
        float side = out.y != 0 ? high.x : (high.y - low.y) / 2, free = std::max(0.f, side - r - root);
        Vec2 from =
            out.y != 0 ? Vec2{0, out.y > 0 ? high.y : low.y} : Vec2{out.x > 0 ? high.x : low.x, (high.y + low.y) / 2};
        Vec2 foot = from - out * in + along * (part * std::min(free, side * .72f));
        Vec2 tip = foot + out * (reach - in * 1.6f) + along * (part * 5);
        float half = std::min(root, side - r + 4) - in * .7f;
        // slab() begins on the right and runs anticlockwise: after which corner does this side begin?
        size_t corner = out.y > 0 ? 1 : out.x < 0 ? 2 : out.y < 0 ? 3 : 4;
        Vec2 back = out.y > 0 || out.x > 0 ? along : along * -1;
        if (out.x > 0) back = along * -1;
        all.insert(all.begin() + ptrdiff_t(all.size() / 4 * corner), {foot + back * half, tip, foot - back * half});
        return all;
    };
    s.pen.moved({1, -4}).area(body(0), night.with(.3f), night.with(.3f), 0, 1);
    s.pen.area(body(-line), Paint(0x2e1c16u, .85f), Paint(0x2e1c16u, .85f), 0, 1);
    s.pen.area(body(0), Paint(0xdcc192u), Paint(0xdcc192u), 0, 1);
    s.pen.area(body(1.5f), along({0, high.y}, {0, low.y}, {0xffffffu, 0xfffbeeu, 0xf6ead0u}));
}

// --- cards ---

void cardBack(const Setting& s, Vec2 half) {
    const Pen& p = s.pen;
    float w = half.x, h = half.y;
    p.area(slab({5 - w, 5 - h}, {w - 5, h - 5}, 8), Paint(0x4a55a8u), Paint(0x1d2050u), -h, h);
    p.fill(slab({10 - w, 10 - h}, {w - 10, h - 10}, 6), {gold.with(.75f), 0, 0},
        slab({12 - w, 12 - h}, {w - 12, h - 12}, 5));
    kit::rays(p, {0, 0}, std::min(w, h) * 1.1f, 16, Paint(0xffd070u, .5f));
    kit::sign(p, {0, 0}, std::min(w, h) * .62f, kit::Sun);
    for (float x : {-1.f, 1.f})
        for (float y : {-1.f, 1.f})
            p.fill(star({x * (w - 19), y * (h - 19)}, 5, 2, 4), {gold, 0, 0});
}

void quality(const Setting& s) {
    const Pen& p = s.pen;
    float w = s.half.x, h = s.half.y;
    int n = std::clamp(s.number, 0, 8);
    bool rare = n > 4 || !n, tall = h > w * 1.2f; // tall cards have room for a figure and a name
    Paint c = qualityOf(n);
    Path all = slab({-w, -h}, {w, h}, 12);
    p.moved({1, -4}).area(all, night.with(.5f), night.with(.5f), 0, 1);
    p.fill(all, {rare ? gold : mix(c, steel, .4f), 1.2f, .9f, 5});
    if (!n) return cardBack(s, s.half);
    Path field = slab({5 - w, 5 - h}, {w - 5, h - 5}, 8);
    p.area(field, along({0, h}, {0, -h},
                      {mix(c, Paint(0x141232u), .62f), mix(c, Paint(0x1c1a44u), .42f), mix(c, Paint(0x2a2456u), .2f)}));
    Pen in = p.inside(field);
    Vec2 heart{0, tall ? -h * .2f : 0};
    if (n > 2) in.light().beams(heart, h * 1.5f, rare ? 18 : 14, mix(c, white, .35f).with(rare ? .6f : .34f));
    in.light().glow(heart, w * 1.2f, c.with(.75f));
    if (tall) {
        float name = std::min(34.f, h * .34f);
        kit::pool(in, {0, name + 12 - h}, w * 1.7f, night.with(.5f));
        Pen flat = in.moved({0, name + 14 - h}, 0, {1, .28f});
        flat.area(oval({0, -10}, w * .76f, w * .76f), mix(c, night, .5f), mix(c, night, .6f), 0, 1);
        flat.area(oval({0, 0}, w * .76f, w * .76f),
            outwards({0, 0}, w * .76f, {mix(c, white, .6f), mix(c, white, .2f)}));
        in.area(box({-w, -h}, {w, name - h}), Paint(0x100e28u, .84f), Paint(0x100e28u, .84f), 0, 1);
    }
    in.area(box({-w, h * .2f}, {w, h}), white.with(.16f), white.with(0), h * .4f, h - 5);
}

// --- buttons ---

void roundWith(const Setting& s, Paint c) {
    const Pen& p = s.pen;
    float r = std::min(s.half.x, s.half.y), band = std::max(3.f, r * .13f), in = r - band;
    p.fill(oval({0, -r * .08f}, r, r), {night.with(.5f), 0, 0});
    p.fill(oval({0, 0}, r, r), {rail, 1, .9f, band});
    p.fill(oval({0, 0}, in, in), {mix(c, dark, .45f), 0, 0});
    p.area(oval({0, 1}, in - 1, in - 1.5f), along({0, in}, {0, -in}, {mix(c, white, .38f), c, mix(c, dark, .2f)}));
    p.inside(oval({0, 1}, in - 1, in - 1.5f)).glow({0, r * .5f}, r * .8f, white.with(.4f));
}
void round(const Setting& s) { roundWith(s, s.own(0x4e6cd0u)); }
void roundGold(const Setting& s) { roundWith(s, 0xf5ae3cu); }
void roundOff(const Setting& s) { roundWith(s, 0x5c6284u); } // while disabled

// --- marks ---

void clash(const Setting& s) {
    const float side = std::min(s.half.x, s.half.y) * 2;
    const Pen p = s.pen.moved({0, 0}, 0, {side / 100, side / 100});
    p.glow({0, 0}, 56, night.with(.55f));
    kindOf("swords")->draw(
        {.pen = p, .half = {50, 50}, .seed = 0, .number = -1, .tone = 0, .asked = false, .main = steel});
}

// --- a letter, folded twice, with its seal ---

void letter(const Setting& s) {
    const Pen& p = s.pen;
    const Vec2 h = s.half;
    const Path sheet{{-h.x, h.y - 2}, {-h.x + 4, -h.y + 5}, {h.x - 3, -h.y}, {h.x, h.y}};
    for (float out : {7.f, 4.f})
        p.moved({0, -out}).area(sheet, night.with(.2f), night.with(.2f), 0, 1);
    p.fill(sheet, {0xfbf0d4u, 1.2f, .35f, 10});
    for (float fold : {h.y / 3, -h.y / 3}) {
        p.area(box({-h.x + 3, fold - 16}, {h.x - 3, fold}), Paint(0xc8a878u, .3f), Paint(0xc8a878u, 0), fold - 16,
            fold);
        p.area(box({-h.x + 3, fold}, {h.x - 3, fold + 2}), white.with(.8f), white.with(.8f), 0, 1);
    }
    const Paint wax(0xc8382cu);
    const Pen seal = p.moved({h.x - 52, -h.y + 34});
    Path rim;
    for (int i = 0; i < 22; ++i) {
        const float a = float(i) * .2856f, r = i % 2 ? 27.f : 30.f + float(i * 7 % 4);
        rim.push_back({r * std::cos(a), r * std::sin(a)});
    }
    seal.fill(curve(rim), {wax, 1.6f, .9f, 9});
    seal.fill(oval({0, 0}, 21, 21), {mix(wax, dark, .25f), 0, .2f, 6});
    kit::sign(seal, {0, -1}, 17, kit::Sun, mix(wax, white, .3f));
}

void pinned(const Setting& s, Paint paper, float shine) {
    const float w = s.half.x, h = s.half.y;
    const Path sheet{{-w, h - 4}, {-w + 3, 2 - h}, {w - 1, -h}, {w, h}};
    s.pen.moved({3, -5}).fill(sheet, {night.with(.45f), 0, 0});
    s.pen.fill(sheet, {paper, 1.3f, .5f, 6});
    if (shine > 0) {
        const Pen in = s.pen.inside(sheet);
        in.light().beams({0, h}, w, 30, white.with(shine));
        in.stroke({sheet[0], sheet[1], sheet[2], sheet[3], sheet[0]}, 5, Paint(0xffa828u));
    }
    const Pen pin = s.pen.moved({0, h - 3});
    pin.moved({2, -4}).fill(oval({0, 0}, 8, 7), {night.with(.35f), 0, 0});
    pin.fill(oval({0, 0}, 8, 8), {s.own(0xd8403cu), 1.1f, .9f, 4});
}
void note(const Setting& s) { pinned(s, 0xfff6e0u, 0); }
void noteGold(const Setting& s) { pinned(s, 0xffdc70u, .5f); }
void noteGrey(const Setting& s) { pinned(s, 0xcfc2aeu, 0); }

constexpr Color cream{246, 240, 226}, pale{255, 255, 255}, brown{84, 54, 34}, umber{92, 48, 10};
struct Kind {
    std::string_view name;
    void (*paint)(const Setting&);
    Color ink; // colour of text on it
};
constexpr Kind kinds[] = {
    {"table", table, cream},
    {"tableBowl", tableBowl, cream},
    {"beam", beam, cream},
    {"band", band, cream},
    {"bandDark", bandDark, pale},
    {"sides", sides, pale},
    {"sidesTurned", sidesTurned, pale},
    {"speech", speech, brown},
    {"letter", letter, brown},
    {"paperNote", note, brown},
    {"paperNoteGold", noteGold, brown},
    {"paperNoteGrey", noteGrey, brown},
    {"quality", quality, cream},
    {"round", round, pale},
    {"roundGold", roundGold, umber},
    {"roundOff", roundOff, cream},
    {"clash", clash, pale},
};

const Kind* kindIn(std::string_view look) {
    auto found = std::ranges::find(kinds, look.substr(0, look.find(':')), &Kind::name);
    return found == std::end(kinds) ? nullptr : found;
}

int numberIn(std::string_view look) {
    size_t colon = look.find(':');
    if (colon == look.npos) return -1;
    int number = 0;
    for (char digit : look.substr(colon + 1, 3))
        number = digit >= '0' && digit <= '9' ? number * 10 + digit - '0' : number;
    return number;
}
} // namespace

const Color* inkOnScenery(std::string_view look) {
    auto* kind = kindIn(look);
    return kind ? &kind->ink : nullptr;
}

bool paintScenery(Picture& to, std::string_view look, float unit) {
    auto* kind = kindIn(look);
    if (!kind) return false;
    Vec2 whole{float(to.w), float(to.h)};
    Pen pen(to, whole * .5f, unit, 1.6f * unit);
    kind->paint({pen, whole * (.5f / unit) - Vec2{rim, rim}, look, numberIn(look)});
    return true;
}
