#include "dungeons/collection/CollectRewardPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/records/Heroes.h"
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

// --- a strip of the album ---

void AlbumCard::show(const std::string& card) {
    auto* who = card.empty() ? nullptr : ItemInfo::createItemInfoByBaseId(card, 1).hero();
    plate->setActive(who);
    plate->dress.look = "quality:" + std::to_string(who ? who->appraise : 1);
    hero->show(who ? who->model : "");
    setActive(true);
}

void AlbumStrip::show(const Task& task, int before, const std::vector<std::string>& cards) {
    const bool open = task.state == ClaimButton::Open, paid = task.state == ClaimButton::Claimed;
    const int needed = std::max(1, int(task.max) - before), got = std::clamp(int(task.num) - before, 0, needed);
    const int places = std::min(needed, int(card.size())); // each stands for several cards if there are too many
    constexpr float room = 318, wide = 88, gap = 8; // few cards are as large as they were placed, more are smaller
    const float each = std::min(room / float(places), wide + gap), size = (each - gap) / wide;
    for (int i = 0; i < int(card.size()); ++i) {
        auto& one = card[size_t(i)];
        const size_t at = size_t(before + i);
        if (i >= places) {
            one.setActive(false);
            continue;
        }
        one.show(i < places * got / needed && at < cards.size() ? cards[at] : "");
        one.node().moveTo({each * (float(i) + .5f) - room / 2, 0});
        one.node().scale = {size, size};
    }
    strip->set(open ? "albumStrip1" : "albumStrip0");
    gleam->setActive(open);
    seal->setActive(paid);
    countTxt->set(std::to_string(std::min(task.num, task.max)) + "/" + std::to_string(task.max));
    descTxt->setActive(false); // the places show the progress
    gifts->show(task.res);
    gifts->node().alpha = paid ? .5f : 1;
}

// --- the panel ---

static std::vector<std::string> cardsOf(int chapter) { // those that the player has put into the book
    std::vector<std::string> all;
    auto& book = Services::Data->of<CollectData>();
    for (auto* page : Services::Cache->getCollectInfoByChapter(chapter))
        if (auto found = book.collectList.find(page->id); found != book.collectList.end())
            for (auto& [place, card] : found->second.list)
                all.push_back(card);
    return all;
}

void CollectRewardPanel::show(int chapter) {
    auto* row = Cache->of<DungeonTables>().HeroCollectChapterList[chapter];
    title->set(tr("CollectRewardPanel.title", row ? row->chapter_name : ""));
    std::vector<Task> tasks;
    std::map<int64_t, int> before; // for each reward, the number of cards for the one above
    int above = 0;
    for (auto* tier : CollectData::rewardsOf(chapter)) {
        tasks.push_back(taskOf(*tier, Data->of<CollectData>()));
        before[tier->num] = std::exchange(above, tier->num);
    }
    list->dress = {this, [before, cards = cardsOf(chapter)](TaskItem& row, const Task& task) {
                       row.node().need<AlbumStrip>().show(task, before.at(task.max), cards);
                   }};
    list->order = TaskList::AsGiven;
    list->fill(tasks);
}
