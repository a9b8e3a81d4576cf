// All battle reports of the player in the world war, both of attacks and of defences. Each row shows its field in
// small: daylight lies on the winner's side, so one look down the list tells how the war goes.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/session/Replies.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/army/WorldWarArmyData.h"

// One side of a row.
class ReportLeader : public BaseBehaviour {
public:
    Field<BaseAvatar> Avatar{this, "Avatar"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, numTxt{this, "numTxt"};
    // faceless: the guards of the place, whom nobody leads
    void show(const WorldWarArmyData::ReportBase& side, bool faceless, bool beaten, BaseAvatar::Direct looks);
};

class Wow3ReportItem : public BaseBehaviour {
public:
    Field<Sprite> strip{this, "strip"};
    Field<ReportLeader> heroLeft{this, "heroLeft"}, heroRight{this, "heroRight"}; // the player, the opponent
    Field<Label> typeTxt{this, "typeTxt"}, posTxt{this, "posTxt"}, allianceTxt{this, "allianceTxt"},
        playerTxt{this, "playerTxt"};
    Field<Sprite> resultSp{this, "resultSp"};
    Field<Label> timeTxt{this, "timeTxt"}, timesTxt{this, "timesTxt"};
    Field<Button> lookBtn{this, "lookBtn"};
    void show(const WorldWarArmyData::ReportInfo& report);
    void onCreate() override;

private:
    void showHeader(const WorldWarArmyData::ReportInfo& report, bool isAttack);
    int id_ = 0, win_ = 0;
};

class Wow3ReportPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Tabs tabBtn{this, "tabBtn#", {"", "", ""}}; // all, attacks, defences
    Field<LoopScrollView<Wow3ReportItem>> scrollView{this, "scrollView"};
    Field<Button> returnBtn{this, "returnBtn"};
    void showAll(); // from the newest on
    void onCreate() override;

private:
    void onReport(const Message& msg);
    void showList(bool fromStart);
    void onNews(const Message&) { replies.ask(); } // a fight has ended
    std::vector<WorldWarArmyData::ReportInfo> reports_;
    Replies replies{this, {
                              {CMD.WorldWar_getReportList, {this, &Wow3ReportPanel::onReport}, Replies::State},
                              {CMD.WorldWar_report, {this, &Wow3ReportPanel::onNews}},
                          }};
};
