#include "dungeons/collection/CollectRewardPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "dungeons/DungeonTables.h"
#include "dungeons/collection/CollectData.h"

static Task taskOf(const hero_collect_reward& tier, CollectData& book) {
    auto paid = [&](const Message&) { book.paid(tier.chapter, tier.num); };
    return {
        .title = tr("CollectRewardPanel.titleTxt", tier.num),
        .num = book.countOf(tier.chapter),
        .max = tier.num,
        .res = tier.res,
        .state = book.isPaid(tier.chapter, tier.num)      ? ClaimButton::Claimed
                 : book.canReward(tier.chapter, tier.num) ? ClaimButton::Open
                                                          : ClaimButton::NotYet,
        .claim = {Services::CMD.Collect_reward, {{"id", tier.chapter}, {"num", tier.num}}, {&book, paid}},
    };
}

void CollectRewardPanel::show(int chapter) {
    auto* row = Cache->of<DungeonTables>().HeroCollectChapterList[chapter];
    title->set(tr("CollectRewardPanel.title", row ? row->chapter_name : ""));
    std::vector<Task> tasks;
    for (auto* tier : CollectData::rewardsOf(chapter))
        tasks.push_back(taskOf(*tier, Data->of<CollectData>()));
    list->order = TaskList::AsGiven;
    list->fill(tasks);
}
