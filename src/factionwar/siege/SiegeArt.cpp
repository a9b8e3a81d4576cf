// A city under siege: the burning sky over its wall, the field divided between both sides, their crystals, and
// everything that flies between them. Where two factions meet, the number of a picture names both: 32 is the third on
// the left and the second on the right.
#include "engine/paint/feature.h"
#include "pieces/Blazon.h"

namespace {
using namespace ink;

// Converts a height below the upper edge of the usual canvas.
constexpr float at(float fromTop) { return 568 - fromTop; }
constexpr float rampart = at(262), wallFoot = at(346);
const Paint night(0x0a0a24u), fire(0xff9a50u);

Paint colorOf(int faction) { // brighter than the faction's cloth, because it shines
    constexpr unsigned all[] = {0x34b86cu, 0xf0453au, 0x3f86ffu};
    return Paint(all[std::clamp(faction, 1, 3) - 1]);
}

// --- the scene ---

struct Place {
    Paint zenith, middle, low; // the sky
    Paint roofs, wall;
    Paint far, near; // the ground
    enum { Moon, Sun } light = Moon;
};

Place placeOf(int number) {
    switch (number) {
    case 2: // by a lake
        return {0x0d1440u, 0x34508cu, 0xb48cc0u, 0x2c3a70u, 0x6c7ca8u, 0x5c6c92u, 0x38446eu};
    case 3: // in the iron hills
        return {0x1c1430u, 0x7a3448u, 0xf08848u, 0x4a3450u, 0x84707cu, 0x7a6470u, 0x48384cu, Place::Sun};
    case 4: // by the frozen forest
        return {0x101844u, 0x4c4a94u, 0xc890c8u, 0x38387cu, 0x7a86b4u, 0x7c86acu, 0x4a5280u};
    case 5: // in the light of street lamps
        return {0x141036u, 0x4a2f6cu, 0xc8608cu, 0x3c2c62u, 0x746696u, 0x6c5c80u, 0x40345cu};
    case 6: // under the red moon
        return {0x200e30u, 0x8a2440u, 0xff7440u, 0x502844u, 0x8c6470u, 0x80585cu, 0x4c3044u, Place::Sun};
    default: return {0x11133au, 0x5c3470u, 0xd0688au, 0x3b2f66u, 0x7c6f9cu, 0x7d6a86u, 0x453a62u};
    }
}

struct Siege : kit::Scene {
    Place is;
    Luck next;

