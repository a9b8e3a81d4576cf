#include "factions/goddess/LeagueHunterPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "factions/LeagueData.h"
#include "factions/goddess/GoddessTables.h"
#include "hub/IndexMain.h"
#include "items/ItemsHub.h"
#include "pieces/AwardGivePanel.h"
#include "pieces/people/BaseAvatar.h"

static Table<league_boss>& floors() { return Services::Cache->of<GoddessTables>().LeagueBossList; }

void LeagueHunterPanel::onCreate() {
    leftBtn->onClick = {this, [this] { climb(_nowId - 1); }};
    rightBtn->onClick = {this, [this] { climb(_nowId + 1); }};
    attackBtn->calm = true; // it comes where the last fight was left
    attackBtn->onClick = {this, &LeagueHunterPanel::attack};
    autoBtn->onClick = {this, &LeagueHunterPanel::begin};
    black->onClick = {this, [this] { halts_ = true; }};
    hero->changeDirect = BaseAvatar::Right;
}

void LeagueHunterPanel::show() {
    setActive(true);
    auto& league = Data->of<LeagueData>();
    if (league.boss_id == 0) league.boss_id = 1;
    showMonster(league.boss_id);
}

void LeagueHunterPanel::onEnable() {
    hero->show(Data->role->mod);
    black->setActive(false);
}

// --- the floor shown ---

void LeagueHunterPanel::showMonster(int floor) {
    _nowId = std::clamp(floor, 1, std::max(1, floors().Count()));
    auto* row = floors()[_nowId];
    if (!row) {
        attackBtn->enable(false);
        autoBtn->setActive(false);
        return process().log.error("league_boss has no floor " + std::to_string(_nowId));
    }
    auto& league = Data->of<LeagueData>();
    told_ = league.boss_id;
    rankTxt->set(tr("LeagueHunterPanel.rankTxt", row->id));
    nameTxt->set(row->name);
    cpiTxt->set(tr("LeagueHunterPanel.cpiTxt", StringUtil::format(row->cpi)));
    avatar->show(row->model);
    avatar->changeState = BaseAvatar::stand;
    const bool won = row->id < league.boss_id;
    avatar->model->node().tint = won ? Color{138, 140, 178} : Color{};
    leftBtn->setActive(_nowId > 1);
    rightBtn->setActive(_nowId < floors().Count());
    attackBtn->enable(row->id == league.boss_id, tr(won ? "LeagueHunterPanel.won" : "LeagueHunterPanel.later"));
    autoBtn->setActive(Data->role->level >= Cache->number("league_boss_auto_level"));
    for (auto* sign : {&winSign, &loseSign}) {
        (*sign)->stop();
        (*sign)->node().scale = {1, 1};
        (*sign)->node().alpha = 1;
        (*sign)->node().shift = {};
    }
    winSign->setActive(won);
    loseSign->setActive(false);
    showTower();
    showRecord(*row);
    grid->show(row->give_res);
}

void LeagueHunterPanel::onInfo(const Message&) { // after a lost connection the server may be ahead of the screen
    if (!asked_ && !run.runs() && told_ != Data->of<LeagueData>().boss_id) show();
}

static std::string partOf(int floor) { // the picture for a floor, from the rock below the tower to its roof
    if (floor < 0) return "towerRock";
    const std::string faction = std::to_string(Services::Data->role->league_id);
    if (floor == 0) return "towerGate" + faction;
    if (floor > floors().Count()) return "towerRoof" + faction;
    return "towerRoom" + std::to_string((floor - 1) / 10 + 1);
}

void LeagueHunterPanel::showTower() {
    const int top = floors().Count();
    for (int i = 0; i < storeys; ++i) {
        const int floor = _nowId + i + 1 - middle;
        auto& part = storey[size_t(i)];
        part.setActive(floor >= -1 && floor <= top + 1);
        part.set(partOf(floor));
        const bool open = floor <= Data->of<LeagueData>().boss_id;
        part.node().tint = open || floor == _nowId ? Color{} : Color{104, 100, 150};
        const bool numbered = floor >= 1 && floor <= top && std::abs(floor - _nowId) == 1;
        floorTxt[size_t(i)].set(numbered ? tr("LeagueHunterPanel.rankTxt", floor) : "");
    }
    auto* next = floors()[_nowId + 1];
    above->setActive(next);
    if (!next) return;
    above->show(next->model);
    above->model->node().tint = Color{44, 38, 84};
}

void LeagueHunterPanel::climb(int floor) {
    const float storeyHigh = storey[1].node().pos().y - storey[0].node().pos().y;
    const float way = floor > _nowId ? storeyHigh : -storeyHigh;
    showMonster(floor);
    constexpr float seconds = .35f;
    process().tween(tower->node(), Motion::Shift, Vec2{0, way}, Vec2{}, seconds).with(Ease::InOut);
    process().tween(hero->node(), Motion::Shift, Vec2{0, -way}, Vec2{}, seconds).with(Ease::InOut); // keeps him in view
    Node& body = hero->model->node();
    auto land = [this, &body] { process().tween(body, Motion::Shift, Vec2{0, 44}, Vec2{}, .16f).with(Ease::In); };
    process().tween(body, Motion::Shift, Vec2{}, Vec2{0, 44}, seconds - .16f).only({this, land});
}

