// The letter with a question to all players, and the squares for the answer.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void letter(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 h = t.half - Vec2{10, 12};
    p.fill(slab(h * -1 + Vec2{6, -8}, h + Vec2{6, -8}, 10), {dark.with(.45f), 0, 0});
    const Path sheet = slab(h * -1, h, 10);
    p.fill(sheet, {0xfff8e8u, 2, .5f, 14});
    const Pen in = p.inside(sheet);
    for (int i = -40; i < 40; ++i) { // a striped border, as on airmail
        const float x = float(i) * 34;
        for (float y : {h.y, -h.y + 16})
            in.fill({{x, y}, {x + 18, y}, {x + 10, y - 16}, {x - 8, y - 16}}, {i % 2 ? 0xe0544cu : 0x3f74c8u, 0, 0});
    }
    for (float y = -h.y + 150; y < h.y - 100; y += 44)
        in.stroke({{-h.x + 36, y}, {h.x - 36, y}}, 1.4f, Paint(0xd8c4a0u, .7f));
    const Pen stamp = p.moved(h - Vec2{74, 78}, -6); // a stamp with the banner
    stamp.fill(slab({-36, -44}, {36, 44}, 3), {white, 1.6f, .5f, 5});
    stamp.area(box({-28, -36}, {28, 36}), Paint(0x3c5cb0u), Paint(0xf0a060u), -36, 36);
    kit::banner(stamp, {-2, 26}, 30, 46, 0xd8483cu, kit::Sun, kit::Split);
    for (float y : {-20.f, -6.f, 8.f}) // the postmark
        p.stroke({h - Vec2{190, 74 - y}, h - Vec2{160, 68 - y}, h - Vec2{130, 74 - y}, h - Vec2{100, 68 - y}}, 2.4f,
            Paint(0x5a4a6au, .5f));
}

void square(const Thing& t) { // for one character of the answer
    const Pen& p = t.pen;
    p.fill(slab({-46, -46}, {46, 46}, 5), {white, 1.4f, .2f, 6});
    const Paint red(0xd8685cu);
    p.fill(box({-41, -41}, {41, 41}), {red.with(.8f), 0, 0}, box({-39, -39}, {39, 39}));
    for (float k = -36; k < 36; k += 9) {
        p.stroke({{k, 0}, {k + 4, 0}}, 1.2f, red.with(.6f));
        p.stroke({{0, k}, {0, k + 4}}, 1.2f, red.with(.6f));
    }
}

void seal(const Thing& t) { // sealing wax with the sun of the banner
    const Pen& p = t.pen;
    constexpr int drops = 11;
    std::vector<Vec2> rim;
    for (int i = 0; i < 2 * drops; ++i) {
        const float a = float(i) * 3.14159f / float(drops), r = i % 2 ? 37.f : 42.f + float(i * 7 % 5);
        rim.push_back({r * std::cos(a), r * std::sin(a)});
    }
    const Paint wax(0xc8382cu);
    p.fill(curve(rim), {wax, 2.2f, .9f, 12});
    p.fill(oval({0, 0}, 31, 31), {mix(wax, dark, .25f), 0, .2f, 8});
    const Paint raised = mix(wax, white, .28f);
    for (int i = 0; i < 10; ++i) {
        const float a = float(i) * 3.14159f / 5;
        const Vec2 way{std::cos(a), std::sin(a)}, side{-way.y * 3.4f, way.x * 3.4f};
        p.fill({way * 16 + side, way * 27, way * 16 - side}, {raised, 0, .4f, 2});
    }
    p.fill(oval({0, 0}, 13, 13), {raised, 0, .8f, 5});
}

constexpr Kind things[] = {{"voteLetter", letter, Kind::Layer}, {"voteSquare", square}, {"voteSeal", seal}};
} // namespace

FeatureArt LetterArt() { return {.things = things}; }
