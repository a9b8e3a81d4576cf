#include "factionwar/loot/LeagueWarAwardPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "factionwar/LeagueWarData.h"

using factionwar::model;

// --- the ranking ---

void LeagueWarAwardPanel::show() {
    showList();
    setActive(true);
}

void LeagueWarAwardPanel::showList() {
    const int rank = model().rank;
    rankTxt->set(rank > 0 ? tr("LeagueWarAwardPanel.rankTxt", rank) : tr("LeagueWarAwardPanel.rankTxt.none"));
    std::vector<RankBand> bands; // the table begins with the last places
    for (auto& row : Cache->LeagueWarRankRewardList)
        bands.push_back({row.start_rank, row.end_rank, row.res});
    list->fill(bands, rank);
}

void LeagueWarAwardPanel::onRankInfo(const Message& msg) {
    model().initData(msg.data());
    model().initRankInfo();
    showList();
}

// --- the cities ---

void LeagueWarLandAwardPanel::onCreate() { btn.onChange = {this, &LeagueWarLandAwardPanel::showTime}; }

void LeagueWarLandAwardPanel::onEnable() {
    for (int i = 0; i < int(btnTxt.size()); ++i)
        btnTxt[size_t(i)].set(tr("LeagueWarLandAwardPanel.btnTxt", CityAward::of(i + 1, Data->role->league_id).time));
    showTime(btn.chosen());
}

void LeagueWarLandAwardPanel::onCityInfo(const Message& msg) {
    model().initLandAward(msg.data());
    showTime(btn.chosen());
}

void LeagueWarLandAwardPanel::showTime(int tab) {
    const auto award = CityAward::of(tab + 1, Data->role->league_id);
    item1->nowType = tab + 1;
    item1->show(award.time, award.res, award.earned, award.claimed);
}
