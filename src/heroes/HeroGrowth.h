// What can be done for a hero now. Red dots go by it, and the doors that lead to it.
//
//   StoneWork work(*hero);                                  // the five sockets of their awakening
//   if (work.sockets[0].state == StoneWork::CanMerge) …
//   if (HeroGrowth::canEvolve(*hero)) …
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/people/HeroInfo.h"
#include <array>
#include <vector>

struct ItemInfo;

// Five stones light the next star. Once all stars are lit, five stones raise the skills, up to a limit.
struct StoneWork : Services {
    enum Phase { Stars, Skills, Full };
    enum State { Fitted, Held, CanMerge, Missing }; // Held: the stones lie in the bag
    struct Socket {
        std::string need; // an item; empty: nobody says
        int64_t amount = 0;
        State state = Missing;
    };
    explicit StoneWork(const HeroInfo& hero);
    int fitted() const; // so many of the five
    bool waits() const; // some are free, and every one of those could be filled

    Phase phase = Full;
    std::array<Socket, 5> sockets;
};

struct HeroGrowth : Services {
    struct Cards { // for the next step of evolution; needed 0: there is none
        int64_t held = 0, needed = 0;
    };
    static Cards cards(const HeroInfo& hero); // the lead hero needs others than the rest
    // the cards are there, and the coins; so many of these shall be left
    static bool canEvolve(const HeroInfo& hero, int64_t left = 0);
    static bool canRaiseGem(const HeroInfo& hero); // their own weapon can be woken or raised
    // What the next level of that weapon takes: spirits and coins. Empty: there is none.
    static std::vector<ItemInfo> gemNeeds(const HeroInfo& hero);
    // How far heroes of this quality can go, by a setting such as "5:3;6:5". -1: it doesn't say.
    static int limitOf(std::string_view setting, int quality);
    static std::string step(const HeroInfo& hero); // behind the name of who has evolved: +3

    // Behind one of the five doors (HeroDoors.h): in words, as a part of the whole (-1: there is none), and whether
    // something can be done there now.
    struct Way {
        std::string state;
        float done = -1;
        bool ready = false;
    };
    enum Door { Formation, Experience, Stones, Evolution, Weapon };
    static Way way(const HeroInfo& hero, Door door);
};
