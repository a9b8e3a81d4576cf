#include "hub/town/TownStreet.h"
#include "engine/Process.h"
#include "pieces/people/BaseAvatar.h"

// Stands or walks a little, and sometimes shows a feeling.
class TownFigure : public BaseAvatar {
public:
    void live(const std::string& who, Vec2 home, float high, float reach); // reach: how far it walks to each side

private:
    void next();
    void stroll();
    void feel();
    Vec2 home_;
    float reach_ = 0;
};

// --- a single figure ---

void TownFigure::live(const std::string& who, Vec2 home, float high, float reach) {
    standAt(home, high);
    home_ = node().rest();
    reach_ = reach;
    changeDirect = process().chance.between(-1, 0) ? Right : Left;
    show(who);
    invoke(process().chance.part() * 4, &TownFigure::next);
}

void TownFigure::next() {
    int wish = process().chance.between(0, 9);
    if (wish < 5)
        stroll();
    else if (wish < 7)
        feel();
    else
        invoke(2 + process().chance.part() * 3, &TownFigure::next);
}

void TownFigure::stroll() {
    float x = home_.x + (process().chance.part() * 2 - 1) * reach_, way = x - node().rest().x;
    changeDirect = way < 0 ? Left : Right;
    showMoveTo({x, home_.y}, {this, [this] { invoke(1 + process().chance.part() * 4, &TownFigure::next); }},
        std::abs(way) / 38 + .1f);
}

void TownFigure::feel() {
    static constexpr Face feelings[] = {Love, Music, Exclamationmark, Bulb, zzz, dian};
    showEmotion(process().chance.of(feelings));
    invoke(2.5f, &TownFigure::next);
}

// --- the whole street ---

void TownStreet::onCreate() {
    static constexpr struct {
        const char* who;
        Vec2 home;
        float high, reach;
    } inhabitants[] = {{"townBard", {-124, 104}, 78, 12}, {"townWitch", {-6, 2}, 82, 14}};
    for (auto& one : inhabitants)
        figure.make(node()).live(one.who, one.home, one.high, one.reach);
}
