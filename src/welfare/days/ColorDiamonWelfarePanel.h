// Gifts for each day on which the player logs in: a small one for everybody, diamonds for owners of a card. The days
// are the faces of a great diamond in a cave: with each day one more lights up, and its gifts can be taken from it.
// Those with a gift to take come first.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "welfare/WelfareData.h"

struct so_many_gold;

class ColorDiamondGift : public BaseBehaviour { // can be taken by a tap on itself or on its button
public:
    Field<Sprite> light{this, "light", Hidden};
    Field<ItemBox> item{this, "item"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Sprite> tick{this, "tick", Hidden};
    void show(const std::string& reward, ClaimButton::State state);
};

class ColorDiamondWelfareItem : public BaseBehaviour { // a face: a day with its two gifts
public:
    enum Side { Free = 1, Card = 2 }; // bits of "claimed"
    struct Day {
        const so_many_gold* row = nullptr;
        int claimed = 0;
        bool reached = false, card = false; // card: the player owns the card that Side::Card requires
        ClaimButton::State state(Side side) const;
        int identity() const;
        bool canGet() const { return state(Free) == ClaimButton::Open || state(Card) == ClaimButton::Open; }
    };
    Field<Label> titleTxt{this, "titleTxt"};
    Field<ColorDiamondGift> free{this, "free"}, card{this, "card"};
    Field<ItemBox> coinBox{this, "free/item"}, goldBox{this, "card/item"};
    Field<ClaimButton> freeSignBtn{this, "free/getBtn"}, monthSignBtn{this, "card/getBtn"};
    Field<Sprite> lock{this, "lock", Hidden};
    void show(const Day& day);
    void onCreate() override;

private:
    Around<class ColorDiamonWelfarePanel> panel_{this};
    Day day_;
};

class ColorDiamond : public BaseBehaviour { // has seven faces; with more days there is another one below it
public:
    static constexpr int faces = 7;
    using Days = std::vector<ColorDiamondWelfareItem::Day>;
    Field<Sprite> stone{this, "stone"};
    Fields<ColorDiamondWelfareItem> days{this, "day#", faces, Hidden};
    void show(const Days& shown);
};

class ColorDiamonWelfarePanel : public BaseBehaviour {
public:
    using Day = ColorDiamondWelfareItem::Day;
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> light{this, "light"};
    Field<DynamicScrollView<ColorDiamond>> list{this, "list"};
    Field<Animation> player{this, "player"}; // cuts the stone
    Field<Label> daysTxt{this, "daysTxt", Hidden};
    Field<Label> cardTxt{this, "cardTxt", Hidden};
    Field<Button> goToRechargeBtn{this, "goToRechargeBtn"};
    void claim(const Day& day, ColorDiamondWelfareItem::Side side, Node& gift);
    void onCreate() override;
    void onDisable() override;

private:
    void show();
    void showDays(const WelfareData::ActManyGoldInfo& info);
    Replies replies{this,
        {
            {CMD.ActManyGold_getinfo, told(this, &WelfareData::actManyGoldInfo, &ColorDiamonWelfarePanel::show),
                Replies::State},
        }};
};
