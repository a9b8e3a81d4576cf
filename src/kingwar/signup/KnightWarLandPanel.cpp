#include "kingwar/signup/KnightWarLandPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/ResourceManager.h"
#include "kingwar/KnightWarPanel.h"
#include "pieces/people/BaseAvatar.h"

static constexpr int seats = int(LandCoach::seats);

void KnightWarLandItem::show(const KingWarData::LandListInfo& info) {
    const bool cut = info.rank == 0; // not a player, but the line after the last seat
    showIf(!cut, paper, rankSign, model, rankTxt, nameTxt, cpiTxt);
    cutTxt->setActive(cut);
    if (cut) return cutTxt->set(tr("KnightWarLandItem.cutTxt", seats));
    auto& land = Data->of<KingWarData>().land;
    const bool own = land && info.rank == land->rank, medal = info.rank < 4;
    paper->set("coachSeat" + std::to_string(own ? 1 : info.rank > seats ? 2 : 0));
    rankSign->setActive(medal);
    rankSign->set("rank" + std::to_string(info.rank));
    rankTxt->setActive(!medal);
    rankTxt->set(std::to_string(info.rank));
    Res->showHeadIcon(*model, info.mod);
    const std::string name = plain(info.server) + ".★" + plain(info.union_short) + "★" + plain(info.role_name);
    nameTxt->set(HeroConstants::getHeroName(name, info.quality));
    cpiTxt->set(StringUtil::formatCount(info.cpi));
}

void KnightWarLandPanel::onCreate() {
    coach->node().scale = {.86f, .86f};
    lookBtn->onClick = {this, [this] { knightWarPanel->watch(); }};
    show();
}

void KnightWarLandPanel::onInfo(const Message& msg) {
    Data->of<KingWarData>().land = msg.as<KingWarData::LandInfo>();
    show();
}

void KnightWarLandPanel::show() {
    auto& war = Data->of<KingWarData>();
    auto& land = war.land;
    const int rank = land ? land->rank : 0;
    landSp->setActive(bool(land));
    resultTxt->setActive(rank > 0);
    if (war.settled() || war.apply_end_time <= Data->role->now())
        doingTxt->set(tr(war.settled() ? "KnightWarLandPanel.doneTxt" : "KnightWarLandPanel.soonTxt"));
    else
        doingTxt->show(war.apply_end_time, {this, &KnightWarLandPanel::show});
    showCoach();
    if (!land) return nameTxt->set("");
    landSp->set("Division" + std::to_string(land->areaid));
    nameTxt->set(KingWarData::getColorByStar(land->star) + tr("KnightWarLandPanel.nameTxt", land->name, land->star));
    const char* told = !war.settled()  ? "KnightWarLandPanel.rankTxt"
                       : rank <= seats ? "KnightWarLandPanel.seatTxt"
                                       : "KnightWarLandPanel.runsTxt";
    resultTxt->set(tr(told, rank));
    resultTxt->letters = rank <= seats ? "gold" : "silver";

    auto rows = land->list;
    auto first = std::ranges::find_if(rows, [](auto& row) { return row.rank > seats; });
    if (first != rows.end()) rows.insert(first, KingWarData::LandListInfo());
    auto own = std::ranges::find_if(rows, [rank](auto& row) { return rank > 0 && row.rank == rank; });
    const int place = own == rows.end() ? 0 : int(own - rows.begin());
    scrollView->fill(std::move(rows));
    scrollView->reveal(place + 2);
}

// The landscape flies past until the coach has arrived.
void KnightWarLandPanel::showCoach() {
    auto& war = Data->of<KingWarData>();
    const bool rolls = !war.settled();
    static constexpr Vec2 feet[] = {{-284, 0}, {-224, -20}, {-288, -44}};
    auto& land = war.land;
    std::vector<std::string> seated(LandCoach::seats);
    for (auto& one : runner)
        one->setActive(false);
    if (land)
        for (auto& one : land->list) {
            if (one.rank < 1 || one.rank > seats + int(runner.size())) continue;
            if (one.rank <= seats) {
                seated[size_t(one.rank) - 1] = one.mod;
                continue;
            }
            const size_t i = size_t(one.rank - seats) - 1;
            BaseAvatar& late = runner[i];
            late.pose(one.mod, {feet[i], 138, rolls ? "walk" : "stand"});
            if (i != 2) late.showEmotion(BaseAvatar::Sweat);
        }
    coach->show(land ? land->areaid : 1, LandCoach::Shut);
    coach->seat(seated);
    coach->go(rolls);
    constexpr float apart = 266; // distance between two lamps
    for (auto& one : lamp) {
        Tween& pass = process().tween(one->node(), Motion::Shift, Vec2{}, Vec2{-apart, 0}, 1.4f).with(Ease::Linear);
        if (rolls)
            pass.looping(Play::Loop);
        else
            pass.stop();
    }
}
