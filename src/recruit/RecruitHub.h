// Summoning, the negotiation market and the lucky-card draw.
#pragma once
#include "hub/HubPart.h"

class RecruitHub : public HubPart {
public:
    void showCallPanel() { notOpen("CallPanel"); }
    void showTavernPanel() { notOpen("TavernPanel"); }
    void hideTavernPanel() {}
    void showLuckCardPanel() { notOpen("LuckCardPanel"); }
    void hideLuckCardPanel() {}
};
