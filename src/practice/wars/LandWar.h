// The land war of the practice side. It opens with the minute after somebody first looked at its entry and lasts ten;
// every second one is fought against orders of other servers. The deeds of entry, field and cards share it:
//
//   LandWar war(d);                           // as it stands by now
//   JsonObject& land = war.land(id);          // refuses when nobody can fight there
//   JsonObject* mine = war.mine(land, pos);   // null: there is none
//   war.take(land, *mine, uid);               // somebody digs there now, perhaps the player
//   war.gain(land, uid, 12);                  // and has dug so much
//   d.data = war.tellMine(*mine);             // in the client's form
//
// How it begins: replies/Record.landwar.json. For the player's order it has "card" {id, used, expire}, "card_logs",
// "fire_cd", "speed", "here" (the land where the player is, 0: none), and "relations" by place {id, since}.
#pragma once
#include "practice/wars/Orders.h"

namespace practice {

class LandWar {
public:
    static constexpr int64_t length = 600;
    static std::string hours(int64_t now); // for the design data: the next four, as a war opens whenever one looks
    explicit LandWar(Deed& d);

    Orders orders;
    JsonObject& state() { return d_.record("landwar").all; }
    int64_t number(const char* name) { return Json(state()[name]).big(); }
    int64_t opens() { return number("opens"); }
    int64_t ends() { return number("ends"); }
    bool running() { return opens() && opens() <= int64_t(d_.now()); }
    bool crossServer() { return number("wars") % 2; }
    void call();   // somebody has opened the entry: plans the next war
    void open();   // begins the war at once, for visitors who are early
    void settle(); // ends the war: the leading orders get their lands, and the player a letter about their place
    // Only these lands, by id, still bring the player something; 1: a reward waits. That of others comes by letter.
    void hold(JsonObject lands);
    std::string rewardOf(int land); // a reward text, for the last war

    // A land has "id", "owner" (an order that held it before), "held" (1: settled), "limit" (1: full), "mines" and
    // "shares".
    JsonObject& land(int id);
    JsonObject& landNow(int id); // the same, also when it is settled
    JsonObject* mine(JsonObject& land, int pos);
    JsonObject tellMine(const JsonObject& mine);
    JsonObject tellLand(JsonObject& land); // the answer to "UnionWar.enterland"
    void gain(JsonObject& land, const std::string& uid, int minerals);
    // Returns the new record of the mine, which goes to everybody. Nobody digs in two mines.
    JsonObject take(JsonObject& land, JsonObject& mine, const std::string& uid);
    int blow(const std::string& uid, int usual); // how much it hurts
    // A blow against the holder of a mine. True: it has driven them out.
    bool strike(JsonObject& land, JsonObject& mine, const std::string& uid, int hurt);

    // So often others have their turn on each land, whether somebody looks or not: they dig, attack and leave.
    static constexpr double beat = 2.5;

    // Two members of a message with the names of an order; both are empty when there is none.
    JsonObject names(const std::string& order, const char* name, const char* shortName);
    boost::json::array holders(const char* name, const char* shortName); // all lands, with their "id"

    // The player belongs to another order, with its lands but without a past in the war.
    static void changeSides(Deed& d);

    bool alive(Json relation);                                      // the other order has agreed by now
    bool friends(const std::string& uid, const std::string& other); // of one order, or of the player's and an ally's
    int relations();                                                // how many orders have agreed

    // What an order gains by its relations and the cards on it, in hundredths. Each relation also counts like one more
    // card of every kind that it has.
    enum Boost { Digging = 1, Blows };
    int boost(const std::string& order, Boost what);

    // The orders on a land with "id", "gem", "score" and "percent", the best first.
    std::vector<JsonObject> ranking(JsonObject& land);
    int place();                         // the place of the player's order, by its points on all lands
    int points(const std::string& uid);  // a player's, on all lands
    std::vector<std::string> fighters(); // players with points, the best first

private:
    void catchUp();                         // all turns until now
    void turn(JsonObject& land);            // one of them; who is on the land is told
    std::string somebody(JsonObject& land); // of all who fight there; empty: they dig already
    void act(JsonObject& land, JsonObject& mine);
    void dig(JsonObject& land);
    void leave(JsonObject& land, JsonObject& mine);
    void tellWhetherFull(JsonObject& land);
    void settleEarly(JsonObject& land);
    void tell(JsonObject& land, const char* command, JsonObject data);
    std::string winner(JsonObject& land); // the best order that may hold one more; empty: none
    void layOut();
    void rewardPlace(int place); // the player's
    boost::json::array layMines(JsonObject& land);
    Deed& d_;
};

} // namespace practice
