// Fights: the server computes them, the battle screen plays them back.
#pragma once
#include "hub/HubPart.h"

class BattleHub : public HubPart {
public:
    PanelSlot<> battlePanel{this, {.name = "BattlePanel", .resident = true, .fight = true}};

    void showBattlePanel() { battlePanel.show(); }
};
