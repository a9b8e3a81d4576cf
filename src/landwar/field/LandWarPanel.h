// A land in the war of the orders: its mines, who digs there, and who is ahead.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LandWarPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    void onCreate() override;
};
