#include "factionwar/siege/LeagueBattleWar.h"
#include "core/popups/TipsManager.h"
#include "core/tools/DayHours.h"
#include "core/tools/Drawn.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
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
    for (auto* all : {&leftShow, &rightShow})
        for (auto& place : *all)
            place->hide(false);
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
    onLeft_ = city.attack == war.league;
    setActive(true);

    const int left = Faction::orFirst(city.attack), right = Faction::orFirst(city.defend);
    battleBg->set(placeOf(city));
    ground->set(groundOf(city));
    stone1->stone->set("powerstone" + std::to_string(left));
    stone2->stone->set("powerstone" + std::to_string(right));
    for (size_t i = 0; i < standard.size(); ++i)
        standard[i].set("siegeStandard" + std::to_string(i < standard.size() / 2 ? left : right));
    player1->leave();
    player2->leave();
    self().showOwn(onLeft_ ? left : right);

    warItem->show();
    showInfo();
    showAvatar();
    showMovie();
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

// --- the players on the field ---

void LeagueBattleWar::showMovie() {
    for (auto* all : {&leftShow, &rightShow})
        for (auto& place : *all)
            place->leave();
    auto& war = Data->of<LeagueWarData>();
    for (auto& member : war.list_attack.get())
        addSingleHero(member, true);
    for (auto& member : war.list_defend.get())
        addSingleHero(member, false);
}

WarPlayerItem* LeagueBattleWar::find(const std::string& uid) const {
    for (auto* all : {&leftShow, &rightShow})
        for (auto& place : *all)
            if (place->info.uid == uid) return place.get();
    return nullptr;
}

void LeagueBattleWar::addSingleHero(const LeagueWarData::Enemy& member, bool left) {
    if (member.uid.empty() || member.uid == Data->role->uid.get()) return; // the player has a separate place
    auto& war = Data->of<LeagueWarData>();
    if (auto* there = find(member.uid)) {
        const bool stays = (there->home().x < 0) == left;
        if (stays) return there->show(member, left ? war.city.attack : war.city.defend);
        there->leave();
    }
    std::vector<WarPlayerItem*> free;
    for (auto& place : left ? leftShow : rightShow)
        if (place->free()) free.push_back(place.get());
    if (free.empty()) return; // not shown, but fighting all the same
    auto& place = *drawn(process().chance, free);
    place.show(member, left ? war.city.attack : war.city.defend);
}

void LeagueBattleWar::remove(const std::string& uid) {
    auto& war = Data->of<LeagueWarData>();
    for (auto* side : {&war.list_attack, &war.list_defend})
        std::erase_if(side->edit(), [&](auto& one) { return one.uid == uid; });
    if (auto* there = find(uid)) there->leave();
}

void LeagueBattleWar::onJoinInfo(const Message& msg) {
    if (!inside()) return;
    remove(msg.data()["uid"].text()); // they may have been here already, perhaps on the other side
    auto& war = Data->of<LeagueWarData>();
    const auto member = msg.as<LeagueWarData::Enemy>();
    war.joinEnemy(member);
    addSingleHero(member, member.league_id == war.city.attack);
}

void LeagueBattleWar::onLeaveInfo(const Message& msg) {
    const std::string uid = msg.data()["uid"].text();
    if (uid.empty() || uid == Data->role->uid.get()) return setActive(false);
    if (inside()) remove(uid);
}

// --- blows ---

bool LeagueBattleWar::striking() const { // true until the result of the blow is known
    const bool asked = Socket->waitingSince(CMD.League_combatWar) || Socket->waitingSince(CMD.League_superWar);
    return busy_ || asked || self().busy() || main->reveals(*this);
}

bool LeagueBattleWar::meets() {
    const bool waits = Data->of<LeagueWarData>().type;
    if (waits) winPanel->isActive() ? winPanel->setActive(false) : winPanel->show("", true);
    return waits;
}

void LeagueBattleWar::attack() {
    if (striking() || meets()) return;
    if (supplies->fallen()) return Tip->show(tr("LeagueBattleWar.atkBtn.tip"));
    strike(self(), Ordinary, begin(Ordinary));
}

void LeagueBattleWar::superAttack() {
    if (striking() || meets()) return;
    if (Data->of<LeagueWarData>().super < Cache->number("super_kill_max"))
        return Tip->show(tr("LeagueBattleWar.skillBtn.tip"));
    self().showSkillLight({this, [this, landed = begin(Great)] { strike(self(), Great, landed); }});
}

Handler<> LeagueBattleWar::begin(Blow blow) {
    busy_ = true;
    process().after(1, {this, [this] { busy_ = false; }});
    return {this, [this, blow, city = Data->of<LeagueWarData>().city.id] { land(blow, city); }};
}

bool LeagueBattleWar::strike(WarPlayerItem& who, Blow blow, Handler<> landed) {
    auto& stone = who.home().x < 0 ? *stone2 : *stone1;
    if (!who.showAttack(blow == Great, stone, std::move(landed))) return false;
    drawWay(who, WarPlayerItem::target(stone), blow);
    return true;
}

