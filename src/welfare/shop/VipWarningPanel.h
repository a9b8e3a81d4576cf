// Names the card that a feature requires, and leads to where it can be bought.
//   main->welfare->showVipWarningPanel(card);
#pragma once
#include "core/panels/BaseBehaviour.h"

class VipWarningPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Sprite> tree{this, "tree"};
    Field<Label> desc1Txt{this, "desc1Txt"}, desc2Txt{this, "desc2Txt"};
    Field<Button> closeBtn{this, "closeBtn"}, lookBtn{this, "lookBtn"};
    void show(int card);
    void onCreate() override;
};
