// What the world war is paid with: resources, their exchange, and research.
#pragma once
#include "hub/HubPart.h"

class WorldEconomyHub : public HubPart {
public:
    PanelSlot<> wow3PolicyPanel{this, {.name = "Wow3PolicyPanel", .backTo = "WorldWarPanel"}};

    void showWow3PolicyPanel() { wow3PolicyPanel.show(); }
    void join(HubRows& hub) override;

private:
    static int scienceTab(int id);
};
