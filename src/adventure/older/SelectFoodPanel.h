// Food that the heroes can eat on the road, on two pages: large and small.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"
#include "pieces/forward.h"

class FoodScrollItem : public BaseBehaviour {
public:
    Field<ItemBox> box{this, "box"};
    Field<Label> nameTxt{this, "nameTxt"}, scoreTxt{this, "scoreTxt"}, descTxt{this, "descTxt"};
    Field<Button> eatBtn{this, "eatBtn"}, buyBtn{this, "buyBtn"};
    void show(const ItemInfo& food);
    void onCreate() override;

private:
    std::string food_;
};

class SelectFoodPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Tabs tabBtn{this, "tabBtn#", {"", ""}};
    Field<DynamicScrollView<FoodScrollItem>> scroll{this, "scroll"};
    void onCreate() override;
    void onEnable() override { show(0); }

private:
    void show(int tab);
};
