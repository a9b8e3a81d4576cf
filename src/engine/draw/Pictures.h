// The pictures that were painted so far, each for one size and colour. Those that nobody has seen for a while are
// given back when there are many.
#pragma once
#include "engine/draw/Painters.h"
#include "engine/draw/Screen.h"
#include <string>
#include <unordered_map>

struct Shot {
    SDL_Texture* picture = nullptr;
    int w = 0, h = 0;
    int wide = 0, high = 0, x = 0, y = 0; // of the whole; where this part of it began, as empty margins are cut off
    bool plain = false;                   // no picture: one colour
    Box solid;                            // where nothing shines through
    float advance = 0;                    // of a letter: where the next one stands
    double came = -1;                     // when it came too late for its page, so that it fades in
    unsigned used = 0;
};

class Pictures {
public:
    explicit Pictures(Screen& screen) : screen_(screen) {}
    ~Pictures();
    Pictures(const Pictures&) = delete;

    Shot* find(const std::string& key);
    Shot& add(const std::string& key, const Painted& painted);
    void frame(); // the prints of the last frame are on the screen
    size_t bytes() const { return bytes_; }

private:
    void forget(unsigned age);
    Screen& screen_;
    std::unordered_map<std::string, Shot> all_;
    size_t bytes_ = 0, limit_ = 0;
    unsigned frame_ = 0;
};
