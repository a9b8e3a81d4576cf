// The harvest comes home: a road winds down from the crystal mountain to the gate of the order, with a wagon for each
// land on it.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

// --- the road with its five bends ---

struct Valley {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    struct Field {
        unsigned lit, deep, crop;
    };
    static constexpr Field fields[] = {{0x9cc060u, 0x6c9c4cu, 0xc8d878u}, {0xc8bc5cu, 0x94a04cu, 0xf0dc80u},
        {0xe0b85cu, 0xb8a050u, 0xffe08cu}, {0xe8b068u, 0xc89c5cu, 0xffdc94u}, {0xe8a878u, 0xd09c6cu, 0xf8cc98u}};
    static constexpr int bends = int(std::size(fields));
    static constexpr float apart = 178, wide = 42;
    static constexpr float road(int bend) { return -462 + apart * float(bend); } // from the nearest one up

    void evening() const {
        p.area(kit::whole(p), along({0, 600}, {0, 330}, {0x6c70b8u, 0xe88c7cu, 0xffc880u, 0xfff0b8u}));
        const Vec2 sun{-150, 408};
        p.light().beams(sun, 360, 20, Paint(0xffd890u, .4f));
        kit::sun(p, sun, 44, kit::daylight);
        kit::cloud(p, {210, 498}, 130, Paint(0xfff0dcu, .75f));
        kit::cloud(p, {-30, 476}, 90, Paint(0xfff0dcu, .6f));
        kit::hills(p, 396, 22, 3, 0xc08c98u, 0xb88878u);
        kit::castle(p, {-262, 392}, 70, 0xa87c94u, 6);
        for (auto [x, size] : {std::pair{236.f, 66.f}, {286.f, 54.f}, {262.f, 92.f}}) // where the road begins
            kit::crystal(p, {x, 378}, size, 0x88a4e8u);
    }
    void slopes() const {
        for (int i = bends - 1; i >= 0; --i) {
            const auto& [lit, deep, crop] = fields[i];
            const float top = road(i) + 112;
            kit::hills(p, top, 16, 4 + unsigned(i) * 3, lit, deep);
            kit::sideBySide(p, 640, [&, crop = crop, deep = deep](const Pen& in, int piece) {
                Luck next{unsigned(i * 31 + piece + 90)};
                for (int k = 0; k < 4; ++k) { // furrows
                    const float x = next(-320, 260), y = top - next(30, 60), w = next(60, 120);
                    for (float row = 0; row < 4; ++row)
                        in.stroke({{x + row * 7, y - row * 7}, {x + w * .5f, y - row * 7 + 4}, {x + w, y - row * 7}}, 3,
                            Paint(crop, .55f));
                }
                for (int k = 0; piece && k < 7; ++k) { // what grows beside the road is seen in a wide window
                    const Vec2 at{next(-250, 300), top - next(20, 130)};
                    if (k % 3)
                        kit::tree(in, at, next(60, 100), kit::Leaves, mix(Paint(deep), Paint(0x508c50u), next(0, .7f)));
                    else
                        sheaf(in, at, next(34, 46));
                }
            });
        }
    }
    static void sheaf(const Pen& p, Vec2 at, float size) {
        const Pen in = p.moved(at, 0, {size / 40, size / 40});
        kit::pool(in, {0, 0}, 44, dark.with(.3f));
        in.fill(curve({{-14, 0}, {-14, 0}, {-6, 18}, {-17, 40}, {-17, 40}, {0, 47}, {17, 40}, {17, 40}, {6, 18},
                    {14, 0}, {14, 0}}),
            {0xf0c450u, 1.3f, .8f, 7});
        in.stroke({{-7, 18}, {0, 16}, {7, 18}}, 4, 0xb86c40u);
    }
    static void pumpkin(const Pen& p, Vec2 at, float size) {
        const Pen in = p.moved(at, 0, {size / 20, size / 20});
        kit::pool(in, {0, -13}, 50, dark.with(.35f));
        in.stroke({{0, 12}, {2, 20}, {7, 23}}, 4, 0x5c8840u);
        for (float x : {-12.f, 12.f, -6.f, 6.f, 0.f})
            in.fill(oval({x, 0}, 9, 14), {0xf09038u, 1.2f, .8f, 5});
    }
    void way() const { // from the mountain in the distance down to the gate
        for (auto [more, color] : {std::pair{10.f, Paint(0x8c6c48u)}, {0.f, Paint(0xf4dca8u)}}) {
            const Vec2 hills{262, 376}, over{420, 280}, here{250, road(bends - 1)};
            for (float t = 0; t <= 1; t += .01f) { // it comes out of the hills, and is narrow there
                const Vec2 at = hills * ((1 - t) * (1 - t)) + over * (2 * t * (1 - t)) + here * (t * t);
                const float r = (wide + more) / 2 * (.2f + .8f * t);
                p.fill(oval(at, r, r), {color, 0, 0});
            }
            for (int i = 0; i < bends; ++i) {
                const float y = road(i), side = i % 2 ? -1.f : 1.f, up = y + apart;
                p.stroke({{-256, y}, {0, y + 5}, {256, y}}, wide + more, color);
                if (i + 1 < bends)
                    p.stroke({{side * 240, y + 1}, {side * 296, y + 12}, {side * 322, (y + up) / 2},
                                 {side * 296, up - 12}, {side * 240, up + 1}},
                        wide + more, color);
            }
            p.stroke({{-240, road(0) + 1}, {-294, road(0) - 12}, {-318, road(0) - 70}, {-300, road(0) - 140},
                         {-260, low.y - 60}},
                wide + more, color);
        }
        for (int i = 0; i < bends; ++i)
            for (float rut : {-11.f, 9.f})
                p.stroke({{-250, road(i) + rut}, {0, road(i) + rut + 5}, {250, road(i) + rut}}, 3,
                    Paint(0xc8a06cu, .6f));
    }
    void hamlet() const { // in the free place beside the first bend
        kit::windmill(p, {-230, 262}, Paint(0xe8a878u, .12f));
        kit::tree(p, {-150, 268}, 74, kit::Leaves, 0xc8a048u);
        kit::tree(p, {-284, 256}, 60, kit::Leaves, 0xd08c48u);
        for (float x : {-112.f, -76.f, -42.f})
            sheaf(p, {x, 262 + .1f * x}, 34);
    }
    void home() const { // its fence, with an open gate
        const float y = -520;
        kit::sideBySide(p, 640, [&](const Pen& in, int piece) {
            const float from = piece ? -320.f : -130.f;
            for (float rail : {8.f, 26.f})
                in.fill(plank({from, y + rail}, {320, y + rail}, 7, 7), {0xb88458u, 1.3f, .7f, 4});
            for (float x = from; x < 320; x += 50)
                in.fill(plank({x, y - 12}, {x, y + 38}, 10, 8), {0xa8744cu, 1.5f, .8f, 4});
        });
        p.moved({3, -5}).fill(slab({-126, y - 10}, {306, y + 34}, 6), {dark.with(.35f), 0, 0});
        p.fill(slab({-126, y - 10}, {306, y + 34}, 6), {0xf0cc94u, 1.8f, .7f, 8}); // says what comes of it
        Luck next{17};
        for (int i = 0; i < kit::many(p, 46); ++i) { // the yard; a high window shows more of it
            const Vec2 at{next(low.x, high.x), next(low.y, y - 40)};
            if (at.x > -130 || at.x < -320) kit::tuft(p, at, next(9, 17), mix(Paint(0x5c9c48u), white, next(0, .3f)));
        }
        for (auto [x, size] : {std::pair{166.f, 30.f}, {270.f, 38.f}, {216.f, 24.f}, {60.f, 28.f}})
            pumpkin(p, {x, y - 110 - .5f * size}, size);
    }
};

