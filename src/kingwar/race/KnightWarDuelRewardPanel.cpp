#include "kingwar/race/KnightWarDuelRewardPanel.h"
#include "core/models/DataManager.h"
#include "engine/Process.h"

std::vector<RankBand> bandsOf(const std::vector<KingWarData::AreaRewardListInfo>& rewards) {
    std::vector<RankBand> bands;
    for (auto& reward : rewards) {
        const int from = std::atoi(reward.start_rank.c_str()), to = std::atoi(reward.end_rank.c_str());
        if (from >= 1 && to >= from)
            bands.push_back({from, to, reward.res});
        else
            Process::now().log.error(
                "king war: there is a reward for the places " + reward.start_rank + " to " + reward.end_rank);
    }
    return bands;
}

void KnightWarDuelRewardPanel::show(int type, int rank) {
    auto& rewards = Data->kingwar->landres;
    if (!rewards) return;
    scrollView->fill(bandsOf(type == KingWarData::EmperorRace ? rewards->emperorList : rewards->landList), rank);
    setActive(true);
}
