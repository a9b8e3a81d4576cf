// Rewards for the first seven days. The sign-in calendar has replaced this panel.
#pragma once
#include "core/session/Replies.h"
#include "pieces/rows/TaskList.h"

class SevenDayPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"};
    Field<TaskList> list{this, "list"};
    void onCreate() override;
    void onEnable() override { show(); }

private:
    void show();
    void onInfo(const Message& msg);
    Replies replies{this, {{CMD.Act7Day_getinfo, {this, &SevenDayPanel::onInfo}, Replies::State}}};
};
