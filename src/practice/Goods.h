// How strong a hero or a piece of equipment is. The rules are ours, as simple as they can be, and fit the numbers in
// the reply files.
#pragma once
#include "practice/Owned.h"

class CacheData;
struct hero_info;
struct hero_level_bonus;

namespace practice {

Thing newHero(CacheData& design, int sysid);
void raise(Thing& hero, int level);
void lookAhead(CacheData& design, Thing& hero);          // sets what the next level and the next evolution would bring
bool learn(CacheData& design, Thing& hero, int64_t exp); // true: the hero has reached a new level
hero_level_bonus levelBonus(CacheData& design, const Things& heroes); // the bonus for enough heroes of a level
void strengthenAll(CacheData& design, Things& heroes);      // gives them levelBonus(), as each deed does at its end
Thing newItem(CacheData& design, const std::string& sysid); // equipment gets its values
int gradeAt(CacheData& design, int64_t level);              // the best equipment that can be worn at this level
bool isSingle(CacheData& design, std::string_view sysid);   // equipment and hero cards: each is an item of its own
// True if the hero may turn up in summoning, at the market and with scouts.
bool canBeMet(CacheData& design, const Thing& role, const hero_info& hero);
int openPlaces(CacheData& design, int level); // places of the formation; 0: the design data don't tell

} // namespace practice
