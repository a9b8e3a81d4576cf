// The dice board's part of the hub. The board is created once and keeps its state when it is closed.
#pragma once
#include "hub/HubPart.h"

class MysteryPanel;

class BoardHub : public HubPart {
public:
    PanelSlot<MysteryPanel> mysteryPanel{this, {.name = "MysteryPanel", .resident = true, .ownRewards = "Rich."}};
    void showMysteryPanel(int floor); // 0: the current floor
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
};
