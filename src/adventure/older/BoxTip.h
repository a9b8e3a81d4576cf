// What kinds of reward the box of the current adventure site can hold, each as a picture beside a button.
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
