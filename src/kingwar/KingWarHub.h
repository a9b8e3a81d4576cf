// The tournament between the orders, and the king war between the servers.
#pragma once
#include "hub/HubPart.h"

class KingWarHub : public HubPart {
public:
    PanelSlot<> knightDuelPanel{this, {.name = "KnightDuelPanel", .bars = {.res = true}, .closing = 11}};
    PanelSlot<> knightWarPanel{this, {.name = "KnightWarPanel", .closing = 29}};

    void showKnightDuelPanel() { knightDuelPanel.show(); } // the tournament
    void hideKnightDuelPanel() { knightDuelPanel.close(); }
    void showKnightWarPanel() { knightWarPanel.show(); } // the king war
    void hideKnightWarPanel() { knightWarPanel.close(); }
    void join(HubRows& hub) override;

private:
    void showShop();
    std::string beforeKingWar();
};
