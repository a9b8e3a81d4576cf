// The fountain of the town. Payments run into it from above: a full basin gives its rewards and runs over into the next
// one. Each of the five offers has its own weather.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;

struct Basin {
    float y, w, deep; // middle of the rim, half the width, height of the body
    float round() const { return w * .17f; }
};
constexpr Basin basins[] = {{268, 104, 74}, {128, 182, 92}, {-42, 254, 96}, {-236, 326, 104}};

struct Weather {
    std::vector<Paint> sky;
    Paint sun, far, near, stone, floor, deep, lit, leaves, shade, tile, rim;
    kit::Growth growth;
    bool ice, night;
};
const Weather& weather(int face) {
    static const Weather all[] = {
        // Noon in summer.
        {{0xff9a2cu, 0xffb83cu, 0xffd860u, 0xfff0a8u}, 0xfffce0u, 0xf0a058u, 0xe07c50u, 0xfff4e4u, 0xffc468u, 0x0c8cc8u,
            0x5cecf0u, 0x58a848u, 0x7880d8u, 0xf0603cu, 0xffd45cu, kit::Leaves, false, false},
        // A morning in spring.
        {{0x58c0e8u, 0x98e0e8u, 0xd8f4d8u, 0xfff4d0u}, 0xffffe8u, 0x9cd8b0u, 0x78c090u, 0xf8f4f0u, 0xc8d8a0u, 0x1c88b8u,
            0x80e8e0u, 0xf8a0c0u, 0x68a0b0u, 0x48b078u, 0xffe8a0u, kit::Blossoms, false, false},
        // An evening in winter.
        {{0x2c2c78u, 0x6848a8u, 0xc870b8u, 0xffb0a8u}, 0xfff0d8u, 0x8878c8u, 0xa898dcu, 0xe4e8ffu, 0xd0dcfcu, 0x4c94e0u,
            0xc8f4ffu, 0x88a8d8u, 0x5058b8u, 0x8858d8u, 0xd8e0ffu, kit::Fir, true, false},
        // An afternoon in autumn.
        {{0x3888b8u, 0x88b8b8u, 0xf0d090u, 0xffb860u}, 0xfff0c0u, 0xd88848u, 0xc06838u, 0xf4e8d8u, 0xd89858u, 0x187890u,
            0x70d0c0u, 0xe87830u, 0x8868a0u, 0xc83c30u, 0xf4b848u, kit::Leaves, false, false},
        // A night.
        {{0x080c38u, 0x142060u, 0x203c88u, 0x3860a0u}, 0xfff4d0u, 0x1c2c68u, 0x182458u, 0xa8b0e0u, 0x485090u, 0x102c80u,
            0x4880e0u, 0x285080u, 0x202868u, 0xf0b040u, 0xf0c050u, kit::Leaves, false, true},
    };
    return all[std::clamp(face, 1, 5) - 1];
}

Path rim(const Basin& b, float less, float lower = 0) {
    return oval({0, b.y - lower}, b.w - less, (b.w - less) * .17f);
}

Path lowerHalf(Vec2 at, float rx, float ry) { // from right to left
    Path p;
    for (int i = 0; i <= 32; ++i) {
        const float a = -3.14159f * float(i) / 32;
        p.push_back({at.x + std::cos(a) * rx, at.y + std::sin(a) * ry});
    }
    return p;
}

Shade waterOf(const Basin& b, const Weather& w) {
    return along({0, b.y + b.round()}, {0, b.y - b.round()}, {w.deep, mix(w.deep, w.lit, .5f), w.lit});
}

enum State { Dry, Half, Full, Own }; // Own: full, with a spring of its own, and doesn't run over
float levelOf(int state) { return state >= Full ? 4.f : state == Half ? 27.f : 34.f; }

