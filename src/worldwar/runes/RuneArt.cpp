// The pictures of runes, and the stone circle at sunset in which heroes wear them.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include <tuple>

namespace {
using namespace ink;
constexpr float radians = .0174533f;
const Paint ember(0xff7a2cu), hot(0xffd890u);

// --- runes: a form, a colour and a sign ---

enum Form { Sun = 1, Moon, Star, Mountain };
enum Suit { Flame = 1, Rock, Wind, Stars, Dawn, Tide, Thunder, Forest };
constexpr unsigned colors[] = {0xb0a8c0u, 0xf0502cu, 0x4f8ff0u, 0x3cba70u, 0xa062f0u, 0xf0a830u, 0x30b8ccu, 0xe868b0u,
    0x8cba40u};
Paint colorOf(int suit) { return Paint(colors[suit >= Flame && suit <= Forest ? suit : 0]); }

Path formOf(int form, float r, float in = 0) { // in: distance from the edge
    if (form == Moon) {                        // its horns point up
        const float out = r - in, bite = r * .6f + in, c = r * .64f, y = (out * out - bite * bite + c * c) / (2 * c);
        const float x = std::sqrt(std::max(0.f, out * out - y * y)), from = std::atan2(y, x),
                    cut = std::atan2(y - c, x);
        constexpr float half = 3.14159f;
        Path all;
        for (int i = 0; i <= 60; ++i) {
            const float a = half - from + (half + 2 * from) * float(i) / 60;
            all.push_back({std::cos(a) * out, std::sin(a) * out});
        }
        for (int i = 1; i < 40; ++i) {
            const float a = cut - (half + 2 * cut) * float(i) / 40;
            all.push_back({std::cos(a) * bite, c + std::sin(a) * bite});
        }
        return all;
    }
    r -= in;
    if (form == Star) {
        std::vector<Vec2> all;
        for (int i = 0; i < 10; ++i) {
            const float a = (90 + 36.f * float(i)) * radians, far = i % 2 ? r * .66f : r * 1.1f;
            all.push_back({std::cos(a) * far, std::sin(a) * far});
            if (i % 2 == 0) all.push_back(all.back());
        }
        return curve(all);
    }
    if (form == Mountain)
        return {{-r * .98f, -r * .74f}, {-r * .86f, -r * .2f}, {-r * .5f, r * .34f}, {-r * .34f, r * .22f},
            {0, r * .96f}, {r * .42f, r * .2f}, {r * .56f, r * .36f}, {r * .9f, -r * .2f}, {r * .98f, -r * .74f}};
    return oval({0, 0}, r * .86f, r * .86f);
}
constexpr Vec2 heartOf(int form) { // place of the sign
    return form == Moon ? Vec2{0, -12} : form == Mountain ? Vec2{0, -3} : Vec2{0, -1};
}

void suitSign(const Pen& pen, int suit, Vec2 at, float r, Paint c) {
    const Pen p = pen.moved(at, 0, {r / 20, r / 20});
    switch (suit) {
    case Flame:
        p.fill(curve({{2, 24}, {2, 24}, {-10, 9}, {-16, -4}, {-10, -18}, {2, -21}, {14, -16}, {16, -2}, {10, 10},
                   {10, 10}, {6, 2}}),
            {c, .5f, .3f, 6});
        p.fill(curve({{0, 2}, {0, 2}, {-8, -8}, {-2, -18}, {7, -11}}), {mix(c, ember, .75f), 0, 0});
        break;
    case Rock:
        p.fill({{-20, -6}, {-10, 16}, {8, 18}, {20, 0}, {10, -18}, {-10, -18}}, {c, .5f, .5f, 8});
        p.fill({{-10, 16}, {2, 0}, {10, -18}, {-10, -18}, {-20, -6}}, {mix(c, Paint(0x4a70c0u), .35f), 0, 0});
        break;
    case Wind:
        for (auto [y, w] : {std::pair{9.f, 15.f}, {-1.f, 19.f}, {-11.f, 12.f}})
            p.stroke({{-w, y - 3}, {-w * .3f, y + 3}, {w * .6f, y}, {w, y + 6}, {w * .55f, y + 9}}, 5, c);
        break;
    case Stars: kit::sign(p, {0, 0}, 19, kit::Star, c); break;
    case Dawn: kit::sign(p, {0, 0}, 17, kit::Sun, c); break;
    case Tide:
        p.fill(curve({{0, 22}, {0, 22}, {-13, 0}, {-12, -12}, {0, -19}, {12, -12}, {13, 0}}), {c, .5f, .4f, 6});
        p.stroke({{-7, -6}, {-4, -12}, {2, -14}}, 3, Paint(0x30a0c0u));
        break;
    case Thunder: p.fill({{4, 22}, {-13, -3}, {-2, -3}, {-6, -22}, {13, 5}, {2, 5}}, {c, .5f, .4f, 5}); break;
    case Forest:
        p.fill(curve({{-15, -16}, {-15, -16}, {-14, 6}, {2, 17}, {17, 17}, {17, 17}, {17, 2}, {6, -14}}),
            {c, .5f, .4f, 6});
        p.stroke({{-17, -19}, {0, -1}, {11, 11}}, 2.4f, Paint(0x5a8a30u));
        break;
    default: kit::sign(p, {0, 0}, 15, kit::Plain, c);
    }
}

void form(const Thing& t) { // background of the sign; number: suit, then form
    const Pen& p = t.pen;
    const int n = t.number % 10;
    const Paint c = colorOf(t.number / 10), deep = mix(c, Paint(0x3a0a30u), .45f);
    const bool small = t.side < 60;
    p.light().glow({0, 0}, 50, mix(c, hot, .5f).with(.55f));
    if (n == Sun)
        for (int i = 0; i < 12; ++i)
            p.moved({0, 0}, 30.f * float(i))
                .fill({{-6.5f, 32}, {0, 48}, {6.5f, 32}}, {0xffd060u, small ? 1 : .8f, .8f, 3});
    p.fill(formOf(n, 43), {0xf6c75au, small ? 1.4f : .9f, .9f, 5});
    p.fill(formOf(n, 43, n == Moon ? 6 : 8.5f), {deep, .7f, .5f, 5});
    const Path in = formOf(n, 43, n == Moon ? 8 : 11);
    p.area(in, mix(c, Paint(0xffc050u), .55f), deep, -34, 34);
    p.inside(in).light().glow(heartOf(n), 27, mix(c, hot, .6f).with(.7f));
    p.fill(star({n == Moon ? -33.f : -20.f, n == Mountain ? 4.f : 22.f}, 8, 1.6f, 4), {white, 0, 0});
}

void sign(const Thing& t) { suitSign(t.pen, t.number, {0, 0}, 16, Paint(0xfffbe6u)); } // lies on the form

void bed(const Thing& t) { // an empty place
    const Pen& p = t.pen;
    p.fill(formOf(t.number, 44), {0x8f98c8u, 1, .5f, 4});
    p.fill(formOf(t.number, 44, 6), {0x181b3cu, 1, 0});
    p.area(formOf(t.number, 44, 7), Paint(0x0e1030u), Paint(0x3a4276u), -34, 34);
}

void plus(const Thing& t) {
    const Pen& p = t.pen;
    p.light().glow({0, 0}, 50, Paint(0xffe070u, .8f));
    p.fill(oval({0, 0}, 34, 34), {0xfff0b8u, 1.6f, .8f, 5});
    p.fill(oval({0, 0}, 27.5f, 27.5f), {0xf2a534u, 1, 1, 16});
    for (float turn : {0.f, 90.f})
        p.moved({0, 0}, turn).fill(slab({-16, -5}, {16, 5}, 2), {0xfffbe6u, 1, 0});
}

void suitBadge(const Thing& t) { // number: suit + 10 * worn runes of this suit
    const Pen& p = t.pen;
    const int suit = t.number % 10, worn = t.number / 10;
    p.fill(oval({0, 0}, 46, 46), {0xf6cf6cu, 1.6f, .9f, 6});
    p.fill(oval({0, 0}, 38, 38), {mix(colorOf(suit), Paint(0x300820u), .55f), 1.2f, .7f, 14});
    p.light().glow({0, 0}, 36, mix(colorOf(suit), Paint(0xffa040u), .4f).with(.8f));
    suitSign(p, suit, {0, -1}, 23, Paint(0xffe9a0u));
    for (int i = 0; i < 4; ++i) {
        const float a = (135 - 90.f * float(i)) * radians;
        p.fill(oval({std::cos(a) * 42, std::sin(a) * 42}, 6, 6), {i < worn ? 0xfffbe0u : 0x3a2c50u, 1, .6f, 2});
    }
}

// --- the circle ---

constexpr float ringY = -6, ringW = 258, ringH = 72;
Vec2 onRing(float angle, float far = 0) {
    return {std::cos(angle * radians) * (ringW + far), ringY + std::sin(angle * radians) * (ringH + far * .6f)};
}

void sky(const Pen& p, float left, float right, float top, float hill) {
    p.area(box({left, hill - 60}, {right, top}),
        along({0, top}, {0, hill}, {0x141a4cu, 0x3c2f74u, 0x8a4a88u, 0xe8786cu, 0xffb468u}));
    kit::stars(p, 330, 90, 19);
    const Vec2 sun{0, 176};
    p.light().glow(sun, 400, Paint(0xffb050u, .5f));
    for (int i = 0; i < 44; ++i) { // rays
        constexpr float length = 520;
        const float a = (3 + 8.3f * float(i)) * radians, w = i % 2 ? .022f : .045f;
        auto at = [&](float b) { return sun + Vec2{std::cos(b), std::sin(b)} * length; };
        const Paint light(0xffe09au);
        p.area({sun, at(a - w), at(a + w)},
            outwards(sun, length, {light.with(.26f), light.with(.24f), light.with(.14f), light.with(0)}));
    }
    for (int k = 0; k < 14; ++k) {
        const float r = 150 - 2.6f * float(k);
        p.fill(oval(sun, r, r),
            {mix(Paint(0xffa050u), Paint(0xfff2b8u), float(k) / 13).with(k > 11 ? 1.f : .16f), 0, 0});
    }
    Luck next{19};
    for (int i = 0; i < 13; ++i) { // long clouds, lit from below
        const float x = next(-340, 340), y = next(168, 400), w = next(70, 170), h = next(5, 11);
        const Path cloud = curve({{x - w, y}, {x - w * .5f, y + h * .8f}, {x - w * .1f, y + h * .6f},
            {x + w * .3f, y + h * 1.2f}, {x + w, y}, {x + w * .2f, y - h * .4f}, {x - w * .4f, y - h * .3f}});
        p.area(cloud, Paint(0xffd08cu, .75f), Paint(0x9a4a8cu, .55f), y - h * .4f, y + h);
    }
    kit::hills(p, 148, 30, 11, 0xf08a6cu, 0xc0648cu);
    kit::hills(p, 128, 22, 4, 0x94508cu, 0x6a4088u);
    kit::hills(p, 108, 14, 7, 0x4a3a78u, 0x3c3270u);
}

void flagstones(const Pen& p) {
    p.fill(oval({0, ringY}, ringW + 18, ringH + 12), {0x3a3a66u, .8f, .4f, 8});
    p.fill(oval({0, ringY}, ringW - 8, ringH - 6), {0x7a6c8cu, .7f, .5f, 12});
    Luck next{5};
    for (int row = 0; row < 3; ++row)
        for (int i = 0; i < 10 + 5 * row; ++i) {
            const float many = float(10 + 5 * row), part = 360 / many, from = .3f + .22f * float(row),
                        to = from + .195f;
            const float a = (float(i) + .06f) * part + float(row) * 57, b = a + .88f * part, m = (a + b) / 2;
            auto at = [&](float angle, float k) {
                return Vec2{std::cos(angle * radians) * ringW * k, ringY + std::sin(angle * radians) * ringH * k};
            };
            const Vec2 middle = at(m, (from + to) / 2);
            const float warm = std::max(0.f, 1 - std::hypot(middle.x, (middle.y - 8) * 2) / 280);
            const Paint stone = mix(Paint(0x6a6490u), Paint(0x8a80a8u), next(0, 1));
            p.fill({at(a, from), at(a, to), at(m, to * 1.01f), at(b, to), at(b, from), at(m, from * 1.01f)},
                {mix(stone, Paint(0xffb878u), warm * .75f), .5f, .6f, 4});
        }
    const Pen middle = p.moved({0, ringY - 12}, 0, {1, .3f});
    middle.light().glow({0, 0}, 190, Paint(0xffd070u, .6f));
    middle.fill(oval({0, 0}, 98, 98), {0xc08a3cu, 1.2f, .6f, 6});
    middle.fill(oval({0, 0}, 90, 90), {0xf2cf90u, .8f, .5f, 12});
    for (int i = 0; i < 12; ++i)
        middle.moved({0, 0}, 30.f * float(i)).fill({{-9, 40}, {0, 84}, {9, 40}}, {0xe09a34u, .6f, .5f, 4});
    middle.fill(oval({0, 0}, 42, 42), {0xffe9a8u, .8f, .6f, 8});
}

void circle(const Thing& t) {
    const Pen& p = t.pen;
    const float left = p.low().x - 9, right = p.high().x + 9, foot = p.low().y - 9, hill = 98;
    sky(p, left, right, p.high().y + 9, hill);
    Path top{{left, foot}}, rim;
    auto ground = [&](float x) { return hill - 16 * x * x / 102400; };
    for (float x = left; x < right + 17; x += 17)
        top.push_back({x, ground(x)});
    top.push_back({right, foot});
    p.area(top, along({0, hill}, {0, -200}, {0x6a7a5cu, 0x4a5a58u, 0x2a3450u, 0x1a2044u}));
    for (float x = left; x < right + 17; x += 17)
        rim.push_back({x, ground(x) + 1});
    for (float x = right; x >= left; x -= 17)
        rim.push_back({x, ground(x) - 5});
    p.fill(rim, {Paint(0xffd080u, .8f), 0, 0});
    p.light().moved({0, 68}, 0, {1, .3f}).glow({0, 0}, 320, Paint(0xffb060u, .4f));
    Luck next{23};
    for (int i = 0; i < 240; ++i) {
        const Vec2 at{next(left, right), next(-200, hill - 16)};
        kit::tuft(p, at, 7 + 8 * (hill - at.y) / 260, (i % 2 ? Paint(0xd8c878u) : Paint(0x1c2c4cu)).with(.4f));
    }
    flagstones(p);
}

Path menhir(float w, float h, int n) {
    const float k = n % 2 ? 1.f : -1.f;
    return curve({{-w * .5f, 0}, {-w * .5f, 0}, {-w * .47f, h * .3f}, {-w * .49f, h * .62f},
        {-w * .42f, h * (.9f - .03f * k)}, {-w * .24f, h * (.985f - .03f * k)}, {w * .1f, h * (.98f + .02f * k)},
        {w * .36f, h * (.93f + .03f * k)}, {w * .48f, h * .7f}, {w * .46f, h * .34f}, {w * .5f, 0}, {w * .5f, 0}});
}

void stone(const Thing& t) { // number: place, + 10 with a rune; the foot is 20 above the lower edge
    const int place = t.number % 10;
    const bool lit = t.number >= 10, far = place == 2 || place == 3;
    const float w = t.half.x * 2 - 60, h = t.half.y * 2 - 40;
    const Pen p = t.pen.moved({0, -t.half.y + 20});
    Luck next{unsigned(place) * 91 + 7};
    kit::pool(p, {0, 0}, w * 1.7f, dark.with(.6f));
    const Path body = menhir(w, h, place);
    p.fill(body, {far ? Paint(0x5a5a90u) : Paint(0x4c4e84u), 1.6f, .8f, 16});
    const Pen in = p.inside(body);
    in.area(box({-w, 0}, {w, h}), lit ? Paint(0xff8a50u, .34f) : Paint(0x6a7ad0u, .22f), Paint(0x14163cu, .62f), 0,
        h * .95f);
    for (int i = 0; i < 12; ++i) { // weathered
        const Vec2 at{next(-.4f, .4f) * w, next(.08f, .9f) * h};
        in.fill(oval(at, next(3, 9), next(2, 5), next(-20, 20)),
            {(i % 2 ? Paint(0x22244eu) : Paint(0x9a98c8u)).with(.25f), 0, 0});
    }
    if (lit) { // light runs down into the ring
        in.light().glow({0, h * .6f}, w * .72f, Paint(0xff8a3cu, .6f));
        for (auto [width, c] :
            {std::pair{9.f, Paint(0xff6a24u, .3f)}, {4.6f, Paint(0xff9a3cu, .9f)}, {2.f, Paint(0xfff4c8u)}}) {
            in.stroke({{0, h * .34f}, {0, 0}}, width, c);
            for (float side : {-1.f, 1.f})
                in.stroke({{side * w * .26f, h * .36f}, {side * w * .26f, h * .27f}, {0, h * .13f}}, width, c);
        }
    }
    for (int i = 0; i < 7; ++i) // moss
        p.fill(kit::leafy({(-.46f + .155f * float(i)) * w, next(0, 5)}, next(9, 14), next(5, 9), unsigned(i) + 3, 8),
            {mix(Paint(0x3c6a5au), Paint(0x6a9a5cu), next(0, 1)), .9f, .6f, 4});
}

// The groove between the stones. number: one bit for each stone with a rune. Between two lit stones the groove is full
// of fire; beside a dark one it ends like a fuse.
void ring(const Thing& t) {
    const Pen p = t.pen.moved({0, -ringY});
    constexpr float stones[] = {200, 148, 32, -20, -160};
    auto groove = [&](float from, float to, float width, Paint c) {
        Path line;
        for (int i = 0; i <= 40; ++i)
            line.push_back(onRing(from + (to - from) * float(i) / 40, width / 2));
        for (int i = 40; i >= 0; --i)
            line.push_back(onRing(from + (to - from) * float(i) / 40, -width / 2));
        p.fill(line, {c, 0, 0});
    };
    auto burn = [&](float from, float to) {
        for (auto [w, c] : {std::pair{22.f, Paint(0xff7a2cu, .28f)}, {13.f, Paint(0xff8a34u, .5f)},
                 {6.f, Paint(0xffc060u)}, {2.4f, Paint(0xfffbe0u)}})
            groove(from, to, w, c);
    };
    for (int i = 0; i < 4; ++i) {
        const float from = stones[i], to = stones[i + 1], middle = (from + to) / 2;
        const bool first = t.number >> i & 1, second = t.number >> (i + 1) % 4 & 1;
        groove(from, to, 7, Paint(0x14163au, .8f));
        groove(from, to, 2, Paint(0x6a74b8u, .5f));
        if (first && second) burn(from, to);
        if (first == second) continue;
        first ? burn(from, middle) : burn(middle, to);
        for (float r : {26.f, 14.f, 7.f}) // an unlit fuse
            p.light().glow(onRing(middle), r, r < 10 ? white : Paint(0xffb040u));
    }
}

void embers(const Thing& t) {
    Luck next{77};
    for (int i = 0; i < 54; ++i) {
        const Vec2 at{next(-t.half.x, t.half.x), next(-t.half.y, t.half.y)};
        const float r = next(1.2f, 3.4f);
        if (std::abs(at.x) < 90) continue;
        t.pen.light().glow(at, r * 5, Paint(0xff9a3cu, .6f));
        t.pen.fill(oval(at, r, r * 1.2f), {mix(Paint(0xfff0b0u), Paint(0xffa040u), next(0, 1)), 0, 0});
    }
}

constexpr Kind things[] = {
    {"runeForm", form},
    {"runeSign", sign},
    {"runeBed", bed},
    {"runePlus", plus},
    {"runeSuit", suitBadge},
    {"runeCircle", circle, Kind::Endless},
    {"runeMenhir", stone, Kind::Layer},
    {"runeRing", ring, Kind::Layer},
    {"runeEmbers", embers, Kind::Layer},
};
} // namespace

FeatureArt RuneArt() { return {.things = things}; }
