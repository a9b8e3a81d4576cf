// The daily panel: a bed below a window. The sun moves along the sky with today's points and passes the chests on the
// window sill. Each patch of the quilt is a game mode.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "welfare/days/Morning.h"
#include <tuple>

namespace {
using namespace ink;
constexpr float sill = 194, lintel = 436, side = 304; // edges of the window

// --- the room ---

struct Room : kit::Scene {
    const Thing& t;
    float points = float(std::clamp(t.number, 0, 100));
    Vec2 sun{Morning::placeOf(points), Morning::sunrise};

    void wall() const {
        p.area(box({left, foot}, {right, top}), along({0, top}, {0, -100}, {0xe8907cu, 0xf6b890u, 0xffd8a8u}));
        for (float x = left; x < right; x += 44) { // stripes of the wallpaper
            p.area(box({x, foot}, {x + 20, top}), Paint(0xfff0d8u, .2f), Paint(0xfff0d8u, .12f), 0, top);
            for (float y = -60; y < top; y += 58)
                kit::sign(p, {x + 32, y + (int(x / 44) % 2 ? 0.f : 29.f)}, 5, kit::Star, Paint(0xfff0d0u, .5f));
        }
    }
    void view() const {
        const Path pane = slab({-side, sill}, {side, lintel}, 26);
        p.fill(slab({-side - 13, sill - 10}, {side + 13, lintel + 13}, 34), {0xfff4e0u, 2, .9f, 8});
        p.area(pane, [this](Vec2 at) { // bright around the sun, dark far from it
            const float far = (at.x - sun.x) / 190, high = (at.y - sill) / (lintel - sill);
            const Paint day = mix(Paint(0xffe9b0u), Paint(0x8fd0f4u), kit::smooth(.1f, .95f, high)),
                        dawn = mix(Paint(0xff9a78u), Paint(0x9c6cc0u), high),
                        night = mix(Paint(0x6a4a98u), Paint(0x2c2f78u), high);
            return mix(mix(day, dawn, kit::smooth(.1f, .85f, far)), night, kit::smooth(.75f, 1.5f, far));
        });
        const Pen in = p.inside(pane);
        in.light().beams(sun, 420, 22, Paint(0xffd890u, .34f));
        in.light().glow(sun, 190, Paint(0xffb860u, .6f));
        for (auto [x, y, w] : {std::tuple{-226.f, 392.f, 130.f}, {-96.f, 346.f, 100.f}, {236.f, 388.f, 120.f}})
            kit::cloud(in, {x, y}, w, x < sun.x ? Paint(0xfffaf0u, .95f) : Paint(0x8a74b8u, .8f));
        for (int i = 0; i < 9; ++i) { // the last stars
            const Vec2 at{sun.x + 130 + float(i * 37 % 130), 330 + float(i * 53 % 96)};
            if (at.x < side - 8) in.fill(star(at, 4.5f, 1.6f, 4), {Paint(0xfff4d0u, .9f), 0, 0});
        }
        Path far{{-side, 150}}, near{{-side, 150}};
        for (float x = -side; x <= side; x += 6) {
            far.push_back({x, 262 + 20 * std::sin(x * .012f + 1) + 7 * std::sin(x * .037f)});
            near.push_back({x, 232 + 14 * std::sin(x * .017f + 2.4f) + 4 * std::sin(x * .05f)});
        }
        far.push_back({side, 150});
        near.push_back({side, 150});
        auto lit = [this](unsigned day, unsigned night) {
            return [this, day, night](Vec2 at) {
                return mix(Paint(day), Paint(night), kit::smooth(20, 230, at.x - sun.x));
            };
        };
        in.area(far, lit(0x8fcf9cu, 0x4c4488u));
        in.area(near, lit(0x6cb86cu, 0x38386cu));
    }
    void frame() const {
        for (float x : {-142.f, 194.f})
            p.fill(box({x - 4, sill}, {x + 4, lintel}), {0xfff4e0u, 1.2f, .8f, 4});
        for (float s : {-1.f, 1.f}) { // curtains
            Path cloth = curve({{s * 330, 462}, {s * 330, 462}, {s * 232, 462}, {s * 232, 462}, {s * 250, 380},
                {s * 292, 300}, {s * 296, 292}, {s * 330, 292}, {s * 330, 292}});
            p.fill(cloth, {0xe2586cu, 1.8f, .9f, 12});
            const Pen in = p.inside(cloth);
            for (float k : {246.f, 268.f, 290.f, 312.f})
                in.band({{s * k, 466}, {s * (k + 8), 390}, {s * (300 + (k - 246) * .3f), 300}}, 7,
                    {Paint(0xb03454u, .5f), 0, 0});
            p.fill(slab({std::min(s * 288, s * 334), 286}, {std::max(s * 288, s * 334), 300}, 5), {gold, 1.2f, .8f, 5});
            Path low = curve({{s * 330, 290}, {s * 330, 290}, {s * 296, 290}, {s * 296, 290}, {s * 280, 240},
                {s * 276, 196}, {s * 276, 196}, {s * 330, 196}, {s * 330, 196}});
            p.fill(low, {0xe2586cu, 1.8f, .9f, 12});
        }
        Path pelmet{{right, top}, {left, top}}; // the title is written on it
        for (float x = left; x <= right; x += 4)
            pelmet.push_back({x, 450 - 20 * std::abs(std::sin(x * .0392f))});
        p.moved({0, -7}).fill(pelmet, {Paint(0x581838u, .4f), 0, 0});
        p.fill(pelmet, {0xd8485cu, 2, .9f, 12});
        for (float x = left; x <= right; x += 4)
            p.stroke({{x, 459 - 20 * std::abs(std::sin(x * .0392f))},
                         {x + 4, 459 - 20 * std::abs(std::sin((x + 4) * .0392f))}},
                5, gold);
        for (float x = -320; x <= 320; x += 80.1f)
            p.band({{x, 466}, {x + 3, 500}, {x, 540}}, 4, {Paint(0x982c4cu, .5f), 0, 0});
    }
    void light() const { // a beam from the window to the bed
        const Path beam{{sun.x - 70, sill - 44}, {sun.x + 70, sill - 44}, {sun.x + 20, -430}, {sun.x - 330, -430}};
        p.light().area(beam, along({0, sill}, {0, -430}, {Paint(0xffc878u, .34f), Paint(0xffc878u, 0)}));
    }
    void bed() const {
        const Path head = curve({{-262, -120}, {-262, -120}, {-262, 78}, {-262, 78}, {-236, 104}, {-150, 108}, {0, 142},
            {150, 108}, {236, 104}, {262, 78}, {262, 78}, {262, -120}, {262, -120}});
        p.fill(head, {0xa8623cu, 2.4f, .9f, 14});
        const Pen in = p.inside(head);
        for (float x = -210; x < 240; x += 60)
            in.stroke({{x, -100}, {x, 130}}, 2.4f, Paint(0x6a3428u, .45f));
        for (float s : {-1.f, 1.f}) {
            p.fill(slab({std::min(s * 248, s * 276), -200}, {std::max(s * 248, s * 276), 112}, 7),
                {0xc07a48u, 2, .9f, 8});
            p.fill(oval({s * 262, 122}, 17, 17), {0xf4b04cu, 1.8f, .9f, 9});
        }
        for (float s : {-1.f, 1.f}) // pillows
            p.fill(curve({{s * 96 - 92, 10}, {s * 96 - 100, 50}, {s * 96 - 88, 84}, {s * 96, 90}, {s * 96 + 88, 84},
                       {s * 96 + 100, 50}, {s * 96 + 92, 10}, {s * 96, 2}}),
                {s < 0 ? 0xf4f0ffu : 0xfffaf0u, 2, .9f, 18});
    }
};

void room(const Thing& t) { // number: points of today
    Room all{t.pen, t};
    all.wall();
    all.view();
    all.frame();
    all.bed();
    all.light();
}

void sun(const Thing& t) { // moves along the sky
    for (int i = 0; i < 16; ++i)
        t.pen.moved({0, 0}, float(i) * 22.5f)
            .fill({{-7, 29}, {0, i % 2 ? 41.f : 48.f}, {7, 29}}, {0xffb83cu, .6f, .7f, 4});
    t.pen.fill(oval({0, 0}, 31, 31), {0xffd24cu, .8f, .9f, 10});
    t.pen.fill(oval({0, 0}, 25, 25), {0xffe88cu, 0, .5f, 10});
}

Path edgeOfQuilt() {
    constexpr float top = -26, foot = -446, step = 15, over = 8;
    Path all;
    for (float y = top; y >= foot; y -= step)
        all.push_back({Morning::half(y) + over + 3 * std::sin(y * .06f), y});
    for (float y = foot; y <= top; y += step)
        all.push_back({-Morning::half(y) - over + 3 * std::sin(y * .05f), y});
    return all;
}

void lining(const Thing& t) { // the back of the quilt, with the list of tasks
    const Pen p = t.pen.moved({0, -Morning::middle});
    const Path all = edgeOfQuilt();
    p.moved({0, -10}).fill(all, {Paint(0x401830u, .45f), 0, 0});
    p.fill(all, {0xf0a4b4u, 2.4f, .9f, 12});
    const Pen in = p.inside(all);
    for (int i = 0; i < 60; ++i)
        kit::sign(in, {-320 + 71 * float(i % 10) + (i / 10 % 2 ? 35.f : 0.f), -70 - 66 * float(i / 10)}, 9, kit::Star,
            Paint(0xffd0d8u, .8f));
}

void shelf(const Thing& t) { // the window sill with its progress bar; number: points of today
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    p.fill(slab({-w, -h}, {w, h}, 10), {0xc87c48u, 2, .9f, 8});
    p.fill(slab({-w + 10, -h + 8}, {w - 10, h - 9}, 12), {0x4a2038u, 1.2f, 0});
    const float end = Morning::placeOf(float(t.number));
    p.fill(slab({-w + 13, -h + 11}, {end, h - 12}, 10), {0xffb02cu, 0, .9f, 8});
    p.area(slab({-w + 15, 1}, {end - 3, h - 15}, 6), Paint(0xfff6c0u, .95f), Paint(0xffe070u, .5f), 0, h - 12);
    p.light().glow({end, 0}, 40, Paint(0xffd070u, .8f));
}

// --- chests ---

void chest(const Thing& t) { // tens: which chest, from 1; ones: 0 closed, 1 can be opened, 2 empty
    const Pen& p = t.pen;
    constexpr unsigned woods[] = {0xb0713cu, 0x4c9c5cu, 0x3f78d0u, 0x9550c8u, 0xe0483cu};
    const int which = std::clamp(t.number / 10, 1, 5) - 1, state = t.number % 10;
    const Paint c = state == 2 ? mix(Paint(woods[which]), Paint(0xb89c90u), .45f) : Paint(woods[which]),
                trim = state == 2 ? Paint(0xd8c090u) : gold;
    kit::pool(p, {0, -38}, 92, dark.with(.4f));
    if (state) {
        p.fill(curve({{-36, 8}, {-36, 8}, {-40, 32}, {-29, 45}, {29, 45}, {40, 32}, {36, 8}, {36, 8}}),
            {c, 1.6f, .8f, 10});
        p.fill(curve({{-29, 10}, {-29, 10}, {-31, 29}, {-23, 37}, {23, 37}, {31, 29}, {29, 10}, {29, 10}}),
            {mix(c, dark, .6f), .6f, 0});
        if (state == 1) {
            p.light().glow({0, 12}, 44, Paint(0xffd860u, .95f));
            for (auto [x, y, r] :
                {std::tuple{-20.f, 8.f, 9.f}, {-4.f, 13.f, 10.f}, {14.f, 9.f, 10.f}, {25.f, 4.f, 7.f}})
                p.fill(oval({x, y}, r, r * .9f), {0xffd84cu, 1, .9f, 5});
            p.fill({{-2, 28}, {9, 20}, {5, 8}, {-8, 8}, {-12, 20}}, {0x6cd0ffu, 1, .9f, 5});
        } else {
            p.fill({{-34, 11}, {34, 11}, {38, -6}, {-38, -6}}, {0x2c1a30u, 1, 0});
        }
    }
    p.fill(slab({-39, -39}, {39, state ? 2.f : 8.f}, 4), {c, 1.8f, .9f, 12});
    if (!state)
        p.fill(curve({{-41, 4}, {-41, 4}, {-39, 26}, {-24, 37}, {24, 37}, {39, 26}, {41, 4}, {41, 4}}),
            {mix(c, white, .12f), 1.8f, .9f, 14});
    for (float x : {-27.f, 27.f})
        p.fill(slab({x - 5, -39}, {x + 5, state ? 2.f : 33.f}, 2), {trim, 1, .8f, 4});
    p.fill(slab({-42, state ? -4.f : 0.f}, {42, state ? 5.f : 8.f}, 3), {trim, 1.1f, .8f, 4});
    p.fill(curve({{-10, 8}, {10, 8}, {10, -10}, {0, -16}, {-10, -10}}), {trim, 1.3f, .9f, 5});
    p.fill(oval({0, -2}, 3.4f, 4.6f), {dark, 0, 0});
}

void halo(const Thing& t) { // rays, strong enough for a bright scene
    for (int i = 0; i < 14; ++i) {
        const Pen q = t.pen.moved({0, 0}, float(i) * 25.714f);
        const float far = i % 2 ? 38.f : 49.f;
        q.area({{-2, 4}, {2, 4}, {6.5f, far}, {-6.5f, far}},
            along({0, 12}, {0, far}, {Paint(0xfff6b0u, 1), Paint(0xffdc50u, .85f), Paint(0xffc830u, 0)}));
    }
    t.pen.area(oval({0, 0}, 34, 34),
        outwards({0, 0}, 34, {Paint(0xfffbd0u, 1), Paint(0xffec80u, .8f), Paint(0xffd850u, 0)}));
}

// --- the quilt ---

void quilt(const Thing& t) { // number: a bit for each mode that can still be played
    const Pen p = t.pen.moved({0, -Morning::middle});
    constexpr unsigned cloths[] = {0x8f62e0u, 0x22a39cu, 0xf0607cu, 0x78b848u, 0xf79434u, 0x3f86ecu};
    const Path all = edgeOfQuilt();
    p.moved({0, -10}).fill(all, {Paint(0x401830u, .45f), 0, 0});
    p.fill(all, {0xfff0dcu, 2.4f, .9f, 10});
    for (int i = 0; i < 6; ++i) {
        const float high = i < 3 ? -42.f : Morning::seam, low = i < 3 ? Morning::seam : -432.f;
        const int column = i % 3;
        auto at = [&](float x, float y) { // position in the patch, from 0 to 1
            const float yy = high + (low - high) * y;
            return Vec2{Morning::half(yy) * ((float(column) + x) * 2 / 3 - 1), yy};
        };
        const bool open = t.number >> i & 1;
        const Paint c = open ? Paint(cloths[i]) : Paint(0xd8d0e4u);
        const Path patch = rounded({at(.025f, .025f), at(.975f, .025f), at(.975f, .975f), at(.025f, .975f)}, 20);
        p.fill(patch, {c, 1.8f, .95f, 26});
        const Pen in = p.inside(patch);
        if (open) {
            in.area(patch, [&, middle = at(.5f, .42f)](Vec2 q) { // looks padded
                const float d = std::hypot(q.x - middle.x, q.y - middle.y) / 120;
                return mix(white.with(.26f), Paint(0x281040u, .22f), kit::smooth(.1f, 1.2f, d));
            });
            for (int n = 0; n < 22; ++n) { // each patch has its own pattern
                const Vec2 q = at(.1f + .2f * float(n % 5) + (n / 5 % 2 ? .1f : 0.f), .08f + .21f * float(n / 5));
                const Paint print = mix(c, white, .5f).with(.42f);
                if (i % 3 == 0)
                    in.fill(star(q, 9, 4, 5), {print, 0, 0});
                else if (i % 3 == 1)
                    in.fill(oval(q, 6, 6), {print, 0, 0});
                else
                    in.fill({q + Vec2{0, 9}, q + Vec2{8, 0}, q + Vec2{0, -9}, q + Vec2{-8, 0}}, {print, 0, 0});
            }
        }
        const Paint thread = mix(c, white, .7f).with(open ? .95f : .6f);
        for (float k = .09f; k < .92f; k += .09f) // stitches
            for (auto [a, b] : {std::pair{at(k, .065f), at(k + .045f, .065f)}, {at(k, .935f), at(k + .045f, .935f)},
                     {at(.065f, k), at(.065f, k + .045f)}, {at(.935f, k), at(.935f, k + .045f)}})
                p.stroke({a, b}, 2.6f, thread);
    }
    Path fold; // the sheet, folded over the quilt
    for (float x = -250; x <= 250; x += 10)
        fold.push_back({x, -12 + 4 * std::sin(x * .04f)});
    for (float x = 254; x >= -254; x -= 10)
        fold.push_back({x, -50 + 5 * std::sin(x * .05f + 1)});
    p.fill(fold, {0xfffaf2u, 2, .9f, 9});
    for (float x = -236; x < 246; x += 26)
        kit::sign(p, {x, -36 + 4 * std::sin(x * .045f)}, 6, kit::Sun, Paint(0xf4a83cu, .9f));
}

void cat(const Thing& t) { // asleep on a mode with nothing left to do
    const Pen p = t.pen.moved({1, 2}, 0, {.88f, .88f});
    const Paint fur = t.own(0xf2953cu), pale = mix(fur, white, .75f), deep = mix(fur, dark, .28f);
    kit::pool(p, {0, -24}, 100, dark.with(.35f));
    p.fill(curve({{-42, -8}, {-34, 16}, {-8, 27}, {22, 22}, {42, 4}, {40, -18}, {16, -28}, {-24, -28}}),
        {fur, 1.8f, .9f, 14});
    for (float x : {-8.f, 8.f, 23.f})
        p.band({{x, 26 - std::abs(x) * .14f}, {x + 4, 16}, {x + 3, 8}}, 5, {deep, 0, 0});
    p.band({{40, -4}, {44, -20}, {22, -30}, {-6, -29}, {-18, -24}}, 14, {fur, 1.6f, .8f, 6});
    p.band({{-4, -29}, {-12, -27}, {-18, -24}}, 13, {pale, 0, .6f, 5});
    const Pen h = p.moved({-24, -4}, 10);
    for (float s : {-1.f, 1.f})
        h.fill(curve({{s * 19, 8}, {s * 19, 8}, {s * 20, 28}, {s * 20, 28}, {s * 4, 17}, {s * 4, 17}}),
            {fur, 1.6f, .7f, 5});
    h.fill(oval({0, 0}, 23, 18), {fur, 1.6f, .9f, 10});
    h.fill(oval({0, -7}, 12, 8), {pale, 0, 0});
    h.fill({{-3, -2}, {3, -2}, {0, -5}}, {0xe0607cu, 0, 0});
    for (float s : {-1.f, 1.f})
        h.stroke({{s * 6, 2}, {s * 10, -1}, {s * 14, 2}}, 2.2f, dark);
    h.stroke({{-4, -9}, {0, -6}, {4, -9}}, 1.6f, dark);
}

constexpr Kind things[] = {
    {"morningRoom", room, Kind::Endless},
    {"morningSun", sun},
    {"morningLining", lining, Kind::Layer},
    {"morningSill", shelf, Kind::Layer},
    {"morningChest", chest},
    {"morningQuilt", quilt, Kind::Layer},
    {"morningCat", cat},
    {"morningHalo", halo, Kind::Icon, true},
};
} // namespace

FeatureArt MorningArt() { return {.things = things}; }
