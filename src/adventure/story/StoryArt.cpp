// Signs of the tutorial, and the card and table of conversations.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
using kit::smooth;

Path ring(Vec2 at, float rx, float ry) { // has enough points to look round at large sizes
    Path out;
    for (int i = 0; i < 90; ++i) {
        const float a = float(i) * 6.283185f / 90;
        out.push_back(at + Vec2{rx * std::cos(a), ry * std::sin(a)});
    }
    return out;
}

Path sheet(Vec2 low, Vec2 high, float r) { // a box whose corners look round at large sizes
    Path out;
    constexpr Vec2 sides[] = {{1, 1}, {-1, 1}, {-1, -1}, {1, -1}};
    for (int c = 0; c < 4; ++c) {
        const Vec2 middle{sides[c].x > 0 ? high.x - r : low.x + r, sides[c].y > 0 ? high.y - r : low.y + r};
        for (int i = 0; i <= 14; ++i) {
            const float a = (float(c) + float(i) / 14) * 1.570796f;
            out.push_back(middle + Vec2{std::cos(a), std::sin(a)} * r);
        }
    }
    return out;
}

// Draws in units of the canvas, whatever the picture's proportions.
struct Sheet {
    Pen p;
    Vec2 half;
    Sheet(const Thing& t, float high) : p(t.pen), half(t.half) {
        const float by = 2 * t.half.y / high;
        p = t.pen.moved({0, 0}, 0, {by, by});
        half = t.half * (1 / by);
    }
};

// --- the tutorial ---

void halo(const Thing& t) { // light around a button; the picture is 74 units larger than the button on each side
    const float unit = t.side / (2 * std::min(t.half.x, t.half.y)); // size of a canvas unit
    const Vec2 half = t.half * unit;
    constexpr float beside = 88, glows = 70;
    t.pen.area(box(t.half * -1, t.half), [=](Vec2 on) {
        const Vec2 at = on * unit;
        const float dx = std::max(0.f, std::abs(at.x) - half.x + beside);
        const float dy = std::max(0.f, std::abs(at.y) - half.y + beside);
        const float d = std::hypot(dx, dy) - 14, in = smooth(glows, 0, d), ring = smooth(3.2f, 1.4f, std::abs(d - 10));
        const float wide = smooth(2.4f, .8f, std::abs(d - 22)) * .45f;
        return mix(Paint(0xffa838u), Paint(0xfff2c0u), std::max(in * in, ring))
            .with(std::clamp(in * in * .8f + ring * .9f + wide, 0.f, 1.f));
    });
}

void hand(const Thing& t) { // points down; the fingertip is at 0, -46
    const Pen p = t.pen.moved({0, -22}, -16, {.76f, .76f}).moved({0, 46});
    const Paint glove(0xfffaf0u), shade(0xe8d6d8u);
    p.fill(curve({{-17, 26}, {-17, 26}, {-20, 38}, {-20, 38}, {22, 38}, {22, 38}, {21, 26}, {21, 26}}),
        {0x3f62d0u, 2, .9f, 10}); // sleeve
    p.fill(slab({-20, 22}, {24, 31}, 4), {0xffd468u, 1.8f, .9f, 4});
    p.fill(curve({{-17, 24}, {-20, 10}, {-17, -6}, {-8, -13}, {10, -13}, {25, -6}, {27, 10}, {22, 24}}),
        {glove, 2, .8f, 14}); // back of the hand
    for (Vec2 knuckle : {Vec2{24, -3}, {15, -9}, {5, -12}})
        p.fill(limb(knuckle + Vec2{-1, 9}, knuckle + Vec2{-2, -2}, 6.4f, 6),
            {mix(glove, shade, knuckle.x > 20 ? .5f : .2f), 1.7f, .8f, 7});
    p.fill(limb({-7, 4}, {-1.5f, -39}, 8.2f, 6.6f), {glove, 2, .8f, 8}); // the finger
    p.fill(slab({-14.4f, -2}, {.4f, 10}, 5), {glove, 0, 0});
    p.fill(limb({-14, 12}, {-21, -6}, 6.2f, 5.4f), {glove, 1.8f, .8f, 7}); // thumb
    p.fill(slab({-17, 6}, {-6, 18}, 5), {glove, 0, 0});
    p.stroke({{2, 16}, {4, 6}}, 1.6f, dark.with(.22f));
    p.stroke({{10, 17}, {13, 8}}, 1.6f, dark.with(.22f));
}

void knock(const Thing& t) { // rings that spread from a touch
    const Pen p = t.pen.moved({0, 0}, 0, {1, .36f});
    p.fill(ring({0, 0}, 46, 46), {Paint(0xfffdf0u, .75f), 0, 0}, ring({0, 0}, 43, 43));
    p.fill(ring({0, 0}, 30, 30), {Paint(0xfffdf0u), 0, 0}, ring({0, 0}, 26, 26));
}

void medal(const Thing& t) { // frame of the tutorial's speaker, who is larger than it
    const Pen& p = t.pen;
    p.fill(ring({0, -2}, 49, 49), {Paint(0x06081cu, .5f), 0, 0});
    p.fill(ring({0, 0}, 47, 47), {0xffd878u, 1.4f, .9f, 5});
    p.fill(ring({0, 0}, 41.5f, 41.5f), {0x3a4aa8u, 1, 0});
    p.glow({0, -10}, 44, Paint(0xffc890u, .95f));
    for (int i = 0; i < 9; ++i)
        p.moved({0, -16}, float(i) * 22.5f - 90)
            .fill({{-3.4f, 12}, {0, 39}, {3.4f, 12}}, {Paint(0xffe8b0u, .35f), 0, 0});
}

