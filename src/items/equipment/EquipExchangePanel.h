// Four pieces of equipment for merge points, and new ones on request.
//   main->items->showEquipExchangePanel();
#pragma once
#include "core/panels/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "items/MergyData.h"
#include "pieces/ItemBox.h"

class MergyEquipDetail : public BaseBehaviour {
public:
    Field<ItemBox> itemBox{this, "itemBox"}; // tapped: all about it
    Field<Label> nameTxt{this, "nameTxt"}, scoreTxt{this, "scoreTxt"}, descTxt{this, "descTxt"},
        countTxt{this, "countTxt"}, statusTxt{this, "statusTxt", Hidden};
    Field<Button> changeBtn{this, "changeBtn"};
    void show(const MergyData::MergyItem& info);
    void onCreate() override;

private:
    Around<class EquipExchangePanel> panel_{this};
    int id_ = 0;
};

class EquipExchangePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, soulTxt{this, "soulTxt"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<DynamicScrollView<MergyEquipDetail>> list{this, "list"};
    Field<Label> countTxt{this, "countTxt"}; // free refreshes, or the price
    Field<Button> freshBtn{this, "freshBtn"}, mergyBtn{this, "mergyBtn"};
    void exchange(int id); // asks first
    void show();
    void onCreate() override;
    void onEnable() override;

private:
    int free() const; // refreshes that are left
    int64_t price() const;
    void refresh();
    void onInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleMerge_info, {this, &EquipExchangePanel::onInfo}},
                              {CMD.RoleMerge_exchange, {this, &EquipExchangePanel::onInfo}},
                              {CMD.RoleMerge_flush, {this, &EquipExchangePanel::onInfo}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
