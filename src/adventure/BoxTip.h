// What the reward box of the current adventure site can hold: a button with a picture for each kind of reward, and the
// list that it opens.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

class BoxTipPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<SmallIconItem> itemList{this, "smallIcon#", 6, Hidden};
    Fields<Label> labelList{this, "itemTxt#", 6};
    void onCreate() override;
    void show();
    void showItem(const std::string& resStr); // a reward text; six of it at the most
};

class BoxTip : public BaseBehaviour {
public:
    Field<Button> tipBtn{this, "tipBtn"};
    Field<Grid> grid{this, "grid"};
    Field<Sprite> hero{this, "grid/hero"}, equip{this, "grid/equip"}, exp{this, "grid/exp"};
    void onCreate() override;
    void show();
};
