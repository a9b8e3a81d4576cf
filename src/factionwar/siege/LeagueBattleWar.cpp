#include "factionwar/siege/LeagueBattleWar.h"
#include "core/popups/TipsManager.h"
#include "core/tools/DayHours.h"
#include "core/tools/Drawn.h"
#include "core/tools/GameDay.h"
#include "data/HeroConstants.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Utf.h"
#include "factionwar/WarTables.h"
#include "factionwar/glory/GloryTables.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "pieces/Faction.h"
#include "pieces/people/BaseAvatar.h"

// --- the best fighters ---

void WarTopAvatar::onCreate() {
    BaseAvatar::onCreate();
    look->onClick = {this, [this] { main->town->showPlayerInfoPanel(uid_); }};
}

void WarTopAvatar::show(const LeagueWarData::RankPlayerInfo& info) {
    uid_ = info.uid;
    BaseAvatar::show(Faction::inClothes(info.mod, info.league_id));
    nameTxt->set(HeroConstants::getHeroName(plain(info.role_name), info.quality));
    leagueTxt->set(LeagueWarData::getLeagueColorStr(info.league_id, plain(info.league_short)));
    scoreTxt->set(tr("LeagueBattleWar.scoreTxt", info.score));
    posSign->setActive(info.pos > 0);
    posSign->set(std::to_string(info.pos) + "icon");
}

void LeagueBattleWar::showAvatar() {
    auto& war = Data->of<LeagueWarData>();
    for (size_t i = 0; i < rankAvatar.size(); ++i) {
        const bool there = i < war.top->size();
        rankAvatar[i].setActive(there);
        if (there) rankAvatar[i].show(war.top.get()[i]);
    }
}

void LeagueBattleWar::onTopInfo(const Message& msg) {
    Data->of<LeagueWarData>().top = msg.as<std::vector<LeagueWarData::RankPlayerInfo>>("list");
    showAvatar();
}

// --- the scene ---

void LeagueBattleWar::onCreate() {
    returnBtn->onClick = {this, &LeagueBattleWar::leave};
    atkBtn->onClick = {this, &LeagueBattleWar::attack};
    skillBtn->onClick = {this, &LeagueBattleWar::superAttack};
    scoreBtn->onClick = {this, &LeagueBattleWar::openPlunder};
    changeBtn->onClick = {this, [this] { warListPanel_->setActive(true); }};
    fill->way = Gauge::Up;
    fill->color = "round:320";
}

void LeagueBattleWar::onEnable() {
    busy_ = false;
    invoke(1, &LeagueBattleWar::tick, 1);
}

void LeagueBattleWar::onDisable() {
    cancelInvokes();
    if (!watches_) Data->of<LeagueWarData>().type = 0;            // the event is lost when the player leaves
    if (!inside() && Socket) Socket->Send(CMD.League_getWarInfo); // the map below needs the present state
}

void LeagueBattleWar::onUpdate() { ground->node().moveTo({warItem->border(), ground->node().rest().y}); }

static std::string placeOf(const LeagueWarData::Map& city) {
    return ResourceManager::getLeagueBg("map" + city.city->battle_bg);
}
static std::string groundOf(const LeagueWarData::Map& city) {
    return "siegeField" + std::to_string(Faction::orFirst(city.attack) * 10 + Faction::orFirst(city.defend));
}

void LeagueBattleWar::prepare(const LeagueWarData::Map& city) {
    if (city.city) process().picture().prepare({{placeOf(city), {640, 0}}, {groundOf(city), ground->node().size}});
}

void LeagueBattleWar::show() {
    auto& war = Data->of<LeagueWarData>();
    const LeagueWarData::Map& city = war.city;
    if (!city.city) return setActive(false); // not in the design tables
    watches_ = false;
    setActive(true);

    const int left = Faction::orFirst(city.attack), right = Faction::orFirst(city.defend);
    battleBg->set(placeOf(city));
    ground->set(groundOf(city));
    crowd->stone1->stone->set("powerstone" + std::to_string(left));
    crowd->stone2->stone->set("powerstone" + std::to_string(right));
    for (size_t i = 0; i < standard.size(); ++i)
        standard[i].set("siegeStandard" + std::to_string(i < standard.size() / 2 ? left : right));
    warItem->show();
    showInfo();
    showAvatar();
    crowd->show();
    tick();
    supplies->show();
}