std::string LeagueHunterPanel::getEffectStr(const league_boss& floor) {
    auto all = HeroConstants::getFightEffect(floor.add_effect);
    if (all.empty()) return "";
    auto percent = [](auto& one) { return one.first + " " + one.second + "%"; };
    return tr("LeagueHunterPanel.getEffectStr.showStr.1") +
           StringUtil::join(all, tr("LeagueHunterPanel.getEffectStr.showStr.2"), percent) +
           tr("LeagueHunterPanel.getEffectStr.showStr.3");
}

void LeagueHunterPanel::showRecord(const league_boss& floor) {
    auto& league = Data->of<LeagueData>();
    const bool any = league.boss_max != 0;
    rushTxt->set(any ? tr("LeagueHunterPanel.rushTxt.2", plain(league.killer.get()), league.boss_max)
                     : tr("LeagueHunterPanel.rushTxt.1"));
    addTxt->set(any ? getEffectStr(floor) : "");
}

// --- one fight: its answer comes when it was shown ---

void LeagueHunterPanel::attack() {
    if (asked_) return;
    asked_ = true;
    Data->role->league_boss = 0;
    Socket->Ask(CMD.League_boss, {}, {this, &LeagueHunterPanel::fought}, {this, [this] { asked_ = false; }});
}

void LeagueHunterPanel::askWhere() { // the server may have fought although its answer was lost
    if (isActive() && !Socket->refused()) Socket->Send(CMD.League_getinfo);
}

void LeagueHunterPanel::comeBack() {
    if (asked_) show();
}

void LeagueHunterPanel::fought(const Message& msg) {
    asked_ = false;
    auto& league = Data->of<LeagueData>();
    const int before = league.boss_id;
    league.initData(msg.data());
    if (!isActive()) return;
    showMonster(before);
    winSign->setActive(false);
    if (league.boss_id > before) main->addShowList({this, &LeagueHunterPanel::goOn}); // after the reward
}

void LeagueHunterPanel::goOn() {
    const bool here = _nowId + 1 == Data->of<LeagueData>().boss_id; // else the player looks at another floor
    if (!isActive() || !here || run.runs()) return;                 // an automatic climb goes on by itself
    stamp(*winSign);
    if (_nowId < floors().Count()) winSign->after(.4f, {this, [this] { climb(_nowId + 1); }});
}

void LeagueHunterPanel::stamp(Moves& sign) {
    sign.setActive(true);
    sign.play({{sign, Motion::Scale, Vec2{3, 3}, Vec2{.7f, .7f}, .3f}})
        .then({{sign, Motion::Scale, {}, Vec2{1, 1}, .2f}});
}

// --- the automatic climb ---

void LeagueHunterPanel::begin() {
    Data->role->league_boss = 0;
    show();
    halts_ = false;
    black->setActive(true);
    run.start();
}

void LeagueHunterPanel::next() { run.ask(CMD.League_boss, {{"auto", 1}}, {this, &LeagueHunterPanel::ran}); }

void LeagueHunterPanel::ran(const Message& msg) {
    Data->of<LeagueData>().initData(msg.data());
    msg.data()["succ"].number() == 1 ? wimMovie() : loseMovie();
}

void LeagueHunterPanel::wimMovie() {
    SoundUtils::PlaySFX(SoundUtils::hit);
    hero->showAttack();
    process().tween(avatar->node(), Motion::Flash, .8f, 0, .3f, .15f);
    stamp(*winSign);
    winSign->then({this, &LeagueHunterPanel::award});
}

void LeagueHunterPanel::award() {
    auto* row = floors()[_nowId];
    avatar->model->node().tint = {138, 140, 178};
    auto& shown = main->items->awardGivePanel.load();
    shown.show(row ? row->give_res : "", true);
    shown.tipTxt->setActive(false);
    invoke(1, &LeagueHunterPanel::showNext);
}

void LeagueHunterPanel::hideAward() {
    cancelInvoke(&LeagueHunterPanel::showNext);
    auto& slot = main->items->awardGivePanel;
    if (!slot.loaded()) return;
    slot->tipTxt->setActive(true);
    slot->setActive(false);
}

void LeagueHunterPanel::showNext() {
    hideAward();
    if (_nowId >= floors().Count()) return run.stop();
    climb(_nowId + 1);
    halts_ ? run.stop() : run.goOn();
}

void LeagueHunterPanel::loseMovie() {
    SoundUtils::PlaySFX(SoundUtils::hit);
    avatar->showAttack();
    process().tween(hero->node(), Motion::Flash, .8f, 0, .3f, .15f);
    stamp(*loseSign);
    loseSign
        ->then({{loseSign, Motion::Alpha, 1, 0, .3f, .3f}, {loseSign, Motion::Shift, Vec2{}, Vec2{0, 59}, .3f, .3f}})
        .then({this, [this] { run.stop(); }});
}

void LeagueHunterPanel::ended() {
    black->setActive(false);
    if (!main || !main->isActive()) return; // the session is ending
    hideAward();
    if (!isActive()) return;
    show();
    if (run.unanswered()) askWhere();
}
