// The ford on the page of the seven gifts: a river at dawn with a stone for each day.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
constexpr float far = 128, near = -492; // the two banks
const Paint deep(0x1c5490u), shallow(0x7cd0d8u), grass(0x5ca060u);

void ripples(const Pen& p, Vec2 low, Vec2 high, int many, unsigned seed) {
    Luck next{seed};
    for (int i = 0; i < many; ++i) {
        const Vec2 at{next(low.x, high.x), next(low.y, high.y)};
        p.fill(oval(at, next(9, 30), 1.3f), {white.with(next(.12f, .5f)), 0, 0});
    }
}

struct Ford {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    static constexpr Vec2 sun{62, 222}; // behind the hero who waits there

    void dawn() const { // the awning of the booth covers everything above y 328
        p.area(kit::whole(p), along({0, 340}, {0, far}, {0x6c7cc8u, 0xf0a890u, 0xffe8b0u}));
        kit::sun(p, sun, 58, kit::daylight);
        p.light().beams(sun, 300, 18, Paint(0xffd890u, .3f));
        kit::hills(p, 196, 20, 5, 0xa890b0u, 0x7c9c90u);
        kit::sideBySide(p, 640, [](const Pen& in, int) {
            for (float x : {-296.f, -236.f, -176.f, 190.f, 246.f, 304.f})
                kit::tree(in, {x, 160 + 6 * std::sin(x)}, 104, kit::Leaves, x < 0 ? 0x6ca860u : 0x8cb85cu);
        });
    }
    void farBank() const { // a meadow with flowers, through which the road goes on
        constexpr float back = 172, road = 150;
        p.area(box({low.x, far - 60}, {high.x, back}), along({0, back}, {0, far - 10}, {0xa8d478u, grass}));
        p.area({{40, back}, {84, back}, {road, far - 20}, {-road, far - 20}}, 0xf4dca0u, 0xe0b878u, far, back);
        Luck next{4};
        for (int i = 0; i < kit::many(p, 60); ++i) {
            const Vec2 at{next(low.x, high.x), next(far - 8, back - 8)};
            if (std::abs(at.x) < road) continue;
            if (i % 3)
                kit::tuft(p, at, next(8, 15), mix(grass, 0xd0e890u, next(0, 1)));
            else
                p.fill(oval(at, 3.4f, 3), {i % 2 ? 0xfff4d0u : 0xffb0b8u, .5f, .4f, 1});
        }
        p.fill(box({low.x, far - 62}, {high.x, far - 14}), {0x94745cu, 1.4f, .6f, 9}); // its edge
    }
    void river() const {
        p.area(box(low, {high.x, far - 30}), along({0, far - 30}, {0, near}, {shallow, 0x3c98b8u, deep}));
        p.light().moved({30, far - 50}, 0, {.45f, 1.2f}).glow({0, 0}, 380, Paint(0xffd890u, .6f)); // the sun in it
        ripples(p, {low.x, near}, {high.x, far - 40}, kit::many(p, 130), 12);
    }
    void nearBank() const {
        p.area(box(low, {high.x, near + 8}), along({0, near + 8}, {0, low.y}, {0x4c9058u, 0x1c4c48u}));
        kit::grass(p, {low.x, near}, {high.x, near}, 26, 0x58a05cu);
        kit::sideBySide(p, 640, [](const Pen& in, int) {
            for (float x : {-300.f, -276.f, 262.f, 284.f, 306.f}) { // reeds
                const float top = near + 56 + 8 * std::sin(x);
                in.stroke({{x, near - 10}, {x + 3, top}}, 3, 0x4c8850u);
                in.fill(slab({x - 1, top - 12}, {x + 8, top + 18}, 4), {0x8a5a3au, 1, .7f, 3});
            }
        });
    }
};

void ford(const Thing& t) {
    const Ford all{t.pen};
    all.dawn();
    all.farBank();
    all.river();
    all.nearBank();
}

void stone(const Thing& t) { // number: 0 below the water, 1 above
    const float w = t.half.x - 12, top = t.half.y - 20, foot = 14 - t.half.y;
    const bool dry = t.number > 0;
    const Pen& p = t.pen;
    const Paint body = dry ? Paint(0x8c90b0u) : Paint(0x2c6c9cu);
    p.moved({0, foot}, 0, {1, .16f}).fill(oval({0, 0}, w + 10, w * .6f), {white.with(dry ? .5f : .16f), 0, 0});
    const Path side = curve({{-w, top - 26}, {-w, top - 26}, {-w + 8, foot + 16}, {-w * .72f, foot}, {0, foot - 5},
        {w * .74f, foot + 1}, {w - 10, foot + 18}, {w, top - 26}, {w, top - 26}});
    p.fill(side, {body, dry ? 1.8f : .6f, dry ? .8f : .3f, 14});
    for (float x : {-.86f, -.12f, .8f}) // cracks
        p.stroke({{x * w, top - 44}, {x * w + 5, top - 60}, {x * w - 3, foot + 16}}, 2, dark.with(dry ? .28f : .12f));
    const Path above = curve({{-w, top - 26}, {-w * .82f, top - 5}, {-w * .3f, top}, {w * .34f, top - 1},
        {w * .84f, top - 6}, {w, top - 26}, {w * .74f, top - 44}, {0, top - 50}, {-w * .76f, top - 43}});
    p.fill(above, {mix(body, white, dry ? .45f : .14f), dry ? 1.3f : .5f, .5f, 12});
    if (!dry) return ripples(p, {-w + 26, foot + 4}, {w - 26, top - 8}, 16, 5);
    Luck next{9};
    for (int i = 0; i < 16; ++i) // moss at its edge
        kit::tuft(p, {(i % 2 ? 1.f : -1.f) * w * next(.76f, .97f), top - next(20, 36)}, next(7, 12), 0x6cb068u);
}

constexpr Kind things[] = {{"ford", ford, Kind::Endless}, {"fordStone", stone, Kind::Layer}};
} // namespace

FeatureArt FordArt() { return {.things = things}; }
