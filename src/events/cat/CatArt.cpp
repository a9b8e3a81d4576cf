// The lucky cat in its booth, the drum and the coins.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
constexpr float pi = 3.1415927f;

Vec2 on(Vec2 m, float degrees, float r) {
    return m + Vec2{std::cos(degrees * pi / 180), std::sin(degrees * pi / 180)} * r;
}
Path ring(Vec2 m, float rx, float ry, int n = 96) { // smoother than oval(), for large pictures
    Path out;
    for (int i = 0; i < n; ++i)
        out.push_back(
            m + Vec2{std::cos(2 * pi * float(i) / float(n)) * rx, std::sin(2 * pi * float(i) / float(n)) * ry});
    return out;
}

void booth(const Thing& t) {              // inside the cat's booth
    const Pen p = t.pen.moved({0, -118}); // moved down, so that coins can fly below the awning
    const float top = p.high().y + 9, foot = p.low().y - 9, floor = -174;
    p.area(box({-330, floor - 10}, {330, top}), Paint(0x5c1838u), Paint(0xa8324cu), floor, top);
    for (int i = 0; i < 12; ++i)
        p.area(box({-330 + 60 * float(i), floor}, {-328 + 60 * float(i), top}), Paint(0x3c0e28u, .5f),
            Paint(0x3c0e28u, .2f), floor, top);
    // Paper screens, lit from behind.
    for (float s : {-1.f, 1.f}) {
        float a = s < 0 ? -330 : 236, b = a + 94;
        p.fill(box({a, floor}, {b, top}), {0x5a2a2cu, 1.4f, .5f, 6});
        for (int r = 0; r < 8; ++r)
            for (int c = 0; c < 2; ++c) {
                float x = a + 7 + 42 * float(c), y = floor + 12 + 90 * float(r);
                p.area(box({x, y}, {x + 37, y + 82}), Paint(0xf09a58u), Paint(0xffd894u), y, y + 82);
            }
    }
    for (float s : {-1.f, 1.f}) { // shadows of a plum tree outside
        Pen q = p.moved({s < 0 ? -330.f : 330.f, floor + 40}, 0, {s < 0 ? 1.f : -1.f, 1});
        Paint shade(0x9a3a34u, .55f);
        q.band({{6, 0}, {26, 120}, {18, 230}, {48, 330}, {40, 430}}, 9, {shade, 0, 0});
        q.band({{24, 130}, {52, 176}, {84, 196}}, 6, {shade, 0, 0});
        q.band({{22, 250}, {56, 276}, {86, 322}}, 5, {shade, 0, 0});
        Luck next{s < 0 ? 4u : 8u};
        for (int i = 0; i < 16; ++i) {
            Vec2 at = i % 2 ? Vec2{next(40, 88), next(170, 210)} : Vec2{next(20, 86), next(250, 430)};
            for (int k = 0; k < 5; ++k)
                q.fill(oval(on(at, float(k) * 72, 4.4f), 3.6f, 3.6f), {Paint(0xd8484cu, .6f), 0, 0});
        }
    }
    // A round window like a coin.
    const Vec2 m{-66, 80};
    p.glow(m, 330, Paint(0xffb050u, .7f));
    p.fill(ring(m, 214, 214), {0x4a1228u, 2, .6f, 8});
    p.fill(ring(m, 206, 206), {0xf0b04cu, 1.4f, .95f, 6});
    p.fill(ring(m, 194, 194), {0x6a1c30u, 1, .4f, 6});
    for (int i = 0; i < 40; ++i) {
        float k = float(i) / 39, r = 190 - 4.6f * float(i);
        p.fill(ring(m, r, r, 72),
            {mix(Paint(0xe86a3cu), Paint(0xfff2b8u), std::min(1.f, k * 1.5f)).with(i ? .14f : 1), 0, 0});
    }
    p.beams(m, 188, 18, Paint(0xfffae0u, .5f));
    // The floor.
    p.area(box({-330, foot}, {330, floor}), Paint(0xb8683cu), Paint(0x4c2030u), -332, floor);
    for (int i = -8; i <= 8; ++i)
        p.stroke({{float(i) * 44, floor}, {float(i) * 98, -450}}, 2, Paint(0x4c1c2cu, .55f));
    p.stroke({{-330, floor}, {330, floor}}, 4, Paint(0x3c1020u, .8f));
    p.moved({-40, -232}, 0, {1, .24f}).glow({0, 0}, 330, Paint(0xffd890u, .7f));
}

