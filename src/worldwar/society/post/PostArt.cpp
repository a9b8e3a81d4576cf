// The mail of the world war: a loft with carrier pigeons. Birds with a new letter look out of their holes, the others
// sleep. The pictures of letters are here, too.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- the birds ---

enum Kin { Dove = 1, Falcon, Owl }; // for players, the alliance, the game
enum Pose { Sleeps, Brings, Waits, WingsUp, WingsDown };

struct Plumage {
    unsigned body, wing, tip, belly, beak;
};
constexpr Plumage plumages[] = {
    {0xf6f4fc, 0xdfe4f6, 0x9aa6d2, 0xffffff, 0xf2a254},
    {0x9a6a48, 0x7c5038, 0x4c3038, 0xf6e2c0, 0xf0c45c},
    {0xc89a66, 0xa87848, 0x6e4a38, 0xf8e8c8, 0xf0b048},
};

void roll(const Pen& pen, Vec2 at, float size, float turn = 0) { // a rolled letter with a ribbon
    const Pen p = pen.moved(at, turn, {size, size});
    p.fill(limb({-13, 0}, {13, 0}, 6, 6), {0xfff2d4u, 1, .7f, 5});
    p.fill(oval({13, 0}, 2.8f, 5), {0xd8b884u, .7f, .3f});
    p.fill(box({-3.5f, -6.5f}, {3.5f, 6.5f}), {0xe0484cu, .6f, .5f, 3});
}

void eye(const Pen& p, Vec2 at, float r, bool open) {
    if (!open) return p.stroke({at + Vec2{-r, 1}, at + Vec2{0, -r * .55f}, at + Vec2{r, 1}}, 2.2f, dark);
    p.fill(oval(at, r * .82f, r), {dark, 0, 0});
    p.fill(oval(at + Vec2{-r * .25f, r * .4f}, r * .34f, r * .36f), {white, 0, 0});
}

void wing(const Pen& p, const Plumage& f, float turn, float size) { // spread; turns around the shoulder
    const Pen q = p.moved({-4, -2}, turn, {size, size});
    q.fill(curve({{0, -7}, {-8, 6}, {-14, 30}, {-10, 46}, {-10, 46}, {-1, 36}, {4, 42}, {4, 42}, {8, 30}, {13, 34},
               {13, 34}, {14, 18}, {12, 0}}),
        {f.wing, 1.1f, .7f, 8});
    q.fill(curve({{-14, 30}, {-10, 46}, {-10, 46}, {-1, 36}, {4, 42}, {4, 42}, {8, 30}, {13, 34}, {13, 34}, {14, 25},
               {0, 28}}),
        {f.tip, .5f, .4f, 5});
}

