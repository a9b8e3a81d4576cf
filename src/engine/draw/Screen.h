// Where frames are drawn: a window, or only memory. It takes the list of all prints that a frame consists of and
// draws what differs from the frame before; when nothing does, it draws nothing.
#pragma once
#include "engine/draw/Pixels.h"
#include "engine/tree/Base.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Window;

// A picture on the screen. It must live until a later frame was shown without it.
struct Print {
    SDL_Texture* picture = nullptr; // null: the tint alone
    Box from, to, clip;             // clip: within the screen
    Box solid;                      // where nothing shines through the picture
    Color tint;
    float turn = 0; // degrees with the clock
    Vec2 pivot;     // from the corner of to
    bool upsideDown = false;
    bool light = false; // adds up with what is there
    bool dims = false;  // what is there is seen in the light of the tint
    Box touches, hides; // on the screen; found when it is put there
    bool operator==(const Print&) const = default;
};

// A print taken from the screen. To make a picture of it takes longer, but needs the screen no more.
struct Cutting {
    Pixels seen, onWhite; // the latter when it had to be drawn on something
    Color tint;
    Pixels picture() &&;
};

class Screen {
public:
    Screen(int width, int height);       // in memory
    explicit Screen(SDL_Window* window); // throws std::runtime_error
    ~Screen();
    Screen(const Screen&) = delete;
    Box all() const { return all_; } // in pixels, which on some displays are smaller than those of the window
    void resize();                   // looks at the window again

    SDL_Texture* load(const Pixels& p);
    void put(Print p);
    size_t prints() const { return now_.size(); } // so far
    void drop(size_t from) { now_.resize(from); } // takes the later ones back
    void keep();                                  // the frame that is seen now
    void putKept(float alpha);                    // over all that was put
    bool show();                                  // false: all is as before
    bool keeps() const { return keeps_; }         // the processor draws: what is faded, scaled or turned costs a lot
    static Box around(const Print& p);            // all that it would touch without its clip
    Cutting cut(Print p, const Box& area);        // what it shows there by itself
    void spoil() { spoilt_ = true; }              // what was drawn is lost
    Pixels pixels();                              // of the last frame

private:
    void compare();
    void change(const std::vector<Print>& frame, size_t print);
    void change(Box area);
    void widen();
    void draw(const Box& area);
    void draw(const Print& p, const Box& seen);
    void copy(const Print& p, const Box& area, bool mixed);
    SDL_Renderer* renderer(); // made when first needed
    SDL_Surface* memory_ = nullptr;
    SDL_Renderer* out_ = nullptr;
    SDL_Texture* kept_ = nullptr;
    bool keeps_ = true; // what was drawn stays, so that parts of it can be drawn anew
    bool spoilt_ = true;
    Box all_;
    std::vector<Print> now_, before_;
    std::vector<Box> changed_;
};
