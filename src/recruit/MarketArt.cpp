// The evening market where heroes are for sale, and the inn behind it where they are kept.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
const Paint timber(0x5e3a34u), plasterLit(0xc9985eu), roofed(0x7c3448u), lampLight(0xffb450u);

struct Bazaar : kit::Scene {
    static constexpr float eaves = -106, sill = -420; // edges of the inn's wall

    void sky() const {
        p.area(box({left, -120}, {right, top}), along({0, 568}, {0, 0}, {0x151440u, 0x3c2c6cu, 0x8c4a86u, 0xe0806cu}));
        kit::stars(p, 200, 90);
        kit::sun(p, {232, 470}, 30, kit::moonlight);
        kit::hills(p, 300, 40, 6, 0x4a3a78u, 0x5c4484u);
    }
    void houses() const { // in the distance, with lit windows
        struct House {
            float x, wide, high;
            unsigned color;
        };
        kit::sideBySide(p, 688, [&](const Pen& p, int piece) {
            for (auto h : {House{-270, 120, 150, 0x4a3868u}, {-150, 110, 190, 0x43345fu}, {-36, 120, 160, 0x50406eu},
                     {90, 130, 200, 0x453664u}, {214, 120, 165, 0x4c3a6au}, {318, 90, 190, 0x433460u}}) {
                h.high += 18 * float(piece);
                p.fill(box({h.x - h.wide / 2, 100}, {h.x + h.wide / 2, 230 + h.high}), {h.color, 1, .4f, 12});
                p.fill(
                    {{h.x - h.wide / 2 - 10, 230 + h.high}, {h.x, 290 + h.high}, {h.x + h.wide / 2 + 10, 230 + h.high}},
                    {mix(Paint(h.color), roofed, .5f), 1, .6f, 10});
                for (float y : {200 + h.high, 150 + h.high}) {
                    for (float x : {-h.wide * .24f, h.wide * .24f}) {
                        p.glow({h.x + x, y}, 26, lampLight.with(.5f));
                        p.fill(slab({h.x + x - 8, y - 12}, {h.x + x + 8, y + 12}, 3), {0xffd890u, .8f, .3f});
                    }
                }
            }
        });
        p.area(box({left, -120}, {right, 340}),
            along({0, 340}, {0, 100}, {Paint(0xe0806cu, 0), Paint(0x6c3c62u)})); // hides where the walls end
    }
    void lamps() const { // on a line across the square
        for (float y : {392.f, 150.f}) {
            p.stroke({{left, y + 34}, {-160, y}, {0, y + 20}, {160, y}, {right, y + 34}}, 2, dark.with(.7f));
            for (float x : {-250.f, -160.f, -70.f, 70.f, 160.f, 250.f}) {
                Vec2 at{x, y + (std::abs(x) > 200 ? 0.f : std::abs(x) < 100 ? -2.f : -16.f)};
                p.light().glow(at, 46, lampLight.with(.6f));
                p.fill(oval(at, 10, 12), {0xff9a48u, .9f, .5f, 6});
                p.fill(oval(at, 5, 8), {Paint(0xffe6a0u, .9f), 0, 0});
            }
        }
    }
    void inn() const {
        p.area(box({left, foot}, {right, eaves}),
            along({0, eaves}, {0, -500}, {plasterLit, mix(plasterLit, timber, .4f), timber}));
        const float end = 128 * std::floor(right / 128) + 64;
        for (float x = -end; x <= end + 10; x += 128) // posts between the windows
            p.fill(box({x - 9, foot}, {x + 9, eaves}), {timber, 1.2f, .8f, 8});
        for (float y : {sill, eaves - 24})
            p.fill(box({left, y - 9}, {right, y + 9}), {mix(timber, white, .08f), 1.2f, .8f, 8});
        for (int row = 0; row < 3; ++row) // tiles of the roof
            for (float x = left - float(row % 2) * 16; x < right + 20; x += 32)
                p.fill(curve({{x - 16, eaves + 34 - float(row) * 16}, {x + 16, eaves + 34 - float(row) * 16},
                           {x + 15, eaves + 14 - float(row) * 16}, {x, eaves + 6 - float(row) * 16},
                           {x - 15, eaves + 14 - float(row) * 16}}),
                    {mix(roofed, white, .06f * float(2 - row)), 1, .8f, 7});
    }
};

void bazaar(const Thing& t) {
    Bazaar all{t.pen};
    all.sky();
    all.houses();
    all.lamps();
    all.inn();
}

