// The rankings of the world war: floating isles in the colours of their countries, and the light above them.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void light(const Thing& t) { // behind the sky
    t.pen.area(box(t.pen.low(), t.pen.high()), Paint(0xffe6a8u), Paint(0x6478d0u), t.pen.low().y, t.pen.high().y);
}

void sky(const Thing& t) { // morning above, the sea far below; of any height
    const Pen& p = t.pen;
    const Vec2 low{-t.half.x, -t.half.y}, high = t.half;
    p.area(box(low, high),
        along({0, high.y}, {0, low.y},
            {0xfff0b8u, 0xffd48cu, 0xf4a8a4u, 0xb090dcu, 0x7484dcu, 0x5078ccu, 0x3c64b4u, 0x3058a4u}));
    const Vec2 sun{0, high.y + 20};
    p.light().beams(sun, 1100, 18, Paint(0xffe8b0u, .2f));
    p.glow(sun, 330, Paint(0xfffbe4u, .9f));
    kit::sideBySide(p, 640, [&](const Pen& in, int number) {
        Luck luck{19 + unsigned(number)};
        constexpr int clouds = 13;
        for (int i = 0; i < clouds; ++i) {
            const float deep = (float(i) + luck(.4f, 1.2f)) / clouds;
            const Vec2 at{(i % 2 ? 1.f : -1.f) * luck(170, 270), high.y - deep * 2 * high.y * .88f};
            kit::cloud(in, at, luck(170, 270), mix(Paint(0xfff2e0u), Paint(0x88a4e4u), deep));
        }
    });
    const float shore = low.y + 300;
    p.area(box(low, {high.x, shore}), along({0, shore}, {0, low.y}, {0x6aa4e0u, 0x2c5ca4u, 0x1c3a74u}));
    Luck luck{19};
    for (int i = 0; i < int(60 * high.x / 320); ++i) {
        const float y = luck(low.y, shore), x = luck(low.x, high.x), w = luck(14, 40);
        p.stroke({{x, y}, {x + w, y}}, 1.8f, Paint(0xc8e6ffu, luck(.1f, .35f)));
    }
}

struct Ground {
    unsigned grass, rock;
};
constexpr Ground grounds[] = {
    {0x96b468, 0x8a7868}, // without a country
    {0xe8f2fc, 0x7890bc}, {0x6cb892, 0x4a7680}, {0xc8cc60, 0x94784c}, {0xc08c60, 0x6c4a48},
    {0x8cc878, 0xa08c64},                                                                   // 霜林 to 远岛
    {0xe07c50, 0x843c3c}, {0xc0b4ec, 0x7868ac}, {0x7cb0e4, 0x4864a0}, {0xf4cc6c, 0xa0743c}, // 赤峡 to 王都
};

void tower(const Pen& pen, Vec2 at, float size, Paint roof) {
    const Pen p = pen.moved(at, 0, {size, size});
    p.fill(box({-9, 0}, {9, 34}), {0xf0e4d4u, 1.1f, .8f, 6});
    for (float x : {-9.f, -1.5f, 6.f})
        p.fill(box({x - 1.5f, 33}, {x + 4, 39}), {0xe0d0c4u, .8f, .6f, 3});
    p.fill({{-12, 38}, {0, 60}, {12, 38}}, {roof, 1.1f, .8f, 6});
    p.fill(slab({-3, 14}, {3, 25}, 3), {0xffc860u, .7f, .2f});
}

