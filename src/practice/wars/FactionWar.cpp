#include "practice/wars/FactionWar.h"
#include "core/tools/DayHours.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "factionwar/WarTables.h"
#include "pieces/Faction.h"
#include "practice/wars/Faction.h"
#include <algorithm>
#include <cstdio>
#include <set>

namespace practice {
using boost::json::array;

static constexpr int64_t minute = 60, plunder = 5 * minute; // nobody can be robbed at the beginning of a round

static int64_t roundOf(int64_t now) { // a round that runs at this moment, but not in its first minute
    constexpr int64_t mark = 5 * minute;
    return now / mark * mark - mark;
}

std::map<std::string, std::string> FactionWar::settings(int64_t now) {
    constexpr int64_t both = 2 * round + rest, latest = GameDay::length - both - minute;
    const int64_t today = GameDay::begin(now), second = roundOf(now),
                  first = today + std::clamp<int64_t>(second - round - rest - today, 0, latest);
    std::string war, robbery, ends, begins;
    for (int64_t begin : {first, first + round + rest}) {
        const std::string end = GameDay::clock(begin + round), next = war.empty() ? "" : ",";
        war += next + GameDay::clock(begin) + "-" + end;
        robbery += next + GameDay::clock(begin + plunder) + "-" + end;
        begins += next + GameDay::clock(begin);
        ends += next + end;
    }
    return {{"act_league_war_time", war}, {"league_war_plunder_time", robbery}, {"league_war_endorse_time", begins},
        {"league_war_balance_time", ends}};
}

FactionWar::FactionWar(Deed& d, Moment moment) : own(d.record("factionwar")), d_(d) {
    const int64_t now = int64_t(d.now());
    for (auto& [id, city] : cities())
        city.as_object()["id"] = toNumber(id);
    const bool looks = moment == Looked;
    const auto told = looks ? DayHours(d.design.setting("act_league_war_time")).running(now) : std::nullopt;
    const bool left = looks && ends() + rest < now; // an earlier program has forgotten to end that round
    const int64_t known = left ? 0 : own.number("begin"), begin = told ? told->from : known ? known : roundOf(now);
    if (begin != known) { // the first look since the program began: a round is running, and the hours count from now
        leave();
        for (auto* city : contested())
            muster(*city);
        own.set("begin", begin);
        own.set("end", begin + round);
        d.after(double(ends() - now), "League.warClose");
    }
    if (now < own.number("begin")) return;
    if (contested().empty()) {
        attack();
        own.set("agree", 1);
    }
    fightOn();
}

// --- rounds ---

bool FactionWar::running() const {
    const int64_t now = int64_t(d_.now());
    return own.number("begin") <= now && now < ends();
}

int64_t FactionWar::today() const { // the clock stands at an hour of the round that runs or comes
    int hour = 0, minutes = 0;
    std::sscanf(d_.design.setting("act_league_war_time").c_str(), "%d:%d", &hour, &minutes);
    const int64_t first = hour * 60 * minute + minutes * minute, before = own.number("round") % 2 * (round + rest);
    return own.number("begin") - before - first;
}

array FactionWar::close() {
    array reports;
    for (auto* city : contested()) {
        const auto told = shares(*city);
        const bool won = told.attack_per > told.defend_per;
        reports.push_back(JsonObject{{"id", told.id}, {"attack", told.attack}, {"defend", told.defend},
            {"win", won ? 1 : 0}, {"attack_rate", told.attack_per}, {"defend_rate", told.defend_per}});
        if (won) (*city)["defend"] = told.attack;
        for (auto* part : {"attack", "defend_kill", "attack_kill"})
            (*city)[part] = 0;
    }
    leave();
    own.set("men", JsonObject());
    own.add("round", 1);
    const int64_t next = int64_t(d_.now()) + rest;
    own.set("begin", next);
    own.set("end", next + round);
    d_.after(double(rest + round), "League.warClose");
    return reports;
}

void FactionWar::attack() { // each faction attacks a city beside its own, and one of them a second one
    auto& rows = d_.design.of<WarTables>().LeagueWarCityList;
    for (int turn = 0; turn <= Faction::count; ++turn) {
        const int faction = turn < Faction::count ? turn + 1 : 1 + d_.chance(Faction::count);
        std::vector<JsonObject*> near;
        for (auto& [id, city] : cities()) {
            const auto& one = city.as_object();
            auto* row = rows[in(one, "id").number()];
            if (!row || row->area == league_war_city::Capital || in(one, "attack").number()) continue;
            auto theirs = [&](const std::string& next) { return in(cities(), next)["defend"].number() == faction; };
            if (in(one, "defend").number() != faction &&
                std::ranges::any_of(StringUtil::Split(row->route, ','), theirs))
                near.push_back(&city.as_object());
        }
        if (near.empty()) continue;
        JsonObject& city = *near[size_t(d_.chance(int(near.size())))];
        city["attack"] = faction;
        muster(city);
    }
}

void FactionWar::fightOn() {
    const int64_t now = int64_t(d_.now()), since = std::exchange(own.all["fought"], now).to_number<int64_t>();
    const int seconds = int(std::clamp<int64_t>(now - since, 0, round));
    for (auto* city : contested())
        if (!inside() || in(*city, "id").number() != own.number("city"))
            for (auto* side : {"defend", "attack"})
                strike(*city, in(*city, side).number(), since ? d_.chance(seconds / 2 + 1) : 0);
}

// --- cities ---

std::vector<JsonObject*> FactionWar::contested() {
    std::vector<JsonObject*> all;
    for (auto& [id, city] : cities())
        if (in(city.as_object(), "attack").number()) all.push_back(&city.as_object());
    return all;
}

JsonObject& FactionWar::city(int id) {
    for (auto* one : contested())
        if (running() && in(*one, "id").number() == id) return *one;
    d_.refuse("这座城市的战斗已经结束了");
}

LeagueWarData::Map FactionWar::shares(const JsonObject& city) const {
    auto told = BaseData::json2info<LeagueWarData::Map>(JsonValue(city));
    told.city = d_.design.of<WarTables>().LeagueWarCityList[told.id];
    told.status = told.attack && running() ? LeagueWarData::Map::Contested : 0;
    told.end_time = int(ends());
    LeagueWarData::share(told);
    return told;
}

void FactionWar::strike(JsonObject& city, int side, int kills) {
    add(city, side == in(city, "attack").number() ? "attack_kill" : "defend_kill", kills);
}

JsonObject FactionWar::kills(const JsonObject& city) const {
    return {{"defend_kill", in(city, "defend_kill").text()}, {"attack_kill", in(city, "attack_kill").text()}};
}

// --- who fights there ---

std::vector<std::string> FactionWar::people(int faction) const {
    std::vector<std::string> all;
    for (Json uid : d_.record("faction")["people" + std::to_string(faction)])
        if (uid.text() != d_.role.text("uid")) all.push_back(uid.text());
    return all;
}

JsonObject& FactionWar::men(const JsonObject& city) { return part(own.part("men"), in(city, "id").text()); }

void FactionWar::muster(JsonObject& city) { // some who are in no other city
    std::set<std::string> busy;
    for (auto& [id, there] : own.all["men"].as_object())
        for (auto& [uid, side] : there.as_object())
            busy.emplace(uid);
    for (auto* side : {"defend", "attack"}) {
        const int faction = in(city, side).number();
        int come = 0;
        for (auto& uid : people(faction)) {
            if (come < most && !busy.contains(uid) && d_.chance(2)) {
                men(city)[uid] = faction;
                ++come;
            }
        }
    }
}

void FactionWar::gather(JsonObject& city) { // a crowd around the player, of whom one can stand up to
    constexpr size_t crowd = 10;            // each side has so many
    JsonObject& here = men(city);
    here.clear();
    for (auto* side : {"defend", "attack"}) {
        const int faction = in(city, side).number();
        for (auto& uid : nearest(people(faction), crowd)) {
            for (auto& [id, there] : own.all["men"].as_object())
                there.as_object().erase(uid);
            here[uid] = faction;
        }
    }
}

std::vector<std::string> FactionWar::nearest(std::vector<std::string> all, size_t most) const {
    const int64_t power = d_.role.number("cpi");
    std::map<std::string, int64_t> apart;
    for (auto& uid : all)
        apart[uid] = std::abs(in(person(uid), "cpi").big() - power);
    std::ranges::stable_sort(all, {}, [&](auto& uid) { return apart[uid]; });
    all.resize(std::min(all.size(), most));
    return all;
}

JsonObject FactionWar::person(const std::string& uid) const {
    JsonObject out = d_.person(uid, {"role_name", "mod", "quality", "level", "vip", "cpi", "league_id"});
    auto* faction = d_.design.LeagueInfoList[in(out, "league_id").number()];
    const std::string league = faction ? faction->short_name : "";
    for (auto* name : {"short_name", "league_short"})
        out[name] = league;
    out["pos"] = postOf(d_, uid);
    return out;
}

JsonObject& FactionWar::entered() { return city(int(own.number("city"))); }

void FactionWar::enter(int id, int side) {
    JsonObject& there = city(id);
    if (own.number("auto")) d_.refuse("自动作战进行中，先把它停下来");
    if (side != in(there, "attack").number() && side != in(there, "defend").number()) d_.refuse("只能帮助交战的一方");
    own.set("city", id);
    own.set("league", side);
    gather(there);
    own.add("visit", 1);
    d_.goOn(1.5, "League.kill"); // the others fight, too
}

// --- what the client is told ---

std::vector<std::string> FactionWar::ranking() {
    std::vector<std::pair<int64_t, std::string>> all{{-own.number("score"), d_.role.text("uid")}};
    for (auto& [uid, score] : scores())
        all.emplace_back(-Json(score).big(), uid);
    std::ranges::sort(all);
    std::vector<std::string> uids;
    for (auto& [score, uid] : all)
        uids.push_back(std::move(uid));
    return uids;
}

array FactionWar::best(size_t number) {
    array out;
    for (auto& uid : ranking()) {
        if (out.size() >= number) break;
        const int64_t score = uid == d_.role.text("uid") ? own.number("score") : Json(scores()[uid]).big();
        JsonObject one = person(uid);
        one["score"] = score;
        one["kill"] = score / 10;
        one["rank"] = out.size() + 1;
        out.push_back(std::move(one));
    }
    return out;
}

int FactionWar::place(const std::string& uid) {
    const auto all = ranking();
    const auto found = std::ranges::find(all, uid);
    return found == all.end() ? 0 : int(found - all.begin()) + 1;
}

JsonObject FactionWar::battlefield() {
    JsonObject& there = entered();
    JsonObject out;
    for (auto* name : {"num", "super", "morale", "hurt", "cd", "life_num", "league"})
        out[name] = own.number(name);
    out["city"] = toJson(shares(there));
    out["remain"] = ends() - int64_t(d_.now());
    out["today_time"] = today();
    array sides[2];
    for (auto& [uid, side] : men(there)) {
        JsonObject one = person(uid);
        one["league_id"] = side;
        sides[Json(side).number() == in(there, "attack").number()].push_back(std::move(one));
    }
    out["list_defend"] = std::move(sides[0]);
    out["list_attack"] = std::move(sides[1]);
    out["top"] = best(5);
    return out;
}

} // namespace practice
