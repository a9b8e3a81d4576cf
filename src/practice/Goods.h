// How strong a hero or a piece of equipment is. The rules are ours, as simple as they can be.
#pragma once
#include "practice/Owned.h"

class CacheData;
struct hero_info;

namespace practice {

// Made of what is known; all else follows. Of a hero that are "sysid", "level", "wake_level" and the like, of equipment
// "sysid", "level", and what chance has added.
Thing newHero(CacheData& design, const JsonObject& known);
Thing newItem(CacheData& design, const JsonObject& known);
// Sets all numbers that follow from what the hero has reached: level, evolution, stars, skills and the own weapon.
// "sockets": the stones that wait there, as the record "stones" has them.
void measure(CacheData& design, Thing& hero, Json sockets = {});
bool learn(CacheData& design, Thing& hero, int64_t exp);  // true: the hero has reached a new level
int gradeAt(CacheData& design, int64_t level);            // the best equipment that can be worn at this level
bool isSingle(CacheData& design, std::string_view sysid); // equipment and hero cards: each is an item of its own
// True if the hero may turn up in summoning, at the market and with scouts.
bool canBeMet(CacheData& design, const Thing& role, const hero_info& hero);
int openPlaces(CacheData& design, int level); // places of the formation; 0: the design data don't tell

} // namespace practice
