// The goals of the arena: reaching a place, or collecting glory. Those with a reward to claim come first.
#pragma once
#include "arena/ArenaData.h"
#include "pieces/rows/TaskList.h"

class Arena2ContributePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<TaskList> scrollView{this, "scrollView"};
    void show(std::vector<ArenaData::ContributeList> goals);
    void onDisable() override;

private:
    Around<class Arena2Panel> panel_{this};
};
