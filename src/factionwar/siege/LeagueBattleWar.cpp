#include "factionwar/siege/LeagueBattleWar.h"
#include "core/popups/TipsManager.h"
#include "core/tools/DayHours.h"
#include "core/tools/GameDay.h"
#include "data/ResourceManager.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Utf.h"
#include "factionwar/WarTables.h"
#include "factionwar/glory/GloryTables.h"
#include "pieces/Faction.h"

void LeagueBattleWar::onCreate() {
    returnBtn->onClick = {this, &LeagueBattleWar::leave};
    scoreBtn->onClick = {this, &LeagueBattleWar::openPlunder};
    changeBtn->onClick = {this, [this] { warListPanel_->setActive(true); }};
}

void LeagueBattleWar::onEnable() { invoke(1, &LeagueBattleWar::showPlunder, 1); }

void LeagueBattleWar::onDisable() {
    cancelInvokes();
    if (!node().active() && Socket) Socket->Send(CMD.League_getWarInfo); // the map below needs the present state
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
    refused_ = false;
    setActive(true);

    const int left = Faction::orFirst(city.attack), right = Faction::orFirst(city.defend);
    battleBg->set(placeOf(city));
    ground->set(groundOf(city));
    crowd->stone1->stone->set("powerstone" + std::to_string(left));
    crowd->stone2->stone->set("powerstone" + std::to_string(right));
    for (size_t i = 0; i < standard.size(); ++i)
        standard[i].set("siegeStandard" + std::to_string(i < standard.size() / 2 ? left : right));
    warItem->show();
    blows->show();
    showAvatar();
    crowd->show();
    showPlunder();
}

void LeagueBattleWar::onReturn(const Message&) { // after a lost connection, whose messages were missed
    auto& war = Data->of<LeagueWarData>();
    auto lost = [this] { // others may fight over the city by now
        if (Socket->refused()) setActive(false);
    };
    if (node().active())
        Socket->Ask(CMD.League_enterWar, {{"id", war.city.id}, {"league", war.league.get()}}, {}, {this, lost});
}

void LeagueBattleWar::leave() { // the answer closes the field, see SiegeCrowd; only the first refusal keeps one in it
    auto lost = [this] {
        if (!Socket->refused() || std::exchange(refused_, true)) setActive(false);
    };
    Socket->Ask(CMD.League_leavewar, {{"id", Data->of<LeagueWarData>().city.id}}, {}, {this, lost});
}

bool LeagueBattleWar::at(int city) const { return node().active() && Data->of<LeagueWarData>().city.id == city; }

// --- the best fighters ---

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

// --- at the lower edge ---

void LeagueBattleWar::showPlunder() {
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
    showPlunder();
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
