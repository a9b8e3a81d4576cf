// Who marches on the map of the world war, what the player's troops do there, and how places fall. Their deeds and
// those of the neighbours share it:
//
//   Campaign war(d);
//   Thing& troop = war.troops.out(2);
//   war.leave(troop);                              // whatever it does there ends
//   war.goHome(troop);                             // it arrives by itself
//   if (war.storm(tile, uid, power)) …             // the building has no guards left
#pragma once
#include "practice/wars/Troops.h"

namespace practice {

class Campaign {
public:
    explicit Campaign(Deed& d) : d(d), me(d.role.text("uid")), world(d), troops(d, world) {}
    Deed& d;
    const std::string me; // the player's uid
    WorldMap world;
    Troops troops;

    static constexpr double fight = 12, beat = 6;            // seconds; with each beat somebody else may act
    static constexpr const char* finish = "WorldWar.finish"; // something that the player has begun comes to its end
    static constexpr const char* update = "WorldWar.update"; // somebody else does something

    void watch(); // the player looks at the map: for a while others act
    int64_t now() const { return int64_t(d.now()); }
    WorldPos asked() const { return {d.request["x"].number(), d.request["y"].number()}; }
    static WorldPos posOf(const Thing& troop) { return {int(troop.number("x")), int(troop.number("y"))}; }
    using enum WorldWarData::Notice;
    using enum WorldWarArmyData::News;
    void notify(WorldWarData::Notice type, WorldPos pos, JsonObject more = {});

    enum Goal { Attack = 1, Farm = 6, MoveIn = 10, Hold = 16, Home = 0 }; // why somebody marches
    struct March {
        WorldPos from, to;
        std::string uid;
        int goal = Attack, troop = 0; // troop: the player's; 0: somebody else's
        double seconds = 0;           // 0: the distance decides
    };
    int march(const March& march); // is told; returns its id
    JsonObject* marchOf(int id);   // null: it has ended
    void endMarch(int id);

    using enum WorldWarArmyData::WarListInfo::State;
    static void set(Thing& troop, Troops::State state, int64_t end);
    void hold(WorldPos pos, bool comes); // a troop stands guard there, or does so no longer
    void farm(Thing& troop, int task);
    void leave(Thing& troop);
    void goHome(Thing& troop);
    void withdraw(); // some land was lost: troops go home from where neither the player nor an ally holds it
    // This hero leaves the player, who keeps their runes. A troop without another one is home at once.
    void dismiss(int pid);

    // The teams that guard a building fall one after the other, and one army is seldom enough. True: none is left.
    bool storm(const WorldMap::Tile& tile, const std::string& uid, int64_t power, float far = 0);
    static int beatenBy(int64_t power, const Troops::Guard& guard); // how many of its teams
    static int fallenBy(int64_t power, const Troops::Guard& guard); // how many of its soldiers
    // The next team holds: how many percent of it have fallen by then. Whoever comes after this army meets the others.
    static int wornBy(int64_t power, const Troops::Guard& guard);
    // A city falls with the second victory at its walls; its owner builds it anew somewhere else. Returns how much of
    // the walls still stands.
    int breach(const WorldMap::Tile& tile);
    void moveCity(WorldPos from, WorldPos to, const std::string& uid);
};

} // namespace practice
