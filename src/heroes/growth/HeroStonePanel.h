// The heroes' panel, the stones of their awakening.
#pragma once
#include "heroes/HeroRow.h"

class HeroStonePanel : public BaseBehaviour {
public:
    Field<HeroRow> row{this, "row"};
    void onEnable() override { row->show(); }
};
