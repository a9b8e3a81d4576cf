// How strong a rival of a design table is for this player. A guard has a "cpi_max", up to which it grows: by two thirds
// of the power that the player has beyond its own. So a lucky draw doesn't take the doubt out of a fight, but more
// power still wins, and wins more easily.
//
// One with a "cpi_min" beats whoever is weaker by a hair: it has 8 % more power than they, and at least that much.
//   const int64_t power = powerAgainst(Data->role->cpi, event);
#pragma once
#include <algorithm>
#include <cstdint>

template <class Row> int64_t powerAgainst(int64_t own, const Row& rival) {
    int64_t least = rival.cpi;
    const int64_t most = rival.cpi_max;
    if constexpr (requires { rival.cpi_min; })
        if (rival.cpi_min > 0) least = std::clamp<int64_t>(own * 108 / 100, rival.cpi_min, least);
    return std::max(least, std::min(least + (own - least) * 2 / 3, most));
}
