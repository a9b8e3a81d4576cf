// The idle adventure, the story and the tutorial.
#pragma once
#include "adventure/GuideManager.h"
#include "hub/HubPart.h"

class AdventrueMovie;

class AdventureHub : public HubPart {
public:
    Ref<AdventrueMovie> adventrue; // the road below the town; there before anything else of the session
    PanelSlot<> adventureGuidePanel{this, {.name = "AdventureGuidePanel"}};
    PanelSlot<> balancePanel{this, {.name = "BalancePanel"}};
    PanelSlot<> talkPanel{this, {.name = "TalkPanel"}};
    PanelSlot<> fightNotenoughPanel{this, {.name = "FightNotenoughPanel"}}; // what a further site asks for
    PanelSlot<> newFirstMoviePanel{this, {.name = "NewFirstMoviePanel"}};

    void showAdventureGuidePanel() { adventureGuidePanel.show(); }
    void hideAdventureGuidePanel() { adventureGuidePanel.close(); }
    void showBanlance() { balancePanel.show(); } // what was earned while the player was away
    void showNewFirstMoviePanel() { newFirstMoviePanel.show(); }
    // Two figures talk, left empty: the formation. The lines are parted by "|": "speaker#model#text#button", where the
    // button may be missing. After the last one comes done.
    void showTalkPanel(const std::string& /*lines*/, const std::string& /*left*/, const std::string& /*right*/,
        Handler<> /*done*/) {
        talkPanel.showOver();
    }
    void hideTalkPanel() { talkPanel.close(); }
    void showHeroLevelUp(int /*pid*/) {} // lights up the hero's figure on the road, while it is seen
    void showScreen(bool /*on*/) {}      // the lines of chat that float across the adventure
    Field<GuideManager> gameGuide{this, "gameGuide"};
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
