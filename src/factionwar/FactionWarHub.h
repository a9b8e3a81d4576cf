// The war of the factions over cities. Its windows are children of the map: main->factionWar->leagueWar->endPanel …
#pragma once
#include "hub/HubPart.h"

class LeagueWar;

class FactionWarHub : public HubPart {
public:
    PanelSlot<LeagueWar> leagueWar{this,
        {.name = "LeagueWar", .backTo = "LeaguePanel", .bars = {.res = true}, .closing = 6, .resident = true}};

    void showLeagueWar(); // without a faction, the choice of one opens first
    void hideLeagueWar() { leagueWar.close(); }
    static void prepare(); // paints the land in advance, while the player is still on the faction's page
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    // The windows of glory/, siege/, results/ and loot/.
    void gloryPanels(PanelList& all);
    void siegePanels(PanelList& all);
    void resultPanels(PanelList& all);
    void lootPanels(PanelList& all);
    void onWarClose(const Message& msg);
    Replies replies{this, {{CMD.League_warClose, {this, &FactionWarHub::onWarClose}}}};
};
