// Soldiers who salute, as the background for the laurel of a grade.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void salute(const Thing& t) { // 640 wide, visible from y -150 to 150
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    p.area(kit::whole(p), along({0, 150}, {0, -90}, {0x2c2c70u, 0x7c4c90u, 0xe88078u, 0xffc890u}));
    kit::stars(p, 40, 40, 6);
    kit::rays(p, {0, -60}, 420, 18, Paint(0xffe0a0u, .2f));
    kit::hills(p, -56, 14, 6, 0x8c5880u, 0x5c4474u);
    kit::castle(p, {-226, -58}, 70, 0x744c80u, 6);
    kit::castle(p, {226, -58}, 70, 0x744c80u, 9);
    p.area(box(low, {high.x, -78}), along({0, -78}, {0, -150}, {0x7c6488u, 0x483c60u}));
    for (float side : {-1.f, 1.f}) {
        for (auto [x, high2, cloth] : {std::tuple{274.f, 126.f, 0xd84c44u}, {196.f, 104.f, 0xf0b848u}}) {
            p.fill(plank({side * x, -110}, {side * x, high2 - 4}, 7, 5), {wood, 1.3f, .7f, 3});
            kit::banner(p, {side * x, high2}, 58, 112, cloth, kit::Star, kit::Split);
        }
        kit::crowd(p, {side * 308, -112}, {side * 116, -112}, 62, 6, side > 0 ? 4 : 9, 0xc85048u);
    }
}

constexpr Kind things[] = {{"salute", salute, Kind::Endless}};
} // namespace

FeatureArt SaluteArt() { return {.things = things}; }
