// Other players come and go: each has hours of their own, some are there often and some once in a week.
//
//   const int64_t since = awaySince(d, uid, shown); // 0: they are online
#pragma once
#include "practice/Deed.h"

namespace practice {

// "shown": what tests and pictures find, where time stands still.
inline int64_t awaySince(const Deed& d, const std::string& uid, int64_t shown) {
    if (d.calendar().allOpen()) return shown;
    constexpr int64_t visit = 50 * 60, longest = 200;
    const uint32_t who = uint32_t(toNumber(uid)) * 2654435761u;
    const uint32_t rarely = who >> 28 ? 2 + (who >> 24) % 8 : 150; // they come once in this many hours, on average
    const int64_t now = int64_t(d.now()) / visit;
    int64_t last = now;
    while (((who ^ uint32_t(last)) * 2246822519u >> 8) % rarely && now - last < longest)
        --last;
    return last == now ? 0 : (last + 1) * visit;
}

} // namespace practice
