// The faction's boss hunt.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LeagueHunterPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    void show() { setActive(true); }
};
