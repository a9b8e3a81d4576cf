// Small windows on a land: buying double speed, the result of an attack, and the decision of the land.
//   buyPanel->show();
//   _firePanel->show(came);                     // LandWarData::FireInfo
//   blancePanel->show(balance);                 // its buttons leave the land
#pragma once
#include "core/panels/CountPicker.h"
#include "landwar/LandWarData.h"
#include "pieces/Unfolding.h"

class LandWarBuyPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> icon{this, "icon"};
    Field<CountPicker> picker{this, "picker"};
    Field<Label> descTxt{this, "descTxt"};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    void show();
    void onCreate() override;

private:
    void showPrice();
    void buy();
};

class LandWarFirePanel : public Unfolding {
public:
    Field<Label> titleSp{this, "title/titleSp"};
    Field<Label> winTxt{this, "winTxt", Hidden}, hitTxt{this, "hitTxt", Hidden}, scoreTxt{this, "scoreTxt", Hidden};
    void show(const LandWarData::FireInfo& came); // ignored while a fight is shown
};

class LandWarTipPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> descTxt{this, "descTxt"};
    Field<Button> okBtn{this, "okBtn"};
    void show(const LandWarData::LandBalance& balance);
    void onCreate() override;

private:
    void leave();
};
