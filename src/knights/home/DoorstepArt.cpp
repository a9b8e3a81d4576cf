// The house of an order from outside: whoever would like to join waits in its garden.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint beam(0x6a4034u), warm(0xffb450u);
constexpr float ground = 150, large = 1.15f; // where the house stands, and its scale

struct Garden {
    Pen p;
    Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};

    void evening() const {
        p.area(box({low.x, ground}, high), along({0, 568}, {0, ground}, {0x141a48u, 0x2e3c86u, 0x7c68acu, 0xf0a088u}));
        kit::stars(p, 280, 70);
        kit::sun(p, {-252, 420}, 24, kit::moonlight);
        kit::hills(p, 190, 30, 3, 0x4c4c8eu, 0x59508au);
        kit::sideBySide(p, 640, [](const Pen& in, int) {
            for (float s : {-1.f, 1.f}) {
                kit::tree(in, {s * 306, ground - 2}, 170, kit::Leaves, 0x3a6c78u);
                kit::tree(in, {s * 246, ground}, 110, kit::Fir, 0x34607au);
            }
        });
    }
    void lawn() const {
        p.area(box(low, {high.x, ground}), along({0, ground}, {0, -500}, {0x4c8470u, 0x3c7068u, 0x2c5060u}));
        Luck next{4};
        for (int i = 0; i < kit::many(p, 230); ++i) {
            const Vec2 at{next(low.x, high.x), next(low.y, ground - 20)};
            if (i % 4)
                kit::tuft(p, at, next(8, 15), mix(0x5c9c78u, 0x3c7870u, next(0, 1)));
            else
                p.fill(oval(at, 4, 3.4f), {i % 8 ? 0xf0e4f8u : 0xffd080u, .6f, .5f, 2});
        }
    }
    void path() const { // from the door to the gate
        auto half = [](float y) { return 88 + (ground - y) * .09f; };
        const Path way{{-half(ground), ground}, {half(ground), ground}, {half(low.y), low.y}, {-half(low.y), low.y}};
        p.fill(way, {0x5c5488u, 2, .4f, 10});
        const Pen in = p.inside(way);
        Luck next{8};
        for (float y = ground - 6, size = 7; y > low.y; y -= size * 1.5f, size = std::min(size * 1.08f, 15.f))
            for (float x = -260 + next(0, size * 4); x < 260; x += size * 4.2f) {
                const float lit = std::max(0.f, 1 - std::hypot(x, (y - 90) * .9f) / 300);
                in.fill(oval({x, y}, size * 1.9f, size * .66f),
                    {mix(mix(Paint(0x7c70a8u), dark, next(0, .2f)), Paint(0xffc080u), lit * .7f), .6f, .6f, 4});
            }
        kit::pool(p.light(), {0, 84}, 460, Paint(0xffb060u, .7f));
    }
    void beds() const { // what goes into the soup
        kit::sideBySide(p, 640, [](const Pen& in, int) {
            for (float y : {-280.f, -346.f, -412.f}) {
                bed(in, {-232, y});
                for (float x : {-278.f, -232.f, -186.f})
                    cabbage(in, {x, y + 8});
            }
            bed(in, {232, -412});
            for (float x : {186.f, 232.f, 278.f})
                pumpkin(in, {x, -404});
            bench(in.moved({236, -338}));
        });
        cat(p.moved({96, -398}));
    }
    static void bed(const Pen& p, Vec2 at) {
        p.moved(at, 0, {1, .3f}).fill(oval({0, 0}, 76, 62), {0x5c4450u, 2, .5f, 12});
    }
    static void bench(const Pen& p) { // with a lantern beside it
        const Paint seat(0xb87a54u);
        kit::pool(p, {0, 0}, 170, dark.with(.4f));
        kit::pool(p.light(), {-40, 0}, 230, Paint(0xffb860u, .7f));
        for (float x : {-38.f, 50.f})
            p.fill(box({x - 5, 0}, {x + 5, 62}), {mix(seat, dark, .3f), 1.3f, .7f, 4});
        for (float y : {40.f, 56.f})
            p.fill(slab({-50, y - 6}, {62, y + 6}, 3), {seat, 1.4f, .8f, 5});
        p.fill(slab({-56, 18}, {68, 30}, 4), {mix(seat, white, .12f), 1.5f, .8f, 5});
        p.band({{-78, 0}, {-78, 88}, {-70, 98}, {-58, 98}}, 5, {0x4c4068u, 1.3f, .7f, 3});
        kit::lantern(p, {-60, 96}, 46);
    }
    static void cat(const Pen& p) { // waits, too
        const Ink fur(0xe8a468u, 1.4f, .9f, 7);
        kit::pool(p, {2, 0}, 50, dark.with(.4f));
        p.band({{10, 3}, {24, 4}, {28, 16}}, 6, fur);
        p.fill(curve({{-12, 0}, {-12, 0}, {-10, 20}, {0, 30}, {11, 18}, {14, 0}, {14, 0}}), fur);
        for (float x : {-9.f, 7.f})
            p.fill({{x - 5, 42}, {x, 56}, {x + 6, 42}}, fur);
        p.fill(oval({-1, 36}, 14, 12), fur);
        for (float x : {-7.f, 4.f})
            p.fill(oval({x, 37}, 2, 2.8f), {dark, 0, 0});
        p.stroke({{-4, 31}, {-1.5f, 29.5f}, {1, 31}}, 1.4f, dark);
    }
    static void cabbage(const Pen& p, Vec2 at) {
        p.fill(kit::leafy(at, 23, 15, 3, 7), {0x4c9070u, 1.3f, .8f, 6});
        p.fill(kit::leafy(at + Vec2{0, 4}, 15, 12, 5, 6), {0x8cc88cu, 1.1f, .9f, 6});
    }
    static void pumpkin(const Pen& p, Vec2 at) {
        for (float x : {-10.f, 10.f, 0.f})
            p.fill(oval(at + Vec2{x, 2}, 11, 13), {0xe08844u, 1.2f, .9f, 7});
        p.stroke({at + Vec2{0, 13}, at + Vec2{3, 21}}, 3.4f, 0x5c8c50u);
    }
};

