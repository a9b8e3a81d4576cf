#include "kingwar/race/KnightWarDuelRewardPanel.h"
#include "core/models/DataManager.h"
#include "engine/Process.h"

std::vector<RankBand> bandsOf(const std::vector<KingWarData::AreaRewardListInfo>& rewards) {
    std::vector<RankBand> bands;
    for (auto& reward : rewards)
        if (reward.first() >= 1 && reward.last() >= reward.first())
            bands.push_back({reward.first(), reward.last(), reward.res});
        else
            Process::current().log.error(
                "king war: there is a reward for the places " + reward.start_rank + " to " + reward.end_rank);
    return bands;
}

void KnightWarDuelRewardPanel::show(int type, int rank) {
    auto& rewards = Data->of<KingWarData>().landres;
    if (!rewards) return;
    auto bands = bandsOf(type == KingWarData::EmperorRace ? rewards->emperor : rewards->land);
    std::ranges::stable_sort(bands, {}, &RankBand::from); // the best stand on the podium
    scrollView->show(bands, rank);
    setActive(true);
}
