// The tournament between the orders, and the king war between the servers.
#pragma once
#include "hub/HubPart.h"

class KnightDuelPanel;
class KnightWarPanel;

class KingWarHub : public HubPart {
public:
    PanelSlot<KnightDuelPanel> knightDuelPanel{this,
        {.name = "KnightDuelPanel", .backTo = "KnightPanel", .bars = {.res = true}, .closing = 11, .resident = true}};
    PanelSlot<KnightWarPanel> knightWarPanel{this,
        {.name = "KnightWarPanel", .bars = {.res = true}, .closing = 29, .resident = true}};

    void showKnightDuelPanel(); // opens the tournament
    void hideKnightDuelPanel() { knightDuelPanel.close(); }
    void showKnightWarPanel();         // opens the king war at the last door
    void showKnightWarPanel(int door); // KnightWarPanel::Door
    void hideKnightWarPanel() { knightWarPanel.close(); }
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void showShop();
    std::string beforeKingWar();
};