enum Mood { Laughs, Winks, Marvels };

void eye(const Pen& p, bool open) {
    if (!open) return p.band({{-10, -8}, {-6, 0}, {0, 3}, {6, 0}, {10, -8}}, 4, {0x3a2438u, 0, 0});
    p.fill(oval({0, -1}, 8.4f, 10.4f), {0x3a2438u, 0, 0});
    p.fill(oval({0, -4}, 5.6f, 6), {0x8a4a28u, 0, 0});
    p.fill(star({-2.4f, 3}, 5, 1.8f, 4, 90), {white, 0, 0});
    p.fill(oval({3, -6}, 1.7f, 1.7f), {white, 0, 0});
}

void luckyCat(const Thing& t) { // 150 wide; number: its mood. The arm with the drumstick is a separate picture.
    Pen p = t.pen.moved({-4, 2}, 0, {.94f, .94f});
    Paint fur(0xfff8ecu), rust(0xf0923cu), soot(0x4a3a50u), pink(0xff9a9au);
    p.fill(curve({{30, -62}, {48, -60}, {60, -48}, {62, -32}, {56, -22}, {50, -28}, {52, -40}, {44, -50}, {30, -52}}),
        {rust, 1.2f, .7f, 7}); // the tail
    p.fill(curve({{56, -22}, {62, -30}, {62, -34}, {53, -35}, {50, -28}}), {soot, .8f, .5f, 4});
    p.fill(curve({{-37, -66}, {-45, -42}, {-37, -12}, {-22, 4}, {22, 4}, {37, -12}, {46, -42}, {38, -66}, {0, -72}}),
        {fur, 1.4f, .8f, 20});
    p.fill(curve({{45, -42}, {38, -14}, {28, -20}, {27, -38}, {36, -52}}), {rust, 0, .5f, 9});
    for (float s : {-1.f, 1.f}) {
        p.fill(ring({s * 23, -64}, 16, 9.5f, 48), {fur, 1.2f, .7f, 8});
        for (float k : {-5.f, 3.f})
            p.stroke({{s * 23 + k, -67}, {s * 23 + k, -72}}, 1.6f, soot.with(.6f));
    }
    // Ears and head.
    for (float s : {-1.f, 1.f}) {
        p.fill(curve({{s * 43, 30}, {s * 46, 48}, {s * 43, 69}, {s * 43, 69}, {s * 28, 62}, {s * 12, 50}}),
            {s < 0 ? soot : rust, 1.4f, .7f, 9});
        p.fill(curve({{s * 37, 40}, {s * 38.5f, 59}, {s * 38.5f, 59}, {s * 22, 51}}), {pink, .5f, .5f, 5});
    }
    Path head = curve({{-47, 22}, {-46, 6}, {-32, -8}, {0, -13}, {32, -8}, {46, 6}, {47, 22}, {38, 44}, {16, 54},
        {-16, 54}, {-38, 44}});
    p.fill(head, {fur, 1.5f, .62f, 24});
    p.fill(curve({{46, 24}, {37, 43}, {17, 53}, {10, 50}, {14, 38}, {24, 34}, {32, 26}, {40, 18}}), {rust, 0, .5f, 12});
    p.fill(curve({{-45, 27}, {-37, 43}, {-18, 53}, {-18, 45}, {-28, 38}, {-35, 28}}), {soot, 0, .5f, 10});
    // A happy face.
    for (float s : {-1.f, 1.f}) {
        eye(p.moved({s * 20, 23}), t.number == Marvels || (t.number == Winks && s < 0));
        p.glow({s * 33, 7}, 13, Paint(0xff6a6au, .8f));
        for (float k : {0.f, 1.f, 2.f})
            p.stroke({{s * 37, 6 - k * 5}, {s * 48, 7 - k * 7}, {s * 60, 10 - k * 10}}, 1.5f, Paint(0x5a4458u, .85f));
    }
    p.fill(curve({{-13, 8}, {-6, 5.6f}, {0, 8}, {6, 5.6f}, {13, 8}, {11, -3}, {0, -9}, {-11, -3}}),
        {0x9a2438u, 1, .2f});
    p.fill(curve({{-8, -2}, {0, 1}, {8, -2}, {5, -6.4f}, {0, -8}, {-5, -6.4f}}), {0xff8c8cu, 0, .5f, 4});
    p.fill(curve({{-4.5f, 13.4f}, {0, 14.6f}, {4.5f, 13.4f}, {0, 9}}), {0xff7a80u, .8f, .5f, 2});
    // Collar and bell.
    p.fill(curve({{-33, -9}, {0, -17}, {33, -9}, {34, -15}, {0, -24}, {-34, -15}}), {0xe03a48u, 1.2f, .7f, 4});
    for (float x : {-24.f, -14.f, 14.f, 24.f})
        p.fill(oval({x, -13 - (24 - std::abs(x)) * .26f}, 2, 2), {0xffe08au, .5f, .5f});
    // The raised paw.
    p.fill(curve({{-26, -24}, {-44, -16}, {-58, -2}, {-65, 12}, {-70, 24}, {-69, 36}, {-60, 41}, {-49, 38}, {-46, 26},
               {-47, 14}, {-40, 5}, {-28, -4}}),
        {fur, 1.3f, .7f, 11});
    p.fill(oval({-60, 28}, 5.6f, 4.6f), {pink, .7f, .5f, 3});
    for (auto [x, y] : {std::pair{-67.f, 33.f}, {-61.f, 36.4f}, {-54.f, 34.f}})
        p.fill(oval({x, y}, 2.5f, 2.8f), {pink, .5f, .4f, 2});
    // The old coin.
    p.fill(ring({0, -45}, 18, 23), {0xffc43cu, 1.3f, .95f, 7});
    p.fill(ring({0, -45}, 14.6f, 19.4f), {0xc87818u, 0, 0}, ring({0, -45}, 13.2f, 18));
    p.fill(ring({0, -20}, 8, 8, 40), {0xffd24cu, 1.2f, .9f, 5});
    p.band({{-7, -21}, {7, -21}}, 1.8f, {0x9a5a18u, 0, 0});
    p.fill(oval({0, -24.4f}, 1.8f, 1.8f), {0x5a2c14u, 0, 0});
}

