// The landscapes of the six goddesses, each in her own light. A window shows them down to 84 below its middle, a longer
// one down to 210.
#include "engine/paint/feature.h"
#include "engine/paint/kit.h"
#include "factions/goddess/Emblems.h"

namespace {
using namespace ink;
// The x of -36 is written out again in the hearth, the shell and the lily gap, so moving this
// point means moving those by hand too.
const Vec2 heart{-36, 272};             // the light behind the goddess
constexpr float ground = 36, sun = 226; // ground: upper edge of the meadow; sun: radius of the light

// Holds the steps the landscapes share. Each call paints over what is already there, so the order
// of calls decides what lies in front. It keeps only a reference, so the pen must outlive it.
struct Place {
    explicit Place(const Pen& p) : p(p) {}
    const Pen& p;
    // These read p, so p has to stay declared above them: members are set up in the order of
    // declaration. The extra 9 carries the paint past the pen's bounds, and -right serves as the
    // left edge.
    const float right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;

    // The box starts at -24, well under the meadow's edge, so no gap can open below the dips of
    // its wave. The color steps run between 568 and the ground whatever the window's height.
    void sky(std::vector<Paint> colors) const {
        p.area(box({-right, ground - 60}, {right, top}), along({0, 568}, {0, ground}, std::move(colors)));
    }
    // The disc fades to nothing at its rim, so it has no visible outline; the wider glow below it
    // carries the light on into the sky.
    void light(Paint rim, Paint middle, Paint core) const { // behind the goddess
        p.glow(heart, 540, rim.with(.5f));
        const Paint outer = mix(middle, rim, .6f);
        p.area(oval(heart, sun, sun),
            outwards(heart, sun,
                {core, mix(core, middle, .15f), mix(core, middle, .4f), mix(core, middle, .7f), middle,
                    mix(middle, outer, .6f), outer, mix(outer, rim, .6f), rim.with(.9f), rim.with(.5f), rim.with(0)}));
    }
    // The six shapes lie inside one another, with half widths from 17 to 82 at the top and 2.3
    // times that at the bottom. The middle gets all six faint layers and the outermost strip just
    // one, which makes the soft edge.
    void beams(Paint color) const { // fall on the goddess
        for (int i = 0; i < 6; ++i) {
            const float half = 17 + 13 * float(i);
            p.area({{heart.x - half, 478}, {heart.x + half, 478}, {heart.x + half * 2.3f, -32},
                       {heart.x - half * 2.3f, -32}},
                color.with(.02f), color.with(.075f), -32, 478);
        }
    }
    // The upper edge swings 6 around the ground, between 30 and 42. The colors run from 42 to
    // -210, so a window that ends at -84 shows just the first half of the blend: 126 of 252.
    void meadow(Paint back, Paint front) const {
        Path out{{-right, foot}};
        // Steps of 16 seldom land exactly on the right edge, so the loop runs up to one step
        // further and the last point is never short of it.
        for (float x = -right; x <= right + 16; x += 16)
            out.push_back({x, ground + 6 * std::sin(x * .02f)});
        out.push_back({right + 16, foot});
        p.area(out, along({0, ground + 6}, {0, -210}, {back, mix(back, front, .6f), front}));
    }
    void pool(Paint color) const { kit::pool(p.light(), {-20, -32}, 620, color.with(.5f)); }
    // Places things in random order, not from back to front, so a far one may cover a near one.
    // The upper limit of 28 stays below the deepest dip of the meadow's edge at 30.
    template <class F> void strew(int many, unsigned seed, F what) const { // places things all over the ground
        // The callback draws from this same generator. One more or one fewer draw in it shifts the
        // place of everything that follows.
        Luck next{seed};
        for (int i = 0; i < many; ++i) {
            const Vec2 at{next(-320, 320), next(-200, ground - 8)};
            what(at, next, i);
        }
    }
};

// --- dawn: a plain in the first light ---

void dawn(const Pen& p) {
    const Place here(p);
    here.sky({0x2b3a86u, 0x6a5cb4u, 0xd888b0u, 0xffb488u, 0xffd89cu});
    here.light(0xff9c5cu, 0xffc878u, 0xfff6d0u);
    kit::rays(p, heart, 380, 18, Paint(0xffd080u, .3f));
    for (Vec2 at : {Vec2{-236, 430}, {196, 470}, {30, 524}, {250, 330}, {-280, 300}, {120, 640}, {-160, 680}})
        kit::cloud(p, at, 190, Paint(0xffe4d4u, .6f));
    // The higher row comes first, so that the lower one covers its foot.
    kit::hills(p, 128, 30, 4, 0xb088b4u, 0xf0b090u);
    kit::hills(p, 84, 18, 9, 0x8c7498u, 0xd89c7cu);
    here.meadow(0xf4c468u, 0x8a5c34u);
    here.pool(0xffc860u);
    here.strew(170, 5, [&](Vec2 at, Luck& next, int i) { // wheat
        // Stalks grow toward the viewer: the factor is 1.06 at the back, where y is 28, and 2.2 at
        // the front, where y is -200.
        const float high = next(14, 24) * (1.2f - at.y / 200);
        const Paint c = mix(Paint(0xffe08cu), Paint(0xb87834u), next(0, .8f));
        const Vec2 ear = at + Vec2{next(-3, 5), high};
        p.stroke({at, (at + ear) * .5f + Vec2{-1, 0}, ear}, 1.3f, c);
        p.fill(oval(ear, 1.9f, 5, i % 2 ? -14.f : 8.f), {c, .3f, .6f, 2});
    });
    for (float side : {-1.f, 1.f}) { // lamps that still burn
        kit::flame(p, {side * 226, 6}, 128, kit::Lamp);
        kit::banner(p, {side * 292, 300}, 66, 190, 0xe09a3cu, kit::Sun, kit::Split);
    }
    here.beams(0xfff0c8u);
}

// --- the moon over a lake ---

void moon(const Pen& p) {
    const Place here(p);
    here.sky({0x0c1238u, 0x18245cu, 0x34478cu, 0x6a80c0u, 0xa8b8e4u});
    kit::stars(p, 120, 150);
    p.glow(heart, 470, Paint(0x9ab8ffu, .6f));
    // Unlike the light of the other skies, this disc is smaller, 194 in radius, and keeps a clear
    // edge.
    p.fill(oval(heart, sun * .86f, sun * .86f), {0xf2f4ffu, 0, .12f, 60});
    struct Sea {
        float x, y, r;
    };
    // Places are offsets from the moon's middle. Nothing clips them, so distance plus radius must
    // stay below 194; the second one reaches furthest, 143 + 26 = 169.
    for (auto s : {Sea{-86, 96, 36}, {78, 120, 26}, {-124, -20, 28}, {104, -46, 42}, {40, 150, 14}, {-40, -122, 24}})
        p.fill(oval(heart + Vec2{s.x, s.y}, s.r, s.r * .9f), {Paint(0xc4cdeeu, .6f), 0, 0});
    for (Vec2 at : {Vec2{-230, 380}, {210, 420}, {180, 190}, {-260, 200}})
        kit::cloud(p, at, 230, Paint(0xc8d4ffu, .42f));
    kit::hills(p, 110, 34, 6, 0x2c3a78u, 0x5a70b0u);
    // The sine only serves as a fixed scatter of heights between 100 and 160: x = -300 gives
    // nearly 160. The feet stand at 51 to 54, on the hills and above the meadow's crests.
    for (float x : {-300.f, -262.f, -226.f, 214.f, 252.f, 296.f})
        kit::tree(p, {x, 42 + std::abs(x) * .04f}, 130 + 30 * std::sin(x), kit::Fir, 0x2c4a84u, 0x9ab8f0u);
    here.meadow(0x7890d0u, 0x10184cu);
    // Streaks run down from 30 to -159 and get thicker as they come nearer. The sines vary width
    // and shift without using a generator, so the path looks broken but is the same each time.
    for (int i = 0; i < 22; ++i) { // moonlight on the water
        const float y = ground - 6 - 9.f * float(i), half = 90 - 40 * std::abs(std::sin(float(i) * 1.7f));
        const float x = heart.x + 14 * std::sin(float(i) * 2.3f);
        p.fill(oval({x, y}, half, 1.8f + .1f * float(i)), {Paint(0xe8f0ffu, .42f), 0, 0});
    }
    here.strew(26, 9, [&](Vec2 at, Luck& next, int) { // lilies
        // Keeps the middle clear for the moonlight, whose streaks reach at most 14 + 90 = 104 to
        // either side. Fewer than 26 lilies may therefore appear.
        if (std::abs(at.x + 36) < 190) return;
        const float r = next(9, 16);
        p.fill(oval(at, r, r * .34f), {0x3c6a9cu, .6f, .7f, 4});
        // The flower is squashed to .7 of its height to lie flat like the leaf below it.
        blossom(p.moved(at + Vec2{0, 3}, 0, {1, .7f}), {0, 0}, r * .55f, Paint(0xe6ecffu), next(0, 72));
    });
    here.pool(0x90b0ffu);
    here.beams(0xd8e4ffu);
}

// --- blossoms: a tree in bloom ---

void lumps(const Pen& p, Vec2 at, float size, Paint color) { // a cloud of blossoms
    const Pen q = p.moved(at, 0, {size, size});
    // The seed comes from x alone, so clouds at the same x have the same shape whatever their y.
    // The 4000 keeps the value positive, as a negative one has no defined conversion to unsigned;
    // x must stay above -1333.
    Luck next{unsigned(at.x * 3 + 4000) * 77 + 5};
    const Paint low = mix(color, Paint(0x4a2a70u), .45f), high = mix(color, white, .3f);
    for (int i = 0; i < 9; ++i)
        q.fill(oval({next(-46, 46), next(-20, -6)}, next(15, 23), next(12, 18)),
            {mix(low, color, next(0, .3f)), 0, .25f, 12});
    for (int i = 0; i < 12; ++i) {
        // Bends the row into a dome: raised by 8 in the middle and by almost nothing at x = 42.
        const float x = next(-42, 42), up = (1 - x * x / 1800) * 8;
        q.fill(oval({x, next(-6, 16) + up}, next(13, 20), next(11, 16)), {mix(color, low, next(0, .35f)), 0, .5f, 10});
    }
    for (int i = 0; i < 10; ++i) {
        const float x = next(-34, 34), up = (1 - x * x / 1400) * 14;
        q.fill(oval({x, next(12, 20) + up}, next(9, 15), next(8, 12)), {mix(color, high, next(.1f, .8f)), 0, .6f, 8});
    }
    for (int i = 0; i < 34; ++i) {
        const Vec2 spot{next(-56, 56), next(-30, 42)};
        // Below 1 means inside an oval about 56 wide and 39 high to each side, centered at 4. The
        // corner at 56, 42 gives 1.97 and is left out, which keeps the cloud round.
        const float far = spot.x * spot.x / 3100 + (spot.y - 4) * (spot.y - 4) / 1500;
        // Drawn before the test below, so a flower that is left out uses up as many numbers as one
        // that is painted.
        const float r = next(2.2f, 4.2f), turn = next(0, 72);
        const Paint c = mix(Paint(0xfff0f4u), color, next(0, .6f)).with(next(.5f, .95f));
        if (far < 1) q.fill(star(spot, r, 1.8f, 5, turn), {c, 0, 0});
    }
}

struct Crown {
    float x, y, size;
    unsigned color;
};

void blossoms(const Pen& p) {
    const Place here(p);
    here.sky({0x14183fu, 0x3a2c6cu, 0x6a4c98u, 0x8a6ab8u});
    kit::stars(p, 208, 90);
    here.light(0xe070a8u, 0xffb0a0u, 0xfff0c8u);
    kit::hills(p, 128, 40, 2, 0xb890c4u, 0x6a5aa0u);
    kit::hills(p, 82, 22, 5, 0x7c86b8u, 0x3f5a88u);
    p.fill(curve({{-318, 2}, {-318, 2}, {-276, 38}, {-262, 118}, {-270, 208}, {-316, 298}, {-300, 318}, {-252, 258},
               {-236, 318}, {-212, 378}, {-190, 372}, {-210, 298}, {-222, 208}, {-214, 118}, {-200, 38}, {-150, 0},
               {-150, 0}}),
        {0x5c3a58u, 1, .8f, 14});
    for (float x : {0.f, 14.f, 27.f})
        p.stroke({{-262 + x, 28}, {-252 + x, 108}, {-254 + x, 198}, {-246 + x, 248}}, 2, dark.with(.3f));
    // The first seven are darker and lie behind, the other seven are lighter and cover them, so
    // the order gives the crown its depth.
    for (auto c : {Crown{-300, 318, 1.5f, 0xc070a0}, {-210, 398, 1.7f, 0xcc78a8}, {-90, 458, 1.8f, 0xd080ac},
             {40, 472, 1.7f, 0xcc78a8}, {160, 458, 1.6f, 0xc070a0}, {270, 418, 1.5f, 0xb46898},
             {-280, 238, 1.1f, 0xc070a0}, {-306, 418, 1.6f, 0xf08cb8}, {-180, 472, 1.6f, 0xf79cc4},
             {-40, 498, 1.6f, 0xffa8cc}, {104, 494, 1.5f, 0xf79cc4}, {230, 476, 1.5f, 0xf08cb8},
             {318, 398, 1.3f, 0xe07cac}, {-318, 310, 1, 0xf08cb8}})
        lumps(p, {c.x, c.y}, c.size, Paint(c.color));
    // Runs only if the top lies above 520. Rows may start up to 40 over the top, because a cloud
    // hangs down about 65 at this size. The sine moves each row sideways, which also gives its
    // clouds other seeds.
    for (float y = 560; y < here.top + 40; y += 70) // the part that only a longer window shows
        for (float x = -290; x < 320; x += 116)
            lumps(p, {x + 20 * std::sin(y), y}, 1.7f, Paint(0xe88cb8u));
    // Painted before the meadow here, while the other landscapes paint the beams last; the ground
    // therefore hides their lower ends.
    here.beams(0xfff0c8u);
    here.meadow(0x74b48cu, 0x1d3a54u);
    here.pool(0xffc8a0u);
    for (auto c :
        {Crown{-318, -66, 1, 0xb4608e}, {322, -70, 1, 0xb4608e}, {-262, -92, .7f, 0xc070a0}, {270, -96, .7f, 0xc070a0}})
        lumps(p, {c.x, c.y}, c.size, Paint(c.color));
    // Two of three are grass, 100 in all. The other 50 are flowers, and since every third number
    // is odd and even in turn, both colors come equally often.
    here.strew(150, 31, [&](Vec2 at, Luck& next, int i) {
        if (i % 3)
            kit::tuft(p, at, next(6, 11), (i % 2 ? Paint(0xc0f0b8u) : Paint(0x1c4c58u)).with(.45f));
        else
            blossom(p, at, next(3, 5), i % 2 ? Paint(0xffb4d0u) : Paint(0xfff2f6u), next(0, 72));
    });
}

// --- the hearth: a warm kitchen ---

void hearth(const Pen& p) {
    const Place here(p);
    kit::bricks(p, {-here.right, ground - 4}, {here.right, here.top}, 0x6a3a48u, {heart, 460, Paint(0xff9a50u, .8f)});
    // Darkens the upper wall before the fireplace is painted, so the stones and the fire keep
    // their full color.
    p.area(box({-here.right, ground}, {here.right, here.top}), Paint(0x180c24u, .8f), Paint(0x180c24u, 0.f), 430, 620);
    // Kept in a variable because it is used twice: as the shape of the glowing opening and as the
    // limit for the flames.
    const Path mouth = curve({{-262, ground}, {-262, ground}, {-264, 300}, {-226, 430}, {-130, 500}, {-36, 516},
        {58, 500}, {154, 430}, {192, 300}, {190, ground}, {190, ground}});
    p.fill(curve({{-296, ground}, {-296, ground}, {-298, 306}, {-254, 456}, {-146, 534}, {-36, 552}, {74, 534},
               {182, 456}, {226, 306}, {224, ground}, {224, ground}}),
        {0xa87468u, 1.6f, .9f, 14});
    // Thirteen joints, 15 degrees apart from 0 to 180; 57.3 turns degrees into radians. The inner
    // ends meet the opening at x = -264 and 192 and at its top, 300 + 216 = 516; the outer ends
    // stop just inside the stone frame.
    for (int i = 0; i < 13; ++i) { // wedge stones
        const float a = (float(i) * 15) / 57.3f;
        const Vec2 way{std::cos(a), std::sin(a)};
        p.stroke({Vec2{-36, 300} + Vec2{way.x * 228, way.y * 216}, Vec2{-36, 300} + Vec2{way.x * 258, way.y * 248}}, 2,
            dark.with(.45f));
    }
    p.area(mouth, outwards({-36, 90}, 440, {0xfff0b0u, 0xffc860u, 0xff8c3cu, 0xc8402cu, 0x6a1c30u, 0x3a1028u}));
    const Pen in = p.inside(mouth);
    struct Tongue {
        float x, high, half;
        unsigned color;
    };
    // Goes from dark red at the back to pale yellow in front. Each flame begins 20 below the
    // ground, where the clipping pen cuts it off, so no rounded foot shows.
    for (auto t : {Tongue{-206, 220, 40, 0xd8482c}, {-140, 330, 52, 0xe8602c}, {-36, 400, 66, 0xf07830},
             {72, 330, 52, 0xe8602c}, {134, 230, 42, 0xd8482c}, {-172, 170, 34, 0xffa040}, {-92, 270, 44, 0xffb450},
             {20, 276, 44, 0xffb450}, {104, 176, 34, 0xffa040}, {-36, 250, 54, 0xffe088}})
        in.area(curve({{t.x + 4, ground + t.high}, {t.x + 4, ground + t.high},
                    {t.x - t.half * .6f, ground + t.high * .5f}, {t.x - t.half, ground + 20}, {t.x, ground - 20},
                    {t.x + t.half, ground + 20}, {t.x + t.half * .8f, ground + t.high * .42f}}),
            Paint(t.color).with(.5f), Paint(t.color).with(.9f), ground, ground + t.high);
    // The colors are partly clear because this light lies over the flames, which must still show
    // through.
    here.light(Paint(0xff8040u, .3f), Paint(0xffb060u, .34f), Paint(0xfff0b0u, .7f));
    p.fill(slab({-318, 120}, {-250, 132}, 3), {0x7a4a3cu, 1, .8f, 5}); // a shelf with pots
    for (float x : {-304.f, -270.f}) {
        p.fill(curve({{x - 11, 132}, {x - 14, 146}, {x - 8, 158}, {x + 8, 158}, {x + 14, 146}, {x + 11, 132}}),
            {x < -290 ? 0x4a8ab0u : 0xd8a04cu, .9f, .8f, 6});
        p.fill(slab({x - 10, 156}, {x + 10, 161}, 2), {0xe8d0a8u, .7f, .7f, 3});
    }
    here.meadow(0xc07a54u, 0x3a1c30u);
    kit::floor(p, ground, here.foot, 0x9a5c50u);
    here.pool(0xff9040u);
    for (float side : {-1.f, 1.f}) {
        kit::flame(p, {side * 250, -8}, 84, kit::Candle);
        kit::flame(p, {side * 284, -26}, 64, kit::Candle);
    }
    here.beams(0xffd090u);
}

// --- the tide: an open shell by the sea ---

void tide(const Pen& p) {
    const Place here(p);
    here.sky({0x0c2c5cu, 0x1c5a94u, 0x3c9cc0u, 0x8cdcdcu, 0xd8f8ecu});
    here.light(Paint(0x60d0d8u), Paint(0xa8f0e8u), Paint(0xfffce8u));
    for (Vec2 at : {Vec2{-240, 470}, {220, 500}, {-60, 560}, {260, 400}})
        kit::cloud(p, at, 210, Paint(0xf0ffffu, .62f));
    const Vec2 hinge{-36, 44};
    constexpr int half = 5;
    // Each pair of steps shares one side value: 0 and 1 give 5, on the right and left or the
    // reverse, and 10 gives 0. The single middle rib thus comes last and overlaps its neighbors.
    // It is 396 long, the outermost are 281.
    for (int i = 0; i <= 2 * half; ++i) { // ribs of the shell, from both sides to the middle
        const int side = half - i / 2;
        const float angle = float(i % 2 ? -side : side) * 15.5f, far = 396 - 4.6f * float(side * side);
        const Paint c = mix(Paint(0xfff4eau), Paint(0xf0a0b4u), float(side) / 6);
        const Pen q = p.moved(hinge, angle);
        q.fill(curve({{-10, 0}, {-10, 0}, {-56, far * .7f}, {-50, far * .93f}, {0, far}, {50, far * .93f},
                   {56, far * .7f}, {10, 0}, {10, 0}}),
            {c, 1.2f, .8f, 20});
        q.stroke({{0, 60}, {0, far * .86f}}, 2.4f, mix(c, Paint(0xc87090u), .4f).with(.5f));
    }
    p.light().glow({-36, 250}, 220, Paint(0xffe0b0u, .6f));
    struct Wave {
        float y, high, length;
        unsigned top, foot;
    };
    // The back wave comes first and the front one covers its foot; the meadow later hides the
    // lower edge of both. The absolute sine makes round crests with sharp dips, and y also shifts
    // the pattern so the two do not line up.
    for (auto w : {Wave{104, 13, .018f, 0x5cc0d0, 0x2a78ac}, {72, 12, .023f, 0x3c9cc4, 0x1c5a98}}) {
        Path out{{-here.right, ground - 40}};
        // The back wave leaves out its points within 60 of the hinge, so its edge runs straight
        // across there. The front one, at 72, passes the second test and keeps them all.
        for (float x = -here.right; x <= here.right + 8; x += 8)
            if (std::abs(x - hinge.x) > 60 || w.y < 80)
                out.push_back({x, w.y + w.high * std::abs(std::sin(x * w.length + w.y))});
        out.push_back({here.right + 8, ground - 40});
        p.area(out, Paint(w.top, .92f), Paint(w.foot), ground - 20, w.y + w.high);
        // Uses the same formula as the edge above, so the foam sits 3 below it; change one and the
        // other must follow.
        for (float x = -here.right; x < here.right; x += 34)
            p.fill(oval({x, w.y + w.high * std::abs(std::sin(x * w.length + w.y)) - 3}, 15, 2.6f),
                {white.with(.7f), 0, 0});
    }
    here.meadow(0xf4e0b0u, 0x2c6890u);
    // Four lines at 34, 19, 4 and -11, each fainter than the last, from .62 down to .23.
    for (int i = 0; i < 4; ++i) { // foam on the sand
        const float y = ground - 2 - 15.f * float(i);
        for (float x = -here.right; x < here.right; x += 21)
            p.fill(oval({x, y + 5 * std::sin(x * .03f + float(i))}, 13, 3.4f),
                {white.with(.62f - .13f * float(i)), 0, 0});
    }
    here.strew(30, 12, [&](Vec2 at, Luck& next, int i) {
        if (i % 2) return p.fill(star(at, next(7, 11), 4, 5, next(0, 72)), {0xff9a78u, .7f, .7f, 4});
        const float r = next(5, 9);
        p.fill(oval(at, r, r * .8f), {0xfdf4ecu, .7f, .9f, 4});
    });
    here.pool(0x80e8e0u);
    here.beams(0xe0fff4u);
}

// --- the night: a hill below the stars ---

void night(const Pen& p) {
    const Place here(p);
    here.sky({0x0a0a2cu, 0x1a1450u, 0x3a247cu, 0x6a44a4u, 0x9c6cc0u});
    Luck next{17};
    // One number k moves a spot along the slanting band from -330, 130 to 330, 610, and two more
    // scatter it around that line. The glows are very faint and build up where they overlap.
    for (int i = 0; i < 60; ++i) { // the Milky Way
        const float k = next(0, 1);
        const Vec2 at{-330 + 660 * k + next(-30, 30), 130 + 480 * k + next(-46, 46)};
        p.light().glow(at, next(30, 80), Paint(i % 3 ? 0x6a4cc0u : 0xb060b0u, .12f));
    }
    kit::stars(p, 70, 260);
    here.light(Paint(0x7a58d0u, .9f), Paint(0xb08ce8u), Paint(0xf4e8ffu));
    // The second oval is cut out of the first, which leaves a ring 1.8 wide.
    for (float r : {sun + 14, sun + 40, sun + 84})
        p.fill(oval(heart, r, r), {Paint(0xe8d4ffu, .5f), 0, 0}, oval(heart, r - 1.8f, r - 1.8f));
    struct Planet {
        float angle, far, r;
        unsigned color;
    };
    // The distances repeat the ring radii above, so each planet sits on a ring only while both
    // agree. Angle 150 on the ring of 266 gives an offset of -230, 133, which is the point -266,
    // 405.
    for (auto s : {Planet{38, sun + 14, 9, 0xffd890}, {150, sun + 40, 13, 0x8cd0ff}, {84, sun + 84, 8, 0xffa0c0},
             {12, sun + 84, 11, 0xb8f0d0}, {172, sun + 14, 7, 0xffffff}}) {
        const float a = s.angle / 57.3f;
        const Vec2 at = heart + Vec2{std::cos(a) * s.far, std::sin(a) * s.far};
        p.glow(at, s.r * 3.4f, Paint(s.color, .6f));
        p.fill(oval(at, s.r, s.r), {s.color, .6f, .8f, 6});
    }
    const Vec2 bear[] = {{-300, 500}, {-256, 478}, {-214, 486}, {-180, 452}, {-190, 412}, {-132, 420}, {-146, 458}};
    // Joins each star to the one before it. The last is not joined back to the fourth, so the
    // figure stays open there.
    for (size_t i = 1; i < std::size(bear); ++i)
        p.stroke({bear[i - 1], bear[i]}, 1.2f, Paint(0xf0e0ffu, .55f));
    for (Vec2 at : bear)
        p.fill(star(at, 8, 2.4f, 4), {0xfffbe8u, 0, 0});
    kit::hills(p, 116, 40, 3, 0x5a3c94u, 0x8458b0u);
    kit::hills(p, 78, 24, 8, 0x3c2c78u, 0x5a3c90u);
    here.meadow(0x5c48a0u, 0x14103cu);
    here.pool(0xa080ffu);
    for (float side : {-1.f, 1.f}) {
        kit::crystal(p, {side * 238, 10}, 96, 0xa080f0u);
        kit::crystal(p, {side * 284, -14}, 70, 0x7a9cf8u);
    }
    // Takes its numbers from the generator of strew, not from the one used for the Milky Way, so
    // changes up there leave the ground as it is.
    here.strew(80, 44, [&](Vec2 at, Luck& luck, int i) {
        if (i % 3) return kit::tuft(p, at, luck(7, 12), Paint(0x9c88e0u, .5f));
        p.glow(at, 10, Paint(0xd8b0ffu, .8f));
        p.fill(star(at, 4, 1.4f, 4), {white.with(.9f), 0, 0});
    });
    here.beams(0xe4d4ffu);
}

// The table must follow the order of the goddess values, which have to run from 1 to 6: the value
// less one is the index, and it is not checked.
void place(const Thing& t) {
    static constexpr void (*all[])(const Pen&) = {dawn, moon, blossoms, hearth, tide, night};
    all[int(goddessOf(t.number)) - 1](t.pen);
}

// --- what drifts through the air ---

void mote(const Pen& p, Goddess who, Vec2 at, float r, float turn, Paint c) {
    const Pen q = p.moved(at, turn);
    switch (who) {
    case Goddess::Blossom:
    case Goddess::Dawn:
        return q.fill(curve({{0, -r}, {-r * .6f, 0}, {-r * .2f, r}, {r * .2f, r}, {r * .6f, 0}}), {c, .3f, .5f, 3});
    case Goddess::Moon:
    case Goddess::Night: p.glow(at, r * 1.8f, c.with(.6f)); return q.fill(star({0, 0}, r, r * .3f, 4), {c, 0, 0});
    case Goddess::Hearth:
        p.light().glow(at, r * 2.4f, Paint(0xff8030u, .7f));
        return q.fill(oval({0, 0}, r * .34f, r * .5f), {0xffe6a0u, 0, 0});
    case Goddess::Tide:
        p.fill(oval(at, r, r), {white.with(.75f), 0, 0}, oval(at, r * .82f, r * .82f));
        return p.fill(oval(at + Vec2{-r * .35f, r * .35f}, r * .24f, r * .24f), {white.with(.9f), 0, 0});
    }
}

void oneMote(const Thing& t) {
    const Goddess who = goddessOf(t.number);
    mote(t.pen, who, {0, 0}, who == Goddess::Hearth ? 22 : 38, 24, mix(Paint(dressOf(who).light), white, .35f));
}

// The seed depends on the number alone, so a goddess's scatter stays the same from one painting to
// the next.
void drift(const Thing& t) {
    const Pen& p = t.pen;
    const Goddess who = goddessOf(t.number);
    const Paint color(dressOf(who).light);
    Luck next{unsigned(t.number) * 91 + 3};
    for (int i = 0; i < 56; ++i) {
        const Vec2 at{next(-320, 320), next(-80, 430)};
        const float r = next(2.6f, 6.4f), turn = next(0, 360);
        const Paint c = mix(color, white, next(0, .6f)).with(next(.5f, .95f));
        // The test comes after all draws, so a skipped mote does not disturb the others. The
        // circle lies around -40, 286: a mote at 0, 286 is 40 away and dropped, one at 30, 286 is
        // 70 away and stays.
        if (std::hypot(at.x + 40, at.y - 286) < 66) continue; // keeps her face free
        mote(p, who, at, r, turn, c);
    }
}

constexpr Kind things[] = {{"goddessPlace", place, Kind::Endless}, {"goddessDrift", drift, Kind::Endless},
    {"goddessMote", oneMote}};
} // namespace

FeatureArt GoddessPlacesArt() { return {.things = things}; }
