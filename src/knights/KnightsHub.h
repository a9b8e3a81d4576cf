// Knight orders, their land war, their tournament and the king war.
#pragma once
#include "hub/HubPart.h"

class KnightsHub : public HubPart {
public:
    void showKnightPanel() { notOpen("KnightPanel"); }
    void hideKnightPanel() {}
    void showKnightApplyPanel() { notOpen("KnightApplyPanel"); }
    void hideKnightApplyPanel() {}
    void showLandWarFirstPanel() { notOpen("LandWarFirstPanel"); }
    void hideLandWarFirstPanel() {}
    void hideLandWarPanel() {}
    void hideLandWarListPanel() {}
    void hideKnightDuelPanel() {}
    void showKnightWarPanel() { notOpen("KnightWarPanel"); }
    void hideKnightWarPanel() {}
};
