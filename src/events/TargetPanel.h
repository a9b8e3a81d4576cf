// Targets for a player's first days: ledges on the way up a mountain. On each, a friend walks towards the gifts as far
// as the target is reached; then a flag flies there. Claiming a reward opens the next target of its kind; an unfinished
// one leads to where the progress is made.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/forward.h"
#include "pieces/rows/TaskList.h"

// What makes a row of the list a stretch of the road. The widgets of the row stand beside it.
class TargetStretch : public BaseBehaviour {
public:
    Field<Sprite> road{this, "road"}, trail{this, "trail"}, flag{this, "flag"};
    Field<Sprite> light{this, "light"}, rays{this, "rays"}; // around what can be claimed
    Field<BaseAvatar> walker{this, "walker"};
    Field<Label> titleTxt{this, "titleTxt"}, countTxt{this, "countTxt"}, descTxt{this, "descTxt"};
    Field<ItemGrid> rewards{this, "rewards"};
    void show(const Task& task, size_t place, const std::string& who); // place: from above; who: a model, or empty

private:
    float placeGifts(); // returns where they begin
    void placeWalker(const std::string& who, float part, float gifts);
    void placeWords(bool leftwards);
    void mirror();
    void leaveRoomAbove();
};

class TargetPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Node> slope{this, "slope"};
    Field<Sprite> wall{this, "slope/wall"}, camp{this, "slope/camp"}; // they move with the list
    Field<Label> title{this, "title"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Label> timeTxt{this, "timeTxt"}, descTxt{this, "descTxt"};
    Field<TaskList> list{this, "list", Hidden}; // until the server has told it
    void onCreate() override;
    void onUpdate() override; // the last day is red

private:
    void placeSlope();
    std::vector<Task> tasks();
    void dress(TaskItem& row, const Task& task);
    void onInfo(const Message& msg);
    void onReward(const Message& msg);
    size_t walkers_ = 0; // on the stretches above the one that is filled now
    Replies replies{this, {
                              {CMD.ActTarget_getinfo, {this, &TargetPanel::onInfo}, Replies::State},
                          }};
};
