// Fights: the server computes them, the battle screen plays them back.
#pragma once
#include "hub/HubPart.h"

class BattleHub : public HubPart {
public:
    void showBattlePanel() { notOpen("BattlePanel"); }
};