    void sky() const {
        p.area(box({left, at(360)}, {right, top}), along({0, 700}, {0, at(280)}, {is.zenith, is.middle, is.low}));
        kit::stars(p, at(190), 60);
        kit::sun(p, {212, at(168)}, 34, is.light == Place::Moon ? kit::moonlight : kit::daylight);
        p.light().moved({0, rampart}, 0, {1, .4f}).glow({0, 0}, 380, fire.with(.5f));
    }
    void smoke(Vec2 from) { // rises from a burning house
        p.light().glow(from, 90, Paint(0xff7a30u, .5f));
        for (int i = 0; i < 10; ++i)
            p.glow(from + Vec2{next(-10, 10) + float(i * i) * 1.1f, 13.f * float(i)}, 22 + 5.f * float(i),
                Paint(0x2a2040u, .3f));
    }
    void roofs() {
        for (int i = 0; i < 26; ++i) {
            const float x = -330 + 26.5f * float(i) + next(-6, 6), w = next(12, 24),
                        h = next(18, 62) + (std::abs(x) < 90 ? 26 : 0);
            const Paint c = mix(is.roofs, is.middle, next(0, .5f));
            p.fill(box({x - w, rampart - 20}, {x + w, rampart + h}), {c, 0, 0});
            p.fill({{x - w - 4, rampart + h}, {x, rampart + h + w * next(.8f, 1.8f)}, {x + w + 4, rampart + h}},
                {mix(c, dark, .4f), 0, 0});
            if (i % 2) continue;
            p.light().glow({x, rampart + h - 12}, 16, Paint(0xffb050u, .7f));
            p.fill(oval({x, rampart + h - 12}, 2.6f, 4), {0xffe8b0u, 0, 0});
        }
    }
    void wall() const {
        kit::bricks(p, {left, wallFoot}, {right, rampart}, is.wall, {{0, rampart}, 260, fire.with(.5f)});
        p.area(box({left, wallFoot}, {right, rampart}), night.with(.2f), night.with(.6f), wallFoot, rampart);
        p.fill(box({left, rampart - 4}, {right, rampart + 4}), {mix(is.wall, white, .3f), .8f, .5f, 4});
        for (float x = -285; x < right; x += 114) // battlements between the figures on the wall
            for (float tooth : {x - 15, x + 15})
                p.fill(box({tooth - 11, rampart + 2}, {tooth + 11, rampart + 21}), {mix(is.wall, white, .12f), 1, .8f});
    }
    void ground() {
        p.area(box({left, foot}, {right, wallFoot}), is.far, is.near, at(900), wallFoot);
        p.light().moved({0, at(650)}, 0, {1, .62f}).glow({0, 0}, 340, mix(is.far, fire, .4f).with(.35f));
        for (int i = 0; i < 420; ++i) {
            const float down = next(356, 1100), size = .55f + (down - 350) / 700;
            const Vec2 spot{next(left, right), at(down)};
            if (i % 17 == 0)
                p.fill(curve({spot + Vec2{-8, 0} * size, spot + Vec2{-4, 6} * size, spot + Vec2{4, 5} * size,
                           spot + Vec2{8, 0} * size}),
                    {mix(is.far, white, .1f), .7f, .7f});
            else
                p.fill(oval(spot, next(4, 15) * size, 2.4f * size),
                    {mix(is.near, mix(is.far, white, .4f), next(0, 1)).with(.26f), 0, 0});
        }
        for (int i = 0; i < 12; ++i) { // arrows in the ground
            const float down = next(400, 880), size = .7f + (down - 350) / 700;
            const Vec2 tip{next(-300, 300), at(down)}, end = tip + Vec2{next(-9, 9), 27} * size;
            p.stroke({tip, end}, 2 * size, Paint(0x5a3f34u));
            p.fill({end - Vec2{0, 8} * size, end + Vec2{-4, 4} * size, end + Vec2{4, 4} * size}, {0xd8d0e0u, .6f, .4f});
        }
        p.area(box({left, wallFoot - 30}, {right, wallFoot}), night.with(.5f), night.with(0), wallFoot - 30, wallFoot);
    }
};

void place(const Thing& t) {
    Siege all{t.pen, placeOf(t.number), {21}};
    all.sky();
    all.smoke({-236, rampart + 26});
    all.smoke({112, rampart + 36});
    all.roofs();
    all.wall();
    all.ground();
}

// --- the field, in the colours of both sides ---

// 1,280 wide with the border in the middle. The panel moves the picture as the shares change.
void field(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x + 9, top = t.half.y, foot = -t.half.y - 9;
    std::vector<Vec2> border;
    for (float y = top; y > foot; y -= 12)
        border.push_back({11 * std::sin(y * .031f) + 6 * std::sin(y * .083f + 1), y});
    for (float side : {-1.f, 1.f}) {
        const Paint c = colorOf(side < 0 ? t.number / 10 : t.number % 10);
        Path land{{side * w, top}};
        land.insert(land.end(), border.begin(), border.end());
        land.push_back({side * w, foot});
        p.area(land, along({0, top}, {0, foot}, {c.with(.3f), c.with(.34f), c.with(.16f)}));
        p.inside(land).light().area(land, along({0, 0}, {side * 260, 0}, {c.with(.13f), c.with(0)}));
    }
    struct Line {
        float wide;
        Paint color;
    };
    for (auto [wide, color] :
        {Line{15, Paint(0xffc870u, .2f)}, {8, Paint(0xffd890u, .4f)}, {2.6f, Paint(0xfff8dcu, .95f)}}) {
        Path band;
        const size_t all = border.size();
        for (size_t i = 0; i < 2 * all; ++i) { // down on one side, up on the other
            const size_t row = i < all ? i : 2 * all - 1 - i;
            const float half = wide * (.35f + .65f * float(row) / float(all));
            band.push_back(border[row] + Vec2{i < all ? half : -half, 0});
        }
        p.area(band, color, color, 0, 1);
    }
    Luck next{8};
    for (size_t i = 1; i < border.size(); i += 2) {
        const float r = next(2, 6);
        p.fill(star(border[i] + Vec2{next(-16, 16), next(0, 26)}, r, r * .3f, 4),
            {Paint(0xfff0c0u, next(.4f, .9f)), 0, 0});
    }
}

void crystal(const Thing& t) { // stands on its lower edge, which is 132 wide
    const Paint c = colorOf(t.number), lit = mix(c, white, .35f);
    const float high = 2 * t.half.y * 66 / t.half.x;
    const Pen p = t.pen.moved({0, -t.half.y}, 0, {t.half.x / 66, t.half.x / 66}).moved({0, 10});
    p.light().moved({0, high * .4f}, 0, {.7f, 1}).glow({0, 0}, 64, c.with(.5f));
    kit::pool(p.light(), {0, 0}, 130, c.with(.8f));
    kit::crystal(p.moved({-22, 5}, 14), {0, 0}, 66, mix(c, dark, .12f));
    kit::crystal(p.moved({23, 5}, -15), {0, 0}, 62, mix(c, dark, .12f));
    kit::crystal(p, {0, 0}, high * .8f, c);
    p.fill(curve({{-43, 0}, {-36, 9}, {-20, 8}, {-6, 11}, {10, 8}, {28, 10}, {43, 0}, {26, -7}, {-26, -7}}),
        {0x6f6590u, 1, .85f, 6});
    for (float x : {-24.f, -8.f, 8.f, 24.f}) { // runes
        p.light().glow({x, 2}, 9, c.with(.9f));
        p.fill({{x - 2.6f, 2}, {x, 6}, {x + 2.6f, 2}, {x, -2}}, {lit, 0, 0});
    }
}

void standard(const Thing& t) { // a flag in the crowd, flying to the right
    const Pen& p = t.pen;
    const auto [cloth, sign] = blazonOf(t.number);
    const float h = t.half.y;
    p.fill(limb({-20, -h + 2}, {-20, h - 8}, 2.2f, 2.2f), {0x8a6240u, 1, .7f, 3});
    p.fill(oval({-20, h - 6}, 4.5f, 4.5f), {gold, 1, .8f, 4});
    p.fill(curve({{-18, h - 14}, {-18, h - 14}, {6, h - 10}, {34, h - 18}, {34, h - 18}, {25, h - 36}, {36, h - 56},
               {36, h - 56}, {8, h - 48}, {-18, h - 54}, {-18, h - 54}}),
        {mix(Paint(cloth), colorOf(t.number), .5f), 1.2f, .9f, 12});
    kit::sign(p, {5, h - 32}, 11, sign);
}

// --- blows ---

// The trail of a leap to the right; the panel turns it. 9: the player's own leap.
void leap(const Thing& t) {
    const float w = t.half.x, low = -t.half.y * .7f;
    const bool own = t.number == 9;
    kit::way(t.pen, {-w, low}, {-w * .1f, t.half.y * 2.2f}, {w * .94f, low}, own ? 46 : 20,
        own ? Paint(0xffb830u) : colorOf(t.number));
}

void charge(const Thing& t) { // gathered strength before a great blow
    kit::rays(t.pen, {0, 0}, 50, 14, 0xffd060u);
    t.pen.light().glow({0, 0}, 40, Paint(0xffa030u, .9f));
}

void orb(const Thing& t) { // power on its way to the side that won it, up and to the left
    const Paint c = colorOf(t.number);
    const Pen p = t.pen.moved({0, 0}, 130);
    p.fill(curve({{-48, 0}, {-48, 0}, {6, 15}, {24, 0}, {6, -15}}), {c.with(.55f), 0, 0});
    p.light().glow({12, 0}, 36, c);
    p.fill(oval({12, 0}, 13, 13), {mix(c, white, .6f), 0, 0});
    p.fill(oval({13, 1}, 7, 7), {white, 0, 0});
}

void cut(const Thing& t) { // the trail of a blade, from above to the lower left
    const Pen& p = t.pen;
    auto crescent = [&](float in, Paint c) {
        Path out;
        for (float a = -.35f; a <= 1.25f; a += .08f)
            out.push_back({-8 + std::cos(a * 1.2f + 1.2f) * (46 - in), std::sin(a * 1.2f + 1.2f) * (46 - in) - 4});
        for (float a = 1.25f; a >= -.35f; a -= .08f)
            out.push_back({-2 + std::cos(a * 1.2f + 1.2f) * (30 + in), std::sin(a * 1.2f + 1.2f) * (34 + in) - 8});
        p.area(out, c, c.with(c.a * .4f), -40, 40);
    };
    p.light().glow({-14, 16}, 44, Paint(0xffe0a0u, .45f));
    crescent(0, Paint(0xffe6b0u, .8f));
    crescent(4, white);
}

void ownPlace(const Thing& t) { // under the player's own figure
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    p.light().glow({0, 0}, 50, Paint(0xffc040u, .8f));
    p.fill(oval({0, 0}, 42, 42), {0xffe08au, 0, 0}, oval({0, 0}, 36, 36));
    p.fill(oval({0, 0}, 30, 30), {Paint(0xffe89au, .5f), 0, 0}, oval({0, 0}, 28, 28));
}

// --- the heading ---

void cloth(const Thing& t) { // for the left side
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y, foot = -h + 8;
    const Paint c = mix(Paint(blazonOf(t.number).cloth), colorOf(t.number), .35f);
    auto all = [&](float in) {
        return Path{{-w - 9, h + 9}, {w - in, h + 9}, {w - 24 - in, foot + in}, {-w - 9, foot + in}};
    };
    p.moved({0, -4}).area(all(0), night.with(.45f), night.with(.45f), 0, 1);
    p.area(all(0), Paint(0xffe9b0u), Paint(0xa87a38u), foot, foot + 8);
    p.area(all(4), along({0, h}, {0, foot}, {mix(c, white, .16f), c, mix(c, Paint(0x10102cu), .5f)}));
    const Pen in = p.inside(all(4));
    for (float x = -w; x < w; x += 46) // folds
        in.area({{x, h + 9}, {x + 18, h + 9}, {x + 2, foot}, {x - 16, foot}}, white.with(.08f), white.with(.02f), foot,
            h);
}

void plate(const Thing& t) { // a plate between both cloths, for the name of the city
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    auto all = [&](float in) {
        return Path{{-w + 18 + in, h + 9}, {w - 18 - in, h + 9}, {w - in, -h + 18 + in * .4f}, {0, -h + in * 1.1f},
            {-w + in, -h + 18 + in * .4f}};
    };
    p.moved({0, -4}).area(all(0), night.with(.5f), night.with(.5f), 0, 1);
    p.fill(all(0), {0xf0cf85u, 1, .8f, 6});
    p.area(all(5), Paint(0x3a4484u), Paint(0x171c3cu), -h, h);
}

constexpr Kind things[] = {
    {"siegePlace", place, Kind::Endless},
    {"siegeField", field, Kind::Layer},
    {"siegeCrystal", crystal, Kind::Layer},
    {"siegeStandard", standard, Kind::Layer},
    {"siegeLeap", leap, Kind::Layer},
    {"siegeCharge", charge},
    {"siegeOrb", orb},
    {"siegeCut", cut},
    {"siegeOwnPlace", ownPlace, Kind::Layer},
    {"siegeCloth", cloth, Kind::Layer},
    {"siegePlate", plate, Kind::Layer},
};
} // namespace

FeatureArt SiegeArt() { return {.things = things}; }
