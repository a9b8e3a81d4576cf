// Combos work as soon as the player owns all their heroes. A deed that changes who is there tells which ones have
// started or ended:
//   const auto before = combosOf(d);
//   d.join(1027);
//   tellCombos(d, before);
#pragma once
#include "practice/Deed.h"
#include <set>

struct combine_skill_info;

namespace practice {

std::set<int> combosOf(Deed& d); // those that work
void tellCombos(Deed& d, const std::set<int>& before);
int64_t powerOf(const combine_skill_info& combo);

} // namespace practice
