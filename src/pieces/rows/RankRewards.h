// The rewards of a ranking in a window of their own: a banquet after the contest. The gifts of the three best groups of
// places lie on a podium, those of the others on tables with as many guests as there are places. The player is in his
// group.
//   Field<RankRewards> list{this, "list"};
//   list->show(bands, Data->of<ArenaData>().rank.get()); // the player's place; 0: none
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "pieces/rows/RankRewardItem.h"

class RankGroup : public BaseBehaviour {
public:
    Field<RankBadge> rankTxt{this, "rankTxt"};
    Fields<ItemBox> items{this, "item#", 5};
    Field<BaseAvatar> player{this, "player", Hidden}; // if this is his own group
    Field<Sprite> shine{this, "shine", Hidden};       // falls on the player
    bool own() const { return own_; }

protected:
    size_t fill(const RankBand& band, int place); // returns the number of gifts
    static void put(Node& part, Vec2 at, Vec2 size);

private:
    bool own_ = false;
};

class RankTable : public RankGroup {
public:
    Field<Sprite> guests{this, "guests"}, table{this, "table"};
    void show(const RankBand& band, int place);
};

class RankPodiumStep : public RankGroup {
public:
    Field<Sprite> block{this, "block"};
    void show(const RankBand& band, int place, int number); // number: from 1, the highest one
};

class RankPodium : public BaseBehaviour {
public:
    Fields<RankPodiumStep> step{this, "step#", 3, Hidden};
};

class RankRewards : public DynamicScrollView<RankTable> {
public:
    void show(const std::vector<RankBand>& bands, int place); // the best ones first
    std::vector<RankGroup*> groups() const;                   // in the same order
    void seekOwn();                                           // scrolls to the player, once the window is open

private:
    Template<RankPodium> podium_{""};
};
