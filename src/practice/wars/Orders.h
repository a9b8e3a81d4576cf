// The orders of knights on a server, with their members. The deeds of the order, of its home and of its wars share
// them:
//
//   Orders orders(d);
//   JsonObject& own = orders.own();                       // refuses when the player is in none
//   d.data["list"] = orders.members(own);                 // as the client's lists want them
//   orders.add(own, uid);                                 // refuses when it is full
//
// What they are like at first: replies/Record.knights.json. Members stand in the record as {"uid": "101544", "pos": 2,
// "total": 11540, "daily": 360, "seen": 1790000000}.
#pragma once
#include "practice/Deed.h"

struct union_position;

namespace practice {

class Orders {
public:
    explicit Orders(Deed& d);

    JsonObject& all();                        // by id
    JsonObject& of(const std::string& id);    // refuses when it is gone
    JsonObject& own() { return of(ownId()); } // refuses as well
    std::string ownId() const { return d_.role.text("union_id"); }
    std::string idOf(const std::string& uid);                // the order of this player; empty: none
    std::string nameOf(const std::string& uid);              // its name
    std::vector<std::string> best();                         // ids, the strongest first
    JsonObject& state() { return d_.record("knights").all; } // the player's "applicants", "invites" … are there, too

    // Members. Changes for the player are sent with the answer.
    JsonObject* member(JsonObject& order, const std::string& uid); // null: is none
    void add(JsonObject& order, const std::string& uid, int pos = 4);
    void remove(JsonObject& order, const std::string& uid); // somebody follows a leader
    void appoint(JsonObject& order, const std::string& uid, int pos);
    bool may(int union_position::* right); // what the player's post allows: &union_position::if_can_pass …
    void gain(JsonObject& order, const std::string& uid, int points, int exp); // a donation brings both

    // Told to the client.
    JsonObject person(const JsonObject& member); // a row of a list of members
    boost::json::array members(JsonObject& order);
    JsonObject card(JsonObject& order);  // "Union.getinfo", "Union.view"
    JsonObject entry(JsonObject& order); // a line of a list of orders
    int most(const JsonObject& order);   // how many members there can be
    bool isFull(const JsonObject& order);

private:
    void tellPost(const std::string& uid, int pos);
    Deed& d_;
};

} // namespace practice
