#include "arena/ladder/LadderWindows.h"
#include "arena/ladder/LadderTables.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"

// --- a new division ---

void ArenaResultPanel::onCreate() {
    celebration->closes(*black, {this, [this] { setActive(false); }});
}

void ArenaResultPanel::show() {
    auto& ladder = Data->of<LadderData>();
    auto* division = Cache->of<LadderTables>().LadderList[ladder.id];
    // Division 0 is correct only for players who had a place in the last settlement. For all others it means 1.
    if (ladder.last_id == 0 && ladder.last_rank == 0) ladder.last_id = 1;
    if (!division || ladder.last_id == ladder.id) return;
    const bool up = ladder.last_id < ladder.id;
    crest->set("title" + std::to_string(ladder.id + 1));
    winSign->set(tr(up ? "ArenaResultPanel.up" : "ArenaResultPanel.down"));
    loseFace->setActive(!up);
    msgTxt->set(
        tr(up ? "ArenaResultPanel.msgTxt.state1" : "ArenaResultPanel.msgTxt.state2", ladder.last_rank, division->name));
    setActive(true);
    celebration->setActive(true);
    celebration->rays->setActive(up);
    if (up) celebration->begin("levelup");
}

// --- rewards ---

void AwardPanel::onCreate() { okBtn->onClick = {this, &AwardPanel::claim}; }

void AwardPanel::show(int type) {
    if (type != 1) return;
    auto& ladder = Data->of<LadderData>();
    const bool open = ladder.getCanReward();
    const int division = open ? ladder.last_id : ladder.id, place = open ? ladder.last_rank : ladder.rank;
    const int day = Data->role->server_day;
    std::vector<RankBand> bands;
    for (auto& row : Cache->of<LadderTables>().LadderRankRewardList)
        if (row.ladder_rank == division && row.start_day <= day && day <= row.end_day)
            bands.push_back({row.start_rank, row.end_rank, row.res});
    std::ranges::sort(bands, {}, &RankBand::from);
    auto* row = Cache->of<LadderTables>().LadderList[division];
    const char* told = open               ? "AwardPanel.rankTxt.last"
                       : ladder.last_rank ? "AwardPanel.rankTxt.both"
                                          : "AwardPanel.rankTxt.now";
    rankTxt->set(tr(told, row ? row->name : "", place, ladder.last_rank));
    list->show(bands, place);
    okBtn->show(open ? ClaimButton::Open : ladder.reward ? ClaimButton::Claimed : ClaimButton::NotYet);
    setActive(true);
}

void AwardPanel::claim() {
    auto claimed = [this](const Message&) {
        Data->of<LadderData>().reward = 1;
        if (isActive()) show(1);
    };
    Socket->Ask(CMD.Ladder_reward, {}, {this, claimed});
}

// --- the ranking ---

void RankListScrollItem::show(const LadderData::RankMember& m, int place) {
    RankItem::show({place, m.id, m.name, m.mod, m.quality, tr("RankListScrollItem.hurtTxt", m.hurt)});
    levelTxt->set(std::to_string(m.level));
    winTxt->set(tr("RankListScrollItem.winTxt", m.win));
}

void RankListPanel::show(const std::vector<LadderData::RankMember>& members) {
    auto& ladder = Data->of<LadderData>();
    if (auto* row = Cache->of<LadderTables>().LadderList[ladder.id])
        tipTxt->set(tr("RankListPanel.tipTxt", row->name, row->up_num, row->down_num));
    setActive(true);
    list->clear();
    int place = 0;
    for (auto& member : members)
        list->addItem(member, ++place);
    list->Reposition();
}
