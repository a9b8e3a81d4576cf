// The night of the departure for the king war: a coach for each land, and the theatre on its hill.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
const Paint wine(0x8c1f3cu), trim(0xf2c45cu);

Paint areaColor(int area) { // for its coach and its card
    static constexpr unsigned colors[] = {0xa8203eu, 0x1c6478u, 0xb0501cu};
    return Paint(colors[std::clamp(area, 1, 3) - 1]);
}

// --- the coach: 400 wide around 0, 0, facing right, in the colour of its area ---

void wheel(const Pen& pen, Vec2 at, float r) {
    const Pen p = pen.moved(at);
    p.fill(oval({0, 0}, r, r), {trim, 2.2f, .9f, 7}, oval({0, 0}, r * .8f, r * .8f));
    p.fill(oval({0, 0}, r * .8f, r * .8f), {0x5a2a24u, 1.2f, .6f, 4}, oval({0, 0}, r * .7f, r * .7f));
    for (int i = 0; i < 10; ++i) {
        const float a = float(i) * 36 / 57.3f + .2f;
        p.fill(plank({std::cos(a) * r * .16f, std::sin(a) * r * .16f}, {std::cos(a) * r * .74f, std::sin(a) * r * .74f},
                   3.2f, 2.4f),
            {trim, 1, .7f, 3});
    }
    p.fill(oval({0, 0}, r * .24f, r * .24f), {trim, 1.6f, .95f, 6});
    kit::sign(p, {0, 0}, r * .15f, kit::Star, wine);
}

Path arch(Vec2 low, Vec2 high) { // a window with a round top
    const float w = (high.x - low.x) / 2, x = (high.x + low.x) / 2;
    Path out{{low.x, low.y}, {low.x, high.y - w * .7f}};
    for (float a = 0; a <= 3.1417f; a += .15f)
        out.push_back({x - std::cos(a) * w, high.y - w * .7f + std::sin(a) * w * .7f});
    out.push_back({high.x, low.y});
    return out;
}

void lantern(const Pen& pen, Vec2 at, float s) {
    const Pen p = pen.moved(at, 0, {s, s});
    p.light().glow({0, 0}, 62, Paint(0xffb048u, .75f));
    p.fill({{-9, 15}, {9, 15}, {7, -15}, {-7, -15}}, {0xfff0b0u, 1.4f, .3f, 5});
    p.light().glow({0, 0}, 18, Paint(0xffffe0u, .9f));
    p.fill({{-13, 14}, {13, 14}, {5, 25}, {-5, 25}}, {trim, 1.3f, .8f, 4});
    p.fill(slab({-9, -19}, {9, -13}, 2), {trim, 1.2f, .8f, 3});
}

