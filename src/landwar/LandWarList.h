// The map of the lands over which the orders fight: a way from the fields up to the mountain of crystals, along which
// they stand in the order of their stars. The badge of who holds a land hangs beside it.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "landwar/LandView.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarRulesPanel.h"
#include "landwar/cards/LandWarAwardPanel.h"
#include "landwar/cards/LandWarGradePanel.h"
#include "pieces/ChatButton.h"
#include "pieces/KnightBadge.h"

class LandWarCity : public LandView {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> light{this, "light", Hidden}; // on the ground of the player's own lands
    Field<KnightBadge> badge{this, "badge", Hidden};
    Field<Label> occupyTxt{this, "occupyTxt", Hidden}, freeTxt{this, "freeTxt"};
    Field<Moves> rising{this, "icon"}, hanging{this, "badge"};
    void showHolder(const LandWarData::OccupyInfo& holder);
    void appear(float delay); // the land, then the badge of who holds it
};

class LandWarList : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<CountdownLabel> endTimeTxt{this, "endTimeTxt"};
    Field<Label> rankTxt{this, "rankTxt"}, myRankTxt{this, "myRankTxt"}; // the place of the order
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Fields<LandWarCity> cityList{this, "landWarCity#", 9};
    Field<Button> gradeRankBtn{this, "gradeRankBtn"}, rankAwardBtn{this, "rankAwardBtn"},
        landAwardBtn{this, "landAwardBtn"};

    Field<LandWarAwardPanel> personAwardPanel{this, "LandWarAwardPanel", Hidden};
    Field<LandWarAwardPanel2> landAwardPanel{this, "LandWarAwardPanel2", Hidden};
    Field<LandWarGradePanel> gradePanel{this, "LandWarGradePanel", Hidden};
    Field<LandWarRulesPanel> tipPanel{this, "LandWarRulesPanel", Hidden};

    void show(int send); // 1: how the war stands isn't known any more
    void onCreate() override;
    void onEnable() override;

private:
    void show();
    void onEnter(const Message& msg);
    Replies replies{this, {
                              {CMD.UnionWar_enter, {this, &LandWarList::onEnter}},
                              {CMD.Union_getinfo, {this, [this](const Message&) { show(); }}},
                              // the line was lost, and with it what has happened since
                              {CMD.Role_loginr, {this, [this](const Message&) { show(1); }}},
                          }};
};
