// How strong a rival of a design table is for this player. Guards have a "cpi_max": they grow with the player, by two
// thirds of the power that he has beyond theirs, until they reach it. So a lucky draw doesn't take the doubt out of a
// fight, but more power still wins, and wins more easily.
#pragma once
#include <algorithm>
#include <cstdint>

template <class Row> int64_t powerAgainst(int64_t own, const Row& rival) {
    const int64_t least = rival.cpi, most = rival.cpi_max;
    return std::max(least, std::min(least + (own - least) * 2 / 3, most));
}