void LeagueBattleWar::onReturn(const Message&) { // after a lost connection, whose messages were missed
    auto& war = Data->of<LeagueWarData>();
    auto lost = [this] { // others may fight over the city by now
        if (Socket->refused()) setActive(false);
    };
    if (inside())
        Socket->Ask(CMD.League_enterWar, {{"id", war.city.id}, {"league", war.league.get()}}, {}, {this, lost});
}

void LeagueBattleWar::leave() { // onLeaveInfo hides the field; a refusal keeps the player in it
    auto lost = [this] {
        if (!Socket->refused()) setActive(false);
    };
    Socket->Ask(CMD.League_leavewar, {{"id", Data->of<LeagueWarData>().city.id}}, {}, {this, lost});
}

bool LeagueBattleWar::at(int city) const { return inside() && Data->of<LeagueWarData>().city.id == city; }

// --- blows ---

bool LeagueBattleWar::striking() const { // true until the result of the blow is known
    const bool asked = Socket->waitingSince(CMD.League_combatWar) || Socket->waitingSince(CMD.League_superWar);
    return busy_ || asked || crowd->self().busy() || main->reveals(*this);
}

bool LeagueBattleWar::meets() {
    const bool waits = Data->of<LeagueWarData>().type;
    if (waits) winPanel->isActive() ? winPanel->setActive(false) : winPanel->show("", true);
    return waits;
}

void LeagueBattleWar::attack() {
    if (striking() || meets()) return;
    if (supplies->fallen()) return Tip->show(tr("LeagueBattleWar.atkBtn.tip"));
    crowd->strike(crowd->self(), SiegeCrowd::Ordinary, begin(SiegeCrowd::Ordinary));
}

void LeagueBattleWar::superAttack() {
    if (striking() || meets()) return;
    if (Data->of<LeagueWarData>().super < Cache->number("super_kill_max"))
        return Tip->show(tr("LeagueBattleWar.skillBtn.tip"));
    auto strike = [this, landed = begin(SiegeCrowd::Great)] {
        crowd->strike(crowd->self(), SiegeCrowd::Great, landed);
    };
    crowd->self().showSkillLight({this, strike});
}

Handler<> LeagueBattleWar::begin(SiegeCrowd::Blow blow) {
    busy_ = true;
    process().after(1, {this, [this] { busy_ = false; }});
    return {this, [this, blow, city = Data->of<LeagueWarData>().city.id] { land(blow, city); }};
}

void LeagueBattleWar::land(SiegeCrowd::Blow blow, int city) {
    flyBall();
    if (!at(city)) return; // the player has left
    const bool great = blow == SiegeCrowd::Great, watched = !great && onceBtn->on();
    JsonObject what;
    if (!great) what["batch"] = watched ? 0 : 1;
    what["id"] = city;
    auto sent = Socket->Ask(great ? CMD.League_superWar : CMD.League_combatWar, what,
        {this, &LeagueBattleWar::onCombatInfo}, {this, [this] { watches_ = false; }});
    if (sent == Sent::Sent) watches_ = watched;
}

// Power flies from the struck crystal to the shield of the side that struck it.
void LeagueBattleWar::flyBall() {
    const bool left = crowd->self().home().x < 0;
    const Vec2 from = crowd->struckBy(crowd->self()).node().pos();
    const Vec2 to = (left ? warItem->leagueIcon1 : warItem->leagueIcon2)->node().onCanvas();
    auto& city = Data->of<LeagueWarData>().city;
    const int side = left ? city.attack : city.defend;
    auto& chance = process().chance;
    constexpr int balls = 10;
    for (int i = 0; i < balls; ++i) {
        Sprite& ball = flying_.take(*crowd->air);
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
        auto arrive = [this, &ball] { flying_.give(ball); };
        process().tween(n, Motion::Place, from, to, length, wait).with(Ease::InOut).only({this, arrive});
    }
}

