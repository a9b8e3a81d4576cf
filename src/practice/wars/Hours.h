// A player who looks on sees a war go on: at that moment the server answers the command once more, by itself. It does
// so ten times, if each answer asks for it anew; after that perhaps nobody looks on.
//
//   goOnAt(d, "UnionRace.getinfo", start + roundTime);
#pragma once
#include "practice/Deed.h"

namespace practice {

inline void goOnAt(Deed& d, const std::string& command, int64_t moment) {
    constexpr int often = 10;
    constexpr double late = .5; // the clock counts whole seconds
    const int64_t left = moment - int64_t(d.now());
    if (left > 0 && d.request["again"].number() < often) d.goOn(double(left) + late, command);
}

} // namespace practice
