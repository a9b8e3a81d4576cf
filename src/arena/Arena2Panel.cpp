#include "arena/Arena2Panel.h"
#include "arena/ArenaHub.h"
#include "arena/ArenaTables.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ItemInfo.h"
#include "data/records/Events.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/people/BaseAvatar.h"

// --- players ---

void Arena2PlayerItem::onCreate() {
    atkBtn->calm = true; // it comes where the last fight was left
    atkBtn->onClick = {this, [this] { panel_->fight(uid_); }};
    lookBtn->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void Arena2PlayerItem::show(const ArenaData::PlayerInfo& who) {
    bool relieved = !uid_.empty() && uid_ != who.uid; // another opponent takes this place
    if (relieved) {
        process().tween(rival->node(), Motion::Shift, Vec2{0, 46}, Vec2{}, .3f);
        process().tween(rival->node(), Motion::Alpha, 0, 1, .25f);
        atkBtn->node().renew(); // nobody fights whom they haven't seen
    }
    uid_ = who.uid;
    rival->show({.mod = who.mod, .name = who.role_name, .quality = who.quality, .cpi = who.cpi, .rank = who.rank});
    lookBtn->setActive(who.npc != 1);
    logoSign->setActive(who.icon_ex == 1);
}

void Arena2PlayerItem::showShake() {
    auto& chance = process().chance;
    auto aside = [&] { return Vec2{float(chance.between(-10, 9)), float(chance.between(-20, 19))}; };
    moves->play({{node(), Motion::Shift, Vec2{}, aside(), .06f}});
    for (int i = 0; i < 3; ++i)
        moves->then({{node(), Motion::Shift, Vec2{}, aside(), .06f}});
    moves->then({{node(), Motion::Shift, {}, Vec2{}, .06f}});
}

void Arena2SelfItem::show(const ArenaData::PlayerInfo& who) {
    rival->floor->set("drum3");
    rival->Avatar->changeDirect = BaseAvatar::Right;
    rival->show({.mod = who.mod, .name = who.role_name, .quality = who.quality, .cpi = who.cpi});
    logoSign->setActive(who.icon_ex == 1);
    if (who.rank && telling_ == who.rank) return; // the new number is still being shown by an animation
    telling_ = 0;
    placeTxt->setActive(who.rank > 0);
    placeTxt->set(std::to_string(who.rank));
}

void Arena2SelfItem::tell(int from, int to) {
    const bool risen = !from || to < from;
    telling_ = to;
    change->stop();
    change->setActive(true);
    for (auto& one : mark)
        one->setActive(false);
    changeTxt->set(from ? tr(risen ? "Arena2SelfItem.risen" : "Arena2SelfItem.fallen", std::abs(to - from))
                        : tr("Arena2SelfItem.first"));
    changeTxt->node().dress.look = risen ? "good" : "danger";
    if (risen) return rise(from ? from : to, to);
    change->play({{changeTxt, Motion::Scale, Vec2{}, Vec2{1, 1}, .3f, .3f, Ease::OutBack}});
}

void Arena2SelfItem::onDisable() { // the next fight may change nothing
    telling_ = 0;
    change->setActive(false);
}

void Arena2SelfItem::rise(int from, int to) {
    placeTxt->setActive(true);
    placeTxt->set(std::to_string(from));
    auto leap = [this] { rival->Avatar->showJump({}, {}); };
    change->after(.4f, {this, leap}).after(.43f, {this, &Arena2SelfItem::burst});
    const int steps = std::clamp(from - to, 1, 8);
    for (int i = 1; i <= steps; ++i) {
        std::string place = std::to_string(from + (to - from) * i / steps);
        change->after(.06f, {this, [this, place] { placeTxt->set(place); }});
    }
    auto pop = [this] {
        process().tween(placeTxt->node(), Motion::Scale, Vec2{1.9f, 1.9f}, Vec2{1, 1}, .35f).with(Ease::OutBack);
    };
    change->together({this, pop}).together({{changeTxt, Motion::Scale, Vec2{}, Vec2{1, 1}, .35f, .1f, Ease::OutBack}});
    float later = .1f;
    for (auto& one : mark) {
        change->together({{*one, Motion::Shift, Vec2{0, -60}, Vec2{0, 70}, 1, later, Ease::InOut},
            {*one, Motion::Alpha, 0, 1, .3f, later}, {*one, Motion::Alpha, 1, 0, .4f, later + .6f}});
        later += .14f;
    }
}

void Arena2SelfItem::burst() { // effects when the figure lands
    SoundUtils::PlaySFX(SoundUtils::levelup);
    ring->setActive(true);
    process().tween(ring->node(), Motion::Scale, Vec2{.3f, .3f}, Vec2{1.4f, 1.4f}, .5f);
    process().tween(ring->node(), Motion::Alpha, 1, 0, .5f).with(Ease::In);
    for (size_t i = 0; i < spark.size(); ++i) {
        Node& star = spark[i].node();
        float angle = float(i) * 6.2832f / float(spark.size());
        star.setActive(true);
        process().tween(star, Motion::Shift, Vec2{}, Vec2{std::cos(angle) * 120, std::sin(angle) * 50 + 80}, .8f);
        process().tween(star, Motion::Turn, 0, i % 2 ? 180 : -180, .8f);
        process().tween(star, Motion::Alpha, 1, 0, .8f).with(Ease::In);
    }
    auto& chance = process().chance;
    for (size_t i = 0; i < paper.size(); ++i) {
        Node& piece = paper[i].node();
        Vec2 from{float(chance.between(-250, 250)), float(chance.between(210, 330))};
        Vec2 to = from + Vec2{float(chance.between(-40, 40)), float(chance.between(-380, -260))};
        float time = 1.4f + chance.part() * .9f;
        paper[i].set("arenaPaper" + std::to_string(i % 5 + 1));
        piece.setActive(true);
        process().tween(piece, Motion::Shift, from, to, time).with(Ease::Linear);
        process().tween(piece, Motion::Turn, 0, i % 2 ? 500 : -500, time).with(Ease::Linear);
        process().tween(piece, Motion::Alpha, 1, 0, time).with(Ease::In);
    }
}

// --- the arena ---

void Arena2Panel::onCreate() {
    settlement->onOpen = {this, [this] { awardPanel->show(); }};
    settlement->claimBtn->onClick = {this, [this] { awardPanel->claim(); }};
    settlement->onHour = {this, &Arena2Panel::ask};
    awardPanel->onClaimed = {this, &Arena2Panel::showSettlement};
    refreshBtn->onClick = {this, [] { Socket->Ask(CMD.Arena_refresh); }};
    listBtn->onClick = {this, [this] { replayPanel->setActive(true); }};
    scoreBtn->onClick = {this, [this] { boxPanel->show(); }};
    rankBtn->onClick = {this, [] { Socket->Ask(CMD.Arena_getrank); }};
    contributeBtn->onClick = {this, [] { Socket->Ask(CMD.Arena_achievement); }};
    shopBtn->onClick = {this, [] { Socket->Ask(CMD.Arena_shop); }};
    for (int i = 0; i < tiers; ++i)
        btn[size_t(i)].onClick = {this, [this, i] { rankShowPanel->show(i + 1); }};
}

void Arena2Panel::onDisable() {
    if (!main) return;
    if (!main->inBattle()) reportTip->hide(); // a fight leads back here
    main->arena->left(main->inBattle());
}

void Arena2Panel::onEnable() {
    if (Data->of<ArenaData>().Init) show();
}

void Arena2Panel::follow(Bindings& bind) {
    auto& role = *Data->role;
    bind(role.arena_point, {this, [this](const int& num) { scoreTxt->set(StringUtil::formatCount(num)); }}, AtOnce);
    bind(role.arena_glory, {this, [this](const int& num) { honerTxt->set(std::to_string(num)); }}, AtOnce);
    bind(Data->of<ArenaData>().like,
        {this, [this](const int& liked) { allTip->show(Data->of<ArenaData>().Init && !liked); }}, AtOnce);
}

void Arena2Panel::ask() { // the server settles, and its shop sells everything again
    replies.ask();
    askWindow();
}

void Arena2Panel::askWindow() { // what lies over the arena
    if (shopPanel->isActive()) Socket->Send(CMD.Arena_shop);
    if (rankPanel->isActive()) Socket->Send(CMD.Arena_getrank);
}

void Arena2Panel::onInfo(const Message& msg) {
    Data->of<ArenaData>().initData(msg.data());
    show();
    if (boxPanel->isActive()) boxPanel->fill();
    if (awardPanel->isActive()) awardPanel->show();
}

void Arena2Panel::onNew(const Message&) { // somebody has attacked the player
    reportTip->show(1);
    Socket->Send(CMD.Arena_refresh);
}

void Arena2Panel::onRank(const Message& msg) { rankPanel->show(msg.as<std::vector<ArenaData::RankList>>("list")); }

void Arena2Panel::onAchievement(const Message& msg) {
    Data->of<ArenaData>().glory = msg.data()["glory"].number();
    Data->role->arena_tips = 0;
    tipNum->hide();
    contributePanel->show(msg.as<std::vector<ArenaData::ContributeList>>("list"));
}

void Arena2Panel::onShop(const Message& msg) { shopPanel->show(msg.as<std::vector<ArenaData::ShopList>>("list")); }

void Arena2Panel::show() {
    auto& m = Data->of<ArenaData>();
    if (m.refresh == 1) {
        m.refresh = 0;
        Dialog->show(tr("DialogDefaultTitle"), tr("Arena2Panel.show.Dialog"));
    }
    FreeOrPrice next = cost();
    countTxt->set(tr("Arena2Panel.countTxt", std::max(next.free, 0), Cache->setting("arena_free_num")));
    auto paid = ResInfo::str2item(price());
    std::string what = paid ? ItemConstants::getColorNameByQuality(*paid) : "";
    prizeTxt->set(
        next.free > 0 ? tr("Arena2Panel.prizeTxt.state1") : tr("Arena2Panel.prizeTxt.state2", what, next.price));
    luckTxt->set(tr("Arena2Panel.luckTxt", m.luck));
    tipNum->show(Data->role->arena_tips);
    allTip->show(!m.like);
    showTier();
    showPlayers();
    showSettlement();
}

void Arena2Panel::showTier() {
    auto& m = Data->of<ArenaData>();
    auto *tier = Cache->ArenaInfoList[m.id], *next = Cache->ArenaInfoList[m.id + 1];
    titlebg->set("title" + std::to_string(m.id + 1));
    titleTxt->set(tier ? tr("Arena2Panel.titleTxt", tier->name) : "");
    tipTxt->set(next ? tr("Arena2Panel.tipTxt.state1", StringUtil::formatCount(next->cpi_limit), next->num_limit)
                     : tr("Arena2Panel.tipTxt.state2"));
    for (int i = 0; i < tiers; ++i) {
        auto* row = Cache->ArenaInfoList[i + 1];
        btn[size_t(i)].setActive(row);
        bool own = i + 1 == m.id;
        btn[size_t(i)].node().scale = own ? Vec2{1.2f, 1.2f} : Vec2{1, 1};
        btn[size_t(i)].node().tint = own ? Color() : Color{190, 186, 214};
    }
}

void Arena2Panel::showPlayers() {
    auto& m = Data->of<ArenaData>();
    auto& role = *Data->role;
    int before = m.last_rank;
    m.last_rank = m.rank;
    selfPlayer->setActive(true);
    selfPlayer->show({
        .role_name = role.role_name,
        .cpi = role.cpi,
        .mod = role.mod,
        .rank = m.rank,
        .quality = Data->hero->master->quality,
        .icon_ex = role.icon_ex,
    });
    bool moved = before > 0 && m.rank > 0 && before != m.rank;
    bool first = std::exchange(unranked_, m.rank == 0) && m.rank > 0;
    if (moved || first) selfPlayer->tell(before, m.rank);
    for (size_t i = 0; i < player.size(); ++i) {
        player[i].setActive(i < m.list->size());
        if (i >= m.list->size()) continue;
        player[i].show(m.list.get()[i]);
        if (moved && m.rank > before) player[i].showShake();
    }
}

void Arena2Panel::showSettlement() {
    auto& m = Data->of<ArenaData>();
    auto state = m.getCanReward() ? ClaimButton::Open : m.reward->done ? ClaimButton::Claimed : ClaimButton::NotYet;
    settlement->show("arena_balance_time", state);
}

static int freeFights() {
    return Services::Cache->number("arena_free_num") - Services::Data->of<ArenaData>().fight_num;
}

std::string Arena2Panel::price() const { // the last row also counts for all further fights
    auto& rows = Cache->of<ArenaTables>().ArenaNumPayList;
    auto* row = rows[std::min(std::max(0, -freeFights()) + 1, int(rows.Count()))];
    return row ? row->req : "";
}

FreeOrPrice Arena2Panel::cost() const { return {freeFights(), amountOf(price())}; }

void Arena2Panel::fight(const std::string& uid) {
    auto there = [uid] {
        return std::ranges::count(Data->of<ArenaData>().list.get(), uid, &ArenaData::PlayerInfo::uid) > 0;
    };
    if (!there()) return;
    if (Socket->waitingSince(CMD.Arena_fight)) return; // a fight is about to begin
    FreeOrPrice next = cost();
    if (next.free <= 0 && next.price <= 0) return Tip->show(tr("Arena2Panel.noMore")); // the price is unknown
    // The opponents may change while the player decides. Then the question closes, and nobody is attacked.
    Subject same{this, [this, there] { return there() ? cost().price : -1; }};
    Handler<> attack{this, [uid] { Socket->Ask(CMD.Arena_fight, {{"data", uid}}); }};
    next.take(DiamondsTip::ArenaBuy, "Arena2PlayerItem.atkBtn.DiamondsDialog", attack, same);
}
