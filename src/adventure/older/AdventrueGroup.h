// A button that opens a list of two kinds to choose from.
#pragma once
#include "core/panels/BaseBehaviour.h"

class AdventrueGroup : public BaseBehaviour {
public:
    Field<Button> selectBtn{this, "selectBtn"};
    Field<Button> black{this, "black", Hidden}; // the area around the list; a tap closes it
    Field<Node> grid{this, "grid", Hidden};
    Fields<Toggle> selectListBtn{this, "grid/selectListBtn#", 2};
    Field<Sprite> selected{this, "selected"}; // shows "nomal" or "emeng"
    void onCreate() override;

private:
    void open(bool on);
    void choose(size_t which);
};
