// The faction's prayer.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LeagueWelfarePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    void show() { setActive(true); }
};
