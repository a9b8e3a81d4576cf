#include "kingwar/race/KnightWarDuelRewardPanel.h"
#include "core/models/DataManager.h"

std::vector<RankBand> bandsOf(const std::vector<KingWarData::AreaRewardListInfo>& rewards) {
    std::vector<RankBand> bands;
    for (auto& reward : rewards)
        bands.push_back({reward.first(), reward.last(), reward.res});
    return bands;
}

void KnightWarDuelRewardPanel::show(int type, int rank) {
    auto& rewards = Data->of<KingWarData>().landres;
    if (!rewards) return;
    auto bands = bandsOf(type == KingWarData::EmperorRace ? rewards->emperorList : rewards->landList);
    std::ranges::stable_sort(bands, {}, &RankBand::from); // the best stand on the podium
    scrollView->show(bands, rank);
    setActive(true);
}
