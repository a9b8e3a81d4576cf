// The player's faction: its king, who can only be that of the first one, the posts of its members, and its chronicle;
// each faction has its own. Also the gift of a grade of glory.
//   writeInFaction(d, d.role.text("role_name"), "加入了阵营"); // who did what
#pragma once
#include "practice/Deed.h"

namespace practice {

inline bool isKing(Deed& d) { return d.record("faction").number("king") && d.role.number("league_id") == 1; }

// What somebody is in their faction: the king gives posts, and until then their card tells.
inline int postOf(Deed& d, const std::string& uid) {
    if (uid == d.role.text("uid")) return int(isKing(d));
    const Json given = d.record("faction")["posts"][uid]["pos"];
    return given ? given.number() : int(d.card(uid).number("post"));
}

// The player belongs to it now. Its members have climbed as high in their tower as those of the one before.
inline void enterFaction(Deed& d, int id) {
    Thing& tower = d.record("goddess");
    d.role.set("league_id", id);
    d.record("chat").set("list2", boost::json::array()); // the player has not heard anything there yet
    if (const Json best = tower["killers"][std::to_string(id)]) tower.set("killer", best.value());
}

inline std::string factionLog(Deed& d) { // the list in the record "faction"
    return "log" + std::to_string(d.role.number("league_id"));
}

inline void writeInFaction(Deed& d, const std::string& who, const std::string& did) { // the newest line comes first
    constexpr size_t kept = 50;
    auto& log = d.record("faction").rows(factionLog(d));
    log.insert(log.begin(), JsonObject{{"at", int64_t(d.now())}, {"msg", "[b]" + who + "[/b]" + did}});
    if (log.size() > kept) log.resize(kept);
}

// What the player's grade of glory brings every day.
inline std::string giftOfGlory(Deed& d) {
    const int64_t grade = d.role.number("glory_level"), medals = 25 + 5 * grade, coins = 5000 * (grade + 1);
    return "2:league_medal:" + std::to_string(medals) + ";2:coin:" + std::to_string(coins) +
           ";3:food_3:" + std::to_string(1 + grade / 6);
}

} // namespace practice
