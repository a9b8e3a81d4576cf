// Merges three awakening stones of a kind into one of the next. For an item or gold, success is guaranteed.
#pragma once
#include "core/session/GameSocket.h"
#include "items/equipment/EquipSlot.h"
#include "items/merge/MergyListItem.h"

class MergyStonePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<MergyEqipItem> item1{this, "stones/item1"}, item2{this, "stones/item2"}; // the stone, and the result
    Field<Label> countTxt{this, "countTxt"}, percentTxt{this, "percentTxt"};
    Field<Toggle> toggle1{this, "toggle1"}, toggle2{this, "toggle2"}; // at most one is on
    Field<Label> costTxt{this, "toggle1/costTxt"}, goldTxt{this, "toggle2/goldTxt"};
    Field<Button> autoBtn{this, "autoBtn"}, okBtn{this, "okBtn"};
    Field<MergyItemPanel> selectPanel{this, "selectPanel", Hidden};
    void onCreate() override;
    void onEnable() override { take(nullptr); }

private:
    void take(const ItemPtr& stone); // null: none
    void showCount();
    void merge(int64_t times);
    ItemPtr info_;
};
