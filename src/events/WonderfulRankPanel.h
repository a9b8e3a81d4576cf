// A ranking of the street of events. Each band of ranks is a cloud with its reward, and the player's balloon floats
// beside them.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "events/ActivityData.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

class WonderRankScrollItem : public BaseBehaviour {
public:
    Field<Sprite> cloud{this, "cloud"}, balloon{this, "balloon"};
    // titleTxt: the ranks of this band. countTxt: name of the player at its top.
    Field<Label> titleTxt{this, "titleTxt"}, countTxt{this, "countTxt"};
    Fields<LooseItem> item{this, "item#", 6, Hidden};
    void show(const ActivityData::ActBoxInfo& band, int rank); // rank: the player's
};

class WonderfulRankPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"}, timeTxt{this, "timeTxt"};
    Field<Label> rankTxt{this, "rankTxt"};
    Field<BaseAvatar> crew{this, "crew"};
    Field<DynamicScrollView<WonderRankScrollItem>> list{this, "list"};
    Field<PrizeButton> getBtn{this, "getBtn"};

    void show(const std::string& ranking); // ranking: its id
    void onCreate() override;

private:
    ActivityData::RankInfo* info() const;
    const ActivityData::ActBoxInfo* band() const; // the player's band; null: the player has no rank
    void placeClouds();
    void showClaim();
    void claim();
    std::string ranking_;
};
