// Summoning, the negotiation market and the lucky-card draw.
#pragma once
#include "hub/HubPart.h"

class RecruitHub : public HubPart {
public:
    PanelSlot<> callPanel{this, {.name = "CallPanel", .ownRewards = true}};
    PanelSlot<> tavernPanel{this, {.name = "TavernPanel", .closing = 3, .alone = true}};
    PanelSlot<> luckCardPanel{this, {.name = "LuckCardPanel", .closing = 26}};

    void showCallPanel() { callPanel.show(); }
    void showTavernPanel() { tavernPanel.show(); }
    void hideTavernPanel() { tavernPanel.close(); }
    void showLuckCardPanel() { luckCardPanel.show(); }
    void hideLuckCardPanel() { luckCardPanel.close(); }
    void join(HubRows& hub) override;
};
