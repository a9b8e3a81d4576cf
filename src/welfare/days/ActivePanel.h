// Today's tasks, as a page of the street of events.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/TaskList.h"

class ActivePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> descTxt{this, "descTxt"};
    Field<TaskList> list{this, "list"};
    void onCreate() override;

private:
    void show();
    Replies replies{this, {
                              {CMD.ActActive_getinfo, {this, &ActivePanel::onInfo}, Replies::State},
                              {CMD.ActActive_reward, {this, [this](const Message& msg) { onReward(msg); }}},
                          }};
    void onInfo(const Message& msg);
    void onReward(const Message& msg);
};
