// How strong a rival of a design table is for this player. A guard has a "cpi_max", up to which it grows: by two thirds
// of the power that the player has beyond its own. So a lucky draw doesn't take the doubt out of a fight, but more
// power still wins, and wins more easily.
//   const int64_t power = powerAgainst(Data->role->cpi, event);
#pragma once
#include <algorithm>
#include <cstdint>

template <class Row> int64_t powerAgainst(int64_t own, const Row& rival) {
    const int64_t least = rival.cpi, most = rival.cpi_max;
    return std::max(least, std::min(least + (own - least) * 2 / 3, most));
}
