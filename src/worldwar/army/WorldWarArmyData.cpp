#include "worldwar/army/WorldWarArmyData.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/records/WorldWar.h"
#include "worldwar/map/WorldMapTables.h"
#include "worldwar/map/WorldWarData.h"

using Army = WorldWarArmyData;

WorldWarArmyData::WorldWarArmyData() = default;
WorldWarArmyData::~WorldWarArmyData() = default;

// --- troops ---

Army::Soldiers* Army::hero(int pid) {
    auto hero = heroes.find(pid);
    return hero == heroes.end() ? nullptr : &hero->second;
}

Army::Troop* Army::troop(int id) {
    auto troop = std::ranges::find(troops, id, &Troop::id);
    return troop == troops.end() ? nullptr : &*troop;
}

Army::Base& Army::base(int id) { return bases.try_emplace(id, Base{.id = id}).first->second; }

std::vector<const Army::Soldiers*> Army::members(int troop) const {
    std::vector<const Soldiers*> all;
    for (auto& [pid, hero] : heroes)
        if (hero.troopid == troop) all.push_back(&hero);
    return all;
}

TroopPlaces Army::places(int troop) const {
    TroopPlaces places{};
    for (auto* hero : members(troop))
        if (hero->pos >= 1 && hero->pos <= int(places.size())) places[size_t(hero->pos - 1)] = hero->heroid;
    return places;
}

// What is told of a hero changes the troop as well: its totals, its state and perhaps its leader.
void Army::count() {
    for (auto& troop : troops) {
        const Soldiers* first = nullptr;
        bool conscripts = false, led = false;
        troop.power = troop.speed = troop.num = troop.max = 0;
        for (auto* hero : members(troop.id)) {
            troop.power += hero->power;
            troop.num += hero->num;
            troop.max += hero->max;
            if (hero->speed && (!troop.speed || hero->speed < troop.speed)) troop.speed = hero->speed; // the slowest
            conscripts |= hero->conscript != 0;
            led |= hero->heroid == troop.leader;
            if (!first || hero->pos < first->pos) first = hero;
        }
        if (!led || first->pos) troop.leader = first ? first->heroid : 0; // the first place leads, if it is known
        if (conscripts)
            troop.state = Troop::Conscripts;
        else if (troop.state == Troop::Conscripts)
            troop.state = Troop::Idle;
    }
}

void Army::onTroop(Json answer) {
    if (answer["list"].isObject() && !answer.has("heros")) return; // soldiers by level, for an older window
    known = true;
    reserve = answer["rnum"].number(reserve);
    troops = json2info<std::vector<Troop>>(answer["list"]);
    auto before = std::exchange(heroes, {});
    for (auto& [id, row] : answer["heros"].members()) {
        const int pid = toNumber(id);
        Soldiers& hero = heroes[pid] = json2info<Soldiers>(row);
        const Soldiers& was = before[pid];
        hero.heroid = pid;
        if (!hero.pos && hero.troopid == was.troopid) hero.pos = was.pos; // told by onConscriptInfo
    }
    auto forts = std::exchange(bases, {});
    for (Json row : answer["fortress"]) {
        const int id = row["id"].number();
        readInto(bases[id] = forts[id], row); // what only onFortressInfo tells stays
    }
    const auto city = Data->of<WorldWarData>().mainCityPos.value_or(WorldPos{});
    bases[0] = {.x = city.x, .y = city.y, .bonus = answer["bonus"].number()};
    for (auto& [id, base] : bases)
        std::erase_if(base.troops, [this](int guest) { return !troop(guest); });
}

void Army::onConscriptInfo(Json answer) {
    const int troop = answer["troopid"].number();
    reserve = answer["rnum"].number(reserve);
    for (auto& [pid, one] : heroes)
        if (one.troopid == troop) one.pos = 0;
    for (auto& [place, pid] : answer["heros"].members()) {
        auto* one = hero(Json(pid).number());
        if (!one || !one->troopid) continue;
        one->troopid = troop; // this answer is newer than that about all troops
        one->pos = toNumber(place);
    }
}

void Army::onFortressInfo(Json answer) {
    Base& fort = bases[answer["id"].number()] = json2info<Base>(answer);
    for (Json row : answer["troop"]) {
        auto told = json2info<Troop>(row);
        told.place = fort.id;
        fort.troops.push_back(told.id);
        auto* known = troop(told.id);
        (known ? *known : troops.emplace_back()) = told;
        for (auto& [pid, one] : heroes)
            if (one.troopid == told.id) one.troopid = one.pos = 0;
        for (auto& one : json2info<std::vector<Soldiers>>(row["heros"]))
            (heroes[one.heroid] = one).troopid = told.id;
    }
    count();
}

