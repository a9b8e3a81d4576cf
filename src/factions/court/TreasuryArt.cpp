// The treasury of the court on the day of pay: three broad steps with a chest for each post. The number of the scene is
// the faction's id.
#include "engine/paint/feature.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;

void scales(const Pen& p) { // on a small table: what each post gets is weighed
    for (float x : {-34.f, 34.f})
        p.fill(plank({x, 0}, {x, 44}, 8, 7), {0x7c5038u, 1.3f, .7f, 4});
    p.fill(slab({-46, 42}, {46, 54}, 3), {0xa06c48u, 1.4f, .7f, 5});
    p.fill(slab({-14, 54}, {14, 59}, 2), {gold, 1.1f, .8f, 3});
    p.fill(plank({0, 57}, {0, 112}, 5, 4), {gold, 1.1f, .8f, 3});
    p.fill(plank({-30, 102}, {30, 110}, 4, 4), {gold, 1, .8f, 2});
    for (auto [x, y] : {std::pair{-29.f, 102.f}, {29.f, 110.f}}) {
        for (float side : {-11.f, 11.f})
            p.stroke({{x, y}, {x + side, y - 26}}, 1.3f, dark);
        p.fill(curve({{x - 15, y - 26}, {x - 15, y - 26}, {x, y - 37}, {x + 15, y - 26}, {x + 15, y - 26}}),
            {gold, 1.1f, .8f, 3});
    }
}

struct Treasury {
    const Thing& t;
    Pen p = t.pen;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    Blazon own = blazonOf(t.number);
    Paint stone = mix(Paint(0x7c7c88u), Paint(own.cloth), .2f), lit = mix(stone, Paint(0xf4b880u), .6f);
    static constexpr Vec2 crown{0, 446};
    static constexpr float back = 70; // where the floor begins

    void vault() const {
        kit::bricks(p, {low.x, back}, high, stone, {crown, 420, Paint(0xffb860u, .9f)});
        kit::sideBySide(p, 640, [&](const Pen& in, int number) {
            for (float side : {-1.f, 1.f}) {
                const float x = side * 300;
                in.fill(box({x - 18, back}, {x + 18, high.y}), {mix(stone, white, .16f), 1.2f, .9f, 12});
                in.fill(slab({x - 25, back - 4}, {x + 25, back + 18}, 4), {mix(stone, white, .24f), 1.2f, .9f, 6});
                kit::lantern(in, {side * 236, 344}, 62);
                if (number == 0) kit::banner(in, {side * 146, 506}, 64, 156, own.cloth, own.sign, kit::Split);
            }
        });
        kit::rays(p.light(), crown, 210, 18, Paint(0xffd070u, .34f));
        kit::sign(p, crown, 48, kit::Crown);
    }
    void floor() const {
        kit::floor(p, back, low.y, mix(stone, Paint(0x5c4440u), .4f));
        const float foot = 150 + (-380 - low.y) * .2f; // half the carpet's width at the lower edge
        p.area({{-150, -380}, {150, -380}, {foot, low.y}, {-foot, low.y}},
            along({0, -380}, {0, low.y}, {mix(Paint(own.cloth), dark, .3f), own.cloth}));
        for (float side : {-1.f, 1.f})
            p.area({{side * 140, -380}, {side * 130, -380}, {side * (foot - 24), low.y}, {side * (foot - 12), low.y}},
                {0xb8924cu}, {0xe8bd66u}, low.y, -380);
        Luck next{6};
        kit::sideBySide(p, 640, [&](const Pen& in, int number) { // the treasure beside the steps, in a wide window
            if (number == 0) return;
            for (float x = -250; x < 280; x += 125) {
                const float y = next(-60, 20);
                kit::heap(in, {x + 50, y - 14}, {next(36, 60), next(24, 40)}, 6, unsigned(x + 300));
                kit::chest(in, {x, y}, next(70, 100), hue(next(0, 360), .45f, .7f),
                    next(0, 1) < .5f ? kit::Full : kit::Shut);
            }
        });
    }
    void steps() const { // each begins behind its chests and ends below their names
        struct Step {
            float half, back;
        };
        for (auto [half, back] : {Step{196, 262}, {316, 47}, {404, -168}}) {
            kit::pool(p, {0, back - 212}, 2 * half + 60, dark.with(.5f));
            kit::steps(p, {half - 12, back}, {half, back - 216}, 158, lit, own.cloth);
        }
    }
    void court() const { // waits on both sides of the carpet; those in front are nearer
        constexpr float first = -470, apart = 62;
        for (float y = first; y > low.y - apart; y -= apart)
            for (float side : {-1.f, 1.f}) {
                const float nearer = first - y, from = 190 + nearer * .12f, to = std::min(high.x, 620.f) + 20;
                kit::crowd(p, {side * from, y}, {side * to, y}, 78 + nearer * .13f, int((to - from) / 46) + 1,
                    unsigned(nearer + side) + 9, own.cloth);
            }
    }
    void gold() const { // lies about, and shines
        kit::heap(p, {-146, 244}, {42, 32}, 6, 3);
        kit::heap(p, {146, 244}, {42, 28}, 6, 5);
        kit::heap(p, {0, 14}, {50, 32}, 6, 8);
        scales(p.moved({264, 22}));
        for (float y : {232.f, 17.f, -110.f, -198.f, -330.f, -460.f}) // lamplight on the steps and on the floor
            p.light().moved({0, y}, 0, {1, .4f}).glow({0, 0}, 380, Paint(0xffb450u, .3f));
    }
};

void treasury(const Thing& t) {
    const Treasury all{t};
    all.vault();
    all.floor();
    all.steps();
    all.gold();
    all.court();
}

void payChest(const Thing& t) { // number: the post, from 1, and the lid (kit::Lid)
    const Paint woods[] = {0xd8a840u, 0x9c5cc0u, 0xc8504cu, 0x4c78c8u, 0x4c9c6cu, 0x3c9ca0u, 0xa0704cu};
    const int post = std::clamp(t.number / 10, 1, int(std::size(woods)));
    kit::chest(t.pen, {0, 8 - t.half.y}, 2 * t.half.x - 12, woods[post - 1], kit::Lid(t.number % 10));
}

void payLight(const Thing& t) { // falls on the chest that is open
    const float w = t.half.x, h = t.half.y;
    kit::cone(t.pen, {0, h}, {0, 40 - h}, w * 1.5f, 0xffe09cu);
    t.pen.glow({0, 70 - h}, w * .9f, Paint(0xffd070u, .8f));
    kit::rays(t.pen, {0, 76 - h}, w, 16, Paint(0xffe8a0u, .7f));
}

constexpr Kind things[] = {{"treasury", treasury, Kind::Endless}, {"payChest", payChest, Kind::Layer},
    {"payLight", payLight, Kind::Layer, true}};
} // namespace

FeatureArt TreasuryArt() { return {.things = things}; }
