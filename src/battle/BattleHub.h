// The part of the hub for fights: the server computes them, and the battle screen plays them.
#pragma once
#include "battle/Battle.h"
#include "hub/HubPart.h"

class BattleHub : public HubPart {
public:
    PanelSlot<Battle> battlePanel{this, {.name = "BattlePanel", .resident = true, .fight = true}};

    // The loot of the current fight, as a reward text. The server has sent it already, but the answer is held back
    // until the fight ends. Empty: there is none, or the answer isn't known.
    std::string loot() const;
    // The power of those who have won and wait for the player to come again: they may be tired by then. 0: nobody
    // waits.
    int64_t waits() const;
    void takeLoot(); // call this when the player has seen the loot
    // True if the player has seen this reward as loot already, so that no window needs to show it.
    bool hasShown(std::string_view reward) const;

    void showBattlePanel() { battlePanel.show(); }
    void leave(); // returns to where this type of fight began
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;

private:
    std::weak_ptr<const Message> taken_; // the answer whose loot was shown; expires when the answer was handled
    void showBefore();                   // opens the panel that was open before the fight
    void onCombatCompleteBack(const Message& msg);
    Replies replies{this, {{CMD.Combat_complete, {this, &BattleHub::onCombatCompleteBack}}}};
};
