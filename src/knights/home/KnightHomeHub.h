// What lies behind the doors of an order: its home, applicants and invitations, the ranking, other orders, marriages.
// All are windows over the panel from which they are opened:
//   main->knightHome->knightRankPanel.showOver();
#pragma once
#include "hub/HubPart.h"

class KnightHomeHub : public HubPart {
public:
    PanelSlot<> knightHomePanel{this, {.name = "KnightHomePanel", .resident = true}};
    PanelSlot<> knightAddPanel{this, {.name = "KnightAddPanel", .resident = true}}; // who would like to join
    PanelSlot<> knightInvitePanel{this,
        {.name = "KnightInvitePanel", .resident = true}}; // which orders want the player
    PanelSlot<> knightRankPanel{this, {.name = "KnightRankPanel", .resident = true}};
    PanelSlot<> knightFormationPanel{this,
        {.name = "KnightFormationPanel", .resident = true}}; // an order in detail: KnightData::view
};