void harvestRoad(const Thing& t) {
    const Valley all{t.pen};
    all.evening();
    all.slopes();
    all.way();
    all.hamlet();
    all.home();
}

// --- a wagon ---

struct Team { // what pulls the wagon of a land with so many stars
    unsigned hide, cloth;
    bool horns;
};
constexpr Team teams[] = {{0xa8a0b0u, 0x5c94d0u, false}, {0xb88c64u, 0x5caa6cu, false}, {0xa8684cu, 0x4c8cd0u, true},
    {0x74586cu, 0x9c68d0u, true}, {0xf4ead8u, 0xe08040u, true}, {0xfff4e0u, 0xd8484cu, true}};

void beast(const Pen& p, const Team& team) { // looks to the left, its feet on y 0
    const Paint hide(team.hide), far = mix(hide, dark, .3f), muzzle = mix(hide, Paint(0xffe0d0u), .6f);
    for (float x : {-12.f, 26.f})
        p.fill(limb({x, 26}, {x, 3}, 6, 5), {far, 1.3f, .5f, 4});
    p.band({{36, 44}, {46, 36}, {45, 20}}, 5, {far, 1.1f, .6f, 3});
    p.fill(oval({45, 18}, 5, 7), {mix(hide, dark, .5f), 1.1f, .6f, 3});
    p.fill(oval({10, 37}, 33, 21), {hide, 1.7f, .9f, 12});
    for (float x : {-4.f, 33.f})
        p.fill(limb({x, 26}, {x, 3}, 7, 6), {hide, 1.5f, .8f, 5});
    p.fill(curve({{-6, 57}, {8, 59}, {26, 56}, {31, 34}, {10, 29}, {-9, 36}}), {team.cloth, 1.4f, .8f, 6});
    p.stroke({{-7, 38}, {10, 32}, {30, 37}}, 3, gold);
    const Pen head = p.moved({-26, 58});
    if (team.horns)
        for (float side : {-1.f, 1.f})
            head.band({{side * 10 + 4, 14}, {side * 20 + 4, 20}, {side * 19 + 4, 32}}, 6, {0xfff0d0u, 1.2f, .8f, 3});
    for (float side : {-1.f, 1.f}) {
        const Vec2 from{side * 12 + 4, 12}, to = team.horns ? Vec2{side * 30 + 4, 8} : Vec2{side * 27 + 4, 24};
        head.fill(limb(from, to, 6, 4.4f), {hide, 1.4f, .8f, 4});
    }
    head.fill(oval({2, 1}, 24, 21), {hide, 1.7f, .95f, 12});
    head.fill(oval({-6, -9}, 18, 12), {muzzle, 1.4f, .8f, 7});
    for (float x : {-13.f, 0.f})
        head.fill(oval({x, -7}, 2, 2.6f), {dark, 0, 0});
    for (float x : {-10.f, 11.f}) {
        head.fill(oval({x, 6}, 4, 5.6f), {dark, 0, 0});
        head.fill(oval({x - 1.4f, 8}, 1.6f, 1.9f), {white, 0, 0});
    }
}

