// The arena with its tiers, and the ladder. The ladder is older and kept the name: ArenaPanel.
#pragma once
#include "hub/HubPart.h"

class Arena2Panel;

class ArenaHub : public HubPart {
public:
    PanelSlot<> arenaPanel{this, {.name = "ArenaPanel"}};
    PanelSlot<Arena2Panel> arena2Panel{this, {.name = "Arena2Panel", .resident = true}};

    void showArenaPanel() { arenaPanel.show(); } // the ladder
    void showArena2Panel();                      // the arena
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
};