void house(const Pen& p, float x, float foot, float w, float h, Paint wall, Paint roof, bool lamp) {
    p.fill(box({x - w / 2, foot}, {x + w / 2, foot + h}), {wall, 1.8f, .5f, 16});
    p.fill({{x - w / 2 - 12, foot + h - 4}, {x, foot + h + w * .55f}, {x + w / 2 + 12, foot + h - 4}},
        {roof, 1.8f, .7f, 12});
    for (float y = foot + 30; y < foot + h - 30; y += 62)
        for (float s : {-.24f, .24f}) {
            const Vec2 at{x + s * w, y + 20};
            p.fill(slab(at - Vec2{13, 19}, at + Vec2{13, 19}, 8),
                {lamp ? Paint(0xffd070u) : Paint(0x58a8d0u), 1.4f, .4f, 5});
            if (!lamp)
                for (float side : {-1.f, 1.f})
                    p.fill(box(at + Vec2{side * 18 - 5, -17}, at + Vec2{side * 18 + 5, 17}), {0x2c9a88u, 1.2f, .6f, 3});
            if (lamp) p.light().glow(at, 44, Paint(0xffa840u, .4f));
            p.fill(slab(at + Vec2{-17, -26}, at + Vec2{17, -18}, 2), {mix(roof, white, .25f), 1, .6f, 3});
        }
}

void coinsIn(const Pen& p, const Basin& b, unsigned seed) { // coins at the bottom
    Luck next{seed + unsigned(b.w)};
    for (int i = 0; i < int(b.w / 5); ++i) {
        const float turn = next(0, 6.28f), far = std::sqrt(next(.1f, 1)) * (b.w - 34);
        const Vec2 at{std::cos(turn) * far, b.y - 6 + std::sin(turn) * far * .17f};
        p.fill(oval(at, 8, 3.6f), {i % 3 ? 0xc4d0e8u : 0xf4f8ffu, .8f, .7f, 2});
        if (i % 6 == 0) p.fill(star(at + Vec2{0, 2}, 12, 1.6f, 4), {Paint(0xfffbe0u, .95f), 0, 0});
    }
}

void ground(const Pen& p, const Basin& b, const Weather& w, int state) {
    p.fill(rim(b, 0), {w.rim, 2.4f, .8f, 7});
    const Path in = rim(b, 13, 1);
    p.fill(in, {mix(w.stone, w.shade, .55f), 1.6f, .3f, 8});
    const Pen inside = p.inside(in);
    if (state == Dry) { // dry stones
        inside.area(rim(b, 24, 12),
            along({0, b.y + 40}, {0, b.y - 60}, {mix(w.floor, w.shade, .35f), mix(w.floor, white, .3f)}));
        for (int i = -6; i <= 6; ++i)
            inside.stroke({{float(i) * 40, b.y + 44}, {float(i) * 58, b.y - 66}}, 2, Paint(0xa86038u, .4f));
        for (float y : {20.f, -4.f, -34.f})
            inside.moved({0, b.y + y}, 0, {1, .17f}).stroke({{-b.w, 0}, {0, -40}, {b.w, 0}}, 6, Paint(0xa86038u, .4f));
        return;
    }
    inside.area(rim(b, 17, levelOf(state)), waterOf(b, w));
    if (w.night) coinsIn(inside, b, 1);
    for (int i = 0; i < 7; ++i) {
        const float k = .3f + .11f * float(i);
        inside.moved({0, b.y - levelOf(state)}, 0, {1, .17f})
            .fill(oval({0, 0}, b.w * k, b.w * k), {Paint(0xffffffu, i % 2 ? .1f : .16f), 0, 0},
                oval({0, 0}, b.w * k - 7, b.w * k - 7));
    }
}

