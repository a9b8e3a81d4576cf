// The road of the first week. The land is painted by day, with the night as a layer above it that shrinks each day.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "engine/paint/places.h"
#include "welfare/days/WeekRoad.h"

namespace {
using namespace ink;

struct Week : kit::Scene {
    const Thing& t;
    int today = std::clamp(t.number, 1, WeekRoad::days);

    void sky() const {
        p.area(box({left, 190}, {right, top}), along({0, 560}, {0, 220}, {0x4c86d0u, 0x9ccbe8u, 0xffe3b4u}));
        for (auto [x, y, w] : {std::tuple{-220.f, 372.f, 210.f}, {226.f, 410.f, 240.f}, {60.f, 470.f, 170.f}})
            kit::cloud(p, {x, y}, w, Paint(0xfff4e4u, .9f));
        kit::hills(p, 262, 40, 8, 0x8aa8d0u, 0xb8c8d8u);
        kit::hills(p, 226, 26, 3, 0x7cb4a8u, 0x94c890u);
    }
    static float bank(float x, float off) { return 76 + off - x * .05f + 9 * std::sin(x * .017f); }
    void land() const {
        Path hill{{left, 190}}; // with the old capital on top
        for (float x = left; x <= right; x += 8) {
            const float k = (x - 48) / 150;
            hill.push_back({x, 206 + 54 * std::exp(-k * k) + 5 * std::sin(x * .05f)});
        }
        hill.push_back({right, 190});
        p.area(hill, along({0, 262}, {0, 188}, {0xa8d488u, 0x7cba78u}));
        p.area(box({left, 40}, {right, 204}), along({0, 204}, {0, 60}, {0x86c07cu, 0x98d07cu, 0x74b46cu}));
        p.area(box({left, foot}, {right, 90}), along({0, 80}, {0, -120}, {0xa8dc80u, 0x84c46cu, 0x5c9c60u}));
        Path river;
        for (float x = left; x <= right; x += 9)
            river.push_back({x, bank(x, 17)});
        for (float x = right; x >= left; x -= 9)
            river.push_back({x, bank(x, -17)});
        p.fill(river, {0x5a9a64u, 0, 0});
        for (Vec2& v : river)
            v.y += v.y > bank(v.x, 0) ? -5.f : 3.f;
        p.fill(river, {0x62bce8u, 1, .4f, 8});
        Luck next{12};
        for (int i = 0; i < 40; ++i) {
            const float x = next(-320, 320);
            p.fill(oval({x, bank(x, next(-9, 8))}, next(6, 18), 1.1f), {white.with(next(.3f, .8f)), 0, 0});
        }
        for (int i = 0; i < 70; ++i) { // flowers and grass
            const Vec2 at{next(-316, 316), next(-110, 200)};
            if (std::abs(at.y - bank(at.x, 0)) < 26) continue;
            const float s = WeekRoad::size(at.y);
            if (i % 3)
                kit::tuft(p, at, 11 * s, mix(Paint(0x4c9458u), Paint(0xc8ec98u), next(0, 1)));
            else
                p.fill(oval(at, 2.4f * s, 2.2f * s), {i % 2 ? 0xfff4d0u : 0xffb0b8u, .4f, .4f, 1});
        }
    }
    void way(float wide, Paint c) const {
        Path out, back;
        for (float d = 1; d <= WeekRoad::days; d += .06f) {
            const Vec2 at = WeekRoad::at(d), to = WeekRoad::at(d + .05f) - at;
            const float s = WeekRoad::size(at.y), l = std::max(.01f, std::hypot(to.x, to.y));
            const Vec2 off = Vec2{-to.y, to.x * .62f} * (wide * s / l);
            out.push_back(at + off);
            back.push_back(at - off);
        }
        out.insert(out.end(), back.rbegin(), back.rend());
        p.fill(out, {c, 0, 0});
    }
    void road() const {
        const Vec2 in = WeekRoad::at(1);
        p.fill(plank({left, in.y - 16}, in, 20, 20), {0x5c9c60u, 0, 0});
        way(21, 0x5c9c60u);
        p.fill(plank({left, in.y - 14}, in, 15, 15), {0xecd4a0u, 0, 0});
        way(15.5f, 0xecd4a0u);
        way(8, 0xf8e6bcu);
        const Vec2 bridge = WeekRoad::at(4.38f); // over the river
        Pen q = p.moved(bridge + Vec2{2, -6}, 118);
        q.fill(slab({-38, -19}, {38, 19}, 4), {0xb07a50u, 1.4f, .8f, 6});
        for (float x = -32; x < 36; x += 9)
            q.stroke({{x, -18}, {x, 18}}, 1.6f, dark.with(.4f));
        for (float y : {-20.f, 20.f})
            q.fill(limb({-40, y}, {40, y}, 4, 4), {0xd09a66u, 1.3f, .9f, 4});
    }
    void mill(Vec2 at, float s) const {
        Pen q = p.moved(at, 0, {s, s});
        kit::pool(q, {0, 0}, 70, dark.with(.3f));
        q.fill({{-22, 0}, {-14, 70}, {14, 70}, {22, 0}}, {plaster, 1.6f, .9f, 12});
        q.fill({{-19, 68}, {0, 94}, {19, 68}}, {0xd05a48u, 1.6f, .9f, 8});
        window(q, {0, 34}, 11, 15);
        for (int i = 0; i < 4; ++i) {
            Pen sail = q.moved({0, 68}, 20 + 90 * float(i));
            sail.stroke({{0, 0}, {0, 52}}, 2.8f, wood);
            sail.fill(box({1.5f, 14}, {13, 50}), {0xfff6e4u, 1, .4f});
        }
    }
    void life() const {
        struct Grown {
            float x, y, size;
            kit::Growth growth;
        };
        for (auto g : {Grown{-292, 196, 60, kit::Leaves}, {-250, 190, 70, kit::Fir}, {-206, 200, 56, kit::Fir},
                 {-168, 188, 62, kit::Leaves}, {226, 200, 56, kit::Fir}, {262, 188, 70, kit::Fir},
                 {300, 198, 58, kit::Leaves}, {-284, 112, 86, kit::Blossoms}, {-236, 124, 70, kit::Fir},
                 {20, 106, 70, kit::Leaves}, {254, 118, 88, kit::Fir}, {300, 98, 96, kit::Fir},
                 {-12, 178, 54, kit::Fir}})
            kit::tree(p, {g.x, g.y}, g.size, g.growth, g.growth == kit::Blossoms ? Paint(0xf09ab0u) : Paint(0x4c9a68u));
        auto house = [&](const char* kind, Vec2 at, float scale, Paint c) { kit::thing(t, p, kind, at, scale, c); };
        house("castle", {48, 264}, 1.5f, 0x6a7cc8u);
        house("hall", {-186, 164}, .7f, 0x8a70c8u);
        house("library", {204, 150}, .62f, 0xd88a4cu);
        house("forge", {290, 40}, .76f, 0xc8583cu);
        mill({-190, 20}, 1.05f);
        house("tavern", {-282, 4}, .8f, 0xd0603cu);
        for (auto g : {Grown{-40, 46, 74, kit::Leaves}, {150, 14, 64, kit::Blossoms}, {304, -66, 104, kit::Leaves}})
            kit::tree(p, {g.x, g.y}, g.size, g.growth, g.growth == kit::Blossoms ? Paint(0xf6a8b8u) : Paint(0x58ac64u));
    }
    void stations() const {
        for (int i = 0; i < WeekRoad::days; ++i) {
            const Vec2 at = WeekRoad::places[i];
            const float s = WeekRoad::size(at.y);
            Pen q = p.moved(at, 0, {s, s});
            const bool been = i + 1 < today;
            kit::pool(q, {0, -3}, 84, dark.with(.4f));
            q.fill(oval({0, -4}, 36, 15), {mix(stone, dark, .15f), 1.5f, .6f, 6});
            q.fill(oval({0, 1}, 36, 15), {been || i + 1 == today ? Paint(0xffd878u) : Paint(0xb4b8d4u), 1.5f, .8f, 6});
            q.fill(oval({0, 1}, 28, 11), {been || i + 1 == today ? Paint(0xfff0bcu) : Paint(0x8c90b4u), .6f, .4f, 5});
        }
    }
};

void road(const Thing& t) { // number: today
    Week all{t.pen, t};
    all.sky();
    all.land();
    all.road();
    all.life();
    all.stations();
}

void night(const Thing& t) { // covers the land that the player has not reached; number: today
    const int today = std::clamp(t.number, 1, WeekRoad::days);
    struct Sample {
        Vec2 at;
        float day;
    };
    std::vector<Sample> way;
    for (float d = 1; d <= WeekRoad::days; d += .25f)
        way.push_back({WeekRoad::at(d), d});
    // The sky becomes bright on the last day, the foreground on the first.
    for (float x : {-280.f, -140.f, 0.f, 140.f, 280.f}) {
        way.push_back({{x, 420}, 7});
        way.push_back({{x, -160}, x < 150 ? 1.f : float(today)});
    }
    for (auto [x, y, day] :
        {std::tuple{-310.f, 52.f, 1.f}, {-190.f, 62.f, 1.6f}, {-60.f, 44.f, 2.4f}}) // the near side of the river
        way.push_back({{x, y}, day});
    const Pen& p = t.pen;
    auto shade = [=](Vec2 at) {
        float sum = 0, all = 0;
        for (auto& one : way) {
            const float dx = at.x - one.at.x, dy = (at.y - one.at.y) * 1.35f, d = dx * dx + dy * dy + 500,
                        w = 1 / (d * d);
            sum += w * one.day;
            all += w;
        }
        const float far = sum / all - float(today); // days until this place becomes bright
        const Paint rose(0xf0704cu), violet(0x3a2468u), blue(0x0c1440u);
        const float dawn = kit::smooth(.12f, .55f, far), dusk = kit::smooth(.4f, 1.1f, far),
                    deep = kit::smooth(.9f, 2.2f, far);
        return mix(mix(rose, violet, dusk), blue, deep).with(.42f * dawn + .24f * dusk + .14f * deep);
    };
    p.area(kit::whole(p), shade);
}

void lights(const Thing& t) { // lights in the dark part; number: today
    const Pen& p = t.pen;
    const int today = std::clamp(t.number, 1, WeekRoad::days);
    kit::stars(p, 330, 70, 41, 1.1f);
    for (int i = today; i < WeekRoad::days; ++i) { // a lamp at each later day
        const Vec2 at = WeekRoad::places[i] + Vec2{i % 2 ? 34.f : -34.f, 0};
        const float s = WeekRoad::size(at.y);
        p.stroke({at, at + Vec2{0, 34 * s}}, 3 * s, Paint(0x30284cu));
        p.light().glow(at + Vec2{0, 40 * s}, 44 * s, Paint(0xffb850u, .75f));
        p.fill(slab(at + Vec2{-5, 33} * s, at + Vec2{5, 47} * s, 2), {0xffeeb0u, .9f, .2f});
    }
    for (Vec2 at : {Vec2{18, 300}, {48, 316}, {78, 300}, {48, 282}, {-186, 182}, {204, 168}, {290, 62}})
        if (today < 7) p.light().glow(at, 15, Paint(0xffc868u, .8f));
}

void bigBanner(const Thing& t) { // old and torn; the land becomes bright around it
    const Pen& p = t.pen;
    p.fill(limb({-18, -49}, {-18, 46}, 1.6f, 1.4f), {0xc89058u, .9f, .8f, 2});
    p.fill(oval({-18, 47}, 2.6f, 2.6f), {gold, .7f, .9f, 2});
    const Path cloth = curve({{-17, 44}, {-17, 44}, {4, 48}, {24, 40}, {46, 44}, {46, 44}, {41, 34}, {47, 27}, {47, 27},
        {39, 21}, {43, 10}, {43, 10}, {24, 6}, {4, 13}, {-17, 8}, {-17, 8}});
    p.fill(cloth, {0x3f66d8u, 1, .9f, 8});
    Pen in = p.inside(cloth);
    in.stroke({{-17, 41}, {4, 45}, {24, 37}, {46, 41}}, 1.8f, gold);
    in.stroke({{-17, 11}, {4, 16}, {24, 9}, {43, 13}}, 1.8f, gold);
    kit::sign(p, {13, 27}, 12, kit::Sun, 0xffdc78u);
    p.fill({{34, 30}, {39, 26}, {33, 23}}, {0x2c4494u, 0, 0});
}

void dawnLight(const Thing& t) {
    t.pen.beams({0, 0}, 49, 20, Paint(0xffe8a0u, .5f));
    t.pen.glow({0, 0}, 48, Paint(0xffd070u, .8f));
}

void dayFlag(const Thing& t) { // marks the days that are over
    const Pen& p = t.pen;
    p.fill(limb({-14, -46}, {-14, 44}, 3, 2.6f), {0xc89058u, 1.3f, .8f, 3});
    p.fill(curve({{-11, 42}, {-11, 42}, {12, 45}, {36, 36}, {36, 36}, {27, 22}, {36, 8}, {36, 8}, {12, 14}, {-11, 8},
               {-11, 8}}),
        {0x4a70e0u, 1.4f, .9f, 8});
    kit::sign(p, {9, 26}, 11, kit::Sun, 0xffdc78u);
}

// --- the street below the land ---

const Paint nightBlue(0x141a50u);
const Paint lamplight(0xffb850u);

void sign(const Thing& t) { // over the street, between two lamps
    const Pen p = t.pen.moved({0, t.half.y});
    const float w = t.half.x - 6;
    const Paint post(0x5c4068u);
    for (float s : {-1.f, 1.f}) {
        p.fill(slab({s * (w - 26) - 5, -2 * t.half.y}, {s * (w - 26) + 5, -6}, 3), {post, 1.8f, .8f, 4});
        kit::lantern(p, {s * (w - 8), -10}, 50);
    }
    p.fill(slab({2 - w, -16}, {w - 2, -7}, 4), {post, 1.8f, .8f, 4});
    p.fill(slab({38 - w, -52}, {w - 38, -14}, 8), {0x8a5440u, 2.2f, .9f, 8});
}

struct House {
    Pen p;
    int variant, windows, lit;
    bool done = lit == windows;
    float outer = variant < 2 ? -1.f : 1.f; // the side towards the nearer end of the street

