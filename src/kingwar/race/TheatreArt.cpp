// The theatre of the king war, wine red and gold: its hall with two rows of boxes, the window behind the finalists, the
// lines between the matches, and pictures that all its rooms share.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint rimGold(0xffdc78u), paleRim(0xf0a878u), dullRim(0x8a6c74u);

// --- the hall ---

constexpr float half = 62, spring = 366, sill = -316; // the window: half its width, the beginning of its arch, its foot

Path windowOf(float in) {
    Path out{{-half + in, sill}};
    for (int i = 0; i <= 24; ++i) {
        const float a = float(i) * .1309f;
        out.push_back({-std::cos(a) * (half - in), spring + std::sin(a) * (half - in) * 1.15f});
    }
    out.push_back({half - in, sill});
    return out;
}

void roofs(const Pen& p, Luck& next) { // roofs of the city far below
    for (int i = 0; i < 9; ++i) {
        const float x = -56 + 14.f * float(i), r = next(7, 11), high = next(26, 60) + (i == 4 ? 22.f : 0.f);
        const Paint c = mix(Paint(0x2a3478u), Paint(0x3c3a80u), next(0, 1));
        const float left = std::max(x - r, -61.f), right = std::min(x + r, 61.f), top = sill + high;
        p.fill(box({left, sill}, {right, top}), {c, 0, 0});
        p.fill({{left, top}, {x, top + r * 1.5f}, {right, top}}, {mix(c, dark, .4f), 0, 0});
        p.glow({x, top - 7}, 8, Paint(0xffc060u, .6f));
        p.fill(oval({x, top - 7}, 1.7f, 2.4f), {0xffe0a0u, 0, 0});
    }
}

void window(const Pen& p) { // dawn over the city
    p.fill(windowOf(-9), {0x6a3a44u, 1, .8f, 8});
    p.fill(windowOf(-4), {0xd9a04eu, .8f, .8f, 4});
    p.area(windowOf(0), Paint(0xf07a5au), Paint(0x141c54u), -70, 290);
    p.area(windowOf(0), Paint(0xffe490u), Paint(0xffb060u, 0), 180, 430);
    Luck next{6};
    for (int i = 0; i < 70; ++i) {
        const float r = next(.6f, 1.7f);
        p.fill(oval({next(-56, 56), next(sill + 30, 70)}, r, r), {white.with(next(.2f, .8f)), 0, 0});
    }
    roofs(p, next);
    for (float y = sill + 60; y < spring + 40; y += 83)
        p.stroke({{-half + 1, y}, {half - 1, y}}, 1.6f, Paint(0x0c1030u, .35f));
    p.stroke({{0, spring + 60}, {0, sill}}, 1.6f, Paint(0x0c1030u, .3f));
}

void wallpaper(const Pen& p, Paint sign) {
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 30;
    int row = 0;
    for (float y = p.low().y - 20; y < top; y += 36, ++row)
        for (float x = left + (row % 2 ? 28.f : 0.f); x < right + 28; x += 56) {
            const Vec2 at{x, y};
            p.fill(curve({at + Vec2{0, 17}, at + Vec2{0, 17}, at + Vec2{-11, 3}, at + Vec2{0, -15}, at + Vec2{0, -15},
                       at + Vec2{11, 3}}),
                {sign, 0, 0});
            p.fill(oval(at + Vec2{0, 21}, 2, 2), {mix(sign, Paint(0xffe0a0u, sign.a), .4f), 0, 0});
        }
}

void hall(const Thing& t) {
    const Pen& p = t.pen;
    p.area(kit::whole(p), Paint(0x5a2038u), Paint(0x1e0d26u), -432, 508);
    wallpaper(p, Paint(0xc84058u, .15f));
    p.moved({0, 250}, 0, {.8f, 1.2f}).glow({0, 0}, 330, Paint(0xff9a50u, .5f));
    p.glow({0, -112}, 250, Paint(0xd83a50u, .3f));
    for (float s : {-1.f, 1.f})
        p.moved({335 * s, 28}, 0, {.42f, 1}).glow({0, 0}, 480, Paint(0x140618u, .7f));
    window(p);
    kit::rays(p, {0, 376}, 300, 18, Paint(0xffe0a0u, .22f));
}