// The back of a basin with the column that carries the next one. number: weather * 100 + basin * 10 + State.
void back(const Thing& t) {
    const int n = t.number / 10 % 10;
    const Weather& w = weather(t.number / 100);
    const Basin& b = basins[n];
    const Pen p = t.pen.moved({0, -b.y});
    ground(p, b, w, t.number % 10);
    const float up = n ? basins[n - 1].y - basins[n - 1].round() - basins[n - 1].deep + 16 : 318,
                thick = n ? basins[n - 1].w * .22f : 16;
    p.fill(curve({{-thick * 1.4f, b.y - 8}, {-thick * 1.4f, b.y - 8}, {-thick * .8f, (b.y + up) / 2}, {-thick, up},
               {-thick, up}, {thick, up}, {thick, up}, {thick * .8f, (b.y + up) / 2}, {thick * 1.4f, b.y - 8},
               {thick * 1.4f, b.y - 8}}),
        {mix(w.stone, w.shade, .14f), 2, .9f, 10});
}

void square(const Thing& t) {
    const Pen& p = t.pen;
    const Weather& w = weather(t.number);
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, foot}, {right, top}), along({0, top}, {0, -60}, w.sky));
    const Vec2 sun{0, 330};
    if (w.night || w.ice) kit::stars(p, 120, 120, 5);
    p.light().glow(sun, 420, w.sun.with(w.night ? .3f : .75f));
    kit::rays(p, sun, 760, 24, w.sun.with(w.night ? .12f : .36f));
    p.area(oval(sun, 128, 128), outwards(sun, 128, {white.with(w.night ? .5f : 1), w.sun, w.sun, w.sun.with(.75f)}));
    for (auto [x, y, s] : {std::tuple{-236.f, 330.f, 150.f}, {250.f, 226.f, 190.f}, {-270.f, 130.f, 130.f}})
        kit::cloud(p, {x, y}, s, mix(w.sky[2], white, w.night ? .1f : .75f));
    if (t.number <= 1) { // a rainbow in the spray
        const Vec2 mid{0, -20};
        p.area(oval(mid, 318, 318), [mid](Vec2 at) {
            static const Paint arc[] = {0x9058e0u, 0x4088f0u, 0x38c8c0u, 0x70d858u, 0xfff058u, 0xff9838u, 0xf85858u};
            const Vec2 d = at - mid;
            const float far = std::hypot(d.x, d.y), k = (far - 254) / 60 * 6;
            if (k < 0 || k >= 6) return Paint(0u, 0.f);
            return mix(arc[int(k)], arc[int(k) + 1], k - float(int(k)))
                .with(.72f * std::min(1.f, std::min(k, 6 - k) * 1.2f));
        });
    }
    kit::hills(p, 40, 46, 21, w.far, mix(w.far, w.near, .5f));
    const Paint walls[] = {mix(w.near, Paint(0xfff4d8u), .8f), mix(w.near, Paint(0xffe0a8u), .8f),
        mix(w.near, Paint(0xf4fff0u), .78f)};
    const Paint roofs[] = {mix(w.near, Paint(0xc83c30u), .6f), mix(w.near, Paint(0x2c6c98u), .6f),
        mix(w.near, Paint(0x8c3c68u), .6f)};
    int i = 0;
    for (auto [x, y, wide, high] : {std::tuple{-206.f, -60.f, 104.f, 130.f}, {212.f, -60.f, 108.f, 150.f},
             {-292.f, -90.f, 116.f, 196.f}, {300.f, -90.f, 120.f, 176.f}}) {
        house(p, x, y, wide, high, walls[i % 3], w.ice ? Paint(0xf4f8ffu) : roofs[i % 3], w.night || w.ice);
        ++i;
    }
    kit::floor(p, -90, foot, w.floor);
    for (float s : {-1.f, 1.f})
        kit::tree(p, {s * 316, -112}, 120, w.growth, w.leaves);
    p.moved({0, -352}, 0, {1, .2f}).glow({0, 0}, 380, Paint(w.night ? 0x04082cu : 0x5a2038u, .6f));
    for (auto [y, wide] : {std::pair{-404.f, 186.f}, {-394.f, 150.f}}) {
        p.fill(oval({0, y - 14}, wide, wide * .15f), {mix(w.stone, w.shade, .45f), 2.2f, .5f, 8});
        p.fill(oval({0, y}, wide, wide * .15f), {mix(w.stone, w.shade, .1f), 2.2f, .6f, 8});
    }
}

