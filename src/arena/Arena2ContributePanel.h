// The goals of the arena: to reach a place, or to gather so much glory. What can be claimed stands first.
#pragma once
#include "pieces/rows/TaskList.h"

class Arena2ContributePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<TaskList> scrollView{this, "scrollView"};
    void show();
};