void curtain(const Thing& t) { // closed before the race begins
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, high.y}, {0, low.y}, {0x5c1028u, 0xa82040u, 0x7a1632u, 0x3a0a20u}));
    for (float x = low.x; x < high.x; x += 34) { // folds
        p.area(box({x, low.y}, {x + 13, high.y}), white.with(.16f), white.with(.06f), low.y, high.y);
        p.area(box({x + 20, low.y}, {x + 34, high.y}), dark.with(.42f), dark.with(.3f), low.y, high.y);
    }
    p.light().glow({0, -40}, 420, Paint(0xffa050u, .5f));
    kit::sign(p, {0, 40}, 120, kit::Crown, 0xf6c860u);
    for (float x = low.x; x < high.x; x += 44) // the hem
        p.fill({{x, -400}, {x + 44, -400}, {x + 38, -440}, {x + 6, -440}}, {0xe0a84cu, 1, .8f, 5});
    p.fill(box({low.x, -404}, {high.x, -392}), {gold, 1.2f, .9f, 4});
}

// --- boxes. number: 0 out, 1 the player's, 2 still in the race ---

Path archOf(float in) {
    Path out{{-68 + in, -30}};
    for (int i = 0; i <= 20; ++i) {
        const float a = float(i) * .15708f;
        out.push_back({-std::cos(a) * (68 - in), 14 + std::sin(a) * (30 - in)});
    }
    out.push_back({68 - in, -30});
    return out;
}

void lodge(const Thing& t) {
    const Pen& p = t.pen;
    const bool own = t.number == 1, lit = t.number > 0;
    const Paint rim = own ? Paint(0xffd56au) : lit ? Paint(0xf0a070u) : Paint(0x7a5a66u);
    p.fill(archOf(-3), {mix(rim, dark, .45f), 1, .6f, 4});
    p.fill(archOf(0), {rim, .6f, .8f, 4});
    p.area(archOf(4),
        own   ? Paint(0xffe49au)
        : lit ? Paint(0xe8705au)
              : Paint(0x3a2a58u),
        own   ? Paint(0xc06a2cu)
        : lit ? Paint(0x6a1c3cu)
              : Paint(0x1c1434u),
        -30, 44);
    if (lit) p.glow({0, 10}, 62, Paint(own ? 0xfff6c0u : 0xffc090u, .8f));
    const Paint cloth = own ? Paint(0xd8343eu) : lit ? Paint(0xa82846u) : Paint(0x4a2444u);
    for (float s : {-1.f, 1.f}) {
        p.fill(curve({{s * 64, -30}, {s * 64, -30}, {s * 64, 14}, {s * 54, 32}, {s * 26, 42}, {s * 26, 42},
                   {s * 38, 26}, {s * 50, 10}, {s * 46, -6}, {s * 52, -30}, {s * 52, -30}}),
            {cloth, .7f, .8f, 8});
        p.stroke({{s * 44, -6}, {s * 64, -9}}, 2.6f, lit ? gold : Paint(0x8a6a5au));
    }
}

void vacant(const Thing& t) { // an empty box with closed curtains
    const Pen& p = t.pen;
    const Paint cloth(0x4a2444u);
    p.fill(archOf(-3), {0x42323cu, 1, .6f, 4});
    p.fill(archOf(0), {0x7a5a66u, .6f, .8f, 4});
    p.area(archOf(4), mix(cloth, white, .06f), mix(cloth, dark, .4f), -30, 44);
    const Pen in = p.inside(archOf(4));
    for (float x = -58; x < 60; x += 11)
        in.area(box({x, -30}, {x + 4, 44}), white.with(.03f), white.with(.09f), -30, 44);
}

void ledge(const Thing& t) { // the front of a box, with the name
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 2;
    const bool own = t.number == 1, lit = t.number > 0;
    p.moved({0, -4}).fill(slab({-w, -h}, {w, h - 4}, 7), {Paint(0x0a0414u, .55f), 0, 0});
    p.fill(slab({-w + 3, -h}, {w - 3, h - 2}, 7), {own      ? Paint(0x52200eu)
                                                      : lit ? Paint(0x6a1c38u)
                                                            : Paint(0x2c1c40u),
                                                      1, .6f, 12});
    p.fill(slab({-w, h - 8}, {w, h}, 3), {own ? rimGold : lit ? paleRim : dullRim, 1, .9f, 4});
}

// --- lines and matches ---