void strand(const Pen& p, const Weather& w, float x, float from, float to, float wide) { // a stream of falling water
    const float lean = x * .045f;
    const Path fall = curve({{x - wide * .5f, from - 3}, {x - wide * .36f, from + 7}, {x + wide * .36f, from + 7},
        {x + wide * .5f, from - 3}, {x + lean + wide * .54f, (from + to) / 2}, {x + lean * 1.4f + wide * .62f, to},
        {x + lean * 1.4f + wide * .62f, to}, {x + lean * 1.4f - wide * .62f, to}, {x + lean * 1.4f - wide * .62f, to},
        {x + lean - wide * .54f, (from + to) / 2}});
    p.area(fall,
        along({0, from}, {0, to}, {w.lit.with(.96f), mix(w.deep, w.lit, .55f).with(.85f), Paint(0xe8ffffu, .92f)}));
    for (float k : {-.3f, .02f, .32f})
        p.stroke({{x + k * wide, from + 2}, {x + lean + k * wide * 1.06f, (from + to) / 2},
                     {x + lean * 1.4f + k * wide * 1.2f, to + 6}},
            k != 0 ? 2.6f : 4.4f, Paint(0xffffffu, .82f));
}

void foam(const Pen& p, float x, float y, float wide) {
    Luck next{unsigned(x + 900)};
    for (int i = 0; i < 9; ++i) {
        const float k = next(-1, 1);
        p.fill(oval({x + k * wide * .8f, y + next(-4, 8) * (1 - std::abs(k) * .5f)}, next(6, 12), next(5, 9)),
            {Paint(0xffffffu, .96f), .6f, .2f, 4});
    }
    for (int i = 0; i < 7; ++i)
        p.fill(oval({x + next(-1.3f, 1.3f) * wide, y + next(10, 38)}, next(1.6f, 3.8f), next(2, 5)),
            {Paint(0xf4ffffu, .95f), 0, 0});
}

// The front of a basin, in front of the guests.
struct Front {
    Pen p;
    const Weather& w;
    int number, state;
    const Basin& b = basins[number];
    float ry = b.round(), low = b.y - ry - b.deep;

