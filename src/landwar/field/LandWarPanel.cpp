#include "landwar/field/LandWarPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "hub/town/PushMsgPanel.h"
#include "hub/town/TownHub.h"
#include "landwar/LandWarHub.h"
#include "landwar/LandWarTables.h"

static LandWarData::LandInfo& here() { return Services::Data->of<LandWarData>().landInfo; }

static std::string mountainOf(int star) { return "mineMountain" + std::to_string(star); }

void LandWarPanel::prepare(int star) { Process::current().picture().prepare({{mountainOf(star)}}); }

void LandWarPanel::onCreate() {
    race->sides = true;
    race->color = "barRed";
    race->other = "barBlue";
    ticketHeldTxt->show("ticket");
    goldHeldTxt->show("gold");
    closeBtn->onClick = {this, [] { main->landWar->leaveLand(); }};
    checkBox->onChange = {this, &LandWarPanel::setSpeed};
    warCd->offer({.kind = DiamondsTip::LandWarCD,
                     .question = "LandWarPanel.DiamondsDialog",
                     .price = priceOf("union_war_cd_req"),
                     .whole = true},
        {this, [] { Socket->Ask(CMD.UnionWar_clearcd); }});
    cards->minesOf = [this](const std::string& order) { return minesOf(order); };
    addBtn->onClick = {this, [this] { buyPanel->show(); }};
    knightRankBtn->onClick = {this, [this] { knightPanel->setActive(true); }};
    warListBtn->onClick = {this, [this] { listPanel->setActive(true); }};
    listPanel->onRanking = {this, [this] { gradePanel->setActive(true); }};
    show();
}

void LandWarPanel::onEnable() { invoke(5, &LandWarPanel::sendAhead, 5); }

void LandWarPanel::follow(Bindings& bind) { bind(Data->role->union_war_double, digCount, AtOnce); }

void LandWarPanel::show() {
    const MinePlaces places{here().land ? here().land->star : 0};
    stage->set(mountainOf(places.star));
    titleTxt->set(here().land ? here().land->name : "");
    constexpr float step = 20;
    for (int i = 0; i < int(star.size()); ++i) {
        star[size_t(i)].setActive(i < places.star);
        star[size_t(i)].node().shift.x = step * float(int(star.size()) - places.star) / 2;
    }
    checkBox->set(here().speed == 1);
    fullTxt->setActive(here().limit == 1);
    endTimeTxt->show(Data->of<LandWarData>().endTime, {}, CountdownLabel::Hours);
    auto& gems = here().gems;
    for (int i = 0; i < places.count(); ++i) {
        auto& mine = mineralList[size_t(i)];
        mine.stand(places.at(i));
        mine.setActive(true);
        if (size_t(i) < gems.size()) mine.show(gems[size_t(i)]);
    }
    showAhead();
    showFightCD();
}

LandWarMineral* LandWarPanel::at(int pos) const {
    auto& gems = here().gems;
    const size_t i = size_t(std::ranges::find(gems, pos, &LandWarData::Gem::pos) - gems.begin());
    return i < gems.size() && i < mineralList.size() && mineralList[i].isActive() ? &mineralList[i] : nullptr;
}

std::vector<Vec2> LandWarPanel::minesOf(const std::string& order) const { // measured from the middle of the canvas
    std::vector<Vec2> all;
    for (auto& mine : mineralList)
        if (mine->isActive() && mine->held() && mine->record().union_id == order)
            all.push_back(mine->node().onCanvas());
    return all;
}

// --- the race ---

void LandWarPanel::showAhead() {
    auto& war = Data->of<LandWarData>();
    auto& land = here();
    leftShortNameTxt->show(war.badgeOf(land.first));
    rightShortNameTxt->show(war.badgeOf(land.my));
    const bool ahead = land.my_rank == 1;
    showIf(!ahead, leftShortNameTxt, leftScoreTxt, leftMineralTxt);
    aheadTxt->setActive(ahead);
    leftScoreTxt->set(tr("LandWarPanel.leftScoreTxt", land.first_score));
    leftMineralTxt->set(tr("LandWarPanel.leftMineralTxt", land.first_gem));
    rightScoreTxt->set(tr("LandWarPanel.leftScoreTxt", land.my_score));
    rightMineralTxt->set(tr("LandWarPanel.leftMineralTxt", land.my_gem));
    rightRankTxt->setActive(land.my_rank > 0);
    rightRankTxt->set(ahead ? tr("LandWarPanel.leads") : tr("LandWarPanel.rightRankTxt", land.my_rank));
    const float both = float(land.first_score) + float(land.my_score);
    race->held = both > 0 ? float(land.first_score) / both : .5f;
    showMines();
}

