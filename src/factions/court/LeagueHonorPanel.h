// The court.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LeagueHonorPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    void show(int /*type*/) { setActive(true); }
};
