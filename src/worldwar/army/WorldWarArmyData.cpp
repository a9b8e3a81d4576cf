#include "worldwar/army/WorldWarArmyData.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/records/WorldWar.h"
#include "pieces/people/HeroInfo.h"
#include "worldwar/map/WorldMapTables.h"
#include "worldwar/map/WorldWarData.h"

using Army = WorldWarArmyData;

WorldWarArmyData::WorldWarArmyData() = default;
WorldWarArmyData::~WorldWarArmyData() = default;

// --- troops ---

void Army::initNewTroopMain(Json answer) {
    troop = json2info<NewTroopMainInfo>(answer);
    troop->troopList = listOf<NewTroopInfo>(answer["list"]);
    for (auto& [id, hero] : answer["heros"].members()) {
        auto& known = troop->heroList[toNumber(id)] = json2info<NewTroopHeroInfo>(hero);
        known.heroid = toNumber(id);
    }
    const auto city = Data->of<WorldWarData>().mainCityPos.value_or(WorldPos{});
    troop->fortList.push_back({.x = city.x, .y = city.y});
    std::ranges::move(listOf<NewTroopFortInfo>(answer["fortress"]), std::back_inserter(troop->fortList));
}

void Army::initFortList() {
    if (!troop) return;
    for (auto& base : troop->fortList) {
        base.troopList.clear();
        for (auto& one : troop->troopList)
            if (one.num && one.place == base.id) base.troopList.push_back(&one);
    }
}

int Army::compare(const NewTroopHeroInfo& hero) const {
    if (!hero.hInfo || !troop) return 0;
    constexpr int inTroop = 100;
    return hero.hInfo->quality + (hero.troopid ? inTroop : 0);
}

void Army::initNewTroopHeroBack(Json answer) { heroBack = json2info<NewTroopHeroBack>(answer); }

void Army::initConscriptInfo(Json answer) {
    con = json2info<ConscriptInfo>(answer);
    for (auto& [place, hero] : answer["heros"].members())
        con->heroList[Json(hero).number()] = toNumber(place);
}

void Army::initConscriptBack(Json answer) {
    conBack = json2info<ConscriptBackInfo>(answer);
    conBack->conList = listOf<ConscriptDetail>(answer["list"]);
}

void Army::initFortressInfo(Json answer) {
    fort = json2info<FortressInfo>(answer);
    for (Json one : answer["troop"]) {
        auto& troop = fort->troopList.emplace_back(json2info<NewTroopInfo>(one));
        troop.place = fort->id;
        for (auto& hero : listOf<NewTroopHeroInfo>(one["heros"])) {
            auto& known = troop.heroList[hero.heroid] = hero;
            known.troopid = troop.id;
        }
    }
}

void Army::initFortressBasicInfoList(Json answer) { fortressBasicList = listOf<FortressBasicInfo>(answer["list"]); }
void Army::initFieldInfoList(Json answer) { fieldInfoLsit = listOf<FieldInfo>(answer["list"]); }
void Army::initWarList(Json answer) { warList = listOf<WarListInfo>(answer["list"]); }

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
    for (auto& one : listOf<BuildingInfo>(answer["list"]))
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

// --- reports ---

void Army::initReportInfo(Json answer) {
    reportList.clear();
    for (Json one : answer["list"]) {
        auto& report = reportList.emplace_back(json2info<ReportInfo>(one));
        report.attack = json2info<ReportBase>(one["attacker"]);
        report.defend = json2info<ReportBase>(one["defender"]);
    }
}

void Army::initReportDetail(Json answer) {
    reDetail = json2info<ReportDetail>(answer);
    auto side = [](Json from) {
        auto troop = json2info<ReportTroop>(from);
        troop.heroList = listOf<ReportHero>(from["list"]);
        return troop;
    };
    for (Json one : answer["list"]) {
        auto& fight = reDetail->detailList.emplace_back(json2info<ReportDetailList>(one));
        fight.expList = listOf<ReportExp>(one["explist"]);
        fight.attack = side(one["attacker"]);
        fight.defend = side(one["defender"]);
    }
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
