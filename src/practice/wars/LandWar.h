// The land war of the practice side. It opens a minute after somebody first looked at its entry and lasts ten minutes;
// every second one is fought against orders of other servers. The deeds of entry, field and cards share it:
//
//   LandWar war(d);                           // as it stands by now
//   JsonObject& land = war.land(id);          // refuses when nobody can fight there
//   JsonObject* mine = war.mine(land, pos);   // null: there is none
//   (*mine)["owner"] = uid;                   // the player's own "uid", too
//   war.gain(land, uid, 12);                  // what somebody has dug
//   d.data = war.tellMine(*mine);             // as the client knows a mine
//
// How it begins: replies/Record.landwar.json. Of the player's order there stand "card" {id, used, expire}, "card_logs",
// "fire_cd", "speed", "here" (the land where the player is, 0: none), and "relations" by place {id, alive}.
#pragma once
#include "practice/wars/Orders.h"

namespace practice {

class LandWar {
public:
    static constexpr int64_t countdown = 60, length = 600;
    static std::string hours(int64_t now); // for the design data: as one opens for whoever looks, it is a long evening
    explicit LandWar(Deed& d);

    Orders orders;
    JsonObject& state() { return d_.record("landwar").all; }
    int64_t number(const char* name) { return Json(state()[name]).big(); }
    int64_t opens() { return number("opens"); }
    int64_t ends() { return number("ends"); }
    bool running() { return opens() && opens() <= int64_t(d_.now()); }
    bool crossServer() { return number("wars") % 2; }
    void call();   // somebody looks at the entry: the next war comes
    void open();   // at once, for who comes early
    void settle(); // the war ends: who leads on a land has it, and the player's own place is worth a letter
    std::string rewardOf(int land); // after the last war, as the client tells it

    // A land: "id", "owner" (an order that held it before), "held" (1: settled), "limit" (1: full), "mines" and
    // "shares"
    JsonObject& land(int id);
    JsonObject& landNow(int id); // the same, also when it is settled or full
    JsonObject* mine(JsonObject& land, int pos);
    JsonObject tellMine(const JsonObject& mine);
    JsonObject tellLand(JsonObject& land); // the answer to "UnionWar.enterland"
    void gain(JsonObject& land, const std::string& uid, int minerals);

    // An order, under the names that this message has for it; both are empty when nobody is meant.
    JsonObject names(const std::string& order, const char* name, const char* shortName);
    boost::json::array holders(const char* name, const char* shortName); // of all lands, with their "id"

    // The player belongs to another order, with its lands but without a past in the war.
    static void changeSides(Deed& d);

    bool alive(Json relation); // the other order has agreed by now
    int relations();           // such ones

    // What the cards that lie on an order add for it, in hundredths. Each relation counts like one more of every kind.
    enum Boost { Digging = 1, Blows };
    int boost(const std::string& order, Boost what);

    // Who is ahead on a land: orders with "id", "gem", "score" and "percent", the first one first
    std::vector<JsonObject> ranking(JsonObject& land);
    int place(); // of the player's order, by its points on all lands
    std::string orderOf(const std::string& uid);
    int points(const std::string& uid);  // of a player, on all lands
    std::vector<std::string> fighters(); // uids of those who have any, the best one first

private:
    void layOut();
    void rewardPlace(int place); // of the player
    boost::json::array layMines(JsonObject& land);
    Deed& d_;
};

} // namespace practice
