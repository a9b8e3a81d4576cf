// The factions: the one of the player, and the choice of one.
#pragma once
#include "hub/HubPart.h"

class FactionsHub : public HubPart {
public:
    PanelSlot<> leaguePanel{this, {.name = "LeaguePanel", .resident = true}};
    PanelSlot<> leagueSelectPanel{this, {.name = "LeagueSelectPanel", .resident = true}};

    void showLeaguePanel(int /*type*/) { leaguePanel.show(); }
    void showLeagueSelectPanel() { leagueSelectPanel.show(); }
    void join(HubRows& hub) override;

private:
    bool showOwn();
};