// --- the result of a fight ---

void LeagueBattleWar::onCombatInfo(const Message& msg) {
    busy_ = false;
    auto& war = Data->of<LeagueWarData>();
    war.res = std::string(); // nothing may remain of the last answer
    war.type = 0;
    const int city = msg.data()["city"]["id"].number();
    if (!city || city == war.city.id) war.initData(msg.data()); // an answer about the last city is ignored
    if (city && city == war.city.id) war.initBattle(msg.data()["city"]);
    war.startTime = int(Data->role->now());
    warItem->showKills();
    showInfo();
    supplies->show();
    constexpr float patience = 3; // the longest wait for the fight's report
    if (watches_) main->reveal(*this, patience);
    const std::string told = tr("LeagueBattleWar.onCombatInfo.tip", plain(msg.data()["point"].text("0")));
    main->tellGain({this, [this, told] { showPoints(told); }});
    main->addShowList({this, &LeagueBattleWar::showRewards});
}

void LeagueBattleWar::showPoints(const std::string& told) {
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

void LeagueBattleWar::showRewards() {
    if (isActive()) winPanel->show(Data->of<LeagueWarData>().res, true);
}

// --- the controls ---

void LeagueBattleWar::showInfo() {
    const int full = std::max(Cache->number("super_kill_max"), 1);
    auto& war = Data->of<LeagueWarData>();
    const bool ready = war.super >= full;
    skillTxt->set(tr("LeagueBattleWar.skillTxt", war.super, full));
    fill->held = std::min(float(war.super) / float(full), 1.f);
    skillEffect->setActive(ready);
    skillSign->grey = !ready;
}

void LeagueBattleWar::tick() {
    auto& war = Data->of<LeagueWarData>();
    const DayHours plunder(Cache->setting("league_war_plunder_time"));
    const int64_t now = war.hour(Data->role->now());
    const bool open = bool(plunder.running(now));
    const auto next = plunder.next(now);
    scoreOpenTxt->setActive(!open && next);
    scoreBtn->setActive(open);
    if (open || !next) return;
    const bool today = war.isToday(next->from, Data->role->now());
    scoreOpenTxt->set(tr(today ? "LeagueBattleWar.scoreOpenTxt.1" : "LeagueBattleWar.scoreOpenTxt.2",
        war.clock(GameDay::clock(next->from))));
}

void LeagueBattleWar::openPlunder() {
    tick();
    scoreBtn->node().active() ? scorePanel->show() : Tip->show(tr("LeagueBattleWar.scoreBtn.tip"));
}

void LeagueBattleWar::showExpLine() {
    auto& grades = Cache->of<GloryTables>().LeagueWarGloryList;
    auto& role = *Data->role;
    auto *now = grades[role.glory_level], *next = grades[role.glory_level + 1];
    expLine->fill(next ? float(role.glory) / float(std::max(next->glory_num, 1)) : 1);
    needTxt->set(next ? tr("LeagueBattleWar.needTxt.1", std::max(next->glory_num - role.glory, 0))
                      : tr("LeagueBattleWar.needTxt.2"));
    gradeTxt->set(now ? now->name : "");
    gradeSign->set(now ? now->icon : "");
}

void LeagueBattleWar::onMsg(const Message& msg) {
    const std::string text = msg.data()["msg"].text();
    constexpr size_t most = 30;
    if (text.empty()) return;
    const Vec2 mouth = chatBtn->node().onCanvas({80, -38});
    talkbg->say(plain(inBrief(text, most)), mouth, {.in = .15f, .stay = 3.5f, .side = Balloon::Right});
    talkbg->node().dress.look = "speech:9"; // the tail points to the chat; below stands somebody else
}
