// Scenes in which wars reward their best players: three steps with chests, at a city gate, in a mine or before a
// throne.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void stand(const Pen& pen, Vec2 at, Paint stone, Paint carpet) { // 360 wide; the lowest step is 74 high
    const Pen p = pen.moved(at);
    kit::pool(p, {0, 0}, 420, dark.with(.35f));
    struct Step {
        float x, high;
        unsigned chest;
        float size;
    };
    for (auto [x, high, chest, size] :
        {Step{-118, 46, 0xb8c8e4u, 54}, {118, 32, 0xd89058u, 50}, {0, 74, 0xf4c848u, 66}}) {
        p.fill(slab({x - 62, 0}, {x + 62, high}, 4), {stone, 1.6f, .7f, 10});
        p.fill(slab({x - 66, high - 9}, {x + 66, high + 5}, 4), {mix(stone, white, .35f), 1.4f, .7f, 5});
        p.fill(box({x - 20, 0}, {x + 20, high - 9}), {carpet, 1, .4f, 6});
        kit::sign(p, {x, (high - 9) / 2}, x == 0 ? 15.f : 11.f, kit::Star, chest);
        kit::rays(p.light(), {x, high + 26}, x == 0 ? 110.f : 64.f, 12, Paint(chest, .4f));
        kit::chest(p, {x, high + 4}, size, chest, kit::Full);
    }
}

void gate(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, 568}, {0, 330}, {0x6c3c78u, 0xd8687cu, 0xffb878u}));
    kit::cloud(p, {-190, 500}, 150, Paint(0xffd8c0u, .6f));
    kit::cloud(p, {190, 520}, 130, Paint(0xffd8c0u, .5f));
    p.fill(box({low.x, 250}, {high.x, 408}), {0xa07888u, 1.6f, .5f, 16});
    kit::bricks(p, {low.x, 254}, {high.x, 404}, 0xa07888u, {{0, 320}, 260, Paint(0xffc080u, .6f)});
    kit::sideBySide(p, 60, [](const Pen& in, int) {
        in.fill(slab({-30, 400}, {6, 426}, 2), {0xb08898u, 1.4f, .6f, 5});
    });
    p.fill(curve({{-92, 250}, {-92, 250}, {-92, 350}, {0, 418}, {92, 350}, {92, 250}, {92, 250}}),
        {0x6c4458u, 1.8f, .7f, 10});
    p.area(curve({{-78, 250}, {-78, 250}, {-78, 344}, {0, 402}, {78, 344}, {78, 250}, {78, 250}}),
        along({0, 400}, {0, 270}, {0xffe8a8u, 0xffb468u}));
    kit::banner(p, {-196, 412}, 70, 128, 0x3c9c68u, kit::Sun, kit::Pointed);
    kit::banner(p, {196, 412}, 70, 128, 0x4878d8u, kit::Moon, kit::Pointed);
    kit::banner(p, {-292, 412}, 58, 104, 0xd84c44u, kit::Flame, kit::Pointed);
    kit::banner(p, {292, 412}, 58, 104, 0xd84c44u, kit::Flame, kit::Pointed);
    p.area(box(low, {high.x, 264}), along({0, 264}, {0, 220}, {0xc89890u, 0x8c5c6cu}));
    kit::crowd(p, {-330, 262}, {-196, 258}, 44, 6, 3);
    kit::crowd(p, {196, 258}, {330, 262}, 44, 6, 9);
    stand(p, {0, 238}, 0xd8c8d8u, 0xc83c4cu);
}

void mine(const Thing& t) {
    const Pen p = t.pen.moved({0, -140}, 0, {1.12f, 1.12f}); // the scene ends at y 118
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), outwards({0, 340}, 380, {0x7c6cb4u, 0x443c7cu, 0x241f50u}));
    Luck next{41};
    for (int i = 0; i < 40; ++i) // the rock around the cave
        p.fill(kit::leafy({next(-330, 330), next(520, 760)}, next(40, 80), next(24, 50), unsigned(i + 3), 9),
            {mix(Paint(0x2c285cu), Paint(0x443c78u), next(0, 1)), 1.2f, .5f, 12});
    for (float side : {-1.f, 1.f}) {
        p.fill(plank({side * 232, 240}, {side * 216, 500}, 20, 18), {0x8c6048u, 1.6f, .7f, 6});
        for (auto [x, size, c] :
            {std::tuple{290.f, 150.f, 0x58b8f0u}, {262.f, 96.f, 0xc070e8u}, {318.f, 90.f, 0x68e0c0u}})
            kit::crystal(p, {side * x, 252}, size, c);
        p.light().glow({side * 288, 310}, 110, Paint(0x6090f0u, .35f));
    }
    p.fill(plank({-250, 492}, {250, 492}, 22, 22), {0xa07450u, 1.6f, .7f, 6});
    for (float x : {-140.f, 140.f})
        kit::lantern(p, {x, 482}, 56);
    p.area(box(low, {high.x, 262}), along({0, 262}, {0, 220}, {0x6c5c98u, 0x3c346cu}));
    stand(p, {0, 238}, 0x9c94ccu, 0x3c78c8u);
}

void throne(const Thing& t) {
    const Pen p = t.pen.moved({0, -230}, 0, {1.25f, 1.25f}); // the scene ends at y 50
    const Vec2 low = p.low() - Vec2{9, 9};
    p.area(kit::whole(p), along({0, 568}, {0, 240}, {0x3c1430u, 0x7c2440u, 0xb04450u}));
    for (float x : {-150.f, 150.f}) {
        const Path window =
            curve({{x - 40, 300}, {x - 40, 300}, {x - 40, 440}, {x, 500}, {x + 40, 440}, {x + 40, 300}, {x + 40, 300}});
        p.fill(window, {0xffd888u, 2.4f, .3f, 8});
        p.stroke({{x, 300}, {x, 496}}, 4, 0x8c4c40u);
        p.stroke({{x - 40, 390}, {x + 40, 390}}, 4, 0x8c4c40u);
        kit::cone(p.light(), {x, 460}, {x * .5f, 250}, 190, Paint(0xffd080u, .35f));
    }
    for (float x : {-238.f, 238.f}) {
        p.fill(box({x - 20, 240}, {x + 20, 800}), {0xc89078u, 1.6f, .7f, 10});
        p.fill(slab({x - 30, 236}, {x + 30, 262}, 3), {0xe0b090u, 1.5f, .7f, 5});
        kit::flame(p, {x, 392}, 46, kit::Torch);
    }
    kit::curtain(p, {-330, 600}, 110, 350, 0xb02c3cu);
    kit::curtain(p, {330, 600}, -110, 350, 0xb02c3cu);
    kit::sign(p, {0, 446}, 44, kit::Crown);
    kit::rays(p.light(), {0, 446}, 150, 16, Paint(0xffd070u, .3f));
    kit::floor(p, 262, low.y, 0xa06068u);
    stand(p, {0, 238}, 0xe8c8a8u, 0x9c2838u);
}

constexpr Kind things[] = {
    {"victorsGate", gate, Kind::Endless},
    {"victorsMine", mine, Kind::Endless},
    {"victorsThrone", throne, Kind::Endless},
};
} // namespace

FeatureArt VictorsArt() { return {.things = things}; }
