#include "worldwar/army/troops/SoldierCost.h"
#include "core/panels/BaseBehaviour.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include <cmath>

std::vector<ItemInfo> SoldierCost::of(int weaponType) { return of(weaponType, *Services::Cache); }

std::vector<ItemInfo> SoldierCost::of(int weaponType, CacheData& design) {
    constexpr int first = 1, last = 5;
    if (weaponType < first || weaponType > last) return {};
    return ResInfo::str2itemList(design.setting("wow_conscription_cost_" + std::to_string(weaponType)));
}

int64_t SoldierCost::refund(int soldiers, int64_t cost) {
    constexpr float part = .8f;
    const float all = float(soldiers) * part;
    return std::llrint(double(all * float(cost)));
}
