// How strong the player is: the sum of what the heroes of the formation, their equipment, the collection book and the
// goddesses bring. Each deed ends with it, so none has to count what it adds. What holds for all of them counts in this
// power alone: attack, health and the like are a hero's own.
#pragma once
#include "practice/Deed.h"

namespace practice {

// The lists, records and members of the role from which it follows: a deed that has touched none of them leaves it.
inline constexpr const char* strengthening[] = {"RoleHero.getHeros", "WorldWar.getRuneList", "teams", "collect",
    "goddess", "league_id", "mastery", "treasures", "stones", "glory_level"};

struct Strength {
    int64_t heroes = 0, equipment = 0, book = 0, goddesses = 0;
    int64_t all() const { return heroes + equipment + book + goddesses; }
};
Strength strengthOf(Deed& d); // also sets what each hero and each weapon type is worth by now

} // namespace practice
