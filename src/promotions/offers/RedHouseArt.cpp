// A house in the snow, with a player at each window, and red packets.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint red(0xdc2f3cu), snow(0xf4f8ffu), lamp(0xffb450u);
constexpr float ground = -196, table = -262;

struct House : kit::Scene {
    void sky() const {
        p.area(box({left, 300}, {right, top}), along({0, 568}, {0, 380}, {0x101c4cu, 0x2a3a80u, 0x5a5ca8u}));
        kit::stars(p, 420, 50);
    }
    void wall() const {
        const Paint plaster(0x4a6aa0u);
        p.area(box({left, ground}, {right, 408}), along({0, 408}, {0, ground}, {0x3a5490u, 0x5878b0u, 0x4a6098u}));
        for (float y = ground + 12; y < 400; y += 17)
            for (float x = left + float(int(y) % 2) * 20; x < right; x += 46)
                p.stroke({{x, y}, {x + 30, y}}, 1.4f, dark.with(.1f));
        kit::sideBySide(p, 206, [&](const Pen& in, int) { // beams between the windows
            in.fill(box({-111, ground}, {-95, 408}), {0x30406cu, 1.1f, .6f, 6});
        });
        for (float y : {212.f, 42.f})
            p.fill(box({left, y - 6}, {right, y + 6}), {0x30406cu, 1.1f, .6f, 5});
        // The roof with its snow.
        p.fill({{left, 398}, {right, 398}, {right, 428}, {left, 428}}, {0x7a3448u, 1.5f, .8f, 8});
        Path cover{{left, 424}};
        for (float x = left; x <= right; x += 8)
            cover.push_back({x, 446 + 6 * std::sin(x * .021f)});
        cover.push_back({right, 424});
        for (float x = right; x >= left; x -= 8)
            cover.push_back({x, 418 - 9 * std::abs(std::sin(x * .043f))});
        p.fill(cover, {snow, 1.3f, .6f, 12});
        Luck next{3};
        for (float x = left + 14; x < right; x += next(14, 40)) {
            const float l = next(8, 24);
            p.fill({{x - 3, 412}, {x + 3, 412}, {x, 412 - l}}, {0xc8e4ffu, .7f, .5f, 2});
        }
    }
    void window(Vec2 at) const {
        p.light().glow(at, 130, lamp.with(.4f));
        p.fill(slab(at - Vec2{80, 62}, at + Vec2{80, 76}, 10), {0x2c3a64u, 1.5f, .7f, 7});
        const Path in = slab(at - Vec2{71, 62}, at + Vec2{71, 67}, 6);
        p.area(in, outwards(at + Vec2{0, 20}, 110, {0xfff0b8u, 0xffd070u, 0xf09a40u}));
        const Pen q = p.inside(in);
        q.fill(box(at + Vec2{-71, -62}, at + Vec2{71, -20}), {0xc87838u, 0, 0});
        q.stroke({at + Vec2{0, 70}, at + Vec2{0, 48}}, 2, dark);
        q.fill(oval(at + Vec2{0, 44}, 13, 9), {0xfffbe0u, .9f, .3f, 4});
        for (float s : {-1.f, 1.f}) // curtains
            q.fill(curve({at + Vec2{s * 74, 70}, at + Vec2{s * 74, 70}, at + Vec2{s * 30, 70}, at + Vec2{s * 30, 70},
                       at + Vec2{s * 46, 30}, at + Vec2{s * 66, -4}, at + Vec2{s * 74, -6}, at + Vec2{s * 74, -6}}),
                {0xd85048u, 1, .7f, 9});
        p.fill(curve({at + Vec2{-84, 74}, at + Vec2{-84, 74}, at + Vec2{-60, 88}, at + Vec2{-10, 84}, at + Vec2{40, 90},
                   at + Vec2{84, 74}, at + Vec2{84, 74}}),
            {snow, 1.1f, .5f, 6});
    }
    void door() const {
        p.light().glow({0, -110}, 190, lamp.with(.6f));
        Path arch{{-62, ground}};
        for (int i = 0; i <= 14; ++i)
            arch.push_back(Vec2{0, -92} + Vec2{-std::cos(float(i) * .2244f) * 62, std::sin(float(i) * .2244f) * 66});
        arch.push_back({62, ground});
        p.fill(arch, {0x2c3a64u, 1.5f, .7f, 8});
        const Pen q = p.moved({0, ground}, 0, {.84f, .9f}).moved({0, -ground});
        q.area(arch, outwards({0, -110}, 120, {0xfff4c8u, 0xffd478u, 0xf0a048u}));
        for (float s : {-1.f, 1.f}) {
            p.fill(curve({{s * 62, -96}, {s * 62, -96}, {s * 92, -104}, {s * 96, ground - 4}, {s * 96, ground - 4},
                       {s * 60, ground}, {s * 60, ground}}),
                {0xa83c44u, 1.4f, .8f, 8});
            kit::flame(p, {s * 84, -66}, 44, kit::Torch);
        }
    }
    void street() const {
        p.area(box({left, table}, {right, ground + 4}), along({0, ground}, {0, table}, {0xd8e4fcu, 0xb4c4ecu}));
        p.moved({0, -206}, 0, {1, .16f})
            .area(oval({0, 0}, 190, 190),
                outwards({0, 0}, 190, {Paint(0xffc878u, .95f), Paint(0xffc878u, .5f), Paint(0xffc878u, 0)}));
        Luck next{6};
        for (float x : {-300.f, -250.f, 260.f, 306.f})
            p.fill(kit::leafy({x, ground + 2}, next(34, 52), 20, unsigned(x + 400), 9), {snow, 1, .6f, 12});
    }
    void counter() const {
        p.area(box({left, foot}, {right, table}), along({0, table}, {0, -568}, {0x9a2834u, 0x6a1a30u, 0x40122cu}));
        kit::sideBySide(p, 64, [&](const Pen& in, int) { // folds of the cloth
            in.area(box({0, foot}, {30, table}),
                along({0, 0}, {30, 0}, {Paint(0xff6a60u, 0.f), Paint(0xff6a60u, .12f), Paint(0xff6a60u, 0.f)}));
        });
        p.fill(box({left, table - 10}, {right, table + 10}), {gold, 1.4f, .8f, 7});
        kit::sideBySide(p, 31, [&](const Pen& in, int) {
            in.fill({{-8, table - 10}, {8, table - 10}, {0, table - 26}}, {gold, 1, .7f, 4});
        });
    }
};

