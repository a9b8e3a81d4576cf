#include "kingwar/tournament/KnightDuelAwardPanel.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "engine/Process.h"
#include "kingwar/KingWarTables.h"
#include "kingwar/KnightDuelData.h"
#include "pieces/ItemBox.h"
#include "pieces/KnightBadge.h"

void KnightDuelAwardPanel::show(const Message& msg) {
    auto& model = Data->of<KnightDuelData>();
    model.initAwardList(msg.data()["list"]);
    std::vector<Task> rewards;
    for (auto& award : model.awardList) {
        auto* row = Cache->of<KingWarTables>().UnionTournamentRewardList[award.id];
        if (!row) {
            process().log.error("tournament: there is no reward " + std::to_string(award.id));
            continue;
        }
        const bool named = !award.eshort.empty() && !award.ename.empty();
        rewards.push_back({
            .title = ItemConstants::getColorNameByQuality(row->name, award.id + 1),
            .text = named ? orderName(award.eshort, award.ename) : "",
            .res = row->res,
            .state = ClaimButton::State(award.state),
            .claim = {CMD.UnionRace_reward, {{"id", award.id}}},
        });
    }
    list->fill(std::move(rewards));
}
