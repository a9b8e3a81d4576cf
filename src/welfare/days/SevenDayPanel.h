// The page of the street of events with a reward for each of seven days on which the player has logged in. The server
// tells them by itself.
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
    Replies replies{this, {{CMD.Act7Day_getinfo, {this, [this](const Message&) { show(); }}}}};
};
