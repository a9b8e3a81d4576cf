#include "factionwar/loot/WarHangPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "factionwar/WarTables.h"
#include "pieces/Faction.h"
#include "pieces/people/BaseAvatar.h"

void WarHangPanel::onCreate() {
    fighter->changeDirect = BaseAvatar::Right;
    startBtn->onClick = {this, &WarHangPanel::start};
    stopBtn->onClick = {this, &WarHangPanel::stop};
    getBtn->onClick = {this, &WarHangPanel::collect};
    addPayBtn->onClick = {this, &WarHangPanel::raise};
    closeBtn->onClick = {this, [this] {
                             Data->of<LeagueWarData>().auto_res.update(0); // the player has seen it
                             setActive(false);
                         }};
}

void WarHangPanel::onEnable() {
    fighter->show(Faction::inClothes(Data->role->mod, Data->role->league_id));
    draw();
}

LeagueWarData::HangInfo& WarHangPanel::info() const { // before the first answer: the values known from the map
    auto& war = Data->of<LeagueWarData>();
    if (!war.hangInfo) war.hangInfo = LeagueWarData::HangInfo{.paynum = war.paynum, .auto_ = war.auto_};
    return *war.hangInfo;
}

void WarHangPanel::onInfo(const Message& msg) {
    Data->of<LeagueWarData>().hangInfo = msg.as<LeagueWarData::HangInfo>();
    draw();
}

void WarHangPanel::draw() {
    const auto& now = info();
    const bool runs = now.auto_ != 0, waits = !now.auto_res.empty();
    if (hangSp->active() != runs || freeSp->active() == runs) live();
    stopBtn->setActive(runs);
    startBtn->setActive(!runs);
    grid->setActive(waits);
    grid->show(now.auto_res);
    nullRewardTxt->setActive(!waits);
    getBtn->enable(waits, tr("WarHangPanel.nullRewardTxt"));
    cart->set(waits ? "lootCart2" : "lootCart1");
    fightTxt->set(tr("WarHangPanel.fightTxt", now.num));
    drawBonus();
}

void WarHangPanel::drawBonus() {
    auto& tables = Cache->of<WarTables>();
    auto& steps = tables.LeagueWarBonusPayList;
    const int bought = std::min(info().paynum, steps.Count());
    auto *next = steps[bought + 1], *last = steps[steps.Count()];
    const int bonus = tables.bonus(bought), most = Cache->number("league_war_bonus_max");
    auto part = [most](int percent) { return most ? float(percent) / float(most) : 0; };
    forceBar->held = part(bonus);
    forceBar->gained = next ? part(tables.bonus(next->num) - bonus) : 0;
    thumbTxt->set(std::to_string(bonus) + "%");
    goldTxt->show(next ? next->req : last ? last->req : "");
    addPayBtn->enable(next, tr("WarHangPanel.most"));
    desc[0].set(tr("WarHangPanel.desc1Txt", Cache->setting("league_war_auto_period")));
    desc[1].set(tr("WarHangPanel.desc2Txt", info().auto_num));
    desc[3].set(tr("WarHangPanel.desc4Txt", bonus, bonus));
    desc[4].set(tr("WarHangPanel.desc5Txt", bonus, bonus, most));
}

// --- start, stop, collect, raise ---

void WarHangPanel::run(bool on) {
    info().auto_ = on;
    Data->of<LeagueWarData>().auto_.update(on);
    draw();
}

void WarHangPanel::start() {
    Socket->Ask(CMD.League_startAutoWar, {}, {this, [this](const Message&) { run(true); }});
}

void WarHangPanel::stop() { // If collecting is refused, the rewards stay.
    collect();
    auto stopped = [this](const Message&) {
        info().auto_num = 0;
        run(false);
    };
    Socket->Ask(CMD.League_stopAutoWar, {}, {this, stopped});
}

void WarHangPanel::collect() {
    auto collected = [this](const Message&) {
        info().auto_res.clear();
        Data->role->league_auto.update(0);
        draw();
    };
    Socket->Ask(CMD.League_getAutoWarReward, {}, {this, collected});
}

