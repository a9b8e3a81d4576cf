// The notice board and what hangs on it: a road at dawn for story quests, the moon for daily ones, and the homelands of
// heroes for their stories.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void questGround(const Thing& t) { // t.number: the kind of quest
    const float h = t.half.y;
    const Path card = slab({-318, 2 - h}, {318, h - 2}, 12);
    const Pen p = t.pen.inside(card);
    const bool daily = t.number == 2;
    const Paint paper = 0xfff8e6u, sky = daily ? 0xa8c4f0u : 0xffc890u;
    p.area(card, along({0, h}, {0, -h}, {sky, mix(sky, white, .6f)}));
    const Vec2 light{daily ? 150.f : 130.f, daily ? h * .3f : -h * .3f};
    if (!daily) p.beams(light, 260, 18, Paint(0xfff0b0u, .8f));
    kit::sun(p, light, daily ? 16 : 26, daily ? kit::moonlight : kit::daylight);
    kit::hills(p, -h * .4f, 12, daily ? 5u : 12u, daily ? 0x8ca8dcu : 0xe8a070u, daily ? 0x6c88c4u : 0xc87858u);
    p.area(card, along({-320, 0}, {320, 0}, {paper, paper, paper.with(.5f), paper.with(.12f), paper.with(.12f)}));
}

void storyGround(const Thing& t) { // a hero's homeland, as if painted on paper
    const float h = t.half.y;
    const Path card = slab({-318, 2 - h}, {318, h - 2}, 12);
    const Pen p = t.pen.inside(card);
    const Paint paper = 0xfff8e6u, sky = hue(t.tone, .3f, .95f), far = hue(t.tone + 20, .35f, .82f),
                near = hue(t.tone + 10, .4f, .68f);
    p.area(card, along({0, h}, {0, -h}, {sky, mix(sky, white, .6f)}));
    kit::sun(p, {150, h * .2f}, 18, kit::daylight);
    kit::hills(p, -h * .05f, 26, t.seed, far, mix(far, white, .2f));
    kit::hills(p, -h * .45f, 14, t.seed / 7, near, mix(near, dark, .1f));
    for (int i = 0; i < 6; ++i)
        kit::tree(p, {96 + 38 * float(i), -h * .5f - 6}, h * .6f, t.seed >> i & 1 ? kit::Fir : kit::Leaves,
            mix(near, dark, .25f));
    p.area(card, along({-320, 0}, {320, 0}, {paper, paper, paper.with(.75f), paper.with(.1f), paper.with(0)}));
}

// The town's notice board, on which the requests for help hang. p: 0, 0 is the middle of the canvas.
struct Board {
    const Thing& scene;
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    static constexpr float eaves = 300, wide = 312; // wide: half its width

    void town() const { // seen on both sides in a wide window
        constexpr float street = -140;
        p.area(kit::whole(p), along({0, 560}, {0, 60}, {0x2a2350u, 0x6c4468u, 0xd8885cu, 0xffc478u}));
        kit::stars(p, 430, 40, 9);
        kit::hills(p, 150, 30, 7, 0x9c6468u, 0x7c5064u);
        kit::sideBySide(p, 640, [&](const Pen& in, int number) {
            for (auto [x, scale] : {std::pair{-250.f, 2.4f}, {20.f, 2}, {250.f, 2.5f}})
                if (number)
                    kit::thing(scene, in, "tavern", {x, street - 10}, scale, hue(x + 330, .42f, .62f),
                        unsigned(x + 400));
        });
        p.area(box(low, {high.x, street}), along({0, street}, {0, low.y}, {0xa07c74u, 0x4c3450u}));
        kit::pool(p.light(), {0, -300}, 1100, Paint(0xffb860u, .5f));
    }
    void boards() const { // they go on below the window
        for (float side : {-1.f, 1.f})
            p.fill(box({side * (wide - 12) - 13, low.y}, {side * (wide - 12) + 13, eaves + 20}), {wood, 1.8f, .8f, 8});
        p.fill(slab({-wide + 4, low.y}, {wide - 4, eaves + 20}, 6), {0x8a5638u, 2, .8f, 12});
        const Path back = slab({-wide + 18, low.y}, {wide - 18, eaves + 10}, 4);
        p.fill(back, {0xc08a5cu, 1.4f, .5f, 18});
        kit::boards(p.inside(back), {-wide, low.y}, {wide, eaves + 10}, 74, 0xb88458u, 8);
        p.area(back, along({0, eaves + 10}, {0, eaves - 90}, {dark.with(.6f), dark.with(0)}));
    }
    void traces() const { // where notes hung, the wood is lighter, and a corner is left under the pin
        Luck next{23};
        for (float y = eaves - 260; y > low.y + 80; y -= 108)
            for (float side : {-1.f, 1.f}) {
                const Vec2 at{side * next(120, 160), y + next(-12, 12)};
                p.fill(box(at - Vec2{next(70, 110), 40}, at + Vec2{next(70, 110), 36}), {Paint(0xe8c090u, .3f), 0, 0});
                const Pen scrap = p.moved(at + Vec2{side * 60, 30}, next(-20, 20));
                scrap.fill({{-16, 9}, {15, 11}, {12, -4}, {3, -13}, {-5, -5}}, {0xf8e8c8u, 1.1f, .4f, 4});
                scrap.fill(oval({0, 4}, 6, 6), {next(0, 1) < .5f ? 0xd8403cu : 0x4878d8u, 1.2f, .8f, 3});
            }
    }
    void roof() const {
        constexpr float ridge = eaves + 74;
        const Path whole{{-wide - 40, eaves}, {-wide + 46, ridge}, {wide - 46, ridge}, {wide + 40, eaves}};
        p.fill(whole, {0xb8483cu, 2, .8f, 14});
        const Pen tiles = p.inside(whole);
        Luck next{5};
        for (int row = 0; row < 4; ++row)
            for (float x = -wide - 40 + (row % 2 ? 16.f : 0.f), y = ridge - 18 - 19 * float(row); x < wide + 40;
                x += 32)
                tiles.fill(slab({x, y}, {x + 31, y + 30}, 9), {mix(0xc8584cu, 0x8c3038u, next(0, .5f)), 1, .7f, 5});
        p.fill(slab({-wide + 40, ridge - 6}, {wide - 40, ridge + 8}, 5), {0x8c3038u, 1.6f, .8f, 5});
    }
    void all() const {
        town();
        boards();
        traces();
        roof();
    }
};

void questBoard(const Thing& t) { Board{t, t.pen}.all(); }
void questNotes(const Thing& t) { Board{t, t.pen.moved({0, 196})}.all(); } // its lower part

constexpr Kind things[] = {
    {"questBoard", questBoard, Kind::Endless},
    {"questNotes", questNotes, Kind::Layer},
    {"storyGround", storyGround, Kind::Whole},
    {"questGround", questGround, Kind::Whole},
};
} // namespace

FeatureArt QuestArt() { return {.things = things}; }
