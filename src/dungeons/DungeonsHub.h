// The part of the hub for the maze, the collection book and quests. The dice board has its own (board/BoardHub.h).
#pragma once
#include "hub/HubPart.h"

class CollectBattleResultPanel;
class CollectPanel;
class CollectRewardPanel;
class MazePanel;
class QuestAndHeroPanel;
struct quest_info;

class DungeonsHub : public HubPart {
public:
    PanelSlot<MazePanel> mazePanel{this,
        {.name = "MazePanel", .bars = {.top = true}, .closing = 8, .resident = true, .alone = true}};
    PanelSlot<CollectPanel> collectPanel{this,
        {.name = "CollectPanel", .backTo = "CallPanel", .bars = {.top = true}, .resident = true, .ownPower = true}};
    PanelSlot<CollectRewardPanel> collectRewardPanel{this, {.name = "CollectRewardPanel", .resident = true}};
    PanelSlot<CollectBattleResultPanel> collectBattleResultPanel{this,
        {.name = "CollectBattleResultPanel", .popUp = true}};
    PanelSlot<QuestAndHeroPanel> questAndHeroPanel{this,
        {.name = "QuestAndHeroPanel", .bars = {.top = true}, .resident = true}};

    void showMazePanel();
    void hideMazePanel() { mazePanel.close(); }
    void showCollectPanel();
    void showCollection(int id); // opens the book at this collection
    void showCollectRewardPanel(int chapter);
    void showCollectBattleResultPanel(Json combo); // maps ids of combos to 2 (started) or 0 (ended)
    void showQuestAndHeroPanel();
    void showQuestDone(const quest_info* quest); // a short announcement that disappears by itself
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;
    void onStart() override;

private:
    void joinSession(HubRows& hub);
    void onQuest(Json data);
    void onQuestMsg(const Message& msg) { onQuest(msg.data()); }
    void onQuestDone(const Message& msg);
    void infoCollectBack(const Message& msg);
    Replies replies{this, {
                              {CMD.Quest_getinfo, {this, &DungeonsHub::onQuestMsg}},
                              {CMD.Quest_done, {this, &DungeonsHub::onQuestDone}},
                              {CMD.Collect_getinfo, {this, &DungeonsHub::infoCollectBack}},
                          }};
    void updateQuest(std::string_view id, Json quest);
    void askCollection(const int& level);
    void initData();
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
