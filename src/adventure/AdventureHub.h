// The idle adventure, the story and the tutorial.
#pragma once
#include "adventure/story/GuideManager.h"
#include "hub/HubPart.h"

class AdventrueMovie;
class BalancePanel;
struct main;
struct main_event;

class AdventureHub : public HubPart {
public:
    Ref<AdventrueMovie> adventrue; // the road below the town; there before anything else of the session
    PanelSlot<> adventureGuidePanel{this, {.name = "AdventureGuidePanel"}};
    PanelSlot<BalancePanel> balancePanel{this, {.name = "BalancePanel"}};
    PanelSlot<> talkPanel{this, {.name = "TalkPanel"}};
    PanelSlot<> fightNotenoughPanel{this, {.name = "FightNotenoughPanel"}}; // what a further site asks for
    PanelSlot<> monsterPanel{this, {.name = "MonsterAttackPanel"}};
    PanelSlot<> givePanel{this, {.name = "GivePanel"}};
    PanelSlot<> chestPanel{this, {.name = "ChestPanel"}};
    PanelSlot<> newFirstMoviePanel{this, {.name = "NewFirstMoviePanel"}};

    void showAdventureGuidePanel() { adventureGuidePanel.show(); }
    void hideAdventureGuidePanel() { adventureGuidePanel.close(); }
    void showBanlance(); // what was earned while the player was away
    void hideBanlance() { balancePanel.close(); }
    void showNewFirstMoviePanel() { newFirstMoviePanel.show(); }
    // Two figures talk, left empty: the formation. The lines are parted by "|": "speaker#model#text#button", where the
    // button may be missing. After the last one comes done.
    void showTalkPanel(const std::string& /*lines*/, const std::string& /*left*/, const std::string& /*right*/,
        Handler<> /*done*/) {
        talkPanel.showOver();
    }
    void hideTalkPanel() { talkPanel.close(); }
    // The other events of a site; each asks for it to be cleared ("RoleExplore.event").
    void showMonsterPanel(const main_event& /*fight*/) { monsterPanel.showOver(); }
    void showGivePanel(const main_event& /*gift*/) { givePanel.showOver(); }
    void showChestPanel(const main_event& /*chest*/) { chestPanel.showOver(); }
    void hideMonsterPanel() { monsterPanel.close(); }
    void hideGivePanel() { givePanel.close(); }
    void hideChestPanel() { chestPanel.close(); }
    // What a site asks for; null: there is none. Its button lets them go: adventrue->sendEnter()
    void showFightNotenoughPanel(const ::main* /*site*/) { fightNotenoughPanel.showOver(); }
    void showHeroLevelUp(int pid); // lights up the hero's figure on the road, while it is seen
    void showScreen(bool on);      // the lines of chat that float across the road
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
