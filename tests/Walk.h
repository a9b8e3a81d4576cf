// The whole client against the practice side, for tests (practice/Guide.h tells how it goes on).
//   Walk walk;
//   walk.enter(9);                 // the town, with the grown role of server 9
//   Node* page = walk.open("Bag"); // by the names that "./run --open ?" tells
//   walk.home();
#pragma once
#include "core/models/DataManager.h"
#include "game/Panels.h"
#include "practice/Guide.h"
#include "practice/Practice.h"

struct BothSides {
    Practice practice;
    Process process;
};

struct Walk : BothSides, Guide, Services {
    explicit Walk(PracticeOptions options = {}, ProcessOptions window = {});
    void restart(); // the client's program

    bool arrives(); // in the town, wherever it is; false: the way is blocked
    bool inTown();
    void enter(int server);
    using Guide::open;
    Node* open(std::string_view panel);
    void home();                      // closes what was opened since
    std::vector<std::string> asked(); // "Role.logins#2" is the second one

private:
    void start();
    void goOn();                  // presses the next button on the way to the town
    std::vector<Ref<Node>> town_; // its pages
};
