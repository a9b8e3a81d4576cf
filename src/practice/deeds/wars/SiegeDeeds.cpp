// The battlefield of a city: the player's blows, their price and reward, and all others who fight there meanwhile.
#include "data/Prices.h"
#include "data/records/Events.h"
#include "factionwar/glory/GloryTables.h"
#include "factionwar/siege/SiegeTables.h"
#include "pieces/Faction.h"
#include "practice/wars/Faction.h"
#include "practice/wars/FactionWar.h"
#include <algorithm>

namespace {
using practice::FactionWar;

constexpr int events = 9; // rows of league_war_event

// --- the player ---

void riseInGlory(Deed& d, FactionWar& war, int64_t glory) {
    d.role.add("glory", glory);
    auto* next = d.design.of<GloryTables>().LeagueWarGloryList[int(d.role.number("glory_level")) + 1];
    if (!next || d.role.number("glory") < next->glory_num) return;
    d.role.add("glory_level", 1);
    war.own.add("num", d.design.number("league_war_level_recover"));
    constexpr const char* reward = "2:gold:50;2:league_medal:20";
    d.bring(reward);
    d.tell("League.gloryUp", {{"res", reward}});
}

int somebody(Deed& d, FactionWar& war) { // who waits after a blow: nobody, or another one than the last time
    if (!d.chance(2)) return 0;
    const int before = int(war.own.number("met"));
    int next = 1 + d.chance(before ? events - 1 : events);
    if (before && next >= before) ++next;
    war.own.set("met", next);
    return next;
}

void reward(Deed& d, FactionWar& war, int kills) { // the answer tells the state of the field, too
    const int64_t points = 5 + 10 * kills;
    war.own.add("score", points);
    d.tell("League.updateTop", {{"list", war.best(5)}});
    riseInGlory(d, war, 20 + 15 * kills);
    std::string res = "2:coin:" + std::to_string(800 + 600 * kills) + ";2:league_medal:" + std::to_string(1 + kills);
    const std::string flag = d.design.setting("league_war_life_item");
    // A beaten enemy leaves a flag, or a friend hands one over, so that there is something to do until the clock ends.
    if (!d.count(flag) && (kills || d.chance(3))) res += ";3:" + flag + ":1";
    d.bring(res);
    d.data = war.battlefield();
    d.data["point"] = points;
    d.data["res"] = res;
    war.own.set("event", somebody(d, war));
    d.data["type"] = war.own.number("event");
}

std::string opponent(Deed& d, FactionWar& war, const JsonObject& city) { // empty: nobody is left
    std::vector<std::string> all;
    for (auto& [uid, side] : war.men(city))
        if (Json(side).number() != war.side()) all.emplace_back(uid);
    constexpr size_t ready = 3; // number of enemies who can meet the player
    all = war.nearest(std::move(all), ready);
    return all.empty() ? "" : all[size_t(d.chance(int(all.size())))];
}

JsonObject& ready(Deed& d, FactionWar& war) { // returns the city; refuses while the player has to rest after a grab
    JsonObject& city = war.entered();
    if (war.own.number("cd") > int64_t(d.now())) d.refuse("先歇一会儿，冷却还没有结束");
    return city;
}

void fight(Deed& d) {
    FactionWar war(d);
    JsonObject& city = ready(d, war);
    if (!war.own.number("num")) {
        d.take(d.design.setting("league_war_life_item"), 1);
        war.own.set("num", 1);
    }
    constexpr int atOnce = 3; // blows at once if the player doesn't watch them
    const bool watched = d.request["batch"].number() == 0;
    int kills = 0;
    for (bool won = true; won && kills < (watched ? 1 : atOnce);) {
        const std::string uid = opponent(d, war, city);
        if (uid.empty()) break;
        const int64_t morale = 100 + war.own.number("hurt");
        const auto enemy = d.player(uid);
        won =
            watched ? d.fight(Fight::FactionWar, enemy, morale).won : enemy.power * 100 < d.role.number("cpi") * morale;
        if (won)
            ++kills;
        else
            war.own.add("num", -1);
    }
    war.strike(city, war.side(), kills);
    const int64_t full = d.design.number("super_kill_max");
    war.own.set("super", std::min(full, war.own.number("super") + std::max(kills, 1)));
    reward(d, war, kills);
}

void strikeHard(Deed& d) {
    FactionWar war(d);
    JsonObject& city = ready(d, war);
    if (war.own.number("super") < d.design.number("super_kill_max")) d.refuse("力量还没有聚满");
    war.own.set("super", 0);
    const int kills = 12 + d.chance(9);
    war.strike(city, war.side(), kills);
    reward(d, war, kills);
}

void inspire(Deed& d) {
    FactionWar war(d);
    const std::string horn = d.design.setting("league_war_add_morale_item_id");
    d.count(horn) ? d.take(horn, 1) : d.pay(d.design.setting("league_war_add_morale_pay"));
    war.own.add("morale", 5);
    war.own.add("hurt", 2);
    for (auto* part : {"morale", "hurt"})
        d.data[part] = war.own.number(part);
}

void buyLife(Deed& d) {
    FactionWar war(d);
    auto* card = d.design.VipList[int(d.role.number("vip"))];
    const int time = int(war.own.number("life_num")) + 1;
    if (!card || time > card->league_war_life) d.refuse("今天不能再买军旗了");
    auto& prices = d.design.of<SiegeTables>().LeagueWarLifeList;
    auto* row = prices[std::min(time, int(prices.Count()))];
    if (!row) d.refuse("item_not_exist");
    d.pay(row->req);
    d.give(row->buy_num);
    war.own.set("life_num", time);
    d.data["life_num"] = time;
}

void leave(Deed& d) {
    FactionWar(d).leave();
    d.data["uid"] = "";
}

// --- all others ---

void come(Deed& d, FactionWar& war, JsonObject& city) { // a fighter joins a side; if that is full, another one leaves
    const auto told = war.shares(city);
    const int side = d.chance(2) ? told.attack : told.defend;
    auto& men = war.men(city);
    std::vector<std::string> there, away;
    for (auto& [uid, of] : men)
        if (Json(of).number() == side) there.emplace_back(uid);
    for (auto& uid : war.people(side))
        if (!men.contains(uid)) away.push_back(uid);
    if (int(there.size()) >= FactionWar::most || (there.size() > 5 && d.chance(3) == 0)) {
        const std::string& uid = there[size_t(d.chance(int(there.size())))];
        men.erase(uid);
        d.tell("League.leavewar", {{"uid", uid}});
    } else if (!away.empty()) {
        const std::string& uid = away[size_t(d.chance(int(away.size())))];
        men[uid] = side;
        JsonObject one = war.person(uid);
        one["league_id"] = side;
        d.tell("League.joinwar", std::move(one));
    }
}

void cheer(Deed& d, FactionWar& war, JsonObject& city) { // somebody of the player's faction does
    static constexpr const char* lines[] = {"水晶裂了，再来一下！", "谁去守一守左边？", "我的旗子呢？",
        "顶住，热汤马上到！", "这一下是替我奶奶打的。", "晚饭前打完好不好？"};
    std::vector<std::string> ours;
    for (auto& [uid, side] : war.men(city))
        if (Json(side).number() == d.role.number("league_id")) ours.emplace_back(uid);
    if (ours.empty()) return;
    JsonObject line = war.person(ours[size_t(d.chance(int(ours.size())))]);
    line["name"] = JsonValue(line["role_name"]); // the object may grow and move
    line["type"] = 2;                            // the faction's channel
    line["msg"] = lines[d.chance(int(std::size(lines)))];
    d.tell("Chat.msg", std::move(line));
}

// A moment on the field. It leads to the next one, as long as the player stays in this city.
void goOn(Deed& d) {
    FactionWar war(d);
    if (!war.inside()) d.refuse("");
    JsonObject& city = war.entered();
    d.goOn(1 + d.chance(20) * .1, "League.kill");
    const auto told = war.shares(city);
    const int side = d.chance(2) ? told.attack : told.defend;
    const bool great = d.chance(9) == 0;
    war.strike(city, side, great ? 8 + d.chance(8) : 1 + d.chance(4));
    if (d.chance(3) == 0) come(d, war, city);
    if (d.chance(9) == 0) cheer(d, war, city);
    if (d.chance(6) == 0) {
        auto& scores = war.scores();
        auto who = scores.begin() + d.chance(int(std::min<size_t>(scores.size(), 8)));
        who->value() = Json(who->value()).big() + 40 + d.chance(200);
        d.tell("League.updateTop", {{"list", war.best(5)}});
    }
    d.data = war.kills(city);
    d.data["league_id"] = side;
    d.data["super"] = great ? 1 : 0;
}

} // namespace

Deeds SiegeDeeds() {
    return {
        {"day", [](Deed& d) { d.record("factionwar").set("life_num", 0); }},
        {"League.kill", goOn},
        {"League.combatWar", fight},
        {"League.superWar", strikeHard},
        {"League.inspire", inspire},
        {"League.buylife", buyLife},
        {"League.leavewar", leave},
    };
}
