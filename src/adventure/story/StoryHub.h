// What the adventure tells: whoever is met on the road, and the films. AdventureHub adds the road itself.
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
    PanelSlot<ChestPanel> chestPanel{this, {.name = "ChestPanel", .ownRewards = true}};
    PanelSlot<FightNotenoughPanel> fightNotenoughPanel{this, {.name = "FightNotenoughPanel"}};
    PanelSlot<NewFirstMoviePanel> newFirstMoviePanel{this,
        {.name = "NewFirstMoviePanel", .resident = true, .first = true}};
    PanelSlot<OpenMoviePanel> openMoviePanel{this, {.name = "OpenMoviePanel", .first = true}};
    PanelSlot<FirstMoviePanel> firstMoviePanel{this, {.name = "FirstMoviePanel", .first = true}};

    // Two sides talk, left empty: the formation. How the lines are written: TalkBox.h. After the last one comes done.
    void showTalkPanel(std::string_view lines, const std::string& left, const std::string& right, Handler<> done);
    void hideTalkPanel() { talkPanel.close(); }

    // The other events of a site. Each asks the server to clear it ("RoleExplore.event").
    void showMonsterPanel(const main_event& fight);
    void showGivePanel(const main_event& gift);
    void showChestPanel(const main_event& chest);
    void hideMonsterPanel() { monsterPanel.close(); }
    void hideGivePanel() { givePanel.close(); }
    void hideChestPanel() { chestPanel.close(); }

    // What a site asks for; null: there is none. Its button lets the heroes go: adventrue->sendEnter().
    void showFightNotenoughPanel(const ::main* site);

    // The films of a new player: the story, what there is to do, and then the first step of the tutorial.
    void showNewFirstMoviePanel();
    void resumeStory(); // after its fight
    void hideNewFirstMovie();
    void showOpenMoviePanel();
    void hideOpenMovie();
    void checkFirstGuide();
    void showFirstMoviePanel(int index); // the earlier one
    void hideFirstMovie();

protected:
    void listStories(PanelList& all);
};