void bird(const Pen& p, int kin, int pose) { // 100 by 100, looks to the right
    const Plumage& f = plumages[std::clamp(kin, 1, 3) - 1];
    const bool flies = pose >= WingsUp, sleeps = pose == Sleeps;
    const Vec2 head = sleeps ? Vec2{7, 8} : flies ? Vec2{19, 12} : Vec2{9, 21};
    if (flies) wing(p.moved({6, 4}), f, pose == WingsUp ? -22.f : 196.f, .92f);
    p.fill(curve({{-20, -12}, {-20, -12}, {-46, flies ? 2.f : -30.f}, {-46, flies ? 2.f : -30.f},
               {-43, flies ? -10.f : -40.f}, {-33, flies ? -14.f : -40.f}, {-12, -24}}),
        {f.tip, 1, .5f, 5}); // the tail
    if (!flies)
        for (float x : {-4.f, 9.f}) {
            p.stroke({{x, -34}, {x, -43}}, 3.4f, Paint(0xd07a48u));
            p.stroke({{x - 4, -43}, {x, -41}, {x + 6, -43}}, 3, Paint(0xd07a48u));
        }
    const Path body =
        flies ? curve({{-28, -12}, {-12, 4}, {12, 10}, {28, 4}, {24, -12}, {4, -21}, {-16, -20}})
              : curve({{-25, -16}, {-18, 6}, {-2, 18}, {16, 12}, {25, -6}, {20, -27}, {0, -36}, {-18, -31}});
    p.fill(body, {f.body, 1.2f, .7f, 14});
    p.inside(body).fill(oval(flies ? Vec2{20, -14} : Vec2{19, -18}, 17, 19), {Paint(f.belly, .9f), 0, 0});
    if (kin == Owl && !flies) // its ears
        for (float s : {-1.f, 1.f})
            p.fill({head + Vec2{s * 5, 12}, head + Vec2{s * 17, 25}, head + Vec2{s * 16, 6}}, {f.wing, 1, .5f});
    p.fill(oval(head, 18.5f, 17.5f), {f.body, 1.2f, .7f, 12});
    if (kin == Falcon) { // a dark cap, and the alliance's blue scarf
        p.inside(oval(head, 18, 17)).fill(box(head + Vec2{-20, 4}, head + Vec2{20, 20}), {f.wing, 0, 0});
        p.fill(curve({head + Vec2{-17, -12}, head + Vec2{0, -17}, head + Vec2{15, -12}, head + Vec2{13, -21},
                   head + Vec2{-2, -25}, head + Vec2{-17, -20}}),
            {0x3f6fe0u, 1, .7f, 5});
        p.fill(curve({head + Vec2{-14, -16}, head + Vec2{-30, -20}, head + Vec2{-30, -20}, head + Vec2{-27, -30},
                   head + Vec2{-27, -30}, head + Vec2{-12, -22}}),
            {0x3f6fe0u, 1, .6f, 5});
    }
    if (kin == Owl) {
        for (float s : {-1.f, 1.f}) {
            p.fill(oval(head + Vec2{3 + s * 7.5f, 1}, 9, 9.5f), {f.belly, .6f, .3f});
            eye(p, head + Vec2{3 + s * 7, 1}, 5, !sleeps);
        }
        p.fill({head + Vec2{0, -2}, head + Vec2{7, -2}, head + Vec2{3.5f, -11}}, {f.beak, .8f, .6f});
    } else {
        p.fill(curve({head + Vec2{14, 3}, head + Vec2{14, 3}, head + Vec2{29, -3}, head + Vec2{29, -3},
                   head + Vec2{14, -7}, head + Vec2{14, -7}}),
            {f.beak, .9f, .6f, 4});
        eye(p, head + Vec2{6, 3}, 5.2f, !sleeps);
        p.fill(oval(head + Vec2{0, -6}, 4.4f, 2.8f), {Paint(0xff8a8au, .5f), 0, 0});
    }
    if (flies) {
        wing(p, f, pose == WingsUp ? 12.f : 166.f, 1);
        roll(p, {4, -27}, .9f, 4);
        return;
    }
    p.fill(curve({{-19, 2}, {-4, 6}, {7, -8}, {2, -23}, {-20, -31}, {-31, -33}, {-31, -33}, {-24, -14}}),
        {f.wing, 1, .7f, 9}); // a folded wing
    p.fill(curve({{-31, -33}, {-31, -33}, {-25, -20}, {-8, -20}, {-2, -25}, {-18, -31}}), {f.tip, .5f, .4f, 5});
    if (pose == Brings)
        roll(p, kin == Owl ? Vec2{16, 3} : Vec2{32, 13}, kin == Owl ? .95f : .85f, kin == Owl ? 0.f : -10.f);
}

void bird(const Thing& t) { bird(t.pen, t.number / 10, t.number % 10); }

void flight(const Thing& t) { // a bird with a letter; number: which bird, and the beat of its wings, 1 or 2
    bird(t.pen, t.number / 10, t.number % 10 == 1 ? WingsUp : WingsDown);
}

void feather(const Thing& t) {
    const Pen p = t.pen.moved({}, -35);
    p.fill(curve({{0, -34}, {-11, -14}, {-12, 14}, {0, 36}, {12, 14}, {11, -14}}), {0xf6f4fcu, 1, .6f, 8});
    p.stroke({{0, -44}, {0, 24}}, 2.4f, Paint(0x9aa6d2u));
}

// --- the loft ---

