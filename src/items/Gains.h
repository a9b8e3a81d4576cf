// Decides what to offer the player for new items: better equipment to wear, a hero to add or evolve, a card for the
// collection book. Create one for each change of the bag: of many new cards only the best is offered.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

struct hero_collect_info;
struct hero_info;

class Gains : public Services {
public:
    bool stones = false, food = false; // whether the change contained any
    void take(const ItemPtr& item);
    void wear(const ItemInfo& item); // counts this piece if it is better than a worn one
    void offer(); // call this after all items were taken: lights the door of the equipment and shows the best offer

private:
    struct Card {
        ItemPtr item;
        const hero_info* hero = nullptr;
    };
    void onCard(const Card& card);
    bool offersHero(const Card& card);
    void checkEvolution(const Card& card);
    void checkCollection(const Card& card, bool offered);
    void checkMaster();
    int better_ = 0; // pieces of equipment to wear
    Card newHero_, evolution_, forBook_;
    const hero_collect_info* book_ = nullptr; // the page that lacks forBook_
};
