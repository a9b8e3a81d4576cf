#include "worldwar/army/troops/SoldierCost.h"
#include "core/panels/BaseBehaviour.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include <cmath>

std::string SoldierCost::setting(int weaponType) {
    constexpr int first = 1, last = 5;
    return weaponType < first || weaponType > last ? "" : "wow_conscription_cost_" + std::to_string(weaponType);
}

std::vector<ItemInfo> SoldierCost::of(int weaponType) {
    const std::string name = setting(weaponType);
    return name.empty() ? std::vector<ItemInfo>() : ResInfo::str2itemList(Services::Cache->setting(name));
}

int64_t SoldierCost::refund(int soldiers, int64_t cost) {
    constexpr float part = .8f;
    const float all = float(soldiers) * part;
    return std::llrint(double(all * float(cost)));
}
