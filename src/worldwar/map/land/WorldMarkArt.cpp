// Pictures above the land of the world war: marches, marks on tiles, clouds, and the frame of the screen.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;

constexpr unsigned friendly = 0x52b4ff, hostile = 0xff5a48;

Path whole(const Pen& p) { return box(p.low(), p.high()); }

// --- marches ---

void arrow(const Thing& t, Paint c) { // number: its direction in degrees
    const Pen p = t.pen.moved({0, 0}, float(t.number));
    p.glow({8, 0}, 50, c.with(.5f));
    p.fill({{-14, 34}, {14, 34}, {40, 0}, {14, -34}, {-14, -34}, {12, 0}}, {c, 1.6f, .5f, 12});
    p.fill({{-2, 26}, {8, 26}, {29, 0}, {24, 0}}, {mix(c, white, .6f), 0, 0});
}
void arrowBlue(const Thing& t) { arrow(t, friendly); }
void arrowRed(const Thing& t) { arrow(t, hostile); }

void foot(const Thing& t) { // a light on the ground below an army; number 1: an enemy
    const Paint c = t.number == 1 ? Paint(0xff6a50u) : Paint(0x6ac0ffu);
    const Pen p = t.pen.moved({0, 0}, 0, {1, t.half.y / 50});
    p.glow({0, 0}, 50, c);
    p.fill(oval({0, 0}, 40, 40), {mix(c, white, .5f), 0, 0}, oval({0, 0}, 33, 33));
    p.fill(oval({0, 0}, 33, 33), {c.with(.4f), 0, 0});
}

void colours(const Thing& t) { // an army's flag; number 1: an enemy
    const Pen p = t.pen.moved({0, -3}, 0, {.92f, .92f});
    p.fill(limb({-22, -46}, {-22, 46}, 4, 4), {0xb08050u, 2, .7f, 4});
    p.fill(oval({-22, 46}, 6, 6), {gold, 2, .8f});
    p.fill(curve({{-18, 42}, {-18, 42}, {6, 46}, {24, 36}, {46, 42}, {46, 42}, {34, 24}, {46, 4}, {46, 4}, {24, 0},
               {4, 8}, {-18, 4}, {-18, 4}}),
        {t.number == 1 ? Paint(0xe0443cu) : Paint(0x3f86f0u), 2.4f, .9f, 16});
    p.fill(star({10, 23}, 11, 5, 5), {0xffe680u, 0, 0});
}

// --- marks ---

Vec2 on(float u, float v) { return {75 * (u - v), -51.5f * (u + v)}; }

void chosen(const Thing& t) { // marks the tapped tile
    t.pen.area(whole(t.pen), [](Vec2 q) {
        const float u = q.x / 150 - q.y / 103, v = -q.x / 150 - q.y / 103;
        const float d = (.5f - std::max(std::abs(u), std::abs(v))) * 85;
        return d > 0 ? mix(Paint(0xbfe08au, .62f), Paint(0xffe68au), std::exp(-d / 10)) : kit::none;
    });
    constexpr float out = .49f, in = .41f, end = .2f;
    for (float s : {-1.f, 1.f})
        for (float r : {-1.f, 1.f})
            t.pen.fill({on(out * s, out * r), on(end * s, out * r), on(end * s, in * r), on(in * s, in * r),
                           on(in * s, end * r), on(out * s, end * r)},
                {0xfff3b8u, 1.2f, .5f, 5});
}

void ring(const Thing& t) { // connects the buttons around a tile; the tile itself stays bright
    t.pen.area(whole(t.pen), [&](Vec2 at) {
        const Vec2 q = at * (1 / t.half.x);
        const float r = q.length(), tile = std::abs(q.x) * 1.09f + std::abs(q.y) * 1.6f;
        const float cover =
            std::clamp((tile - .5f) / .12f, 0.f, 1.f) * std::clamp((.9f - r) * t.half.x * 3.3f, 0.f, 1.f);
        const Paint shade(0x14245cu, .15f * cover);
        const float line = std::abs(r - .9f) * 165;
        return line < 2 ? mix(shade, Paint(0xf6dc9au), std::min(1.f, 2 - line)) : shade;
    });
}

