// The battle reports of the world war. The record keeps who fought for what and with how many soldiers; faces, names
// and all else that a client is told are worked out when somebody asks, always the same way.
//
//   Reports(d, world, troops).add({.tile = tile, .troop = troop, .won = true});   // after a fight
//   d.data = Reports(d, world, troops).tell(id);
//
// How it begins: replies/Record.reports.json. "who": one side, the player if nobody is named. "foe": the other one;
// empty: guards. "own" and "their": their soldiers before and after each fight.
#pragma once
#include "practice/wars/Troops.h"
#include <span>

namespace practice {

class Reports {
public:
    Reports(Deed& d, WorldMap& world, Troops& troops) : d_(d), world_(world), troops_(troops) {}

    struct Battle {
        WorldMap::Tile tile;
        int troop = 0; // the player's; 0: none of their heroes was there
        bool attacks = true, won = false;
        std::string foe;             // uid; empty: guards
        int teams = 1, soldiers = 0; // the other side's
        int worn = 0;                // soldiers whom the first team had lost before
        int left = 0;                // soldiers after the last fight
        boost::json::array heroes;   // Troops::fight tells them: what became of the player's soldiers
        std::string loot;
        int walls = 0;                  // what still stands of them: the place was not taken
        bool limited = false;           // nor was it, as the player has no room for more land
        int64_t power = 0, against = 0; // of the player's side, and of the other one
    };
    void add(const Battle& battle);
    static int64_t exploit(Deed& d, int64_t since = 0); // the player's, in all fights or in the latest ones

    boost::json::array list();
    JsonObject tell(int id); // a link can lead to somebody else's
    void replay(const std::string& combat);

private:
    struct Hero {
        int sysid = 0, level = 1, quality = 1, weapon = 1;
        std::string name, model;
        int num = 0, alive = 0, wounded = 0;
        bool risen = false; // has reached a new level in this fight
    };
    struct Side {
        std::string uid, name, alliance;
        int quality = 1;
        int left = 0;       // soldiers after the fight
        bool known = false; // also those of each hero
        std::vector<Hero> heroes;
        Army army;
        int sum(int Hero::* what) const;
        void fall(std::span<const double> standing); // shares out who is left; standing: the part of each hero that is
    };
    struct Fought { // the numbers of a report and its replay are of the same fight
        Side own, other;
        JsonObject replay;
    };
    Json find(int id);
    std::string allianceOf(const std::string& uid) const; // its name
    Side player(Json report, Json fight);
    Side other(const std::string& uid, Json soldiers, unsigned seed);
    static void share(Side& side, Json soldiers, unsigned seed);
    static void arm(Side& guards);                        // makes soldiers of them
    std::pair<Side, Side> sides(Json report, Json fight); // the player's, or that of whoever is named, comes first
    Fought fought(Json report, size_t fight);
    JsonObject head(Json report);
    static JsonObject base(const Side& side);
    static JsonObject whole(const Side& side);
    Deed& d_;
    WorldMap& world_;
    Troops& troops_;
};

} // namespace practice
