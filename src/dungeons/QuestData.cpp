#include "dungeons/QuestData.h"
#include "data/CacheData.h"
#include <algorithm>

static bool done(const auto& entry) { return entry.second.state == 1; }

int QuestData::getDoneCount() const {
    return int(std::ranges::count_if(questList, [](auto& q) { return done(q); }));
}

const QuestData::QuestInfo* QuestData::getDoneQuest() const {
    auto found = std::ranges::find_if(questList, [](auto& q) { return done(q); });
    return found == questList.end() ? nullptr : &found->second;
}

void QuestData::init() {
    questList.clear();
    for (auto& [name, value] : Json(list.get()).members()) {
        int id = Json(JsonValue(name)).number();
        if (!id) continue;
        auto& quest = questList[id] = json2info<QuestInfo>(value);
        quest.id = id, quest.info = Cache->QuestInfoList[id];
    }
    doneCount.update(getDoneCount());
}

QuestData::QuestInfo QuestData::updateQuest(Json from) {
    auto quest = json2info<QuestInfo>(from);
    int change = 0;
    for (int id : {quest.id, quest.nextid})
        if (auto old = questList.extract(id)) change -= old.mapped().state == 1;
    quest.id = quest.nextid, quest.info = Cache->QuestInfoList[quest.id];
    if (quest.id) questList[quest.id] = quest, change += quest.state == 1;
    doneCount.update(doneCount + change);
    return quest;
}
