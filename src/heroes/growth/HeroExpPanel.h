// The heroes' panel, Experience.
#pragma once
#include "heroes/HeroRow.h"

class HeroExpPanel : public BaseBehaviour {
public:
    Field<HeroRow> row{this, "row"};
    void onEnable() override { row->show(); }
};