void shield(const Thing& t, Paint c, float size) {
    auto form = [size](float k) {
        k *= size;
        return curve({{-38 * k, 36 * k}, {-38 * k, 36 * k}, {0, 44 * k}, {38 * k, 36 * k}, {38 * k, 36 * k},
            {36 * k, -8 * k}, {0, -46 * k}, {0, -46 * k}, {-36 * k, -8 * k}});
    };
    t.pen.fill(form(1), {0xf6dc94u, 2, .8f, 6});
    t.pen.fill(form(.78f), {c, .8f, .7f, 14});
}
constexpr unsigned shieldsOf[] = {0x8a84a8, 0x2f9e58, 0x3f78e0, 0xd0404a}; // by WorldSide
Paint sideOf(const Thing& t) { return Paint(shieldsOf[std::clamp(t.number, 0, 3)]); }
void guard(const Thing& t) { shield(t, sideOf(t), 1); } // troops on the tile; their number is written on it
void watched(const Thing& t) {                          // troops beside the tile
    shield(t, sideOf(t), .72f);
    t.pen.fill(star({0, 2}, 15, 7, 5), {Paint(0xfff0c0u, .9f), 0, 0});
}

void dome(const Thing& t) { // protection from attacks
    const Pen& p = t.pen;
    const Path tile{{-68, 0}, {0, 46}, {68, 0}, {0, -46}};
    auto arch = [](float w, float h) {
        return curve({{-w, 0}, {-w * .93f, h * .5f}, {-w * .55f, h * .9f}, {0, h}, {w * .55f, h * .9f},
            {w * .93f, h * .5f}, {w, 0}, {w * .6f, -24}, {0, -34}, {-w * .6f, -24}});
    };
    p.fill(arch(70, 78), {Paint(0xa8e8ffu, .16f), 0, 0});
    p.light().fill(arch(70, 78), {Paint(0xd8f6ffu, .75f), 0, 0}, arch(66.5f, 74.5f));
    p.light().fill(curve({{-48, 26}, {-40, 50}, {-22, 64}, {-30, 46}, {-38, 24}}), {Paint(0xffffffu, .5f), 0, 0});
}

void plate(const Thing& t) { // background of a countdown
    const float w = t.half.x - 3, h = t.half.y - 3;
    t.pen.fill(slab({-w, -h}, {w, h}, h), {Paint(0x0e1430u, .86f), 0, 0});
    t.pen.fill(slab({-w, -h}, {w, h}, h), {0xf0cf85u, 0, 0}, slab({-w + 3, -h + 3}, {w - 3, h - 3}, h - 3));
}

// --- the sky ---

struct Lump {
    float x, y, r;
};
constexpr Lump lumps[] = {{-34, -3, 12}, {-20, 3, 15}, {-2, 6, 19}, {17, 3, 16}, {33, -3, 12}, {-8, -5, 14},
    {10, -6, 14}};
void cloud(const Thing& t) {
    for (auto [x, y, r] : lumps)
        t.pen.fill(oval({x, y - 2}, r, r * .62f), {0xb8c4e8u, 0, .4f, 8});
    for (auto [x, y, r] : lumps)
        t.pen.fill(oval({x, y + 1.4f}, r * .93f, r * .55f), {0xf4f4ffu, 0, .35f, 9});
}
void cloudShadow(const Thing& t) {
    for (auto [x, y, r] : lumps)
        t.pen.glow({x, y}, r * 1.5f, Paint(0x14304cu, .3f));
}

// --- the frame ---

void haze(const Thing& t) { // morning mist over the distant land, behind the upper bar
    t.pen.area(whole(t.pen), [&](Vec2 q) {
        const float k = std::clamp((q.y + t.half.y) / (2 * t.half.y), 0.f, 1.f), a = kit::smooth(.3f, .8f, k);
        return mix(Paint(0xdce4f4u), Paint(0x141c46u), std::clamp((k - .24f) / .3f, 0.f, 1.f))
            .with(std::max(.26f * std::min(k / .3f, 1.f), .92f * a));
    });
}
void shade(const Thing& t) { // background of the lower buttons
    t.pen.area(whole(t.pen), [&](Vec2 q) {
        const float k = std::clamp((t.half.y - q.y) / (2 * t.half.y), 0.f, 1.f);
        return Paint(0x0e1432u, .95f * std::min(1.f, k * 1.5f));
    });
}

void stock(const Thing& t) { // number: how full the store is, in hundredths; above 100 it is wine red
    const Pen& p = t.pen;
    const float w = t.half.x - 3, h = t.half.y - 4, to = -w + 2 * w * float(std::clamp(t.number, 0, 100)) / 100;
    p.fill(slab({-w, -h}, {w, h}, 12), {Paint(0x0c1230u, .8f), 0, 0});
    Path in = slab({-w + 2, -h + 2}, {w - 2, h - 2}, 10);
    for (Vec2& v : in)
        v.x = std::min(v.x, to);
    const Paint c = t.number > 100 ? Paint(0x5a1a30u) : Paint(0x2f6a62u);
    p.area(in, mix(c, white, .12f), c, -h, h);
    p.fill(slab({-w, -h}, {w, h}, 12), {Paint(0xd8b878u, .9f), 0, 0},
        slab({-w + 1.6f, -h + 1.6f}, {w - 1.6f, h - 1.6f}, 10.5f));
}