// A line to the right: straight, then up or down around a corner. number: 0 not used yet, 1 lost, 2 went on, 3 the
// rival's, 4 the player's; plus 10 if it leads upwards.
std::vector<Vec2> wayOf(Vec2 half, bool up) {
    const float from = up ? -half.y : half.y, to = -from;
    const float r = std::min({12.f, half.x, half.y});
    std::vector<Vec2> way{{-half.x, from}};
    for (int i = 0; i <= 6; ++i) {
        const float t = float(i) / 6, s = up ? 1.f : -1.f;
        way.push_back(Vec2{half.x - r, from} * ((1 - t) * (1 - t)) + Vec2{half.x, from} * (2 * t * (1 - t)) +
                      Vec2{half.x, from + s * r} * (t * t));
    }
    way.push_back({half.x, to});
    return way;
}

Path road(const std::vector<Vec2>& line, float width) {
    Path out;
    for (int back = 0; back < 2; ++back)
        for (size_t k = 0; k < line.size(); ++k) {
            const size_t i = back ? line.size() - 1 - k : k;
            const Vec2 d = line[std::min(i + 1, line.size() - 1)] - line[i ? i - 1 : 0];
            const float len = std::max(std::hypot(d.x, d.y), .001f);
            out.push_back(line[i] + Vec2{-d.y, d.x} * ((back ? -.5f : .5f) * width / len));
        }
    return out;
}

template <class What> void each(const std::vector<Vec2>& line, float first, float step, What what) {
    float gone = 0, next = first;
    for (size_t i = 1; i < line.size(); ++i) {
        const Vec2 d = line[i] - line[i - 1];
        const float len = std::hypot(d.x, d.y);
        for (; len > 0 && next < gone + len; next += step)
            what(line[i - 1] + d * ((next - gone) / len), d);
        gone += len;
    }
}

void line(const Thing& t) {
    const Pen& p = t.pen;
    constexpr Vec2 margin{16, 16};
    const int way = t.number % 10;
    const auto l = wayOf(t.half - margin, t.number >= 10);
    p.fill(road(l, 9), {0x8a5a5au, .8f, .3f, 3});
    p.fill(road(l, 5.4f), {0x1c0c22u, 0, 0});
    if (way < 2) return;
    const Paint c = way == 4 ? Paint(0xffc23cu) : way == 3 ? Paint(0xf0503cu) : Paint(0x8a7ab0u);
    const Paint core = way == 4 ? Paint(0xfffbe0u) : way == 3 ? Paint(0xffc8a0u) : Paint(0xc8bce8u);
    const float width = way == 4 ? 11.f : way == 3 ? 7.f : 4.f, glow = way == 4 ? 1.3f : way == 3 ? .6f : 0;
    if (glow > 0) each(l, 0, 6, [&](Vec2 at, Vec2) { p.glow(at, 16, c.with(glow * .17f)); });
    p.fill(road(l, width), {c, glow > 0 ? 1.f : 0.f, .5f, 3});
    p.fill(road(l, width * .42f), {core, 0, 0});
    if (way != 4) return;
    each(l, 12, 21, [&](Vec2 at, Vec2 d) { // arrows towards the crown
        p.moved(at, std::atan2(d.y, d.x) * 57.29578f)
            .fill({{-3, 4.6f}, {1.4f, 0}, {-3, -4.6f}, {.2f, -4.6f}, {4.6f, 0}, {.2f, 4.6f}}, {0xb8601cu, 0, 0});
    });
}

void seal(const Thing& t) { // a match: 0 nothing to watch, 1 a fight, 2 the player's, 3 the rival's
    const Pen& p = t.pen;
    if (t.number == 0) return p.fill(oval({0, 0}, 24, 24), {0x5a4a68u, 2, .6f, 6});
    if (t.number == 2) p.glow({0, 0}, 50, Paint(0xffe070u, .9f));
    const Paint rim = t.number == 2 ? Paint(0xfff0b0u) : t.number == 3 ? Paint(0xffc0a0u) : Paint(0xb8c4f0u);
    const Paint in = t.number == 2 ? Paint(0xe8922cu) : t.number == 3 ? Paint(0xb8283cu) : Paint(0x3c4688u);
    p.fill(oval({0, 0}, 40, 40), {rim, 2, .8f, 6});
    p.fill(oval({0, 0}, 31, 31), {in, 1, .8f, 16});
    p.fill({{-10, 17}, {19, 0}, {-10, -17}}, {white, 1, 0});
}

// --- finalists. number 1: the player, or one that is highlighted ---

