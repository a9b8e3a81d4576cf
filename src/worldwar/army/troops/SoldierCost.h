// The price of soldiers, by the weapon of their hero, and the refund for dismissed ones.
//
//   for (auto& item : SoldierCost::of(hero.baseInfo->weapon_type)) …
//   SoldierCost::refund(201, item.num)   // for this number of soldiers
#pragma once
#include "data/ItemInfo.h"
#include <vector>

namespace SoldierCost {
std::vector<ItemInfo> of(int weaponType); // empty: no soldiers use this weapon
std::string setting(int weaponType);      // name of the setting with the price
int64_t refund(int soldiers, int64_t cost);
} // namespace SoldierCost
