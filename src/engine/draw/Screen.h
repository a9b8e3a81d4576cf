// Where frames are drawn: a window, or only memory. It gets the list of all prints of a frame and redraws only what
// differs from the last frame.
#pragma once
#include "engine/draw/Pixels.h"
#include "engine/tree/Base.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Window;

// A picture at a place on the screen. It must exist until a later frame was shown without it.
struct Print {
    SDL_Texture* picture = nullptr; // null: only the tint
    Box from, to, clip;             // clip: within the screen
    Box solid;                      // fully opaque area of the picture
    Color tint;
    float turn = 0; // degrees, clockwise
    Vec2 pivot;     // relative to the corner of "to"
    bool upsideDown = false;
    bool light = false; // adds its light to what is below
    bool dims = false;  // colours what is below with the tint, like a lamp
    Box touches, hides; // areas on the screen, set by put()
    bool operator==(const Print&) const = default;
};

// A print copied from the screen. Making a picture of it is slow, but can be done on any thread.
struct Cutting {
    Pixels seen, onWhite; // onWhite is used only if the print had to be drawn on a background
    Color tint;
    Pixels picture() &&;
};

class Screen {
public:
    Screen(int width, int height);       // draws into memory
    explicit Screen(SDL_Window* window); // throws std::runtime_error
    ~Screen();
    Screen(const Screen&) = delete;
    Box all() const { return all_; } // in pixels, which can be smaller than the units of the window
    void resize();                   // adapts to the size of the window

    SDL_Texture* load(const Pixels& p, const Box& solid); // solid: its fully opaque area
    void put(Print p);
    size_t prints() const { return now_.size(); } // in this frame so far
    void drop(size_t from) { now_.resize(from); } // removes the later ones
    void keep();                                  // keeps the visible frame for putKept()
    void putKept(float alpha);                    // the kept frame, above everything put so far
    bool show();                                  // false: nothing has changed
    bool keeps() const { return keeps_; }         // draws on the processor: faded, scaled or turned pictures are slow
    static Box around(const Print& p);            // the area that it would touch without its clip
    Cutting cut(Print p, const Box& area);        // how this print alone looks there
    void spoil() { spoilt_ = true; }              // the contents of the screen are lost
    Pixels pixels();                              // the last frame

private:
    void compare();
    void change(const std::vector<Print>& frame, size_t print);
    void change(Box area);
    void widen();
    void draw(const Box& area);
    void draw(const Print& p, const Box& seen);
    void copy(const Print& p, const Box& area, bool mixed);
    SDL_Renderer* renderer(); // made on first use
    SDL_Surface* memory_ = nullptr;
    SDL_Renderer* out_ = nullptr;
    SDL_Texture* kept_ = nullptr;
    bool keeps_ = true; // old contents stay, so that only parts must be redrawn
    bool spoilt_ = true;
    Box all_;
    std::vector<Print> now_, before_;
    std::vector<Box> changed_;
};
