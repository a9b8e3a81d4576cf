// Diamonds for each day on which the player logs in: a small reward for everybody, a larger one for owners of a card.
// Each day another side of the great diamond in the cave is cut.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"

struct so_many_gold;

class ColorDiamondWelfareItem : public BaseBehaviour { // a day with its two rewards
public:
    enum Side { Free = 1, Card = 2 }; // bits of "claimed"
    struct Day {
        const so_many_gold* row = nullptr;
        int claimed = 0;
        bool reached = false, card = false; // card: the player owns the card that Side::Card requires
        bool open(Side side) const { return reached && !(claimed & side) && (side == Free || card); }
        bool canGet() const { return open(Free) || open(Card); }
        size_t identity() const;
    };
    Field<Label> titleTxt{this, "titleTxt"};
    Field<ItemBox> coinBox{this, "coinBox"}, goldBox{this, "goldBox"};
    Field<ClaimButton> freeSignBtn{this, "freeSignBtn"}, monthSignBtn{this, "monthSignBtn"};
    void show(const Day& day);
    void onCreate() override;

private:
    void claim(Side side);
    Around<class ColorDiamonWelfarePanel> panel_{this};
    Day day_;
};

class ColorDiamonWelfarePanel : public BaseBehaviour {
public:
    using Day = ColorDiamondWelfareItem::Day;
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> diamond{this, "diamond"};
    Field<Label> daysTxt{this, "daysTxt"}, cardTxt{this, "cardTxt"};
    Field<Button> goToRechargeBtn{this, "goToRechargeBtn"};
    Field<DynamicScrollView<ColorDiamondWelfareItem>> list{this, "list"};
    void claim(const Day& day, ColorDiamondWelfareItem::Side side);
    void onCreate() override;
    void onDisable() override;

private:
    void onInfo(const Message& msg);
    void show(bool anew);
    Replies replies{this, {
                              {CMD.ActManyGold_getinfo, {this, &ColorDiamonWelfarePanel::onInfo}, Replies::State},
                          }};
};