void coachBody(const Pen& p, Paint color, bool near) {
    // Springs and shafts.
    p.band({{-186, -58}, {-150, -92}, {0, -84}, {120, -96}, {196, -70}}, 12, {trim, 1.8f, .8f, 5});
    // The body.
    const Path body = curve({{-190, 84}, {-190, 84}, {-202, 36}, {-196, -10}, {-168, -56}, {-110, -72}, {0, -74},
        {110, -72}, {162, -54}, {188, -8}, {194, 36}, {184, 84}, {184, 84}});
    p.fill(body, {color, 2.6f, .9f, 26});
    const Pen in = p.inside(body);
    in.area(box({-210, -80}, {210, -6}), Paint(0x1c0620u, .5f), Paint(0x1c0620u, 0), -80, 0);
    in.area(box({-210, 60}, {210, 90}), Paint(0x1c0620u, .0f), Paint(0x1c0620u, .42f), 60, 90);
    p.band({{-198, -8}, {-100, -16}, {0, -18}, {100, -16}, {190, -8}}, 6, {trim, 1.2f, .8f, 3});
    for (float s : {-1.f, 1.f}) { // ornaments below the windows
        p.fill(curve({{s * 60, -26}, {s * 60, -26}, {s * 150, -24}, {s * 178, -20}, {s * 150, -50}, {s * 104, -62},
                   {s * 60, -62}, {s * 60, -62}}),
            {mix(color, white, .1f), 1.2f, .8f, 8});
        if (near) {
            kit::sign(p, {s * 96, -43}, 12, kit::Crown, trim);
            for (float k : {-1.f, 1.f})
                p.band({{s * 96 + k * 17, -42}, {s * 96 + k * 28, -36}, {s * 96 + k * 36, -44}, {s * 96 + k * 30, -48}},
                    2.6f, {trim, 0, 0});
        }
        const Vec2 low{s > 0 ? 62.f : -168.f, -2}, high{s > 0 ? 160.f : -66.f, 78};
        p.fill(arch(low - Vec2{7, 5}, high + Vec2{7, 6}), {trim, 2, .9f, 5});
        p.fill(arch(low, high), {0xffdc90u, 1.4f, 0});
        p.area(arch(low, high), outwards((low + high) * .5f, 60, {0xfff4c8u, 0xffcf78u, 0xe08a4cu}));
    }
    // The open door.
    p.fill(arch({-52, -74}, {52, 88}), {trim, 2, .9f, 5});
    p.fill(arch({-44, -72}, {44, 81}), {0xffe09au, 1.4f, 0});
    p.area(arch({-44, -72}, {44, 81}), along({0, 80}, {0, -72}, {0xe89a54u, 0xffd888u, 0xfff6d0u}));
    for (float s : {-1.f, 1.f}) // curtains
        p.fill(curve({{s * 44, 56}, {s * 44, 56}, {s * 10, 80}, {s * 20, 40}, {s * 34, 12}, {s * 38, -20},
                   {s * 44, -20}, {s * 44, -20}}),
            {mix(color, Paint(0xe03a50u), .6f), 1.4f, .8f, 8});
    // The roof with its rail.
    p.fill(curve({{-206, 80}, {-206, 80}, {-196, 100}, {-120, 112}, {0, 118}, {116, 112}, {190, 100}, {200, 80},
               {200, 80}, {100, 92}, {0, 95}, {-106, 92}}),
        {mix(color, dark, .25f), 2.2f, .9f, 12});
    p.band({{-206, 82}, {-106, 94}, {0, 97}, {100, 94}, {200, 82}}, 6, {trim, 1.3f, .9f, 3});
    for (float x = -168; x < 170; x += 42)
        p.fill(slab({x - 2.6f, 106 - x * x * .0003f}, {x + 2.6f, 134 - x * x * .0003f}, 2), {trim, 1.1f, .8f, 2});
    p.band({{-180, 126}, {-90, 134}, {0, 136}, {90, 134}, {174, 126}}, 7, {trim, 1.5f, .9f, 3});
    // The driver's seat.
    p.fill(curve({{182, 20}, {182, 20}, {214, 26}, {262, 24}, {262, 24}, {272, -10}, {262, -40}, {214, -52}, {184, -40},
               {184, -40}}),
        {mix(color, dark, .2f), 2.2f, .9f, 12});
    p.band({{184, 22}, {222, 28}, {264, 26}, {273, -8}}, 6, {trim, 1.3f, .9f, 3});
}

void coach(const Thing& t) { // number: ten times the area, plus 1 with an open door, plus 2 while it drives
    const Paint color = areaColor(t.number / 10);
    const bool shut = t.number % 10 == 2;
    const Pen& p = t.pen;
    kit::pool(p.moved({10, -158}, 0, {1, .46f}), {0, 0}, 570, Paint(0x10041cu, .9f));
    p.light().moved({0, -150}, 0, {1, .2f}).glow({0, 0}, 210, Paint(0xffb860u, .7f));
    wheel(p, {-150, -110}, 38); // the wheels on the far side
    wheel(p, {176, -112}, 32);
    coachBody(p, color, true);
    if (shut) p.fill(slab({-43, -71}, {43, -14}, 3), {mix(color, white, .1f), 1.6f, .8f, 10});
    for (int i = 0; i < 3 && !shut; ++i) { // the steps below the door
        const float w = 46 + float(i) * 9, y = -84 - float(i) * 24;
        p.fill({{-w, y - 14}, {-w + 6, y + 4}, {w - 6, y + 4}, {w, y - 14}}, {0xd83848u, 1.6f, .7f, 6});
        p.fill(slab({-w, y - 20}, {w, y - 12}, 2), {trim, 1.4f, .8f, 3});
    }
    lantern(p, {-204, 62}, .95f);
    lantern(p, {206, 62}, .95f);
}

