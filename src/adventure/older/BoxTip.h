// Pictures of the kinds of reward that the box of the current site can hold, next to a button.
#pragma once
#include "core/panels/BaseBehaviour.h"

class BoxTip : public BaseBehaviour {
public:
    Field<Button> tipBtn{this, "tipBtn"};
    Field<Grid> grid{this, "grid"};
    Field<Sprite> hero{this, "grid/hero"}, equip{this, "grid/equip"}, exp{this, "grid/exp"};
    void onCreate() override;
    void show();
};
