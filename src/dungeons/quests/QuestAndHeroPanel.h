// The quest window, with stories of heroes on a second page.
//   main->dungeons->showQuestAndHeroPanel();
#pragma once
#include "core/popups/TipsManager.h"
#include "dungeons/quests/HeroStoryPanel.h"
#include "dungeons/quests/QuestPanel.h"
#include "engine/widgets/Stage.h"

class QuestAndHeroPanel : public BaseBehaviour {
public:
    enum Tab { Quests, Stories };
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<Toggle> questBtn{this, "questBtn"}, storyBtn{this, "storyBtn"};
    Field<TipSign> tipQuest{this, "questBtn/tipQuest", Hidden}, storyQuest{this, "storyBtn/storyQuest", Hidden};
    Field<QuestPanel> quest{this, "quest"};
    Field<HeroStoryPanel> story{this, "story"};
    void show(int tab); // a Tab; any other number: the page that was last open
    void onCreate() override;
    void onEnable() override;
};
