// The goals of the arena: to reach a place, or to gather so much glory. What can be claimed stands first.
#pragma once
#include "arena/ArenaData.h"
#include "core/panels/ClaimButton.h"
#include "core/panels/DynamicScrollView.h"
#include "items/ItemBox.h"

class Arena2ContributeItem : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, numTxt{this, "numTxt"};
    Field<ItemGrid> rewards{this, "Grid"}; // up to five
    Field<ClaimButton> getBtn{this, "getBtn"};
    void show(const ArenaData::ContributeList& goal);
    void onCreate() override;

private:
    Around<class Arena2ContributePanel> panel_{this};
    int id_ = 0;
};

class Arena2ContributePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<Arena2ContributeItem>> scrollView{this, "scrollView"};
    void show();
    void claim(int id);

private:
    static std::vector<ArenaData::ContributeList> sorted();
};
