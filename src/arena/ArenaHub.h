// The part of the hub for the arena and the ladder. The ladder is older and has kept the name ArenaPanel.
#pragma once
#include "hub/HubPart.h"

class Arena2Panel;
class ArenaPanel;
class AwardPanel;

class ArenaHub : public HubPart {
public:
    PanelSlot<ArenaPanel> arenaPanel{this, {.name = "ArenaPanel", .resident = true}};
    PanelSlot<AwardPanel> awardPanel{this, {.name = "AwardPanel", .resident = true}}; // rewards of the ladder
    PanelSlot<Arena2Panel> arena2Panel{this, {.name = "Arena2Panel", .resident = true}};

    void showArenaPanel(); // the ladder
    void hideArenaPanel() { arenaPanel.close(); }
    void showAwardPanel(int type);
    void showArena2Panel();                          // the arena
    void left(bool forFight) { fights_ = forFight; } // the arena or ladder was closed; forFight: by a fight that begins
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    bool fights_ = false; // a fight has closed the arena, and is shown in its landscape
};
