// The pictures painted so far, each for one size and colour. When there are too many, those not used for a while are
// removed.
#pragma once
#include "engine/draw/Painters.h"
#include "engine/draw/Screen.h"
#include <string>
#include <unordered_map>

// A way in which a picture was drawn lately. If it stays the same, the result is kept as a picture too.
struct Settled {
    Print as; // place is ignored
    Finish finish;
    double since = 0;
    unsigned used = 0;
    int number = 0; // given when its picture is asked for; 0: not yet
    SDL_Texture* picture = nullptr;
    Box to;    // relative to the place of the print
    Box solid; // fully opaque area
};

struct Shot {
    SDL_Texture* picture = nullptr;
    int w = 0, h = 0;
    int wide = 0, high = 0, x = 0, y = 0; // size of the whole, and where this part begins, as empty margins are cut off
    bool plain = false;                   // an area of one colour, without a picture
    Box solid;                            // fully opaque area
    float advance = 0;                    // for a letter: distance to the next one
    double came = -1;                     // when it was finished, if too late for its page; it then fades in
    unsigned used = 0;
    std::vector<Settled> shown;
};

class Pictures {
public:
    Pictures(Screen& screen, Painters* painters) : screen_(screen), painters_(painters) {} // null: paint at once
    ~Pictures();
    Pictures(const Pictures&) = delete;

    Shot* find(const std::string& key);
    Shot& add(const std::string& key, const Painted& painted);
    // Drawing a faded or coloured picture on the processor takes 2.5 times as long, a turned one up to 10 times. So if
    // a print stays the same, it is replaced by a plain picture of its result.
    void settle(Shot& s, Print& p, double now, Finish finish = {});
    void settled(const Painted& p);
    void frame(); // call it when a frame was shown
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
    int room_ = 1 << 24; // pixels that may still be stored as settled pictures in this frame
    int number_ = 0;
};
