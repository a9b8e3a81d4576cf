// News, targets, login days, sieges and the season of the world war. Nobody has to count for them: the player's land,
// sciences and runes tell how far they have come, and a city with another banner is in the news.
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "data/records/WorldWar.h"
#include "practice/Letters.h"
#include "practice/wars/Research.h"
#include "practice/wars/Troops.h"
#include "practice/wars/WorldMap.h"
#include "worldwar/society/news/WorldNewsTables.h"
#include <algorithm>
#include <set>

namespace {
using boost::json::array;
using practice::contains, practice::in, practice::People, practice::WorldMap;

constexpr int capital = 2; // a kind of building
constexpr int kings = 900; // the 王都
constexpr const char* putnew = "WorldWar.putnew";

Thing& book(Deed& d) { return d.record("worldnews"); }
std::string own(Deed& d) { return d.role.text("uid"); }
void note(Deed& d, const char* list, int64_t id) { book(d).rows(list).push_back(id); }

std::string dayText(int64_t time) { return GameDay::text(time, "M月d日H时"); }

// The midnight with which a contest of the calendar ends. Then its letters come, and the next one begins.
int64_t endOf(Deed& d, const char* contest) { return d.hours(contest).end + 1; }

// --- targets ---

enum What { Fields, Fortresses, Studied, Runes, Worn, Words, Cities, Capitals, Fallen, Kings };
struct Aim {
    int id; // a row of wow_mission_info
    What what;
    int64_t max;
};
constexpr Aim aims[] = {{1, Fields, 1}, {2, Studied, 1}, {3, Runes, 1}, {4, Worn, 1}, {5, Words, 1}, {6, Cities, 1},
    {7, Fields, 10}, {8, Fields, 30}, {9, Fortresses, 1}, {20, Cities, 1}, {21, Cities, 5}, {22, Capitals, 1},
    {23, Cities, 10}, {24, Capitals, 3}, {30, Fallen, 1}, {31, Fallen, 20}, {32, Kings, 1}, {33, Fallen, 40},
    {40, Fields, 12}};

constexpr int limited = 4; // the type of those that begin anew with each "aims" of the calendar

using Counts = std::map<What, int64_t>;

Counts countAll(Deed& d) {
    WorldMap world(d);
    Counts all{{Words, d.record("worldtalk").number("spoken")}, {Fields, world.lands().size()},
        {Fortresses, world.lands(TILE_FORTRESS).size()}};
    const std::string alliance = world.people.allianceOf(own(d));
    for (auto& building : d.design.WowAllianceBuildingInfoList) {
        const std::string uid = world.at(toPoint(building.position)).uid;
        if (uid.empty()) continue;
        ++all[Fallen];
        all[Kings] += building.id == kings;
        const bool ours = uid == own(d) || (!alliance.empty() && world.people.allianceOf(uid) == alliance);
        all[Cities] += ours;
        all[Capitals] += ours && building.type == capital;
    }
    const practice::Research research(d);
    for (auto& [id, science] : research.known)
        all[Studied] += science.level > 0;
    for (auto& [id, rune] : d.list("WorldWar.getRuneList")) {
        if (rune.gone) continue;
        ++all[Runes];
        all[Worn] += rune.number("heroid") > 0;
    }
    return all;
}

int stateOf(Deed& d, const Aim& aim, Counts& counts) { // what was reached once can be lost, but not its reward
    if (contains(book(d)["got"], aim.id)) return 2;
    return counts[aim.what] >= aim.max || contains(book(d)["told"], aim.id);
}

void listTargets(Deed& d) {
    const int type = d.request["type"].number(1);
    Counts counts = countAll(d);
    array list;
    for (auto& aim : aims) {
        auto* row = d.design.WowMissonList[aim.id];
        if (!row || row->type != type) continue;
        const int state = stateOf(d, aim, counts);
        list.push_back(JsonObject{{"id", aim.id}, {"desc", row->desc}, {"res", row->res},
            {"num", state ? aim.max : counts[aim.what]}, {"max", aim.max}, {"state", state}});
    }
    std::stable_partition(list.begin(), list.end(), [](auto& one) { return Json(one)["state"].number() != 2; });
    auto when = [&](int64_t time) { return type == limited ? dayText(time) : ""; };
    d.data = {{"type", type}, {"start", when(d.hours("aims").start)}, {"end", when(endOf(d, "aims"))},
        {"close", when(endOf(d, "aims"))}, {"list", std::move(list)}};
}

void claimTarget(Deed& d) {
    const int id = d.request["id"].number();
    auto aim = std::ranges::find(aims, id, &Aim::id);
    Counts counts = countAll(d);
    if (aim == std::end(aims) || stateOf(d, *aim, counts) != 1) d.refuse("already_got");
    note(d, "got", id);
    d.bring(d.design.WowMissonList[id]->res);
}

std::map<int, int> readyTargets(Deed& d, Counts& counts) { // reached but not claimed, by type
    std::map<int, int> ready;
    for (auto& aim : aims) {
        auto* row = d.design.WowMissonList[aim.id];
        const int state = stateOf(d, aim, counts);
        if (row && state != 2) ready[row->type] += state;
    }
    return ready;
}

// --- news ---

void print(Deed& d, JsonObject page) {
    const int64_t key = book(d).number("next");
    book(d).set("next", key + 1);
    book(d).part("news")[std::to_string(key)] = std::move(page);
    d.tell(putnew, {{"key", key}});
}

// Names the first three.
std::string names(Deed& d, const std::vector<std::string>& uids) {
    constexpr size_t most = 3;
    std::vector<std::string> all;
    for (auto& uid : uids) {
        const Thing& who = d.card(uid);
        if (all.size() < most) all.push_back(who.text("role_name") + "," + std::to_string(who["quality"].number(3)));
    }
    return StringUtil::join(all, ";");
}

// The strongest members of the alliance, and those who were first at the walls. If nobody saw the city fall, others
// were.
std::pair<std::string, std::string> heroes(Deed& d, WorldMap& world, WorldPos pos, const std::string& alliance) {
    constexpr size_t most = 3;
    const WorldMap::Tile tile = world.at(pos);
    std::vector<std::string> best, first;
    for (Json one : tile["heroes"])
        first.push_back(one["uid"].text());
    const bool seen = !first.empty();
    for (auto& uid : world.people.strongest()) {
        if (world.people.allianceOf(uid) != alliance) continue;
        if (best.size() < most)
            best.push_back(uid);
        else if (!seen)
            first.push_back(uid);
    }
    return {names(d, best), names(d, first)};
}

// The sheet of a free city promises a reward to all of the alliance that takes it, and another one to the best of them.
std::string firstReward(Deed& d, WorldMap& world, const wow_alliance_building_info& city) {
    const WorldMap::Tile tile = world.at(toPoint(city.position));
    const bool hero = std::ranges::any_of(world.heroesOf(tile), [&d](Json one) { return one["uid"].text() == own(d); });
    return ResInfo::together(city.first_corps_reward + (hero ? ";" + city.first_rank_reward : ""));
}

void report(Deed& d, WorldMap& world, const wow_alliance_building_info& city, const std::string& uid,
    const std::string& before) {
    const std::string alliance = world.people.allianceOf(uid), name = People::allianceName(alliance);
    auto* country = d.design.WowCityMapList[city.id / 100];
    const bool taken = !before.empty(),
               ours = uid == own(d) || (!alliance.empty() && alliance == world.people.allianceOf(own(d)));
    const auto [best, first] = heroes(d, world, toPoint(city.position), alliance);
    JsonObject event{{"city_id", city.id}, {"country_name", country ? country->name : ""}, {"power_ranks", best},
        {"hurt_ranks", first}};
    if (taken) {
        event["name_a"] = name;
        const bool alone = bool(d.card(before)["role_name"]); // it was held by somebody without an alliance
        event["name_b"] = alone ? "" : People::allianceName(before);
    } else {
        event["name"] = name;
        event["owner"] = d.card(uid).text("role_name");
    }
    world.announce(
        "[C8741E]" + (name.empty() ? d.card(uid).text("role_name") : name) + "[-] 攻下了 [C8741E]" + city.name + "[-]");
    const int type = taken ? 3 : 2;
    print(d, {{"type", type}, {"res", ours && !taken ? firstReward(d, world, city) : ""},
                 {"type" + std::to_string(type), event}});
}

void watchCities(Deed& d) {
    WorldMap world(d);
    const bool first = !book(d)["held"];
    const JsonObject before = book(d)["held"].members(), holders = book(d)["holders"].members();
    JsonObject held, now;
    for (auto& city : d.design.WowAllianceBuildingInfoList) {
        const std::string uid = world.at(toPoint(city.position)).uid, id = std::to_string(city.id);
        if (uid.empty()) continue;
        const std::string alliance = world.people.allianceOf(uid), was = in(before, id).text();
        held[id] = alliance.empty() ? uid : alliance;
        now[id] = uid;
        const bool stays = in(holders, id).text() == uid; // who holds it has only changed their alliance
        if (!first && !stays && in(held, id).text() != was) report(d, world, city, uid, was);
    }
    book(d).set({{"held", std::move(held)}, {"holders", std::move(now)}});
}

void newsList(Deed& d) {
    array keys;
    for (auto& [key, page] : book(d)["news"].members()) // the newest page comes first
        keys.insert(keys.begin(), toNumber(key));
    d.data = {{"count", keys.size()}, {"list", std::move(keys)}};
}

void drop(Deed& d, const std::string& key) { book(d).part("news").stable_erase(key); } // it was read

const JsonObject pageOf(Deed& d) {
    const std::string key = d.request["key"].text();
    const Json page = book(d)["news"][key];
    if (!page) d.refuse("这一页已经旧了");
    return page.members();
}

array best(Deed& d) { // as in the ranking of players
    WorldMap world(d);
    array rows;
    for (auto& uid : world.people.strongest()) {
        constexpr size_t printed = 10;
        if (rows.size() == printed) break;
        const Thing& who = d.card(uid);
        auto* country = d.design.WowCityMapList[world.countryOf(uid)];
        rows.push_back(JsonObject{{"rank", rows.size() + 1}, {"name", who.text("role_name")},
            {"country_name", country ? country->name : ""},
            {"alliance_name", People::allianceName(world.people.allianceOf(uid))}, {"power", who.number("cpi")}});
    }
    return rows;
}

void readNews(Deed& d) {
    d.data = pageOf(d);
    constexpr int ranking = 4;
    if (in(d.data, "type").number() == ranking) d.data["type4"].as_object()["list"] = best(d);
    d.data["key"] = d.request["key"].number();
    if (in(d.data, "res").text().empty()) drop(d, d.request["key"].text());
}

void cutOut(Deed& d) {
    const std::string res = in(pageOf(d), "res").text();
    if (res.empty()) d.refuse("already_got");
    d.bring(res);
    drop(d, d.request["key"].text());
}

// --- login days ---

JsonObject dayOf(Deed& d, const wow_daily_reward& row) {
    const bool got = contains(book(d)["gotDays"], row.id);
    return {{"id", row.id}, {"res", row.res}, {"state", got ? 2 : int(book(d).number("days") >= row.id)}};
}

void countToday(Deed& d) { // once, also if a new season has begun before the day has
    if (book(d).number("day") == d.today()) return;
    book(d).add("days", 1);
    book(d).set("day", d.today());
}

void countDays(Deed& d) { // WorldWar.getinfo tells them: replies/WorldWar.getinfo.worldwar_society_news.json
    array reward;
    for (auto& row : d.design.of<WorldNewsTables>().WowDailyRewardList) // the highest day comes first
        reward.insert(reward.begin(), dayOf(d, row));
    book(d).set("login", JsonObject{{"open", 1}, {"end_time", dayText(endOf(d, "season"))},
                             {"days", book(d).number("days")}, {"reward", std::move(reward)}});
}

void claimDay(Deed& d) {
    const int id = d.request["day"].number();
    auto* row = d.design.of<WorldNewsTables>().WowDailyRewardList[id];
    if (!row || in(dayOf(d, *row), "state").number() != 1) d.refuse("already_got");
    note(d, "gotDays", id);
    d.bring(row->res);
    d.data = dayOf(d, *row);
}

// --- sieges and the season ---

struct Rival {
    std::string id, name;
    int64_t score = 0;
    int cities = 0;
};

// The best alliance comes first; those without a name here are on the map. "before": a factor for the points that they
// have won beside those of their cities, as they win them little by little.
std::vector<Rival> rivals(Deed& d, double before) {
    std::vector<Rival> all{{"w1", "", 494}, {"w2", "", 846}, {"w3", "", 518}, {"w4", "", 186}, {"w5", "", 732},
        {"o2", "雪线之上", 402}, {"o3", "半山茶馆", 221}, {"o5", "赤月商队", 140}, {"o6", "慢船", 92},
        {"o7", "夜读会", 61}, {"o8", "老友记事", 35}};
    std::map<int, int64_t> points;
    for (auto [level, num] : pairsOf<int, int>(d.design.setting("wow_siege_rank_point")))
        points[level] = num;
    constexpr int young = 20; // a new war: nobody has won much
    for (auto& one : all)
        one.score = int64_t(double(one.score) * before / (book(d).number("young") ? young : 1));
    WorldMap world(d);
    const std::string ours = world.people.allianceOf(own(d));
    if (!ours.empty() && std::ranges::find(all, ours, &Rival::id) == all.end()) all.push_back({ours, "", 0});
    for (auto& one : all)
        if (one.name.empty()) one.name = People::allianceName(one.id);
    for (auto& city : d.design.WowAllianceBuildingInfoList) {
        auto holder = std::ranges::find(all, world.people.allianceOf(world.at(toPoint(city.position)).uid), &Rival::id);
        if (holder == all.end()) continue;
        holder->score += points[city.level];
        ++holder->cities;
    }
    constexpr int homeless = 10; // who holds no city has won little
    for (auto& one : all)
        if (!one.cities) one.score /= homeless;
    std::ranges::stable_sort(all, std::greater<>(), &Rival::score);
    return all;
}

void siege(Deed& d) {
    array rank;
    for (auto& one : rivals(d, d.hours("siege").passed(d.now())))
        rank.push_back(
            JsonObject{{"id", one.id}, {"name", one.name}, {"level", 5}, {"num", one.cities}, {"score", one.score}});
    d.data = {{"rank", std::move(rank)}, {"end_time", dayText(endOf(d, "siege"))},
        {"close_time", dayText(endOf(d, "siege"))}};
}

constexpr double inASeason = 10; // times the points of a siege

void season(Deed& d) {
    const std::string alliance = People(d).allianceOf(own(d));
    int64_t score = 0;
    array rank;
    for (auto& one : rivals(d, inASeason * d.hours("season").passed(d.now()))) {
        rank.push_back(JsonObject{{"name", one.name}, {"score", one.score}});
        if (one.id == alliance) score = one.score;
    }
    d.data = {{"rank", std::move(rank)}, {"score", score}, {"end_time", endOf(d, "season")},
        {"reward_end_time", endOf(d, "season")}};
}

// --- the end of a contest ---

// The one that the player has seen. It pays once, however long they were away.
struct Over {
    Over(Deed& d, const char* contest) : end(practice::closedAt(d, contest)), missed(d.hours(contest).start > end) {}
    int64_t end; // 0: it still runs
    bool missed; // others have come and gone since then
    explicit operator bool() const { return end; }
};

// "without": what whoever gets no reward reads after the winner's name; nothing: no letter.
template <class Table> void payPlace(Deed& d, const Over& over, double before, const char* what, Table& rewards,
    auto reward, const std::string& without = "") {
    const auto all = rivals(d, before);
    const auto own = std::ranges::find(all, People(d).allianceOf(::own(d)), &Rival::id);
    const int place = int(own - all.begin()) + 1;
    auto* row = own == all.end() ? nullptr : rewards[place];
    if (!row && without.empty()) return;
    const std::string winner = place > 1 ? "「" + all.front().name + "」赢了这一次。\n" : "";
    if (!row) return practice::post(d, {std::string(what) + "的结果", winner + without, "", over.end});
    practice::post(d,
        {std::string(what) + "的奖励",
            winner + "「" + own->name + "」是第" + std::to_string(place) + "名。\n" +
                (over.missed ? "这是你走的那一期；后来的，都分给了在场的人。" : "同盟里的每个人都有一份。"),
            row->*reward, over.end});
}

void payAims(Deed& d, const Over& over) { // what was reached but not claimed
    Counts counts = countAll(d);
    std::string reached, rewards;
    for (auto& aim : aims) {
        auto* row = d.design.WowMissonList[aim.id];
        if (!row || row->type != limited) continue;
        if (stateOf(d, aim, counts) == 1) {
            reached += "「" + row->title + "」";
            rewards += ";" + row->res;
        }
        for (auto* list : {"got", "told"})
            practice::eraseIf(book(d).rows(list), [&](auto& id) { return Json(id).number() == aim.id; });
    }
    if (!reached.empty())
        practice::post(d, {"限时目标的奖励", reached + "你做到了，奖励忘了拿。", ResInfo::together(rewards), over.end});
}

void payDays(Deed& d, const Over& over) { // the same for the login days of a season
    std::string rewards;
    for (auto& row : d.design.of<WorldNewsTables>().WowDailyRewardList)
        if (in(dayOf(d, row), "state").number() == 1) rewards += ";" + row.res;
    if (rewards.empty()) return;
    practice::post(d, {"登录奖励", "上个赛季你常常回来，奖励忘了拿。", ResInfo::together(rewards), over.end});
}

void settle(Deed& d) {
    if (WorldMap(d).home() == WorldPos{}) return;
    auto& tables = d.design.of<WorldNewsTables>();
    if (const Over over(d, "aims"); over) payAims(d, over);
    if (const Over over(d, "siege"); over)
        payPlace(d, over, 1, "攻城排行", tables.WowSiegeRankReward, &wow_siege_rank_reward::res);
    const Over season(d, "season");
    if (!season) return;
    payPlace(d, season, inASeason, "赛季", tables.wowseasonrankrewardList, &wow_season_rank_reward::reward,
        "沙漏倒了过来，又是新的开始。");
    payDays(d, season);
    book(d).set({{"days", 0}, {"day", 0}, {"gotDays", array()}});
}

// --- what waits ---

int rewards(Deed& d, const std::map<int, int>& targets) {
    int all = 0;
    for (auto& [type, count] : targets)
        all += count;
    for (auto& row : d.design.of<WorldNewsTables>().WowDailyRewardList)
        all += in(dayOf(d, row), "state").number() == 1;
    return all;
}

void lightRunes(Deed& d) { // the doors of the workshop and of the runes
    const Json made = d.record("workshop")["list"];
    d.data["factory"] = int(std::ranges::any_of(made.members(),
        [&d](auto& one) { return Json(one.value())["end"].big() <= int64_t(d.now()); }));
    std::set<int> idle;                       // shapes of the runes that nobody wears
    std::set<std::pair<int64_t, int>> filled; // places of heroes
    for (auto& [id, rune] : d.list("WorldWar.getRuneList")) {
        auto* row = d.design.WowRuneInfoList[int(rune.number("sysid"))];
        if (rune.gone || !row) continue;
        if (const int64_t wearer = rune.number("heroid"))
            filled.emplace(wearer, row->shape);
        else
            idle.insert(row->shape);
    }
    bool fits = false; // one of them an empty place of somebody who fights
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        for (int shape : idle)
            fits |= !hero.gone && hero.number("pos") > 0 && !filled.contains({hero.number("pid"), shape});
    d.data["rune"] = int(fits);
}

void lightArmy(Deed& d) { // its door, while a hero without a troop finds room in one at home
    WorldMap world(d);
    practice::Troops troops(d, world);
    auto hasRoom = [&](int troop) {
        return !troops.away(troop) && int(troops.heroes(troop).size()) < troops.open(troop);
    };
    auto isFree = [&](auto& hero) {
        return troops.leads(toNumber(hero.first)) && !in(troops.state(), "heroes")[hero.first]["troop"].number();
    };
    d.data["troop"] =
        int(std::ranges::any_of(troops.all(), hasRoom) && std::ranges::any_of(d.list("RoleHero.getHeros"), isFree));
}

void tips(Deed& d) {
    Counts counts = countAll(d);
    const auto targets = readyTargets(d, counts);
    JsonObject list;
    for (auto& [type, count] : targets)
        list[std::to_string(type)] = count;
    d.data["count"] = rewards(d, targets);
    d.data["list"] = std::move(list);
    d.data["msg4"] = book(d)["news"].size();
    lightRunes(d);
    lightArmy(d);
}

void tellReached(Deed& d) { // announces the targets that were reached since the last time
    Counts counts = countAll(d);
    const int waiting = rewards(d, readyTargets(d, counts));
    const bool first = !book(d)["told"];
    array& told = book(d).rows("told");
    for (auto& aim : aims) {
        if (contains(book(d)["told"], aim.id) || stateOf(d, aim, counts) != 1) continue;
        told.push_back(aim.id);
        if (!first) d.tell("WorldWar.achievement", {{"id", aim.id}, {"count", waiting}});
    }
}

// Follows each request of the world war.
void follow(Deed& d) {
    if (WorldMap(d).home() == WorldPos{}) return; // the player lives nowhere yet
    if (book(d).number("next") == 1) print(d, {{"type", 1}, {"res", "2:gold:20"}});
    watchCities(d);
    tellReached(d);
    countDays(d);
}

} // namespace

Deeds WorldNewsDeeds() {
    return {
        {"war", follow},
        {"WorldWar.tips", tips},
        {"WorldWar.getNewsInfo", newsList},
        {"WorldWar.getNewInfo", readNews},
        {"WorldWar.getNewAward", cutOut},
        {"WorldWar.getTargetList", listTargets},
        {"WorldWar.fetchTargetRes", claimTarget},
        {"WorldWar.loginReward", claimDay},
        {"WorldWar.cityRankEvent", siege},
        {"WorldWar.getFInfo", season},
        {"over", settle},
        {"day",
            [](Deed& d) {
                if (WorldMap(d).home() != WorldPos{}) countToday(d);
            }},
    };
}
