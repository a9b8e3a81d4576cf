// What a chapter of the collection book pays, by how many cards it holds.
//   main->dungeons->showCollectRewardPanel(chapter);
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/panels/DynamicScrollView.h"
#include "items/ItemBox.h"

struct hero_collect_reward;

class CollectRewardScrollItem : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<ItemGrid> rewards{this, "rewards"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    void show(const hero_collect_reward* tier);
    void onCreate() override;

private:
    Around<class CollectRewardPanel> panel_{this};
    const hero_collect_reward* info_ = nullptr;
};

class CollectRewardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<CollectRewardScrollItem>> list{this, "list"};
    void show(int chapter);
    void claim(const hero_collect_reward& tier);

private:
    int chapter_ = 0;
};