    Paint tone(unsigned day) const { return done ? Paint(day) : mix(Paint(day), Paint(0x202a74u), .74f); }
    void chimney() const {
        const Pen q = p.moved({outer * 44, 0});
        q.fill(slab({-10, 100}, {10, 152}, 2), {tone(0xb88070u), 1.6f, .7f, 4});
        q.fill(slab({-14, 146}, {14, 156}, 2), {tone(0x9c6860u), 1.6f, .7f, 4});
        if (!done) return;
        for (auto [x, y, r] : {std::array{2.f, 160.f, 6.f}, {9, 167, 9}, {22, 172, 7}})
            q.fill(oval({x * outer, y}, r * 1.2f, r), {white.with(.75f), 0, .5f, 6});
    }
    void walls() const {
        p.fill(box({-69, -150}, {69, 90}), {tone(0xf8e2b8u), 2, .7f, 14});
        if (done) p.light().glow({0, 0}, 96, lamplight.with(.3f));
        for (float x : {-69.f, 62.f})
            p.fill(box({x, -150}, {x + 7, 90}), {tone(0x94603cu), 1.2f, .7f, 3});
        p.fill(box({-69, 20}, {69, 25}), {tone(0x94603cu), 1.2f, .7f, 3});
        p.fill(slab({-24, -150}, {24, -92}, 6), {tone(0x8a4c34u), 1.6f, .7f, 5});
        p.fill(slab({-73, -85}, {73, -76}, 3), {tone(0xb07848u), 1.6f, .8f, 4}); // for the gifts
    }
    void roof() const {
        constexpr unsigned colors[] = {0xe0604cu, 0x4c88dcu, 0x54a868u, 0x9468ccu};
        const Paint c = tone(colors[size_t(variant) % std::size(colors)]);
        const Path outline{{-82, 84}, {-52, 146}, {52, 146}, {82, 84}};
        p.fill(outline, {c, 2.2f, .9f, 12});
        const Pen in = p.inside(outline);
        for (int row = 0; row < 4; ++row)
            for (float x = row % 2 ? -88.f : -80.f; x < 88; x += 16)
                in.band({{x, 98 + 16 * float(row)}, {x + 8, 92 + 16 * float(row)}, {x + 16, 98 + 16 * float(row)}},
                    1.6f, {mix(c, dark, .4f), 0, 0});
    }
    void panes() const {
        const float each = std::min(28.f, 116 / float(windows)), wide = each * .36f;
        for (int i = 0; i < windows; ++i) {
            const Vec2 at{(float(i) - float(windows - 1) / 2) * each, 2};
            const bool on = i < lit;
            if (on) p.light().glow(at, 40, lamplight.with(.8f));
            p.fill(slab(at - Vec2{wide, 13}, at + Vec2{wide, 13}, 3),
                {on ? Paint(0xffe884u) : Paint(0x0e1240u), 1.6f, .3f, 4});
            p.stroke({at - Vec2{0, 13}, at + Vec2{0, 13}}, 1.8f, tone(0x94603cu));
            p.stroke({at - Vec2{wide, 0}, at + Vec2{wide, 0}}, 1.8f, tone(0x94603cu));
        }
    }
    void all() const {
        chimney();
        walls();
        roof();
        panes();
    }
};

void street(const Thing& t) { // lies over the near meadow. number: tenths of the day's tasks that are done
    const Pen& p = t.pen;
    const float night = 1 - .045f * float(t.number), left = -t.half.x - 9, right = t.half.x + 9, top = t.half.y;
    auto light = [&](unsigned day) { return mix(Paint(day), nightBlue, .74f * night); };
    constexpr float kerb = -52;
    p.area(box({left, kerb}, {right, top}),
        along({0, top}, {0, top - 190},
            {nightBlue.with(0), nightBlue.with(.66f * night), nightBlue.with(.93f * night)}));
    const Path way = curve({{-10, top + 9}, {30, top + 9}, {18, top - 50}, {70, top - 130}, {110, kerb}, {110, kerb},
        {-110, kerb}, {-110, kerb}, {-60, top - 130}, {-28, top - 50}});
    p.area(way, along({0, top}, {0, top - 160}, {Paint(0xf0d8a8u, 0), Paint(0xf0d8a8u, .4f), light(0xe0c090u)}));
    Luck next{8};
    for (float x = left; x < right; x += 30) { // a fence, open where the way comes down
        if (std::abs(x) < 84) continue;
        const float y = top - 108 + next(-2, 2);
        p.fill({{x - 4, y - 20}, {x - 4, y + 12}, {x, y + 18}, {x + 4, y + 12}, {x + 4, y - 20}},
            {light(0xe8d0b0u), 1.3f, .6f, 3});
        p.fill(box({x - 2, y - 2}, {x + 28, y + 4}), {light(0xe8d0b0u), 1, .6f, 2});
    }
    for (float x = left + 20; x < right; x += next(90, 150))
        kit::bush(p, {x, top - 134}, next(50, 90), light(0x5c9c50u));
    p.fill(box({left, -top - 9}, {right, kerb}), {light(0xc8a888u), 2, .7f, 8});
    for (float y = kerb - 12; y > -top; y -= 19) // cobbles
        for (float x = left + next(0, 20); x < right; x += 33)
            p.fill(slab({x, y - 14}, {x + next(24, 30), y + 1}, 6),
                {mix(light(0xdcc0a0u), light(0xa88c84u), next(0, 1)), .8f, .6f, 4});
    for (float x = 420; x < right + 90; x += 152) // in a wide window the village goes on, and still sleeps
        for (float s : {-1.f, 1.f}) {
            const int number = int(x / 152) * 2 + (s > 0);
            House{p.moved({s * x, kerb + 106}, 0, {.9f, .9f}), number % 4, 3, number % 3 ? 0 : 1}.all();
        }
}

void house(const Thing& t) { // number: hundreds tell its roof, tens its windows, ones how many of them are lit
    House{t.pen.moved({0, -14}), t.number / 100, std::max(1, t.number / 10 % 10), t.number % 10}.all();
}

void glow(const Thing& t) {
    t.pen.glow({0, 0}, 49, lamplight.with(.7f));
} // of a house on its neighbours and the ground

void stall(const Thing& t) { // of the special offer
    const Pen& p = t.pen;
    const float w = t.half.x - 5, h = t.half.y - 4;
    for (float s : {-1.f, 1.f})
        p.fill(slab({s * (w - 10) - 6, -h}, {s * (w - 10) + 6, h}, 3), {0x94603cu, 1.6f, .8f, 4});
    p.fill(slab({-w, -h}, {w, h - 34}, 8), {0xb87844u, 2, .9f, 7});
    p.area(slab({8 - w, 7 - h}, {w - 8, h - 40}, 6), along({0, h}, {0, -h}, {0xb8404cu, 0x7c2444u}));
    p.inside(slab({8 - w, 7 - h}, {w - 8, h - 40}, 6)).light().beams({70 - w, -14}, 200, 18, Paint(0xffb070u, .35f));
    kit::awning(p, {-w - 3, h - 26}, {w + 3, h}, 17, 0xe0504cu);
}

constexpr Kind things[] = {
    {"weekRoad", road, Kind::Endless},
    {"weekNight", night, Kind::Endless, true},
    {"weekLights", lights, Kind::Endless},
    {"weekBanner", bigBanner},
    {"weekDawn", dawnLight, Kind::Icon, true},
    {"weekFlag", dayFlag},
    {"weekStreet", street, Kind::Layer},
    {"weekSign", sign, Kind::Layer},
    {"weekGlow", glow, Kind::Icon, true},
    {"weekHouse", house, Kind::Layer, false, 170},
    {"weekStall", stall, Kind::Layer},
};
} // namespace

FeatureArt WeekArt() { return {.things = things}; }