void glass(const Thing& t) { // dark, to be readable on any land
    const float w = t.half.x - 2, h = t.half.y - 2, r = std::min({w, h, 18.f});
    t.pen.fill(slab({-w, -h}, {w, h}, r), {Paint(0x0e1636u, .74f), 0, 0});
    t.pen.fill(slab({-w, -h}, {w, h}, r), {Paint(0x9fb0e8u, .45f), 0, 0},
        slab({-w + 1.4f, -h + 1.4f}, {w - 1.4f, h - 1.4f}, r - 1.4f));
}

void plaque(const Thing& t) { // background of a tile's description, with a pointer to the tile
    const Pen& p = t.pen;
    const float w = t.half.x - 4, h = t.half.y - 12;
    auto form = [&](float in) { return slab({-w + in, -h + in}, {w - in, h - in}, 13 - in); };
    p.moved({0, -3}).fill(form(0), {Paint(0x05071au, .5f), 0, 0});
    p.fill({{-11, -h + 2}, {11, -h + 2}, {0, -h - 10}}, {0xf0cf85u, 0, 0});
    p.fill(form(0), {0xf0cf85u, .6f, .6f, 4});
    p.area(form(2.5f), Paint(0x35447eu), Paint(0x1a2148u), -h, h);
    p.fill({{-8, -h + 3.5f}, {8, -h + 3.5f}, {0, -h - 5.5f}}, {0x1a2148u, 0, 0});
}

void ringed(const Thing& t) { // frame of a leader's portrait
    t.pen.fill(oval({0, 0}, 47, 47), {0xf0cf85u, 2, .9f, 6});
    t.pen.fill(oval({0, 0}, 40, 40), {0x2c3c78u, 0, .5f, 20});
}

void licence(const Thing& t) { // a licence for a march
    const Pen& p = t.pen;
    p.fill(slab({-26, -40}, {26, 40}, 10), {0xf0b848u, 2.2f, .9f, 8});
    p.fill(slab({-18, -32}, {18, 32}, 6), {0x9a4a2cu, .8f, .6f, 8});
    p.fill(star({0, 0}, 15, 6.5f, 5), {0xffe28au, .8f, .4f});
}

void halo(const Thing& t) { // light around the most important button
    t.pen.beams({0, 0}, 50, 18, Paint(0xffe9a0u, .5f));
    t.pen.glow({0, 0}, 50, Paint(0xffc040u, .9f));
    t.pen.glow({0, 0}, 40, Paint(0xffe070u, .7f));
}

Path wedge() { return {{8, 30}, {20, 20}, {2, 0}, {20, -20}, {8, -30}, {-20, 0}}; }
void chevron(const Thing& t) { t.pen.fill(wedge(), {0xfff3d0u, 3, .5f}); }
void up(const Thing& t) { t.pen.moved({0, 0}, 270).fill(wedge(), {0xfff3d0u, 3, .5f}); }
void homewards(const Thing& t) { // an arrow to the player's city; it points to the right
    t.pen.fill({{-34, 30}, {44, 0}, {-34, -30}, {-16, 0}}, {0xffd86au, 3, .8f, 8});
}

