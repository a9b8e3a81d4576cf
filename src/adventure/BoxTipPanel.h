// What the reward box of the current adventure site can hold.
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
