// The collection book: collections of hero cards in four chapters, which cards the player has laid in, and what the
// chapters have paid.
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
        std::map<std::string, std::string> list; // its places, from "0", and the cards there
    };
    Property<JsonValue> list{this, "list"}, reward{this, "reward"}, count{this, "count"}, cpis{this, "cpis"};
    std::map<int, CollectInfo> collectList;
    std::map<int, std::vector<int>> rewardList;   // chapter: what was paid, by the number of cards
    std::map<int, int> countList, cpiList;        // chapter: its cards; what it gives to each hero of the formation
    Property<int> collectTip{this, "collectTip"}; // red dot: a card has come that a collection lacks

    void init();           // after a reply has filled it
    void placed(Json set); // the answer to a card that was laid in or taken out
    void paid(int chapter, int num);

    bool checkHas(int id, int pos) const;                // whether that place is filled
    bool checkHas(int id, std::string_view sysId) const; // whether the card is in that collection
    bool findCard(std::string_view sysId) const;         // in any
    bool canTip(const hero_collect_info& info) const;    // the bag holds a card for it that lies in none
    bool isDone(const hero_collect_info& info) const;
    bool canReward(int chapter) const;
    bool canReward(int chapter, int num) const;
    bool isPaid(int chapter, int num) const;
    int countOf(int chapter) const;
    int powerOf(int chapter) const;                                        // for each hero of the formation
    static std::vector<const hero_collect_reward*> rewardsOf(int chapter); // by the number of cards
    int getUpHeroCount(int chapter) const;                                 // filled places

private:
    void add(int id, Json places);
};
