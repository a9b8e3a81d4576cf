// The evening on which a hero stands on the stage of the town, seen from behind the stage: all who like them have come
// and hold up what they want to say.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint lampLight(0xffc878u), sheet(0xfff6e2u), heartRed(0xf0485au);

// --- the square ---

enum Head { Tail, Ears, Hat, Bare, Heads = 6 }; // half of all have nothing on it

void listener(const Pen& p, Paint color, Luck& next) { // from the waist up; the head is one unit wide
    const Paint head = mix(color, lampLight, next(.08f, .24f)), hair = mix(color, dark, next(.15f, .4f));
    const int kind = int(next(0, Heads));
    for (float side : {-1.f, 1.f}) // arms in the air
        if (next(0, 1) < .3f)
            p.fill(limb({side * .4f, .1f}, {side * next(.5f, .9f), next(.8f, 1.3f)}, .22f, .18f), {color, 0, 0});
    p.fill(slab({-.46f, -.9f}, {.46f, .26f}, .3f), {color, 0, 0});
    if (kind == Tail) p.fill(curve({{.2f, .9f}, {.8f, .7f}, {.7f, -.2f}, {.4f, .2f}}), {hair, 0, 0});
    p.fill(oval({0, .58f}, .5f, .48f), {hair, 0, 0});
    p.fill(oval({next(-.06f, .06f), .5f}, .4f, .34f), {head, 0, 0});
    if (kind == Ears)
        for (float side : {-1.f, 1.f})
            p.fill({{side * .48f, .7f}, {side * .46f, 1.3f}, {side * .08f, 1}}, {hair, 0, 0});
    if (kind == Hat) p.fill({{-.74f, .74f}, {.74f, .74f}, {.3f, .9f}, {.12f, 1.6f}, {-.3f, .9f}}, {hair, 0, 0});
}

void smile(const Pen& p, Paint color) {
    for (float side : {-1.f, 1.f})
        p.stroke({{side * .24f, .5f}, {side * .17f, .57f}, {side * .1f, .5f}}, .05f, color);
    p.fill(curve({{-.12f, .38f}, {-.12f, .38f}, {0, .4f}, {.12f, .38f}, {.12f, .38f}, {0, .24f}}), {color, 0, 0});
}

void brought(const Pen& p, float high, Paint color, Luck& next) { // a light, or a flag in one of many colours
    if (next(0, 1) < .6f) {
        p.light().glow({0, high}, 2.2f, lampLight.with(.6f));
        p.fill(oval({0, high}, .15f, .21f), {0xfff0c0u, 0, 0});
        return;
    }
    const Paint cloth = mix(hue(next(0, 360), .6f, .8f), color, .5f);
    p.stroke({{0, 0}, {0, high + .8f}}, .09f, mix(color, lampLight, .3f));
    p.fill(curve({{0, high + .8f}, {0, high + .8f}, {.6f, high + .9f}, {1.3f, high + .7f}, {1.3f, high + .7f},
               {1.1f, high + .4f}, {1.3f, high}, {1.3f, high}, {.6f, high + .2f}, {0, high}, {0, high}}),
        {cloth, 0, 0});
}

void fanSquare(const Thing& t) { // the list covers its middle
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    const float far = high.y - 170;
    p.area(kit::whole(p), along({0, high.y}, {0, far}, {0x2c2a6cu, 0x6a4490u, 0xd8708cu, 0xffb888u}));
    kit::stars(p, far + 70, 40, 5);
    kit::hills(p, far + 16, 18, 4, 0x7a4c90u, 0x4c3474u);
    kit::castle(p, {-120, far + 14}, 84, 0x64428cu, 8);
    p.area(box(low, {high.x, far}), along({0, far}, {0, low.y}, {0x6c4484u, 0x46306cu, 0x2a2050u}));
    Luck next{12};
    for (float y = far - 8, size = 15; y > low.y; y -= size * 1.3f, size *= 1.07f) {
        const float near = kit::smooth(far, far - 700, y);
        for (float x = low.x + next(0, size); x < high.x + size; x += size * next(1.2f, 1.7f)) {
            const Pen one = p.moved({x, y + next(-.3f, .3f) * size}, next(-9, 9), {size, size});
            const Paint color = mix(Paint(0x74508cu), hue(next(235, 310), .5f, .38f), near * next(.6f, 1));
            listener(one, color, next);
            constexpr float seen = 22; // smaller faces are too far away
            if (size > seen) smile(one, mix(color, dark, .4f));
            if (next(0, 1) < .1f) brought(one, next(1, 2.4f), color, next);
        }
    }
}

