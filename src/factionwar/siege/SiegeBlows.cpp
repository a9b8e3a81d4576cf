#include "factionwar/siege/SiegeBlows.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "pieces/Faction.h"

void SiegeBlows::onCreate() {
    atkBtn->onClick = {this, &SiegeBlows::attack};
    skillBtn->onClick = {this, &SiegeBlows::superAttack};
    fill->way = Gauge::Up;
    fill->color = "round:320";
}

void SiegeBlows::onDisable() {
    cancelInvokes();
    if (!watches_) Data->of<LeagueWarData>().type = 0; // the event is lost when the player leaves
}

void SiegeBlows::showStrength() {
    const int full = std::max(Cache->number("super_kill_max"), 1), held = Data->of<LeagueWarData>().super;
    const bool ready = held >= full;
    skillTxt->set(tr("LeagueBattleWar.skillTxt", held, full));
    fill->held = std::min(float(held) / float(full), 1.f);
    skillEffect->setActive(ready);
    skillSign->grey = !ready;
}

bool SiegeBlows::striking() const { // true until the result of the blow is known
    const bool asked = Socket->waitingSince(CMD.League_combatWar) || Socket->waitingSince(CMD.League_superWar);
    return busy_ || asked || crowd->self().busy() || main->reveals(*this);
}

bool SiegeBlows::meets() {
    const bool waits = Data->of<LeagueWarData>().type;
    if (waits) winPanel->isActive() ? winPanel->setActive(false) : winPanel->show("", true);
    return waits;
}

void SiegeBlows::attack() {
    if (striking() || meets()) return;
    if (supplies->fallen()) return Tip->show(tr("LeagueBattleWar.atkBtn.tip"));
    strike(SiegeCrowd::Ordinary);
}

void SiegeBlows::superAttack() {
    if (striking() || meets()) return;
    if (Data->of<LeagueWarData>().super < Cache->number("super_kill_max"))
        return Tip->show(tr("LeagueBattleWar.skillBtn.tip"));
    strike(SiegeCrowd::Great);
}

void SiegeBlows::strike(SiegeCrowd::Blow blow) {
    busy_ = true;
    process().after(1, {this, [this] { busy_ = false; }});
    const Handler<> landed{this, [this, blow, city = Data->of<LeagueWarData>().city.id] { land(blow, city); }};
    auto leap = [this, blow, landed] { crowd->strike(crowd->self(), blow, landed); };
    blow == SiegeCrowd::Great ? crowd->self().showSkillLight({this, leap}) : leap();
}

void SiegeBlows::land(SiegeCrowd::Blow blow, int city) {
    flyBall();
    if (city != Data->of<LeagueWarData>().city.id || !node().active()) return; // the player has left
    const bool great = blow == SiegeCrowd::Great, watched = !great && onceBtn->on();
    JsonObject what;
    if (!great) what["batch"] = watched ? 0 : 1;
    what["id"] = city;
    auto sent = Socket->Ask(great ? CMD.League_superWar : CMD.League_combatWar, what, {this, &SiegeBlows::onCombatInfo},
        {this, [this] { watches_ = false; }});
    if (sent == Sent::Sent) watches_ = watched;
}

// Power flies from the struck crystal to the shield of the side that struck it.
void SiegeBlows::flyBall() {
    const bool left = crowd->self().home().x < 0;
    const Vec2 from = crowd->struckBy(crowd->self()).node().pos();
    const Vec2 to = (left ? warItem->leagueIcon1 : warItem->leagueIcon2)->node().onCanvas();
    auto& city = Data->of<LeagueWarData>().city;
    const int side = left ? city.attack : city.defend;
    auto& chance = process().chance;
    constexpr int balls = 10;
    for (int i = 0; i < balls; ++i) {
        Sprite& ball = power_.take(*crowd->air);
        Node& n = ball.node();
        ball.set("siegeOrb" + std::to_string(Faction::orFirst(side)));
        const float big = 34 + float(chance.between(0, 20));
        n.size = {big, big};
        n.scale = {left ? 1.f : -1.f, 1};
        n.moveTo(from);
        const float wait = float(chance.between(0, 800)) / 1000, length = .5f + float(chance.between(0, 1200)) / 1000;
        const float aside = float(chance.between(-40, 40));
        process().tween(n, Motion::Alpha, 0, 1, .1f, wait);
        process().tween(n, Motion::Shift, Vec2{aside, aside * .5f}, Vec2{}, length, wait);
        auto arrive = [this, &ball] { power_.give(ball); };
        process().tween(n, Motion::Place, from, to, length, wait).with(Ease::InOut).only({this, arrive});
    }
}

// --- what they bring ---

void SiegeBlows::onCombatInfo(const Message& msg) {
    busy_ = false;
    auto& war = Data->of<LeagueWarData>();
    war.res = std::string(); // nothing may remain of the last answer
    war.type = 0;
    const int city = msg.data()["city"]["id"].number();
    if (!city || city == war.city.id) war.initData(msg.data()); // an answer about the last city is ignored
    if (city && city == war.city.id) war.initBattle(msg.data()["city"]);
    war.startTime = int(Data->role->now());
    warItem->showKills();
    supplies->show();             // a flag was lost, perhaps in the last city
    constexpr float patience = 3; // the longest wait for the fight's report
    if (watches_) main->reveal(*this, patience);
    const std::string told = tr("LeagueBattleWar.onCombatInfo.tip", plain(msg.data()["point"].text("0")));
    main->tellGain({this, [this, told] { showPoints(told); }});
    main->addShowList({this, &SiegeBlows::showRewards});
}

void SiegeBlows::showPoints(const std::string& told) {
    watches_ = false;
    if (!isActive()) { // the player is elsewhere, so no window may open
        Data->of<LeagueWarData>().type = 0;
        return Tip->show(told);
    }
    pointTxt->set(told); // Not a toast, which would cover the rewards.
    pointTxt->node().moveTo(crowd->struckBy(crowd->self()).node().pos() * .8f + Vec2{0, 190});
    pointTxt->setActive(true);
    process().tween(pointTxt->node(), Motion::Shift, Vec2{0, -60}, Vec2{}, .4f);
    process().tween(pointTxt->node(), Motion::Alpha, 1, 0, .4f, 1);
    constexpr float lights = .8f; // a blow's effect
    main->reveal(*this, lights);
}

void SiegeBlows::showRewards() {
    if (isActive()) winPanel->show(Data->of<LeagueWarData>().res, true);
}