// 0, 0 is the middle of its sill.
struct House {
    Pen p;

    void front() const {
        const Paint wall(0xc0a09cu);
        p.fill(box({104, 200}, {134, 316}), {0x84709cu, 1.3f, .8f, 7});
        p.fill(slab({99, 310}, {139, 322}, 2), {0xa898bcu, 1.3f, .7f, 4});
        for (int i = 0; i < 5; ++i)
            p.glow({121 + 9 * float(i), 330 + 9 * float(i)}, 10 + 4 * float(i), white.with(.36f - .06f * float(i)));
        const Path outline{{-186, 0}, {-186, 182}, {0, 316}, {186, 182}, {186, 0}};
        p.fill(outline, {wall, 1.3f, .6f, 14});
        const Pen in = p.inside(outline);
        kit::bricks(in, {-190, 0}, {190, 326}, wall, {{0, 70}, 260, Paint(0xffc078u, 1)});
        for (auto [from, to] :
            {std::pair{Vec2{-186, 184}, Vec2{186, 184}}, {Vec2{-96, 184}, Vec2{-96, 0}}, {Vec2{96, 184}, Vec2{96, 0}}})
            in.fill(plank(from, to, 7, 7), {beam, 1.1f, .8f, 6});
        for (float s : {-1.f, 1.f}) {
            p.fill({{0, 342}, {0, 316}, {s * 204, 168}, {s * 216, 186}}, {0x4a4c92u, 1.3f, .8f, 7});
            window({s * 141, 98});
        }
    }
    void window(Vec2 at) const {
        const Path glass = box(at - Vec2{24, 30}, at + Vec2{24, 30});
        p.light().glow(at, 74, warm.with(.6f));
        p.fill(slab(at - Vec2{31, 37}, at + Vec2{31, 37}, 5), {beam, 1.2f, .8f, 5});
        p.area(glass, along(at + Vec2{0, 30}, at - Vec2{0, 30}, {0xffc468u, 0xffeaaeu}));
        const Pen in = p.inside(glass).moved(at); // somebody looks who has come
        in.fill(curve({{-17, -34}, {-15, -18}, {-5, -12}, {5, -12}, {15, -18}, {17, -34}}), {0xb8683cu, 0, 0});
        in.fill(oval({0, 0}, 13, 13), {0xb8683cu, 0, 0});
        p.stroke({at - Vec2{24, 0}, at + Vec2{24, 0}}, 3, beam);
        p.stroke({at - Vec2{0, 30}, at + Vec2{0, 30}}, 3, beam);
        p.fill(slab(at - Vec2{34, 46}, at + Vec2{34, -36}, 3), {0xb87a50u, 1, .8f, 5});
        for (float x = -26; x <= 26; x += 13)
            p.fill(oval(at + Vec2{x, -33}, 7, 6), {int(x) % 2 ? 0xf08098u : 0xffd070u, .7f, .7f, 4});
    }
    static Path doorway() { return curve({{-52, 0}, {-52, 0}, {-52, 102}, {0, 142}, {52, 102}, {52, 0}, {52, 0}}); }
    void arch() const { p.moved({0, 0}, 0, {1.19f, 1.1f}).fill(doorway(), {0xb8a8ccu, 1.3f, .9f, 7}); }
    void shutDoor() const {
        arch();
        p.fill(doorway(), {0x8a5238u, 1.5f, .8f, 10});
        const Pen in = p.inside(doorway());
        for (float x : {-34.f, -17.f, 0.f, 17.f, 34.f})
            in.stroke({{x, 0}, {x, 142}}, x == 0 ? 2.6f : 1.4f, dark.with(.45f));
        for (float y : {26.f, 92.f})
            in.fill(slab({-54, y - 4}, {54, y + 4}, 2), {0x4c4668u, 1, .7f, 3});
        for (float s : {-1.f, 1.f}) // knockers
            p.fill(oval({s * 11, 56}, 7, 8), {gold, 1.1f, .8f, 3}, oval({s * 11, 55}, 3.4f, 4.4f));
        p.area(box({-50, 0}, {50, 6}), Paint(0xffd070u), Paint(0xfff0b0u), 0, 6); // the fire shines below it
        p.light().glow({0, 4}, 66, warm.with(.8f));
    }
    void openDoor() const {
        p.light().glow({0, 56}, 150, Paint(0xffa850u, .6f));
        arch();
        p.area(doorway(), along({0, 136}, {0, 0}, {0xffa850u, 0xffd078u, 0xfff2bcu}));
        for (float s : {-1.f, 1.f}) { // its two wings
            p.fill({{s * 52, 0}, {s * 52, 104}, {s * 90, 82}, {s * 90, -10}}, {0x8a5238u, 1.3f, .8f, 7});
            for (float k : {.34f, .67f})
                p.stroke({{s * (52 + 38 * k), -10 * k}, {s * (52 + 38 * k), 104 - 22 * k}}, 1.3f, dark.with(.4f));
            for (float y : {26.f, 74.f})
                p.stroke({{s * 53, y}, {s * 89, y - 8}}, 4, Paint(0x4c4668u));
        }
    }
};

