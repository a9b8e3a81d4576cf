// The rewards of all login days in the design tables, without the player's progress.
#pragma once
#include "pieces/rows/TaskList.h"

struct wow_daily_reward;

class Wow3LoginRewardScroll : public TaskList {
public:
    TaskItem& addItem(const wow_daily_reward& day);
};

class WowDailyRewardPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Wow3LoginRewardScroll> list{this, "list"};
    void onEnable() override;
};
