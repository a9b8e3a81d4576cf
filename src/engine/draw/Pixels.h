// A finished picture: nothing but its pixels. And areas of them, y downwards.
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
    Box within(const Box& o) const; // what both share; when that is nothing, w is 0
    Box with(const Box& o) const;   // the smallest one around both
    bool holds(const Box& o) const { return o.x >= x && o.y >= y && o.x + o.w <= x + w && o.y + o.h <= y + h; }
    int area() const { return w * h; }
};

// Memory that nobody clears before it is painted over.
struct Unfilled : std::allocator<uint32_t> {
    template <class> struct rebind { using other = Unfilled; };
    void construct(uint32_t*) {}
    void construct(uint32_t* at, uint32_t color) { *at = color; }
};

struct Pixels {
    using Colors = std::vector<uint32_t, Unfilled>;
    int w = 0, h = 0;
    Colors argb; // in lines from the top, 0xAARRGGBB, straight alpha
    uint32_t& at(int x, int y) { return argb[size_t(y) * size_t(w) + size_t(x)]; }
    uint32_t at(int x, int y) const { return argb[size_t(y) * size_t(w) + size_t(x)]; }

    Pixels() = default;
    Pixels(int w, int h) : w(w), h(h), argb(roomFor(w, h), 0u) {} // nothing is seen
    static Pixels unfilled(int w, int h);                         // for whoever paints all of it
    explicit Pixels(const Picture& painted);
    static uint32_t pack(const struct Paint& color);
    static size_t roomFor(int w, int h); // throws when that is more than any window shows

    Box solid() const;                          // the largest area through which nothing shines
    void drain();                               // takes the colour out
    void mirror();                              // left and right change places
    void stretch(int width);                    // by repeating the middle column
    void enlarge(int width, int height);        // softly
    void crop(int& x, int& y);                  // to what is seen; x, y: where that began
    Pixels spread(int width, int height) const; // in the middle of a larger picture that calmly goes on to the edges
    SDL_Surface* surface();                     // over these same pixels; to be freed
    bool save(const std::string& png);
};
