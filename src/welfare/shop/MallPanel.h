// The shop, a stall on the market. It sells diamonds for money and items for diamonds; some are limited.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/CountPicker.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"

struct deposit;
struct mall;
struct pay_info;

struct MallGood { // an item or a pack of diamonds; the other pointer is null
    const mall* good = nullptr;
    const deposit* diamonds = nullptr;
    int id() const;
    int limit() const;               // 0: no limit
    const pay_info* payment() const; // the price of a pack of diamonds; null: it can't be bought
    int left() const;                // only if there is a limit
    int extra() const;               // diamonds that come with the first purchase of a pack
    size_t identity() const { return size_t(id()); }
};

class MallScrollItem : public BaseBehaviour {
public:
    Field<Sprite> shelf{this, "shelf"}; // dark when all are sold
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Sprite> newIcon{this, "newIcon", Hidden};
    Field<Label> newTxt{this, "newIcon/newTxt"};
    Field<Label> nameTxt{this, "nameTxt"}, limitTxt{this, "limitTxt", Hidden}, descTxt{this, "descTxt"};
    Field<Button> useBtn{this, "useBtn"};
    Field<PriceTag> prizeTxt{this, "useBtn/prizeTxt"};
    Field<Sprite> soldSign{this, "soldSign", Hidden};
    void show(const MallGood& good);
    void delayShow(); // updates how many are left
    const MallGood& good() const { return good_; }
    void onCreate() override;

private:
    Around<class MallPanel> panel_{this};
    MallGood good_;
};

class MallDetailPanel : public BaseBehaviour { // asks how many of an item to buy
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<ItemBox> itemBox{this, "itemBox"};
    Field<Label> contentTxt{this, "contentTxt"}, limitTxt{this, "limitTxt", Hidden};
    Field<CountPicker> picker{this, "picker"};
    Field<PriceTag> costTxt{this, "costTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    void show(const MallGood& good);
    void onCreate() override;

private:
    void showCost();
    void buy();
    Around<class MallPanel> panel_{this};
    MallGood good_;
};

class MallPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> backBtn{this, "backBtn"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Label> talkTxt{this, "talkTxt"};
    Field<Sprite> bought{this, "bought", Hidden}; // the bought item, which jumps onto the counter
    enum Tab { Diamonds, Recommended, Materials };
    Tabs btn{this, "btn#", {"", "", "", ""}};
    Field<DynamicScrollView<MallScrollItem>> list{this, "list"};
    Field<MallDetailPanel> detailPanel{this, "detailPanel", Hidden};
    void buy(const MallGood& good); // asks how many, or starts the payment
    void onCreate() override;
    void onEnable() override { fill(); }

private:
    void fill();
    void showLimits();
    void onInfo(const Message& msg);
    void onBuy(const Message& msg);
    void onPaid(const Message& msg);
    void hop(const MallScrollItem& row);
    Field<Moves> moves_{this, "bought"};
    Replies replies{this, {
                              {CMD.Mall_getinfo, {this, &MallPanel::onInfo}, Replies::State},
                              {CMD.Mall_buy, {this, &MallPanel::onBuy}, Replies::Alive},
                              {CMD.Resource_new, {this, &MallPanel::onPaid}},
                          }};
};
