// What the painters of people and monsters share. Bodies look to the left and stand on 0, 0; a person is 100 high.
#pragma once
#include "engine/paint/pen.h"
#include "engine/paint/people/figure.h"
#include <span>

enum class Eyes { Open, Closed, Pressed, Laughing, Winking };
// OneFree: the shield is put away. Free: the weapon too, but a tool stays in the hand. Empty: nothing does.
enum class Hands { Armed, OneFree, Free, Empty };

struct Pose { // degrees and units. Arms: 0 hangs, 90 points forward, 180 up; the front one holds the weapon
    float lean = 0, head = 0, drop = 0, step = 0, front = 42, back = -14, weapon = 18, sway = 0, power = 0, trail = 0;
    float legs[2] = {0, 0}, lift[2] = {0, 0}, elbows[2] = {34, 22}; // of the front arm and the other one
    float toes = 0;                                                 // how far they point down
    Vec2 at;                                                        // of the whole figure, which leaps
    float turn = 0;                                                 // or lies
    Eyes eyes = Eyes::Open;
    Hands hands = Hands::Armed;
    float gold = 0;                                  // up to this share of its height it is a golden statue
    bool seated = false, bare = false, gown = false; // bare: without a hat; gown: as one goes to bed
};
Pose poseOf(const Figure& f, std::string_view action, int frame);

// What somebody is like, and how that is seen.
enum class Mouth { Smile, Grin, Smirk, Small, Firm, Calm };
enum class OtherHand { Hangs, OnHip, AtChin, AtHeart };
enum class Stance { Ready, Planted, Salute, Low }; // where a weapon is held while nothing happens
enum class Habit { Laughs, Raises, Beams, Hides, Breathes, Winks, Taps, Flicks, Ponders }; // raises what is held
struct Nature {
    std::string_view name;
    float wide, high; // of the eyes, 1 is usual
    float slant;      // their outer ends are that many degrees higher
    float lid;        // covers this share of them
    float frown;      // how much lower the brows are at the nose
    Mouth mouth;
    Stance stance;
    OtherHand hand;
    Habit habit;       // now and then
    float apart, tilt; // feet; head, in degrees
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
    bool lady, bust = false;                         // bust: a portrait, nothing in the hands
    bool near() const { return pen.unit() >= 1.5f; } // a person 150 high shows seams and stitches
    unsigned pick(int shift, unsigned n) const { return (f.seed >> shift & 0xff) % n; }
};

// as arms point
inline Vec2 along(float angle, float far) { return {-std::sin(angle / 57.3f) * far, -std::cos(angle / 57.3f) * far}; }

// A figure of one kind, and what its portrait shows: the place in the middle and how wide the view is.
struct Being {
    std::string_view kind;
    void (*draw)(const Body&);
    float x, y, wide;
    float top;          // how high the head reaches
    bool armed = false; // holds a weapon
};
std::span<const Being> people();
bool isPerson(const Figure& f); // and not put together in another way
std::span<const Being> monsters();

void face(const Pen& head, const Body& a);
void weapon(const Pen& hand, const Body& a); // or its tool
void tool(const Pen& hand, const Body& a);
// What its office gives it, if anything, on a head whose forehead is so wide. top: the middle of its upper edge
void headwear(const Pen& head, const Body& a, Vec2 top, float wide);
