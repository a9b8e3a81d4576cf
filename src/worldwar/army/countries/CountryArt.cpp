// The world of the war with its nine countries, and each country by itself: the chosen one rises out of the map. The
// number in a picture's name is the country. Each country has its own ground and light, and one landmark that no other
// has.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include "worldwar/army/countries/WorldView.h"

namespace {
using namespace ink;

enum Country { Snow = 1, Lake, Wheat, Iron, Isle, Canyon, Clouds, Hall, Crown };
constexpr int many = 9;

struct Ground {
    unsigned low, high; // the ground is a patchwork of these two colours
    unsigned cliff;
};
constexpr Ground grounds[many] = {
    {0xb4d0ea, 0xf6fbff, 0x6a86b8}, // 霜林
    {0x4a9c8a, 0x96d29a, 0x35606e}, // 星湖
    {0x9cc455, 0xdcd874, 0x7a6a44}, // 晨原
    {0x9a6a48, 0xd8a878, 0x54383f}, // 铁岭
    {0x74bc8c, 0xa8d890, 0x8a7a5c}, // 远岛
    {0xb4503e, 0xeb9a62, 0x642c34}, // 赤峡
    {0xa294d8, 0xe0d6f8, 0x645a9c}, // 云驿
    {0x5486c8, 0xa0ccee, 0x365090}, // 天廊
    {0xd0a450, 0xffe8a4, 0x8a6434}, // 王都
};
const Ground& groundOf(int country) { return grounds[country - 1]; }

// --- the chart ---

constexpr float eachTile = .62f; // size of a tile on the canvas, roughly

// What lies around a place of the canvas. It is worked out for the points of a grid and looked up between them.
class Chart {
public:
    struct Spot {
        int country = 0;
        float deep = -99, coast = -99; // distance to the border and to the sea, on the canvas
    };
    Chart(Vec2 low, Vec2 high, float step) : low_(low), step_(step) {
        wide_ = int((high.x - low.x) / step) + 2;
        high_ = int((high.y - low.y) / step) + 2;
        spots_.reserve(size_t(wide_) * size_t(high_));
        for (int y = 0; y < high_; ++y)
            for (int x = 0; x < wide_; ++x) {
                const WorldSpot s = spotAt(worldTile(low + Vec2{float(x), float(y)} * step));
                spots_.push_back({s.country, s.deep * eachTile, s.coast * eachTile});
            }
    }
    Spot at(Vec2 q) const {
        const Cell c = cell(q);
        Spot s{nearest(c).country, 0, 0};
        s.deep = mean(c, [](const Spot& one) { return one.deep; });
        s.coast = mean(c, [](const Spot& one) { return one.coast; });
        return s;
    }
    float inside(Vec2 q, int country) const { // distance to the border of this country; negative outside
        return mean(cell(q), [country](const Spot& one) {
            return one.country == country ? one.deep : -std::clamp(one.deep, 1.f, 4.f); // near another country's border
        });
    }

private:
    struct Cell {
        size_t first = 0;
        float x = 0, y = 0; // position in the cell, 0 to 1
    };
    Cell cell(Vec2 q) const {
        const float x = std::clamp((q.x - low_.x) / step_, 0.f, float(wide_) - 1.001f),
                    y = std::clamp((q.y - low_.y) / step_, 0.f, float(high_) - 1.001f);
        return {size_t(y) * size_t(wide_) + size_t(x), x - std::floor(x), y - std::floor(y)};
    }
    const Spot& nearest(const Cell& c) const {
        return spots_[c.first + size_t(c.x > .5f) + (c.y > .5f ? size_t(wide_) : 0)];
    }
    template <class F> float mean(const Cell& c, F of) const {
        const Spot* s = &spots_[c.first];
        return std::lerp(std::lerp(of(s[0]), of(s[1]), c.x), std::lerp(of(s[wide_]), of(s[wide_ + 1]), c.x), c.y);
    }
    Vec2 low_;
    float step_;
    int wide_, high_;
    std::vector<Spot> spots_;
};

Paint cover(Paint ground, Paint with, float part) { // part: how much of the pixel is covered
    Picture::over(ground, with, part);
    return ground;
}

// --- the ground ---

float patches(Vec2 q) { // smooth noise in few steps, as if it were laid on with a broad brush
    float n = worldGrain(q, 52, 3) * .6f + worldGrain(q, 17, 4) * .4f;
    n = std::clamp((n - .5f) * 2.4f + .5f, 0.f, 1.f) * 4;
    return (std::floor(n) + kit::smooth(.78f, 1, n - std::floor(n))) / 4;
}

float furrow(float at, float each, float part) { // 1 on the furrow; they repeat at this distance
    const float t = at / each - std::floor(at / each);
    return kit::smooth(part, part * .5f, std::min(t, 1 - t));
}

Paint soil(int country, Vec2 q, float deep, float coast) {
    const Ground& g = groundOf(country);
    const float n = patches(q);
    Paint c = mix(Paint(g.low), Paint(g.high), n);
    switch (country) {
    case Snow: c = mix(c, Paint(0x86a8d8u), .4f * furrow(q.y + 8 * worldGrain(q, 24, 8), 21, .09f)); break;
    case Wheat: // each field is ploughed in another direction
        if (const float field = worldGrain(q, 30, 9); field > .5f) {
            const Vec2 along = field > .64f ? Vec2{.8f, .6f} : Vec2{-.7f, .7f};
            c = mix(c, Paint(0xf0c850u), .75f * kit::smooth(.5f, .53f, field));
            c = mix(c, Paint(0xb88a30u),
                .5f * furrow(q.x * along.x + q.y * along.y, 5.5f, .2f) * kit::smooth(.5f, .54f, field));
        }
        break;
    case Iron: c = mix(c, Paint(0x6a4a48u), .35f * furrow(worldGrain(q, 40, 11) * 100, 17, .1f)); break;
    case Isle: c = mix(Paint(0xf6e4acu), c, kit::smooth(8, 17, coast + 6 * (n - .5f))); break;
    case Canyon: { // steps of rock, and a fiery crack between them
        const float steps = worldGrain(q, 46, 12) * 100;
        c = mix(c, Paint(0x7c2c34u), .55f * furrow(steps, 13, .13f));
        const float crack = std::abs(worldGrain(q, 38, 13) - .5f);
        c = mix(c, Paint(0xffb83cu), kit::smooth(.035f, .012f, crack));
        break;
    }
    case Clouds: c = mix(c, white, .5f * kit::smooth(.5f, .8f, worldGrain(q, 44, 14))); break;
    case Hall: { // flagstones
        const float a = q.x * .5f + q.y * .42f, b = q.x * .5f - q.y * .42f;
        c = mix(c, Paint(0xd8ecffu), .5f * std::max(furrow(a, 11, .07f), furrow(b, 11, .07f)));
        break;
    }
    case Crown: c = mix(c, white, .3f * furrow(std::atan2(q.y - 92, q.x - 15) * 20, 12.566f, .06f)); break;
    default: break;
    }
    return mix(c, Paint(g.cliff), .42f * kit::smooth(13, 0, deep)); // the land rises towards its middle
}

// --- landmarks: they stand around the capital and leave its place free ---

void mountain(const Pen& pen, Vec2 at, float w, float h, Paint rock, Paint top) {
    const Pen p = pen.moved(at);
    p.fill({{-w, 0}, {-w * .45f, h * .5f}, {-3, h}, {4, h * .97f}, {w * .45f, h * .46f}, {w, 0}, {w * .2f, -6},
               {-w * .5f, -5}},
        {rock, 1.1f, .6f, 10});
    p.fill({{2, h * .97f}, {w * .45f, h * .45f}, {w * .96f, 0}, {w * .2f, -5}, {-2, -5}, {6, h * .3f}, {-3, h * .55f}},
        {mix(rock, Paint(0x2c2860u), .4f), 0, .2f});
    if (top.a > 0)
        p.fill({{-w * .3f, h * .64f}, {-3, h}, {4, h * .97f}, {w * .26f, h * .64f}, {w * .1f, h * .72f}, {0, h * .6f},
                   {-w * .14f, h * .72f}},
            {top, .5f, .3f});
}

void snow(const Thing&, const Pen& p) { // three white peaks, and firs down to the border
    for (auto [x, y, s] : {std::tuple{-52.f, 40.f, 1.f}, {48.f, 42.f, 1.05f}, {-4.f, 52.f, 1.4f}})
        mountain(p, {x, y}, 31 * s, 50 * s, 0x8ea6d2u, white);
    for (auto [x, y] : {Vec2{-78, 22}, {-62, 12}, {74, 20}, {88, 4}, {58, 8}, {-70, -14}, {-52, -26}, {70, -30},
             {52, -44}, {-40, -54}, {82, -18}})
        kit::tree(p, {x, y}, 36, kit::Fir, 0x4a8ca0u, 0xffffffu);
}

void lake(const Thing&, const Pen& p) { // stars lie in the water, by day too
    const Vec2 at{-44, -22};
    p.fill(kit::leafy(at, 55, 37, 4, 11), {0xe8e0b8u, .8f, .4f, 5});
    p.area(kit::leafy(at, 50, 32, 4, 11),
        along(at + Vec2{0, 32}, at + Vec2{0, -32}, {0x7adcf0u, 0x3a88d4u, 0x2a4ca4u}));
    for (auto [x, y, r] : {std::tuple{-24.f, 8.f, 7.f}, {4.f, -9.f, 9.5f}, {25.f, 9.f, 6.f}, {-17.f, -14.f, 5.f}})
        p.fill(star(at + Vec2{x, y}, r, r * .34f, 4), {0xfffbe0u, 0, 0});
    p.light().glow(at, 46, Paint(0x9ae8ffu, .35f));
    for (auto [x, y] :
        {Vec2{-46, 62}, {-18, 76}, {20, 58}, {-84, 34}, {48, 14}, {24, -62}, {46, -40}, {-70, -76}, {-18, -84}})
        kit::tree(p, {x, y}, 33, kit::Leaves, 0x3a9478u);
}

void mill(const Pen& pen, Vec2 at, float s) {
    const Pen p = pen.moved(at, 0, {s, s});
    p.fill({{-11, 0}, {-7, 30}, {7, 30}, {11, 0}}, {0xf2e4ccu, 1, .8f, 6});
    p.fill({{-10, 29}, {0, 45}, {10, 29}}, {0xc8603eu, 1, .8f, 6});
    window(p, {0, 15}, 3, 4);
    for (int i = 0; i < 4; ++i) {
        const Pen q = p.moved({0, 30}, 24 + 90.f * float(i));
        q.fill({{-1, 2}, {-1, 29}, {7, 28}, {6, 5}}, {0xfff8e6u, .8f, .3f, 3});
    }
}

void wheat(const Thing& t, const Pen& p) { // windmills over the fields
    mill(p, {-72, 24}, 1.05f);
    mill(p, {66, 34}, .95f);
    mill(p, {58, -66}, 1.1f);
    for (auto [x, y, s] : {std::tuple{-62.f, -44.f, .42f}, {-8.f, 74.f, .36f}})
        kit::thing(t, p, "farm", {x, y}, s, 0xe8b84au);
    for (auto [x, y] : {Vec2{-30, 62}, {36, 62}, {-98, 2}, {88, -10}, {-34, -86}, {10, -96}, {-86, -24}})
        kit::tree(p, {x, y}, 31, kit::Leaves, 0x5cae5cu);
}

void iron(const Thing&, const Pen& p) { // grey mountains; the furnaces never go out
    for (auto [x, y, s] :
        {std::tuple{-44.f, 40.f, 1.05f}, {46.f, 42.f, 1.2f}, {4.f, 56.f, .95f}, {-78.f, 4.f, .85f}, {84.f, -2.f, .95f}})
        mountain(p, {x, y}, 32 * s, 50 * s, 0x747c9cu, 0xd8dcecu);
    for (auto [x, y, s] : {std::tuple{-56.f, -50.f, 1.f}, {50.f, -62.f, 1.15f}}) {
        const Pen q = p.moved({x, y}, 0, {s, s});
        for (float i : {0.f, 1.f, 2.f}) // smoke
            q.area(oval({11 + i * 6, 44 + i * 12}, 7 + i * 2.6f, 6 + i * 2),
                [i](Vec2) { return Paint(0x3a3448u, .62f - .16f * i); });
        q.fill({{4, 0}, {6, 42}, {15, 42}, {17, 0}}, {0xa05a4cu, 1, .8f, 5});
        q.fill({{-22, 0}, {-20, 19}, {0, 29}, {10, 19}, {10, 0}}, {0x6a5468u, 1, .8f, 8});
        q.fill(slab({-14, 0}, {0, 12}, 5), {0xffb040u, .8f, .2f});
        q.light().glow({-7, 5}, 26, Paint(0xff9030u, .8f));
    }
}

void isle(const Thing&, const Pen& p) { // a lighthouse on the shore
    for (auto [x, y] : {Vec2{-44, 34}, {-28, 56}, {14, 62}, {46, 40}, {-50, -10}, {-30, -58}, {8, -66}})
        kit::tree(p, {x, y}, 31, kit::Leaves, 0x3fa47cu);
    const Pen q = p.moved({56, -34}, 0, {1.05f, 1.05f});
    q.light().area({{0, 61}, {-124, 92}, {-124, 50}},
        [](Vec2 at) { return Paint(0xfff0b0u, .62f * (1 - std::min(1.f, -at.x / 124))); });
    q.fill(oval({0, 0}, 17, 7), {0xb8a888u, 1, .5f});
    q.fill({{-9, 0}, {-6, 52}, {6, 52}, {9, 0}}, {0xfbf4ecu, 1, .9f, 7});
    for (float y : {9.f, 29.f})
        q.fill({{-8.6f + y * .05f, y}, {-8 + y * .05f, y + 10}, {8 - y * .05f, y + 10}, {8.6f - y * .05f, y}},
            {0xd8483cu, 0, .5f});
    q.fill(box({-8, 52}, {8, 55}), {0x5a4a58u, .8f, .4f});
    q.fill(box({-5, 55}, {5, 66}), {0xffe890u, .8f, .2f});
    q.fill({{-8, 65}, {0, 76}, {8, 65}}, {0xd8483cu, 1, .8f, 5});
    q.light().glow({0, 61}, 26, Paint(0xffe08au, .9f));
}

void canyon(const Thing&, const Pen& p) { // red towers of rock under a red moon
    for (auto [x, y, w, h] : {std::tuple{-52.f, 62.f, 17.f, 50.f}, {-20.f, 66.f, 14.f, 36.f}, {-62.f, -8.f, 15.f, 40.f},
             {20.f, 52.f, 14.f, 42.f}, {-44.f, -62.f, 18.f, 36.f}, {24.f, -66.f, 15.f, 44.f}}) {
        const Pen q = p.moved({x, y});
        q.fill({{-w, 0}, {-w * .72f, h * .55f}, {-w * .8f, h * .62f}, {-w * .6f, h}, {w * .5f, h}, {w * .8f, h * .7f},
                   {w * .66f, h * .6f}, {w, 0}, {0, -5}},
            {0xcc6448u, 1, .8f, 8});
        for (float part : {.28f, .62f, .84f})
            q.stroke({{-w * .72f, h * part}, {w * .7f, h * part + 1}}, 2.2f, Paint(0x7a2a34u, .55f));
    }
}

void clouds(const Thing&, const Pen& p) { // an inn on a rock, bridges, and the sea of clouds below
    for (auto [x, y, w] : {std::tuple{-46.f, 52.f, 66.f}, {44.f, 58.f, 62.f}})
        kit::cloud(p, {x, y}, w, Paint(0xffffffu, .95f));
    for (auto [x, y] : {Vec2{-54, 8}, {50, 4}}) {
        const Pen q = p.moved({x, y});
        q.fill({{-14, 0}, {-10, 22}, {10, 22}, {14, 0}, {4, -12}, {-6, -12}}, {0x8a7cc0u, 1, .7f, 8});
        q.fill(box({-8, 20}, {8, 34}), {plaster, .9f, .6f, 5});
        roof(q, {0, 33}, 24, 15, 0x6a5ac8u);
        window(q, {0, 26}, 3, 4);
    }
    for (auto [x, y, w] : {std::tuple{-50.f, -34.f, 74.f}, {40.f, -40.f, 82.f}, {2.f, -70.f, 60.f}, {-72.f, -4.f, 42.f},
             {66.f, -14.f, 44.f}})
        kit::cloud(p, {x, y}, w, Paint(0xffffffu, .96f));
}

void hall(const Thing&, const Pen& p) { // a colonnade that carries the sky
    auto columns = [&](Vec2 at, int count, float s) {
        const Pen q = p.moved(at, 0, {s, s});
        const float half = float(count) * 8;
        q.fill(slab({-half - 5, -5}, {half + 5, 1}, 2), {0xb8ccf0u, 1, .7f, 4});
        for (int i = 0; i < count; ++i) {
            const float x = -half + 8 + 16 * float(i);
            q.fill(box({x - 4, 0}, {x + 4, 30}), {0xf2f6ffu, .9f, .9f, 5});
        }
        q.fill(slab({-half - 4, 29}, {half + 4, 36}, 2), {0xdce8ffu, 1, .7f, 4});
        q.fill({{-half - 4, 36}, {0, 54}, {half + 4, 36}}, {0x6a9ce8u, 1, .8f, 8});
    };
    columns({44, 32}, 3, .9f);
    columns({-40, -62}, 4, .95f);
    columns({48, -52}, 3, 1.05f);
}

void crown(const Thing& t, const Pen& p) { // a light that is seen from everywhere: who holds this country wins the war
    const float high = t.number > 0 ? 72 : 190; // the single picture has less room above
    for (float w : {1.f, .5f})
        p.area({{-14 * w, 4}, {14 * w, 4}, {(14 + high * .12f) * w, high}, {-(14 + high * .12f) * w, high}},
            along({0, 4}, {0, high},
                {Paint(0xfff2b8u, 0), Paint(0xfff2b8u, .5f), Paint(0xfff2b8u, .4f), Paint(0xfff2b8u, 0)}));
    p.light().glow({0, 10}, 70, Paint(0xffe08au, .6f));
}

constexpr void (*reliefs[many])(const Thing&, const Pen&) = {snow, lake, wheat, iron, isle, canyon, clouds, hall,
    crown};
constexpr Vec2 capitals[many] = {{232, 146}, {174, 708}, {491, 790}, {767, 507}, {642, 162}, {391, 592}, {427, 324},
    {598, 500}, {455, 462}};

// towns: on maps the capital gets a mark in its place, which tells who holds it
void relief(const Thing& t, const Pen& world, int country, bool towns) {
    const Pen p = world.moved(worldPlace(capitals[country - 1]));
    reliefs[country - 1](t, p);
    if (!towns) return;
    constexpr unsigned roofs[many] = {0x4a74d0, 0x3f9ad0, 0x3fae62, 0x7a5ab8, 0xe0684a, 0xd8483c, 0x8a6ad8, 0x4a86e0,
        0xe0a428};
    const bool largest = country == Crown;
    kit::thing(t, p, largest ? "bigCity" : "mainCity", {0, largest ? -8.f : -4.f}, largest ? .74f : .5f,
        roofs[country - 1]);
}

// --- the whole world ---

void world(const Thing& t) {
    const Pen& p = t.pen;
    const bool towns = t.number != 0;
    const Vec2 low = p.low() - Vec2{4, 4}, high = p.high() + Vec2{4, 4};
    p.area(box(low, high),
        along({0, high.y}, {0, -260}, {0x16448eu, 0x2a7cc0u, 0x42aed4u, 0x2f84bcu, 0x174a88u, 0x12356cu}));
    Luck next{12};
    for (int i = 0; i < 110; ++i) { // waves
        const Vec2 at{next(low.x, high.x), next(-320, high.y)};
        const float w = next(8, 18);
        p.stroke({at, at + Vec2{w * .5f, 3}, at + Vec2{w, 0}}, 1.6f, Paint(0xd8f8ffu, next(.15f, .42f)));
    }
    constexpr float foot = -260, deep = 17;
    const Chart chart({low.x, foot - 20}, {high.x, 520}, 2.5f);
    auto sea = [&](Vec2 q, float coast) { // no sea where the raised edge of a country is seen
        for (float up = 1; up <= deep; up += 2)
            if (const auto above = chart.at(q + Vec2{0, up}); above.coast > 0)
                return mix(Paint(groundOf(above.country).cliff), Paint(0x14244cu), up / 28);
        if (coast > -5) return Paint(0xe8ffffu, .62f + coast * .1f); // foam
        return Paint(0x9cf0e8u, .34f * kit::smooth(-19, -7, coast));
    };
    p.area(box({low.x, foot}, {high.x, 500}), [&](Vec2 q) {
        const auto s = chart.at(q);
        constexpr float edge = .6f;
        if (s.coast < -edge) return sea(q, s.coast);
        Paint ground = soil(s.country, q, s.deep, s.coast);
        ground = mix(ground, white, .32f * kit::smooth(3.6f, 2.4f, s.deep));
        ground = mix(ground, mix(Paint(groundOf(s.country).cliff), dark, .35f), kit::smooth(1.7f, .7f, s.deep));
        ground = mix(ground, mix(Paint(groundOf(s.country).high), white, .6f), kit::smooth(2.9f, 1.9f, s.coast));
        return s.coast > edge ? ground : cover(sea(q, s.coast), ground, (s.coast + edge) / (2 * edge));
    });
    for (int country : {Snow, Clouds, Isle, Lake, Crown, Canyon, Hall, Iron, Wheat})
        relief(t, p, country, towns);
    p.area(box({low.x, high.y - 170}, high),
        along({0, high.y}, {0, high.y - 170}, {Paint(0x0c2458u, .8f), Paint(0x0c2458u, 0)}));
    for (auto [x, y, w] : {std::tuple{-262.f, 396.f, 150.f}, {286.f, 330.f, 160.f}, {-296.f, -158.f, 110.f},
             {312.f, 20.f, 110.f}, {12.f, -226.f, 130.f}})
        kit::cloud(p, {x, y}, w, Paint(0xffffffu, .92f));
}

// A country by itself, with earth below it, as large as the picture allows.
void paintLand(const Thing& t, bool towns, float deep) {
    const int country = std::clamp(t.number, 1, many);
    const auto [middle, half] = countryRoom(country);
    const float s = t.half.x / half.x;
    const Pen p = t.pen.moved({0, t.half.y - half.y * s}, 0, {s, s}).moved(middle * -1);
    const Vec2 low = middle - half - Vec2{2, deep + 6}, high = middle + half + Vec2{2, 4};
    const Chart chart(low, high, 2);
    auto earth = [&](Vec2 q) {
        for (float up = 0; up <= deep; up += 1.5f)
            if (chart.inside(q + Vec2{0, up}, country) > 0) {
                const float strata = std::sin(up * .42f + worldGrain(q, 30) * 5) > .5f ? .14f : 0.f;
                const Paint rock =
                    mix(Paint(groundOf(country).cliff), Paint(0xffd890u), strata + .3f * (1 - up / deep));
                return mix(rock, dark, up / deep * .5f).with(std::min(1.f, (deep - up) / 2));
            }
        return kit::none;
    };
    p.area(box(low, high), [&](Vec2 q) {
        const float in = chart.inside(q, country), edge = .6f / s;
        if (in < -edge) return earth(q);
        Paint ground =
            mix(soil(country, q, in, chart.at(q).coast), Paint(0xfff4c0u), .08f + .2f * kit::smooth(16, 3, in));
        ground = mix(ground, Paint(0xf0b840u), kit::smooth(3.8f, 3.2f, in)); // a golden rim
        ground = mix(ground, Paint(0xfff6c8u), kit::smooth(2.1f, 1.5f, in));
        return in > edge ? ground : cover(earth(q - Vec2{0, 1}), ground, (in + edge) / (2 * edge));
    });
    relief(t, p, country, towns);
}
void land(const Thing& t) { paintLand(t, true, earthBelow); }
void nearLand(const Thing& t) { paintLand(t, false, earthNear); }

// The border of a country in the colour of its holder: 31 is 晨原 held by allies, 32 held by others.
void held(const Thing& t) {
    const int country = std::clamp(t.number / 10, 1, many);
    const Paint color(t.number % 10 == 1 ? 0x2f7cffu : 0xf0342cu);
    const auto [middle, half] = countryRoom(country);
    const float s = t.half.x / half.x;
    const Pen p = t.pen.moved({0, 0}, 0, {s, s}).moved(middle * -1);
    const Chart chart(middle - half, middle + half, 2);
    p.area(box(middle - half, middle + half), [&](Vec2 q) {
        const float in = chart.inside(q, country);
        if (in <= 0) return kit::none;
        if (in < 3) return color.with(.95f * std::min(1.f, in));
        return color.with(.05f + .5f * kit::smooth(17, 3, in));
    });
}

// --- around it ---

void risen(const Thing& t) { // light in the gap that the chosen country left
    kit::rays(t.pen, {0, 0}, 50, 20, Paint(0xffe08cu, .85f));
    t.pen.light().glow({0, 0}, 40, Paint(0xffd070u, .9f));
}

void veil(const Thing& t) { // shade over the other countries
    const Paint shade(0x14347cu, .3f);
    t.pen.area(kit::whole(t.pen),
        outwards({0, 0}, 50, {shade.with(0), shade.with(0), shade.with(.55f), shade.with(.85f), shade, shade, shade}));
}

void deep(const Thing& t) { // the sea around a single country
    const Paint far(0x0e2a60u), near(0x2a6cb0u);
    t.pen.area(kit::whole(t.pen), outwards({0, 14}, 88, {near, near, mix(near, far, .5f), far, far, far}));
}

void sign(const Thing& t) { // the emblem of a country
    const int country = std::clamp(t.number, 1, many);
    const Ground& g = groundOf(country);
    const Pen& p = t.pen;
    p.fill(oval({0, 0}, 44, 44), {0xf4dc9cu, 2.5f, .8f, 8});
    const Path disc = oval({0, 0}, 37, 37);
    p.area(disc, along({0, 37}, {0, -37}, {mix(Paint(g.low), white, .25f), mix(Paint(g.cliff), Paint(g.low), .35f)}));
    const Pen q = p.inside(disc);
    switch (country) {
    case Snow: return mountain(q, {0, -24}, 34, 52, 0x7a94c8u, white);
    case Lake:
        q.fill(oval({0, -20}, 36, 16), {0x2f7cc8u, 0, .2f});
        return q.fill(star({0, 4}, 24, 8, 4), {0xfff8d0u, 2, .5f});
    case Wheat: return kit::thing(t, q, "wheat", {0, 0}, .72f, 0xf0b830u);
    case Iron: return kit::thing(t, q, "hammer", {0, 0}, .72f, 0xa8b0c8u);
    case Isle:
        q.fill({{-10, -32}, {-6, 14}, {6, 14}, {10, -32}}, {0xfbf4ecu, 2, .8f});
        q.fill(box({-8, -14}, {8, -3}), {0xd8483cu, 0, .4f});
        q.fill({{-11, 14}, {0, 30}, {11, 14}}, {0xd8483cu, 2, .8f});
        return q.light().glow({0, 12}, 30, Paint(0xffe890u, .8f));
    case Canyon: return kit::flame(q, {0, -22}, 62, kit::Torch);
    case Clouds: return kit::cloud(q, {0, -6}, 58, white);
    case Hall:
        for (float x : {-16.f, 0.f, 16.f})
            q.fill(box({x - 4, -22}, {x + 4, 8}), {0xf2f6ffu, 1.6f, .8f, 4});
        q.fill(box({-26, -28}, {26, -21}), {0xdce8ffu, 1.6f, .6f});
        return q.fill({{-27, 8}, {0, 28}, {27, 8}}, {0xdce8ffu, 1.8f, .7f});
    default: return kit::sign(q, {0, 0}, 25, kit::Crown, 0xfff0a0u);
    }
}

void standard(const Thing& t) { // the flag of a player who settles
    const Pen& p = t.pen;
    p.fill(plank({-30, -48}, {-30, 46}, 2.4f, 2), {wood, 1, .8f, 3});
    p.fill(curve({{-29, 45}, {-29, 45}, {-8, 49}, {14, 41}, {40, 45}, {40, 45}, {30, 27}, {40, 9}, {40, 9}, {14, 6},
               {-8, 13}, {-29, 9}, {-29, 9}}),
        {t.own(0x2f62d8u), 1.2f, .9f, 9});
    kit::sign(p, {3, 27}, 12, kit::Sun, 0xffe68au);
    p.fill(oval({-30, 48}, 4, 4), {gold, 1, .9f, 3});
}

void pin(const Thing& t) { // its point marks the place
    const Pen p = t.pen.moved({0, -44});
    p.moved({0, 2}, 0, {1, .4f}).glow({0, 0}, 22, Paint(0x10203cu, .7f));
    p.fill(curve({{0, 0}, {0, 0}, {-12, 26}, {-27, 50}, {-22, 76}, {0, 90}, {22, 76}, {27, 50}, {12, 26}}),
        {t.own(0xffc830u), 2, .9f, 14});
    p.fill(oval({0, 58}, 11, 11), {0xfff8e0u, 1.4f, .3f});
}

void dot(const Thing& t) { // marks a field or a fortress
    t.pen.fill(oval({0, 0}, 42, 42), {0xffffffu, 5, .2f});
    t.pen.fill(oval({0, 0}, 29, 29), {t.own(0x3fc45au), 0, .8f, 16});
}

constexpr Kind things[] = {
    {"countryWorld", world, Kind::Endless},
    {"countryLand", land, Kind::Layer, false, 200},
    {"countryNear", nearLand, Kind::Layer, false, 200},
    {"countryDeep", deep, Kind::Icon, true},
    {"countrySign", sign},
    {"countryHeld", held, Kind::Layer, false, 200},
    {"countryVeil", veil, Kind::Icon, true},
    {"countryLight", risen, Kind::Icon, true},
    {"countryFlag", standard},
    {"countryPin", pin},
    {"countryDot", dot},
};
} // namespace

FeatureArt CountryArt() { return {.things = things}; }