void house(const Thing& t) {
    House all{t.pen};
    all.sky();
    all.wall();
    for (float y : {312.f, 142.f, -28.f})
        for (float x : {-206.f, 0.f, 206.f})
            if (y > 0 || x != 0) all.window({x, y});
    all.door();
    all.street();
    all.counter();
}

// In front of a window, with snow and room for a name; number 2: lit, for a player who got a packet.
void rail(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y;
    const Paint wood = t.number == 2 ? Paint(0xffe0a0u) : Paint(0xe8d4c0u);
    p.fill(slab({-w, -h + 6}, {w, h - 14}, 6), {wood, 1.4f, .7f, 8});
    p.fill(slab({-w - 2, h - 20}, {w + 2, h - 10}, 4), {mix(wood, dark, .2f), 1.1f, .6f, 4});
    Path cover{{-w - 2, h - 14}};
    for (float x = -w - 2; x <= w + 2; x += 8)
        cover.push_back({x, h - 5 + 3 * std::sin(x * .09f + float(t.seed % 7))});
    cover.push_back({w + 2, h - 14});
    p.fill(cover, {snow, 1, .5f, 5});
}

void shutter(const Thing& t) { // over a window without a player
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f}) {
        p.fill(slab({s > 0 ? 1.f : -74.f, -64}, {s > 0 ? 74.f : -1.f, 68}, 4), {0x3c5488u, 1.6f, .7f, 8});
        for (float y = -50; y < 60; y += 17)
            p.stroke({{s * 10, y}, {s * 64, y}}, 5, Paint(0x2c3e6cu));
    }
    p.light().glow({0, 0}, 18, lamp.with(.5f));
}

