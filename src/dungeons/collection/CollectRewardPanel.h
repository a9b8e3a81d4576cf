// The rewards of a chapter of the collection book, by the number of cards in it.
//   main->dungeons->showCollectRewardPanel(chapter);
#pragma once
#include "pieces/rows/TaskList.h"

class CollectRewardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<TaskList> list{this, "list"};
    void show(int chapter);
};
