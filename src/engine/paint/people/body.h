// Shared by the painters of people and monsters. Figures look to the left and stand on 0, 0; a person is 100 high.
#pragma once
#include "engine/paint/pen.h"
#include "engine/paint/people/figure.h"
#include <span>

enum class Eyes { Open, Closed, Pressed, Laughing, Winking };
// OneFree: without the shield. Free: without the weapon, but with a tool. Empty: nothing in the hands.
enum class Hands { Armed, OneFree, Free, Empty };

struct Pose { // Angles in degrees. Arms: 0 hangs down, 90 points forward, 180 up. The front arm holds the weapon.
    float lean = 0, head = 0, drop = 0, step = 0, front = 42, back = -14, weapon = 18, sway = 0, power = 0, trail = 0;
    float legs[2] = {0, 0}, lift[2] = {0, 0}, elbows[2] = {34, 22}; // elbows: of the front arm, then of the other
    float toes = 0;                                                 // how far the toes point down
    Vec2 at;                                                        // offset of the whole figure, as in a leap
    float turn = 0;                                                 // turn of the whole figure, as when it lies
    Eyes eyes = Eyes::Open;
    Hands hands = Hands::Armed;
    float gold = 0;                                  // the lower part that is a golden statue, from 0 to 1
    bool seated = false, bare = false, gown = false; // bare: without a hat; gown: dressed for the night
};
Pose poseOf(const Figure& f, std::string_view action, int frame);

// The character of a person, and how it is shown.
enum class Mouth { Smile, Grin, Smirk, Small, Firm, Calm };
enum class OtherHand { Hangs, OnHip, AtChin, AtHeart };
enum class Stance { Ready, Planted, Salute, Low }; // how the weapon is held at rest
enum class Habit { Laughs, Raises, Beams, Hides, Breathes, Winks, Taps, Flicks, Ponders }; // done now and then
struct Nature {
    std::string_view name;
    float wide, high; // size of the eyes; 1 is usual
    float slant;      // degrees by which the outer ends of the eyes are higher
    float lid;        // the part of the eyes that is covered by the lids
    float frown;      // how much lower the inner ends of the brows are
    Mouth mouth;
    Stance stance;
    OtherHand hand;
    Habit habit;
    float apart, tilt; // distance of the feet; turn of the head in degrees
    bool glasses = false;
};
const Nature& natureOf(const Figure& f);

struct Cloth {
    Paint main, second, trim;
};

struct Body {
    Pen pen;
    const Figure& f;
    const Pose& p;
    Cloth d;
    Paint skin, hair, iris;
    bool lady, bust = false;                         // bust: only a portrait, with nothing in the hands
    bool near() const { return pen.unit() >= 1.5f; } // large enough to show seams and stitches
    unsigned pick(int shift, unsigned n) const { return (f.seed >> shift & 0xff) % n; }
};

// From a shoulder to the end of an arm at this angle.
inline Vec2 along(float angle, float far) { return {-std::sin(angle / 57.3f) * far, -std::cos(angle / 57.3f) * far}; }

// A kind of figure. x, y, wide: middle and width of the part shown in its portrait.
struct Being {
    std::string_view kind;
    void (*draw)(const Body&);
    float x, y, wide;
    float top;          // height of the head
    bool armed = false; // it holds a weapon
};
std::span<const Being> people();
bool isPerson(const Figure& f); // false: it is built in another way
std::span<const Being> monsters();

void face(const Pen& head, const Body& a);
void weapon(const Pen& hand, const Body& a); // also draws a tool, if it has one
void tool(const Pen& hand, const Body& a);
// The crown or wreath of an office, if any. wide: width of the forehead; top: middle of its upper edge.
void headwear(const Pen& head, const Body& a, Vec2 top, float wide);
