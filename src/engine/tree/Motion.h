// Motions of nodes. A tween belongs to its node, one of each kind, and is restarted rather than piled up; a move
// is thrown in on top, starts from what it finds, and several can wait on one node.
#pragma once
#include "engine/tree/Node.h"

enum class Motion { Place, Shift, Scale, Alpha, Fade, Turn, Press, Tint, Flash, Silhouette };
enum class Ease { Linear, In, Out, InOut, OutBack }; // OutBack overshoots a little before it rests
enum class Play { Once, Loop, PingPong };

// x, y of a place or scale; x alone for alpha, fade, turn, press and flash; for a tint and a silhouette x, y, z, w are
// red, green, blue, alpha.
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

// Its start value holds from the first moment, also during the delay. It pauses while its node is hidden.
struct Tween {
    Motion kind = Motion::Place;
    Amount from, to;
    float delay = 0, length = 0;
    double time = 0;
    Ease ease = Ease::Out;
    Play play = Play::Once;
    bool realTime = false, running = false, listed = false; // listed: by the process, which looks after it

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
    Tween& then(Handler<> end) { // added, runs once
        ends.push_back(std::move(end));
        return *this;
    }
    Tween& only(Handler<> end) { // replaces the others
        ends.clear();
        return then(std::move(end));
    }
    std::vector<Handler<>> ends;
    void stop() { // stays where it is; its ends never run
        running = false;
        ends.clear();
    }
    void show(Node& n) const;
    bool run(Node& n, double seconds); // true when it is over
};
