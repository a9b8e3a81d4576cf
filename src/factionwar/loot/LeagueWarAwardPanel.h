// What the places of the war's ranking bring; the player's own one is lit. The war map shows it.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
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
