// What the evening's settlement of the arena brings: all places of a tier by bands, that of the last settlement lit.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/RankRewardItem.h"

struct ArenaBands : DynamicScrollView<RankRewardItem> {
    void show(int tier, int rank); // tier: 0 counts as 1; rank: the place that is lit, 0: none
};

// The reward of the last settlement, or, when that is claimed, what today's place would bring.
class Award2Panel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Sprite> iconSign{this, "iconSign"}; // the tier
    Field<Label> txtSign{this, "txtSign"};
    Field<Label> rankTxt{this, "rankTxt"}, descTxt{this, "descTxt"}; // descTxt: which place that is
    Field<Label> luckTxt{this, "luckTxt"}, luckNumTxt{this, "luckNumTxt"};
    Field<ArenaBands> list{this, "list"};
    Field<ClaimButton> okBtn{this, "okBtn"};
    Handler<> onClaimed;
    void show();
    void onCreate() override;

private:
    void claim();
};

// What any tier brings.
class RankAwardShowPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Sprite> iconSign{this, "iconSign"};
    Field<Label> rankTxt{this, "rankTxt"}, descTxt{this, "descTxt"}; // the tier, and what it asks for
    Field<ArenaBands> list{this, "list"};
    void show(int tier);
};
