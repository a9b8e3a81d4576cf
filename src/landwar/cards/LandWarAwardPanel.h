// The rewards of the land war: for the players by rank, and for the orders by land.
//   Field<LandWarAwardPanel> awardPanel{this, "awardPanel", Hidden};     awardPanel->setActive(true);
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandView.h"
#include "pieces/rows/RankRewardItem.h"

class LandWarAwardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<DynamicScrollView<RankRewardItem>> scrollView{this, "scrollView"};

private:
    void onRanks(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_roleranks, {this, &LandWarAwardPanel::onRanks}, Replies::State}}};
};

class LandWarAwardItem2 : public LandView {
public:
    Field<ItemGrid> Grid{this, "Grid"};
    void show(int land);
};

class LandWarAwardPanel2 : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> rewardpreviewTxt{this, "rewardpreviewTxt"};
    Field<DynamicScrollView<LandWarAwardItem2>> itemList{this, "itemList"};
    void onEnable() override;
};