void wheel(const Pen& pen, Vec2 at, float r) {
    const Pen p = pen.moved(at, 12, {r / 20, r / 20});
    p.fill(oval({0, 0}, 20, 20), {0x7c5038u, 1.4f, .7f, 4}, oval({0, 0}, 14, 14));
    for (float turn : {0.f, 45.f, 90.f, 135.f})
        p.moved({0, 0}, turn).fill(plank({-15, 0}, {15, 0}, 3, 3), {0x9c6848u, .8f, .5f, 2});
    p.fill(oval({0, 0}, 5, 5), {gold, 1, .8f, 2});
}

void wagon(const Thing& t) { // number: the stars of its land; its load is what the land brings
    const Pen& p = t.pen;
    const Team& team = teams[std::clamp(t.number, 1, int(std::size(teams))) - 1];
    const float foot = -80, bed = 8, rear = 138, front = -50;
    const bool painted = t.number > 2, golden = t.number > 4;
    const Paint trim = golden ? gold : Paint(0xc88c58u);
    kit::pool(p, {0, foot}, 290, dark.with(.45f));
    p.fill(plank({front + 10, -46}, {-112, -46}, 5, 4), {0x8a5a3au, 1.1f, .6f, 3});
    beast(p.moved({-94, foot}, 0, {.95f, .95f}), team);
    p.fill(plank({front - 2, -30}, {front - 2, 92}, 5, 4), {wood, 1.2f, .7f, 3}); // the flag of the land
    p.fill(curve({{front - 2, 96}, {front - 2, 96}, {-96, 100}, {-140, 94}, {-140, 94}, {-136, 54}, {-140, 14},
               {-140, 14}, {-96, 18}, {front - 2, 12}, {front - 2, 12}}),
        {team.cloth, 1.7f, .7f, 10});
    for (float x : {front + 8, rear - 8}) // stakes that hold the load
        p.fill(plank({x, bed - 6}, {x, bed + 40}, 6, 5), {wood, 1.2f, .7f, 3});
    p.fill(plank({front + 8, bed + 32}, {rear - 8, bed + 32}, 5, 5), {wood, 1.1f, .7f, 3});
    p.fill({{front, bed}, {front + 8, -52}, {rear - 8, -52}, {rear, bed}},
        {painted ? mix(team.cloth, 0x6c4030u, .32f) : Paint(0xa86c44u), 1.8f, .8f, 9});
    if (painted)
        for (float side : {-1.f, 1.f}) // fittings at both ends
            p.fill(curve({{44 + side * 90, 2}, {44 + side * 90, 2}, {44 + side * 70, -4}, {44 + side * 76, -22},
                       {44 + side * 84, -44}, {44 + side * 84, -44}}),
                {trim, 1.2f, .9f, 4});
    else
        p.stroke({{front + 6, -22}, {rear - 6, -22}}, 1.8f, Paint(0x6c4030u, .5f));
    p.fill(slab({front - 5, bed - 6}, {rear + 5, bed + 3}, 3), {trim, 1.3f, .8f, 3});
    for (float x : {front + 34, rear - 34})
        wheel(p, {x, foot + 22}, 22);
}

constexpr Kind things[] = {{"harvestRoad", harvestRoad, Kind::Endless}, {"harvestWagon", wagon, Kind::Layer}};
} // namespace

FeatureArt HarvestArt() { return {.things = things}; }
