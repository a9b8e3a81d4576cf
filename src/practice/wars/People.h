// Who takes part in the world war, and on whose side. Each belongs to an alliance (practice/wars/Alliances.h), the
// player too, unless a file says that they are alone.
//
//   People people(d);
//   const std::string ours = People::allianceName(people.allianceOf(uid));
//   if (people.friends(uid, tile.uid)) …
#pragma once
#include "practice/Deed.h"

namespace practice {

class People {
public:
    explicit People(Deed& d) : d_(d) {}
    std::vector<std::string> all();       // besides the player
    std::vector<std::string> strongest(); // also the player if they have a city; the strongest first
    std::string allianceOf(const std::string& uid);
    static std::string allianceName(const std::string& id);
    int sideOf(const std::string& uid);                             // WorldSide
    bool friends(const std::string& uid, const std::string& other); // the same person, or members of one alliance

private:
    JsonObject& state() { return d_.record("worldwar").all; }
    Deed& d_;
};

} // namespace practice
