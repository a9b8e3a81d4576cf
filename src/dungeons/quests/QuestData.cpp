#include "dungeons/quests/QuestData.h"
#include "data/CacheData.h"
#include <algorithm>

static bool done(const std::pair<const int, QuestData::QuestInfo>& quest) { return quest.second.state == 1; }

int QuestData::getDoneCount() const { return int(std::ranges::count_if(questList, done)); }

const QuestData::QuestInfo* QuestData::getDoneQuest() const {
    auto found = std::ranges::find_if(questList, done);
    return found == questList.end() ? nullptr : &found->second;
}

void QuestData::init() {
    questList.clear();
    for (auto& [name, value] : Json(list.get()).members()) {
        int id = toNumber(name);
        if (!id) continue;
        auto& quest = questList[id] = json2info<QuestInfo>(value);
        quest.id = id;
        quest.info = Cache->QuestInfoList[id];
    }
    doneCount.update(getDoneCount());
}

QuestData::QuestInfo QuestData::updateQuest(QuestInfo quest) {
    int before = doneCount, now = before;
    auto take = [&](int id) {
        auto old = questList.extract(id);
        now -= old && old.mapped().state == 1;
    };
    take(quest.id);
    quest.id = quest.nextid;
    quest.info = Cache->QuestInfoList[quest.id];
    if (quest.id) {
        take(quest.id);
        questList.emplace(quest.id, quest);
        now += quest.state == 1;
    }
    if (now != before) doneCount.update(now);
    return quest;
}
