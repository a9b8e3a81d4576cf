// How windows appear and vanish on the screen. Only their pictures move: for the program a window is there or gone at
// once. Small windows grow, high ones rise, closed ones fade, and scenes blend into each other. A window that moves by
// itself when it opens keeps its own entrance.
#pragma once
#include "engine/tree/Node.h"
#include <algorithm>

class Process;

class Entrances {
public:
    explicit Entrances(Process& process) : process_(process) {}
    static constexpr float shade = .62f; // how dark it is below the topmost window

    // Starts a frame with these pages, the lowest first. True if a page has gone: the last frame must then be kept, and
    // fades over the new one. Not lively: without any movement.
    bool begin(const std::vector<Node*>& pages, bool lively);
    void seen(const Node& page);      // The page is part of this frame, so its entrance may begin.
    void hold() { gone_ -= passed_; } // the last frame stays visible instead of this one
    float before() const { return std::max(0.f, 1 - float(gone_ / fades_)); } // how visible the old frame is

    struct Look { // how a page is drawn in this frame
        float alpha = 1, zoom = 1;
        Vec2 slide;
        float shade = Entrances::shade; // how dark the page makes everything below it
        bool covered = false;           // it lies in the shade of another page
    };
    Look of(const Node& page) const;

    // Whether touches count on this page: the player has seen it, a window for long enough, and no window has just
    // closed by itself, which the finger may have been about to touch.
    bool ready(const Node& page) const;
    static bool isWindow(const Node& page); // it darkens what is below it

private:
    struct Shown {
        Ref<Node> page;
        bool window, own;
        double time = 0; // since it was first drawn
        bool seen = false;
        double since = 1e9; // the real time from which on the player could see it
        Look look = {};
    };
    Process& process_;
    std::vector<Shown> shown_, next_; // next_ is used only while a frame begins; both keep their memory
    Ref<Node> scene_;
    double last_ = 0;             // real time of the last frame
    double passed_ = 0;           // what this frame has added to gone_
    double gone_ = 1, fades_ = 1; // seconds since a page has gone, and how long its picture fades
    double alone_ = -1;           // real time when a window closed without a tap
};
