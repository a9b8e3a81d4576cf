// The player's faction: its page, its members and its log.
#pragma once
#include "core/lists/Tabs.h"
#include "engine/widgets/Stage.h"
#include "factions/LeagueInfoPanel.h"
#include "factions/LeagueMemberPanel.h"

class LeaguePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // the faction's castle
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Tabs btn{this, "btn#", {"info", "members", "log"}};
    Field<LeagueInfoPanel> info{this, "info"};
    Field<LeagueMemberPanel> members{this, "members"};
    Field<LeagueMessagePanel> log{this, "log"};
    void show(int type); // 0: the faction's page; otherwise its court, from which one returns to the war map
    void turnTo(LeaguePage page);
};
