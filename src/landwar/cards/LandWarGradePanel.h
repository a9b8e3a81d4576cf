// Rankings of the land war.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LandWarGradePanel : public BaseBehaviour { // of the players
public:
    Field<Button> closeBtn{this, "closeBtn"};
};

class LandWarGradePanel2 : public BaseBehaviour { // of the orders on the land where the player is
public:
    Field<Button> closeBtn{this, "closeBtn"};
};
