// The rewards for the ranks of a ranking, on a decree that unrolls below it.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "core/panels/Moves.h"
#include "pieces/rows/RankRewardItem.h"

class KnightWarAreaRankRewardPanel : public BaseBehaviour {
public:
    Field<Moves> decree{this, "decree"};
    Field<Touch> paper{this, "decree"}; // keeps taps from the ranking below
    Field<Sprite> areaIcon{this, "decree/areaIcon"};
    Field<Label> rankTxt{this, "decree/rankTxt"}, rewardTxt{this, "decree/rewardTxt"};
    Field<Button> btnClose{this, "decree/btnClose"};
    Field<DynamicScrollView<RankRewardItem>> scrollView{this, "decree/scrollView"};
    Field<ClaimButton> btnGetReward{this, "decree/btnGetReward"};
    Field<Sprite> seal{this, "decree/seal", Hidden};    // shown when nothing is left to claim
    void show(int area, std::vector<RankBand> rewards); // area -1: the race for the crown
    void refresh() {                                    // the ranking was told anew
        if (isActive()) draw();
    }
    void onCreate() override;

private:
    void draw();
    void seekOwn();
    void OnGetReward();
    Around<class KnightWarRankPanel> rankPanel{this};
    int currentAreaID = -1, place_ = 0; // place_: 0: the player has none
    std::vector<RankBand> rewards_;
};
