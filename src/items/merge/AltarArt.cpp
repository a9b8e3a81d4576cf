// The altar where five hero cards become one. Its niches are where the page has its slots. Their light runs to the
// middle, and what is left of it down into the basin of souls.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
constexpr Vec2 heart{0, 150}; // the middle of the wheel, where the new card appears
constexpr float rim = 284, far = 188, ground = -150;
const Paint stone(0x6a74a8u), soul(0x86d0ffu), deep(0x141840u);

struct Altar : kit::Scene {
    void hall() const {
        kit::bricks(p, {left, ground}, {right, top}, 0x343a70u, {heart, 460, 0x6a8ce0u});
        p.area(box({left, 380}, {right, top}), deep.with(.8f), deep.with(0), 380, top);
        kit::floor(p, ground, foot, 0x4a5288u);
        for (float x = 390; x < right + 60; x += 230)
            for (float side : {-1.f, 1.f}) {
                const Pen pillar = p.moved({side * x, ground});
                pillar.fill(box({-34, 0}, {34, top - ground}), {mix(stone, deep, .35f), 1.4f, .8f, 16});
                pillar.fill(slab({-46, -10}, {46, 22}, 4), {stone, 1.4f, .8f, 6});
                kit::banner(pillar, {0, 480}, 44, 190, 0x3f58b8u, kit::Star, kit::Split);
            }
    }
    void wheel() const {
        const Pen q = p.moved(heart);
        q.light().glow({0, 0}, rim * 1.45f, soul.with(.45f));
        q.fill(slab({-150, -330}, {150, -200}, 8), {mix(stone, deep, .3f), 2, .8f, 14}); // it stands on a block
        q.fill(oval({0, 0}, rim, rim), {stone, 2.4f, .9f, 18});
        q.fill(oval({0, 0}, rim - 24, rim - 24), {gold, 1.2f, .9f, 4});
        q.fill(oval({0, 0}, rim - 31, rim - 31), {0x252c66u, 1.2f, 0});
        q.area(oval({0, 0}, rim - 31, rim - 31), outwards({0, 0}, rim - 31, {0x5a8ce8u, 0x2c3a88u, 0x1c2258u}));
        for (int i = 0; i < 30; ++i)
            q.moved({0, 0}, float(i) * 12).fill(oval({0, rim - 12}, 4, 4), {i % 3 ? stone : gold, 1, .9f, 3});
    }
    void streams() const { // from each niche to the middle, and from there into the basin
        const Pen q = p.moved(heart);
        for (int i = 0; i < 5; ++i) {
            const Pen way = q.light().moved({0, 0}, float(i) * 72);
            way.area({{-26, far}, {26, far}, {9, 0}, {-9, 0}}, soul.with(.15f), soul.with(.8f), 0, far);
            for (float y : {62.f, 84.f, 106.f})
                way.fill(star({0, y}, 7, 2, 4), {white.with(.8f), 0, 0});
        }
        q.light().area({{-9, 0}, {9, 0}, {26, -330}, {-26, -330}}, soul.with(.7f), soul.with(.35f), -330, 0);
        q.light().glow({0, 0}, 120, soul);
    }
    void niches() const { // as large as a card
        for (int i = 0; i < 5; ++i) {
            const float turn = float(i) * 1.256637f;
            const Pen q = p.moved(heart + Vec2{std::sin(turn), std::cos(turn)} * far);
            const Path card = slab({-60, -76}, {60, 76}, 13);
            q.fill(card, {mix(stone, white, .2f), 1.8f, .9f, 6}, slab({-52, -68}, {52, 68}, 8));
            q.area(slab({-52, -68}, {52, 68}, 8), along({0, 68}, {0, -68}, {0x10143cu, 0x2a3a88u}));
        }
    }
    void basin() const {
        const Pen q = p.moved({0, -196});
        kit::pool(q, {0, -40}, 320, deep.with(.8f));
        q.light().glow({0, 40}, 150, soul.with(.9f));
        q.fill(curve({{-124, 24}, {-124, 24}, {-104, -20}, {-52, -46}, {52, -46}, {104, -20}, {124, 24}, {124, 24}}),
            {stone, 2, .9f, 16});
        q.fill(slab({-134, 14}, {134, 30}, 7), {gold, 1.6f, .9f, 6});
    }
};

void altar(const Thing& t) {
    const Altar all{t.pen};
    all.hall();
    all.wheel();
    all.streams();
    all.niches();
    all.basin();
}

void souls(const Thing& t) { // crystals in the basin; only what is above its rim can be seen
    constexpr float deep = 30;
    const Pen p = t.pen.inside(box(t.half * -1, t.half)).moved({0, -t.half.y - deep});
    Luck next{8};
    for (int i = 0; i < 9; ++i)
        kit::crystal(p, {-84 + 21 * float(i), next(8, 20)}, next(64, 100), i % 2 ? 0x6cc4ffu : 0xa8b4ffu);
}

constexpr Kind things[] = {
    {"cardAltar", altar, Kind::Endless},
    {"altarSouls", souls, Kind::Layer},
};
} // namespace

FeatureArt AltarArt() { return {.things = things}; }
