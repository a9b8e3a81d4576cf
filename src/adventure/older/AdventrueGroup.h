// A choice between two kinds, behind one button.
#pragma once
#include "core/panels/BaseBehaviour.h"

class AdventrueGroup : public BaseBehaviour {
public:
    Field<Button> selectBtn{this, "selectBtn"};
    Field<Button> black{this, "black", Hidden}; // a tap beside the list closes it
    Field<Node> grid{this, "grid", Hidden};
    Fields<Toggle> selectListBtn{this, "grid/selectListBtn#", 2};
    Field<Sprite> selected{this, "selected"}; // "nomal" or "emeng"
    void onCreate() override;

private:
    void open(bool on);
    void choose(size_t which);
};
