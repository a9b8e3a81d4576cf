// The possible contents of the reward box at the current site of the adventure.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

class BoxTipPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<SmallIconItem> itemList{this, "item#/smallIcon", 6, Hidden};
    Fields<Label> labelList{this, "item#/itemTxt", 6};
    void show();
    void showItem(const std::string& resStr); // resStr: a reward text; shows up to six entries
};
