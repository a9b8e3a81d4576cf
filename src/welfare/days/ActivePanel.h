// Today's tasks, as a page of the street of events: in the yard of a mill stands a sack for each, which fills with
// grain as the task proceeds. A full one can be taken.
#pragma once
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/GiftLine.h"
#include "pieces/rows/TaskList.h"
#include "welfare/WelfareData.h"

// What makes a row of the list a sack. The widgets of the row stand on it.
class MillSack : public BaseBehaviour {
public:
    Field<Button> itself{this, ""}; // the same as the button on it
    Field<Sprite> light{this, "light"}, sack{this, "sack"};
    Field<Label> countTxt{this, "countTxt"}, descTxt{this, "descTxt"};
    Field<GiftLine> gifts{this, "gifts"};
    Field<Button> getBtn{this, "getBtn"}, goBtn{this, "goBtn"};
    void show(const Task& task);
    void onCreate() override;
};

class ActivePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, timeTxt{this, "timeTxt"};
    Field<Sprite> wheel{this, "wheel"};
    Field<Node> porter{this, "porter"};
    Fields<Sprite> rest{this, "rest#", 3, Hidden}; // what stands in the second line while it has no sacks there
    Field<Label> descTxt{this, "descTxt"};
    Field<TaskList> list{this, "list", Hidden}; // until the server has told the tasks
    void onCreate() override;

private:
    void show();
    Replies replies{this,
        {
            {CMD.ActActive_getinfo, told(this, &WelfareData::initActive, &ActivePanel::show), Replies::State},
            {CMD.ActActive_reward, {this, [this](const Message& msg) { onReward(msg); }}},
        }};
    void onReward(const Message& msg);
};
