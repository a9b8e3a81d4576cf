// The player's faction, and the choice of one.
#pragma once
#include "hub/HubPart.h"

class LeaguePanel;
class LeagueSelectPanel;

enum class LeaguePage { None, Court, Prayer, Hunt, Goddesses }; // the pages behind the doors of the faction

class FactionsHub : public HubPart {
public:
    PanelSlot<LeaguePanel> leaguePanel{this, {.name = "LeaguePanel", .bars = {.top = true}, .resident = true}};
    PanelSlot<LeagueSelectPanel> leagueSelectPanel{this,
        {.name = "LeagueSelectPanel", .bars = {.top = true}, .resident = true}};

    void showLeaguePanel(int type); // 0: the faction's page; otherwise its court, from which one returns to the war map
    void showLeagueSelectPanel();
    void showPage(LeaguePage page); // without a faction, the choice of one opens instead
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    bool showOwn();
};
