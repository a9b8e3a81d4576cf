// The bench of the formation: who rests, and behind them the heroes of whom the player has but a card. Those sleep
// until somebody wakes them, which spends the card.
//
//   bench->seat(resting);                          // whoever stands on no place
//   if (HeroPtr next = bench->next()) wake(next);  // the strongest of those who sleep
#pragma once
#include "core/lists/LoopScrollView.h"
#include "pieces/people/HeroUpItem.h"

// A seat, and who has it.
class HeroBenchItem : public HeroUpItem {
public:
    Field<Sprite> sleep{this, "sleep", Hidden};
    void show(const HeroPtr& hero, bool sits); // empty: a free seat
    void onCreate() override;

private:
    Around<class NewFormationPanel> panel_{this};
};

class HeroNewFormationList : public LoopScrollView<HeroBenchItem> {
public:
    static constexpr Color moonlight{150, 166, 226, 128}; // lies on who sleeps

    void seat(std::vector<HeroPtr> resting);
    void layOut(bool twoLines); // those who sit there keep their seats until the player goes; else they stand in a row
    void rise();                // seen anew, from the first seat on

    HeroPtr next() const { return sleepers_.empty() ? nullptr : sleepers_.front(); }
    int asleep() const { return int(sleepers_.size()); }
    HeroBenchItem* seatOf(const HeroInfo& hero); // and brings it into view; null: the hero has none
    HeroBenchItem* first() const;                // who sits there first; null: nobody

    // Such a hero is known by the card, as the server knows of no hero yet.
    static bool sleeps(const HeroInfo& hero) { return hero.pid < 0; }
    static int cardOf(const HeroInfo& sleeper) { return -sleeper.pid; }

private:
    void findSleepers();
    std::vector<HeroPtr> keepSeats(std::vector<HeroPtr> all) const;
    std::vector<HeroPtr> sleepers_; // the strongest first
    std::vector<int> seats_;        // by pid; 0: a free one
    bool sits_ = false;
};
