// The tournament's rewards for the members of an order.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/TaskList.h"

class KnightDuelAwardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, ruleTxt{this, "ruleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<TaskList> list{this, "list"};

private:
    void show(const Message& msg);
    Replies replies{this, {{CMD.UnionRace_getrewardlist, {this, &KnightDuelAwardPanel::show}, Replies::State}}};
};
