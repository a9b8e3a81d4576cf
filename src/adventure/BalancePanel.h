// Earnings of the heroes while the player was away. They sit at a fire, and one button claims everything.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/ItemBox.h"
#include "pieces/forward.h"

class BalancePanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // the area around the window
    Field<Sprite> showBg{this, "showBg"};
    Fields<BaseAvatar> heroes{this, "hero#", 3, Hidden};
    Field<Label> tipTxt{this, "tipTxt"}, timeTxt{this, "timeTxt"};
    Fields<ItemBox> itemList{this, "ItemBox#", 10, Hidden};
    Field<Button> okBtn{this, "okBtn"};
    void show(); // does nothing if there are no earnings
    void onCreate() override;

private:
    void showHour();
    void showHeroes();
    void showItems();
    void claim();
    void close();
    bool refused_ = false; // the server has refused once: now a tap beside the card closes it, or a second refusal
};
