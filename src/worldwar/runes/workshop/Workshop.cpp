#include "worldwar/runes/workshop/Workshop.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "worldwar/economy/WorldEconomyTables.h"
#include "worldwar/economy/WorldWarEconomyData.h"
#include <cmath>

static const wow_city_science_level* researched(int science) { // null: not researched
    auto& known = Services::Data->of<WorldWarEconomyData>().scienceList;
    if (!known || !known->contains(science)) return nullptr;
    constexpr int first = 10000, each = 100; // rows are numbered first + science * each + level
    const int row = first + each * science + known->at(science).level;
    return Services::Cache->of<WorldEconomyTables>().WowCityScienceLevelList[row];
}

static int percentOf(double whole, double percent) { return int(std::ceil(whole * percent / 100)); }

int Workshop::makingTime(int type) {
    const double whole = Services::Cache->number("wow_rune_time_" + std::to_string(type));
    auto* level = researched(fireScience);
    return percentOf(whole, 100 - (level ? toNumber<double>(level->type_value_1) : 0));
}

int Workshop::hurryMinutes() {
    const double whole = Services::Cache->number("wow_rune_accelerate_time");
    auto* science = Services::Cache->of<WorldEconomyTables>().WowCityScienceList[placesScience];
    auto* level = researched(placesScience);
    const bool top = science && level && level->level == science->level_max;
    constexpr int minute = 60;
    return percentOf(whole, 100 + (top ? toNumber<double>(level->type_value_2) : 0)) / minute;
}

std::string Workshop::opensPlaces() {
    auto* science = Services::Cache->of<WorldEconomyTables>().WowCityScienceList[placesScience];
    return science ? science->name : "";
}
