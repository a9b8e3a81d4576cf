// A red packet, and the board with players' comments about a hero.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

void redPacket(const Thing& t) {
    const Pen p = t.pen.moved({0, 0}, -8);
    const Paint red(0xd8383au), deep(0xa8222cu);
    p.fill(slab({-26, -38}, {26, 36}, 6), {red, 1.2f, .8f, 14});
    p.inside(slab({-26, -38}, {26, 36}, 6)).fill(oval({0, 44}, 42, 34), {deep, 1, .5f, 10}); // the flap
    p.stroke({{-20, -30}, {20, -30}}, 2, gold);
    p.fill(oval({0, 9}, 12, 12), {gold, 1, .9f, 6});
    kit::sign(p, {0, 9}, 7, kit::Sun, 0xc8742cu);
}

void noticeBoard(const Thing& t) { // the hero stands on the left; the large sheet has room for text
    const Pen& p = t.pen;
    const float left = p.low().x - 5, right = p.high().x + 5, top = p.high().y + 5, foot = p.low().y - 5;
    const float ground = foot + 52;
    const Paint wall(0x3c4a78u), plank(0x9a6a42u), beam(0x6e4630u), lamp(0xffc060u);
    p.area(box({left, ground}, {right, top}), along({0, top}, {0, ground}, {0x1a2450u, 0x3a4684u, 0x8a6a9cu}));
    kit::stars(p, top - 60, 40);
    kit::hills(p, ground + 40, 24, 5, 0x4c5690u, wall);
    kit::floor(p, ground, foot, 0x8a86b0u);

    // The board with its roof and notes.
    const float from = -96, to = 292, low = ground - 22, high = top - 38;
    for (float x : {from + 14, to - 14})
        p.fill(box({x - 8, low - 16}, {x + 8, high}), {beam, 1.2f, .8f, 7});
    p.fill(slab({from, low + 6}, {to, high}, 5), {beam, 1.3f, .8f, 8});
    Pen in = p.inside(slab({from + 8, low + 13}, {to - 8, high - 8}, 3));
    in.fill(slab({from + 8, low + 13}, {to - 8, high - 8}, 3), {plank, 0, .4f, 12});
    for (float y = low + 40; y < high; y += 28)
        in.stroke({{from, y}, {to, y}}, 1.6f, beam.with(.6f));
    p.fill({{from - 20, high - 4}, {from + 26, top - 6}, {to - 26, top - 6}, {to + 20, high - 4}},
        {0x8c3a46u, 1.3f, .8f, 10});
    const float middle = (low + high) / 2 + 2;
    struct Note {
        float x, y, turn;
        unsigned color;
    };
    for (auto n : {Note{from + 26, middle + 34, 8, 0xffe9b0u}, {from + 22, middle - 30, -6, 0xcfe6ffu},
             {to - 24, middle + 38, -9, 0xffd0d4u}, {to - 26, middle - 26, 7, 0xd6f4c8u}}) {
        Pen q = p.moved({n.x, n.y}, n.turn);
        q.fill(slab({-22, -20}, {22, 20}, 2), {n.color, .9f, .4f, 6});
        for (float y : {6.f, -2.f, -10.f})
            q.stroke({{-14, y}, {12, y}}, 2, dark.with(.35f));
        q.fill(oval({0, 16}, 4, 4), {0xd8484au, .8f, .8f, 3});
    }
    p.fill(slab({from + 42, low + 16}, {to - 42, high - 10}, 4), {0xfff4d8u, 1.1f, .35f, 14}); // the large sheet
    p.fill(oval({(from + to) / 2, high - 14}, 5, 5), {0xd8484au, .9f, .8f, 3});

    // A lantern lights the hero.
    kit::cone(p, {-208, top}, {-208, foot + 30}, 150);
    kit::pool(p, {-208, foot + 34}, 170, lamp.with(.5f));
    p.light().glow({-298, top - 40}, 60, lamp.with(.7f));
    p.fill(oval({-298, top - 42}, 10, 13), {0xffd890u, 1, .4f, 6});
}

constexpr Kind things[] = {{"noticeBoard", noticeBoard, Kind::Whole}, {"redPacket", redPacket}};
} // namespace

FeatureArt SocialArt() { return {.things = things}; }