void WarHangPanel::raise() {
    const int64_t price =
        priceOf(Cache->of<WarTables>().LeagueWarBonusPayList, info().paynum + 1, &league_war_bonus_pay::req);
    auto raised = [this](const Message&) {
        Data->of<LeagueWarData>().paynum.update(++info().paynum);
        draw();
    };
    auto pay = [this, raised] { Socket->Ask(CMD.League_addpay, {}, {this, raised}); };
    confirmSpend(DiamondsTip::AddPayBuy, tr("WarHangPanel.addPayBtn.DiamondsDialog", price), {this, pay},
        {this, [this] { return info().paynum; }});
}

// --- the outpost ---

void WarHangPanel::live() {
    const bool runs = info().auto_ != 0;
    fight->stop();
    carry->stop();
    cancelInvoke(&WarHangPanel::blink);
    hangSp->setActive(runs);
    freeSp->setActive(!runs);
    fighter->node().shift = {};
    stage->set(runs ? "warOutpost1" : "warOutpost2");
    fighter->changeDirect = runs ? BaseAvatar::Right : BaseAvatar::Left;
    if (!runs) return fighter->showEmotion(BaseAvatar::zzz);
    fighter->hideEmotion();
    invoke(0, &WarHangPanel::blink, .5f);
    nextFoe();
}

void WarHangPanel::blink() {
    static constexpr bool lit[5][3] = {{1, 0, 0}, {1, 1, 0}, {1, 1, 1}, {0, 1, 1}, {0, 0, 1}};
    for (size_t i = 0; i < 3; ++i)
        point[i].setActive(lit[pointIndex][i]);
    pointIndex = (pointIndex + 1) % 5;
}

void WarHangPanel::nextFoe() { // the two other factions take turns
    static constexpr const char* people[] = {"aotuo", "mila", "kaen", "lilisi", "bulunxier", "zefei"};
    const int other = (std::max(Data->role->league_id.get(), 1) + foes_ % 2) % Faction::count + 1;
    foe->show(Faction::inClothes(people[size_t(foes_++) % std::size(people)], other));
    foe->changeState = BaseAvatar::walk;
    blows_ = 0;
    auto arrive = [this] { foe->changeState = BaseAvatar::stand; };
    fight->play({{foe, Motion::Shift, Vec2{150, 0}, Vec2{}, .7f, 0, Ease::Linear}, {foe, Motion::Alpha, 0, 1, .3f}})
        .then({this, arrive})
        .after(.3f, {this, &WarHangPanel::strike});
}

void WarHangPanel::strike() {
    constexpr float leap = .25f, swing = .38f;
    const Vec2 reach{58, 0};
    fight->play({{fighter, Motion::Shift, Vec2{}, reach, leap}})
        .then({this, [this] { fighter->showAttack(); }})
        .after(swing, {this, &WarHangPanel::land})
        .after(.35f, {{fighter, Motion::Shift, reach, Vec2{}, .35f}})
        .after(.5f, {this, [this] { blows_ < 3 ? strike() : nextFoe(); }});
}

void WarHangPanel::land() {
    hit->setActive(true);
    SoundUtils::PlaySFX("roadHit"); // repeats as long as the panel is open
    process().tween(hit->node(), Motion::Scale, Vec2{.5f, .5f}, Vec2{1.1f, 1.1f}, .2f);
    process().tween(hit->node(), Motion::Alpha, 1, 0, .3f);
    process().tween(foe->node(), Motion::Flash, .9f, 0, .3f);
    ++blows_ < 3 ? foe->model->play("hurt") : fall();
}

void WarHangPanel::fall() { // the foe's loot flies to the cart
    foe->model->play("dead");
    process().tween(foe->node(), Motion::Alpha, 1, 0, .6f).delay = .3f;
    const Vec2 from = foe->node().pos(), to = cart->node().pos() + Vec2{0, 30}, over = (from + to) * .5f + Vec2{0, 120};
    carry->play({{booty, Motion::Place, from, over, .3f}, {booty, Motion::Scale, Vec2{.4f, .4f}, Vec2{1, 1}, .3f}})
        .then({{booty, Motion::Place, over, to, .3f, 0, Ease::In}})
        .then({this, [this] { booty->setActive(false); }})
        .together({{cart, Motion::Shift, Vec2{0, 8}, Vec2{}, .3f}});
}
