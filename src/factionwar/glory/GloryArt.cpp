// The badges for the grades of glory: five kinds, each with one to three stars.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void grade(const Thing& t) {
    const Pen& p = t.pen;
    const int number = std::clamp(t.number, 1, 15) - 1, kind = number / 3, stars = number % 3 + 1;
    static constexpr unsigned metals[] = {0xb08058, 0xc4ccdc, 0xf0c45c, 0x8cc8f4, 0xf08a5c};
    static constexpr unsigned fields[] = {0x6a4a3c, 0x3f5c8c, 0x8c3a44, 0x3c4aa0, 0x7a2a6c};
    static constexpr kit::Sign signs[] = {kit::Star, kit::Sun, kit::Flame, kit::Moon, kit::Crown};
    const Paint metal(metals[kind]);
    if (kind > 1) kit::wings(p, {0, -2}, kind > 3 ? 92 : 78, metal, .7f);
    if (kind > 2) p.light().glow({0, 4}, 46, metal.with(.5f));
    kit::shield(p, {0, 4}, 62, Paint(fields[kind]), signs[kind]);
    for (int i = 0; i < stars; ++i) {
        const float x = (float(i) - float(stars - 1) / 2) * 20;
        p.fill(star({x, -36 + std::abs(x) * .16f}, 11, 5, 5), {0xffe690u, 1.1f, .8f, 3});
    }
}

void laurel(const Thing& t) {
    for (float side : {-1.f, 1.f}) {
        for (int i = 0; i < 7; ++i) {
            const float a = (-62 + 21 * float(i)) / 57.3f;
            const Vec2 at{side * std::cos(a) * 42, std::sin(a) * 42};
            t.pen.moved(at, side * (-40 + 24 * float(i)))
                .fill(curve({{0, -9}, {0, -9}, {5, 0}, {0, 10}, {0, 10}, {-5, 0}}), {0x8cc06au, .9f, .8f, 4});
        }
    }
}

constexpr Kind things[] = {{"gloryGrade", grade}, {"gloryLaurel", laurel}};
} // namespace

FeatureArt GloryArt() { return {.things = things}; }
