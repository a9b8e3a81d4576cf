// The faction of the player: its page, its members and its log.
#pragma once
#include "core/lists/Tabs.h"
#include "engine/widgets/Stage.h"
#include "factions/LeagueInfoPanel.h"
#include "factions/LeagueMemberPanel.h"

class LeaguePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"}; // its castle
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Tabs btn{this, "btn#", {"info", "members", "log"}};
    Field<LeagueInfoPanel> info{this, "info"};
    Field<LeagueMemberPanel> members{this, "members"};
    Field<LeagueMessagePanel> log{this, "log"};
    void show(int type); // 0: its page; else the court, which leads back to the war map
    void turnTo(LeaguePage page);
};
