// What the heroes earn on the road. It gathers on the heap and in the bar below; a tap picks it up, and it pours into
// the bar and to the numbers of the town.
#pragma once
#include "adventure/road/RoadChat.h"
#include "adventure/road/RoadDrops.h"
#include "adventure/road/RoadEarnings.h"
#include "adventure/road/RoadExp.h"
#include "adventure/road/RoadGoal.h"
#include "core/session/Replies.h"

class RoadLoot : public BaseBehaviour {
public:
    Field<RoadDrops> screenEvents{this, "screenEvents"};
    Field<RoadExp> expBar{this, "expBar"};
    Field<RoadChat> chat{this, "chat"};
    Field<RoadGoal> goal{this, ""};
    Handler<> settled; // what was asked for has arrived, or lies there still

    void show(const ::main& site); // how much has gathered by now
    void pickUp();
    void onCreate() override;
    void onDisable() override;

private:
    void onAsked(bool asked);
    void onUpdateBack(const Message& msg);
    void pour(const Message& msg);
    void endPour();
    Replies replies{this, {{CMD.RoleExplore_update, {this, &RoadLoot::onUpdateBack}, Replies::Alive}}};
    RoadEarnings earnings_;
    bool pours_ = false;
};
