// The anniversary's group photograph, seen through the camera.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
constexpr float side = 296, top = 446, foot = -162; // edges of the view

void balloon(const Pen& p, Vec2 at, float r, Paint c) {
    p.stroke({at + Vec2{0, -r}, at + Vec2{r * .3f, -r * 2.2f}, at + Vec2{-r * .1f, -r * 3.6f}}, 1.8f, white.with(.6f));
    p.fill({at + Vec2{-r * .2f, -r * 1.25f}, at + Vec2{0, -r * .95f}, at + Vec2{r * .2f, -r * 1.25f}},
        {c, 1.2f, .6f, 3});
    p.fill(curve({at + Vec2{0, r * 1.08f}, at + Vec2{-r * .9f, r * .4f}, at + Vec2{-r * .68f, -r * .55f},
               at + Vec2{0, -r * 1.05f}, at + Vec2{r * .68f, -r * .55f}, at + Vec2{r * .9f, r * .4f}}),
        {c, 1.8f, .95f, r * .6f});
    p.fill(oval(at + Vec2{-r * .36f, r * .42f}, r * .15f, r * .27f, -24), {white.with(.85f), 0, 0});
}

struct Studio {
    const Thing& t;
    Pen p = t.pen;
    float left = p.low().x - 9, right = p.high().x + 9, up = p.high().y + 9, down = p.low().y - 9;

    void backdrop(const Pen& in) const { // a painted cloth: the banner's sun above hills
        in.area(box({left, foot}, {right, top}),
            along({0, top}, {0, 60}, {0x123a7cu, 0x1f78a8u, 0x49b4b4u, 0xffd48cu}));
        in.light().beams({0, 250}, 420, 26, Paint(0x9ad0d8u, .34f));
        in.fill(oval({0, 250}, 112, 112), {0xffc24cu, 2.4f, .9f, 18});
        in.fill(oval({0, 250}, 94, 94), {0xffe08cu, 0, .6f, 18});
        kit::hills(in, 168, 34, 4, 0x2c8c98u, 0x2c8c98u);
        for (int i = 0; i < 2; ++i) { // garlands
            const float y = 440 - float(i) * 8, sag = 44 + float(i) * 44;
            for (float x = -300; x <= 300; x += 6) {
                const float k = x / 300, yy = y - sag * (1 - k * k);
                in.fill(oval({x, yy}, 1.6f, 1.6f), {white.with(.75f), 0, 0});
            }
            constexpr unsigned flags[] = {0xf0505cu, 0xffc83cu, 0x4ac07cu, 0x8a6cf0u, 0xff8c3cu};
            for (int n = 0; n < 13; ++n) {
                const float x = -276 + float(n) * 46, k = x / 300, yy = y - sag * (1 - k * k);
                in.fill({{x - 14, yy}, {x + 14, yy}, {x, yy - 26}}, {flags[(n + i) % 5], 1.5f, .9f, 6});
            }
        }
    }
    void steps(const Pen& in) const { // in three rows
        for (auto [y, w, rise] : {std::tuple{176.f, 300.f, 44.f}, {88.f, 330.f, 60.f}}) {
            in.fill(box({-w, y - rise - 40}, {w, y + 18}), {0xc83a4cu, 2, .5f, 9});
            in.area(box({-w, y - rise - 40}, {w, y - 10}), along({0, y}, {0, y - rise - 20}, {0x9c2440u, 0x6c1838u}));
            in.fill(box({-w, y - 14}, {w, y - 6}), {gold, 1, .8f, 4});
            for (float x = -w + 20; x < w; x += 40)
                in.fill(star({x, y - 34}, 8, 3.6f, 5), {0xffc85cu, 0, 0});
        }
        in.area(box({left, foot - 9}, {right, 10}), along({0, 10}, {0, foot}, {0xd84c54u, 0xa82c48u}));
        in.fill(box({left, 6}, {right, 14}), {gold, 1, .8f, 4});
        kit::pool(in.light(), {0, -120}, 440, Paint(0xffb070u, .7f));
        kit::cone(in, {0, 440}, {0, -122}, 230, 0xffe0a0u, .1f);
    }
    void party(const Pen& in) const {
        for (auto [x, y, r, c] : {std::tuple{-262.f, 300.f, 30.f, 0xf0505cu}, {-222.f, 262.f, 25.f, 0xffc83cu},
                 {-272.f, 226.f, 24.f, 0x6c8cf8u}, {262.f, 306.f, 31.f, 0x8a6cf0u}, {222.f, 268.f, 25.f, 0xff8c3cu},
                 {274.f, 232.f, 24.f, 0x4ac07cu}})
            balloon(in, {x, y}, r, c);
        Luck next{91};
        constexpr unsigned bits[] = {0xffe05cu, 0xff7c8cu, 0x7ce0a0u, 0x9cc8ffu, 0xffffffu};
        for (int i = 0; i < 74; ++i) {
            const Vec2 at{next(-290, 290), next(-120, 420)};
            in.moved(at, next(0, 180)).fill(box({-4, -2}, {4, 2}), {Paint(bits[i % 5], .9f), 0, 0});
        }
    }
    void camera() const { // the wooden back of the camera, with the view in it
        const Path view = slab({-side, foot}, {side, top}, 22), all = box({left, down}, {right, up});
        p.fill(all, {0x7c4630u, 0, 0}, view);
        for (float y = down; y < up; y += 13) {
            if (y > foot - 12 && y < top + 12) continue;
            p.stroke({{left, y}, {0, y + 5 * std::sin(y)}, {right, y}}, 1.8f, Paint(0x4a2424u, .34f));
        }
        p.fill(slab({-side - 9, foot - 9}, {side + 9, top + 9}, 28), {gold, 2, .95f, 5},
            slab({-side, foot}, {side, top}, 22));
        for (float x : {-side - 2, side + 2})
            for (float y : {foot - 2, top + 2}) {
                p.fill(oval({x, y}, 12, 12), {gold, 1.8f, .9f, 6});
                p.moved({x, y}, x * y > 0 ? 40 : -30).stroke({{-7, 0}, {7, 0}}, 2.6f, Paint(0x7a4a24u));
            }
    }
};