void LeagueBattleWar::land(Blow blow, int city) {
    flyBall();
    if (city != Data->of<LeagueWarData>().city.id || !city || !inside()) return; // the player has left
    const bool watched = blow == Ordinary && onceBtn->on();
    JsonObject what;
    if (blow == Ordinary) what["batch"] = watched ? 0 : 1;
    what["id"] = city;
    auto sent = Socket->Ask(blow == Great ? CMD.League_superWar : CMD.League_combatWar, what,
        {this, &LeagueBattleWar::onCombatInfo}, {this, [this] { watches_ = false; }});
    if (sent == Sent::Sent) watches_ = watched;
}

void LeagueBattleWar::onKillInfo(const Message& msg) {
    if (!inside()) return;
    auto& war = Data->of<LeagueWarData>();
    war.initKills(msg.data());
    const bool left = msg.data()["league_id"].number() == war.city.attack;
    std::vector<WarPlayerItem*> there;
    int busy = 0;
    for (auto& place : left ? leftShow : rightShow) {
        if (!place->free()) there.push_back(place.get());
        busy += place->busy();
    }
    constexpr int most = 3; // further blows at the same time are only counted
    const Blow blow = msg.data()["super"].number() == 1 ? Great : Ordinary;
    const bool seen = isActive() && !main->inBattle() && !there.empty() && busy < most;
    const Handler<> landed{warItem.get(), &WarInfoItem::showKills};
    if (!seen || !strike(*drawn(process().chance, there), blow, landed)) landed();
}

void LeagueBattleWar::drawWay(const WarPlayerItem& who, Vec2 to, Blow blow) {
    const Vec2 from = who.home() + Vec2{0, 30}, way = to + Vec2{0, 40} - from;
    const bool own = &who == &self();
    auto& war = Data->of<LeagueWarData>();
    const int side = from.x < 0 ? war.city.attack : war.city.defend;
    Sprite& ribbon = flying_.take(*air);
    Node& n = ribbon.node();
    ribbon.set(own ? "siegeGreatLeap" : "siegeLeap" + std::to_string(Faction::orFirst(side)));
    constexpr float length = 320;
    n.size = {length, 150};
    n.moveTo((from + to + Vec2{0, 40}) * .5f);
    const float size = std::hypot(way.x, way.y) / length, wide = blow == Great ? 1.7f : own ? .8f : 1;
    const float turned = way.x < 0 ? -1.f : 1.f; // leaps to the left are mirrored
    n.scale = {turned * size, size * wide};
    n.turn = std::atan2(way.y * turned, way.x * turned) * 57.29578f;
    const float stays = own ? .3f : .12f;
    auto fade = [this, &ribbon, stays] {
        auto gone = [this, &ribbon] { flying_.give(ribbon); };
        process().tween(ribbon.node(), Motion::Alpha, 1, 0, .35f, stays).only({this, gone});
    };
    process().tween(n, Motion::Alpha, 0, 1, .1f).only({this, fade});
    if (own && blow == Great) leaveImage(who.home(), to);
}

void LeagueBattleWar::leaveImage(Vec2 from, Vec2 to) {
    imageAvatar_->changeDirect = self().Avatar->changeDirect;
    imageAvatar_->standAt({}, self().high() * 1.7f);
    imageAvatar_->show(self().Avatar->model->model);
    const Vec2 half = (from + to) * .5f + Vec2{0, 30};
    image_->node().moveTo(half);
    auto gone = [this] { image_->setActive(false); };
    image_->play({{image_, Motion::Alpha, .45f, 0, .5f, .08f, Ease::In}}).then({this, gone});
    image_->setActive(true);
}

// Power flies from the struck crystal to the shield of the side that struck it.
void LeagueBattleWar::flyBall() {
    const Vec2 from = hitStone().node().pos();
    const Sprite& shield = onLeft_ ? *warItem->leagueIcon1 : *warItem->leagueIcon2;
    const Vec2 to = shield.node().onCanvas();
    auto& war = Data->of<LeagueWarData>();
    const int side = onLeft_ ? war.city.attack : war.city.defend;
    auto& chance = process().chance;
    constexpr int balls = 10;
    for (int i = 0; i < balls; ++i) {
        Sprite& ball = flying_.take(*air);
        Node& n = ball.node();
        ball.set("siegeOrb" + std::to_string(Faction::orFirst(side)));
        const float big = 34 + float(chance.between(0, 20));
        n.size = {big, big};
        n.scale = {onLeft_ ? 1.f : -1.f, 1};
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
    pointTxt->node().moveTo(hitStone().node().pos() * .8f + Vec2{0, 190});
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
    const int64_t left = war.cd - Data->role->now();
    cdTxt->setActive(left > 0);
    if (left > 0) cdTxt->set(tr("LeagueBattleWar.cdTxt", StringUtil::timeFormat(double(left))));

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