void nearWheel(const Thing& t) { wheel(t.pen, {0, 0}, t.half.x - 4); }
void lampPost(const Thing& t) { kit::flame(t.pen, {0, -70}, 130, kit::Lamp); }

// --- the road to the theatre ---

void smallCoach(const Pen& pen, Vec2 at, float size, Paint color, bool back) {
    const Pen p = pen.moved(at, 0, {back ? -size : size, size});
    p.light().glow({0, 0}, 280, Paint(0xff9a50u, .55f));
    coachBody(p, color, false);
    for (float x : {-120.f, 140.f})
        p.fill(oval({x, -104}, 50, 50), {trim, 2, .8f, 6}, oval({x, -104}, 34, 34));
    p.light().glow({230, 40}, 100, Paint(0xffe0a0u, .9f));
}

void theatre(const Pen& p) {
    const Pen h = p.moved({70, 292}, 0, {1.12f, 1.12f});
    h.fill(box({-92, 0}, {92, 62}), {0xc87850u, 1.6f, .8f, 10});
    h.area(box({-92, 0}, {92, 62}), Paint(0xffe0a0u, .2f), Paint(0xfff0b8u, .75f), 0, 62);
    for (float x = -78; x <= 79; x += 26) {
        h.fill(arch({x - 7, 6}, {x + 7, 46}), {0xfff2b4u, 1, 0});
        h.fill(slab({x - 15.5f, 0}, {x - 10.5f, 60}, 1.5f), {0xffe8c0u, 1, .8f, 3});
    }
    h.fill(slab({87, 0}, {93, 60}, 1.5f), {0xffe8c0u, 1, .8f, 3});
    h.fill(slab({-100, 60}, {100, 70}, 2), {trim, 1.3f, .8f, 4});
    h.fill({{-66, 70}, {0, 98}, {66, 70}}, {0xd88c5cu, 1.4f, .8f, 8});
    kit::sign(h, {0, 80}, 9, kit::Star, 0xfff4c0u);
    h.fill(curve({{-46, 92}, {-46, 92}, {-40, 126}, {0, 150}, {40, 126}, {46, 92}, {46, 92}, {0, 112}}),
        {0x9a2444u, 1.6f, .95f, 14});
    for (float x : {-22.f, 0.f, 22.f})
        h.band({{x * 1.5f, 104}, {x * 1.2f, 126}, {0, 150}}, 2, {trim, 0, 0});
    kit::sign(h, {0, 166}, 19, kit::Crown, 0xffe080u);
    h.light().glow({0, 166}, 46, Paint(0xffd060u, .8f));
}

void wayUp(const Pen& p) { // a winding road with lamps on both sides
    struct Bend {
        Vec2 at;
        float w;
    };
    const std::vector<Bend> way{{{70, 292}, 14}, {{130, 272}, 16}, {{190, 252}, 19}, {{150, 232}, 23}, {{20, 222}, 28},
        {{-120, 206}, 34}, {{-190, 178}, 44}, {{-120, 146}, 60}, {{40, 116}, 84}, {{200, 60}, 130}};
    for (size_t i = 0; i + 1 < way.size(); ++i)
        for (float k = 0; k < 1; k += .05f) {
            const Vec2 at = way[i].at + (way[i + 1].at - way[i].at) * k;
            const float w = way[i].w + (way[i + 1].w - way[i].w) * k;
            p.fill(oval(at, w, w * .3f), {mix(Paint(0xe8a070u), Paint(0x9a5468u), float(i) / 9), 0, 0});
        }
    for (size_t i = 1; i + 2 < way.size(); ++i) // lamps
        for (float s : {-1.f, 1.f}) {
            const Vec2 at = way[i].at + Vec2{s * way[i].w * .9f, way[i].w * .16f};
            p.light().glow(at, 9 + way[i].w * .5f, Paint(0xffb048u, .8f));
            p.fill(oval(at, 1.4f + way[i].w * .07f, 1.4f + way[i].w * .07f), {0xfff0b0u, 0, 0});
        }
}

