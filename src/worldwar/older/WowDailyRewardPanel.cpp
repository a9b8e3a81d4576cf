#include "worldwar/older/WowDailyRewardPanel.h"
#include "data/CacheData.h"
#include "worldwar/society/news/WorldNewsTables.h"

TaskItem& Wow3LoginRewardScroll::addItem(const wow_daily_reward& day) {
    return TaskList::addItem(Task{.title = tr("WowLoginRewardPanel.dayTxt", day.id), .res = day.res});
}

void WowDailyRewardPanel::onEnable() {
    list->clear();
    std::vector<const wow_daily_reward*> days;
    for (auto& day : Cache->of<WorldNewsTables>().WowDailyRewardList) // the table begins with the highest day
        days.insert(days.begin(), &day);
    for (auto* day : days)
        list->addItem(*day);
    list->Reposition();
}
