// Targets for a player's first days. Claiming one opens the next of its kind; an unfinished one leads to where the
// progress is made.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/TaskList.h"

class TargetPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Label> timeTxt{this, "timeTxt"}, descTxt{this, "descTxt"};
    Field<TaskList> list{this, "list"};
    void onCreate() override;
    void onUpdate() override; // the last day is red

private:
    std::vector<Task> tasks();
    void onInfo(const Message& msg);
    void onReward(const Message& msg);
    Replies replies{this, {
                              {CMD.ActTarget_getinfo, {this, &TargetPanel::onInfo}, Replies::State},
                          }};
};
