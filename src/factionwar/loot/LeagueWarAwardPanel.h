// The rewards for each rank in the war. The player's own one is highlighted. The war map opens it.
#pragma once
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/RankRewards.h"

class LeagueWarAwardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Label> rankTxt{this, "rankTxt"};
    Field<RankRewards> list{this, "list"};
    void show();

private:
    void showList();
    Replies replies{this, {
                              // the map has read the player's rank from this answer before
                              {CMD.League_getWarInfo, {this, [this](const Message&) { showList(); }}},
                          }};
};
