// Fights: the server computes them, the battle screen plays them back.
#pragma once
#include "battle/Battle.h"
#include "hub/HubPart.h"

class BattleHub : public HubPart {
public:
    PanelSlot<Battle> battlePanel{this, {.name = "BattlePanel", .resident = true, .fight = true}};

    void showBattlePanel() { battlePanel.show(); }
    void leave(); // the fight, to where its type leads back
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;

private:
    void showBefore(); // the panel before the fight
    void onCombatCompleteBack(const Message& msg);
    Replies replies{this, {{CMD.Combat_complete, {this, &BattleHub::onCombatCompleteBack}}}};
};
