// A finished picture as plain pixels, and areas of pixels, y downwards.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class Picture;
struct SDL_Surface;

struct Box {
    int x = 0, y = 0, w = 0, h = 0;
    bool operator==(const Box&) const = default;
    Box within(const Box& o) const; // the common area; w is 0 if there is none
    Box with(const Box& o) const;   // the smallest area that contains both
    bool holds(const Box& o) const { return o.x >= x && o.y >= y && o.x + o.w <= x + w && o.y + o.h <= y + h; }
    int area() const { return w * h; }
};

// Leaves new memory unset, as it will be painted over.
struct Unfilled : std::allocator<uint32_t> {
    template <class> struct rebind {
        using other = Unfilled;
    };
    void construct(uint32_t*) {}
    void construct(uint32_t* at, uint32_t color) { *at = color; }
};

struct Pixels {
    using Colors = std::vector<uint32_t, Unfilled>;
    int w = 0, h = 0;
    Colors argb; // line by line from the top, 0xAARRGGBB, straight alpha
    uint32_t& at(int x, int y) { return argb[size_t(y) * size_t(w) + size_t(x)]; }
    uint32_t at(int x, int y) const { return argb[size_t(y) * size_t(w) + size_t(x)]; }

    Pixels() = default;
    Pixels(int w, int h) : w(w), h(h), argb(roomFor(w, h), 0u) {} // fully transparent
    static Pixels unfilled(int w, int h);                         // contents are undefined; paint all of it
    explicit Pixels(const Picture& painted);
    static uint32_t pack(const struct Paint& color);
    static size_t roomFor(int w, int h); // throws if it is larger than any window

    Box solid() const;                          // the largest fully opaque area
    void drain();                               // removes the colours
    void mirror();                              // left and right
    void stretch(int width);                    // repeats the middle column
    void enlarge(int width, int height);        // smoothly
    void crop(int& x, int& y);                  // removes transparent margins; x, y: where the rest began
    Pixels spread(int width, int height) const; // continues it on all sides with calm surroundings
    SDL_Surface* surface();                     // uses the same memory; free it after use
    bool save(const std::string& png);
};
