// The mountain on the page of targets: the summit above a sea of clouds, and the slope below it.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint snow(0xf4f8ffu), night(0x34406cu);

struct Summit { // the awning of the booth covers the upper 240 units
    Pen p;
    Vec2 top{6, p.high().y - 328}; // somebody waits here

    void sky() const {
        const float high = p.high().y;
        p.area(kit::whole(p), along({0, high - 230}, {0, high - 480}, {0x3f8adcu, 0x98d4f4u, 0xfff0d8u, 0xe8e4f4u}));
        const Vec2 sun = top + Vec2{0, 34};
        kit::rays(p, sun, 420, 18, Paint(0xfff0b0u, .3f));
        kit::sun(p, sun, 54, kit::daylight);
        kit::cloud(p, {-292, high - 300}, 90, white.with(.8f));
    }
    void ranges() const { // below the clouds, on both sides of the mountain
        kit::hills(p, top.y - 170, 60, 5, 0xc4d4f0u, 0xa8bce4u);
        kit::hills(p, top.y - 290, 50, 8, 0x98b4dcu, 0x7ca4c0u);
        kit::hills(p, top.y - 420, 30, 3, 0x70a8a0u, 0x4c8c74u);
    }
    void peak() const {
        const Pen here = p.moved(top);
        here.fill(curve({{-34, 1}, {-14, 4}, {18, 3}, {36, 0}, {52, -16}, {74, -24}, {104, -52}, {190, -90}, {190, -90},
                      {-190, -90}, {-190, -90}, {-112, -54}, {-76, -28}, {-54, -18}}),
            {snow, 1.5f, .5f, 14});
        here.area({{30, 0}, {22, -20}, {40, -34}, {30, -90}, {190, -90}, {104, -52}, {74, -24}, {52, -16}},
            Paint(0x8ca4dcu, .5f), Paint(0x8ca4dcu, .3f), -90, 0);
        here.fill(plank({50, -14}, {50, 74}, 5, 4), {wood, 1.1f, .6f, 2}); // the dawn's banner
        here.fill(curve({{52, 73}, {52, 73}, {68, 76}, {86, 70}, {98, 72}, {98, 72}, {90, 56}, {96, 40}, {96, 40},
                      {80, 38}, {66, 43}, {52, 40}, {52, 40}}),
            {0x3f66d8u, 1.3f, .7f, 6});
        kit::sign(here, {72, 57}, 11, kit::Sun);
    }
};

void summit(const Thing& t) {
    const Summit all{t.pen};
    all.sky();
    all.ranges();
    all.peak();
}

void mist(const Thing& t) { // a sea of clouds, behind which the road goes on to the summit
    const Pen& p = t.pen;
    for (float x = p.low().x - 20; x < p.high().x + 40; x += 52)
        kit::cloud(p, {x, -2 + 6 * std::sin(x)}, 118, Paint(0xdce6fau));
    for (float x = p.low().x; x < p.high().x + 40; x += 70)
        kit::cloud(p, {x, -16 + 5 * std::sin(2 * x)}, 132, white);
}

