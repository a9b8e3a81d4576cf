// The track: stepping stones for the next seven cells, each with the likeness of what waits there, and the leader on
// the first one. When the party moves, the stones pass under the leader, and what the party comes to runs up to it.
//
//   events->show();                                    // where the model says the party stands
//   events->moveEvent(point, {this, &Panel::arrive});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

struct dungeon_event;

// How the thing on a cell looks when one stands before it: a picture or a figure, or nothing. The board and the
// automatic run show it where the card lies.
struct EventSign {
    std::string sprite, model;
    static EventSign of(const dungeon_event& event);
    static std::string small(const dungeon_event& event); // above what it has brought
};

class EventCard : public BaseBehaviour {
public:
    Field<Sprite> eventSign{this, "eventSign", Hidden};
    Field<BaseAvatar> eventAvatar{this, "eventAvatar", Hidden};
    void enter(const dungeon_event& event, Handler<> there = {}); // runs up to the party
    void leave();

private:
    static constexpr float from = 420, to = 150, runs = .4f; // on the road
};

class TrackCell : public BaseBehaviour {
public:
    Field<Sprite> step{this, "step"};               // what one steps on
    Field<Sprite> special{this, "special", Hidden}; // its colour says what kind of thing waits
    Field<Sprite> stone{this, "stone", Hidden}, specialIcon{this, "specialIcon", Hidden};
    Field<Animation> likeness{this, "likeness", Hidden}; // of who waits there
    Field<Sprite> barricade{this, "barricade", Hidden};
    void show(const dungeon_event& event, int cell, bool barred);
    void clear(); // the party stands on it
};

class MiniMap : public BaseBehaviour {
public:
    Field<Node> track{this, "track"};
    Field<Sprite> light{this, "light", Hidden}; // on the stone that the die has chosen
    Field<BaseAvatar> showAvatar{this, "showAvatar"};
    Field<Moves> hops{this, "showAvatar"};
    void show();
    void moveEvent(int count, Handler<> callback);
    void stop(); // wherever it is
    static constexpr int seen = 7;
    static constexpr float gap = 85, stride = .3f;

private:
    void add(int cell);
    void arrive(int count);
    void hop(int stones);
    std::vector<Ref<TrackCell>> eventList_;
    Template<TrackCell> cell_{"Event"};
    Handler<> callback_;
};
