// Parts for painting scenes: hills and trees, light, banners and blows. Features build their scenes from these. If two
// features need the same thing, it belongs here.
//
//     void shore(const Thing& t) { // 0, 0 is in the middle; the usual window shows 640 units of it
//         const Pen& p = t.pen;
//         p.area(kit::whole(p), 0x23255au, 0x9a7ac0u, 100, 560); // the sky
//         kit::stars(p, 200, 60);
//         kit::sun(p, {0, 260}, 50, kit::moonlight);
//         kit::hills(p, 180, 40, t.seed, 0x6868b0u, 0x525c9eu);
//         kit::tree(p, {-240, 90}, 80, kit::Fir, 0x3f7a78u);
//         kit::floor(p, 90, p.low().y, 0x9490bcu);
//         kit::dais(p, {0, -20}, 300, 2, 0xa6a2ccu);
//         kit::banner(p, {250, 300}, 60, 180, 0x3f66d8u, kit::Star, kit::Pointed);
//     }
//
// Lengths are units of the drawing, y upwards. "at" is the foot of things that stand, and the middle of all others. The
// same seed gives the same shape. hit, dust, wave, wings and halo are also kinds of sprites for the art lists; things
// that carry text are looks (scenery.h). SampleKitPanel shows all of them (game/KitSamples.h).
#pragma once
#include "engine/paint/things.h"

