// A ranking of the street: the same balloons, far above. Each band of ranks is a cloud with what it brings, and one's
// own balloon floats beside them.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "events/ActivityData.h"
#include "events/GoodsItem.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

class WonderRankScrollItem : public BaseBehaviour {
public:
    Field<Sprite> cloud{this, "cloud"}, balloon{this, "balloon"};
    Field<Label> titleTxt{this, "titleTxt"}, countTxt{this, "countTxt"}; // the first rank; who stands there
    Fields<GoodsItem> item{this, "item#", 6, Hidden};
    void show(const ActivityData::ActBoxInfo& band, int rank); // rank: of the player
};

class WonderfulRankPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, cdTxt{this, "cdTxt"}, descTxt{this, "descTxt"}, timeTxt{this, "timeTxt"};
    Field<Label> rankTxt{this, "rankTxt"};
    Field<BaseAvatar> crew{this, "crew"};
    Field<DynamicScrollView<WonderRankScrollItem>> list{this, "list"};
    Field<PrizeButton> getBtn{this, "getBtn"};

    void show(const std::string& ranking); // by id
    void onCreate() override;
    void onDisable() override { cancelInvokes(); }

private:
    ActivityData::RankInfo* info() const;
    const ActivityData::ActBoxInfo* band() const; // of the player; null: none
    void placeClouds();
    void showClaim();
    void tick();
    void claim();
    std::string ranking_;
};
