// The home of the player's order: a hearth to which the members bring coins and diamonds, so that the order grows, and
// shelves with things that their medals buy.
#pragma once
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "data/Prices.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightHead.h"
#include "pieces/PriceTag.h"
#include "pieces/forward.h"
#include "pieces/rows/ExchangeList.h"

// A place on the shelves.
class KnightHomeItem : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"};
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Label> numTxt{this, "numTxt"}; // how many of these pieces the player has, of those for one whole
    Field<ExchangeButton> exchangeBtn{this, "exchangeBtn"}; // says what it costs
    Field<PriceTag> priceTxt{this, "exchangeBtn/priceTxt"};
    Field<Label> exchangedTxt{this, "exchangedTxt"}; // in its place once it was bought
    void show(const KnightData::ShopInfo& ware);

private:
    Around<class KnightHomePanel> panel_{this};
};

class KnightHomePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<KnightHead> head{this, "head"}; // above the fire
    Field<Frames> fire{this, "fire"};
    Field<Moves> glow{this, "glow"}; // flares up when somebody gives
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> nextTxt{this, "nextTxt"}; // what the keeper looks forward to

    // The four gifts: coins, as much as the allowance still covers, and diamonds.
    Field<Label> mostTxt{this, "mostTxt"};
    Fields<Sprite> gift{this, "gift#", 4};
    Fields<Label> coinGiveTxt{this, "coinGiveTxt#", 2}, goldGiveTxt{this, "goldGiveTxt#", 2}; // what each brings
    Fields<Button> coinGiveBtn{this, "coinGiveBtn#", 2}, goldGiveBtn{this, "goldGiveBtn#", 2};
    Fields<PriceTag> coinNeedTxt{this, "coinGiveBtn#/need", 2}, goldNeedTxt{this, "goldGiveBtn#/need", 2};

    Field<Label> medalNumTxt{this, "medalNumTxt"}, flashTxt{this, "flashTxt"};
    Field<HeldTag> coinHeldTxt{this, "coinHeldTxt"}, goldHeldTxt{this, "goldHeldTxt"};
    Field<PriceTag> goldTxt{this, "goldTxt"};
    Field<Button> flashBtn{this, "flashBtn"};
    Fields<KnightHomeItem> grid{this, "grid/Item#", 6};
    Field<Node> flying{this, "flying"};

    void show();
    void exchange(int id);
    void onCreate() override;

private:
    void showGifts();
    void showShop();
    void onHome(const Message& msg);
    void give(int type); // a row of union_donate
    void given(int type, const Message& msg);
    void throwIn(int type); // into the fire
    FreeOrPrice refreshCost() const;
    void refresh();
    Pool<Sprite> thrown_;
    Bindings bindings{this, [this](auto& bind) {
                          bind(Data->role->union_medal, {this, &KnightHomePanel::showMedals}, AtOnce);
                      }};
    void showMedals(const int& num) { medalNumTxt->set(tr("KnightHomePanel.medalNumTxt", num)); }
    Replies replies{this, {
                              {CMD.Union_home, {this, &KnightHomePanel::onHome}, Replies::State},
                          }};
};
