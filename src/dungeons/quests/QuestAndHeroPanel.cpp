#include "dungeons/quests/QuestAndHeroPanel.h"
#include "core/models/DataManager.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"

void QuestAndHeroPanel::onCreate() {
    questBtn->onChange = {this, [this](bool) { tipQuest->hide(); }};
    storyBtn->onChange = {this, [this](bool) {
                              storyQuest->hide();
                              Data->hero->storyTip = 0;
                          }};
    constexpr int door = 16001, wayBack = 16003;
    auto knows = [] { // whoever has dismissed their only companion has nothing to claim yet
        if (!Services::Data->of<QuestData>().doneCount) Services::main->guide->showGuide(wayBack);
    };
    main->guide->bindFinish(door, {this, knows});
}

void QuestAndHeroPanel::show(int tab) {
    tipQuest->show(Data->of<QuestData>().doneCount);
    storyQuest->show(Data->hero->storyTip);
    questBtn->group = storyBtn->group = true;
    questBtn->page = &quest->node();
    storyBtn->page = &story->node();
    if (tab == Stories) {
        storyBtn->set(true);
        storyQuest->hide();
    } else if (tab == Quests || !storyBtn->on()) {
        questBtn->set(true);
        tipQuest->hide();
    }
}

void QuestAndHeroPanel::onEnable() { main->guide->bind(backBtn, {16003}); }
