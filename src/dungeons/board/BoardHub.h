// The dice board's part of the hub. The board is made once and kept: who comes back finds it as it was.
#pragma once
#include "hub/HubPart.h"

class MysteryPanel;

class BoardHub : public HubPart {
public:
    PanelSlot<MysteryPanel> mysteryPanel{this, {.name = "MysteryPanel", .resident = true, .ownRewards = true}};
    void showMysteryPanel(int floor); // 0: the one that is being played
    void hideMystery() { mysteryPanel.hide(); }
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
};
