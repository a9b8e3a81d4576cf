#include "landwar/cards/LandWarAwardPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarTables.h"
#include "pieces/ItemBox.h"

// Rewards depend on the server's age, and are different in a war against orders of other servers.
template <class Row> static bool holdsToday(const Row& row) {
    const int day = Services::Data->role->server_day;
    return row.start_day <= day && day <= row.end_day;
}
template <class Row> static const std::string& rewardOf(const Row& row) {
    return Services::Data->of<LandWarData>().zone == 1 ? row.res_cross : row.res;
}

void LandWarAwardPanel::onRanks(const Message& msg) {
    auto& rows = Cache->of<LandWarTables>().UnionWarRankRewardList;
    std::vector<RankBand> bands;
    for (int id = 1; id <= rows.Count(); ++id)
        if (auto* row = rows[id]; row && holdsToday(*row))
            bands.push_back({row->start_rank, row->end_rank, rewardOf(*row)});
    scrollView->fill(bands, msg.data()["rank"].number());
}

void LandWarAwardItem2::show(int land) {
    LandView::show(land);
    std::string reward;
    for (auto& row : Cache->of<LandWarTables>().UnionWarLandRewardList)
        if (row.land_id == land && holdsToday(row)) reward = rewardOf(row);
    Grid->show(reward);
}

void LandWarAwardPanel2::onEnable() {
    itemList->clear();
    for (int land = 1; land <= LandView::count(); ++land)
        itemList->addItem(land);
    itemList->Reposition();
}
