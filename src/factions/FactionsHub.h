// The factions: the one of the player, and the choice of one.
#pragma once
#include "hub/HubPart.h"

class LeaguePanel;
class LeagueSelectPanel;

enum class LeaguePage { None, Court, Prayer, Hunt, Goddesses }; // behind the doors of the faction

class FactionsHub : public HubPart {
public:
    PanelSlot<LeaguePanel> leaguePanel{this, {.name = "LeaguePanel", .bars = {.top = true}, .resident = true}};
    PanelSlot<LeagueSelectPanel> leagueSelectPanel{this,
        {.name = "LeagueSelectPanel", .bars = {.top = true}, .resident = true}};

    void showLeaguePanel(int type); // 0: its page; else the court, which leads back to the war map
    void showLeagueSelectPanel();
    void showPage(LeaguePage page); // who has no faction chooses first
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    bool showOwn();
};
