// A splendid event: for some days one thing is done often, and fills its boxes. Each box is a balloon. A full one pulls
// at its ropes in the middle; one that is claimed flies away, and the next one takes its place.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "events/ActivityData.h"
#include "events/GoodsItem.h"
#include "events/PrizeButton.h"
#include "pieces/forward.h"

// A box that waits beside the middle one. A tap brings it there.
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
    Field<Label> cdTxt{this, "cdTxt"};
    Field<Button> tipBtn{this, "tipBtn", Hidden};
    Field<Sprite> balloon{this, "balloon"}, rig{this, "rig"}, basket{this, "basket"};
    Fields<BaseAvatar> crew{this, "crew#", 4}; // two fly, two hold the ropes of what still fills
    Fields<GoodsItem> item{this, "item#", 6, Hidden};
    Fields<WonderScrollItem> beside{this, "beside#", 2, Hidden};
    Fields<Sprite> flown{this, "flown#", 5, Hidden}; // boxes that were claimed
    Field<Balloon> talk{this, "talk", Hidden};
    Field<PrizeButton> getBtn{this, "getBtn"};

    void show(const std::string& event); // by id
    void choose(const std::string& box);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    const ActivityData::WonderList* info() const;
    void showBoxes();
    void showMain(const ActivityData::WonderBox& box);
    void tick();
    void claim();
    void onReward(const std::string& event, const std::string& box);
    void flyAway();
    std::string event_, box_; // ids; box_: the one in the middle
    bool flying_ = false;
};
