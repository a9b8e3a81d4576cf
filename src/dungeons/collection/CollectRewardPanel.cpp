#include "dungeons/collection/CollectRewardPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "dungeons/DungeonTables.h"
#include "dungeons/collection/CollectData.h"
#include <algorithm>

void CollectRewardScrollItem::onCreate() {
    getBtn->onClick = {this, [this] { panel_->claim(*info_); }};
}

void CollectRewardScrollItem::show(const hero_collect_reward* tier) {
    info_ = tier;
    auto& book = *Data->collect;
    titleTxt->set(tr("CollectPanel.titleTxt", tier->num, std::min(book.countOf(tier->chapter), tier->num)));
    rewards->show(tier->res);
    getBtn->show(book.isPaid(tier->chapter, tier->num)      ? ClaimButton::Claimed
                 : book.canReward(tier->chapter, tier->num) ? ClaimButton::Open
                                                            : ClaimButton::NotYet);
}

void CollectRewardPanel::show(int chapter) {
    chapter_ = chapter;
    auto* row = Cache->of<DungeonTables>().HeroCollectChapterList[chapter];
    title->set(tr("CollectRewardPanel.title", row ? row->chapter_name : ""));
    list->fill(CollectData::rewardsOf(chapter));
}

void CollectRewardPanel::claim(const hero_collect_reward& tier) {
    auto paid = [this, &tier](const Message&) {
        Data->collect->paid(tier.chapter, tier.num);
        list->update(CollectData::rewardsOf(chapter_));
    };
    Socket->AskInTurn(CMD.Collect_reward, {{"id", tier.chapter}, {"num", tier.num}}, {this, paid});
}