void square(const Pen& p, float left, float right, float foot) {
    const Path ground{{left, foot}, {left, 108}, {-200, 118}, {0, 122}, {200, 118}, {right, 108}, {right, foot}};
    p.fill(ground, {0x7a3a5cu, 1.2f, .5f, 12});
    p.area(ground, along({0, 120}, {0, -280}, {0x9c5068u, 0x7c3c60u, 0x56285au, 0x341848u}));
    Luck next{3};
    const Pen in = p.inside(ground);
    for (int row = 0; row < 17; ++row) { // cobbles, larger towards the front
        const float k = float(row) / 16, y = 112 - 380 * std::pow(k, 1.5f), w = 13 + 30 * k;
        for (float x = left + (row % 2 ? w : 0.f); x < right + w; x += w * 2)
            in.fill(oval({x + next(-2, 2), y}, w * .9f, w * .32f),
                {mix(mix(Paint(0xb4687cu), Paint(0x4c2858u), k), white, next(0, .1f)), .8f, .6f, 5});
    }
}

void road(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, 130}, {right, top}),
        along({0, top}, {0, 190}, {0x1c0a34u, 0x3c1248u, 0x70204eu, 0xb03c50u, 0xf0885cu}));
    kit::stars(p, 330, 110, 5);
    // Searchlights above the theatre.
    const Vec2 house{70, 330};
    for (float a : {-58.f, -34.f, -10.f, 20.f, 46.f}) {
        const Pen q = p.moved(house, -a).light();
        q.area({{-6, 0}, {6, 0}, {44, 420}, {-44, 420}}, [](Vec2 v) {
            const float side = v.x / (6 + v.y * .09f);
            return Paint(0xffc890u, .42f * (1 - v.y / 420) * std::max(0.f, 1 - side * side));
        });
    }
    kit::hills(p, 262, 34, 8, 0x8a2c54u, 0x5a1c48u);
    p.fill(
        curve({{left, 120}, {left, 190}, {-200, 206}, {-70, 262}, {70, 300}, {200, 270}, {right, 214}, {right, 120}}),
        {0x4a1a4au, 1.5f, .6f, 16});
    p.light().glow(house + Vec2{0, 20}, 210, Paint(0xffa850u, .75f));
    theatre(p);
    wayUp(p);
    square(p, left, right, foot);
    for (auto [x, y, s] : {std::tuple{-60.f, 222.f, .105f}, {160.f, 246.f, .085f}, {-186.f, 196.f, .14f}})
        smallCoach(p, {x, y + 14}, s, x > 0 ? 0x3a6ac0u : x < -100 ? 0x2f8a78u : 0x8a48b0u, x < 0 && x > -100);
    for (float x : {-292.f, 296.f})
        kit::flame(p, {x, 84}, 150, kit::Lamp);
}

void way(const Thing& t) { // seen from the moving coach
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    p.area(box({left, 60}, {right, top}),
        along({0, top}, {0, 110}, {0x120a38u, 0x2c1450u, 0x5c1c5cu, 0xa03458u, 0xe87858u}));
    kit::stars(p, 300, 120, 12);
    kit::sun(p, {-176, 392}, 62, kit::moonlight);
    kit::hills(p, 200, 40, 21, 0x7a2a5cu, 0x4c1a4cu);
    Luck next{8};
    for (int i = 0; left + float(i) * 23 < right + 30; ++i) { // the town behind the coach
        const float x = left + float(i) * 23, h = next(22, 62), y = 112 + 10 * std::sin(x * .012f);
        p.fill(box({x, y - 20}, {x + 20, y + h}), {mix(Paint(0x4a1c50u), Paint(0x6a2858u), next(0, 1)), 1, .5f, 6});
        p.fill({{x - 3, y + h}, {x + 10, y + h + next(10, 26)}, {x + 23, y + h}}, {0x341444u, 1, .6f, 5});
        for (float w = 0; w < 2; ++w)
            if (next(0, 1) > .3f)
                p.fill(slab({x + 4 + w * 8, y + h * .5f}, {x + 8 + w * 8, y + h * .5f + 8}, 1), {0xffd078u, .4f, 0});
    }
    const Path ground{{left, foot}, {left, 100}, {0, 108}, {right, 116}, {right, foot}};
    p.area(ground, along({0, 116}, {0, -120}, {0x8c4464u, 0x6c3460u, 0x48205cu, 0x2c1444u}));
    const Pen in = p.inside(ground);
    for (int i = 0; i < kit::many(p, 110); ++i) { // blurred ground, faster towards the front
        const float y = next(-130, 96), l = next(20, 60) * (1.3f - y * .006f);
        const float x = next(left, right);
        in.fill(limb({x, y}, {x + l, y}, 2.4f - y * .012f, 1),
            {(i % 3 ? Paint(0xffb890u) : Paint(0x1c0830u)).with(.26f), 0, 0});
    }
}

