// The heroes' panel, their own weapon.
#pragma once
#include "heroes/HeroRow.h"

class HeroGemPanel : public BaseBehaviour {
public:
    Field<HeroRow> row{this, "row"};
    void onEnable() override { row->show(); }
};