namespace kit {
inline const Paint none(0u, 0.f);
inline float smooth(float from, float to, float at) { // from 0 to 1 with soft ends; "from" may be the larger one
    at = std::clamp((at - from) / (to - from), 0.f, 1.f);
    return at * at * (3 - 2 * at);
}

// The picture and a little more, so that no edge is visible. Scenes fill this first.
inline Path whole(const Pen& pen) { return box(pen.low() - Vec2{9, 9}, pen.high() + Vec2{9, 9}); }

// The edges of the same area, for what paints a scene in several parts.
//     struct Night : kit::Scene {
//         void sky() const { p.area(box({left, 90}, {right, top}), 0x0e1238u, 0x7a66b4u, 90, 560); }
//     };
//     void night(const Thing& t) { Night{t.pen}.sky(); }
struct Scene {
    Pen p;
    float left = p.low().x - 9, right = p.high().x + 9, top = p.high().y + 9, foot = p.low().y - 9;
    Scene(const Pen& pen) : p(pen) {}
};

// How many things to strew over the whole picture, so that a wide one is as full as the usual one.
inline int many(const Pen& pen, int usual) { return int(std::lround(float(usual) * pen.screens())); }

// Paints pieces of this width side by side, over the whole picture: this is how an endless scene goes on. The pen has
// its 0, 0 in the middle of the piece. The piece around 0, 0 has the number 0, those to its left have negative ones.
//     kit::sideBySide(p, 640, [&](const Pen& in, int number) { kit::tree(in, {-240, 90}, 80, kit::Fir, 0x3f7a78u); });
template <class Shape> void sideBySide(const Pen& pen, float wide, Shape shape) {
    constexpr float hair = .001f; // a piece of which no more is seen is left out
    const int first = int(std::floor(pen.low().x / wide - .5f + hair)) + 1,
              end = int(std::ceil(pen.high().x / wide + .5f - hair));
    for (int i = first; i < end; ++i)
        shape(pen.moved({wide * float(i), 0}), i);
}

// --- sky ---

struct Light {
    Paint body, around;
    bool craters = false;
};
inline const Light moonlight{0xfff4d8u, Paint(0xb8a0e8u, .45f), true}, daylight{0xfff8e0u, Paint(0xffc888u, .85f)};

void stars(const Pen& pen, float from, int many, unsigned seed = 77, float size = 1); // all over the sky above "from"
void sun(const Pen& pen, Vec2 at, float r, const Light& light = daylight);
// A range of hills whose ridge runs along y, filled down to the lower edge. foot: the colour 260 units below the ridge.
void hills(const Pen& pen, float y, float high, unsigned seed, Paint top, Paint foot);
float ridge(float x, float y, float high, unsigned seed); // height of these hills at x
void cloud(const Pen& pen, Vec2 at, float w, Paint lit);

// --- ground ---

enum Growth { Fir, Leaves, Blossoms };
void tree(const Pen& pen, Vec2 at, float size, Growth growth, Paint color, Paint light = 0xdcf0c8u);
Path leafy(Vec2 at, float rx, float ry, unsigned seed, int points = 13); // an oval of leaves, or a lump of rock
void bush(const Pen& pen, Vec2 at, float w, Paint color = 0x4f9a6au);
void grass(const Pen& pen, Vec2 from, Vec2 to, float high, Paint color); // blades side by side
void tuft(const Pen& pen, Vec2 at, float high, Paint color);             // three blades, alone on a meadow
void floor(const Pen& pen, float back, float front, Paint color);        // flagstones in perspective

struct Glow {
    Vec2 at;
    float r = 0;
    Paint color = none;
};
void bricks(const Pen& pen, Vec2 low, Vec2 high, Paint color, const Glow& light = {});
// Wooden boards. each: width of a board.
void boards(const Pen& pen, Vec2 low, Vec2 high, float each, Paint color, unsigned seed);

// A broad step on which people stand, or a flight of steps. back, front: x is half the width, y the height, at the back
// and at the foot of the front, whose middle is slightly nearer. rise: height of the front. With a carpet, the edges
// are golden.
void steps(const Pen& pen, Vec2 back, Vec2 front, float rise, Paint color, Paint carpet = none, int many = 1);

// --- light ---

void rays(const Pen& pen, Vec2 at, float r, int count, Paint color); // brightest in the middle
enum Fire { Lamp, Torch, Candle };
void flame(const Pen& pen, Vec2 at, float size, Fire fire);
void pool(const Pen& pen, Vec2 at, float w, Paint color); // light on the ground; a dark colour gives a shadow
// A cone of light that is w wide where it falls. above: its brightness at the start; 0: the source is not visible.
void cone(const Pen& pen, Vec2 from, Vec2 to, float w, Paint color = 0xffe6a0u, float above = .12f);
void wave(const Pen& pen, Vec2 at, float r, Paint color = 0xfff0c0u,
    float flat = .3f); // runs over the ground; flat = 1: upright
// A pair of wings behind a figure that is half as wide. Use thinner lines for large ones.
void wings(const Pen& pen, Vec2 at, float size, Paint color = 0xffcc60u, float line = .55f);

// --- things ---

enum Sign { Plain, Star, Sun, Moon, Flame, Crown };
void sign(const Pen& pen, Vec2 at, float r, Sign sign, Paint color = ink::gold);
enum End { Straight, Pointed, Split };
void banner(const Pen& pen, Vec2 at, float w, float h, Paint color, Sign sign = Plain,
    End end = Pointed);                                              // hangs from "at"
void dais(const Pen& pen, Vec2 at, float w, int steps, Paint color); // at: the place to stand on it
void shield(const Pen& pen, Vec2 at, float size, Paint color, Sign sign = Plain);
void crystal(const Pen& pen, Vec2 at, float size, Paint color);
void sword(const Pen& pen, Vec2 at, float size, float turn = 0, Paint all = none); // all: one colour for everything
enum Lid { Shut, Full, Empty };
void chest(const Pen& pen, Vec2 at, float size, Paint color, Lid lid = Shut);
void castle(const Pen& pen, Vec2 at, float size, Paint color, unsigned seed); // far away; its walls continue below "at"
void windmill(const Pen& pen, Vec2 at, Paint air);                            // 106 high; air: the haze before it

void coin(const Pen& pen, float r, Luck& next); // around 0, 0, lying as it fell
// A heap of pieces with radius r. at: its foot; size: half its width, and its height.
using Piece = void (*)(const Pen& pen, float r, Luck& next);
void heap(const Pen& pen, Vec2 at, Vec2 size, float r, unsigned seed, Piece piece = coin);

// --- places with people ---

// People in a row, seen from afar; high: their height. cloth: all wear this colour in several tones; none: all colours.
void crowd(const Pen& pen, Vec2 from, Vec2 to, float high, int many, unsigned seed, Paint cloth = none);
void shelf(const Pen& pen, Vec2 from, float w, unsigned seed); // from: its left end; with jars, bread and books
// Hangs from "at" and is drawn aside to the left; if w is negative, to the right.
void curtain(const Pen& pen, Vec2 at, float w, float h, Paint color);
void awning(const Pen& pen, Vec2 low, Vec2 high, int strips, Paint color);      // striped, with a round hem
void stall(const Pen& pen, Vec2 at, float size, Paint color, bool open = true); // under an awning; dark if closed
void lantern(const Pen& pen, Vec2 at, float size, Paint light = 0xffb850u);     // hangs from "at"
void garland(const Pen& pen, Vec2 from, Vec2 to, float sag, Paint color, Paint other = 0xfff4dcu); // small flags
void mast(const Pen& pen, Vec2 at, float high); // holds the ends of ropes and garlands

// Any other kind as part of a scene. Sizes at scale 1: an icon 100, a house 112 wide, a tile 150 wide.
void thing(const Thing& scene, const Pen& pen, std::string_view kind, Vec2 at, float scale, Paint color,
    unsigned seed = 7);

// --- blows ---

void hit(const Pen& pen, Vec2 at, float size, Paint color = 0xffc048u);
void dust(const Pen& pen, Vec2 at, float size, Paint color = 0xe8dcd4u);
// The trace of a leap or a cut: it begins thin and is w wide at its end.
void way(const Pen& pen, Vec2 from, Vec2 over, Vec2 to, float w, Paint color);
} // namespace kit
