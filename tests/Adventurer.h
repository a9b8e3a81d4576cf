// Somebody who plays by sending requests: claims, feeds, fills free places, and follows the road.
//
//   Practice practice({.designData = besideProgram("assets/cache"), .chance = 3});
//   Adventurer player(practice);
//   player.useAll();
//   EXPECT_TRUE(player.meet(1, 10));
#pragma once
#include "Visitor.h"

class Practice;

class Adventurer {
public:
    explicit Adventurer(Practice& practice, int server = 10);
    void enter(Practice& practice); // comes back; the program may have been closed meanwhile
    void pass(double seconds);
    JsonValue ask(const std::string& command, const JsonObject& request = {});
    bool can(const std::string& command, const JsonObject& request = {}); // sends it; false: it was refused

    JsonValue role;
    int level() const { return Json(role)["level"].number(); }
    int places() const { return Json(role)["fight_max"].number(); }
    int64_t power(); // of the formation
    Json heroes();   // valid until the next call
    Json items();

    void fillPlaces();             // with all heroes available
    void useAll(bool eats = true); // claims quests, opens gifts, adds heroes, and feeds all of them
    void pickUp();                 // what lies on the road
    void gather(int untilLevel);   // collects experience there
    // Waits until the event can be opened and completes it. True: it is completed.
    bool meet(int index, int seconds);

private:
    Practice* practice_ = nullptr;
    int server_;
    std::unique_ptr<Visitor> line_;
    JsonValue heroes_, items_, quests_;
};