void stickArm(const Thing& t) { // from the shoulder at the left to the drum at the right
    const Pen& p = t.pen;
    p.fill(plank({-8, -2}, {50, -25}, 3.2f, 2.6f), {0xc07a3cu, 1.2f, .8f, 3});
    p.fill(oval({54, -26.4f}, 9.5f, 8.6f), {0xe8404cu, 1.2f, .9f, 6});
    p.fill(oval({51, -23}, 3, 2.2f), {white.with(.7f), 0, 0});
    p.fill(curve({{-66, 14}, {-60, 27}, {-42, 27}, {-22, 20}, {-4, 13}, {8, 6}, {9, -6}, {1, -13}, {-14, -10},
               {-34, -6}, {-56, 0}}),
        {0xf0923cu, 1.3f, .7f, 10});
    p.fill(curve({{-18, 18}, {-4, 12.4f}, {7.4f, 5.6f}, {8.4f, -5.6f}, {1, -12.2f}, {-12, -9.8f}, {-17, -2}, {-14, 8}}),
        {0xfff8ecu, 0, .6f, 9});
    for (float k : {-5.f, 1.f, 7.f})
        p.stroke({{3 - k * .3f, k - 2}, {7.5f - k * .3f, k - 3}}, 1.6f, Paint(0x4a3a50u, .7f));
}

