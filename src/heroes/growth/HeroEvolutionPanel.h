// The heroes' panel, evolution.
#pragma once
#include "heroes/HeroRow.h"

class HeroEvolutionPanel : public BaseBehaviour {
public:
    Field<HeroRow> row{this, "row"};
    void onEnable() override { row->show(); }
};
