// The player's army in the world war: heroes who lead soldiers, five to a troop. Their strength is worked out here, for
// the word before a march and for its end alike:
//
//   Troops troops(d, world);
//   auto guard = troops.guard(tile, troops.distance(from, tile.pos));
//   if (guard.power <= troops.power(1)) …                 // troop 1 takes the tile
//
// How it begins: replies/Record.army.json. A hero there has a "troop", a place in it ("pos"), soldiers ("num") and
// "stamina"; missing members are those of somebody new.
#pragma once
#include "practice/wars/WorldMap.h"
#include "worldwar/army/WorldWarArmyData.h"

namespace practice {

class Troops {
public:
    static constexpr int places = 5;
    static constexpr int kept = 200;       // soldiers who cost nothing, and stay with a hero outside the army
    static constexpr int fortressMost = 5; // fortresses of one player
    Troops(Deed& d, WorldMap& world) : d_(d), world_(world) {}

    std::vector<int> all(); // the troops that the player has by now
    int open(int troop);    // its open places: as many as at first, and more by research
    bool known(int troop) { return open(troop) > 0; }
    std::map<int, int> heroes(int troop); // by place
    JsonObject& hero(int pid);
    bool leads(int pid); // the player has this hero, who can lead soldiers
    int room(int pid);   // limit of soldiers
    int stamina(int pid);
    void tire(int troop, int cost);

    void muster();          // a new city: the best heroes line up, and their first soldiers come quickly
    int64_t hurry();        // percent of time that conscription saves
    void drafted(int num);  // call this after soldiers were conscripted
    int reserve();          // prepared soldiers by now: some come every minute, and the wounded return
    int reserveMost();      // limit of the reserve
    void reserve(int num);  // changes it
    int licences();         // by now; farming and fortresses cost some
    void licences(int num); // changes them

    std::string cost(int pid, int num);   // of a hero's new soldiers
    std::string refund(int pid, int num); // most of that comes back for dismissed ones
    std::string refund(int pid);          // the same for all whom a hero leads, when the hero leaves the player

    int64_t power(int troop);
    int soldiers(int troop), speed(int troop);
    int leader(int troop) { return heroes(troop).empty() ? 0 : heroes(troop).begin()->second; }
    bool away(int troop);                               // not in the main city
    using State = WorldWarArmyData::WarListInfo::State; // what it does there
    using enum WorldWarArmyData::WarListInfo::State;
    Thing& out(int troop);       // It is away, or sets out now. "gone": it is back home.
    WorldPos standOf(int troop); // where its next march would begin

    struct Guard {
        int64_t power = 0;
        int teams = 0, soldiers = 0;
        int worn = 0; // percent of the first team that fell in earlier fights
        int inTeam() const { return int(soldiers * int64_t(100) / std::max(1, teams * 100 - worn)); } // a whole one
    };
    Guard guard(const WorldMap::Tile& tile, float distance); // an enemy from afar finds them prepared
    // What is this strong on the newest server; where the roles are grown, others are half as strong again.
    int64_t ofOthers(int64_t power) const;
    float distance(WorldPos from, WorldPos to);
    int seconds(int troop, WorldPos from, WorldPos to, bool intoFortress = false);
    // The fallen are gone. Returns what became of each hero's soldiers.
    boost::json::array fight(int troop, const Guard& guard);
    std::string yield(const WorldMap::Tile& tile); // a reward text for farming there once; empty: nothing grows

    JsonObject tell();
    boost::json::array fortresses(); // the player's
    JsonObject tellTroop(int troop);
    JsonObject tellHero(int pid);
    boost::json::array tellHeroes(int troop);
    JsonObject& state() { return d_.record("army").all; }

private:
    void begin();           // when troops are first told: lets the soldiers of the file arrive
    int usualRoom(int pid); // without research
    int64_t power(const JsonObject& hero, int pid);
    Deed& d_;
    WorldMap& world_;
};

} // namespace practice