void loft(const Thing& t) {
    const Pen& p = t.pen;
    const Vec2 low = p.low(), high = p.high();
    constexpr float eaves = 372, ridge = 560;
    p.area(box(low, high), along({0, high.y}, {0, eaves - 60}, {0x3a4a9au, 0x7c78c8u, 0xf0a8a0u, 0xffdc9cu}));
    kit::sun(p, {-206, 428}, 44, kit::daylight);
    p.light().beams({-206, 428}, 420, 14, Paint(0xffe0a0u, .16f));
    kit::cloud(p, {226, 520}, 190, 0xffd8d0u);
    kit::cloud(p, {-110, 556}, 130, 0xf0c4dcu);
    kit::hills(p, 392, 34, 9, 0x8a76b8u, 0x6a5c9cu);
    // the wall, with the light of the morning on its left side
    const Path wall = box({-312, low.y}, {312, eaves + 6});
    p.area(box({-320, low.y}, {320, eaves - 10}), Paint(0x4a3050u), Paint(0x2c2044u), low.y, eaves);
    kit::boards(p, {-312, low.y}, {312, eaves}, 44, 0x8a5c44u, 5);
    p.area(wall, [&](Vec2 at) {
        return Paint(0x241a40u, .1f + .34f * kit::smooth(-260, 330, at.x) + .3f * kit::smooth(eaves - 50, eaves, at.y));
    });
    // a flat gable; its shingles hang over the wall
    const Path roof{{-336, eaves - 8}, {-300, eaves + 40}, {-176, ridge - 96}, {176, ridge - 96}, {300, eaves + 40},
        {336, eaves - 8}};
    p.fill(roof, {0x4660a8u, 1.4f, .6f, 12});
    const Pen in = p.inside(roof);
    for (int row = 0; row < 5; ++row)
        for (int i = -9; i <= 9; ++i) {
            const float y = eaves + 2 + 20.f * float(row), x = float(i) * 38 + (row % 2 ? 19.f : 0.f);
            const Paint tile = mix(Paint(0x4a68b4u), Paint((i * 7 + row * 3) % 4 ? 0x5a80ccu : 0x3c5298u), .7f);
            in.fill(curve({{x - 18, y + 24}, {x - 18, y + 24}, {x + 18, y + 24}, {x + 18, y + 24}, {x + 17, y + 4},
                        {x, y - 5}, {x - 17, y + 4}}),
                {tile, .9f, .7f, 5});
        }
    p.fill(slab({-186, ridge - 102}, {186, ridge - 88}, 6), {0xe0a860u, 1.2f, .8f, 5});
    p.fill(slab({-338, eaves - 16}, {338, eaves - 2}, 6), {0xc88a50u, 1.2f, .8f, 5});
    bird(p.moved({236, eaves + 104}, 0, {-.74f, .74f}), Dove, Waits);
    bird(p.moved({286, eaves + 84}, 0, {-.6f, .6f}), Falcon, Sleeps);
}

void hole(const Thing& t) { // a bird's hole; number: 0 the bird sleeps, 1 the lamp is on
    const Pen& p = t.pen;
    const float w = t.half.x - 5, h = t.half.y - 5;
    auto arch = [&](float in) {
        return curve({{-w + in, -h + in}, {-w + in, -h + in}, {-w + in, h * .2f},
            {-w * .62f + in * .6f, h * .8f - in * .7f}, {0, h - in}, {w * .62f - in * .6f, h * .8f - in * .7f},
            {w - in, h * .2f}, {w - in, -h + in}, {w - in, -h + in}});
    };
    p.fill(arch(0), {t.number ? 0xe8a858u : 0xa87450u, 1.4f, .8f, 6});
    const Path inside = arch(8);
    p.area(inside, t.number ? Paint(0x7a4a40u) : Paint(0x34264cu), t.number ? Paint(0x4a2c40u) : Paint(0x1e1838u), -h,
        h);
    const Pen in = p.inside(inside);
    if (t.number) in.glow({0, 6}, w * 1.5f, Paint(0xffc060u, .6f));
    Luck luck{t.seed};
    for (int i = 0; i < 22; ++i) { // straw
        const float x = luck(-w, w);
        in.stroke({{x, -h + luck(4, 12)}, {x + luck(-18, 18), -h + luck(9, 22)}}, 2.6f,
            mix(Paint(0xf0cc70u), Paint(0xb88840u), luck(0, 1)).with(t.number ? 1.f : .6f));
    }
}

// --- paper ---

