// What waits before the heroes: the next event of their site or, after the last one, the way to the next site. A button
// leads there, and says how long it takes until the next event.
#pragma once
#include "adventure/AdventureData.h"
#include "pieces/people/BaseAvatar.h"

class RoadGoal : public BaseBehaviour {
public:
    Field<Sprite> nextRays{this, "nextRays", Hidden}, nextThing{this, "nextThing", Hidden};
    Field<BaseAvatar> next{this, "next", Hidden};
    Field<Sprite> eventSp{this, "eventBtn"};
    Field<Button> eventBtn{this, "eventBtn"};
    Field<Label> eventSign{this, "eventBtn/eventSign", Hidden}, eventCDTxt{this, "eventCDTxt"};
    Field<Sprite> arrow{this, "arrow", Hidden}; // tutorial: points to an event that can be opened
    Field<Node> enterNew{this, "enterNew"};     // leads to the next site, too

    void show(const AdventureData::Way& way);
    void shine(bool on); // draws the eye to what is open
    bool open() const { return goal_.kind && !goal_.level; }
    std::string who() const; // model of the figure that waits; empty: nobody does
    void onCreate() override;
    void onEnable() override;

private:
    struct Goal {
        enum Kind { None, Event, NextSite } kind = None;
        int id = 0;    // a row of main_event, or of main for the next site
        int level = 0; // that the player still lacks for the next site
        bool operator==(const Goal&) const = default;
    };
    static Goal goalOf(const AdventureData::Way& way);
    const main_event* event() const;
    void draw();
    void go();
    void meet(const main_event& event);
    enum { Fight = 1, Talk, Gift, Chest }; // types of a main_event
    Goal goal_;
};
