// The war of the factions over cities. Its windows belong to the map: main->factionWar->leagueWar->endPanel …
#pragma once
#include "hub/HubPart.h"

class LeagueWar;

class FactionWarHub : public HubPart {
public:
    PanelSlot<LeagueWar> leagueWar{this,
        {.name = "LeagueWar", .backTo = "LeaguePanel", .bars = {.res = true}, .closing = 6, .resident = true}};

    void showLeagueWar(); // who has no faction chooses one first
    void hideLeagueWar() { leagueWar.close(); }
    static void prepare(); // paints the land while the player looks around before its door
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    // In glory/, siege/, results/ and loot/
    void gloryPanels(PanelList& all);
    void siegePanels(PanelList& all);
    void resultPanels(PanelList& all);
    void lootPanels(PanelList& all);
    void onWarClose(const Message& msg);
    Replies replies{this, {{CMD.League_warClose, {this, &FactionWarHub::onWarClose}}}};
};
