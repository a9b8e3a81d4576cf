// Fights: the server computes them, the battle screen plays them back.
#pragma once
#include "battle/Battle.h"
#include "hub/HubPart.h"

class BattleHub : public HubPart {
public:
    PanelSlot<Battle> battlePanel{this, {.name = "BattlePanel", .resident = true, .fight = true}};

    // What some fights bring is known before them: it lies there when they are won, and the server's word of it then
    // opens no window.
    //   main->battle->brings(Fight::Adventure, [] { return nextEvent().award; });
    void brings(Fight::Type fight, std::function<std::string()> award) { awards_[fight] = std::move(award); }
    std::string award;                    // of the fight that is shown; empty: nobody knows
    bool hasShown(std::string_view gift); // once for each fight
    void showPurses(bool on);             // above the loot, where they will be in the town, instead of the names

    void showBattlePanel() { battlePanel.show(); }
    void leave(); // the fight, to where its type leads back
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;

private:
    std::map<Fight::Type, std::function<std::string()>> awards_;
    std::string shown_; // lay there when the player left
    void showBefore();  // the panel before the fight
    void onCombatCompleteBack(const Message& msg);
    Replies replies{this, {{CMD.Combat_complete, {this, &BattleHub::onCombatCompleteBack}}}};
};
