// The war of the factions over cities.
#pragma once
#include "hub/HubPart.h"

class FactionWarHub : public HubPart {
public:
    PanelSlot<> leagueWar{this, {.name = "LeagueWar", .closing = 6}};

    void showLeagueWar() { leagueWar.show(); }
    void hideLeagueWar() { leagueWar.close(); }
    void join(HubRows& hub) override;

private:
    void onWarClose(const Message& msg);
    Replies replies{this, {{CMD.League_warClose, {this, &FactionWarHub::onWarClose}}}};
};
