// The idle adventure, the story and the tutorial.
#pragma once
#include "adventure/story/StoryHub.h"

class AdventrueMovie;
class BalancePanel;

class AdventureHub : public StoryHub {
public:
    Ref<AdventrueMovie> adventrue; // the road below the town; there before anything else of the session
    PanelSlot<> adventureGuidePanel{this, {.name = "AdventureGuidePanel"}};
    PanelSlot<BalancePanel> balancePanel{this, {.name = "BalancePanel"}};

    void showAdventureGuidePanel() { adventureGuidePanel.show(); }
    void hideAdventureGuidePanel() { adventureGuidePanel.close(); }
    void showBanlance(); // what was earned while the player was away
    void hideBanlance() { balancePanel.close(); }
    void showHeroLevelUp(int pid); // lights up the hero's figure on the road, while it is seen
    void showScreen(bool on);      // the lines of chat that float across the road
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;
    void onStart() override;

private:
    void bindTown();
    void onExplore(Json data);
    void onExploreInfoBack(const Message& msg) { onExplore(msg.data()); }
    void onEventBack(const Message& msg);
    void onBalance(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleExplore_getinfo, {this, &AdventureHub::onExploreInfoBack}},
                              {CMD.RoleExplore_event, {this, &AdventureHub::onEventBack}},
                              {CMD.RoleExplore_balance, {this, &AdventureHub::onBalance}},
                          }};
};
