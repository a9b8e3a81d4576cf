// A player who looks on sees a war go on: at that moment the server answers the command once more, by itself. It does
// so ten times, if each answer asks for it anew; after that perhaps nobody looks on.
//
//   goOnAt(d, own(d), "UnionRace.getinfo", start + roundTime);
#pragma once
#include "practice/Deed.h"

namespace practice {

inline void goOnAt(Deed& d, Thing& record, const std::string& command, int64_t moment) {
    constexpr int often = 10;
    const Json again = d.request["again"];
    const int left = again ? again.number() : often;
    const std::string told = "told " + command;
    if (!left || moment <= int64_t(d.now()) || record.number(told) == moment) return;
    record.set(told, moment);
    constexpr double late = .5; // the clock counts whole seconds
    d.after(double(moment) - d.now() + late, command, {{"again", left - 1}});
}

} // namespace practice
