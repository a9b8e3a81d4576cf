// The idle adventure and the story.
#pragma once
#include "adventure/story/StoryHub.h"

class AdventrueMovie;
class BalancePanel;
class BoxTipPanel;
class WorldPanel;

class AdventureHub : public StoryHub {
public:
    Ref<AdventrueMovie> adventrue; // the road below the town; there before anything else of the session
    PanelSlot<WorldPanel> worldPanel{this, {.name = "WorldPanel", .resident = true}};
    PanelSlot<BoxTipPanel> boxTipPanel{this, {.name = "BoxTipPanel"}};
    PanelSlot<BalancePanel> balancePanel{this, {.name = "BalancePanel", .first = true}};

    void showBanlance(); // what was earned while the player was away
    void hideBanlance() { balancePanel.close(); }
    void showWorldPanel();         // all areas and sites
    void showBoxTip();             // what the site's box can hold
    void showHeroLevelUp(int pid); // lights up the hero's figure on the road, while it is seen
    void showScreen(bool on);      // the lines of chat that float across the road
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;
    void onStart() override;

private:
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
