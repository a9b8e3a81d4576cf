// The whole client against the practice side. What is asked for is answered before the next frame, and sixty frames are
// a second for both sides, so that the same happens each time, however busy the machine is.
//   Walk walk;
//   walk.enter(9);                      // the town, with the grown role of server 9
//   Node* page = walk.open("BagPanel"); // by the names of core/panels/PanelList.h
//   walk.home();
#pragma once
#include "core/models/DataManager.h"
#include "engine/Process.h"
#include "game/Panels.h"
#include "practice/Practice.h"

struct Walk : Services {
    Practice practice;
    Process process;
    explicit Walk(PracticeOptions options = {}, ProcessOptions window = {});
    virtual ~Walk() = default;
    virtual void frame();
    void frames(int count);
    void rest(double seconds = .2);
    void pass(double seconds); // at once
    void restart();            // of the client

    bool arrives(); // in the town, wherever it is; false: the way is blocked
    bool inTown();
    void enter(int server);
    Node* open(std::string_view panel); // null: it did not come
    Node* page(std::string_view kind);  // null: it is not shown
    void home();                        // closes what was opened since
    std::vector<std::string> asked();   // "Role.logins#2" is the second one

private:
    void begin();
    void press(); // the next button on the way to the town
    double clock_;
    int frames_ = 0;
    std::vector<Ref<Node>> town_; // its pages
};
