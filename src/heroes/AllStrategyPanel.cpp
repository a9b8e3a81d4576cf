#include "heroes/AllStrategyPanel.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "heroes/HeroTables.h"

void AllStrategyItem::show(const hero_strategy* topic) {
    titleTxt->set(topic->title);
    itself->onClick = {this, [this, id = topic->id] { panel_->showFormation(id); }};
}

void StrategyFormationItem::show(const hero_strategy_des* question) {
    questTxt->set(question->question);
    answerTxt->set(question->answer);
}

void AllStrategyPanel::onCreate() {
    backBtn->onClick = {this, &AllStrategyPanel::showMainMenu};
    leftBtn->onClick = {this, [this] { showFormation(nowId - 1); }};
    for (auto* next : {rightBtn.get(), nextTxt.get()})
        next->onClick = {this, [this] { showFormation(nowId + 1); }};
    auto& topics = Cache->of<HeroTables>().HeroStrategyList;
    for (int id = 1; id <= topics.Count(); ++id)
        if (auto* topic = topics[id]) allStrategyScrollView->addItem(topic);
}

void AllStrategyPanel::showMainMenu() {
    Scroll::showAsLeft(*mainMenu);
    showIf(false, formation, leftBtn, backBtn, rightBtn);
}

void AllStrategyPanel::showFormation(int id) {
    auto& tables = Cache->of<HeroTables>();
    auto* topic = tables.HeroStrategyList[id];
    if (!topic) return;
    nowId = id;
    mainMenu->setActive(false);
    formation->setActive(true);
    backBtn->setActive(true);
    auto* next = tables.HeroStrategyList[id + 1];
    leftBtn->setActive(id > 1);
    rightBtn->setActive(next);
    nextTxt->setActive(next);
    if (next) nextTxt->node().need<Label>().set(tr("AllStrategyPanel.nextTxt", next->title));
    titleTxt->set(topic->title);
    strategyFormationScrollView->removeItems();
    for (auto& question : StringUtil::Split(topic->question_id, ','))
        if (auto* row = tables.HeroStrategyDesList[toNumber(question)]) strategyFormationScrollView->addItem(row);
    strategyFormationScrollView->Reposition();
}
