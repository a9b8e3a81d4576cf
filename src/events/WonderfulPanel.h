// A splendid event: for some days, doing a certain thing often fills its boxes. Each box is shown as a balloon. A full
// one strains at its ropes in the middle of the panel. After its reward is claimed it flies away, and the next one
// takes its place.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "events/ActivityData.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

// A box beside the middle one. A tap moves it to the middle.
class WonderScrollItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> balloon{this, "balloon"};
    Field<Label> countTxt{this, "countTxt"};
    void show(const ActivityData::WonderBox& box);
    void onCreate() override;

private:
    Around<class WonderfulPanel> panel_{this};
    std::string id_;
};

class WonderfulPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"}, timeTxt{this, "timeTxt"};
    Field<CountdownLabel> cdTxt{this, "cdTxt"};
    Field<Button> tipBtn{this, "tipBtn", Hidden};
    Field<Sprite> balloon{this, "balloon"}, rig{this, "rig"}, basket{this, "basket"};
    Fields<BaseAvatar> crew{this, "crew#", 4}; // two in the basket; two hold the ropes of the balloons beside it
    Fields<LooseItem> item{this, "item#", 6, Hidden};
    Fields<WonderScrollItem> beside{this, "beside#", 2, Hidden};
    Fields<Sprite> flown{this, "flown#", 5, Hidden}; // boxes with a claimed reward
    Fields<Button> past{this, "flown#", 5};          // tells what it was for
    Field<Balloon> talk{this, "talk", Hidden};
    Field<PrizeButton> getBtn{this, "getBtn"};

    void show(const std::string& event); // event: its id
    void choose(const std::string& box);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    const ActivityData::WonderList* info() const;
    void showBoxes();
    void showMain(const ActivityData::WonderBox& box);
    void tick(); // once a second: boxes that have filled
    void claim();
    void onReward(const std::string& event, const std::string& box);
    void flyAway();
    std::string event_, box_; // ids; box_ is the box in the middle
    std::vector<ActivityData::WonderBox> shown_;
    bool flying_ = false;
};
