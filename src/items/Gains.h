// What new items mean for the player: better equipment, a hero to take on or to evolve, a card for the collection.
// Made for one change of the bag: of many new cards only the best is offered.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

struct hero_info;

class Gains : public Services {
public:
    bool stones = false, food = false; // some came
    void take(const ItemPtr& item);
    void offer(); // the best of what came

private:
    struct Card {
        ItemPtr item;
        const hero_info* hero = nullptr;
    };
    void wear(const ItemInfo& item);
    void onCard(const Card& card);
    bool offersHero(const Card& card);
    void checkEvolution(const Card& card);
    void checkCollection(const Card& card, bool offered);
    void checkMaster();
    Card newHero_, evolution_;
};
