#include "dungeons/quests/HeroStoryPanel.h"
#include "core/models/DataManager.h"
#include "data/HeroConstants.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include "pieces/people/HeroBox.h"

// --- a story ---

void HeroStoryDetailPanel::onCreate() {
    okBtn->onClick = {this, [this] {
                          setActive(false);
                          Socket->AskInTurn(CMD.RoleScout_getHeroReward, {{"id", _info->uid}});
                      }};
}

void HeroStoryDetailPanel::show(const hero_info& info) {
    _info = &info;
    showItems(item, info.reward);
    heroNameTxt->set(HeroConstants::getHeroName(info));
    descTxt->set(info.hero_desc);
    const std::string told[] = {tr("hero.sex." + std::to_string(info.sex)), info.emotion, info.race, info.born,
        info.weapon, info.sp_skill};
    for (size_t i = 0; i < txt.size(); ++i)
        txt[i].set(tr("HeroStoryDetailPanel.txt" + std::to_string(i + 1), told[i]));
    titleImg->set("title" + std::to_string(info.appraise));
    land->set("Backgrounds_" + info.born);
    ring->set(HeroConstants::getQualityRing(info.appraise));
    setActive(true);
    avatar->show(info.model);
    cancelInvokes();
    invoke(2, &HeroStoryDetailPanel::jump);
}

void HeroStoryDetailPanel::jump() { avatar->showJump({}, {}); }

// --- the list ---

void HeroStoryScrollItem::onCreate() {
    openBtn->onClick = {this, [this] { panel_->show(*heroInfo_); }};
    heroBtn->onClick = {this, [this] { main->heroes->showCardPanel(*heroInfo_); }};
}

void HeroStoryScrollItem::show(const hero_info* info) {
    heroInfo_ = info;
    bg->set("storyBg_" + info->born);
    hero->show(info->model, info->appraise);
    titleTxt->set(tr("HeroStoryScrollItem.titleTxt", HeroConstants::getHeroName(*info)));
    descTxt->set(tr("HeroStoryScrollItem.descTxt"));
}

void HeroStoryPanel::onNews(const Message& msg) {
    Data->hero->initStory(msg.data());
    std::vector<const hero_info*> heroes;
    for (auto& [id, info] : Data->hero->storyList)
        if (info) heroes.push_back(info);
    list->update(heroes);
    showCount();
}

void HeroStoryPanel::showCount() {
    const size_t stories = list->rows().size();
    countTxt->setActive(stories);
    countTxt->set(tr("HeroStoryPanel.countTxt", stories));
}

void HeroStoryPanel::onReward(const Message& msg) {
    int hero = msg.data()["uid"].number();
    if (auto* row = list->find([&](auto& r) { return r.heroInfo().uid == hero; })) list->removeItem(row->node());
    showCount();
    if (auto rows = list->rows(); !rows.empty()) panel->show(rows.front()->heroInfo());
}
