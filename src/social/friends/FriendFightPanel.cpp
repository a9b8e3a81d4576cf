#include "social/friends/FriendFightPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/RenewHours.h"
#include "core/tools/SoundUtils.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "pieces/people/BaseAvatar.h"
#include "social/friends/FriendTables.h"
#include "social/friends/FriendsHub.h"
#include "welfare/WelfareHub.h"

// --- an opponent ---

void PlayerItem1::show(const FirendFightData::FightList& who) {
    rival->show({.mod = who.mod, .name = who.name, .quality = who.quality, .cpi = who.cpi});
    levelTxt->set(tr("FriendFightPanel.level", who.level));
    showDead(who.died == 1);
}

void PlayerItem1::showDead(bool dead) {
    for (auto* moves : {&blow, &fightSign, &loseSign})
        (*moves)->stop();
    blow->setActive(false);
    loseSign->setActive(false);
    fightSign->setActive(dead);
    fightSign->node().scale = {1, 1};
    fightSign->node().alpha = 1;
    rival->floor->set(dead ? "ChallengeFrame2" : "ChallengeFrame1");
    rival->Avatar->node().shift = {};
    rival->Avatar->model->node().tint = dead ? Color{138, 140, 178} : Color{};
    rival->cpiTxt->setActive(!dead);
    levelTxt->setActive(!dead);
}

void PlayerItem1::fought(bool won, Handler<> then) {
    showDead(won);
    SoundUtils::PlaySFX(SoundUtils::hit);
    blow->setActive(true);
    blow->play({{blow, Motion::Scale, Vec2{.4f, .4f}, Vec2{1.1f, 1.1f}, .14f}, {blow, Motion::Alpha, 1, 0, .2f, .14f},
        {rival->Avatar, Motion::Shift, Vec2{}, Vec2{won ? 14.f : 5.f, 0}, .06f},
        {rival->Avatar, Motion::Shift, {}, Vec2{}, .2f, .1f}});
    if (won) rival->Avatar->showEmotion(BaseAvatar::Chaos);
    Moves& sign = won ? *fightSign : *loseSign;
    stamp(sign);
    sign.then(std::move(then));
    if (!won) sign.together({{sign, Motion::Alpha, 1, 0, .3f}, {sign, Motion::Shift, Vec2{}, Vec2{0, 42}, .3f}});
}

void PlayerItem1::stamp(Moves& sign) {
    sign.setActive(true);
    sign.node().alpha = 1;
    sign.node().shift = {};
    sign.play({{sign, Motion::Scale, Vec2{3, 3}, Vec2{.7f, .7f}, .2f}})
        .then({{sign, Motion::Scale, {}, Vec2{1, 1}, .2f}});
}

// --- the panel ---

void FriendFightPanel::onCreate() {
    self->changeDirect = BaseAvatar::Right;
    self->jumpUpTime = .16f;
    self->jumpDownTime = .1f;
    exchangeBtn->onClick = {this, [] { main->friends->showExchangePanel(); }};
    freshBtn->onClick = {this, &FriendFightPanel::refresh};
    inspireBtn->onClick = {this, &FriendFightPanel::inspire};
    autoBtn->onClick = {this, &FriendFightPanel::begin};
    autoBtn->calm = true; // it comes where the last fight was left
    for (int i = 0; i < chests; ++i) {
        box[size_t(i)].sound = "clickStone";
        box[size_t(i)].onClick = {this, [this, i] { open(i + 1); }};
    }
    for (int i = 0; i < FirendFightData::opponents; ++i)
        playerItem[size_t(i)].itself->onClick = {this, [this, i] { fight(i); }};
}

void FriendFightPanel::onEnable() {
    cdHour = nextHour(Cache->setting("friendship_expire_time"));
    show();
    invoke(1, &FriendFightPanel::checkHour, 1);
}

void FriendFightPanel::onDisable() {
    cancelInvokes();
    main->guide->unbind(playerItem[0].itself);
}

void FriendFightPanel::follow(Bindings& bind) { bind(Data->role->friendship, friendshipTxt, AtOnce); }

void FriendFightPanel::ask() { replies.ask(); }

void FriendFightPanel::onInfo(const Message& msg) {
    if (run.runs()) return; // an automatic run asks again when it ends
    main->guide->bind(playerItem[0].itself, {21003});
    Data->of<FirendFightData>().fill(msg.data());
    show();
}

void FriendFightPanel::show() {
    auto& fights = Data->of<FirendFightData>();
    auto& rivals = fights.list.get();
    for (size_t i = 0; i < playerItem.size(); ++i) {
        playerItem[i].setActive(i < rivals.size());
        if (i < rivals.size()) playerItem[i].show(rivals[i]);
    }
    if (fights.Init && fights.fight_num < FirendFightData::fights) Data->role->friendwar = 0;
    inspireTxt->set(tr("FriendFightPanel.inspireTxt", fights.inspire * Cache->number("friendship_inspire_effect")));
    showWins();
    showFreshTime();
}

const friendship_award* FriendFightPanel::award(int chest) const {
    return Cache->of<FriendTables>().FriendshipAwardList[chest];
}

