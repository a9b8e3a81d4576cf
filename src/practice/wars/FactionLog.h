// The log of the player's faction; each faction has its own.
//   writeInFaction(d, "[FFE9A8]" + d.role.text("role_name") + "[-]加入了阵营");
#pragma once
#include "practice/Deed.h"

namespace practice {

inline std::string factionLog(Deed& d) { // the list in the record "faction"
    return "log" + std::to_string(d.role.number("league_id"));
}

inline void writeInFaction(Deed& d, const std::string& line) { // the newest line comes first
    auto& log = d.record("faction").rows(factionLog(d));
    log.insert(log.begin(), JsonObject{{"time", "刚刚"}, {"msg", line}});
}

} // namespace practice
