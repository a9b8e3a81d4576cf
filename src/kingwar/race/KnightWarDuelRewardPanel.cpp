#include "kingwar/race/KnightWarDuelRewardPanel.h"
#include "core/models/DataManager.h"

std::vector<RankBand> bandsOf(const std::vector<KingWarData::AreaRewardListInfo>& rewards) {
    std::vector<RankBand> bands;
    for (auto& reward : rewards)
        bands.push_back({reward.first(), reward.last(), reward.res});
    std::ranges::sort(bands, {}, &RankBand::from);
    return bands;
}

void KnightWarDuelRewardPanel::show(int type, int rank) {
    auto& rewards = Data->of<KingWarData>().landres;
    if (!rewards) return;
    scrollView->show(bandsOf(type == KingWarData::EmperorRace ? rewards->emperorList : rewards->landList), rank);
    setActive(true);
}
