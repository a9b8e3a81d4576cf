// The alliances of the world war. Who belongs to one is told by People::allianceOf; the record holds what each
// one is like, and what the player has asked of them:
//
//   Alliances alliances(d, world);
//   alliances.level("w2"), alliances.postOf(uid)         // 1 leads, 3 is a plain member; 0: belongs to none
//   for (auto& uid : alliances.members("w1")) …          // the leader comes first
//   for (auto* city : alliances.cities("w1")) …
//
// How they are at first: replies/Record.alliance.json.
#pragma once
#include "practice/wars/WorldMap.h"

struct wow_alliance_building_info;

namespace practice {

class Alliances {
public:
    Alliances(Deed& d, WorldMap& world) : d_(d), world_(world) {}
    JsonObject& state() { return d_.record("alliance").all; }
    JsonObject& all() { return state()["all"].as_object(); }
    JsonObject& of(const std::string& id); // refuses when there is none
    std::vector<std::string> ids();        // of all alliances; a copy, as the record may change meanwhile
    std::string ownId() { return world_.people.allianceOf(d_.role.text("uid")); }

    int level(const std::string& id);
    int room(const std::string& id); // limit of members
    int plus(const std::string& id); // percent that its members harvest more
    std::vector<std::string> members(const std::string& id);
    std::vector<const wow_alliance_building_info*> cities(const std::string& id);
    int postOf(const std::string& uid);
    void appoint(const std::string& uid, int post);

    void add(const std::string& uid, const std::string& id); // the player can be one, too
    void remove(const std::string& uid);                     // if the leader leaves, another member takes the post

    // Told to the client.
    JsonObject card(const std::string& id);  // "WorldWar.alliance"
    JsonObject entry(const std::string& id); // a line of the list of alliances
    boost::json::array tellMembers(const std::string& id);
    boost::json::array tellCities(const std::string& id);

private:
    void win(const std::string& id);
    void relieveGuards(); // no other player stands guard for a stranger
    Deed& d_;
    WorldMap& world_;
};

} // namespace practice
