// The maze, the dice board, the collection book and quests.
#pragma once
#include "hub/HubPart.h"

class DungeonsHub : public HubPart {
public:
    void showMazePanel() { notOpen("MazePanel"); }
    void hideMazePanel() {}
    void showMysteryPanel(int) { notOpen("MysteryPanel"); }
    void hideMystery() {}
    void showCollectPanel() { notOpen("CollectPanel"); }
    void showQuestAndHeroPanel() { notOpen("QuestAndHeroPanel"); }
};
