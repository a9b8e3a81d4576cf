// The buttons on the bar above the town.
#pragma once
#include "core/panels/BaseBehaviour.h"

class TownTopPanel : public BaseBehaviour {
public:
    Field<Button> roleBtn{this, "roleBtn"}, addGoldBtn{this, "addGoldBtn"}, systemBtn{this, "systemBtn"};
    Field<Button> addCoinBtn{this, "addCoinBtn", Hidden}; // gold coins cannot be bought here
};
