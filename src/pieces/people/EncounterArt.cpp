// A piece of road at dusk, on which somebody is met.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void encounter(const Thing& t) {
    const Pen& p = t.pen;
    const float top = t.half.y, foot = -t.half.y, road = foot + 104;
    const Paint night = mix(Paint(0x2a2a66u), t.main, .12f), rose(0xc88ab0u),
                meadow = mix(Paint(0x46788au), t.main, .1f);
    p.area(box({-330, foot}, {330, top + 9}),
        along({0, top}, {0, road}, {night, Paint(0x6a58a0u), rose, Paint(0xf0b898u)}));
    kit::stars(p, road + 90, 26, t.seed, 1.4f);
    kit::sun(p, {36, road + 34}, 34);
    kit::hills(p, road + 34, 26, 5, Paint(0x7c6cacu), Paint(0x9880b4u));
    struct Tree {
        float x, y, size;
    };
    for (auto a : {Tree{-300, 6, 96}, {-252, 14, 76}, {-204, 4, 92}, {-150, 12, 64}, {132, 12, 62}, {186, 5, 88},
             {238, 12, 78}, {292, 4, 100}})
        kit::tree(p, {a.x, road + a.y}, a.size, kit::Fir, mix(Paint(0x35607cu), t.main, .08f), Paint(0xd8b8c8u));
    p.area(curve({{-400, road + 12}, {-160, road + 18}, {60, road + 10}, {400, road + 18}, {400, road + 18},
               {400, foot - 9}, {400, foot - 9}, {-400, foot - 9}, {-400, foot - 9}}),
        along({0, road + 14}, {0, foot}, {meadow, mix(meadow, dark, .2f)}));
    const Paint dust = mix(Paint(0xa890a4u), t.main, .08f);
    p.area(
        curve({{-400, road - 14}, {-120, road - 6}, {140, road - 12}, {400, road - 6}, {400, road - 6}, {400, foot + 8},
            {400, foot + 8}, {120, foot + 2}, {-160, foot + 9}, {-400, foot + 4}, {-400, foot + 4}}),
        along({0, road}, {0, foot}, {mix(dust, white, .12f), mix(dust, dark, .18f)}));
    p.moved({30, road - 40}, 0, {1, .3f}).glow({0, 0}, 190, Paint(0xffe0b0u, .5f));
    Luck next{t.seed};
    for (int i = 0; i < 34; ++i) {
        float y = next(foot + 12, road - 16);
        p.fill(oval({next(-320, 320), y}, next(5, 14), next(1.6f, 3)),
            {mix(dust, i % 2 ? white : dark, .2f).with(.5f), 0, 0});
    }
    for (int i = 0; i < 22; ++i)
        kit::tuft(p, {next(-320, 320), next(road - 4, road + 8)}, 9, mix(meadow, white, .2f));
}

constexpr Kind things[] = {{"encounter", encounter, Kind::Whole}};
} // namespace

FeatureArt EncounterArt() { return {.things = things}; }
