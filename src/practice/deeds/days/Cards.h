// The cards that were bought: 1 for a week, 2 for a month, 3 for life. The record "cards" has the end of each under its
// number.
#pragma once
#include "core/tools/GameDay.h"
#include "practice/Deed.h"

namespace practice {

constexpr int cardForLife = 3;

inline int64_t cardDaysLeft(Deed& d, int id) { // today counts
    return (d.record("cards").number(std::to_string(id)) - d.today()) / GameDay::length;
}

inline bool ownsCard(Deed& d, int id) {
    return id == cardForLife ? d.record("cards").number(std::to_string(id)) > 0 : cardDaysLeft(d, id) > 0;
}

} // namespace practice
