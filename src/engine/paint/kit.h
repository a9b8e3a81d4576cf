// What scenes are made of: hills and trees, light, banners and blows. A feature paints its places from these, and
// what a second feature wants comes here.
//
//     void shore(const Thing& t) { // 640 wide around 0, 0, as high as the picture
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
// Lengths are units of the drawing, y upwards. What stands somewhere stands there with its foot; all else has its
// middle there. The same seed gives the same shape. hit, dust, wave, wings and halo are also kinds of sprites, for
// lists of art; what carries text is a look (scenery.h). SampleKitPanel shows them all (game/KitSamples.h).
#pragma once
#include "engine/paint/things.h"

namespace kit {
inline const Paint none(0u, 0.f);
inline float smooth(float from, float to, float at) { // 0 to 1, soft at both ends; from may be the higher one
    at = std::clamp((at - from) / (to - from), 0.f, 1.f);
    return at * at * (3 - 2 * at);
}

// --- sky ---

// The picture and a little more, so that no edge is seen: what a scene covers first.
inline Path whole(const Pen& pen) { return box(pen.low() - Vec2{9, 9}, pen.high() + Vec2{9, 9}); }

struct Light {
    Paint body, around;
    bool craters = false;
};
inline const Light moonlight{0xfff4d8u, Paint(0xb8a0e8u, .45f), true}, daylight{0xfff8e0u, Paint(0xffc888u, .85f)};

void stars(const Pen& pen, float from, int many, unsigned seed = 77, float size = 1); // all over the sky above from
void sun(const Pen& pen, Vec2 at, float r, const Light& light = daylight);
// A range whose ridge runs along y; everything below it is filled, foot being the colour 260 deeper.
void hills(const Pen& pen, float y, float high, unsigned seed, Paint top, Paint foot);
float ridge(float x, float y, float high, unsigned seed); // how high these hills are at x
void cloud(const Pen& pen, Vec2 at, float w, Paint lit);

// --- ground ---

enum Growth { Fir, Leaves, Blossoms };
void tree(const Pen& pen, Vec2 at, float size, Growth growth, Paint color, Paint light = 0xdcf0c8u);
Path leafy(Vec2 at, float rx, float ry, unsigned seed, int points = 13); // an oval of leaves, or a lump of rock
void bush(const Pen& pen, Vec2 at, float w, Paint color = 0x4f9a6au);
void grass(const Pen& pen, Vec2 from, Vec2 to, float high, Paint color); // blades side by side
void tuft(const Pen& pen, Vec2 at, float high, Paint color);             // three of them, alone on a meadow
void floor(const Pen& pen, float back, float front, Paint color);        // flagstones that run to one point

struct Glow {
    Vec2 at;
    float r = 0;
    Paint color = none;
};
void bricks(const Pen& pen, Vec2 low, Vec2 high, Paint color, const Glow& light = {});
// Wood with its grain, each board so wide.
void boards(const Pen& pen, Vec2 low, Vec2 high, float each, Paint color, unsigned seed);

// A broad step on which people stand, or a flight of many. x: half its width, y: where it lies, at its back and at the
// foot of its front, whose middle comes a little nearer. The front is rise high. With a carpet the edges are golden.
void steps(const Pen& pen, Vec2 back, Vec2 front, float rise, Paint color, Paint carpet = none, int many = 1);

// --- light ---

void rays(const Pen& pen, Vec2 at, float r, int count, Paint color); // brightest at their origin
enum Fire { Lamp, Torch, Candle };
void flame(const Pen& pen, Vec2 at, float size, Fire fire);
void pool(const Pen& pen, Vec2 at, float w, Paint color); // under somebody's feet: light, or a shadow if it is dark
// Falls on a place that is w wide. above: how bright it is where it begins; 0: nobody sees from where it comes.
void cone(const Pen& pen, Vec2 from, Vec2 to, float w, Paint color = 0xffe6a0u, float above = .12f);
void wave(const Pen& pen, Vec2 at, float r, Paint color = 0xfff0c0u,
    float flat = .3f); // runs over the ground; 1: stands
// Both, behind a figure that is half as wide. Large ones want thinner lines.
void wings(const Pen& pen, Vec2 at, float size, Paint color = 0xffcc60u, float line = .55f);

// --- things ---

enum Sign { Plain, Star, Sun, Moon, Flame, Crown };
void sign(const Pen& pen, Vec2 at, float r, Sign sign, Paint color = ink::gold);
enum End { Straight, Pointed, Split };
void banner(const Pen& pen, Vec2 at, float w, float h, Paint color, Sign sign = Plain,
    End end = Pointed);                                              // hangs from at
void dais(const Pen& pen, Vec2 at, float w, int steps, Paint color); // at: where one stands on it
void shield(const Pen& pen, Vec2 at, float size, Paint color, Sign sign = Plain);
void crystal(const Pen& pen, Vec2 at, float size, Paint color);
void sword(const Pen& pen, Vec2 at, float size, float turn = 0, Paint all = none); // all: its shape in one colour
enum Lid { Shut, Full, Empty };
void chest(const Pen& pen, Vec2 at, float size, Paint color, Lid lid = Shut);
void castle(const Pen& pen, Vec2 at, float size, Paint color, unsigned seed); // far away; its walls go on below at

void coin(const Pen& pen, float r, Luck& next); // around 0, 0, lying as it fell
// Many pieces that are r large in every direction, on a mound with its foot at at; size: half its width, and its
// height.
using Piece = void (*)(const Pen& pen, float r, Luck& next);
void heap(const Pen& pen, Vec2 at, Vec2 size, float r, unsigned seed, Piece piece = coin);

// --- where people come together ---

// People side by side, high units tall and seen from afar. cloth: all wear it, in several tones; none: what they like.
void crowd(const Pen& pen, Vec2 from, Vec2 to, float high, int many, unsigned seed, Paint cloth = none);
void shelf(const Pen& pen, Vec2 from, float w, unsigned seed); // from: its left end; jars, bread and books stand on it
// Hangs from at and is drawn aside to the left; with a w below 0 to the right.
void curtain(const Pen& pen, Vec2 at, float w, float h, Paint color);
void awning(const Pen& pen, Vec2 low, Vec2 high, int strips, Paint color);      // striped, with a round hem
void stall(const Pen& pen, Vec2 at, float size, Paint color, bool open = true); // below an awning; shut, it is dark
void lantern(const Pen& pen, Vec2 at, float size, Paint light = 0xffb850u);     // hangs from at
void garland(const Pen& pen, Vec2 from, Vec2 to, float sag, Paint color, Paint other = 0xfff4dcu); // of small flags

// Any other kind, within a scene: an icon 100 large, a house 112 wide on its foot, a tile 150 wide.
void thing(const Thing& scene, const Pen& pen, std::string_view kind, Vec2 at, float scale, Paint color,
    unsigned seed = 7);

// --- blows ---

void hit(const Pen& pen, Vec2 at, float size, Paint color = 0xffc048u);
void dust(const Pen& pen, Vec2 at, float size, Paint color = 0xe8dcd4u);
// Of a leap or a cut: it starts as nothing and is w wide where it ends.
void way(const Pen& pen, Vec2 from, Vec2 over, Vec2 to, float w, Paint color);
} // namespace kit
