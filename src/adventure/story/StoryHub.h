// The part of the hub for the adventure's story: people met on the road, and films. AdventureHub adds the road itself.
#pragma once
#include "hub/HubPart.h"

class ChestPanel;
class FightNotenoughPanel;
class FirstMoviePanel;
class GivePanel;
class MonsterAttackPanel;
class NewFirstMoviePanel;
class OpenMoviePanel;
class TalkPanel;
struct main;
struct main_event;

class StoryHub : public HubPart {
public:
    PanelSlot<TalkPanel> talkPanel{this, {.name = "TalkPanel"}};
    PanelSlot<MonsterAttackPanel> monsterPanel{this, {.name = "MonsterAttackPanel"}};
    PanelSlot<GivePanel> givePanel{this, {.name = "GivePanel"}};
    PanelSlot<ChestPanel> chestPanel{this, {.name = "ChestPanel", .ownRewards = CMD.RoleExplore_event}};
    PanelSlot<FightNotenoughPanel> fightNotenoughPanel{this, {.name = "FightNotenoughPanel"}};
    PanelSlot<NewFirstMoviePanel> newFirstMoviePanel{this,
        {.name = "NewFirstMoviePanel", .resident = true, .first = true}};
    PanelSlot<OpenMoviePanel> openMoviePanel{this, {.name = "OpenMoviePanel", .first = true}};
    PanelSlot<FirstMoviePanel> firstMoviePanel{this, {.name = "FirstMoviePanel", .first = true}};

    // A conversation. left, right: figures; left empty: the formation. lines: see TalkBox.h. done: called at the end.
    void showTalkPanel(std::string_view lines, const std::string& left, const std::string& right, Handler<> done);
    void hideTalkPanel() { talkPanel.close(); }

    // The other events of a site. Each panel asks the server to complete the event ("RoleExplore.event").
    void showMonsterPanel(const main_event& fight);
    void showGivePanel(const main_event& gift);
    void showChestPanel(const main_event& chest);
    void hideMonsterPanel() { monsterPanel.close(); }
    void hideGivePanel() { givePanel.close(); }
    void hideChestPanel() { chestPanel.close(); }

    // Shows what is needed to enter a site; null: there is no such site. Its button calls adventrue->sendEnter().
    void showFightNotenoughPanel(const ::main* site);

    // The films for new players: the story, an overview of the game, and then the tutorial begins.
    void showNewFirstMoviePanel();
    void resumeStory(); // call this after the fight in the middle of the story
    void hideNewFirstMovie();
    void showOpenMoviePanel();
    void hideOpenMovie();
    void checkFirstGuide();
    void showFirstMoviePanel(int index); // the older film
    void hideFirstMovie();

protected:
    void listStories(PanelList& all);
};
