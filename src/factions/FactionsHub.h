// The factions and their war over cities.
#pragma once
#include "hub/HubPart.h"

class FactionsHub : public HubPart {
public:
    PanelSlot<> leaguePanel{this, {.name = "LeaguePanel", .resident = true}};
    PanelSlot<> leagueSelectPanel{this, {.name = "LeagueSelectPanel", .resident = true}};
    PanelSlot<> leagueWar{this, {.name = "LeagueWar", .closing = 6}};

    void showLeaguePanel(int /*type*/) { leaguePanel.show(); }
    void showLeagueSelectPanel() { leagueSelectPanel.show(); }
    void showLeagueWar() { leagueWar.show(); }
    void hideLeagueWar() { leagueWar.close(); }
    void join(HubRows& hub) override;

private:
    bool showOwn();
    void onWarClose(const Message& msg);
    Replies replies{this, {{CMD.League_warClose, {this, &FactionsHub::onWarClose}}}};
};
