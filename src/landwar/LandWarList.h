// The map of the land war: a path from the fields up to the crystal mountain. The lands along it are sorted by stars,
// and the badge of its holder hangs beside each one.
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
    Field<Sprite> light{this, "light", Hidden}; // marks the lands of the player's order
    Field<KnightBadge> badge{this, "badge", Hidden};
    Field<Label> occupyTxt{this, "occupyTxt", Hidden}, freeTxt{this, "freeTxt"};
    Field<Moves> rising{this, "icon"}, hanging{this, "badge"};
    void showHolder(const LandWarData::OccupyInfo& holder);
    void appear(float delay); // the land first, then its holder's badge
};

class LandWarList : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<CountdownLabel> endTimeTxt{this, "endTimeTxt"};
    Field<Label> rankTxt{this, "rankTxt"}, myRankTxt{this, "myRankTxt"}; // rank of the player's order
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"};
    Field<ChatButton> chatBtn{this, "chatBtn"};
    Fields<LandWarCity> cityList{this, "landWarCity#", 9};
    Field<Button> gradeRankBtn{this, "gradeRankBtn"}, rankAwardBtn{this, "rankAwardBtn"},
        landAwardBtn{this, "landAwardBtn"};

    Field<LandWarAwardPanel> personAwardPanel{this, "LandWarAwardPanel", Hidden};
    Field<LandWarAwardPanel2> landAwardPanel{this, "LandWarAwardPanel2", Hidden};
    Field<LandWarGradePanel> gradePanel{this, "LandWarGradePanel", Hidden};
    Field<LandWarRulesPanel> tipPanel{this, "LandWarRulesPanel", Hidden};

    void show(int send); // 1: asks the server for the state of the war first
    void onCreate() override;
    void onEnable() override;

private:
    void show();
    void onEnter(const Message& msg);
    Replies replies{this, {
                              {CMD.UnionWar_enter, {this, &LandWarList::onEnter}},
                              {CMD.Union_getinfo, {this, [this](const Message&) { show(); }}},
                              // The connection was lost, and with it all messages since.
                              {CMD.Role_loginr, {this, [this](const Message&) { show(1); }}},
                          }};
};