void ticket(const Thing& t) { // for a land; number: ten times its grade, plus 1 for the chosen one
    const float w = t.half.x - 5, h = t.half.y - 6;
    const Pen& p = t.pen;
    const bool on = t.number % 10 == 1;
    static constexpr unsigned grades[] = {0x2c90d0u, 0xa848d8u, 0xf07c28u, 0xd83048u, 0xf0a820u};
    const Paint grade(grades[std::clamp(t.number / 10, 1, 5) - 1]);
    auto form = [=](float in) {
        Path out;
        const float x = w - in, y = h - in, r = 9 + in * .6f;
        for (float a = 1.5708f; a >= -1.5709f; a -= .3f) // notches on both sides
            out.push_back({-x + std::cos(a) * r, h * .16f + std::sin(a) * r});
        out.insert(out.end(), {{-x, -y}, {x, -y}});
        for (float a = 1.5708f; a >= -1.5709f; a -= .3f)
            out.push_back({x - std::cos(a) * r, h * .16f - std::sin(a) * r});
        out.insert(out.end(), {{x, y}, {-x, y}});
        return out;
    };
    if (on) p.light().glow({0, 0}, w * 1.4f, Paint(0xffc850u, .9f));
    p.moved({0, -4}).fill(form(0), {Paint(0x12041cu, .6f), 0, 0});
    p.fill(form(0), {on ? Paint(0xffdc74u) : Paint(0xe8d0b4u), 1.8f, .7f, 6});
    p.fill(form(5), {on ? 0xb87a24u : 0xb08c70u, 0, 0}, form(6.3f));
    const Pen in = p.inside(form(5));
    in.area(box({-w, h * .34f}, {w, h}), mix(grade, white, .3f), grade, h * .34f, h);
    for (float x = -w + 20; x < w - 16; x += 9)
        p.fill(oval({x, h * .16f}, 1.7f, 1.7f), {on ? 0xb87a24u : 0xa07c64u, 0, 0});
}

