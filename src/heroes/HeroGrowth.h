// What can be done to improve a hero now. Red dots and the buttons of HeroDoors use it.
//
//   StoneWork work(*hero);                                  // the five sockets for awakening
//   if (work.sockets[0].state == StoneWork::CanMerge) …
//   if (HeroGrowth::canEvolve(*hero)) …
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/people/HeroInfo.h"
#include <array>
#include <vector>

struct ItemInfo;

// Five stones light the next star. When all stars are lit, five stones raise the skills, up to a limit.
struct StoneWork : Services {
    enum Phase { Stars, Skills, Full };
    enum State { Fitted, Held, CanMerge, Missing }; // Held: the stones are in the bag
    struct Socket {
        std::string need; // item id; empty: the design data name no stone
        int64_t amount = 0;
        State state = Missing;
    };
    explicit StoneWork(const HeroInfo& hero);
    int fitted() const; // number of filled sockets, 0 to 5
    bool waits() const; // there are free sockets, and all of them can be filled now
    // The lead hero has all stars of this quality; the next ones come with a stage of treasures.
    bool needsTreasures() const { return leads_ && phase == Skills; }
    bool over() const { return phase == Full || needsTreasures(); } // no stone can be fitted

    Phase phase = Full;
    std::array<Socket, 5> sockets;

private:
    bool leads_ = false;
};

struct HeroGrowth : Services {
    struct Cards { // hero cards for the next step of evolution; needed 0: there is no next step
        int64_t held = 0, needed = 0;
    };
    static Cards cards(const HeroInfo& hero); // the lead hero needs other cards than the rest
    // True if there are enough cards and coins. left: coins that must remain afterwards.
    static bool canEvolve(const HeroInfo& hero, int64_t left = 0);
    static bool mealLifts();                       // there is much to eat, and it lifts one of those who fight
    static bool canRaiseGem(const HeroInfo& hero); // the hero's special weapon can be woken or raised
    // Spirits and coins for the next level of the special weapon. Empty: there is no next level.
    static std::vector<ItemInfo> gemNeeds(const HeroInfo& hero);
    // The limit for heroes of this quality, or -1. setting: the name of a setting like "5:3;6:5".
    static int limitOf(std::string_view setting, int quality);
    static std::string step(const HeroInfo& hero);   // "+3", shown behind the name; empty without evolution
    static std::string nameOf(const HeroInfo& hero); // with that step, in the colour of the quality that was reached

    // What a button of HeroDoors shows: a text, the progress (0 to 1; -1: no bar), and whether the page has work now.
    struct Way {
        std::string state;
        float done = -1;
        bool ready = false;
    };
    enum Door { Formation, Experience, Stones, Evolution, Weapon };
    static Way way(const HeroInfo& hero, Door door);
};