    void water() const {
        const Path near = lowerHalf({0, b.y - levelOf(state)}, b.w - 17, (b.w - 17) * .17f);
        const Pen in = p.inside(rim(b, 13, 1));
        in.area(near, waterOf(b, w));
        if (w.night) coinsIn(in.inside(near), b, 1);
    }
    void springs() const {
        for (float s : {-1.f, 1.f}) {
            const Vec2 at{s * b.w * .4f, b.y - ry * .55f};
            for (float k : {-1.f, 1.f})
                for (auto [far, up] : {std::pair{22.f, 62.f}, {10.f, 76.f}}) {
                    p.stroke(
                        {at, at + Vec2{k * far * .5f, up}, at + Vec2{k * far, up * .5f}, at + Vec2{k * far * 1.2f, 0}},
                        7, mix(w.deep, w.lit, .7f));
                    p.stroke({at, at + Vec2{k * far * .5f, up + 1}, at + Vec2{k * far, up * .5f},
                                 at + Vec2{k * far * 1.2f, 0}},
                        2.6f, white);
                }
            foam(p, at.x, at.y, 28);
        }
    }
    void body() const {
        Path body = lowerHalf({0, b.y}, b.w, ry);
        for (auto [x, y] : {std::pair{-.97f, -.18f}, {-.86f, -.46f}, {-.66f, -.74f}, {-.42f, -.94f}, {-.3f, -1.f},
                 {.3f, -1.f}, {.42f, -.94f}, {.66f, -.74f}, {.86f, -.46f}, {.97f, -.18f}})
            body.push_back({x * b.w, b.y + y * (ry + b.deep)});
        p.fill(body, {w.stone, 2.8f, .7f, 20});
        const Pen in = p.inside(body);
        in.area(box({-b.w, low}, {b.w, b.y}),
            along({0, b.y - ry}, {0, low}, {w.shade.with(0), w.shade.with(.15f), w.shade.with(.8f)}));
        for (int i = -5; i <= 5; ++i) // grooves
            in.stroke({{float(i) * b.w * .19f, b.y - ry}, {float(i) * b.w * .165f, b.y - ry - b.deep * .6f},
                          {float(i) * b.w * .07f, low}},
                3, w.shade.with(.4f));
        in.light().glow({-b.w * .45f, b.y - ry - 20}, b.w * .6f, Paint(0xffffffu, w.night ? .1f : .35f));
        tiles(in);
    }
    void tiles(const Pen& in) const {
        for (int i = 0; i < 40; ++i) {
            const float a = -3.14159f * (float(i) + .5f) / 40, turn = std::cos(a);
            const Vec2 at{turn * (b.w - 3), b.y + std::sin(a) * ry - 17};
            const float wide = std::max(2.f, b.w * .034f * -std::sin(a));
            in.fill({at + Vec2{-wide, 0}, at + Vec2{0, 8}, at + Vec2{wide, 0}, at + Vec2{0, -8}},
                {i % 2 ? w.tile : mix(w.deep, w.lit, .35f), 1, .5f, 3});
        }
    }
    void edge() const {
        Path edge = lowerHalf({0, b.y}, b.w + 5, ry + 5), inner = lowerHalf({0, b.y - 1}, b.w - 13, (b.w - 13) * .17f);
        edge.insert(edge.end(), inner.rbegin(), inner.rend());
        p.fill(edge, {w.rim, 2.6f, .9f, 6});
    }
    void snow() const {
        Path snow = lowerHalf({0, b.y + 7}, b.w + 7, ry + 5),
             under = lowerHalf({0, b.y + 2}, b.w - 10, (b.w - 10) * .17f);
        snow.insert(snow.end(), under.rbegin(), under.rend());
        p.fill(snow, {0xffffffu, 1.6f, .6f, 7});
    }
    void icicles() const {
        const int many = 30 + 8 * number;
        Luck next{unsigned(number) + 4};
        for (int i = 1; i < many; ++i) {
            const float a = -3.14159f * float(i) / float(many);
            const Vec2 at{std::cos(a) * (b.w + 2), b.y + std::sin(a) * (ry + 5) + 3};
            const float wide = next(4, 8), long_ = next(8, 34) * (.5f + .5f * std::abs(std::cos(a)));
            p.fill(curve({at + Vec2{-wide, 3}, at + Vec2{-wide, 3}, at + Vec2{-wide * .5f, -long_ * .4f},
                       at + Vec2{0, -long_}, at + Vec2{0, -long_}, at + Vec2{wide * .5f, -long_ * .4f},
                       at + Vec2{wide, 3}, at + Vec2{wide, 3}}),
                {Paint(0xd8f4ffu), 1.1f, .8f, 3});
        }
    }
    void runOver(const Basin& next) const {
        const int many = number ? 7 : 5;
        for (int i = 0; i < many; ++i) {
            const float k = (float(i) / float(many - 1)) * 2 - 1, x = k * .97f * b.w,
                        from = b.y - ry * std::sqrt(std::max(0.f, 1 - k * k * .94f));
            if (std::abs(k) < .6f) continue; // no water in the middle, so that the rewards stay visible
            const float to = next.y - (1 - std::abs(k)) * 26 - 8;
            strand(p, w, x, from, to, b.w * (std::abs(k) > .9f ? .2f : .24f));
            foam(p, x * 1.06f, to, b.w * .17f);
        }
    }
};