void slip(const Thing& t) { // pinned to the wall; number 1: unread
    const Pen& p = t.pen;
    const float w = t.half.x - 6, h = t.half.y - 6;
    auto sheet = [&] {
        return curve({{-w, -h + 2}, {-w, -h + 2}, {-w * .3f, -h}, {w * .4f, -h + 3}, {w, -h}, {w, -h}, {w - 2, 0},
            {w, h - 2}, {w, h - 2}, {w * .2f, h}, {-w * .5f, h - 2}, {-w + 1, h}, {-w + 1, h}, {-w + 3, 0}});
    };
    p.moved({3, -4}).fill(sheet(), {Paint(0x140c28u, .45f), 0, 0});
    p.fill(sheet(), {t.number ? 0xfff6dcu : 0xd6c8b6u, 1, .5f, 10});
    for (float x : {-w + 16, w - 16}) {
        p.fill(oval({x, h - 10}, 5.5f, 5.5f), {t.number ? 0xe0484cu : 0x8a6a8au, .9f, .9f, 4});
        p.fill(oval({x - 1.6f, h - 8.4f}, 1.6f, 1.6f), {white.with(.8f), 0, 0});
    }
}

void words(const Thing& t) { // number 1: the player's own words
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 4;
    p.fill(slab({-w, -h}, {w, h}, 12), {t.number ? 0xd4e6ffu : 0xfffaecu, 1, .4f, 8});
}

void sheet(const Thing& t) { // an open letter of any size
    const Pen& p = t.pen;
    const float w = t.half.x - 14, h = t.half.y - 22;
    p.moved({4, -8}).fill(box({-w, -h}, {w, h}), {Paint(0x140c28u, .5f), 0, 0});
    p.fill(box({-w, -h}, {w, h}), {0xfdf0d2u, 1.2f, .4f, 26});
    p.area(box({-w + 2, h - 40}, {w - 2, h}), Paint(0xc8a070u, .5f), Paint(0xc8a070u, 0.f), h - 40, h);
    p.area(box({-w + 2, -h}, {w - 2, -h + 40}), Paint(0xc8a070u, 0.f), Paint(0xc8a070u, .5f), -h, -h + 40);
    for (float y : {h, -h}) {
        p.fill(limb({-w - 2, y}, {w + 2, y}, 13, 13), {0xf2dcaeu, 1.2f, .8f, 8});
        for (float s : {-1.f, 1.f})
            p.fill(oval({s * (w + 4), y}, 8, 14), {0xc08a50u, 1.1f, .8f, 5});
    }
}

void rolled(const Thing& t) { roll(t.pen, {}, 2.6f); }

void bay(const Thing& t) { // a bench below the loft
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    p.area(box({-w, -h}, {w, h - 12}), Paint(0x5a3a48u), Paint(0x30203cu), -h, h);
    p.fill(box({-w - 4, h - 26}, {w + 4, h - 6}), {0xd89a58u, 1.3f, .8f, 6});
    for (float x = -w + 60; x < w; x += 160)
        p.stroke({{x, h - 15}, {x + 70, h - 14}}, 1.6f, Paint(0x8a5838u, .6f));
}

void tab(const Thing& t) { // a board that hangs from the eaves; number 1: chosen
    const Pen& p = t.pen;
    const float w = t.half.x - 5, h = t.half.y - 8;
    for (float s : {-1.f, 1.f})
        p.stroke({{s * (w - 22), h - 4}, {s * (w - 22), t.half.y}}, 3, Paint(0xe8c890u));
    p.fill(slab({-w, -h}, {w, h}, 10), {t.number ? 0xf6c860u : 0x6a4a5cu, 1.3f, .8f, 7});
    p.fill(slab({-w + 5, -h + 5}, {w - 5, h - 5}, 7), {t.number ? 0xffe49cu : 0x7e5a64u, 0, .4f, 6});
}

constexpr Kind things[] = {
    {"postLoft", loft, Kind::Endless},
    {"postBird", bird},
    {"postFlight", flight},
    {"postFeather", feather},
    {"postHole", hole, Kind::Layer},
    {"postSlip", slip, Kind::Layer},
    {"postWords", words, Kind::Layer},
    {"postSheet", sheet, Kind::Layer},
    {"postRoll", rolled},
    {"postBay", bay, Kind::Layer},
    {"postTab", tab, Kind::Layer},
};
} // namespace

FeatureArt PostArt() { return {.things = things}; }
