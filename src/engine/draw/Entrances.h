// How windows come in and go on the screen. Only their pictures move: for the program a window is there, or gone, at
// once. Small ones grow, tall ones rise; what goes fades, and scenes melt into each other. A window that moves by
// itself when it is first seen keeps its own entrance.
#pragma once
#include "engine/tree/Node.h"
#include <algorithm>

class Process;

class Entrances {
public:
    explicit Entrances(Process& process) : process_(process) {}
    static constexpr float shade = .62f; // how dark it is under the topmost window

    // The next frame shows these pages, from the lowest to the highest. True when something has gone: then the frame
    // before it is to be kept, and fades over what is new. While nobody watches all is at rest.
    bool begin(const std::vector<Node*>& pages, bool lively);
    void seen(const Node& page);      // it is in this frame: it was not when its pictures were still to come
    void hold() { gone_ -= passed_; } // the last frame stays in place of this one
    float before() const { return std::max(0.f, 1 - float(gone_ / fades_)); } // how much of that is still seen

    struct Look { // of a page in this frame
        float alpha = 1, zoom = 1;
        Vec2 slide;
        float shade = Entrances::shade; // that it lays over what is below it
        bool covered = false;           // by the shade of another
    };
    Look of(const Node& page) const;

    // Whether a finger may touch the page: it was seen, and long enough if it came by itself.
    bool ready(const Node& page) const;
    static bool isWindow(const Node& page); // it darkens what lies below

private:
    struct Shown {
        Ref<Node> page;
        bool window, own, byTap;
        double time = 0; // since its first frame
        bool seen = false;
        Look look = {};
    };
    Process& process_;
    std::vector<Shown> shown_, next_; // next_: only while a frame begins; both keep their room
    Ref<Node> scene_;
    double last_ = 0;             // real time of the frame before
    double passed_ = 0;           // since then
    double gone_ = 1, fades_ = 1; // seconds since something has gone, and how long that is seen
};
