#include "arena/Award2Panel.h"
#include "arena/ArenaData.h"
#include "arena/ArenaTables.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "engine/flow/Layouts.h"
#include "pieces/ItemBox.h"

static std::string nameOf(int tier) {
    auto* row = Services::Cache->ArenaInfoList[tier];
    return row ? row->name : "";
}

void ArenaBands::show(int tier) {
    tier = std::max(tier, 1);
    std::vector<RankBand> bands;
    for (auto& row : Cache->of<ArenaTables>().ArenaRankRewardList)
        if (row.arena_rank == tier) bands.push_back({row.start_rank, row.end_rank, row.res});
    std::ranges::sort(bands, {}, &RankBand::from);
    const ArenaData::ArenaReward& last = Data->of<ArenaData>().reward;
    RankRewards::show(bands, last.id == tier ? last.rank : 0);
}

void Award2Panel::onCreate() { okBtn->onClick = {this, &Award2Panel::claim}; }

void Award2Panel::show() {
    auto& m = Data->of<ArenaData>();
    const ArenaData::ArenaReward& last = m.reward;
    bool waits = m.getCanReward();
    int tier = waits ? last.id : m.id;
    const int rank = waits ? last.rank : m.rank.get();
    list->show(tier);
    iconSign->set("arena2icon" + std::to_string(std::max(tier, 1)));
    txtSign->set(tr("Arena2Panel.titleTxt", nameOf(tier)));
    rankTxt->set(rank > 0 ? tr("CommonRankTxt", rank) : tr("RankBadge.none"));
    const bool moved = last.rank > 0 && last.rank != rank; // the seat of last evening is the one that is lit
    descTxt->set(waits   ? tr("Award2Panel.descTxt.state2")
                 : moved ? tr("Award2Panel.descTxt.moved", last.rank)
                         : tr("Award2Panel.descTxt.state1"));
    std::string verdict = tr(last.luckly == 1 ? "Award2Panel.luckStr.state1" : "Award2Panel.luckStr.state2");
    luckTxt->set(
        waits ? tr("Award2Panel.luckTxt.state2", m.oldluck, verdict) : tr("Award2Panel.luckTxt.state1", m.luck));
    luckNumTxt->set(std::to_string(priceOf("arena_lucky_reward")));
    const bool several = waits && last.evenings > 1;
    total->setActive(several);
    process().layouts().arrange(*this, "evenings", several);
    totalTxt->set(tr("Award2Panel.totalTxt", last.evenings));
    showItems(item, last.res);
    okBtn->show(waits ? ClaimButton::Open : last.done ? ClaimButton::Claimed : ClaimButton::NotYet);
    if (okBtn->state() == ClaimButton::NotYet)
        okBtn->node().at("stateTxt").need<Label>().set(tr("Award2Panel.okBtn.state1"));
    setActive(true);
    list->seekOwn();
}

void Award2Panel::claim() {
    auto claimed = [this](const Message&) {
        Data->of<ArenaData>().reward.edit().done = 1;
        okBtn->show(ClaimButton::Claimed);
        onClaimed();
    };
    Socket->Ask(CMD.Arena_reward, {}, {this, claimed});
}

void RankAwardShowPanel::show(int tier) {
    list->show(tier);
    iconSign->set("arena2icon" + std::to_string(tier));
    rankTxt->set(tr("RankAwardShowPanel.rankTxt", nameOf(tier)));
    auto* row = Cache->ArenaInfoList[tier];
    descTxt->set(row ? tr("RankAwardShowPanel.descTxt", StringUtil::formatCount(row->cpi_limit), row->num_limit) : "");
    setActive(true);
}