void marketStall(const Thing& t) { // 300 by 230; number: colour of the awning
    Pen p = t.pen.moved({0, 0}, 0, {1 / 2.3f, 1 / 2.3f});
    static constexpr unsigned colors[] = {0xc8404cu, 0x3f6ac8u, 0x3f9a6cu, 0xc8862cu};
    const Paint cloth = colors[(t.number + 3) % 4];
    const float w = 146, h = t.half.y * 2.3f - 4;
    p.moved({2, -6}).area(slab({-w, -h}, {w, h}, 10), Paint(0x080a1cu, .4f), Paint(0x080a1cu, .4f), 0, 1);
    p.fill(box({6 - w, -h}, {w - 6, h - 20}), {0x3a2438u, 1.2f, .4f, 10});
    Pen in = p.inside(box({8 - w, -h}, {w - 8, h - 22}));
    in.light().glow({-70, 10}, 150, lampLight.with(.5f));
    for (float x : {8 - w, w - 8}) // poles
        p.fill(box({x - 6, -h}, {x + 6, h - 18}), {0x8a5a3au, 1.2f, .9f, 5});
    p.fill(slab({-w, -h}, {w, -h + 66}, 6), {0x8a5a3au, 1.4f, .9f, 10}); // the counter
    for (float x = -w + 36; x < w; x += 36)
        p.stroke({{x, -h + 4}, {x, -h + 58}}, 1.6f, dark.with(.3f));
    p.fill(slab({-w - 3, -h + 58}, {w + 3, -h + 72}, 5), {0xb98050u, 1.4f, .9f, 6});
    for (int i = 0; i < 10; ++i) { // the awning
        float x = -w + float(i) * (2 * w / 10), next = x + 2 * w / 10;
        p.fill(curve({{x, h}, {x, h}, {next, h}, {next, h}, {next + 1, h - 34}, {(x + next) / 2, h - 48},
                   {x - 1, h - 34}}),
            {i % 2 ? Paint(0xfff2dcu) : cloth, 1, .8f, 10});
    }
    p.fill(slab({-w - 3, h - 9}, {w + 3, h}, 4), {mix(cloth, dark, .3f), 1, .8f, 4});
}

void innWindow(const Thing& t) { // 112 by 150; number: 0 dark, 1 lit
    Pen p = t.pen.moved({0, 0}, 0, {100 / 112.f, 100 / 112.f});
    const float h = t.half.y * 1.12f - 3, w = 53;
    auto arch = [&](float in) {
        Path out{{in - w, in - h}};
        for (int i = 0; i <= 16; ++i) {
            float a = 3.14159265f * (1 - float(i) / 16);
            out.push_back({std::cos(a) * (w - in), h - w * .62f + std::sin(a) * (w - in) * .62f - in * .4f});
        }
        out.push_back({w - in, in - h});
        return out;
    };
    p.fill(arch(0), {0x6a4436u, 1.3f, .9f, 7});
    bool lit = t.number == 1;
    p.area(arch(8), lit ? along({0, h}, {0, -h}, {0xb87840u, 0xffcc78u, 0xe09a50u})
                        : along({0, h}, {0, -h}, {0x1a1a3cu, 0x2c2a56u}));
    if (lit) p.inside(arch(8)).light().glow({0, h * .2f}, 60, lampLight.with(.5f));
    p.fill(slab({-w - 3, -h - 1}, {w + 3, -h + 9}, 3), {0x8a5a40u, 1.2f, .9f, 5});
}

void innTable(const Thing& t) { // a table for two, seen from the front; 0, 0 is the middle of the canvas
    const Pen& p = t.pen;
    const Vec2 low = p.low() - Vec2{9, 9}, high = p.high() + Vec2{9, 9};
    constexpr float ground = -76;
    p.area(kit::whole(p), along({0, 150}, {0, ground}, {0x5a3040u, 0xa8644cu}));
    for (float x = -330; x < 330; x += 55)
        p.area(box({x, ground}, {x + 4, high.y}), Paint(0x3c1c2cu, .5f), Paint(0x3c1c2cu, .5f), 0, 1);
    p.area(box(low, {high.x, ground}), along({0, ground}, {0, -150}, {0x7c4838u, 0x4c2830u}));
    p.fill(slab({-272, -10}, {-168, 104}, 8), {0x5c3428u, 1.6f, .8f, 6}); // a window with the night outside
    p.area(box({-263, -1}, {-177, 95}), along({0, 95}, {0, 0}, {0x182258u, 0x5c58a8u}));
    kit::sun(p, {-206, 62}, 13, kit::moonlight);
    p.fill(box({-222, -1}, {-218, 95}), {0x5c3428u, .8f, .6f, 2});
    kit::shelf(p, {150, 30}, 140, 12);
    kit::shelf(p, {150, 84}, 140, 31);
    kit::lantern(p, {88, 132}, 54);
    kit::pool(p.light(), {0, -92}, 420, Paint(0xffb050u, .6f));
    for (float x : {-208.f, -104.f})
        p.fill(plank({x, -126}, {x, -52}, 7, 7), {0x6c4030u, 1.4f, .8f, 4});
    p.fill(slab({-226, -60}, {-86, -44}, 5), {0xb87848u, 1.6f, .8f, 5});
    p.fill({{-196, -45}, {-186, -34}, {-134, -34}, {-140, -45}}, {0xfff4d8u, 1.2f, .4f, 4}); // the contract
    kit::flame(p, {-108, -46}, 46, kit::Candle);
}

constexpr Kind things[] = {
    {"innTable", innTable, Kind::Endless},
    {"bazaar", bazaar, Kind::Endless},
    {"marketStall", marketStall},
    {"innWindow", innWindow},
};
} // namespace

FeatureArt MarketArt() { return {.things = things}; }
