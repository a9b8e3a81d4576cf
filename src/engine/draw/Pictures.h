// The pictures that were painted so far, each for one size and colour. Those that nobody has seen for a while are
// given back when there are many.
#pragma once
#include "engine/draw/Painters.h"
#include "engine/draw/Screen.h"
#include <string>
#include <unordered_map>

// How a picture was drawn lately. When that stands still, what it looks like is kept, too.
struct Settled {
    Print as; // in whatever place
    Finish finish;
    double since = 0;
    unsigned used = 0;
    int number = 0; // under which it is being painted
    SDL_Texture* picture = nullptr;
    Box to;    // from the place of the print
    Box solid; // where nothing shines through
};

struct Shot {
    SDL_Texture* picture = nullptr;
    int w = 0, h = 0;
    int wide = 0, high = 0, x = 0, y = 0; // of the whole; where this part of it began, as empty margins are cut off
    bool plain = false;                   // no picture: one colour
    Box solid;                            // where nothing shines through
    float advance = 0;                    // of a letter: where the next one stands
    double came = -1;                     // when it came too late for its page, so that it fades in
    unsigned used = 0;
    std::vector<Settled> shown;
};

class Pictures {
public:
    Pictures(Screen& screen, Painters* painters) : screen_(screen), painters_(painters) {} // null: nobody waits
    ~Pictures();
    Pictures(const Pictures&) = delete;

    Shot* find(const std::string& key);
    Shot& add(const std::string& key, const Painted& painted);
    // The processor takes 2.5 times as long for a picture that is faded or coloured, up to 10 times for one that is
    // turned. As soon as it stands still this print becomes a plain one.
    void settle(Shot& s, Print& p, double now, Finish finish = {});
    void settled(const Painted& p);
    void frame(); // the prints of the last frame are on the screen
    size_t bytes() const { return bytes_; }

private:
    void forget(unsigned age);
    void forget(Shot& s, unsigned age);
    void drop(SDL_Texture* picture, int w, int h);
    void keep(Settled& to);
    Screen& screen_;
    Painters* painters_;
    std::unordered_map<std::string, Shot> all_;
    size_t bytes_ = 0, limit_ = 0;
    unsigned frame_ = 0;
    int room_ = 1 << 24; // pixels that may still be kept as shown in this frame
    int number_ = 0;
};