// --- the stage ---

void fanStage(const Thing& t) { // its far edge with the lamps is above
    const Pen& p = t.pen;
    const float w = t.half.x + 9, top = t.half.y - 50, low = -t.half.y;
    for (float x = 0; x < w + 40; x += 80) // their light reaches the first rows
        for (float side : {-1.f, 1.f})
            p.glow({side * (x + 40), top}, 66, lampLight.with(.3f));
    p.area(box({-w, low}, {w, top}), along({0, top}, {0, low}, {0xb87850u, 0x8c5444u, 0x54303cu}));
    for (float x = 0; x < w; x += 44) // boards run towards the edge
        for (float side : {-1.f, 1.f})
            p.stroke({{side * x, top}, {side * x * 1.35f, low}}, 2, dark.with(.3f));
    p.moved({0, low + 100}, 0, {1, .3f}).glow({0, 0}, 330, Paint(0xffdc98u, .5f));
    p.fill(box({-w, top - 5}, {w, top + 9}), {0xd89a64u, 1.6f, .8f, 5});
    for (float x = 40; x < w; x += 80)
        for (float side : {-1.f, 1.f}) { // a shell behind each lamp
            const Pen lamp = p.moved({side * x, top + 2});
            lamp.fill(curve({{-15, 0}, {-15, 0}, {-14, 14}, {0, 22}, {14, 14}, {15, 0}, {15, 0}}),
                {gold, 1.4f, .8f, 7});
            for (float fold : {-7.f, 0.f, 7.f})
                lamp.stroke({{fold * .4f, 2}, {fold, 17}}, 1.3f, dark.with(.3f));
        }
}

void fanBoard(const Thing& t) { // on it stands who is on the stage
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    for (float side : {-1.f, 1.f})
        p.fill(plank({side * (w - 34), -h + 20}, {side * (w - 16), -h - 2}, 10, 9), {wood, 1.4f, .6f, 4});
    p.fill(slab({-w, 12 - h}, {w, h}, 14), {0x9c6440u, 1.8f, .8f, 7});
    p.fill(slab({9 - w, 21 - h}, {w - 9, h - 9}, 8), {sheet, 1, .3f, 10});
}

// --- what people hold up ---

void heldUp(const Thing& t, bool own) { // number: the quality of its rim
    const Pen& p = t.pen;
    constexpr float pole = 12;
    const float w = t.half.x - 4, high = t.half.y - 4, low = pole - high;
    const Paint rim = qualityOf(std::max(t.number, 1));
    for (float x : {-w * .6f, w * .6f})
        p.fill(box({x - 6, -t.half.y - 9}, {x + 6, low + 9}), {0xb07c50u, 1.4f, .7f, 4});
    p.fill(slab({-w, low}, {w, high}, 16), {mix(rim, sheet, .1f), 1.8f, .8f, 6});
    const Path paper = slab({7 - w, low + 7}, {w - 7, high - 7}, 10);
    p.fill(paper, {own ? Paint(0xffdc78u) : sheet, .8f, .3f, 12});
    if (own) p.inside(paper).beams({0, 0}, w * 1.2f, 18, Paint(0xfff4c0u, .6f));
}
void fanSign(const Thing& t) { heldUp(t, false); }
void fanSignOwn(const Thing& t) { heldUp(t, true); }

void fanHeart(const Thing& t) { // a cushion with room for a number
    const Pen& p = t.pen;
    p.fill(curve({{0, -43}, {0, -43}, {-38, -8}, {-46, 16}, {-26, 38}, {0, 25}, {0, 25}, {26, 38}, {46, 16}, {38, -8}}),
        {heartRed, 2, .9f, 20});
    p.fill(oval({-29, 21}, 6, 10, -40), {white.with(.7f), 0, 0});
}

constexpr Kind things[] = {
    {"fanSquare", fanSquare, Kind::Endless},
    {"fanStage", fanStage, Kind::Layer},
    {"fanBoard", fanBoard, Kind::Layer},
    {"fanSign", fanSign, Kind::Layer},
    {"fanSignOwn", fanSignOwn, Kind::Layer},
    {"fanHeart", fanHeart},
};
} // namespace

FeatureArt FansArt() { return {.things = things}; }
