// What the heroes have earned while the player was away: they sit at their fire, and one button takes it all.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/ItemBox.h"
#include "pieces/forward.h"

class BalancePanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"}; // beside the window
    Field<Sprite> showBg{this, "showBg"};
    Fields<BaseAvatar> heroes{this, "hero#", 3, Hidden};
    Field<Label> tipTxt{this, "tipTxt"}, timeTxt{this, "timeTxt"};
    Fields<ItemBox> itemList{this, "ItemBox#", 10, Hidden};
    Field<Button> okBtn{this, "okBtn"};
    void show(); // nothing was earned: it stays hidden
    void onCreate() override;

private:
    void showHour();
    void showHeroes();
    void showItems();
    void claim();
    void close();
    bool refused_ = false; // then the player may leave
};