void Army::onSetHero(Json answer) {
    auto *comes = hero(answer["heroid"].number()), *leaves = hero(answer["oldid"].number());
    const Soldiers before = comes ? *comes : Soldiers{};
    if (leaves) { // the other hero takes the free place
        leaves->num = answer["oldnum"].number();
        leaves->troopid = before.troopid;
        leaves->pos = before.pos;
    }
    if (comes) {
        comes->num = answer["num"].number();
        comes->troopid = answer["troopid"].number();
        comes->pos = answer["pos"].number();
    }
    count();
}

void Army::onConscript(Json answer) { enlist(answer, answer["reserve"].number()); }
void Army::onSpeed(Json answer) { enlist(answer, true); }

void Army::enlist(Json answer, bool atOnce) { // who is still under way changes neither number
    if (atOnce) reserve = answer["rnum"].number(reserve);
    for (Json row : answer["list"]) {
        auto* one = hero(row["heroid"].number());
        if (!one) continue;
        if (atOnce) one->num = row["num"].number(one->num);
        one->conscript = row["conscript"].number();
        one->expire = row["expire"].number();
    }
    count();
}

void Army::onCancel(Json answer) {
    if (auto* one = hero(answer["heroid"].number())) one->conscript = one->expire = 0;
    count();
}

void Army::onConscriptDone(Json answer) {
    for (auto& [pid, num] : answer["list"].members()) {
        auto* one = hero(toNumber(pid));
        if (!one) continue;
        one->num = Json(num).number();
        one->conscript = one->expire = 0;
    }
    count();
}

void Army::onFinish(Json answer) {
    const int state = answer["state"].number(-1);
    if (auto* one = troop(answer["troop"].number()))
        one->state = state == SetsOut ? Troop::Away : state == AtHome ? Troop::Idle : state;
}

const Army::WarListInfo* Army::getWarListInfo(int taskid) const {
    auto one = std::ranges::find(warList, taskid, &WarListInfo::taskid);
    return one == warList.end() ? nullptr : &*one;
}

// --- countries ---

Army::CityMapInfo Army::initCityMap(const wow_city_map& row) {
    CityMapInfo map{.cm_info = &row};
    auto buildings = [](const std::string& ids) {
        std::vector<const wow_alliance_building_info*> all;
        for (auto& id : StringUtil::Split(ids, ','))
            if (auto* one = Cache->WowAllianceBuildingInfoList[toNumber(id)]) all.push_back(one);
        return all;
    };
    for (auto& id : StringUtil::Split(row.area, ',')) {
        auto* area = Cache->of<WorldMapTables>().WowCityAreaList[toNumber(id)];
        if (!area) continue;
        auto* duke = Cache->WowAllianceBuildingInfoList[area->duke_city];
        map.caList.push_back({area, duke, buildings(area->marquis_city)});
    }
    map.barrList = buildings(row.barrier);
    return map;
}

std::map<int, Army::BuildingInfo> Army::initBuildingInfo(Json answer) {
    std::map<int, BuildingInfo> all;
    for (auto& one : json2info<std::vector<BuildingInfo>>(answer["list"]))
        all[one.id] = one;
    return all;
}

std::vector<Army::BuildingField> Army::initBuildingList(Json fields) {
    std::vector<BuildingField> all;
    for (Json one : fields) {
        const auto part = StringUtil::Split(one.text(), '-');
        if (part.size() < 2) continue;
        auto number = [&](size_t at) { return toNumber(part[at]); };
        all.push_back({number(0), number(1), part.size() == 3 ? number(2) : 0});
    }
    return all;
}

// --- soldiers as plain counts ---

std::vector<Army::TroopInfo> Army::soldiers(Json countsByLevel) {
    std::vector<TroopInfo> all;
    for (auto& [level, num] : countsByLevel.members())
        all.push_back({toNumber(level), Json(num).number()});
    return all;
}

Army::CureInfo Army::cure(Json answer) { return {answer["expire"].number(), soldiers(answer["list"])}; }
Army::VacationInfo Army::vacation(Json answer) {
    return {answer["type"].number(), answer["expire"].number(), soldiers(answer["list"])};
}

void Army::initTroopList(Json answer) {
    troopAllInfo.emplace();
    troopAllInfo->availableList = soldiers(answer["list"]);
    troopAllInfo->woundList = soldiers(answer["wound"]);
    troopAllInfo->fightList = soldiers(answer["fight"]);
    if (answer["recruit"].isObject()) troopAllInfo->recruitInfo = json2info<RecruitInfo>(answer["recruit"]);
    if (answer["cure"].isObject()) troopAllInfo->cureInfo = cure(answer["cure"]);
    if (answer["vacation"].isObject()) troopAllInfo->vacationInfo = vacation(answer["vacation"]);
    if (answer["shield"].isObject()) troopAllInfo->shield = answer["shield"]["expire"].number();
}
