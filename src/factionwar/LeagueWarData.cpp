#include "factionwar/LeagueWarData.h"
#include "core/models/DataManager.h"
#include "core/tools/GameDay.h"
#include "data/CacheData.h"
#include "factionwar/WarTables.h"
#include "pieces/Faction.h"
#include <algorithm>
#include <cmath>
#include <cstdio>

LeagueWarData::LeagueWarData() = default;
LeagueWarData::~LeagueWarData() = default;

static int64_t killsOf(const std::string& text) { // 0 if the text is not a number
    int64_t kills = 0;
    return readNumber(text, kills) ? std::max<int64_t>(kills, 0) : 0;
}

int LeagueWarData::getSelfPercent(const Map& mInfo, const std::string& count) {
    const float all = float(killsOf(mInfo.defend_kill)) + float(killsOf(mInfo.attack_kill));
    if (all <= 0) return 0;
    const float bonus = float(mInfo.city ? mInfo.city->faction_bonus : 0);
    return int(std::nearbyint(float(killsOf(count)) / all * (100 - bonus) + bonus));
}

void LeagueWarData::share(Map& city) {
    city.selfOldCity = city.city && city.city->old_faction == city.defend;
    auto &first = city.selfOldCity ? city.defend_per : city.attack_per,
         &other = city.selfOldCity ? city.attack_per : city.defend_per;
    first = float(getSelfPercent(city, city.selfOldCity ? city.defend_kill : city.attack_kill));
    other = 100 - first;
}

void LeagueWarData::init() { // only with cities in the design tables
    mapList = map;
    for (auto& one : mapList) {
        one.city = Cache->of<WarTables>().LeagueWarCityList[one.id];
        if (!one.city) CacheData::report("League.getWarInfo", "there is no city " + std::to_string(one.id));
        if (one.contested()) share(one);
    }
    std::erase_if(mapList, [](auto& one) { return !one.city; });
    battleList = mapList;
    std::erase_if(battleList, [](auto& one) { return !one.contested(); });
    std::ranges::sort(mapList, {}, &Map::id);
    auto held = [this](int faction) {
        const auto cities = std::ranges::count(mapList, faction, &Map::defend);
        return mapList.empty() ? 0 : float(cities) / float(mapList.size()) * 100;
    };
    getPer1 = held(1);
    getPer2 = held(2);
    getPer3 = held(3);
}

void LeagueWarData::initBattle(Json entered) {
    if (entered) city = json2info<Map>(entered); // otherwise it is the last one again
    city.city = Cache->of<WarTables>().LeagueWarCityList[city.id];
    if (city.city) share(city);
    auto known = std::ranges::find(mapList, city.id, &Map::id);
    if (known != mapList.end()) *known = city;
}

void LeagueWarData::initKills(Json msg) {
    city.defend_kill = msg["defend_kill"].text();
    city.attack_kill = msg["attack_kill"].text();
    share(city);
}

void LeagueWarData::joinEnemy(const Enemy& one) {
    (one.league_id == city.attack ? list_attack : list_defend).edit().push_back(one);
}

int64_t LeagueWarData::hour(int64_t now) const {
    constexpr int64_t midnight = 16 * 3600; // any midnight in the time zone of the game (UTC+8)
    return today_time ? now - today_time + midnight : now;
}

bool LeagueWarData::isToday(int64_t hour, int64_t now) const {
    return GameDay::begin(now + hour - this->hour(now)) == GameDay::begin(now);
}

int64_t LeagueWarData::moment(const std::string& hour) const {
    int h = 0, m = 0;
    const bool written = std::sscanf(hour.c_str(), "%2d:%2d", &h, &m) == 2;
    return today_time && written ? today_time + h * 3600 + m * 60 : 0;
}

std::string LeagueWarData::clock(std::string hours) const {
    constexpr size_t length = 5; // length of "12:30"
    for (size_t i = 0; i + length <= hours.size(); ++i) {
        const int64_t then = hours[i + 2] == ':' ? moment(hours.substr(i, length)) : 0;
        if (!then) continue;
        hours.replace(i, length, GameDay::clock(then));
        i += length - 1;
    }
    return hours;
}

std::string LeagueWarData::getLeagueName(int id, bool isShort) const {
    const Property<std::string>* names[] = {&name1, &name2, &name3};
    const Property<std::string>* longNames[] = {&longname1, &longname2, &longname3};
    if (id < 1 || id > Faction::count) return "";
    return (isShort ? names : longNames)[id - 1]->get();
}

std::string LeagueWarData::getLeagueColorStr(int leagueId, const std::string& name) {
    return Faction::colored(leagueId, name);
}
