// The home of the player's order: members give coins and diamonds at its fire to raise the order's level, and buy items
// from its shelves with medals.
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

// An item on the shelves.
class KnightHomeItem : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"};
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Label> numTxt{this, "numTxt"};                    // for a piece: how many the player has and needs
    Field<ExchangeButton> exchangeBtn{this, "exchangeBtn"}; // shows the price
    Field<PriceTag> priceTxt{this, "exchangeBtn/priceTxt"};
    Field<Label> exchangedTxt{this, "exchangedTxt"}; // lies over the item after the purchase
    void show(const KnightData::ShopInfo& ware);

private:
    Around<class KnightHomePanel> panel_{this};
};

class KnightHomePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<KnightHead> head{this, "head", Hidden}; // above the fireplace
    Field<Frames> fire{this, "fire"};
    Field<Moves> glow{this, "glow"}; // flares up at each gift
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> nextTxt{this, "nextTxt"}; // what the next level brings

    // The four gifts: two of coins, limited by an allowance, and two of diamonds.
    Field<Label> mostTxt{this, "mostTxt"};
    Fields<Sprite> gift{this, "gift#", 4};
    Fields<Label> coinGiveTxt{this, "coinGiveTxt#", 2}, goldGiveTxt{this, "goldGiveTxt#", 2}; // what the giver receives
    Fields<Button> coinGiveBtn{this, "coinGiveBtn#", 2, Hidden}, goldGiveBtn{this, "goldGiveBtn#", 2, Hidden};
    Fields<PriceTag> coinNeedTxt{this, "coinGiveBtn#/need", 2}, goldNeedTxt{this, "goldGiveBtn#/need", 2};

    Field<Label> medalNumTxt{this, "medalNumTxt"}, flashTxt{this, "flashTxt"};
    Field<HeldTag> coinHeldTxt{this, "coinHeldTxt"}, ticketHeldTxt{this, "ticketHeldTxt"},
        goldHeldTxt{this, "goldHeldTxt"};
    Field<PriceTag> goldTxt{this, "goldTxt"};
    Field<Button> flashBtn{this, "flashBtn"};
    Fields<KnightHomeItem> grid{this, "grid/Item#", 6, Hidden};
    Field<Node> flying{this, "flying"};

    void show();
    void exchange(int id);
    void onCreate() override;

private:
    void showGifts();
    void showShop();
    void onHome(const Message& msg);
    void give(int type); // type: a row of union_donate
    void given(int type, const Message& msg);
    void throwIn(int type); // the gift flies into the fire
    FreeOrPrice refreshCost() const;
    void refresh();
    Pool<Sprite> thrown_;
    Bindings bindings{this,
        [this](auto& bind) { bind(Data->role->union_medal, {this, &KnightHomePanel::showMedals}, AtOnce); }};
    void showMedals(const int& num) { medalNumTxt->set(tr("KnightHomePanel.medalNumTxt", num)); }
    Replies replies{this, {
                              {CMD.Union_home, {this, &KnightHomePanel::onHome}, Replies::State},
                          }};
};
