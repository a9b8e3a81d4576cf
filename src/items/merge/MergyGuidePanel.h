// Lists where to get something: features that give it, and offers.
//   main->items->showMergyGuidePanel("3,18");      // rows of act_guide
#pragma once
#include "hub/windows/AdventureGuideItem.h"

class MergyGuidePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<AdventureGuideScrollView> scrollView{this, "scrollView"};
    void show(std::string_view ids);
};
