// What a soldier costs, by the weapon of the hero who leads them, and what comes back for those that are given up.
//
//   for (auto& item : SoldierCost::of(hero.baseInfo->weapon_type)) …
//   SoldierCost::refund(201, item.num)   // for so many soldiers
#pragma once
#include "data/ItemInfo.h"
#include <vector>

namespace SoldierCost {
std::vector<ItemInfo> of(int weaponType); // empty: nobody leads soldiers with that
std::string setting(int weaponType);      // that names it
int64_t refund(int soldiers, int64_t cost);
} // namespace SoldierCost
