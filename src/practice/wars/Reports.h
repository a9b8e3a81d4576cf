// The battle reports of the world war on the practice side. A report remembers who fought for what and with how many
// soldiers; faces, names and all that a client is told of it are worked out when somebody asks, always the same way.
//
//   Reports(d, world, troops).won(tile, troop, guard, loot);     // after a fight of one of the player's troops
//   d.data = Reports(d, world, troops).tell(id);
//
// How it begins: replies/Record.reports.json. There "who" is the player if nobody is named, "foe" is who stood against
// them (empty: guards), and "own" and "their" are the soldiers before and after each fight.
#pragma once
#include "practice/wars/Troops.h"

namespace practice {

class Reports {
public:
    Reports(Deed& d, WorldMap& world, Troops& troops) : d_(d), world_(world), troops_(troops) {}

    struct Battle {
        WorldMap::Tile tile;
        int troop = 0; // of the player's; 0: none of their heroes was there
        bool attacks = true, won = false;
        std::string foe;             // uid; empty: guards
        int teams = 1, soldiers = 0; // on the other side
        boost::json::array heroes;   // what became of the player's soldiers, as Troops::fight tells it
        std::string loot;
        int walls = 0; // that still stand: the place was not taken
    };
    void add(const Battle& battle);
    static int64_t exploit(Deed& d); // of the player, in all fights

    boost::json::array list();
    JsonObject tell(int id); // also of somebody else's, which a link leads to
    void replay(const std::string& combat);

private:
    struct Hero {
        int sysid = 0, level = 1, quality = 1, weapon = 1;
        std::string name, model;
        int num = 0, alive = 0, wounded = 0;
        bool risen = false; // to a new level, by this fight
    };
    struct Side {
        std::string uid, name, alliance;
        int quality = 1;
        std::vector<Hero> heroes;
        Army army;
        int sum(int Hero::*what) const;
    };
    Json find(int id);
    Side player(Json report, Json fight);
    Side other(const std::string& uid, Json soldiers, unsigned seed);
    void share(Side& side, Json soldiers, unsigned seed) const;
    std::pair<Side, Side> sides(Json report, Json fight); // the attacker first
    JsonObject head(Json report);
    static JsonObject base(const Side& side);
    static JsonObject whole(const Side& side);
    Deed& d_;
    WorldMap& world_;
    Troops& troops_;
};

} // namespace practice
