// What the land war brings: to the players by their places, and to the orders by their lands.
//   Field<LandWarAwardPanel> awardPanel{this, "awardPanel", Hidden};     awardPanel->setActive(true);
#pragma once
#include "core/panels/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "items/RankRewardItem.h"

struct union_war_land;

class LandWarAwardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<DynamicScrollView<RankRewardItem>> scrollView{this, "scrollView"};
    void onEnable() override;

private:
    void onRanks(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_roleranks, {this, &LandWarAwardPanel::onRanks}}}};
};

class LandWarAwardItem2 : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"};
    Fields<Sprite> stars{this, "stars/star#", 6, Hidden};
    Field<ItemGrid> Grid{this, "Grid"};
    void show(const union_war_land& land);
};

class LandWarAwardPanel2 : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> rewardpreviewTxt{this, "rewardpreviewTxt"};
    Field<DynamicScrollView<LandWarAwardItem2>> itemList{this, "itemList"};
    void onEnable() override;
};