void drum(const Thing& t) { // 150 wide
    const Pen& p = t.pen;
    Paint red(0xd0303cu);
    for (float s : {-1.f, 1.f})
        p.fill(limb({s * 44, -20}, {s * 58, -66}, 6, 6), {0x7a4428u, 1.3f, .7f, 5});
    p.fill(limb({-52, -52}, {52, -52}, 5, 5), {0x7a4428u, 1.3f, .7f, 5});
    p.fill(curve({{-64, 20}, {-69, 0}, {-66, -22}, {-54, -44}, {-54, -44}, {-28, -54}, {0, -57}, {28, -54}, {54, -44},
               {54, -44}, {66, -22}, {69, 0}, {64, 20}}),
        {red, 1.5f, .9f, 20});
    p.fill(curve({{-66, -24}, {-34, -38}, {0, -42}, {34, -38}, {66, -24}, {62, -33}, {32, -47}, {0, -51}, {-32, -47},
               {-62, -33}}),
        {0xffc44cu, 1, .9f, 5});
    // Golden clouds.
    for (float s : {-1.f, 1.f}) {
        p.stroke({{s * 58, -8}, {s * 44, -14}, {s * 34, -8}, {s * 40, -2}, {s * 47, -6}}, 2.6f, Paint(0xffd070u, .9f));
        p.stroke({{s * 36, -24}, {s * 26, -28}, {s * 18, -22}}, 2.4f, Paint(0xffd070u, .8f));
    }
    p.fill(oval({0, -20}, 13, 13), {0xffc44cu, 1, .9f, 5});
    p.fill(oval({0, -20}, 9, 9), {0x9a1c30u, .5f, .4f});
    p.fill(star({0, -20}, 8, 4.6f, 8), {0xffe08au, 0, .4f});
    p.fill(ring({0, 20}, 67, 31), {0xffc44cu, 1.5f, .95f, 5});
    p.fill(ring({0, 21}, 61, 27), {0x8a4a1cu, .8f, 0});
    p.fill(ring({0, 21}, 59.5f, 26), {0xffecc4u, 0, .5f, 16});
    for (int i = 0; i < 30; ++i) { // studs around the drumhead
        float a = float(i) * 12;
        p.fill(oval({std::cos(a * pi / 180) * 64, 20.5f + std::sin(a * pi / 180) * 29}, 1.8f, 1.5f),
            {0xfff4d0u, .5f, .3f});
    }
    Pen face = p.moved({0, 21}, 0, {1, .44f});
    face.fill(ring({0, 0}, 36, 36), {Paint(0xd83a44u, .9f), 0, 0}, ring({0, 0}, 31, 31));
    for (int i = 0; i < 12; ++i)
        face.moved({0, 0}, float(i) * 30).fill({{-4, 20}, {0, 28}, {4, 20}}, {Paint(0xd83a44u, .9f), 0, 0});
    face.fill(oval({0, 0}, 17, 17), {Paint(0xd83a44u, .9f), 0, 0});
}

void hit(const Thing& t) { // an effect where the stick lands
    Pen p = t.pen.moved({0, 0}, 0, {1, .5f});
    for (auto [r, a] : {std::pair{48.f, .5f}, {36.f, .8f}, {24.f, 1.f}})
        p.fill(ring({0, 0}, r, r, 60), {Paint(0xfff6d8u, a), 0, 0}, ring({0, 0}, r - 3, r - 3, 60));
    t.pen.glow({0, 4}, 40, Paint(0xfff2c0u, 1));
    t.pen.fill(star({0, 6}, 34, 10, 9), {Paint(0xffffffu), 0, 0});
}

void boom(const Thing& t) { // behind the text of a great hit; 150 wide
    const Pen& p = t.pen;
    auto spikes = [](float k, int n) {
        Luck next{9};
        Path out;
        for (int i = 0; i < 2 * n; ++i) {
            float r = i % 2 ? next(40, 44) : next(60, 73);
            out.push_back(
                {std::cos(pi * float(i) / float(n)) * r * k, std::sin(pi * float(i) / float(n)) * r * k * .66f});
        }
        return out;
    };
    p.fill(spikes(1, 15), {0xffe27au, 1.4f, .6f, 8});
    p.fill(spikes(.87f, 15), {0xff7a2cu, 0, .4f, 10});
    p.fill(spikes(.74f, 15), {0xd8303cu, 0, .5f, 16});
}

