// The map of the factions' war: its cities, the rounds, and how one enters a city. Other deeds with FactionWar have
// what happens there.
#include "core/tools/GameDay.h"
#include "data/ResInfo.h"
#include "data/records/Factions.h"
#include "factionwar/WarTables.h"
#include "pieces/Faction.h"
#include "practice/Letters.h"
#include "practice/wars/Faction.h"
#include "practice/wars/FactionWar.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::FactionWar, practice::isKing;

int64_t factionOf(Deed& d) {
    int64_t id = d.role.number("league_id");
    if (!id) d.refuse("请先加入一个阵营");
    return id;
}

array leaders(Deed& d, FactionWar& war) { // the faction's four highest posts
    std::vector<JsonObject> all;
    if (isKing(d)) all.push_back(war.person(d.role.text("uid")));
    for (auto& uid : war.people(int(factionOf(d)))) {
        JsonObject one = war.person(uid);
        if (int pos = Json(one["pos"]).number(); pos > int(isKing(d))) all.push_back(std::move(one));
    }
    std::ranges::stable_sort(all, {}, [](auto& one) { return Json(one.at("pos")).number(); });
    all.resize(std::min<size_t>(all.size(), 4));
    array out;
    for (auto& one : all) {
        one["position"] = JsonValue(one["pos"]); // the object may grow and move
        out.push_back(std::move(one));
    }
    return out;
}

int ownPlace(Deed& d, FactionWar& war) { // 0: without points
    return war.own.number("score") ? war.place(d.role.text("uid")) : 0;
}

void info(Deed& d) {
    FactionWar war(d);
    factionOf(d);
    array map;
    for (auto& [id, city] : war.cities())
        map.push_back(toJson(war.shares(city.as_object())));
    d.data["map"] = std::move(map);
    for (int id = 1; id <= Faction::count; ++id) {
        if (auto* faction = d.design.LeagueInfoList[id]) {
            d.data["name" + std::to_string(id)] = faction->short_name;
            d.data["longname" + std::to_string(id)] = faction->name;
        }
    }
    for (auto* name : {"num", "super", "morale", "hurt", "cd", "life_num", "agree", "auto", "paynum"})
        d.data[name] = war.own.number(name);
    d.data["auto_res"] = war.own.text("auto_res").empty() ? 0 : 1;
    d.data["pos"] = war.own.number("round") % 2 + (war.running() ? 1 : 0);
    d.data["today_time"] = war.today();
    d.data["server_time"] = int64_t(d.now());
    d.data["reset_time"] = d.today() + GameDay::length;
    auto waits = [&](const std::string& settlement) {
        return war.own.number("award_" + settlement) && !war.own.number("get_" + settlement);
    };
    d.data["city_tips"] = waits("1") || waits("2") ? 1 : 0;
    d.data["glory_res"] = practice::giftOfGlory(d);
    array four = leaders(d, war);
    if (!four.empty()) {
        d.data["owner_id"] = Json(four[0])["uid"].text();
        d.data["owner_name"] = Json(four[0])["role_name"].text();
    }
    d.data["members"] = std::move(four);
    d.data["war"] = war.own.text("war");
    d.data["rank"] = ownPlace(d, war);
}

// Answers the side on which the player fights in this city; 0: on neither yet.
void tellSide(Deed& d) {
    FactionWar war(d);
    const int id = d.request["id"].number();
    war.city(id);
    d.data["league"] = war.own.number("city") == id ? war.side() : 0;
}

void enter(Deed& d) {
    FactionWar war(d);
    factionOf(d);
    war.enter(d.request["id"].number(), d.request["league"].number());
    d.data = war.battlefield();
}

void endorse(Deed& d) {
    FactionWar war(d);
    if (!war.own.number("agree")) d.refuse("下一轮再来助威吧");
    war.own.set("agree", 0);
    war.own.add("num", d.design.number("league_war_endorse_battle_num"));
    d.data["num"] = war.own.number("num");
}

void write(Deed& d) {
    if (!isKing(d)) d.refuse("只有国王可以改写战令");
    FactionWar(d).own.set("war", boost::json::string(d.request["war"].text()));
}

// --- what the cities bring ---

