// The rewards for the ranks of a knock-out.
#pragma once
#include "engine/widgets/Stage.h"
#include "kingwar/KingWarData.h"
#include "pieces/rows/RankRewards.h"

class KnightWarDuelRewardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<RankRewards> scrollView{this, "scrollView"};
    void show(int type, int rank); // rank: the player's; 0: none
};

// A reward without valid ranks is left out.
std::vector<RankBand> bandsOf(const std::vector<KingWarData::AreaRewardListInfo>& rewards);
