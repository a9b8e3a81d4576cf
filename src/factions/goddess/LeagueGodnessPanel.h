// The six goddesses.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LeagueGodnessPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    void show() { setActive(true); }
};
