// The war of the factions: whose the cities are, the rounds, who fights where, and what the player has done in it. The
// deeds of the map, the battlefield, its events and the plunder share it:
//
//   FactionWar war(d);                        // rounds that are due have begun
//   war.own.add("morale", 5);                 // "num" (lives), "super", "morale", "hurt", "cd", "life_num", "auto" …
//   JsonObject& city = war.entered();         // in which the player fights; refuses when in none
//   war.strike(city, war.side(), 3);          // kills: the shares of the city follow
//   d.data = war.battlefield();               // as "League.enterWar" and the answers to a blow tell it
//   d.tell("League.kill", war.kills(city));   // with "league_id" and "super" of who struck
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
    explicit FactionWar(Deed& d);
    Thing& own; // all of it, with what the player has

    // Rounds
    static constexpr int64_t round = 20 * 60, rest = 5 * 60; // seconds
    // Settings of the design data that name the hours, with a round that runs now.
    static std::map<std::string, std::string> settings(int64_t now);
    bool running() const;
    int64_t ends() const { return own.number("end"); } // the round that runs, or the next one
    int64_t today() const;
    boost::json::array close(); // the round ends now, and cities change hands: what the report tells of them

    // Cities
    JsonObject& cities() { return own.all["cities"].as_object(); } // by id, which each knows, too
    JsonObject& city(int id);                                      // refuses when nobody fights over it
    std::vector<JsonObject*> contested();
    LeagueWarData::Map shares(const JsonObject& city) const; // as the client works them out
    void strike(JsonObject& city, int side, int kills);
    JsonObject kills(const JsonObject& city) const; // "defend_kill" and "attack_kill"

    // Who fights there
    int side() const { return int(own.number("league")); } // of the player
    JsonObject& entered();                                 // refuses when the player is in none
    bool inside() const { return own.number("city"); }
    void enter(int id, int side);
    void leave() { own.set("city", 0); }
    static constexpr int most = 12;                     // others on each side of a city
    JsonObject& men(const JsonObject& city);            // their sides, by uid
    std::vector<std::string> people(int faction) const; // all but the player
    JsonObject person(const std::string& uid) const;
    std::vector<std::string> nearest(std::vector<std::string> all, size_t most) const; // in power to the player

    // Points of everybody in this war, by uid
    JsonObject& scores() { return own.all["scores"].as_object(); }
    std::vector<std::string> ranking();     // who has most comes first
    boost::json::array best(size_t number); // the first of them, as rankings list them
    int place(const std::string& uid);      // in the ranking; 0: not there
    JsonObject battlefield();

private:
    void attack();
    void muster(JsonObject& city);
    void gather(JsonObject& city);
    void fightOn(); // in the cities where the player is not
    Deed& d_;
};

} // namespace practice