void doorstep(const Thing& t) {
    const Garden garden{t.pen};
    garden.evening();
    garden.lawn();
    garden.path();
    garden.beds();
    const House house{t.pen.moved({0, ground}, 0, {large, large})};
    house.front();
    house.shutDoor();
}

void openDoor(const Thing& t) { House{t.pen.moved({0, 20 - t.half.y}, 0, {large, large})}.openDoor(); }

void porch(const Thing& t) { // before the house; those who wait further down the path pass behind it
    const Pen p = t.pen.moved({0, -t.half.y});
    Luck next{5};
    for (float x = -t.half.x - 20; x < t.half.x + 20; x += next(34, 54)) {
        const float high = next(4, 10), wide = next(64, 84);
        if (std::abs(x) > 128) kit::bush(p, {x, high}, wide, mix(0x4c8c74u, 0x3c6c80u, next(0, 1)));
    }
    kit::steps(p, {100, 26}, {116, 4}, 12, 0xc8b0b4u);
    kit::pool(p.light(), {0, 18}, 200, Paint(0xffb860u, .9f));
    for (float s : {-1.f, 1.f})
        kit::flame(p, {s * 134, 6}, 120, kit::Lamp);
}

void fence(const Thing& t) { // between the garden and the road
    const Pen p = t.pen.moved({0, -t.half.y});
    const Paint wood(0xb8a8d4u);
    const float w = t.half.x + 9;
    p.area(box({-w, -9}, {w, 80}), Paint(0x1c2848u, 0), Paint(0x1c2848u, .8f), -9, 80);
    for (float y : {28.f, 58.f})
        p.fill(box({-w, y - 5}, {w, y + 5}), {mix(wood, dark, .2f), 1.3f, .7f, 4});
    for (float x = std::ceil(-w / 26) * 26; x < w; x += 26)
        p.fill({{x - 8, -9}, {x - 8, 70}, {x, 79}, {x + 8, 70}, {x + 8, -9}}, {wood, 1.4f, .8f, 5});
    Luck next{3};
    for (float x = -w; x < w; x += next(50, 90))
        kit::bush(p, {x, -6}, next(56, 84), mix(0x4c8c74u, 0x3c6c80u, next(0, 1)));
    for (float s : {-1.f, 1.f}) { // the gate
        p.fill(slab({s * 104 - 10, -9}, {s * 104 + 10, 76}, 3), {mix(wood, dark, .12f), 1.5f, .8f, 6});
        p.fill(oval({s * 104, 79}, 10, 9), {gold, 1.3f, .8f, 5});
    }
}

constexpr Kind things[] = {
    {"doorstep", doorstep, Kind::Endless},
    {"doorOpen", openDoor, Kind::Layer},
    {"doorPorch", porch, Kind::Layer},
    {"doorFence", fence, Kind::Layer},
};
} // namespace

FeatureArt DoorstepArt() { return {.things = things}; }
