// Rewards for sharing. The sharing itself is left to the channel's SDK.
#pragma once
#include "core/session/Replies.h"
#include "pieces/rows/TaskList.h"

class SharePanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<TaskList> list{this, "list"};

private:
    void onInfo(const Message& msg);
    void onReward(const Message& msg);
    void show();
    Replies replies{this, {
                              {CMD.ActShare_getinfo, {this, &SharePanel::onInfo}, Replies::State},
                              {CMD.ActShare_reward, {this, &SharePanel::onReward}},
                          }};
};