void studio(const Thing& t) {
    Studio all{t};
    const Pen in = all.p.inside(slab({-side - 4, foot - 4}, {side + 4, top + 4}, 24));
    all.backdrop(in);
    all.steps(in);
    all.party(in);
    all.camera();
}

void lens(const Thing& t) { // in front of the people: dark corners and frame marks
    const Pen p = t.pen;
    const float w = t.half.x, h = t.half.y;
    p.area(slab({-w, -h}, {w, h}, 22), [=](Vec2 at) {
        const float d = std::hypot(at.x / w, at.y / h);
        return Paint(0x180c30u, .62f * kit::smooth(.86f, 1.4f, d));
    });
    for (float x : {-1.f, 1.f})
        for (float y : {-1.f, 1.f})
            p.stroke({{x * (w - 26), y * (h - 74)}, {x * (w - 26), y * (h - 74)}, {x * (w - 26), y * (h - 26)},
                         {x * (w - 26), y * (h - 26)}, {x * (w - 74), y * (h - 26)}, {x * (w - 74), y * (h - 26)}},
                5, white.with(.9f));
}

void print(const Thing& t) { // the paper border of the finished photograph, with room for a text below
    const Pen& p = t.pen;
    const float w = t.half.x - 6, h = t.half.y - 6, in = w - 18;
    const Path picture = slab({-in, 250 - h}, {in, h - 18}, 6);
    p.fill(slab({-w, -h}, {w, h}, 10), {0xfff6e4u, 2, .35f, 6}, picture);
    p.stroke({{-150, 62 - h}, {0, 56 - h}, {150, 62 - h}}, 3, Paint(0xc83a4cu, .8f));
    for (float x : {-176.f, 176.f})
        p.fill(star({x, 62 - h}, 11, 5, 5), {0xffc83cu, 1, .6f, 3});
}

void film(const Thing& t) { // the strip of days
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y - 4;
    p.fill(box({-w - 9, -h}, {w + 9, h}), {0x241a34u, 2, .6f, 6});
    for (float x = -w + 4; x < w; x += 25)
        for (float y : {-h + 10, h - 10})
            p.fill(slab({x, y - 5}, {x + 13, y + 5}, 3), {0xffe0b0u, .6f, 0});
}

void frame(const Thing& t) { // a day on the film: 1 completed, 2 shown now, 3 later, 4 the shop, 5 open
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    constexpr unsigned backs[] = {0xf4b468u, 0xffe08cu, 0x4c4468u, 0xc83a54u, 0x8a6cb8u};
    const int n = std::clamp(t.number, 1, 5) - 1;
    const bool seen = n == 1;
    p.fill(slab({-w, -h}, {w, h}, 8), {seen ? gold : Paint(0x0e0a1cu), seen ? 2.f : 1.f, .8f, 5});
    const Path picture = slab({-w + 5, -h + 5}, {w - 5, h - 5}, 5);
    p.fill(picture, {backs[n], 0, .8f, 12});
    if (seen) p.inside(picture).light().beams({0, 0}, 70, 14, Paint(0xff9c50u, .5f));
}

void coin(const Thing& t) { // the coin for the photographer's shop
    const Pen& p = t.pen;
    p.fill(oval({0, -3}, 43, 43), {0x9a3a34u, 1, .3f});
    p.fill(oval({0, 1}, 43, 43), {0xffd46cu, 1.2f, .95f, 6});
    p.fill(oval({0, 1}, 34, 34), {0xf0a83cu, .8f, .5f, 12});
    p.fill(star({0, 1}, 26, 11, 4), {0xc8502cu, 0, .4f});
}

void mist(const Thing& t) { // the flash
    t.pen.area(box(t.pen.low(), t.pen.high()), white, white, 0, 1);
}

constexpr Kind things[] = {
    {"photoStudio", studio, Kind::Endless},
    {"photoLens", lens, Kind::Layer},
    {"photoPrint", print, Kind::Layer},
    {"photoFilm", film, Kind::Layer},
    {"photoFrame", frame, Kind::Layer},
    {"photoCoin", coin},
    {"photoFlash", mist, Kind::Layer, true},
};
} // namespace

FeatureArt PhotoArt() { return {.things = things}; }
