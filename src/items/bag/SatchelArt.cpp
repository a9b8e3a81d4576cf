// The open flap of the bag, seen behind the window, with its shoulder strap; and the puzzles of heroes in it.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <numeric>

namespace {
using namespace ink;

void flap(const Thing& t) { // 640 wide; the window covers its lower part, and less of it while the bag is nearly empty
    const Pen p = t.pen.moved({0, 100});
    constexpr float low = -310;
    const Paint hide(0xb06c40u);
    const Path outer = curve({{-286, low}, {-286, low}, {-286, -120}, {-282, 4}, {-226, 66}, {-120, 84}, {0, 88},
        {120, 84}, {226, 66}, {282, 4}, {286, -120}, {286, low}, {286, low}});
    for (float side : {-1.f, 1.f}) // the shoulder strap
        p.band({{side * 150, 60}, {side * 176, 98}, {side * 182, 140}}, 30, {mix(hide, dark, .3f), 1.6f, .8f, 8});
    p.fill(outer, {hide, 2, .9f, 26});
    p.fill(curve({{-262, low}, {-262, low}, {-262, -120}, {-258, -2}, {-208, 46}, {-112, 62}, {0, 66}, {112, 62},
               {208, 46}, {258, -2}, {262, -120}, {262, low}, {262, low}}),
        {mix(hide, dark, .35f), 1.2f, .5f, 30});
    for (float a = .1f; a < 3.06f; a += .07f) { // the seam
        const Vec2 at{-272 * std::cos(a), -30 + 106 * std::pow(std::sin(a), .62f)};
        p.moved(at, 90 - std::cos(a) * 60).fill(slab({-1.6f, -5}, {1.6f, 5}, 1.5f), {0xf4d8a0u, .7f, .4f, 1});
    }
    for (float side : {-1.f, 1.f}) {
        const Pen buckle = p.moved({side * 160, 66});
        buckle.fill(slab({-21, -14}, {21, 14}, 4), {gold, 1.4f, .9f, 5}, slab({-13, -7}, {13, 7}, 2));
        buckle.fill(slab({-2, -15}, {2, 9}, 1.5f), {0xffe8a8u, 1, .8f, 2});
    }
}

// --- the puzzle of a hero ---

void puzzle(const Thing& t) { // its frame, and the picture behind the hero
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 3;
    p.fill(slab({-w, -h}, {w, h}, 12), {0xc88a50u, 1.8f, .9f, 8});
    const Pen in = p.inside(slab({10 - w, 10 - h}, {w - 10, h - 10}, 5));
    in.area(box({-w, -h}, {w, h}), along({0, h}, {0, -h * .4f}, {0x6a8ce0u, 0xf0a8a0u, 0xffe0a0u}));
    in.light().beams({0, -h * .3f}, w, 24, Paint(0xffe8a8u, .5f));
    kit::sun(in, {0, -h * .25f}, h * .62f);
    kit::hills(in, -h * .3f, 14, 5, 0x6cb070u, 0x3f8860u);
    kit::grass(in, {-w, -h + 8}, {w, -h + 8}, 16, 0x8cc870u);
}

std::vector<int> shuffled(int count) { // always in the same way, so that a piece stays where it lies
    std::vector<int> all(static_cast<size_t>(count));
    std::iota(all.begin(), all.end(), 0);
    Luck next{12};
    for (size_t i = all.size() - 1; i > 0; --i)
        std::swap(all[i], all[size_t(next(0, float(i) + .99f))]);
    return all;
}

void gaps(const Thing& t) { // backs of the missing pieces, and seams between the others; number: percent that are there
    constexpr int across = 10, down = 5;
    constexpr float frame = 13, knob = 9;
    const Vec2 size{(t.half.x - frame) * 2 / across, (t.half.y - frame) * 2 / down};
    const std::vector<int> order = shuffled(across * down);
    const size_t found = order.size() * size_t(std::clamp(t.number, 0, 100)) / 100;
    for (size_t i = 0; i < order.size(); ++i) {
        const int column = order[i] % across, row = order[i] / across;
        const Pen p =
            t.pen.moved({size.x * (float(column) - (across - 1) / 2.f), size.y * (float(row) - (down - 1) / 2.f)});
        const Paint back((column + row) % 2 ? 0x8a5c3cu : 0x9c6a44u);
        auto part = [&](Vec2 at, Vec2 half, float round) {
            const Path outline = slab(at - half, at + half, round);
            const Vec2 inner = half - Vec2{1, 1};
            if (i < found)
                p.fill(outline, {dark.with(.2f), 0, 0}, slab(at - inner, at + inner, round - 1));
            else
                p.fill(outline, {back, 1, .6f, 6});
        };
        part({0, 0}, size * .5f, 3);
        if (column + 1 < across) part({size.x / 2, 0}, {knob, knob}, knob);
        if (row + 1 < down) part({0, size.y / 2}, {knob, knob}, knob);
    }
}

constexpr Kind things[] = {
    {"bagFlap", flap, Kind::Layer},
    {"puzzle", puzzle, Kind::Layer},
    {"puzzleGaps", gaps, Kind::Layer},
};
} // namespace

FeatureArt SatchelArt() { return {.things = things}; }