void hoard(const Thing& t) { // coins won so far; 150 wide
    kit::heap(t.pen, {0, -34}, {66, 57}, 9.4f, t.seed | 1);
}

void cushion(const Thing& t) { // 150 wide
    const Pen& p = t.pen;
    p.moved({0, -14}, 0, {1, .3f}).glow({0, 0}, 74, Paint(0x2c0818u, .9f));
    p.fill(curve({{-70, 2}, {-60, 12}, {0, 18}, {60, 12}, {70, 2}, {62, -12}, {0, -20}, {-62, -12}}),
        {0x6a3ab0u, 1.4f, .9f, 14});
    p.stroke({{-66, 0}, {-40, -6}, {0, -8}, {40, -6}, {66, 0}}, 3, Paint(0xffcf64u));
    for (float s : {-1.f, 1.f})
        p.fill(limb({s * 70, 0}, {s * 72, -12}, 4, 5), {0xffcf64u, 1.2f, .8f, 3});
}

void gush(const Thing& t) { // light out of the drum, which is at the lower edge
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    for (int i = 0; i < 9; ++i) {
        const float k = float(i + 1) / 9;
        p.area({{-w * .42f * k, -h}, {w * .42f * k, -h}, {w * k, h}, {-w * k, h}},
            along({0, -h}, {0, h}, {Paint(0xffe890u, .2f), Paint(0xffd870u, 0)}));
    }
}

void plaque(const Thing& t) { // a sign that hangs from the awning
    const Pen& p = t.pen;
    float w = t.half.x - 4, h = t.half.y;
    for (float s : {-1.f, 1.f})
        p.band({{s * w * .7f, h}, {s * w * .7f, h - 24}}, 4, {0xffcf64u, .7f, .4f});
    p.fill(slab({-w, 4 - h}, {w, h - 18}, 12), {0xe8a848u, 1.2f, .9f, 5});
    p.fill(slab({6 - w, 10 - h}, {w - 6, h - 24}, 8), {0x5a2230u, .7f, .5f, 16});
}

void counter(const Thing& t) { // a lacquered counter below the cat
    const Pen& p = t.pen;
    const float w = t.half.x, top = t.half.y, edge = top - 16;
    p.area(box({-w, edge - 4}, {w, top}), dark.with(0), dark.with(.5f), edge - 4, top);
    p.area(box({-w, -top}, {w, edge}), along({0, edge}, {0, -top}, {0x8a2440u, 0x3c0e2cu}));
    p.area(box({-w, edge - 8}, {w, edge + 2}), along({0, edge + 2}, {0, edge - 8}, {0xffe9a8u, 0xb9782cu}));
}

void medal(const Thing& t) { // behind the number of the level
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f})
        p.fill({{s * 6, -20}, {s * 30, -28}, {s * 26, -49}, {s * 17, -41}, {s * 8, -47}}, {0xd83a4cu, 1, .6f, 6});
    p.fill(star({0, 4}, 46, 40, 16), {0xffc84cu, 1, .95f, 6});
    p.fill(oval({0, 4}, 33, 33), {0x8a1c3cu, .7f, .7f, 14});
}

constexpr Kind things[] = {
    {"catBooth", booth, Kind::Whole},
    {"luckyCat", luckyCat, Kind::Round},
    {"catArm", stickArm, Kind::Round},
    {"catDrum", drum, Kind::Round},
    {"catHit", hit},
    {"catGush", gush, Kind::Layer, true},
    {"catBoom", boom, Kind::Round},
    {"catHoard", hoard, Kind::Round},
    {"catCushion", cushion, Kind::Round},
    {"catCounter", counter, Kind::Layer},
    {"catSeal", medal},
    {"catPlaque", plaque, Kind::Layer},
};
} // namespace

FeatureArt CatArt() { return {.things = things}; }