void packet(const Pen& pen, Vec2 at, float r, float turn, float line = 1.2f) {
    const Pen p = pen.moved(at, turn, {r / 50, r / 50});
    p.fill(slab({-32, -46}, {32, 46}, 6), {red, line, .8f, 9});
    p.fill(curve({{-32, 44}, {-32, 44}, {32, 44}, {32, 44}, {30, 20}, {0, 6}, {-30, 20}}),
        {mix(red, white, .14f), line * .7f, .7f, 6});
    p.fill(oval({0, 10}, 14, 14), {gold, line * .7f, .9f, 6});
    p.fill(star({0, 10}, 11, 7, 12), {0xb8342cu, 0, 0});
    p.fill(oval({0, 10}, 5, 5), {0xffe08cu, 0, 0});
    p.stroke({{-22, -32}, {22, -32}}, 3, gold);
}

void onePacket(const Thing& t) {
    t.pen.glow({0, 0}, 50, Paint(0xffb040u, .6f));
    packet(t.pen, {0, 0}, 44, float(t.seed % 50) - 25);
}

void fan(const Thing& t) { // number: packets in the pack
    const Pen& p = t.pen;
    const int many = std::max(t.number, 1);
    p.glow({0, 0}, 50, Paint(0xff9a40u, .5f));
    for (int i = 0; i < many; ++i) {
        const float turn = many == 1 ? -6 : (.5f - float(i) / float(many - 1)) * (many > 3 ? 108.f : 60.f);
        packet(p.moved({0, many == 1 ? -3.f : -34.f}, turn), {0, many == 1 ? 0.f : 34.f},
            many == 1  ? 42.f
            : many > 3 ? 19.5f
                       : 28.f,
            0, .8f);
    }
    if (many > 1) {
        for (float s : {-1.f, 1.f})
            p.fill(curve({{0, -33}, {0, -33}, {s * 10, -25}, {s * 17, -32}, {s * 10, -41}}),
                {mix(gold, white, .2f), .8f, .8f, 4});
        p.fill(oval({0, -33}, 5, 5), {gold, .8f, .9f, 3});
    }
}

void trail(const Thing& t) { // behind a packet that flies to a window
    const Pen& p = t.pen;
    for (auto [to, over] :
        {std::pair{Vec2{-22, -12}, Vec2{-12, -26}}, {Vec2{22, -12}, Vec2{15, -25}}, {Vec2{3, -14}, Vec2{4, -20}}})
        p.stroke({{6, -22}, over, to}, 1.6f, Paint(0xffb050u, .5f));
}

void flakes(const Thing& t) {
    Luck next{unsigned(t.number) * 57 + 3};
    for (int i = 0; i < 90; ++i) {
        const Vec2 at{next(-t.half.x, t.half.x), next(-t.half.y, t.half.y)};
        const float r = i % 6 == 0 ? next(3.4f, 5) : next(1.2f, 2.6f);
        t.pen.fill(oval(at, r, r), {white.with(r > 3 ? .8f : .65f), 0, 0});
    }
}

constexpr Kind things[] = {
    {"redHouse", house, Kind::Endless},
    {"redRail", rail, Kind::Layer},
    {"redShutter", shutter, Kind::Layer},
    {"redFlying", onePacket},
    {"redFan", fan},
    {"redTrail", trail, Kind::Icon, true},
    {"redSnow", flakes, Kind::Layer, true},
};
} // namespace

FeatureArt RedHouseArt() { return {.things = things}; }