void LandWarPanel::showMines() {
    int ours = 0, theirs = 0; // theirs: of the leading order, or if that is the player's, of all but its allies
    const bool ahead = here().my_rank == 1;
    for (auto& mine : mineralList) {
        if (!mine->isActive() || !mine->held()) continue;
        const auto& gem = mine->record();
        if (gem.union_id == Data->role->union_id.get())
            ++ours;
        else if (ahead ? !Data->of<LandWarData>().isAlly(gem.uname) : gem.uname == here().first)
            ++theirs;
    }
    if (ahead) race->held = ours + theirs ? float(theirs) / float(ours + theirs) : 0; // 0 if there are no points yet
    leftMinesTxt->set(ahead ? tr("LandWarPanel.minesTxt.others", theirs)
                            : tr("LandWarPanel.minesTxt.first", plain(here().first), theirs));
    rightMinesTxt->set(tr("LandWarPanel.minesTxt", ours));
}

void LandWarPanel::sendAhead() { Socket->Send(CMD.UnionWar_ahead, {{"id", here().id}}); }

void LandWarPanel::onAhead(const Message& msg) {
    auto& land = here();
    const auto told = msg.as<LandWarData::LandInfo>();
    land.first = told.first;
    land.first_gem = told.first_gem;
    land.first_score = told.first_score;
    land.my = told.my;
    land.my_rank = told.my_rank;
    land.my_gem = told.my_gem;
    land.my_score = told.my_score;
    showAhead();
}

// --- the mines ---

void LandWarPanel::onSync(const Message& msg) {
    Data->of<LandWarData>().updateLandInfo(msg.data());
    auto& gems = here().gems;
    for (size_t i = 0; i < gems.size() && i < mineralList.size(); ++i)
        if (mineralList[i].isActive()) mineralList[i].showGemChange(gems[i]);
    showMines();
}

void LandWarPanel::onOccupy(const Message& msg) {
    auto& war = Data->of<LandWarData>();
    const int pos = war.initOccupy(msg.data()).pos;
    auto* mine = at(pos);
    if (!mine) return;
    auto& record = *war.mineAt(pos);
    mine->show(record);
    if (!record.fly) mine->showCD(5);
    showMines();
}

void LandWarPanel::onLeave(const Message& msg) {
    const int pos = msg.data()["pos"].number();
    auto* record = Data->of<LandWarData>().mineAt(pos);
    if (!record) return;
    record->owner.clear();
    if (auto* mine = at(pos)) mine->show(*record);
    showMines();
}

void LandWarPanel::onKill(const Message& msg) {
    const auto hit = msg.as<LandWarData::KillInfo>();
    auto* record = Data->of<LandWarData>().mineAt(hit.pos);
    if (!record) return;
    const int damage = record->hp - hit.hp;
    record->hp = hit.hp;
    auto* mine = at(hit.pos);
    if (!mine) return;
    mine->show(*record);
    mine->showUserHurt(tr("LandWarPanel.showUserHurt", plain(hit.role_name), damage));
}

void LandWarPanel::onFire(const Message& msg) {
    const auto came = msg.as<LandWarData::FireInfo>();
    _firePanel->show(came);
    here().fire_cd = came.fire_cd;
    showFightCD();
}

// --- the controls ---

void LandWarPanel::showFightCD() { warCd->show(here().fire_cd, {}, CountdownLabel::Minutes); }

void LandWarPanel::onClearCd(const Message&) {
    here().fire_cd = 0;
    showFightCD();
}

void LandWarPanel::setSpeed(bool on) {
    checkBox->set(!on); // unchanged until the server agrees
    auto switched = [this, on](const Message&) {
        here().speed = on;
        checkBox->set(on);
    };
    Socket->Ask(CMD.UnionWar_speed, {{"type", on ? 1 : 0}}, {this, switched});
}

void LandWarPanel::onDouble(const Message& msg) { Data->role->union_war_double.update(msg.data()["value"].number()); }

void LandWarPanel::onNotify(const Message& msg) {
    here().limit = msg.data()["land_limit"].number();
    fullTxt->setActive(here().limit == 1);
}

void LandWarPanel::onPush(const Message& msg) {
    auto news = msg.as<PushMsgPanel::PushMsg>();
    news.menu = node().name; // shown only while this panel is open
    main->town->pushPanel.load().showMsg(std::move(news));
}

void LandWarPanel::onBalance(const Message& msg) {
    _firePanel->setActive(false); // it would lie above the notice
    blancePanel->show(msg.as<LandWarData::LandBalance>());
}

// --- leaving ---

void LandWarPanel::comeBack() { // to what was open: the chat, a window
    auto entered = [](const Message& msg) { Data->of<LandWarData>().enter(msg.data()); }; // it may be the next war
    auto told = [this](const Message& msg) {
        Data->of<LandWarData>().initLandInfo(msg.data());
        cards->show();
        show();
    };
    auto gone = [] {
        if (Socket->refused()) main->landWar->leaveLand(); // the war has moved on without the player
    };
    Socket->Ask(CMD.UnionWar_enter, {}, {this, entered});
    Socket->Ask(CMD.UnionWar_enterland, {{"id", here().id}}, {this, told}, {this, gone});
}
