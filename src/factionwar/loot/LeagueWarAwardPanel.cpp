#include "factionwar/loot/LeagueWarAwardPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "factionwar/LeagueWarData.h"

void LeagueWarAwardPanel::show() {
    showList();
    setActive(true);
}

void LeagueWarAwardPanel::showList() {
    const int rank = Data->of<LeagueWarData>().rank;
    rankTxt->set(rank > 0 ? tr("LeagueWarAwardPanel.rankTxt", rank) : tr("LeagueWarAwardPanel.rankTxt.none"));
    std::vector<RankBand> bands; // the table begins with the last ranks
    for (auto& row : Cache->LeagueWarRankRewardList)
        bands.push_back({row.start_rank, row.end_rank, row.res});
    list->show(bands, rank);
}
