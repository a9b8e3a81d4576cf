// What the places of a knock-out bring.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "engine/widgets/Stage.h"
#include "kingwar/KingWarData.h"
#include "pieces/rows/RankRewardItem.h"

class KnightWarDuelRewardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<RankRewardItem>> scrollView{this, "scrollView"};
    void show(int type, int rank); // rank: of the player; 0: none
};

std::vector<RankBand> bandsOf(const std::vector<KingWarData::AreaRewardListInfo>& rewards);
