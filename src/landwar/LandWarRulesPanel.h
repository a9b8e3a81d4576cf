// The rules of the land war, opened from its entry and from its map.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LandWarRulesPanel : public BaseBehaviour {
public:
    Field<Label> tipTitleTxt{this, "title"}, tipTxt{this, "tipTxt"};
    Field<Button> tipBtnOK{this, "okBtn"};
    void onCreate() override {
        tipTitleTxt->set(tr("LandWarFirstPanel.tipTitleTxt"));
        tipTxt->set(tr("LandWarFirstPanel.str"));
        tipBtnOK->onClick = {this, [this] { setActive(false); }};
    }
};
