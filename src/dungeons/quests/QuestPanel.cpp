#include "dungeons/quests/QuestPanel.h"
#include "adventure/AdventureHub.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"
#include "data/records/Menus.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

// --- a quest ---

void QuestScrollItem::onCreate() {
    awardBtn->onClick = {this, [this] { Socket->AskInTurn(CMD.Quest_done, {{"id", quest_.id}}); }};
    // Another panel takes the place of the window. When the door is shut the window stays.
    goBtn->onClick = {this, [this] { main->town->indexPanel->showPanelByMenu(quest_.info->guide_menu); }};
}

void QuestScrollItem::show(const QuestData::QuestInfo& quest) {
    quest_ = quest;
    auto& info = *quest.info;
    const bool done = quest.state == 1, leads = !info.guide_menu.empty();
    undoneTxt->setActive(!done && !leads);
    goBtn->setActive(!done && leads);
    awardBtn->setActive(done);
    const std::string type = std::to_string(info.type);
    bg->set("questBg" + type);
    icon->set("quest" + type);
    typeTxt->set(tr("Quest.type." + type));
    titleTxt->set(info.title);
    questTxt->set(
        info.desc + " (" + StringUtil::formatCount(quest.num) + "/" + StringUtil::formatCount(quest.max) + ")");
    rewards->node().destroyChildren();
    for (auto& item : ResInfo::str2itemList(info.res))
        smallIcon_.make(rewards->node()).show(item);
    rewards->reposition();
}

// --- the list ---

static std::vector<QuestData::QuestInfo> knownQuests() { // others have nothing to say
    std::vector<QuestData::QuestInfo> all;
    for (auto& [id, quest] : Services::Data->quest->questList)
        if (quest.info) all.push_back(quest);
    return all;
}

int QuestPanel::QuestCompare::Compare(const QuestData::QuestInfo& x, const QuestData::QuestInfo& y) {
    constexpr int byState = 100000;
    return (y.state - x.state) * byState + x.info->show_id - y.info->show_id;
}

void QuestPanel::addQuestItems() {
    auto quests = knownQuests();
    std::ranges::stable_sort(quests, [](auto& x, auto& y) { return QuestCompare::Compare(x, y) < 0; });
    list->fill(quests);
    auto rows = list->rows();
    if (!rows.empty()) main->adventure->gameGuide->bind(rows.front()->awardBtn, {16002});
}

void QuestPanel::onEnable() { addQuestItems(); }

void ProfilePanel::onEnable() { Socket->Send(CMD.Quest_getinfo); }

void ProfilePanel::refresh() { list->fill(knownQuests()); }
