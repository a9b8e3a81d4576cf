// The pages of an order: its home, applicants, invitations, the ranking, other orders and marriages. Each opens on top
// of the current panel:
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
    PanelSlot<KnightAddPanel> knightAddPanel{this, {.name = "KnightAddPanel", .resident = true}}; // applicants
    // Invitations from orders.
    PanelSlot<KnightInvitePanel> knightInvitePanel{this, {.name = "KnightInvitePanel", .resident = true}};
    PanelSlot<KnightRankPanel> knightRankPanel{this, {.name = "KnightRankPanel", .resident = true}};
    // Details of an order: KnightData::view.
    PanelSlot<KnightFormationPanel> knightFormationPanel{this, {.name = "KnightFormationPanel", .resident = true}};

    void prepare(); // paints their scenes in advance, while the player looks at the order
    void showKnightHomePanel();
    void showKnightAddPanel();
    void showKnightInvitePanel();
    void showKnightRankPanel();
    void showKnightFormationPanel();
    void panels(PanelList& all) override;
};