void bubble(const Thing& t) { // a speech balloon; its tail points to the left
    const Sheet s(t, 104);
    const Pen& p = s.p;
    const float w = s.half.x - 5, h = s.half.y - 5;
    p.fill(sheet({-w + 22, -h - 4}, {w, h - 5}, 26), {Paint(0x06081cu, .5f), 0, 0});
    p.fill(sheet({-w + 22, -h}, {w, h}, 26), {0xffd878u, 1.2f, 0});
    p.fill({{-w + 26, 14}, {-w - 2, -8}, {-w + 26, -16}}, {0xffd878u, 1.2f, 0});
    p.area(sheet({-w + 26, -h + 4}, {w - 4, h - 4}, 22), white, Paint(0xfff0d4u), -h, h);
    p.fill({{-w + 30, 9}, {-w + 7, -7}, {-w + 30, -12}}, {0xfffaf0u, 0, 0});
}

// --- conversations ---

float brink(float x) { return -226 + 16 * (1 - (x / 320) * (x / 320)); }

void table(const Thing& t) { // the table with the text, in front of the scene; t.number: raises it
    const Pen p = t.pen.moved({0, float(std::max(t.number, 0))});
    const float end = std::max(700.f, t.half.x + 20);
    auto edge = [end](float up) {
        Path out{{-end, -1000}};
        for (float x = -end; x <= end; x += 20)
            out.push_back({x, brink(std::clamp(x, -400.f, 400.f)) + up});
        out.push_back({end, -1000});
        return out;
    };
    for (float k = 0; k < 8; ++k)
        p.fill(edge(6 + 3 * k), {Paint(0x0a0c24u, .09f), 0, 0});
    p.area(edge(5), Paint(0xffe7a8u), Paint(0xa87434u), -250, -205);
    p.area(edge(0), along({0, -210}, {0, -568}, {0x464886u, 0x171a3eu}));
}

void card(const Thing& t) { // the card with the text; its tail points to the speaker on the right
    const Sheet s(t, 196);
    const Pen& p = s.p;
    const float w = s.half.x - 6, h = s.half.y - 4, low = -h + 8, high = h - 40;
    p.fill(sheet({-w, low - 6}, {w, high - 6}, 24), {Paint(0x0a0c24u, .5f), 0, 0});
    p.fill(sheet({-w, low}, {w, high}, 24), {0xe0b869u, 1, 0});
    p.fill({{w - 186, high - 3}, {w - 122, h + 2}, {w - 140, high - 3}}, {0xe0b869u, 1, 0});
    p.area(sheet({-w + 3.5f, low + 3.5f}, {w - 3.5f, high - 3.5f}, 21), Paint(0xfffaf0u), Paint(0xf6e4c8u), low, high);
    p.fill({{w - 179, high - 5}, {w - 126, h - 5}, {w - 144, high - 5}}, {0xfffaf0u, 0, 0});
}

void chest(const Thing& t) { // t.number: 1 closed, 2 open
    const Pen& p = t.pen;
    const bool open = t.number == 2;
    const Paint side(0x9a6238u), lid(0xb4743eu), brass(0xf2c457u);
    kit::pool(p, {0, -40}, 110, Paint(0x140c28u, .7f));
    if (open) {
        p.fill(curve({{-40, 4}, {-40, 4}, {-44, 34}, {-34, 46}, {34, 46}, {44, 34}, {40, 4}, {40, 4}}),
            {mix(lid, dark, .35f), 1.4f, .7f, 8});
        p.fill(slab({-36, 4}, {36, 38}, 4), {0x3a1c30u, 1, 0});
        p.glow({0, 8}, 44, Paint(0xffe08cu, .95f));
        for (Vec2 at : {Vec2{-24, 8}, {-10, 12}, {4, 9}, {18, 13}, {28, 8}, {-2, 17}})
            p.fill(oval(at, 8, 7), {brass, 1, .9f, 3});
    } else {
        p.fill(curve({{-44, 6}, {-44, 6}, {-44, 22}, {-34, 36}, {34, 36}, {44, 22}, {44, 6}, {44, 6}}),
            {lid, 1.6f, .9f, 12});
        for (float x : {-26.f, 26.f})
            p.fill(slab({x - 5, 4}, {x + 5, 36}, 2), {brass, 1, .9f, 4});
    }
    p.fill(slab({-42, -38}, {42, 8}, 5), {side, 1.6f, .8f, 12});
    for (float y : {-24.f, -10.f})
        p.stroke({{-38, y}, {38, y}}, 1.4f, dark.with(.35f));
    for (float x : {-26.f, 26.f})
        p.fill(slab({x - 5, -38}, {x + 5, 8}, 2), {brass, 1, .9f, 4});
    p.fill(slab({-44, 2}, {44, 10}, 3), {brass, 1, .9f, 4});
    p.fill(slab({-9, -12}, {9, 12}, 4), {mix(brass, white, .2f), 1.2f, .9f, 4});
    p.fill(oval({0, 1}, 2.6f, 3.4f), {dark, 0, 0});
}

constexpr Kind things[] = {{"storyTable", table, Kind::Endless}, {"storyCard", card}, {"storyChest", chest},
    {"guideHalo", halo}, {"guideHand", hand}, {"guideKnock", knock}, {"guideMedal", medal}, {"guideBubble", bubble}};
} // namespace

FeatureArt StoryArt() { return {.things = things}; }