void stand(const Thing& t) {
    const Pen& p = t.pen;
    const bool own = t.number == 1;
    p.moved({0, -40}, 0, {1, .3f}).glow({0, 0}, 70, Paint(0x08040eu, .8f));
    p.fill(curve({{-66, 20}, {-66, 20}, {-60, -14}, {-34, -38}, {0, -48}, {34, -38}, {60, -14}, {66, 20}, {66, 20}}),
        {own ? Paint(0xd8923au) : Paint(0x8a5a70u), 1, .8f, 14});
    p.fill(oval({0, 22}, 72, 17), {own ? Paint(0xffe08au) : Paint(0xd8a0a0u), 1, .8f, 5});
    p.fill(oval({0, 24}, 64, 13), {own ? Paint(0xfff6d0u) : Paint(0xa87a90u), 0, .3f, 9});
    if (own) p.moved({0, 24}, 0, {1, .24f}).glow({0, 0}, 66, white.with(.9f));
}

void nameplate(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    const bool own = t.number == 1;
    auto form = [&](float in) {
        const float slant = 12 + in * .6f;
        return Path{{-w + in, 0}, {-w + slant, h - in}, {w - slant, h - in}, {w - in, 0}, {w - slant, -h + in},
            {-w + slant, -h + in}};
    };
    p.moved({0, -3}).fill(form(0), {Paint(0x08040eu, .5f), 0, 0});
    p.fill(form(0), {own ? rimGold : Paint(0xe89a88u), 1, .8f, 4});
    p.fill(form(3), {own ? Paint(0x54240eu) : Paint(0x54142eu), .6f, .5f, 12});
}

void duel(const Thing& t) { // marks the next match
    const Pen& p = t.pen;
    p.beams({0, 0}, 50, 16, Paint(0xffd880u, .5f));
    p.glow({0, 0}, 46, Paint(0xffb050u, .9f));
    p.fill(star({0, 0}, 37, 26, 12), {0xfff0b8u, 1.3f, .8f, 5});
    p.fill(oval({0, 0}, 25, 25), {0x8a1c34u, 1, .8f, 12});
    for (float s : {-1.f, 1.f})
        kit::sword(p, {0, 0}, 40, s * 45);
}

void laurel(const Thing& t) { // lies in front of the winner
    const Pen& p = t.pen;
    p.light().glow({0, 0}, 50, Paint(0xffe070u, .9f));
    for (float s : {-1.f, 1.f})
        for (int i = 0; i < 6; ++i) {
            const float a = .25f + float(i) * .26f;
            const Vec2 at{s * std::sin(a) * 42, -std::cos(a) * 17 - 2};
            p.fill(oval(at, 9, 4.4f, s * (18 + float(i) * 12)), {i % 2 ? 0xf6c84cu : 0xffe48au, 1, .8f, 3});
        }
    kit::sign(p, {0, -18}, 12, kit::Star, 0xfff0a0u);
}

void crown(const Thing& t) { // on a red cloth
    const Pen& p = t.pen;
    p.fill(curve({{-34, -14}, {-36, 18}, {-18, 34}, {0, 38}, {18, 34}, {36, 18}, {34, -14}, {34, -14}, {0, -20},
               {-34, -14}}),
        {0xb82440u, 1, .8f, 14});
    for (float x : {-24.f, 0.f, 24.f})
        p.stroke({{x * 1.4f, -12}, {x * 1.45f, 12}, {x * .8f, 30}, {0, 38}}, 5.5f, gold);
    p.fill(curve({{-40, -10}, {-40, -10}, {-44, 14}, {-44, 14}, {-28, 0}, {-28, 0}, {-16, 16}, {-16, 16}, {0, -2},
               {0, -2}, {16, 16}, {16, 16}, {28, 0}, {28, 0}, {44, 14}, {44, 14}, {40, -10}, {40, -10}, {0, -18}}),
        {0xffcf5cu, 1, .9f, 6});
    p.fill(curve({{-40, -8}, {0, -16}, {40, -8}, {38, -24}, {0, -33}, {-38, -24}}), {0xe8a23cu, 1, .9f, 5});
    for (int i = -1; i <= 1; ++i)
        p.fill(oval({float(i) * 24, i ? -18.f : -24.f}, 5, 5), {i ? 0x58b8ffu : 0xe8405au, .8f, .9f, 3});
    for (float x : {-44.f, -16.f, 16.f, 44.f})
        p.fill(oval({x, 16}, 4, 4), {0xfff4c8u, .8f, .8f, 3});
    p.fill(oval({0, 42}, 6, 6), {gold, 1, .9f, 3});
}

