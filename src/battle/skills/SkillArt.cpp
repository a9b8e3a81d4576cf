// The parts of great skills (GreatSkill.h): veils over the field, signs in the sky, and things that fall, burst, sweep
// or grow. The number in a name is the colour in degrees; 360 means all colours.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"

namespace {
using namespace ink;
constexpr float turn = 6.2831853f;
Vec2 out(float angle, float far) { return {std::cos(angle) * far, std::sin(angle) * far}; }

struct Tones { // shades of one colour
    Paint deep, strong, light, pale;
};
Tones tonesOf(int degrees) {
    const float h = float(degrees % 360);
    if (degrees >= 360) return {0x1c1450u, 0xff5ca8u, 0xffc860u, 0xfff4ecu};
    const float night = h > 36 && h < 66 ? 246 : h > 320 || h < 36 ? 322 : h + 22; // the darkest shade of gold is blue
    return {hue(night, .78f, .26f), hue(h, .82f, 1), hue(h, .46f, 1), hue(h, .14f, 1)};
}

// --- the field and the sky ---

void veil(const Thing& t) { // 1300 by 1850; the middle is where the blow lands
    const Pen& p = t.pen;
    const Tones c = tonesOf(t.number);
    const float r = std::min(t.half.x, t.half.y);
    p.area(box(t.half * -1, t.half), [=](Vec2 at) {
        const float far = std::hypot(at.x, at.y * .8f) / r;
        return mix(mix(c.strong, c.deep, .45f).with(.62f), c.deep.with(.95f), kit::smooth(.08f, .5f, far));
    });
    p.beams({0, 0}, r * .95f, 22, mix(c.strong, c.deep, .2f).with(.34f));
    p.beams({0, 0}, r * .55f, 34, c.light.with(.34f));
    p.glow({0, 0}, r * .5f, c.strong.with(.7f));
    p.glow({0, 0}, r * .26f, c.light.with(.9f));
}

void dawn(const Thing& t) { // like veil, but with a rising sun
    const Pen& p = t.pen;
    const float r = std::min(t.half.x, t.half.y);
    p.area(box(t.half * -1, t.half), [=](Vec2 at) {
        const float far = std::hypot(at.x, at.y * .8f) / r;
        const Paint near = mix(Paint(0xffd070u), Paint(0xff8a58u), kit::smooth(.1f, .38f, far));
        return mix(near.with(.8f), Paint(0x8a3a7cu, .95f), kit::smooth(.3f, .8f, far));
    });
    p.beams({0, 0}, r * .95f, 26, Paint(0xffe0a0u, .4f));
}

void rainbowAt(const Thing& t) { // a rainbow at night
    const float w = t.half.x, low = -t.half.y;
    t.pen.area(box(t.half * -1, t.half), [=](Vec2 at) {
        const float far = std::hypot(at.x / (w * .98f), (at.y - low) / (t.half.y * 1.9f)), part = (far - .66f) / .32f;
        if (part <= 0 || part >= 1) return Paint(0xffffffu, 0);
        const float edge = std::min({1.f, part * 9, (1 - part) * 9});
        const float stripe = std::floor((1 - part) * 7) / 7; // red is on the outside
        return mix(hue(stripe * 310, .62f, 1), white, .12f)
            .with(.78f * edge * kit::smooth(low, low + t.half.y * .5f, at.y));
    });
}

void ring(const Thing& t) { // a horizontal ring in the air
    const Tones c = tonesOf(t.number);
    const Pen p = t.pen.moved({0, 0}, 0, {t.half.x / 50, t.half.y / 50});
    p.fill(oval({0, 0}, 49, 49), {c.strong.with(.55f), 0, 0}, oval({0, 0}, 37, 37));
    p.fill(oval({0, 0}, 46, 46), {c.pale, 0, 0}, oval({0, 0}, 41.5f, 41.5f));
    p.fill(oval({0, 0}, 34, 34), {c.light.with(.9f), 0, 0}, oval({0, 0}, 32.6f, 32.6f));
}

void moon(const Thing& t) {
    const Pen& p = t.pen;
    const Tones c = tonesOf(t.number);
    const float r = t.half.x * .66f;
    p.glow({0, 0}, t.half.x, c.strong.with(.9f));
    p.area(oval({0, 0}, r, r),
        outwards({r * .3f, r * .3f}, r * 1.5f, {c.pale, c.light, c.strong, mix(c.strong, c.deep, .5f)}));
    Luck next{9};
    for (int i = 0; i < 15; ++i) { // dark areas and craters
        const float far = std::sqrt(next(0, .8f)) * r, size = next(.05f, .2f) * r * (1.1f - far / r);
        const Vec2 at = out(next(0, turn), far);
        p.fill(oval(at, size, size * .9f), {mix(c.strong, c.deep, .5f).with(.5f), 0, 0});
        p.fill(oval(at + Vec2{-size * .14f, -size * .14f}, size * .8f, size * .7f),
            {mix(c.strong, c.deep, .2f).with(.6f), 0, 0});
    }
}

void stars(const Thing& t) { // star trails around the pole
    const Pen& p = t.pen;
    const Tones c = tonesOf(t.number);
    const Vec2 pole{0, t.half.y * .1f};
    constexpr float night = 325; // from the pole; further out, in a wide or long window, the sky of the land comes back
    auto faded = [&](Vec2 at) {
        return kit::smooth(-t.half.y * .98f, -t.half.y * .2f, at.y) * kit::smooth(t.half.y, t.half.y * .8f, at.y) *
               kit::smooth(t.half.x * .98f, night, std::abs(at.x));
    };
    p.area(box(t.half * -1, t.half), [&](Vec2 at) {
        return mix(Paint(0x4a38b0u), Paint(0x0c0c3cu), std::min(1.f, std::hypot(at.x, at.y) / night))
            .with(.9f * faded(at));
    });
    p.glow(pole, night * .7f, Paint(0x9a78ffu, .5f));
    Luck next{27};
    for (int i = 0; i < 150; ++i) {
        const float r = 26 + 470 * std::pow(float(i) / 150, .8f), from = next(0, turn), long_ = next(.25f, .95f),
                    wide = next(.8f, 2.1f) * (i % 7 ? 1.f : 1.9f);
        Path arc;
        for (int k = 0; k <= 14; ++k)
            arc.push_back(pole + out(from + long_ * float(k) / 14, r + wide * float(k) / 14));
        for (int k = 14; k >= 0; --k)
            arc.push_back(pole + out(from + long_ * float(k) / 14, r - wide * float(k) / 14));
        const Paint own = i % 3 == 0 ? c.light : i % 3 == 1 ? white : Paint(0xa8c4ffu);
        const Vec2 head = pole + out(from + long_, r);
        p.area(arc, along(pole + out(from, r), head, {own.with(0), own.with(.85f * faded(head))}));
        if (i % 7 == 0) p.fill(star(head, wide * 4.4f, wide, 4), {white.with(faded(head)), 0, 0});
    }
}

void sun(const Thing& t) { // half above the horizon, with its light on the ground
    const Pen& p = t.pen;
    const float r = t.half.x;
    p.glow({0, 0}, r, Paint(0xff8a3cu, .8f));
    p.beams({0, 0}, r * .98f, 26, Paint(0xffe48cu, .62f));
    p.moved({0, -r * .2f}, 0, {1, .5f}).glow({0, 0}, r * .7f, Paint(0xfff0a8u, .8f));
    for (auto [part, c] :
        {std::pair{.46f, Paint(0xffd060u, .5f)}, {.41f, Paint(0xffe890u, .8f)}, {.36f, Paint(0xfff6c4u)}}) {
        Path half{{-r * part, 0}};
        for (int i = 30; i >= 0; --i)
            half.push_back(out(turn * float(i) / 60, r * part));
        p.area(half, along({0, r * part}, {0, 0}, {c, c, mix(c, Paint(0xffc860u), .5f)}));
    }
}

// --- things that fall from the upper left; the head is near the lower right corner ---

struct Fallen {
    const Thing& t;
    Tones c = tonesOf(t.number);
    const Pen& p = t.pen;
    Vec2 head{t.half.x * .66f, t.half.y * -.84f}, tail{t.half.x * -.96f, t.half.y * .96f};
    Vec2 way = (tail - head) * (1 / (tail - head).length()), side{-way.y, way.x};
    float long_ = (tail - head).length();

