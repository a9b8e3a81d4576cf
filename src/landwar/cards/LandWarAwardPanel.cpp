#include "landwar/cards/LandWarAwardPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarTables.h"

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
    scrollView->show(bands, msg.data()["rank"].number());
}

// --- what the lands bring ---

void LandWarAwardItem2::onCreate() {
    const bool toTheRight = (node().number - 1) / 2 % 2; // two wagons on each bend
    if (!toTheRight) return;
    wagon->node().scale.x = -1;
    for (Node* part : {&icon->node(), &nameTxt->node(), &starTxt->node(), &Grid->node()})
        part->moveTo({-part->rest().x, part->rest().y});
}

void LandWarAwardItem2::show(int land) {
    LandView::show(land);
    auto& tables = Cache->of<LandWarTables>();
    auto* row = tables.UnionWarLandList[land];
    wagon->set("harvestWagon" + std::to_string(row ? row->star : 1));
    std::string reward;
    for (auto& row : tables.UnionWarLandRewardList)
        if (row.land_id == land && holdsToday(row)) reward = rewardOf(row);
    Grid->show(reward);
}

void LandWarAwardPanel2::onEnable() {
    for (size_t i = 0; i < itemList.size(); ++i) {
        const int land = int(i) + 1;
        itemList[i].setActive(land <= LandView::count());
        itemList[i].show(land);
    }
}