void basin(const Thing& t) { // number: weather * 100 + basin * 10 + State
    const int number = t.number / 10 % 10, state = t.number % 10;
    const Weather& w = weather(t.number / 100);
    const Front front{t.pen.moved({0, -basins[number].y}), w, number, state};
    if (state != Dry && !w.ice) front.water();
    if (state == Own && number && !w.ice && !w.night) front.springs();
    front.body();
    front.edge();
    if (w.ice) {
        front.snow();
        front.icicles();
    } else if (state == Full && number + 1 < int(std::size(basins)))
        front.runOver(basins[number + 1]);
}

void jet(const Thing& t) { // the top of the fountain: a diamond, crystal or coin in the water; number: the weather
    const Pen& p = t.pen;
    const Weather& w = weather(t.number);
    p.light().glow({0, 10}, 130, Paint(0x80f0ffu, .9f));
    if (!w.ice)
        for (float s : {-1.f, 1.f})
            for (auto [far, up] : {std::pair{86.f, 40.f}, {62.f, 58.f}, {36.f, 70.f}}) {
                p.stroke({{s * 8, 26}, {s * far * .5f, up}, {s * far * .9f, up * .4f}, {s * far, -66}}, 13,
                    mix(w.deep, w.lit, .75f).with(.9f));
                p.stroke({{s * 8, 28}, {s * far * .5f, up + 2}, {s * far * .9f, up * .4f}, {s * far, -66}}, 4.6f,
                    Paint(0xffffffu, .95f));
            }
    kit::thing(t, p,
        w.ice           ? "crystal"
        : t.number == 5 ? "silver"
                        : "gem",
        {0, 14}, 1.12f, w.ice ? Paint(0x50b8ffu) : Paint(0x38a0f0u));
    Luck next{8};
    for (int i = 0; i < 26; ++i)
        p.fill(oval({next(-116, 116), next(-40, 70)}, next(2, 5), next(2, 6)), {Paint(0xf0ffffu, .95f), 0, 0});
}

void niche(const Thing& t) { // behind a reward or an item; number 1: can be claimed, or is selected
    const Pen& p = t.pen;
    if (t.number == 1) {
        p.glow({0, 0}, 50, Paint(0xfff0a0u, 1));
        p.fill(star({0, 0}, 49, 38, 16), {0xfff4b0u, 1.6f, .5f, 6});
        p.fill(oval({0, 0}, 35, 35), {0xf88c20u, 1.6f, .2f, 8});
        p.glow({0, 0}, 34, Paint(0xffee90u, 1));
        return;
    }
    p.fill(oval({0, 0}, 40, 40), {0xfff8ecu, 2.2f, .9f, 5});
    p.fill(oval({0, 0}, 34, 34), {0x1c6c94u, 1.4f, .2f, 8});
    p.glow({0, -6}, 34, Paint(0x50d0e8u, .6f));
}

void ring(const Thing& t) { // a swimming ring; number 1: only its front
    const Pen& p = t.pen;
    const Path whole = oval({0, 0}, 46, 20), hole = oval({0, 5}, 25, 8);
    const Pen part = t.number == 1 ? p.inside(box({-60, -40}, {60, 3})) : p;
    part.fill(whole, {0xffffffu, 1, .9f, 9}, hole);
    const Pen in = part.inside(whole);
    for (int i = 0; i < 8; i += 2) {
        const float a = (float(i) + .2f) * .785f, b = a + .785f;
        in.fill({{0, 4}, {std::cos(a) * 70, std::sin(a) * 34}, {std::cos((a + b) / 2) * 74, std::sin((a + b) / 2) * 36},
                    {std::cos(b) * 70, std::sin(b) * 34}},
            {0xf04848u, 0, .2f}, hole);
    }
    part.stroke({{-36, 1}, {-28, -9}, {-10, -14}}, 3, Paint(0xffffffu, .8f));
}

