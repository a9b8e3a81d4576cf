// Rewards of the arena's evening settlement, listed by ranges of places in a tier.
#pragma once
#include "core/panels/ClaimButton.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/RankRewards.h"

struct ArenaBands : RankRewards {
    void show(int tier); // tier 0 counts as 1. The place of the last settlement is lit, if it was in this tier.
};

// The reward of the last settlement, and what waits from the evenings before. When it is claimed: the reward for the
// current place.
class Award2Panel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Sprite> iconSign{this, "iconSign"}; // the tier's emblem
    Field<Label> txtSign{this, "txtSign"};
    Field<Label> rankTxt{this, "rankTxt"}, descTxt{this, "descTxt"}; // descTxt: the place that the reward is for
    Field<Label> luckTxt{this, "luckTxt"}, luckNumTxt{this, "luckNumTxt"};
    Field<Node> total{this, "total", Hidden}; // of several evenings
    Field<Label> totalTxt{this, "total/totalTxt"};
    Fields<ItemBox> item{this, "total/item#", 4};
    Field<ArenaBands> list{this, "list"};
    Field<ClaimButton> okBtn{this, "okBtn"};
    Handler<> onClaimed;
    void show();
    void claim(); // also called while the panel is hidden
    void onCreate() override;
};

// The rewards of any tier.
class RankAwardShowPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Sprite> iconSign{this, "iconSign"};
    Field<Label> rankTxt{this, "rankTxt"}, descTxt{this, "descTxt"}; // rankTxt: the tier; descTxt: what it needs
    Field<ArenaBands> list{this, "list"};
    void show(int tier);
};
