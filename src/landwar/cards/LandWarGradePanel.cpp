#include "landwar/cards/LandWarGradePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"
#include "landwar/LandWarTables.h"

// --- ranking of the players ---

void LandWarGradeItem::show(const LandWarData::PersonRankInfo& who) {
    RankItem::show({who.rank, who.uid, who.role_name, who.mod, who.quality,
        tr("LandWarGradeItem.gradeTxt", StringUtil::formatCount(who.score))});
    shortNameTxt->set(plain(who.union_name));
    node().dress.look.clear();
    node().dress.fixed = true; // it is written on the board and has no paper
    line->set(who.uid == Data->role->uid.get() ? "chalkLine1" : "chalkLine0");
    process().layouts().arrange(*this, "best", who.rank >= 1 && who.rank <= 3);
}

void LandWarGradePanel::onEnable() { Socket->Send(CMD.UnionWar_roleranks); }

void LandWarGradePanel::onRanks(const Message& msg) {
    const int rank = msg.data()["rank"].number();
    rankTxt->set(rank ? tr("LandWarGradePanel.rankTxt", rank) : tr("LandWarGradePanel.rankTxt.none"));
    scrollView->update(msg.as<std::vector<LandWarData::PersonRankInfo>>("list"));
}

// --- ranking of the orders ---

void LandWarGradeItem2::show(const LandWarData::KnightRankInfo& order) {
    rankTxt->show(order.rank);
    shortNameTxt->show(order.short_name);
    nameTxt->set(plain(order.name));
    gradeTxt->set(tr("LandWarGradeItem.gradeTxt", StringUtil::formatCount(order.score)));
    percentTxt1->set(tr("LandWarGradeItem2.percentTxt1", order.gem));
    percentTxt2->set(tr("LandWarGradeItem2.percentTxt2", order.score_percent));
    lightRow(node(), order.id == Data->role->union_id.get());
}

void LandWarGradePanel2::onEnable() {
    Socket->Send(CMD.UnionWar_unionranks, {{"id", Data->of<LandWarData>().landInfo.id}});
}

void LandWarGradePanel2::onRanks(const Message& msg) {
    const int rank = msg.data()["rank"].number();
    auto* land = Cache->of<LandWarTables>().UnionWarLandList[msg.data()["id"].number()];
    rankTxt->set(
        tr(rank ? "LandWarGradePanel2.rankTxt" : "LandWarGradePanel2.rankTxt.none", rank, land ? land->name : ""));
    scrollView->update(msg.as<std::vector<LandWarData::KnightRankInfo>>("list"));
}
