// The idle adventure, the story and the tutorial.
#pragma once
#include "hub/HubPart.h"

class AdventureHub : public HubPart {
public:
    PanelSlot<> adventureGuidePanel{this, {.name = "AdventureGuidePanel"}};
    PanelSlot<> balancePanel{this, {.name = "BalancePanel"}};
    PanelSlot<> newFirstMoviePanel{this, {.name = "NewFirstMoviePanel"}};

    void showAdventureGuidePanel() { adventureGuidePanel.show(); }
    void showBanlance() { balancePanel.show(); } // what was earned while the player was away
    void showNewFirstMoviePanel() { newFirstMoviePanel.show(); }
    void join(HubRows& hub) override;
};