// --- shared by all rooms ---

void ribbon(const Thing& t) { // behind a title
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    for (float s : {-1.f, 1.f})
        p.fill({{s * (w - 44), h - 18}, {s * w, h - 18}, {s * (w - 14), -h * .1f - 8}, {s * w, -h + 2},
                   {s * (w - 44), -h + 2}},
            {0x6a1630u, 1, .5f, 10});
    auto form = [&](float in) {
        Path out;
        const float end = w - 30 - in;
        auto bulge = [&](float x) { return 6 * (1 - x * x / w / w); };
        for (float x = -end; x <= end + .1f; x += end / 12)
            out.push_back({x, h - in - bulge(x)});
        for (float x = end; x >= -end - .1f; x -= end / 12)
            out.push_back({x, -h + 12 + in - bulge(x)});
        return out;
    };
    p.fill(form(0), {0xf0cf85u, 1.2f, .6f, 6});
    p.fill(form(3.5f), {0xb02c48u, .5f, .8f, 26});
}

void doorTab(const Thing& t) { // a tab at the bottom that opens another room; 1: the current one
    const Pen& p = t.pen;
    const float w = t.half.x - 2, h = t.half.y;
    const bool on = t.number == 1;
    auto form = [&](float in) { return slab({-w + in, -h - 20}, {w - in, h - 3 - in}, 13 - in * .6f); };
    p.fill(form(0), {on ? Paint(0xffdc7cu) : Paint(0x8a5a62u), 1, .8f, 4});
    p.area(form(on ? 3.f : 2.f), on ? Paint(0xc8404cu) : Paint(0x54203cu), on ? Paint(0x7a1c38u) : Paint(0x2c1026u), -h,
        h);
    if (on) p.glow({0, 10}, 50, Paint(0xffc070u, .6f));
}

void areaSign(const Thing& t) { // 1 snow, 2 sea, 3 fire; 4: the race for the crown
    static constexpr unsigned fields[] = {0x3f6fd8u, 0x1f9a94u, 0xd0482cu, 0x8a2c94u};
    const Pen& p = t.pen;
    const int area = std::clamp(t.number, 1, 4);
    const Paint c(fields[area - 1]);
    kit::shield(p, {0, 0}, 96, c);
    if (area == 1) {
        for (int i = 0; i < 6; ++i) {
            const Pen q = p.moved({0, 0}, float(i) * 60);
            q.stroke({{0, 0}, {0, 25}}, 5, white);
            q.stroke({{-7, 21}, {0, 13}, {7, 21}}, 4, white);
        }
    } else if (area == 2) {
        for (float y : {13.f, -1.f, -15.f}) {
            const float w = 24 - std::abs(y) * .4f;
            p.stroke({{-w, y - 3}, {-12, y + 5}, {0, y - 3}, {12, y + 5}, {w, y - 3}}, 6, white);
        }
    } else if (area == 3) {
        p.fill(curve({{4, 31}, {4, 31}, {-14, 8}, {-20, -10}, {-10, -26}, {10, -26}, {20, -10}, {14, 6}, {8, 0},
                   {10, 14}}),
            {0xfff0c0u, 0, 0});
        p.fill(curve({{0, 4}, {0, 4}, {-8, -10}, {-5, -22}, {6, -22}, {8, -10}}), {c, 0, 0});
    } else {
        kit::sign(p, {0, 0}, 26, kit::Crown, 0xffe48au);
    }
}

constexpr Kind things[] = {
    {"theatreHall", hall, Kind::Endless},
    {"theatreCurtain", curtain, Kind::Endless},
    {"warLodge", lodge, Kind::Layer, false, 148},
    {"warVacant", vacant, Kind::Layer, false, 148},
    {"warSill", ledge, Kind::Layer},
    {"warLine", line, Kind::Layer},
    {"warSeal", seal},
    {"warStand", stand, Kind::Layer, false, 156},
    {"warName", nameplate, Kind::Layer},
    {"warDuel", duel},
    {"warLaurel", laurel},
    {"warCrown", crown},
    {"warRibbon", ribbon, Kind::Layer},
    {"theatreDoor", doorTab, Kind::Layer},
    {"warArea", areaSign},
};
} // namespace

FeatureArt TheatreArt() { return {.things = things}; }
