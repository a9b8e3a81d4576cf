// The factions and their war over cities.
#pragma once
#include "hub/HubPart.h"

class FactionsHub : public HubPart {
public:
    void showLeaguePanel(int) { notOpen("LeaguePanel"); }
    void showLeagueSelectPanel() { notOpen("LeagueSelectPanel"); }
    void showLeagueWar() { notOpen("LeagueWar"); }
    void hideLeagueWar() {}
};
