// Light shows where something waits for the player: lanterns on their strings, glowing houses, and the sky above the
// roofs, where all lanterns hang.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint warm(0xffc060u), nightBlue(0x222458u);

void lantern(const Thing& t) { // of paper; number 0: it is out
    const Pen& p = t.pen;
    const bool lit = t.number != 0;
    const Paint paper = lit ? mix(mix(t.main, Paint(0xff8a38u), .28f), dark, .06f) : mix(t.main, nightBlue, .66f);
    if (lit) p.light().glow({0, 0}, 50, warm.with(.5f));
    const Path body = curve(
        {{-17, 33}, {-35, 18}, {-40, -2}, {-32, -22}, {-15, -34}, {15, -34}, {32, -22}, {40, -2}, {35, 18}, {17, 33}});
    p.fill(body, {paper, 1.4f, .6f, 18});
    const Pen in = p.inside(body);
    if (lit) in.light().glow({0, -4}, 40, Paint(0xffe0a0u, .95f));
    if (lit) in.light().glow({0, -8}, 24, Paint(0xfff0c8u, .6f));
    for (float x : {-27.f, -13.f, 13.f, 27.f})
        in.stroke({{x * .55f, 34}, {x * 1.18f, 0}, {x * .5f, -35}}, 1.5f, (lit ? Paint(0xa04830u) : dark).with(.3f));
    const Paint rim = lit ? gold : mix(gold, nightBlue, .55f);
    p.stroke({{0, 50}, {0, 38}}, 2.4f, dark);
    p.fill(slab({-18, 31}, {18, 39}, 3), {rim, 1.2f, .9f, 4});
    p.fill(slab({-16, -40}, {16, -32}, 3), {rim, 1.2f, .9f, 4});
    for (float x : {-5.f, 0.f, 5.f})
        p.stroke({{x * .4f, -40}, {x, -50}}, 2.2f, lit ? Paint(0xe8584cu) : Paint(0x4a3a6cu));
}

void wire(const Thing& t) { // hangs between two poles far outside
    const float w = t.half.x, h = t.half.y;
    t.pen.stroke({{-w, h - 2}, {-w / 2, -h * .42f}, {0, -h + 4}, {w / 2, -h * .42f}, {w, h - 2}}, 2.6f, 0x1c1638u);
    for (int i = 0; i < 21; ++i) { // small lights between the great ones
        const float k = (float(i) + .5f) / 21, x = w * (2 * k - 1), y = (h - 2) - (2 * h - 6) * 4 * k * (1 - k);
        t.pen.light().glow({x, y - 1}, 9, warm.with(.55f));
        t.pen.fill(oval({x, y - 1}, 2.6f, 3), {0xfff0c0u, 0, 0});
    }
}

void glow(const Thing& t) { t.pen.light().glow({0, 0}, 49, Paint(0xff9a48u, .95f)); }

void cloud(const Thing& t) { kit::pool(t.pen.moved({}, 0, {1, 1 / .3f}), {0, 0}, 98, Paint(0x24386cu, .8f)); }

Pen onTheGround(const Thing& t) { // a higher picture has more sky
    constexpr float usual = 568;
    return t.pen.moved({0, std::min(0.f, usual - t.half.y)});
}

void night(const Thing& t) { // above the roofs: what one sees who looks up in the town
    const Pen p = onTheGround(t);
    const float top = p.high().y, low = p.low().y;
    p.area(kit::whole(p), along({0, top}, {0, low}, {0x10123cu, 0x1e1c58u, 0x4a2f7cu, 0x9a5088u, 0xe08c70u}));
    kit::stars(p, -160, 150, 12, 1.1f);
    p.light().moved({0, 260}, 0, {1.3f, 1}).glow({0, 0}, 330, Paint(0xff9850u, .2f));
    kit::hills(p, -300, 34, 8, 0x5c3c7cu, 0x3c2c68u);
    kit::castle(p, {-236, -318}, 120, 0x48306cu, 6);
    kit::sideBySide(p, 13 * 54, [](const Pen& in, int) {
        for (int i = 0; i < 13; ++i)
            kit::tree(in, {-320 + float(i) * 54, -366 - float(i * 7 % 5) * 4}, 62 + float(i * 37 % 24), kit::Fir,
                0x35305fu);
    });
}

void block(const Pen& p, int number) { // of houses, 640 wide, seen from above
    const float low = p.low().y;
    constexpr unsigned colors[] = {0x4c6ca8, 0x5c8c88, 0xa84858};
    struct House {
        float x, y, w;
    } houses[] = {{-214, -392, 150}, {236, -386, 140}, {10, -436, 330}};
    for (size_t i = 0; i < 3; ++i) {
        const auto [x, y, w] = houses[i];
        const Paint color(colors[(i + size_t(std::abs(number))) % 3]);
        constexpr float deep = 150;
        const Path roof{{x - w * .62f, y}, {x + w * .62f, y}, {x + w, y - deep}, {x - w, y - deep}};
        p.fill(box({x - w * .86f, low - 9}, {x + w * .86f, y - deep + 12}), {0x6c5078u, 1.4f, .5f, 20});
        p.fill(roof, {color, 1.6f, .9f, 20});
        const Pen in = p.inside(roof);
        for (int row = 0; row < 9; ++row)
            for (int tile = -20; tile <= 20; ++tile) {
                const Vec2 at{x + float(tile) * 26 + float(row % 2) * 13, y - 10 - float(row) * 17};
                in.stroke({at, at + Vec2{13, -8}, at + Vec2{26, 0}}, 1.8f, dark.with(.28f));
            }
        p.fill(slab({x - w * .65f, y - 6}, {x + w * .65f, y + 7}, 5), {mix(color, white, .22f), 1.4f, .9f, 6});
        in.light().area(roof, along({0, y}, {0, y - deep}, {Paint(0xffa050u, .3f), Paint(0xff8040u, 0)}));
    }
    for (float x : {-164.f, 186.f}) { // chimneys
        p.fill(box({x - 17, -438}, {x + 17, -376}), {0x8c6470u, 1.4f, .7f, 10});
        p.fill(slab({x - 22, -382}, {x + 22, -370}, 3), {0xa88090u, 1.3f, .8f, 6});
    }
}

void roofs(const Thing& t) { kit::sideBySide(onTheGround(t), 640, block); } // of the town; one can stand on the ridge

constexpr Kind things[] = {
    {"townLantern", lantern},
    {"townWire", wire, Kind::Layer},
    {"townGlow", glow, Kind::Icon, true},
    {"townCloud", cloud, Kind::Icon, true},
    {"townNight", night, Kind::Endless},
    {"townRoofs", roofs, Kind::Endless},
};
} // namespace

FeatureArt TownArt() { return {.things = things}; }
