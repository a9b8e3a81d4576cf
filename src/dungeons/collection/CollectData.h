// The collection book: collections of hero cards in four chapters, the cards that the player has placed, and the
// rewards already paid.
#pragma once
#include "core/models/BaseData.h"

struct hero_collect_info;
struct hero_collect_reward;

class CollectData : public BaseData {
public:
    CollectData();
    ~CollectData() override;

    struct CollectInfo { // one collection
        int id = 0;
        bool done = false;
        std::map<std::string, std::string> list; // place (from "0") to card
    };
    Property<JsonValue> list{this, "list"}, reward{this, "reward"}, count{this, "count"}, cpis{this, "cpis"};
    std::map<int, CollectInfo> collectList;
    std::map<int, std::vector<int>> rewardList; // chapter to the card numbers whose reward was paid
    std::map<int, int> countList, cpiList; // by chapter: number of cards; combat power for each hero in the formation
    Property<int> collectTip{this, "collectTip"}; // red dot: the bag has a card that a collection needs

    void init();           // call this after a reply has filled the fields
    void placed(Json set); // the answer after a card was placed or taken out
    void paid(int chapter, int num);

    bool checkHas(int id, int pos) const;                // whether this place of the collection has a card
    bool checkHas(int id, std::string_view sysId) const; // whether the collection contains this card
    bool findCard(std::string_view sysId) const;         // whether any collection contains it
    bool canTip(const hero_collect_info& info) const;    // the bag has a card for it that no collection contains yet
    bool waits() const;                                  // there is such a card, or a reward to claim
    bool isDone(const hero_collect_info& info) const;
    bool canReward(int chapter) const;
    bool canReward(int chapter, int num) const;
    bool isPaid(int chapter, int num) const;
    int countOf(int chapter) const;
    int powerOf(int chapter) const; // combat power for each hero in the formation
    static std::vector<const hero_collect_reward*> rewardsOf(int chapter); // sorted by the number of cards
    int getUpHeroCount(int chapter) const;                                 // number of placed cards

private:
    void add(int id, Json places);
};
