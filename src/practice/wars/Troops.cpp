#include "practice/wars/Troops.h"
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "data/records/WorldWar.h"
#include "practice/wars/Research.h"
#include "worldwar/army/troops/March.h"
#include "worldwar/army/troops/SoldierCost.h"

namespace practice {
using boost::json::array;

static constexpr const char* roster = "RoleHero.getHeros";

std::vector<int> Troops::all() {
    constexpr int most = 9;
    std::vector<int> all;
    for (int troop = 1; troop <= most; ++troop)
        if (known(troop)) all.push_back(troop);
    return all;
}

int Troops::open(int troop) {
    const std::string id = std::to_string(troop);
    const int researched = int(Research(d_).sum(ScienceType::Places, id));
    return std::max(researched, in(state(), "troops")[id]["posmax"].number());
}

JsonObject& Troops::hero(int pid) { return part(part(state(), "heroes"), std::to_string(pid)); }

bool Troops::leads(int pid) {
    auto& all = d_.list(roster);
    auto hero = all.find(std::to_string(pid));
    return hero != all.end() && !hero->second.gone && !hero->second.number("master");
}

std::map<int, int> Troops::heroes(int troop) {
    std::map<int, int> all;
    for (auto& [pid, hero] : in(state(), "heroes").members())
        if (Json(hero)["troop"].number() == troop && leads(toNumber(pid)))
            all[Json(hero)["pos"].number()] = toNumber(pid);
    return all;
}

int Troops::room(int pid) { return usualRoom(pid) + int(Research(d_).sum(ScienceType::Soldiers)); }

int Troops::usualRoom(int pid) {
    constexpr int eachLevel = 40;
    return std::max(1, eachLevel * int(d_.hero(pid).number("level")));
}

// Stamina comes back by itself, a point a minute.
int Troops::stamina(int pid) {
    constexpr int full = 100, minute = 60;
    const JsonObject& known = hero(pid);
    const int64_t since = in(known, "tired").big(d_.role.number("reg_time")); // some begin tired
    return int(std::min<int64_t>(full, in(known, "stamina").number(full) + (int64_t(d_.now()) - since) / minute));
}

void Troops::tire(int troop, int cost) {
    for (auto& [pos, pid] : heroes(troop)) {
        const int left = stamina(pid) - cost;
        if (left < 0) d_.refuse("体力不足");
        hero(pid)["stamina"] = left;
        hero(pid)["tired"] = int64_t(d_.now());
    }
}

void Troops::begin() {
    if (in(state(), "begun").number()) return;
    state()["begun"] = 1;
    for (auto& [pid, hero] : state()["heroes"].as_object())
        if (const int64_t end = Json(hero)["expire"].big())
            d_.after(std::max(1., double(end) - d_.now()), "WorldWar.conscriptdone", {{"hero", toNumber(pid)}});
}

void Troops::muster() {
    constexpr int first = 1, each = 200, volunteers = 8000;
    if (!heroes(first).empty()) return;
    std::multimap<int64_t, int, std::greater<>> best; // by strength
    for (auto& [id, row] : d_.list(roster))
        if (leads(toNumber(id))) best.emplace(row.number("cpi"), toNumber(id));
    for (int pos = 0; auto& [cpi, pid] : best)
        if (++pos <= open(first)) hero(pid) = {{"troop", first}, {"pos", pos}, {"num", std::min(each, room(pid))}};
    state()["volunteers"] = volunteers;
}

int64_t Troops::hurry() {
    constexpr int64_t volunteer = 99;
    const int64_t known = std::clamp<int64_t>(Research(d_).sum(ScienceType::Conscription), 0, 100);
    return in(state(), "volunteers").number() > 0 ? std::max(known, volunteer) : known;
}

void Troops::drafted(int num) {
    if (const int left = in(state(), "volunteers").number()) state()["volunteers"] = std::max(0, left - num);
}

static std::string priceOfSoldiers(Deed& d, int pid, auto many) { // many: for an amount that one soldier costs
    auto* hero = d.design.heroList[int(d.hero(pid).number("sysid"))];
    const std::string name = SoldierCost::setting(hero ? hero->weapon_type : 0);
    auto all = ResInfo::str2list(name.empty() ? "" : d.design.setting(name));
    for (auto& item : all)
        item.num = many(item.num);
    std::erase_if(all, [](auto& item) { return item.num <= 0; });
    return StringUtil::join(all, ";", &ResInfo::text);
}

std::string Troops::cost(int pid, int num) {
    return priceOfSoldiers(d_, pid, [num](int64_t one) { return one * num; });
}

std::string Troops::refund(int pid, int num) {
    return priceOfSoldiers(d_, pid, [num](int64_t one) { return SoldierCost::refund(num, one); });
}

std::string Troops::refund(int pid) {
    const Json led = in(state(), "heroes")[std::to_string(pid)];
    return refund(pid, std::max(0, led["num"].number() - kept) + led["conscript"].number());
}

// Counts what comes back by itself: one every so many seconds, up to "most". Returns how many there are by now; the
// record keeps them under this name.
static int refill(JsonObject& record, const std::string& name, int most, double each, double now) {
    const std::string since = name + "_since";
    const int held = in(record, name).number();
    const double begun = in(record, since).real(now);
    const int more = std::clamp(int((now - begun) / each), 0, std::max(0, most - held));
    record[name] = held + more;
    record[since] = held + more < most ? begun + more * each : now;
    return held + more;
}

int Troops::reserveMost() { return in(state(), "rmax").number() + int(Research(d_).sum(ScienceType::Reserve)); }

int Troops::reserve() {
    constexpr double untilFull = 4 * 3600;
    const int most = std::max(1, reserveMost());
    return refill(state(), "rnum", most, untilFull / most, d_.now());
}

void Troops::reserve(int num) {
    reserve();
    state()["rnum"] = std::clamp(num, 0, reserveMost());
}

int Troops::licences() {
    constexpr double each = 300;
    return refill(world_.state(), "license_num", d_.design.number("wow_license_card_max"), each, d_.now());
}

void Troops::licences(int num) {
    licences();
    world_.state()["license_num"] = num;
    d_.change["license_num"] = num;
}

// What the hero's evolution brings in this war, as its page tells.
static int evolved(Deed& d, int pid, std::string hero_upgrade::* bonus) {
    const Thing& hero = d.hero(pid);
    auto* step = d.design.getUpgradeByQuality(int(hero.number("quality")), int(hero.number("upgrade_level")));
    return step ? toNumber(step->*bonus) : 0;
}

// Half of the power comes from the soldiers that a hero of this level leads: more by research make them stronger, and
// more room takes nothing away. Some are always there.
int64_t Troops::power(const JsonObject& known, int pid) {
    const int least = d_.design.number("wow_troop_per_base");
    const int64_t usual = usualRoom(pid), led = std::max(least, in(known, "num").number());
    const Research research(d_);
    auto* row = d_.design.heroList[int(d_.hero(pid).number("sysid"))];
    const int64_t more = research.sum(ScienceType::Power) +
                         (row ? research.sum(ScienceType::Weapon, std::to_string(row->weapon_type)) : 0);
    return d_.hero(pid).number("cpi") * (usual + led) / (2 * usual) * (100 + more) / 100 +
           evolved(d_, pid, &hero_upgrade::wow_power_sp);
}

int64_t Troops::power(int troop) {
    int64_t sum = 0;
    for (auto& [pos, pid] : heroes(troop))
        sum += power(hero(pid), pid);
    return sum;
}

int Troops::soldiers(int troop) {
    int sum = 0;
    for (auto& [pos, pid] : heroes(troop))
        sum += in(hero(pid), "num").number();
    return sum;
}

static int paceOf(Deed& d, int pid) { // it goes by the weapon type: knights ride
    constexpr int pace[] = {150, 150, 164, 142, 186, 146};
    auto* row = d.design.heroList[int(d.hero(pid).number("sysid"))];
    return pace[row && row->weapon_type > 0 && row->weapon_type < int(std::size(pace)) ? row->weapon_type : 0] +
           evolved(d, pid, &hero_upgrade::wow_speed_sp);
}

int Troops::speed(int troop) {
    int least = 0;
    for (auto& [pos, pid] : heroes(troop))
        least = least ? std::min(least, paceOf(d_, pid)) : paceOf(d_, pid);
    return least ? least + int(Research(d_).sum(ScienceType::Speed)) : 0;
}

bool Troops::away(int troop) {
    auto& out = d_.list("WorldWar.warlist");
    auto row = out.find(std::to_string(troop));
    return row != out.end() && !row->second.gone;
}

Thing& Troops::out(int troop) {
    Thing& out = d_.list("WorldWar.warlist")[std::to_string(troop)];
    if (std::exchange(out.gone, false)) out.all.clear(); // it was at home
    out.set("id", troop);
    return out;
}

WorldPos Troops::standOf(int troop) {
    return away(troop) ? WorldPos{int(out(troop).number("x")), int(out(troop).number("y"))} : world_.home();
}

float Troops::distance(WorldPos from, WorldPos to) {
    return marchDistance(from, to, d_.design.real("wow_distance_unit"));
}

int Troops::seconds(int troop, WorldPos from, WorldPos to, bool intoFortress) {
    const char* ratio = intoFortress ? "wow_fortress_speed_multi" : "wow_troop_speed_ratio";
    return std::max(1, marchSeconds(distance(from, to), d_.design.real(ratio), speed(troop)));
}

// --- who stands against them ---

int64_t Troops::ofOthers(int64_t power) const { return d_.role.text("start") == "new" ? power : power * 3 / 2; }

Troops::Guard Troops::guard(const WorldMap::Tile& tile, float far) {
    constexpr int64_t weakest = 2500, soldier = 24;
    const int64_t ofCity = ofOthers(240000), ofFortress = ofOthers(250000), ofBuilding = ofOthers(260000),
                  ofPlayer = ofOthers(60000);
    auto* land = d_.design.WowPersonalBuildingInfoList[tile.terrain];
    auto* building = tile.building ? d_.design.WowAllianceBuildingInfoList[tile.building] : nullptr;
    Guard guard{.power = weakest << std::clamp(land ? land->level - 1 : 0, 0, 10),
        .teams = 1 + (land ? land->level : 0) / 3};
    if (building) {
        const int left = world_.teamsOf(tile), all = std::max(1, building->center_team_num), worn = world_.wornOf(tile);
        guard = {.power = ofBuilding * (1 + building->level) * (left * 100 - worn) / (all * 100),
            .teams = left,
            .worn = worn};
    }
    if (tile.type == TILE_CITY || tile.type == TILE_SIDE) { // a city's guards fall with its walls
        guard = {ofCity * world_.wallsOf(world_.cityBeside(tile)).left / WorldMap::walls, 3};
    }
    if (tile.type == TILE_FORTRESS) {
        const int troops = tile["troops"].number();
        guard = {ofFortress + troops * ofPlayer, 1 + troops};
    }
    const int others = int(tile["guards"].size());
    guard.power += others * ofPlayer;
    guard.teams += others;
    guard.power += int64_t(double(guard.power) * double(far) * d_.design.real("wow_distance_plus"));
    guard.power -= guard.power * Research(d_).sum(ScienceType::Guards) / 100;
    guard.soldiers = int(guard.power / soldier);
    return guard;
}

array Troops::fight(int troop, const Guard& guard) {
    const double ratio = double(guard.power) / double(std::max<int64_t>(1, power(troop)));
    constexpr double dearest = .45, beaten = .8;
    const double fall = double(Research(d_).sum(ScienceType::Losses)); // percent of the losses that remain; 0: all
    const double part = (ratio <= 1 ? dearest * ratio * ratio : beaten) * (fall > 0 ? fall / 100 : 1);
    const int least = d_.design.number("wow_troop_per_base"); // these never leave their hero
    array all;
    for (auto& [pos, pid] : heroes(troop)) {
        const int before = in(hero(pid), "num").number();
        const int left = std::max(std::min(before, least), int(before * (1 - part)));
        hero(pid)["num"] = left;
        all.push_back(JsonObject{{"heroid", pid}, {"num", before}, {"alive", left}});
    }
    return all;
}

std::string Troops::yield(const WorldMap::Tile& tile) {
    auto* land = d_.design.WowPersonalBuildingInfoList[tile.terrain];
    auto all = ResInfo::str2list(land ? land->output_h : "");
    for (auto& one : all)
        one.num = one.num * land->grow_ratio / 100;
    return StringUtil::join(all, ";", &ResInfo::text);
}

// --- what the client is told ---

JsonObject Troops::tellHero(int pid) {
    const JsonObject known = hero(pid);
    return {{"heroid", pid}, {"num", in(known, "num").number()}, {"max", room(pid)}, {"power", power(known, pid)},
        {"speed", paceOf(d_, pid) + int(Research(d_).sum(ScienceType::Speed))},
        {"conscript", in(known, "conscript").number()}, {"expire", in(known, "expire").big()},
        {"troopid", in(known, "troop").number()}, {"pos", in(known, "pos").number()}, {"stamina", stamina(pid)},
        {"level", d_.hero(pid).number("level")}};
}

array Troops::tellHeroes(int troop) {
    array all;
    for (auto& [pos, pid] : heroes(troop))
        all.push_back(tellHero(pid));
    return all;
}

array Troops::fortresses() {
    array all;
    const int64_t now = int64_t(d_.now());
    for (auto& fort : world_.lands(TILE_FORTRESS)) {
        const int64_t end = fort["build"].big();
        all.push_back(JsonObject{{"id", std::max(1, fort["fortress"].number())}, {"x", fort.pos.x}, {"y", fort.pos.y},
            {"level", std::max(1, fort["level"].number())}, {"name", fort["name"].text()},
            {"buildup", end > now ? end : 0}, {"bonus", hurry()}});
    }
    return all;
}

JsonObject Troops::tell() {
    JsonObject heroes, out;
    for (auto& [id, row] : d_.list(roster)) {
        const int pid = toNumber(id);
        if (!leads(pid)) continue;
        heroes[id] = tellHero(pid);
    }
    array list;
    for (int troop : all())
        list.push_back(tellTroop(troop));
    out = {{"rnum", reserve()}, {"rmax", reserveMost()}, {"rexpire", 0}, {"bonus", hurry()}, {"list", std::move(list)},
        {"heros", std::move(heroes)}, {"fortress", fortresses()}};
    return out;
}

JsonObject Troops::tellTroop(int troop) {
    begin();
    using enum WorldWarArmyData::Troop::State;
    int state = Idle, place = 0, most = 0;
    for (auto& [pos, pid] : heroes(troop)) {
        most += room(pid);
        if (in(hero(pid), "conscript").number()) state = Conscripts;
    }
    if (away(troop)) {
        const Thing& row = out(troop);
        const int64_t does = row.number("state");
        const bool walks = does == Marching || does == Returning;
        if (does != Stationed) state = walks ? Away : Busy; // in a fortress it can take in soldiers
        place = int(row.number("place"));
    }
    return {{"id", troop}, {"power", power(troop)}, {"speed", speed(troop)}, {"leader", leader(troop)},
        {"num", soldiers(troop)}, {"max", most}, {"state", state}, {"place", place}, {"posmax", open(troop)}};
}

} // namespace practice
