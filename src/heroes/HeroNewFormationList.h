// The bench of the formation: heroes who don't fight, and after them heroes of whom the player only has a card. The
// latter sleep until the player wakes them, which uses up the card.
//
//   bench->seat(resting);                          // all heroes without a place in the formation
//   if (HeroPtr next = bench->next()) …            // who is the best for a free place
#pragma once
#include "core/lists/LoopScrollView.h"
#include "pieces/people/HeroUpItem.h"

// A seat on the bench, with or without a hero.
class HeroBenchItem : public HeroUpItem {
public:
    Field<Sprite> sleep{this, "sleep", Hidden};
    void show(const HeroPtr& hero, bool sits); // hero null: a free seat
    void onCreate() override;

private:
    Around<class NewFormationPanel> panel_{this};
};

class HeroNewFormationList : public LoopScrollView<HeroBenchItem> {
public:
    static constexpr Color moonlight{150, 166, 226, 128}; // the tint of sleeping heroes

    // It scrolls sideways, so that a finger that pulls a hero up to the formation carries the hero.
    HeroNewFormationList() { arrangeDirection = Left_to_Right; }
    void seat(std::vector<HeroPtr> resting);
    void layOut(bool twoRows) { sits_ = twoRows; } // with two rows, heroes keep their seats; a single one has no gaps
    void rise() { seats_.clear(); }                // next time all sit down anew, the strongest first

    HeroPtr next() const { return next_; } // the strongest, awake or not; null: nobody sleeps here
    int asleep() const { return int(sleepers_.size()); }
    HeroBenchItem* seatOf(const HeroInfo& hero); // scrolls there; null: the hero has no seat
    HeroBenchItem* first() const;                // the first hero on the bench; null: it is empty

    // The server doesn't know sleepers yet, so their pid is the negative id of their card.
    static bool sleeps(const HeroInfo& hero) { return hero.pid < 0; }
    static int cardOf(const HeroInfo& sleeper) { return -sleeper.pid; }

private:
    void findSleepers();
    std::vector<HeroPtr> sleepers_; // strongest first
    HeroPtr next_;
    std::vector<int> seats_; // pids; 0: a free seat
    bool sits_ = false;
};