struct Knob {
    std::string_view kind;
    unsigned icon, ground;
};
constexpr unsigned blue = 0x4e6cd0, golden = 0xf5ae3c, red = 0xc8404c, green = 0x3f9e62;
constexpr Knob knobs[] = {
    // 1, 2: bookmarks, whole world
    {"book", 0xd08a4a, blue},
    {"map", 0xe8c890, blue},
    // 3 to 6: bookmark, share, give up, holder
    {"star", 0xffd24c, blue},
    {"bubble", 0x5ed08a, blue},
    {"cross", 0xff8a7a, red},
    {"friends", 0x8ab8ff, blue},
    // 7 to 10: attack, move in, hold, farm
    {"swords", 0xcfd8ea, golden},
    {"march", 0xffd24c, blue},
    {"shield", 0x5a8cf0, blue},
    {"wheat", 0xffd24c, green},
    // 11 to 14: build, player's city, fortress, report of the fight
    {"hammer", 0xcfd8ea, blue},
    {"castle", 0x5a8cf0, blue},
    {"fortress", 0x5ed08a, blue},
    {"scroll", 0xf6dca0, golden},
};
void knob(const Thing& t) { // a round button with its icon
    const Pen& p = t.pen;
    const Knob& it = knobs[size_t(std::clamp(t.number, 1, int(std::size(knobs)))) - 1];
    const Paint c(it.ground);
    p.fill(oval({0, -3}, 47, 47), {Paint(0x05071au, .5f), 0, 0});
    p.fill(oval({0, 0}, 47, 47), {0xf0cf85u, 1, .9f, 5});
    p.fill(oval({0, 0}, 41, 41), {mix(c, dark, .4f), 0, 0});
    p.fill(oval({0, 1.5f}, 40, 39.5f), {c, 0, .9f, 22});
    p.glow({0, 21}, 33, white.with(.3f));
    const bool house = it.kind == "castle" || it.kind == "fortress";
    kit::thing(t, p, it.kind, house ? Vec2{0, -24} : Vec2{0, 2}, house ? .52f : .62f, Paint(it.icon));
}

void fray(const Thing& t) { // a distant fight: dust and sparks
    kit::dust(t.pen, {0, -12}, 84, 0xd8c0a8u);
    kit::dust(t.pen, {0, -28}, 100);
    kit::hit(t.pen, {-17, 10}, 78, 0xffc048u);
    kit::hit(t.pen, {22, -6}, 56, 0xff8a40u);
}

void victory(const Thing& t) { // a banner with the rising sun, for a place that the player has won
    const Pen p = t.pen.moved({0, -3}, 0, {.92f, .92f});
    p.moved({-24, -44}, 0, {1, .4f}).glow({0, 0}, 34, Paint(0xfff0a0u, .9f));
    p.fill(limb({-24, -46}, {-24, 44}, 3, 2.6f), {0xb08050u, 1.4f, .8f, 3});
    p.fill(star({-24, 46}, 6.5f, 3, 4), {gold, 1, .8f});
    const Path cloth = curve({{-22, 42}, {-22, 42}, {-4, 47}, {16, 37}, {48, 43}, {48, 43}, {36, 20}, {47, -4},
        {47, -4}, {16, -10}, {-4, 0}, {-22, -5}, {-22, -5}});
    p.fill(cloth, {0x2f74e8u, 1.8f, .9f, 14});
    p.stroke({{-20, 38}, {-4, 42}, {16, 33}, {40, 38}}, 2.2f, gold);
    p.stroke({{-20, -1}, {-4, 4}, {16, -5.5f}, {40, 0}}, 2.2f, gold);
    kit::sign(p, {7, 18}, 20, kit::Sun, 0xffe070u);
}

void more(const Thing& t) { // a round green button with a plus
    const Pen& p = t.pen;
    p.fill(oval({0, -3}, 46, 46), {Paint(0x05071au, .5f), 0, 0});
    p.fill(oval({0, 0}, 46, 46), {0xd8f7a8u, 1, .9f, 5});
    p.fill(oval({0, 0}, 39, 39), {0x3d9a34u, 0, .9f, 20});
    for (Vec2 half : {Vec2{24, 7}, Vec2{7, 24}})
        p.fill(box(half * -1, half), {white, 0, 0});
}

constexpr Kind things[] = {
    {"worldArrowBlue", arrowBlue},
    {"worldArrowRed", arrowRed},
    {"worldFoot", foot},
    {"worldColours", colours},
    {"worldChosen", chosen, Kind::Tile},
    {"worldRing", ring, Kind::Layer},
    {"worldGuard", guard},
    {"worldWatched", watched},
    {"worldDome", dome, Kind::Tile},
    {"worldPlate", plate, Kind::Layer},
    {"worldCloud", cloud},
    {"worldCloudShadow", cloudShadow, Kind::Icon, true},
    {"worldHaze", haze, Kind::Layer, true},
    {"worldShade", shade, Kind::Layer, true},
    {"worldStock", stock, Kind::Layer},
    {"worldGlass", glass, Kind::Layer},
    {"worldPlaque", plaque, Kind::Layer},
    {"worldHead", ringed},
    {"worldLicence", licence},
    {"worldHalo", halo, Kind::Icon, true},
    {"worldChevron", chevron},
    {"worldUp", up},
    {"worldHome", homewards},
    {"worldKnob", knob},
    {"worldMore", more},
    {"worldFray", fray},
    {"worldVictory", victory},
};
} // namespace

FeatureArt WorldMarkArt() { return {.things = things}; }
