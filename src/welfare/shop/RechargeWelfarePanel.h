// The one-time gift of each card, and the features that the card unlocks.
#pragma once
#include "core/panels/ClaimButton.h"
#include "pieces/forward.h"

struct vip;

class RechargeWelfarePanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Sprite> giftSp{this, "giftSp"};
    Field<Button> leftBtn{this, "leftBtn"}, rightBtn{this, "rightBtn"}; // to the other cards
    Field<Label> giftTxt{this, "giftTxt"};
    Fields<ItemBox> itemList{this, "ItemBox#", 4, Hidden};
    Field<Label> descTxt{this, "descTxt"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    void showInfo(); // shows the first card with a gift to claim, else the week's card
    void show(const vip& row);
    void showAgain() { // the player's cards were told anew
        if (nowInfo) show(*nowInfo);
    }
    void onCreate() override;
    void onEnable() override { showInfo(); }

private:
    void turn(int by);
    const vip* nowInfo = nullptr;
};
