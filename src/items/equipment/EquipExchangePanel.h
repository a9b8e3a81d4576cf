// A shop with four pieces of equipment for merge points. The player can ask for new offers.
//   main->items->showEquipExchangePanel();
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "items/MergyData.h"
#include "pieces/rows/ExchangeList.h"

class MergyEquipDetail : public ExchangeItem {
public:
    Field<Label> scoreTxt{this, "scoreTxt"};
    void show(const MergyData::MergyItem& info); // a tap on the picture shows the details

private:
    Around<class EquipExchangePanel> panel_{this};
};

class EquipExchangePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Sprite> soulSp{this, "soulSp"};
    Field<Label> soulTxt{this, "soulTxt"}; // the player's merge points
    Field<Button> returnBtn{this, "returnBtn"};
    Field<DynamicScrollView<MergyEquipDetail>> list{this, "list"};
    Field<Label> countTxt{this, "countTxt"}; // number of free refreshes, or the price of the next one
    Field<Button> freshBtn{this, "freshBtn"}, mergyBtn{this, "mergyBtn"};
    Exchange offer(const MergyData::MergyItem& info);
    void show();
    void onCreate() override;
    void onEnable() override;

private:
    void exchange(int id); // asks the player first
    void merge();          // opens the merge workshop, which gives merge points
    int free() const;      // free refreshes left
    int64_t price() const;
    void refresh();
    void onInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleMerge_info, {this, &EquipExchangePanel::onInfo}, Replies::State},
                              {CMD.RoleMerge_exchange, {this, &EquipExchangePanel::onInfo}},
                              {CMD.RoleMerge_flush, {this, &EquipExchangePanel::onInfo}},
                          }};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
