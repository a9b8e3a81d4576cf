#include "kingwar/tournament/KnightDuelAwardPanel.h"
#include "core/lists/standInRow.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "engine/Process.h"
#include "kingwar/KingWarTables.h"
#include "pieces/KnightBadge.h"

void DuelPrize::show(const union_tournament_reward& row, const KnightDuelData::AwardInfo& award) {
    const bool won = award.state == ClaimButton::Open || award.state == ClaimButton::Claimed;
    const auto state = won ? ClaimButton::State(award.state) : ClaimButton::NotYet;
    const bool named = !award.eshort.empty() && !award.ename.empty();
    constexpr int pictures = 9;
    const int look = std::clamp(row.id, 1, pictures);
    prize->set("prize" + std::to_string(won ? look : 10 + look));
    rays->setActive(state == ClaimButton::Open);
    nameTxt->set(ItemConstants::getColorNameByQuality(row.name, row.id + 1));
    orderTxt->set(named ? orderName(award.eshort, award.ename) : "");
    orderTxt->setActive(named);
    gifts->show(row.res);
    gifts->node().alpha = state == ClaimButton::Claimed ? .5f : 1;
    getBtn->show(state);
    getBtn->setActive(state != ClaimButton::Claimed);
    getBtn->node().alpha = won ? 1 : .85f;
    getedTxt->setActive(state == ClaimButton::Claimed);
    setActive(true);
}

void KnightDuelAwardPanel::onList(const Message& msg) {
    awards_ = msg.as<std::vector<KnightDuelData::AwardInfo>>("list");
    show();
}

void KnightDuelAwardPanel::show() {
    for (auto& cup : podium)
        cup->setActive(false);
    table->clear();
    for (auto& award : awards_) {
        auto* row = Cache->of<KingWarTables>().UnionTournamentRewardList[award.id];
        if (!row) {
            process().log.error("tournament: there is no reward " + std::to_string(award.id));
            continue;
        }
        constexpr int lowest = 3; // the id for which one stands on the podium
        const size_t step = size_t(award.id - lowest);
        const bool high = step < podium.size() && !podium[step].isActive();
        DuelPrize& prize = high ? podium[step] : table->addItem(*row, award);
        if (high) prize.show(*row, award);
        prize.getBtn->onClick = {this, [this, id = award.id] { claim(id); }};
    }
    constexpr float apart = 208;
    standInRow(*table, apart);
    ruleTxt->set(tr(awards_.empty() ? "KnightDuelAwardPanel.none" : "KnightDuelAwardPanel.ruleTxt"));
}

void KnightDuelAwardPanel::claim(int id) {
    auto taken = [this, id](const Message&) {
        for (auto& award : awards_)
            if (award.id == id) award.state = ClaimButton::Claimed;
        show();
    };
    Socket->AskInTurn(CMD.UnionRace_reward, {{"id", id}}, {this, taken});
}
