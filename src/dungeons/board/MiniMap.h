// The track of the dice board: stepping stones for the next seven cells, each with a picture of what is there, and the
// lead figure on the first one. When the party moves, the stones slide below the figure, and what is on the last cell
// comes to meet it.
//
//   events->show();                                    // draws the track at the position in MysteryData
//   events->moveEvent(point, {this, &Panel::arrive});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"

struct dungeon_event;

// The picture or figure that stands for a cell's event, or neither. The board shows it when the party gets there, and
// so does the automatic run.
struct EventSign {
    std::string sprite, model;
    static EventSign of(const dungeon_event& event);
    static std::string small(const dungeon_event& event); // a small picture, shown above what the event has brought
};

class EventCard : public BaseBehaviour {
public:
    Field<Sprite> eventSign{this, "eventSign", Hidden};
    Field<BaseAvatar> eventAvatar{this, "eventAvatar", Hidden};
    void enter(const dungeon_event& event, Handler<> there = {}); // runs to the party; there: called on arrival
    void leave();

private:
    static constexpr float from = 420, to = 150, runs = .4f; // x coordinates, and seconds
};

class TrackCell : public BaseBehaviour {
public:
    Field<Sprite> step{this, "step"};               // the stepping stone
    Field<Sprite> special{this, "special", Hidden}; // its colour shows the kind of event
    Field<Sprite> stone{this, "stone", Hidden}, specialIcon{this, "specialIcon", Hidden};
    Field<Animation> likeness{this, "likeness", Hidden}; // figure of whoever is on the cell
    Field<Sprite> barricade{this, "barricade", Hidden};
    void show(const dungeon_event& event, int cell, bool barred);
    void clear(); // removes the event's picture: the party has reached the cell
};

class MiniMap : public BaseBehaviour {
public:
    Field<Node> track{this, "track"};
    Field<Sprite> light{this, "light", Hidden}; // marks the stone that the die has chosen
    Field<BaseAvatar> showAvatar{this, "showAvatar"};
    Field<Moves> hops{this, "showAvatar"};
    void show();
    void moveEvent(int count, Handler<> callback);
    void stop(); // ends the movement at once
    static constexpr int seen = 7;
    static constexpr float gap = 85, usual = .3f;
    float stride = usual; // seconds for each cell

private:
    void add(int cell);
    void arrive(int count);
    void hop(int stones);
    std::vector<Ref<TrackCell>> eventList_;
    Template<TrackCell> cell_{"Event"};
    Handler<> callback_;
};