void isle(const Thing& t) { // number: the country, then 0 to 5: how much is built on it
    const Pen& p = t.pen;
    const int number = std::max(t.number, 0), built = number % 10;
    const Ground& ground = grounds[std::clamp(number / 10, 0, int(std::size(grounds)) - 1)];
    const float w = t.half.x - 12, top = t.half.y - 94;
    const Paint grass(ground.grass), rock(ground.rock);
    // the rock below
    p.fill(curve({{-w, top - 6}, {-w, top - 6}, {-w * .74f, top - 22}, {-w * .5f, top - 24}, {-w * .3f, top - 44},
               {-w * .04f, top - 43}, {w * .08f, top - 56}, {w * .3f, top - 38}, {w * .52f, top - 34},
               {w * .76f, top - 18}, {w, top - 6}, {w, top - 6}}),
        {rock, 1.3f, .7f, 14});
    for (auto [x, y, l] : {std::tuple{-.5f, -12.f, 8.f}, {-.12f, -16.f, 18.f}, {.3f, -14.f, 14.f}, {.58f, -12.f, 9.f}})
        p.stroke({{w * x, top + y}, {w * x + 3, top + y - l}}, 2.4f, mix(rock, dark, .5f).with(.5f));
    // plants that hang over the edge
    Path hem;
    constexpr int lobes = 26;
    for (int i = 0; i <= lobes; ++i) {
        const float a = 3.14159f * float(i) / lobes;
        hem.push_back({-std::cos(a) * w, top - std::sin(a) * 19 - (i % 2 ? 5.f : -1.f)});
    }
    for (int i = lobes; i >= 0; --i) {
        const float a = 3.14159f * float(i) / lobes;
        hem.push_back({-std::cos(a) * w, top + std::sin(a) * 17});
    }
    p.fill(curve(hem), {grass, 1.3f, .7f, 9});
    p.fill(oval({-w * .2f, top + 4}, w * .5f, 8), {mix(grass, white, .3f).with(.7f), 0, 0});
    constexpr Vec2 places[] = {{-.7f, 3}, {.72f, 2}, {-.38f, 12}, {.42f, 12}, {.02f, 15}};
    constexpr int behind[] = {4, 3, 2, 1, 0};
    for (int i : behind)
        if (i < built)
            tower(p, {places[i].x * w, top + places[i].y - 4}, i > 1 ? .86f : 1, Paint(i % 2 ? 0x4a78e0u : 0xe0584cu));
    if (built < 2)
        for (auto [x, y] : {Vec2{-.62f, 4}, {.7f, 3}})
            if (built < 1 || x > 0) kit::tree(p, {x * w, top + y}, 36, kit::Leaves, mix(grass, Paint(0x3c8a5cu), .6f));
}

void flag(const Thing& t) { // an alliance's flag
    static constexpr unsigned cloths[] = {0x3f66d8, 0xc8403c, 0x2f8f5c, 0x8a50c0, 0xd88030, 0x2c90a8, 0xc04c88,
        0x5c6478};
    const Pen& p = t.pen;
    const float h = t.half.y;
    p.fill(limb({0, -h + 4}, {0, h - 10}, 3.5f, 3.5f), {0xb87a48u, 1.1f, .7f});
    p.fill(limb({-34, h - 16}, {34, h - 16}, 3.5f, 3.5f), {0xb87a48u, 1.1f, .7f});
    p.fill(oval({0, h - 7}, 6, 6), {gold, 1, .9f, 4});
    kit::banner(p, {0, h - 18}, 62, 82, cloths[std::max(t.number, 0) % int(std::size(cloths))], kit::Plain,
        kit::Pointed);
}

void plate(const Thing& t) { // the text beside an isle; number: 1 the player's own, 2 no isle
    const Pen& p = t.pen;
    const float w = t.half.x - 6, h = t.half.y - 6;
    const bool own = t.number > 0;
    p.moved({0, -4}).fill(slab({-w, -h}, {w, h}, 18), {Paint(0x10163cu, .4f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 18), {own ? 0xf6c45cu : 0xc8d4f8u, 1.2f, .7f, 5});
    p.area(slab({-w + 4, -h + 4}, {w - 4, h - 4}, 15), own ? Paint(0x9a5c28u) : Paint(0x3c4c98u),
        own ? Paint(0x643420u) : Paint(0x242e6cu), -h, h);
    if (t.number < 2) p.stroke({{-w + 18, -2}, {w - 18, -2}}, 1.4f, white.with(.22f));
}

void tab(const Thing& t) { // number 1: chosen
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    p.fill(slab({-w, -h}, {w, h}, h), {t.number ? 0xffd468u : 0x3a4a94u, 1.3f, .8f, 7});
    if (t.number) p.fill(slab({-w + 6, 2}, {w - 6, h - 4}, 10), {white.with(.4f), 0, 0});
}

constexpr Kind things[] = {
    {"rankLight", light, Kind::Endless},
    {"rankSky", sky, Kind::Layer},
    {"rankIsle", isle, Kind::Layer},
    {"rankFlag", flag, Kind::Layer},
    {"rankPlate", plate, Kind::Layer},
    {"rankTab", tab, Kind::Layer},
};
} // namespace

FeatureArt WorldRankArt() { return {.things = things}; }
