// The idle adventure, the story and the tutorial.
#pragma once
#include "hub/HubPart.h"

class AdventureHub : public HubPart {
public:
    void showAdventureGuidePanel() { notOpen("AdventureGuidePanel"); }
    void showBanlance() { notOpen("BalancePanel"); }
    void showNewFirstMoviePanel() { notOpen("NewFirstMoviePanel"); }
};
