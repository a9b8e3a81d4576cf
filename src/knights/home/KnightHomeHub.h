// What lies behind the doors of an order: its home, applicants and invitations, the ranking, other orders, marriages.
// All are windows over the panel from which they are opened:
//   main->knightHome->showKnightRankPanel();
#pragma once
#include "hub/HubPart.h"

class KnightAddPanel;
class KnightFormationPanel;
class KnightHomePanel;
class KnightInvitePanel;
class KnightRankPanel;

class KnightHomeHub : public HubPart {
public:
    PanelSlot<KnightHomePanel> knightHomePanel{this, {.name = "KnightHomePanel", .resident = true}};
    PanelSlot<KnightAddPanel> knightAddPanel{this,
        {.name = "KnightAddPanel", .resident = true}}; // who would like to join
    // which orders want the player
    PanelSlot<KnightInvitePanel> knightInvitePanel{this, {.name = "KnightInvitePanel", .resident = true}};
    PanelSlot<KnightRankPanel> knightRankPanel{this, {.name = "KnightRankPanel", .resident = true}};
    // an order in detail: KnightData::view
    PanelSlot<KnightFormationPanel> knightFormationPanel{this, {.name = "KnightFormationPanel", .resident = true}};

    void prepare(); // paints these places while the player still looks at the order
    void showKnightHomePanel();
    void showKnightAddPanel();
    void showKnightInvitePanel();
    void showKnightRankPanel();
    void showKnightFormationPanel();
    void panels(PanelList& all) override;
};
