// The ranking of the player's tier. The first three are shown above the list. The player can like one of them each day.
#pragma once
#include "arena/ArenaData.h"
#include "core/lists/LoopScrollView.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/RankItem.h"

class ArenaRankScrollItem : public RankItem {
public:
    Field<Label> levelTxt{this, "levelTxt"};
    Field<Sprite> upSign{this, "upSign", Hidden}, logoSign{this, "logoSign", Hidden};
    Field<Button> lookBtn{this, "lookBtn"}, goodBtn{this, "goodBtn"};
    void show(const ArenaData::RankList& info);
    void onCreate() override;

private:
    Around<class ArenaRankPanel> panel_{this};
    std::string uid_;
};

class ArenaRankPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> rankTxt{this, "rankTxt"}, tipTxt{this, "tipTxt"}; // the settled place; time of the next settlement
    Field<Sprite> iconSign{this, "iconSign"};                      // the tier's emblem
    Fields<BaseAvatar> first{this, "first#", 3, Hidden};
    Field<LoopScrollView<ArenaRankScrollItem>> list{this, "list"};
    void show(std::vector<ArenaData::RankList> ranks);
    void like(const std::string& uid);

private:
    std::vector<ArenaData::RankList> ranks_;
};
