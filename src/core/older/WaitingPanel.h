// The queue before a full server. No server has one at present.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"

struct ServerState {
    int ok = 0;  // 1: the player may enter
    int val = 0; // place in the queue; below 0: not known yet, ask again
};
BOOST_DESCRIBE_STRUCT(ServerState, (), (ok, val))

class WaitingPanel : public BaseBehaviour {
public:
    Field<Label> numTxt{this, "numTxt"}, stateTxt{this, "stateTxt"};
    void show(int val);

private:
    void showDots();
    int getCount = 0;
};
