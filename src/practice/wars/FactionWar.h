// The war of the factions: who holds the cities, the rounds, who fights where, and what the player has done in it. The
// deeds of the map, the battlefield, its events and the plunder share it:
//
//   FactionWar war(d);                        // rounds that are due have begun
//   war.own.add("morale", 5);                 // "num" (lives), "super", "morale", "hurt", "cd", "life_num", "auto" …
//   JsonObject& city = war.entered();         // the player fights there; refuses when they fight nowhere
//   war.strike(city, war.side(), 3);          // kills: the shares of the city follow
//   d.data = war.battlefield();               // the answer to "League.enterWar" and to a blow
//   d.tell("League.kill", war.kills(city));   // add "league_id" and "super" of the winner
//
// How it begins: replies/Record.factionwar.json. A round runs when somebody first looks at it, and the next one begins
// soon after. So two of them are a day of the war, which counts its hours from today() on.
#pragma once
#include "factionwar/LeagueWarData.h"
#include "practice/Deed.h"
#include <map>

namespace practice {

class FactionWar {
public:
    // Whenever somebody looks, a round runs at its hour. The end of a round finds the one that was known, or there
    // would be no next one.
    enum Moment { Looked, Ended };
    explicit FactionWar(Deed& d, Moment moment = Looked);
    Thing& own; // the whole war, and what the player has of it

    // Rounds
    static constexpr int64_t round = 20 * 60, rest = 5 * 60; // seconds
    // Settings of the design data that name the hours; a round runs at this moment.
    static std::map<std::string, std::string> settings(int64_t now);
    bool running() const;
    int64_t ends() const { return own.number("end"); } // of the present round, or of the next one
    int64_t today() const;
    boost::json::array close(); // The round ends now, and cities change hands. Returns what the report tells of them.

    // Cities
    JsonObject& cities() { return own.all["cities"].as_object(); } // by id, which stands in each city, too
    JsonObject& city(int id);                                      // refuses when nobody fights over it
    std::vector<JsonObject*> contested();
    LeagueWarData::Map shares(const JsonObject& city) const; // worked out by the client's rules
    void strike(JsonObject& city, int side, int kills);
    JsonObject kills(const JsonObject& city) const; // "defend_kill" and "attack_kill"

    // Who fights there
    int side() const { return int(own.number("league")); } // the player's
    JsonObject& entered();                                 // refuses when the player is in none
    bool inside() const { return own.number("city"); }
    void enter(int id, int side);
    void leave() { own.set("city", 0); }
    static constexpr int most = 12;                     // others on each side of a city
    JsonObject& men(const JsonObject& city);            // sides, by uid
    std::vector<std::string> people(int faction) const; // without the player
    JsonObject person(const std::string& uid) const;
    // Those whose power is nearest to the player's.
    std::vector<std::string> nearest(std::vector<std::string> all, size_t most) const;

    // Points of all others in this war, by uid.
    JsonObject& scores() { return own.all["scores"].as_object(); }
    std::vector<std::string> ranking();     // uids, the best first
    boost::json::array best(size_t number); // rows of a ranking
    int place(const std::string& uid);      // 0: not in the ranking
    JsonObject battlefield();

private:
    void attack();
    void muster(JsonObject& city);
    void gather(JsonObject& city);
    void fightOn(); // fights of the others in cities without the player
    Deed& d_;
};

} // namespace practice
