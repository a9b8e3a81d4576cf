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
void lookAhead(CacheData& design, Thing& hero); // what the next level and the next evolution would bring
hero_level_bonus levelBonus(CacheData& design, const Things& heroes);    // so many heroes of a level strengthen all
bool learn(CacheData& design, Things& heroes, Thing& hero, int64_t exp); // true: that brings a new level
void strengthenAll(CacheData& design, Things& heroes);                   // by that; when one of them has grown
Thing newItem(CacheData& design, const std::string& sysid);              // of equipment with its values
bool canBeMet(const hero_info& hero);                                    // in summoning, by scouts and at the market
int openPlaces(CacheData& design, int level); // of the formation; 0: the design data do not tell

} // namespace practice