std::string harvest(Deed& d, FactionWar& war, int faction) { // the sum of its cities
    std::string all;
    for (auto& [id, city] : war.cities()) {
        auto* row = d.design.of<WarTables>().LeagueWarCityList[Json(city)["id"].number()];
        if (row && Json(city)["defend"].number() == faction) all += row->reward(int(d.role.number("server_day"))) + ";";
    }
    return ResInfo::together(all);
}

JsonObject harvests(Deed& d, FactionWar& war) { // by faction
    JsonObject all;
    for (int id = 1; id <= Faction::count; ++id)
        all["c" + std::to_string(id)] = harvest(d, war, id);
    return all;
}

// What a faction got when this round was last settled, as the cities change hands later. Before that what it would get.
std::string brought(Deed& d, FactionWar& war, int64_t faction, const std::string& round) {
    const Json settled = war.own["brought"][round];
    return settled ? settled["c" + std::to_string(faction)].text() : harvest(d, war, int(faction));
}

void cityInfo(Deed& d) {
    FactionWar war(d);
    factionOf(d);
    for (auto* state : {"award_1", "get_1", "award_2", "get_2"})
        d.data[state] = war.own.number(state);
    JsonObject res;
    for (int id = 1; id <= Faction::count; ++id)
        res["c" + std::to_string(id)] = JsonObject{{"h1", brought(d, war, id, "1")}, {"h2", brought(d, war, id, "2")}};
    d.data["res"] = std::move(res);
    d.role.set("city_get", 0);
}

void claim(Deed& d) {
    FactionWar war(d);
    const std::string which = d.request["h"].text();
    if (!war.own.number("award_" + which) || war.own.number("get_" + which)) d.refuse("already_got");
    war.own.set("get_" + which, 1);
    d.give(brought(d, war, factionOf(d), which));
}

// The reward for the player's place, which the client shows beside its ranking at the end of a war day.
void rewardPlace(Deed& d, FactionWar& war) {
    const int64_t visits = war.own.number("visit");
    if (war.own["rewarded"] && war.own.number("rewarded") == visits) return; // the player has not entered a city since
    war.own.set("rewarded", visits);
    const int place = ownPlace(d, war);
    for (auto& band : d.design.LeagueWarRankRewardList) {
        if (place < band.start_rank || place > band.end_rank) continue;
        practice::post(d,
            {"阵营战的奖励", "你在阵营战里是第" + std::to_string(place) + "名。\n水晶碎片扫干净了，这是你的那一份。",
                band.res});
    }
}

void close(Deed& d) {
    FactionWar war(d, FactionWar::Ended);
    if (int64_t(d.now()) < war.ends()) d.refuse("这一轮还没有结束"); // after a new start the rounds have other hours
    const int64_t round = war.own.number("round") % 2 + 1;
    const std::string which = std::to_string(round), other = std::to_string(3 - round);
    if (war.own.number("award_" + other) && !war.own["brought"].has(other)) // with that reward a role begins
        war.own.part("brought")[other] = harvests(d, war);
    d.data["reports"] = war.close();
    war.own.part("brought")[which] = harvests(d, war);
    d.data["round"] = round;
    d.data["next"] = GameDay::clock(war.own.number("begin"));
    war.own.set("award_" + which, 1);
    war.own.set("get_" + which, 0);
    war.own.set("agree", 0); // this round was not cheered yet
    d.role.set("city_get", 1);
    if (round == 2) rewardPlace(d, war);
}

void reset(Deed& d) { // the cities go back to their own factions, except where somebody fights at this moment
    for (auto& [id, city] : d.record("factionwar").all["cities"].as_object()) {
        auto* row = d.design.of<WarTables>().LeagueWarCityList[toNumber(id)];
        if (row && !Json(city)["attack"].number()) city.as_object()["defend"] = row->old_faction;
    }
}

} // namespace

Deeds WarMapDeeds() {
    return {
        {"day", reset},
        {"League.getWarInfo", info},
        {"League.getWarList", [](Deed&) {}},
        {"League.getEnterInfo", tellSide},
        {"League.enterWar", enter},
        {"League.agree", endorse},
        {"League.modifyWar", write},
        {"League.getCityInfo", cityInfo},
        {"League.cityAward", claim},
        {"League.warClose", close},
    };
}