void duck(const Thing& t) {
    const Pen& p = t.pen;
    p.fill(curve({{-40, -8}, {-36, -30}, {0, -38}, {34, -30}, {44, -2}, {46, 12}, {46, 12}, {28, 2}, {0, 2}, {-24, 4}}),
        {0xffd428u, 2, .9f, 12});
    p.fill(oval({-16, 20}, 24, 23), {0xffdc3cu, 2, .9f, 10});
    p.fill(curve({{-36, 18}, {-52, 16}, {-54, 9}, {-40, 6}, {-32, 10}}), {0xff8028u, 1.6f, .8f, 5});
    p.fill(oval({-24, 26}, 4, 5), {dark, 0, 0});
    p.fill(oval({-25.4f, 28}, 1.6f, 1.8f), {white, 0, 0});
    p.fill(curve({{2, -8}, {12, -22}, {32, -18}, {38, -2}, {22, -2}}), {0xf8b818u, 1.4f, .8f, 6});
}

void done(const Thing& t) {
    t.pen.fill(oval({0, 0}, 40, 40), {0x38b85cu, 2.2f, .9f, 8});
    t.pen.fill({{-22, 2}, {-14, 10}, {-5, 1}, {15, 20}, {23, 12}, {-5, -17}}, {white, 1.4f, .4f, 4});
}

void block(const Thing& t) { // a block of ice around an item; number 1: selected
    const Pen& p = t.pen;
    if (t.number == 1) {
        p.glow({0, 0}, 50, Paint(0xfff0a0u, 1));
        p.fill(rounded({{-45, -46}, {-47, 32}, {-30, 48}, {49, 46}, {48, -32}, {40, -46}}, 6),
            {0xffe46cu, 1.4f, .6f, 4}, rounded({{-39, -41}, {-41, 27}, {-27, 43}, {45, 41}, {43, -28}, {36, -41}}, 5));
    }
    p.moved({0, -42}, 0, {1, .25f}).glow({0, 0}, 50, Paint(0x2c3c98u, .7f));
    p.fill(rounded({{-38, -40}, {-40, 26}, {38, 26}, {36, -40}}, 6), {Paint(0x98e0ffu, .34f), 2.2f, .9f, 8});
    p.fill(rounded({{-40, 26}, {-27, 42}, {45, 40}, {38, 26}}, 4), {Paint(0xf0fcffu, .9f), 2, .5f, 4});
    p.fill(rounded({{38, 26}, {45, 40}, {43, -28}, {36, -40}}, 3), {Paint(0x58a8f0u, .85f), 2, .5f, 4});
    p.fill({{-30, 20}, {-16, 20}, {-30, -18}}, {Paint(0xffffffu, .8f), 0, 0});
    p.fill({{-8, 20}, {-2, 20}, {-30, -34}, {-30, -26}}, {Paint(0xffffffu, .55f), 0, 0});
}

void boat(const Thing& t) { // a paper boat; number 1: only its front
    const Pen& p = t.pen;
    if (t.number != 1) {
        p.fill({{-46, 8}, {0, 22}, {46, 8}, {0, -12}}, {0xd8d0c8u, 1.2f, .4f, 5});
        return;
    }
    p.fill({{-49, 14}, {-30, -22}, {30, -22}, {49, 14}, {24, 6}, {-24, 6}}, {0xfffaf0u, 1, .6f, 7});
    p.fill({{-47, 12}, {-30, -20}, {0, -20}, {0, 5}, {-24, 5}}, {Paint(0x9888c8u, .3f), 0, 0});
    p.fill(star({16, -14}, 7, 3, 5), {0xf04848u, 0, 0});
}

constexpr Kind things[] = {
    {"poolDone", done},
    {"poolBlock", block},
    {"poolBoat", boat},
    {"poolSquare", square, Kind::Endless},
    {"poolBack", back, Kind::Layer},
    {"poolBasin", basin, Kind::Layer},
    {"poolJet", jet, Kind::Layer},
    {"poolNiche", niche},
    {"poolRing", ring},
    {"poolDuck", duck},
};
} // namespace

FeatureArt FountainArt() { return {.things = things}; }