void areaCard(const Thing& t) { // number: ten times the area, plus 1 for the chosen one
    const bool on = t.number % 10 == 1;
    const Paint own = mix(areaColor(t.number / 10), on ? white : dark, on ? .12f : .38f);
    const Pen& p = t.pen;
    const float w = t.half.x - 7, h = t.half.y - 7;
    if (on) p.light().moved({}, 0, {1, .6f}).glow({}, w * 1.2f, Paint(0xffc040u, .9f));
    p.moved({0, -4}).fill(slab({-w, -h}, {w, h}, 16), {Paint(0x14041cu, .6f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 16), {on ? trim : Paint(0x6a4468u), 2, .9f, 6});
    const Path inner = slab({-w + 6, -h + 6}, {w - 6, h - 6}, 11);
    p.area(inner, along({0, h}, {0, -h}, {mix(own, white, .2f), own, mix(own, dark, .5f)}));
    const Pen in = p.inside(inner);
    if (on) in.light().beams({46, 10}, 130, 12, Paint(0xffe0a0u, .3f));
    in.area(box({-w, -h}, {w, -h + 38}), Paint(0x1a0624u, .72f), Paint(0x1a0624u, .5f), -h, -h + 38);
}

void tracks(const Thing& t) { // wheel tracks up to the road
    const Pen& p = t.pen;
    for (float s : {-1.f, 1.f}) {
        Path left, right;
        for (float k = 0; k <= 1.01f; k += .05f) {
            const float x = 250 * std::sin(k * 2) - 60 + s * (70 - 58 * k), y = -290 + 588 * k, w = 9 - 7 * k;
            left.push_back({x - w, y});
            right.push_back({x + w, y});
        }
        left.insert(left.end(), right.rbegin(), right.rend());
        p.fill(left, {Paint(0x1c0828u, .42f), 0, 0});
    }
}

void seatRow(const Thing& t) { // a line of the ranking; 1: the player's own, 2: without a seat
    const float w = t.half.x - 5, h = t.half.y - 5;
    const Pen& p = t.pen;
    const Paint c = t.number == 1 ? Paint(0xffd868u) : t.number == 2 ? Paint(0xc49a98u) : Paint(0xf4e0c4u);
    if (t.number == 1) p.light().moved({0, 0}, 0, {1, .16f}).glow({0, 0}, w, Paint(0xffc040u, .9f));
    p.moved({0, -3}).fill(slab({-w, -h}, {w, h}, 9), {Paint(0x14041cu, .6f), 0, 0});
    p.fill(slab({-w, -h}, {w, h}, 9), {c, 1.5f, .6f, 6});
    p.fill(slab({-w + 4, -h + 4}, {w - 4, h - 4}, 6), {mix(c, Paint(0x8a4420u), .35f), 0, 0},
        slab({-w + 5.2f, -h + 5.2f}, {w - 5.2f, h - 5.2f}, 5));
}

void clock(const Thing& t) { // shows the time of the departure
    const Pen& p = t.pen;
    p.light().glow({0, 0}, 50, Paint(0xffd078u, .8f));
    p.fill(oval({0, 0}, 40, 40), {trim, 2.2f, .95f, 8});
    p.fill(oval({0, 0}, 31, 31), {0xfff8e0u, 1.4f, .3f, 8});
    for (int i = 0; i < 12; ++i)
        p.moved({0, 0}, float(i) * 30).fill(box({-1.4f, 23}, {1.4f, 28}), {0x5a2a3cu, 0, 0});
    p.fill(plank({0, -3}, {12, 12}, 3, 2), {0x5a2a3cu, 0, 0});
    p.fill(plank({0, -3}, {-2, 22}, 2.2f, 1.4f), {0xc83044u, 0, 0});
    p.fill(oval({0, 0}, 4, 4), {0x5a2a3cu, 0, 0});
}

void harness(const Thing& t) { // the animal's harness, to the right of the coach
    const Pen& p = t.pen;
    p.band({{-96, -14}, {-50, -26}, {0, -22}, {34, -8}}, 11, {trim, 1.8f, .9f, 4});
    p.band({{-96, -14}, {-50, -26}, {0, -22}, {34, -8}}, 3, {0xfff0b8u, 0, 0});
    p.band({{-10, 58}, {8, 26}, {34, -2}, {66, -8}}, 15, {0xc02840u, 1.8f, .8f, 5});
    for (Vec2 at : {Vec2{-4, 46}, Vec2{8, 26}, Vec2{24, 7}, Vec2{48, -7}})
        p.fill(oval(at, 5.6f, 5.6f), {trim, 1.3f, .95f, 3});
    p.band({{-112, 66}, {-70, 48}, {-10, 54}}, 4, {0xe8c890u, 1.2f, .6f, 2}); // the reins
}

constexpr Kind things[] = {
    {"coachHarness", harness, Kind::Layer},
    {"coachRoad", road, Kind::Endless},
    {"coachWay", way, Kind::Endless},
    {"coach", coach, Kind::Layer},
    {"coachWheel", nearWheel, Kind::Layer},
    {"coachLamp", lampPost, Kind::Layer},
    {"coachTicket", ticket, Kind::Layer},
    {"coachArea", areaCard, Kind::Layer},
    {"coachTracks", tracks, Kind::Layer},
    {"coachClock", clock},
    {"coachSeat", seatRow, Kind::Layer},
};
} // namespace

FeatureArt CoachArt() { return {.things = things}; }
