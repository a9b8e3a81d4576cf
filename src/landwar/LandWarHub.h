// The war of the orders over lands and their mines.
#pragma once
#include "hub/HubPart.h"

class LandWarHub : public HubPart {
public:
    PanelSlot<> landWarPanel{this, {.name = "LandWarPanel", .closing = 12}};
    PanelSlot<> landWarFirstPanel{this, {.name = "LandWarFirstPanel", .closing = 13}};
    PanelSlot<> landWarListPanel{this, {.name = "LandWarListPanel", .closing = 14}};

    void showLandWarFirstPanel() { landWarFirstPanel.show(); }
    void hideLandWarFirstPanel() { landWarFirstPanel.close(); }
    void hideLandWarPanel() { landWarPanel.close(); }
    void hideLandWarListPanel() { landWarListPanel.close(); }
    void join(HubRows& hub) override;
};
