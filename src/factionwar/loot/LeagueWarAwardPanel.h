// What the places of the war's ranking bring; the player's own one is lit. The war map shows it.
// Beside it the awards of the cities, for each settlement of the day.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "factionwar/loot/LeagueWarLandAwardItem.h"
#include "pieces/rows/RankRewardItem.h"

class LeagueWarAwardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> rankTxt{this, "rankTxt"};
    Field<DynamicScrollView<RankRewardItem>> list{this, "list"};
    void show();

private:
    void showList();
    void onRankInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.League_getWarRank, {this, &LeagueWarAwardPanel::onRankInfo}},
                              // the map has taken the player's place from it
                              {CMD.League_getWarInfo, {this, [this](const Message&) { showList(); }}},
                          }};
};

class LeagueWarLandAwardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Tabs btn{this, "btn#", {"", ""}}; // the settlements of a day
    Fields<Label> btnTxt{this, "btn#/btnTxt", 2};
    Field<LeagueWarLandAwardItem> item1{this, "item1"};
    void show() { setActive(true); }
    void onCreate() override;
    void onEnable() override;

private:
    void showTime(int tab);
    void onCityInfo(const Message& msg);
    Replies replies{this, {{CMD.League_getCityInfo, {this, &LeagueWarLandAwardPanel::onCityInfo}, Replies::State}}};
};
