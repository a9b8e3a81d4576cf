// Details of an item, for windows other than the bag, and a window to sell some of it.
#pragma once
#include "core/panels/CountPicker.h"
#include "items/BagData.h"
#include "pieces/ItemBox.h"

class SellPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, sellPrice{this, "sellPrice"};
    Field<CountPicker> picker{this, "picker"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    void show(const ItemPtr& item);
    void onCreate() override;

private:
    void goOn(const Message& msg);
    void showPrice();
    ItemPtr info_;
};

class BagDetailPanel : public BaseBehaviour {
public:
    Field<Label> TitleTxt{this, "TitleTxt"};
    Field<ItemBox> box{this, "box"};
    Field<Label> DescTxt{this, "DescTxt"}, CountTxt{this, "CountTxt"}, PriceTxt{this, "PriceTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, megyBtn{this, "megyBtn"}, sellBtn{this, "sellBtn"};
    Field<SellPanel> sellPanel{this, "sellPanel", Hidden};
    void show(const ItemPtr& item);
    void onCreate() override;

private:
    ItemPtr info_;
};
