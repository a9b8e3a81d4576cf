// What the player has researched for the world war, and what comes of it:
//
//   Research research(d);
//   room += research.sum(ScienceType::Stores);                 // all sciences with this effect
//   power += power * research.sum(ScienceType::Weapon, "4") / 100; // for knights: values "4:6"
//
// How it begins: replies/WorldWar.tech.json.
#pragma once
#include "practice/Deed.h"
#include "worldwar/economy/Science.h"

namespace practice {

class Research {
public:
    explicit Research(Deed& d);
    int64_t sum(int type, std::string_view of = "") const;
    int level(int science) const { return rules.HandleFormation(science).level(); }
    Sciences::Known known;
    Sciences rules;
};

} // namespace practice