    void streak(float wide, Paint near, Paint far, float part = 1) const {
        const Vec2 end = head + (tail - head) * part;
        p.area(curve({end, end, head + way * long_ * .3f * part + side * wide * .8f, head + side * wide,
                   head - way * wide * .9f, head - side * wide, head + way * long_ * .3f * part - side * wide * .8f}),
            along(head, end, {near, near.with(.8f), far.with(.4f), far.with(0)}));
    }
    void sparks(int many, float wide) const {
        Luck next{t.seed | 1};
        for (int i = 0; i < many; ++i) {
            const float far = next(.05f, .9f), r = next(.1f, .26f) * wide;
            p.fill(
                star(head + way * long_ * far + side * next(-1.2f, 1.2f) * wide * (1.1f - far * .6f), r, r * .28f, 4),
                {i % 2 ? white : c.pale, 0, 0});
        }
    }
    Pen along_() const { return p.moved(head, std::atan2(-way.y, -way.x) * 57.29578f - 90); } // up: where it flies
};

void fallStar(const Thing& t) {
    Fallen f{t};
    const float r = t.half.x * .3f;
    f.streak(r * 1.02f, f.c.strong.with(.9f), mix(hue(float(t.number) - 86, .6f, 1), f.c.strong, .2f));
    f.streak(r * .62f, f.c.light, mix(f.c.strong, hue(float(t.number) - 50, .6f, 1), .5f), .8f);
    f.streak(r * .3f, white, f.c.pale, .62f);
    f.sparks(16, r);
    f.p.glow(f.head, r * 1.34f, f.c.pale.with(.9f));
    f.p.fill(rounded(star(f.head, r * 1.04f, r * .52f, 5, 78), r * .1f), {f.c.strong, 2.2f, 1, r * .4f});
    f.p.fill(rounded(star(f.head, r * .66f, r * .34f, 5, 78), r * .06f), {f.c.pale, 0, 0});
}

void fallLance(const Thing& t) {
    Fallen f{t};
    const float w = t.half.x * .2f;
    f.streak(w * 1.9f, f.c.strong.with(.55f), f.c.strong);
    f.streak(w * 1.25f, Paint(0xf4f0ffu, .75f), f.c.light, .9f);
    f.sparks(18, w * 2);
    const Pen p = f.along_();
    const float shaft = -f.long_ * .8f, neck = -w * 4.6f;
    p.fill(limb({0, shaft}, {0, neck}, w * .26f, w * .34f), {0x4a5cc8u, 2.6f, 1, w * .3f});
    for (float part : {.2f, .4f, .6f, .8f})
        p.fill(slab({-w * .42f, neck + (shaft - neck) * part - w * .16f},
                   {w * .42f, neck + (shaft - neck) * part + w * .16f}, 3),
            {gold, 2, .9f, w * .2f});
    p.fill({{0, 0}, {w * 1.05f, -w * 2.9f}, {w * .62f, neck}, {-w * .62f, neck}, {-w * 1.05f, -w * 2.9f}},
        {0xe4ecffu, 3, .9f, w * .5f});
    p.fill({{0, -w * .2f}, {0, neck}, {-w * .5f, neck}, {-w * .86f, -w * 2.9f}}, {white, 0, 0});
    p.fill({{0, neck + w * 1.1f}, {w * .34f, neck + w * .5f}, {0, neck - w * .1f}, {-w * .34f, neck + w * .5f}},
        {0xff5c70u, 1.6f, .9f});
    p.fill(slab({-w * 1.4f, neck - w * .5f}, {w * 1.4f, neck + w * .1f}, w * .26f), {gold, 2.6f, .9f, w * .3f});
}

void fallSword(const Thing& t) {
    Fallen f{t};
    const float w = t.half.x * .2f, long_ = f.long_ * .66f;
    f.streak(w * 2.4f, f.c.strong.with(.7f), f.c.strong);
    f.sparks(14, w * 2);
    const Pen p = f.along_();
    p.fill({{0, 0}, {w, -w * 2}, {w * .9f, -long_}, {-w * .9f, -long_}, {-w, -w * 2}}, {f.c.pale, 2.4f, .9f, w * .7f});
    p.fill({{0, -w}, {w * .22f, -long_}, {-w * .22f, -long_}}, {white, 0, 0});
    p.fill(slab({-w * 2.5f, -long_ - w * .9f}, {w * 2.5f, -long_}, w * .4f), {gold, 2.2f, .9f, w * .4f});
    p.fill(limb({0, -long_ - w * 3.6f}, {0, -long_ - w}, w * .4f, w * .4f), {leather, 2, .7f});
    p.fill(oval({0, -long_ - w * 3.9f}, w * .62f, w * .62f), {f.c.strong, 2, .9f});
}

void fallArrow(const Thing& t) {
    Fallen f{t};
    const float w = t.half.x * .16f;
    f.streak(w * 1.7f, f.c.strong.with(.75f), f.c.strong);
    f.streak(w * .7f, f.c.pale, f.c.light, .94f);
    const Pen p = f.along_();
    p.fill({{0, w * .4f}, {w * 1.3f, -w * 2.6f}, {0, -w * 1.8f}, {-w * 1.3f, -w * 2.6f}}, {f.c.pale, 1.4f, .7f, w});
}

void crash(const Thing& t) { // an impact; the ground is at a sixth of the picture's height
    const Tones c = tonesOf(t.number);
    const Pen& p = t.pen;
    const float w = t.half.x, foot = t.half.y * -.66f;
    const Pen flat = p.moved({0, foot}, 0, {1, .3f});
    flat.glow({0, 0}, w, c.strong.with(.95f));
    flat.fill(oval({0, 0}, w * .84f, w * .84f), {c.light.with(.9f), 0, 0}, oval({0, 0}, w * .74f, w * .74f));
    flat.glow({0, 0}, w * .6f, white);
    Luck next{33};
    for (int i = 0; i < 17; ++i) { // pieces that are thrown up
        const float a = turn * (.04f + .42f * float(i) / 16), far = next(.6f, 1) * (i % 2 ? .74f : 1.f), half = .05f;
        const Vec2 end = Vec2{0, foot} + Vec2{std::cos(a) * w * far * .92f, std::sin(a) * (t.half.y - foot) * far};
        const Vec2 across = out(a + turn / 4, w * half), mid = Vec2{0, foot} + (end - Vec2{0, foot}) * .46f;
        p.area({Vec2{0, foot}, mid + across, end, mid - across},
            along({0, foot}, end, {white, c.pale, c.light, c.strong.with(.6f)}));
    }
    p.glow({0, foot + w * .1f}, w * .5f, white.with(.95f));
    for (int i = 0; i < 12; ++i) {
        const float a = next(.1f, .4f) * turn, r = next(.02f, .05f) * w;
        p.fill(star(Vec2{0, foot} + out(a, next(.5f, .98f) * w), r, r * .3f, 4), {white, 0, 0});
    }
}

// --- fireworks ---

void rocket(const Thing& t) {
    const Tones c = tonesOf(t.number);
    const float w = t.half.x, h = t.half.y;
    t.pen.area({{-w, 0}, {w * .8f, h * .5f}, {w * .8f, -h * .5f}},
        along({w, 0}, {-w, 0}, {white, c.light, c.strong.with(0)}));
    t.pen.glow({w - h, 0}, h, c.pale);
    t.pen.fill(star({w - h, 0}, h * .9f, h * .3f, 4), {white, 0, 0});
}

void burst(const Thing& t) { // sparks with trails that begin to sink
    const Tones c = tonesOf(t.number);
    const Pen& p = t.pen;
    const float r = t.half.x;
    p.glow({0, 0}, r, c.strong.with(.75f));
    Luck next{t.seed | 1};
    for (int ring = 0; ring < 3; ++ring) {
        const int many = ring == 0 ? 28 : ring == 1 ? 20 : 12;
        const float far = r * (ring == 0 ? .9f : ring == 1 ? .62f : .34f);
        const Paint own = ring == 0 ? c.strong : ring == 1 ? c.light : c.pale;
        for (int i = 0; i < many; ++i) {
            const float a = turn * (float(i) + .5f * float(ring)) / float(many), long_ = far * next(.88f, 1.02f);
            const Vec2 end = out(a, long_) + Vec2{0, -r * .05f}, mid = out(a, long_ * .62f) + Vec2{0, r * .01f};
            const Vec2 across = out(a + turn / 4, r * (ring == 0 ? .017f : .02f));
            p.area({out(a, long_ * .16f), mid + across, end + across * .9f, end - across * .9f, mid - across},
                along({0, 0}, end, {own.with(0), own.with(.85f), mix(own, white, .3f)}));
            const float size = r * (ring == 0 ? .042f : .034f);
            p.fill(oval(end, size, size), {mix(own, white, .35f), .9f, 0});
            p.fill(oval(end + Vec2{-size, size} * .2f, size * .5f, size * .5f), {white, 0, 0});
        }
    }
    p.glow({0, 0}, r * .34f, white);
    p.fill(star({0, 0}, r * .2f, r * .05f, 8), {white, 0, 0});
}

// --- things that sweep across the field ---

void sweep(const Thing& t) { // a curve from the top to the right and back below
    const Tones c = tonesOf(t.number);
    const Pen& p = t.pen;
    const float r = std::min(t.half.x, t.half.y) * .97f;
    auto skin = [&](float part, Paint near, Paint far) { // a crescent with its tips on the left
        Path shape;
        constexpr float from = .36f, to = -.30f;
        for (int i = 0; i <= 40; ++i)
            shape.push_back(out(turn * (from + (to - from) * float(i) / 40), r));
        for (int i = 40; i >= 0; --i) {
            const float k = float(i) / 40, wide = .46f * part * std::pow(std::sin(k * turn / 2), .8f);
            shape.push_back(out(turn * (from + (to - from) * k), r * (1 - wide)));
        }
        p.area(shape, outwards({0, 0}, r, {far.with(0), far.with(.2f), far, near, near}));
    };
    skin(1, c.strong, mix(c.strong, c.deep, .4f));
    skin(.62f, c.light, c.strong);
    skin(.34f, white, c.pale);
    Luck next{51};
    for (int i = 0; i < 44; ++i) { // fragments along the edge
        const float a = turn * next(-.25f, .3f), far = next(.5f, 1) * r, size = next(.008f, .034f) * r;
        p.moved(out(a, far), a * 57.3f + 90)
            .fill({{-size * .4f, 0}, {0, size * 2.6f}, {size * .4f, 0}, {0, -size}}, {i % 3 ? c.light : white, 0, 0});
    }
}

// --- things that grow out of the ground; they stand on the lower edge ---

void crystalAt(const Pen& p, const Tones& c, float w, float h) {
    const Path all{{-w * .7f, 0}, {-w, h * .62f}, {-w * .1f, h}, {w, h * .56f}, {w * .7f, 0}};
    p.fill(all, {mix(c.strong, white, .3f).with(.93f), 2.2f, 0});
    p.area({{-w * .7f, 0}, {-w, h * .62f}, {-w * .1f, h}, {-w * .2f, h * .5f}, {-w * .1f, 0}},
        along({0, h}, {0, 0}, {white, c.pale, c.light, c.strong.with(.5f)}));
    p.area({{-w * .1f, 0}, {-w * .2f, h * .5f}, {-w * .1f, h}, {w, h * .56f}, {w * .7f, 0}},
        along({0, h}, {0, 0}, {c.light, c.strong, mix(c.strong, c.deep, .4f), c.strong.with(.5f)}));
    p.stroke({{-w * .1f, h * .98f}, {-w * .2f, h * .5f}, {-w * .12f, h * .06f}}, std::max(1.4f, w * .07f),
        white.with(.9f));
    p.stroke({{-w * .74f, h * .58f}, {-w * .56f, h * .16f}}, std::max(1.2f, w * .09f), white.with(.8f));
}

void growIce(const Thing& t) {
    const Tones c = tonesOf(t.number);
    const float w = t.half.x, h = t.half.y * 2;
    const Pen p = t.pen.moved({0, -t.half.y + h * .04f});
    p.moved({0, h * .02f}, 0, {1, .2f}).glow({0, 0}, w, white.with(.9f));
    struct Spire {
        float x, lean, w, h;
    };
    for (auto s : {Spire{-.34f, 17, .15f, .66f}, {.36f, -18, .16f, .6f}, {.1f, -5, .21f, .95f}, {-.14f, 8, .17f, .78f},
             {.5f, -34, .1f, .36f}, {-.52f, 32, .1f, .4f}, {.3f, -12, .12f, .42f}, {-.32f, 13, .11f, .34f}})
        crystalAt(p.moved({s.x * w, 0}, s.lean), c, s.w * w, s.h * h);
    for (int i = 0; i < 9; ++i) // snow around it
        p.fill(oval({(float(i) - 4) * .2f * w, h * .01f}, w * .15f, h * .032f), {mix(c.pale, white, .5f), 0, 0});
}

void growWall(const Thing& t) {
    const Tones c = tonesOf(t.number);
    const float w = t.half.x, h = t.half.y * 2;
    const Pen p = t.pen.moved({0, -t.half.y + 3});
    const Paint stone = mix(mix(c.strong, c.deep, .35f), Paint(0xa8acc8u), .5f);
    p.moved({0, h * .03f}, 0, {1, .2f}).glow({0, 0}, w, c.pale.with(.9f));
    p.fill({{-w * .8f, 0}, {-w * .72f, h * .86f}, {w * .72f, h * .86f}, {w * .8f, 0}}, {stone, 2.4f, .9f, 16});
    for (float x : {-.66f, -.22f, .22f, .66f})
        p.fill(slab({(x - .14f) * w, h * .82f}, {(x + .14f) * w, h * .97f}, 4), {mix(stone, white, .2f), 2, .9f, 8});
    for (int row = 1; row < 6; ++row)
        p.stroke({{-w * .75f, h * .14f * float(row)}, {w * .75f, h * .14f * float(row)}}, 2, dark.with(.3f));
    p.glow({0, h * .46f}, w * .62f, c.strong.with(.9f));
    p.fill(
        rounded({{0, h * .2f}, {-w * .36f, h * .4f}, {-w * .36f, h * .66f}, {w * .36f, h * .66f}, {w * .36f, h * .4f}},
            6),
        {c.light, 2, .9f, 10});
    p.fill(star({0, h * .47f}, w * .24f, w * .1f, 8), {white, 0, 0});
}

void growFlame(const Thing& t) {
    const Tones c = tonesOf(t.number);
    const float w = t.half.x, h = t.half.y * 2;
    const Pen p = t.pen.moved({0, -t.half.y});
    p.moved({0, h * .05f}, 0, {1, .24f}).glow({0, 0}, w, c.pale);
    auto tongue = [&](float part, Ink ink) {
        p.fill(curve({{-w * .1f, h * .97f * part}, {-w * .1f, h * .97f * part}, {-w * .3f, h * .62f * part},
                   {-w * .62f, h * .7f * part}, {-w * .62f, h * .7f * part}, {-w * .66f * part, h * .3f * part},
                   {-w * .5f * part, h * .02f}, {w * .5f * part, h * .02f}, {w * .7f * part, h * .34f * part},
                   {w * .56f, h * .8f * part}, {w * .56f, h * .8f * part}, {w * .24f, h * .56f * part}}),
            ink);
    };
    tongue(1, {c.strong, 2.2f, .6f, 20});
    tongue(.72f, {mix(c.light, Paint(0xffc840u), .5f), 0, 0});
    tongue(.42f, {0xfff8d8u, 0, 0});
}

void growBanner(const Thing& t) {
    const Tones c = tonesOf(t.number);
    const float w = t.half.x, h = t.half.y * 2;
    const Pen p = t.pen.moved({0, -t.half.y});
    p.moved({0, h * .04f}, 0, {1, .22f}).glow({0, 0}, w, c.pale);
    p.glow({0, h * .66f}, w, Paint(0xffc860u, .8f));
    p.fill(limb({-w * .5f, 0}, {-w * .5f, h * .96f}, w * .05f, w * .05f), {wood, 2, .9f});
    p.fill(curve({{-w * .5f, h * .94f}, {-w * .5f, h * .94f}, {-w * .1f, h * .98f}, {w * .4f, h * .88f},
               {w * .9f, h * .94f}, {w * .9f, h * .94f}, {w * .74f, h * .74f}, {w * .92f, h * .5f}, {w * .92f, h * .5f},
               {w * .4f, h * .46f}, {-w * .1f, h * .54f}, {-w * .5f, h * .5f}, {-w * .5f, h * .5f}}),
        {0x3f66d8u, 2.4f, .9f, 18});
    kit::sign(p, {w * .2f, h * .7f}, w * .34f, kit::Sun, 0xffdc70u);
}

// --- lights ---

void lamp(const Thing& t) {
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    p.glow({0, -h * .1f}, w, Paint(0xffa848u, .9f));
    p.fill(slab({-w * .42f, -h * .5f}, {w * .42f, h * .3f}, w * .2f), {0xffb84au, 1.6f, .9f, 8});
    p.fill(slab({-w * .24f, -h * .42f}, {w * .24f, h * .2f}, w * .16f), {0xfff6c8u, 0, 0});
    for (float y : {-h * .54f, h * .3f})
        p.fill(slab({-w * .46f, y - 3}, {w * .46f, y + 4}, 2), {0x8a4a3au, 1.2f, .8f});
    p.stroke({{0, h * .36f}, {0, h * .6f}}, 2, Paint(0x8a4a3au));
}

void light(const Thing& t) {
    const Tones c = tonesOf(t.number);
    const float w = t.half.x, h = t.half.y;
    t.pen.area(box({-w, -h}, {w, h}), [=](Vec2 at) {
        const float side = std::max(0.f, 1 - std::abs(at.x) / (w * .9f)), up = (at.y + h) / (2 * h);
        const float foot = kit::smooth(0, .06f, up);
        return mix(c.strong, c.pale, side).with(side * foot * (1 - .8f * up) * .5f);
    });
    t.pen.moved({0, -h * .94f}, 0, {1, .2f}).glow({0, 0}, w, c.pale);
    Luck next{15};
    for (int i = 0; i < 26; ++i) {
        const float r = next(3, 9);
        t.pen.fill(star({next(-w * .6f, w * .6f), next(-h * .9f, h * .3f)}, r, r * .26f, 4),
            {white.with(next(.5f, 1)), 0, 0});
    }
}

void gone(const Thing& t) { // shreds of darkness, blown to the right
    const Pen& p = t.pen;
    const float w = t.half.x, h = t.half.y;
    Luck next{61};
    for (int i = 0; i < 26; ++i) {
        const float part = float(i) / 25, bulge = std::sin(part * turn / 2), wide = h * next(.03f, .09f);
        const float y = h * (-.8f + 1.6f * part), from = -w * (.2f + .66f * bulge) * next(.8f, 1),
                    to = w * next(.1f, .95f);
        const Vec2 mid{(from + to) / 2, y + h * next(-.02f, .1f)}, end{to, y + h * next(.04f, .22f)};
        const Paint c = mix(Paint(0x24104cu), Paint(0x8a48b4u), next(0, .8f));
        p.area(curve({{from, y}, {from, y}, mid + Vec2{0, wide}, end, end, mid - Vec2{w * .1f, wide}}),
            along({from, y}, end, {c.with(.2f), c.with(.9f), c.with(.8f), c.with(0)}));
    }
    for (int i = 0; i < 20; ++i) {
        const float r = next(3, 8);
        p.fill(star({next(-w * .6f, w * .9f), next(-h * .8f, h * .8f)}, r, r * .3f, 4), {Paint(0xfff4c0u), 0, 0});
    }
}

constexpr Kind things[] = {{"greatGone", gone, Kind::Layer}, {"greatGrowBanner", growBanner, Kind::Layer},
    {"greatRiseLamp", lamp, Kind::Layer}, {"greatVeil", veil, Kind::Layer, true}, {"greatMoon", moon, Kind::Layer},
    {"greatDawn", dawn, Kind::Layer, true}, {"greatRainbow", rainbowAt, Kind::Layer, true},
    {"greatRing", ring, Kind::Layer}, {"greatStars", stars, Kind::Layer}, {"greatSun", sun, Kind::Layer, true},
    {"greatFallStar", fallStar, Kind::Layer}, {"greatFallLance", fallLance, Kind::Layer},
    {"greatFallSword", fallSword, Kind::Layer}, {"greatFallArrow", fallArrow, Kind::Layer},
    {"greatCrash", crash, Kind::Layer}, {"greatRocket", rocket, Kind::Layer}, {"greatBurst", burst, Kind::Layer},
    {"greatSweep", sweep, Kind::Layer}, {"greatGrowIce", growIce, Kind::Layer},
    {"greatGrowWall", growWall, Kind::Layer}, {"greatGrowFlame", growFlame, Kind::Layer},
    {"greatLight", light, Kind::Layer, true}};
} // namespace

FeatureArt SkillArt() { return {.things = things}; }
