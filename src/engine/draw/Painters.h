// Threads that paint pictures, so that no frame has to wait. A task contains all data it needs and touches nothing
// else. Small pictures are painted first. The caller fetches the finished ones.
#pragma once
#include "engine/draw/Pixels.h"
#include "engine/tree/Node.h"
#include <chrono>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>

// Effects that the screen itself cannot draw.
struct Finish {
    bool white = false; // only its shape remains, in white
    Outline outline = Outline::Box;
    Box frame; // area of the outline
    bool operator==(const Finish&) const = default;
    bool plain() const { return !white && outline == Outline::Box; }
    void on(Pixels& p, int x, int y) const; // x, y: place of these pixels
};

// A finished picture without its empty margins.
struct Painted {
    Painted(Pixels all = {});
    Pixels pixels;
    int wide = 0, high = 0, x = 0, y = 0; // size of the whole picture, and where this part begins in it
    Box solid;                            // fully opaque area
    std::string file, why;                // error: of a picture file, or (file is empty) thrown while painting
    int settled = 0;                      // not 0: number of the Settled whose look on the screen this is
    std::string key;                      // for which it was asked
};

class Painters {
public:
    using How = std::function<Painted()>;
    ~Painters(); // finishes the pictures being painted; the rest is dropped
    // Exceptions are caught: the picture is then empty and contains the reason.
    static Painted paint(const How& how);
    void ask(std::string key, int area, How how);
    std::vector<Painted> take(size_t most = SIZE_MAX); // the first that were finished
    // Waits for at least one, but no longer than this.
    std::vector<Painted> takeWithin(std::chrono::milliseconds patience, size_t most = SIZE_MAX);
    void forget(); // drops everything that was asked for so far

private:
    struct Order {
        std::string key;
        int area;
        How how;
    };
    void work();
    std::mutex lock_;
    std::condition_variable asked_, done_;
    std::vector<Order> orders_; // sorted by size, the largest first
    std::vector<Painted> finished_;
    std::vector<std::thread> threads_;
    unsigned batch_ = 0;
    bool ending_ = false;
};
