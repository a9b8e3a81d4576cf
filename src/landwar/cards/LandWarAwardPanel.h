// What the places in the ranking of the players, and what the lands bring.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LandWarAwardPanel : public BaseBehaviour { // the places
public:
    Field<Button> closeBtn{this, "closeBtn"};
};

class LandWarAwardPanel2 : public BaseBehaviour { // the lands
public:
    Field<Button> closeBtn{this, "closeBtn"};
};
