// Fights: the server computes them, the battle screen plays them back.
#pragma once
#include "battle/Battle.h"
#include "hub/HubPart.h"

class BattleHub : public HubPart {
public:
    PanelSlot<Battle> battlePanel{this, {.name = "BattlePanel", .resident = true, .fight = true}};

    // What the player has won in the fight that is shown: a reward text. The server has said it by now, and that waits
    // behind the fight (HeldAnswers.h). Empty: nothing, or nobody knows.
    std::string loot() const;
    void takeLoot() { taken_ = answer(); } // the player has seen it fly home
    // This reward, which the server tells just now, was that loot: no window needs to show it again.
    bool hasShown(std::string_view reward) const;

    void showBattlePanel() { battlePanel.show(); }
    void leave(); // the fight, to where its type leads back
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;

private:
    static std::shared_ptr<const Message> answer(); // to what led to the fight
    std::weak_ptr<const Message> taken_;            // empty again when all have heard it
    void showBefore();                              // the panel before the fight
    void onCombatCompleteBack(const Message& msg);
    Replies replies{this, {{CMD.Combat_complete, {this, &BattleHub::onCombatCompleteBack}}}};
};
