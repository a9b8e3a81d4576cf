// Loads the areas of the world war around the view; at most four are kept.
//
//   areas->ask();          // the view has moved: asks for what is missing there
//   areas->askMissing();   // it stands still: also asks for what an answer has left out
//   areas->askAnew();      // asks for everything in view again, as when alliances have changed
#pragma once
#include "core/session/Replies.h"

class WorldAreas : public BaseBehaviour {
public:
    void ask();
    void askMissing();
    void askAnew();
    void forget() { asked_.clear(); } // no area is known any more

private:
    void onLoadInfo(const Message& msg);
    Replies replies{this, {{CMD.WorldWar_load, {this, &WorldAreas::onLoadInfo}, Replies::Alive}}};
    Around<class WorldWarMap> map_{this};
    std::string asked_; // areas of the last request
};
