#include "worldwar/army/reports/Wow3ReportPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GameDay.h"
#include "data/HeroConstants.h"
#include "engine/draw/Figure.h"
#include "hub/IndexMain.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/reports/ReportWords.h"
#include "worldwar/map/WorldMapHub.h"

using Army = WorldWarArmyData;

static bool attacks(const Army::ReportInfo& report) { return report.attacker.id == Services::Data->role->uid.get(); }

// --- a report ---

void ReportLeader::show(const Army::ReportBase& side, bool faceless, bool beaten, BaseAvatar::Direct looks) {
    Avatar->changeDirect = looks;
    Avatar->changeState = BaseAvatar::stand;
    const bool ours = looks == BaseAvatar::Right; // the player's side stands on the left
    Avatar->show(faceless ? dressed("zhongjiaqishi", ours ? Side::Friend : Side::Foe) : side.mod);
    if (beaten) Avatar->model->play("lie");
    heroNameTxt->set(faceless && side.leader.empty() ? tr("ReportLeader.guards")
                                                     : HeroConstants::getHeroName(plain(side.leader), side.quality));
    numTxt->set(tr("Wow3ArmyPanel.troops", side.total));
}

void Wow3ReportItem::onCreate() {
    lookBtn->onClick = {this, [this] { main->worldArmy->lookWow3Report(id_, win_); }};
}

void Wow3ReportItem::showHeader(const Army::ReportInfo& report, bool isAttack) {
    const ReportHeader header = reportHeader(report.type, report.grab);
    const auto& other = isAttack ? report.defender : report.attacker;
    posTxt->setActive(header == ReportHeader::Place);
    allianceTxt->setActive(header == ReportHeader::Opponent);
    playerTxt->setActive(header == ReportHeader::Opponent);
    if (header == ReportHeader::Place) posTxt->set(ReportPlace(report).text());
    allianceTxt->set(other.alliance.empty() ? tr("Wow3ReportPanel.allianceTxt") : plain(other.alliance));
    playerTxt->set(plain(other.name));
}

void Wow3ReportItem::show(const Army::ReportInfo& report) {
    id_ = report.id;
    win_ = report.win;
    const bool isAttack = attacks(report), tied = report.win == NobodyWon;
    const bool won = report.win == (isAttack ? AttackerWon : DefenderWon);
    showHeader(report, isAttack);
    strip->set("reportStrip" + std::to_string(tied ? 2 : won ? 0 : 1));
    resultSp->set(tied ? "tied" : won ? "winmark" : "losemark");
    typeTxt->set(tr(isAttack ? "Wow3ReportItem.typeTxt.1" : "Wow3ReportItem.typeTxt.2"));
    constexpr int faceless = 6; // in reports of this type the opponent has no face
    const bool noDefender = report.type == faceless;
    const auto &ours = isAttack ? report.attacker : report.defender,
               &theirs = isAttack ? report.defender : report.attacker;
    heroLeft->show(ours, noDefender && !isAttack, !won && !tied, BaseAvatar::Right);
    heroRight->show(theirs, noDefender && isAttack, won, BaseAvatar::Left);
    timeTxt->set(GameDay::full(report.time));
    timesTxt->set(tr("Wow3ReportItem.timesTxt", report.count));
}

// --- the list ---

void Wow3ReportPanel::onCreate() {
    tabBtn.onChange = {this, [this](int) { showList(true); }};
}

void Wow3ReportPanel::showAll() {
    tabBtn.choose(0);
    showList(true);
}

void Wow3ReportPanel::onReport(const Message& msg) {
    reports_ = msg.as<std::vector<Army::ReportInfo>>("list");
    main->worldMap->tellReport(false);
    showList(false);
}

void Wow3ReportPanel::showList(bool fromStart) {
    enum { All, Attacks };
    auto some = reports_;
    const int tab = tabBtn.chosen();
    if (tab != All) std::erase_if(some, [tab](auto& report) { return attacks(report) != (tab == Attacks); });
    fromStart ? scrollView->fill(std::move(some)) : scrollView->update(std::move(some));
}
