// The part of the hub for the idle adventure.
#pragma once
#include "adventure/story/StoryHub.h"

class AdventrueMovie;
class BalancePanel;
class BoxTipPanel;
class WorldPanel;

class AdventureHub : public StoryHub {
public:
    Ref<AdventrueMovie> adventrue; // the road below the town; exists during the whole session
    PanelSlot<WorldPanel> worldPanel{this, {.name = "WorldPanel", .resident = true}};
    PanelSlot<BoxTipPanel> boxTipPanel{this, {.name = "BoxTipPanel"}};
    PanelSlot<BalancePanel> balancePanel{this, {.name = "BalancePanel", .first = true}};

    void showBanlance(); // earnings while the player was away
    void hideBanlance() { balancePanel.close(); }
    void showWorldPanel();         // the map with all areas and sites
    void showBoxTip();             // possible contents of the site's box
    void showHeroLevelUp(int pid); // lights up the hero's figure on the road, if it is there
    void showScreen(bool on);      // shows or hides the chat lines below the road
    void pickUp();                 // goes to the road and picks up what lies there
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onCreate() override;
    void onStart() override;

private:
    void onExplore(Json data);
    void onExploreInfoBack(const Message& msg) { onExplore(msg.data()); }
    void onEventBack(const Message& msg);
    void onBalance(const Message& msg);
    void onPower(const int& power);
    int64_t power_ = 0; // the player's, as last seen
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    Replies replies{this, {
                              {CMD.RoleExplore_getinfo, {this, &AdventureHub::onExploreInfoBack}},
                              {CMD.RoleExplore_event, {this, &AdventureHub::onEventBack}},
                              {CMD.RoleExplore_balance, {this, &AdventureHub::onBalance}},
                          }};
};
