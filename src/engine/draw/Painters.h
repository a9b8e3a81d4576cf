// Threads that paint, so that no frame waits for it. What they are given holds all it needs: they touch nothing else of
// the program. Small pictures go first; whoever asked takes them when they are finished.
#pragma once
#include "engine/draw/Pixels.h"
#include "engine/tree/Node.h"
#include <chrono>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>

// What no screen does by itself.
struct Finish {
    bool white = false; // nothing remains but its shape
    Outline outline = Outline::Box;
    Box frame; // of the outline
    bool operator==(const Finish&) const = default;
    bool plain() const { return !white && outline == Outline::Box; }
    void on(Pixels& p, int x, int y) const; // x, y: where it lies
};

// A finished picture, without its empty margins.
struct Painted {
    Painted(Pixels all = {});
    Pixels pixels;
    int wide = 0, high = 0, x = 0, y = 0; // of the whole; where this began in it
    Box solid;                            // where nothing shines through
    std::string file, why;                // a picture file that could not be read, or (without a file) what was thrown
    int settled = 0;                      // not 0: what a picture looks like where it is
    std::string key;                      // under which it was asked for
};

class Painters {
public:
    using How = std::function<Painted()>;
    ~Painters(); // waits for what was begun; the rest is dropped
    // What is thrown on the way costs that picture only: it is empty, and says why.
    static Painted paint(const How& how);
    void ask(std::string key, int area, How how);
    std::vector<Painted> take(size_t most = SIZE_MAX); // those that were finished first
    // Waits so long for at least one.
    std::vector<Painted> takeWithin(std::chrono::milliseconds patience, size_t most = SIZE_MAX);
    void forget(); // of what was asked before this nothing comes any more

private:
    struct Order {
        std::string key;
        int area;
        How how;
    };
    void work();
    std::mutex lock_;
    std::condition_variable asked_, done_;
    std::vector<Order> orders_; // the largest first
    std::vector<Painted> finished_;
    std::vector<std::thread> threads_;
    unsigned batch_ = 0;
    bool ending_ = false;
};
