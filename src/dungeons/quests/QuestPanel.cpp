#include "dungeons/quests/QuestPanel.h"
#include "core/models/DataManager.h"
#include "data/records/Menus.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"

static std::vector<QuestData::QuestInfo> knownQuests() { // only quests that are in the design data
    std::vector<QuestData::QuestInfo> all;
    for (auto& [id, quest] : Services::Data->of<QuestData>().questList)
        if (quest.info) all.push_back(quest);
    return all;
}

static std::vector<Task> tasksOf(const std::vector<QuestData::QuestInfo>& quests) {
    constexpr int daily = 2, red = 5, blue = 215;
    std::vector<Task> tasks;
    for (auto& quest : quests) {
        auto& info = *quest.info;
        const std::string type = std::to_string(info.type);
        tasks.push_back({
            .ground = "questBg" + type,
            .icon = "quest" + type,
            .pin = info.type == daily ? blue : red,
            .title = info.title,
            .tag = tr("Quest.type." + type),
            .text = info.desc,
            .num = quest.num,
            .max = quest.max,
            .res = info.res,
            .state = quest.state == 1 ? ClaimButton::Open : ClaimButton::NotYet,
            .claim = {Services::CMD.Quest_done, {{"id", quest.id}}},
            .menu = info.guide_menu,
        });
    }
    return tasks;
}

int QuestPanel::QuestCompare::Compare(const QuestData::QuestInfo& x, const QuestData::QuestInfo& y) {
    constexpr int byState = 100000;
    return (y.state - x.state) * byState + x.info->show_id - y.info->show_id;
}

void QuestPanel::addQuestItems() {
    auto quests = knownQuests();
    std::ranges::stable_sort(quests, [](auto& x, auto& y) { return QuestCompare::Compare(x, y) < 0; });
    list->update(tasksOf(quests));
    auto rows = list->rows();
    if (!rows.empty()) main->guide->bind(rows.front()->getBtn, {16002});
}

void QuestPanel::changed() {
    cancelInvoke(&QuestPanel::addQuestItems);
    invoke(0, &QuestPanel::addQuestItems);
}

void QuestPanel::onCreate() { list->notes = true; }

void QuestPanel::onEnable() { addQuestItems(); }

void ProfilePanel::refresh() {
    list->order = TaskList::AsGiven;
    list->fill(tasksOf(knownQuests()));
}
