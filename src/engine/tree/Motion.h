// Motions of nodes. A node has at most one tween of each kind; starting it again replaces the old one, but not its
// handlers. For several that follow one another there is Moves (core/panels/Moves.h).
#pragma once
#include "engine/tree/Node.h"

enum class Motion { Place, Shift, Scale, Alpha, Fade, Turn, Press, Tint, Flash, Silhouette };
enum class Ease { Linear, In, Out, InOut, OutBack }; // OutBack goes a little too far and comes back
enum class Play { Once, Loop, PingPong };

// The value of a motion. Places, shifts and scales use x and y; alpha, fade, turn, press and flash use x; tints and
// silhouettes use x, y, z, w for red, green, blue, alpha.
struct Amount {
    float x = 0, y = 0, z = 0, w = 0;
    Amount(float x = 0, float y = 0, float z = 0, float w = 0) : x(x), y(y), z(z), w(w) {}
    Amount(Vec2 v) : x(v.x), y(v.y) {}
    Amount(Color c) : x(c.r), y(c.g), z(c.b), w(c.a) {}
    static Amount mix(Amount a, Amount b, float t) {
        if (t == 1) return b;
        return {a.x + (b.x - a.x) * t, a.y + (b.y - a.y) * t, a.z + (b.z - a.z) * t, a.w + (b.w - a.w) * t};
    }
};

float eased(Ease how, float part);
Amount amountOf(const Node& n, Motion what);
void setAmount(Node& n, Motion what, Amount to);

// The start value is set at once, also if there is a delay. The tween pauses while its node is hidden.
struct Tween {
    Motion kind = Motion::Place;
    Amount from, to;
    float delay = 0, length = 0;
    double time = 0;
    Ease ease = Ease::Out;
    Play play = Play::Once;
    bool realTime = false, running = false, listed = false; // listed: the process runs it

    Tween& with(Ease e) {
        ease = e;
        return *this;
    }
    Tween& looping(Play p) {
        play = p;
        return *this;
    }
    Tween& inRealTime() {
        realTime = true;
        return *this;
    }
    Tween& then(Handler<> end) { // adds a handler; it runs once
        ends.push_back(std::move(end));
        return *this;
    }
    Tween& only(Handler<> end) { // replaces all other handlers
        ends.clear();
        return then(std::move(end));
    }
    std::vector<Handler<>> ends;
    void stop() { // the value stays as it is, and no handler runs
        running = false;
        ends.clear();
    }
    void show(Node& n) const;
    bool run(Node& n, double seconds); // returns true when the tween is over
};