// The slope: depths are counted from the clouds down.
struct Slope {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    float length = high.y - low.y;
    Vec2 at(float x, float deep) const { return {x, high.y - deep}; }
    static float edge(float deep, float side) { // of the mountain, from its middle
        return 150 + 21 * std::sqrt(deep) + 9 * std::sin(deep * .045f + side) + 5 * std::sin(deep * .13f - side);
    }
    static float crest(float deep) { // between the lit side and the one in the shade
        return 20 + 44 * std::sin(deep * .011f) + 14 * std::sin(deep * .05f);
    }
    Path outline(float way) const { // down one edge; and back up the other, or up the crest for the shady side alone
        Path out;
        for (float deep = 0; deep <= length; deep += 14)
            out.push_back(at(edge(deep, 1), deep));
        for (float deep = length; deep >= 0; deep -= 14)
            out.push_back(at(way < 0 ? -edge(deep, -1) : crest(deep), deep));
        return out;
    }
    void body() const {
        const Path all = outline(-1);
        p.fill(all, {0x7488bcu, 1.5f, 0});
        p.area(all,
            along(at(0, 0), at(0, 900), {0xb4c8f0u, 0x8ca0d4u, 0x7488bcu, 0x6488a0u, 0x58987cu, 0x549868u, 0x488c60u}));
        p.area(outline(1), night.with(.26f), night.with(.16f), low.y, high.y);
    }
    void ribs() const { // smaller crests run down on both sides
        Luck next{21};
        for (float deep = 40; deep < length; deep += 74)
            for (float way : {-1.f, 1.f}) {
                const float x = way * next(40, edge(deep, way) * .9f), w = next(40, 80), h = next(90, 170);
                p.area({at(x, deep), at(x + w * .2f, deep + h * .5f), at(x + w * .1f, deep + h),
                           at(x + w, deep + h * .8f)},
                    night.with(.02f), night.with(.2f), high.y - deep - h, high.y - deep);
                p.area({at(x, deep), at(x + w * .2f, deep + h * .5f), at(x + w * .1f, deep + h),
                           at(x - w * .6f, deep + h * .9f)},
                    white.with(.02f), white.with(.16f), high.y - deep - h, high.y - deep);
            }
    }
    void snowfields() const { // the first one lies below the clouds, the others in hollows
        Luck next{8};
        Path first{at(-260, -20), at(260, -20)};
        for (float x = 250; x >= -250; x -= 25)
            first.push_back(at(x, 34 + next(-12, 16) + (int(x) / 25 % 2 ? 24.f : 0.f) - std::abs(x) * .06f));
        p.fill(curve(first), {snow, 1, .4f, 8});
        for (int i = 0; i < 11; ++i) {
            const float deep = next(80, 330), x = next(-.9f, .9f) * edge(deep, 0);
            p.fill(kit::leafy(at(x, deep), next(20, 46), next(4, 9), unsigned(i), 9), {snow.with(.6f), 0, 0});
        }
    }
    void ground() const { // stones, and grass where it is warm enough
        Luck next{31};
        for (int i = 0; i < int(.24f * (high.x - low.x)); ++i) {
            const float deep = next(180, length), x = next(low.x, high.x);
            if (std::abs(x) > edge(deep, 0) - 20) continue;
            if (deep < 420 + next(-90, 90))
                p.fill(kit::leafy(at(x, deep), next(4, 11), next(3, 6), unsigned(i), 7), {0x8c9cc4u, .8f, .6f, 4});
            else if (i % 5)
                kit::tuft(p, at(x, deep), next(7, 13), mix(Paint(0x4c9058u), Paint(0xa8d878u), next(0, 1)));
            else
                p.fill(oval(at(x, deep), 3.4f, 3), {i % 2 ? 0xfff4d0u : 0xffb8c0u, .5f, .4f, 1});
        }
    }
    void woods() const { // beside the road, in a wide window
        Luck next{12};
        for (float deep = 250; deep < length + 40; deep += 27)
            for (float way : {-1.f, 1.f})
                for (float x = 352 + next(0, 40); x < std::min(edge(deep, way) - 24, high.x + 30); x += next(46, 120))
                    kit::tree(p, at(way * x, deep + next(-8, 8)), next(46, 74), kit::Fir,
                        mix(Paint(0x6ca8a0u), Paint(0x3c7c5cu), kit::smooth(250, 700, deep)));
    }
};

void slope(const Thing& t) {
    const Slope all{t.pen};
    all.body();
    all.ribs();
    all.snowfields();
    all.ground();
    all.woods();
}

constexpr Kind things[] = {{"summit", summit, Kind::Endless}, {"summitMist", mist, Kind::Layer, true},
    {"summitSlope", slope, Kind::Layer}};
} // namespace

FeatureArt SummitArt() { return {.things = things}; }