void FriendFightPanel::showWins() {
    auto& m = Data->of<FirendFightData>();
    auto light = [this](Sprite& sprite, bool on) { // a new star appears with a bounce
        if (on && !sprite.node().active())
            process().tween(sprite.node(), Motion::Scale, Vec2{2, 2}, Vec2{1, 1}, .35f).with(Ease::OutBack);
        sprite.setActive(on);
    };
    for (size_t i = 0; i < sign.size(); ++i)
        light(sign[i], int(i) < m.win_num);
    for (size_t i = 0; i < gray.size(); ++i)
        gray[i].setActive(int(i) < m.fight_num);
    countTxt->set(tr("FriendFightPanel.countTxt", std::max(0, FirendFightData::fights - m.fight_num)));
    for (int chest = 1; chest <= chests; ++chest) {
        size_t i = size_t(chest - 1);
        bool taken = m.getRewardTaken(chest);
        auto* row = award(chest);
        box[i].node().need<Sprite>().set("Thechest" + std::to_string(chest) + (taken && m.Init ? "open" : ""));
        light(round[i], row && m.win_num >= row->win_num && !taken);
        boxTxt[i].set(row ? tr("FriendFightPanel.boxTxt", row->win_num) : "");
    }
}

void FriendFightPanel::open(int chest) {
    if (run.runs()) return; // its wins may still open more
    auto opened = [this](const Message& msg) {
        Data->of<FirendFightData>().fill(msg.data());
        showWins();
    };
    Socket->AskInTurn(CMD.FriendWar_reward, {{"id", std::to_string(chest)}}, {this, opened});
}

// --- new opponents ---

void FriendFightPanel::checkHour() {
    int next = nextHour(Cache->setting("friendship_expire_time"));
    if (std::exchange(cdHour, next) == next) return;
    showFreshTime();
    ask();
}

void FriendFightPanel::showFreshTime() {
    freshTxt->set(tr("FriendFightPanel.freshTxt", StringUtil::timeFormat(cdHour * 3600., true)));
}

int64_t FriendFightPanel::price() const {
    auto* row =
        rowOrLastButOne(Cache->of<FriendTables>().FriendshipRefreshList, Data->of<FirendFightData>().refresh_num + 1);
    return row ? amountOf(row->cost) : 0;
}

void FriendFightPanel::refresh() {
    if (!Data->of<FirendFightData>().Init) return;
    Handler<> renew{this, [this] {
                        run.stop();
                        Socket->Ask(CMD.FriendWar_refresh);
                    }};
    confirmSpend(DiamondsTip::FirendFightFresh, tr("FriendFightPanel.freshBtn.DiamondsDialog", price()), renew,
        {this, [this] { return price(); }});
}

void FriendFightPanel::inspire() {
    std::string effect = Cache->setting("friendship_inspire_effect");
    auto inspired = [this](const Message&) {
        auto& fights = Data->of<FirendFightData>();
        fights.inspire = fights.inspire + 1;
        show();
    };
    auto ask = [this, inspired] { Socket->Ask(CMD.FriendWar_inspire, {}, {this, inspired}); };
    std::string price = StringUtil::formatCount(priceOf("friendship_inspire_req"));
    confirm(tr("FriendFightPanel.inspireBtn.DiamondsDialog", price, effect), {this, ask});
}

// --- fights ---

void FriendFightPanel::fight(int opponent) {
    if (run.runs()) return run.stop();
    if (Data->of<FirendFightData>().list.get()[size_t(opponent)].died == 1) return;
    Socket->Ask(CMD.FriendWar_fight, {{"index", opponent}, {"auto", 0}}, {this, [this](const Message&) { ask(); }});
}

static constexpr Vec2 start{0, -300}, beside{-64, 34}; // beside: the player's place, relative to the opponent

void FriendFightPanel::begin() {
    if (!main->welfare->allows(&vip::friendship_expire)) return;
    auto& m = Data->of<FirendFightData>();
    bool wonAll = m.win_num >= FirendFightData::opponents;
    if (wonAll || m.fight_num >= FirendFightData::fights)
        return Tip->show(tr(wonAll ? "FriendFightPanel.wonAll" : "FriendFightPanel.tired"));
    show(); // ends the animations of an earlier run, which would continue this one
    autoIndex = -1;
    autoBtn->enable(false);
    self->setActive(true);
    self->show(Data->role->mod);
    self->node().moveTo(start);
    process().tween(self->node(), Motion::Alpha, 0, 1, .15f);
    run.start();
}

void FriendFightPanel::next() {
    auto& m = Data->of<FirendFightData>();
    const int there = std::min(int(m.list->size()), FirendFightData::opponents);
    do
        ++autoIndex;
    while (autoIndex < there && m.list.get()[size_t(autoIndex)].died == 1);
    bool over = autoIndex >= there || m.fight_num >= FirendFightData::fights || m.win_num >= FirendFightData::opponents;
    if (over) return run.stop();
    self->showJumpTo(playerItem[size_t(autoIndex)].node().pos() + beside, {this, &FriendFightPanel::strike});
}

void FriendFightPanel::strike() {
    run.ask(CMD.FriendWar_fight, {{"index", autoIndex}, {"auto", 1}}, {this, &FriendFightPanel::fought});
}

void FriendFightPanel::fought(const Message& msg) {
    bool won = msg.data()["succ"].number() == 1;
    auto& m = Data->of<FirendFightData>();
    m.fight_num = m.fight_num + 1;
    if (won) m.win_num = m.win_num + 1;
    if (won) m.list.edit()[size_t(autoIndex)].died = 1;
    showWins();
    self->showAttack();
    playerItem[size_t(autoIndex)].fought(won, {this, [this] { run.goOn(); }});
}

void FriendFightPanel::ended() {
    autoBtn->enable(true);
    if (!isActive()) return self->setActive(false);
    ask();
    process().tween(self->node(), Motion::Alpha, 1, 0, .3f).only({this, [this] { self->setActive(run.runs()); }});
}
