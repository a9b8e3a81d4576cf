// The arena with its tiers, and the ladder. The ladder is older and kept the name: ArenaPanel.
#pragma once
#include "hub/HubPart.h"

class ArenaHub : public HubPart {
public:
    PanelSlot<> arenaPanel{this, {.name = "ArenaPanel"}};
    PanelSlot<> arena2Panel{this, {.name = "Arena2Panel"}};

    void showArenaPanel() { arenaPanel.show(); }   // the ladder
    void showArena2Panel() { arena2Panel.show(); } // the arena
    void join(HubRows& hub) override;
};
