// The rewards of the land war: for the players by rank, and for the orders by land.
//   Field<LandWarAwardPanel> awardPanel{this, "awardPanel", Hidden};     awardPanel->setActive(true);
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandView.h"
#include "pieces/rows/GiftLine.h"
#include "pieces/rows/RankRewards.h"

class LandWarAwardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<RankRewards> scrollView{this, "scrollView"};

private:
    void onRanks(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_roleranks, {this, &LandWarAwardPanel::onRanks}, Replies::State}}};
};

// The wagon that brings home the harvest of a land. Wagons on every second bend of the road come from the left.
class LandWarAwardItem2 : public LandView {
public:
    Field<Sprite> wagon{this, "wagon"};
    Field<GiftLine> Grid{this, "Grid"}; // what lies on it
    void show(int land);
    void onCreate() override;
};

class LandWarAwardPanel2 : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> rewardpreviewTxt{this, "rewardpreviewTxt"};
    Fields<LandWarAwardItem2> itemList{this, "awardItem#", 9};
    void onEnable() override;
};
