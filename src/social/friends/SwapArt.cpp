// The hall of the inn where friends exchange things after their fights: each sits behind a table with what they offer.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint lampLight(0xffb450u), night(0x24183cu);

struct Table {
    Pen p;
    float w;
    Paint cloth, front = 0xfff2dcu;
    static constexpr float back = 22, edge = 2, hem = -106;

    void legs() const {
        kit::pool(p, {0, hem - 12}, w * 2.1f, dark.with(.6f));
        for (float x : {20 - w, w - 20})
            p.fill(slab({x - 8, hem - 11}, {x + 8, hem + 20}, 4), {0x7a4a34u, 1.3f, .7f, 6});
    }
    void hanging() const { // with folds, and a checked border in its colour
        Path sheet{{-w, edge}, {w, edge}};
        constexpr int folds = 7;
        for (int i = 0; i <= folds * 6; ++i) {
            const float at = 1 - float(i) / (folds * 3);
            sheet.push_back({at * (w + 3), hem + 3 * std::cos(float(i) / 6 * 6.2832f)});
        }
        p.fill(sheet, {front, 1.6f, .5f, 8});
        const Pen in = p.inside(sheet);
        constexpr float side = 9;
        for (int row = 0; row < 2; ++row)
            for (float x = -w - side; x < w + side; x += side * 2)
                in.fill(box({x + side * float(row), hem + 1 + side * float(row)},
                            {x + side * float(row + 1), hem + 1 + side * float(row + 1)}),
                    {cloth, 0, 0});
        in.area(box({-w - 9, hem - 9}, {w + 9, hem + side * 2 + 1}), cloth.with(.5f), cloth.with(.5f), 0, 1);
        in.area(box({-w, edge - 12}, {w, edge}), dark.with(.28f), dark.with(0), edge - 12, edge);
    }
    void top() const {
        p.fill({{-w + 12, back}, {w - 12, back}, {w + 3, edge}, {-w - 3, edge}}, {cloth, 1.6f, .8f, 7});
        p.stroke({{-w + 2, edge + 4}, {w - 2, edge + 4}}, 2, white.with(.5f));
    }
    void whole() const {
        legs();
        hanging();
        top();
    }
};

constexpr unsigned cloths[] = {0xe8645cu, 0x4c9ad8u, 0x62b060u, 0xe8a03cu, 0x9a70c8u};

void party(const Pen& p, int number) { // a table with guests who keep to themselves
    constexpr float w = 128;
    kit::pool(p.light(), {0, 0}, 460, lampLight.with(.3f));
    kit::crowd(p, {34 - w, -16}, {w - 62, -16}, 112, 3, unsigned(number));
    const Paint cloth = cloths[size_t(number) % std::size(cloths)];
    Table{p, w, cloth, mix(cloth, night, .3f)}.whole();
    kit::flame(p, {w - 24, 12}, 60, kit::Candle);
}

void swapFloor(const Thing& t) { // boards that run towards the one who enters, in the light of the counter
    const Pen& p = t.pen;
    const float w = t.half.x + 9, h = t.half.y + 9;
    p.area(box({-w, -h}, {w, h}), along({0, h}, {0, -h}, {0x8a5640u, 0x6e4238u, 0x4a2c34u}));
    constexpr float each = 58, back = .82f; // how much narrower a board is at the far end
    const int many = int(w / each / back) + 1;
    Luck next{5};
    for (int i = -many; i <= many; ++i) {
        const float x = (float(i) - .5f) * each;
        p.area({{x, -h}, {x * back, h}, {(x + each) * back, h}, {x + each, -h}}, Paint(0xffc890u, next(0, .09f)),
            Paint(0x2c1828u, next(0, .16f)), -h, h);
        p.stroke({{x, -h}, {x * back, h}}, 2.2f, dark.with(.4f));
    }
    p.light().moved({0, h - 40}, 0, {1.5f, .7f}).glow({0, 0}, 330, lampLight.with(.5f));
    int number = 0;
    for (Vec2 at :
        {Vec2{470, 330}, {800, 330}, {500, 110}, {830, 110}, {470, -110}, {800, -110}, {500, -330}, {830, -330}})
        for (float side : {-1.f, 1.f}) // other tables, seen in a wider window
            party(p.moved({side * at.x, at.y}), ++number);
    for (float side : {-1.f, 1.f}) // and farther from the light
        p.area(box({side * 330, -h}, {side * w, h}),
            along({side * 330, 0}, {side * 620, 0}, {night.with(0), night.with(.4f)}));
}

void swapTable(const Thing& t) { // number: which cloth lies on it
    Table{t.pen, t.half.x - 10, cloths[size_t(std::max(t.number, 0)) % std::size(cloths)]}.whole();
}

void swapCandle(const Thing& t) { // 60 high around 0, 0, with room for its light. number: 0 not lit
    const Pen p = t.pen.moved({0, -24}, 0, {.55f, .55f});
    if (t.number) return kit::flame(p, {0, 0}, 100, kit::Candle);
    p.fill(oval({0, 4}, 20, 7), {gold, .8f, .8f, 5});
    p.fill(slab({-8, 3}, {8, 62}, 4), {0xd8c8b8u, .8f, .7f, 7});
    p.stroke({{0, 61}, {2, 70}}, 2, dark);
}

constexpr Kind things[] = {
    {"swapFloor", swapFloor, Kind::Layer},
    {"swapTable", swapTable, Kind::Layer},
    {"swapCandle", swapCandle},
};
} // namespace

FeatureArt SwapArt() { return {.things = things}; }
